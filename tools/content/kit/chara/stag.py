"""The lord of the forest: a stag who has swallowed a star, and turns to glass around it."""
import random

from kit.form import *

INK, SOFT_INK = "#34448E", "#6A78C8"
GLASS = line(120, 100, 330, 400, "#F4FBFF", ("#BCDCF6", 0.3), ("#9AA8EE", 0.62), "#6A6AC8", own=False)
FAR_GLASS = line(100, 260, 300, 400, "#7C8CD6", "#4A4A9E", own=False)
HORN = line(0, 0, 0, 116, "#FFFFFF", ("#CFF4F4", 0.35), ("#C4B8F8", 0.7), "#7E8AE0", own=False)
FAR_HORN = line(0, 0, 0, 116, "#E0ECFF", "#7A80D8", own=False)
MOON = line(130, 100, 230, 290, "#FFFFFF", ("#E4EEFF", 0.5), "#A8B0F4", own=False)
RAINBOW = line(0, 0, 1, 0, "#FF7A9A", "#FFE07A", "#5AE0B0", "#6A8AFF")

# Outlines, down on the left and up again on the right. The front of a leg bends at the knee, its back at the hock.
BODY = (
    [(104, 160), (116, 204), (128, 240), (152, 270), (196, 280), (250, 272), (300, 264), (340, 262)],
    [(342, 220), (332, 203), (296, 193), (246, 198), (200, 190), (174, 170), (156, 140), (134, 112)],
)
FORE = (
    [(142, 246), (150, 286), (154, 312), (152, 328), (156, 344), (156, 364), (152, 378), (149, 390)],
    [(164, 390), (168, 377), (165, 362), (166, 344), (171, 328), (171, 310), (184, 284), (206, 250)],
)
HIND = (
    [(280, 240), (284, 278), (300, 306), (322, 328), (324, 348), (319, 366), (312, 379), (308, 390)],
    [(324, 390), (330, 378), (331, 362), (337, 342), (346, 322), (340, 304), (348, 280), (357, 252), (351, 224)]
    + [(334, 204)],  # along the back
)
FAR_HIND = (
    [(244, 240), (250, 278), (262, 302), (280, 326), (281, 346), (273, 366), (265, 379), (261, 390)],
    [(276, 390), (282, 378), (285, 362), (293, 342), (302, 322), (298, 304), (306, 280), (312, 250)],
)
LIFTED = (
    [(130, 232), (122, 266), (108, 290), (97, 306), (100, 320), (112, 338), (118, 350), (124, 360)],
    [(134, 352), (128, 342), (122, 328), (114, 314), (126, 304), (146, 288), (166, 262)],
)
HEAD = (
    [(124, 106), (106, 108), (91, 128), (72, 153), (56, 166), (51, 177), (58, 187), (76, 187)],
    [(96, 181), (118, 174), (136, 158), (142, 128), (124, 106)],
)

# Of each antler first the beam from the skull, then what grows out of it
ANTLER = [
    ([(127, 110), (138, 86), (170, 68), (204, 50), (220, 24), (210, -4)], [13, 11, 10, 8, 6, 0]),
    ([(132, 100), (112, 99), (92, 99), (72, 86)], [8, 7, 5, 0]),
    ([(146, 80), (154, 62), (152, 42), (142, 22)], [9, 7, 5, 0]),
    ([(179, 63), (188, 48), (186, 28), (174, 8)], [9, 7, 5, 0]),
    ([(204, 50), (230, 42), (246, 28), (252, 8)], [7, 7, 5, 0]),
]
FAR_ANTLER = [
    ([(110, 114), (102, 84), (76, 66), (46, 52), (30, 28), (38, 2)], [12, 10, 9, 7, 5, 0]),
    ([(97, 80), (98, 62), (104, 46), (114, 30)], [8, 6, 5, 0]),
    ([(72, 64), (70, 46), (74, 28), (86, 12)], [8, 6, 5, 0]),
    ([(46, 52), (28, 51), (12, 42), (4, 22)], [6, 6, 4, 0]),
]
BROKEN_ANTLER = [([(110, 114), (102, 84), (86, 70), (70, 62)], [12, 10, 9, 6]), FAR_ANTLER[1]]

# Where the back of a leg lies in the dark
SHADOWS = [
    ([(196, 268), (172, 312), (171, 330), (166, 350), (167, 378), (162, 392)], [0, 8, 7, 6, 7, 6]),
    ([(352, 218), (347, 280), (339, 306), (342, 324), (334, 344), (329, 366), (325, 390)], [0, 20, 10, 8, 7, 7, 7]),
]
FACETS = [  # from where on the back to where below do the edges run?
    ((130, 104), (92, 166)),
    ((152, 130), (104, 206)),
    ((172, 164), (118, 246)),
    ((198, 188), (146, 396)),
    ((226, 194), (178, 396)),
    ((254, 196), (230, 290)),
    ((282, 192), (268, 286)),
    ((308, 190), (306, 396)),
    ((334, 200), (330, 396)),
    ((366, 232), (366, 336)),
]
SHARDS = [  # x, y, turn, height and half of the width
    (310, 204, 6, 88, 11),
    (288, 206, -18, 50, 8),
    (330, 214, 30, 64, 10),
    (304, 222, -4, 42, 8),
    (266, 202, -30, 26, 6),
]
LEAVES = [  # x, y, turn, size, and how much of it still lives
    (148, 74, 150, 0.9, 1),
    (164, 68, 190, 1, 1),
    (160, 66, 20, 0.7, 1),
    (186, 58, 168, 0.9, 0.6),
    (206, 46, 140, 0.8, 0.2),
    (88, 74, 190, 0.9, 1),
    (70, 62, 165, 0.8, 0.5),
    (44, 52, 196, 0.7, 0),
]


def _limb(front, behind):
    return points(curve(front, 8) + curve(behind, 8))


def _join(shapes, fill, width=4.4):
    """One outline around all."""
    return "".join(path(d, stroke=INK, width=width) for d in shapes) + "".join(path(d, fill) for d in shapes)


def _hoof(x, y, turn=0):
    horn = line(0, 0, 1, 1, "#FFFFFF", "#9A9AEA", "#3A3A8E")
    shell = path("M-7 -14C-10 -5 -13 4 -15 10H10C11 2 10 -7 8 -14Q0 -9 -7 -14z", horn, INK, 1.8)
    return group(shell + path("M-2 -10L-3 10", stroke=INK, width=1.3), (x, y), turn=turn)


def _facets():
    """Planes of cut glass, four between back and belly: some catch the light, some don't."""
    chance = random.Random(3)
    columns = [
        [
            tuple(a + (b - a) * k / 4 + chance.uniform(-loose, loose) for a, b in zip(above, below))
            for k, loose in enumerate([0, 7, 7, 7, 0])
        ]
        for above, below in FACETS
    ]
    out = ""
    for i, (left, right) in enumerate(zip(columns, columns[1:])):
        for k in range(4):
            a, b, c, d = left[k], right[k], right[k + 1], left[k + 1]
            for plane in ((a, b, c), (a, c, d)) if (i + k) % 2 else ((a, b, d), (b, c, d)):
                light = 0.375 - k / 4 + chance.uniform(-0.42, 0.42)
                seen = f'fill-opacity="{abs(light) * 0.5:.2f}" stroke-opacity=".35"'
                out += path(points(plane), "#FFFFFF" if light > 0 else "#2A2A86", "#FFFFFF", 0.7, seen)
    return out


def _swallowed(x, y):
    """The star in his belly, and the cracks that it burns into the glass."""
    fire = round_(("#FFF6C8", 0, 0.95), ("#FFD89A", 0.3, 0.7), ("#F8A8D8", 0.62, 0.34), ("#F8A8D8", 1, 0))
    out = circle(x, y, 92, fire)
    at = lambda turn, far: (x + far * math.cos(math.radians(turn)), y + far * math.sin(math.radians(turn)))
    for turn, far in [(-160, 74), (-112, 40), (-52, 52), (-12, 92), (34, 66), (78, 38), (146, 66)]:
        middle = at(turn + 5, far * 0.5)
        out += path(tube([at(turn, 8), middle, at(turn - 2, far)], [3.4, 2.2, 0], 1), "#FFFDF0")
        out += path(tube([middle, at(turn + 24, far * 0.8)], [1.8, 0], 1), "#FFFDF0")
    return out + path(star(x, y, 42, 6, 4, 8), "#FFFFFF") + path(star(x, y, 21, 6, 4, 53), "#FFFFFF")


def _shard(x, y, turn, high, wide):
    """A crystal that has broken out of his back."""
    tip, right, root = (0, -high), [(wide, -high * 0.56), (wide, 2)], (wide * 0.2, wide)
    whole = points([(-wide, 0), (-wide * 0.8, -high * 0.7), tip, *right, root])
    dark = path(points([root, tip, *right]), down("#B8B4F8", "#5A5AB8"))
    return group(path(whole, down("#FFFFFF", "#A8C8F8"), INK, 2.2) + dark, (x, y), turn=turn)


def _lock(knots, wide):
    return path(tube(knots, [0, wide, wide * 0.8, 0], 9), MOON, SOFT_INK, 1.3)


def _mane():
    """Moonlight, in locks that lie over one another."""
    out = ""
    for i in range(6):  # before the chest, the lowest first
        x, y = 140 - i * 8, 244 - i * 16
        out += _lock([(x - 4, y - 26), (x, y), (x + 1, y + 20), (x - 12 + i, y + 46 - i * 2)], 24)
    for i, long in enumerate([52, 70, 58, 78, 60, 74, 56, 66]):
        x, y = 200 - i * 8.6, 188 - i * 10.6
        out += _lock([(x - 10, y - 8), (x + 6, y + long * 0.2), (x + 9, y + long * 0.6), (x + 26, y + long)], 21)
    return out


def _face(sick):
    head = _limb(*HEAD)
    bridge = "M106 108C96 122 76 150 54 168C64 172 84 160 96 146C106 132 110 118 106 108z"
    edges = "M118 106L130 132L112 168M130 132L146 126M100 158L112 168L98 186"
    inner = path(bridge, "#FFFFFF", more='opacity=".7"')
    inner += path("M60 190C84 184 118 178 142 140V200H60z", "#5A62C0", more='opacity=".28"')
    inner += path(edges, stroke="#FFFFFF", width=1, more='opacity=".8"')
    inner += path("M46 168C56 163 65 167 64 173C61 179 54 180 46 180z", "#4A4FA4")
    out = path(head, GLASS) + f"<g {clip(path(head, '#000'))}>{inner}</g>" + path(head, stroke=INK, width=2.2)
    out += path("M51 180Q63 178 74 183" if sick else "M51 179Q64 183 76 178", stroke=INK, width=1.7)
    out += circle(106, 144, 24, round_(("#FFFFFF", 0, 0.9), ("#FFFFFF", 1, 0)))
    eye = path("M-15 3C-11 -8 5 -10 15 1C7 8 -7 9 -15 3z", RAINBOW, INK, 1.2)
    eye += circle(-2, -0.6, 3.8, "#1C1C5A") + circle(-4, -2.6, 1.7, "#FFFFFF")
    eye += path("M-17 3C-11 -10 6 -12 18 2", stroke=INK, width=3.6)
    eye += path("M-10 -15Q2 -17 12 -11", stroke=SOFT_INK, width=2)
    out += group(eye, (106, 146), turn=15 if sick else 4)
    if sick:  # a tear
        out += path("M97 155L93 170", stroke="#FFFFFF", width=2.2) + path(star(92, 173, 7, 1.6, 4), "#FFFFFF")
    out += path("M135 130C143 111 177 116 196 145C174 156 148 152 135 130z", GLASS, INK, 2)  # the ear
    return out + path("M145 133C156 124 173 130 184 143C168 147 154 146 145 133z", "#B0B6EC")


def _leaf(x, y, turn, size, living):
    """Some on his antlers still live, others are glass already."""
    tone = mix("#BFE4FF", "#6FB85A", living)
    leaf = path("M0 0C-8 -6 -9 -17 0 -24C9 -17 8 -6 0 0z", lit(tone), shade(tone, -0.6), 1.4)
    return group(leaf + path("M0 -3V-19", stroke=shade(tone, -0.4), width=1), (x, y), size, turn)


def stag(sick=True):
    """Once the star has left him through a broken antler, he is whole."""
    body, fore, hind = (_limb(*one) for one in (BODY, FORE, HIND))
    antler = lambda tines, fill: _join([tube(*tine) for tine in tines], fill, 3.8)
    shadow = path("".join(tube(*one) for one in SHADOWS), "#2A2A86", more='opacity=".3"')
    flank = f"<g {clip(path(body + fore + hind, '#000'))}>{_facets()}{shadow}{_swallowed(250, 234) if sick else ''}</g>"
    sparks = "".join(
        path(star(x, y, s, s * 0.16, 4), "#FFFFFF")
        for x, y, s in [(58, 250, 13), (376, 130, 17), (252, 118, 10), (22, 130, 10), (384, 324, 12)]
    )
    return (
        circle(200, 220, 200, round_(("#D8E8FF", 0, 0.42), ("#D8E8FF", 1, 0)))
        + _join([_limb(*LIFTED), _limb(*FAR_HIND)], FAR_GLASS)
        + _hoof(131, 365, -38)
        + _hoof(268, 388)
        + path(tube([(338, 216), (366, 222), (378, 262)], [16, 22, 0], 10), MOON, INK, 2)
        + antler(FAR_ANTLER if sick else BROKEN_ANTLER, FAR_HORN)
        + _join([body, fore, hind], GLASS)
        + flank
        + _hoof(156, 388)
        + _hoof(316, 388)
        + "".join(_shard(*one) for one in SHARDS if sick)
        + _mane()
        + _face(sick)
        + antler(ANTLER, HORN)
        + "".join(
            _lock([(133, 97), (132 - i * 7, 106), (130 - i * 9, 120), (133 - i * 11, 137 - i * 4)], 12)
            for i in range(4)
        )
        + "".join(_leaf(*one) for one in LEAVES if sick or one[0] > 80)
        + sparks
    )
