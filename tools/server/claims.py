"""What each player gets once, like a prize. The game makes a number for each claim, "claim_id", and asks again with the same one until it
has heard the answer."""
import store

store.tables("""CREATE TABLE IF NOT EXISTS claims (player INTEGER, kind TEXT, what TEXT, number TEXT,
    PRIMARY KEY (player, kind, what)) WITHOUT ROWID""")


def take(player, kind, what, number):
    """take(player, "event-ht/claim_reward", event, body.get("claim_id")): True the first time, and again for the same number."""
    if store.run("INSERT OR IGNORE INTO claims VALUES (?, ?, ?, ?)", player, kind, str(what), str(number or "")).rowcount:
        return True
    return knows(player, kind, what, number)


def give_back(player, before, now):
    """Another save has taken the place of his. What only the old one got waits for him again: each save notes its prizes by their claims'
    numbers (ServerClaim)."""
    for name in before.keys() - now.keys():
        if name.startswith("prize_"):
            store.run("DELETE FROM claims WHERE player = ? AND number = ?", player, name.removeprefix("prize_"))


def has(player, kind, what):
    return store.run("SELECT 1 FROM claims WHERE player = ? AND kind = ? AND what = ?", player, kind, str(what)).fetchone() is not None


def knows(player, kind, what, number):
    """It was taken with this very number."""
    before = store.run("SELECT number FROM claims WHERE player = ? AND kind = ? AND what = ?", player, kind, str(what)).fetchone()
    return bool(number) and before == (str(number),)
