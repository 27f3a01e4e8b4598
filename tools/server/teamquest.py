"""The Team Quest: every Saturday six boats row out, and what their crews do in the game pulls them along. On Friday they are home, and the
best go on to another water.

A group is up to six boats of one league: real teams, and neighbours' teams that fill it up. Those are in every water; each league has
quicker ones. Nothing ticks: how far neighbours are follows from the time, and the first request after the end that needs a league settles
all groups at once."""
import json
import random

import chat
import claims
import events
import neighbours
import saves
import store
import teams
from answers import Refused, answers
from teams import asks

store.tables("""
    CREATE TABLE IF NOT EXISTS leagues (team INTEGER PRIMARY KEY, league INTEGER); -- of those with players
    CREATE TABLE IF NOT EXISTS regattas (id INTEGER PRIMARY KEY, run INTEGER, league INTEGER, settled INTEGER DEFAULT 0); -- one for each group
    CREATE INDEX IF NOT EXISTS open_regattas ON regattas (settled, run);
    CREATE TABLE IF NOT EXISTS boats (id INTEGER PRIMARY KEY, regatta INTEGER, team INTEGER, has_players INTEGER, quickest REAL,
        score INTEGER, place INTEGER, result TEXT, about TEXT, UNIQUE (regatta, team)); -- the last four when it is home
    CREATE INDEX IF NOT EXISTS boats_of_teams ON boats (team);
    CREATE TABLE IF NOT EXISTS benches (run INTEGER, team INTEGER, player INTEGER, came TEXT, went TEXT); -- who sat where, and when
    CREATE INDEX IF NOT EXISTS benches_of_players ON benches (player, run);
    CREATE INDEX IF NOT EXISTS benches_of_boats ON benches (run, team);
    CREATE TABLE IF NOT EXISTS rowed (run INTEGER, team INTEGER, player INTEGER, score INTEGER, claim TEXT, UNIQUE (player, run, claim));
    CREATE INDEX IF NOT EXISTS rowed_by_boats ON rowed (run, team);
""")

KIND = "team_quest"
CLAIM = "team-quest/claim"
BOATS = 6  # in a group: table_social.json says the same, and who goes up and down
UP, KEEP = [3, 2, 2, 2, 2, 2, 0], [3, 2, 2, 2, 2, 2, 4]
STEP = {"UP": 1, "KEEP": 0, "DOWN": -1}
QUICKEST = 3, 5, 8, 12, 17, 24, 33  # levels a day (see neighbours.wins), by league
ROWERS = 5  # in a neighbours' boat
LEVEL = 15  # metres that a won one brings
MOST = 10_000  # metres at once


@asks("team-quest/get_current_event")
def get_current_event(player, body):
    """Whoever asks takes part, and so does his team: nobody finds an empty league."""
    event = events.current(KIND)
    if not event or not is_open(player):
        return {}
    if team := teams.team_of(player):
        take_part(player, team, event)
    return {"id": event["id"], "time_from": event["time_from"], "time_to": event["time_to"], "show_from": event["time_show_from"],
            "show_to": event["time_show_to"]}


def is_open(player):
    """He has won the third level of the second hotel."""
    won = saves.category(player, "cr_i").get("lv2", 0)
    return type(won) is int and won >= 3


def asked(body):
    return events.asked(KIND, body)


def is_over(event):
    return store.now() >= store.read(event["time_to"])


# ---- who takes part


def take_part(player, team, event):
    settle()
    if is_over(event):
        return
    boat = boat_of(team, event)
    if boat and boat[1] != league_of(team):  # it was launched by a wrong clock, when the team was somewhere else
        replace(team, boat[0], event)
        boat = None
    if not boat:
        launch(team, event)
        for other in teams.crew(team):
            if teams.is_neighbour(other) or is_open(other):
                sit(other, team, event)
    sit(player, team, event)


def boat_of(team, event):
    """With its crew: the group, its league, and how quick the neighbours on board are."""
    return store.run("""SELECT regatta, league, quickest FROM boats JOIN regattas ON regatta = regattas.id
        WHERE team = ? AND has_players AND run = ?""", team, event["id"]).fetchone()


def league_of(team):
    league = store.run("SELECT league FROM leagues WHERE team = ?", team).fetchone()
    return league[0] if league else 0


def sit(player, team, event):
    """What he did before he came brings this boat nothing."""
    if not store.run("SELECT 1 FROM benches WHERE player = ? AND run = ? AND team = ? AND went IS NULL", player, event["id"], team).fetchone():
        joined = store.run("SELECT joined FROM members WHERE player = ?", player).fetchone()[0]
        store.run("INSERT INTO benches VALUES (?, ?, ?, ?, NULL)", event["id"], team, player, max(joined, event["time_from"]))


def launch(team, event):
    """Into a group that has room for a real team, or else a new one with neighbours. It is never one that has its old boat in it."""
    league = league_of(team)
    group = store.run("""SELECT id FROM regattas WHERE run = ?1 AND league = ?2 AND NOT settled
        AND (SELECT count(*) FROM boats WHERE regatta = regattas.id AND has_players) < ?3
        AND NOT EXISTS (SELECT 1 FROM boats WHERE regatta = regattas.id AND team = ?4) ORDER BY id""",
                      event["id"], league, BOATS, team).fetchone()
    if group:
        group = group[0]
        if store.run("SELECT count(*) FROM boats WHERE regatta = ?", group).fetchone()[0] >= BOATS:
            store.run("DELETE FROM boats WHERE id = (SELECT max(id) FROM boats WHERE regatta = ? AND NOT has_players)", group)
        others = []
    else:
        group = store.run("INSERT INTO regattas (run, league) VALUES (?, ?)", event["id"], league).lastrowid
        others = company(team, event)[:BOATS - 1]
    for boat, has_players, quickest in [(team, 1, pace(team, event)), *((other, 0, QUICKEST[league]) for other in others)]:
        store.run("INSERT INTO boats (regatta, team, has_players, quickest) VALUES (?, ?, ?, ?)", group, boat, has_players, quickest)


def replace(team, group, event):
    """Neighbours take the place of a team that has ended."""
    league = store.run("SELECT league FROM regattas WHERE id = ?", group).fetchone()[0]
    there = [other for other, in store.run("SELECT team FROM boats WHERE regatta = ?", group).fetchall()]
    other = next((other for other in company(team, event) if other not in there), None) if event else None
    store.run("DELETE FROM boats WHERE regatta = ? AND team = ?", group, team)
    if other:
        store.run("INSERT INTO boats (regatta, team, has_players, quickest) VALUES (?, ?, 0, ?)", group, other, QUICKEST[league])


def company(team, event):
    """Neighbours' teams: who went the same way last time comes first, then those who weren't there."""
    free = [other for other in teams.all_teams() if other <= teams.LAST_OF_NEIGHBOURS and other != team and not has_players(other)]
    last = store.run("""SELECT regatta, result FROM boats JOIN regattas ON regatta = regattas.id
        WHERE team = ? AND has_players AND settled ORDER BY run DESC""", team).fetchone() or (0, "")
    met = dict(store.run("SELECT team, result FROM boats WHERE regatta = ?", last[0]).fetchall())
    new = [other for other in free if other not in met]
    random.Random(f"{team} {event['id']}").shuffle(new)
    return [other for other in free if met.get(other) == last[1]] + new


def has_players(team):
    return not all(map(teams.is_neighbour, teams.crew(team)))


def pace(team, event):
    """How many levels a day the quickest neighbour on board would win: a little more than the keenest player did last time."""
    return 1.2 * max([2, *(levels_a_day(player, event) for player in teams.crew(team) if not teams.is_neighbour(player))])


def levels_a_day(player, event):
    last = store.run("SELECT max(run) FROM benches WHERE player = ? AND run < ?", player, event["id"]).fetchone()[0]
    if not last:
        return 6
    days = (store.read(event["time_to"]) - store.read(event["time_from"])) / neighbours.DAY
    return store.run("SELECT ifnull(sum(score), 0) FROM rowed WHERE player = ? AND run = ?", player, last).fetchone()[0] / LEVEL / days


@teams.heard.append
def keep_up(what, team, player):
    if what == "joined" and (teams.is_neighbour(player) or is_open(player)):
        joined = store.run("SELECT joined FROM members WHERE player = ?", player).fetchone()[0]  # neighbours: maybe days ago
        for run, in store.run("SELECT run FROM boats JOIN regattas ON regatta = regattas.id WHERE team = ? AND has_players AND NOT settled",
                              team).fetchall():
            event = events.run(KIND, run)
            if event and joined < event["time_to"]:
                sit(player, team, event)
    if what in ("left", "removed"):
        store.run("UPDATE benches SET went = ? WHERE player = ? AND team = ? AND went IS NULL", store.written(store.now()), player, team)
    if what == "ended":
        settle()
        for group, run in store.run("SELECT regatta, run FROM boats JOIN regattas ON regatta = regattas.id WHERE team = ? AND NOT settled",
                                    team).fetchall():
            replace(team, group, events.run(KIND, run))


# ---- how far they are


@asks("team-quest/add_score")
def add_score(player, body):
    """Each claim counts once, for the team in which it came first, and gets the same answer again."""
    event, score, claim = asked(body), body.get("score"), body.get("claim_id")
    claim = str(claim) if claim else None
    if claim and store.run("SELECT 1 FROM rowed WHERE player = ? AND run = ? AND claim = ?", player, event["id"], claim).fetchone():
        return
    team = teams.team_of(player)
    if not team or is_over(event) or type(score) is not int or not 0 <= score <= MOST:
        raise Refused()
    take_part(player, team, event)
    if score:
        store.run("INSERT INTO rowed VALUES (?, ?, ?, ?, ?)", event["id"], team, player, score, claim)


def crew_metres(team, event, quickest):
    """{1001: 240, 25: 198, ...}: who is there, and who has left but brought something."""
    metres = dict(store.run("SELECT player, sum(score) FROM rowed WHERE run = ? AND team = ? GROUP BY player", event["id"], team).fetchall())
    for player, came, went in store.run("SELECT player, came, went FROM benches WHERE run = ? AND team = ?", event["id"], team).fetchall():
        until = store.read(went) if went else store.now()
        won = [neighbours.wins(player, event, quickest, moment) for moment in (store.read(came), until)] if teams.is_neighbour(player) else (0, 0)
        if won[1] > won[0] or not went or went >= event["time_to"]:
            metres[player] = metres.get(player, 0) + LEVEL * (won[1] - won[0])
    return metres


def standing(group, event):
    """The boats of a group with their metres, the first one first."""
    rows = store.run("SELECT team, has_players, quickest FROM boats WHERE regatta = ? ORDER BY id", group).fetchall()
    found = [(team, sum(crew_metres(team, event, quickest).values()) if real else neighbours_metres(team, event, quickest), real)
             for team, real, quickest in rows]
    return sorted(found, key=lambda row: (-row[1], -row[2]))


def neighbours_metres(team, event, quickest):
    return LEVEL * sum(neighbours.wins(id, event, quickest, store.now()) for id in neighbours.drawn(ROWERS, f"{team} {event['id']}"))


def team_in(player, event):
    """His team, or the one in which he was at the end."""
    if not is_over(event):
        team = teams.team_of(player)
        if team:
            take_part(player, team, event)
        return team
    row = store.run("SELECT team FROM benches WHERE player = ? AND run = ? AND ifnull(went, '9') >= ?", player, event["id"],
                    event["time_to"]).fetchone()
    return row and row[0]


def boat_with(player, event):
    """The one in which he sits, or sat at the end: its team, and what boat_of tells."""
    settle()
    team = team_in(player, event)
    boat = team and boat_of(team, event)
    return boat and (team, *boat)


@asks("team-quest/get_our")
def get_our(player, body):
    event = asked(body)
    boat = boat_with(player, event)
    if not boat:
        return {}
    team, _, _, quickest = boat
    metres = crew_metres(team, event, quickest)
    rows = [{"user_id": one, "score": metres[one], "role": teams.role_of(one, team) or teams.MEMBER} for one in sorted(metres)]
    return {"team_member_score": sorted(rows, key=lambda row: -row["score"]), "team_score": own_row(event, *boat)}


def own_row(event, team, group, league, _):
    score, result = store.run("SELECT score, result FROM boats WHERE regatta = ? AND team = ?", group, team).fetchone()
    if score is None:
        score = next(row[1] for row in standing(group, event) if row[0] == team)
    return {"event_id": event["id"], "team_id": team, "league": league, "group_id": group, "score": score, "result": result or ""}


@asks("team-quest/get_rank")
def get_rank(player, body):
    event = asked(body)
    boat = boat_with(player, event)
    if not boat:
        return {}
    group = boat[1]
    rows = store.run("SELECT team, score, about FROM boats WHERE regatta = ? AND place ORDER BY place", group).fetchall()
    rows = rows or [(other, score, None) for other, score, _ in standing(group, event)]
    known = {about["team_id"]: about for about in teams.about([row[0] for row in rows], player)}
    return {"leaderboard": [{"team_id": other, "score": score, "rank": place, **named(known.get(other) or json.loads(about or "{}"))}
                            for place, (other, score, about) in enumerate(rows, 1)],
            "team_score": own_row(event, *boat)}


def named(about):
    return {name: about[name] for name in ("name", "avatar") if name in about}


# ---- the end


def settle():
    """Places, results and new leagues of all regattas that are over, and a word in each real team's chat."""
    reopen()
    for group, run, league in store.run("SELECT id, run, league FROM regattas WHERE NOT settled ORDER BY run, id").fetchall():
        event = events.run(KIND, run)
        if not event or not is_over(event):
            continue
        store.run("UPDATE regattas SET settled = 1 WHERE id = ?", group)
        for place, (team, score, real) in enumerate(standing(group, event), 1):
            result = "UP" if place <= UP[league] else "KEEP" if place <= UP[league] + KEEP[league] else "DOWN"
            row = store.run("SELECT name, avatar FROM teams WHERE id = ?", team).fetchone()
            about = json.dumps({"name": row[0], "avatar": json.loads(row[1])}) if row else None  # it may end before somebody looks
            store.run("UPDATE boats SET score = ?, place = ?, result = ?, about = ? WHERE regatta = ? AND team = ?", score, place, result,
                      about, group, team)
            if real:
                store.run("INSERT OR REPLACE INTO leagues VALUES (?, ?)", team, league + STEP[result])
                chat.add(team, chat.LEAGUE, 0, store.read(event["time_to"]),
                         ext={"team_quest_result": {"league_status": result, "league_from": league, "league_to": league + STEP[result],
                                                    "rank": place}})


def reopen():
    """The clock was wrong when the last one was settled: it isn't over yet, and its teams are in their leagues as before."""
    event = events.run(KIND, events.latest(KIND))
    if not event or is_over(event):
        return
    for group, league in store.run("SELECT id, league FROM regattas WHERE settled AND run = ?", event["id"]).fetchall():
        for team, in store.run("SELECT team FROM boats WHERE regatta = ? AND has_players", group).fetchall():
            store.run("INSERT OR REPLACE INTO leagues VALUES (?, ?)", team, league)
            store.run("DELETE FROM messages WHERE team = ? AND kind = ? AND time >= ?", team, chat.LEAGUE, event["time_to"])
        store.run("UPDATE boats SET score = NULL, place = NULL, result = NULL, about = NULL WHERE regatta = ?", group)
        store.run("UPDATE regattas SET settled = 0 WHERE id = ?", group)


@teams.more.append
def tell_league(team, player):
    """Neighbours' teams are in that of whoever asks."""
    settle()
    return {"league": league_of(team if has_players(team) else teams.team_of(player))}


@answers("team-quest/get_list_waiting_claim")
def get_list_waiting_claim(player, body):
    """Regattas at whose end he sat in a boat, the oldest first."""
    rows = store.run("""SELECT DISTINCT run, went FROM benches WHERE player = ? AND NOT EXISTS
        (SELECT 1 FROM claims WHERE player = benches.player AND kind = ? AND what = CAST(run AS TEXT)) ORDER BY run""", player, CLAIM)
    return {"list_reward_events": [run for run, went in rows.fetchall() if sat_to_the_end(run, went)]}


def sat_to_the_end(run, went):
    event = events.run(KIND, run)
    return event and is_over(event) and (not went or went >= event["time_to"])


@asks("team-quest/claim")
def claim_reward(player, body):
    event = asked(body)
    if not is_over(event) or not team_in(player, event) or not claims.take(player, CLAIM, event["id"], body.get("claim_id")):
        raise Refused()
