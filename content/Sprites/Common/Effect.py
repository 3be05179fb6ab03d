"""White lights for particles, to be tinted, and the emblem that turns while the game loads."""
from kit.skins import *

atlas = Atlas("Effect")
soft = [("#FFFFFF", i / 8, (1 - i / 8) ** 2.2) for i in range(9)]
atlas.add("glow", (64, 64), circle(32, 32, 32, round_(*soft)))
atlas.add(
    "ring",
    (64, 64),
    circle(32, 32, 31, round_(("#FFFFFF", 0.62, 0), ("#FFFFFF", 0.84, 0.85), ("#FFFFFF", 0.9, 1), ("#FFFFFF", 1, 0))),
)
atlas.add(
    "ring_thin",
    (96, 96),
    circle(48, 48, 45, stroke="#FFFFFF", width=1.6)
    + circle(48, 48, 45, stroke="#FFFFFF", width=5, more='opacity=".25"'),
)
atlas.add("spark", (48, 48), circle(24, 24, 12, round_(*soft)) + path(star(24, 24, 23, 2.2, 4), "#FFFFFF"))
atlas.add("star", (32, 32), path(star(16, 16.6, 13), "#FFFFFF", "#FFFFFF", 2))
atlas.add("dust", (16, 16), circle(8, 8, 8, round_(("#FFFFFF", 0), ("#FFFFFF", 0.3), ("#FFFFFF", 1, 0))))
atlas.add("petal", (24, 24), path("M12 1Q22 9 16 20Q12 23 8 20Q2 9 12 1z", down("#FFFFFF", ("#FFFFFF", 1, 0.55))))
atlas.add(
    "feather",
    (24, 48),
    path("M12 1Q22 14 18 30Q15 38 12 40Q8 36 6 28Q3 14 12 1z", "#FFFFFF", more='opacity=".9"')
    + path("M12 8V47", stroke="#C9D4F5", width=1.2),
)
atlas.add("ray", (32, 128), path("M14 0H18L32 128H0z", down(("#FFFFFF", 0, 0.9), ("#FFFFFF", 1, 0))))
atlas.add(
    "shadow", (80, 24), ellipse(40, 12, 40, 12, round_(("#000000", 0, 0.55), ("#000000", 0.6, 0.38), ("#000000", 1, 0)))
)


def runes(r, count, size):
    """Marks of an invented script along a circle."""
    marks = [
        "M-3 4V-4H3M0 -4V4",
        "M-3 -4L3 4M3 -4L-3 4M0 -4V4",
        "M-3 4L0 -4L3 4M-2 1H2",
        "M-3 -4H3L-3 4H3",
        "M0 -4V4M-3 -1L0 2L3 -1",
        "M-3 -4V4L3 0z",
        "M3 -4L-3 0L3 4M-1 -1V1",
    ]
    return "".join(
        group(
            path(marks[i * 5 % 7], stroke="#FFF3CC", width=1.3),
            (r * math.sin(a), -r * math.cos(a)),
            size,
            math.degrees(a),
        )
        for i in range(count)
        for a in [2 * math.pi * i / count]
    )


gold = dict(stroke=GOLD_FLAT)
web = points([(34 * math.sin(2 * math.pi * 3 * i / 7), -34 * math.cos(2 * math.pi * 3 * i / 7)) for i in range(7)])
circle_of_magic = (
    circle(0, 0, 46, width=2.2, **gold)
    + circle(0, 0, 34, width=1.3, **gold)
    + runes(40, 16, 0.8)
    + path(web, width=1.1, **gold)
)
atlas.add("loading_ring", (96, 96), group(circle_of_magic, (48, 48)))
atlas.add("loading_core", (40, 52), gem(20, 26, 15, "#6FA8FF", 1.55))

DRAWINGS = [atlas]
