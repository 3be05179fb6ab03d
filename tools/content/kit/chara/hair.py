"""Hair of overlapping strands: what falls before the face, and what hangs behind head and body."""
from kit.form import *

CAP = "M-46 8C-54 -38 -34 -72 0 -72C34 -72 54 -38 46 8C44 -12 36 -26 22 -34C8 -38 -8 -38 -22 -34C-36 -26 -44 -12 -46 8z"


# Styles are tables of strands, from the outer ones to those that lie on top: width: the knots from root to tip.
# Those with = grow on both sides.
FRINGES = {
    # from a parting on the right
    "swept": """
        = 15: 24 -58, 45 -30, 47 8, 42 44
          24: 18 -66, 34 -46, 43 -18, 39 12
          28: 18 -66, -22 -50, -42 -20, -42 14
          27: 18 -66, -12 -46, -31 -14, -36 6
          27: 18 -66, 0 -42, -13 -12, -23 3
          20: 18 -66, 26 -42, 30 -16, 25 1
          25: 18 -66, 12 -40, 3 -12, -8 0""",
    # in the middle, like a curtain
    "parted": """
        = 17: 24 -58, 46 -28, 49 24, 45 74, 49 108
        = 25: 1 -66, 28 -50, 42 -20, 41 14
        = 22: 1 -66, 21 -46, 33 -14, 36 4
        = 18: 1 -66, 14 -44, 21 -18, 27 -3""",
    # all to the sides, the forehead bare
    "open": """
        = 17: 24 -58, 46 -28, 50 24, 47 74, 52 112
        = 24: 2 -66, 34 -56, 47 -28, 46 10
        = 19: 2 -66, 24 -60, 39 -42, 44 -16""",
    # cut straight above the eyes
    "blunt": """
        = 17: 24 -58, 46 -28, 49 24, 45 74, 49 108
        = 22: 10 -66, 36 -42, 41 -14, 38 4
        = 21: 8 -66, 27 -40, 30 -12, 28 1
        = 20: 5 -66, 16 -40, 18 -12, 17 0
          20: 0 -66, 4 -40, 6 -12, 5 1
          16: 0 -66, -4 -40, -6 -14, -5 -1""",
    # short and unruly, tips stand out
    "wild": """
        = 26: 28 -46, 52 -34, 61 -6
        = 20: 30 -40, 50 -16, 49 18
          40: -14 -26, -34 -58, -56 -74
          40: 14 -26, 38 -56, 58 -66
          42: -4 -26, -14 -62, -32 -88
          42: 8 -26, 18 -62, 36 -82
          40: 0 -26, 2 -66, -2 -86
          29: 6 -66, -16 -50, -40 -22, -38 9
          27: 8 -66, 28 -50, 41 -20, 34 5
          27: 8 -66, -4 -46, -21 -18, -17 5
          23: 8 -66, 20 -46, 23 -16, 12 1""",
    # short, combed aside
    "neat": """
        = 13: 26 -56, 43 -36, 44 -10, 41 14
          22: -18 -66, -36 -50, -43 -26, -39 -4
          27: -18 -66, 22 -58, 42 -36, 42 -4
          26: -18 -66, 12 -54, 30 -34, 33 -10
          24: -18 -66, 0 -50, 14 -32, 18 -14
          19: -18 -66, -10 -48, -4 -30, 1 -16""",
    # one long strand between the eyes
    "long_lock": """
        = 15: 24 -58, 45 -30, 47 8, 42 44
          25: 2 -66, 34 -50, 45 -18, 42 14
          25: 0 -66, -34 -50, -45 -18, -42 14
          24: 2 -66, 25 -46, 33 -14, 30 4
          24: 0 -66, -25 -46, -33 -14, -30 4
          18: 2 -66, 12 -44, 16 -16, 14 0
          21: -2 -66, -10 -44, -12 -10, -2 22""",
    # hides the eye on the left
    "over_eye": """
        = 15: 24 -58, 45 -30, 47 8, 42 44
          24: 20 -66, 38 -46, 45 -16, 41 16
          32: 20 -66, -24 -52, -47 -12, -41 44
          34: 20 -66, -14 -48, -34 -4, -30 46
          32: 20 -66, -2 -46, -17 -4, -19 36
          20: 20 -66, 28 -42, 33 -14, 27 2
          23: 20 -66, 12 -42, 4 -14, -4 6""",
    # off the forehead and to one side, one strand fallen
    "upswept": """
        = 17: 33 -34, 48 -10, 45 20
          34: -30 -20, -50 -46, -54 -70
          32: 28 -18, 52 -38, 68 -48
          40: -18 -24, -32 -64, -30 -88
          38: 18 -24, 42 -56, 66 -72
          42: -8 -24, -12 -68, 0 -94
          42: 8 -24, 22 -62, 46 -84
          40: 0 -24, 6 -66, 24 -92
          20: -30 -32, -24 -56, 2 -66
          20: -14 -38, -4 -58, 20 -64
          19: 10 -40, 22 -56, 40 -54
          16: 30 -30, 40 -44, 50 -40
          11: -20 -42, -26 -34, -24 -16, -15 -2""",
}

BACKS = {
    "cropped": """
        = 18: 20 -58, 46 -34, 47 -4, 40 24
        = 24: 10 -50, 30 -8, 28 22, 20 40""",
    "short": """
        = 24: 20 -56, 48 -24, 47 16, 37 44
        = 24: 10 -56, 36 -10, 34 30, 24 56
        = 24: 4 -50, 16 0, 14 40, 8 60""",
    "bob": """
        = 30: 18 -58, 52 -22, 56 26, 40 64
        = 32: 10 -56, 42 -4, 44 40, 26 70
        = 32: 4 -50, 22 0, 22 48, 8 72""",
    "spiky": """
        = 30: 16 -60, 50 -38, 66 -20
        = 32: 16 -56, 50 -16, 64 16
        = 32: 12 -50, 44 8, 54 44
        = 30: 6 -40, 26 20, 32 62
        = 28: 0 -40, 8 20, 10 66""",
    "long": """
        = 38: 16 -60, 54 -20, 66 60, 62 160, 74 236
        = 42: 12 -56, 44 0, 52 90, 46 190, 52 262
        = 42: 6 -50, 28 20, 30 110, 24 210, 28 280
        = 36: 2 -40, 8 60, 8 180, 6 286""",
    "wavy": """
        = 42: 16 -60, 56 -18, 60 40, 80 100, 70 160, 92 214
        = 44: 12 -56, 46 10, 50 80, 64 140, 50 200, 66 246
        = 44: 6 -50, 28 40, 24 120, 40 190, 26 262
        = 38: 2 -40, 4 60, 14 150, 2 256""",
    "middle": """
        = 34: 16 -60, 53 -20, 60 50, 66 112
        = 38: 12 -56, 44 0, 48 70, 46 128
        = 36: 6 -50, 26 20, 28 90, 24 136
        = 30: 0 -40, 6 60, 6 138""",
    # down to the ground
    "floor": """
        = 40: 16 -60, 55 -10, 62 150, 64 330, 72 500
        = 44: 12 -56, 44 0, 50 180, 46 360, 52 530
        = 44: 6 -50, 26 60, 26 240, 20 550""",
    "curls": """
        = 44: 16 -60, 56 -18, 62 50, 88 120, 68 200, 100 280, 80 350, 112 420
        = 46: 12 -56, 46 10, 50 90, 68 170, 48 260, 72 340, 56 430
        = 46: 6 -50, 28 60, 20 170, 42 270, 20 360, 36 450""",
    # up and over like the ears of a hare
    "hare": """
        = 30: 16 -60, 53 -20, 60 50, 64 130, 58 190
        = 36: 12 -56, 44 0, 48 90, 44 200
        = 32: 2 -40, 14 70, 14 206
        = 36: 20 -56, 36 -92, 60 -112, 88 -92, 100 -36, 96 26""",
    # like the crown of a tree
    "branches": """
        = 30: 12 -50, 40 -80, 46 -122
        = 30: 13 -50, 54 -72, 82 -104
        = 30: 14 -48, 62 -50, 108 -70
        = 30: 14 -44, 66 -22, 118 -26
        = 30: 12 -40, 62 2, 112 16
        = 30: 10 -34, 54 22, 94 50
        = 30: 8 -30, 42 42, 70 80
        = 30: 2 -30, 18 50, 34 94""",
    # one tail as thick as a badger dog's
    "brush": """
        = 22: 18 -56, 46 -24, 44 16, 30 42
          58: 20 -30, 74 10, 104 84, 96 160, 60 214
          40: 20 -30, 84 20, 122 96, 112 170, 84 222""",
    "buns": """
        = 24: 18 -56, 46 -24, 46 16, 36 46""",
    "topknot": """
        = 22: 18 -56, 46 -24, 44 16, 30 42""",
    # feathers
    "plumes": """
        = 36: 16 -60, 58 -34, 78 -6
        = 38: 14 -56, 60 -4, 84 34
        = 38: 10 -50, 54 30, 76 74
        = 36: 6 -46, 40 52, 52 104
        = 34: 2 -40, 14 60, 18 116""",
    # one tail, high, that swings to the right
    "tied": """
        = 22: 18 -56, 46 -24, 44 16, 30 42
          34: 24 -64, 78 -72, 104 0, 88 90, 104 166
          32: 24 -62, 68 -56, 84 20, 72 110, 76 190
          22: 24 -62, 82 -62, 112 30, 108 100, 126 140""",
    "tails": """
        = 22: 18 -56, 46 -24, 44 16, 30 42
        = 34: 40 -46, 92 -54, 112 30, 92 120, 112 196
        = 32: 40 -44, 78 -38, 90 40, 76 140, 80 214
        = 22: 40 -44, 94 -40, 122 50, 114 110, 132 154""",
    # the plait itself lies before the shoulder
    "braid": """
        = 24: 18 -56, 48 -22, 47 20, 34 48""",
    "knot": """
        = 22: 18 -56, 46 -24, 44 16, 30 42""",
}


BUNS = {"knot": [(22, -72, 21)], "topknot": [(4, -86, 22)], "buns": [(-44, -60, 25), (44, -60, 25)]}


def _strands(table):
    out = []
    for row in table.strip().splitlines():
        width, knots = row.strip("= ").split(":")
        knots = [tuple(map(float, knot.split())) for knot in knots.split(",")]
        out.append((knots, float(width)))
        if "=" in row:
            out.append(([(-x, y) for x, y in knots], float(width)))
    return out


class Hair:
    """One head of hair: `back` lies behind the body, `front` before the face."""

    def __init__(self, colours, fringe, back):
        """`colours`: one, or two with a stroke between them: the second is that of the tips."""
        colour, *tips = colours.split("/")
        self.base, self.tips = colour, tips[0] if tips else shade(colour, -0.16)
        self.line, self.dark = shade(colour, -0.6), shade(colour, -0.34)
        self.light = mix(colour, "#FFFFFF", 0.62)
        self.fringe, self.behind = _strands(FRINGES[fringe]), _strands(BACKS[back])
        self.style = back
        self.length = max(knots[-1][1] for knots, _ in self.behind)

    def _strand(self, knots, width, back=False, line_=1.3):
        """Widest after a third; a thread of shadow and one of light run along it."""
        last = len(knots) - 1
        places = [i / last for i in range(last + 1)]
        widths = [width * ((0.5 + 1.5 * t) if t < 0.34 else (1 - ((t - 0.34) / 0.66) ** 2.2)) for t in places]
        widths[-1] = 0
        top, bottom = min(y for _, y in knots), max(y for _, y in knots) + 1
        deep = shade(self.dark, -0.3) if self.tips == shade(self.base, -0.16) else shade(self.tips, -0.24)
        inks = (self.dark, deep) if back else (self.base, self.tips)
        body = path(
            tube(knots, widths), down(*inks, box=(top, bottom)), shade(self.line, -0.2) if back else self.line, line_
        )
        inner = curve(knots, 6)[3:-2:2]
        thin = [0.2] + [max(width * 0.06, 0.8)] * (len(inner) - 2) + [0]
        body += path(tube([(x + width * 0.16, y) for x, y in inner], thin), self.line, more='opacity=".45"')
        if not back:
            body += path(tube([(x - width * 0.2, y) for x, y in inner], thin), self.light, more='opacity=".45"')
        return body

    def back(self):
        out = "".join(self._strand(knots, width, back=True) for knots, width in self.behind)
        for x, y, r in BUNS.get(self.style, []):
            swirl = "M-14 -12Q4 -18 16 2M-12 6Q0 16 16 8M-8 -4Q4 -6 10 6"
            bun = circle(0, 0, 21, down(self.base, self.dark), shade(self.line, -0.2), 1.4)
            out = group(bun + path(swirl, stroke=self.line, width=1.3), (x, y), r / 21) + out
        return out

    def outline(self):
        """Path data that covers all hair before the face."""
        return CAP + "".join(
            tube(knots, [width * 0.6] + [width] * (len(knots) - 2) + [0]) for knots, width in self.fringe
        )

    def shadow(self, skin):
        """Falls on the forehead."""
        return group(
            path(
                "".join(
                    tube(knots, [width * 0.6] + [width * 1.05] * (len(knots) - 2) + [0]) for knots, width in self.fringe
                ),
                blush(skin, 0.42),
                more='opacity=".5"',
            ),
            (2, 5),
        )

    def front(self):
        rising = [
            s for s in self.fringe if s[0][-1][1] < -40 and s[0][0][1] > -30
        ]  # they grow out from behind the crown
        out = path(CAP, self.base, self.line, 1.5) if rising else path(CAP, self.base)
        out += "".join(self._strand(knots, width) for knots, width in rising)
        if rising:
            out += group(path(CAP, down(self.base, self.base, self.tips)), (0, -1), 0.965)
        out += "".join(self._strand(*s) for s in self.fringe if s not in rising)
        if not rising:  # the roots melt into one another
            out += path(CAP, down((self.base, 0), (self.base, 0.42), (self.base, 0.72, 0))) + path(
                "M-46 8C-54 -38 -34 -72 0 -72C34 -72 54 -38 46 8", stroke=self.line, width=1.5
            )
        ring = []
        for i in range(25):  # light lies on it like a ring of brush strokes
            t = -1 + i / 12
            bow, tall = -41 + 17 * t * t, (2.4, 5.6, 3.4, 7.2, 2.8, 5)[i % 6] * (1 - t * t * 0.5)
            ring.append(
                f"M{t * 47 - 2.5:.1f} {bow:.1f}L{t * 47:.1f} {bow - tall * 0.7:.1f}"
                f"L{t * 47 + 2.5:.1f} {bow + 17 * 0.17 * t:.1f}L{t * 47 + 0.6:.1f} {bow + tall:.1f}z"
            )
        return (
            out
            + f"<g {clip(path(self.outline(), '#000'))}>"
            + path("".join(ring), self.light, self.light, 0.8, 'opacity=".5"')
            + path("M-50 -20Q0 -96 50 -20V-80H-50z", self.light, more='opacity=".1"')
            + "</g>"
        )
