"""What celebrates a victory: lettering, laurels, crowns and rays."""
from kit.lettering import *
from kit.skins import *
from kit.things import *

atlas = Atlas("ResultAtlas")

lettering(atlas, "stage_clear", "STAGE CLEAR", 520, 62)
lettering(atlas, "level_up", "LEVEL UP!", 350, 54)
lettering(atlas, "level_up_small", "LEVEL UP!", 124, 19, down("#FFFFFF", "#B8FF9A", "#58C84A"), "#0E3A12")
lettering(atlas, "result", "RESULT", 180, 36)
lettering(atlas, "reward", "REWARD", 260, 48)
lettering(atlas, "mvp", "MVP", 150, 54)
lettering(atlas, "get", "GET!", 72, 22, down("#FFFFFF", "#FFD3A0", "#FF7A4A"), "#5A1408")
atlas.add(
    "touch_screen",
    (320, 30),
    rect(0, 1, 320, 28, fill=across((INK, 0, 0), (INK, 0.3, 0.8), (INK, 0.7, 0.8), (INK, 1, 0)))
    + text(160, 21.5, "TOUCH SCREEN", 17, CREAM, SERIF, more='letter-spacing="3"')
    + diamond(58, 15, 4)
    + diamond(260, 15, 4),
)


def laurel():
    """A branch that rises to the left, from the lower right corner."""
    leaf = path("M0 0Q-9 -11 0 -27Q9 -11 0 0z", down("#FFF3C4", "#E3B548", "#9A6A1C"), "#5A3A10", 0.9)
    leaf += path("M0 -2V-20", stroke="#8A6226", width=0.7)
    body = path("M88 112A78 78 0 0 1 27 29", stroke="#C79A4B", width=2.6)
    for i in range(7):
        degrees = 20 + i * 13.3
        a = math.radians(degrees)
        at = (105 - 78 * math.sin(a), 36 + 78 * math.cos(a))
        body += "".join(group(leaf, at, 1.05 - i * 0.05, degrees - 90 + side) for side in (-38, 34))
    return body + group(leaf, (27, 29), 0.9, 8)


atlas.add("laurel", (96, 128), laurel())
atlas.add("crown", (56, 52), glyph("crown", SHINING, "#C23A4E", 46, (28, 26), "#4A2A08", 1.4))
atlas.add("crown_empty", (56, 52), glyph("crown", "#12183A", "#12183A", 42, (28, 26), "#4A568E", 1))
atlas.add("arrow", (40, 36), glyph("next", GOLD_DOWN, size=32, at=(20, 18), edge="#2A1A08", width=1.3))
fading = round_(("#FFFFFF", 0, 0.9), ("#FFFFFF", 0.45, 0.35), ("#FFFFFF", 1, 0), at=(0, 0), radius=128, own=False)
atlas.add(
    "rays",
    (256, 256),
    "".join(group(path(f"M0 0L{-w} -128H{w}z", fading), (128, 128), 1, i * 15) for i, w in enumerate([11, 5] * 12)),
)
edge = across(("#C79A4B", 0, 0), ("#F3DDA4", 0.3), ("#F3DDA4", 0.7), ("#C79A4B", 1, 0))
atlas.add(
    "band",
    (480, 60),
    rect(0, 0, 480, 60, fill=across((DEEP, 0, 0), (DEEP, 0.2, 0.92), (DEEP, 0.8, 0.92), (DEEP, 1, 0)))
    + rect(0, 0, 480, 1.6, fill=edge)
    + rect(0, 58.4, 480, 1.6, fill=edge),
    (0, 6),
)

DRAWINGS = [atlas]
