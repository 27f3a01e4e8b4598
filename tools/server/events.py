"""What runs when. Whoever runs the server lists it in events.json:

    [{"type": "wt", "first": "2026/01/06", "every": 7, "days": 5, "shown": 6}]

is played from that day on for five days and shown for six, and again each week. Without "every" it comes once, without "shown" it goes
when it ends. Days begin at midnight UTC. What else a row says is for the feature that it belongs to."""
import datetime

import lists
import store
from answers import Refused, answers

TIMES = "time_from", "time_to", "time_show_from", "time_show_to"
RULE = "type", "first", "every", "days", "shown"
NOT_NOW = 1  # somebody may be mending events.json: games keep their points and claims, and ask again


@answers("event/get_current_with_type")
def get_current(player, body):
    """{"event_type": "wt"}; {} when there is none. Of the row it tells nothing more: that may be secret."""
    event = current(body.get("event_type"))
    return {name: event[name] for name in ("id", *TIMES)} if event else {}


def current(kind):
    """The run that is played or still shown, or None: {"id": 12, "time_from": "2026/03/24 00:00:00", ...} and what else its row says."""
    event = lists.sure(run(kind, latest(kind)), "events.json", lambda row: row.get("type", kind) == kind)
    return event if event and store.now() < store.read(event["time_show_to"]) else None


def latest(kind):
    """The number of the last run that has begun; 0 before the first one."""
    row = row_of(kind)
    days = (store.now() - first(row)).days if row else -1
    return 0 if days < 0 else days // row["every"] + 1 if "every" in row else 1


def run(kind, number):
    """Any one, as long as there is a row of that type. They are numbered from 1."""
    row = row_of(kind)
    if not row or number < 1 or number > 1 and "every" not in row:
        return None
    begin = first(row) + datetime.timedelta((number - 1) * row.get("every", 0))
    end, shown = (store.written(begin + datetime.timedelta(days)) for days in (row["days"], shown_days(row)))
    times = dict(zip(TIMES, (store.written(begin), end, store.written(begin), shown)))
    return {"id": number, **times, **{name: value for name, value in row.items() if name not in RULE}}


def asked(kind, body):
    """The run that a request is about. It has begun."""
    if not row_of(kind):
        raise Refused(error_code=NOT_NOW)
    number = body.get("event_id")
    event = run(kind, number) if type(number) is int and number <= latest(kind) else None
    if not event:
        raise Refused()
    return event


def row_of(kind):
    return next((row for row in rows() if row["type"] == kind), None)


def rows():
    return lists.rows("events.json", is_good, 'needs a "type", a "first" day, and whole "days", which are no more than those when it is '
                                              '"shown", and these no more than "every"')


def first(row):
    return store.read(row["first"] + " 00:00:00")


def shown_days(row):
    return row.get("shown", row["days"])


def is_good(row):
    try:
        first(row)
        numbers = [row["days"], shown_days(row), row.get("every", shown_days(row))]
        return isinstance(row["type"], str) and all(type(n) is int for n in numbers) and 0 < numbers[0] <= numbers[1] <= numbers[2]
    except (KeyError, TypeError, ValueError):
        return False
