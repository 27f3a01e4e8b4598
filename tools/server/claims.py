"""What each player gets once, like a prize. The game makes a number for each claim, "claim_id", and asks again with the same one until it
has heard the answer."""
import store

store.tables("""CREATE TABLE IF NOT EXISTS claims (player INTEGER, kind TEXT, what TEXT, number TEXT,
    PRIMARY KEY (player, kind, what)) WITHOUT ROWID;
    CREATE TABLE IF NOT EXISTS returned (player INTEGER, kind TEXT, what TEXT, number TEXT, PRIMARY KEY (player, number)) WITHOUT ROWID""")


def take(player, kind, what, number):
    """take(player, "event-ht/claim_reward", event, body.get("claim_id")): True the first time, and again for the same number."""
    if store.run("INSERT OR IGNORE INTO claims VALUES (?, ?, ?, ?)", player, kind, str(what), str(number or "")).rowcount:
        return True
    return knows(player, kind, what, number)


def give_back(player, before, now):
    """Another save may have taken the place of his. Each save notes its prizes by their claims' numbers (ServerClaim), with 0 for those that
    another one got: they wait for him again. What this save has got already doesn't, if the player goes back to it."""
    had, has = prizes(before, 1), prizes(now, 1)
    for number in had - has | prizes(now, 0) - prizes(before, 0):
        store.run("INSERT OR REPLACE INTO returned SELECT * FROM claims WHERE player = ? AND number = ?", player, number)
        store.run("DELETE FROM claims WHERE player = ? AND number = ?", player, number)
    for number in has - had:
        store.run("INSERT OR REPLACE INTO claims SELECT * FROM returned WHERE player = ? AND number = ?", player, number)


def waiting(player, kind):
    """What was given back, and isn't taken again yet: their numbers."""
    return {int(what) for what, in store.run("""SELECT what FROM returned WHERE player = ? AND kind = ? AND NOT EXISTS
        (SELECT 1 FROM claims WHERE player = returned.player AND kind = returned.kind AND what = returned.what)""", player, kind)}


def prizes(save, state):
    return {name.removeprefix("prize_") for name, value in save.items() if name.startswith("prize_") and value == state}


def has(player, kind, what):
    return store.run("SELECT 1 FROM claims WHERE player = ? AND kind = ? AND what = ?", player, kind, str(what)).fetchone() is not None


def knows(player, kind, what, number):
    """It was taken with this very number."""
    before = store.run("SELECT number FROM claims WHERE player = ? AND kind = ? AND what = ?", player, kind, str(what)).fetchone()
    return bool(number) and before == (str(number),)
