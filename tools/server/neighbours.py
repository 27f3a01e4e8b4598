"""The neighbours: sixty people of Pebble Bay who fill up teams, boards and races. neighbours.json says who they are:

    {"id": 6, "name": "Ole", "pace": 40, "hours": [5, 9], "team": 2, "level": 38}

"pace" is 60 for the quickest of them and 1 for the slowest. Between his "hours" a neighbour is there and plays, by the clock of this
machine; [22, 1] goes past midnight. "team" is one of the neighbours' own, 0 is none. "level" is how many he had won when this server
began. What they have done since follows from the person and the time: nothing ticks, and nothing is written."""
import datetime
import random

import lists
import store

store.tables("""
    CREATE TABLE IF NOT EXISTS beginning (time TEXT);
    INSERT INTO beginning SELECT strftime('%Y/%m/%d %H:%M:%S', 'now') WHERE NOT EXISTS (SELECT 1 FROM beginning);
""")

NUMBER = 60
HIGHEST_LEVEL = 105  # a player who has won them all stands above
DAY = datetime.timedelta(days=1)


def people():
    """All of them by their ids: {1: {"id": 1, "name": "Benno", ...}, ...}"""
    return {row["id"]: row for row in lists.rows("neighbours.json", is_good, 'needs "id", "pace" (1 to 60), "team" and "level" as whole '
                                                 'numbers, a "name", and "hours" like [22, 1]')}


def is_good(row):
    hours = row.get("hours")
    numbers = [row.get(name) for name in ("id", "pace", "team", "level")] + (hours if isinstance(hours, list) else [])
    return (isinstance(row.get("name"), str) and len(numbers) == 6 and all(type(number) is int for number in numbers)
            and 1 <= row["id"] <= NUMBER and 1 <= row["pace"] <= 60 and all(0 <= hour < 24 for hour in hours))


def drawn(number, why):
    """The ids of some of them, in the order of drawing: the same whenever one asks for the same reason, a text or a number. Whose row is damaged is
    replaced by the next one; all others stay."""
    there = people()
    return [id for id in random.Random(f"{why}").sample(range(1, NUMBER + 1), NUMBER) if id in there][:number]


def wins(id, run, quickest, moment):
    """How many levels he has won in this run of an event (see events.py), if the quickest of all sixty wins so many a day."""
    person = people()[id]
    begin, end = (store.read(run[name]) for name in ("time_from", "time_to"))
    end = min(end, moment)
    won = luck(id, run["time_from"])  # or all would win their first level at the end of a day's work
    day = begin.astimezone().date() - DAY
    while (visit := hours(person, day))[0] < end:
        there = min(end, visit[1]) - max(begin, visit[0])
        if there > datetime.timedelta():
            won += quickest * speed(person) * (0.6 + 0.8 * luck(id, day)) * (there / (visit[1] - visit[0]))
        day += DAY
    return int(won)


def level(id):
    """How many levels he has won in all. The quickest wins one in five days, the slowest one a year."""
    began = store.read(store.run("SELECT time FROM beginning").fetchone()[0])
    person = people()[id]
    return min(HIGHEST_LEVEL, person["level"] + int((store.now() - began) / DAY / 5 * speed(person)))


def hours(person, day):
    """When he comes and goes on that day."""
    begin, end = (datetime.datetime.combine(day, datetime.time(hour)) for hour in person["hours"])
    return begin.astimezone(), (end if end > begin else end + DAY).astimezone()


def is_there(id, moment):
    visits = (hours(people()[id], moment.astimezone().date() - ago * DAY) for ago in (0, 1))
    return any(came <= moment < gone for came, gone in visits)


def speed(person):
    """1 for the quickest, then fewer and fewer, a sixtieth for the slowest."""
    return 1 / 60 + 59 / 60 * ((person["pace"] - 1) / 59) ** 2


def luck(id, when):
    return random.Random(f"{id} {when}").random()
