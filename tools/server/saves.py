"""What players own, as their devices send it: categories with named values. A request changes only those that it names."""
import datetime
import json

import claims
import store
from answers import Refused, answers

store.tables("""
    CREATE TABLE IF NOT EXISTS saves (player INTEGER, category TEXT, value TEXT, PRIMARY KEY (player, category)) WITHOUT ROWID;
    CREATE TABLE IF NOT EXISTS uploads (player INTEGER PRIMARY KEY, time TEXT);
""")


@answers("player/merge_client_data")
def merge(player, changes):
    """{"cr_i": {"ch": {"pg": 120}, "del": ["c2"]}}"""
    owned = category(player, "cr_i")
    for name, change in changes.items():
        if not isinstance(change, dict):
            raise Refused()
        values = category(player, name)
        values.update(change.get("ch", {}))
        for key in change.get("del", []):
            values.pop(key, None)
        keep(player, name, values)
    claims.give_back(player, owned, category(player, "cr_i"))
    return note_upload(player)


@answers("player/set_client_data")
@answers("player/set_client_data_force")
def replace(player, categories):
    """{"cr_i": {"pg": 120}}"""
    owned = category(player, "cr_i")
    for name, values in categories.items():
        keep(player, name, values)
    claims.give_back(player, owned, category(player, "cr_i"))
    return note_upload(player)


@answers("player/get_client_data")
def get(player, body):
    """All of them, or those that "keys" names."""
    names = body.get("keys")
    rows = store.run("SELECT category, value FROM saves WHERE player = ?", player)
    return {name: json.loads(value) for name, value in rows if not names or name in names}


def category(player, name):
    row = store.run("SELECT value FROM saves WHERE player = ? AND category = ?", player, name).fetchone()
    return json.loads(row[0]) if row else {}


def keep(player, name, values):
    if not isinstance(values, dict):
        raise Refused()
    # Both options refuse what Python writes, and no device could read: half characters, and infinite numbers.
    text = json.dumps(values, separators=(",", ":"), ensure_ascii=False, allow_nan=False)
    store.run("INSERT OR REPLACE INTO saves VALUES (?, ?, ?)", player, name, text)


def last_time(player):
    """Of the last upload; devices know by it whether another one has written since."""
    row = store.run("SELECT time FROM uploads WHERE player = ?", player).fetchone()
    return row and row[0]


def note_upload(player):
    time = store.now()
    if last := last_time(player):
        time = max(time, store.read(last) + datetime.timedelta(seconds=1))
    store.run("INSERT OR REPLACE INTO uploads VALUES (?, ?)", player, store.written(time))
    return {"last_time_sync": store.written(time)}
