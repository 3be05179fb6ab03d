"""Everyone's voice: a few sung vowels for each line, at a pitch and with a throat of the character's own.

There are hundreds, so they are small (8000 samples a second, a byte each) and made of single periods laid end to end.
"""
import functools
import json
import math
import pathlib
import random
import struct

DATA = pathlib.Path(__file__).resolve().parents[3] / "localserver" / "data"
RATE = 8000
FORMANTS = {"a": (800, 1250, 2700), "i": (310, 2250, 2950), "u": (360, 1300, 2400), "e": (490, 1900, 2600), "o": (490, 850, 2600),
            "n": (260, 1000, 2300)}

# Syllables: a consonant (h breathes, t clicks, s hisses), the vowel, hundredths of a second, semitones at start and end.
BATTLE = {
    "Attack1": "ha16:5:2", "Attack2": "e8:3:5 i13:7:5", "Attack3": "ta18:6:3", "PowerAttack1": "se10:2:4 a28:8:3",
    "AttackSkill1": "i9:2:3 tu9:5:5 o22:8:4", "SupportSkill1": "so11:1:3 e24:5:6", "SecretSkill1": "to10:0:1 e10:3:3 te12:4:2 o26:5:7",
    "SecretSkill2": "ha52:4:10", "ActStart1": "sa10:3:4 a14:1:3", "Win1": "a12:3:6 ta12:8:7 a26:5:9", "Damage1": "tu14:7:1",
    "Defeat1": "a14:7:5 a44:4:-6",
}
OTHERS = {
    "Coop1": "se18:4:4 o22:6:8", "SpCoop1": "i10:2:4 so12:6:6 i22:5:8", "SpCoop2": "u10:3:5 n8:5:5 ha26:9:6",
    "LevelUp1": "o10:0:2 si10:4:5 a26:7:11", "Home1": "to10:0:2 n8:3:3 i10:3:3 ti10:3:2 a22:2:0", "Home2": "n14:0:1 a10:2:1 i22:1:7",
    "Gacha1": "o10:0:2 o10:4:4 si10:4:3 tu10:2:1 e24:3:6",
}
PAGES = {"Page1": "o12:0:2 o12:4:4 to12:4:2 so24:1:-1", "Page2": "sa14:3:4 te14:1:0 a12:2:3 i22:2:7", "Page3": "hu16:4:2 n26:1:-2",
         "Page4": "i10:0:3 a14:4:4 sa12:4:3 i22:2:0", "Page5": "ho12:5:3 ho12:4:2 ho22:3:-1"}
NARRATOR, OPENING = 900000, "a16:0:1 o18:3:3 u14:3:4 ti16:4:3 o16:2:1 o16:3:3 u14:1:0 ta16:0:0 a34:0:-2 su22:3:4 u14:3:2 e16:1:0 n40:-1:-4"


def companded(x):
    """The byte of a sample in the mu-law of telephones."""
    size = min(round(abs(x) * 32635), 32635) + 132
    exponent = size.bit_length() - 8
    return ~((x < 0) << 7 | exponent << 4 | size >> exponent + 3 & 15) & 255


STEPS = 2048
BYTES = [companded(i / STEPS) for i in [*range(STEPS), *range(-STEPS, 0)]]


@functools.lru_cache(None)
def period(vowel, length, throat):
    """One swing of the vocal cords, heard through the mouth."""
    hertz, wave = RATE / length, [0.0] * length
    for n in range(1, int(3600 / hertz) + 1):
        strength = 0.3 / n**2 + sum(gain / (1 + ((n * hertz - formant * throat) / 130) ** 2)
                                    for formant, gain in zip(FORMANTS[vowel], (1, 0.5, 0.2)))
        wave = [x + strength * math.sin(math.tau * n * i / length) for i, x in enumerate(wave)]
    peak = max(map(abs, wave))
    return [x / peak for x in wave]


def say(line, hertz, throat, pace, rough, chance):
    out = []
    for syllable in line.split():
        sound, start, end = syllable.split(":")
        letters = sound.rstrip("0123456789")
        seconds, loud = {"h": (0.04, 0.08), "t": (0.015, 0.25), "s": (0.06, 0.12)}.get(letters[0], (0, 0))
        out += [loud * chance.uniform(-1, 1) * math.sin(math.pi * i / (seconds * RATE)) for i in range(int(seconds * RATE))]
        length, done, owed = int(sound[len(letters):]) * RATE / 100 * pace, 0, 0.0
        while done < length:
            part = done / length
            semitones = int(start) + (int(end) - int(start)) * part + 0.3 * math.sin(done / 200) + rough * chance.uniform(-1, 1)
            owed += RATE / (hertz * 2 ** (semitones / 12))  # whole samples each time, the true pitch on average
            wave = period(letters[-1], round(owed), throat)
            owed -= len(wave)
            gain = 0.6 * min(1, 0.15 + done / 160) * min(1, (1 - part) * 2.5) * (1 - 0.4 * rough * chance.random())
            out += [gain * x for x in wave]
            done += len(wave)
    data = bytes(BYTES[int(x * STEPS)] for x in out + [0.0] * (16 + len(out) % 2))
    return struct.pack("<4sI4s4sIHHIIHH4sI", b"RIFF", 36 + len(data), b"WAVE", b"fmt ", 16, 7, 1, RATE, RATE, 1, 8, b"data", len(data)) + data


FILES = {}
KINDS = {who["id"]: who["kind"] for who in json.loads((DATA / "characters.json").read_text())}
for chara in json.loads((DATA / "master" / "m_chara.json").read_text()):
    if chara["id"] not in KINDS:
        continue  # class-changed forms speak as before
    kind, chance = KINDS[chara["id"]], random.Random(chara["id"])
    low, high, throat = (70, 190, 0.85) if kind == "enemy" else (100, 160, 1.0) if chara["gender"] == "男性" else (205, 310, 1.15)
    manner = chance.uniform(low, high), throat, chance.uniform(0.88, 1.12), 1.0 if kind == "enemy" else 0.1
    for name, line in {"player": BATTLE | OTHERS, "enemy": BATTLE, "guide": PAGES}[kind].items():
        FILES[f"{chara['id']}/{name}.wav"] = say(line, *manner, chance)
    if chara["id"] == NARRATOR:
        FILES[f"{NARRATOR}/Opening_1.wav"] = say(OPENING, *manner, chance)
