"""The cells of the battle's grid, white, to be tinted."""
from kit.draw import *

atlas = Atlas("Mapchip")
W, H = 112, 124


def cell(inset, corner, fill, line, width):
    return rect(
        inset,
        inset,
        W - 2 * inset,
        H - 2 * inset,
        corner,
        "#FFFFFF",
        "#FFFFFF",
        width,
        f'fill-opacity="{fill}" stroke-opacity="{line}"',
    )


atlas.add("back", (W, H), cell(2, 4, 1, 0, 0))
atlas.add("plain", (W, H), cell(2, 4, 0.07, 0.62, 2))
atlas.add("filled", (W, H), cell(3.5, 5, 0.52, 1, 4))
atlas.add("mini_line", (W, H), cell(8, 6, 0.3, 1, 6))
atlas.add("mini_square", (W, H), cell(6, 6, 0.4, 0.9, 4))
DRAWINGS = [atlas]
