"""The player's country. No outside service is asked: it is where the clock of this machine is at home."""
import os

from answers import answers

ZONES = "/usr/share/zoneinfo/"


@answers("player/country", login=False, flat=True)
def country(player, body):
    zone = os.path.realpath("/etc/localtime").removeprefix(ZONES)
    code = next((row[0] for row in table("zone.tab") if row[2] == zone), None)
    if not code:
        return {"status": "fail"}
    name = next(row[1] for row in table("iso3166.tab") if row[0] == code)
    return {"status": "success", "country": name, "countryCode": code, "city": zone.split("/")[-1].replace("_", " ")}


def table(name):
    with open(ZONES + name, encoding="utf-8") as lines:
        return [line.rstrip("\n").split("\t") for line in lines if not line.startswith("#")]
