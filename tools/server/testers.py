"""For tests: with --test this server can say what it never says by itself, lose requests and answers, and be slow."""
import os

import events
import store
from answers import Refused, answers

testing = False
plans = {}


@answers("player/utc", login=False)
def is_tester(player, body):
    return {"t": int(testing)}


@answers("test/next", login=False)
def plan(player, body):
    """The next request of that path that isn't planned yet. With

    "answer": {...}    it isn't heard, and gets this answer
    "drop": "request"  the connection breaks before it is heard, or "answer": afterwards
    "delay": 2         its answer waits so many seconds
    """
    if not testing:
        raise Refused()
    plans.setdefault(body["path"], []).append(body)


@answers("test/clock", login=False)
def turn_clock(player, body):
    """The server's time goes on from later, and never back, or events would run twice.

    "seconds": 86400   by so many; or back, with "wrong": true, as after a session with a wrong clock
    "event": "wt"      to the moment when its next run begins
    """
    if not testing:
        raise Refused()
    if "event" in body:
        kind = body["event"]
        begin = store.read(events.run(kind, events.latest(kind) + 1)["time_from"])
        seconds = int((begin - store.now()).total_seconds())
    else:
        seconds = int(body["seconds"])
    if seconds < 0 and not body.get("wrong"):
        raise Refused()
    store.run("INSERT INTO clock VALUES (?)", seconds)
    return {"server_time": store.written(store.now())}


def planned(path):
    return plans[path].pop(0) if plans.get(path) else {}


def file(name):
    """One of those that lie beside this one. Tests may put their own beside the database."""
    own = os.path.join(os.path.dirname(store.run("PRAGMA database_list").fetchone()[2]), name)
    return own if testing and os.path.exists(own) else os.path.join(os.path.dirname(__file__), name)
