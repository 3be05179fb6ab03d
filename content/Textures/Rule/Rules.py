"""Greyscale pictures along which a cover comes and goes: dark places first."""
from kit.draw import Picture, across, rect

DRAWINGS = [
    Picture("NormalLeft", (256, 64), rect(-1, -1, 258, 66, fill=across("#000000", "#FFFFFF")), scale=1),
    Picture("NormalRight", (256, 64), rect(-1, -1, 258, 66, fill=across("#FFFFFF", "#000000")), scale=1),
]
