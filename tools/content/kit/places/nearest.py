"""Dark things that stand nearest, on the left of a place."""
from kit.glyphs import glyph
from kit.scenery import *

NEAREST = "#0C0D2A"


def boughs():
    leaf = "M0 0C-16 -8 -20 -30 0 -46C20 -30 16 -8 0 0z"
    chance = random.Random(6)
    return path(tube([(-50, 700), (-12, 420), (8, 200), (90, -30)], [90, 66, 46, 30]), NEAREST) + "".join(
        path(
            tube([(30, 200 - i * 50), (110 + i * 30, 150 - i * 46), (190 + i * 34, 120 - i * 44)], [20, 12, 0]), NEAREST
        )
        + "".join(
            path(
                leaf,
                NEAREST,
                more=f'transform="translate({x:.0f} {y:.0f}) rotate({chance.uniform(90, 250):.0f}) scale(.9)"',
            )
            for x, y in [(90 + i * 26 + 110 * chance.random(), 160 - i * 46 + 30 * chance.random()) for _ in range(16)]
        )
        for i in range(4)
    )


def shop_sign():
    corner = "".join(f"H{(40, 54)[i % 2]}v48" for i in range(15))
    return (
        path(f"M-10 -10{corner}H-10z", NEAREST, "#2A2A5A", 2)
        + path("".join(f"M-10 {38 + i * 48}H40" for i in range(14)), stroke="#1E1F48", width=2)
        + path("M40 92H236M44 160Q120 150 150 96", stroke=NEAREST, width=9)
        + path("M104 96V124M208 96V124", stroke=NEAREST, width=4)
        + path("M84 122H228L222 206Q156 232 90 206z", NEAREST, "#2A2A5A", 2)
        + glyph("star", "#3A3A6E", None, 44, (156, 166))
    )


def drapes():
    return "".join(
        path(
            f"M{x} -10C{x + 60} 180 {x + 20} 420 {x - 40} 690H{x - 110}V-10z",
            across(shade(NEAREST, 0.12), NEAREST),
        )
        for x in (124, 74, 24)
    )


def rigging():
    """A mast with its shrouds, and the steps between them."""
    feet = 104, 166, 228
    at = lambda foot, y: 36 + (foot - 36) * (y + 80) / 770
    ropes = "".join(f"M36 -80L{foot} 690" for foot in feet)
    steps = "".join(f"M{at(feet[0], y):.0f} {y}L{at(feet[2], y):.0f} {y + 3}" for y in range(40, 690, 44))
    mast = path("M-10 -10H44V700H-10z", across(NEAREST, (NEAREST, 0.6), "#22234E"))
    return mast + path(ropes, stroke=NEAREST, width=5) + path(steps, stroke=NEAREST, width=3)


def masonry():
    """The foot of an arch."""
    edge = "M262 -10Q140 34 108 150L96 206L84 236L92 300L82 364L90 430L78 492L88 560L80 620L84 690"
    joints = "M148 70L30 -10M108 150L-10 122M84 236L-10 226M82 364L-10 368M78 492L-10 500M80 620L-10 632"
    joints += "M40 132V60M46 231V138M22 366V228M54 496V365M20 626V499M50 690V628"
    return (
        path(edge + "H-10V-10z", NEAREST)
        + path(joints, stroke="#20214A", width=2.4)
        + path(edge, stroke="#3A3F78", width=2.4)
    )
