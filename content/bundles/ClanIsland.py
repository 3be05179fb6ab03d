"""The island of a clan under its sky, with the buildings that grow in four steps."""
from kit.places import clouds
from kit.posters import *

LIT, STONE, SAND, LEAF = "#FFD58A", "#9AA0C4", "#D8C8A0", "#2E6A5A"
BASE = 160  # where a building of 180 x 180 meets the ground


def wall_of(x, w, h, wall, base=BASE):
    """Dressed stone, lit from the left."""
    edge = shade(wall, -0.6)
    out = rect(x - w / 2, base - h, w, h, 0, across(shade(wall, 0.2), (wall, 0.45), shade(wall, -0.32)), edge, 1.1)
    rows = "".join(f"M{x - w / 2} {base - y}h{w}" for y in range(8, int(h), 8))
    return (
        out
        + path(rows, stroke=edge, width=0.5, more='opacity=".22"')
        + rect(x - w / 2 - 2, base - 4, w + 4, 5, 1, shade(wall, -0.3), edge, 0.9)
    )


def arch(x, base, w, h, fill, edge):
    r = w / 2
    return path(f"M{x - r} {base}V{base - h + r}A{r} {r} 0 0 1 {x + r} {base - h + r}V{base}z", fill, edge, 1.1)


def pane(x, base, wall):
    return glow(x, base - 6, 13, LIT, 0.55) + arch(x, base, 7, 12, down("#FFF3C4", "#F0A850"), shade(wall, -0.6))


def tiles(d, roof):
    return path(d, across(shade(roof, 0.3), (roof, 0.42), shade(roof, -0.42)), shade(roof, -0.6), 1.2)


# What stands on a wall that is `w` wide and ends at `top`.
def hipped(x, top, w, roof, wall=None):
    h = w * 0.42
    rows = "".join(f"M{x - w * (0.6 - 0.07 * i)} {top - h * i / 4}h{w * (1.2 - 0.14 * i)}" for i in (1, 2, 3))
    shape = f"M{x - w * 0.62} {top}L{x - w * 0.32} {top - h}H{x + w * 0.32}L{x + w * 0.62} {top}z"
    return tiles(shape, roof) + path(rows, stroke=shade(roof, -0.6), width=0.7, more='opacity=".4"')


def dome(x, top, w, roof, wall):
    r = w * 0.44
    ribs = "".join(f"M{x + r * a} {top}Q{x + r * a} {top - r * 0.8} {x} {top - r}" for a in (-0.6, 0, 0.6))
    return (
        tiles(f"M{x - r} {top}A{r} {r} 0 0 1 {x + r} {top}z", roof)
        + path(ribs + f"M{x} {top - r}v-9", stroke="#E3B95E", width=1)
        + circle(x, top - r - 10, 2.4, "#F3DDA4")
        + rect(x - w * 0.55, top - 3, w * 1.1, 6, 1, shade(wall, 0.2), shade(wall, -0.6), 1)
    )


def pediment(x, top, w, roof, wall):
    posts = "".join(
        rect(x + w * a - 2.5, top, 5, BASE - top - 4, 0, across("#FFF8E6", shade(wall, -0.2)), shade(wall, -0.6), 0.7)
        for a in (-0.46, -0.2, 0.2, 0.46)
    )
    inner = path(f"M{x - w * 0.44} {top - 3}L{x} {top - w * 0.33}L{x + w * 0.44} {top - 3}z", shade(wall, 0.3))
    return posts + tiles(f"M{x - w * 0.62} {top + 2}L{x} {top - w * 0.42}L{x + w * 0.62} {top + 2}z", roof) + inner


def floating_crystal(x, top, w, roof, wall):
    y, r = top - w * 0.56, w * 0.15
    return (
        tiles(
            f"M{x - w * 0.6} {top}Q{x - w * 0.3} {top - 5} {x - w * 0.2} {top - w * 0.22}"
            f"H{x + w * 0.2}Q{x + w * 0.3} {top - 5} {x + w * 0.6} {top}z",
            roof
        )
        + glow(x, y, w * 0.45, "#7FE0FF", 0.8)
        + path(
            points([(x, y - r * 1.9), (x + r, y), (x, y + r * 1.7), (x - r, y)]),
            across("#F0FCFF", "#6AC8F8", "#2F70C8"),
            "#1E4A8A",
            1
        )
        + ellipse(x, y, r * 2, r * 0.5, "none", 'stroke="#F3DDA4" stroke-width="1.2"')
    )


def gable(x, top, w, roof, wall):
    peak = top - w * 0.55
    return path(f"M{x - w / 2} {top + 1}L{x} {peak}L{x + w / 2} {top + 1}z", shade(wall, 0.2)) + tiles(
        f"M{x - w * 0.64} {top + 5}L{x} {peak - 7}L{x + w * 0.64} {top + 5}h-9L{x} {peak + 5}"
        f"L{x - w * 0.64 + 9} {top + 5}z",
        roof
    )


def chimney(x, top, w, roof, wall):
    at, high = x + w * 0.24, top - w * 0.62
    smoke = "".join(
        circle(at + i * 4, high - 5 - i * 7, 4 + i * 1.6, "#D8D4F0", more=f'opacity="{0.55 - i * 0.15}"')
        for i in range(3)
    )
    return (
        smoke
        + glow(at, high, 14, "#FF8A4A", 0.8)
        + wall_of(at, 12, w * 0.5, shade(wall, -0.15), top - w * 0.12)
        + hipped(x, top, w, roof)
    )


def battlements(x, top, w, roof, wall):
    teeth = "".join(
        rect(x - w * 0.56 + w * 0.245 * i, top - 16, w * 0.14, 9, 0, shade(wall, 0.2 - i * 0.1), shade(wall, -0.6), 1)
        for i in range(5)
    )
    flag = (
        path(f"M{x} {top - 10}v-36", stroke="#E3B95E", width=1.6)
        + tiles(f"M{x + 1} {top - 45}q12 -3 24 3l-7 5l7 6q-12 -5 -24 -1z", roof)
    )
    return (
        flag
        + teeth
        + rect(
            x - w * 0.56, top - 8, w * 1.12, 10, 1, across(shade(wall, 0.26), shade(wall, -0.3)), shade(wall, -0.6), 1.1
        )
    )


BUILDINGS = [  # wall, roof, the sign of what it gives, its top, the tree beside it
    ("#B4A8D0", "#3A8A5A", "book", dome, "#4E9A6A"),
    ("#DCC8A0", "#C8922E", "crown", pediment, "#C8A84A"),
    ("#9AB0D8", "#2F70C8", "summon", floating_crystal, "#5AA8B8"),
    ("#ECD4D0", "#B0486E", "heart", gable, "#E89AB8"),
    ("#B09888", "#A8483C", "swords", chimney, "#B8683A"),
    ("#98A2B4", "#34508E", "shield", battlements, "#3E7A6E"),
]


def building(wall, roof, sign, top_of, leaves, band):
    """180 x 180. A hut gains wings, then towers, and at last a shine."""
    w, h = 50 + band * 7, 28 + band * 10
    out = ellipse(90, BASE + 2, 46 + band * 10, 9, "#10202E", 'opacity=".4"')
    if band == 4:
        out += glow(90, 92, 88, "#FFE6A0", 0.55)
    if band >= 3:
        out += "".join(tower(x, BASE - 2, 22, 44 + band * 12, wall, roof, LIT, x, "#F0CE82", 1.5) for x in (36, 144))
    else:
        out += leafy(90 + w / 2 + band * 14, BASE - 2, 46 + band * 10, leaves, band)
    if band >= 2:
        for x in (90 - w / 2 - 13, 90 + w / 2 + 13):
            out += wall_of(x, 32, 26, wall) + hipped(x, BASE - 26, 32, roof) + pane(x, BASE - 8, wall)
    out += wall_of(90, w, h, wall) + top_of(90, BASE - h, w, roof, wall)
    out += (
        arch(90, BASE, 16, 22, down("#8A5A3A", "#4A2A1E"), shade(wall, -0.6))
        + path(f"M90 {BASE}v-21", stroke="#2E1A12", width=0.8)
    )
    for floor in range(1 + (band >= 3)):
        out += "".join(pane(90 + w * side * 0.33, BASE - 10 - floor * 23, wall) for side in (-1, 1))
    out += group(emblem(sign, roof, size=20 + band * 2), (90, BASE - 30 - band * 5))
    if band == 4:
        out += "".join(
            path(star(x, y, r, r * 0.25, 4), "#FFF3C4")
            for x, y, r in [(14, 70, 6), (60, 30, 5), (124, 24, 7), (168, 88, 5)]
        )
    size = [1.24, 1.1, 1, 1][band - 1]  # the small ones would be lost in their picture
    return group(out, (90 * (1 - size), BASE * (1 - size)), size)


def hall(band):
    wall, roof = "#C4BCE4", "#6546B4"
    spire = lambda x, top, w, roof, wall: (
        tower(x, top, 20 + band * 2, 14 + band * 7, wall, roof, LIT, 4, "#E0707E", 1.3) + hipped(x, top, w * 0.9, roof)
    )
    return building(wall, roof, "party", spire, "#4E9A6A", band)


def gate():
    stones = (
        "M58 92L36 76M70 80L58 56M110 80L122 56M122 92L144 76"
        + "".join(f"M30 {y}h28M122 {y}h28" for y in (108, 126, 144))
    )
    return (
        glow(90, 112, 80, "#8AB8FF", 0.7)
        + path("M58 164V92Q90 62 122 92V164z", down("#BFE8FF", "#7A8AF0", "#5A3AA8"))
        + "".join(
            ellipse(90, 122, r, r * 1.15, "none", 'stroke="#FFFFFF" stroke-width="1.6" opacity=".6"')
            for r in (10, 19, 28)
        )
        + glow(90, 122, 26, "#FFFFFF", 0.8)
        + path(
            "M30 164V70Q90 20 150 70V164H122V92Q90 62 58 92V164z",
            across(shade(STONE, 0.2), shade(STONE, -0.35)),
            shade(STONE, -0.6),
            2
        )
        + path(stones, stroke=shade(STONE, -0.6), width=1, more='opacity=".5"')
        + group(emblem("swords", "#5A4AB0", "diamond", 42), (90, 52))
        + rect(18, 162, 144, 9, 2, shade(STONE, -0.2), shade(STONE, -0.6), 1.4)
    )


# Where the buildings stand; the scene has the same places.
PLOTS = [(165, 280), (322, 200), (678, 200), (835, 280), (335, 372), (665, 372)]
HALL, GATE, SQUARE = (500, 222), (500, 428), (500, 292)


def rim(drop=0.0, size=1.0):
    """The outline of the meadow, clockwise from the right."""
    turns = [math.tau * i / 120 for i in range(120)]
    bays = lambda a: size * (1 + 0.025 * math.sin(7 * a + 1) + 0.015 * math.sin(13 * a))
    return [(500 + 450 * bays(a) * math.cos(a), 290 + drop + 166 * bays(a) * math.sin(a)) for a in turns]


def cliffs(chance):
    out = ""
    for depth, tone in [(1.0, "#3A3670"), (0.62, "#5E5894")]:
        for i in sorted(range(3, 58, 4), key=lambda i: -abs(i - 30)):
            x, y = rim(size=0.96)[i]
            w, h = 34 + 22 * chance.random(), depth * (74 + 40 * chance.random())
            tip = (x + (500 - x) * 0.09, y + h)
            out += path(
                points(
                    [
                        (x - w * 0.7, y - 24),
                        (x - w * 0.6, y + h * 0.4),
                        tip,
                        (x + w * 0.6, y + h * 0.45),
                        (x + w * 0.7, y - 24)
                    ]
                ),
                down(shade(tone, 0.15), shade(tone, -0.4)),
                "#1E1C4A",
                1.2
            )
            out += path(
                points([(x - w * 0.7, y - 24), (x - w * 0.6, y + h * 0.4), tip, (x - 4, y)]),
                "#B4AEE6",
                more='opacity=".16"'
            )
    for x, y in [(372, 496), (590, 506), (236, 452), (716, 478)]:
        out += (
            glow(x, y, 22, "#7FE0FF", 0.6)
            + path(points([(x, y - 10), (x + 5, y), (x, y + 12), (x - 5, y)]), across("#F0FCFF", "#4A9AE0"))
        )
    return out + path(points(rim(13)), down("#7A6258", "#4E3E4A"), "#2A2240", 1.5)


def lantern(x, y):
    return (
        ellipse(x, y, 20, 7, round_((LIT, 0, 0.5), (LIT, 1, 0)))
        + path(f"M{x} {y}v-20", stroke="#2A2A4A", width=1.8)
        + glow(x, y - 23, 17, LIT, 0.8)
        + rect(x - 3, y - 27, 6, 8, 2, "#FFF3C4", "#8A6226", 0.8)
    )


def island():
    """1000 x 560: the ground for six buildings, a gate and the hall."""
    chance = random.Random(4)
    inside = lambda x, y, size: ((x - 500) / 450) ** 2 + ((y - 290) / 166) ** 2 < size**2
    out = (
        cliffs(chance)
        + path(points(rim()), round_("#7CBA8A", ("#559A7A", 0.6), "#3A746A", at=(0.46, 0.42), radius=0.6), "#1E4A4A", 2)
    )
    spots = lambda count, size: [
        p for p in [(1000 * chance.random(), 120 + 340 * chance.random()) for _ in range(count)] if inside(*p, size)
    ]
    out += "".join(
        ellipse(x, y, 46, 13, round_((chance.choice(["#B4E0A0", "#27585A"]), 0, 0.3), ("#559A7A", 1, 0)))
        for x, y in spots(70, 0.84)
    )
    out += path(
        "".join(f"M{x - 3:.0f} {y - 4:.0f}l2 4l1 -6l1 6l2 -4" for x, y in spots(420, 0.94)),
        stroke="#2E6A5A",
        width=0.7,
        more='opacity=".55"'
    )
    out += "".join(circle(x, y, 1.4, chance.choice(["#FFF3C4", "#F8B8D0", "#CFE0FF"])) for x, y in spots(300, 0.94))

    places = PLOTS + [HALL, GATE]
    roads = "".join(
        f"M{SQUARE[0]} {SQUARE[1]}Q{(SQUARE[0] + x) / 2} {(SQUARE[1] + y) / 2 + 12} {x} {y}" for x, y in places
    )
    for tone, more in [(shade(SAND, -0.35), 3), (SAND, 0)]:
        out += (
            path(roads, stroke=tone, width=13 + more)
            + "".join(ellipse(x, y, 58 + more, 15 + more / 2, tone) for x, y in places)
        )
        out += ellipse(*SQUARE, 74 + more, 29 + more / 2, tone)
    out += path(roads, stroke=shade(SAND, -0.25), width=6, more='stroke-dasharray="1 11" opacity=".5"')
    x, y = SQUARE
    out += (
        ellipse(x, y + 3, 38, 14, shade(STONE, -0.4))
        + ellipse(x, y - 1, 36, 12, round_("#CFF0FF", "#4A90D8"), f'stroke="{STONE}" stroke-width="4"')
    )
    out += (
        glow(x, y - 12, 30, "#BFE8FF", 0.6)
        + path(f"M{x} {y}v-22M{x} {y - 18}q-12 -14 -18 16M{x} {y - 18}q12 -14 18 16", stroke="#F0FCFF", width=1.8)
    )

    out += ellipse(790, 368, 44, 15, round_("#BFE8FF", "#4A90D8"), 'stroke="#2E6A7A" stroke-width="2"')
    out += path(
        "M796 378Q818 392 822 412Q832 470 828 556H856Q860 460 846 400Q838 382 822 370z",
        down("#7AB8EC", ("#DFF4FF", 0.25, 0.95), ("#CFEFFF", 1, 0))
    )
    out += path("M830 410Q838 460 836 520M840 402Q848 450 847 500", stroke="#FFFFFF", width=1.2, more='opacity=".6"')

    near = lambda x, y: any(abs(x - a) < 76 and -22 < y - b < 74 for a, b in places + [(810, 350)])
    woods = [(x, y) for x, y in spots(900, 0.97) if not inside(x, y, 0.84) and not near(x, y)]
    for x, y in sorted(woods, key=lambda p: p[1]):
        tall = 30 + 20 * chance.random()
        out += ellipse(x + 4, y, 13, 4, "#10302E", 'opacity=".3"')
        out += (
            pine(x, y, tall, shade(LEAF, 0.2 * chance.random() - 0.1))
            if chance.random() < 0.72
            else leafy(x, y, tall, chance.choice(["#4E9A6A", "#4E9A6A", "#D890B4"]), int(x))
        )
    return (
        out
        + "".join(lantern(x, y) for x, y in [(428, 280), (572, 280), (440, 338), (560, 338), (268, 284), (732, 284)])
    )


def endless(body):
    """The same beyond both sides, so that the picture can pass by for ever."""
    return "".join(group(body, (WIDTH * i, 0)) for i in (-1, 0, 1))


def far_sky():
    out = sky("#0E1440", ("#1E2A6A", 0.38), ("#45509C", 0.7), ("#9A8CC8", 0.95)) + stars(300, 480, 11)
    for i, tone in enumerate(["#8FF0D8", "#8FB8FF", "#C89AF0"]):  # northern lights
        wave = [
            (x, 130 + i * 26 + 46 * math.sin(math.tau * x / WIDTH * 2 + i * 1.7)) for x in range(-20, WIDTH + 21, 20)
        ]
        out += "".join(
            path(points(wave, False), stroke=tone, width=w, more='opacity=".018"') for w in range(10, 150, 12)
        )
    trees = pine(-40, -4, 70, "#2E5A6E") + pine(-8, -4, 90, "#2E5A6E") + pine(30, -4, 64, "#2E5A6E")
    out += "".join(
        clouds.island(x, y, size, x, trees) for x, y, size in [(110, 190, 0.36), (560, 250, 0.3), (1090, 170, 0.42)]
    )
    return (
        out
        + endless(
            "".join(
                cloud(x, y, w, "#6E74B8", 0.9, x) for x, y, w in [(100, 520, 520), (520, 560, 600), (930, 530, 540)]
            )
        )
    )


def near_sky():
    return endless(
        "".join(
            cloud(x, y, w, tone, 0.95, x)
            for x, y, w, tone in [
                (300, 640, 620, "#8288C8"),
                (880, 650, 700, "#8288C8"),
                (40, 700, 700, "#A8A8E0"),
                (620, 715, 760, "#A8A8E0")
            ]
        )
    )


DRAWINGS = [
    Picture(f"Clan/Icons/Circle/{n}/{band}", (180, 180), building(*row, band))
    for n, row in enumerate(BUILDINGS, 1)
    for band in range(1, 5)
]
DRAWINGS += [Picture(f"Clan/Icons/Status/{band}", (180, 180), hall(band), scale=2.5) for band in range(1, 5)]
DRAWINGS += [
    Picture(f"Clan/Cloud/{n}", (300, 100), cloud(150, 76, 280, tone, 0.95, n * 3))
    for n, tone in enumerate(["#B4B2E6", "#9A9CD8", "#C8C4F0"], 1)
]
DRAWINGS += [
    Picture("Clan/Icons/Gate", (180, 180), gate()),
    Picture("Clan/Island/1", (1000, 560), island()),
    Picture("Clan/Sky/1", SCREEN, far_sky(), scale=1.2),
    Picture("Clan/Sky/2", SCREEN, near_sky(), scale=1),
]
