"""The small figures of the character pictures, cut into the parts that a skeleton moves.

Places are those of the drawings: the face's middle at the origin, the feet at 200, y down. All look to the left.
"""
from battle.cast import style
from kit.chara import gear
from kit.chara.beasts import Beast
from kit.chara.body import Body
from kit.chara.clothes import OUTFITS, trappings
from kit.chara.hair import Hair
from kit.chara.who import _tilted, head
from kit.form import *

SCALE, BEAST_SCALE = 0.65, 0.46
FACES = ["calm", "smile", "anger", "sorrow", "quiet", "surprise"]
FEET, NECK, SHOULDER, WRIST = (0, 200), (0, 50), (-37, 63), (-75, 112)
# left, top, right, bottom
BOXES = {
    "Back": (-135, -135, 135, 215),
    "Wings": (-130, -30, 130, 150),
    "Body": (-95, 30, 95, 215),
    "Front": (-95, 20, 95, 215),
    "Arm": (-105, 45, -15, 140),
    "OffArm": (-15, 45, 105, 160),
    "Grip": (-93, 94, -57, 130),
    "Weapon": (-135, -50, -15, 210),
    "Head": (-100, -155, 100, 85),
}


def weapon(who):
    """Around the hand, its dangerous end upwards."""
    if not who.weapon:
        return ""
    reach = {"ground": 250 if style(who) == "Blade" else 160} if gear.HELD.get(who.weapon) == "upright" else {}
    thing = getattr(gear, who.weapon)(*[who.gem] * bool(who.gem), **reach)
    if style(who) == "Blade":
        return group(thing, scale=(0.7, 0.58), turn=180)
    if who.weapon == "bow":
        return group(thing, scale=(-0.75, 0.5))
    if who.weapon == "gun":
        return group(group(thing, (58, -20), turn=18), scale=(0.68, 0.68), turn=-90)
    if who.weapon == "rocket":
        return group(group(thing, turn=24), (0, -14), 0.66)
    place = {"upright": (0, 0), "hanging": (0, 17), "shield": (0, -8)}.get(gear.HELD.get(who.weapon), (0, -20))
    return group(thing, place, 0.54 if reach else 0.62)


def wings(colour):
    """Of light: the mark of those who have changed their class."""
    plumes = "".join(
        path(
            tube([(-16, 84), (-50 - i, 58 + 12 * i), (x, y)], [4, 22 - 2 * i, 0]),
            line(1, 1, 0, 0, (colour, 0, 0.25), (shade(colour, 0.6), 0.6, 0.85), ("#FFFFFF", 1, 0.95)),
            "#FFF3CC",
            1.2,
        )
        for i, (x, y) in enumerate([(-112, -22), (-126, 22), (-122, 66), (-104, 104)])
    )
    return plumes + flip(plumes)


def person(who):
    b = Body(who.skin, who.cloth, who.second, who.trim, who.metal, who.manly, True, who.stance)
    back, clothes, around, sleeves, over = OUTFITS[who.outfit](b, who)
    behind, extras = trappings(b, who)
    sleeve = {"guard": b.second, "clerk": "#F6F1E8", "layers": "#F6EBD8"}.get(who.outfit, b.cloth)
    hair = Hair(who.hair, who.fringe, who.back)
    return {
        "Back": back + behind + _tilted(who, hair.back(), min(0.62, 180 / hair.length)),
        "Wings": wings(who.gem or who.trim),
        "Body": clothes,
        "Front": over + extras + b.neck() + around,
        "Arm": b.arm("hold", -1, sleeve, **sleeves, bare=False),
        "OffArm": b.arm("down" if who.arm == "chest" else who.arm, 1, sleeve, **sleeves),
        "Grip": "" if style(who) == "Shield" else b.grip("hold", sleeves.get("glove")),
        "Weapon": group(weapon(who), WRIST),
        **{f"Head_{mood}": _tilted(who, head(who, mood, True)) for mood in FACES},
    }


def atlas_of(who):
    atlas = Atlas(str(who.id), scale=1.5)
    if isinstance(who, Beast):
        atlas.add("Body", (420 * BEAST_SCALE,) * 2, group(who.draw(), (10 * BEAST_SCALE,) * 2, BEAST_SCALE))
    else:
        for name, body in person(who).items():
            left, top, right, bottom = BOXES[name.partition("_")[0]]
            size = ((right - left) * SCALE, (bottom - top) * SCALE)
            atlas.add(name, size, group(body, (-left * SCALE, -top * SCALE), SCALE))
    atlas.add("Shadow", (96, 26), ellipse(48, 13, 47, 12, round_(("#000000", 0.6, 0.34), ("#000000", 1, 0.08))))
    return atlas
