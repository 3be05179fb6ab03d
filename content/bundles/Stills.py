"""Moments at which a story stops to look."""
from kit.chara.body import Body
from kit.chara.clothes import OUTFITS, trappings
from kit.chara.stag import stag
from kit.chara.who import LIGHT, head
from kit.places.attic import BARE_FOOT
from kit.posters import *


def _dim(amount, colour=DEEP):
    return rect(0, 0, WIDTH, HEIGHT, fill=colour, more=f'opacity="{amount}"')


def _falling(x, y, size, turn=0.0):
    """A star with its trail."""
    trail = path(f"M0 -{size * 0.3}L{size * 9} 0L0 {size * 0.3}z", across(("#FFF6C8", 0, 0.8), ("#BFD8FF", 1, 0)))
    return (
        glow(x, y, size * 4, "#FFF0B8", 0.8)
        + group(trail, (x, y), turn=turn)
        + path(star(x, y, size, size * 0.26, 4), "#FFFFFF")
    )


def departure():
    """The last lamp of the city goes out into the dark."""
    dark = view(dark_road) + _dim(0.5) + glow(742, 330, 460, "#FFB85A", 0.62) + pool(700, 640, 420)
    return dark + person(1000, 520, 320, 2.1, "resolve") + glow(786, 440, 150, "#FFE0A0", 0.5) + vignette(0.5)


def _brushed(knots, widths, ink, paper, seed, dry=0.5):
    """One stroke of a brush: full where it begins, streaky from `dry` of its way on."""
    chance, body = random.Random(seed), path(tube(knots, widths, 10), ink)
    places = curve([(x, y, w) for (x, y), w in zip(knots, widths)], 10)
    for _ in range(max(4, int(max(widths) / 4))):
        side, first = chance.uniform(-0.46, 0.46), int(len(places) * (dry + (0.9 - dry) * chance.random()))
        hair = []
        for (x1, y1, w), (x2, y2, _) in list(zip(places, places[1:]))[first:]:
            length = math.hypot(x2 - x1, y2 - y1) or 1
            hair.append((x1 - (y2 - y1) / length * w * side, y1 + (x2 - x1) / length * w * side))
        if len(hair) > 1:
            body += path(points(hair, False), stroke=paper, width=chance.uniform(0.8, 2.6), more='opacity=".6"')
    return body


def _walker(ink, paper):
    """The night as a painter gave it feet: a hat, a robe of ink, and a child's bare soles. It stands at 604, 640."""
    robe = "M556 232C500 262 452 330 436 420C428 480 408 540 372 586C430 604 520 600 640 588C690 584 716 572 700 540C684 470 690 330 640 236z"
    body = path(robe, down((ink, 0, 0.97), (ink, 0.6, 0.86), (ink, 1, 0.3)))
    for knots, widths, seed in [
        ([(560, 236), (484, 300), (446, 410), (424, 510), (350, 604)], [16, 44, 60, 44, 0], 3),
        ([(640, 236), (684, 330), (688, 440), (706, 530), (760, 590)], [14, 34, 42, 34, 0], 5),
        ([(600, 300), (574, 400), (566, 500), (520, 598)], [10, 30, 38, 0], 8),
        ([(628, 270), (714, 330), (800, 338), (872, 300)], [40, 84, 92, 36], 11),  # the sleeve, held out to the bell
        ([(800, 350), (812, 400), (806, 470)], [44, 26, 0], 14),
    ]:
        body += _brushed(knots, widths, ink, paper, seed)
    hand = "M866 314C880 296 896 288 918 286C930 284 932 292 922 295L908 299C926 298 938 302 934 308C930 313 914 310 904 312C898 322 880 330 868 326z"
    body += path(hand, "#F4E8CC", ink, 2.6)
    body += path(
        tube([(556, 252), (604, 300), (640, 372)], [2, 7, 0]) + tube([(660, 244), (630, 290), (606, 312)], [2, 6, 0]),
        paper,
    )
    body += path(tube([(462, 412), (560, 436), (690, 398)], [0, 9, 2]), paper, more='opacity=".8"')
    body += ellipse(606, 222, 60, 46, ink)
    hat = path("M462 214Q560 170 604 92Q650 170 742 206Q604 246 462 214z", ink, more='opacity=".9"')
    hat += "".join(
        path(f"M604 98Q{604 + (x - 604) * 0.4:.0f} 160 {x} {y}", stroke=paper, width=1.8, more='opacity=".5"')
        for x, y in [(500, 212), (540, 220), (580, 225), (622, 225), (662, 221), (704, 212)]
    )
    body += hat + _brushed([(604, 90), (570, 160), (448, 222)], [6, 17, 3], ink, paper, 21) + _brushed(
        [(604, 90), (646, 158), (760, 212)], [6, 17, 3], ink, paper, 22
    )
    body += "".join(path(f"M{x} 240q10 9 20 0", stroke="#F4E8CC", width=3.4) for x in (592, 628))  # it listens
    skin = down(("#F6EBD0", 0, 0), ("#F6EBD0", 0.4), ("#F6EBD0", 1))
    feet = "".join(group(path(BARE_FOOT[:-1], skin, ink, 2.4), (x, y), 1.1) for x, y in [(442, 622), (560, 634)])
    body += "".join(
        path(f"M{x} {y}q4 {r * 2} 0 {r * 5}q-5 {r} -5 -{r}z", ink, more='opacity=".75"')
        for x, y, r in [(392, 596, 8), (548, 590, 9), (806, 466, 7), (836, 372, 6), (700, 590, 8)]
    )
    return body + feet


def _painting():
    """The night on its way to the bell. What the story speaks of lies above the window of its words."""
    ink, paper, chance = "#1E1A26", "#E2D0A8", random.Random(12)
    body = rect(0, 0, WIDTH, HEIGHT, fill=down("#EADCB8", "#D2BB8C"))
    body += "".join(
        circle(
            WIDTH * chance.random(),
            HEIGHT * chance.random(),
            30 + 90 * chance.random(),
            "#8A6A3E",
            more='opacity=".05"',
        )
        for _ in range(40)
    )
    body += "".join(  # fibres
        path(
            f"M{x:.0f} {y:.0f}q{chance.uniform(8, 26):.0f} {chance.uniform(-7, 7):.0f} {chance.uniform(24, 46):.0f} 0",
            stroke="#FFF8E0",
            width=1,
            more='opacity=".5"',
        )
        for x, y in [(WIDTH * chance.random(), HEIGHT * chance.random()) for _ in range(90)]
    )
    wash = lambda knots, strength, foot: path(
        points(curve(knots, 10) + [(knots[-1][0], foot), (knots[0][0], foot)]),
        down((ink, 0, strength), (ink, 1, 0)),
    )
    body += wash([(-20, 360), (120, 300), (260, 336), (420, 284), (560, 350), (760, 380), (1220, 420)], 0.18, 470)
    body += wash(
        [(440, 470), (620, 416), (760, 336), (846, 250), (902, 206), (950, 214), (1010, 296), (1090, 350), (1220, 380)],
        0.46,
        520,
    )
    body += wash([(-20, 452), (200, 436), (520, 446), (860, 430), (1220, 460)], 0.24, 600)
    body += circle(806, 132, 44, "#F8F0D8", "#8A6A4A", 1.6)
    bell = path(
        "M962 240V180H1006V240z", ink, more='opacity=".82"'
    ) + path("M948 184Q976 166 984 116Q992 166 1020 184z", ink)
    body += group(bell + path("M975 226V208a9 9 0 0 1 18 0V226z", paper), (-60, -30))
    reeds = "".join(
        tube([(x, y), (x + lean * 0.3, y - h * 0.6), (x + lean, y - h)], [3.4, 2.6, 0])
        for x, y, h, lean in [
            (60 + 1100 * chance.random(), 480 + 130 * chance.random(), 30 + 50 * chance.random(), 26 * chance.random())
            for _ in range(70)
        ]
    )
    body += path(reeds, ink, more='opacity=".32"') + group(_walker(ink, paper), (165, 43), 0.62)
    name = "".join(text(0, y, sign, 44, ink, SERIF) for sign, y in (("灰", 0), ("墨", 50)))
    seal = rect(-27, 70, 54, 54, 6, "#B8302E", "#7A1A1E", 2.4) + text(0, 112, "灰", 40, "#F6E4C4", SERIF)
    return body + group(name + seal, (250, 134), 1.1)


def torn():
    """An old picture: a shape that was given feet, the master's seal, and between its hand and the bell a cut."""
    chance = random.Random(4)
    cut, fray = [], []
    drift = 0.0
    for i in range(121):
        t, drift = i / 120, drift * 0.8 + chance.uniform(-3.4, 3.4)
        cut.append((738 - 170 * t + 13 * math.sin(t * 15) + drift, -12 + 700 * t))
        fray.append(7 + 4 * math.sin(t * 40) + 3 * chance.random())
    left = points([(-10, -20), *cut, (-10, 700)])
    right = points([(1230, -20), *cut, (1230, 700)])
    edge = lambda side: path(
        points(cut + [(x + side * f, y) for (x, y), f in zip(cut, fray)][::-1]), "#FFFAEA", more='opacity=".96"'
    )
    sheet = define(f"<g>{_painting()}</g>")
    half = lambda d, side: f'<g {clip(path(d, "#000"))}><use xlink:href="#{sheet}"/></g>' + edge(side)
    shadow = lambda d: path(d, "#0A0614", more='opacity=".5"')
    wall = rect(0, 0, WIDTH, HEIGHT, fill=across("#4A3440", "#2C1E2E")) + "".join(
        rect(x, 0, 3, HEIGHT, fill="#1A101C") + path(
            f"M{x + 34} 0q9 330 -4 675", stroke="#1A101C", width=1.4, more='opacity=".6"'
        )
        for x in range(20, 1200, 92)
    )
    pieces = group(shadow(left), (7, 12)) + half(left, -1)
    hanging = group(shadow(right), (8, 14)) + half(right, 1)
    hanging = group(group(hanging, (-570, -690)), (594, 700), 1, 2.6)  # it hangs by its lower corner
    return wall + group(hanging + pieces, (48, 36), 0.89) + vignette(0.5, "#1A0E14")


def weeping():
    """The keeper holds the bell in both arms, its head on the crown, and drops fall from the crack."""
    giant = WHO[1000014000]
    b = Body(giant.skin, giant.cloth, giant.second, giant.trim, giant.metal, giant.manly, False, giant.stance)
    cape, clothes, collar, sleeves, pauldrons = OUTFITS[giant.outfit](b, giant)
    pauldrons += trappings(b, giant)[1]
    shoulders = f"<g {clip(path('M-200 30H-78V170H-200zM78 30H200V170H78z', '#000'))}>{pauldrons}</g>"
    b.size = 1.4  # of its hands
    b.pose = {  # around the bell: from the shoulder to the wrist
        "below": [(58, 90), (84, 112), (114, 176), (112, 206), (84, 216)],
        "above": [(58, 90), (84, 112), (112, 164), (96, 190), (54, 172)],
    }.get
    arms = b.arm("below", 1, giant.second, **sleeves) + b.arm("above", -1, giant.second, **sleeves)
    bell = group(great_bell(), (0, 50), 0.4)
    body = cape + clothes + pauldrons + b.neck() + collar + bell
    body += group(head(giant, "sorrow"), (-5, 15), 1, -11) + arms + shoulders
    drop = "M0 -16C10 0 12 6 12 12A12 12 0 0 1 -12 12C-12 6 -10 0 0 -16z"
    tears, sound = ((down("#FFFFFF", "#7AC0FF"), "#3A6AB0"), (down("#FFFFFF", "#FFC85A"), "#A8702A"))
    drops = "".join(
        (glow(x, y, 40 * s, "#FFE0A0", 0.7) if paint == sound else "") + group(path(drop, *paint, 1.4), (x, y), s)
        for x, y, s, paint in [
            (-18, 48, 0.51, tears),
            (14, 43, 0.51, tears),
            (-21, 77, 0.37, tears),
            (15, 70, 0.33, tears),
            (26, 190, 0.44, sound),
            (29, 214, 0.59, sound),
            (25, 262, 0.74, sound),
        ]
    )
    far, ground, _, tones = belfry()
    return (
        hazy(far, air_of(tones), 1.6)
        + ground
        + "".join(pillar(x, -20, 560, 66, "#6A6E9E", "#5A5E8E") for x in (236, 964))
        + glow(560, 300, 400, "#B08AF0", 0.4)
        + pool(600, 640, 420, "#0C0E2A", 0.7)
        # On a wide screen, too, one sees the whole helmet.
        + group(f'<g filter="url(#{LIGHT["whole"]})">{body}</g>' + drops, (600, 190), 1.26)
        + vignette(0.5)
    )


def _sleeper():
    """The great whale, asleep: its head on the left, 900 long about its own middle."""
    back = [
        (-452, 38),
        (-430, -40),
        (-340, -104),
        (-190, -128),
        (-10, -112),
        (170, -66),
        (310, -18),
        (410, -26),
        (498, -100),
    ]
    belly = [(512, -86), (440, 20), (330, 52), (170, 92), (-20, 130), (-220, 138), (-380, 108), (-452, 38)]
    body = points(curve(back, 10) + curve(belly, 10))
    skin = down("#6E8FD8", ("#2E4A9C", 0.42), ("#16245E", 1))
    pale = points(
        curve([(-450, 44), (-330, 68), (-180, 66), (-60, 76), (90, 62), (170, 92)], 8)
        + curve([(170, 92), (-20, 130), (-220, 138), (-380, 108), (-450, 44)], 8)
    )
    grooves = "".join(
        path(
            points(curve([(-428 + i * 12, 58 + i * 8), (-260, 82 + i * 9), (-70 - i * 8, 86 + i * 9)], 8), False),
            stroke="#3A56A8",
            width=2.2,
            more='opacity=".8"',
        )
        for i in range(5)
    )
    tail = "M452 -70C470 -120 520 -160 590 -156C566 -128 556 -110 520 -88C556 -84 580 -66 596 -34C540 -34 480 -48 452 -70z"
    fin = "M-150 88C-110 150 -60 196 20 214C10 170 -20 120 -50 84"
    out = path(body, skin, "#101A4A", 3)
    out += f"<g {clip(path(body, '#000'))}>" + path(pale, down("#B8CCF4", "#6A86CC")) + grooves
    chance = random.Random(2)
    out += "".join(  # what has grown on it in a long sleep
        circle(
            x, -96 + abs(x + 180) * 0.16 + 46 * chance.random(), 2 + 5 * chance.random(), "#BFD4FF", more='opacity=".4"'
        )
        for x in [-400 + 700 * chance.random() for _ in range(40)]
    )
    out += path(
        tube(
            [(-424, -28), (-330, -76), (-180, -100), (0, -86), (190, -42)], [0, 14, 18, 13, 0]
        ), "#DCEBFF", more='opacity=".25"'
    )
    out += "</g>" + path(tail, down("#6E8FD8", "#22388A"), "#101A4A", 3)
    out += path(fin, down("#4A6AC0", "#182A6A"), "#101A4A", 3)
    out += path(points(curve([(-452, 40), (-380, 62), (-300, 52), (-262, 26)], 8), False), stroke="#101A4A", width=4)
    return out + path("M-292 2q20 17 42 2", stroke="#0A1238", width=5) + path(
        "M-286 11l-5 8M-272 15l-1 9M-258 12l5 8", stroke="#0A1238", width=3
    )


def _bubble(x, y, r):
    shine = f"M{x - r * 0.6:.1f} {y - r * 0.1:.1f}A{r * 0.6:.1f} {r * 0.6:.1f} 0 0 1 {x - r * 0.1:.1f} {y - r * 0.6:.1f}"
    skin = round_(("#FFFFFF", 0, 0), ("#BFE0FF", 0.8, 0.12), ("#E8F6FF", 1, 0.7))
    return circle(x, y, r, skin) + path(shine, stroke="#FFFFFF", width=max(r * 0.12, 1))


def dreamt():
    """The whale sleeps on the sea's ground, and what it dreams hangs over it: a star falls ringing into the forest."""
    chance = random.Random(6)
    sea = rect(0, 0, WIDTH, HEIGHT, fill=down("#2E62B0", ("#1C3A86", 0.35), ("#0C1648", 0.75), "#070C2C"))
    sea += "".join(  # the moon, through the water
        path(f"M{x} -10h{w}L{x + w * 2.4 - 330:.0f} 690H{x - 330 - w}z", down(("#CFE6FF", 0, 0.2), ("#CFE6FF", 0.8, 0)))
        for x, w in [(470, 40), (600, 90), (790, 34), (900, 70), (1060, 44)]
    )
    ground = hill([(-10, 532), (220, 506), (520, 524), (860, 500), (1210, 540)], "#16286A", "#060A26", "#4A6AC0")
    for x, h, lean in [
        (40, 250, 20), (78, 200, -12), (1110, 270, -24), (1150, 220, 14), (1182, 300, -20), (1060, 180, 10)
    ]:
        ground += path(
            tube(
                [(x, 660), (x + lean, 650 - h * 0.4), (x - lean, 650 - h * 0.75), (x + lean * 0.6, 650 - h)],
                [11, 13, 9, 0],
                10,
            ),
            down("#2A5A8E", "#10204E"),
        )
    middle, wide, high = (670, 146), 420, 146
    fading = round_(("#FFFFFF", 0.7), ("#000000", 1), own=True)
    mask = define(f"<mask>{ellipse(*middle, wide, high, fading)}</mask>")
    ring = lambda r, w: ellipse(
        670, 190, r, r * 0.3, "none", f'stroke="#FFE9B0" stroke-width="{w}" opacity="{0.85 - r / 420:.2f}"'
    )
    dream = group(view(glassforest, 0), (274, -36), 0.66) + rect(
        0, 0, WIDTH, HEIGHT, fill="#141C5C", more='opacity=".3"'
    )
    dream += "".join(ring(r, 5 - r / 70) for r in (50, 110, 180, 260)) + glow(670, 186, 150, "#FFF0B8", 0.9)
    dream += _falling(670, 170, 27, -52) + _falling(430, 116, 8, -52) + _falling(860, 106, 7, -52)
    rim = ellipse(*middle, wide * 0.93, high * 0.93, "none", 'stroke="#BFDCFF" stroke-width="3" opacity=".28"')
    halo = ellipse(*middle, wide * 1.25, high * 1.3, round_(("#9AC0FF", 0.5, 0.42), ("#9AC0FF", 1, 0)))
    breath = "".join(
        _bubble(*one) for one in [(300, 452, 9), (322, 428, 13), (306, 398, 17), (346, 384, 8), (276, 420, 6)]
    )
    breath += "".join(
        _bubble(WIDTH * chance.random(), 60 + 480 * chance.random(), 2 + 5 * chance.random()) for _ in range(26)
    )
    body = sea + halo + f'<g mask="url(#{mask})">{dream}</g>' + rim + ground + pool(560, 530, 480, "#000520", 0.6)
    return body + group(_sleeper(), (580, 378), 0.8) + group(breath, (6, -148)) + motes(
        "#BFE0FF", 4, 30, 60, 640, 1.5
    ) + vignette(0.5, "#04061C")


def called():
    """Somebody speaks its name, and a star goes home."""
    beam = path("M600 0H760L730 600H630z", down(("#FFF6C8", 0, 0), ("#FFF6C8", 0.5, 0.5), ("#FFF6C8", 1, 0)))
    risen = (
        beam
        + glow(680, 210, 260, "#FFF0B8", 0.9)
        + path(star(680, 210, 62, 13, 4), "#FFFFFF")
        + motes("#FFF6C8", 8, 60, 90, 600, 3)
    )
    lord = distant(group(stag(False), (730, 132), 1.2), "#9AC0F0", 0.14)
    lord += glow(814, 206, 34, "#FFF6C8", 0.9) + path(star(814, 206, 11, 2, 4), "#FFFFFF")  # where the antler broke off
    return (
        view(glassforest)
        + _dim(0.24, "#101C5A")
        + lord
        + risen
        + person(5000, 400, 330, 1.9, "surprise", 0.9, False)
        + vignette(0.45)
    )


def heard():
    """The bell rings over the roofs, and lanterns answer."""
    belfry_ = 750, 158
    rings = "".join(
        circle(*belfry_, r, stroke="#FFE9B0", width=5 - r / 130, more=f'opacity="{0.62 - r / 1000:.2f}"')
        for r in (60, 124, 206, 306, 424, 560)
    )
    chance = random.Random(9)
    lamps = ""
    for _ in range(46):
        x, y = WIDTH * chance.random(), 60 + 420 * chance.random()
        s = 4 + 9 * chance.random()
        if math.hypot(x - belfry_[0], y - belfry_[1]) > 118:
            lamps += glow(x, y, s * 4, "#FFB85A", 0.6) + rect(
                x - s * 0.6, y - s, s * 1.2, s * 1.7, s * 0.3, round_("#FFFFFF", "#FFD98A", "#F08A2E")
            )
    friends = [  # their faces are above the words, and between them one sees the belfry
        (2000, 130, 330, 1.2, "smile"),
        (5000, 296, 344, 1.3, "smile"),
        (12000, 916, 296, 1.3),
        (6000, 1072, 326, 1.2, "smile"),
        (1000, 500, 290, 1.5, "smile"),
    ]
    return night.rooftops() + glow(*belfry_, 300, "#FFE0A0", 0.6) + rings + lamps + scene("", friends)


STILLS = [departure(), torn(), weeping(), dreamt(), called(), heard()]  # in the order of the story
DRAWINGS = [Picture(f"Sprite/Still/Still_{n}", SCREEN, body, scale=1.2) for n, body in enumerate(STILLS, 1)]
