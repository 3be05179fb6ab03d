"""What enemies say that have no words: breath, wood, wind, metal."""
from sound.effects import *

# How each moment sounds: semitones up or down, seconds.
LINES = {
    "Attack1": (0, 0.3), "Attack2": (2, 0.28), "Attack3": (-1, 0.34), "PowerAttack1": (-3, 0.5), "AttackSkill1": (3, 0.55),
    "SupportSkill1": (5, 0.6), "SecretSkill1": (-5, 0.8), "SecretSkill2": (0, 1.1), "ActStart1": (1, 0.4), "Win1": (4, 0.9),
    "Damage1": (6, 0.2), "Defeat1": (-7, 1.2),
}


def swell(seconds, peak=0.25):
    return curve(seconds, (0, 0), (peak * seconds, 1), (0.6 * seconds, 0.7), (seconds, 0))


def throat(hertz, mouth, breath, shake=0.0):
    """A throat of this pitch behind a mouth that opens up to `mouth` hertz. `shake`: how often it trembles in a second."""

    def call(up, seconds):
        high = hertz * 2 ** (up / 12)
        voice = sweep(seconds, [(0, 0.9 * high), (0.3 * seconds, 1.15 * high), (seconds, 0.7 * high)], [1 / n for n in range(1, 20)])
        voice = voice + breath * noise(seconds, 3)
        if shake:
            voice *= 0.6 + 0.4 * numpy.sin(TAU * shake * numpy.arange(len(voice)) / RATE)
        open_wide = curve(seconds, (0, 0.3 * mouth), (0.3 * seconds, mouth), (seconds, 0.4 * mouth))
        return highpass(lowpass(lowpass(voice, open_wide), open_wide), 120) * swell(seconds)

    return call


def wings(up, seconds):
    beat = numpy.abs(numpy.sin(TAU * 13 * 2 ** (up / 12) * numpy.arange(round(seconds * RATE)) / RATE))
    return highpass(lowpass(noise(seconds, 5), 3500), 600) * beat * swell(seconds)


def clatter(depth, hard):
    def call(up, seconds):
        chance, count = numpy.random.RandomState(7), round(4 + 12 * seconds)
        return joined(*((seconds * i / count + 0.02 * chance.rand(), strike(depth * 2 ** (up / 12) * (1 + chance.rand()), 0.08, hard, 0.01, i), 0.5 + chance.rand() / 2)
                        for i in range(count)))

    return call


def whistle(hertz, breath=0.1):
    def call(up, seconds):
        high = hertz * 2 ** (up / 12)
        tone = sweep(seconds, [(0, 0.8 * high), (0.35 * seconds, high), (seconds, 0.6 * high)], (1, 0.2))
        return (tone + breath * highpass(noise(seconds, 4), 2000)) * swell(seconds)

    return call


def drummer(up, seconds):
    """A belly that is beaten, and its owner, who is proud of it."""
    return joined((0, strike(110 * 2 ** (up / 12), 0.25, 900, 0.05), 1.2), (0.1, throat(330, 1500, 0.05)(up, seconds), 0.6))


def hollow(pitch, half):
    """Metal or glass, with a breath inside."""
    return lambda up, seconds: joined((0, metal(pitch + up, seconds + 0.3, half)), (0, throat(90, 600, 0.5)(up, seconds), 0.5))


BEASTS = {
    1000001000: throat(95, 1300, 0.3, 28),  # a wolf of shadow
    1000002000: wings,
    1000003000: clatter(420, 5000),  # bones
    1000004000: clatter(70, 700),  # stone on stone
    1000005000: whistle(620),  # a will-o'-the-wisp
    1000006000: drummer,
    1000007000: throat(75, 700, 0.05, 5),  # a monk of ink, who hums
    1000008000: whistle(880, 0.35),  # a lost child's breath in the snow
    1000009000: whistle(370, 0.02),  # mushrooms hoot
    1000010000: throat(125, 1500, 0.5),  # a robber, out of breath
    1000011000: hollow(67, 0.12),  # an empty suit of armour
    1000012000: throat(48, 500, 0.1, 3),  # a whale's bad dream
    1000013000: hollow(91, 0.2),  # a stag with horns of glass
    1000014000: hollow(43, 0.4),  # a giant with a bell in its arms
}

SOUNDS = [Effect(f"{chara}/{name}", lambda call=call, line=line: call(*line), NOTICE, 0.15)
          for chara, call in BEASTS.items() for name, line in LINES.items()]
