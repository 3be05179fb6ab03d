"""While files come in: islands above the clouds, at night."""
from kit.scenery import *


def island(x, y, s, seed, top):
    chance = random.Random(seed)
    rock, left = "#5E5890", [(-120, 0)]
    for i in range(1, 8):
        left.append(
            (-120 + i * 30 + 12 * (chance.random() - 0.5), (i * 24 if i < 5 else (8 - i) * 34) + 26 * chance.random())
        )
    stone = path(points([*left, (120, 0)]), down("#7A72AE", "#3E3A74", ("#2A2A60", 1)))
    stone += "".join(
        path(points([left[i], left[i + 1], (left[i][0] + 30, 2)]), shade(rock, 0.2), more='opacity=".35"')
        for i in (0, 2, 4)
    )
    ground = path("M-124 0Q-60 -15 0 -12Q70 -16 124 0Q80 15 0 12Q-80 15 -124 0z", down("#6E9AA0", "#3E6A7E"))
    falls = path("M70 4Q80 40 76 130L90 130Q92 40 84 2z", down(("#CFEFFF", 0, 0.8), ("#CFEFFF", 1, 0)))
    return group(stone + top + ground + falls, (x, y), s)


def clouds():
    body = (
        sky("#0E1440", ("#1E2A6A", 0.4), ("#45509C", 0.66), ("#9A8CC8", 0.86))
        + stars(300, 460, 11)
        + glow(600, 300, 420, "#7FA8FF", 0.35)
    )
    for i, tone in enumerate(["#8FF0D8", "#8FB8FF", "#C89AF0"]):  # northern lights
        way = [(-60, 300 - i * 34), (260, 110 + i * 20), (620, 190 - i * 30), (900, 80 + i * 24), (1260, 190 - i * 20)]
        for veil in range(14):
            body += path(
                tube(way, [w * (1 - veil / 14) for w in (90, 170, 120, 190, 110)], 20), tone, more='opacity=".022"'
            )
    trees = lambda *places: "".join(pine(x, -4, h, "#2E5A6E") for x, h in places)
    body += island(
        600,
        372,
        1.25,
        4,
        trees((-92, 40), (-74, 54), (92, 46)) + castle(0, -4, 0.44, "#6A66A8", "#3E3C80", "#FFD58A", "#E0707E"),
    )
    body += (
        island(240, 300, 0.6, 7, trees((-40, 70), (-8, 90), (30, 64)))
        + island(
            960, 260, 0.7, 9, trees((-60, 60), (50, 74)) + tower(0, -2, 26, 74, "#6A66A8", "#3E3C80", "#FFD58A", 2)
        )
        + island(1090, 430, 0.42, 3, trees((0, 70), (34, 54)))
    )
    for x, y, w, tone, seed in [
        (120, 520, 560, "#6E74B8", 2),
        (1060, 530, 600, "#6E74B8", 5),
        (560, 560, 700, "#8288C8", 7),
        (200, 610, 760, "#9A9CD8", 3),
        (980, 620, 800, "#9A9CD8", 8),
        (600, 670, 1100, "#B4B2E6", 6),
    ]:
        body += cloud(x, y, w, tone, 0.95, seed)
    return body + motes("#FFF0C0", 3, 40, 120, 640, 1.8) + vignette(0.4)
