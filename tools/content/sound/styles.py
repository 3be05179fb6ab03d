"""How a theme is played. Each style gives a tune its parts."""
from sound.instruments import *


def night(tune):
    """Calm, under stars: harp, strings, a flute, far bells."""
    tune.play(harp, tune.figure(45, "0 1 2 3 4 3 2 1"), 0.34, -1, 0.5)
    tune.play(strings, tune.pad(58), 0.16, 0, 0.55)
    tune.play(cello, tune.low(2, "0", 4), 0.3, 1, 0.4)
    tune.play(flute, tune.part(0, 0.5), 0.5, 0, 0.7)
    tune.play(violin, tune.part(0.5), 0.5, 0, 0.7)
    tune.play(flute, tune.part(0.75), 0.3, 1, 0.7)
    tune.play(choir, tune.pad(62, 2), 0.1, 1, 0.7)
    tune.play(chimes, tune.figure(81, "2 . . . . . . . . . . . 1 . . .", 0.5), 0.3, 1, 0.9)


def pastoral(tune):
    """A morning at home: guitar, light steps in the bass, a flute and a reed in turn."""
    tune.play(guitar, tune.figure(50, "0! 2 3 2 4 2 3 2"), 0.3, -1, 0.3)
    tune.play(pizzicato, tune.low(2, "0 . 5 ."), 0.6, 0, 0.25)
    tune.play(strings, tune.pad(60), 0.1, 1, 0.5)
    tune.play(flute, tune.part(0, 0.5), 0.48, 0, 0.5)
    tune.play(reed, tune.part(0.5), 0.42, 0, 0.45)
    tune.play(celesta, tune.part(0.5), 0.26, 1, 0.6)
    tune.play(shaker, tune.beat_out("x.X. x.X. x.X. xxX."), 0.16, 1, 0.1)


def travel(tune):
    """On the road: horn and strings over a steady walk."""
    tune.play(guitar, tune.figure(45, "0! 2 1 2 3! 2 1 2"), 0.32, -1, 0.3)
    tune.play(bass, tune.low(2, "0 0 5 0"), 0.34, 0, 0.1)
    tune.play(strings, tune.pad(57), 0.13, 1, 0.5)
    tune.play(horn, tune.part(0, 0.5), 0.4, 0, 0.55)
    tune.play(violin, tune.part(0.5), 0.45, 0, 0.55)
    tune.play(horn, tune.up(tune.part(0.5), -12), 0.2, 1, 0.5)
    tune.play(taiko, tune.beat_out("X... ..x. X... x.x."), 0.34, 0, 0.35)
    tune.play(shaker, tune.beat_out("x.xx"), 0.14, 1, 0.1)


def battle(tune):
    """Driving bows, drums and trumpets."""
    tune.play(bowed, tune.figure(52, "0! 0 2 0 1! 0 2 0 0! 0 2 0 3! 2 1 0", 0.25), 0.6, -1, 0.25, 0.003)
    tune.play(bass, tune.low(1, "0 0 8 0 0 8 0 5", 0.5), 0.32, 0, 0.05, 0.003)
    tune.play(strings, tune.pad(60), 0.13, 1, 0.4)
    tune.play(trumpet, tune.part(0, 0.5), 0.46, 0, 0.45)
    tune.play(violin, tune.part(0.5), 0.46, 0, 0.45)
    tune.play(horn, tune.up(tune.part(0.5), -12), 0.34, 1, 0.45)
    tune.play(taiko, tune.beat_out("X..x ..x. X.x. ..xx"), 0.6, 0, 0.3, 0.003)
    tune.play(snare, tune.beat_out(".... X..x .... X.xx", first=tune.intro), 0.55, 1, 0.3, 0.003)
    tune.play(cymbal, tune.beat_out("X", tune.round / 2, tune.intro), 0.45, -1, 0.4)
    if tune.intro:
        tune.play(bowed, tune.intro_notes(52, "0! 0 2 0 1! 0 2 0"), 0.6, -1, 0.25, 0.003)
        tune.play(swell, tune.beat_out("X", 1, tune.intro - 2, tune.intro - 1), 0.4, 1, 0.4)


def boss(tune):
    """The same with more dread: choir, low brass, kettledrums."""
    tune.play(bowed, tune.figure(48, "0! 1 0 2 0! 1 0 3", 0.25), 0.6, -1, 0.25, 0.003)
    tune.play(bass, tune.low(1, "0 . 0 0 0 . 5 0", 0.5), 0.34, 0, 0.05, 0.003)
    tune.play(choir, tune.pad(60), 0.17, 1, 0.65)
    tune.play(horn, tune.up(tune.song, -12), 0.46, 0, 0.5)
    tune.play(trumpet, tune.part(0.5), 0.4, 0, 0.5)
    tune.play(timpani, tune.low(2, "0 . . 0 . . 0 .", 0.5), 0.5, 1, 0.4, 0.003)
    tune.play(taiko, tune.beat_out("X.x. x.X. .xx. X.xx"), 0.55, 0, 0.35, 0.003)
    tune.play(cymbal, tune.beat_out("X", tune.round), 0.45, -1, 0.4)


def march(tune):
    """Banners in the wind: side drum and brass."""
    tune.play(snare, tune.beat_out("X..x X.xx X..x xxxx"), 0.42, 1, 0.35, 0.003)
    tune.play(taiko, tune.beat_out("X... .... X... ...."), 0.5, 0, 0.35)
    tune.play(bass, tune.low(2, "0 . 5 ."), 0.4, 0, 0.1)
    tune.play(bowed, tune.figure(55, ". 1 . 1 . 2 . 1"), 0.5, -1, 0.3)
    tune.play(horn, tune.song, 0.4, 0, 0.5)
    tune.play(trumpet, tune.part(0.5), 0.3, 1, 0.5)
    tune.play(strings, tune.pad(58), 0.11, -1, 0.5)


def playful(tune):
    """Between market stalls: plucked strings and a reed that winks."""
    tune.play(pizzicato, tune.low(2, "0 . 5 ."), 0.75, 0, 0.25)
    tune.play(guitar, tune.figure(57, ". 1 . 2", 0.5, 0.3), 0.34, -1, 0.25)
    tune.play(reed, tune.part(0, 0.5), 0.44, 0, 0.35)
    tune.play(marimba, tune.part(0.5), 0.5, 0, 0.35)
    tune.play(flute, tune.part(0.5), 0.22, 1, 0.4)
    tune.play(shaker, tune.beat_out("x.X. x.Xx"), 0.16, 1, 0.1)


def tender(tune):
    """By candlelight: a piano, later a violin."""
    tune.play(piano, tune.figure(48, "0 2 3 4 3 4 3 2"), 0.26, -1, 0.4)
    tune.play(piano, tune.song, 0.46, 0, 0.45)
    tune.play(cello, tune.low(2, "0", 4), 0.24, 1, 0.45)
    tune.play(strings, tune.pad(60), 0.12, 1, 0.55)
    tune.play(violin, tune.part(0.5), 0.34, 0, 0.6)


def grave(tune):
    """Bad news: low strings, slow drums."""
    tune.play(strings, tune.pad(52), 0.26, -1, 0.5)
    tune.play(cello, tune.up(tune.song, -12), 0.42, 0, 0.5)
    tune.play(cello, tune.low(1, "0", 4), 0.3, 1, 0.4)
    tune.play(timpani, tune.low(2, "0 . . . . . 0 .", 0.5), 0.3, 1, 0.5)
    tune.play(choir, tune.pad(62, 2), 0.12, 1, 0.7)


def sparkling(tune):
    """Something is about to appear."""
    tune.play(harp, tune.figure(60, "0 1 2 3 4 5 4 3", 0.25), 0.2, -1, 0.45)
    tune.play(strings, tune.pad(62), 0.15, 1, 0.5)
    tune.play(bass, tune.low(2, "0 . . 0 . . 0 .", 0.5), 0.4, 0, 0.1)
    tune.play(celesta, tune.song, 0.44, 0, 0.55)
    tune.play(flute, tune.up(tune.part(0.5), -12), 0.26, 1, 0.5)
    tune.play(taiko, tune.beat_out("X... .... x... ..x."), 0.3, 0, 0.3)
    tune.play(shaker, tune.beat_out("x.Xx"), 0.15, 1, 0.1)


def mystery(tune):
    """Stairs without end: bells that answer each other."""
    tune.play(celesta, tune.figure(66, "0 2 1 3 2 4 3 1"), 0.22, -1, 0.7)
    tune.play(choir, tune.pad(57), 0.26, 1, 0.7)
    tune.play(bass, tune.low(2, "0 . . . 0 . 5 .", 0.5, 1), 0.36, 0, 0.2)
    tune.play(flute, tune.song, 0.34, 0, 0.9)
    tune.play(chimes, tune.figure(78, ". . 2 . . . . .", 1), 0.14, 1, 0.9)
    tune.play(taiko, tune.beat_out("x... .... ..x. ...."), 0.26, 0, 0.5)


def musicbox(tune):
    tune.play(celesta, tune.up(tune.song, 12), 0.4, 0, 0.6)
    tune.play(celesta, tune.figure(60, "0 2 1 2 3 2 1 2"), 0.2, -1, 0.6)
    tune.play(strings, tune.pad(60), 0.1, 1, 0.6)


def triumph(tune):
    """A fanfare, then the feast."""
    if tune.intro:
        call = "G4*.5 C5*.5 E5*.5 G5*1.5 E5*.5 G5*.5 | C6*2.5 Bb5*.5 C6 | D6*2 Bb5 D6 | E6*4"
        tune.play(trumpet, tune.free(call), 0.46, 0, 0.5)
        tune.play(horn, tune.free(call, -12), 0.3, 1, 0.5)
        tune.play(strings, tune.free("C4*4 Ab3*4 Bb3*4 C4*4"), 0.3, -1, 0.5)
        tune.play(strings, tune.free("E4*4 Eb4*4 F4*4 G4*4"), 0.3, 1, 0.5)
        tune.play(timpani, tune.free("C3*3.5 C3*.5 Ab2*3.5 Ab2*.5 Bb2*3.5 Bb2*.5 C3*4"), 0.5, 0, 0.4)
        tune.play(cymbal, tune.beat_out("X...", 4, 0, 16), 0.45, -1, 0.4)
    tune.play(guitar, tune.figure(52, "0! 2 3 2 4! 2 3 2"), 0.3, -1, 0.3)
    tune.play(bass, tune.low(2, "0 . 5 0"), 0.36, 0, 0.1)
    tune.play(strings, tune.pad(60), 0.14, 1, 0.5)
    tune.play(horn, tune.part(0, 0.5), 0.36, 0, 0.5)
    tune.play(flute, tune.song, 0.3, 0, 0.5)
    tune.play(snare, tune.beat_out("x... X.x. x... X.xx", first=tune.intro), 0.25, 1, 0.3)
