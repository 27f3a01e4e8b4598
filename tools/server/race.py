"""The Tray Race. Who begins one before a level runs against four neighbours; all the rest happens in the game."""
import random

import neighbours
import players
from answers import Refused, answers


@answers("player/get_random_user")
def get_random_user(player, body):
    """Others each time. Never real players: their points would be made up."""
    number = body.get("limit")
    if type(number) is not int or number < 1:
        raise Refused()
    drawn = neighbours.drawn(number, random.random())
    known = players.profiles(drawn)
    return [known[str(id)] for id in drawn]
