"""Tunes: themes (chords and a melody, as text) and the styles that orchestrate them.

A melody is written in notes with their octave and beats: "D5*1.5 E5*.5 F5*2 -*1"; "-" is a rest, "|" only guides the
eye. Chords last a bar, or as many beats as they say: "Dm Bb*2 C*2 F/A".
"""
import collections
import json
import random

from sound.instruments import *

STEPS = {"C": 0, "D": 2, "E": 4, "F": 5, "G": 7, "A": 9, "B": 11}
KINDS = {
    "": (0, 4, 7),
    "m": (0, 3, 7),
    "7": (0, 4, 7, 10),
    "m7": (0, 3, 7, 10),
    "maj7": (0, 4, 7, 11),
    "add9": (0, 4, 7, 14),
    "madd9": (0, 3, 7, 14),
    "sus4": (0, 5, 7),
    "sus2": (0, 2, 7),
    "dim": (0, 3, 6),
}
Theme = collections.namedtuple("Theme", "chords melody")
Note = collections.namedtuple("Note", "at beats pitch force")


def step(name):
    value = STEPS[name[0]]
    return value + name.count("#") - name[1:].count("b")


def timed(text, beats):
    """Words with their start and length."""
    at = 0
    for word in text.replace("|", " ").split():
        name, _, length = word.partition("*")
        length = float(length or beats)
        yield at, length, name
        at += length


def melody(text, up=0):
    return [
        Note(at, beats, 12 * (int(name[-1]) + 1) + step(name[:-1]) + up, 1)
        for at, beats, name in timed(text, 1)
        if name != "-"
    ]


class Chord:
    def __init__(self, at, beats, name, up):
        self.at, self.beats = at, beats
        name, _, low = name.partition("/")
        size = 2 if name[1:2] in ("#", "b") else 1
        self.root = (step(name[:size]) + up) % 12
        self.low = (step(low) + up) % 12 if low else self.root
        self.steps = KINDS[name[size:]]

    def ladder(self, lowest):
        """The chord's notes upwards, from a pitch on, as far as anyone plays."""
        own = {(self.root + s) % 12 for s in self.steps}
        return [pitch for pitch in range(lowest, lowest + 48) if pitch % 12 in own]


class Tune:
    """One piece. `intro` bars come before the part that repeats; without them the whole piece does."""

    def __init__(self, name, theme, style, bpm, up=0, beats=4, rounds=1, intro=0, loudness=0.15, seed=1):
        self.name, self.beat, self.intro, self.loudness = name, 60 / bpm, intro * beats, loudness
        self.chance = random.Random(seed)
        once = list(timed(theme.chords, beats))
        span = once[-1][0] + once[-1][1]
        song = melody(theme.melody, up)
        self.beats, self.bar, self.round = self.intro + span * rounds, beats, span
        self.chords = [Chord(self.intro + r * span + at, n, c, up) for r in range(rounds) for at, n, c in once]
        self.song = [n._replace(at=self.intro + r * span + n.at) for r in range(rounds) for n in song]
        self.parts = []
        self.style = style

    def play(self, make, notes, gain=0.5, pan=0, room=0.4, loose=0.006):
        self.parts.append((make, list(notes), gain, pan, room, loose))

    def part(self, first, last=1):
        """The melody's notes between two shares of the tune."""
        free = self.beats - self.intro
        return [n for n in self.song if first <= (n.at - self.intro) / free < last]

    def up(self, notes, steps):
        return [n._replace(pitch=n.pitch + steps) for n in notes]

    def pad(self, centre, count=3):
        """Whole chords whose voices move as little as they can."""
        last = [centre + 4 * i for i in range(count)]
        for chord in self.chords:
            ladder = chord.ladder(centre - 9)
            start = min(range(8), key=lambda i: sum(abs(a - b) for a, b in zip(ladder[i : i + count], last)))
            last = ladder[start : start + count]
            for pitch in last:
                yield Note(chord.at, chord.beats, pitch, 1)

    def figure(self, lowest, pattern, length=0.5, long=0):
        """The chord's notes in turn: "0 2 1 3 ." where "." is a rest; "!" after a number makes it louder."""
        words = pattern.split()
        for chord in self.chords:
            ladder = chord.ladder(lowest)
            for i in range(round(chord.beats / length)):
                word = words[(round((chord.at - self.intro) / length) + i) % len(words)]
                if word != ".":
                    force = 1.25 if word[-1] == "!" else 0.85
                    yield Note(chord.at + i * length, long or length, ladder[int(word.strip("!"))], force)

    def free(self, text, up=0):
        """Notes of their own from the very beginning, such as an intro's."""
        return melody(text, up)

    def intro_notes(self, lowest, pattern, length=0.25):
        """The first chord's notes through the intro."""
        words, ladder = pattern.split(), self.chords[0].ladder(lowest)
        for i in range(round(self.intro / length)):
            word = words[i % len(words)]
            yield Note(i * length, length, ladder[int(word.strip("!"))], 1.25 if "!" in word else 0.85)

    def low(self, octave, pattern, length=1, long=0):
        """The bass: 0 the chord's lowest note, 5 its fifth, 8 the octave."""
        words = pattern.split()
        for chord in self.chords:
            pitch = 12 * (octave + 1) + chord.low
            for i in range(round(chord.beats / length)):
                word = words[(round((chord.at - self.intro) / length) + i) % len(words)]
                if word != ".":
                    yield Note(chord.at + i * length, long or length, pitch + {"0": 0, "5": 7, "8": 12}[word], 1)

    def beat_out(self, pattern, length=0.25, first=0, last=None):
        """A rhythm: "X" loud, "x" soft, "." nothing."""
        pattern = pattern.replace(" ", "")
        for i in range(round(first / length), round((self.beats if last is None else last) / length)):
            mark = pattern[i % len(pattern)]
            if mark != ".":
                yield Note(i * length, length, 0, 1 if mark == "X" else 0.5)

    def render(self, once=False):
        """Left and right, and the loop points in seconds when there is an intro. What is heard only once fades out."""
        self.style(self)
        size = round(self.beats * self.beat * RATE)
        dry = {-1: [0.0] * size, 0: [0.0] * size, 1: [0.0] * size}
        send = [0.0] * size
        for make, notes, gain, pan, room, loose in self.parts:
            bus = []
            for note in notes:
                at = max(0, round((note.at * self.beat + self.chance.uniform(-loose, loose)) * RATE))
                force = gain * note.force * self.chance.uniform(0.9, 1.05)
                mix(bus, at, make(note.pitch, round(note.beats * self.beat, 3)), force)
            mix(dry[pan], 0, bus)
            mix(send, 0, bus, room)
        send += [0.0] * round(1.8 * RATE)
        ears = []
        for side in (0, 1):
            ear = hall(send, 1.9, side)
            for pan, bus in dry.items():
                mix(ear, 0, bus, 0.72 if pan == 0 else 1 if (pan > 0) == bool(side) else 0.4)
            ears.append(ear)
        if once:
            return levelled(ears, self.loudness), None
        # What still sounds at the end goes on at the beginning.
        start = round(self.intro * self.beat * RATE)
        for ear in ears:
            rest = ear[size:]
            del ear[size:]
            ear[start : start + len(rest)] = map(operator.add, ear[start : start + len(rest)], rest)
        ears = levelled(ears, self.loudness)
        if not start:
            return ears, None
        # The player turns back up to a frame late. A breath before the first beat hides it.
        breath = round(0.03 * RATE)
        for ear in ears:
            for i in range(breath):
                ear[start - 1 - i] *= i / breath
                ear[size - 1 - i] *= i / breath
            ear += [0.0] * round(0.3 * RATE)
        return ears, {"LoopStartTime": start / RATE - 0.005, "LoopEndTime": size / RATE - 0.002}

    def endings(self):
        return [".mp3", ".json"] if self.intro else [".mp3"]

    def files(self):
        from sound import files

        ears, points = self.render()
        out = {".mp3": files.mp3(ears, RATE)}
        if points:
            out[".json"] = json.dumps({key: round(value, 4) for key, value in points.items()}).encode()
        return out


class Jingle(Tune):
    """A piece that is heard once and leaves soon: the game waits for its end."""

    def endings(self):
        return [".wav"]

    def files(self):
        from sound import files

        length = round((self.beats * self.beat + 0.8) * RATE)
        off = curve(length, (0, 1), (length / RATE - 0.8, 1), (length / RATE, 0))
        return {".wav": files.wav([shaped(ear[:length], off) for ear in self.render(once=True)[0]], RATE)}
