"""Effects of the battle, and its jingles."""
from sound import styles
from sound.effects import *
from sound.music import Jingle, Theme


def steps(count, gap, seed=6):
    chance = random.Random(seed)
    return joined(*((gap * i, strike(95 + 25 * (i % 2), 0.14, 900 + 300 * chance.random(), 0.018, i), 0.8) for i in range(count)))


def holy(pitches, rise=0.25):
    return joined((0, glow(pitches, 1.1, rise), 0.9), (0.05, run(chimes, [p + 12 for p in pitches], 0.07, 1, 0.3), 1))


def curse(low, seconds=0.9):
    return joined((0, murk(low, seconds), 1), (0, air(seconds, [(0, 1500), (seconds, 200)], [(0, 0.6), (seconds, 0)]), 0.5))


def gravity(top, bottom):
    fallen = sweep(0.9, [(0, top), (0.7, bottom), (0.9, bottom)], (1, 0.5, 0.25))
    return joined((0, shaped(fallen, curve(len(fallen), (0, 0.3), (0.6, 1), (0.9, 0))), 0.7), (0.55, strike(50, 0.5, 500, 0.08), 1))


def swing(top, seconds=0.28):
    return air(seconds, [(0, 500), (0.4 * seconds, top), (seconds, 600)], [(0, 0), (0.45 * seconds, 1), (seconds, 0)])


def explosion():
    roar = air(1.6, [(0, 5000), (0.15, 1400), (1.6, 180)], [(0, 1), (0.1, 0.8), (1.6, 0)])
    return joined((0, strike(55, 0.9, 3500, 0.12), 1.2), (0, roar, 1.6), (0.09, strike(42, 0.9, 900, 0.15, 9), 0.9))


def bubbles():
    chance = random.Random(4)
    out = []
    for i in range(11):
        low = 180 + 260 * chance.random()
        drop = sweep(0.09, [(0, low), (0.09, low * 2.1)])
        out.append((0.06 * i + 0.03 * chance.random(), shaped(drop, curve(len(drop), (0, 0), (0.02, 1), (0.09, 0))), 0.5))
    return joined((0, murk(43, 0.9), 0.4), *out)


def shimmer(pitches, gap=0.05):
    return joined((0, run(celesta, pitches, gap), 1), (0, glow(pitches[:3], 0.9), 0.6))


def sleep():
    return joined(*((0.26 * i, shaped(s, curve(len(s), (0, 0), (0.12, 1), (0.34, 0))), 0.5)
                    for i, s in enumerate(sweep(0.34, [(0, h), (0.34, h * 0.8)], FLUTE) for h in (520, 440, 350))))


def spark():
    chance = random.Random(8)
    crackle = [x if chance.random() < 0.06 else 0.0 for x in noise(0.6, 12)]
    hum = tone(47, 0.6, (1, 0, 0.7, 0, 0.5, 0, 0.4, 0, 0.3))
    return joined((0, shaped(crackle, fall(len(crackle), 0.18)), 2), (0, shaped(hum, fall(len(hum), 0.14)), 0.35))


def charged():
    up = sweep(0.9, [(0, 220), (0.8, 1300), (0.9, 1320)], (1, 0.4, 0.2))
    return joined((0, shaped(up, curve(len(up), (0, 0), (0.75, 0.8), (0.9, 0))), 0.4), (0.72, run(chimes, (76, 83, 88), 0.04), 1))


def defeat():
    down = sweep(1.0, [(0, 330), (1.0, 70)], (1, 0.5, 0.3, 0.15))
    return joined((0, strike(70, 0.4, 1400), 0.9), (0.05, shaped(down, fall(len(down), 0.2)), 0.6),
                  (0.2, air(1.0, [(0, 2600), (1.0, 400)], [(0, 0), (0.2, 0.8), (1.0, 0)]), 0.7))


def win():
    chord = joined(*((0, trumpet(p, 0.9), 0.34) for p in (62, 66, 69, 74)), (0, timpani(38, 1), 0.5), (0, cymbal(0, 1), 0.3))
    return joined((0, run(trumpet, (62, 66, 69), 0.1, 0.09, 0.5), 1), (0.3, chord, 1))


def charge(tune):
    tune.play(trumpet, tune.song, 0.45, 0, 0.5)
    tune.play(horn, tune.up(tune.song, -12), 0.4, 1, 0.5)
    tune.play(strings, tune.pad(60), 0.2, -1, 0.5)
    tune.play(taiko, tune.beat_out("X.x. X.xx XXXX XXXX X... ...."), 0.6, 0, 0.35)
    tune.play(cymbal, tune.beat_out("....X.", 1), 0.45, -1, 0.4)


START = Theme("Dm*2 C*2 Dm*2", "D5*.5 D5*.5 A5 | G5*.5 A5*.5 C6 | D6*2")
LOSE = Theme("Gm*2 A7*2 Dm*4", "Bb4 A4*.5 G4*.5 | E4 C#4 | D4*4")

SOUNDS = [
    Effect("BattleCommon/Move", lambda: steps(3, 0.13), 0.12, 0.1),
    Effect("BattleCommon/UnitDead", defeat, 0.2, 0.3),
    Effect("BattleCommon/EnemyEscape", lambda: joined((0, steps(7, 0.075), 0.8), (0.2, swing(3000, 0.5), 0.8)), 0.15, 0.15),
    Effect("BattleCommon/BattleWin", win, 0.22, 0.4),
    Effect("BattleCommon/SecretFull", charged, 0.18, 0.35),
    Effect("BattleEffect/Skill/holy_001", lambda: holy((69, 74, 78)), 0.17, 0.45),
    Effect("BattleEffect/Skill/holy_002", lambda: holy((60, 67, 72, 76, 79), 0.4), 0.2, 0.5),
    Effect("BattleEffect/Skill/holy_003", lambda: holy((67, 71, 74, 79)), 0.17, 0.4),
    Effect("BattleEffect/Skill/holy_004", lambda: holy((67, 71, 74)), 0.15, 0.4),
    Effect("BattleEffect/Skill/holy_006", lambda: shimmer((72, 76, 79, 84)), 0.16, 0.35),
    Effect("BattleEffect/Skill/holy_019", lambda: shimmer((77, 81, 84, 89, 93), 0.07), 0.16, 0.4),
    Effect("BattleEffect/Skill/curse_001", lambda: curse(36, 1.1), 0.18, 0.35),
    Effect("BattleEffect/Skill/curse_002", lambda: curse(41), 0.17, 0.3),
    Effect("BattleEffect/Skill/gravity_001", lambda: gravity(300, 55), 0.2, 0.3),
    Effect("BattleEffect/Skill/gravity_002", lambda: gravity(420, 90), 0.18, 0.3),
    Effect("BattleEffect/Skill/poison_001", bubbles, 0.17, 0.2),
    Effect("BattleEffect/Skill/skill_004", spark, 0.17, 0.2),
    Effect("BattleEffect/Skill/skill_005", lambda: shimmer((93, 89, 84, 81), 0.06), 0.15, 0.45),
    Effect("BattleEffect/Skill/skill_006", sleep, 0.15, 0.4),
    Effect("BattleEffect/Skill/skill_007", lambda: joined((0, murk(53, 0.4, 14), 0.8), (0.22, strike(140, 0.2, 700, 0.02), 1)), 0.16, 0.2),
    Effect("BattleEffect/Knock/knock_007", lambda: joined((0, strike(85, 0.35, 2600, 0.045), 1), (0.1, run(marimba, (88, 84, 88, 84), 0.09), 0.4)), 0.22, 0.15),
    Effect("BattleEffect/Swing/swing_008", lambda: joined((0, swing(4200), 1), (0.12, metal(79, 0.7), 0.5)), 0.18, 0.2),
    Effect("BattleEffect/Swing/swing_009", lambda: joined((0, swing(2200, 0.45), 1), (0.12, murk(45, 0.6), 0.6)), 0.17, 0.25),
    Effect("BattleEffect/Sword/sword_002", lambda: joined((0, swing(5200, 0.2), 1), (0.09, metal(88, 0.6, 0.1), 0.6), (0.1, strike(120, 0.2, 3800, 0.02), 0.7)), 0.22, 0.15),
    Effect("BattleEffect/Explosion/explosion_002", explosion, 0.28, 0.3),
    Effect("BattleEffect/gacha/gacha_001", lambda: swing(3200, 0.24), 0.12, 0.1),
    Jingle("Jingle/BattleStart01", START, charge, 152, loudness=0.18),
    Jingle("Jingle/BattleLose01", LOSE, styles.grave, 96, loudness=0.15),
]
