"""The parts of everyone's figure, an atlas for each id: what Person.figure puts together.

They are the small figures of the character pictures, cut at the neck. In them the face's middle is at the origin and the
feet are at 200.
"""
from kit.chara.people import PEOPLE
from kit.chara.who import _tilted, dressed, head
from kit.draw import Atlas, ellipse, group

SCALE = 0.65
FACES = ["calm", "smile", "sorrow", "quiet", "surprise"]


def parts(who):
    atlas = Atlas(str(who.id), scale=1.5)

    def add(name, body, left, top, right, bottom):
        size = ((right - left) * SCALE, (bottom - top) * SCALE)
        atlas.add(name, size, group(body, (-left * SCALE, -top * SCALE), SCALE))

    add("Body", f'<use xlink:href="#{dressed(who, True)}"/>', -135, -135, 135, 215)
    for mood in FACES:
        add(f"Head_{mood}", _tilted(who, head(who, mood, True)), -100, -155, 100, 85)
    atlas.add("Shadow", (96, 20), ellipse(48, 10, 47, 9, "#000000", 'opacity=".28"'))
    return atlas


DRAWINGS = [parts(who) for who in PEOPLE]
