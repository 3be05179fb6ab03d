"""The regions and grades of the clan war, and the ways into a clan."""
from kit.posters import *
from kit.skins import button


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


DRAWINGS = [Picture(f"Clan/Grade/icon_rank{n}", (72, 72), grade(n)) for n in range(1, 8)]
for n, (colour, sign, light) in enumerate(REGIONS, 1):
    DRAWINGS += [
        Picture(f"Clan/RegionIcon/{n}", (56, 56), crest(colour, sign, light, 56)),
        Picture(f"Clan/RegionSelectIcon/{n}", (120, 120), chosen(colour, sign, light)),
        Picture(f"Clan/RegionPowerBar/On/{n}", (200, 26), power(colour, True)),
        Picture(f"Clan/RegionPowerBar/Off/{n}", (200, 26), power(colour, False)),
    ]
DRAWINGS += [
    Picture("Clan/UI/1", (360, 130), sign_up("クランをつくる", "旗を掲げて仲間を集めよう", "banner", "blue")),
    Picture("Clan/UI/2", (360, 130), sign_up("クランに入る", "気の合う仲間を探そう", "search", "green")),
    Picture("Clan/UI/3", (200, 200), circle(100, 100, 96, down(NAVY, DEEP), "#D9B064", 5)),
    Picture("Clan/UI/4", (400, 150), board(), scale=1.5),
]
