"""The island of a clan with its buildings, which grow in four steps, and the regions and grades of the clan war."""
from kit.posters import *
from kit.skins import button

BUILDINGS = [  # wall, roof, sign: what each of the six gives
    ("#9A8AB8", "#3A8A5A", "book"),
    ("#C8B490", "#B8862E", "crown"),
    ("#8AA0C8", "#2F70C8", "summon"),
    ("#D8B8B8", "#B0486E", "heart"),
    ("#A89088", "#A8483C", "swords"),
    ("#8E98A8", "#34508E", "shield"),
]
REGIONS = [("#C8503A", "light", "#FFD88A"), ("#3A68C8", "dark", "#CFE0FF"), ("#3A9A6A", "star", "#E8FFD8")]


def building(wall, roof, sign, band):
    """180 x 180. From a hut to a small castle."""
    base, lit = 160, "#FFD58A"
    out = ellipse(90, base + 4, 44 + band * 10, 11, "#1A2A3A", 'opacity=".4"')
    if band >= 4:
        out += tower(90, base, 34, 92, wall, roof, lit, 4, pointed=1.6)
    if band >= 3:
        out += tower(38, base, 28, 74, wall, roof, lit, 3, "#F0CE82") + tower(142, base, 28, 74, wall, roof, lit, 4)
    w, h = 58 + band * 8, 34 + band * 8
    out += rect(
        90 - w / 2,
        base - h,
        w,
        h,
        fill=across(shade(wall, 0.15), shade(wall, -0.3)),
        stroke=shade(wall, -0.6),
        width=1.4,
    )
    out += path(
        f"M{90 - w * 0.62} {base - h}L{90 - w * 0.3} {base - h - w * 0.5}H{90 + w * 0.3}L{90 + w * 0.62} {base - h}z",
        across(shade(roof, 0.25), shade(roof, -0.35)),
        shade(roof, -0.6),
        1.6,
    )
    if band == 2:
        out += tower(90 + w * 0.5, base, 22, 62, wall, roof, lit, 2)
    out += path(f"M82 {base}V{base - 17}A8 8 0 0 1 98 {base - 17}V{base}z", "#5A3A2A", shade(wall, -0.6), 1.6)
    out += "".join(
        glow(x, base - 18, 12, lit, 0.5) + rect(x - 4, base - 23, 8, 10, 1, lit, shade(wall, -0.6), 1.2)
        for x in (90 - w * 0.34, 90 + w * 0.34)
    )
    return out + group(emblem(sign, roof, size=30 + band * 2), (90, base - h - w * 0.2))


def gate():
    stone = "#9AA0C4"
    arch = path(
        "M30 164V70Q90 20 150 70V164H122V92Q90 62 58 92V164z",
        across(shade(stone, 0.2), shade(stone, -0.35)),
        shade(stone, -0.6),
        2.4,
    )
    light = path("M58 164V92Q90 62 122 92V164z", down("#BFE8FF", "#7A8AF0", "#5A3AA8"))
    return (
        glow(90, 118, 80, "#8AB8FF", 0.7)
        + light
        + "".join(
            ellipse(90, 122, r, r * 1.15, "none", 'stroke="#FFFFFF" stroke-width="1.6" opacity=".6"')
            for r in (10, 19, 28)
        )
        + arch
        + group(emblem("compass", "#5A4AB0", "diamond", 38), (90, 52))
        + path("M18 164H162V172H18z", shade(stone, -0.2), shade(stone, -0.6), 1.6)
    )


def hall(band):
    return building("#B8AEDC", "#6546B4", "party", band)


def island():
    """1000 x 560: the ground for six buildings, a gate and the hall."""
    chance = random.Random(4)
    rim = curve(
        [
            (40, 250),
            (180, 150),
            (420, 96),
            (700, 104),
            (900, 180),
            (964, 270),
            (840, 380),
            (560, 430),
            (260, 410),
            (90, 340),
            (40, 250),
        ],
        9,
    )
    rock = [
        (60, 300),
        (130, 400),
        (250, 430),
        (320, 520),
        (430, 480),
        (520, 552),
        (640, 490),
        (730, 506),
        (820, 410),
        (930, 330),
    ]
    body = path(points(rock + [(930, 260), (60, 260)]), down("#7A72AE", "#4A4484", "#26265A"), "#1E1C4A", 3)
    body += "".join(
        path(points([rock[i], rock[i + 1], (rock[i][0] + 40, 330)]), "#9A92CE", more='opacity=".25"')
        for i in (0, 2, 4, 6)
    )
    body += path(points(rim), down("#6AA88A", "#3E7A6E"), "#1E4A4A", 3)
    for a, b in [
        ((500, 260), (200, 240)),
        ((500, 260), (380, 160)),
        ((500, 260), (660, 160)),
        ((500, 260), (820, 250)),
        ((500, 260), (680, 350)),
        ((500, 260), (320, 350)),
        ((500, 260), (500, 420)),
    ]:
        body += path(
            f"M{a[0]} {a[1]}Q{(a[0] + b[0]) / 2} {(a[1] + b[1]) / 2 + 22} {b[0]} {b[1]}",
            stroke="#D8C8A0",
            width=15,
            more='opacity=".85"',
        )
    body += ellipse(500, 262, 58, 26, "#D8C8A0") + ellipse(
        500, 258, 34, 14, "#6AB0E0", 'stroke="#8E88B0" stroke-width="5"'
    )
    spots = [(70 + 860 * chance.random(), 130 + 270 * chance.random()) for _ in range(90)]
    paths = [(200, 240), (380, 160), (660, 160), (820, 250), (680, 350), (320, 350), (500, 262), (500, 400)]
    inside = lambda x, y: ((x - 500) / 430) ** 2 + ((y - 262) / 145) ** 2 < 1
    body += "".join(
        pine(x, y, 34 + 16 * chance.random(), "#2E6A5A")
        for y, x in sorted(
            (y, x) for x, y in spots if inside(x, y) and all(abs(x - a) > 74 or abs(y - b) > 40 for a, b in paths)
        )
    )
    return body + path("M840 372Q864 430 850 552H880Q890 430 866 360z", down(("#CFEFFF", 0, 0.9), ("#CFEFFF", 1, 0)))


def crest(colour, sign, light, size):
    return group(emblem(sign, colour, "shield", 40, rim=GOLD_DOWN), (size / 2, size / 2), size / 41)


def chosen(colour, sign, light):
    """120 x 120: a region on the map of the war."""
    rays = "".join(group(path("M0 -58L6 -40H-6z", light, GOLD_DARK, 0.8), (60, 60), turn=a) for a in range(0, 360, 30))
    return (
        circle(60, 60, 60, round_((colour, 0, 0.9), (colour, 1, 0)))
        + rays
        + group(emblem(sign, colour, "round", 84), (60, 60))
    )


def power(colour, lit):
    """200 x 26: a stretch of the bar that compares the regions."""
    colour = colour if lit else mix(shade(colour, -0.4), "#3A4062", 0.4)
    return (
        rect(0, 0, 200, 26, fill=down(shade(colour, 0.35), colour, shade(colour, -0.35)))
        + rect(0, 2, 200, 8, fill="#FFFFFF", more='opacity=".22"')
        + (path("M0 1H200M0 25H200", stroke="#FFF3C4", width=2) if lit else "")
    )


def grade(n):
    """72 x 72: from bronze to the northern light, with a star for each step."""
    metal = RARITIES[min((n + 1) // 2 + (n > 6), 5)]
    wing = "".join(
        path(
            tube([(0, 6 + i * 5), (18, -4 + i * 5), (31 - i * 3, -15 + i * 8)], [6, 6, 0]),
            metal[0],
            shade(metal[2], -0.4),
            1,
        )
        for i in range(1 + n // 2)
    )
    points_ = "".join(group(point_star(10, metal), (36 + (i - (n - 1) / 2) * 9, 64)) for i in range(n))
    return (
        group(wing, (42, 30))
        + group(wing, (30, 30), (-1, 1))
        + group(emblem("swords" if n < 5 else "crown", metal[2], "shield", 46, rim=down(*metal)), (36, 32))
        + points_
    )


def sign_up(words, below, sign, skin):
    """360 x 130: a large button for those without a clan."""
    lower = text(220, 92, below, 14, "#E6EAFF", SANS)
    return (
        button(360, 130, skin, 12, 2.6)
        + group(emblem(sign, SKINS[skin][2], size=76), (66, 62))
        + lettering(220, 62, words, 26)
        + lower
    )


def board():
    """400 x 150: behind the news of the clan war."""
    return edged(
        400, 150, cover(view(battlefield), 400, 150, 0.8) + rect(0, 0, 400, 150, fill=DEEP, more='opacity=".62"')
    )


def drifting(seed):
    return cloud(150, 76, 280, ["#B4B2E6", "#9A9CD8", "#C8C4F0"][seed - 1], 0.95, seed * 3)


def front():
    """Clouds that pass before the sky."""
    return "".join(
        cloud(x, y, w, "#9A9CD8", 0.7, seed)
        for x, y, w, seed in [(160, 520, 520, 2), (700, 580, 700, 5), (1100, 500, 460, 8)]
    )


DRAWINGS = [
    Picture(f"Clan/Icons/Circle/{n}/{band}", (180, 180), building(*row, band))
    for n, row in enumerate(BUILDINGS, 1)
    for band in range(1, 5)
]
DRAWINGS += [Picture(f"Clan/Icons/Status/{band}", (180, 180), hall(band)) for band in range(1, 5)]
DRAWINGS += [Picture(f"Clan/Grade/icon_rank{n}", (72, 72), grade(n)) for n in range(1, 8)]
DRAWINGS += [Picture(f"Clan/Cloud/{n}", (300, 100), drifting(n)) for n in (1, 2, 3)]
for n, (colour, sign, light) in enumerate(REGIONS, 1):
    DRAWINGS += [
        Picture(f"Clan/RegionIcon/{n}", (56, 56), crest(colour, sign, light, 56)),
        Picture(f"Clan/RegionSelectIcon/{n}", (120, 120), chosen(colour, sign, light)),
        Picture(f"Clan/RegionPowerBar/On/{n}", (200, 26), power(colour, True)),
        Picture(f"Clan/RegionPowerBar/Off/{n}", (200, 26), power(colour, False)),
    ]
DRAWINGS += [
    Picture("Clan/Icons/Gate", (180, 180), gate()),
    Picture("Clan/Island/1", (1000, 560), island(), scale=1.5),
    Picture("Clan/Sky/1", SCREEN, clouds.clouds(), scale=1.2),
    Picture("Clan/Sky/2", SCREEN, front(), scale=1),
    Picture("Clan/UI/1", (360, 130), sign_up("クランをつくる", "旗を掲げて仲間を集めよう", "banner", "blue")),
    Picture("Clan/UI/2", (360, 130), sign_up("クランに入る", "気の合う仲間を探そう", "search", "green")),
    Picture("Clan/UI/3", (200, 200), circle(100, 100, 96, down(NAVY, DEEP), "#D9B064", 5)),
    Picture("Clan/UI/4", (400, 150), board(), scale=1.5),
]
