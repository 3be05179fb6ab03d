"""The effects that the game itself shows: what befalls a unit, what stays on it, its defeat, and what lies on a cell."""
from battle.particles import *

GREEN, MINT, GOLD, RED, BLUE = "#4AE08A", "#C8FFE0", "#FFD83E", "#FF4A3E", "#5A8CFF"
VENOM, BANE, NIGHT, BLOOD, STONE, WHITE = "#B060E8", "#7A1EA8", "#2A1048", "#D81E32", "#A8A8A0", "#FFFFFF"


def healing(colour, rate):
    return [ground("ring", colour), pillar(colour), rise("cross", MINT, rate, (18, 30), color2=colour),
            rise("spark", WHITE, 24, (12, 24), glow=True)]


def poisoning(colour, *more):
    return [rise("smoke", colour + "B0", 22, (50, 80), (30, 90), y=30), rise("bubble", colour, 30, (16, 34), y=35, color2="#E0B8FF"), *more]


def bleeding(count):
    cuts = [one("arc", BLOOD, 130, 0.35, particleTurn=turn, delay=0.1 * i) for i, turn in enumerate((0, 250)[:count])]
    return [*cuts, spray("drop", BLOOD, 9 * count, (12, 22), (140, 300), (0.4, 0.7), gravity=(0, -700, 0), drag=1)]


def raising(colour):
    return [ground("ring", colour), pillar(colour), rise("chevron", colour, 20, (26, 40), (170, 240), color2="#FFF0C0")]


def mark(sprite, colour, size=64, y=HEAD):
    return one(sprite, colour, size, 0.85, y, sizes="0.3, 1.2, 1, 1, 1, 1, 1")


HITS = {
    "regenerate": healing(GREEN, 10),
    "high_regenerate": [*healing("#3AD8D0", 22), ground("circle", MINT)],
    "hidden": [spray("smoke", "#C8CCDC", 14, (60, 100), (80, 220), (0.5, 0.85), color2="#6A6E88"), pieces(ELEMENTS[4])],
    "silence": [one("ring", BLUE, 170, 0.4, 95, sizes="1.2, 0.6, 0.2"), mark("silence", WHITE, 76)],
    "petrifaction": [inward("rock", STONE, (20, 36)), ground("crack", "#4A4A48"),
                     spray("shard", STONE, 6, (50, 80), (60, 130), 0.55, 20, spread=130, pointsAhead=True, delay=0.3, drag=5)],
    "poison": poisoning(VENOM),
    "deadly_poison": poisoning(BANE, mark("skull", VENOM)),
    "stun": [one("burst", GOLD, 130, 0.2, 120), spray("star", GOLD, 7, (22, 34), (160, 260), (0.6, 0.8), 120, spin=(-300, 300))],
    "curse": [ground("circle", BANE), rise("flame", NIGHT, 34, (40, 66), color2=BANE), mark("skull", "#D8B8FF", 80, 90)],
    "bleeding": bleeding(1),
    "major_bleeding": bleeding(2),
    "sleep": [rise("bubble", "#B8D8FF", 16, (20, 44), (20, 60), y=70),
              rise("sleep", "#9AB8FF", 9, (26, 42), 70, 0.6, 115, 24, direction=65)],
    "palsy": [flash(GOLD), system("bolt", GOLD, (90, 140), 0.1, CHEST, rate=30, duration=0.6, particleTurn=(0, 360), shape="circle",
                                  extent=(26, 40, 0), color2=WHITE)],
    "revive": [ground("circle", GOLD, 200, 0.95), pillar("#FFE9A0", 140, 380, 0.95),
               rise("feather", WHITE, 26, (22, 36), (-130, -60), (0.5, 0.6), 190, 64, spin=(-160, 160))],
    "heal": healing(GREEN, 20),
    "buff_red": raising(RED),
    "buff_yellow": raising(GOLD),
    "ethna": [ground("ring", "#8AE8FF"), rise("bubble", "#A8F0FF", 30, (14, 30), (120, 220)), rise("spark", WHITE, 24, (18, 34), y=60)],
    "dispel": [one("dome", GOLD, 160, 0.25, sizes="1"), one("ring", WHITE, 220, 0.35, delay=0.2),
               spray("shard", GOLD, 14, (16, 30), (220, 420), (0.4, 0.6), delay=0.2, spin=(-500, 500), color2=WHITE)],
    "debuff": [ground("ring", BLUE, sizes="1.2, 0.8, 0.4"),
               rise("chevron", BLUE, 20, (26, 40), (-240, -170), y=150, particleTurn=180, color2=VENOM)],
    "miss": [mark("miss", WHITE, 190, 170), spray("streak", WHITE, 6, 22, (300, 500), y=110, direction=0, spread=14, pointsAhead=True, stretch=5)],
    "barrier": [one("dome", "#7AD8FF", 175, 0.85, sizes="0.4, 1.08, 1, 1, 1, 1"), flash("#7AD8FF"), ground("ring", WHITE)],
    "explosion": [spray("smoke", "#3A2A2A", 10, (70, 110), (90, 220), (0.6, 0.9)), pieces(ELEMENTS[1], 18), one("burst", "#FFE27A", 240, 0.25),
                  flash("#FF7A2E", 320, 0.4), sparks(ELEMENTS[1], 16), ground("ring", "#FFB060", 280, 0.4)],
}


def lasting(sprite, colour, rate, size, speed=(25, 50), **more):
    return rise(sprite, colour, rate, size, speed, (0.9, 1.3), **{"loop": True, "width": 34, **more})


def standing(sprite, colour, size, y, **more):
    """It seems to stay: each picture fades into the next."""
    return system(sprite, colour, size, 1.6, y, **{"loop": True, "duration": 0.8, "bursts": "0 1", "colors": PULSE, **more})


STATES = {
    "regenerate": [lasting("cross", MINT, 4, (20, 28), y=30, color2=GREEN)],
    "high_regenerate": [lasting("cross", MINT, 6, (20, 32), y=30, color2="#3AD8D0"), standing("ring", "#3AD8D0", 110, 12, stretch=FLAT)],
    "hidden": [lasting("smoke", "#8A90B0B0", 7, (60, 90), (10, 40), y=45)],
    "silence": [standing("silence", WHITE, 40, HEAD - 22, x=22)],
    "petrifaction": [standing("shard", STONE, size, 14 + size / 3, x=x, particleTurn=-x * 0.7) for x, size in ((-30, 56), (30, 62), (-4, 46))],
    "poison": [lasting("bubble", VENOM, 5, (18, 32), y=100)],
    "deadly_poison": [lasting("bubble", BANE, 7, (20, 36), y=90), lasting("skull", VENOM, 0.9, 38, y=120)],
    "stun": [system("star", GOLD, (22, 30), 0.8, HEAD + 8, loop=True, rate=6, shape="ring", extent=(40, 10, 0), spin=240, colors=PULSE)],
    "curse": [lasting("flame", NIGHT, 6, (24, 40), y=25, color2=BANE)],
    "bleeding": [lasting("drop", BLOOD, 4, (18, 24), (-60, -40), y=85)],
    "major_bleeding": [lasting("drop", BLOOD, 7, (20, 30), (-70, -45), y=90), standing("orb", "#A8102090", 90, 12, stretch=FLAT)],
    "sleep": [lasting("sleep", "#B8D0FF", 1.8, 34, 28, y=HEAD - 32, x=14, width=2, direction=78, sizes="0.5, 1.2")],
    "avoid": [standing("swirl", "#B8FFE8B0", 120, 50, spin=260)],
}


def cell(sprite, colour, plate=None, air=None, size=140):
    """A cell is 100 wide, and these are shown at 0.42 of their size."""
    sprites = "Sprites/Battle/Particles"
    return [f'<Image name="Plate" turn="90 0 0" size="226 206" taps="false" sprite="{sprites}/plate" color="{plate or colour}"/>\n',
            f'<Image name="Sign" turn="90 0 0" size="{size} {size}" taps="false" sprite="{sprites}/{sprite}" color="{colour}"/>\n',
            air or lasting("spark", colour, 5, (30, 56), (50, 110), extent=(95, 0, 95), color2=WHITE)]


def falling_dark(y, x):
    """It closes in around one who lies in the light, and stays until the last word is read."""
    dark = {"y": y, "x": x, "bursts": "0 1"}
    return [system("dusk", "#07071E", 900, 0.5, colors="#FFFFFF00, #FFFFFFFF", **dark),
            system("dusk", "#07071E", 900, 3600, colors="#FFFFFFFF", delay=0.5, **dark)]


DUST = lasting("smoke", "#30303A70", 3, (70, 110), (8, 24), extent=(80, 0, 80))  # nothing that tempts
CELLS = {"attackup": cell("sword", "#FF8A5A"), " defenseup": cell("shield", "#7AB8FF"),  # sic
         "heal": cell("cross", "#6AF0A0"), "damage": cell("skull", "#C878FF"), "stop": cell(
             "load", WHITE, "#7A7A86", DUST, 226
         )}

FILES = {
    **{f"StatusAilment/hit_{name}.prefab": template(f"hit_{name}", systems) for name, systems in HITS.items()},
    **{f"StatusAilment/state_{name}.prefab": template(f"state_{name}", systems, is_state=True) for name, systems in STATES.items()},
    **{f"MapEffect/field_{name}.prefab": template(f"field_{name}", systems) for name, systems in CELLS.items()},
    "MapEffect/hit_place_effect.prefab": template(
        "hit_place_effect", [ground("circle", MINT, 150, 0.9, stretch=0.7), pillar(MINT), rise("spark", WHITE, 40, (14, 28))], 45),
    "90/Eff_dead.prefab": template(
        "Eff_dead", [spray("smoke", "#4A3E78", 9, (50, 80), (70, 180), (0.4, 0.55), 30), flash("#C8D8FF", 220, 0.3, 30),
                     ground("ring", WHITE, 210, 0.4), rise("spark", "#D8E4FF", 90, (14, 30), (180, 380), (0.25, 0.4), duration=0.2)], 45),
    # Over the body, which lies behind where the unit stood.
    "90/Eff_dead_loop.prefab": template(
        "Eff_dead_loop", [*falling_dark(0, 50), lasting("spark", "#D8E4FF", 16, (10, 24), (50, 120), x=54, y=0, width=70, glow=True),
                           standing("glow", "#8AA0FF58", 200, 5, x=46, glow=True)], 45),
}
