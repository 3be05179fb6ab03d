"""Effects of the screens outside of battles."""
from sound.effects import *


def fanfare(up, *rest):
    """Three quick notes and a chord."""
    return joined((0, run("trumpet", (67 + up, 67 + up, 67 + up), 0.12, 0.08)), (0.36, chord("brass", [p + up for p in (60, 64, 67, 72)], 1.0)),
                  (0.36, played("timpani", (0, 36 + up, 0.8)), 0.7), *rest)


def coins():
    chance = numpy.random.RandomState(2)
    return joined(*((0.05 * i + 0.03 * chance.rand(), metal(96 + chance.randint(9), 0.35, 0.05), 0.4) for i in range(9)))


def page():
    leaf = air(0.45, [(0, 900), (0.2, 5000), (0.45, 1200)], [(0, 0), (0.18, 1), (0.3, 0.3), (0.45, 0)])
    return joined((0, leaf), (0.3, run("harp", (62, 66, 69, 74, 78, 81), 0.06, 0.6)))


SOUNDS = [
    Effect("UI/Common/Switch", lambda: joined((0, strike(700, 0.06, 5000, 0.008)), (0.04, strike(950, 0.06, 6000, 0.008))), BUTTON, 0.08),
    Effect("UI/Common/ParameterUp", lambda: run("celesta", (72, 76, 79, 84, 88), 0.055), NOTICE, 0.3),
    Effect("UI/Common/QuestCloud", lambda: gust(1.5, 400, 1800), SOFT, 0.3),
    Effect("UI/QuestCursor", lambda: joined((0, strike(850, 0.08, 4000, 0.012)), (0, gust(0.12, 2000, 6000), 0.4)), BUTTON, 0.15),
    Effect("UI/queststory/QuestStoryopen", page, NOTICE, 0.35),
    Effect("UI/clan/ClanLvUp", lambda: fanfare(2, (0.5, run("celesta", (86, 90, 93, 98), 0.07))), FANFARE, 0.4),
    Effect("UI/clan/ClanInvest", coins, NOTICE, 0.2),
    Effect("UI/clan/ClanRegist", lambda: joined((0, strike(80, 0.3, 1200)), (0.18, played("glockenspiel", (0, 79, 0.5)))), NOTICE, 0.3),
    Effect("UI/clan/ClanCircleRankup",
           lambda: joined((0, run("harp", (60, 64, 67, 72, 76, 79, 84), 0.05, 0.8)), (0.38, chord("strings", (72, 76, 79, 84), 1))), NOTICE, 0.4),
    Effect("UI/UnitLvupTitle", lambda: joined((0, gust(0.6, 800, 7000, 0.95), 0.4), (0.5, chord("brass", (65, 69, 72, 77), 0.9)),
                                              (0.5, run("glockenspiel", (84, 89, 93), 0.07))), FANFARE, 0.35),
    Effect("UI/PlayerLvUp", lambda: fanfare(0, (0.5, run("celesta", (84, 88, 91, 96), 0.07))), FANFARE, 0.4),
]
