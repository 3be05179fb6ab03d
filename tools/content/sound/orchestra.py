"""The orchestra: sampled instruments, played by the library fluidsynth."""
import ctypes
import functools
import math
import typing

import numpy

RATE = 32000
FONT = b"/usr/share/sounds/sf3/MuseScore_General_Lite.sf3"
STEP = 64  # samples: the library begins notes only between two of these
PLAYERS = {  # bank, program, how loud a scale of theirs is in LUFS; drums also have a key
    "piano": (0, 0, -29), "celesta": (0, 8, -29), "glockenspiel": (0, 9, -28), "musicbox": (0, 10, -37),
    "vibraphone": (0, 11, -29), "marimba": (0, 12, -29), "xylophone": (0, 13, -36), "bells": (0, 14, -26),
    "bell": (8, 14, -23), "accordion": (8, 21, -24), "guitar": (0, 24, -27), "steelguitar": (0, 25, -31),
    "mandolin": (16, 25, -25), "bass": (0, 32, -24), "violin": (8, 40, -27), "fiddle": (0, 110, -28), "viola": (0, 41, -26),
    "cello": (0, 42, -24), "contrabass": (0, 43, -28), "tremolo": (0, 44, -32), "pizzicato": (0, 45, -31),
    "harp": (0, 46, -25), "strings": (0, 49, -27), "spiccato": (0, 48, -27), "choir": (0, 52, -29), "voices": (0, 53, -25),
    "trumpet": (0, 56, -22), "trombone": (0, 57, -18), "tuba": (0, 58, -23), "horn": (0, 60, -22), "brass": (0, 61, -22),
    "oboe": (0, 68, -22), "englishhorn": (0, 69, -31), "bassoon": (0, 70, -22), "clarinet": (0, 71, -24),
    "piccolo": (0, 72, -22), "flute": (0, 73, -23), "recorder": (0, 74, -21), "panflute": (0, 75, -24),
    "shakuhachi": (0, 77, -23), "ocarina": (0, 79, -20), "glass": (0, 92, -27), "timpani": (0, 47, -26),
    "taiko": (0, 116, -30, 48), "tom": (0, 117, -32, 50), "woodblock": (0, 115, -39, 70), "castanets": (8, 115, -37, 60),
    "bassdrum": (128, 48, -24, 36), "snare": (128, 48, -29, 38), "cymbal": (128, 48, -24, 57), "gong": (128, 48, -26, 52),
    "shaker": (128, 0, -36, 82), "tambourine": (128, 0, -32, 54), "sleighbells": (128, 0, -26, 83),
    "clap": (128, 0, -32, 39),
}
QUIETEST = -35  # LUFS: all are brought down to this, so that a part's `loud` means the same for everybody
BREATHES = {  # their notes swell and fade with the phrase
    "violin", "fiddle", "viola", "cello", "strings", "tremolo", "choir", "voices", "trumpet", "trombone", "tuba", "horn", "brass", "oboe",
    "englishhorn", "bassoon", "clarinet", "piccolo", "flute", "recorder", "panflute", "shakuhachi", "ocarina", "accordion",
}


class Stroke(typing.NamedTuple):
    """`at` and `seconds` tell when and how long, `force` is 0 to 1. Drums ignore the pitch."""

    at: float
    seconds: float
    pitch: int
    force: float = 0.7


class Part(typing.NamedTuple):
    """`loud` is 0 to 1, `pan` -1 (left) to 1, `room` 0 to 1. `phrase`: seconds over which a held part swells once."""

    player: str
    strokes: list
    loud: float = 0.8
    pan: float = 0
    room: float = 0.4
    phrase: float = 0


@functools.lru_cache(None)
def library():
    """The library and its one synthesiser: the instruments take seconds to load."""
    lib = ctypes.CDLL("libfluidsynth.so.3")
    lib.new_fluid_settings.restype = lib.new_fluid_synth.restype = ctypes.c_void_p
    lib.fluid_set_log_function(2, None, None)  # no warnings: errors are returned
    settings = ctypes.c_void_p(lib.new_fluid_settings())
    for name, value in {"sample-rate": RATE, "gain": 0.8, "reverb.room-size": 0.72, "reverb.damp": 0.35, "reverb.width": 1.0,
                        "reverb.level": 0.75}.items():
        lib.fluid_settings_setnum(settings, b"synth." + name.encode(), ctypes.c_double(value))
    for name, value in {"chorus.active": 0, "dynamic-sample-loading": 1, "midi-channels": 64, "polyphony": 1000}.items():
        lib.fluid_settings_setint(settings, b"synth." + name.encode(), value)
    synth = ctypes.c_void_p(lib.new_fluid_synth(settings))
    if lib.fluid_synth_sfload(synth, FONT, 1) < 0:
        raise OSError(f"{FONT.decode()} can't be loaded")
    return lib, synth


def write(lib, synth, ears, first, last):
    left, right = (ctypes.c_void_p(ear.ctypes.data) for ear in ears)
    lib.fluid_synth_write_float(synth, last - first, left, first, 1, right, first, 1)


def perform(parts, seconds):
    """What the parts sound like together: left and right."""
    lib, synth = library()
    # What sounded last is let go before all is set back: else it would be heard as one loud bang.
    lib.fluid_synth_all_sounds_off(synth, -1)
    write(lib, synth, numpy.zeros((2, RATE), numpy.float32), 0, RATE)
    lib.fluid_synth_system_reset(synth)
    events = []  # (seconds, order at one moment, function, its arguments)
    for channel, part in enumerate(parts):
        bank, program, lufs, *key = PLAYERS[part.player]
        lib.fluid_synth_set_channel_type(synth, channel, int(bank == 128))
        lib.fluid_synth_bank_select(synth, channel, bank)
        lib.fluid_synth_program_change(synth, channel, program)
        for control, value in ((7, math.sqrt(part.loud * 10 ** ((QUIETEST - lufs) / 20))), (10, 0.5 + part.pan / 2), (91, part.room)):
            lib.fluid_synth_cc(synth, channel, control, min(127, round(127 * value)))
        if part.phrase and part.player in BREATHES:
            for i in range(round(16 * seconds / part.phrase)):
                swell = round(96 + 31 * math.sin(math.pi * (i % 16) / 16))
                events.append((i * part.phrase / 16, 1, lib.fluid_synth_cc, (channel, 11, swell)))
        by_pitch = {}
        for stroke in sorted(part.strokes):
            by_pitch.setdefault(key[0] if key else stroke.pitch, []).append(stroke)
        for pitch, strokes in by_pitch.items():
            for stroke, after in zip(strokes, strokes[1:] + [Stroke(math.inf, 0, 0)]):
                force = max(1, min(127, round(127 * stroke.force)))
                events.append((stroke.at, 2, lib.fluid_synth_noteon, (channel, pitch, force)))
                events.append((min(stroke.at + stroke.seconds, after.at), 0, lib.fluid_synth_noteoff, (channel, pitch)))
    size, done = math.ceil(seconds * RATE), 0
    ears = numpy.zeros((2, size), numpy.float32)
    for at, _, call, arguments in sorted(events, key=lambda event: event[:2]) + [(seconds, 3, None, ())]:
        until = min(size, round(at * RATE / STEP) * STEP if call else size)
        if until > done:
            write(lib, synth, ears, done, until)
            done = until
        if call:
            call(synth, *arguments)
    return ears
