"""What no orchestra has: air, blows, metal, glow. A sound is an array of samples from -1 to 1."""
import functools

import numpy

from sound.orchestra import RATE, Part, Stroke, perform

TAU = 2 * numpy.pi


def joined(*parts):
    """(seconds, sound, gain), ..."""
    starts = [round(at * RATE) for at, *_ in parts]
    out = numpy.zeros(max(start + len(sound) for start, (_, sound, *_) in zip(starts, parts)))
    for start, (_, sound, *gain) in zip(starts, parts):
        out[start : start + len(sound)] += sound * (gain[0] if gain else 1)
    return out


def curve(seconds, *points):
    """Straight lines through (seconds, value)."""
    return numpy.interp(numpy.arange(round(seconds * RATE)) / RATE, *zip(*points))


def fall(seconds, half):
    """Halves every `half` seconds."""
    return 0.5 ** (numpy.arange(round(seconds * RATE)) / (half * RATE))


def sweep(seconds, hertz, overtones=(1,)):
    """A tone whose pitch follows a curve: (seconds, hertz), ..."""
    turns = numpy.cumsum(curve(seconds, *hertz)) / RATE
    return sum(a * numpy.sin(TAU * (n + 1) * turns) for n, a in enumerate(overtones)) / sum(overtones) ** 0.7


def noise(seconds, seed=1):
    return numpy.random.RandomState(seed).uniform(-1, 1, round(seconds * RATE))


def lowpass(sound, hertz):
    """`hertz` is a number or has one for each sample."""
    keep = numpy.exp(-TAU * numpy.broadcast_to(hertz, sound.shape) / RATE)
    out, last = numpy.empty(len(sound)), 0.0
    for at in range(0, len(sound), 32):  # the sum below would lose its digits over longer stretches
        kept = numpy.cumprod(keep[at : at + 32])
        out[at : at + 32] = kept * (last + numpy.cumsum((1 - keep[at : at + 32]) * sound[at : at + 32] / kept))
        last = out[min(at + 31, len(sound) - 1)]
    return out


def highpass(sound, hertz):
    return sound - lowpass(sound, hertz)


def air(seconds, hertz, loud, seed=3):
    """Rushing air: how bright and how loud it is over time."""
    bright = curve(seconds, *hertz)
    return highpass(lowpass(lowpass(noise(seconds, seed), bright), bright), 150) * curve(seconds, *loud)


def gust(seconds, low, top, peak=0.4, seed=3):
    return air(seconds, [(0, low), (peak * seconds, top), (seconds, low)], [(0, 0), (peak * seconds, 1), (seconds, 0)], seed)


def strike(depth=90, seconds=0.4, hard=1800, half=0.05, seed=4):
    """A blow on something soft (low `hard`) or stiff."""
    body = sweep(seconds, [(0, depth * 2.2), (0.06, depth), (seconds, depth * 0.7)], (1, 0.4, 0.15))
    return fall(seconds, half) * body + fall(seconds, half / 3) * lowpass(noise(seconds, seed), hard)


def ring(pitch, seconds, half, partials=((1, 1, 1), (2, 0.35, 0.7), (3.01, 0.6, 0.35), (5.43, 0.36, 0.18))):
    """Partials that don't fit a string: how high, how strong, how long they live."""
    hertz = 440 * 2 ** ((pitch - 69) / 12)
    time = numpy.arange(round(seconds * RATE)) / RATE
    return sum(strong * numpy.sin(TAU * hertz * high * time) * 0.5 ** (time / half / life)
               for high, strong, life in partials if hertz * high < RATE * 0.45)


def metal(pitch=86, seconds=0.8, half=0.16):
    """A blade that rings."""
    return joined(*((0, ring(pitch + up, seconds, half / (1 + i)), 0.5 / (1 + i)) for i, up in enumerate((0, 5.6, 10.3, 16.7))))


def glow(pitches, seconds, rise=0.3):
    """A soft chord that swells and goes."""
    tones = [sweep(seconds, [(0, 440 * 2 ** ((p + off - 69) / 12))], (1, 0.3, 0.12, 0.05)) for p in pitches for off in (-0.06, 0, 0.06)]
    return 0.2 * sum(tones) * curve(seconds, (0, 0), (rise * seconds, 1), (seconds, 0))


def murk(low, seconds, wobble=6):
    """Something unwholesome: deep, unsteady, slightly out of tune."""
    rough = [1 / n for n in range(1, 12)]
    tones = sum(sweep(seconds, [(0, 440 * 2 ** ((low + up - 69) / 12))], rough) for up in (0, 1, 6))
    unsteady = 0.6 + 0.4 * numpy.sin(TAU * wobble * numpy.arange(len(tones)) / RATE)
    return lowpass(0.4 * tones * unsteady, 900) * curve(seconds, (0, 0), (0.08 * seconds, 1), (0.5 * seconds, 0.7), (seconds, 0))


@functools.lru_cache(None)
def walls(seconds):
    """What comes back from a room in which a sound is gone after so long."""
    echo = lowpass(noise(seconds, 20), curve(seconds, (0, 7000), (seconds, 1200))) * 10 ** (-3 * numpy.arange(round(seconds * RATE)) / RATE / seconds)
    echo[: round(0.012 * RATE)] = 0
    return echo / numpy.sqrt((echo**2).sum())


def hall(sound, seconds):
    size = len(sound) + round(seconds * RATE)
    return numpy.fft.irfft(numpy.fft.rfft(sound, size) * numpy.fft.rfft(walls(seconds), size), size)


def played(player, *strokes, force=0.75, ring=1.2):
    """(seconds, pitch, length), ... by one of the orchestra."""
    ends = max(at + length for at, _, length in strokes) + ring
    return 4 * perform([Part(player, [Stroke(at, length, pitch, force) for at, pitch, length in strokes], 1, 0, 0)], ends).mean(0)


def run(player, pitches, gap, length=0.4, force=0.75):
    return played(player, *((i * gap, pitch, length) for i, pitch in enumerate(pitches)), force=force)


def chord(player, pitches, length, force=0.75):
    return played(player, *((0, pitch, length) for pitch in pitches), force=force)
