"""Gift codes, which players type in the settings. Whoever runs the server lists them in gift_codes.json. A change counts at once:

    [{"code": "SEASHELL", "rewards": [{"type": "Gem", "number": 50}]}, {"code": "PEBBLEBAY", "uses": 100, "rewards": [...]}]

A player can use a code once, and with "uses" only so many players can."""
import json

import claims
import lists
import store
from answers import Refused, answers

store.tables("""CREATE TABLE IF NOT EXISTS gifts (code TEXT, player INTEGER, claim TEXT, reward TEXT,
    PRIMARY KEY (code, player)) WITHOUT ROWID;
    INSERT OR IGNORE INTO claims SELECT player, 'gift', code, claim FROM gifts WHERE claim IS NOT NULL; -- as earlier versions kept them
    UPDATE gifts SET claim = NULL""")

UNKNOWN, TAKEN, USED_UP = "1", "2", "3"


@answers("giftcode/claim")
def claim(player, body):
    """The game makes "claim_id", and asks again with the same one until it has heard the answer."""
    code = tidy(body.get("giftcode"))
    before = store.run("SELECT reward FROM gifts WHERE code = ? AND player = ?", code, player).fetchone()
    reward = before[0] if before else first_use(player, code)
    if not claims.take(player, "gift", code, body.get("claim_id")):
        raise Refused(status=TAKEN)
    return {"reward": reward}


def first_use(player, code):
    gift = next((gift for gift in listed() if tidy(gift["code"]) == code), None)
    if not gift:
        raise Refused(status=UNKNOWN)
    if "uses" in gift and store.run("SELECT count(*) FROM gifts WHERE code = ?", code).fetchone()[0] >= gift["uses"]:
        raise Refused(status=USED_UP)
    reward = json.dumps(gift["rewards"])
    store.run("INSERT INTO gifts VALUES (?, ?, NULL, ?)", code, player, reward)
    return reward


def tidy(code):
    return code.strip().upper() if isinstance(code, str) else ""


def listed():
    return lists.rows("gift_codes.json", is_good, 'needs a "code" and a list of "rewards"; "uses" is a number')


def is_good(gift):
    return (tidy(gift.get("code")) and isinstance(gift.get("rewards"), list) and isinstance(gift.get("uses", 0), int))
