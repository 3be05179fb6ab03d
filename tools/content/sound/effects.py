"""Sound effects: a function gives the samples, `Effect` a name, room and loudness."""
from sound.instruments import *


class Effect:
    """`loudness` is that of the loudest moment."""

    def __init__(self, name, make, loudness=0.2, room=0.25):
        self.name, self.make, self.loudness, self.room = name, make, loudness, room

    def samples(self):
        sound = self.make()
        sound = sound + [0.0] * round(0.7 * RATE * min(1, 2 * self.room))
        if self.room:
            sound = list(map(operator.add, sound, scaled(hall(sound, 0.9, 0), 2 * self.room)))
        window = 800
        loudest = max(sum(x * x for x in sound[at : at + window]) / window for at in range(0, len(sound), window // 2))
        gain = self.loudness / math.sqrt(loudest) / 0.9
        sound = [0.9 * math.tanh(gain * x) for x in sound]
        end = max(i for i, x in enumerate(sound) if abs(x) > 0.003) + 1
        return shaped(sound[:end], envelope(end, 0.001, end / RATE - 0.02, 0.02))

    def endings(self):
        return [".wav"]

    def files(self):
        from sound import files

        return {".wav": files.wav([self.samples()], RATE)}


def joined(*parts):
    """(seconds, sound, gain), ..."""
    out = []
    for at, sound, gain in parts:
        mix(out, round(at * RATE), sound, gain)
    return out


def run(make, pitches, gap, length=0.4, gain=0.5):
    return joined(*((i * gap, make(pitch, length), gain) for i, pitch in enumerate(pitches)))


def air(seconds, hertz, loud, seed=3):
    """Rushing air: how bright and how loud it is over time."""
    size = round(seconds * RATE)
    rush = highpass(lowpass(lowpass(noise(seconds, seed), curve(size, *hertz)), curve(size, *hertz)), 150)
    return shaped(rush, curve(size, *loud))


def strike(depth=90, seconds=0.4, hard=1800, half=0.05, seed=4):
    """A blow on something soft (low `hard`) or stiff."""
    body = sweep(seconds, [(0, depth * 2.2), (0.06, depth), (seconds, depth * 0.7)], (1, 0.4, 0.15))
    crack = lowpass(noise(seconds, seed), hard)
    size = len(body)
    return [a * x + b * y for a, x, b, y in zip(fall(size, half), body, fall(size, half / 3), crack)]


def metal(pitch=86, seconds=0.8, half=0.16):
    """A blade that rings."""
    return joined(*((0, bell(pitch + up, seconds, half / (1 + i), 0.6), 0.5 / (1 + i)) for i, up in enumerate((0, 5.6, 10.3, 16.7))))


def glow(pitches, seconds, rise=0.3):
    """A soft chord that swells and goes."""
    size = round(seconds * RATE)
    out = [0.0] * size
    for pitch in pitches:
        out = list(map(operator.add, out, tone(pitch, seconds, (1, 0.3, 0.12, 0.05), 0.003, 3)[:size]))
    return scaled(shaped(out, curve(size, (0, 0), (rise * seconds, 1), (seconds, 0))), 0.3)


def murk(low, seconds, wobble=6, seed=5):
    """Something unwholesome: deep, unsteady, slightly out of tune."""
    size = round(seconds * RATE)
    voice = [
        a * (0.6 + 0.4 * math.sin(TAU * wobble * i / RATE))
        for i, a in enumerate(joined((0, tone(low, seconds, STRINGS), 0.4), (0, tone(low + 1, seconds, STRINGS), 0.3), (0, tone(low + 6, seconds, VOICE), 0.4)))
    ]
    return shaped(lowpass(voice, 900), curve(size, (0, 0), (0.08 * seconds, 1), (0.5 * seconds, 0.7), (seconds, 0)))
