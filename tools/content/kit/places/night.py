"""Home: a clear night over the kingdom, seen from a terrace."""
from kit.scenery import *


def kingdom(terrace=True):
    """Without the terrace, and the moon on the lake, it lies calm behind panels."""
    body = (
        sky("#141A48", ("#2A3274", 0.28), ("#51478C", 0.5), ("#8E5F96", 0.64), ("#D98E8E", 0.76))
        + stars(260, 400)
        + moon(800, 150, 44)
    )
    body += (
        cloud(240, 236, 400, "#4E4C92", 0.75, 4)
        + cloud(1040, 290, 360, "#7A5C9A", 0.8, 6)
        + cloud(470, 356, 460, "#9A6C9C", 0.7, 9)
    )
    body += ridge(480, 130, "#6258A0", 11, 8, "#B88AAA", "#D8C4EE") + ridge(
        506, 66, "#4A4488", 5, 9, "#7A6398", "#9A8AC8"
    )
    body += glow(700, 420, 260, "#FFB98A", 0.35) + castle(700, 478, 0.92, "#4A4684", "#31306A", "#FFD58A", "#D8607A")
    body += hill([(-10, 500), (220, 470), (470, 492), (740, 470), (980, 496), (1210, 466)], "#37366F", "#2A2A5C")
    chance = random.Random(4)
    for _ in range(90):  # the town below
        x, y = 400 + 620 * chance.random(), 486 + 46 * chance.random()
        w, h = 9 + 10 * chance.random(), 8 + 8 * chance.random()
        tone = mix("#3E3C78", "#2C2A5E", chance.random())
        body += rect(x, y - h, w, h, fill=tone) + path(
            f"M{x - 2:.0f} {y - h:.0f}L{x + w / 2:.0f} {y - h - w * 0.7:.0f}L{x + w + 2:.0f} {y - h:.0f}z",
            shade(tone, -0.35),
        )
        if chance.random() < 0.7:
            body += glow(x + w / 2, y - h * 0.5, 10, "#FFC978", 0.5) + rect(
                x + w / 2 - 1.4, y - h * 0.7, 2.8, 3.6, fill="#FFE3A0"
            )
    water = down(("#3A4486", 0), ("#2A2F6A", 0.5), ("#1C2150", 1), box=(528, 675))
    body += path(
        points(curve([(-10, 548), (260, 536), (600, 544), (930, 534), (1210, 550)], 10) + [(1210, 675), (-10, 675)]),
        water,
    )
    for i in range(26 if terrace else 0):  # the moon on the lake
        w = (18 + 60 * chance.random()) * (0.4 + i / 26)
        body += rect(
            800 - w / 2 + 26 * (chance.random() - 0.5),
            548 + i * 4.6,
            w,
            1.7,
            0.8,
            "#FFF0CC",
            more=f'opacity="{0.6 - i * 0.016:.2f}"',
        )
    body += pines(600, 60, 130, "#1E2450", 8, 16, -20, 300) + pines(606, 60, 120, "#1E2450", 9, 14, 960, 1230)
    if terrace:
        stone = "#8E8FC4"
        body += (
            rect(0, 612, 1200, 9, fill=down("#C9CAF0", stone))
            + rect(0, 621, 1200, 4, fill=shade(stone, -0.4))
            + rect(0, 658, 1200, 17, fill=down(stone, shade(stone, -0.4)))
        )
        post = "M-7 0H7C8 7 3 9 4 13C12 18 11 27 6 31H-6C-11 27 -12 18 -4 13C-3 9 -8 7 -7 0z"
        body += "".join(
            group(path(post, across(shade(stone, 0.25), (stone, 0.5), shade(stone, -0.45))), (24 + i * 36, 625))
            for i in range(33)
        )
        for x in (60, 384, 816, 1140):
            body += (
                rect(x - 20, 604, 40, 71, 2, across(shade(stone, 0.25), (stone, 0.5), shade(stone, -0.4)))
                + rect(x - 25, 598, 50, 9, 2, "#C9CAF0")
                + rect(x - 12, 628, 24, 32, 2, stroke="#C79A4B", width=1.6)
            )
    return body + motes("#FFE3A0", 12, 26, 380, 640, 1.6) + vignette(0.42)


def _roofs(y, size, tone, seed):
    """A row of houses from above: roofs, gables with a light here and there, chimneys that smoke."""
    chance, x = random.Random(seed), -60.0
    out = rect(0, y, WIDTH, size, fill=shade(tone, -0.45))
    while x < 1260:
        w, h = size * chance.uniform(0.8, 1.4), size * chance.uniform(0.5, 0.8)
        wall, lit = shade(tone, 0.12), chance.random() < 0.55
        front = (
            f"M{x:.0f} {y + h:.0f}V{y:.0f}L{x + w * 0.25:.0f} {y - h * 0.7:.0f}L{x + w * 0.5:.0f} {y:.0f}V{y + h:.0f}z"
        )
        top = f"M{x + w * 0.25:.0f} {y - h * 0.7:.0f}H{x + w:.0f}L{x + w * 1.2:.0f} {y:.0f}H{x + w * 0.5:.0f}z"
        out += path(f"M{x + w * 0.5:.0f} {y:.0f}H{x + w * 1.2:.0f}V{y + h:.0f}H{x + w * 0.5:.0f}z", shade(tone, -0.25))
        out += path(front, across(wall, shade(wall, -0.25))) + path(top, down(shade(tone, 0.05), shade(tone, -0.4)))
        out += rect(x + w * 0.72, y - h * 1.0, w * 0.09, h * 0.5, fill=shade(tone, -0.45))
        if lit:
            out += glow(x + w * 0.25, y + h * 0.2, size * 0.5, "#FFC978", 0.45)
            out += rect(x + w * 0.19, y + h * 0.02, w * 0.12, h * 0.36, 2, "#FFE3A0", shade(tone, -0.5), 2)
        if chance.random() < 0.4:
            smoke = [
                (x + w * 0.76, y - h),
                (x + w * 0.72, y - h * 1.7),
                (x + w * 0.86, y - h * 2.4),
                (x + w * 0.8, y - h * 3.2),
            ]
            out += path(tube(smoke, [3, size * 0.1, size * 0.13, 0]), "#B8B4E0", more='opacity=".15"')
        x += w * 1.12
    return out


def rooftops():
    """The same night from among the roofs: the mountain with the belfry whose bell is silent, the castle far away."""
    body = sky("#0E1442", ("#252E74", 0.34), ("#4A4690", 0.6), ("#8A6AA0", 0.84)) + stars(330, 420, 27)
    body += moon(790, 150, 84) + cloud(250, 190, 430, "#4A4C96", 0.75, 3) + cloud(1050, 300, 380, "#5A5298", 0.8, 8)
    body += ridge(500, 90, "#4E4A92", 15, 8, "#8A74B0") + castle(
        300, 492, 0.5, "#4A4684", "#31306A", "#FFD58A", "#D8607A"
    )
    body += bell_mountain(750, 500, 1.15) + glow(300, 450, 170, "#FFB98A", 0.3)
    body += _roofs(488, 56, "#45407E", 5) + _roofs(536, 84, "#37346E", 9) + _roofs(612, 140, "#26245A", 13)
    return body + motes("#FFE3A0", 14, 30, 330, 640, 1.8) + vignette(0.42)
