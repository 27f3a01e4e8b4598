"""Posters: popups that the game didn't bring along. One is hung up like this:

1. posters/NAME.json is a template like those in content/prefabs, made of the part "Poster". Look at cat.json. Texts are written out
   ("text"), or are terms that the game knows ("term"). posters/NAME-button.json is its button on the map.
2. A row in events.json says when it hangs, and to whom:

    {"type": "poster-NAME", "first": "2026/01/11", "every": 42, "days": 2, "poster": 1, "reward_code": "FISH CAKE",
        "show_condition": {"unlock_hotel_id": 2, "unlock_lvl": 1}}

"poster" is its number, which no other one has ever had. "reward_code" is there if its present is claimed; the button says the same one.
All conditions stand in game/contests/posters/EventPopupData.h. What it sells must be known to the store, and sold nowhere else.

A changed file counts at once; a new one, too."""
import hashlib
import json
import os

import claims
import diary
import events
import store
import testers
from answers import Refused, answers

store.tables("CREATE TABLE IF NOT EXISTS posters_done (player INTEGER, poster INTEGER, PRIMARY KEY (player, poster)) WITHOUT ROWID")

PREFIX = "poster-"
CALLBACK = "event_popup_callback"


def routes(app):
    app.router.add_static("/posters/", testers.file("posters"))


@answers("event-popup/get_list")
def get_list(player, body):
    """Without those that he has acted upon."""
    done = {row[0] for row in store.run("SELECT poster FROM posters_done WHERE player = ?", player)} - claims.waiting(player, CALLBACK)
    return [record(number, event) for number, event in hanging().items() if number not in done]


def hanging():
    """By their numbers, of which no two runs of a poster have the same."""
    found = {}
    for row in events.rows():
        if row["type"].startswith(PREFIX) and type(row.get("poster")) is int and (event := events.current(row["type"])):
            name = row["type"].removeprefix(PREFIX)
            if address(name):
                found[row["poster"] * 1000 + event["id"]] = {**event, "name": name}
    return found


def record(number, event):
    end = event["time_to"]
    rules = {"count_down": end, "time_show_to": end, "button_url": address(event["name"] + "-button"), **event.get("show_condition", {})}
    return {"id": number, "type": 0, "force_view": event.get("force_view", 0), "check_type": event.get("check_type", 2),
            "asset_url": address(event["name"]), "show_condition": json.dumps(rules)}


def address(name):
    """Of its file, from this server's. Games fetch none twice, so it changes with the file. Empty: there is none."""
    try:
        with open(os.path.join(testers.file("posters"), name + ".json"), "rb") as file:
            return f"posters/{name}.json?{hashlib.md5(file.read()).hexdigest()[:8]}"
    except OSError:
        return ""


@answers(CALLBACK)
def call_back(player, body):
    """With "reward_code" he wants the present, else he tells what he did: {"action": "ignored_users"} means that he is done with it."""
    try:
        number = int(body.get("event_id"))
    except (TypeError, ValueError):
        raise Refused()
    event = hanging().get(number)
    if "reward_code" in body:
        return claim(player, number, event, body)
    try:
        data = json.loads(body.get("callback_data"))
    except (TypeError, ValueError, RecursionError):
        raise Refused()
    if data == {"action": "ignored_users"}:
        if event:
            finish(player, number)
    else:
        diary.log(player, {"action": f"poster {number}", "action_data": data})


def claim(player, number, event, body):
    """When the poster is gone, who has claimed it before still hears it."""
    number_of_claim = body.get("claim_id")
    if claims.knows(player, CALLBACK, number, number_of_claim):
        return
    if not event or not event.get("reward_code") or body["reward_code"] != event["reward_code"]:
        raise Refused(msg="Posters/gone")
    if not claims.take(player, CALLBACK, number, number_of_claim):
        raise Refused(msg="Posters/taken")
    finish(player, number)


def finish(player, number):
    store.run("INSERT OR IGNORE INTO posters_done VALUES (?, ?)", player, number)
