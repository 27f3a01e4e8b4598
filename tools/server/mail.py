"""The post. Whoever runs the server writes to his players in letters.json; a change counts at once:

    {"id": 12, "type": 1, "face": 26, "sender": {"en": "The yeti", "de": "Der Yeti"}, "title": {...}, "text": {...},
        "after": {"hotel": 2, "level": 20}, "gift": [{"type": "Genie", "number": 1}]}

"id" is never used twice: by it the game remembers what it has got. "face" is that of a neighbour. Who gets the letter is who has done what
"after" says, a level won or {"team": "joined"} or {"team": "let in"}; from the day "from" until the end of the day "until", 2026/12/24, or
12/24 in every year; and only the players "to", if there are some. Afterwards it lies there until he throws it away, but its gift can be taken
until the same day.

"type" is 0 for a letter, 1 for one with a gift, 2 for an important one. 3 gives back a lost save once the player has agreed, 4 without asking:

    "gift": {"reward": [{"type": "Gem", "number": 120}], "res": [{"id": 1, "level": 40, "coin": 900, "unlock_state": 1}]}

Instead of a gift "data_extension" may have an address, {"action": 1, "web_url": "https://...", "button_text": "Read on"}, or with "hide": 1 a
command: see EmailData.h."""
import datetime
import json

import lists
import players
import saves
import store
import teams
from answers import Refused, answers, is_number

store.tables("""
    CREATE TABLE IF NOT EXISTS post (player INTEGER, letter INTEGER, came TEXT, is_read INTEGER DEFAULT 0, is_claimed INTEGER DEFAULT 0,
        gone INTEGER DEFAULT 0, PRIMARY KEY (player, letter)) WITHOUT ROWID;
    CREATE TABLE IF NOT EXISTS boarded (player INTEGER, how TEXT, PRIMARY KEY (player, how)) WITHOUT ROWID;
""")

GIFT, FORCED, FORCED_UNASKED = 1, 3, 4
YEARLY = 10_000  # a letter of every year has another number in each: the 9 comes as 92026
MONTHS = {"en": "January February March April May June July August September October November December".split(),
          "de": "Januar Februar März April Mai Juni Juli August September Oktober November Dezember".split()}


# ---- the letters that there are


def listed():
    return lists.rows("letters.json", is_good, 'needs an "id" of its own, "sender", "title" and "text" in "en" and "de", a "type" from 0 to 4 '
                      'with the "gift" for it, and no address beside one; "after", "from", "until" and "to" as mail.py tells')


def is_good(letter):
    try:
        texts = [letter[text][language] for text in ("sender", "title", "text") for language in MONTHS]
        gift, more, after = letter.get("gift"), letter.get("data_extension", {}), letter.get("after", {})
        kind = {GIFT: list, FORCED: dict, FORCED_UNASKED: dict}.get(letter["type"], type(None))
        days = [day(letter[edge], 2025) for edge in ("from", "until") if edge in letter]
        return (type(letter["id"]) is int and 0 < letter["id"] < YEARLY and type(letter["type"]) is int and 0 <= letter["type"] <= 4
                and all(isinstance(text, str) for text in texts) and type(gift) is kind and isinstance(more, dict)
                and not (gift and "web_url" in more) and days == sorted(days) and is_yearly(letter) in (0, len(days))
                and (after == {} or after.get("team") in ("joined", "let in") or type(after["hotel"]) is type(after["level"]) is int)
                and type(letter.get("face", 0)) is int and all(type(player) is int for player in letter.get("to", [])))
    except (AttributeError, KeyError, TypeError, ValueError):
        return False


def is_yearly(letter):
    return sum(letter.get(edge, "").count("/") == 1 for edge in ("from", "until"))


def day(text, year):
    """When it begins, which is at midnight UTC, like the days of events."""
    return store.read((text if text.count("/") == 2 else f"{year}/{text}") + " 00:00:00")


def ends(letter, year):
    return day(letter["until"], year) + datetime.timedelta(days=1) if "until" in letter else None


def find(number):
    """One that comes every year now, and didn't before, is another letter."""
    id = number if number < YEARLY else number // YEARLY
    return next((letter for letter in listed() if letter["id"] == id and bool(is_yearly(letter)) == (number >= YEARLY)), None)


# ---- who gets them


@teams.heard.append
def hear_of_team(what, team, player):
    if what in ("joined", "let in") and not teams.is_neighbour(player):
        store.run("INSERT OR IGNORE INTO boarded VALUES (?, ?)", player, what)


def deliver(player, levels):
    now = store.now()
    for letter in listed():
        has_begun = "from" not in letter or day(letter["from"], now.year) <= now
        is_over = "until" in letter and ends(letter, now.year) <= now
        if has_begun and not is_over and player in letter.get("to", [player]) and has_done(player, letter.get("after"), levels):
            number = letter["id"] * YEARLY + now.year if is_yearly(letter) else letter["id"]
            store.run("INSERT OR IGNORE INTO post (player, letter, came) VALUES (?, ?, ?)", player, number, store.written(now))


def has_done(player, what, levels):
    if not what:
        return True
    if "team" in what:
        return store.run("SELECT 1 FROM boarded WHERE player = ? AND how = ?", player, what["team"]).fetchone()
    hotel = str(what["hotel"])
    won = saves.category(player, "cr_i").get("lv" + hotel), levels.get(hotel)  # his save may be some seconds behind
    return any(type(level) is int and level >= what["level"] for level in won)


# ---- what the game asks


@answers("mail/get_mail")
def get_mail(player, body):
    levels = body.get("levels")
    deliver(player, levels if isinstance(levels, dict) else {})
    language = players.language(player)
    rows = store.run("SELECT letter, came, is_read, is_claimed FROM post WHERE player = ? AND NOT gone ORDER BY came DESC, letter DESC", player)
    return [written(letter, language, *row) for row in rows.fetchall() if (letter := find(row[0]))]


def written(letter, language, number, came, is_read, is_claimed):
    date = store.read(came)
    year = f" {date.year}" if date.year != store.now().year else ""
    until = ends(letter, number % YEARLY) if letter["type"] == GIFT else None
    return {"id": number, "title": letter["title"][language], "content": letter["text"][language], "sent_by": letter["sender"][language],
            "createdAt": f"{date.day}{'.' if language == 'de' else ''} {MONTHS[language][date.month - 1]}{year}",
            "expire_time": store.written(until) if until else "", "email_type": letter["type"],
            "is_read": is_read, "is_claimed": is_claimed, "face": letter.get("face", 0),
            **{name: json.dumps(letter[name]) if name in letter else "" for name in ("gift", "data_extension")}}


@answers("mail/read")
def read(player, body):
    for number in numbers(player, body):
        store.run("UPDATE post SET is_read = 1 WHERE player = ? AND letter = ?", player, number)


@answers("mail/claim_reward")
def claim_reward(player, body):
    if not claim(player, body.get("email_id")):
        raise Refused()


@answers("mail/claim_all")
def claim_all(player, body):
    return {"email_ids": [number for number in numbers(player, body) if claim(player, number)]}


@answers("mail/claim_force_set")
def allow_force_set(player, body):
    """It counts as claimed once the game says that it has set everything."""
    if not has_got(player, body.get("email_id"), FORCED):
        raise Refused()


@answers("mail/claim_force_set_success")
def end_force_set(player, body):
    number = body.get("email_id")
    if not has_got(player, number, FORCED, FORCED_UNASKED):
        raise Refused()
    store.run("UPDATE post SET is_claimed = 1, gone = 1 WHERE player = ? AND letter = ?", player, number)


def claim(player, number):
    """Yes again to who has claimed before: he may not have heard it."""
    if not has_got(player, number, GIFT):
        return False
    until = ends(find(number), number % YEARLY)
    claimed, = store.run("SELECT is_claimed FROM post WHERE player = ? AND letter = ?", player, number).fetchone()
    if not claimed and until and until <= store.now():
        return False
    store.run("UPDATE post SET is_claimed = 1, is_read = 1 WHERE player = ? AND letter = ?", player, number)
    return True


def has_got(player, number, *kinds):
    letter = find(number) if is_number(number) else None
    return (letter and letter["type"] in kinds
            and store.run("SELECT 1 FROM post WHERE player = ? AND letter = ?", player, number).fetchone())


@answers("mail/delete")
def delete(player, body):
    """Only what was read."""
    return {"email_ids": [number for number in numbers(player, body) if store.run(
        "UPDATE post SET gone = 1 WHERE player = ? AND letter = ? AND is_read AND NOT gone", player, number).rowcount]}


def numbers(player, body):
    """Those of his letters that he names, each once, however long his list is."""
    ids = body.get("email_ids")
    if not isinstance(ids, list) or not all(is_number(number) for number in ids):
        raise Refused()
    wanted = set(ids)
    return [number for number, in store.run("SELECT letter FROM post WHERE player = ? ORDER BY letter", player).fetchall() if number in wanted]
