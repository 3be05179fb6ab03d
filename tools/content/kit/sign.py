"""The table of signs: name -> a function that draws it in a fill and a darker tone, about the origin within 24 x 24."""
from kit.draw import *

SIGNS = {}


def sign(name):
    def keep(draw):
        SIGNS[name] = draw
        return draw

    return keep


def stroke(d, colour, width=2.0, more=""):
    return path(d, stroke=colour, width=width, more=more)
