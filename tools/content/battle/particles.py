"""Effects as lists of particle systems. The origin is at a unit's feet, y goes up, a figure is 140 high; a blow comes
from the right."""
from collections import namedtuple

CHEST, HEAD = 65, 135
FADE, PULSE = "#FFFFFFFF, #FFFFFFFF, #FFFFFF00", "#FFFFFF00, #FFFFFFFF, #FFFFFFFF, #FFFFFFC0, #FFFFFF00"
FLAT = 0.42  # what lies on the ground is seen this high

Element = namedtuple("Element", "name light colour dark piece")
ELEMENTS = [  # by their numbers
    Element("Plain", "#FFF6D8", "#FFC860", "#3A2C5E", "spark"),
    Element("Fire", "#FFE27A", "#FF5A1E", "#4A0E12", "flame"),
    Element("Water", "#D8F6FF", "#3A9CFF", "#0A2054", "drop"),
    Element("Ground", "#F4DCA0", "#C08A44", "#33220F", "rock"),
    Element("Wind", "#E4FFD8", "#48D884", "#0A3430", "leaf"),
    Element("Shine", "#FFFFFF", "#FFD83E", "#4A3A1A", "spark"),
    Element("Dark", "#E2B8FF", "#8A3AE0", "#140826", "smoke"),
]


def _text(value):
    if isinstance(value, bool):
        return str(value).lower()
    return " ".join(map(_text, value)) if isinstance(value, tuple) else value if isinstance(value, str) else f"{value:g}"


def system(sprite, colour, size, life, y=0, x=0, **more):
    """`more` are values of ParticleSystem. Where it takes a range, one number will do."""
    values = {"position": (x, y), "sprites": f"Sprites/Battle/Particles/{sprite}", "color": colour, "particleSize": size,
              "life": life, "speed": 0, "colors": FADE, **more}
    for name in ("particleSize", "life", "speed", "spin", "particleTurn"):
        if name in values and not isinstance(values[name], tuple):
            values[name] = (values[name],) * 2
    return f'<ParticleSystem name="{sprite}" ' + " ".join(f'{name}="{_text(v)}"' for name, v in values.items()) + "/>\n"


def one(sprite, colour, size, life, y=CHEST, **more):
    """A single picture that grows and goes."""
    return system(sprite, colour, size, life, y, **{"bursts": "0 1", "sizes": "0.5, 0.95, 1.05, 1.1", **more})


def spray(sprite, colour, count, size, speed, life=(0.25, 0.45), y=CHEST, **more):
    return system(sprite, colour, size, life, y, **{"bursts": f"0 {count}", "speed": speed, "drag": 3, **more})


def rise(sprite, colour, rate, size, speed=(70, 150), life=(0.35, 0.55), y=10, width=42, **more):
    """Up from around the feet for 0.4 seconds; with a speed below 0 down."""
    return system(sprite, colour, size, life, y, **{"rate": rate, "duration": 0.4, "shape": "box", "extent": (width, 10, 0),
                                                    "spread": 8, "speed": speed, "colors": PULSE, **more})


def inward(sprite, colour, size=(12, 24), y=CHEST, **more):
    return system(sprite, colour, size, 0.28, y, **{"rate": 60, "duration": 0.3, "shape": "ring", "extent": (95, 95, 0),
                                                    "speed": -320, "colors": PULSE, **more})


def ground(sprite, colour, size=170, life=0.7, **more):
    return one(sprite, colour, size, life, 0, **{"stretch": FLAT, **more})


def flash(colour, size=190, life=0.25, y=CHEST, **more):
    return one("glow", colour, size, life, y, glow=True, **more)


def pillar(colour, width=110, height=240, life=0.7, **more):
    return one("pillar", colour, width, life, height * 0.42, stretch=height / width, colors=PULSE, sizes="1", glow=True, **more)


def sparks(e, count=12, **more):
    return spray("streak", e.light, count, (12, 20), (260, 560), color2=e.colour, pointsAhead=True, stretch=2.6, **more)


def pieces(e, count=8, **more):
    falls = {"drop": -700, "rock": -900, "flame": 320}.get(e.piece, 0)
    turning = {"spin": (-400, 400)} if e.piece in ("rock", "leaf") else {}
    return spray(e.piece, e.colour, count, (20, 38), (140, 340), (0.3, 0.45), color2=e.light, gravity=(0, falls, 0), **turning, **more)


def template(name, systems, tilt=0, is_state=False):
    """`tilt` leans it back towards the camera's up, for those that the game doesn't turn. A state waits to be shown, and
    is sorted among the figures by its distance: it stands a little before its unit."""
    place = 'position="0 10" z="-30"' if is_state else f'turn="{tilt} 0 0"'
    return (f'<Node name="{name}" active="{_text(not is_state)}">\n<Node name="Place" {place}>\n'
            + "".join(systems) + "</Node>\n</Node>\n")
