"""What those who run the server may change while it runs: lists in JSON files beside this one. A damaged row is named, the others hold. While
a whole file can't be read, perhaps because somebody is just saving it, what it said before holds."""
import json
import os
import sys

import testers

known = {}  # by path: when the file was written, and its good rows


def rows(name, is_good, needs):
    """rows("gift_codes.json", is_good, 'needs a "code"'): each row is a dict for which is_good says yes."""
    path = testers.file(name)
    before, good = known.get(path, (None, []))
    try:
        file = os.stat(path)
        written = file.st_ino, file.st_mtime_ns, file.st_size
        if before != written:
            known[path] = written, good  # so that a damaged one is named once
            known[path] = written, read(path, is_good, needs)
    except (OSError, ValueError, RecursionError) as problem:
        print(f"{path}: {problem}", file=sys.stderr)
    return known.get(path, (None, []))[1]


def read(path, is_good, needs):
    with open(path, encoding="utf-8") as file:
        found = json.load(file)
    if not isinstance(found, list):
        raise ValueError("it isn't a list")
    good = []
    for place, row in enumerate(found, 1):
        if isinstance(row, dict) and can_be_sent(row) and is_good(row) and not ("id" in row and any(row["id"] == other.get("id") for other in good)):
            good.append(row)
        else:
            print(f"{path}: row {place} {needs}", file=sys.stderr)
    return good


def can_be_sent(row):
    """With half a character in it no game could read the answer."""
    try:
        return json.dumps(row, ensure_ascii=False).encode()
    except UnicodeEncodeError:
        return False
