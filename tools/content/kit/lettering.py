"""Big, shining words."""
from kit.draw import *

SHINING = down(("#FFFFFF", 0.15), ("#FFE9A8", 0.45), ("#E3A63A", 0.62), ("#FFDF8A", 0.9))


def lettering(atlas, name, words, width, size, fill=SHINING, edge="#4A2A08"):
    """Adds words that celebrate something."""
    height = round(size * 1.15)
    x, y, spacing = width / 2, size * 0.92, f'letter-spacing="{size / 22:g}"'
    atlas.add(
        name,
        (width, height),
        text(x, y + size / 24, words, size, INK, SERIF, edge=INK, width=size / 6.5, more=spacing + ' opacity=".55"')
        + text(x, y, words, size, fill, SERIF, edge=edge, width=size / 9, more=spacing),
    )
