"""Tunes: themes (chords and melodies, as text) and the styles that orchestrate them.

A melody is written in notes with their octave and beats: "D5*1.5 E5*.5 F5*2 -*1"; "-" is a rest, "|" only guides the
eye. Chords last a bar, or as many beats as they say: "Dm Bb*2 C*2 F/A".
"""
import json
import random
import typing

import numpy

from sound import loudness
from sound.orchestra import RATE, STEP, Part, Stroke, perform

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
MUSIC, JINGLE = -17, -14  # LUFS: of a whole piece, and of a jingle's loudest moment


class Note(typing.NamedTuple):
    at: float  # beats
    beats: float
    pitch: int  # 60 is the middle C
    force: float = 1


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


def melody(text):
    return [Note(at, beats, 12 * (int(name[-1]) + 1) + step(name[:-1])) for at, beats, name in timed(text, 1) if name != "-"]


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


class Theme:
    """Parts by letter, each with its chords and its melody, in bars of so many beats."""

    def __init__(self, bar=4, **parts):
        self.bar, self.parts = bar, {}
        for letter, (chords, song) in parts.items():
            *_, (at, beats, _) = timed(chords, bar)
            *_, (last, rest, _) = timed(song, 1)
            if at + beats != last + rest:
                raise ValueError(f"{letter}: {at + beats:g} beats of chords, {last + rest:g} of melody")
            self.parts[letter] = (list(timed(chords, bar)), melody(song), at + beats)


class Tune:
    """One piece that repeats. `form` names the theme's parts in turn: "A B A+2", the last one two semitones higher.
    `intro` bars come before the part that repeats."""

    def __init__(self, name, theme, style, bpm, form, up=0, intro=0, loud=MUSIC):
        self.name, self.style, self.loud, self.bar = name, style, loud, theme.bar
        self.beat, self.intro = 60 / bpm, intro * theme.bar
        self.turns, self.chords, self.song, self.parts = [], [], [], []  # turns: where each part of the form begins
        at = self.intro
        for word in form.split():
            letter, _, higher = word.partition("+")
            chords, song, beats = theme.parts[letter]
            here = up + int(higher or 0)
            self.turns.append(at)
            self.chords += [Chord(at + start, length, name, here) for start, length, name in chords]
            self.song += [note._replace(at=at + note.at, pitch=note.pitch + here) for note in song]
            at += beats
        self.beats = at

    def turn(self, at):
        """Which part of the form is heard, or -1 in the intro."""
        return sum(start <= at + 0.01 for start in self.turns) - 1

    def play(self, player, notes, loud=0.5, pan=0, room=0.4, when="x", loose=0.008):
        """`when` has a mark for each part of the form and "." where the player rests; it repeats. Strokes differ a little
        in force and time, by up to `loose` seconds."""
        chance, strokes = random.Random(f"{self.name} {len(self.parts)}"), []
        for note in notes:
            turn = self.turn(note.at)
            if turn < 0 or when[turn % len(when)] != ".":
                at = max(0, note.at * self.beat + chance.uniform(-loose, loose))
                force = min(1, 0.72 * note.force * chance.uniform(0.93, 1.05))
                strokes.append(Stroke(at, 0.97 * note.beats * self.beat, note.pitch, force))
        self.parts.append(Part(player, strokes, loud, pan, room, 4 * self.bar * self.beat))

    def lead(self, players, loud=0.8, pan=0, room=0.5, below=0):
        """The melody: for each part of the form the players that have it, "flute violin- horn+oboe^", where "-" and "^" are
        an octave lower and higher and "." is nobody. With `below` they play under it, in chord notes."""
        turns = players.split()
        notes = self.under(self.song, below) if below else self.song
        notes = [note._replace(force=note.force * (1 - 0.02 * max(0, note.pitch - 74))) for note in notes]  # high ones carry
        for player in sorted({word for turn in turns for word in turn.split("+")} - {"."}):
            when = "".join("x" if player in turn.split("+") else "." for turn in turns)
            up = 12 * (player.count("^") - player.count("-"))
            self.play(player.strip("^-"), self.up(notes, up), loud, pan, room, when)

    def up(self, notes, steps):
        return [note._replace(pitch=note.pitch + steps) for note in notes]

    def under(self, notes, steps):
        """A second voice: the chord's next note that is at least so many semitones lower."""
        for note in notes:
            chord = max((chord for chord in self.chords if chord.at <= note.at), key=lambda chord: chord.at)
            lower = [pitch for pitch in chord.ladder(note.pitch - 14) if pitch <= note.pitch - steps]
            if lower:
                yield note._replace(pitch=lower[-1], force=0.85 * note.force)

    def pad(self, centre, count=3):
        """Whole chords whose voices move as little as they can."""
        last = [centre + 4 * i for i in range(count)]
        for chord in self.chords:
            ladder = chord.ladder(centre - 9)
            start = min(range(8), key=lambda i: sum(abs(a - b) for a, b in zip(ladder[i : i + count], last)))
            last = ladder[start : start + count]
            for pitch in last:
                yield Note(chord.at, chord.beats, pitch)

    def word(self, words, at, length):
        """The pattern's word at a place. Patterns that fit neither into a bar nor over several begin anew with each."""
        slot, bar = round((at - self.intro) / length), round(self.bar / length)
        return words[(slot if bar % len(words) == 0 or len(words) % bar == 0 else slot % bar) % len(words)]

    def figure(self, lowest, pattern, length=0.5, long=0):
        """The chord's notes in turn: "0 2 1 3 ." where "." is a rest; "!" after a number makes it louder."""
        words = pattern.split()
        for chord in self.chords:
            ladder = chord.ladder(lowest)
            for i in range(round(chord.beats / length)):
                word = self.word(words, chord.at + i * length, length)
                if word != ".":
                    yield Note(chord.at + i * length, long or length, ladder[int(word.strip("!"))], 1.25 if word[-1] == "!" else 0.85)

    def free(self, text, up=0):
        """Notes of their own from the very beginning, such as an intro's."""
        return self.up(melody(text), up)

    def intro_notes(self, lowest, pattern, length=0.25):
        """The first chord's notes through the intro."""
        words, ladder = pattern.split(), self.chords[0].ladder(lowest)
        for i in range(round(self.intro / length)):
            word = words[i % len(words)]
            yield Note(i * length, length, ladder[int(word.strip("!"))], 1.25 if "!" in word else 0.85)

    def low(self, lowest, pattern, length=1, long=0):
        """The bass, within two octaves: 0 the chord's lowest note, 5 the chord's next note beside it, 8 the octave. It goes
        by the smallest steps that lead through the whole tune."""
        words, reach = pattern.split(), range(lowest - 3, lowest + 21)
        ways = {lowest + 8: (0, [])}  # the easiest one to each pitch, and how hard it is
        for chord in self.chords:
            ways = {pitch: min((hard + abs(pitch - last) + 9 * (abs(pitch - last) > 7), way + [pitch]) for last, (hard, way) in ways.items())
                    for pitch in reach if pitch % 12 == chord.low}
        for chord, low in zip(self.chords, min(ways.values())[1]):
            beside = [pitch for pitch in chord.ladder(reach[0]) if pitch % 12 != chord.low and pitch in reach]
            fifth = [pitch for pitch in beside if pitch % 12 == (chord.root + 7) % 12] or beside
            pitches = {"0": low, "5": min(fifth, key=lambda pitch: abs(pitch - low)), "8": low + 12}
            for i in range(round(chord.beats / length)):
                word = self.word(words, chord.at + i * length, length)
                if word != ".":
                    yield Note(chord.at + i * length, long or length, pitches[word])

    def beat_out(self, pattern, length=0.25, first=0, last=None):
        """A rhythm: "X" loud, "x" soft, "." nothing."""
        pattern = pattern.replace(" ", "")
        for i in range(round(first / length), round((self.beats if last is None else last) / length)):
            mark = self.word(pattern, i * length, length)
            if mark != ".":
                yield Note(i * length, length, 60, 1.2 if mark == "X" else 0.7)

    def render(self, once=False):
        """Left and right, and the sample from which it turns back to which other. What is heard only once rings out."""
        self.style(self)
        if once:
            return loudness.levelled(perform(self.parts, self.beats * self.beat + 1.8), RATE, self.loud, loudness.whole), None
        # The seam lies some seconds into the second time round, where all that rang on from the first has died away.
        again, start = 4.0, self.intro * self.beat
        span = round((self.beats * self.beat - start) * RATE / STEP) * STEP  # so that both times are the same samples
        parts = [part._replace(strokes=part.strokes + [stroke._replace(at=stroke.at + span / RATE) for stroke in part.strokes
                                                       if start - 0.02 <= stroke.at < start + again + 0.5]) for part in self.parts]
        back = round((start + again) * RATE)
        ears = perform(parts, (back + span) / RATE + 0.5)
        share = numpy.linspace(0, 1, RATE)
        ears[:, back + span - RATE : back + span] *= 1 - share
        ears[:, back + span - RATE : back + span] += share * ears[:, back - RATE : back]
        ears[:, back + span :] = ears[:, back : back + ears.shape[1] - back - span]
        return loudness.levelled(ears, RATE, self.loud, loudness.whole), (back, back + span)

    def endings(self):
        return [".mp3", ".json"]

    def files(self):
        from sound import files

        ears, (back, end) = self.render()
        points = {"LoopStartTime": back / RATE, "LoopEndTime": end / RATE}
        return {".mp3": files.mp3(ears, RATE), ".json": json.dumps(points).encode()}


class Jingle(Tune):
    """A piece that is heard once and leaves soon: the game waits for its end."""

    def endings(self):
        return [".wav"]

    def files(self):
        from sound import files

        ears = self.render(once=True)[0][:, : round((self.beats * self.beat + 0.8) * RATE)]
        ears[:, -round(0.8 * RATE) :] *= numpy.linspace(1, 0, round(0.8 * RATE)) ** 2
        return {".wav": files.wav(loudness.levelled(ears, RATE, JINGLE), RATE)}
