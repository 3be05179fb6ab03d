"""How a theme is played. Each style gives a tune its players; with each part of the form others have the melody."""


def night(tune):
    """Calm, under stars: harp, strings, a flute, far bells."""
    tune.play("harp", tune.figure(45, "0 1 2 3 4 3 2 1"), 0.55, -0.4)
    tune.play("strings", tune.pad(58), 0.3, 0.2, 0.55)
    tune.play("cello", tune.low(36, "0", tune.bar), 0.4, 0.4)
    tune.lead("flute violin flute+violin- flute+oboe", 0.85, 0, 0.6)
    tune.play("voices", tune.pad(62, 2), 0.3, 0.5, 0.7, "..xx")
    tune.play("celesta", tune.figure(81, "2 . . . . . . . . . . . 1 . . .", 0.5), 0.4, 0.5, 0.8)


def pastoral(tune):
    """A morning at home: guitar, light steps in the bass, and the neighbours who come by in turn."""
    tune.play("guitar", tune.figure(50, "0! 2 3 2 4 2 3 2"), 0.6, -0.5, 0.3)
    tune.play("pizzicato", tune.low(36, "0 . 5 ."), 0.6, 0.1, 0.3)
    tune.play("strings", tune.pad(60), 0.25, 0.5, 0.5, ".xxxxx")
    tune.lead("flute clarinet violin oboe flute+violin- recorder", 0.8, 0, 0.45)
    tune.lead(". . clarinet . clarinet .", 0.45, 0.4, 0.45, below=3)
    tune.play("glockenspiel", tune.figure(79, "0 . . . 2 . . ."), 0.2, 0.5, 0.6, "..x.x.")
    tune.play("shaker", tune.beat_out("x.X. x.X. x.X. xxX."), 0.3, 0.4, 0.2, ".xx.xx")


def travel(tune):
    """On the road: a horn over a steady walk."""
    tune.play("steelguitar", tune.figure(45, "0! 2 1 2 3! 2 1 2"), 0.45, -0.5, 0.3)
    tune.play("bass", tune.low(28, "0 0 5 0"), 0.6, 0, 0.1)
    tune.play("strings", tune.pad(57), 0.3, 0.4, 0.5)
    tune.lead("horn violin horn+flute^ oboe violin+horn- trumpet", 0.85, 0, 0.5)
    tune.lead(". . viola . viola horn", 0.5, 0.3, 0.5, below=3)
    tune.play("taiko", tune.beat_out("X... ..x. X... x.x."), 0.5, 0, 0.4, "xxx.xx")
    tune.play("tambourine", tune.beat_out("..x. ..X."), 0.3, 0.5, 0.3, ".xx.xx")


def gathering(tune):
    """Old friends at one table: mandolin, fiddle, and feet that keep time."""
    tune.play("mandolin", tune.figure(57, "0! 1 2 1 3 1 2 1"), 0.5, -0.5, 0.3)
    tune.play("bass", tune.low(28, "0 . 5 ."), 0.6, 0, 0.1)
    tune.play("accordion", tune.pad(60), 0.28, 0.4, 0.4)
    tune.lead("fiddle clarinet fiddle+recorder^ accordion+fiddle", 0.7, 0, 0.4)
    tune.play("tom", tune.beat_out("X... x... X... x.x."), 0.4, 0.1, 0.3, ".xxx")
    tune.play("clap", tune.beat_out(".... X... .... X..."), 0.3, 0.3, 0.4, "..xx")


def gale(tune):
    """Riders, six quavers to a bar: a frame drum, a fiddle, a whistle."""
    tune.play("spiccato", tune.figure(50, "0! 2 1 3! 2 1", 1), 0.6, -0.5, 0.3)
    tune.play("bass", tune.low(28, "0 . . 5 . .", 1, 2), 0.6, 0, 0.1)
    tune.play("horn", tune.pad(55), 0.3, 0.5, 0.5, ".xxx")
    tune.lead("fiddle horn+fiddle recorder+fiddle trumpet", 0.8, 0, 0.4)
    tune.play("taiko", tune.beat_out("X.xX.x X.xXxx", 1), 0.6, 0, 0.35)
    tune.play("tambourine", tune.beat_out("x.xX.x", 1), 0.3, 0.5, 0.3, ".xxx")


def driving(tune, leads, answers, drums="X..x ..x. X.x. ..xx"):
    """What all battles share: short bows, bass and drums under brass."""
    tune.play("spiccato", tune.figure(52, "0! 0 2 0 1! 0 2 0 0! 0 2 0 3! 2 1 0", 0.25), 0.65, -0.5, 0.3, loose=0.004)
    tune.play("cello", tune.low(36, "0 0 8 0 0 8 0 5", 0.5), 0.55, 0.3, 0.2, loose=0.004)
    tune.play("bass", tune.low(28, "0 . . 0 0 . 0 .", 0.5), 0.55, 0, 0.05, loose=0.004)
    tune.play("strings", tune.pad(60), 0.35, 0.4, 0.45)
    tune.lead(leads, 0.85, 0, 0.4)
    tune.lead(answers, 0.6, 0.3, 0.45, below=3)
    tune.play("taiko", tune.beat_out(drums), 0.75, 0, 0.3, loose=0.004)
    tune.play("snare", tune.beat_out(".... X..x .... X.xx", first=tune.intro), 0.4, 0.3, 0.3, ".xxx", 0.004)
    tune.play("cymbal", tune.beat_out("X", 8 * tune.bar, tune.intro), 0.4, -0.4, 0.4)
    if tune.intro:
        tune.play("spiccato", tune.intro_notes(52, "0! 0 2 0 1! 0 2 0"), 0.65, -0.5, 0.3, loose=0.004)
        tune.play("timpani", tune.up(tune.free(f"C2*{tune.intro - 1} C2*.5 C2*.5"), tune.chords[0].root), 0.6, 0.2, 0.4)


def battle(tune):
    """Steel against steel: the trumpet leads."""
    driving(tune, "trumpet violin+horn horn trumpet violin+flute^ trumpet+horn- violin+trumpet horn+violin", "horn . viola horn . brass horn .")


def hunt(tune):
    """The old song at full speed: violins lead, the brass answers."""
    driving(tune, "violin+flute horn trumpet violin+oboe trumpet+horn- horn+violin violin+trumpet", ". viola horn viola . viola horn", "X..X ..x. X..X x.x.")


def stairs(tune):
    """A battle in fives, on steps that never come out even."""
    tune.play("spiccato", tune.figure(54, "0! 1 2 0 1 2 0! 1 2 3", 0.5), 0.65, -0.5, 0.3, loose=0.004)
    tune.play("marimba", tune.figure(66, "0 . 2 . 1 . 3! . 2 .", 0.5), 0.5, 0.5, 0.4)
    tune.play("bass", tune.low(28, "0 . . 5 .", 1, 1.5), 0.65, 0, 0.05)
    tune.play("strings", tune.pad(57), 0.35, 0.3, 0.5)
    tune.lead("oboe+violin trumpet violin+flute horn+oboe trumpet+violin horn+trumpet", 0.85, 0, 0.45)
    tune.play("taiko", tune.beat_out("X.....x...X...x..xx.", 0.25), 0.7, 0, 0.3, loose=0.004)
    tune.play("snare", tune.beat_out("......X.....x..X.xx.", 0.25, tune.intro), 0.35, 0.3, 0.3, ".xxx", 0.004)
    if tune.intro:
        tune.play("marimba", tune.intro_notes(66, "0 . 2 . 1 . 3! . 2 .".replace(".", "0"), 0.5), 0.4, 0.5, 0.4)


def boss(tune):
    """Dread: choir, low brass, kettledrums."""
    tune.play("spiccato", tune.figure(48, "0! 1 0 2 0! 1 0 3", 0.25), 0.6, -0.5, 0.3, loose=0.004)
    tune.play("contrabass", tune.low(28, "0 . 0 0 0 . 5 0", 0.5), 0.65, 0.2, 0.1, loose=0.004)
    tune.play("choir", tune.pad(60), 0.5, 0, 0.65)
    tune.lead("trombone horn trumpet+trombone- brass- horn+violin trumpet+horn- violin+trombone-", 0.85, 0, 0.5)
    tune.lead("horn . horn trombone . . horn", 0.5, 0.3, 0.5, below=3)
    tune.play("timpani", tune.low(36, "0 . . 0 . . 0 .", 0.5), 0.6, 0.4, 0.4, loose=0.004)
    tune.play("taiko", tune.beat_out("X.x. x.X. .xx. X.xx"), 0.7, 0, 0.35, loose=0.004)
    tune.play("gong", tune.beat_out("X", 16 * tune.bar), 0.4, -0.4, 0.5)


def madwaltz(tune):
    """A ball at which nobody may stop dancing."""
    tune.play("contrabass", tune.low(28, "0 . ."), 0.75, 0, 0.15)
    tune.play("spiccato", tune.figure(56, ". 1! 2", 1), 0.6, -0.5, 0.3)
    tune.play("harp", tune.figure(60, "0 2 1 3 2 4"), 0.4, 0.5, 0.4, "..x")
    tune.play("choir", tune.pad(60), 0.35, 0, 0.65)
    tune.lead("violin+oboe clarinet+violin trumpet horn+violin piccolo+trombone-", 0.85, 0, 0.45)
    tune.play("timpani", tune.low(36, "0 . 5"), 0.5, 0.3, 0.4)
    tune.play("snare", tune.beat_out("X... x... x.xx"), 0.35, 0.3, 0.3, ".x.xx")
    tune.play("cymbal", tune.beat_out("X", 8 * tune.bar), 0.35, -0.4, 0.4)


def march(tune):
    """Banners in the wind: side drum and brass."""
    tune.play("snare", tune.beat_out("X..x X.xx X..x xxxx"), 0.4, 0.3, 0.35, loose=0.004)
    tune.play("bassdrum", tune.beat_out("X... .... X... ...."), 0.6, 0, 0.35)
    tune.play("tuba", tune.low(33, "0 . 5 ."), 0.6, 0, 0.2)
    tune.play("horn", tune.figure(55, ". 1 . 1 . 2 . 1"), 0.35, -0.4, 0.3)
    tune.lead("trumpet horn+clarinet trumpet+piccolo^ brass", 0.8, 0, 0.45)
    tune.lead(". trombone- trombone- .", 0.4, 0.4, 0.4, below=3)


def siege(tune):
    """The same banners, and the walls are near."""
    driving(tune, "brass trumpet+horn- horn trumpet brass+violin trumpet+horn-", "trombone . trombone horn . brass", "X.xx X.xx X.xx XXXX")


def playful(tune):
    """Between market stalls: plucked strings and a clarinet that winks."""
    tune.play("pizzicato", tune.low(36, "0 . 5 ."), 0.7, 0, 0.25)
    tune.play("guitar", tune.figure(57, ". 1 . 2", 0.5, 0.3), 0.5, -0.5, 0.25)
    tune.lead("clarinet bassoon-+xylophone oboe+clarinet- accordion+xylophone", 0.75, 0, 0.35)
    tune.play("castanets", tune.beat_out("x..x ..x."), 0.3, 0.5, 0.3, ".xxx")


def tiptoe(tune):
    """Nobody must laugh: a bassoon on its toes."""
    tune.play("pizzicato", tune.figure(48, "0 . 2 . 1 . 2 .", 0.5, 0.3), 0.65, -0.4, 0.3)
    tune.play("bass", tune.low(28, "0 . 5 ."), 0.4, 0, 0.1)
    tune.lead("bassoon- clarinet bassoon-+celesta piccolo+bassoon-", 0.75, 0, 0.35)
    tune.play("woodblock", tune.beat_out(".... ..x. .... x..."), 0.35, 0.4, 0.4)


def tender(tune):
    """By candlelight: a piano, later a violin."""
    tune.play("piano", tune.figure(48, "0 2 3 4 3 4 3 2"), 0.4, -0.2, 0.45)
    tune.lead("piano violin piano+flute violin", 0.75, 0, 0.5)
    tune.play("cello", tune.low(36, "0", tune.bar), 0.4, 0.4, 0.5)
    tune.play("strings", tune.pad(60), 0.25, 0.4, 0.55)


def wayside(tune):
    """A rest on the way: a guitar and somebody who whistles."""
    tune.play("guitar", tune.figure(45, "0 2 3 4 3 2 3 1"), 0.6, -0.4, 0.35)
    tune.lead("panflute oboe panflute+violin", 0.7, 0, 0.5)
    tune.play("bass", tune.low(28, "0 . . .", 1, 3), 0.5, 0, 0.1, ".xx")
    tune.play("strings", tune.pad(60), 0.22, 0.4, 0.55, ".xx")


def waltz(tune):
    """Somebody hums in the kitchen: a clarinet over a guitar in three."""
    tune.play("guitar", tune.figure(52, "0 2 3 4 3 2"), 0.55, -0.4, 0.35)
    tune.play("pizzicato", tune.low(36, "0 . ."), 0.55, 0.1, 0.3)
    tune.lead("clarinet flute violin clarinet+oboe violin+flute clarinet+violin-", 0.7, 0, 0.45)
    tune.lead(". . clarinet . clarinet .", 0.4, 0.4, 0.45, below=3)
    tune.play("strings", tune.pad(60), 0.22, 0.4, 0.55, ".x.xxx")


def fireside(tune):
    """Embers, a recorder, a few plucked notes."""
    tune.play("harp", tune.figure(48, "0 2 3 4 3 2"), 0.55, -0.4, 0.45)
    tune.play("cello", tune.low(36, "0", tune.bar), 0.35, 0.3, 0.5)
    tune.lead("recorder englishhorn recorder+viola englishhorn+recorder recorder", 0.7, 0, 0.5)


def barcarole(tune):
    """A boat at night, in sixes."""
    tune.play("harp", tune.figure(45, "0 2 3 4 3 2", 1), 0.6, -0.4, 0.55)
    tune.play("cello", tune.low(36, "0", tune.bar), 0.35, 0.3, 0.55)
    tune.lead("ocarina viola ocarina+viola-", 0.7, 0, 0.65)
    tune.play("voices", tune.pad(60, 2), 0.3, 0.4, 0.7, ".xx")


def grave(tune):
    """Bad news: low strings, slow drums."""
    tune.play("tremolo", tune.pad(52), 0.4, -0.4, 0.5)
    tune.lead("cello- englishhorn- cello-+horn- viola-+bassoon-", 0.85, 0, 0.5)
    tune.play("contrabass", tune.low(28, "0", tune.bar), 0.55, 0.2, 0.4)
    tune.play("timpani", tune.low(36, "0 . . . . . 0 .", 0.5), 0.4, 0.4, 0.5)
    tune.play("choir", tune.pad(62, 2), 0.3, 0.2, 0.7, "..x")


def sparkling(tune):
    """Something is about to appear."""
    tune.play("harp", tune.figure(60, "0 1 2 3 4 5 4 3", 0.25), 0.4, -0.4, 0.45)
    tune.play("strings", tune.pad(62), 0.35, 0.4, 0.5)
    tune.play("bass", tune.low(28, "0 . . 0 . . 0 .", 0.5), 0.55, 0, 0.1)
    tune.lead("celesta flute+celesta violin+glockenspiel celesta+flute", 0.8, 0, 0.5)
    tune.play("sleighbells", tune.beat_out("x... X..."), 0.3, 0.4, 0.3)
    tune.play("taiko", tune.beat_out("X... .... x... ..x."), 0.4, 0, 0.3, ".xxx")


def mystery(tune):
    """Stairs without end: bells that answer each other."""
    tune.play("vibraphone", tune.figure(54, "0 2 1 3 2 0 2 1 3 4", 0.5), 0.5, -0.4, 0.7)
    tune.play("voices", tune.pad(57), 0.4, 0.3, 0.7)
    tune.play("bass", tune.low(28, "0 . . 5 .", 1, 2), 0.5, 0, 0.2)
    tune.lead("glass shakuhachi glass+flute", 0.8, 0, 0.7)
    tune.play("bells", tune.figure(66, "2 . . . .", 1), 0.25, 0.4, 0.9, ".xx")


def musicbox(tune):
    tune.lead("musicbox^ musicbox^ musicbox^+flute", 0.8, 0, 0.5)
    tune.play("musicbox", tune.figure(60, "0 2 1 2 3 2 1 2"), 0.45, -0.3, 0.5)
    tune.play("strings", tune.pad(60), 0.2, 0.4, 0.6, ".xx")


def triumph(tune):
    """A fanfare, then the feast."""
    call = "F4*.5 Bb4*.5 D5*.5 F5*1.5 D5*.5 F5*.5 | Bb5*2.5 Ab5*.5 Bb5 | C6*2 Ab5 C6 | D6*4"
    for player, up, loud in (("trumpet", 0, 0.85), ("horn", -12, 0.6), ("trombone", -12, 0.5)):
        tune.play(player, tune.free(call, up), loud, 0, 0.5)
    for chord in ("Bb3*4 Gb3*4 Ab3*4 Bb3*4", "D4*4 Db4*4 Eb4*4 F4*4"):
        tune.play("strings", tune.free(chord), 0.5, 0.3, 0.5)
    tune.play("timpani", tune.free("Bb2*3.5 Bb2*.5 Gb2*3.5 Gb2*.5 Ab2*3.5 Ab2*.5 Bb2*4"), 0.6, 0.2, 0.4)
    tune.play("cymbal", tune.beat_out("X...", 4, 0, 16), 0.4, -0.4, 0.4)
    tune.play("mandolin", tune.figure(57, "0! 2 3 2 4! 2 3 2"), 0.45, -0.5, 0.3)
    tune.play("bass", tune.low(28, "0 . 5 0"), 0.6, 0, 0.1)
    tune.play("strings", tune.pad(60), 0.3, 0.4, 0.5)
    tune.lead("fiddle+trumpet- horn+flute^ clarinet+fiddle trumpet+fiddle", 0.75, 0, 0.45)
    tune.play("tambourine", tune.beat_out("x.X. x.Xx", first=tune.intro), 0.35, 0.5, 0.3)
    tune.play("snare", tune.beat_out("x... X.x. x... X.xx", first=tune.intro), 0.3, 0.3, 0.3, ".xxx")
