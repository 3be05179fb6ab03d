"""What opens and closes a battle, and the chest that enemies drop."""
from kit.skins import *

atlas = Atlas("Banners")
SILVER = down("#FFFFFF", ("#DCE6FF", 0.45), ("#8FA2E0", 0.55), "#D4DEFA")
GOLD = down("#FFFBEA", ("#FFE08A", 0.45), ("#D89A32", 0.56), "#FFE9A8")
ASHEN = down("#D8D4EA", ("#9A94BC", 0.5), "#5A5482")


def lettering(words, size, width, fill, edge, spacing=4):
    style = dict(font=SERIF, more=f'letter-spacing="{spacing}"')
    x, y = width / 2, 50 + size * 0.36
    return (
        text(x, y + 4, words, size, "#050818", edge="#050818", width=9, **style)
        + text(x, y, words, size, edge, edge=edge, width=8, **style)
        + text(x, y, words, size, fill, edge="#FFFFFF", width=0.8, **style)
    )


atlas.add("word_battle", (340, 100), lettering("BATTLE", 72, 340, SILVER, "#1B2A66"))
atlas.add("word_start", (290, 100), lettering("START", 72, 290, GOLD, GOLD_DARK))
atlas.add("word_win", (440, 100), lettering("VICTORY", 80, 440, GOLD, GOLD_DARK, 6))
atlas.add("word_lose", (380, 100), lettering("DEFEAT", 72, 380, ASHEN, "#221A48", 8))


def fading(colour, opacity=1.0):
    return across((colour, 0, 0), (colour, 0.25, opacity), (colour, 0.75, opacity), (colour, 1, 0))


def band(colour, edge):
    lines = [(2, 2, 1), (7, 0.8, 0.5), (112.2, 0.8, 0.5), (116, 2, 1)]
    return rect(0, 3, 240, 114, fill=fading(colour, 0.88)) + "".join(
        rect(0, y, 240, height, fill=fading(edge, opacity)) for y, height, opacity in lines
    )


atlas.add("band", (240, 120), band(DEEP, "#F3DDA4"))
atlas.add("band_lose", (240, 120), band("#1A0C22", "#8A6AA8"))

blade = (
    path("M0 -128L10 -110V52H-10V-110z", across("#FFFFFF", ("#C9D4F5", 0.5), ("#7F8FCC", 0.5), "#B4BEDC"), "#2C3762", 1.6)
    + path("M-36 46Q0 60 36 46L39 58Q0 72 -39 58z", GOLD_DOWN, GOLD_DARK, 1.4)
    + rect(-6, 66, 12, 42, 3, down("#3B3070", "#221A48"), GOLD_DARK)
    + circle(0, 114, 10, GOLD_DOWN, GOLD_DARK, 1.4)
    + gem(0, 59, 6, "#4C9DF5")
)
atlas.add("sword", (84, 260), group(blade, (42, 132)))

leaf = path("M0 0Q13 -14 0 -34Q-13 -14 0 0z", GOLD_DOWN, GOLD_DARK, 1) + path("M0 -3V-26", stroke=GOLD_DARK, width=0.7)
twig = "".join(
    group(group(leaf, turn=-34) + group(leaf, turn=22), (-112 * math.sin(a), 112 * math.cos(a)), 1.05 - i * 0.035, math.degrees(a) - 90)
    for i in reversed(range(10))
    for a in [math.radians(14 + 14 * i)]
)
atlas.add("laurel", (300, 280), group(twig, (150, 136)) + group(twig, (150, 136), (-1, 1)) + gem(150, 250, 10, "#E24A5A"))
atlas.add(
    "rays",
    (200, 200),
    path(
        " ".join(
            points([(100, 100)] + [(100 + 100 * math.cos(a), 100 + 100 * math.sin(a)) for a in (math.pi * i / 8, math.pi * (i + 0.42) / 8)])
            for i in range(16)
        ),
        round_(("#FFFFFF", 0.1), ("#FFFFFF", 1, 0), at=(100, 100), radius=100, own=False),
    ),
)
atlas.add(
    "touch_screen",
    (320, 36),
    rect(0, 0, 320, 36, fill=fading(INK, 0.7))
    + text(160, 25, "TOUCH SCREEN", 20, CREAM, SERIF, edge=INK, more='letter-spacing="3"'),
)

# ---- the chest, 64 x 64

WOOD = down("#C8503E", "#8A2A2E")
box = (
    rect(7, 34, 50, 25, 3, WOOD, GOLD_DARK, 1.4)
    + "".join(rect(x, 34, 6, 25, 1, GOLD_DOWN, GOLD_DARK, 0.8) for x in (11, 47))
    + rect(6, 33, 52, 5, 1.5, GOLD_DOWN, GOLD_DARK, 0.8)
)
lock = rect(27, 31, 10, 13, 2.5, GOLD_DOWN, GOLD_DARK, 1) + circle(32, 37, 1.8, INK)
atlas.add(
    "chest_closed",
    (64, 64),
    path("M7 34V27Q7 15 19 15H45Q57 15 57 27V34z", down("#E8785A", "#A8363A"), GOLD_DARK, 1.4)
    + "".join(rect(x, 16.4, 6, 18, 2, GOLD_DOWN, GOLD_DARK, 0.8) for x in (11, 47))
    + box
    + lock,
)
atlas.add(
    "chest_open",
    (64, 64),
    path("M9 33L6 10Q6 5 12 5H52Q58 5 58 10L55 33z", down("#6F1E31", "#3A1020"), GOLD_FLAT, 2.4)
    + ellipse(32, 32, 25, 20, round_("#FFFFFF", ("#FFE27A", 0.45, 0.9), ("#FFE27A", 1, 0)))
    + box
    + lock,
)

DRAWINGS = [atlas]
