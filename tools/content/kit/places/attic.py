"""The room at the top of the tower of stars: a painter's canvases, all black, with nothing on them but a child's feet."""
from kit.places.street import *

BLACK, PALE = "#0B0A1C", "#CFCBEA"
BARE_FOOT = "M-15 -62C-12 -30 -16 -14 -20 -4C-21 5 -12 7 -2 6C16 6 34 8 42 5C49 2 46 -6 38 -9C22 -14 9 -22 7 -34L9 -62z"


def _brushed(d, strength=1.0):
    """A pale stroke on black: dry at its upper end."""
    return path(d, down((PALE, 0, 0), (PALE, 0.45, 0.5 * strength), (PALE, 1, strength)))


def _standing():
    """A bare foot from its side, the leg lost in the dark."""
    toes = "".join(circle(x, y, r, PALE) for x, y, r in [(45, 1, 5), (40, -5, 3.4), (34, -8, 3)])
    return _brushed(BARE_FOOT) + toes + path("M-14 4Q12 10 40 6", stroke=BLACK, width=1.4, more='opacity=".5"')


def _tiptoe():
    """Two feet that stretch, to hear better."""
    foot = "M-6 -66C-4 -44 -14 -32 -12 -22C-10 -12 -4 -4 2 6C7 9 15 8 15 3C12 -8 9 -20 8 -32L10 -66z"
    return _brushed(foot) + group(_brushed(foot, 0.8), (30, -3), 0.94)


def sole(fill=PALE, more=""):
    """One step of a bare foot, seen from above, 50 long."""
    toes = [(-9, -21, 4.6), (-2, -24, 3.4), (4, -23, 3), (9, -20, 2.7), (13, -16, 2.3)]
    body = path("M-12 -12C-4 -18 10 -16 13 -7C14 1 8 6 8 14C8 24 -6 26 -8 16C-9 6 -16 -4 -12 -12z", fill)
    return f"<g {more}>" + body + "".join(circle(*toe, fill) for toe in toes) + "</g>"


def _steps():
    return group(sole(), (-13, 6), 1, -8) + group(sole(more='opacity=".7"'), (16, -28), (-1, 1), 10)


FEET = [_standing(), _tiptoe(), _steps()]


def canvas(x, y, w, h, drawing, turn=0.0, size=1.0):
    """Its middle at x, y."""
    cloth = rect(-w / 2, -h / 2, w, h, 1, line(0, 0, 1, 1, "#1E1A3C", (BLACK, 0.5)), "#4E4470", 3)
    sheen = path(f"M{-w / 2 + 3} {h * 0.1}L{w * 0.1} {-h / 2 + 3}H{-w / 2 + 3}z", "#9A90D0", more='opacity=".07"')
    shadow = rect(-w / 2 + 6, -h / 2 + 9, w, h, 2, "#0A0820", more='opacity=".5"')
    return group(shadow + cloth + sheen + group(drawing, (0, h * 0.2), size), (x, y), turn=turn)


def easel(x, base, drawing, s=1.0):
    legs = path("M-46 0L-6 -250M46 0L6 -250M0 -8V-270", stroke="#1C1530", width=11) + path(
        "M-46 0L-6 -250M46 0L6 -250M0 -8V-270", stroke="#6A4E4A", width=6
    )
    rest = rect(-72, -84, 144, 11, 3, "#7E5C50", "#1C1530", 2)
    return group(
        pool(0, 0, 120, "#080618", 0.6) + legs + canvas(
            0, -164, 132, 166, group(drawing, (-12, 0)), size=1.25
        ) + rest, (x, base), s
    )


def brushes(x, base, s=1.0):
    """Brushes that somebody has put down for a moment."""
    sticks = "".join(
        path(
            f"M{a * 0.3} -20L{a} -64", stroke="#B8906A", width=3
        ) + path(f"M{a} -62l{a * 0.14} -13", stroke=BLACK, width=6)
        for a in (-15, -4, 8, 17)
    )
    jar = path("M-15 -30H15L12 0H-12z", across("#8A86B4", "#3E3A66"), "#1C1530", 2)
    return group(pool(0, 0, 40, "#080618", 0.6) + sticks + jar, (x, base), s)


def canvases():
    beam = across("#4A3A56", "#2A2040")
    far = rect(0, 0, WIDTH, HEIGHT, fill=down("#1C1740", ("#332A60", 0.45), ("#4C4078", 0.72)))
    far += "".join(path(f"M{x} 0V480", stroke="#1C1740", width=2, more='opacity=".5"') for x in range(0, 1201, 48))
    window = circle(600, 150, 118, "#000")
    sky_ = f"<g {clip(window)}>" + sky("#0A0E36", ("#26327E", 0.25), ("#5A58A8", 0.45)) + stars(70, 270, 5, 480, 720)
    sky_ += path("M470 240Q600 120 730 70L740 130Q620 170 500 280z", "#C8CEFF", more='opacity=".16"') + "</g>"
    far += glow(600, 150, 330, "#8FA0F0", 0.4) + sky_
    far += circle(600, 150, 118, stroke="#1C1530", width=15) + circle(600, 150, 118, stroke="#7A5E58", width=8)
    far += path("M600 32V268M482 150H718", stroke="#4A3844", width=6)
    far += "".join(
        path(f"M{600 + side * 170} -10L{600 + side * 640} 330V270L{600 + side * 250} -10z", beam) for side in (-1, 1)
    )
    hung = [(120, 190, 130, 160, 1), (262, 172, 108, 134, 2), (384, 224, 104, 128, 0), (206, 350, 118, 146, 0)]
    hung += [(330, 366, 100, 122, 2), (440, 372, 84, 104, 1), (538, 366, 78, 96, 2)]
    for x, y, w, h, n in hung:  # none hangs quite straight
        drawing, turn = group(FEET[n], (-9, 0)), (-2, 1.4, -1)[n]
        far += canvas(x, y, w, h, drawing, turn, h / 134) + canvas(
            1200 - x, y + 6, w, h, group(FEET[n - 1], (-9, 0)), -turn, h / 134
        )
    boards = down("#57487E", "#2A2150")
    ground = rect(0, 474, WIDTH, 201, fill=boards) + rect(0, 468, WIDTH, 9, fill="#241C44")
    ground += "".join(
        path(f"M{600 + i * 50} 477L{600 + i * 176} 675", stroke="#1E1740", width=2, more='opacity=".7"')
        for i in range(-13, 14)
    )
    ground += path("M500 477H700L860 675H340z", "#BFC8FF", more='opacity=".13"')
    for i in range(9):  # somebody has tried them on
        x, y, s = 430 + i * 42, 652 - i * 20, 1.5 - i * 0.11
        side = 1 if i % 2 else -1
        ground += group(sole(BLACK, 'opacity=".8"'), (x + side * 13 * s, y), (side * s, 0.5 * s), 24)
    near = easel(132, 630, FEET[0], 1.25) + easel(1066, 626, FEET[1], 1.2) + brushes(262, 634, 1.1) + brushes(960, 610)
    near += canvas(1180, 590, 130, 160, FEET[2], 9) + motes("#C8CEFF", 6, 16, 200, 600, 1.6)
    return far, ground, near, ("#6A5C98", "#2A2150")
