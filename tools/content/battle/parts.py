"""The small figures of the character pictures, cut into the parts that a skeleton moves.

Places are those of the drawings: the face's middle at the origin, the feet at 200, y down. All look to the left.
"""
from battle.cast import FLOATING, style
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


def _fan(draw, places):
    return "".join(draw(i, x, y) for i, (x, y) in enumerate(places))


def _flames(light):
    tongue = lambda i, x, y: path(
        tube(
            [(-14, 82), (x * 0.5, 74 + i * 4), (x * 0.86, y + 34), (x * 0.8, y + 8), (x, y - 16)],
            [6, 26, 24, 15, 0],
            10,
        ),
        line(1, 1, 0, 0, ("#FF6A2E", 0, 0.5), ("#FF9A3E", 0.5, 0.9), ("#FFF3B0", 1, 0.95)),
        "#FFE08A",
        1.2,
    )
    return _fan(tongue, [(-84, -6), (-118, 14), (-122, 58), (-96, 96)])


def _fins(light):
    fin = lambda i, x, y: path(
        f"M-12 86C-40 {40 + i * 16} {x + 20} {y - 10} {x} {y}C{x + 26} {y + 26} -50 {104 + i * 6} -12 86z",
        line(1, 1, 0, 0, ("#5AA8F0", 0, 0.35), ("#9AE0FF", 0.6, 0.75), ("#FFFFFF", 1, 0.95)),
        "#E4F8FF",
        1.3,
    )
    drops = "".join(
        circle(x, y, r, "#DFF6FF", "#8FD0FF", 1, 'opacity=".85"')
        for x, y, r in [(-60, -16, 5), (-120, 74, 4), (-104, -22, 3)]
    )
    return _fan(fin, [(-92, -20), (-126, 22), (-110, 84)]) + drops


def _leaves(light):
    leaf = path(
        "M0 0C-18 -14 -20 -44 0 -64C20 -44 18 -14 0 0z", down("#E8F8A8", "#7AC05A", "#3E8A4A"), "#F4FFD0", 1.4
    ) + path("M0 -4V-54M0 -20L-9 -30M0 -20L9 -30M0 -34L-7 -43M0 -34L7 -43", stroke="#F4FFD0", width=1.2)
    twig = path(tube([(-12, 86), (-60, 58), (-102, 10)], [8, 6, 2]), "#B89A5E", "#F4E8B0", 1)
    return twig + "".join(
        group(leaf, (x, y), s, a)
        for x, y, s, a in [
            (-40, 66, 0.8, -140),
            (-44, 62, 0.9, -20),
            (-70, 44, 0.95, -128),
            (-74, 38, 0.95, -8),
            (-100, 14, 0.9, -100),
            (-100, 12, 0.85, -44),
        ]
    )


def _feathers(light):
    return _fan(
        lambda i, x, y: path(
            tube([(-16, 84), (-50 - i, 58 + 12 * i), (x, y)], [4, 24 - 2 * i, 0]),
            line(1, 1, 0, 0, (light, 0, 0.25), (shade(light, 0.6), 0.6, 0.85), ("#FFFFFF", 1, 0.95)),
            "#F4FFF0",
            1.2,
        ),
        [(-96, -28), (-118, -2), (-126, 32), (-120, 66), (-100, 100)],
    )


def _rays(light):
    return _fan(
        lambda i, x, y: path(
            f"M-14 82L{x * 0.55 - 7:.0f} {41 + y * 0.5 - 7:.0f}L{x} {y}L{x * 0.55 + 7:.0f} {41 + y * 0.5 + 7:.0f}z",
            line(1, 1, 0, 0, ("#FFD86A", 0, 0.4), ("#FFF3B8", 0.6, 0.9), ("#FFFFFF", 1, 1)),
            "#FFE08A",
            1.2,
        ),
        [(-52, -28), (-96, -24), (-126, 14), (-116, 54), (-128, 90)],
    ) + path(star(-100, -4, 10, 2.6, 4), "#FFFFFF")


def _rags(light):
    torn = (
        "M-12 84C-30 20 -70 -26 -124 -26C-108 -6 -112 12 -128 30C-104 30 -100 46 -112 66C-90 62 -82 74 -90 98C-66 82"
        " -40 92 -12 84z"
    )
    bones = path("M-14 82Q-50 10 -122 -25M-14 82Q-70 30 -126 30M-14 82Q-70 60 -110 66", stroke="#E8D0FF", width=1.6)
    return (
        path(torn, line(1, 1, 0, 0, ("#3A1E6A", 0, 0.9), ("#7A4AC8", 0.6, 0.9), ("#D8B8FF", 1, 0.95)), "#E8D0FF", 1.5)
        + bones
    )


WINGS = {"fire": _flames, "water": _fins, "earth": _leaves, "wind": _feathers, "light": _rays, "dark": _rags}


def wings(who):
    """Of its element: the mark of those who have changed their class."""
    one = WINGS[who.element](who.gem or who.trim)
    return one + flip(one)


def person(who):
    b = Body(who.skin, who.cloth, who.second, who.trim, who.metal, who.manly, True, who.stance)
    back, clothes, around, sleeves, over = OUTFITS[who.outfit](b, who)
    behind, extras = trappings(b, who)
    sleeve = {"guard": b.second, "clerk": "#F6F1E8", "layers": "#F6EBD8"}.get(who.outfit, b.cloth)
    hair = Hair(who.hair, who.fringe, who.back)
    return {
        "Back": back + behind + _tilted(who, hair.back(), min(0.62, 180 / hair.length)),
        "Wings": wings(who),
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
    # Only their shadow tells on which cell those stand who float.
    middle, rim = (0.34, 0.08) if style(who) not in FLOATING else (0.7, 0.5)
    atlas.add("Shadow", (96, 26), ellipse(48, 13, 47, 12, round_(("#000000", 0.6, middle), ("#000000", 1, rim))))
    return atlas
