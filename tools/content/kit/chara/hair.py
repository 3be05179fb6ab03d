"""Hair of overlapping strands: what falls before the face, and what hangs behind head and body."""
import random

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
          26: -22 -22, -44 -48, -54 -62, -74 -68
          26: 20 -22, 42 -50, 54 -62, 74 -64
          28: -14 -26, -30 -60, -34 -78, -52 -94
          28: 14 -26, 32 -60, 38 -76, 54 -90
          28: -4 -26, -10 -64, -8 -84, -20 -104
          28: 6 -26, 12 -64, 20 -84, 18 -102
          29: 6 -66, -16 -50, -40 -22, -38 9
          27: 8 -66, 28 -50, 41 -20, 34 5
          27: 8 -66, -4 -46, -21 -18, -17 5
          23: 8 -66, 20 -46, 23 -16, 12 1""",
    # like a flame that the wind bends
    "flame": """
        = 17: 33 -34, 48 -10, 45 20
          26: -30 -16, -54 -40, -66 -58, -94 -62
          28: -26 -20, -50 -58, -58 -78, -88 -92
          30: -18 -24, -34 -70, -36 -94, -62 -118
          30: -6 -26, -10 -74, -2 -100, -18 -130
          30: 8 -26, 16 -70, 30 -94, 26 -122
          28: 20 -24, 40 -58, 56 -74, 62 -98
          24: 28 -20, 52 -40, 68 -48, 82 -66
          24: -4 -32, -24 -50, -42 -56, -60 -44
          24: 4 -32, -8 -62, -26 -78, -46 -80
          24: 8 -32, 16 -62, 10 -82, -6 -98
          22: 14 -32, 36 -54, 42 -72, 38 -88
          16: 18 -34, 40 -40, 50 -24, 46 -2
          13: -4 -44, -20 -40, -28 -22, -22 2""",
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
          24: -32 -14, -52 -40, -54 -62, -42 -82
          26: -26 -18, -44 -56, -36 -82, -14 -100
          28: -18 -22, -28 -66, -8 -92, 18 -106
          28: -6 -24, -4 -68, 18 -92, 46 -100
          28: 8 -24, 20 -62, 42 -80, 68 -82
          26: 20 -22, 40 -50, 58 -58, 80 -54
          22: 28 -18, 48 -34, 62 -32, 74 -20
          22: -30 -31, -38 -54, -24 -72, -2 -80
          22: -18 -34, -18 -60, 4 -74, 28 -78
          22: -4 -35, 6 -58, 28 -66, 50 -62
          20: 10 -35, 26 -50, 42 -50, 56 -38
          12: -22 -38, -34 -32, -34 -14, -24 2""",
}

BACKS = {
    "none": "",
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
        = 32: 18 -54, 31 -92, 60 -115, 92 -96, 107 -36, 100 28""",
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
        pale = min(rgb(colour)) > 200
        self.line, self.dark = shade(colour, -0.6), shade(colour, -0.18 if pale else -0.34)
        self.light = mix(colour, "#FFFFFF", 0.62 if max(rgb(colour)) > 90 else 0.4)  # on black it would look like mist
        self.fringe, self.behind = _strands(FRINGES[fringe]), _strands(BACKS[back])
        self.style = back
        self.length = max((knots[-1][1] for knots, _ in self.behind), default=1)

    @staticmethod
    def _grown(knots, width, root=0.25, tip=1.7):
        """The outline of a strand, which is widest after a third. One that rises from the forehead begins as a point."""
        if knots[-1][1] < knots[0][1]:
            root = 0
        places = [i / (len(knots) - 1) for i in range(len(knots))]
        widths = [root + (1 - root) * t / 0.34 if t < 0.34 else 1 - ((t - 0.34) / 0.66) ** tip for t in places]
        return tube(knots, [width * w for w in widths[:-1]] + [0])

    def _strand(self, knots, width, back=False, line_=1.3):
        """Threads of shadow and of light run along it."""
        top, bottom = min(y for _, y in knots), max(y for _, y in knots) + 1
        deep = shade(self.dark, -0.3) if self.tips == shade(self.base, -0.16) else shade(self.tips, -0.14)
        tones = (self.dark, (self.dark, 0.4), (deep, 0.9)) if back else (self.base, (self.base, 0.6), self.tips)
        shape = self._grown(knots, width, 0.2, 2.2) if back else self._grown(knots, width)
        body = path(shape, down(*tones, box=(top, bottom)), shade(self.line, -0.2) if back else self.line, line_)
        inner = curve(knots, 6)[3:-2:2]
        thread = lambda aside, thick: tube(
            [(x + width * aside, y) for x, y in inner], [0.2] + [max(width * thick, 0.8)] * (len(inner) - 2) + [0]
        )
        body += path(thread(0.16, 0.06), self.line, more='opacity=".45"')
        if not back:
            body += path(thread(-0.2, 0.06) + thread(-0.06, 0.03) + thread(0.3, 0.03), self.light, more='opacity=".42"')
        return body

    def back(self, wind=0.0):
        """`wind` blows it to the right."""
        far = lambda y: 60 * wind * max(y, 0) ** 2 / (max(y, 0) ** 2 + 150**2)
        blown = [([(x + far(y), y) for x, y in knots], width) for knots, width in self.behind]
        out = "".join(self._strand(knots, width, back=True) for knots, width in blown)
        for x, y, r in BUNS.get(self.style, []):
            swirl = "M-14 -12Q4 -18 16 2M-12 6Q0 16 16 8M-8 -4Q4 -6 10 6"
            bun = circle(0, 0, 21, down(self.base, self.dark), shade(self.line, -0.2), 1.4)
            out = group(bun + path(swirl, stroke=self.line, width=1.3), (x, y), r / 21) + out
        return out

    def outline(self):
        """Path data that covers all hair before the face. All runs the same way round, else there would be holes."""
        return mirrored(CAP) + "".join(self._grown(*strand) for strand in self.fringe)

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

    def _shine(self):
        """A soft band of light around the head. It breaks where the hair parts, and lies lower on some than on others."""
        chance = random.Random(f"{self.base} {self.style}")
        band = (self.light, 0.79, 0), (self.light, 0.86, 0.52), (self.light, 0.93, 0)
        shine = round_(*band, at=(-8, 92 + chance.uniform(-6, 4)), radius=150, own=False)
        parting = self.fringe[-1][0][0][0]
        seen = [("#FFFFFF", 0, 0.2)]
        for x in sorted((-26 + chance.uniform(-5, 5), parting, 34 + chance.uniform(-4, 4))):
            seen += [("#FFFFFF", (x + dx + 60) / 120, light) for dx, light in ((-7, 1), (0, 0.1), (3, 0.5), (9, 1))]
        place = -60, -96, 120, 130
        return rect(*place, fill=shine, more=dimmed(rect(*place, fill=across(*seen, ("#FFFFFF", 1, 0.2)))))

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
        grown = [  # from the crown, darker on the far side
            path(
                tube([(3 + t * 6, -70), (t * 33, -62 + 15 * t * t), (t * 47, -38 + 26 * t * t)], [0.2, 1.1, 0]),
                self.line,
                more=f'opacity="{0.3 + 0.18 * t:.2f}"',
            )
            for t in [-1 + i / 5 for i in range(0 if rising else 11)]
        ]
        return (
            out
            + f"<g {clip(path(self.outline(), '#000'))}>"
            + "".join(grown)
            + self._shine()
            + path("M14 -80C44 -70 56 -20 50 40H90V-90z", self.dark, more='opacity=".28"')
            + "</g>"
        )
