"""Everyone's pictures: square icons, the whole figure, the close one that flashes by in battle, the one at home."""
from kit.chara.views import *
from kit.things import ELEMENTS


ELEMENT_TONES = dict(ELEMENTS.values())


def cutin(who):
    """960 x 360: a face that shouts, before a light in the colour of its element."""
    tone = ELEMENT_TONES[who.element]
    light = ellipse(480, 180, 480, 300, round_((shade(tone, 0.3), 0, 0.95), (tone, 0.5, 0.7), (tone, 1, 0)))
    rays = "".join(
        path(f"M{x} 0L{x + w} 0L{x + w - 130} 360L{x - 130} 360z", "#FFFFFF", more=f'opacity="{o}"')
        for x, w, o in [(190, 30, 0.05), (300, 14, 0.14), (344, 40, 0.09), (690, 26, 0.14), (740, 60, 0.07)]
    )
    if isinstance(who, Beast):
        return light + rays + group(portrait(who), (430, 190), 2.8)
    place = ((460, 250), 1.76, -4) if who.back == "hare" else ((460, 176), 2.7, -9)  # with the ears of her hair
    return light + rays + group(portrait(who, "anger"), *place)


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
        Picture(f"CharaIllust/Cutin/{who.id}_Cutin", (960, 360), cutin(who), scale=1.25, busy=True),
        home_atlas(who),
    )
]
