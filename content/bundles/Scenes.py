"""Large pictures: maps of quests, the ways into them, guides beside a page, and events."""
from kit.posters import *


def _ground(x, y, rx, colour, strength=0.8):
    """A soft patch: a shadow, a clearing, a town's paving."""
    return ellipse(x, y, rx, rx * 0.36, round_((colour, 0, strength), (colour, 0.6, strength * 0.8), (colour, 1, 0)))


def _cottage(x, y, s=1.0, roof="#8A4A62"):
    return group(
        _ground(4, 0, 30, "#141A3A", 0.5)
        + rect(-17, -22, 34, 22, 0, across("#B4A8C8", "#7A74A4"))
        + path("M-22 -20L-13 -38H13L22 -20z", across(shade(roof, 0.15), shade(roof, -0.3)))
        + rect(-11, -15, 7, 8, 1, "#FFD58A")
        + rect(3, -15, 8, 15, 1, "#3A2A3E"),
        (x, y),
        s,
    )


def _mountain(x, y, s):
    return group(
        path("M-74 4L-40 -44L-28 -40L0 -96L24 -58L36 -62L76 4z", down("#7480B4", ("#56628E", 0.7), ("#4A5E7E", 1, 0)))
        + path("M0 -96L24 -58L36 -62L76 4H14L-4 -30L8 -52z", down("#3E477C", ("#343C6E", 0.7), ("#343C6E", 1, 0)))
        + path("M-18 -60L0 -96L5 -66L-3 -56L-9 -66z", "#F0F4FF")
        + path("M0 -96L20 -64L11 -58L5 -66z", "#B4C0E8"),
        (x, y),
        s,
    )


def _crystal(x, y, h):
    w = h * 0.17
    return path(
        f"M{x} {y}L{x - w} {y - h * 0.36}L{x} {y - h}L{x + w} {y - h * 0.36}z",
        down("#F4FCFF", "#9CD4F4"),
        "#4A6AA8",
        1.4,
    ) + path(f"M{x} {y}V{y - h}L{x + w} {y - h * 0.36}z", down("#B8C8F8", "#7A7AD8"), more='opacity=".8"')


def _landmarks():
    """The places of the story, each about its own middle: where it lies from the map's, and what stands there."""
    chance = random.Random(3)
    capital = (
        glow(0, 0, 230, "#FFD58A", 0.45)
        + _ground(0, 66, 190, "#8A86A8")
        + "".join(_cottage(x, y, 0.8) for x, y in [(-128, 44), (132, 40), (-156, 66), (158, 68)])
        + castle(0, 70, 0.72, "#7472B8", "#34347A", "#FFD58A", "#E0707E")
        + "".join(_cottage(x, y, 0.7, "#4A5A9E") for x, y in [(-116, 88), (-78, 94), (80, 94), (118, 88)])
    )
    street = glow(0, 0, 150, "#FFB08A", 0.3) + _ground(0, 50, 160, "#7A7094")
    street += "".join(_cottage(x, y, 1.7, "#4A3A6A") for x, y in [(-34, 0), (40, -6), (-92, 26), (96, 24)])
    street += path("M-76 78V10M76 78V10M-76 14Q0 26 76 14", stroke="#241C3A", width=3)
    for i, tone in enumerate(["#3A44B0", "#C8384A", "#F0E8D8", "#3A8A9A", "#2E2638"]):
        x, y = -66 + i * 27, 19 - abs(i - 2) * 1.5
        street += path(
            f"M{x} {y}h23q3 22 -1 44q-10 4 -21 0q-4 -22 -1 -44z", across(tone, shade(tone, -0.3)), "#1A1430", 1.2
        )
    peak = _mountain(-84, 66, 1.1) + _mountain(92, 70, 1.2) + _mountain(0, 84, 1.7)
    peak += path("M-10 84L34 58L-26 30L20 2L-8 -24L0 -46", stroke="#E8D8B0", width=3, more='stroke-dasharray="2 5"')
    peak += glow(0, -84, 70, "#B05AF0", 0.5) + tower(0, -46, 30, 52, "#8A8EC0", "#34386E", "#E0B0FF", 3, pointed=1.4)
    port = glow(60, 10, 150, "#FFD58A", 0.3) + _ground(84, 34, 110, "#8A86A8")
    port += path("M-50 62H50M-42 62V76M-12 62V76M18 62V76", stroke="#5A463E", width=5) + rect(
        -54, 54, 112, 8, 2, "#B49A78"
    )
    port += _ground(-96, 52, 80, "#8FB8E8", 0.4) + ship(-100, 36, 0.5, "#8A5A4A")
    port += glow(44, -84, 60, "#FFF0C0", 0.8) + tower(44, 10, 26, 92, "#D8DCF0", "#B03A50", "#FFD58A", 5, pointed=1.1)
    port += "".join(_cottage(x, y, 1.1, "#3A6A8E") for x, y in [(96, 4), (140, 30), (82, 50)])
    forest = glow(0, 0, 170, "#A8D8F4", 0.35) + _ground(0, 46, 170, "#8AC4D8", 0.6)
    for y, count, tall in [(18, 6, 120), (46, 7, 92), (74, 6, 54)]:
        for i in range(count):
            x = (i - (count - 1) / 2) * 36 + chance.uniform(-7, 7)
            forest += _crystal(x, y + chance.uniform(-7, 7), tall * chance.uniform(0.8, 1.15) * (1 - abs(x) / 320))
    dome = glow(0, -90, 150, "#C8D0FF", 0.3) + _ground(0, 72, 140, "#8A86A8") + _cottage(-66, 70, 1.3, "#4A5AB0")
    dome += tower(58, 72, 34, 70, "#7E7AB8", "#3A4A9E", "#FFD58A", 6, pointed=1.3)
    dome += group(
        rect(0, -5, 44, 10, 0, GOLD_DOWN, GOLD_DARK)
        + rect(40, -8, 26, 16, 1, GOLD_DOWN, GOLD_DARK)
        + ellipse(66, 0, 3, 8, "#A8D8F4"),
        (10, -66),
        turn=-38,
    )
    dome += tower(0, 78, 70, 124, "#8480C0", None, "#FFD58A", 4)
    dome += path("M-42 -50A42 40 0 0 1 42 -50z", across("#7A8AE0", "#34408E"), "#E0B860", 2)
    dome += path("M0 -90Q-22 -76 -20 -50M0 -90Q22 -76 20 -50", stroke="#E0B860", width=1.4)
    dome += path(star(96, -128, 18, 4, 4), "#FFF6C8") + path(star(-56, -110, 10, 2.4, 4), "#FFF6C8")
    return [
        ((0, 60), capital),
        ((-320, 180), street),
        ((300, 260), peak),
        ((-640, -120), port),
        ((420, -200), forest),
        ((726, 320), dome),
    ]


def realm():
    """2560 x 1440. The places of the story lie where its episodes say; the screen names them."""
    w, h, chance = 2560, 1440, random.Random(7)
    through = lambda knots: "M" + "L".join(f"{x:.0f} {y:.0f}" for x, y in knots)
    coast = curve(
        [(0, 180), (250, 300), (430, 400), (470, 560), (620, 700), (660, 860), (620, 1040), (780, 1180), (900, 1440)],
        10,
    )
    shore = lambda y: min(coast, key=lambda point: abs(point[1] - y))[0] if y > 180 else 0
    land = points([*coast, (w, h), (w, 0), (0, 0)])
    body = rect(0, 0, w, h, fill=across("#14245E", "#2A4A8E", "#3A6AA8"))
    for i in range(3):
        body += path(through(coast), stroke="#8FB8E8", width=40 + i * 44, more=f'opacity="{0.2 - i * 0.05}"')
    for _ in range(70):
        x, y = 800 * chance.random(), 300 + 1140 * chance.random()
        body += path(f"M{x:.0f} {y:.0f}q8 -7 16 0q8 -7 16 0", stroke="#8FB8E8", width=2, more='opacity=".35"')
    body += path(land, line(0, 0, 1, 1, "#3E5480", "#48667E", "#3A626A")) + path(
        through(coast), stroke="#B8BCC8", width=12
    )
    for _ in range(90):
        x, y, large = 700 + 1800 * chance.random(), 80 + 1300 * chance.random(), 90 + 150 * chance.random()
        if x - large > shore(y + 60):
            body += _ground(x, y, large, chance.choice(["#5E8A86", "#34406E"]), 0.35)
    river = curve([(1330, 250), (1180, 380), (1120, 560), (1010, 760), (1060, 930), (900, 1050), (716, 1126)], 12)
    body += path(tube(river[::6], [4 + 3 * i for i in range(len(river[::6]))], 8), "#4A78B8", "#9CB8D8", 2)

    places = [((w / 2 + x, h / 2 - y), drawing) for (x, y), drawing in _landmarks()]
    doors = [(x, y + 64) for (x, y), _ in places]
    taken = list(river)
    for a, b in [(doors[i], doors[k]) for i, k in [(0, 1), (0, 2), (0, 3), (0, 4), (2, 5), (4, 5)]]:
        way = curve([a, ((a[0] + b[0]) / 2 + 40, (a[1] + b[1]) / 2 + 40), b], 14)
        taken += way
        body += path(through(way), stroke="#2A2E56", width=13, more='opacity=".45"')
        body += path(through(way), stroke="#E8D8B0", width=4, more='stroke-dasharray="9 10"')

    def is_free(x, y, room):
        return (
            x > shore(y) + 60 + room
            and all(math.hypot(x - a, (y - b - 20) * 1.3) > 180 + room for (a, b), _ in places)
            and all(math.hypot(x - a, y - room - b) > 20 + room for a, b in taken)
        )

    standing = [(y + 70, group(drawing, (x, y))) for (x, y), drawing in places]
    for left, top, wide, deep, count in [
        (1300, 130, 900, 250, 34),
        (1500, 1180, 900, 200, 20),
        (560, 150, 500, 150, 10),
    ]:
        for _ in range(count):
            x, y = left + wide * chance.random(), top + deep * chance.random()
            if is_free(x, y, 40):
                standing.append((y, _mountain(x, y, 0.7 + 0.7 * chance.random())))
                taken.append((x, y - 40))
    for x, y in [(860, 900), (1270, 980), (1330, 1010), (1250, 1030), (1900, 700), (1950, 724), (720, 420), (770, 440)]:
        standing.append((y, _cottage(x, y)))
        taken.append((x, y - 16))
    for _ in range(90):  # woods
        middle = 500 + 2000 * chance.random(), 90 + 1330 * chance.random()
        for _ in range(chance.randint(4, 13)):
            x, y = round(chance.gauss(middle[0], 44)), round(chance.gauss(middle[1], 22))
            if is_free(x, y, 16):
                tree = pine(x, y, 36 + 20 * chance.random(), chance.choice(["#2E6A62", "#2A5A5E", "#3A7468"]))
                standing.append((y, _ground(x + 4, y, 18, "#141A3A", 0.4) + tree))
    body += "".join(drawing for _, drawing in sorted(standing, key=lambda thing: thing[0]))
    rose = "".join(
        group(
            path(f"M0 0L-13 -{r * 0.22}L0 -{r}z", "#FFF3CC", GOLD_DARK, 1.5)
            + path(f"M0 0L13 -{r * 0.22}L0 -{r}z", "#C79A4B", GOLD_DARK, 1.5),
            turn=a,
        )
        for r, k in ((76, 45), (112, 0))
        for a in range(k, 360, 90)
    )
    return body + group(circle(0, 0, 84, stroke="#E0B860", width=3) + rose, (440, 950), 0.5)


MAPS = {
    2001: night.rooftops(),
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
        [(49000, 196, 270, 1.2, "resolve"), (48000, 536, 284, 1.2, "resolve"), (47000, 366, 292, 1.38, "resolve")],
    ),
    "QuestGuild": (view(training), [(11000, 470, 260, 1.35), (950000, 220, 260, 1.55, "smile", None, True, "hip")]),
    "QuestStory": (view(road), [(6000, 176, 256, 1.25), (12000, 568, 252, 1.25), (1000, 304, 284, 1.38, "resolve")]),
    "QuestChara": (
        night.kingdom(),
        [(2000, 190, 270, 1.25, "smile"), (13000, 516, 266, 1.25), (7000, 350, 296, 1.4, "smile", 0.5, False)],
    ),
    "QuestInfinity": (view(stairs), [(920000, 320, 236, 1.75)]),
}


def guide(number):
    """A page's guide from the knees up: 400 x 540."""
    x = 174 if number == 950000 else 200  # the hand that waves is seen beside the list
    return person(number, x, 150, 1.14, "smile" if number != 920000 else "calm")


DRAWINGS = [Picture("Sprite/Background/QuestMap/1001", (2560, 1440), realm(), scale=1.8)]  # seen from near, too
DRAWINGS += [
    Picture(f"Sprite/Background/QuestMap/{n}", (2560, 1440), group(body, scale=2560 / 1200), scale=0.5)
    for n, body in MAPS.items()
]
DRAWINGS += [Picture(f"Sprite/QuestLanding/{name}", SCREEN, scene(*row), scale=1.1) for name, row in ENTRIES.items()]
DRAWINGS += [
    Picture(f"Sprite/PageChara/{name}", (400, 540), guide(number), scale=1.5)
    for name, number in [("Archive", 900000), ("Event", 950000), ("Exchange", 940000), ("QuestInfinite", 920000)]
]
