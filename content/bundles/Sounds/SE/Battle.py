"""Effects of the battle, and its jingles."""
from sound import styles
from sound.effects import *
from sound.music import Jingle, Theme


def steps(count, gap):
    return joined(*((gap * i, strike(95 + 25 * (i % 2), 0.14, 900 + 60 * (i % 3), 0.018, i + 1), 0.8) for i in range(count)))


def holy(pitches, rise=0.25):
    return joined((0, glow(pitches, 1.1, rise), 0.8), (0.05, run("glockenspiel", [p + 12 for p in pitches], 0.07), 0.8))


def evening_bell():
    """Cast bronze, heard from below: the stroke, the hum, the slow beating of its overtones."""
    bronze = ((0.5, 0.7, 1.6), (1, 1, 1), (1.003, 0.6, 1), (1.2, 0.6, 0.6), (1.5, 0.4, 0.45), (2, 0.7, 0.4), (2.67, 0.3, 0.25), (4.1, 0.2, 0.12))
    return joined((0, ring(55, 4.5, 0.9, bronze)), (0, strike(160, 0.1, 3000, 0.012), 0.5))


def shard():
    """A sliver of the same bell: it hums rather than rings."""
    hum = ring(79, 2.4, 0.7, ((1, 1, 1), (1.004, 0.8, 1), (2.01, 0.3, 0.5)))
    return hum * curve(2.4, (0, 0), (0.25, 1), (2.4, 0.8))


def curse(low, seconds=0.9):
    return joined((0, murk(low, seconds)), (0, air(seconds, [(0, 1500), (seconds, 200)], [(0, 0.6), (seconds, 0)]), 0.5))


def gravity(top, bottom):
    fallen = sweep(0.9, [(0, top), (0.7, bottom), (0.9, bottom)], (1, 0.5, 0.25)) * curve(0.9, (0, 0.3), (0.6, 1), (0.9, 0))
    return joined((0, fallen, 0.7), (0.55, strike(50, 0.7, 500, 0.1)), (0.3, lowpass(noise(0.9, 8), 140) * curve(0.9, (0, 0), (0.3, 4), (0.9, 0))))


def explosion():
    roar = air(1.6, [(0, 5000), (0.15, 1400), (1.6, 180)], [(0, 1), (0.1, 0.8), (1.6, 0)])
    return joined((0, strike(55, 0.9, 3500, 0.12), 1.2), (0, roar, 1.6), (0.09, strike(42, 0.9, 900, 0.15, 9), 0.9))


def bubbles():
    chance, out = numpy.random.RandomState(4), []
    for i in range(11):
        low = 180 + 260 * chance.rand()
        drop = sweep(0.09, [(0, low), (0.09, low * 2.1)]) * curve(0.09, (0, 0), (0.02, 1), (0.09, 0))
        out.append((0.06 * i + 0.03 * chance.rand(), drop, 0.5))
    return joined((0, murk(43, 0.9), 0.25), *out)


def shimmer(pitches, gap=0.05):
    return joined((0, run("celesta", pitches, gap)), (0, glow(pitches[:3], 0.9), 0.5))


def sleep():
    return run("ocarina", (72, 69, 64), 0.26, 0.24, 0.4)


def spark():
    crackle = noise(0.6, 12) * (numpy.random.RandomState(8).rand(round(0.6 * RATE)) < 0.06) * fall(0.6, 0.18)
    hum = sweep(0.6, [(0, 123)], (1, 0, 0.7, 0, 0.5, 0, 0.4, 0, 0.3)) * fall(0.6, 0.14)
    return joined((0, crackle, 2), (0, hum, 0.35))


def charged():
    up = sweep(0.9, [(0, 220), (0.8, 1300), (0.9, 1320)], (1, 0.4, 0.2)) * curve(0.9, (0, 0), (0.75, 0.8), (0.9, 0))
    return joined((0, up, 0.4), (0.72, run("glockenspiel", (76, 83, 88), 0.04)))


def defeat():
    down = sweep(1.0, [(0, 330), (1.0, 70)], (1, 0.5, 0.3, 0.15)) * fall(1.0, 0.2)
    return joined((0, strike(70, 0.4, 1400), 0.9), (0.05, down, 0.6), (0.2, air(1.0, [(0, 2600), (1.0, 400)], [(0, 0), (0.2, 0.8), (1.0, 0)]), 0.7))


def win():
    return joined((0, run("trumpet", (62, 66, 69), 0.1, 0.09)), (0.3, chord("brass", (62, 66, 69, 74), 0.9)),
                  (0.3, played("timpani", (0, 38, 1)), 0.7), (0.3, played("cymbal", (0, 60, 1)), 0.5))


def charge(tune):
    tune.lead("trumpet+horn-", 0.9)
    tune.play("brass", tune.pad(60), 0.5, -0.3)
    tune.play("taiko", tune.beat_out("X.x. X.xx XXXX XXXX X... ...."), 0.8)
    tune.play("cymbal", tune.beat_out("....X.", 1), 0.6, -0.4)


def fallen(tune):
    tune.lead("horn-+cello-", 0.9)
    tune.play("strings", tune.pad(52), 0.5, -0.3)
    tune.play("timpani", tune.low(36, "0", 4), 0.6, 0.3)


START = Theme(A=("Dm*2 C*2 Dm*2", "D5*.5 D5*.5 A5 | G5*.5 A5*.5 C6 | D6*2"))
LOSE = Theme(A=("Gm*2 A7*2 Dm*4", "Bb4 A4*.5 G4*.5 | E4 C#4 | D4*4"))

SOUNDS = [
    Effect("BattleCommon/Move", lambda: steps(3, 0.13), STEP, 0.1),
    Effect("BattleCommon/UnitDead", defeat, HIT, 0.3),
    Effect("BattleCommon/EnemyEscape", lambda: joined((0, steps(7, 0.075), 0.8), (0.2, gust(0.5, 500, 3000), 0.5)), SOFT, 0.15),
    Effect("BattleCommon/BattleWin", win, FANFARE, 0.4),
    Effect("BattleCommon/SecretFull", charged, NOTICE, 0.35),
    Effect("BattleEffect/Skill/holy_001", lambda: holy((69, 74, 78)), HIT, 0.45),
    Effect("BattleEffect/Skill/holy_002", evening_bell, HIT, 0.5),
    Effect("BattleEffect/Skill/holy_003", shard, HIT, 0.4),
    Effect("BattleEffect/Skill/holy_004", lambda: joined((0, gust(0.4, 400, 3500, 0.08), 0.8), (0.08, holy((67, 71, 74)))), HIT, 0.4),
    Effect("BattleEffect/Skill/holy_006", lambda: shimmer((72, 76, 79, 84)), HIT, 0.35),
    Effect("BattleEffect/Skill/holy_019", lambda: shimmer((77, 81, 84, 89, 93), 0.07), HIT, 0.4),
    Effect("BattleEffect/Skill/curse_001", lambda: curse(36, 1.1), HIT, 0.35),
    Effect("BattleEffect/Skill/curse_002", lambda: curse(41), HIT, 0.3),
    Effect("BattleEffect/Skill/gravity_001", lambda: gravity(300, 55), HIT, 0.3),
    Effect("BattleEffect/Skill/gravity_002", lambda: gravity(420, 90), HIT, 0.3),
    Effect("BattleEffect/Skill/poison_001", bubbles, HIT, 0.2),
    Effect("BattleEffect/Skill/skill_004", spark, HIT, 0.2),
    Effect("BattleEffect/Skill/skill_005", lambda: joined((0, run("glockenspiel", (100, 96, 93, 88, 84), 0.05)), (0.22, metal(103, 0.5, 0.06), 0.5)), HIT, 0.45),
    Effect("BattleEffect/Skill/skill_006", sleep, HIT, 0.4),
    Effect("BattleEffect/Skill/skill_007", lambda: joined((0, murk(53, 0.4, 14), 0.8), (0.22, strike(140, 0.2, 700, 0.02))), HIT, 0.2),
    Effect("BattleEffect/Knock/knock_007", lambda: joined((0, strike(85, 0.35, 2600, 0.045)), (0.1, run("xylophone", (88, 84, 88, 84), 0.09), 0.4)), HIT, 0.15),
    Effect("BattleEffect/Swing/swing_008", lambda: joined((0, gust(0.28, 500, 4200)), (0.12, metal(79, 0.7), 0.5)), HIT, 0.2),
    Effect("BattleEffect/Swing/swing_009", lambda: joined((0, gust(0.45, 500, 2200)), (0.12, murk(45, 0.6), 0.6)), HIT, 0.25),
    Effect("BattleEffect/Sword/sword_002", lambda: joined((0, gust(0.2, 500, 5200)), (0.09, metal(88, 0.6, 0.1), 0.6), (0.1, strike(120, 0.2, 3800, 0.02), 0.7)), HIT, 0.15),
    Effect("BattleEffect/Explosion/explosion_002", explosion, HIT, 0.3),
    Effect("BattleEffect/gacha/gacha_001", lambda: gust(0.24, 500, 3200), SOFT, 0.1),
    Jingle("Jingle/BattleStart01", START, charge, 152, "A"),
    Jingle("Jingle/BattleLose01", LOSE, fallen, 96, "A"),
]
