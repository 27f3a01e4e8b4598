"""Finds out who answers a request. A feature says it like this:

    @answers("player/merge_client_data")
    def merge(player, changes):
        raise Refused(error_code=1004, msg="...")

What the function returns, a dict or a list, becomes "data"; a dict's members without a value are left out."""
import json
import sqlite3

import store
import tokens

known = {}
visitors = []  # functions(player): he asks for something, whatever it is


def answers(path, login=True, flat=False):
    """login=False: also for those who aren't logged in. flat: what the function returns is the whole answer."""

    def note(function):
        known[path] = function, login, flat
        return function

    return note


class Refused(Exception):
    """The answer is no, for the reason that these members tell. What the request has written is undone."""

    def __init__(self, **members):
        self.members = members


class Unknown(Exception):
    """The server itself can't know at the moment. Nobody takes that for a no: see answer."""


def answer(path, token, body):
    """One request is one transaction: all of it happens, or nothing. What others are told waits for that: store.afterwards.
    None: the server itself has failed. Games ask again then, and take no refusal for an answer."""
    try:
        return store.whole(lambda: find_answer(path, token, body))
    except Refused as refusal:
        return {"success": 0, **refusal.members}
    except Unknown:
        return None
    except Exception as problem:
        store.complain(path, problem)
        return None if type(problem) in (sqlite3.OperationalError, sqlite3.DatabaseError) else {"success": 0}


def find_answer(path, token, body):
    if path not in known:
        raise Refused()
    function, login, flat = known[path]
    player = tokens.owner(token)
    if login and not player:
        raise Refused(error_code=4)
    if player:
        for note in visitors:
            note(player)
    data = function(player, read(body))
    if isinstance(data, dict):
        data = {name: value for name, value in data.items() if value is not None}
    return data if flat else {"success": 1} if data is None else {"success": 1, "data": data}


def read(body):
    try:
        value = json.loads(body, parse_constant=refuse)
    except (ValueError, RecursionError):
        raise Refused()
    if not isinstance(value, dict):
        raise Refused()
    return value


def number(body, name):
    """What a request must say."""
    if not is_number(body.get(name)):
        raise Refused()
    return body[name]


def is_number(value):
    return type(value) is int and 0 <= value < 2**31


def refuse(constant):
    raise ValueError(constant)  # NaN isn't JSON, though Python reads it
