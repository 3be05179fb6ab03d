"""What is heard behind the words of a story: places and things, each for some seconds."""
from sound.effects import *


def many(count, seconds, make, seed=1):
    """The same thing again and again, each time a little different: `make` gets a share from 0 to 1."""
    chance = numpy.random.RandomState(seed)
    return joined(*((seconds * (i + chance.rand()) / count, make(chance.rand()), 0.6 + 0.4 * chance.rand()) for i in range(count)))


def wind():
    return joined(*((0.8 * i, gust(1.8, 250, 900 + 250 * (i % 3), 0.5, i + 1)) for i in range(4)))


def step(x):
    return joined((0, strike(85 + 20 * x, 0.12, 900, 0.02, 4)), (0.05, lowpass(noise(0.08, 9), 2500) * fall(0.08, 0.02), 0.35))


def steps():
    return joined(*((0.52 * i, step(i % 2)) for i in range(6)))


def brook():
    drop = lambda x: sweep(0.09, [(0, 350 + 500 * x), (0.09, 800 + 1100 * x)]) * curve(0.09, (0, 0), (0.02, 1), (0.09, 0))
    return joined((0, air(3.5, [(0, 1400), (3.5, 1400)], [(0, 0), (0.4, 0.7), (3, 0.7), (3.5, 0)])), (0, many(60, 3.2, drop), 0.45))


def hearth():
    crack = lambda x: strike(500 + 900 * x, 0.03, 9000, 0.002 + 0.003 * x)
    return joined((0, air(3.5, [(0, 420), (3.5, 420)], [(0, 0), (0.5, 1), (3, 1), (3.5, 0)])), (0, many(38, 3.2, crack, 2), 0.7))


def creak(x):
    wood = numpy.sign(sweep(0.7, [(0, 38 + 20 * x), (0.4, 70 + 30 * x), (0.7, 45)]))
    return lowpass(highpass(wood, 500), 1900) * curve(0.7, (0, 0), (0.1, 0.5), (0.5, 0.4), (0.7, 0))


def door():
    return joined((0, strike(210, 0.06, 5000, 0.01), 0.6), (0.12, creak(0.3)), (0.95, strike(75, 0.4, 1600, 0.06)))


def babble(x):
    """Somebody says a few syllables, too far away to be understood."""
    high, parts = 110 * 2 ** (1.3 * x), []
    for i in range(5):
        vowel = 500 + 900 * ((7 * i + 13 * x) % 1)
        voice = sweep(0.16, [(0, high * (1.1 - 0.04 * i)), (0.16, high * (1 - 0.04 * i))], [1 / n for n in range(1, 16)])
        parts.append((0.17 * i, highpass(lowpass(lowpass(voice, vowel), vowel), 250) * curve(0.16, (0, 0), (0.04, 1), (0.16, 0))))
    return joined(*parts)


SOUNDS = [
    Effect("Story/Wind", wind, SOFT, 0.3),
    Effect("Story/Bell", lambda: joined(*((0.16 * i, run("glockenspiel", (91, 96), 0.02)) for i in range(5))), SOFT, 0.4),
    Effect("Story/Steps", steps, SOFT, 0.2),
    Effect("Story/Water", brook, SOFT, 0.15),
    Effect("Story/Fire", hearth, SOFT, 0.05),
    Effect("Story/Door", door, SOFT, 0.3),
    Effect("Story/Crowd", lambda: many(40, 3.2, babble, 3), SOFT, 0.4),
]
