"""The orchestra. Each instrument gives a note for a pitch (60 is the middle C) and a length in seconds."""
import functools

from sound.synth import *

STRINGS = tuple(1 / n for n in range(1, 15))
REED = tuple((1 if n % 2 else 0.25) / n**0.9 for n in range(1, 12))
HORN = (1, 0.8, 0.55, 0.3, 0.16, 0.08, 0.04)
TRUMPET = (0.7, 0.9, 1, 0.8, 0.6, 0.45, 0.32, 0.22, 0.15, 0.1, 0.07)
VOICE = (1, 0.55, 0.25, 0.4, 0.3, 0.08, 0.03)
FLUTE = (1, 0.28, 0.1, 0.03)
DEEP = (1, 0.5, 0.25, 0.12, 0.05)


def instrument(make):
    return functools.lru_cache(None)(make)


def held(pitch, seconds, overtones, attack, release, vibrato=0.0, voices=1, half=0):
    whole = seconds + release
    sound = tone(pitch, whole, overtones, vibrato, voices)
    return shaped(sound, envelope(len(sound), attack, seconds, release, half))


@instrument
def strings(pitch, seconds):
    return held(pitch, seconds, STRINGS, 0.22, 0.5, 0.0015, 3)


@instrument
def violin(pitch, seconds):
    return held(pitch, seconds, STRINGS, 0.07, 0.2, 0.0035, 2)


@instrument
def bowed(pitch, seconds):
    """Short and rough: what drives a battle."""
    return held(pitch, seconds * 0.8, STRINGS, 0.012, 0.07, 0, 2, 0.16)


@instrument
def flute(pitch, seconds):
    sound = held(pitch, seconds, FLUTE, 0.05, 0.14, 0.0035)
    breath = envelope(len(sound), 0.01, 0.05, 0.1)
    return list(map(operator.add, sound, scaled(shaped(highpass(noise(len(sound) / RATE, pitch), 2500), breath), 0.05)))


@instrument
def reed(pitch, seconds):
    return held(pitch, seconds, REED, 0.035, 0.1, 0.002)


@instrument
def horn(pitch, seconds):
    dark, bright = held(pitch, seconds, HORN, 0.06, 0.22, 0.001, 2), held(pitch, seconds, TRUMPET, 0.12, 0.16, 0.001, 2)
    return list(map(operator.add, scaled(dark, 0.75), scaled(bright, 0.25)))


@instrument
def trumpet(pitch, seconds):
    return held(pitch, seconds, TRUMPET, 0.025, 0.12, 0.0025, 2)


@instrument
def choir(pitch, seconds):
    return held(pitch, seconds, VOICE, 0.3, 0.6, 0.004, 3)


@instrument
def harp(pitch, seconds):
    return pluck(pitch, max(seconds, 1.4), 0.9, 0.5, 0.1)


@instrument
def guitar(pitch, seconds):
    return pluck(pitch, max(seconds, 0.9), 0.35, 0.35, 0.2)


@instrument
def pizzicato(pitch, seconds):
    return pluck(pitch, 0.45, 0.7, 0.07, 0.3)


@instrument
def piano(pitch, seconds):
    whole = seconds + 0.35
    soft = tone(pitch, whole, (1, 0.45, 0.22, 0.12, 0.06, 0.03), 0, 2)
    hard = tone(pitch, whole, (0.3, 0.5, 0.6, 0.5, 0.4, 0.35, 0.25, 0.2, 0.12), 0, 1)
    size, half = len(soft), 1.5 * 2 ** ((60 - pitch) / 18)
    hard = shaped(hard, fall(size, 0.09))
    return shaped(
        list(map(operator.add, shaped(soft, fall(size, half * 0.5)), scaled(hard, 0.5))),
        envelope(size, 0.004, seconds, 0.35),
    )


@instrument
def celesta(pitch, seconds):
    return bell(pitch, 1.5, 0.28, 0.22)


@instrument
def chimes(pitch, seconds):
    return bell(pitch, 3.0, 0.7, 0.4)


@instrument
def marimba(pitch, seconds):
    return bell(pitch, 0.6, 0.09, 0.12)


@instrument
def bass(pitch, seconds):
    return held(pitch, seconds * 0.95, DEEP, 0.012, 0.08, 0, 1, 0.7)


@instrument
def cello(pitch, seconds):
    return held(pitch, seconds, tuple(1 / n**1.2 for n in range(1, 13)), 0.1, 0.3, 0.003, 2)


# Drums ignore the pitch.
@instrument
def taiko(pitch, seconds):
    skin = sweep(0.7, [(0, 130), (0.05, 82), (0.7, 62)], (1, 0.3, 0.1))
    stroke = lowpass(noise(0.7, 5), 900)
    return [a * x + 0.8 * b * y for a, x, b, y in zip(fall(len(skin), 0.075), skin, fall(len(skin), 0.012), stroke)]


@instrument
def timpani(pitch, seconds):
    low = 36 + pitch % 12
    body = bell(low, 1.6, 0.3, 0.1)
    stroke = shaped(lowpass(noise(1.6, 6), 500), fall(len(body), 0.03))
    return list(map(operator.add, scaled(body, 1.2), stroke))


@instrument
def snare(pitch, seconds):
    rattle = highpass(noise(0.22, 7), 1300)
    skin = sweep(0.22, [(0, 240), (0.22, 180)])
    return [0.5 * a * x + 0.5 * b * y for a, x, b, y in zip(fall(len(rattle), 0.035), rattle, fall(len(skin), 0.02), skin)]


@instrument
def shaker(pitch, seconds):
    rattle = highpass(noise(0.09, 8), 4500)
    return shaped(rattle, envelope(len(rattle), 0.02, 0.03, 0.05))


@instrument
def cymbal(pitch, seconds):
    shine = highpass(noise(2.2, 9), 3800)
    return scaled(shaped(shine, fall(len(shine), 0.32)), 0.7)


@instrument
def swell(pitch, seconds):
    """A cymbal that is heard coming."""
    shine = highpass(noise(1.6, 10), 3000)
    return shaped(shine, curve(len(shine), (0, 0), (1.0, 0.15), (1.5, 0.6), (1.6, 0)))
