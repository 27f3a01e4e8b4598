"""All that the server knows: one SQLite file, to which each feature adds its tables."""
import datetime
import os
import sqlite3
import sys
import traceback

database = None
schema = []
waiting = []


def tables(sql):
    """CREATE TABLE IF NOT EXISTS ...: when the file is opened."""
    schema.append(sql)


def open_file(path):
    os.umask(0o077)  # it is nobody else's business
    os.makedirs(os.path.dirname(os.path.abspath(path)), exist_ok=True)
    try:
        connect(path)
    except sqlite3.DatabaseError as problem:
        if problem.sqlite_errorcode & 0xFF not in (sqlite3.SQLITE_CORRUPT, sqlite3.SQLITE_NOTADB):
            raise
        put_aside(path, problem)
        connect(path)


def connect(path):
    global database
    database = sqlite3.connect(path, isolation_level=None)
    run("PRAGMA journal_mode = wal")
    run("PRAGMA synchronous = full")  # what was answered is on the disk
    if (state := run("PRAGMA integrity_check(1)").fetchone()[0]) != "ok":
        damage = sqlite3.DatabaseError(state)
        damage.sqlite_errorcode = sqlite3.SQLITE_CORRUPT
        raise damage
    for sql in schema:
        database.executescript(sql)


def put_aside(path, problem):
    if database:
        database.close()
    number = 1
    while os.path.exists(aside := f"{path}.damaged-{number}"):
        number += 1
    for part in "-wal", "-shm", "":
        if os.path.exists(path + part):
            os.rename(path + part, aside + part)
    print(f"The server's file can't be read: {problem}. It is kept as {aside}; players' devices fill a new one.", file=sys.stderr)


def close():
    database.close()


def whole(work):
    """All that it writes is kept, or nothing. Then follows what had to wait for that."""
    waiting.clear()
    run("BEGIN IMMEDIATE")
    try:
        result = work()
        run("COMMIT")
    except BaseException:
        if database.in_transaction:
            run("ROLLBACK")
        raise
    for call in waiting[:]:  # it may write something itself
        try:
            call()
        except Exception as problem:
            complain("afterwards", problem)
    return result


def afterwards(call):
    """When all is written, like a word to other players; never if it is undone."""
    if database.in_transaction:
        waiting.append(call)
    else:
        call()


def complain(what, problem):
    where = traceback.extract_tb(problem.__traceback__)[-1]  # the problem's own text may quote the request
    print(f"{what}: {type(problem).__name__} in {where.name}, line {where.lineno}", file=sys.stderr)
    if isinstance(problem, sqlite3.OperationalError) and ("no such table" in str(problem) or " column" in str(problem)):
        print("The server's file doesn't fit. Is it from a later version of the game?", file=sys.stderr)


def run(sql, *values):
    """As in run("SELECT name FROM players WHERE id = ?", 1001).fetchone()"""
    return database.execute(sql, values)


tables("CREATE TABLE IF NOT EXISTS clock (seconds INTEGER)")  # by which testers have turned it forward


def now():
    """The server's time. All others come from it."""
    ahead = run("SELECT ifnull(sum(seconds), 0) FROM clock").fetchone()[0]
    return datetime.datetime.now(datetime.timezone.utc).replace(microsecond=0) + datetime.timedelta(seconds=ahead)


def written(time):
    return time.strftime("%Y/%m/%d %H:%M:%S")


def read(text):
    return datetime.datetime.strptime(text, "%Y/%m/%d %H:%M:%S").replace(tzinfo=datetime.timezone.utc)
