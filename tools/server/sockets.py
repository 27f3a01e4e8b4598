"""Who is connected, and what the server tells him by itself:

    tell([1001, 1002], "team_member_online_change_result", {"success": 1, "data": {...}})

A connection is opened with a token, and counts as long as the token does."""
import asyncio
import base64
import urllib.parse

import socketio

import store
import testers
import tokens
from answers import Refused, answers

line = socketio.AsyncServer(async_mode="aiohttp", serializer="msgpack")
connections = {}  # by their ids: the player, and his token
heard = []  # functions(player): he has come, or gone


def routes(app):
    line.attach(app)


def is_connected(player):
    return any(player == other for other, _ in connections.values())


def tell(players, event, data):
    """When all is written. What each is told may differ: data can be a function(player), and what it returns nothing."""
    store.afterwards(lambda: send(set(players), event, data))


def send(players, event, data):
    for id, (player, token) in list(connections.items()):
        if player not in players:
            continue
        if tokens.owner(token) != player:
            asyncio.ensure_future(line.disconnect(id))
        elif told := data(player) if callable(data) else data:
            asyncio.ensure_future(line.emit(event, told, to=id))


@line.event
async def connect(id, request):
    token = urllib.parse.parse_qs(request["QUERY_STRING"]).get("token", [""])[0]
    player = tokens.owner(token)
    if not player:
        raise socketio.exceptions.ConnectionRefusedError("this token is nobody's")
    is_new = not is_connected(player)
    connections[id] = player, token
    if is_new:
        report(player)


@line.event
async def disconnect(id):
    player, _ = connections.pop(id, (None, None))
    if player and not is_connected(player):
        report(player)


def report(player):
    for hear in heard:
        try:
            store.whole(lambda: hear(player))
        except Exception as problem:
            store.complain("connection", problem)


@line.event
async def user_connect_socket(id, about):
    """Of what he says about himself nothing is needed: his token has told it."""
    await line.emit("user_connect_socket_result", {"success": 1}, to=id)


@line.event
async def user_disconnect_socket(id, about):
    await line.disconnect(id)


@answers("test/socket", login=False)
def disturb(player, body):
    """For tests: all connections get this broken frame, or end."""
    if not testers.testing:
        raise Refused()
    for id in list(connections):
        place = line.manager.eio_sid_from_sid(id, "/")
        asyncio.ensure_future(line.eio.send(place, base64.b64decode(body["frame"])) if "frame" in body else line.eio.disconnect(place))
