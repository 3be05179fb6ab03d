"""Plates and marks of chapters, episodes and stages."""
from kit.skins import *
from kit.things import *

atlas = Atlas("Map")


def plate(h, upper, lower, tip=0):
    """Stretches in its middle. With a `tip` both ends are pointed."""

    def outline(inset):
        a, b, c, d = inset, 120 - inset, inset, h - 3 - inset
        if not tip:
            return cut(a, c, b - a, d - c, 9 - inset / 2)
        middle, a, b = (c + d) / 2, a + inset / 3, b - inset / 3
        return points([(a, middle), (a + tip, c), (b - tip, c), (b, middle), (b - tip, d), (a + tip, d)])

    return (
        group(path(outline(0), "#050818", more='opacity=".4"'), (0, 3))
        + path(outline(0), GOLD_DOWN)
        + path(outline(1.8), down(shade(upper, 0.12), (upper, 0.4), lower), "#0A0E22", 0.8)
        + path(outline(6), stroke=LINE, width=1, more='opacity=".36"')
    )


atlas.add("chapter", (120, 84), plate(84, "#5B3F9E", "#241A52") + corners(3, 3, 114, 75, 20), (40, 4))
atlas.add("episode", (120, 84), plate(84, "#3558B0", "#182452", 20), (40, 4))
atlas.add("stage", (120, 92), plate(92, "#30408A", DEEP), (24, 4))
atlas.add("story", (120, 92), plate(92, "#2C7466", "#122E3A"), (24, 4))

for name, words, colour in [("new", "NEW", "#D8344E"), ("clear", "CLEAR", "#3561C4"), ("complete", "COMPLETE", "#B9822A")]:
    ribbon = points([(1, 1), (95, 1), (89, 12), (95, 23), (1, 23), (7, 12)])
    face = down(shade(colour, 0.25), colour, shade(colour, -0.3))
    atlas.add(
        "mark_" + name,
        (96, 26),
        path(ribbon, face, "#F3DDA4", 1.2) + text(48, 17, words, 13, edge=shade(colour, -0.65), width=2.6),
    )

atlas.add("crown_off", (30, 30), glyph("crown", "#0C1126", "#0C1126", 25, (15, 15), "#5A68A8", 1))
atlas.add("crown_on", (30, 30), glyph("crown", down("#FFF6C8", "#FFD200", "#D89A2A"), GOLD_DARK, 25, (15, 15), GOLD_DARK, 1))

needle = path("M0 -9L52 0L0 9z", GOLD_DOWN, GOLD_DARK, 1) + path("M0 -9L-22 0L0 9z", "#B03A50", GOLD_DARK, 1)
marks = "".join(group(path("M0 -25V-20", stroke=CREAM, width=1.4), turn=a) for a in range(0, 360, 30))
dial = circle(0, 0, 30, GOLD_DOWN) + circle(0, 0, 27, down(NAVY, DEEP)) + marks
atlas.add("cursor", (108, 64), group(dial + needle + circle(0, 0, 5, CREAM, GOLD_DARK, 1), (54, 32)))

puffs = [(110, 120, 95), (190, 92, 88), (260, 124, 92), (180, 140, 78), (72, 138, 62)]
atlas.add("cloud", (360, 220), "".join(circle(x, y, r, round_(("#D8DCFA", 0.45, 1), ("#B4BCEC", 1, 0))) for x, y, r in puffs))

DRAWINGS = [atlas]
