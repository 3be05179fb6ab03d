"""Who fights, with what and with which skills: the sample data beside the drawings."""
import json
import pathlib

from kit.chara.beasts import Beast
from kit.chara.views import EVERYONE

DATA = pathlib.Path(__file__).resolve().parents[3] / "localserver" / "data"
FIRST_ENEMY, CLASS_CHANGED = 1000000000, 500

# How each weapon is wielded. Who holds anything else, or nothing, is a "Person" and throws spells.
WEAPONS = {
    "Blade": "sword blade dagger",
    "Spear": "spear",
    "Club": "hammer brush whisk axe",
    "Staff": "staff crosier bells baton lantern",
    "Bow": "bow",
    "Gun": "gun rocket",
    "Shield": "shield gate moon flame windshield",
    "Fist": "fist",
}
BODIES = {"moth": "Moth", "lantern": "Ghost", "whale": "Ghost"}  # the other beasts walk
FLOATING = set(BODIES.values())


def table(name):
    return {row["id"]: row for row in json.loads((DATA / "master" / f"{name}.json").read_text())}


def style(who):
    """The name of the skeleton and its motions."""
    if isinstance(who, Beast):
        return BODIES.get(who.draw.__name__, "Beast")
    return next((name for name, weapons in WEAPONS.items() if who.weapon in weapons.split()), "Person")


def drawn(chara):
    """The drawing for a row of m_chara."""
    return next(who for who in EVERYONE if who.id == chara["base_id"])
