"""Those whom one may play or meet at home, for screens that come with the program: <id>_Home and <id>_Bust."""
from kit.chara.views import *


def pictures(who):
    atlas = Atlas(str(who.id))
    atlas.add(f"{who.id}_Home", HOME, home(who))
    atlas.add(f"{who.id}_Bust", (260, 260), bust(who))
    return atlas


DRAWINGS = [pictures(who) for who in PEOPLE]
