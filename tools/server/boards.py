"""Boards: who has how many points in one run of an event (see events.py). Real players send theirs in signed parcels, neighbours fill up.

    event, points, wins, once = boards.parcel("event-ht", player, body)
    boards.add("event-ht", event["id"], player, points, wins, once)
    rows = boards.rows("event-ht", event["id"], 30, lambda neighbour: ...)  # [(1001, 240), (25, 198), ...]
    place = boards.place(rows, player)"""
import datetime
import hashlib
import hmac

import events
import neighbours
import store
from answers import Refused

store.tables("""
    CREATE TABLE IF NOT EXISTS boards (board TEXT, run INTEGER, player INTEGER, points INTEGER, wins INTEGER,
        PRIMARY KEY (board, run, player)) WITHOUT ROWID;
    CREATE TABLE IF NOT EXISTS parcels (board TEXT, run INTEGER, player INTEGER, once TEXT,
        PRIMARY KEY (board, run, player, once)) WITHOUT ROWID;
    CREATE TABLE IF NOT EXISTS score_key (letters TEXT);
    INSERT INTO score_key SELECT lower(hex(randomblob(4))) WHERE NOT EXISTS (SELECT 1 FROM score_key);
""")

MOST = 2 ** 31 - 1  # the game counts no further
LATE = datetime.timedelta(minutes=15)  # so that a level which began in time counts


def key():
    """Eight characters with which parcels are signed. Each login tells them."""
    return store.run("SELECT letters FROM score_key").fetchone()[0]


def parcel(kind, player, body):
    """The event's run, points, won levels, and the text that no other parcel of this player has."""
    numbers = [body.get(name) for name in ("event_id", "score", "score_win")]
    once = body.get("t")
    if any(type(number) is not int or not 0 <= number <= MOST for number in numbers) or not isinstance(once, str):
        raise Refused()
    number, points, wins = numbers
    signed = hashlib.md5(f"{key()}{number}_{player}_{points}_{wins}_{once}".encode()).hexdigest()
    event = events.asked(kind, body)
    if not hmac.compare_digest(signed.encode(), str(body.get("hash")).encode()) or is_settled(event):
        raise Refused()
    return event, points, wins, once


def count_by(event):
    """What counts in this run: another thing each time, in the order of events.json. 0: it doesn't say, and games know no such event."""
    kinds = event.get("count_by") or [0]
    return kinds[(event["id"] - 1) % len(kinds)]


def is_settled(event):
    """Its places don't change any more."""
    return store.now() >= store.read(event["time_to"]) + LATE


def add(board, run, player, points, wins, once):
    """False: this parcel was counted before."""
    if store.run("INSERT OR IGNORE INTO parcels VALUES (?, ?, ?, ?)", board, run, player, once).rowcount == 0:
        return False
    store.run("""INSERT INTO boards VALUES (?, ?, ?, ?, ?) ON CONFLICT DO UPDATE
        SET points = min(points + excluded.points, ?), wins = min(wins + excluded.wins, ?)""", board, run, player, points, wins, MOST, MOST)
    return True


def best(board, run, player, points):
    """Keeps the highest."""
    store.run("INSERT INTO boards VALUES (?, ?, ?, ?, 1) ON CONFLICT DO UPDATE SET points = max(points, excluded.points)",
              board, run, player, points)


def points(board, run, player):
    return of(board, run, player)[0]


def of(board, run, player):
    return store.run("SELECT points, wins FROM boards WHERE board = ? AND run = ? AND player = ?", board, run, player).fetchone() or (0, 0)


def rows(board, run, size, of_neighbour, among=None):
    """All real players who have points, or those among these ids, and neighbours up to that size. of_neighbour(id) says how many points one
    has; without any he isn't there."""
    real = store.run("SELECT player, points FROM boards WHERE board = ? AND run = ? AND points > 0", board, run).fetchall()
    real = [row for row in real if among is None or row[0] in among]
    others = [(id, of_neighbour(id)) for id in neighbours.drawn(max(size - len(real), 0), run)]
    return sorted(real + [row for row in others if row[1] > 0], key=lambda row: -row[1])


def place(rows, player):
    """From 1 on; 0: he isn't there."""
    return next((place for place, row in enumerate(rows, 1) if row[0] == player), 0)


def quickest(board, event, at_first):
    """How many levels a day the quickest neighbour wins (see neighbours.wins): a little more than the keenest player did in his last two
    runs, or at_first. It stays the same as long as a run lasts."""
    days = (store.read(event["time_to"]) - store.read(event["time_from"])) / neighbours.DAY
    keenest = store.run("""SELECT max(wins) FROM (SELECT avg(wins) AS wins FROM
        (SELECT player, wins, row_number() OVER (PARTITION BY player ORDER BY run DESC) AS ago FROM boards WHERE board = ? AND run < ?)
        WHERE ago <= 2 GROUP BY player)""", board, event["id"]).fetchone()[0]
    return 1.2 * (keenest / days if keenest else at_first)


def prizes(kind, player):
    """The numbers of ended runs in which he has a place, and whose prize he hasn't claimed yet (in claims.py as
    "event-ht/claim_reward_event")."""
    found = store.run("""SELECT run FROM boards WHERE board = ? AND player = ? AND points > 0 AND NOT EXISTS
        (SELECT 1 FROM claims WHERE player = boards.player AND kind = ? AND what = CAST(run AS TEXT)) ORDER BY run""",
                      kind, player, kind + "/claim_reward_event")
    return [run for run, in found.fetchall() if (event := events.run(kind, run)) and is_settled(event)]
