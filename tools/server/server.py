"""The game's server: it keeps what players own while they play, and their accounts. All it knows lies in one SQLite file.

The game starts it with a socket as descriptor 3 and a pipe as standard input; when nobody holds the pipe's other end any more, it
ends. ./server starts it alone, with --port.

server.py listens, answers.py finds out who is to answer; each other file is one feature with its requests and tables. One that answers
otherwise than the game's requests want it, like a page, has routes(app).
"""
import argparse
import asyncio
import importlib
import logging
import os
import signal
import socket
import sys

try:
    import msgpack
    import socketio
    from aiohttp import web
except ImportError:
    sys.exit("Pebble Bay's server can't start: it needs Debian's packages python3-aiohttp, python3-socketio and python3-msgpack.")

import answers
import store
import testers

HERE = os.path.dirname(os.path.abspath(__file__))
features = [importlib.import_module(file[:-3]) for file in sorted(os.listdir(HERE))
            if file.endswith(".py") and file != "server.py"]

LARGEST = 8_000_000  # bytes of a request; a save has some ten thousand


async def hear(request):
    path = request.path.removeprefix("/")
    plan = testers.planned(path)
    try:
        body = await request.read()
    except web.HTTPException:  # too large
        body = b""
    if plan.get("drop") == "request":
        return hang_up(request)
    answer = plan["answer"] if "answer" in plan else answers.answer(path, request.headers.get("token", ""), body)
    await asyncio.sleep(plan.get("delay", 0))
    if plan.get("drop"):
        return hang_up(request)
    reply = web.Response(status=500) if answer is None else web.json_response(answer)
    if testers.testing:
        reply.force_close()  # where a used connection breaks, the game's side silently asks again
    return reply


def hang_up(request):
    request.transport.abort()
    return web.Response()


async def serve(listener, alone):
    loop = asyncio.get_running_loop()
    if alone:
        for end in signal.SIGINT, signal.SIGTERM:
            loop.add_signal_handler(end, stop)
    else:
        signal.signal(signal.SIGINT, signal.SIG_IGN)  # Ctrl+C is meant for the game
        loop.add_reader(sys.stdin, lambda: os.read(0, 1) or stop())
    app = web.Application(client_max_size=LARGEST)
    for feature in features:
        if hasattr(feature, "routes"):
            feature.routes(app)
    app.router.add_route("*", "/{path:.*}", hear)
    runner = web.AppRunner(app, access_log=None)
    await runner.setup()
    await web.SockSite(runner, listener).start()
    await asyncio.Event().wait()


def stop():
    store.close()
    os._exit(0)  # an orderly end would wait for connections that nobody uses


def main():
    options = argparse.ArgumentParser(description="The server of Pebble Bay")
    options.add_argument("file", help="the database")
    options.add_argument("--port", type=int, help="listen there, until Ctrl+C")
    options.add_argument("--test", action="store_true", help="whoever asks is a tester, and may say what is answered next")
    chosen = options.parse_args()

    logging.disable()  # aiohttp would quote requests, and these hold secrets
    testers.testing = chosen.test
    try:
        if chosen.port:
            listener = socket.create_server(("127.0.0.1", chosen.port))
        else:
            listener = socket.socket(fileno=3)
        store.open_file(chosen.file)
    except Exception as problem:
        sys.exit(f"Pebble Bay's server can't start: {problem}")
    if chosen.port:
        print("Pebble Bay's server runs until Ctrl+C. Players reach it with this remote_config.json beside their save:")
        print(f'{{"api_config_LIVE": {{"api_url": "http://127.0.0.1:{chosen.port}"}}}}', flush=True)
    asyncio.run(serve(listener, bool(chosen.port)))


main()
