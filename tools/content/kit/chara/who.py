"""Whole characters: a row of people.py becomes a head, clothes, something in the hand, and the game's pictures."""
from dataclasses import dataclass, replace
from functools import lru_cache

from kit.chara import gear
from kit.chara.body import Body
from kit.chara.hair import Hair
from kit.chara.head import FACES, face
from kit.form import *


@dataclass(frozen=True)
class Who:
    id: int
    name: str
    outfit: str  # a function below
    cloth: str
    second: str
    hair: str
    fringe: str
    back: str
    eyes: str
    look: str = "round"  # round, gentle, sharp
    manly: bool = False
    weapon: str = ""  # of gear.py, in the hand to the left
    arm: str = "down"  # the other one: down, hip, chest
    wears: str = ""  # on the head, see _worn
    trim: str = "#E9C877"
    metal: str = "#C9D2E6"
    skin: str = "#FCE3D0"
    gem: str = ""
    tilt: float = -2.0  # of the head


# ---- clothes: what hangs behind, what is worn, what lies around the neck


def knight(b, who):
    low = (
        b.legs(b.second, b.metal, 410, 260) + b.torso(b.cloth) + b.skirt(b.cloth, 322, 64, pleats=4) + b.faulds(b.metal)
    )
    return (
        b.cape(b.cloth, shade(b.second, -0.1)),
        low + b.breastplate(b.metal) + b.belt("#5A3A2E"),
        b.collar(b.metal),
        dict(glove=b.metal),
        b.pauldrons(b.metal),
    )


def guard(b, who):
    low = (
        b.legs(b.metal, shade(b.metal, -0.2), 430, 300)
        + b.torso(b.second)
        + b.skirt(b.cloth, 400, 60, b.second, 4)
        + b.faulds(b.metal)
    )
    return (
        b.cape(b.cloth, shade(b.cloth, -0.3)),
        low + b.breastplate(b.metal) + b.belt("#4A3426"),
        b.collar(b.metal),
        dict(glove=b.metal),
        b.pauldrons(b.metal, 1.3),
    )


def lancer(b, who):
    low = b.legs(b.second, "#3A3048", 420) + b.torso(b.cloth) + b.coat(b.cloth, 470, 88)
    return (
        "",
        low + b.breastplate(b.metal) + b.belt("#3A2A3E"),
        b.collar(b.cloth, 56),
        dict(glove="#3A3048", cuff=b.trim),
        b.pauldrons(b.metal, 0.95),
    )


def mage(b, who):
    low = b.legs("#3A3048", "#4A3A5E", top=330) + b.torso(b.cloth) + b.skirt(b.cloth, 566, 96, b.second, 6)
    return (
        "",
        low + b.belt(b.second),
        b.brooch(who.gem or b.second, 100, 1.15),
        dict(wide=34, cuff=b.trim),
        b.capelet(b.second, 152),
    )


def healer(b, who):
    low = b.legs("#EDE3D8", "#B98A5E", top=330) + b.torso(b.cloth) + b.skirt(b.cloth, 572, 88, pleats=6)
    return (
        "",
        low + b.belt(b.second, buckle=False) + b.stole(b.second),
        b.collar(b.second, 60) + b.brooch(who.gem or "#5FD3A0", 104),
        dict(wide=26, cuff=b.second),
        "",
    )


def archer(b, who):
    low = b.legs(b.second, "#6E4A32", 420) + b.torso(b.cloth) + b.coat(b.cloth, 330, 70, 10)
    strap = b.shape("M-34 92L42 182L36 194L-44 104z", "#6E4A32")
    return (
        b.cape(shade(b.cloth, -0.1), shade(b.cloth, -0.32), 330, 82),
        low + strap + b.belt("#6E4A32"),
        b.scarf(shade(b.cloth, -0.08)) if who.manly else b.collar(b.cloth) + b.brooch(who.gem or "#3FA85C", 104),
        dict(glove="#7E563A"),
        "",
    )


def rogue(b, who):
    low = b.legs(b.second, "#2E2838", 410) + b.torso(b.cloth) + b.coat(b.cloth, 300, 66, 14)
    return (
        "",
        low + b.lapels(b.cloth, b.second) + b.belt("#4A3A3E") + b.belt("#2E2838", 214),
        b.scarf(who.gem or "#B8384E"),
        dict(glove="#2E2838"),
        "",
    )


def noble(b, who):
    if who.manly:
        low = b.legs(b.second, "#3A2A2E", 420) + b.torso(b.second) + b.coat(b.cloth, 500, 98)
        return (
            b.cape(b.cloth, shade(b.cloth, -0.36), 570, 130),
            low + b.breastplate(b.metal) + b.belt("#4A2E22"),
            "",
            dict(glove="#4A3430", cuff=b.trim),
            b.pauldrons(b.metal, 1.25) + b.fur("#D8C9B4"),
        )
    low = b.torso(b.cloth) + b.skirt(b.cloth, 596, 120, b.second, 7) + b.coat(b.second, 560, 128, 44)
    return (
        b.cape(b.second, shade(b.second, -0.3), 590, 140),
        low + b.belt(b.second),
        b.brooch(who.gem or "#D8485E", 112, 1.2),
        dict(wide=20, cuff=b.trim),
        b.capelet(b.second, 128),
    )


def robe(b, who):
    low = b.torso(b.cloth) + b.skirt(b.cloth, 594, 80, pleats=3)
    return (
        "",
        low + b.wrap(b.cloth, b.second),
        b.edge("M-21 78L-2 114", 6, "#F4EEE2") + b.edge("M21 78L-24 160", 6, "#F4EEE2"),
        dict(wide=8),
        b.hanging_sleeves(b.cloth, b.second),
    )


def scholar(b, who):
    low = (
        b.legs("#3A3048", "#5A3A2E", top=330)
        + b.torso(b.cloth)
        + b.skirt(b.second, 470, 78, pleats=6)
        + b.coat(b.cloth, 420, 86, 22)
    )
    return (
        "",
        low + b.lapels(b.cloth) + b.belt("#5A3A2E"),
        b.ribbon(who.gem or "#B8433C", 104, 0.9),
        dict(cuff=b.trim),
        "",
    )


def clerk(b, who):
    low = b.legs("#F2E6DC", "#7A4A32", 470, 300) + b.torso("#F6F1E8") + b.skirt(b.cloth, 400, 88, pleats=7)
    return (
        "",
        low + b.lapels(b.cloth) + b.apron("#F6F1E8") + b.belt(b.second, buckle=False),
        b.ribbon(who.gem or "#D8485E", 102),
        dict(cuff=b.cloth),
        "",
    )


OUTFITS = {f.__name__: f for f in (knight, guard, lancer, mage, healer, archer, rogue, noble, robe, scholar, clerk)}

# ---- on the head


def _worn(who, hair, small):
    """Behind the hair, and before it."""
    gold, ink = who.trim, shade(who.trim, -0.6)
    gem, cloth = who.gem or who.second, who.cloth
    behind = front = ""
    for thing in who.wears.split("+"):
        if thing == "tiara":
            front += (
                path("M-40 -36Q0 -52 40 -36L38 -30Q0 -46 -38 -30z", gold, ink, 1.4)
                + path("M-13 -43L-7 -58L0 -48L7 -58L13 -43Q0 -47 -13 -43z", gold, ink, 1.4)
                + circle(0, -43, 4.4, gem, shade(gem, -0.55), 1.2)
            )
        elif thing == "crown":
            front += (
                path("M-34 -56L-40 -84L-20 -72L0 -96L20 -72L40 -84L34 -56Q0 -68 -34 -56z", gold, ink, 1.7)
                + path("M-34 -56Q0 -68 34 -56L32 -48Q0 -60 -32 -48z", shade(gold, -0.15), ink, 1.5)
                + "".join(circle(x, y, 4, gem, shade(gem, -0.55), 1.2) for x, y in [(0, -74), (-24, -65), (24, -65)])
            )
        elif thing == "hat":
            behind += path(
                "M-84 -22C-60 -52 60 -52 84 -22C60 -6 -60 -6 -84 -22z", shade(cloth, -0.4), shade(cloth, -0.7), 1.7
            )
            front += (
                volume(
                    (
                        "M-88 -34C-50 -30 50 -30 88 -34C70 -56 48 -62 42 -64C36 -96 26 -120 -24 -126C-6 -114 -32 -100"
                        " -42 -64C-48 -62 -70 -56 -88 -34z"
                    ),
                    cloth,
                    "M6 -126C26 -100 24 -70 28 -30H100V-130z",
                )
                + volume("M-43 -64Q0 -52 43 -64L45 -50Q0 -38 -46 -50z", who.second)
                + path("M-8 -62L0 -70L8 -62L0 -44z", gold, ink, 1.3)
            )
        elif thing == "hood":
            behind += volume(
                "M-62 60C-76 -40 -44 -92 0 -92C44 -92 76 -40 62 60C40 96 -40 96 -62 60z", shade(cloth, -0.3)
            )
            front += volume(
                "M-64 66C-80 -40 -46 -94 0 -94C46 -94 80 -40 64 66L46 30C56 -30 34 -62 0 -62C-34 -62 -56 -30 -46 30z",
                cloth,
                "M20 -90C60 -60 50 20 60 70H90V-100z",
            ) + path("M-46 30C-56 -30 -34 -62 0 -62C34 -62 56 -30 46 30", stroke=gold, width=3)
        elif thing == "glasses":
            front += "".join(
                rect(x - 14, -1, 28, 22, 8, "#FFFFFF", "#5A3A2E", 2, 'fill-opacity=".18"') for x in (-18.6, 18.6)
            ) + path("M-4.6 8Q0 5 4.6 8", stroke="#5A3A2E", width=2)
        elif thing == "band":
            front += path("M-45 -22Q0 -44 45 -22L44 -13Q0 -35 -44 -13z", gem, shade(gem, -0.6), 1.4)
        elif thing == "flower":
            front += "".join(
                group(path("M0 0C-8 -4 -8 -14 0 -17C8 -14 8 -4 0 0z", gem, shade(gem, -0.5), 1.2), (-38, -34), turn=a)
                for a in range(0, 360, 72)
            ) + circle(-38, -34, 4, "#FFE27A", "#A0701E", 1)
        elif thing == "ribbon":
            front += group(
                path(
                    "M0 0C-10 -14 -26 -14 -27 -4C-27 8 -10 8 0 0zM0 0C10 -14 26 -14 27 -4C27 8 10 8 0 0z",
                    gem,
                    shade(gem, -0.6),
                    1.5,
                )
                + circle(0, 0, 5, gem, shade(gem, -0.6), 1.4),
                (34, -50),
                0.9,
                24,
            )
        elif thing == "ribbons":
            for x in (-43, 43):
                front += group(
                    path(
                        "M0 0C-10 -14 -22 -12 -22 -2C-22 8 -10 8 0 0zM0 0C10 -14 22 -12 22 -2C22 8 10 8 0 0z",
                        gem,
                        shade(gem, -0.6),
                        1.5,
                    )
                    + circle(0, 0, 4.6, gem, shade(gem, -0.6), 1.4),
                    (x, -47),
                    0.85,
                    60 if x > 0 else -60,
                )
        elif thing == "beret":
            front += (
                volume(
                    "M-50 -40C-62 -72 -20 -94 22 -86C60 -80 66 -52 46 -42Q0 -56 -50 -40z",
                    gem,
                    "M20 -90C44 -70 30 -50 34 -36H80V-90z",
                )
                + path("M-49 -41Q0 -57 46 -43L45 -36Q0 -50 -47 -34z", shade(gem, -0.25), shade(gem, -0.65), 1.4)
                + path("M4 -87L10 -97", stroke=shade(gem, -0.5), width=4)
            )
        elif thing == "ears":
            for side in (-1, 1):
                behind += path(
                    (
                        f"M{side * 38} 4C{side * 54} -8 {side * 68} -16 {side * 78} -15C{side * 70} 4 {side * 54} 20"
                        f" {side * 38} 22z"
                    ),
                    who.skin,
                    blush(who.skin, 0.62),
                    1.5,
                ) + path(f"M{side * 44} 8Q{side * 58} -2 {side * 68} -8", stroke=blush(who.skin, 0.4), width=2)
        elif thing == "scar":
            front += path("M-30 -8L-20 28", stroke="#B8685E", width=2.2) + path(
                "M-29 4H-22M-27 14H-19", stroke="#B8685E", width=1.2
            )
        elif thing == "beard":
            front += path(
                (
                    "M-37 14C-38 34 -28 52 -12 62Q0 70 12 62C28 52 38 34 37 14C30 28 20 31 12 29.6Q0 27 -12 29.6C-20 31"
                    " -30 28 -37 14zM-8 36.4Q0 34 8 36.4Q4 43 0 43Q-4 43 -8 36.4z"
                ),
                down(hair.base, hair.tips),
                hair.line,
                1.5,
                'fill-rule="evenodd"',
            ) + path("M-18 38L-12 56M18 38L12 56M0 50V64", stroke=hair.line, width=1.2, more='opacity=".6"')
        elif thing == "plait":
            x, y = -44, 50
            for i in range(4 if small else 7):
                s = 15 - i * 0.9
                front += path(
                    (
                        f"M{x - s} {y - 4}Q{x - s - 2} {y + s} {x} {y + s + 4}Q{x + s + 2} {y + s} {x + s} {y - 4}"
                        f"Q{x} {y - 12} {x - s} {y - 4}z"
                    ),
                    hair.base if i % 2 else shade(hair.base, -0.1),
                    hair.line,
                    1.5,
                ) + path(f"M{x} {y + s}Q{x - 3} {y + 4} {x - s * 0.6:.1f} {y}", stroke=hair.line, width=1)
                x, y = x - (3 if i < 3 else -1), y + 17
            front += volume(f"M{x - 7} {y - 4}H{x + 8}L{x + 7} {y + 3}H{x - 6}z", gem) + path(
                f"M{x - 7} {y + 3}L{x - 4} {y + 24}L{x} {y + 14}L{x + 5} {y + 24}L{x + 8} {y + 3}z",
                hair.base,
                hair.line,
                1.4,
            )
    return behind, front


def head(who, mood="calm", small=False):
    """Everything above the neck, without the hair that hangs behind."""
    hair = Hair(who.hair, who.fringe, who.back)
    behind, front = _worn(who, hair, small)
    ears = (
        ""
        if "ears" in who.wears
        else "".join(
            path(f"M{s * 37} 2C{s * 48} -2 {s * 48} 22 {s * 36} 24z", who.skin, blush(who.skin, 0.62), 1.5)
            for s in (-1, 1)
        )
    )
    features = face(who.skin, who.eyes, shade(hair.base, -0.34), who.look, mood, who.manly, under=hair.shadow(who.skin))
    return behind + ears + features + hair.front() + front


@lru_cache(None)
def dressed(who, small=False):
    """The person without the head, as a definition to be used."""
    b = Body(who.skin, who.cloth, who.second, who.trim, who.metal, who.manly, small)
    back, worn, around, sleeves, over = OUTFITS[who.outfit](b, who)
    sleeve = {"guard": b.second, "clerk": "#F6F1E8"}.get(who.outfit, b.cloth)
    upright = who.weapon in ("sword", "blade", "spear", "staff", "crosier", "bow", "dagger", "axe", "lantern")
    left = "hold" if upright else "down" if who.weapon in ("", "shield", "bag") else "chest"
    arms = b.arm(who.arm, 1, sleeve, **sleeves, bare=(left, who.arm) != ("chest", "chest")) + b.arm(
        left, -1, sleeve, **sleeves, bare=not who.weapon
    )
    size, near = 0.54 if small else 1, ""
    if who.weapon:
        x, y = b.pose(left)[-1]
        place = b.at(
            *{"shield": (-88, 226), "bag": (-x, y + 36), "fan": (-23, 160)}.get(
                who.weapon, (-x, y + 4) if upright else (0, 158)
            )
        )
        ground = dict(ground=(b.at(0, 634)[1] - place[1]) / size) if upright else {}
        near = group(getattr(gear, who.weapon)(*[who.gem] * bool(who.gem), **ground), place, size)
        if who.weapon != "shield":
            near += b.grip(left, sleeves.get("glove"))
    hair = _tilted(who, Hair(who.hair, who.fringe, who.back).back(), 0.62 if small else 1)
    return define(f"<g>{back}{hair}{worn}{arms}{over}{b.neck()}{around}{near}</g>")


def _tilted(who, part, tall=1.0):
    return f'<g transform="rotate({who.tilt:g} 0 50) scale(1 {tall:g})">{part}</g>'


@lru_cache(None)
def figure(who, mood="calm", small=False):
    """The whole person, the face's middle at the origin, the feet at 630 (small: 200)."""
    whole = define(f'<g><use xlink:href="#{dressed(who, small)}"/>{_tilted(who, head(who, mood, small))}</g>')
    return f'<use xlink:href="#{whole}"/>'


# ---- the pictures of one character

# The home picture is 440 x 600 with the face at the same place for everyone, so that the faces can be laid over it.
HOME, HOME_FACE, HOME_SCALE = (440, 600), (220, 190), 1.2
FACE_PART = (-48, -30, 96, 92)  # x, y, width, height of a face sprite, from the middle of the face


def pictures(who):
    """The atlas with all of them, named by the character's id."""
    atlas = Atlas(str(who.id))

    def home(mood):
        return group(figure(who, mood), HOME_FACE, HOME_SCALE)

    calm = home("calm")
    atlas.add(f"{who.id}_Home", HOME, calm)
    x, y, w, h = FACE_PART
    for number, mood in enumerate(FACES, 1):
        atlas.add(f"{who.id}_Face_{number}", (w, h), group(home(mood), (-HOME_FACE[0] - x, -HOME_FACE[1] - y)))
    unarmed = figure(replace(who, weapon="", arm="down"))
    atlas.add(f"{who.id}_Bust", (260, 260), group(unarmed, (130, 134)))
    light = mix(who.cloth, "#FFFFFF", 0.45)
    ground = rect(-2, -2, 92, 92, fill=down(mix(light, who.second, 0.25), mix(who.cloth, DEEP, 0.45))) + circle(
        44, 34, 46, round_(("#FFFFFF", 0, 0.5), ("#FFFFFF", 1, 0))
    )
    atlas.add(f"{who.id}_Icon", (88, 88), ground + group(unarmed, (44, 47), 0.6), full=True)
    atlas.add(
        f"{who.id}_Stand",
        (176, 236),
        ellipse(88, 223, 46, 9, "#000000", 'opacity=".28"') + group(figure(who, small=True), (88, 88), 0.65),
    )
    return atlas
