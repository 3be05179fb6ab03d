"""What rushes by behind a secret skill, in each element. Left and right edge fit together."""
import random

from battle.particles import ELEMENTS
from kit.draw import *

WIDTH, HEIGHT = 480, 270


def rush(e):
    chance = random.Random(e.name)
    marks = ""
    for i in range(70):
        x, y = chance.uniform(0, WIDTH), chance.uniform(0, HEIGHT)
        colour = mix(e.colour, e.light, chance.random() ** 2)
        if i < 46:
            paint = across((colour, 0, 0), (colour, 0.5, round(chance.uniform(0.15, 0.6), 1)), (colour, 1, 0))
            marks += ellipse(x, y, chance.uniform(60, 200), chance.uniform(0.5, 7 if i < 14 else 1.6), paint)
        else:
            marks += path(star(x, y, chance.uniform(2, 5), 0.8, 4), colour)
    middle = mix(e.dark, e.colour, 0.5)
    sky = rect(0, 0, WIDTH, HEIGHT, fill=down(mix(e.dark, INK, 0.6), e.dark, (middle, 0.55), (e.dark, 0.8), mix(e.dark, INK, 0.6)))
    return sky + "".join(group(marks, (shift, 0)) for shift in (-WIDTH, 0, WIDTH))


DRAWINGS = [Picture(f"SpecialBG/{e.name}", (WIDTH, HEIGHT), rush(e), scale=1) for e in ELEMENTS]
