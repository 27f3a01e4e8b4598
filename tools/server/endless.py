"""The Night Shift: from Friday to Sunday players keep a hotel open at night. One board has the best nights, another one all nights
together.

In events.json "count_by" says what counts, another thing each time: 1 coins, 2 likes, 3 smiles, 4 keys, 5 right keys."""
import random

import boards
import claims
import events
import neighbours
import store
from answers import Refused, answers

KIND = "event-endless"  # also the board of all nights
BEST = KIND + "/best"
CLAIM_ME = KIND + "/claim_reward_me/"
PAGE = 20  # rows
NIGHT = {1: 4600, 2: 115, 3: 36, 4: 41, 5: 40}  # what one brings a calm player, by what counts: ./levels night prints it
# For so many points in all there is something for oneself. The game's table_endless.json says what, and has the same goals.
GOALS = {1: (2000, 8000, 20000, 40000, 80000), 2: (50, 200, 500, 1000, 2000), 3: (12, 48, 120, 240, 480), 4: (16, 64, 160, 320, 640),
         5: (16, 64, 160, 320, 640)}

store.tables("CREATE TABLE IF NOT EXISTS nights (player INTEGER, run INTEGER, hotel INTEGER, PRIMARY KEY (player, run)) WITHOUT ROWID")


@answers("event-endless/get_current")
def get_current(player, body):
    event = events.current(KIND)
    return about(event) if event else {}


@answers("event-endless/get_event_info")
def get_event_info(player, body):
    return about(asked(body))


def about(event):
    return {"id": event["id"], "time_from": event["time_from"], "time_to": event["time_to"], "count_by": boards.count_by(event),
            "show_from": event["time_show_from"], "show_to": event["time_show_to"]}


def asked(body):
    return events.asked(KIND, body)


@answers("event-endless/get_me")
def get_me(player, body):
    return standing(player, asked(body))


def standing(player, event):
    run = event["id"]
    hotel = store.run("SELECT hotel FROM nights WHERE player = ? AND run = ?", player, run).fetchone()
    return {"rest_id": hotel[0] if hotel else 0,
            "best_rank": boards.place(rows(event, BEST), player), "total_rank": boards.place(rows(event, KIND), player),
            "best_score": boards.points(BEST, run, player), "total_score": boards.points(KIND, run, player),
            "level_me": claimed(player, run)}


def claimed(player, run):
    return store.run("SELECT count(*) FROM claims WHERE player = ? AND kind = ?", player, f"{CLAIM_ME}{run}").fetchone()[0]


@answers("event-endless/get_leaderboard")
def get_leaderboard(player, body):
    page = body.get("page")
    if type(page) is not int or page < 0:
        raise Refused()
    ranked = list(enumerate(rows(asked(body), KIND if body.get("rank_type") == 1 else BEST), 1))
    return [{"user_id": id, "rank_id": place, "score": points} for place, (id, points) in ranked[page * PAGE:(page + 1) * PAGE]]


def rows(event, board):
    quickest = boards.quickest(KIND, event, 2)
    count = sum if board == KIND else lambda nights: max(nights, default=0)
    return boards.rows(board, event["id"], 60, lambda id: count(nights(id, event, quickest)))


def nights(id, event, quickest):
    """What each night brought a neighbour so far."""
    luck = random.Random(f"{KIND} {event['id']} {id}")
    usual = NIGHT.get(boards.count_by(event), 0) * (0.5 + 0.4 * neighbours.people()[id]["pace"] / 60)
    return [round(usual * (0.6 + 0.8 * luck.random())) for _ in range(neighbours.wins(id, event, quickest, store.now()))]


@answers("event-endless/set_rest_play")
def set_rest_play(player, body):
    event, hotel = asked(body), body.get("rest_id")
    if type(hotel) is not int or not -1 <= hotel < 1000:
        raise Refused()
    store.run("INSERT OR REPLACE INTO nights VALUES (?, ?, ?)", player, event["id"], hotel)


@answers("event-endless/add_score")
def add_score(player, body):
    event, points, wins, once = boards.parcel(KIND, player, body)
    if boards.add(KIND, event["id"], player, points, wins, once):
        boards.best(BEST, event["id"], player, points)


@answers("event-endless/get_reward_events")
def get_reward_events(player, body):
    return boards.prizes(KIND, player)


@answers("event-endless/claim_reward_event")
def claim_reward_event(player, body):
    """Says with which places, so that the game needn't have heard them before."""
    event = asked(body)
    if not boards.is_settled(event) or not boards.points(KIND, event["id"], player):
        raise Refused()
    if not claims.take(player, KIND + "/claim_reward_event", event["id"], body.get("claim_id")):
        raise Refused()
    return standing(player, event)


@answers("event-endless/claim_reward_me")
def claim_reward_me(player, body):
    event, number = asked(body), body.get("level_me")
    run, goals = event["id"], GOALS.get(boards.count_by(event), ())
    if type(number) is not int or not 1 <= number <= min(len(goals), claimed(player, run) + 1):
        raise Refused()
    if boards.points(KIND, run, player) < goals[number - 1]:
        raise Refused()
    if not claims.take(player, f"{CLAIM_ME}{run}", number, body.get("claim_id")):
        raise Refused()
