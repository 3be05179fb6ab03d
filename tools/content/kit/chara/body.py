"""Bodies and what they wear, below the head of head.py: 640 down to the feet when tall.

Path data is written for the tall figure in absolute M, L, C, Q, z and goes through `d`, which also gives the small,
large-headed figure of the battle field. Hands, buckles and weapons keep their form and are only placed anew.
"""
import random
from functools import wraps
from typing import NamedTuple

from kit.form import *

# How far down things are: tall -> small
TALL = [(50, 50), (88, 79), (640, 626)]
SMALL = [(50, 46), (88, 58), (192, 96), (256, 124), (430, 160), (640, 200)]

# Who puts the weight on one leg: at which height the body lies how far aside, and how much it slopes there
WEIGHT = [
    (50, 0, 0),
    (95, 2, 0.1),
    (150, 5, 0.05),
    (200, 10, -0.05),
    (245, 13, -0.1),
    (430, 3, -0.05),
    (640, -14, -0.02),
]
FISTS = "lamp", "high", "apart"  # the poses with a closed hand


class Stance(NamedTuple):
    """How a tall figure is built, and stands."""

    tall: float = 1.0
    broad: float = 1.0
    weight: float = 0.0  # on the leg to the right of the picture; below 0 on the other one
    apart: float = 0.0  # the feet
    wind: float = 0.0  # from the left; below 0 from the right
    hunch: float = 0.0  # shoulders up and broad around a low head; the small figure has them too


def flowing(far):
    """For clothes that the wind moves, `far` at the hem of the longest."""

    def wrap(draw):
        @wraps(draw)
        def blown(self, *about, **more):
            before, self.loose = self.loose, far
            try:
                return draw(self, *about, **more)
            finally:
                self.loose = before

        return blown

    return wrap


class Body:
    def __init__(self, skin, cloth, second, trim, metal="#C9D2E6", manly=False, small=False, stance=Stance()):
        self.skin, self.cloth, self.second, self.trim, self.metal = skin, cloth, second, trim, metal
        self.manly, self.small, self.stance, self.loose = manly, small, stance, 0.0
        self.ink = 1.7
        self.broad = 1.16 if manly else 1.0  # shoulders and chest
        self.size = 0.74 if small else 1.0  # of hands and other single things

    # ---- the two proportions

    def at(self, x, y):
        if y <= 50:
            return x, y
        places = SMALL if self.small else TALL
        for (a, low), (b, high) in zip(places, places[1:]):
            if y <= b or b == 640:
                down_ = low + (high - low) * (y - a) / (b - a)
                break
        raised = self.stance.hunch * max(min((y - 50) / 40, (260 - y) / 130, 1), 0)
        x *= 1 + 0.12 * raised
        return (x * 0.68, down_ - 6 * raised) if self.small else self._stand(x, y, down_ - 14 * raised)

    def _stand(self, x, y, down_):
        how = self.stance
        for (a, *above), (b, *below) in zip(WEIGHT, WEIGHT[1:]):
            if y <= b or b == 640:
                part = min((y - a) / (b - a), 1)
                aside, slope = (p + (q - p) * part for p, q in zip(above, below))
                break
        x *= 1 + (how.broad - 1) * min((y - 50) / 40, 1)
        blown = how.wind * self.loose * (max(y - 100, 0) / 460) ** 1.4
        return x + how.weight * aside + blown, 79 + (down_ - 79) * (how.tall if y > 88 else 1) + how.weight * slope * x

    def d(self, data):
        return re.sub(
            r"(-?[\d.]+) (-?[\d.]+)", lambda m: "{:.1f} {:.1f}".format(*self.at(float(m[1]), float(m[2]))), data
        )

    def tube(self, knots, widths):
        return tube([self.at(x, y) for x, y in knots], [w * (0.74 if self.small else 1) for w in widths])

    def shape(self, data, colour, darks="", lights="", **more):
        return volume(self.d(data), colour, self.d(darks), self.d(lights), width=self.ink, **more)

    def pair(self, data, colour, darks="", lights=""):
        """A form on the left of the picture and its mirror image, lit from the same side."""
        one = self.shape(data, colour, darks, lights)
        return one + self.shape(mirrored(data), shade(colour, -0.1), darks)

    def put(self, thing, x, y, scale=1.0, turn=0.0):
        return group(thing, self.at(x, y), scale * self.size, turn)

    def creases(self, *lines):
        return "" if self.small else folds([[self.at(*k) for k in knots] for knots in lines], self.cloth)

    def edge(self, data, width=3.4, colour=None):
        """A sewn-on border."""
        colour = colour or self.trim
        width *= self.size
        return path(self.d(data), stroke=shade(colour, -0.6), width=width + 1.7) + path(
            self.d(data), stroke=colour, width=width
        )

    # ---- the body itself

    def neck(self):
        w = 20 if self.manly else 13
        return self.shape(
            f"M{-w} 36C{-w} 60 {-w} 70 {-w - 10} 82L0 104L{w + 10} 82C{w} 70 {w} 60 {w} 36z",
            self.skin,
            edge=blush(self.skin, 0.62),
        ) + path(self.d(f"M{-w} 44Q0 76 {w} 54L{w} 36L{-w} 36z"), blush(self.skin, 0.5), more='opacity=".5"')

    def torso_data(self):
        if self.manly:
            return (
                "M-17 76C-34 84 -58 84 -68 98L-57 124C-57 150 -50 172 -46 200C-46 214 -47 228 -48 240L48 240C47 228 46"
                " 214 46 200C50 172 57 150 57 124L68 98C58 84 34 84 17 76L0 92z"
            )
        return (
            "M-15 76C-30 84 -49 84 -57 97L-47 118C-50 140 -41 160 -34 192C-36 208 -40 226 -42 240L42 240C40 226 36 208"
            " 34 192C41 160 50 140 47 118L57 97C49 84 30 84 15 76L0 92z"
        )

    def torso(self, colour):
        return self.shape(self.torso_data(), colour, "M20 70C34 130 10 190 34 260L80 260L80 70z")

    def legs(self, colour, boots, cuff=440, top=226):
        """Without boots the feet are bare."""
        thigh, knee, calf, ankle = (57, 41, 42, 23) if self.manly else (54, 35, 36, 17)
        ink, out, how = shade(boots, -0.6) if boots else blush(self.skin, 0.62), "", self.stance
        sole = "M-8.6 -20C-9 -8 -15 2 -23 8C-28 12 -30 18 -26 21H9Q13 8 9.4 -20"
        toes = (
            path(sole, down(shade(self.skin, -0.14), self.skin))
            + path(sole, stroke=ink, width=self.ink)
            + path("M-22 21L-21 15.6M-17.6 21L-16.6 14.6M-13 21L-12.2 14.6M-8.6 21L-8 16", stroke=ink, width=1.2)
            if not boots
            else path("M-11 -20C-11 -6 -22 2 -25 13Q-25 21 -6 21H13Q15 6 11 -20z", lit(boots), ink, self.ink)
            + path("M-25 15Q-8 21 13 15V22H-22Q-26 21 -25 15z", shade(boots, -0.4), ink, 1.2)
            + path("M-20 7Q-14 1 -8 0", stroke=shade(boots, 0.5), width=2, more='opacity=".6"')
        )
        for side in (1, -1):  # the far one first
            free = (
                0 if self.small else how.apart + 16 * max(-side * how.weight, 0)
            )  # the leg without weight steps aside
            x = lambda y, at: side * (at + free * (max(y - 240, 0) / 370))
            hip = 44 if self.manly else 40  # no wider than what is worn above
            knots = [(x(top, 22), top), (x(top + 44, 27), top + 44), (x(390, 29), 390), (x(470, 34), 470), (x(604, 35), 604)]
            dark = self.tube([(x_ + thigh * 0.42, y) for x_, y in knots], [thigh * 0.5] * 5)
            out += volume(self.tube(knots, (hip, thigh, knee, calf, ankle)), colour, dark, width=self.ink)
            out += self.put(toes if side < 0 else flip(toes), x(612, 35), 612, 1.22 if self.manly else 1.06)
            if not boots:
                continue
            belly = min(max(cuff + 34, 480), 560)
            shaft = [(x(cuff, 30), cuff), (x(belly, 34), belly), (x(578, 34.5), 578), (x(610, 35.5), 610)]
            out += volume(
                self.tube(shaft, [knee + 6, calf + 7, ankle + 8, ankle + 8]),
                boots,
                self.tube([(x_ + 16, y) for x_, y in shaft], [20, 20, 14, 14]),
                width=self.ink,
            )
            if not self.small and cuff < 560:
                bend = x(580, 34.5)
                out += path(
                    self.d(f"M{bend - 9} 574Q{bend} 584 {bend + 8} 576M{bend - 8} 586Q{bend - 1} 593 {bend + 6} 588"),
                    stroke=ink,
                    width=1.3,
                    more='opacity=".7"',
                )
            rim = x(cuff, 30)
            out += self.edge(f"M{rim - knee / 2 - 3} {cuff + 1}Q{rim} {cuff + 14} {rim + knee / 2 + 3} {cuff + 1}", 3)
        return out

    # ---- arms: poses are knots from the shoulder to the wrist

    def pose(self, name):
        b = 10 if self.manly else 0
        return [(44 + b, 94), (60 + b, 108)] + {
            "down": [(71 + b, 176), (72 + b, 250)],
            "hip": [(98 + b, 172), (86 + b, 196), (58 + b, 222)],
            "chest": [(80 + b, 150), (83 + b, 180), (62 + b, 194), (24, 176)],
            "hold": [(84 + b, 170), (110, 224)],
            # of tall figures only
            "apart": [(90 + b, 174), (106 + b, 244)],
            "behind": [(88 + b, 168), (80 + b, 192), (40, 214)],
            "folded": [(78 + b, 158), (74 + b, 182), (50 + b, 188), (-18, 166)],
            "joined": [(76 + b, 168), (66 + b, 196), (13, 222)],
            "offer": [(78 + b, 168), (84 + b, 184), (126 + b, 158)],
            "show": [(74 + b, 166), (80 + b, 188), (104 + b, 156)],
            "lift": [(92 + b, 146), (104 + b, 148), (122 + b, 66)],
            "lamp": [(78 + b, 118), (94 + b, 116), (134 + b, 42)],
            "high": [(84 + b, 82), (100 + b, 52), (106 + b, -18)],
            "brim": [(96 + b, 96), (106 + b, 68), (60, -14)],
            "shoulder": [(86 + b, 164), (84 + b, 176), (54 + b, 122)],
        }[name]

    def arm(self, name, side, colour, wide=0.0, glove=None, bracer=None, cuff=None, bare=True):
        """`side` -1 is the left of the picture. `wide` opens the sleeve at the wrist. A `bracer` leaves the hand free.
        Not `bare`: the hand is drawn later, around what it holds."""
        knots = [(side * x, y) for x, y in self.pose(name)]
        w = 1.24 if self.manly else 1
        tone = colour if side < 0 else shade(colour, -0.1)
        widths = [14 * w, 31 * w] + [24 * w] * (len(knots) - 3) + [18 * w + wide]
        sleeve = self.tube(knots, widths)
        (ex, ey), (wx, wy) = self.at(*knots[-2]), self.at(*knots[-1])
        turn = math.degrees(math.atan2(wy - ey, wx - ex)) - 90
        out = volume(
            sleeve,
            tone,
            self.tube([(x + 10, y) for x, y in knots], [8, 17, *[12] * (len(knots) - 3), 10 + wide * 0.5]),
            width=self.ink * 0.8,
            bent=True,
        )
        opening = ""
        if wide:
            r = ((18 * w + wide) / 2 - 2) * self.size
            opening = group(
                ellipse(0, 0, r, r * 0.3, shade(colour, -0.5), f'stroke="{shade(cuff or tone, -0.6)}" stroke-width="5"')
                + ellipse(0, 0, r, r * 0.3, "none", f'stroke="{cuff or tone}" stroke-width="2.6"'),
                (wx, wy),
                turn=turn,
            )
        hand = (
            ""
            if not bare
            else group(
                (self.fist if name in FISTS else self.hand)(glove or self.skin, side),
                (wx, wy),
                self.size * (1.3 if self.manly else 1.12),
                turn,
            )
        )
        if glove or bracer:
            half = [tuple(a + (b - a) * 0.4 for a, b in zip(knots[-2], knots[-1])), knots[-1]]
            out += hand + volume(
                self.tube(half, [28 * w, 20 * w]),
                glove or bracer,
                self.tube([(x + 8, y) for x, y in half], [13, 9]),
                width=self.ink,
            )
        elif wide:
            out += opening + hand
        else:
            out += hand + volume(
                self.tube(
                    [tuple(a + (b - a) * 0.8 for a, b in zip(knots[-2], knots[-1])), knots[-1]], [21 * w, 21 * w]
                ),
                cuff or tone,
                width=self.ink,
            )
        return out

    def grip(self, name, glove=None, turn=0.0, side=-1):
        """The fist at the end of an arm."""
        x, y = self.pose(name)[-1]
        size = 1.25 if self.manly else 1.08
        if name == "lamp":
            hook = self.hook(glove or self.skin)
            return self.put(hook if side > 0 else flip(hook), side * (x + 3), y - 6, size, turn)
        return self.put(self.fist(glove or self.skin), side * x, y + 4, size, turn)

    def hook(self, colour):
        """A hand that comes from the lower left, with its fingers over the ring of what hangs from it."""
        ink = blush(colour, 0.62) if colour == self.skin else shade(colour, -0.55)
        back = "M-11 14C-13 4 -13 -5 -8 -9C-2 -13 9 -12 13 -7C15 -2 14 4 12 8L-2 16z"
        fingers = "".join(
            path(
                f"M{x} {y - 7}C{x} {y - 12} {x + 6} {y - 12} {x + 6} {y - 7}L{x + 5.6} {low}Q{x + 2.8} {low + 4} {x} {low}z",
                lit(colour),
                ink,
                1.2,
            )
            for x, y, low in [(9.5, 1, 6), (4.6, -0.6, 9), (-0.6, -1, 9.6), (-5.8, 0, 8)]
        )
        thumb = path("M-12 2C-15 8 -12 15 -6 15C-1 15 2 12 1 9.6C-2 8 -5 9 -7 6z", lit(colour), ink, 1.2)
        return path(back, lit(colour), ink, 1.5) + fingers + thumb

    def fist(self, colour, side=-1):
        ink = blush(colour, 0.62) if colour == self.skin else shade(colour, -0.55)
        return (
            path("M-9 -7Q-11 8 -7 12Q0 16 8 11Q12 4 10 -7Q0 -12 -9 -7z", colour, ink, 1.5)
            + path("M-9.6 -1Q0 2 10 -1M-9.6 4Q0 7 9.6 4M-8 8.6Q0 11.6 8.4 8.6", stroke=ink, width=1.1)
            + path("M6 -9Q12 -8 11 -2Q6 -3 2 -2Q0 -6 6 -9z", colour, ink, 1.3)
        )

    def hand(self, colour, side):
        ink = blush(colour, 0.62) if colour == self.skin else shade(colour, -0.55)
        return group(
            path("M-8 -4Q-10 8 -9 16L-8 28Q-5 32 -3 29Q0 33 2 30Q5 32 6 28Q9 28 9 24Q10 12 8 -4z", colour, ink, 1.5)
            + path("M-3 29L-2.6 18M2 30L2 18M6 28L5.8 17", stroke=ink, width=1)
            + path("M8 2Q13 8 12 17Q10 20 8 16Q8 12 5 9z", colour, ink, 1.3),
            scale=(-side * 0.9, 0.9),
        )

    # ---- clothes

    @flowing(26)
    def skirt(self, colour, hem, flare, front=None, pleats=5):
        w, middle = 46 if self.manly else 35, (192 + hem) / 2
        ends = [-flare + 2 * flare * i / pleats for i in range(pleats + 1)]  # of the pleats, along the hem
        waves = "".join(f"Q{(a + b) / 2:.1f} {hem + 17} {b:.1f} {hem}" for a, b in zip(ends, ends[1:]))
        data = (
            f"M{-w} 192C{-w - 12} 226 {-flare * 0.86:.0f} {middle:.0f} {-flare} {hem}{waves}"
            f"C{flare * 0.86:.0f} {middle:.0f} {w + 12} 226 {w} 192z"
        )
        darks = f"M{flare * 0.45:.0f} 190L{flare * 0.6:.0f} {hem + 20}L{flare + 30} {hem + 20}L{flare + 30} 190z"
        for i, x in enumerate(ends[1:-1], 1):
            top = -w + 2 * w * i / pleats
            darks += f"M{top:.1f} 200C{x:.1f} {middle:.1f} {x:.1f} {hem} {x:.1f} {hem + 4}"
            darks += f"C{x + 15:.1f} {hem} {x + 12:.1f} {middle:.1f} {top + 2:.1f} 200z"
        out = self.shape(data, colour, darks)
        border = f"M{-flare + 2} {hem - 8}" + "".join(
            f"Q{(a + b) / 2:.1f} {hem + 8} {min(b, flare - 2):.1f} {hem - 8}" for a, b in zip(ends, ends[1:])
        )
        out += self.edge(border, 3)
        if front:
            out += self.shape(
                f"M-15 196L-21 {hem - 14}L0 {hem + 8}L21 {hem - 14}L15 196z",
                front,
                f"M6 190L8 {hem + 10}L30 {hem + 10}L30 190z",
            ) + self.edge(f"M-17 {hem - 22}L0 {hem}L17 {hem - 22}", 2.6)
        return out

    @flowing(90)
    def cape(self, colour, lining, length=520, spread=112):
        data = f"M-40 84C-{spread * 0.8:.0f} 180 -{spread} 320 -{spread} {length}"
        for i in range(6):
            x = -spread + spread * i / 3
            data += f"Q{x + spread / 6:.0f} {length + (20 if i % 2 else -6)} {x + spread / 3:.0f} {length}"
        data += f"C{spread} 320 {spread * 0.8:.0f} 180 40 84z"
        waves = "".join(
            f"M{x * 0.4:.0f} 100C{x * 0.8:.0f} 240 {x} 380 {x} {length + 10}L{x + 16} {length + 10}C{x + 16} 380"
            f" {x * 0.8 + 12:.0f} 240 {x * 0.4 + 2:.0f} 100z"
            for x in (-spread * 0.72, -spread * 0.3, spread * 0.2, spread * 0.62)
        )
        return (
            self.shape(data, lining, waves, strength=0.4)
            + self.edge(f"M{-spread + 1} {length - 8}C{-spread} 320 {-spread * 0.8:.0f} 180 -42 88", 4, colour)
            + self.edge(f"M{spread - 1} {length - 8}C{spread} 320 {spread * 0.8:.0f} 180 42 88", 4, colour)
        )

    def capelet(self, colour, hem=150):
        b = 72 * self.broad
        data = (
            f"M-18 74C-40 80 -{b - 6:.0f} 90 -{b:.0f} {hem - 8}Q-{b * 0.5:.0f} {hem + 12} 0"
            f" {hem + 14}Q{b * 0.5:.0f} {hem + 12} {b:.0f} {hem - 8}C{b - 6:.0f} 90 40 80 18 74L0 88z"
        )
        return (
            self.shape(
                data,
                colour,
                f"M16 74C30 100 36 {hem - 20} 34 {hem + 20}L90 {hem + 20}L90 74z",
                f"M-70 96C-50 92 -50 110 -56 {hem}L-90 {hem}z",
            )
            + self.creases([(-20, 90), (-34, 116), (-36, hem + 4)], [(22, 90), (38, 116), (40, hem + 4)])
            + self.edge(
                (
                    f"M-{b - 1:.0f} {hem - 13}Q-{b * 0.5:.0f} {hem + 6} 0"
                    f" {hem + 8}Q{b * 0.5:.0f} {hem + 6} {b - 1:.0f} {hem - 13}"
                ),
                3.2,
            )
        )

    def pauldrons(self, colour, size=1.0):
        plate = (
            path(
                "M-22 10C-26 -10 -12 -22 4 -20C18 -18 24 -6 22 8Q4 16 -22 10z",
                down(shade(colour, 0.5), colour, shade(colour, -0.35)),
                shade(colour, -0.65),
                1.7,
            )
            + path("M-21 4Q2 12 22 2", stroke=self.trim, width=2.6)
            + path(
                "M-20 12C-18 22 -14 30 -10 32Q8 34 20 26Q23 18 22 9Q4 17 -20 12z",
                down(colour, shade(colour, -0.4)),
                shade(colour, -0.65),
                1.7,
            )
            + path("M-13 -8Q-8 -15 2 -15", stroke="#FFFFFF", width=2.2, more='opacity=".75"')
        )
        x = 62 * self.broad
        return self.put(plate, -x, 100, size) + self.put(flip(plate), x, 100, size)

    def breastplate(self, colour):
        if self.manly:
            w, data = 54, "M-50 90C-30 98 30 98 50 90C58 110 58 150 46 186Q0 204 -46 186C-58 150 -58 110 -50 90z"
        else:
            w, data = 46, "M-40 92C-24 100 24 100 40 92C50 110 52 140 36 182Q0 198 -36 182C-52 140 -50 110 -40 92z"
        lit = down(shade(colour, 0.55), colour, shade(colour, -0.2))
        return (
            self.shape(
                data,
                colour,
                "M14 88C22 130 14 170 10 200L70 200L70 88z",
                f"M{8 - w} 102C{17 - w} 114 {15 - w} 148 {11 - w} 176C{1 - w} 152 {-w} 118 {8 - w} 102z",
                fill=lit,
            )
            + path(self.d("M0 98L0 194M-42 150Q-18 170 0 152Q18 170 42 150"), stroke=shade(colour, -0.5), width=1.6)
            + self.edge("M-38 95Q0 108 38 95", 3)
            + self.put(
                path("M0 -10L8 0L0 12L-8 0z", self.trim, shade(self.trim, -0.6), 1.4)
                + path("M0 -10L-8 0H0z", "#FFFFFF", more='opacity=".6"'),
                0,
                122,
            )
        )

    def belt(self, colour, y=196, buckle=True):
        w = 47 if self.manly else 37
        out = self.shape(
            f"M{-w} {y - 7}Q0 {y + 5} {w} {y - 7}L{w + 2} {y + 7}Q0 {y + 19} {-w - 2} {y + 7}z",
            colour,
            f"M14 {y - 10}L14 {y + 22}L70 {y + 22}L70 {y - 10}z",
        )
        return out + (
            self.put(
                rect(-9, -8, 18, 17, 2.6, self.trim, shade(self.trim, -0.6), 1.6)
                + rect(-4.4, -3.6, 8.8, 8, 1.4, colour, shade(self.trim, -0.6), 1.2),
                0,
                y + 5,
            )
            if buckle
            else ""
        )

    def faulds(self, colour):
        """Plates over the hips."""
        out = ""
        for side in (1, -1):
            out += self.shape(
                (
                    f"M{side * 12} 204L{side * 46} 200C{side * 62} 230 {side * 66} 262"
                    f" {side * 62} 286L{side * 36} 300L{side * 16} 280z"
                ),
                colour if side < 0 else shade(colour, -0.12),
                f"M{side * 30 + 8} 200L{side * 30 + 14} 300L{side * 30 + 70} 300L{side * 30 + 70} 200z",
                fill=down(shade(colour, 0.35), colour, shade(colour, -0.3)),
            )
            out += self.edge(f"M{side * 60} 280L{side * 36} 293L{side * 18} 276", 2.6)
        return out

    @flowing(40)
    def coat(self, colour, hem=400, flare=84, open_=16):
        """Two skirts of a coat that leaves the front free."""
        w = 47 if self.manly else 36
        out = ""
        for side in (1, -1):
            data = (
                f"M{side * w} 190C{side * (w + 12)} 230"
                f" {side * flare} {hem - 90} {side * flare} {hem}"
                f"Q{side * (flare * 0.7):.0f} {hem + 14} {side * (open_ + 26)} {hem + 2}"
                f"C{side * (open_ + 16)} {hem - 90} {side * open_} 240"
                f" {side * 4} 196z"
            )
            out += self.shape(
                data,
                colour if side < 0 else shade(colour, -0.1),
                (
                    f"M{side * 40 + 10} 200C{side * 54 + 12} 260 {side * 62 + 12} 330"
                    f" {side * 60 + 14} {hem + 20}L{side * 60 + 60} {hem + 20}L{side * 60 + 60} 200z"
                ),
            )
            out += self.edge(
                (
                    f"M{side * (flare - 1)} {hem - 6}"
                    f"Q{side * (flare * 0.7):.0f} {hem + 7} {side * (open_ + 27)} {hem - 5}"
                    f"C{side * (open_ + 18)} {hem - 90} {side * (open_ + 2)} 240"
                    f" {side * 6} 200"
                ),
                3,
            )
        return out

    def lapels(self, colour, under="#F4F1EA"):
        return (
            self.shape("M-14 78L0 150L14 78L0 96z", under)
            + self.shape("M-17 74C-26 80 -30 86 -32 92L-24 112L-29 118L0 166L0 148L-13 96z", colour, "")
            + self.shape("M17 74C26 80 30 86 32 92L24 112L29 118L0 166L0 148L13 96z", shade(colour, -0.12))
        )

    def collar(self, colour, high=58):
        w = 21 if self.manly else 17
        return (
            self.shape(f"M{-w} {high}C{-w - 4} 70 {-w - 8} 78 {-w - 13} 86L-5 104L0 92z", colour, "")
            + self.shape(f"M{w} {high}C{w + 4} 70 {w + 8} 78 {w + 13} 86L5 104L0 92z", shade(colour, -0.14))
            + self.edge(f"M{-w + 1} {high + 1}L-1 92", 2)
            + self.edge(f"M{w - 1} {high + 1}L1 92", 2)
        )

    def brooch(self, colour, y=104, size=1.0):
        stone = (
            path("M0 -12L10 0L0 13L-10 0z", self.trim, shade(self.trim, -0.6), 1.5)
            + path("M0 -7.6L6.4 0L0 8.4L-6.4 0z", colour, shade(colour, -0.55), 0.9)
            + path("M0 -7.6L-6.4 0H0z", shade(colour, 0.65))
        )
        return self.put(stone, 0, y, size)

    @flowing(60)
    def scarf(self, colour):
        return (
            self.shape("M20 92C40 130 58 190 84 256L96 244L104 256L114 242C90 190 66 136 40 88z", shade(colour, -0.2))
            + self.shape(
                "M-26 62C-36 74 -34 92 -18 98C0 106 20 104 30 96C38 88 36 72 26 62Q0 84 -26 62z",
                colour,
                "M6 70L10 110L50 110L50 60z",
                "M-24 66L-28 84L-20 84z",
            )
            + self.creases([(-22, 76), (0, 92), (26, 82)], [(-18, 88), (2, 98), (24, 92)])
        )

    @flowing(20)
    def stole(self, colour):
        out = ""
        for side in (1, -1):
            out += self.shape(
                (
                    f"M{side * 16} 76L{side * 32} 82C{side * 36} 150 {side * 30} 220"
                    f" {side * 38} 330L{side * 14} 336C{side * 10} 230 {side * 12} 140 {side * 6} 94z"
                ),
                colour if side < 0 else shade(colour, -0.1),
                f"M{side * 22 + 6} 80L{side * 26 + 7} 340L{side * 26 + 50} 340L{side * 26 + 50} 80z",
            )
            out += self.edge(f"M{side * 36} 318L{side * 15} 323", 3) + self.put(
                path("M0 -11L7 0L0 11L-7 0z", self.trim, shade(self.trim, -0.6), 1.2), side * 26, 290
            )
        return out

    def ribbon(self, colour, y=98, size=1.0):
        ink = shade(colour, -0.6)
        return self.put(
            path("M-2 2L-14 30L-5 27L0 32L3 4zM2 2L14 28L6 26L2 31z", shade(colour, -0.15), ink, 1.4)
            + path("M0 0C-10 -12 -24 -12 -26 -6C-28 4 -22 10 -18 9C-10 8 -4 4 0 0z", colour, ink, 1.5)
            + path("M0 0C10 -12 24 -12 26 -6C28 4 22 10 18 9C10 8 4 4 0 0z", shade(colour, -0.1), ink, 1.5)
            + circle(0, 0.6, 5, colour, ink, 1.4),
            0,
            y,
            size,
        )

    def fur(self, colour):
        """A soft collar over the shoulders: three rows of locks, each over the one below it."""
        chance, out = random.Random(5), ""
        reach = 70 * self.broad

        def at(t, low):
            x, y = self.at(reach * t, 72 + 15 * t * t + low)
            return f"{x:.1f} {y:.1f}"

        for low, long, tone in ((20, 17, -0.2), (9, 17, -0.06), (-3, 16, 0.12)):
            d, t = f"M{at(-0.8, -10)}Q{at(-1.08, -8)} {at(-1.06, low)}", -1.06
            while t < 1.04:
                wide = 0.1 + 0.08 * chance.random()
                tip = at(t + wide * 0.5 + 0.1 * t, low + long * (0.7 + 0.5 * chance.random()))
                t += wide
                d += f"Q{at(t - wide, low + long * 0.5)} {tip}Q{at(t - wide * 0.1, low + long * 0.4)} {at(t, low)}"
            d += f"Q{at(1.1, -8)} {at(0.8, -10)}Q{at(0, -16)} {at(-0.8, -10)}z"
            out += volume(d, shade(colour, tone), width=1.3 if low == 20 else 0.5)
        return out

    @flowing(18)
    def apron(self, colour):
        return (
            self.shape(
                "M-22 104C-14 110 14 110 22 104L28 190L54 330Q0 352 -54 330L-28 190z",
                colour,
                "M12 100L20 350L80 350L80 100z",
            )
            + self.edge("M-50 318Q0 338 50 318", 2.6)
            + self.edge("M-20 104L-26 80M20 104L26 80", 4, colour)
        )

    def wrap(self, colour, sash):
        """A robe whose sides cross over the chest, with a broad sash and hanging sleeves."""
        flowers = "".join(
            self.put(
                "".join(
                    circle(5 * math.cos(a), 5 * math.sin(a), 3.4, shade(sash, 0.3))
                    for a in (0, 1.257, 2.513, 3.77, 5.027)
                )
                + circle(0, 0, 2.2, self.trim),
                x,
                y,
                s,
            )
            for x, y, s in [
                (-36, 500, 1.5),
                (-14, 540, 1.1),
                (34, 470, 1.3),
                (48, 540, 1.7),
                (-56, 556, 1.1),
                (18, 566, 0.9),
                (-26, 430, 0.9),
            ]
        )
        return (
            flowers
            + self.shape("M-16 72L14 150L0 172L-44 96z", colour)
            + self.shape("M16 72L-22 160L20 196L50 98z", colour, "M20 80L10 190L70 190L70 80z")
            + self.shape("M-38 166Q0 178 38 166L40 214Q0 228 -40 214z", sash, "M12 160L14 230L60 230L60 160z")
            + self.edge("M-39 190Q0 203 39 190", 3.6)
        )

    @flowing(22)
    def hanging_sleeves(self, colour, lining):
        sleeve = (
            "M-62 146C-82 150 -88 176 -90 200L-100 352Q-74 372 -44 352L-36 196z",
            "M-60 150L-66 362L-30 362L-30 150z",
        )
        return (
            self.pair(sleeve[0], colour, sleeve[1])
            + self.edge("M-98 344Q-74 362 -46 344", 4, lining)
            + self.edge("M98 344Q74 362 46 344", 4, lining)
        )
