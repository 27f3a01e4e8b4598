"""Teams: who sits in a boat with whom, who asks to, and who may decide it.

Players found some; the neighbours have those of teams.json, and come to players' teams, too. Nothing ticks for that: what they have done is
worked out when somebody asks about a team, and from then on they stand in the same tables as everybody. A row there is

    {"id": 8, "name": {"en": "Nightcaps", "de": "Schlafmützen"}, "motto": {...}, "from": 55, "lets_in": "midnight", "emblem": {...}}

"from" is how many levels one must have won. With "lets_in" one has to ask, and gets in "soon" or at "midnight", by the clock of this machine.
Who sits in them stands in neighbours.json."""
import datetime
import functools
import json
import random
import unicodedata

import lists
import neighbours
import players
import saves
import sockets
import store
from answers import Refused, answers, is_number, number, visitors

store.tables("""
    CREATE TABLE IF NOT EXISTS teams (id INTEGER PRIMARY KEY AUTOINCREMENT, name TEXT, avatar TEXT, type INTEGER, description TEXT,
        require_level INTEGER, leader INTEGER, founded TEXT, came INTEGER DEFAULT 0);
    CREATE TABLE IF NOT EXISTS members (player INTEGER PRIMARY KEY, team INTEGER, role INTEGER, joined TEXT);
    CREATE INDEX IF NOT EXISTS crews ON members (team);
    CREATE TABLE IF NOT EXISTS team_requests (player INTEGER, team INTEGER, asked TEXT, PRIMARY KEY (player, team)) WITHOUT ROWID;
    CREATE TABLE IF NOT EXISTS sent_away (player INTEGER, team INTEGER, PRIMARY KEY (player, team)) WITHOUT ROWID;
    CREATE TABLE IF NOT EXISTS hearts_given (team INTEGER, player INTEGER, number INTEGER, PRIMARY KEY (team, player)) WITHOUT ROWID;
    CREATE TABLE IF NOT EXISTS visits (player INTEGER PRIMARY KEY, last TEXT);
""")

LEADER, DEPUTY, MEMBER = 999, 888, 1
PUBLIC, PRIVATE = 0, 1
TOO_MANY_DEPUTIES, FULL, TOO_FEW_LEVELS = 1003, 1004, 1005
SEATS, DEPUTIES = 30, 3
LAST_OF_NEIGHBOURS = 100  # the teams of players have higher numbers
SHOWN = 50  # of a long list
MOST_LEVELS = 1_000_000  # a save can name any number, and games can't read a list with a larger one
NAME, MOTTO = (3, 15), (0, 60)  # letters
RULES = "name, avatar, type, description, require_level"  # what a leader decides
MARKS = "`~'<>,?-_.:;"

# What happened, for whoever cares: functions(what, team, player), called within the same request. It is "joined", "left", "removed",
# "role", "asked", "let in" after "joined" if he had, or "ended" for the team.
heard = []
# Functions(team, player): what else this player is told about a team.
more = []


def tell(what, team, player=None):
    for hear in heard:
        hear(what, team, player)


def asks(path):
    """Like answers; whoever asks finds the neighbours where they are by now."""

    def note(function):
        @answers(path)
        @functools.wraps(function)
        def answer(player, body):
            catch_up()
            return function(player, body)

        return answer

    return note


# ---- what others may ask


def team_of(player):
    """The number of his team, or None."""
    row = store.run("SELECT team FROM members WHERE player = ?", player).fetchone()
    return row and row[0]


def role_of(player, team):
    row = store.run("SELECT role FROM members WHERE player = ? AND team = ?", player, team).fetchone()
    return row[0] if row else 0


def note_heart(team, player):
    """He has helped somebody there."""
    store.run("INSERT INTO hearts_given VALUES (?, ?, 1) ON CONFLICT DO UPDATE SET number = number + 1", team, player)


def hearts_given(team):
    return dict(store.run("SELECT player, number FROM hearts_given WHERE team = ?", team).fetchall())


def crew(team, moment=None):
    """Or those of them who were there by that moment."""
    latest = store.written(moment.astimezone(datetime.timezone.utc)) if moment else "9999"
    return [row[0] for row in store.run("SELECT player FROM members WHERE team = ? AND joined <= ? ORDER BY joined, player", team, latest)]


def is_neighbour(player):
    return player in neighbours.people()


def level(player, team=None):
    """Levels won in all. No neighbour has fewer than his team wants, or the one that he asks."""
    if not is_neighbour(player):
        count = saves.category(player, "common_i").get("win_count", 0)
        return min(max(count, 0), MOST_LEVELS) if type(count) is int else 0
    team = team or team_of(player)
    return max(neighbours.level(player), min(demand(team), neighbours.HIGHEST_LEVEL) if team else 0)


def demand(team):
    return store.run("SELECT require_level FROM teams WHERE id = ?", team).fetchone()[0]


# ---- what neighbours do

A_MOMENT = datetime.timedelta(minutes=10)
FIRST = A_MOMENT, datetime.timedelta(hours=1), datetime.timedelta(hours=4), datetime.timedelta(days=1)  # after the founding
ENOUGH = 8  # members; then no more neighbours come


def catch_up():
    launch()
    for moment, team in sorted(arrivals()):
        come(team, moment)
    for moment, player, team in sorted(answered()):
        if moment <= store.now() and free(player) and len(crew(team)) < SEATS:
            enter(player, team, moment)


def launch():
    """The boats of teams.json, as it says by now, and who sits in the new ones."""
    there = {row[0]: row[1:] for row in store.run(f"SELECT id, {RULES} FROM teams WHERE id <= ?", LAST_OF_NEIGHBOURS)}
    for row in listed():
        team = row["name"]["en"], json.dumps(row["emblem"]), PRIVATE if "lets_in" in row else PUBLIC, row["motto"]["en"], row["from"]
        if row["id"] in there:
            if there[row["id"]] != team:
                change(row["id"], team)
            continue
        people = [one for one, person in neighbours.people().items() if person["team"] == row["id"] and free(one)]
        if people:
            store.run("INSERT INTO teams VALUES (?, ?, ?, ?, ?, ?, ?, ?, 0)", row["id"], *team, people[0], store.written(store.now()))
        for person in people:
            add(person, row["id"], LEADER if person == people[0] else MEMBER, store.now())


def listed():
    return lists.rows("teams.json", is_good, 'needs an "id" up to 100, "name" and "motto" in "en" and "de", the level "from", and an "emblem"')


def is_good(row):
    try:
        texts = [(row[name][language], length) for name, length in (("name", NAME), ("motto", MOTTO)) for language in ("en", "de")]
        return (type(row["id"]) is int and 0 < row["id"] <= LAST_OF_NEIGHBOURS and is_number(row["from"])
                and all(is_text(text, *length) for text, length in texts) and is_emblem(row["emblem"])
                and row.get("lets_in", "soon") in ("soon", "midnight"))
    except (KeyError, TypeError):
        return False


def arrivals():
    """Whenever a neighbour has come to look at a player's boat since: the first ones soon after its founding, then every other day."""
    rows = store.run("SELECT id, founded, came FROM teams WHERE id > ?", LAST_OF_NEIGHBOURS).fetchall()
    for team, founded, came in rows:
        number = came
        while (moment := store.read(founded) + after(number)) <= store.now():
            yield moment, team
            number += 1
        if number > came:
            store.run("UPDATE teams SET came = ? WHERE id = ?", number, team)


def after(number):
    return FIRST[number] if number < len(FIRST) else FIRST[-1] + datetime.timedelta(days=2 * (number - len(FIRST) + 1))


def come(team, moment):
    waiting = store.run("SELECT player FROM team_requests WHERE team = ?", team).fetchall()
    if len(crew(team)) + sum(is_neighbour(player) for player, in waiting) >= ENOUGH:
        return
    unwelcome = {row[0] for row in waiting + store.run("SELECT player FROM sent_away WHERE team = ?", team).fetchall()}
    people = [one for one, person in neighbours.people().items() if not person["team"] and one not in unwelcome and free(one)]
    if people:
        knock(random.Random(f"{team} {moment}").choice(people), team, moment)


def answered():
    """Neighbours who lead a boat let in who asks, after a while."""
    hours = {row["id"]: row.get("lets_in") for row in listed()}
    rows = store.run("SELECT player, team, asked, leader FROM team_requests JOIN teams ON team = id").fetchall()
    for player, team, asked, leader in rows:
        if is_neighbour(leader):
            moment = store.read(asked)
            yield midnight(moment) if hours.get(team) == "midnight" else moment + A_MOMENT, player, team


def midnight(moment):
    """The next one, by the clock of this machine."""
    day = moment.astimezone().date() + datetime.timedelta(days=1)
    return datetime.datetime.combine(day, datetime.time()).astimezone(datetime.timezone.utc)


# ---- getting in and out


def free(player):
    return team_of(player) is None


def knock(player, team, moment):
    """He is in at once, or has asked."""
    if store.run("SELECT type FROM teams WHERE id = ?", team).fetchone()[0] == PUBLIC:
        enter(player, team, moment)
    elif store.run("INSERT OR IGNORE INTO team_requests VALUES (?, ?, ?)", player, team, store.written(moment)).rowcount:
        tell("asked", team, player)
        report_requests(team)


def enter(player, team, moment):
    had_asked = store.run("SELECT 1 FROM team_requests WHERE player = ? AND team = ?", player, team).fetchone()
    add(player, team, MEMBER, moment)
    tell("joined", team, player)
    if had_asked:
        tell("let in", team, player)
        sockets.tell([player], "join_team_request_result", {"success": 1})


def add(player, team, role, moment):
    store.run("INSERT INTO members VALUES (?, ?, ?, ?)", player, team, role, store.written(moment))
    for other, in store.run("SELECT team FROM team_requests WHERE player = ?", player).fetchall():
        withdraw(player, other)


def withdraw(player, team):
    if store.run("DELETE FROM team_requests WHERE player = ? AND team = ?", player, team).rowcount:
        report_requests(team)


def report_requests(team):
    """To who decides about them."""
    sockets.tell([one for one in crew(team) if role_of(one, team) != MEMBER], "team_has_request_change_result", {"success": 1})


def leave(player, team, what):
    role = role_of(player, team)
    store.run("DELETE FROM members WHERE player = ?", player)
    tell(what, team, player)
    if team <= LAST_OF_NEIGHBOURS:
        return
    if not (others := [other for other in crew(team) if not is_neighbour(other)]):
        tell("ended", team)
        store.run("DELETE FROM teams WHERE id = ?", team)
        for table in "members", "team_requests", "sent_away", "hearts_given":
            store.run(f"DELETE FROM {table} WHERE team = ?", team)
    elif role == LEADER:
        set_leader(max(others, key=lambda other: role_of(other, team)), team)  # of equals the one who was there first


def set_leader(player, team):
    store.run("UPDATE members SET role = ? WHERE player = ?", LEADER, player)
    store.run("UPDATE teams SET leader = ? WHERE id = ?", player, team)
    tell("role", team, player)


@asks("team/create")
def create(player, body):
    values = wishes(body)
    if not free(player):
        raise Refused()
    last = store.run("SELECT seq FROM sqlite_sequence WHERE name = 'teams'").fetchone()
    team = max(LAST_OF_NEIGHBOURS, last[0] if last else 0) + 1  # numbers of teams that have ended don't come again
    store.run("INSERT INTO teams VALUES (?, ?, ?, ?, ?, ?, ?, ?, 0)", team, *values, player, store.written(store.now()))
    add(player, team, LEADER, store.now())


@asks("team/edit")
def edit(player, body):
    team = number(body, "team_id")
    values = wishes(body)
    if role_of(player, team) != LEADER:
        raise Refused()
    change(team, values)


def change(team, values):
    store.run(f"UPDATE teams SET ({RULES}) = (?, ?, ?, ?, ?) WHERE id = ?", *values, team)
    sockets.tell(crew(team), "team_change_result", {"success": 1})
    if values[2] == PUBLIC:  # nobody answers requests any more
        for other, in store.run("SELECT player FROM team_requests WHERE team = ? ORDER BY asked", team).fetchall():
            if len(crew(team)) < SEATS:
                enter(other, team, store.now())
        store.run("DELETE FROM team_requests WHERE team = ?", team)


def wishes(body):
    """What somebody wants his team to be, in the order of the table."""
    name, emblem, kind, motto = body.get("name"), body.get("avatar"), body.get("type"), body.get("description")
    if not is_text(name, *NAME) or not is_text(motto, *MOTTO) or not is_emblem(emblem) or kind not in (PUBLIC, PRIVATE):
        raise Refused()
    return name, json.dumps(emblem), kind, motto, number(body, "require_level")


def is_text(text, shortest, longest):
    """The letters that the game's fields take, too. Blanks alone are no text, and there is one line."""
    return (isinstance(text, str) and shortest <= len(text) <= longest and len(text.splitlines()) <= 1 and bool(text.strip()) == bool(text)
            and all(letter <= "\uffff" and (letter in MARKS or letter.isspace() or unicodedata.category(letter)[0] == "L"
                                            or unicodedata.category(letter) == "Nd") for letter in text))


def is_emblem(emblem):
    return isinstance(emblem, dict) and {*emblem} <= {"frame", "icon", "frame_color", "icon_color"} and all(is_number(n) for n in emblem.values())


@asks("team/join")
def join(player, body):
    team = number(body, "team_id")
    if not exists(team) or not free(player):
        raise Refused()
    if len(crew(team)) >= SEATS:
        raise Refused(error_code=FULL)
    if max(level(player), number(body, "level")) < demand(team):  # his save may be some seconds behind
        raise Refused(error_code=TOO_FEW_LEVELS)
    knock(player, team, store.now())


def exists(team):
    return store.run("SELECT 1 FROM teams WHERE id = ?", team).fetchone()


@asks("team/leave")
def leave_team(player, body):
    team = number(body, "team_id")
    if team_of(player) == team:
        leave(player, team, "left")
    elif not free(player):
        raise Refused()


# ---- what leaders and deputies do


@asks("team/change_role")
def change_role(player, body):
    team, other, role = number(body, "team_id"), number(body, "member_id"), number(body, "new_role")
    steps = {(MEMBER, DEPUTY), (DEPUTY, MEMBER), (DEPUTY, LEADER)}
    if role_of(player, team) != LEADER or (role_of(other, team), role) not in steps:
        raise Refused()
    if role == DEPUTY and [role_of(one, team) for one in crew(team)].count(DEPUTY) >= DEPUTIES:
        raise Refused(error_code=TOO_MANY_DEPUTIES)
    if role == LEADER:
        store.run("UPDATE members SET role = ? WHERE player = ?", DEPUTY, player)
        return set_leader(other, team)
    store.run("UPDATE members SET role = ? WHERE player = ?", role, other)
    tell("role", team, other)


@asks("team/kick_member")
def remove(player, body):
    team, other = number(body, "team_id"), number(body, "member_id")
    if not 0 < role_of(other, team) < role_of(player, team) or role_of(player, team) == MEMBER:
        raise Refused()
    send_away(other, team)
    leave(other, team, "removed")


def send_away(other, team):
    if is_neighbour(other):
        store.run("INSERT OR IGNORE INTO sent_away VALUES (?, ?)", other, team)


@asks("team/list_request")
def list_requests(player, body):
    team = decides(player, body)
    rows = store.run("SELECT player FROM team_requests WHERE team = ? ORDER BY asked", team).fetchall()
    return {"request_info": [{"player_id": other, "team_id": team, "level": level(other, team)} for other, in rows]}


def decides(player, body):
    team = number(body, "team_id")
    if role_of(player, team) not in (LEADER, DEPUTY):
        raise Refused()
    return team


@asks("team/accept_request")
def accept(player, body):
    """Yes as well if somebody else has let him in meanwhile."""
    team, other = decides(player, body), number(body, "member_id")
    if role_of(other, team):
        return
    if not store.run("SELECT 1 FROM team_requests WHERE team = ? AND player = ?", team, other).fetchone():
        raise Refused()
    if len(crew(team)) >= SEATS:
        raise Refused(error_code=FULL)
    enter(other, team, store.now())


@asks("team/reject_request")
def reject(player, body):
    team, other = decides(player, body), number(body, "member_id")
    withdraw(other, team)
    send_away(other, team)


@asks("team/list_request_me")
def my_requests(player, body):
    rows = store.run("SELECT team FROM team_requests WHERE player = ?", player).fetchall()
    return {"list_request": about([row[0] for row in rows], player)}


@asks("team/cancel_request_me")
def cancel(player, body):
    withdraw(player, number(body, "team_id"))


# ---- what is told about teams


def about(teams, player):
    """As this player reads it: the neighbours' teams have a name in each language."""
    language = players.language(player)
    texts = {row["id"]: row for row in listed()}
    found = []
    for team in teams:
        row = store.run("SELECT name, avatar, type, description, require_level, leader, founded FROM teams WHERE id = ?", team).fetchone()
        if not row:
            continue
        name, avatar, kind, motto, least, leader, founded = row
        if team in texts:
            name, motto = (texts[team][text][language] for text in ("name", "motto"))
        people = crew(team)
        found.append({"team_id": team, "name": name, "avatar": json.loads(avatar), "type": kind, "description": motto, "leader_id": leader,
                      "member": len(people), "time_created": founded, "score": sum(map(level, people)), "require_level": least,
                      "help_heart": sum(hearts_given(team).values())})
        for tell_more in more:
            found[-1] |= tell_more(team, player)
    return found


def with_members(team, player):
    rows = store.run("SELECT player, role, joined FROM members WHERE team = ? ORDER BY joined, player", team).fetchall()
    hearts = hearts_given(team)
    return {"team_info": about([team], player)[0],
            "member_info": [{"player_id": other, "team_id": team, "time_join": joined, "role": role, "level": level(other),
                             "heart_point": hearts.get(other, 0), "is_online": int(is_online(other)), "last_online": last_seen(other)}
                            for other, role, joined in rows]}


def is_online(player):
    return neighbours.is_there(player, store.now()) if is_neighbour(player) else sockets.is_connected(player)


@sockets.heard.append
def report_presence(player):
    note_visit(player)
    if team := team_of(player):
        change = {"id": player, "is_online": int(is_online(player)), "last_online": last_seen(player)}
        sockets.tell(crew(team), "team_member_online_change_result", {"success": 1, "data": {"user_change": change}})


def last_seen(player):
    row = store.run("SELECT last FROM visits WHERE player = ?", player).fetchone()
    if is_neighbour(player):
        person, today = neighbours.people()[player], store.now().astimezone().date()
        visits = [neighbours.hours(person, today - datetime.timedelta(days=ago)) for ago in (0, 1, 2)]
        last = next(min(gone, store.now()) for came, gone in visits if came <= store.now())
        return max(store.written(last.astimezone(datetime.timezone.utc)), row[0] if row else "")  # for some things they get up
    return row and row[0]


def note_visit(player, moment=None):
    """To the minute: writing takes time."""
    before, moment = last_seen(player), moment or store.now()
    if not before or abs(moment - store.read(before)) >= datetime.timedelta(minutes=1):
        store.run("INSERT OR REPLACE INTO visits VALUES (?, ?)", player, store.written(moment))


visitors.append(note_visit)


@asks("team/get_my_team")
def my_team(player, body):
    team = team_of(player)
    return with_members(team, player) if team else {}


@asks("team/get_team_info")
def get_team(player, body):
    team = number(body, "team_id")
    if not exists(team):
        raise Refused()
    return with_members(team, player)


@asks("team/get_team_info_list")
def get_teams(player, body):
    wanted = body.get("team_ids")
    if not isinstance(wanted, list):
        raise Refused()
    wanted = {n for n in wanted if is_number(n)}
    return {"team_list": {str(team["team_id"]): team for team in about([n for n in all_teams() if n in wanted], player)}}


@asks("team/search")
def search(player, body):
    part = body.get("name")
    if not isinstance(part, str):
        raise Refused()
    found = [team for team in about(all_teams(), player) if part.casefold() in team["name"].casefold()]
    return {"list_team": found[:SHOWN]}


def all_teams():
    return [row[0] for row in store.run("SELECT id FROM teams ORDER BY id")]


@asks("team/suggest_team")
def suggest(player, body):
    """What he may join now: players' teams first, and the more they ask for, the earlier."""
    won = max(level(player), number(body, "level"))
    rows = store.run("SELECT id FROM teams WHERE require_level <= ? ORDER BY id <= ?, require_level DESC, id", won, LAST_OF_NEIGHBOURS)
    teams = [team for team, in rows.fetchall() if len(crew(team)) < SEATS]
    return {"list_team": about(teams[:SHOWN], player)}


@asks("team/top_team")
def top_teams(player, body):
    country = wanted_country(player, body)
    teams = [team for team in about(all_teams(), player) if not country or is_at_home(team["leader_id"], country)]
    return {"list_team": sorted(teams, key=lambda team: -team["score"])[:SHOWN]}


@asks("team/top_player_without_team")
def top_players(player, body):
    country = wanted_country(player, body)
    everybody = [row[0] for row in store.run("SELECT id FROM players")] + list(neighbours.people())
    best = sorted(((level(one), -one) for one in everybody if not country or is_at_home(one, country)), reverse=True)[:SHOWN]
    hearts = dict(store.run("SELECT player, number FROM hearts_given JOIN members USING (team, player)").fetchall())
    return {"list_player": [{"user_id": -one, "level": won, "heart_point": hearts.get(-one, 0), "team_id": team_of(-one) or 0}
                            for won, one in best]}


def wanted_country(player, body):
    """None: the whole world. Else it is the player's own, which his game may have learnt only after the login."""
    if body.get("top_type") == "global":
        return None
    if body.get("top_type") != "country" or not isinstance(body.get("country"), str):
        raise Refused()
    players.move(player, body["country"])
    return body["country"]


def is_at_home(player, country):
    """A third of the neighbours are at home anywhere."""
    if is_neighbour(player):
        return random.Random(f"{country} {player}").random() < 1 / 3
    return players.home(player)[1] == country
