"""Everyone's pictures: square icons, the whole figure, the close one that flashes by in battle, the one at home."""
from kit.chara.views import *
from kit.things import ELEMENTS


ELEMENT_TONES = dict(ELEMENTS.values())


def cutin(who):
    """640 x 360: a face that shouts, before a light in the colour of its element."""
    if isinstance(who, Beast):
        return group(who.draw(), (120, -40), 1.05)
    tone = ELEMENT_TONES[who.element]
    light = rect(
        0,
        0,
        640,
        360,
        fill=across((tone, 0, 0), (tone, 0.3, 0.75), (shade(tone, 0.2), 0.5, 0.9), (tone, 0.75, 0.7), (tone, 1, 0)),
    )
    rays = "".join(
        path(f"M{x} 0L{x + w} 0L{x + w - 130} 360L{x - 130} 360z", "#FFFFFF", more=f'opacity="{o}"')
        for x, w, o in [(170, 14, 0.16), (214, 40, 0.1), (470, 26, 0.16), (520, 60, 0.08)]
    )
    return light + rays + group(portrait(who, "anger"), (300, 176), 2.7, -9)


def home_atlas(who):
    atlas = Atlas(f"CharaIllust/Home/{who.id}_HomeAtlas", scale=1.5, edge=FACE_EDGE, busy=True)
    add_home(atlas, who)
    return atlas


DRAWINGS = [
    drawing
    for who in EVERYONE
    for drawing in (
        Picture(f"Icon/CharaBase/{who.id}_IconCharaBase", (88, 88), icon(who), busy=True),
        Picture(f"Icon/CharaMini/{who.id}_IconCharaMini", (44, 44), icon(who, 44, 1.25), busy=True),
        Picture(f"CharaIllust/FullBody/{who.id}_FullBody", (400, 620), full(who), scale=1.5, busy=True),
        Picture(f"CharaIllust/Cutin/{who.id}_Cutin", (640, 360), cutin(who), scale=1.25, busy=True),
        home_atlas(who),
    )
]
