"""The first screens: the maker's logo, the title picture with its heroes, the game's logo, the call to touch."""
from kit.logo import LOGO, logo
from kit.posters import distant, person
from kit.scenery import *
from kit.skins import GOLD_DARK


def title():
    body = sky("#16205E", ("#38489E", 0.26), ("#8A78C4", 0.5), ("#F0A89A", 0.7), ("#FFE0A8", 0.84)) + stars(170, 260, 5)
    body += "".join(
        path(
            points(
                [
                    (600, 420),
                    (600 + 900 * math.cos(a), 420 - 900 * math.sin(a)),
                    (600 + 900 * math.cos(a + 0.085), 420 - 900 * math.sin(a + 0.085)),
                ]
            ),
            round_(("#FFF0C8", 0, 0.5), ("#FFF0C8", 1, 0), at=(600, 420), radius=620, own=False),
        )
        for a in [0.05 + i * 0.19 for i in range(17)]
    )
    body += glow(600, 420, 520, "#FFE6B0", 0.8) + circle(600, 420, 74, "#FFFBEA")
    for x, y, w, tone, seed in [
        (170, 250, 420, "#9A86C8", 4),
        (1030, 220, 440, "#9A86C8", 6),
        (90, 390, 460, "#F0B8AC", 8),
        (1110, 400, 480, "#F0B8AC", 9),
    ]:
        body += cloud(x, y, w, tone, 0.85, seed)
    body += ridge(500, 130, "#7A6CB0", 8, 8, "#E0A8A8", "#FFD8C0") + castle(
        600, 512, 1.05, "#6A62A8", "#4A4488", "#FFE3A0", "#E0606E"
    )
    body += (
        hill([(-10, 540), (300, 508), (600, 500), (900, 508), (1210, 536)], "#5A4E88", "#2A2754", "#FFD8A8")
        + pines(552, 60, 120, "#3E3A70", 4, 12, -20, 300)
        + pines(552, 60, 120, "#3E3A70", 7, 12, 900, 1220)
    )
    body += glow(600, 640, 620, "#FFD8A0", 0.4)
    for away, row in [  # from the hindmost to the leader
        (0.3, [(3000, 352, 348, 0.9, "calm", -0.6), (8000, 868, 336, 0.9, "calm", 0.6)]),
        (0.14, [(4000, 116, 426, 1.05, "calm", -0.8), (15000, 1080, 420, 1.05, "calm", 0.9)]),
        (0.06, [(7000, 262, 478, 1.14, "smile", -0.7, False), (6000, 936, 460, 1.2, "resolve", 0.7, False)]),
        (0, [(5000, 424, 482, 1.24, "calm", -0.5, False)]),
    ]:
        group_ = "".join(person(*hero) for hero in row)
        body += distant(group_, "#B89AC8", away) if away else group_
    dusk = lambda top, deep: rect(0, top, 1200, 675 - top, fill=down(("#141238", 0, 0), ("#141238", 1, deep)))
    return (
        body
        + dusk(520, 0.75)
        + person(1000, 606, 436, 1.66, "resolve")  # her lantern shines into it
        + dusk(580, 0.5)
        + glow(776, 592, 150, "#FFC890", 0.34)  # and on the arm that holds it
        + ellipse(580, 602, 260, 60, round_(("#141238", 0, 0.8), ("#141238", 0.6, 0.6), ("#141238", 1, 0)))
        + motes("#FFF0C0", 9, 46, 240, 660, 2)
        + vignette(0.36, "#120E34")
    )


def touch():
    """440 x 44; it comes and goes on the screen."""
    line_ = lambda x, side: path(f"M{x} 22L{x + side * 74} 21.2V22.8z", "#FFF3CC") + path(
        f"M{x - side * 5} 22L{x} 17L{x + side * 5} 22L{x} 27z", "#FFF3CC", GOLD_DARK, 0.8
    )
    return (
        text(220, 30, "TOUCH TO START", 22, "#FFFFFF", SERIF, edge="#2A2460", width=4.4, more='letter-spacing="2"')
        + line_(86, -1)
        + line_(354, 1)
    )


def maker():
    """420 x 260, for a white ground."""
    tiles, tones = "", ["#2E4A9E", "#3F68C4", "#5A8BE0", "#7A6BD0", "#9A5FC0", "#C8609A", "#E88A6A"]
    for i, (q, r) in enumerate([(0, 0), (1, 0), (0, 1), (-1, 1), (-1, 0), (0, -1), (1, -1)]):
        x, y = 210 + 41 * (q + r / 2), 88 + 35.5 * r
        corners_ = [(x + 22 * math.sin(math.radians(a)), y - 22 * math.cos(math.radians(a))) for a in range(0, 360, 60)]
        tiles += (
            path(points(corners_), tones[i], tones[i], 2)
            + path(points([corners_[5], corners_[0], corners_[1], (x, y)]), "#FFFFFF", more='opacity=".25"')
            + path(points([corners_[2], corners_[3], corners_[4], (x, y)]), "#1A1440", more='opacity=".14"')
        )
    return (
        tiles
        + text(212, 206, "TESSMOOR", 44, "#26305A", SANS, more='letter-spacing="9"')
        + text(211, 236, "テスムーア", 15, "#7A84AE", SANS, more='letter-spacing="10"')
    )


DRAWINGS = [
    Picture("Background", SCREEN, title(), scale=1.6),
    Picture("Logo", LOGO, logo()),
    Picture("Touch", (440, 44), touch()),
    Picture("Maker", (420, 260), maker()),
]
