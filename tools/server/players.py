"""The players. Whoever starts the game is one at once, as a guest; his device is his key."""
import saves
import store
import tokens
from answers import Refused, answers

store.tables("""
    CREATE TABLE IF NOT EXISTS players (id INTEGER PRIMARY KEY, name TEXT, avatar INTEGER DEFAULT 0, start_version TEXT);
    CREATE TABLE IF NOT EXISTS devices (id TEXT PRIMARY KEY, guest INTEGER);
""")


@answers("auth/user_login_by_device_id", login=False)
def login_by_device(_, body):
    device = device_of(body)
    return welcome(guest_of(device) or new_guest(device, body), device)


def device_of(body):
    """Kept like a token, as it is as good as one."""
    device = body.get("device_id")
    if not isinstance(device, str) or not device:
        raise Refused()
    return tokens.hashed(device)


def guest_of(device):
    row = store.run("SELECT guest FROM devices WHERE id = ?", device).fetchone()
    return row and row[0]


def new_guest(device, body):
    player = new_player(body)
    store.run("INSERT OR REPLACE INTO devices (id, guest) VALUES (?, ?)", device, player)
    return player


def new_player(body, name=None):
    client = body.get("client_info")
    if not isinstance(client, dict):
        client = {}
    player = store.run("SELECT max(1000, ifnull(max(id), 0)) + 1 FROM players").fetchone()[0]
    name = name or f"{'Gast' if client.get('language') == 'de' else 'Guest'} {player}"
    store.run("INSERT INTO players (id, name, start_version) VALUES (?, ?, ?)", player, name, str(client.get("app_version") or ""))
    return player


def welcome(player, device, **more):
    """What every login answers."""
    name, avatar, start_version = store.run("SELECT name, avatar, start_version FROM players WHERE id = ?", player).fetchone()
    return {
        "user_id": player,
        "fullname": name,
        "avatar_id": avatar,
        "token": tokens.new_token(player, device),
        "server_time": store.written(store.now()),
        "start_version": start_version,
        "last_time_sync": saves.last_time(player),
        "player_data": {"cr_i": saves.category(player, "cr_i")},
        **more,
    }
