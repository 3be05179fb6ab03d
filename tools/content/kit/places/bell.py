"""The great bell over the kingdom, from a little below: 482 wide, from its crown at 0, 0 down to 455."""
from kit.scenery import *

BRONZE, GILT, INK_LINE = "#7F8C6C", "#D9B25C", "#171C2C"
LIP = 400  # where it ends
SIDE = [  # from the crown to the lip
    (0, 34), (58, 36), (102, 56), (130, 100), (143, 160), (152, 220), (166, 280), (190, 332), (222, 374), (241, LIP)
]
CRACK = [  # its left edge, its right one, and their height
    (44, 44, 55),
    (47, 49, 74),
    (43, 47, 90),
    (56, 60, 104),
    (66, 72, 126),
    (54, 61, 140),
    (50, 58, 156),
    (33, 43, 176),
    (39, 50, 190),
    (35, 46, 206),
    (16, 31, 232),
    (27, 43, 246),
    (31, 49, 262),
    (45, 64, 276),
    (38, 60, 290),
    (37, 60, 306),
    (54, 80, 324),
    (62, 91, 342),
    (50, 83, 358),
    (47, 84, 372),
    (52, 99, 420),
]
SIDE_CRACKS = [  # with their width at the crack
    ([(70, 124), (86, 129), (94, 144), (108, 149), (116, 163)], 5),
    ([(36, 176), (22, 170), (14, 152), (2, 148), (-4, 136)], 4.4),
    ([(20, 232), (0, 240), (-14, 258), (-34, 261), (-44, 280), (-58, 284)], 6),
    ([(-14, 258), (-18, 272), (-12, 288)], 3),
    ([(62, 276), (80, 268), (90, 250), (110, 246), (118, 230)], 5.4),
    ([(90, 250), (104, 260), (108, 274)], 3),
    ([(40, 304), (20, 314), (12, 334), (-8, 340)], 5),
    ([(88, 342), (112, 338), (126, 352), (150, 354)], 5.4),
]


def _half(y):
    """Its half width at a height."""
    for (w1, y1), (w2, y2) in zip(SIDE, SIDE[1:]):
        if y <= y2:
            return w1 + (w2 - w1) * (y - y1) / (y2 - y1)
    return SIDE[-1][0]


def _rise(y):
    """How much higher the middle of a ring lies than its ends."""
    return _half(y) * (0.065 + 0.05 * (LIP - y) / LIP)


def _ring(y, width):
    """A gilt moulding around the bell."""
    r, rise = _half(y) + 6, _rise(y)
    arc = lambda dy: f"M{-r:.0f} {y + dy:g}A{r:.0f} {rise:.0f} 0 0 1 {r:.0f} {y + dy:g}"
    sheen = across(shade(GILT, -0.35), (shade(GILT, 0.55), 0.24), (GILT, 0.45), (shade(GILT, -0.6), 0.86), "#8C93B8")
    return (
        path(arc(width * 0.7), stroke="#1C2436", width=width, more='opacity=".6"')
        + path(arc(0), stroke=shade(GILT, -0.62), width=width)
        + path(arc(-width * 0.12), stroke=sheen, width=width * 0.62)
    )


def _flames(y, count=13):
    """A row of lamp flames around the bell, narrower towards its sides."""
    flame = path("M0 -15C8 -5 7 6 0 13C-7 6 -8 -5 0 -15z", shade(GILT, -0.05), shade(GILT, -0.66), 1.8)
    flame += path("M-2 -8C-5 -1 -4 5 -1 9", stroke=shade(GILT, 0.7), width=1.5)
    turns = [math.pi * ((i + 0.5) / count - 0.5) for i in range(count)]
    return "".join(
        group(flame, (_half(y) * math.sin(turn), y - _rise(y) * math.cos(turn)), (math.cos(turn), 1)) for turn in turns
    )


def _verdigris():
    """It runs down from the mouldings."""
    chance, out = random.Random(11), ""
    green = down(("#A8DCC0", 0, 0.42), ("#A8DCC0", 0.4, 0.2), ("#A8DCC0", 1, 0))
    for y in (140, 330):
        for _ in range(26):
            turn = math.pi * (chance.random() - 0.5)
            x, top = _half(y) * math.sin(turn), y - _rise(y) * math.cos(turn)
            wide, long = (2 + 7 * chance.random()) * math.cos(turn), 14 + 74 * chance.random() ** 2
            foot = x * _half(y + long) / _half(y)
            way = [(x, top), ((x + foot) / 2, top + long / 2), (foot, top + long)]
            out += path(tube(way, [wide, wide, 0], 4), green)
    return out


def _emblem():
    """A raised star, its rays lit from the left."""
    ray = lambda turn, r: (r * math.sin(turn), -r * math.cos(turn))
    lit_ = line(0.1, 0, 0.9, 1, shade(GILT, 0.5), GILT, shade(GILT, -0.5))
    darks = "".join(
        points([(0, 0), ray(turn, 50), ray(turn + math.pi / 5, 21)]) for turn in (math.tau * i / 5 for i in range(5))
    )
    return (
        path(star(2, 4, 50, 21), "#1C2436", more='opacity=".55"')
        + path(star(0, 0, 50, 21), lit_, shade(GILT, -0.7), 2.4)
        + path(darks, shade(GILT, -0.6), more='opacity=".45"')
    )


def _crack():
    """One sees how thick the bronze is, and the dark behind it."""
    out = ""
    for knots, width in SIDE_CRACKS:
        fine = path(tube(knots, [width * (1 - i / (len(knots) - 1)) for i in range(len(knots))], 1), "#10142A")
        out += group(fine.replace("#10142A", "#FFF0C0"), (1.6, 1.8), more='opacity=".55"') + fine
    left, right = [(a, y) for a, _, y in CRACK], [(b, y) for _, b, y in CRACK]
    gap = points(left + right[::-1])
    dark = points([(a - 60, y) for a, y in left] + [(b - (b - a) * 0.36, y + 3) for a, b, y in CRACK][::-1])
    rim = tube([(b + 2.2, y) for b, y in right], [0, *[2.4] * (len(right) - 1)], 1)
    return (
        out
        + path(gap, down("#E8C98A", ("#B48A50", 0.5), "#7A5A44"), "#1C2232", 2.6)
        + f"<g {clip(path(gap, '#000'))}>{path(dark, '#080A20')}</g>"
        + path(rim, "#FFF4CC")
    )


def great_bell():
    side = curve(SIDE, 5)
    body = points([(-x, y) for x, y in side[::-1]] + side[1:], False) + f"A241 {_rise(LIP):.1f} 0 0 0 -241 {LIP}z"
    metal = across(
        shade(BRONZE, -0.42),
        (shade(BRONZE, 0.06), 0.1),
        (shade(BRONZE, 0.52), 0.24),
        (shade(BRONZE, 0.1), 0.4),
        (shade(BRONZE, -0.3), 0.66),
        (shade(BRONZE, -0.72), 0.9),
        (mix(BRONZE, "#8FA2E0", 0.6), 1),  # the moon
    )
    light, dusk = "#FFF6DC", "#141A3A"  # on the shoulder, and above the lip
    waist = down((light, 0, 0.22), (light, 0.2, 0), (dusk, 0.55, 0), (dusk, 0.8, 0.34), (dusk, 0.93, 0))
    relief = _verdigris() + "".join(
        _ring(y, width) for y, width in [(64, 7), (126, 6), (134, 4), (312, 5), (322, 8), (378, 7)]
    )
    relief += _flames(104) + group(_emblem(), (0, 214))

    handle = "M{0} 44V14Q{0} -4 {1} -4Q{2} -4 {2} 14V44"
    handles = "".join(
        path(handle.format(x - 14, x, x + 14), stroke=INK_LINE, width=17)
        + path(handle.format(x - 14, x, x + 14), stroke=across(shade(BRONZE, 0.4), shade(BRONZE, -0.5)), width=12)
        for x in (-34, 34)
    )
    rim = across("#3E4638", ("#98986E", 0.25), "#3A4036", "#5A6488")
    mouth = ellipse(0, LIP, 241, _rise(LIP), rim, f'stroke="{INK_LINE}" stroke-width="3"')
    mouth += ellipse(0, LIP - 0.5, 219, _rise(LIP) - 4, down("#05071A", "#1A2040"))
    iron = round_("#98A0A8", ("#525A68", 0.5), "#1E2434", at=(0.36, 0.3), radius=0.8)
    clapper = path("M-8 380H8L11 418H-11z", "#2A2E3C", "#0C1020", 2) + circle(0, 430, 25, iron, "#0C1020", 2.6)
    return (
        handles
        + mouth
        + clapper
        + path(body, metal)
        + f"<g {clip(path(body, '#000'))}>{path(body, waist)}{relief}{_crack()}</g>"
        + path(body, stroke=INK_LINE, width=3.4)
        + path(f"M50 {LIP - 18}H83L86 {LIP - 9}H49z", "#080A20")  # the crack goes through the lip
    )


def headstock():
    """The beam from which it hangs, 1200 long, when the bell is at 600, 92."""
    wood, iron, ink, bolt = "#6E4C3C", down("#5C6488", "#23284A"), "#1A1426", "#9AA4CC"
    grain = "M10 56q120 2 240 0M170 68q150-2 300 0M420 54q65 2 130 0M690 66q130 2 260 0M780 54h190M1000 70h180"
    beam = rect(-10, 44, 1220, 38, 0, down(shade(wood, 0.2), (wood, 0.25), shade(wood, -0.5)), ink, 2.4)
    beam += path(grain, stroke=shade(wood, -0.6), width=1.6)
    beam += path("M534 82H666L652 103H548z", down(wood, shade(wood, -0.55)), ink, 2.4)
    strap = rect(-9, 42, 18, 66, 0, iron, "#12142E", 2) + circle(0, 54, 3, bolt) + circle(0, 96, 3, bolt)
    return beam + group(strap, (566, 0)) + group(strap, (634, 0))


def splinter(x, y, size, turn, tone):
    """Something broken that lies on the ground."""
    corners = [(0, 1.3), (70, 0.8), (130, 1.1), (190, 0.9), (260, 1.2), (310, 0.8)]
    angles = [(math.radians(turn + a), r) for a, r in corners]
    foot = [(20 * r * math.cos(a), 12 * r * math.sin(a)) for a, r in angles]
    top = [(a * 0.62 - 2, b * 0.5 - 9) for a, b in foot]
    body = path(points(foot), shade(tone, -0.5), "#1A1D42", 2)
    for i in range(len(foot)):
        (ax, ay), (bx, by) = foot[i - 1], foot[i]
        light = max(-0.6, min(0.3, 0.1 - (ax + bx) / 100))
        body += path(points([(ax, ay), (bx, by), top[i], top[i - 1]]), shade(tone, light))
    return group(body + path(points(top), shade(tone, 0.4)), (x, y), size)
