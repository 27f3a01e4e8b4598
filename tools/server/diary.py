"""What players did that shall be remembered, like a purchase."""
import json

import store
from answers import answers

store.tables("CREATE TABLE IF NOT EXISTS diary (player INTEGER, time TEXT, action TEXT, data TEXT)")


@answers("player/log")
def log(player, body):
    line = json.dumps(body.get("action_data"))
    store.run("INSERT INTO diary VALUES (?, ?, ?, ?)", player, store.written(store.now()), str(body.get("action", "")), line)
