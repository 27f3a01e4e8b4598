"""Practice accounts: with one, a player goes on with his game on another device.

An account is as good as its code, which only the players have. Its id is the beginning of the code's hash, so the server can tell
whether the two belong together."""
import secrets

import players
import saves
import store
import tokens
from answers import Refused, answers

store.tables("""CREATE TABLE IF NOT EXISTS accounts (id TEXT PRIMARY KEY, name TEXT, player INTEGER,
    device TEXT, upload TEXT)""")

LETTERS = "ABCDEFGHJKMNPRSTUVWXYZ23456789"  # none looks like another
LONGEST_NAME = 100  # the game asks for much shorter ones


@answers("practice/sign_in", login=False)
def sign_in(_, body):
    """With a name it makes an account, with a code it finds one."""
    if "code" in body:
        code = tidy(body["code"])
        row = store.run("SELECT name FROM accounts WHERE id = ?", id_of(code)).fetchone()
        if not row:
            raise Refused()
        name = row[0]
    else:
        name = name_of(body.get("name"))
        code = "".join(secrets.choice(LETTERS) for _ in range(12))
        store.run("INSERT INTO accounts (id, name) VALUES (?, ?)", id_of(code), name)
    return {"id": id_of(code), "name": name, "access_token": code}


def tidy(code):
    if not isinstance(code, str):
        raise Refused()
    return "".join(code.split()).upper()


def id_of(code):
    return tokens.hashed(code)[:20]


def name_of(name):
    if not isinstance(name, str) or not name.strip() or len(name) > LONGEST_NAME:
        raise Refused()
    return name.strip()


@answers("auth/user_login_by_cloud_username", login=False)
def login_by_account(_, body):
    device = players.device_of(body)
    account = id_of(tidy(body.get("access_token")))
    if body.get("username") != account:
        raise Refused()
    row = store.run("SELECT name, player FROM accounts WHERE id = ?", account).fetchone()
    if not row:  # made on another server, or before this one's file was lost
        name = name_of(body.get("fullname"))
        player = players.new_player(body, players.name_from(name))
        store.run("INSERT INTO accounts (id, name, player) VALUES (?, ?, ?)", account, name, player)
        return players.welcome(player, device, body, need_force_push=1)
    name, player = row
    if not player:
        player = connect(account, name, device, body)
    tokens.end_others(player, device)
    new = is_new(account, player, device)
    return players.welcome(player, device, body, need_force_push=new, is_first_login_cloud=new)


def connect(account, name, device, body):
    """A new account takes over the game of the device's guest, who makes room for another one."""
    player = players.guest_of(device) or players.new_player(body)
    store.run("UPDATE devices SET guest = NULL WHERE id = ?", device)
    store.run("UPDATE players SET name = ifnull(?, name) WHERE id = ?", players.name_from(name), player)
    last = saves.last_time(player)
    store.run("UPDATE accounts SET player = ?, device = ?, upload = ? WHERE id = ?", player, device, last, account)
    return player


def take_back(device):
    """Who asks as a guest, though his game has just been connected, never got the answer. He stays who he is."""
    for account, player in store.run("SELECT id, player FROM accounts WHERE device = ? AND player NOT NULL", device).fetchall():
        if is_new(account, player, device):
            store.run("UPDATE accounts SET player = NULL WHERE id = ?", account)
            store.run("UPDATE devices SET guest = ? WHERE id = ?", player, device)
            return player
    return None


players.lost_guests.append(take_back)


def is_new(account, player, device):
    """1 until the device that connected it uploads something: the answer that said so may have been lost."""
    first, upload = store.run("SELECT device, upload FROM accounts WHERE id = ?", account).fetchone()
    return 1 if first == device and upload == saves.last_time(player) else None
