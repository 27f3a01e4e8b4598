"""Who is asking. A token stands for a player on a device; the server can recognise tokens, but doesn't have them."""
import hashlib
import secrets

import store

store.tables("""CREATE TABLE IF NOT EXISTS tokens (
    number INTEGER PRIMARY KEY AUTOINCREMENT, token TEXT UNIQUE, player INTEGER, device TEXT)""")

VALID = 5  # for each device: several logins may be under way


def hashed(secret):
    return hashlib.sha256(secret.encode()).hexdigest()


def owner(token):
    """The player's id, or None."""
    row = store.run("SELECT player FROM tokens WHERE token = ?", hashed(token)).fetchone()
    return row and row[0]


def new_token(player, device):
    token = secrets.token_urlsafe(32)
    store.run("INSERT INTO tokens (token, player, device) VALUES (?, ?, ?)", hashed(token), player, device)
    store.run("""DELETE FROM tokens WHERE device = ?1 AND number NOT IN
        (SELECT number FROM tokens WHERE device = ?1 ORDER BY number DESC LIMIT ?2)""", device, VALID)
    return token


def end_others(player, device):
    """The player is on this device now, and nowhere else."""
    store.run("DELETE FROM tokens WHERE player = ? AND device <> ?", player, device)
