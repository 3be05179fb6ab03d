"""Large pictures: maps of quests, the ways into them, guides beside a page, events, and what stories stop at."""
from kit.posters import *


def realm():
    """2560 x 1440. The places of the story lie where its episodes say, counted from the middle."""
    w, h, chance = 2560, 1440, random.Random(7)
    coast = [(0, 180), (250, 300), (430, 520), (560, 700), (640, 860), (600, 1040), (760, 1180), (900, 1440)]
    land = points([*curve(coast, 10), (w, h), (w, 0), (0, 0)])
    body = rect(0, 0, w, h, fill=across("#14245E", "#2A4A8E", "#3A6AA8"))
    for i in range(3):
        body += path(land, stroke="#8FB8E8", width=30 + i * 40, more=f'opacity="{0.2 - i * 0.05}"')
    body += path(land, line(0, 0, 1, 1, "#3E4A7E", "#4A5E7E", "#3E5E6E"), "#C8D8E8", 5)
    for _ in range(60):
        x, y = 700 + 1800 * chance.random(), 80 + 1300 * chance.random()
        body += ellipse(
            x,
            y,
            60 + 130 * chance.random(),
            24 + 50 * chance.random(),
            "#5A7A8A" if chance.random() < 0.5 else "#34406E",
            'opacity=".22"',
        )
    at = lambda x, y: (w / 2 + x, h / 2 - y)
    capital, dyers_, belfry_, port, glass, stars_ = spots = [
        at(*p) for p in [(0, 60), (-320, 180), (300, 260), (-640, -120), (420, -200), (760, 320)]
    ]
    for a, b in [
        (capital, dyers_),
        (capital, belfry_),
        (capital, port),
        (capital, glass),
        (belfry_, stars_),
        (glass, stars_),
    ]:
        middle = ((a[0] + b[0]) / 2 + 40, (a[1] + b[1]) / 2 + 50)
        way = "M" + "L".join(f"{x:.0f} {y:.0f}" for x, y in curve([a, middle, b], 14))
        body += path(way, stroke="#2A2E56", width=18, more='opacity=".5"') + path(
            way, stroke="#E8D8B0", width=7, more='stroke-dasharray="16 13"'
        )
    mountain = (
        lambda x, y, s: path(f"M{x - 60 * s} {y}L{x} {y - 96 * s}L{x + 62 * s} {y}z", "#5A6494", "#242A54", 2.4)
        + path(f"M{x} {y - 96 * s}L{x + 62 * s} {y}H{x + 8 * s}z", "#343C6E")
        + path(
            (
                f"M{x - 21 * s} {y - 62 * s}L{x} {y - 96 * s}L{x + 22 * s} {y - 62 * s}L{x + 8 * s} {y - 54 * s}L{x - 4 * s} {y - 66 * s}z"
            ),
            "#E8F0FF",
        )
    )
    peaks = [
        (1380 + 700 * chance.random(), 150 + 250 * chance.random(), 0.8 + 0.8 * chance.random()) for _ in range(22)
    ] + [(1500 + 900 * chance.random(), 1180 + 200 * chance.random(), 0.7 + 0.6 * chance.random()) for _ in range(14)]
    free = lambda x, y: all(math.hypot(x - a, y - b) > 150 for a, b in spots)
    body += "".join(mountain(*peak) for peak in sorted(peaks, key=lambda peak: peak[1]) if free(peak[0], peak[1] - 40))
    trees = sorted(
        (y, x)
        for x, y in [(760 + 1750 * chance.random(), 90 + 1330 * chance.random()) for _ in range(210)]
        if free(x, y)
    )
    body += "".join(pine(x, y, 46 + 26 * chance.random(), "#2E5A5E") for y, x in trees)
    body += glow(*capital, 230, "#FFD58A", 0.5) + castle(
        capital[0], capital[1] + 70, 0.72, "#5E5CA0", "#34347A", "#FFD58A", "#E0707E"
    )
    for i, tone in enumerate(["#2A2E8A", "#C8384A", "#F0E8D8", "#3A8A9A"]):
        x, y = dyers_[0] - 84 + i * 44, dyers_[1] - 30
        body += path(f"M{x} {y}V{y + 90}M{x + 40} {y}V{y + 90}", stroke="#241C3A", width=5) + rect(
            x + 3, y, 34, 66, 2, tone, "#1A1430", 2
        )
    body += mountain(belfry_[0], belfry_[1] + 70, 1.9) + tower(
        belfry_[0], belfry_[1] - 70, 40, 70, "#7A7EB0", "#34386E", "#B05AF0", 3
    )
    body += group(
        path("M-120 30Q-40 60 130 26L100 70H-84z", "#6A4A4A", "#241A24", 4)
        + path("M-10 24V-110L76 -6H-10zM-22 24V-80L-84 0H-22z", "#D8E0FF", "#34406E", 3),
        port,
        0.8,
    ) + rect(port[0] + 40, port[1] + 40, 160, 16, 4, "#8A7A6A", "#2A2430", 3)
    body += "".join(
        path(
            (
                f"M{glass[0] + x} {glass[1] + 60}L{glass[0] + x - 20} {glass[1] + 10}L{glass[0] + x} {glass[1] - s}L{glass[0] + x + 20} {glass[1] + 10}z"
            ),
            line(0, 0, 1, 1, "#FFFFFF", "#A8D8F4", "#C4B8F4"),
            "#4A6AA8",
            2.4,
        )
        for x, s in [(-90, 50), (-54, 84), (-14, 110), (28, 78), (64, 96), (98, 54)]
    )
    body += (
        tower(stars_[0], stars_[1] + 80, 84, 150, "#6E6AA8", None, "#FFD58A", 4)
        + path(
            f"M{stars_[0] - 50} {stars_[1] - 70}A50 46 0 0 1 {stars_[0] + 50} {stars_[1] - 70}z",
            "#4A5AB0",
            "#1E2456",
            3,
        )
        + path(star(stars_[0], stars_[1] - 150, 30, 6, 4), "#FFF6C8")
    )
    for (x, y), name in zip(spots, ["王都トモシビ", "墨染め通り", "鐘楼山", "凪の港ミナワ", "硝子の森", "星見の塔"]):
        half = len(name) * 13 + 22
        body += path(
            (
                f"M{x - half} {y + 88}H{x + half}L{x + half + 14} {y + 108}L{x + half} {y + 128}H{x - half}L{x - half - 14} {y + 108}z"
            ),
            "#161C3A",
            "#E0B860",
            2.6,
            'fill-opacity=".88"',
        ) + text(x, y + 117, name, 26, CREAM, SERIF)
    rose = "".join(
        group(
            path(f"M0 0L-13 -{r * 0.22}L0 -{r}z", "#FFF3CC", GOLD_DARK, 1.5)
            + path(f"M0 0L13 -{r * 0.22}L0 -{r}z", "#C79A4B", GOLD_DARK, 1.5),
            turn=a,
        )
        for r, k in ((76, 45), (112, 0))
        for a in range(k, 360, 90)
    )
    return body + group(circle(0, 0, 84, stroke="#E0B860", width=3) + rose, (450, 985), 0.7)


MAPS = {
    2001: night.kingdom(False),
    3001: view(training),
    4001: view(stairs),
    5001: view(festival),
    6001: clouds.clouds(),
    7001: view(battlefield),
    8001: view(snowfield),
}

ENTRIES = {  # the ways into quests, named by their buttons, which take the right half
    "QuestWar": (
        view(battlefield),
        [(47000, 130, 270, 1.25, "resolve"), (48000, 510, 280, 1.25, "resolve"), (49000, 320, 280, 1.45, "resolve")],
    ),
    "QuestGuild": (view(training), [(11000, 470, 260, 1.35), (950000, 230, 260, 1.55, "smile")]),
    "QuestStory": (view(road), [(12000, 130, 260, 1.25), (6000, 510, 260, 1.25), (1000, 320, 280, 1.5, "resolve")]),
    "QuestChara": (
        night.kingdom(),
        [(2000, 130, 270, 1.25, "smile"), (13000, 510, 266, 1.25), (7000, 320, 296, 1.4, "smile")],
    ),
    "QuestInfinity": (view(stairs), [(920000, 320, 236, 1.75)]),
}

STILLS = [  # moments of the story, in its order
    (view(road), [(1000, 600, 280, 1.5, "resolve")]),
    (view(dyers), [(6000, 430, 250, 1.6), (12000, 790, 236, 1.6, "resolve")]),
    (view(belfry), [(1000, 300, 330, 1.2, "resolve"), (1000014000, 850, 190, 2.0, "anger")]),
    (view(harbour), [(2000, 440, 260, 1.5, "sorrow"), (8000, 780, 250, 1.55)]),
    (view(glassforest), [(1000013000, 760, 220, 2.4), (5000, 330, 300, 1.4, "surprise")]),
    (
        view(observatory),
        [(5000, 330, 270, 1.5, "smile"), (1000, 600, 250, 1.6, "smile"), (2000, 880, 270, 1.5, "smile")],
    ),
]


def scene(place, people):
    return (
        place
        + "".join(person(*row) for row in people)
        + rect(0, 480, WIDTH, 195, fill=down((DEEP, 0, 0), (DEEP, 1, 0.6)))
        + vignette(0.3)
    )


def guide(number):
    """A page's guide from the knees up: 400 x 540."""
    return person(number, 200, 150, 1.14, "smile" if number != 920000 else "calm")


DRAWINGS = [Picture("Sprite/Background/QuestMap/1001", (2560, 1440), realm(), scale=1)]
DRAWINGS += [
    Picture(f"Sprite/Background/QuestMap/{n}", (2560, 1440), group(body, scale=2560 / 1200), scale=0.5)
    for n, body in MAPS.items()
]
DRAWINGS += [Picture(f"Sprite/QuestLanding/{name}", SCREEN, scene(*row), scale=1.1) for name, row in ENTRIES.items()]
DRAWINGS += [Picture(f"Sprite/Still/Still_{n}", SCREEN, scene(*row), scale=1.2) for n, row in enumerate(STILLS, 1)]
DRAWINGS += [
    Picture(f"Sprite/PageChara/{name}", (400, 540), guide(number), scale=1.5)
    for name, number in [("Archive", 900000), ("Event", 950000), ("Exchange", 940000), ("QuestInfinite", 920000)]
]
