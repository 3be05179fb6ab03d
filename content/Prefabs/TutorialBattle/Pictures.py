"""The markers of the first battle's lesson: a ring, a frame, a finger, and arrows that say how to press."""
from kit.draw import *

atlas = Atlas("Pictures")
LIGHT, YELLOW, EDGE = "#FFFBE0", "#FFD200", "#4A2E08"


def glowing(outline):
    """A bright line in a soft glow. `outline` draws it with a colour, a width and more attributes."""
    glow = "".join(outline(YELLOW, width, 'opacity="0.13"') for width in (22, 18, 14, 11))
    return glow + outline(EDGE, 8, 'opacity="0.55"') + outline(YELLOW, 6, "") + outline(LIGHT, 2.5, "")


atlas.add("ring", (150, 150), glowing(lambda colour, width, more: circle(75, 75, 63, "none", colour, width, more)))
atlas.add("frame", (48, 48), glowing(lambda colour, width, more: rect(9, 9, 30, 30, 8, "none", colour, width * 0.75, more)), 20)

HAND = ("M11 30V8a4.5 4.5 0 0 1 9 0V20a3.5 3.5 0 0 1 7 1a3.5 3.5 0 0 1 7 2a3.5 3.5 0 0 1 7 2V36q0 7-5 11H16"
        "L3.5 32a3.6 3.6 0 0 1 5-5z")
atlas.add("finger", (44, 56), path(HAND, down("#FFFFFF", "#DDE2F4"), INK, 2.2) + path("M20 20v7M27 21v7M34 23v6", "none", INK, 1.4)
          + rect(14, 46, 24, 8, 2, down(LIGHT, YELLOW), INK, 2))


def arrow(left, bottom, words):
    """It stands at that corner of its target. Its tip is 10 units from its own opposite one."""
    shape = path(points([(0, 0), (30, -24), (30, -10), (58, -10), (58, 10), (30, 10), (30, 24)]),
                 across(LIGHT, YELLOW, "#F09A1A"), EDGE, 2.5)
    pointing = group(shape, (10, 10), turn=45)
    x, y = (52 if left else 80), (71 if bottom else 21)
    plate = rect(x - 46, y - 16, 92, 32, 16, down(NAVY, DEEP), YELLOW, 2) + text(x, y + 7, words, 19, edge=INK)
    return group(pointing, (132 * left, 92 * (not bottom)), (-1 if left else 1, 1 if bottom else -1)) + plate


for kind in range(8):
    atlas.add(f"arrow_{kind}", (132, 92), arrow(bool(kind & 1), bool(kind & 2), "長押し" if kind & 4 else "タップ"))

DRAWINGS = [atlas]
