"""The large pictures of the home menu."""
from kit.scenery import *
from kit.skins import *
from kit.things import *

W, H = 448, 190
atlas = Atlas("HomeMenu")
FRAME = (
    rect(1, 1, W - 2, H - 2, 9, "none", GOLD_DOWN, 2)
    + rect(4.5, 4.5, W - 9, H - 9, 6, "none", LINE, 0.8, 'opacity=".45"')
    + corners(1, 1, W - 2, H - 2, 22)
)


def view(landscape, more=""):
    """A part of a landscape of the screen's size, behind a frame."""
    inside = group(landscape, (-16, -68), 0.4) + more
    return f"<g {clip(rect(0, 0, W, H, 10, '#000'))}>{inside}</g>" + FRAME


quest = (
    sky("#141A48", ("#3E3A8C", 0.45), ("#8E5A9E", 0.68), ("#E89A86", 0.82), "#2A2A62")
    + stars(150, 430, 3)
    + moon(800, 300, 64)
    + hill([(-10, 540), (240, 500), (560, 548), (900, 500), (1210, 540)], "#4A3F82", "#35306C")
    + castle(890, 560, 0.85, "#3A3674", "#262358", "#FFD98A")
    + hill([(-10, 580), (300, 556), (640, 590), (900, 566), (1210, 590)], "#2E2C66", "#1A1C48")
    + pines(600, 30, 60, "#191B44", 5, 26, 0, 620)
)
shade_below = rect(0, 96, W, 94, 0, down(("#0C1126", 0, 0), ("#0C1126", 1, 0.8)))
atlas.add("quest", (W, H), view(quest, shade_below))

calm = (
    sky("#10163A", ("#2C3772", 0.6), "#4A3F8C")
    + stars(160, 480, 8)
    + hill([(-10, 570), (300, 530), (700, 580), (1210, 540)], "#1E2552", "#151A3E")
    + pines(620, 30, 64, "#10142F", 9, 44)
)
words = text(W / 2, 146, "お知らせを準備しています", 16, CREAM, SERIF, edge="#0C1126")
atlas.add("banner", (W, H), view(calm, group(emblem("compass", "#3561C4", "round", 74), (W / 2, 80)) + words))

ray = path("M0 0L-7 -96H7z", down(("#FFFFFF", 0, 0), ("#DCCBFF", 1, 0.35)))
light = circle(0, 0, 66, round_(("#B98BFF", 0, 0.85), ("#6546B4", 0.6, 0.4), ("#6546B4", 1, 0)))
atlas.add(
    "summon",
    (136, 136),
    group(light + "".join(group(ray, turn=turn) for turn in range(0, 360, 30)), (68, 60))
    + ellipse(68, 102, 46, 12, "#DCCBFF", 'opacity=".35"')
    + ellipse(68, 102, 34, 8, "#FFFFFF", 'opacity=".55"')
    + gem(68, 56, 27, "#8F6BF0", 1.5)
    + gem(30, 78, 9, "#5FC9FF")
    + gem(106, 78, 9, "#FF9BE0")
    + path(star(46, 28, 8, 1.4, 4) + star(98, 36, 6, 1.1, 4), "#FFFFFF"),
)

DRAWINGS = [atlas]
