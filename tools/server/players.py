"""The players. Whoever starts the game is one at once, as a guest; his device is his key."""
import json
import random
import unicodedata

import boards
import neighbours
import saves
import store
import tokens
from answers import Refused, answers

store.tables("""
    CREATE TABLE IF NOT EXISTS players (id INTEGER PRIMARY KEY, name TEXT, avatar INTEGER DEFAULT 0, start_version TEXT);
    CREATE TABLE IF NOT EXISTS devices (id TEXT PRIMARY KEY, guest INTEGER);
    CREATE TABLE IF NOT EXISTS homes (player INTEGER PRIMARY KEY, language TEXT, country TEXT);
""")

ANIMALS = 16  # pictures that players can choose
LONGEST_NAME = 15
lost_guests = []  # functions(device): a guest who left it without hearing of that
IN_NAMES = "Lu", "Ll", "Lt", "Lm", "Lo", "Nd", "Zs"  # letters, digits and blanks of any language


@answers("auth/user_login_by_device_id", login=False)
def login_by_device(_, body):
    device = device_of(body)
    lost = (find(device) for find in lost_guests)
    return welcome(guest_of(device) or next(filter(None, lost), None) or new_guest(device, body), device, body)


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


def client_of(body):
    client = body.get("client_info")
    return client if isinstance(client, dict) else {}


def new_player(body, name=None):
    client = client_of(body)
    player = store.run("SELECT max(1000, ifnull(max(id), 0)) + 1 FROM players").fetchone()[0]
    name = name or f"{'Gast' if client.get('language') == 'de' else 'Guest'} {player}"
    store.run("INSERT INTO players VALUES (?, ?, ?, ?)", player, name, random.randrange(ANIMALS), str(client.get("app_version") or ""))
    return player


def welcome(player, device, body, **more):
    """What every login answers."""
    client = client_of(body)
    store.run("INSERT OR REPLACE INTO homes VALUES (?, ?, ?)", player, str(client.get("language") or ""), str(client.get("country") or ""))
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
        "score_key": boards.key(),
        **more,
    }


@answers("player/user_info_get_list")
def get_user_infos(_, body):
    return profiles(body.get("user_ids"))


def profiles(ids):
    """What everybody may know about these players and neighbours: {"1001": {...}, ...}. Who doesn't exist is left out."""
    ids = {id for id in ids if type(id) is int} if isinstance(ids, list) else set()
    found = store.run("SELECT id, name, avatar FROM players WHERE id IN (SELECT value FROM json_each(?))", json.dumps(list(ids))).fetchall()
    found += [(id, person["name"], 0) for id, person in neighbours.people().items() if id in ids]
    return {str(id): {"id": id, "avatar_id": avatar, "avatar_url": "", "fullname": name} for id, name, avatar in found}


@answers("player/change_profile")
def change_profile(player, body):
    """Of "avatar_url" it takes no notice: practice accounts have no pictures, and others' games would open any address."""
    name, avatar = body.get("fullname"), body.get("avatar_id")
    if not is_name(name) or type(avatar) is not int or avatar not in range(ANIMALS):
        raise Refused()
    store.run("UPDATE players SET name = ?, avatar = ? WHERE id = ?", name.strip(), avatar, player)


def is_name(text):
    """Counted as the game counts them."""
    return (isinstance(text, str) and all(unicodedata.category(letter) in IN_NAMES for letter in text)
            and 0 < len(text.strip().encode("utf-16-le")) / 2 <= LONGEST_NAME)


def name_from(text):
    """What others may read of an account's name. None: nothing."""
    name = "".join(letter for letter in text if unicodedata.category(letter) in IN_NAMES)[:LONGEST_NAME].strip()
    return name if is_name(name) else None


@answers("player/set_language")
def set_language(player, body):
    if not isinstance(body.get("language"), str):
        raise Refused()
    store.run("UPDATE homes SET language = ? WHERE player = ?", body["language"], player)


def move(player, country):
    store.run("UPDATE homes SET country = ? WHERE player = ?", country, player)


def language(player):
    """That of the game's texts which he reads."""
    return "de" if home(player)[0] == "de" else "en"


def home(player):
    """The language and the country that his game named last."""
    return store.run("SELECT language, country FROM homes WHERE player = ?", player).fetchone() or ("", "")
