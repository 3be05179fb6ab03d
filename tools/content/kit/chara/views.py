"""The pictures that the game shows of one character, of a person or a beast."""
from dataclasses import replace

from kit.chara.beasts import BEASTS, Beast
from kit.chara.head import FACES
from kit.chara.people import FOES, PEOPLE
from kit.chara.who import feet, figure
from kit.form import *

EVERYONE = PEOPLE + sorted(FOES + BEASTS, key=lambda who: who.id)

# The home picture is 440 x 600 with the face at the same place for everyone, so that the faces can be laid over it.
HOME, HOME_FACE, HOME_SCALE = (440, 600), (220, 190), 1.2
FACE_PART = (-48, -30, 96, 92)  # x, y, width, height of a face sprite, from the middle of the face
FACE_MIDDLE = FACE_PART[1] + FACE_PART[3] / 2
FACE_EDGE = 48  # pixels around an atlas of faces, so that they are lit as the home picture is
GIANTS = {1000013000, 1000014000}  # the lord of the forest and the keeper of the belfry
GIANT = 1.45


def portrait(who, mood="calm"):
    """Head and shoulders with empty hands, the face's middle at the origin and about 80 wide."""
    if isinstance(who, Beast):
        x, y, size = who.face
        return group(who.draw(), (-x * 150 / size, -y * 150 / size), 150 / size)
    return figure(replace(who, weapon="", arm="down", free=""), mood)


def home(who, mood="calm", shown="home"):
    if isinstance(who, Beast):
        _, y, size = who.face
        top = 60 if who.id in GIANTS else 110
        top = min(top, 325 - 1.05 * (y + 0.3 * size))  # the whole face is seen above a story's window
        return group(who.draw(), (2, top), 1.05)
    size = min(0.3 + 0.8 * who.stance.tall, 1)  # children are smaller, around the same middle of a face sprite
    x, y = HOME_FACE
    return group(figure(who, mood, shown=shown), (x, y + FACE_MIDDLE * (1 - size)), HOME_SCALE * size)


def add_home(atlas, who):
    """The home picture, and for people the faces that are laid over it."""
    size = GIANT if who.id in GIANTS else 1
    x, y, w, h = FACE_PART
    height = HOME[1] / 2 - HOME_FACE[1] - FACE_MIDDLE  # at which faces lie above the middle, also on a larger picture
    room = HOME[0] * size, HOME[1] * size - 2 * height * (size - 1)
    atlas.add(f"{who.id}_Home", room, group(home(who), scale=size))
    if isinstance(who, Beast):
        return
    for number, mood in enumerate(FACES, 1):
        face = group(home(who, mood, "face"), ((-HOME_FACE[0] - x) * size, (-HOME_FACE[1] - y) * size), size)
        atlas.add(f"{who.id}_Face_{number}", (w * size, h * size), face)


def bust(who):
    """260 x 260."""
    return group(portrait(who), (130, 134))


def ground(who, size):
    """The colours behind a face in a square."""
    light = mix(who.cloth, "#FFFFFF", 0.45)
    return rect(
        -2, -2, size + 4, size + 4, fill=down(mix(light, who.second, 0.25), mix(who.cloth, DEEP, 0.45))
    ) + circle(size * 0.5, size * 0.39, size * 0.52, round_(("#FFFFFF", 0, 0.5), ("#FFFFFF", 1, 0)))


def icon(who, size=88, near=1.0):
    """A square; `near` shows less around the face."""
    near = 1 if isinstance(who, Beast) else near
    return ground(who, size) + group(portrait(who), (size / 2, size * 0.534), 0.6 * near * size / 88)


def full(who):
    """From head to foot: 400 x 620."""
    if isinstance(who, Beast):
        return ellipse(200, 590, 150, 18, "#000000", 'opacity=".25"') + group(who.draw(), (-1, 208), 0.96)
    x, y = feet(who)
    return ellipse(200, 598, 96, 12, "#000000", 'opacity=".25"') + group(
        figure(who), (200 - x * 0.74, 600 - y * 0.74), 0.74
    )
