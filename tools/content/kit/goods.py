"""Things that one spends, by their item ids, drawn for 88 x 88 about the origin: prices and lists show the same."""
from kit.chara import gear
from kit.form import *
from kit.skins import GOLD_DARK
from kit.things import *


def scroll(colour, sign, seal="#C8384A"):
    rod = (
        volume("M-30 -32H30V-22H-30z", "#8A5A34")
        + circle(-32, -27, 6, gear.GOLDEN, GOLD_DARK, 1.4)
        + circle(32, -27, 6, gear.GOLDEN, GOLD_DARK, 1.4)
    )
    return group(
        volume("M-25 -26H25V28Q0 34 -25 28z", colour, "M8 -26H25V34H8z")
        + path("M-17 -12H17M-17 -4H17", stroke=shade(colour, -0.5), width=2, more='opacity=".5"')
        + glyph(sign, shade(seal, -0.2), shade(seal, -0.5), 26, (0, 13))
        + rod
        + group(rod, (0, 58)),
        turn=-6,
    )


def tokens(colour, sign):
    """A stamped coin of another metal."""
    return (
        circle(0, 1.6, 34, shade(colour, -0.7))
        + circle(0, 0, 33, down(shade(colour, 0.6), colour, shade(colour, -0.4)), shade(colour, -0.6), 1.5)
        + circle(0, 0, 26, down(shade(colour, -0.2), shade(colour, 0.3)), shade(colour, 0.5), 1.6)
        + glyph(sign, "#FFFFFF", shade(colour, -0.4), 36, (0, 1), shade(colour, -0.6), 1)
    )


def rice():
    return (
        volume(
            "M0 -34C14 -34 36 12 34 22C32 32 -32 32 -34 22C-36 12 -14 -34 0 -34z",
            "#FFFFFF",
            "M8 -34L40 30H8z",
            edge="#6A7290",
            width=2,
        )
        + volume("M-16 2H16V29H-16z", "#26382E", "M4 2H16V30H4z")
        + "".join(ellipse(x, y, 2.2, 1.4, "#DDE2F0") for x, y in [(-8, -14), (6, -20), (12, -8), (-18, 8), (22, 10)])
        + path("M-4 -44q6 -6 0 -12M8 -42q6 -6 0 -12", stroke="#FFFFFF", width=2.6, more='opacity=".7"')
    )


def gunbai():
    return group(
        volume("M-4 10H4V44H-4z", "#5A2E1E")
        + volume(
            "M0 -40C26 -44 38 -22 26 -8C38 8 18 22 0 16C-18 22 -38 8 -26 -8C-38 -22 -26 -44 0 -40z",
            "#2A2440",
            "M6 -44H40V24H6z",
            edge=GOLD_DARK,
            width=2,
        )
        + circle(0, -12, 14, "#D8404A", "#F0CE82", 2.4)
        + path("M0 -40V16M-4 44L-14 56M4 44L12 56", stroke="#F0CE82", width=2.6),
        (-4, -2),
        turn=24,
    )


GOODS = {
    101000004: scroll("#F4E6C4", "quest"),
    101000008: tokens("#3F8A9A", "castle"),
    101000010: medal(78, "#6546B4", RARITIES[5], "crown"),
    101000011: group(rice(), (0, 7.36), 0.92),
    101000018: gunbai(),
}
