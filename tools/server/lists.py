"""What those who run the server may change while it runs: lists in JSON files beside this one. A damaged row is named, the others hold. While
a whole file can't be read, perhaps because somebody is just saving it, what it said before holds."""
import json
import os
import sys

import testers
from answers import Unknown

known = {}  # by path: when the file was written, its good rows, and the damaged ones
NOTHING = None, [], [None]  # was read yet: whatever one looks for may be there


def rows(name, is_good, needs):
    """rows("gift_codes.json", is_good, 'needs a "code"'): each row is a dict for which is_good says yes."""
    path = testers.file(name)
    before, *held = known.get(path, NOTHING)
    try:
        file = os.stat(path)
        written = file.st_ino, file.st_mtime_ns, file.st_size
        if before != written:
            known[path] = written, *held  # so that a damaged one is named once
            known[path] = written, *read(path, is_good, needs)
    except (OSError, ValueError, RecursionError) as problem:
        print(f"{path}: {problem}", file=sys.stderr)
    return known.get(path, NOTHING)[1]


def sure(found, name, may_be=lambda row: True):
    """Gives back what was found in the rows of that file. If it's nothing, it may stand in a damaged one: then nobody hears that there is
    none, or players would lose what belongs to it. may_be(row) says which ones come into question."""
    damaged = known.get(testers.file(name), NOTHING)[2]
    if not found and any(not isinstance(row, dict) or may_be(row) for row in damaged):
        raise Unknown()
    return found


def read(path, is_good, needs):
    with open(path, encoding="utf-8") as file:
        found = json.load(file)
    if not isinstance(found, list):
        raise ValueError("it isn't a list")
    good, damaged = [], []
    for place, row in enumerate(found, 1):
        if isinstance(row, dict) and can_be_sent(row) and is_good(row) and not ("id" in row and any(row["id"] == other.get("id") for other in good)):
            good.append(row)
        else:
            damaged.append(row)
            print(f"{path}: row {place} {needs}", file=sys.stderr)
    return good, damaged


def can_be_sent(row):
    """With half a character in it no game could read the answer."""
    try:
        return json.dumps(row, ensure_ascii=False).encode()
    except UnicodeEncodeError:
        return False
