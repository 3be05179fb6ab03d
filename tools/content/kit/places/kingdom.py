"""The places of the story. Each gives what is far, the ground, and what stands near: battles are fought without that."""
from typing import NamedTuple

from kit.glyphs import glyph
from kit.places.attic import canvases
from kit.places.bell import BRONZE, great_bell, headstock, splinter
from kit.places.nearest import *
from kit.places.street import *


class Street(NamedTuple):
    """Colours of walls and roofs by turns, from the farthest houses to the nearest."""

    far: tuple
    middle: tuple
    near: tuple
    paving: tuple
    window: str = "#FFD58A"


NIGHT = Street(
    (("#3E3E7A",), ("#30306A",)),
    (("#34346A",), ("#22224E",)),
    (("#2C2C5C",), ("#1A1A40",)),
    ("#2A2A5A", "#44447E", "#1A1A40"),
)
DARK = NIGHT._replace(window="#3E4480")  # nobody has a light: the panes mirror the sky
MORNING = Street(  # the panes mirror the sky
    (("#E8D4D0", "#DCD6E4"), ("#B890A4", "#98A4C8")),
    (("#F4E0C4", "#ECD0BC", "#E8E2E4", "#F0DCC8"), ("#C47C68", "#6E8CB8", "#B0806A", "#8E80AC")),
    (("#E0C4B0",), ("#A8645A",)),
    ("#D8C4C0", "#F0DCBC", "#8E7A8E"),
    "#C4E8FC",
)


def _row(tones, base, window, houses):
    walls, roofs = tones
    return "".join(
        house(x, base, w, h, walls[i % len(walls)], roofs[(i * 3 + 1) % len(roofs)], seed, window)
        for i, (x, w, h, seed) in enumerate(houses)
    )


def _front(hour, lamps):
    """Both rows of houses, the paving, and what stands nearest."""
    small = [(430, 56, 70, 460), (488, 62, 92, 518), (556, 50, 62, 586)]
    small += [(612, 46, 54, 642), (664, 52, 78, 694), (720, 50, 66, 750)]
    left = [(-30, 130, 190, 0), (96, 110, 130, 1), (212, 120, 170, 2), (340, 100, 110, 3)]
    right = [(760, 100, 120, 4), (866, 124, 180, 5), (1000, 104, 130, 6), (1106, 130, 200, 7)]
    far = _row(hour.far, 470, hour.window, small) + _row(hour.middle, 470, hour.window, left + right)
    near = _row(hour.near, 600, hour.window, [(-164, 250, 360, 21), (1110, 250, 380, 24)])
    near += "".join(
        lamp(x, base, h, lit=lit and lamps)
        for x, base, h, lit in [
            (500, 486, 70, True),
            (700, 486, 70, False),
            (420, 520, 130, False),
            (790, 520, 130, True),
            (250, 600, 250, True),
            (960, 600, 250, False),
        ]
    )
    return far, paved(468, *hour.paving), near


def road(lamps=True, peak=1.0):
    far, ground, near = _front(NIGHT if lamps else DARK, lamps)
    heavens = sky("#0E1440", ("#26306E", 0.5), ("#5A4A8E", 0.8)) + stars(220, 360, 8) + moon(930, 120, 34)
    return heavens + bell_mountain(715, 474, peak) + far, ground, near, ("#4A4A86", "#24244E")


def dark_road(peak=1.0):
    """After the evening on which the bell was silent."""
    return road(lamps=False, peak=peak)


def morning_road():
    """The same street by day. The light raises all tones of the mountain and warms its shadows."""
    raised = ((0.34, 0.84, 0.97, 1, 1), (0.31, 0.72, 0.9, 0.97, 1), (0.38, 0.6, 0.8, 0.9, 0.96))
    steps = "".join(
        f'<feFunc{channel} type="table" tableValues="{" ".join(map(str, tones))}"/>'
        for channel, tones in zip("RGB", raised)
    )
    area = f'filterUnits="userSpaceOnUse" x="0" y="0" width="{WIDTH}" height="{HEIGHT}"'
    transfer = f"<feComponentTransfer>{steps}</feComponentTransfer>"
    day = define(f'<filter {area} color-interpolation-filters="sRGB">{transfer}</filter>')
    far, ground, near = _front(MORNING, lamps=False)
    heavens = (
        sky("#6EB4EE", ("#B4DCF4", 0.4), ("#FFE9CC", 0.68))
        + cloud(220, 150, 380, "#FFF8F0", 0.9, 3)
        + cloud(700, 250, 420, "#FFF4E4", 0.85, 6)
        + glow(930, 130, 460, "#FFF6D0", 0.95)
        + circle(930, 130, 34, "#FFFDF0")
    )
    mountain = f'<g filter="url(#{day})">{bell_mountain(715, 474)}</g>'
    return heavens + mountain + far, ground + pool(640, 560, 520, "#FFF6D8", 0.6), near, ("#E8D4CC", "#A894A8")


def dyers():
    far = sky("#1A1838", ("#37305E", 0.6), ("#6A4A72", 1)) + stars(90, 240, 4)
    far += "".join(
        house(x, 476, 150, h, "#3E3654", "#241E3A", i + 3, "#4C4274")
        for i, (x, h) in enumerate(
            [(-20, 250), (128, 300), (284, 230), (430, 200), (610, 200), (770, 250), (920, 310), (1076, 260)]
        )
    )
    ground = paved(474, "#2A2238", "#4E405E", "#1A1428")
    near, indigo, red, ink, white, teal = "", "#3A46A0", "#A83048", "#3A3050", "#E4DCCC", "#2E8090"
    lines = {  # their height and size, and what hangs on them
        (150, 0.74): [(164, red, 1), (296, white, 3), (552, indigo, 1), (680, teal, 0)]
        + [(818, ink, 3), (950, white, 2), (1080, red, 0)],
        (84, 1): [(196, indigo, 2), (392, ink, 3), (640, white, 0), (860, red, 1), (1064, teal, 2)],
    }
    for (y, size), cloths in lines.items():
        near += path(f"M0 {y}Q600 {y + 50} 1200 {y}", stroke="#14101E", width=3 * size)
        for i, (x, tone, sign) in enumerate(cloths):
            w, h = (92 + 26 * (i % 2)) * size, (196 + 22 * (i * 2 % 5)) * size
            top = y + 100 * (x + w / 2) / 1200 * (1 - (x + w / 2) / 1200)
            near += group(dyed_cloth(w, h, tone, sign), (x, top))
    near += dye_vat(214, 616, "#4A5AE0") + dye_vat(1064, 620, "#D8405A", 1.1) + dye_vat(954, 604, "#3A2E56", 0.94)
    return far, ground, near, ("#5A4A66", "#2E2438")


def belfry():
    far = (
        sky("#0C1240", ("#2A3A86", 0.6), ("#6A7AC0", 1))
        + stars(300, 420, 13)
        + moon(840, 170, 62)
        + cloud(220, 400, 460, "#4A5AA0", 0.7, 3)
        + cloud(1000, 430, 500, "#5A6AB0", 0.7, 6)
    )
    ground = paved(480, "#3A3E6E", "#7A82B4", "#262A54")
    near = pool(850, 546, 420, "#DCE6FF", 0.4) + pool(560, 604, 330, "#0C0E2A", 0.8)
    near += rect(0, 0, WIDTH, 44, fill=down("#22264E", "#454B7E"))
    near += path("M0 43H1200" + "".join(f"M{x} 0l4 43" for x in range(64, 1200, 134)), stroke="#1A1D42", width=2.4)
    near += "".join(pillar(x, 40, 560, 66, "#6A6E9E", "#5A5E8E") for x in (70, 1130))
    near += group(great_bell(), (600, 92)) + headstock()
    for x, y, size, turn, tone in [  # splinters of its bronze, and what it has broken out of the wall
        (668, 588, 1, 0, BRONZE),
        (706, 606, 0.7, 130, BRONZE),
        (640, 622, 0.5, 40, BRONZE),
        (420, 618, 1.5, 200, "#7C82B0"),
        (378, 604, 0.7, 20, "#7C82B0"),
        (846, 634, 1.2, 80, "#7C82B0"),
    ]:
        near += pool(x, y + 9 * size, 36 * size, "#0C0E2A", 0.8) + splinter(x, y, size, turn, tone)
    return far, ground, near, ("#8A90C0", "#3E426E")


def climb():
    """The stone steps up the mountain, as one stands on them: the belfry is still far above."""
    far = (
        sky("#0C1240", ("#2A3A86", 0.55), ("#6A7AC0", 1))
        + stars(260, 420, 23)
        + moon(930, 130, 46)
        + cloud(190, 250, 420, "#4A5AA0", 0.6, 4)
        + ridge(500, 210, "#3A4684", 9, 5, "#5A68A8", "#A8B4E4")
        + hill([(250, 500), (430, 330), (560, 212), (640, 212), (770, 330), (950, 500)], "#343C74", "#242A58", "#6672B0")
        + tower(600, 222, 44, 120, "#4A5290", "#262C5E", None, 3)
        + path("M588 150V132a12 12 0 0 1 24 0V150z", "#0C0E2A")
    )
    count, stone = 26, "#7A82B4"
    for i in range(count):  # from the far ones to the near ones, which hide their feet
        t = (i / count) ** 1.7
        y, half, high = 222 + 262 * t, 11 + 190 * t, 3 + 20 * t
        x = 600 + 34 * math.sin(i / count * math.pi * 2) * (1 - t)
        tone = mix("#4A5290", stone, t)
        far += rect(x - half, y, 2 * half, high + 12, fill=shade(tone, -0.45)) + rect(
            x - half, y, 2 * half, high * 0.55, fill=shade(tone, 0.12)
        )
        if i % 6 == 3:  # stone lanterns without fire
            for side in (-1, 1):
                far += group(
                    path("M-7 0L-4 -26H4L7 0z", "#3A4274")
                    + rect(-9, -42, 18, 16, 2, "#454D84")
                    + rect(-5, -38, 10, 9, 1, "#12163A")
                    + path("M-15 -41L0 -54L15 -41z", "#2C3262"),
                    (x + side * (half + 12 + 16 * t), y + high),
                    0.4 + 1.5 * t,
                )
    ground = hill([(-10, 492), (300, 478), (900, 478), (1210, 492)], "#3A4274", "#20264E", "#6672B0")
    for i, (y, half) in enumerate([(484, 214), (516, 262), (558, 326), (612, 408)]):
        ground += rect(600 - half, y, 2 * half, 80, fill=shade(stone, -0.5)) + rect(
            600 - half, y, 2 * half, 16 + 6 * i, fill=down(shade(stone, 0.16), shade(stone, -0.08))
        )
        ground += path(
            "".join(f"M{600 - half + k * half / 3 + 17 * (i % 2):.0f} {y}v{16 + 6 * i}" for k in range(1, 6)),
            stroke="#3A4274",
            width=2,
        )
    near = pines(520, 150, 240, "#1E2450", 7, 5, -30, 210) + pines(520, 150, 240, "#1E2450", 12, 5, 990, 1230)
    for side in (-1, 1):  # the handrail
        a, b = 600 + side * 244, 600 + side * 450
        near += path(f"M{a} 400L{b} 470M{a} 424L{b} 514", stroke="#4A5290", width=9)
        near += pillar(a, 384, 500, 26, "#5A62A0", "#7A84C0") + pillar(b, 440, 640, 46, "#6A72AC", "#8A94CC")
    return far, ground, near, ("#8A90C0", "#3E426E")


def ship(x, y, s, hull):
    sail = lambda dx, w, h: path(
        f"M{dx} {-h}Q{dx + w * 0.5} {-h * 0.55} {dx + w * 0.9} -30H{dx}z", "#8E9AD0", "#3A4480", 2
    )
    return group(
        path("M-20 -14V-190M70 -14V-150", stroke="#1A1C40", width=6)
        + sail(-18, 66, 184)
        + sail(72, 50, 144)
        + path(
            "M-110 -30Q-20 -6 130 -34L104 26Q0 40 -82 26z",
            across(shade(hull, 0.2), shade(hull, -0.35)),
            shade(hull, -0.6),
            3,
        )
        + "".join(circle(-60 + i * 34, 4, 5, "#FFD58A") for i in range(5)),
        (x, y),
        s,
    )


def harbour():
    far = (
        sky("#0C1444", ("#27387E", 0.5), ("#5A78B8", 0.74))
        + stars(320, 420, 21)
        + ridge(430, 60, "#34427E", 9, 8, "#6A80B8")
    )
    far += rect(0, 428, WIDTH, 247, fill=down("#4A68AC", "#1E2C66", "#141C48"))
    chance = random.Random(3)
    far += "".join(
        circle(
            1200 * chance.random(),
            440 + 150 * chance.random(),
            0.8 + 1.2 * chance.random(),
            "#FFFFFF",
            more='opacity=".75"',
        )
        for _ in range(150)
    )
    ground = (
        hill([(-10, 566), (400, 560), (800, 566), (1210, 560)], "#6A6486", "#3A345A")
        + "".join(
            path(f"M{x} 562L{600 + (x - 600) * 1.4:.0f} 675", stroke="#2A2446", width=2.4)
            for x in range(-200, 1401, 60)
        )
        + path("M0 600H1200M0 640H1200", stroke="#2A2446", width=2)
    )
    near = moon(260, 130, 40) + "".join(
        rect(260 - w / 2, 434 + i * 8, w, 2, 1, "#FFF0CC", more='opacity=".5"')
        for i, w in enumerate([90, 60, 96, 50, 70, 40, 60, 30])
    )
    near += (
        ship(420, 470, 0.7, "#5A4A5E")
        + ship(900, 500, 1.15, "#6A4A4A")
        + "".join(
            rect(x, 520, 22, 60, 5, across("#8A7AA0", "#4A3E66"))
            + path(f"M{x} 540Q{x + 11} 550 {x + 22} 540", stroke="#C8B08A", width=5)
            for x in (90, 560, 1080)
        )
        + lamp(200, 600, 220, "#BFE0FF")
        + lamp(1010, 600, 220)
    )
    return far, ground, near, ("#7A7296", "#3E365E")


def glass_tree(x, base, h, seed, tone):
    chance = random.Random(seed)
    pale = across(("#FFFFFF", 0, 0.9), (tone, 0.5, 0.6), ("#FFFFFF", 1, 0.75))
    out = path(
        f"M{x - h * 0.03} {base}L{x - h * 0.012} {base - h}L{x + h * 0.012} {base - h}L{x + h * 0.035} {base}z",
        pale,
        "#FFFFFF",
        1,
    )
    for i in range(9):
        y, side, reach = base - h * (0.3 + 0.075 * i), (-1) ** i, h * (0.26 - 0.018 * i)
        tx, ty = x + side * reach, y - reach * (0.6 + 0.3 * chance.random())
        out += path(f"M{x} {y}L{tx:.0f} {ty:.0f}L{x} {y - h * 0.025}z", pale)
        out += path(
            (
                f"M{tx:.0f} {ty - h * 0.09:.0f}L{tx + h * 0.05:.0f} {ty:.0f}L{tx:.0f} {ty + h * 0.07:.0f}L{tx - h * 0.05:.0f} {ty:.0f}z"
            ),
            line(0, 0, 1, 1, ("#FFFFFF", 0, 0.85), (tone, 0.6, 0.55), ("#FFFFFF", 1, 0.7)),
            "#FFFFFF",
            0.8,
        )
    return out


def glassforest():
    far = sky("#14245E", ("#3A5AA0", 0.5), ("#9AC0E0", 0.78)) + stars(160, 300, 6) + moon(600, 150, 58)
    far += "".join(
        path(
            f"M{-100 + i * 3} 560A700 560 0 0 1 {1300 - i * 3} 560",
            stroke=tone,
            width=13,
            more=f'opacity=".17" transform="translate(0 {i * 13})"',
        )
        for i, tone in enumerate(["#FF8A9A", "#FFC07A", "#FFF08A", "#8AF0B0", "#8AC0FF", "#C08AFF"])
    )
    chance = random.Random(8)
    far += "".join(
        glass_tree(
            20 + i * 60 + 20 * chance.random(),
            500,
            200 + 90 * chance.random(),
            i,
            ["#A8D8F4", "#C4B8F4", "#B8F0E0"][i % 3],
        )
        for i in range(20)
    )
    ground = hill([(-10, 500), (320, 484), (700, 494), (1210, 480)], "#A8D0E8", "#4A70A8", "#FFFFFF")
    near = path("M470 500Q600 560 520 675H740Q690 560 640 494z", "#E8F6FF", more='opacity=".5"')
    near += "".join(
        glass_tree(x, base, h, x, tone)
        for x, base, h, tone in [
            (130, 600, 520, "#C4B8F4"),
            (1080, 610, 560, "#A8D8F4"),
            (300, 560, 330, "#B8F0E0"),
            (900, 566, 350, "#F4C8E0"),
        ]
    )
    near += "".join(
        path(f"M{x} {y}l10 -{h}l12 {h}z", "#E8F8FF", "#6A90C0", 1, 'opacity=".85"')
        for x, y, h in [(60, 640, 50), (84, 650, 34), (230, 650, 40), (980, 650, 54), (1006, 656, 36), (1150, 640, 44)]
    ) + motes("#E8F0FF", 4, 26, 240, 640, 2)
    return far, ground, near, ("#B8DCF0", "#5A82B8")


def bookshelf(x, base):
    books = ["#8E3A4A", "#3A5A8E", "#B8863C", "#4A7A5E", "#6A4A8E"]
    return rect(x, base - 270, 150, 270, 4, across("#5A3E3A", "#2E1E26"), "#1A1018", 3) + "".join(
        rect(x + 10 + i * 13, base - 254 + r * 62, 11, 44, 1, books[(i * 3 + r + x) % 5])
        for r in range(4)
        for i in range(10)
    )


def observatory():
    far = rect(0, 0, WIDTH, HEIGHT, fill=down("#120E34", "#2A2258", "#3E3270"))
    dome = "M140 480V340A460 330 0 0 1 1060 340V480z"
    far += (
        f"<g {clip(path(dome, '#000'))}>"
        + sky("#080C30", ("#1E2A74", 0.5), ("#6A5AB0", 0.75))
        + stars(420, 470, 31)
        + path("M200 420Q500 120 1040 90L1080 190Q640 220 330 470z", "#BFC8FF", more='opacity=".13"')
        + "</g>"
    )
    far += (
        "".join(
            path(f"M600 10Q{600 + k * 150} 120 {600 + k * 230} 480", stroke="#241C4E", width=9)
            for k in (-2, -1, 0, 1, 2)
        )
        + path(dome, stroke="#C79A4B", width=8)
        + path("M184 250Q600 130 1016 250", stroke="#241C4E", width=7)
    )
    ground = paved(478, "#2E2456", "#5A4A8E", "#1E1640") + "".join(
        ellipse(600, 590, r, r * 0.2, "none", 'stroke="#D8B060" stroke-width="3" opacity=".7"') for r in (190, 300, 420)
    )
    brass = "#E0B45A"
    rings = "".join(
        f'<g transform="translate(600 300) rotate({turn})">'
        + ellipse(0, 0, 170, ry, "none", 'stroke="#5A3D14" stroke-width="13"')
        + ellipse(0, 0, 170, ry, "none", f'stroke="{brass}" stroke-width="7"')
        + "</g>"
        for turn, ry in [(14, 50), (74, 62), (-40, 168)]
    )
    near = (
        glow(600, 300, 260, "#BFC8FF", 0.5)
        + path("M580 470L560 590H640L620 470z", across(shade(brass, 0.3), shade(brass, -0.5)), "#3A260E", 3)
        + path("M500 600Q600 570 700 600L720 622H480z", across(shade(brass, 0.2), shade(brass, -0.5)), "#3A260E", 3)
        + rings
        + path(star(600, 300, 46, 9, 4), "#FFFDE8")
        + circle(470, 240, 15, "#8FB8FF", "#2E4A8E", 2)
        + circle(730, 350, 12, "#FF9A8A", "#8E3A3A", 2)
    )
    near += bookshelf(-30, 600) + bookshelf(1080, 600)
    return far, ground, near, ("#6A5A9E", "#34285E")


def brazier(x, base, s):
    flame = lambda w, h, tone: path(
        (
            f"M0 0C{-w} 0 {-w * 1.1} {-h * 0.4} {-w * 0.4} {-h * 0.66}C{-w * 0.3} {-h * 0.5} {-w * 0.1} {-h * 0.6} 0"
            f" {-h}C{w * 0.3} {-h * 0.66} {w * 1.2} {-h * 0.5} {w} {-h * 0.2}C{w * 0.9} 0 {w * 0.4} 0 0 0z"
        ),
        tone,
    )
    return (
        pool(x, base, 210 * s, "#FFA04A")
        + glow(x, base - 70 * s, 190 * s, "#FF9A3A", 0.55)
        + group(
            path("M-30 0L-44 60M30 0L44 60M0 0V56", stroke="#1E1A28", width=6)
            + path("M-38 -8H38L28 14H-28z", "#3A3440", "#14101A", 2)
            + group(flame(27, 88, "#F0702E") + flame(18, 60, "#FFB84A") + flame(9, 32, "#FFF3C0"), (0, -6)),
            (x, base - 56 * s),
            s,
        )
    )


def dummy(x, base):
    """Of straw, to strike at."""
    return (
        path(f"M{x} {base}V{base - 120}M{x - 34} {base - 84}H{x + 34}", stroke="#5E4030", width=11)
        + circle(x, base - 130, 19, "#C8A068", "#5A3E22", 2.4)
        + path(f"M{x - 20} {base - 100}H{x + 20}L{x + 16} {base - 36}H{x - 16}z", "#C8A068", "#5A3E22", 2.4)
        + circle(x, base - 70, 11, "#D8484A")
        + circle(x, base - 70, 5, "#FFFFFF")
    )


def training():
    far = (
        sky("#141A46", ("#34407E", 0.5), ("#8A6A8E", 0.78))
        + stars(170, 300, 5)
        + glow(836, 380, 300, "#C88AA8", 0.34)
        + castle(836, 436, 1.06, "#4E4C8C", "#2C2C66", "#FFD58A", "#B8485E")  # seen between those who speak
    )
    far += "".join(
        path(f"M{x} 474V376L{x + 16} 356L{x + 32} 376V474z", across("#6A5248", "#3E2E34"), "#241A24", 1.5)
        for x in range(-10, 1210, 33)
    ) + path("M0 400H1200M0 440H1200", stroke="#3A2A30", width=7)
    ground = (
        rect(0, 470, WIDTH, 205, fill=down("#8A6A52", "#5A4238"))
        + grass(476, "#4E5A3E", 3, 130, 12, 10)
        + ellipse(600, 590, 400, 64, "#A88462", 'opacity=".5"')
    )
    near = "".join(
        brazier(x, base, s) for x, base, s in [(150, 600, 1.1), (1050, 600, 1.1), (360, 510, 0.6), (840, 510, 0.6)]
    )
    near += dummy(250, 540) + dummy(950, 540)
    near += rack(600, 530, 0.72)
    ropes = "".join(
        path(f"M{a} {ya - h}Q{(a + b) / 2} {(ya + yb) / 2 - h + 16} {b} {yb - h}", stroke="#E8D8B0", width=4)
        for a, ya, b, yb in [(300, 560, 460, 530), (740, 530, 900, 560), (300, 560, 210, 640), (900, 560, 990, 640)]
        for h in (30, 56)
    )
    near += ropes + "".join(
        rect(x - 7, y - 70, 14, 74, 3, across("#8E6244", "#4A3226"), "#241A14", 1.6)
        for x, y in [(460, 530), (740, 530), (300, 560), (900, 560), (210, 640), (990, 640)]
    )
    near += path("M70 236V500M1130 236V500", stroke="#241A24", width=11)
    near += path("M70 236V500M1130 236V500", stroke="#7A5238", width=7)
    near += standard(70, 240, 70, 150, "#3561C4", "swords") + standard(1130, 240, 70, 150, "#B03A50", "shield")
    return far, ground, near, ("#9A785C", "#5E463A")


def stairs():
    far = rect(
        0, 0, WIDTH, HEIGHT, fill=round_("#2A5A8E", ("#16305E", 0.4), ("#0A1230", 1), at=(0.5, 0.62), radius=0.75)
    ) + stars(60, 600, 9)
    for i in range(15):  # seen from above: each round is smaller and darker
        s, y = 0.9**i, 140 + i * 26
        far += ellipse(
            600,
            y,
            640 * s,
            190 * s,
            "none",
            f'stroke="{mix("#5A7AB0", "#101C44", i / 15)}" stroke-width="{48 * s:.1f}"',
        )
        far += path(
            "".join(
                f"M{600 + 640 * s * math.cos(a):.0f} {y + 190 * s * math.sin(a):.0f}l0 {30 * s:.0f}"
                for a in [k * 0.26 + i for k in range(24)]
            ),
            stroke="#0A1230",
            width=2.4 * s,
            more='opacity=".6"',
        )
        for a in (i * 1.9, i * 1.9 + 3.1):
            far += glow(
                600 + 640 * s * math.cos(a), y + 190 * s * math.sin(a) - 24 * s, 60 * s, "#5AC8FF", 0.8
            ) + circle(600 + 640 * s * math.cos(a), y + 190 * s * math.sin(a) - 24 * s, 5 * s, "#E8FBFF")
    ground = hill(
        [(-10, 584), (300, 560), (600, 552), (900, 560), (1210, 584)], "#4A6498", "#16244E", "#9AC8F0"
    ) + "".join(
        path(f"M0 {590 + i * 26}Q600 {556 + i * 28} 1200 {590 + i * 26}", stroke="#101A3E", width=2.6) for i in range(4)
    )
    near = "".join(pillar(x, -20, 620, 74, "#3E5688", "#6AA8D8") for x in (60, 1140)) + "".join(
        lamp(x, 620, 190, "#5AC8FF") for x in (190, 1010)
    )
    return far, ground, near, ("#5A78AE", "#22366A")


def paper_lantern(x, y, s, tone="#F0603A"):
    return group(
        glow(0, 0, 60, "#FFB05A", 0.5)
        + path("M0 -40V-24", stroke="#3A1A14", width=2)
        + rect(-10, -26, 20, 6, 2, "#3A1A14")
        + ellipse(0, 0, 24, 22, round_("#FFF0B8", "#FFB05A", tone), f'stroke="{shade(tone, -0.5)}" stroke-width="1.6"')
        + path("M-22 -8Q0 -2 22 -8M-24 1Q0 8 24 1M-20 11Q0 17 20 11", stroke=shade(tone, -0.4), width=1.2)
        + rect(-10, 20, 20, 6, 2, "#3A1A14")
        + path("M0 26V42", stroke="#D8384A", width=3),
        (x, y),
        s,
    )


def stall(x, base, tone):
    """With a striped awning, and lanterns for sale."""
    return (
        rect(x, base - 190, 230, 190, fill="#4A2E2E", stroke="#1E1014", width=3)
        + rect(x, base - 90, 230, 90, fill=across("#8A5A3A", "#5A3626"), stroke="#1E1014", width=3)
        + "".join(
            path(
                (
                    f"M{a} {base - 210}H{a + 33}L{a + 33} {base - 170}Q{a + 16} {base - 148} {a} {base - 170}z"
                ),
                tone if i % 2 else "#F8F0E0",
                "#2E1020",
                2,
            )
            for i, a in enumerate(range(x - 16, x + 248, 33))
        )
        + "".join(
            circle(x + 34 + i * 40, base - 100, 13, t, "#3A1A14", 1.6)
            for i, t in enumerate(["#F0603A", "#FFD05A", "#7AC05A", "#F08AB0", "#E8E0D0"])
        )
    )


def festival(fireworks=True):
    far = sky("#1A1246", ("#4A2A6E", 0.5), ("#B05A6A", 0.8)) + stars(160, 320, 14)
    bursts = [(200, 130, 110, "#FFD05A"), (1010, 110, 120, "#7AD8FF"), (880, 240, 70, "#FF8AB8")]
    if not fireworks:
        far += moon(896, 204, 36) + cloud(240, 236, 380, "#5E3E7C", 0.7, 4) + cloud(1030, 300, 330, "#7A4A7C", 0.7, 8)
    for x, y, r, tone in bursts if fireworks else []:
        far += (
            glow(x, y, r * 1.3, tone, 0.3)
            + path(
                "".join(
                    f"M{x + r * 0.3 * math.cos(a):.0f} {y + r * 0.3 * math.sin(a):.0f}L{x + r * math.cos(a):.0f} {y + r * math.sin(a):.0f}"
                    for a in [k * math.pi / 12 for k in range(24)]
                ),
                stroke=tone,
                width=3.4,
            )
            + "".join(
                circle(x + r * 1.12 * math.cos(a), y + r * 1.12 * math.sin(a), 3.4, "#FFFFFF")
                for a in [k * math.pi / 12 for k in range(24)]
            )
        )
    for i in range(5):  # the tower
        w, y = 300 - i * 42, 470 - i * 84
        far += (
            rect(600 - w / 2, y - 62, w, 62, fill=across("#8E3A4A", "#5A2038"), stroke="#2E1020", width=2)
            + "".join(
                rect(600 - w / 2 + 16 + k * 36, y - 48, 20, 34, 2, "#FFE0A0", "#5A2038", 2)
                for k in range(int((w - 20) / 36))
            )
            + path(
                (
                    f"M{600 - w * 0.7} {y - 54}Q{600 - w * 0.5} {y - 66} {600 - w * 0.42} {y - 88}H{600 + w * 0.42}Q{600 + w * 0.5} {y - 66} {600 + w * 0.7} {y - 54}z"
                ),
                down("#4A5A8E", "#26305E"),
                "#141A3A",
                2,
            )
        )
    far += "".join(
        paper_lantern(600 + side * (300 - i * 42) * 0.66, 440 - i * 84, 0.5 - i * 0.03) for i in range(5) for side in (-1, 1)
    )
    ground = paved(470, "#4A2A4E", "#8E5A66", "#3A1E3E")
    near = "".join(
        path(f"M{-20 if k else 0} {y}Q600 {y + sag} 1220 {y}", stroke="#2E1020", width=2.4)
        + "".join(
            paper_lantern(x, y + sag * 2 * (x / 1200) * (1 - x / 1200) + 40 * s, s, tone)
            for x, tone in zip(range(30, 1200, step), ["#F0603A", "#F0A03A", "#E84A6A"] * 9)
        )
        for k, (y, sag, s, step) in enumerate([(10, 130, 1.0, 114)])
    )
    near += stall(-24, 610, "#D8484A") + stall(996, 610, "#3A6AB8")
    return far, ground, near, ("#9A6672", "#523056")


def quiet_festival():
    """Nobody has lit a rocket yet."""
    return festival(fireworks=False)


def _meadow(colour, foot, edge, blades):
    return hill([(-10, 490), (300, 470), (700, 482), (1210, 468)], colour, foot, edge) + grass(
        500, blades, 5, 260, 18, 150
    )


# Those that fight the endless war: their colour, their sign, and the light around it
REGIONS = [("#C8503A", "light", "#FFD88A"), ("#3A68C8", "dark", "#CFE0FF"), ("#3A9A6A", "star", "#E8FFD8")]


def _waving(colour, sign):
    """The flag of a region, in the wind from the left."""
    cloth = "M0 0C30 -16 66 -12 112 10L92 50L114 92C70 74 34 76 0 92z"
    folds_ = "M24 -14Q40 40 28 90H46Q58 40 44 -16zM82 -10Q98 40 80 90H100L120 40V0z"
    return (
        path(cloth, across(shade(colour, 0.2), shade(colour, -0.28)))
        + f"<g {clip(path(cloth, '#000'))}>"
        + path(folds_, shade(colour, -0.7), more='opacity=".3"')
        + path("M0 7C30 -9 66 -5 108 17M0 84C34 68 70 66 108 84", stroke="#F0CE84", width=3)
        + "</g>"
        + path(cloth, stroke=shade(colour, -0.66), width=2)
        + glyph(sign, "#F6E7C1", shade(colour, -0.4), 42, (50, 38))
    )


def _planted_sword(x, y, size, lean):
    """Left behind, its point in the earth."""
    above = rect(-200, -300, 400, 300, fill="#000")
    sword = f"<g {clip(above)}>{group(gear.sword(ground=240), (2.4 * lean, -138), 0.74, lean)}</g>"
    soil = path("M-25 5Q-20 -4 -9 -5Q-2 -10 8 -6Q20 -5 27 5Q2 12 -25 5z", down("#8A7A62", "#4E4A3C"))
    tufts = "M-30 7L-31 -5L-25 3L-22 -13L-17 8M-12 9L-10 0L-6 10M12 10L17 -3L19 8L27 -14L27 5L33 -4L32 7z"
    return group(pool(10, 4, 74, "#1E2030", 0.7) + sword + soil + path(tufts, "#6A7C48"), (x, y), size)


def battlefield():
    far = (
        sky("#1E2A66", ("#5A5A9E", 0.35), ("#C88A9E", 0.58), ("#FFD8A0", 0.72))
        + stars(90, 200, 2)
        + glow(600, 470, 420, "#FFE6B0", 0.8)
        + cloud(260, 220, 460, "#7A6AA8", 0.8, 4)
        + cloud(980, 260, 480, "#A87A9E", 0.8, 7)
        + ridge(480, 80, "#6A5E9A", 17, 9, "#C89AA8", "#F0C8B8")
    )
    ground = _meadow("#7A8A5E", "#3E4A3E", "#FFE0A8", "#5A6A46")
    near, (red, blue, green) = "", REGIONS
    for x, base, high, size, (colour, sign, _) in [  # the middle is free: there the regions introduce themselves
        (118, 536, 176, 0.66, blue),
        (1110, 536, 176, 0.66, blue),
        (206, 566, 262, 0.86, green),
        (972, 566, 262, 0.86, green),
        (34, 604, 350, 1.04, red),
        (1072, 604, 350, 1.04, red),
    ]:
        pole = path(f"M0 0V{-high / size:.0f}", stroke="#241C26", width=9) + path(
            f"M0 0V{-high / size:.0f}", stroke="#6A4E44", width=5
        )
        flag = group(_waving(colour, sign), (0, 9 - high / size)) + pole
        flag += circle(0, -high / size - 3, 6, "#E3B95E", "#4A3214", 1.6)
        near += pool(x + 8, base, 60 * size, "#1E2030", 0.7) + group(flag, (x, base), size)
    for x, y, size, lean in [(522, 548, 0.42, 8), (400, 590, 0.56, 15), (790, 600, 0.6, -17), (706, 540, 0.4, -9)]:
        near += _planted_sword(x, y, size, lean)
    return far, ground, near, ("#8A9A6A", "#4A583E")


def daybreak():
    """The same meadow, empty. Its edge grows pale."""
    far = (
        sky("#3C5296", ("#7482C0", 0.3), ("#D0A4BC", 0.5), ("#FFC8A0", 0.64), ("#FFE4B4", 0.72))
        + path(star(330, 84, 8, 1.3, 4), "#FFFFFF")  # the last one
        + glow(812, 470, 520, "#FFE6B0", 0.8)
        + cloud(250, 196, 460, "#A488B8", 0.8, 4)
        + cloud(1010, 236, 420, "#E0A0A8", 0.8, 7)
        + ridge(480, 80, "#76689E", 17, 9, "#D0A0AC", "#F8CCB8")
    )
    ground = _meadow("#87A070", "#3E5C56", "#FFE0B8", "#5E7E54") + pool(812, 486, 560, "#FFDCA0", 0.5)
    return far, ground, "", ("#E8C0A8", "#5E7A5E")


def first_morning():
    """Then the sun comes over the mountains, between those who stand in the middle and on the right."""
    x, y = 812, 442
    beams = [(12, 3), (30, 4), (49, 2), (69, 5), (93, 3), (113, 5), (135, 3), (155, 4), (171, 2)]  # degrees
    light = round_(("#FFF6D8", 0, 0.42), ("#FFF6D8", 0.5, 0.12), ("#FFF6D8", 1, 0), at=(x, y), radius=620, own=False)
    edge = lambda turn: (x + 900 * math.cos(math.radians(turn)), y - 900 * math.sin(math.radians(turn)))
    far = (
        sky("#6FA4DC", ("#A9C8EC", 0.26), ("#F6D3D0", 0.46), ("#FFD9A6", 0.62), ("#FFF0C0", 0.72))
        + glow(x, y, 620, "#FFE2A0", 0.9)
        + path("".join(points([(x, y), edge(turn - wide), edge(turn + wide)]) for turn, wide in beams), light)
        + cloud(250, 196, 460, "#F4B8B8", 0.9, 4)
        + cloud(1010, 236, 420, "#FFC8A4", 0.9, 7)
        + cloud(560, 96, 300, "#F8DCE0", 0.8, 9)
        + circle(x, y, 50, "#FFFFFF")
        + ridge(480, 80, "#9C8CBC", 17, 9, "#F0C0B4", "#FFE4CC")
    )
    ground = glow(x, y - 16, 330, "#FFE9A8", 0.7) + glow(x, y - 16, 120, "#FFFFFF", 1)  # so bright that its rim blurs
    ground += _meadow("#A4C070", "#5A8A5E", "#FFF0C8", "#7CA058") + grass(520, "#C4DC8C", 9, 120, 14, 150)
    ground += pool(x, 486, 560, "#FFF0B0", 0.7) + pool(x - 16, 560, 240, "#FFF4C4", 0.5)
    chance, dew = random.Random(19), ""
    for _ in range(90):
        a, b, r = WIDTH * chance.random(), 488 + 170 * chance.random(), 0.9 + 1.8 * chance.random()
        dew += circle(a, b, r, "#FFFFFF", more='opacity=".9"')
        if chance.random() < 0.14:
            dew += path(star(a, b, r * 5, r * 0.7, 4), "#FFFFFF")
    return far, ground, dew, ("#FFE6C8", "#8FB070")


def signpost(x, base, s=1.0):
    """Where ways part."""
    wood, ink = across("#8E7064", "#4A3A4A"), "#1A1630"
    board = lambda y, side, w: path(
        f"M{-side * 14} {y}H{side * w}L{side * (w + 15)} {y + 12}L{side * w} {y + 24}H{-side * 14}z", wood, ink, 2.4
    ) + path(f"M{side * 8} {y + 9}H{side * (w - 8)}M{side * 8} {y + 15}H{side * (w - 22)}", stroke=ink, width=2)
    post = rect(-6, -176, 12, 178, 2, wood, ink, 2.4)
    return group(pool(0, 0, 60, "#080A22", 0.6) + post + board(-164, 1, 78) + board(-130, -1, 66), (x, base), s)


def hilltop():
    """A windy hill in the long night: ways part there, and below somebody is still awake."""
    far = (
        sky("#0C1240", ("#22307A", 0.45), ("#4E58A4", 0.72))
        + stars(420, 440, 37)
        + moon(905, 120, 38)
        + cloud(330, 330, 420, "#46529C", 0.55, 5)
        + ridge(450, 110, "#39448A", 27, 6, "#5A66AC", "#8C9ADC")
        + hill(
            [(-10, 450), (240, 420), (470, 440), (760, 408), (1010, 436), (1210, 420)], "#2E3A78", "#242C60", "#7482C4"
        )
    )
    for x, s, roof in [
        (855, 1, "#3A4280"), (901, 1.2, "#3A4280"), (1041, 1.2, "#3A4280"), (1085, 1, "#3A4280"), (985, 1.7, "#C84A4C")
    ]:
        lit = roof == "#C84A4C"
        cottage = rect(-13, -19, 26, 20, 0, "#5A64A4") + path("M-19 -17L0 -37L19 -17z", roof, shade(roof, -0.5), 1)
        cottage += rect(-5, -14, 10, 10, 1, "#FFE3A0" if lit else "#232A5C")
        far += (glow(x, 420, 90, "#FFC978", 0.7) if lit else "") + group(cottage, (x, 436), s)
    ground = hill([(-10, 520), (230, 486), (600, 470), (960, 488), (1210, 528)], "#3E5A7E", "#1C2A4E", "#9AB4D8")
    ground += grass(506, "#35507A", 5, 300, 20, 150) + grass(500, "#5C7CA6", 8, 130, 16, 160)
    way = down("#8C94BC", "#5A6496")
    near = path(tube([(606, 600), (660, 530), (760, 494), (812, 484)], [70, 40, 16, 5], 24), way)
    near += path(tube([(600, 700), (606, 590), (560, 528), (470, 492), (430, 484)], [190, 96, 44, 18, 5], 24), way)
    near += signpost(616, 524, 0.98) + pines(590, 90, 140, "#1C2450", 4, 4, -10, 190)
    near += "".join(
        path(
            f"M{x} {y}q{w * 0.3:.0f} -13 {w * 0.6:.0f} -3t{w * 0.4:.0f} -6",
            stroke="#D8E0FF",
            width=2,
            more='opacity=".3"',
        )
        for x, y, w in [(180, 400, 170), (330, 552, 150), (820, 430, 190), (900, 566, 150), (90, 588, 120)]
    )
    return far, ground, near, ("#4E6A92", "#24345E")


def snowfield():
    far = (
        sky("#16204E", ("#3A5490", 0.5), ("#A8C0E0", 0.8))
        + stars(160, 300, 12)
        + moon(600, 130, 40)
        + ridge(470, 170, "#6A84B8", 4, 7, "#C8DCF0", "#FFFFFF")
    )
    wall = "#8A9CC4"
    far += (
        rect(220, 330, 760, 150, fill=down(wall, shade(wall, -0.25)))
        + "".join(
            rect(220 + i * 40, 312, 24, 24, fill=wall) + rect(218 + i * 40, 306, 28, 9, 4, "#FFFFFF") for i in range(19)
        )
        + "".join(tower(x, 486, 100, 230, wall, "#34508E", "#FFD58A", i) for i, x in enumerate((230, 970)))
    )
    far += (
        path("M550 480V400A50 50 0 0 1 650 400V480z", "#26305A", "#5A6A94", 6)
        + path("M566 480V404M600 480V356M634 480V404M552 430H648", stroke="#5A6A94", width=4)
        + standard(440, 340, 54, 104, "#26346A", "shield", "#DCE4F0")
        + standard(760, 340, 54, 104, "#26346A", "sword", "#DCE4F0")
    )
    ground = hill([(-10, 490), (260, 474), (620, 484), (1210, 470)], "#EAF2FC", "#8AA4CC", "#FFFFFF")
    near = (
        path("M560 484Q600 560 520 675H700Q660 560 640 484z", "#B8CCE6", more='opacity=".7"')
        + pines(610, 180, 260, "#4A6A94", 5, 5, -40, 240)
        + pines(610, 180, 260, "#4A6A94", 8, 5, 970, 1240)
        + "".join(ellipse(x, 640, 190, 40, "#FFFFFF") for x in (60, 1140))
    )
    chance = random.Random(2)
    near += "".join(
        circle(
            1200 * chance.random(),
            660 * chance.random(),
            1.2 + 3 * chance.random() ** 2,
            "#FFFFFF",
            more='opacity=".85"',
        )
        for _ in range(170)
    )
    return far, ground, near, ("#F4F8FF", "#A8BEDE")


def market():
    """Where things are exchanged: stalls at night."""
    far = (
        sky("#141240", ("#3A2A66", 0.6), ("#7A4A6E", 1))
        + stars(130, 260, 7)
        + "".join(
            house(x, 480, 160, h, "#3E3458", "#241E40", i + 9)
            for i, (x, h) in enumerate(
                [(-30, 240), (140, 190), (310, 230), (480, 180), (660, 210), (830, 180), (1000, 240)]
            )
        )
    )
    ground = paved(476, "#3E2A40", "#6E4E5E", "#2A1A30")
    _, _, stalls, tones = festival()
    return far, ground, stalls + lamp(500, 500, 120) + lamp(700, 500, 120), tones


PLACES = {
    29910001: road,
    29910002: dyers,
    29910003: belfry,
    29910004: harbour,
    29910005: glassforest,
    29910006: observatory,
    29910007: training,
    29910008: stairs,
    29910009: festival,
    29910010: battlefield,
    29910011: snowfield,
    29910012: dark_road,
    29910013: climb,
    29910014: hilltop,
    29910015: quiet_festival,
    29910016: canvases,
}


def hazy(body, haze, blur):
    """What is far lies out of focus, in the air before it. The sharp one below holds the edges."""
    soft = define(f'<filter x="0" y="0" width="1" height="1"><feGaussianBlur stdDeviation="{blur}"/></filter>')
    body = define(f"<g>{body}</g>")
    air = rect(0, 330, WIDTH, 200, fill=down((haze, 0, 0), (haze, 0.7, 0.34), (haze, 1, 0)))
    return f'<use xlink:href="#{body}"/><use xlink:href="#{body}" filter="url(#{soft})"/>' + air


def air_of(tones):
    return mix(tones[0], "#9A8AD8", 0.55)


FRAMES = {  # the dark thing that stands nearest, on the left
    road: shop_sign,
    dark_road: shop_sign,
    dyers: drapes,
    belfry: masonry,
    climb: boughs,
    harbour: rigging,
    observatory: drapes,
    training: boughs,
    stairs: masonry,
    battlefield: boughs,
    hilltop: boughs,
    market: shop_sign,
}


def view(place, dim=0.36):
    """The whole place, for stories and menus."""
    far, ground, near, tones = place()
    frame = FRAMES[place]() if place in FRAMES else ""
    return hazy(far, air_of(tones), 0.8) + ground + near + frame + vignette(dim)
