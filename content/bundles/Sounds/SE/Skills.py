"""What weapons and elements sound like in the directions of skills."""
from sound.effects import *


def glide(seconds, start, end, half, overtones=(1, 0.4, 0.2)):
    return sweep(seconds, [(0, start), (seconds, end)], overtones) * fall(seconds, half)


def rattle(count, make, seconds=0.4):
    chance = numpy.random.RandomState(count)
    return joined(*((seconds * chance.rand(), make(chance.rand()), 0.5) for _ in range(count)))


def charging():
    up = sweep(0.55, [(0, 260), (0.55, 880)], (1, 0.3, 0.2)) * curve(0.55, (0, 0), (0.4, 1), (0.55, 0))
    return joined((0, up, 0.4), (0, gust(0.55, 600, 4000, 0.8), 0.6))


def drop(x):
    return glide(0.07, 400 + 500 * x, 1100 + 900 * x, 0.03, (1,))


def bow():
    return joined((0, played("pizzicato", (0, 50, 0.2), ring=0.2)), (0.02, gust(0.2, 1500, 6000, 0.2)))


PARTS = {  # (seconds, sound, gain), ...
    "Swing/swing_001": lambda: [(0, gust(0.18, 500, 4200), 1)],
    "Swing/bow_001": lambda: [(0, bow(), 1)],
    "Sword/sword_001": lambda: [(0, gust(0.16, 2000, 8000, 0.1), 1), (0, metal(91, 0.35, 0.06), 0.5), (0, strike(130, 0.15, 4000, 0.02), 0.7)],
    "Sword/sword_003": lambda: [(0, strike(190, 0.16, 5200, 0.02), 1), (0, glide(0.1, 1800, 500, 0.03), 0.4)],
    "Knock/knock_001": lambda: [(0, strike(110, 0.2, 2600, 0.03), 1), (0.24, strike(115, 0.2, 2800, 0.03, 5), 1)],
    "Knock/knock_002": lambda: [(0, strike(160, 0.1, 4500, 0.015), 0.8), (0.05, strike(70, 0.5, 2400, 0.07, 7), 1)],
    "Explosion/gun_001": lambda: [(0, strike(70, 0.3, 7000, 0.04), 1), (0, gust(0.3, 400, 6000, 0.03), 1.4)],
    "Skill/charge_001": lambda: [(0, charging(), 1)],
    "Skill/cutin_001": lambda: [(0, gust(0.35, 800, 7000, 0.5), 1), (0.15, metal(93, 0.7, 0.18), 0.7), (0.15, strike(55, 0.5, 900, 0.1), 0.8)],
    "Skill/plain_001": lambda: [(0, strike(100, 0.3, 3000), 0.7), (0, run("celesta", (84, 91, 96), 0.04), 0.8)],
    "Skill/fire_001": lambda: [(0, gust(0.9, 250, 2200, 0.15), 2), (0, strike(60, 0.4, 900, 0.08), 0.5),
                               (0.05, rattle(24, lambda x: strike(400 + 500 * x, 0.02, 9000, 0.003), 0.8), 1)],
    "Skill/water_001": lambda: [(0, gust(0.8, 700, 5000, 0.15), 1), (0.03, rattle(18, drop, 0.6), 0.8)],
    "Skill/ground_001": lambda: [(0, strike(48, 0.6, 1200, 0.11), 1), (0.05, rattle(9, lambda x: strike(80 + 90 * x, 0.1, 1800, 0.018)), 0.8)],
    "Skill/wind_001": lambda: [(0.2 * i, gust(0.6, 400, 1800 + 500 * i, seed=i + 1), 1) for i in range(3)],
    "Skill/shine_001": lambda: [(0, gust(0.3, 2500, 9000, 0.03), 0.9), (0, run("glockenspiel", (88, 95, 100), 0.03), 0.9), (0, strike(80, 0.3, 6000), 0.5)],
    "Skill/dark_001": lambda: [(0, murk(38, 0.55, 11), 1), (0, glide(0.5, 520, 60, 0.15), 0.5)],
}
BEFORE = ("Swing/swing_001", "Swing/bow_001", "Skill/charge_001")  # the blow itself is still to come

SOUNDS = [Effect(f"BattleEffect/{name}", lambda parts=parts: joined(*parts()), SOFT if name in BEFORE else HIT, 0.1)
          for name, parts in PARTS.items()]
