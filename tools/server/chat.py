"""What a team says by the stove, and the hearts that its members give each other.

Neighbours talk along: see talk.py. Each reader gets their lines in his own language."""
import datetime
import json

import players
import sockets
import store
import teams
from answers import Refused, answers, number
from teams import asks

store.tables("""
    CREATE TABLE IF NOT EXISTS messages (id INTEGER PRIMARY KEY AUTOINCREMENT, team INTEGER, kind INTEGER, player INTEGER, time TEXT,
        expires TEXT, about TEXT);
    CREATE INDEX IF NOT EXISTS talks ON messages (team, id);
    CREATE TABLE IF NOT EXISTS helps (number INTEGER PRIMARY KEY, request INTEGER, player INTEGER, UNIQUE (request, player));
    CREATE TABLE IF NOT EXISTS hearts_asked (player INTEGER PRIMARY KEY, time TEXT);
    CREATE TABLE IF NOT EXISTS sent_hearts (id INTEGER PRIMARY KEY AUTOINCREMENT, sender INTEGER, receiver INTEGER, taken INTEGER DEFAULT 0);
""")

TEXT, ASK, STICKER, GIVEN, CAME, LEFT, ROLE, LEAGUE = -1, 0, 1, 3, 5, 6, 7, 8  # kinds of messages
HEART = 11
SHOWN, LONGEST = 50, 299
IN_A_MINUTE = 20  # texts of a player; the game waits five seconds after each
HELPERS = 5
PAUSE, OPEN = datetime.timedelta(hours=4), datetime.timedelta(hours=8)  # between two requests of a player; for the others to help

# Functions(team): what neighbours have done since is to be worked out.
catching_up = []
# Functions(what, team, player, message): somebody has written, asked or helped.
heard = []


def tell(what, team, player, message):
    for hear in heard:
        hear(what, team, player, message)


def topic(player):
    """The number of his team, where all is up to date."""
    team = teams.team_of(player)
    if not team:
        raise Refused()
    for work in catching_up:
        work(team)
    return team


# ---- messages


def add(team, kind, player, moment=None, expires=None, **about):
    """All members hear it. `about` is what belongs to its kind, as entry reads it; what has no name there goes along as "dataExt":
    add(team, ROLE, player, ext={"new_role": 888})."""
    moment = moment or store.now()
    if kind in (TEXT, STICKER, ASK, GIVEN):
        teams.note_visit(player, moment)
    about = json.dumps(about, ensure_ascii=False)  # so that half characters are refused: with one in it nobody could read the list
    id = store.run("INSERT INTO messages (team, kind, player, time, expires, about) VALUES (?, ?, ?, ?, ?, ?)", team, kind, player,
                   store.written(moment), expires and store.written(expires), about).lastrowid
    store.run("""DELETE FROM messages WHERE team = ?1 AND ifnull(expires, '') < ?2
        AND id <= (SELECT id FROM messages WHERE team = ?1 ORDER BY id DESC LIMIT 1 OFFSET ?3)""", team, store.written(store.now()), SHOWN)
    report(team, "chat_message_to_topic_result", id, also=player)
    return id


def report(team, event, id, also):
    """Who has just left hears it, too."""
    sockets.tell([also, *teams.crew(team)], event, lambda reader: (told := entry(id, reader)) and {"success": 1, "data": told})


def entry(id, reader):
    """As this player reads it; {} if it is gone."""
    row = store.run("SELECT team, kind, player, time, expires, about FROM messages WHERE id = ?", id).fetchone()
    if not row:
        return {}
    team, kind, player, time, expires, about = row
    about = json.loads(about)
    helpers = [row[0] for row in store.run("SELECT player FROM helps WHERE request = ? ORDER BY number", id)]
    told = {"request_id": id, "request_type": kind, "user_id": player, **author(player), "time_request": time, "time_expired": expires,
            "topic_type": "team", "topic_name": str(team), "accepted_number": len(helpers), "accepted_users": helpers}
    if kind == TEXT:
        told["msg"] = about["msg"]
        if isinstance(about["msg"], dict):  # a neighbour's
            told["language"] = spoken(player, team, reader)
            told["msg"] = about["msg"][told["language"]]
    if kind == ASK:
        told |= {"reward_type": HEART, "request_number": HELPERS}
    if kind == STICKER:
        told["sticker_cate"], told["sticker_id"] = about["sticker"]
    if kind == GIVEN:
        told["dataExt"] = {"user_received": {"id": about["to"], **author(about["to"])}, "gift": [{"t": HEART, "n": 1}]}
    if "ext" in about:
        told["dataExt"] = about["ext"]
    return told


def author(player):
    known = players.profiles([player]).get(str(player), {})
    return {name: known.get(name, "") for name in ("fullname", "avatar_url")} | {"avatar_id": known.get("avatar_id", 0)}


def spoken(neighbour, team, reader):
    """In which language the reader sees this one's lines. One in each team comes from abroad."""
    own = players.language(reader)
    return {"en": "de", "de": "en"}[own] if neighbour == abroad(team) else own


def abroad(team):
    return next(filter(teams.is_neighbour, teams.crew(team)), None)  # who came first: he stays the one


@asks("chat/chat_join_topic")
def join_topic(player, body):
    if topic(player) != body.get("name"):
        raise Refused()


@answers("chat/chat_left_topic")
def leave_topic(player, body):
    """Always: who hears a message is whoever is in the team."""


@asks("chat/chat_get_current_message")
def current_messages(player, body):
    team = topic(player)
    rows = store.run("""SELECT id FROM messages WHERE team = ?1 AND (expires > ?2
        OR id IN (SELECT id FROM messages WHERE team = ?1 ORDER BY id DESC LIMIT ?3)) ORDER BY id""", team, store.written(store.now()), SHOWN)
    return {"msg_list": [entry(id, player) for id, in rows.fetchall()], "type": "team", "name": str(team)}


@asks("chat/chat_message_to_topic")
def write(player, body):
    team, text = topic(player), body.get("msg")
    if body.get("request_type", TEXT) != TEXT or not isinstance(text, str) or not text.strip():
        raise Refused()
    if len(text.encode("utf-16-le", "replace")) / 2 > LONGEST:
        raise Refused()
    if store.run("SELECT count(*) FROM messages WHERE team = ? AND player = ? AND kind = ? AND time > ?", team, player, TEXT,
                 store.written(store.now() - datetime.timedelta(minutes=1))).fetchone()[0] >= IN_A_MINUTE:
        raise Refused()
    tell("wrote", team, player, add(team, TEXT, player, msg=" ".join(text.split())))


# ---- hearts


def may_ask(player):
    """From when on he may ask for hearts. If he asked at a time to come, this machine's clock was wrong: he needn't wait for that."""
    row = store.run("SELECT time FROM hearts_asked WHERE player = ? AND time <= ?", player, store.written(store.now())).fetchone()
    return store.read(row[0]) + PAUSE if row else store.now()


@answers("chat/chat_user_request_time")
def request_time(player, body):
    now = store.now()
    times = {"heartTime": may_ask(player), "boostCardTime": now, "serverTime": now}
    return {name: time.strftime("%Y-%m-%dT%H:%M:%SZ") for name, time in times.items()}


@asks("chat/chat_send_request_heart")
def ask_for_hearts(player, body):
    team = topic(player)
    if store.now() < may_ask(player) or body.get("reward_type", HEART) != HEART:
        raise Refused()
    store.run("INSERT OR REPLACE INTO hearts_asked VALUES (?, ?)", player, store.written(store.now()))
    request(team, player, store.now())


def request(team, player, moment):
    withdraw(team, player)
    tell("asked", team, player, add(team, ASK, player, moment, moment + OPEN))


def withdraw(team, player):
    """He has one at a time."""
    ids = [row[0] for row in store.run("SELECT id FROM messages WHERE team = ? AND kind = ? AND player = ?", team, ASK, player)]
    if ids:
        store.run("DELETE FROM messages WHERE team = ? AND kind = ? AND player = ?", team, ASK, player)
        sockets.tell(teams.crew(team), "chat_has_request_remove_result", {"success": 1, "name": str(team), "list": json.dumps(ids)})


@asks("chat/chat_accept_request_heart")
def accept(player, body):
    """Yes again to who has helped, also when the request is long gone, or he."""
    id = number(body, "request_id")
    if not has_helped(player, id):
        team = topic(player)
        if why := closed(team, id, player):
            about = entry(id, player)
            known = about if about.get("topic_name") == str(team) else {}  # what others say by their stove is not for him
            raise Refused(data={"request_id": id, "request_type": ASK, **known, "msg": why})
        give(team, id, player, store.now())
    return {"request_id": id, "request_type": ASK, "accepted_users": [player], **entry(id, player)}


def has_helped(player, id):
    return store.run("SELECT 1 FROM helps WHERE request = ? AND player = ?", id, player).fetchone()


def closed(team, id, player, moment=None):
    """Why he can't help with this request any more, as a text of the game."""
    row = store.run("SELECT player, expires FROM messages WHERE id = ? AND team = ? AND kind = ?", id, team, ASK).fetchone()
    if not row or row[0] == player or store.read(row[1]) <= (moment or store.now()):
        return "Social/help_over"
    if store.run("SELECT count(*) FROM helps WHERE request = ?", id).fetchone()[0] >= HELPERS:
        return "Social/help_full"


def give(team, id, player, moment):
    receiver = store.run("SELECT player FROM messages WHERE id = ?", id).fetchone()[0]
    store.run("INSERT INTO helps (request, player) VALUES (?, ?)", id, player)
    if not teams.is_neighbour(receiver):
        store.run("INSERT INTO sent_hearts (sender, receiver) VALUES (?, ?)", player, receiver)
    teams.note_heart(team, player)
    report(team, "chat_has_request_change_result", id, also=receiver)
    tell("gave", team, player, add(team, GIVEN, player, moment, to=receiver))


@asks("player/get_gift")
def get_gifts(player, body):
    if teams.team_of(player):
        topic(player)
    rows = store.run("SELECT id, sender FROM sent_hearts WHERE receiver = ? AND NOT taken ORDER BY id", player).fetchall()
    return {"list_gift": [{"gift_id": id, "sender_id": sender, "receiver_id": player, "gift_type": HEART, "number": 1} for id, sender in rows]}


@answers("player/claim_gift")
def claim_gift(player, body):
    """Yes as well if he has taken it before: the game counts each one once."""
    if not store.run("UPDATE sent_hearts SET taken = 1 WHERE id = ? AND receiver = ?", number(body, "gift_id"), player).rowcount:
        raise Refused()
