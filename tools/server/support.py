"""The page that players see after a tap on "Help". It keeps nothing of what it is told."""
import html
import json

from aiohttp import web

LARGEST = 16_384  # bytes of a request

TEXTS = {
    "en": {
        "title": "Help",
        "hello": "Hello!",
        "nobody": "This is the game's practice server. It has no support team, so nobody reads this page but you.",
        "told": "What the game has just told it about you, and it has already forgotten:",
        "user_id": "Player", "user_name": "Name", "user_email": "E-mail", "os": "System", "device_id": "Device",
        "device_name": "Device's name", "installed_version": "Version", "money_spent": "Practice dollars spent",
        "fb_id": "Account", "gem": "Gems", "buy_inapp": "Purchases", "map": "Hotel", "level": "Levels won there",
        "no_ad": "Has bought the end of advertisements", "count_reward_ad": "Videos watched for a reward",
        "count_inter_ad": "Other videos", "revenue_ad": "Earned with videos, in dollars",
    },
    "de": {
        "title": "Hilfe",
        "hello": "Hallo!",
        "nobody": "Das ist der Übungsserver des Spiels. Er hat kein Hilfeteam, darum liest diese Seite niemand außer dir.",
        "told": "Das hat ihm das Spiel gerade über dich erzählt, und er hat es schon wieder vergessen:",
        "user_id": "Spieler", "user_name": "Name", "user_email": "E-Mail", "os": "System", "device_id": "Gerät",
        "device_name": "Name des Geräts", "installed_version": "Version", "money_spent": "Ausgegebene Übungsdollar",
        "fb_id": "Konto", "gem": "Edelsteine", "buy_inapp": "Käufe", "map": "Hotel", "level": "Dort gewonnene Level",
        "no_ad": "Hat das Ende der Werbung gekauft", "count_reward_ad": "Videos für eine Belohnung",
        "count_inter_ad": "Andere Videos", "revenue_ad": "Mit Videos verdient, in Dollar",
    },
}

PAGE = """<!DOCTYPE html>
<html lang="{language}"><head><meta charset="utf-8"><title>Pebble Bay · {title}</title>
<meta http-equiv="Content-Security-Policy" content="default-src 'none'; style-src 'unsafe-inline'">
<meta name="viewport" content="width=device-width">
<style>
body {{ margin: 0; padding: 5vh 16px; background: #8FD9F0; color: #2B3A6B; font: 18px/1.5 Dosis, "Noto Sans", sans-serif }}
main {{ max-width: 640px; margin: auto; padding: 0 40px 40px; background: #FFF8E9; border-radius: 36px; box-shadow: 0 8px #F3D9AE }}
h1 {{ margin: 0 -40px 32px; padding: 16px; border-radius: 36px 36px 0 0; background: #2DB5A8; color: #FFF; text-align: center }}
table {{ width: 100%; border-spacing: 0 }}
th, td {{ padding: 8px 16px 8px 0; border-top: 2px solid #FFEFD2; text-align: left; overflow-wrap: anywhere }}
th {{ font-weight: normal; color: #8A6A3F }}
</style></head>
<body><main><h1>{title}</h1><p><b>{hello}</b> {nobody}</p><p>{told}</p><table>{rows}</table></main></body></html>
"""


def routes(app):
    app.router.add_post("/support", answer)


async def answer(request):
    if request.content_length is None or request.content_length > LARGEST:
        raise web.HTTPRequestEntityTooLarge(LARGEST, request.content_length or 0)
    try:
        player = json.loads(await request.read())
    except (ValueError, RecursionError):
        player = None
    if not isinstance(player, dict):
        raise web.HTTPBadRequest()
    language = "de" if request.headers.get("Accept-Language", "").startswith("de") else "en"
    return web.Response(text=page(player, language), content_type="text/html")


def page(player, language):
    texts = TEXTS[language]
    rows = (f"<tr><th>{html.escape(texts.get(name, name))}</th><td>{html.escape(str(value))}</td></tr>"
            for name, value in player.items() if value != "")
    return PAGE.format(language=language, rows="".join(rows), **{name: texts[name] for name in ("title", "hello", "nobody", "told")})
