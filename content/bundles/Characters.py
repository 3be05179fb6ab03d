"""Everyone's pictures: square icons, the whole figure, the close one that flashes by in battle, the one at home."""
from kit.chara.views import *


def cutin(who):
    """640 x 360, leaning forward."""
    if isinstance(who, Beast):
        return group(who.draw(), (120, -40), 1.05)
    return group(figure(who, "resolve"), (330, 186), 1.85, -6)


def home_atlas(who):
    atlas = Atlas(f"CharaIllust/Home/{who.id}_HomeAtlas", scale=1.5)
    add_home(atlas, who)
    return atlas


DRAWINGS = [
    drawing
    for who in EVERYONE
    for drawing in (
        Picture(f"Icon/CharaBase/{who.id}_IconCharaBase", (88, 88), icon(who)),
        Picture(f"Icon/CharaMini/{who.id}_IconCharaMini", (44, 44), icon(who, 44, 1.25)),
        Picture(f"CharaIllust/FullBody/{who.id}_FullBody", (400, 620), full(who), scale=1.5),
        Picture(f"CharaIllust/Cutin/{who.id}_Cutin", (640, 360), cutin(who), scale=1.25),
        home_atlas(who),
    )
]
