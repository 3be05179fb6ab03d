"""Weapons and tools with the hand at the origin. The upright ones reach down to the ground, `ground` below the hand."""
from kit.form import *

WOOD, STEEL, GOLDEN = "#8A5A34", "#D5DEEE", "#E3B95E"


def _shaft(top, bottom, colour=WOOD, width=8):
    return volume(
        f"M{-width / 2} {top}H{width / 2}V{bottom}H{-width / 2}z", colour, f"M0 {top}H{width}V{bottom}H0z", width=1.6
    )


def _metal(d, colour=STEEL, darks="", width=1.7):
    return volume(
        d, colour, darks, width=width, strength=0.3, fill=across(shade(colour, 0.6), colour, shade(colour, -0.2))
    )


def sword(gem="#4F8BE8", ground=400):
    """Stands on its point."""
    length = min(330, ground - 4)
    return (
        _metal(f"M-9 30L-8 {length - 24}L0 {length}L8 {length - 24}L9 30z", darks=f"M0 30L0 {length}L12 {length}V30z")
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
        _metal(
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
        + _metal(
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
        _metal("M-7 20L-9 70Q-8 104 4 124Q12 90 8 20z", darks="M1 20L3 124L20 124V20z")
        + _shaft(-16, 18, "#2C2438", 9)
        + volume("M-16 14Q0 22 16 14L15 24Q0 30 -15 24z", GOLDEN)
        + circle(0, -18, 5.6, gem, shade(gem, -0.6), 1.4)
    )


def axe(gem="#B8433C", ground=400, top=-250):
    y = top
    return flip(
        _shaft(y - 30, ground, "#5E3C26", 11)
        + _metal(
            (
                f"M6 {y + 6}C30 {y} 44 {y - 20} 52 {y - 44}C76 {y} 76 {y + 50} 52 {y + 92}C44 {y + 64} 30 {y + 46} 6"
                f" {y + 40}z"
            ),
            darks=f"M40 {y - 50}C60 {y} 60 {y + 50} 40 {y + 96}H90V{y - 50}z",
        )
        + _metal(f"M-6 {y + 8}L-34 {y - 6}Q-26 {y + 22} -34 {y + 52}L-6 {y + 38}z")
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


def fan(colour="#8E2F56"):
    ribs = "".join(
        group(
            path("M0 0L-8.4 -62Q0 -70 8.4 -62z", colour if i % 2 else shade(colour, 0.18), shade(colour, -0.6), 1.4)
            + path("M-7.6 -56Q0 -62 7.6 -56", stroke=GOLDEN, width=2.4),
            turn=-60 + 15 * i,
        )
        for i in range(9)
    )
    return ribs + circle(0, 0, 4.6, GOLDEN, shade(GOLDEN, -0.6), 1.3)
