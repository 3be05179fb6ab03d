"""The effects that directions name. Type 10 to 16 has the same ones in each element; type 20 has help and harm."""
from battle.particles import *

SHORT = 0.45  # what strikes is gone when the stage is left


def cut(e, turn):
    swing = dict(particleTurn=turn, spin=170, sizes="0.8, 1, 1.05")
    return [one("arc", e.colour, 230, 0.24, **swing), one("arc", "#FFFFFF", 195, 0.18, **swing), *impact(e)]


def impact(e, size=120):
    return [flash(e.colour, size * 1.7), one("burst", e.light, size, 0.14, particleTurn=(0, 90)), sparks(e), pieces(e, 6)]


def flying(sprite, colour, size, e, **more):
    """It is moved by the direction and leaves a trail."""
    return [system("glow", e.colour, size * 0.55, 0.2, rate=110, loop=True, inWorld=True, sizes="1, 0.2"),
            system(e.piece, e.colour, (14, 28), 0.28, rate=50, loop=True, inWorld=True, speed=(20, 90), color2=e.light),
            one(sprite, colour, size, 3, 0, sizes="1", **more)]


def spell(e):
    """What only this element does."""
    quick = dict(duration=0.2, life=(0.2, 0.3))
    return {
        "Plain": [one("spark", e.light, 260, 0.35, spin=200), one("ring", e.colour, 230, 0.35), pieces(e, 12)],
        "Fire": [ground("orb", "#FF5A1EB0", 190, SHORT), rise("flame", "#E82A10", 110, (60, 105), (220, 520), y=25, color2="#FF8A1E", **quick),
                 rise("flame", e.light, 60, (36, 64), (160, 400), y=20, width=22, glow=True, **quick)],
        "Water": [ground("ring", e.light, 240, SHORT), pillar(e.colour, 130, 260, SHORT),
                  spray("shard", e.colour, 7, (70, 125), (280, 520), SHORT, 15, spread=110, pointsAhead=True, drag=8, color2=e.light),
                  spray("drop", e.light, 18, (12, 24), (320, 620), SHORT, 20, spread=100, gravity=(0, -1500, 0), color2=e.colour)],
        "Ground": [ground("crack", e.dark, 260, SHORT), spray("smoke", "#B89A6A", 9, (60, 100), (120, 300), SHORT, 12, spread=190),
                   spray("shard", e.colour, 4, (100, 150), (300, 520), SHORT, 10, spread=70, pointsAhead=True, drag=9),
                   spray("rock", e.colour, 12, (20, 46), (380, 680), SHORT, 15, spread=110, gravity=(0, -1700, 0), spin=(-400, 400))],
        "Wind": [rise("ring", e.colour, 55, (130, 170), (480, 620), width=8, stretch=0.3, sizes="0.45, 1.3", color2=e.light, **quick),
                 one("swirl", e.light, 220, SHORT, spin=1000), pieces(e, 16)],
        "Shine": [pillar(e.colour, 150, 460, SHORT), ground("ring", e.light, 240, SHORT), pieces(e, 12),
                  system("bolt", e.light, (260, 300), 0.09, 135, bursts="0 1, 0.07 1, 0.14 1, 0.21 1", particleTurn=(-14, 14), color2=e.colour)],
        "Dark": [one("swirl", e.colour, 270, SHORT, spin=-700), one("orb", e.dark, 170, SHORT, sizes="0.3, 1, 1, 0.9, 0.2"),
                 one("ring", e.light, 170, SHORT, sizes="0.3, 0.9, 0.9, 0.8, 1.6"), inward("streak", e.light, pointsAhead=True, stretch=3, duration=0.15)],
    }[e.name]


def elemental(e):
    return {
        "Slash": cut(e, -15),
        "Slash2": cut(e, 150),
        "Pierce": [one("streak", e.light, 60, 0.2, particleTurn=90, stretch=5), one("ring", e.colour, 70, 0.3, stretch=2.2), *impact(e, 100)],
        "Smash": [ground("ring", e.light, 240, 0.35), one("ring", e.colour, 190, 0.25), *impact(e, 190),
                  spray("star", e.light, 5, (18, 30), (240, 380), spin=(-400, 400))],
        "Bite": [*(one("fangs", "#FFFFFF", 130, 0.28, CHEST + 62 * side, speed=-480 * side, spread=0, drag=9, particleTurn=90 - 90 * side, sizes="1")
                   for side in (1, -1)), *impact(e)],
        "Arrow": flying("arrow", e.light, 92, e),
        "Shot": flying("streak", e.light, 40, e, particleTurn=90, stretch=2.6),
        "Bolt": [*flying("orb", e.colour, 66, e), one("spark", "#FFFFFF", 74, 3, 0, sizes="1", spin=600)],
        "Muzzle": [one("burst", e.light, 90, 0.1, 0), spray("smoke", "#D8D8D8", 4, (26, 46), (40, 120), y=0)],
        "Spell": [flash(e.colour, 260, 0.35), *spell(e)],
        "Finish": [flash(e.light, 520, 0.4), pillar(e.colour, 190, 520, 0.7), ground("ring", e.light, 460, 0.6), one("burst", e.light, 330, 0.2),
                   one("ring", e.colour, 400, 0.45), sparks(e, 22), rise(e.piece, e.colour, 60, (22, 46), (200, 460), width=80, color2=e.light)],
        "Crack": [ground("crack", e.dark, 300, 0.7, sizes="0.7, 1, 1, 1"), ground("crack", e.colour, 240, 0.5, glow=True)],
        "Circle": [ground("circle", e.colour, 190, 0.8, colors=PULSE), ground("circle", e.light, 190, 0.8, colors=PULSE, glow=True),
                   rise("streak", e.light, 36, (8, 14), (160, 300), width=60, stretch=4, color2=e.colour)],
        "Aura": [pillar(e.colour, 150, 300, 0.8), inward("spark", e.light, (16, 32), duration=0.5),
                 rise(e.piece, e.colour, 36, (20, 40), (120, 260), width=60, duration=0.5, color2=e.light)],
        "Gleam": [system("glow", e.colour, 56, 0.22, rate=70, loop=True, inWorld=True, sizes="1, 0.2", glow=True),
                  one("spark", e.light, 64, 3, 0, sizes="1", spin=400)],
    }


LIFE, HARM, HELP = Element("", "#E0FFE8", "#3AE084", "", "cross"), Element("", "#D8A8FF", "#6A1EB0", "#1E0A36", "smoke"), ELEMENTS[5]
OTHERS = {
    "Heal": [ground("circle", LIFE.colour, 160, 0.8, stretch=0.6), pillar(LIFE.colour, 120, 280, 0.8),
             rise("spark", LIFE.light, 40, (16, 34), (-200, -110), y=170), rise("cross", LIFE.light, 18, (20, 34), color2=LIFE.colour)],
    "Help": [rise("ring", HELP.colour, 9, 140, 260, 0.45, width=0, stretch=FLAT), flash(HELP.colour, 230, 0.6),
             rise("streak", HELP.light, 40, (10, 16), (220, 360), stretch=4, color2=HELP.colour)],
    "Curse": [ground("circle", HARM.colour, 170, 0.8, stretch=0.6), rise("flame", HARM.dark, 44, (44, 76), (90, 220), color2=HARM.colour),
              one("swirl", HARM.colour, 190, 0.6, spin=-500), one("skull", HARM.light, 84, 0.7, 95, speed=50, spread=0, colors=PULSE)],
    "Mote": flying("spark", "#FFFFFF", 60, HELP, spin=400),
    "LifeMote": flying("spark", LIFE.light, 60, LIFE, spin=400),
    "Wisp": flying("skull", HARM.light, 50, HARM),
}

FILES = {f"{10 + number}/{name}.prefab": template(name, systems, 25)
         for number, element in enumerate(ELEMENTS) for name, systems in elemental(element).items()}
FILES.update({f"20/{name}.prefab": template(name, systems, 45) for name, systems in OTHERS.items()})
