"""What weapons and elements sound like in the directions of skills."""
from sound.effects import *


def gust(seconds, low, top, peak=0.4, seed=3):
    return air(seconds, [(0, low), (peak * seconds, top), (seconds, low)], [(0, 0), (peak * seconds, 1), (seconds, 0)], seed)


def glide(seconds, start, end, half, overtones=(1, 0.4, 0.2)):
    sound = sweep(seconds, [(0, start), (seconds, end)], overtones)
    return shaped(sound, fall(len(sound), half))


def rattle(count, make):
    chance = random.Random(count)
    return joined(*((0.4 * chance.random(), make(chance.random()), 0.5) for _ in range(count)))


def charging():
    up = sweep(0.55, [(0, 260), (0.55, 880)], (1, 0.3, 0.2))
    return joined((0, shaped(up, curve(len(up), (0, 0), (0.4, 1), (0.55, 0))), 0.4), (0, gust(0.55, 600, 4000, 0.8), 0.6))


PARTS = {  # (seconds, sound, gain), ...
    "Swing/swing_001": lambda: [(0, gust(0.18, 500, 4200), 1)],
    "Swing/bow_001": lambda: [(0, pluck(50, 0.2, half=0.04), 0.8), (0.02, gust(0.2, 1500, 6000, 0.2), 0.8)],
    "Sword/sword_001": lambda: [(0, gust(0.16, 2000, 8000, 0.1), 1), (0, metal(91, 0.35, 0.06), 0.5), (0, strike(130, 0.15, 4000, 0.02), 0.7)],
    "Sword/sword_003": lambda: [(0, strike(190, 0.16, 5200, 0.02), 1), (0, glide(0.1, 1800, 500, 0.03), 0.4)],
    "Knock/knock_001": lambda: [(0, strike(75, 0.3, 2200, 0.05), 1)],
    "Knock/knock_002": lambda: [(0, strike(160, 0.1, 4500, 0.015), 0.8), (0.05, strike(90, 0.22, 3000, 0.03, 7), 1)],
    "Explosion/gun_001": lambda: [(0, strike(70, 0.3, 7000, 0.04), 1), (0, gust(0.3, 400, 6000, 0.03), 1.4)],
    "Skill/charge_001": lambda: [(0, charging(), 1)],
    "Skill/cutin_001": lambda: [(0, gust(0.35, 800, 7000, 0.5), 1), (0.15, metal(93, 0.7, 0.18), 0.7), (0.15, strike(55, 0.5, 900, 0.1), 0.8)],
    "Skill/plain_001": lambda: [(0, strike(100, 0.3, 3000), 0.7), (0, run(celesta, (84, 91, 96), 0.04), 0.8)],
    "Skill/fire_001": lambda: [(0, gust(0.65, 250, 1900, 0.15), 2), (0, strike(60, 0.4, 900, 0.08), 0.6),
                               (0.05, rattle(9, lambda x: strike(400, 0.02, 8000, 0.004)), 0.7)],
    "Skill/water_001": lambda: [(0, gust(0.5, 900, 6000, 0.1), 1), (0.03, rattle(10, lambda x: glide(0.07, 400 + 500 * x, 1100 + 900 * x, 0.03, (1,))), 0.8)],
    "Skill/ground_001": lambda: [(0, strike(48, 0.6, 1200, 0.11), 1), (0.05, rattle(7, lambda x: strike(80 + 90 * x, 0.1, 1800, 0.018)), 0.8)],
    "Skill/wind_001": lambda: [(0.13 * i, gust(0.3, 700, 3200 + 1300 * i, seed=i), 1) for i in range(3)],
    "Skill/shine_001": lambda: [(0, gust(0.3, 2500, 9000, 0.03), 0.9), (0, run(chimes, (88, 95, 100), 0.03), 0.9), (0, strike(80, 0.3, 6000), 0.5)],
    "Skill/dark_001": lambda: [(0, murk(38, 0.55, 11), 1), (0, glide(0.5, 520, 60, 0.15), 0.5)],
}
SOFT = ("Swing/swing_001", "Skill/charge_001")

SOUNDS = [Effect(f"BattleEffect/{name}", lambda parts=parts: joined(*parts()), 0.11 if name in SOFT else 0.19, 0.1)
          for name, parts in PARTS.items()]
