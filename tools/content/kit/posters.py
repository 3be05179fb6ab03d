"""Banners: a place, those who stand in it, and large lettering, in a gold edge."""
from dataclasses import replace

from kit.chara.views import EVERYONE, Beast, figure, portrait
from kit.places import clouds, day, halls, night
from kit.places.arena import *
from kit.skins import GOLD_DARK, GOLD_DOWN, corners
from kit.things import *

WHO = {who.id: who for who in EVERYONE}
LETTERS = down("#FFFDF0", ("#FFE9A8", 0.34), ("#E8B24E", 0.6), ("#FFF0BC", 0.7), ("#C88A36", 1))


def cover(body, w, h, low=0.62):
    """A landscape cut to a size; `low` is the height of the part that shows."""
    scale = max(w / WIDTH, h / HEIGHT)
    return group(body, ((w - WIDTH * scale) / 2, (h - HEIGHT * scale) * low), scale)


def distant(body, air="#5A5CA8", amount=0.25):
    """Further away: part of its colour is that of the air."""
    rows = "".join(
        f"{' '.join(str(int(i == k) * (1 - amount)) for i in range(3))} 0 {c / 255 * amount:.3f} "
        for k, c in enumerate(rgb(air))
    )
    tint = define(
        '<filter x="-.1" y="-.1" width="1.2" height="1.2" color-interpolation-filters="sRGB">'
        f'<feColorMatrix values="{rows}0 0 0 1 0"/></filter>'
    )
    return f'<g filter="url(#{tint})">{body}</g>'


def person(number, x, y, scale=1.0, mood="calm", turn=None, armed=True, free=""):
    """The face's middle at x, y. `turn` is where the head looks, see Build. Who isn't `armed` hides no neighbour.
    `free` is another pose of the free arm, see Body."""
    who = WHO[number]
    if isinstance(who, Beast):
        size = 150 / who.face[2] * scale
        return group(who.draw(), (x - who.face[0] * size, y - who.face[1] * size), size)
    if turn is not None:
        who = replace(who, face=who.face._replace(turn=turn))
    if free:
        who = replace(who, free=free)
    return group(figure(who, mood) if armed else portrait(who, mood), (x, y), scale)


def crowd(people, air="#5A5CA8"):
    """People in depth: the last is the leader, large in front; of three and more the others look away from the middle,
    and the air lies before them."""
    if len(people) < 3:
        return "".join(person(*row) for row in people)
    *others, (number, x, y, size, *mood) = people
    out = ""
    for friend, fx, fy, small, *face in others:
        aside = fx + (fx - x) * 0.06, fy - 8, small * 0.92
        look = *(face or ["calm"]), -0.8 if fx < x else 0.8
        out += distant(person(friend, *aside, *look, armed=len(people) < 4), air, 0.11)
    return out + person(number, x, y + 14, size * 1.14, *mood)


def scene(place, people):
    """People before a place, as large as the screen."""
    return place + crowd(people) + rect(0, 480, WIDTH, 195, fill=down((DEEP, 0, 0), (DEEP, 1, 0.6))) + vignette(0.3)


def lettering(x, y, words, size, anchor="middle", fill=LETTERS, edge="#141238"):
    back = text(x, y + size * 0.05, words, size, edge, SERIF, anchor, edge, size * 0.28)
    return back + text(x, y, words, size, fill, SERIF, anchor)


def fitting(words, room, size):
    """The size at which the words fit, Latin letters being half as wide."""
    width = sum(1.0 if ord(letter) > 255 else 0.6 for letter in words)
    return min(size, room / width)


def edged(w, h, body):
    inner = f"<g {clip(rect(2, 2, w - 4, h - 4, 7, '#000'))}>{body}</g>"
    return (
        rect(0, 0, w, h, 9, GOLD_DOWN)
        + inner
        + rect(2, 2, w - 4, h - 4, 7, stroke=GOLD_DARK, width=1)
        + corners(3, 3, w - 6, h - 6, 20)
    )


def picture(w, h, place, people, title, below):
    """A large one: people side by side, the lettering at their feet."""
    body = cover(place, w, h) + crowd(people)
    body += rect(0, h * 0.5, w, h * 0.5, fill=down((DEEP, 0, 0), (DEEP, 0.5, 0.8), (DEEP, 1, 0.95)))
    size, small = fitting(title, w * 0.8, h * 0.15), fitting(below, w * 0.8, h * 0.058)
    return edged(
        w,
        h,
        body
        + lettering(w / 2, h * 0.84, title, size)
        + text(w / 2, h * 0.93, below, small, "#FFFFFF", SANS, edge="#141238", width=3),
    )


def poster(w, h, place, people, title, below="", tone=DEEP, low=0.62, right=True):
    """Lettering on the one side, people (id, place from the other edge, face height, size, mood) on the other."""
    room = w * 0.58
    x = w - room / 2 - 10 if right else room / 2 + 10
    size = fitting(title, room - 34, h * 0.27)
    small = fitting(below, room - 34, max(h * 0.125, 12)) if below else 0
    veil = ((tone, 0, 0), (tone, 0.42, 0.62), (tone, 1, 0.88))
    body = cover(place, w, h, low) + rect(
        0, 0, w, h, fill=across(*(veil if right else [(c, 1 - p, o) for c, p, o in veil[::-1]]))
    )
    body += "".join(person(number, px if right else w - px, py, s, *mood) for number, px, py, s, *mood in people)
    y = h * 0.5 + size * (0.08 if below else 0.36)
    body += lettering(x, y, title, size)
    if below:
        body += path(f"M{x - room * 0.36} {y + size * 0.36}H{x + room * 0.36}", stroke="#E8C878", width=1.2) + text(
            x, y + size * 0.36 + small * 1.4, below, small, "#FFFFFF", SANS, edge="#141238", width=3
        )
    return edged(w, h, body)
