"""Hotel of the Week: from Monday to Thursday a judge counts, another one each week. In events.json "count_by" says what: 1 coins, 2 likes,
3 smiles, 4 won levels, 5 right keys, 6 clean rooms, 7 drinks. tournament.json has what gets a house onto the list, the present for that, and
what the places there are worth:

    {"count_by": 6, "join_require": 22}
    {"join_reward": [{"type": "InfiniteLives", "number": 1800}]}
    {"rank_from": 4, "rank_to": 10, "reward_gift": [{"type": "Gem", "number": 5}]}"""
import boards
import claims
import events
import lists
import neighbours
import store
from answers import Refused, answers

KIND = "event-ht"
JOIN, PRIZE = KIND + "/set_claim_unlock", KIND + "/claim_reward_event"
SIZE = 30  # houses on the list
ROWS = {"count_by", "join_require"}, {"join_reward"}, {"rank_from", "rank_to", "reward_gift"}

# Who is on the list, and what he had when he got there.
store.tables("CREATE TABLE IF NOT EXISTS houses (run INTEGER, player INTEGER, points INTEGER, wins INTEGER, PRIMARY KEY (run, player))")


@answers("event-ht/get_current")
def get_current(player, body):
    event = events.current(KIND)
    return about(event) if event else {}


@answers("event-ht/get_event_info")
def get_event_info(player, body):
    return about(events.asked(KIND, body))


def about(event):
    return {**{name: event[name] for name in ("id", *events.TIMES)}, "count_by": boards.count_by(event), "join_require": goal(event),
            "join_reward": present()}


@answers("event-ht/get_me")
def get_me(player, body):
    run = events.asked(KIND, body)["id"]
    return {"score": boards.points(KIND, run, player), "is_unlocked": int(claims.has(player, JOIN, run))}


@answers("event-ht/add_score")
def add_score(player, body):
    event, points, wins, once = boards.parcel(KIND, player, body)
    boards.add(KIND, event["id"], player, points, wins, once)
    enlist(event, player)


@answers(JOIN)
def set_claim_unlock(player, body):
    """Gives the present, so that the game needn't have heard of it before."""
    event = events.asked(KIND, body)
    enlist(event, player)
    if player not in joined(event["id"]) or not claims.take(player, JOIN, event["id"], body.get("claim_id")):
        raise Refused()
    return present()


@answers("event-ht/get_leaderboard")
def get_leaderboard(player, body):
    return [{"user_id": id, "score": points} for id, points in rows(events.asked(KIND, body))]


@answers("event-ht/get_reward_config")
def get_reward_config(player, body):
    events.asked(KIND, body)
    return boxes()


@answers("event-ht/get_reward_events")
def get_reward_events(player, body):
    return [run for run in boards.prizes(KIND, player) if player in joined(run)]


@answers(PRIZE)
def claim_reward_event(player, body):
    """Says for which place, and gives what is in its box."""
    event = events.asked(KIND, body)
    place = boards.place(rows(event), player)
    if not place or not boards.is_settled(event) or not claims.take(player, PRIZE, event["id"], body.get("claim_id")):
        raise Refused()
    gift = sure(next((box["reward_gift"] for box in boxes() if box["rank_from"] <= place <= box["rank_to"]), []))
    return {"rank": place, "score": boards.points(KIND, event["id"], player), "reward_gift": gift}


# ---- the list

def enlist(event, player):
    """Who has enough points is on the list, also if the week ends before he has fetched the present."""
    points, wins = boards.of(KIND, event["id"], player)
    if points >= goal(event) and not boards.is_settled(event):
        store.run("INSERT OR IGNORE INTO houses VALUES (?, ?, ?, ?)", event["id"], player, points, wins)


def joined(run):
    return {player for player, in store.run("SELECT player FROM houses WHERE run = ?", run)}


def rows(event):
    """A won level brings the neighbours about what it brought the first player on the list, in some weeks more, in others less: who keeps his
    pace wins every fifth. Like everybody there they have reached the goal, and some went on for a while at once."""
    run, least, why = event["id"], goal(event), f"{KIND} {event['id']}"
    first = store.run("SELECT points, wins FROM houses WHERE run = ? ORDER BY rowid", run).fetchone()
    level = first[0] / max(first[1], 1) * (0.75 + 0.5 * neighbours.luck(0, why)) if first else 0
    quickest = boards.quickest(KIND, event, 6)

    def points(id):
        luck = neighbours.luck(id, why)
        won = neighbours.wins(id, event, quickest, store.now())
        return max(round(least * (1 + luck ** 2)), round(won * level * (0.9 + 0.2 * luck)))

    return boards.rows(KIND, run, SIZE, points, joined(run))


# ---- tournament.json

def goal(event):
    return sure(next((row["join_require"] for row in listed("join_require") if row["count_by"] == boards.count_by(event)), 0))


def present():
    return sure([gift for row in listed("join_reward") for gift in row["join_reward"]])


def boxes():
    return [{**box, "group_rank": group} for group, box in enumerate(listed("reward_gift"), 1)]


def sure(found):
    return lists.sure(found, "tournament.json")


def listed(name):
    return [row for row in lists.rows("tournament.json", is_good, "is none of those that tournament.py explains") if name in row]


def is_good(row):
    return set(row) in ROWS and all(isinstance(value, list) if name.endswith(("reward", "gift")) else type(value) is int and value >= 0
                                    for name, value in row.items())
