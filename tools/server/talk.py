"""What neighbours do in the chat of a team, after talk.json. Its rows are lines for one team, or with "team" 0 for any company:

    {"team": 2, "what": "scene", "at": "4:50", "lines": [{"en": "Good morning!", "de": "Guten Morgen!"}, ...]}

A "scene" is played by two of them in turns, once a day; without "at" when most of them are there. "hello" is for who is new, "arrival" is
what the first neighbour says who comes to a player's team.

Nothing ticks: what they mean to do stands in a table with its moment, and is done when somebody asks about the team. Only while players are
connected a timer asks for them."""
import asyncio
import datetime
import json
import random

import chat
import lists
import neighbours
import sockets
import store
import teams
from answers import Refused, answers

store.tables("""
    CREATE TABLE IF NOT EXISTS intentions (id INTEGER PRIMARY KEY, team INTEGER, moment TEXT, what TEXT, about TEXT);
    CREATE INDEX IF NOT EXISTS next_intentions ON intentions (team, moment, id);
    CREATE TABLE IF NOT EXISTS planned_days (team INTEGER PRIMARY KEY, day INTEGER); -- up to this one
""")

WAVES, BOWS, LAUGHS, SLEEPS, HEART, COCOA, SOCK, CAKE = [(1, n) for n in (1, 2, 3, 4)] + [(2, n) for n in (5, 6, 7, 8)]
ANSWERS = WAVES, LAUGHS, LAUGHS, HEART, COCOA, SOCK, CAKE
HELP = 20, 180, 900  # seconds until the first three hearts come; the other places are left for players
ASKING = (8, 11), (13, 16), (18, 21)  # o'clock
QUIET = datetime.timedelta(minutes=3)  # between two answers
A_WEEK = 7
LONGEST = 120


# ---- talk.json


def rows(what, team):
    return [row for row in talk() if row["what"] == what and row["team"] == team]


def line(what, team):
    """What they say there, or what anybody would."""
    return next((row["lines"][0] for row in rows(what, team) + rows(what, 0)), None)


def talk():
    return lists.rows("talk.json", is_good, 'needs a "team", "what" it is ("scene", "hello" or "arrival"), and "lines" in "en" and "de" of up '
                                            'to 120 letters; "at" is a time like "4:50"')


def is_good(row):
    try:
        clock(row)
        return (type(row["team"]) is int and row["what"] in ("scene", "hello", "arrival") and len(row["lines"]) > 0
                and all(isinstance(line[language], str) and 0 < len(line[language]) <= LONGEST
                        for line in row["lines"] for language in ("en", "de")))
    except (KeyError, TypeError, ValueError):
        return False


def clock(row):
    return datetime.datetime.strptime(row["at"], "%H:%M").time() if "at" in row else None


@answers("get_translate_text")
def translate(player, body):
    """Only what neighbours say."""
    wanted = "de" if str(body.get("to_language")).lower() == "de" else "en"
    for row in talk():
        for words in row["lines"]:
            if body.get("text") in words.values():
                return {"text": words[wanted]}
    raise Refused()


# ---- what they mean to do


def intend(team, moment, what, **about):
    store.run("INSERT INTO intentions (team, moment, what, about) VALUES (?, ?, ?, ?)", team, store.written(moment.astimezone(datetime.timezone.utc)),
              what, json.dumps(about))


def after(seconds, moment=None):
    return (moment or store.now()) + datetime.timedelta(seconds=seconds)


def catch_up(team):
    plan_days(team)
    while row := store.run("SELECT id, moment, what, about FROM intentions WHERE team = ? AND moment <= ? ORDER BY moment, id LIMIT 1", team,
                           store.written(store.now())).fetchone():
        store.run("DELETE FROM intentions WHERE id = ?", row[0])
        DEEDS[row[2]](team, store.read(row[1]), **json.loads(row[3]))
    store.afterwards(wait_for_next)


def plan_days(team):
    """Each day when it has begun; what they said yesterday stands there already when somebody first looks in."""
    today = store.now().astimezone().date()
    last = store.run("SELECT day FROM planned_days WHERE team = ?", team).fetchone()
    begin = max(last[0] + 1, today.toordinal() - A_WEEK) if last else today.toordinal() - 1
    for day in range(begin, today.toordinal() + 1):
        plan_day(team, datetime.date.fromordinal(day))
    store.run("INSERT OR REPLACE INTO planned_days VALUES (?, ?)", team, today.toordinal())


def plan_day(team, day):
    founded = store.read(store.run("SELECT founded FROM teams WHERE id = ?", team).fetchone()[0]) if team > teams.LAST_OF_NEIGHBOURS else None
    chance = random.Random(f"{team} {day}")
    plans = [(at(day, datetime.time(chance.randrange(begin, end), chance.randrange(60))), "ask", {}) for begin, end in ASKING]
    scenes = rows("scene", team) + rows("scene", 0)
    if scenes:
        scene = scenes[(day.toordinal() + team) % len(scenes)]
        moment = at(day, clock(scene)) if "at" in scene else best_moment(team, day, chance)
        speakers = awake(team, moment) if moment else []
        if len(speakers) > 1:
            plans.append((moment, "scene", {"lines": scene["lines"], "speakers": chance.sample(speakers, 2)}))
    for moment, what, about in plans:
        if not founded or moment > founded:
            intend(team, moment, what, **about)


def at(day, time):
    return datetime.datetime.combine(day, time).astimezone()


def best_moment(team, day, chance):
    """One at which most of them are there."""
    moments = [at(day, datetime.time(hour)) for hour in range(24)]
    most = max(len(awake(team, moment)) for moment in moments)
    return chance.choice([moment for moment in moments if len(awake(team, moment)) == most]) + datetime.timedelta(minutes=chance.randrange(60))


def people(team, moment):
    """Who had come aboard by then. In their own boats they have always sat."""
    return [one for one in teams.crew(team, moment if team > teams.LAST_OF_NEIGHBOURS else None) if teams.is_neighbour(one)]


def awake(team, moment):
    return [one for one in people(team, moment) if neighbours.is_there(one, moment)]


# ---- what they do, each at its moment


def play(team, moment, lines, speakers):
    """Whole, or not at all."""
    if set(speakers) <= set(people(team, moment)):
        chance = random.Random(f"{team} {moment}")
        for number, words in enumerate(lines):
            intend(team, moment, "say", words=words, speaker=speakers[number % 2])
            moment = after(chance.randint(4, 12), moment)


def say(team, moment, words, speaker):
    chat.add(team, chat.TEXT, speaker, moment, msg=words)


def show(team, moment, sticker, speaker):
    if speaker in people(team, moment):
        chat.add(team, chat.STICKER, speaker, moment, sticker=sticker)


def notice(team, moment, kind, player, **about):
    chat.add(team, kind, player, moment, **about)


def greet(team, moment, player):
    """For who is new they get up at any hour."""
    hello = line("hello", team)
    if hello and people(team, moment) and teams.team_of(player) == team:
        say(team, moment, hello, random.choice(people(team, moment)))


def arrive(team, moment, player):
    first = line("arrival", team)
    if first and people(team, moment) == [player]:
        say(team, moment, first, player)
    else:
        show(team, moment, WAVES, player)


def answer(team, moment, message):
    """To a text, unless a player was quicker, or one of them has just answered another."""
    since = store.run("SELECT player, kind, time FROM messages WHERE team = ? AND time > ?", team, store.written(moment - QUIET)).fetchall()
    quicker = store.run("""SELECT player FROM messages WHERE team = ?1 AND id > ?2 AND kind = ?3
        AND player <> (SELECT player FROM messages WHERE id = ?2)""", team, message, chat.TEXT).fetchall()
    had_answered = any(kind == chat.STICKER and teams.is_neighbour(player) for player, kind, _ in since)
    if awake(team, moment) and not had_answered and all(teams.is_neighbour(player) for player, in quicker):
        is_late = moment.astimezone().hour >= 20
        show(team, moment, random.choice(ANSWERS + (SLEEPS,) * is_late), random.choice(awake(team, moment)))


def ask(team, moment):
    """By turns, and who is there first."""
    before = {row[0] for row in store.run("SELECT player FROM messages WHERE team = ? AND kind = ?", team, chat.ASK)}
    crew = [one for one in awake(team, moment) if one not in before] or [one for one in people(team, moment) if one not in before]
    crew = crew or people(team, moment)
    if crew:
        chat.request(team, random.Random(f"{team} {moment}").choice(crew), moment)


def help_out(team, moment, message):
    asker = store.run("SELECT player FROM messages WHERE id = ?", message).fetchone()
    helpers = [one for one in people(team, moment) if asker and one != asker[0] and not chat.has_helped(one, message)]
    if helpers and not chat.closed(team, message, None, moment):
        chat.give(team, message, random.choice(helpers), moment)


DEEDS = {"scene": play, "say": say, "show": show, "notice": notice, "greet": greet, "arrive": arrive, "answer": answer, "ask": ask, "help": help_out}


# ---- what gives them the idea


def hear(what, team, player, message):
    about, moment = store.run("SELECT about, time FROM messages WHERE id = ?", message).fetchone()
    moment = store.read(moment)
    if what == "wrote":
        intend(team, after(random.randint(10, 30)), "answer", message=message)
    if what == "asked":
        for seconds in HELP:
            intend(team, after(seconds, moment), "help", message=message)
    if what == "gave" and not teams.is_neighbour(player) and teams.is_neighbour(receiver := json.loads(about)["to"]):
        intend(team, after(random.randint(4, 12)), "show", sticker=BOWS, speaker=receiver)
    store.afterwards(wait_for_next)


def hear_of_team(what, team, player):
    if what == "ended":
        for table in "messages", "intentions", "planned_days":
            store.run(f"DELETE FROM {table} WHERE team = ?", team)
        return
    if what == "joined":
        moment = store.read(store.run("SELECT joined FROM members WHERE player = ?", player).fetchone()[0])
        intend(team, moment, "notice", kind=chat.CAME, player=player)
        intend(team, after(random.randint(8, 25), moment), "arrive" if teams.is_neighbour(player) else "greet", player=player)
    elif what == "role":
        intend(team, store.now(), "notice", kind=chat.ROLE, player=player, ext={"new_role": teams.role_of(player, team)})
    elif what in ("left", "removed"):
        chat.withdraw(team, player)
        intend(team, store.now(), "notice", kind=chat.LEFT, player=player)
    store.afterwards(lambda: store.whole(lambda: catch_up_with(team)))


def catch_up_with(team):
    if teams.exists(team):
        catch_up(team)


# ---- while players are connected

timer = None


def wait_for_next(_=None):
    """For the next one of their teams, and no longer than a minute: neighbours may have got into a boat meanwhile."""
    global timer
    if timer:
        timer.cancel()
    if not sockets.connections:
        return
    moments = [store.run("SELECT min(moment) FROM intentions WHERE team = ?", boat).fetchone()[0] for boat in boats_with_players()]
    seconds = min([(store.read(moment) - store.now()).total_seconds() for moment in moments if moment] + [60])
    timer = asyncio.get_running_loop().call_later(max(seconds, 1), look_in)


def look_in():
    try:
        store.whole(lambda: [teams.catch_up()] + [catch_up(boat) for boat in boats_with_players()])
    except Exception as problem:
        store.complain("talk", problem)
    wait_for_next()


def boats_with_players():
    return {teams.team_of(player) for player, _ in sockets.connections.values()} - {None}


chat.catching_up.append(catch_up)
chat.heard.append(hear)
teams.heard.append(hear_of_team)
sockets.heard.append(wait_for_next)
