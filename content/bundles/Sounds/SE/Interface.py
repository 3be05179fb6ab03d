"""Effects of the screens outside of battles."""
from sound.effects import *


def fanfare(up, *rest):
    """Three quick notes and a chord."""
    chord = joined(*((0, trumpet(p + up, 1.1), 0.32) for p in (60, 64, 67, 72)), (0, timpani(36 + up, 1), 0.5))
    return joined((0, run(trumpet, (67 + up, 67 + up, 67 + up), 0.12, 0.08, 0.4), 1), (0.36, chord, 1), *rest)


def coins():
    chance = random.Random(2)
    return joined(*((0.05 * i + 0.03 * chance.random(), metal(96 + chance.randrange(9), 0.35, 0.05), 0.4) for i in range(9)))


def page():
    return joined(
        (0, air(0.45, [(0, 900), (0.2, 5000), (0.45, 1200)], [(0, 0), (0.18, 1), (0.3, 0.3), (0.45, 0)]), 0.8),
        (0.3, run(harp, (62, 66, 69, 74, 78, 81), 0.06, 0.6, 0.35), 1),
    )


SOUNDS = [
    Effect("UI/Common/Switch", lambda: joined((0, marimba(81, 1), 0.5), (0.045, marimba(86, 1), 0.5)), 0.13, 0.08),
    Effect("UI/Common/ParameterUp", lambda: run(celesta, (72, 76, 79, 84, 88), 0.055), 0.17, 0.3),
    Effect(
        "UI/Common/QuestCloud",
        lambda: air(1.5, [(0, 400), (0.6, 1800), (1.5, 300)], [(0, 0), (0.5, 1), (1.5, 0)]),
        0.12,
        0.3,
    ),
    Effect("UI/QuestCursor", lambda: celesta(88, 1)[:9000], 0.11, 0.15),
    Effect("UI/queststory/QuestStoryopen", page, 0.17, 0.35),
    Effect("UI/clan/ClanLvUp", lambda: fanfare(2, (0.5, run(celesta, (86, 90, 93, 98), 0.07), 0.6)), 0.22, 0.4),
    Effect("UI/clan/ClanInvest", coins, 0.16, 0.2),
    Effect("UI/clan/ClanRegist", lambda: joined((0, strike(80, 0.3, 1200), 0.9), (0.18, chimes(79, 1), 0.5)), 0.2, 0.3),
    Effect(
        "UI/clan/ClanCircleRankup",
        lambda: joined((0, run(harp, (60, 64, 67, 72, 76, 79, 84), 0.05, 0.8, 0.4), 1), (0.38, glow((72, 76, 79, 84), 1.3), 1)),
        0.19,
        0.4,
    ),
    Effect("UI/UnitLvupTitle", lambda: joined((0, swell(0, 1)[20000:], 0.3), (0.65, fanfare(5)[7900:], 1)), 0.2, 0.35),
    Effect("UI/PlayerLvUp", lambda: fanfare(0, (0.5, run(celesta, (84, 88, 91, 96), 0.07), 0.6)), 0.22, 0.4),
]
