"""Weapons and tools with the hand at the origin. The upright ones reach down to the ground, `ground` below the hand."""
from kit.form import *

HELD = {  # how: upright beside the body, hanging from the hand, as a shield; everything else before the chest
    **dict.fromkeys(
        "sword blade spear staff crosier bow dagger axe lantern brush hammer bells baton whisk".split(), "upright"
    ),
    **dict.fromkeys("bag basket keys fist".split(), "hanging"),
    **dict.fromkeys("shield gate moon flame windshield".split(), "shield"),
}

WOOD, STEEL, GOLDEN = "#8A5A34", "#D5DEEE", "#E3B95E"


def _shaft(top, bottom, colour=WOOD, width=8):
    return volume(
        f"M{-width / 2} {top}H{width / 2}V{bottom}H{-width / 2}z", colour, f"M0 {top}H{width}V{bottom}H0z", width=1.6
    )


def forged(d, colour=STEEL, darks="", width=1.7):
    return volume(
        d, colour, darks, width=width, strength=0.3, fill=across(shade(colour, 0.6), colour, shade(colour, -0.2))
    )


def sword(gem="#4F8BE8", ground=400):
    """Stands on its point."""
    length = min(330, ground - 4)
    return (
        forged(f"M-9 30L-8 {length - 24}L0 {length}L8 {length - 24}L9 30z", darks=f"M0 30L0 {length}L12 {length}V30z")
        + path(f"M0 44V{length - 50}", stroke=shade(STEEL, -0.3), width=1.4)
        + _shaft(-18, 24, "#4A3A6E", 9)
        + volume("M-34 18Q-20 26 0 22Q20 26 34 18L36 30Q18 36 0 34Q-18 36 -36 30z", GOLDEN, "M4 16H40V40H4z")
        + circle(0, 28, 6, gem, shade(gem, -0.6), 1.4)
        + circle(0, -24, 8, GOLDEN, shade(GOLDEN, -0.6), 1.6)
        + circle(-2.4, -26.4, 2.4, "#FFFFFF", more='opacity=".8"')
    )


def blade(gem="#B8384E", ground=400):
    """A slender, curved one."""
    length = min(310, ground + 20)
    return (
        forged(
            f"M-5 26C-7 {length * 0.6} -10 {length * 0.8} -22 {length}C-4 {length * 0.86} 6 {length * 0.6} 6 26z",
            darks=f"M1 26C0 {length * 0.6} -6 {length * 0.8} -22 {length}L20 {length}V26z",
        )
        + _shaft(-34, 22, "#2C2438", 10)
        + path("M-5 -28L5 -20M5 -28L-5 -20M-5 -14L5 -6M5 -14L-5 -6M-5 0L5 8M5 0L-5 8", stroke=gem, width=2)
        + ellipse(0, 24, 16, 5, GOLDEN, f'stroke="{shade(GOLDEN, -0.6)}" stroke-width="1.6"')
    )


def spear(gem="#B8384E", ground=400, top=-270):
    return (
        _shaft(top, ground)
        + volume(
            (
                f"M-2 {top + 18}C-22 {top + 30} -26 {top + 52} -18 {top + 72}Q-12 {top + 48} 0 {top + 44}Q12"
                f" {top + 48} 18 {top + 72}C26 {top + 52} 22 {top + 30} 2 {top + 18}z"
            ),
            gem,
        )
        + forged(
            f"M0 {top - 74}C12 {top - 40} 16 {top - 14} 8 {top + 10}H-8C-16 {top - 14} -12 {top - 40} 0 {top - 74}z",
            darks=f"M0 {top - 74}V{top + 10}H20V{top - 74}z",
        )
        + volume(f"M-8 {top + 8}H8L6 {top + 26}H-6z", GOLDEN)
    )


def staff(gem="#4FC0E8", ground=400, top=-270, wood=WOOD):
    y = top
    return (
        _shaft(y + 20, ground, wood)
        + volume(
            (
                f"M-5 {y + 34}C-34 {y + 26} -38 {y - 16} -16 {y - 36}C-24 {y - 10} -16 {y + 8} 0 {y + 16}C16 {y + 8} 24"
                f" {y - 10} 16 {y - 36}C38 {y - 16} 34 {y + 26} 5 {y + 34}z"
            ),
            GOLDEN,
            f"M4 {y - 40}H40V{y + 40}H4z",
        )
        + circle(0, y - 14, 26, round_((shade(gem, 0.5), 0, 0.5), (gem, 1, 0)))
        + path(f"M0 {y - 36}L13 {y - 14}L0 {y + 8}L-13 {y - 14}z", gem, shade(gem, -0.55), 1.6)
        + path(f"M0 {y - 36}L-13 {y - 14}H0z", shade(gem, 0.7))
        + path(f"M0 {y + 8}L13 {y - 14}H0z", shade(gem, -0.3))
        + volume(f"M-7 {y + 34}H7V{y + 46}H-7z", GOLDEN)
    )


def crosier(gem="#7BE0A0", ground=400, top=-280):
    """A healer's staff with a ring."""
    y = top
    return (
        _shaft(y + 30, ground, "#F1EBDD")
        + circle(0, y, 26, stroke=shade(GOLDEN, -0.6), width=9)
        + circle(0, y, 26, stroke=GOLDEN, width=5.6)
        + "".join(
            group(path("M0 -36L5 -27H-5z", GOLDEN, shade(GOLDEN, -0.6), 1.3), (0, y), turn=a)
            for a in (-90, -45, 0, 45, 90)
        )
        + circle(0, y, 18, round_((shade(gem, 0.5), 0, 0.7), (gem, 1, 0)))
        + circle(
            0, y, 9.4, round_("#FFFFFF", gem, shade(gem, -0.3), at=(0.36, 0.3), radius=0.8), shade(gem, -0.55), 1.5
        )
        + volume(f"M-7 {y + 28}H7L5 {y + 48}H-5z", GOLDEN)
    )


def bow(gem="#3FA85C", ground=400):
    return (
        path("M-16 -178L-16 178", stroke="#EDE6D6", width=1.5)
        + volume(
            tube([(-18, -186), (6, -150), (16, -80), (2, 0), (16, 80), (6, 150), (-18, 186)], [3, 9, 12, 13, 12, 9, 3]),
            WOOD,
            tube([(-10, -186), (12, -150), (21, -80), (7, 0), (21, 80), (12, 150), (-10, 186)], [2, 4, 6, 6, 6, 4, 2]),
        )
        + "".join(volume(f"M6 {y}L22 {y - 3}V{y + 9}L6 {y + 6}z", GOLDEN) for y in (-110, 104))
        + volume("M-5 -22H11V22H-5z", "#5A3A5E")
        + path("M-5 -12L11 -8M-5 0L11 4M-5 12L11 16", stroke=gem, width=2.2)
    )


def dagger(gem="#8A5FB0", ground=400):
    return (
        forged("M-7 20L-9 70Q-8 104 4 124Q12 90 8 20z", darks="M1 20L3 124L20 124V20z")
        + _shaft(-16, 18, "#2C2438", 9)
        + volume("M-16 14Q0 22 16 14L15 24Q0 30 -15 24z", GOLDEN)
        + circle(0, -18, 5.6, gem, shade(gem, -0.6), 1.4)
    )


def axe(gem="#B8433C", ground=400, top=-250):
    y = top
    return flip(
        _shaft(y - 30, ground, "#5E3C26", 11)
        + forged(
            (
                f"M6 {y + 6}C30 {y} 44 {y - 20} 52 {y - 44}C76 {y} 76 {y + 50} 52 {y + 92}C44 {y + 64} 30 {y + 46} 6"
                f" {y + 40}z"
            ),
            darks=f"M40 {y - 50}C60 {y} 60 {y + 50} 40 {y + 96}H90V{y - 50}z",
        )
        + forged(f"M-6 {y + 8}L-34 {y - 6}Q-26 {y + 22} -34 {y + 52}L-6 {y + 38}z")
        + volume(f"M-10 {y}H10V{y + 46}H-10z", GOLDEN)
        + circle(0, y + 23, 6.4, gem, shade(gem, -0.6), 1.5)
    )


def lantern(gem="#FFD98A", ground=400, top=-250):
    y = top
    return (
        _shaft(y - 20, ground, "#3F3450")
        + path(f"M0 {y - 16}C-4 {y - 44} -44 {y - 44} -42 {y - 12}", stroke="#241C34", width=8)
        + path(f"M0 {y - 16}C-4 {y - 44} -44 {y - 44} -42 {y - 12}", stroke="#5E5078", width=4.6)
        + circle(-42, y + 26, 46, round_((gem, 0, 0.85), (gem, 0.5, 0.3), (gem, 1, 0)))
        + volume(f"M-58 {y + 6}H-26L-22 {y + 46}H-62z", "#FFF1C4", fill=round_("#FFFFFF", gem, "#E08A2E", radius=0.7))
        + path(f"M-50 {y + 6}L-52 {y + 46}M-34 {y + 6}L-32 {y + 46}", stroke="#3F3450", width=2.6)
        + volume(f"M-42 {y - 14}L-22 {y + 6}H-62z", "#5E5078")
        + volume(f"M-64 {y + 44}H-20V{y + 53}H-64z", "#5E5078")
    )


def handlamp(gold=GOLDEN):
    """A small lantern; what holds its ring is at the origin."""
    ink, brass = shade(gold, -0.6), line(0, 0, 1, 1, shade(gold, 0.4), gold, shade(gold, -0.3))
    ring = "M-9 19C-11 -2 11 -2 9 19"
    return (
        circle(0, 36, 34, round_(("#FFC05A", 0, 0.9), ("#FFC05A", 0.5, 0.36), ("#FFC05A", 1, 0)))
        + path(ring, stroke=ink, width=4)
        + path(ring, stroke=gold, width=2)
        + path("M-15 25C-12 16 -6 14 0 13C6 14 12 16 15 25z", brass, ink, 1.6)
        + path("M-12 25H12L13 47H-13z", round_("#FFF3C4", "#FFDE92", "#F59A34", at=(0.5, 0.6), radius=0.7), ink, 1.6)
        + path("M-4 25L-4.4 47M4 25L4.4 47", stroke=ink, width=1.3)
        + path("M0 30Q5 38 0 44Q-5 38 0 30z", "#FFF6D0")
        + path("M-16 47H16L14 53H-14z", brass, ink, 1.5)
    )


# よんで, which is to read as well as to call, from top to bottom: the knots of each stroke and how wide it begins
WRITTEN = [
    (3.4, [(1, -27), (5, -27.4), (9, -28.6)]),
    (3.8, [(0, -33), (1, -26), (0.6, -18), (-3, -14), (-8, -15), (-6, -19), (1, -18.4), (9, -14)]),
    (4, [(2, -10), (-3, -1), (-9, 10), (-4, 2), (0, 0), (1, 6), (4, 10), (10, 3)]),
    (4, [(-10, 15), (-2, 14.4), (9, 12), (1, 16), (-3, 23), (0, 29), (7, 31)]),
    (2.8, [(5, 20), (7, 23)]),
    (2.8, [(9, 18), (11, 21)]),
]


def note(skin):
    """A sheet of paper with a word in ink, and the hand that holds it."""
    word = "".join(
        tube(knots, [wide] + [wide * (0.8 if i % 2 else 1) for i in range(len(knots) - 2)] + [wide * 0.35])
        for wide, knots in WRITTEN
    )
    ink = blush(skin, 0.62)
    return (
        path("M-8 34C-9 50 -2 56 8 56C18 56 22 48 21 34z", lit(skin), ink, 1.4)
        + volume("M-27 -52L26 -55L32 40L-23 43z", "#F8F2E2", "M14 -60H40V48H18z")
        + group(path(word, "#17141F"), (1, -9), 1.16, -2)
        + path("M3 52C0 44 2 33 6 30C10 28 14 31 14 36L14 52", skin, ink, 1.4)
    )


def shield(colour="#3561C4", gem="#E3B95E"):
    d = "M0 -96Q30 -78 62 -80Q72 24 0 96Q-72 24 -62 -80Q-30 -78 0 -96z"
    return (
        volume(d, GOLDEN, "M10 -100H80V100H10z", width=2)
        + group(volume(d, colour, "M6 -100H80V100H6z", "M-66 -84L-20 -90L-50 20L-70 20z"), scale=0.85)
        + path(star(0, -6, 34, 10, 4), gem, shade(gem, -0.6), 1.7)
        + circle(0, -6, 8, "#FFFFFF", shade(gem, -0.6), 1.5)
    )


def book(colour="#7A3F8E"):
    return group(
        volume("M-32 -38H32V40H-32z", colour, "M6 -38H40V40H6z")
        + volume("M-30 40H32V48H-28Q-34 46 -32 40z", "#F4EBD4")
        + rect(-26, -32, 52, 66, 3, stroke=GOLDEN, width=2.4)
        + path(star(0, 0, 16, 5, 4), GOLDEN, shade(GOLDEN, -0.6), 1.2)
        + path("M-32 -38V40", stroke=shade(colour, -0.5), width=5),
        turn=-12,
    )


def harp(colour=GOLDEN):
    strings = path("M-14 -50V44M-4 -56V46M6 -56V44M16 -52V36M26 -44V22", stroke="#FFF8E0", width=1.4)
    return group(
        strings
        + volume(
            tube([(-30, 56), (-32, 0), (-24, -50), (0, -70), (26, -56), (44, -62)], [13, 12, 11, 11, 10, 5]),
            colour,
            tube([(-24, 56), (-26, 0), (-18, -46), (2, -63), (28, -50)], [5, 5, 5, 5, 4]),
        )
        + volume(tube([(-30, 56), (0, 52), (28, 22), (38, -54)], [14, 13, 10, 7]), colour),
        turn=8,
    )


def bag(colour="#A8703A"):
    return (
        volume(
            "M-14 -20Q0 -28 14 -20Q40 10 32 36Q16 50 0 48Q-16 50 -32 36Q-40 10 -14 -20z",
            colour,
            "M8 -24Q20 20 10 50H50V-24z",
            "M-24 4Q-20 -8 -12 -14L-30 -10z",
        )
        + volume("M-16 -22Q0 -16 16 -22L22 -36Q10 -28 0 -36Q-10 -28 -22 -36z", colour)
        + path("M-17 -21Q0 -14 17 -21", stroke=GOLDEN, width=4)
        + circle(0, 14, 13, GOLDEN, shade(GOLDEN, -0.6), 1.7)
        + path(star(0, 14, 8), shade(GOLDEN, 0.6))
    )


def gate(colour="#7A5A3A"):
    """A shield as large as the door that it was."""
    d = "M-66 -116Q0 -150 66 -116V116Q0 132 -66 116z"
    planks = "".join(path(f"M{x} -128V122", stroke=shade(colour, -0.55), width=2.4) for x in (-40, -14, 12, 38))
    bands = "".join(
        volume(f"M-66 {y}H66V{y + 20}H-66z", "#8C94A0", f"M8 {y}H66V{y + 20}H8z")
        + "".join(circle(x, y + 10, 4, "#D8DEE6", "#3A4048", 1.2) for x in (-54, -27, 0, 27, 54))
        for y in (-84, 64)
    )
    ring = circle(0, 4, 25, stroke="#2E3238", width=12) + circle(0, 4, 25, stroke=GOLDEN, width=7)
    moss = "M-66 116V84Q-50 92 -40 104Q-22 98 -12 121zM66 -116V-70Q52 -78 46 -96Q30 -100 26 -129z"
    return volume(d, colour, "M8 -140H70V130H8z", width=2.2) + planks + path(moss, "#6E9A4A") + bands + ring


def moon(colour="#F2F4FA"):
    """A shield of bone, round as the moon, with a crescent."""
    ribs = "".join(
        group(path("M-7 -88Q0 -102 7 -88L4 -60H-4z", "#FFFDF2", shade(colour, -0.55), 1.5), turn=a)
        for a in range(0, 360, 30)
    )
    return (
        ribs
        + circle(0, 0, 76, round_("#FFFFFF", colour, "#AEBEDC", radius=0.6), "#5A6A94", 2)
        + circle(0, 0, 60, down("#3A5AA8", "#16245E"), GOLDEN, 3)
        + path("M14 -46A46 46 0 1 0 40 24A38 38 0 1 1 14 -46z", "#FFF3C4", "#B89A4A", 1.6)
        + "".join(path(star(x, y, s, s * 0.25, 4), "#FFFFFF") for x, y, s in [(22, -18, 11), (36, 4, 6), (12, 12, 6)])
    )


def flame(colour="#2A2836"):
    """A dark shield with a window, behind which a blue fire burns."""
    d = "M0 -104L58 -84V40Q40 84 0 104Q-40 84 -58 40V-84z"
    fire = "M0 54C-30 50 -32 20 -18 2C-16 12 -10 14 -8 8C-12 -16 2 -30 6 -46C8 -24 28 -8 26 20C25 40 16 52 0 54z"
    return (
        circle(0, 0, 112, round_(("#5AA8FF", 0, 0.5), ("#5AA8FF", 1, 0)))
        + volume(d, colour, "M6 -106H70V106H6z", "M-58 -84L-30 -94L-44 40L-58 40z", width=2.4)
        + volume("M-38 -62Q0 -80 38 -62V44Q20 70 0 76Q-20 70 -38 44z", "#0E1A3A", edge="#8E98B8")
        + path(fire, down("#E8FBFF", "#6AC0FF", "#2E5AD8"), "#2A4AA8", 1.4)
        + path("M-38 -14H38M-13 -68V70M13 -68V70", stroke="#8E98B8", width=4)
    )


def windshield(colour="#5FA878"):
    """Light, with sails that catch the wind."""
    sail = volume("M0 0C-8 -34 -40 -62 -70 -54C-62 -30 -44 -8 0 0z", colour, "M0 0C-20 -20 -44 -34 -70 -54L-50 0z")
    return (
        circle(0, 0, 74, down("#E6F2EC", "#A8C8BC"), "#3E6A5A", 2.4)
        + "".join(group(sail, scale=0.94, turn=a) for a in range(0, 360, 90))
        + circle(0, 0, 74, stroke=GOLDEN, width=4)
        + circle(0, 0, 12, GOLDEN, shade(GOLDEN, -0.6), 1.6)
    )


def sphere(colour=GOLDEN):
    """Rings of brass around a star; it floats."""
    rings = "".join(
        f'<g transform="rotate({turn})">'
        + ellipse(0, 0, 52, ry, "none", f'stroke="{shade(colour, -0.62)}" stroke-width="7"')
        + ellipse(0, 0, 52, ry, "none", f'stroke="{colour}" stroke-width="4"')
        + "</g>"
        for turn, ry in [(20, 18), (80, 22), (-36, 52)]
    )
    return group(
        circle(0, 0, 76, round_(("#BFD4FF", 0, 0.7), ("#BFD4FF", 1, 0)))
        + rings
        + path(star(0, 0, 24, 6, 4), "#FFFDE8", "#D8A83E", 1.4)
        + circle(-44, -22, 6, "#8FB8FF", "#2E4A8E", 1.3)
        + circle(40, 30, 5, "#FF9A8A", "#8E3A3A", 1.3),
        (0, -46),
        0.9,
    )


def brush(gem="#C8303A", ground=400, top=-250):
    """As tall as its painter, the bristles up, wet with ink."""
    y = top
    return (
        _shaft(y + 44, ground, "#2E2430", 11)
        + volume(f"M-11 {y + 40}H11V{y + 66}H-11z", gem)
        + volume(
            f"M-14 {y + 42}C-30 {y + 8} -22 {y - 34} 6 {y - 74}C2 {y - 44} 30 {y - 10} 14 {y + 42}z",
            "#F0E6D4",
            f"M4 {y - 80}V{y + 50}H40V{y - 80}z",
        )
        + path(
            (
                f"M-22 {y}C-20 {y - 30} -8 {y - 54} 6 {y - 74}C2 {y - 44} 18 {y - 22} 20 {y + 6}Q10 {y - 10} 4"
                f" {y + 12}Q-8 {y - 10} -22 {y}z"
            ),
            "#17141F",
        )
        + path(f"M-4 {ground - 40}V{ground}", stroke=gem, width=3)
    )


def hammer(gem="#E8823A", ground=400, top=-230):
    y = top
    head = f"M-62 {y - 36}H62L70 {y - 20}V{y + 22}L62 {y + 38}H-62L-70 {y + 22}V{y - 20}z"
    return (
        _shaft(y - 30, ground, "#6A4428", 13)
        + forged(head, "#8E96A6", f"M10 {y - 40}H90V{y + 50}H10z", 2.2)
        + volume(f"M-18 {y - 38}H18V{y + 40}H-18z", "#C08A3A")
        + path(
            f"M0 {y - 22}Q14 {y - 8} 16 {y + 12}H-16Q-14 {y - 8} 0 {y - 22}zM-4 {y + 14}H4V{y + 20}H-4z",
            gem,
            "#5A2A14",
            1.5,
        )
        + path(f"M-60 {y - 26}H-26", stroke="#FFFFFF", width=3, more='opacity=".6"')
    )


def bells(gem="#FFE08A", ground=400, top=-250):
    """A staff whose ring is hung with bells."""
    y = top
    bell = path("M-9 8Q-8 -10 0 -12Q8 -10 9 8z", gem, shade(gem, -0.6), 1.4) + circle(0, 9.6, 3, shade(gem, -0.4))
    return (
        _shaft(y + 24, ground, "#F1EBDD")
        + path(
            f"M0 {y + 26}C-44 {y + 10} -40 {y - 44} 0 {y - 46}C40 {y - 44} 44 {y + 10} 0 {y + 26}z",
            stroke=shade(GOLDEN, -0.6),
            width=9,
        )
        + path(
            f"M0 {y + 26}C-44 {y + 10} -40 {y - 44} 0 {y - 46}C40 {y - 44} 44 {y + 10} 0 {y + 26}z",
            stroke=GOLDEN,
            width=5.4,
        )
        + "".join(group(bell, (x, y + dy), s) for x, dy, s in [(0, -14, 1.5), (-32, 24, 1), (32, 24, 1)])
        + volume(f"M-7 {y + 26}H7V{y + 44}H-7z", GOLDEN)
    )


def baton(gem="#C8303A", ground=400, top=-150):
    y = top
    return (
        _shaft(y, 46, "#1E1A24", 9)
        + volume(f"M-7 {y - 4}H7V{y + 20}H-7z", GOLDEN)
        + path(f"M0 {y - 40}L11 {y - 20}L0 {y}L-11 {y - 20}z", gem, shade(gem, -0.6), 1.6)
        + path(f"M0 {y - 40}L-11 {y - 20}H0z", shade(gem, 0.6))
        + circle(0, 48, 7, GOLDEN, shade(GOLDEN, -0.6), 1.5)
    )


def rocket(colour="#C8402E"):
    """A tube for fireworks, with its fuse lit."""
    return group(
        volume("M-24 -66H24V58H-24z", colour, "M6 -70H30V60H6z", width=2)
        + "".join(volume(f"M-27 {y}H27V{y + 12}H-27z", GOLDEN) for y in (-68, -8, 48))
        + path(star(0, -32, 15, 6, 8), "#FFE9A0", "#8E3A14", 1.2)
        + path("M16 -68C30 -96 44 -70 50 -92", stroke="#EDE6D6", width=3)
        + circle(50, -94, 22, round_(("#FFD05A", 0, 0.9), ("#FFD05A", 1, 0)))
        + path(star(50, -94, 14, 4, 6), "#FFFFFF", "#F08A2E", 1),
        turn=-24,
    )


def basket(gem="", colour="#B8844A"):
    herbs = "".join(
        group(path("M0 0C-10 -10 -9 -30 0 -38C9 -30 10 -10 0 0z", tone, "#2E5A2E", 1.3), (x, -10), s, a)
        for x, s, a, tone in [
            (-24, 1, -34, "#5FA84A"),
            (-10, 1.1, -12, "#8ACB5A"),
            (8, 1.15, 10, "#4E9448"),
            (24, 1, 36, "#7ABF52"),
        ]
    )
    weave = "".join(path(f"M-34 {y}Q0 {y + 9} 34 {y}", stroke=shade(colour, -0.5), width=1.8) for y in (2, 14, 26))
    return (
        path("M-30 -8C-26 -62 26 -62 30 -8", stroke=shade(colour, -0.55), width=8)
        + path("M-30 -8C-26 -62 26 -62 30 -8", stroke=colour, width=4.6)
        + herbs
        + "".join(
            circle(x, y, 5, "#FFF4F8", "#B86A8A", 1) + circle(x, y, 2, "#FFD05A")
            for x, y in [(-16, -20), (14, -26), (2, -14)]
        )
        + volume("M-36 -10Q0 2 36 -10L28 40Q0 50 -28 40z", colour, "M8 -10H40V50H8z")
        + weave
    )


def gun(colour="#9A8A6A"):
    """Home-made, for shooting crystals."""
    return group(
        volume("M-58 -14H40L58 -22V18L40 10H-58z", colour, "M-58 0H58V20H-58z", width=2)
        + volume("M-70 -10H-40V14L-56 44H-74L-62 12z", WOOD)
        + "".join(path(f"M{x} -14L{x + 8} -34L{x + 16} -14z", "#7AE0D0", "#2A6A6A", 1.5) for x in (-20, 0))
        + volume("M-24 -16H24V-8H-24z", GOLDEN)
        + path("M-34 12Q-30 30 -16 12", stroke="#4A3A2A", width=4)
        + circle(56, -2, 9, "#2A2430", "#D8C08A", 2),
        turn=-18,
    )


def hare(colour="#FFFFFF"):
    """A snow hare that listens."""
    ink = "#7E98BC"
    ear = path("M0 0C-14 -14 -14 -50 -2 -60C12 -50 12 -14 6 0z", colour, ink, 1.7) + path(
        "M1 -6C-6 -18 -5 -42 -1 -48C6 -40 6 -18 3 -6z", "#F8C8D4"
    )
    return (
        group(ear, (-13, -22), turn=-14)
        + group(ear, (9, -22), turn=12)
        + volume(
            "M-36 44C-44 10 -20 -6 0 -6C20 -6 44 10 36 44Q0 58 -36 44z", colour, "M12 -6Q30 30 20 60H50V-6z", edge=ink
        )
        + ellipse(0, -12, 27, 23, colour, f'stroke="{ink}" stroke-width="1.7"')
        + "".join(circle(x, -13, 4.2, "#B8304A") + circle(x - 1.2, -14.6, 1.4, "#FFFFFF") for x in (-11, 11))
        + path("M-3 -4H3L0 -1zM0 -1V2M0 2Q-4 5 -6 2M0 2Q4 5 6 2", "#E88A9A", ink, 1.1)
        + circle(0, 12, 5.6, "#BFE8FF", "#4A84B0", 1.3)
    )


def mask(colour="#FFFDF6"):
    """White, and smiling on one side only."""
    return group(
        volume("M-34 -44Q0 -58 34 -44C38 0 26 36 0 50C-26 36 -38 0 -34 -44z", colour, "M4 -54H40V54H4z")
        + path("M-26 -14Q-16 -26 -6 -14Q-16 -8 -26 -14zM6 -14Q16 -26 26 -14Q16 -8 6 -14z", "#1A1A2E")
        + path("M-16 18Q-4 32 0 20Q4 10 18 22", stroke="#B8303E", width=3.4)
        + path("M-16 -6V8", stroke="#3A78D0", width=3)
        + path("M-34 -30Q-60 -10 -54 40M34 -30Q56 0 50 50", stroke="#B8303E", width=3),
        turn=10,
    )


def abacus(colour="#8A4E2E"):
    beads = "".join(
        path(f"M{x - 7} {y}L{x} {y - 6}L{x + 7} {y}L{x} {y + 6}z", tone, "#3A1E14", 1)
        for x in range(-48, 49, 16)
        for y, tone in [(-16, "#E8B84A"), (2, "#D8503E"), (13, "#D8503E"), (24 if x % 32 else 29, "#D8503E")]
    )
    return group(
        rect(-60, -30, 120, 66, 5, "#F4E4C4", shade(colour, -0.5), 2)
        + "".join(path(f"M{x} -28V34", stroke="#6A4A2E", width=2) for x in range(-48, 49, 16))
        + beads
        + path("M-58 -7H58", stroke=colour, width=5)
        + rect(-60, -30, 120, 66, 5, "none", colour, 6),
        turn=-8,
    )


def keys(colour="#8AA0B8"):
    key = (
        path("M0 14V64M0 50H13M0 60H10", stroke=shade(colour, -0.6), width=9)
        + path("M0 14V64M0 50H13M0 60H10", stroke=colour, width=5.4)
        + circle(0, 8, 10, "none", shade(colour, -0.6), 8)
        + circle(0, 8, 10, "none", colour, 5)
    )
    return (
        "".join(group(key, (0, 14), 1 - abs(a) / 160, a) for a in (-44, 36, -18, 8))
        + circle(0, 0, 20, "none", "#2E3A4E", 9)
        + circle(0, 0, 20, "none", "#C8D8E8", 5)
    )


def fist(colour="#5FA04A"):
    """Nothing but one's own arm, wound with ivy."""
    leaf = path("M0 0C-9 -6 -9 -17 0 -22C9 -17 9 -6 0 0z", colour, shade(colour, -0.6), 1.3)
    return "".join(
        group(leaf, (x, y), 0.9, a) for x, y, a in [(-8, -30, -60), (10, -22, 60), (-8, -12, -100), (12, -44, 30)]
    )


def tablet(colour="#8E2F56"):
    """A thick register with a ribbon."""
    return (
        volume("M-34 -46H34V46H-34z", colour, "M6 -46H34V46H6z")
        + volume("M-32 46H34V58H-28Q-36 54 -32 46z", "#F4EBD4")
        + rect(-22, -32, 44, 22, 2, "#F8F0DA", shade(colour, -0.5), 1.4)
        + path("M-15 -25H15M-15 -18H8", stroke="#8A6A4A", width=2)
        + path(star(0, 16, 15), GOLDEN, shade(GOLDEN, -0.6), 1.3)
        + path("M18 46V72L24 66L30 72V46z", "#D8485E", "#6A1E2E", 1.2)
    )


def whisk(gem="#F08A4A", ground=400, top=-90):
    """For cream, with a pinwheel at its end."""
    wires = "".join(
        path(
            f"M0 {top + 40}C{x} {top} {x} {top - 60} 0 {top - 70}C{-x} {top - 60} {-x} {top} 0 {top + 40}z",
            stroke="#C8D2E2",
            width=2.6,
        )
        for x in (8, 22, 34)
    )
    sail = path("M0 0L0 -26L18 -12z", gem, shade(gem, -0.6), 1.3) + path(
        "M0 0L0 -26L-5 -9z", "#FFF3D8", shade(gem, -0.6), 1
    )
    return (
        wires
        + _shaft(top + 36, 40, WOOD, 11)
        + group(
            "".join(group(sail, turn=a) for a in range(0, 360, 60)) + circle(0, 0, 4, "#FFE27A", "#A0701E", 1), (0, 56)
        )
    )
