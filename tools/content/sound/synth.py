"""Instruments and a hall. A sound is a list of samples from -1 to 1; whole lists are added and multiplied at once, which
is what makes this fast enough."""
import functools
import math
import operator
import random

RATE = 22050
TAU = 2 * math.pi


def scaled(sound, gain):
    return sound if gain == 1 else [gain * x for x in sound]


def shaped(sound, envelope):
    return list(map(operator.mul, sound, envelope))


def mix(target, at, sound, gain=1):
    """Adds a sound at a sample; the target grows when it is too short."""
    end = at + len(sound)
    if end > len(target):
        target.extend([0.0] * (end - len(target)))
    target[at:end] = map(operator.add, target[at:end], scaled(sound, gain))


def curve(length, *points):
    """Straight lines through (seconds, value), as samples."""
    out = []
    for (t0, a), (t1, b) in zip(points, points[1:]):
        steps = max(1, round((t1 - t0) * RATE))
        out.extend([a + (b - a) * i / steps for i in range(steps)])
    out = out[:length]
    return out + [points[-1][1]] * (length - len(out))


@functools.lru_cache(None)
def fall(length, half):
    """Halves every `half` seconds."""
    factor, value, out = 0.5 ** (1 / (half * RATE)), 1.0, []
    for _ in range(length):
        out.append(value)
        value *= factor
    return out


@functools.lru_cache(None)
def envelope(length, attack, hold, release, half=0):
    """Rises, stays (or falls by halves) for `hold` seconds, and is let go."""
    attack, release = max(1, round(attack * RATE)), max(1, round(release * RATE))
    out = [math.sin(math.pi / 2 * i / attack) ** 2 for i in range(attack)]
    out += [1.0] * max(0, length - attack)
    out = out[:length]
    if half:
        out = shaped(out, fall(length, half))
    off = min(round(hold * RATE), length - 1)
    out[off:] = [x * 0.5 ** (6 * i / release) * max(0, 1 - i / release) for i, x in enumerate(out[off:])]
    return out


@functools.lru_cache(None)
def wave(overtones):
    """One turn of a wave, 2048 samples, from the strengths of its overtones."""
    total = sum(map(abs, overtones)) ** 0.7
    return [
        sum(a * math.sin(TAU * (n + 1) * i / 2048) for n, a in enumerate(overtones) if a) / total for i in range(2048)
    ]


@functools.lru_cache(None)
def loop(pitch, overtones, vibrato, voices):
    """Some tenths of a second that repeat without a seam: a whole number of turns, also of the vibrato. Several voices
    stand a little apart and beat."""
    hertz = 440 * 2 ** ((pitch - 69) / 12)
    table = wave(tuple(a for n, a in enumerate(overtones) if hertz * (n + 1) < RATE * 0.45))
    turns = round(hertz * (min(1.5, max(0.4, 240 / hertz)) if voices > 1 else 0.4))
    length = round(turns / hertz * RATE)
    swings = max(1, round(5.2 * length / RATE))
    swing = vibrato * turns / swings * 2048
    bend = TAU * swings / length
    out = [0.0] * length
    for voice in range(voices):
        step, start = 2048 * (turns + voice - voices // 2) / length, 700 * voice
        if swing:
            part = [table[int(start + step * i + swing * math.sin(bend * i)) & 2047] for i in range(length)]
        else:
            part = [table[int(start + step * i) & 2047] for i in range(length)]
        out = list(map(operator.add, out, part))
    return scaled(out, voices**-0.6)


def tone(pitch, seconds, overtones, vibrato=0.0, voices=1):
    length = round(seconds * RATE)
    turn = loop(pitch, overtones, vibrato, voices)
    return (turn * (length // len(turn) + 1))[:length]


def pluck(pitch, seconds, soft=0.5, half=0.5, dull=0.15):
    """A plucked string: a picture of its overtones that runs round in it and grows dull."""
    length = round(seconds * RATE)
    turn = RATE * 2 ** ((69 - pitch) / 12) / 440
    turns = min(range(1, 13), key=lambda n: abs(round(n * turn) / (n * turn) - 1) + 0.0002 * n)
    period = round(turns * turn)
    chance = random.Random(pitch)
    string = [0.0] * period
    for n in range(1, int(min(24, turn * 0.45)) + 1):
        strength, phase, place = n ** -(0.6 + soft), TAU * chance.random(), TAU * n * turns / period
        string = [x + strength * math.sin(place * i + phase) for i, x in enumerate(string)]
    loud = max(map(abs, string))
    string = [x / loud for x in string]
    keep = 0.5 ** (period / RATE / half)
    straight, side = keep * (1 - dull), keep * dull / 2
    out = []
    while len(out) < length:
        out += string
        string = [straight * a + side * (b + c) for a, b, c in zip(string, string[1:] + string[:1], string[-1:] + string)]
    return shaped(out[:length], envelope(length, 0.003, seconds - 0.05, 0.05))


def noise(seconds, seed=1):
    chance = random.Random(seed)
    return [2 * chance.random() - 1 for _ in range(round(seconds * RATE))]


def lowpass(sound, hertz):
    """`hertz` is a number or a list with one for each sample."""
    out, value = [], 0.0
    if isinstance(hertz, list):
        for x, h in zip(sound, hertz):
            value += (1 - math.exp(-TAU * h / RATE)) * (x - value)
            out.append(value)
        return out
    share = 1 - math.exp(-TAU * hertz / RATE)
    for x in sound:
        value += share * (x - value)
        out.append(value)
    return out


def highpass(sound, hertz):
    return list(map(operator.sub, sound, lowpass(sound, hertz)))


def sweep(seconds, hertz, overtones=(1,)):
    """A tone whose pitch follows a curve: (seconds, hertz), ..."""
    table, phase, out = wave(tuple(overtones)), 0.0, []
    for h in curve(round(seconds * RATE), *hertz):
        phase += h * 2048 / RATE
        out.append(table[int(phase) & 2047])
    return out


@functools.lru_cache(None)
def bell(pitch, seconds, half, glassy):
    """Partials that don't fit a string; the high ones go first."""
    length = round(seconds * RATE)
    hertz = 440 * 2 ** ((pitch - 69) / 12)
    out = [0.0] * length
    for ratio, strength, life in ((1, 1, 1), (2.0, 0.35, 0.7), (3.01, glassy, 0.35), (5.43, glassy * 0.6, 0.18)):
        if hertz * ratio > RATE * 0.45:
            continue
        bend = 2 * math.cos(TAU * hertz * ratio / RATE)
        a, b, part = 0.0, -math.sin(TAU * hertz * ratio / RATE), []
        for _ in range(length):
            a, b = bend * a - b, a
            part.append(a)
        out = list(map(operator.add, out, shaped(scaled(part, strength), fall(length, half * life))))
    return shaped(scaled(out, 0.6), envelope(length, 0.002, seconds - 0.06, 0.06))


def comb(sound, delay, keep):
    """Echoes that come round and grow duller."""
    out = [0.0] * delay + sound
    for at in range(delay, len(out), delay):
        before = out[at - delay : at]
        dull = map(operator.add, before, before[1:] + before[:1])
        half = keep / 2
        out[at : at + delay] = [x + half * y for x, y in zip(out[at : at + delay], dull)]
    return out[delay:]


def blur(sound, delay, amount=0.6):
    """Spreads every echo into many, without colouring it."""
    size = len(sound)
    feed = [0.0] * delay + sound
    inner = feed[:]
    for at in range(delay, len(inner), delay):
        inner[at : at + delay] = [x + amount * y for x, y in zip(feed[at : at + delay], inner[at - delay : at])]
    return [y - amount * x for x, y in zip(inner[delay:], inner[:size])]


def hall(sound, seconds, side):
    """What comes back from the walls, for the left (0) or the right ear (1)."""
    total = [0.0] * len(sound)
    for delay in (739, 821, 907, 971) if side == 0 else (757, 811, 929, 983):
        keep = 10 ** (-3 * delay / RATE / seconds)
        total = list(map(operator.add, total, comb(sound, delay, keep)))
    return scaled(blur(blur(total, 229 + 12 * side), 83 + 5 * side), 0.12)


def levelled(channels, loudness, ceiling=0.9):
    """All channels equally loud in their louder half; peaks are rounded off, never cut."""
    power = sorted(
        sum(sum(x * x for x in c[at : at + 2048]) for c in channels) / 2048 / len(channels)
        for at in range(0, max(1, len(channels[0]) - 2047), 2048)
    )
    louder = power[len(power) // 2 :]
    gain = loudness / math.sqrt(max(sum(louder) / len(louder), 1e-12)) / ceiling
    return [[ceiling * math.tanh(gain * x) for x in c] for c in channels]
