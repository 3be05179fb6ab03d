"""Where battles are fought: the place in the distance, what stands at the field's far edge, and the ground."""
from kit.places.attic import FEET, brushes, canvas, canvases, easel, sole
from kit.places.kingdom import *

EDGE = 514  # where the field begins in a backdrop; it hides what is below


# What stands there, with the ground at 0. It shows between the fighters, so it leaves the middle free.


def _crate(x, s=1.0, wood="#6E5240"):
    ink = shade(wood, -0.65)
    return group(
        pool(0, 0, 70, "#0A0A22", 0.5)
        + path("M30 0L46 -10V-62L30 -54z", shade(wood, -0.45), ink, 2)
        + path("M-30 -54L-12 -64H46L30 -54z", shade(wood, 0.12), ink, 2)
        + rect(-30, -54, 60, 54, 2, across(shade(wood, 0.1), shade(wood, -0.25)), ink, 2.4)
        + path("M-30 -36H30M-30 -18H30M-24 -50L24 -4", stroke=ink, width=2.2),
        (x, 0),
        s,
    )


def _barrel(x, s=1.0, wood="#6A4C3E"):
    ink = shade(wood, -0.65)
    return group(
        pool(0, 0, 56, "#0A0A22", 0.5)
        + path("M-22 0Q-32 -34 -22 -66H22Q32 -34 22 0z", across(shade(wood, 0.2), shade(wood, -0.4)), ink, 2.4)
        + ellipse(0, -66, 22, 6, shade(wood, 0.05), f'stroke="{ink}" stroke-width="2"')
        + path("M-27 -18Q0 -12 27 -18M-27 -48Q0 -42 27 -48", stroke="#2A2C46", width=5),
        (x, 0),
        s,
    )


def _flag(x, h, colour, sign):
    return path(f"M{x} 0V{-h}", stroke="#241E2E", width=6) + standard(x + 34, 4 - h, 56, 108, colour, sign)


def _parapet(stone, top):
    """A low wall from side to side."""
    post = path(
        f"M-7 0Q-15 {-top * 0.4} -5 {12 - top}H5Q15 {-top * 0.4} 7 0z", across(shade(stone, 0.16), shade(stone, -0.4))
    )
    return (
        rect(0, -top, WIDTH, top, fill=shade(stone, -0.55), more='opacity=".55"')
        + "".join(group(post, (x, 0)) for x in range(30, WIDTH, 60))
        + rect(0, -top, WIDTH, 14, fill=down(shade(stone, 0.25), shade(stone, -0.25)))
        + rect(0, -8, WIDTH, 12, fill=down(stone, shade(stone, -0.4)))
    )


def _terrace(stone, trim, *columns):
    return _parapet(stone, 64) + "".join(pillar(x, -EDGE - 20, 0, 50, shade(stone, -0.14), trim) for x in columns)


def _street(lit=True):
    lamps = "".join(lamp(x, 0, h, lit=lit) for x, h in ((170, 226), (486, 176), (790, 180), (1030, 232)))
    return _crate(64, 1.1) + _crate(112, 0.8) + _barrel(908) + _barrel(952, 0.86) + _crate(1130) + lamps


def _washing(x, tones):
    """Dyed cloths on a line between two poles."""
    line_ = path(f"M{x} 0V-204M{x + 340} 0V-204", stroke="#1E1626", width=8)
    line_ += path(f"M{x} -196H{x + 340}", stroke="#1E1626", width=3)
    return line_ + "".join(group(dyed_cloth(78, 132, tone, i), (x + 36 + i * 96, -196)) for i, tone in enumerate(tones))


def _bell_hall():
    """The great bell between the pillars of its hall, with the moon behind: darker than whoever fights before it."""
    stone, trim, spring = "#5C6296", "#747CB0", 150 - EDGE  # where the arches begin
    arches = (
        f"M-9 {-EDGE - 9}H{WIDTH + 9}V{spring - 70}H{WIDTH}A200 70 0 0 0 1000 {spring}"
        f"H948A348 116 0 0 0 252 {spring}H200A200 70 0 0 0 0 {spring - 70}H-9z"
    )
    night, kept = "#3A4488", 0.6  # what the air leaves of the bell's colours
    steps = "".join(
        f'<feFunc{channel} type="linear" slope="{kept}" intercept="{(1 - kept) * tone / 255:.3f}"/>'
        for channel, tone in zip("RGB", rgb(night))
    )
    dusk = define(
        '<filter x="-0.1" y="-0.1" width="1.2" height="1.2" color-interpolation-filters="sRGB">'
        f'<feComponentTransfer>{steps}</feComponentTransfer><feGaussianBlur stdDeviation="0.7"/></filter>'
    )
    bell = group(group(great_bell(), (600, 92)) + headstock(), (204, -376), 0.66)
    return (
        moon(812, -262, 44)
        + glow(600, -190, 330, "#A8B8FF", 0.5)
        + _parapet(stone, 64)
        + "".join(pillar(x, spring, 0, 52, stone, trim) for x in (226, 974))
        + group(path(arches, shade(stone, -0.7)), (0, 9))
        + path(arches, down(shade(stone, -0.6), shade(stone, -0.25)), trim, 3)
        + pool(600, 4, 250, "#0C0E2A", 0.7)
        + f'<g filter="url(#{dusk})">{bell}</g>'
    )


def _quay():
    post = rect(-10, -44, 20, 46, 5, across("#8A7AA0", "#3E3456"), "#1E1830", 2)
    rope = path("M0 -30Q106 -2 212 -30", stroke="#B49C7C", width=5)
    return (
        ship(430, -38, 0.78, "#5A4A5E")
        + ship(800, -30, 1.05, "#6A4A4A")
        + "".join(group(post + rope, (x, 0)) for x in range(-132, WIDTH, 212))
        + lamp(188, 0, 220, "#BFE0FF")
        + lamp(1000, 0, 226)
        + _crate(1104, 1.1)
        + _barrel(62)
    )


def _study():
    brass, glass = across("#F0D08A", "#7A5220"), round_("#8FB8FF", "#34508E")
    globe = path("M-26 0L0 -60L26 0", stroke="#C79A4B", width=7) + circle(0, -96, 42, glass, "#C79A4B", 5)
    telescope = path("M-30 0L0 -74L34 0", stroke="#7A5220", width=8) + group(
        path("M-16 0L-22 -150H22L16 0z", brass, "#3A260E", 3), (0, -66), 0.9, 52
    )
    shelves = group(bookshelf(0, 0), (70, 0), 0.8) + group(bookshelf(0, 0), (1010, 0), 0.8)
    return shelves + group(globe, (398, 0)) + group(telescope, (800, 0)) + lamp(300, 0, 150) + lamp(905, 0, 150)


def _practice():
    fires = brazier(150, 0, 1.0) + brazier(1050, 0, 1.0)
    return fires + dummy(400, 0) + dummy(512, 0) + rack(830, 0, 0.72) + _flag(40, 190, "#3561C4", "swords")


def _feast():
    def draped(tone):  # down to the ground: from above one sees no more of it
        cloth = (path(f"M{i * 23} -84h23v68q-11 14 -23 0z", ("#F0E4D0", tone)[i % 2], "#2E1020", 2) for i in range(10))
        return stall(0, 0, tone) + "".join(cloth)

    stalls = "".join(
        pool(x + 96, 0, 190, "#FFB860") + group(draped(tone), (x, 0), 0.84)
        for x, tone in ((76, "#C8404A"), (930, "#3A6AB8"))
    )
    papers = "".join(
        paper_lantern(x, -188 - 46 * (x / 300 % 2 - 1) ** 2, 0.86, tone)
        for x, tone in zip(range(60, WIDTH, 120), ["#F0603A", "#F0A03A", "#E84A6A"] * 4)
    )
    return stalls + path("M0 -268Q300 -176 600 -268Q900 -176 1200 -268", stroke="#2E1020", width=2.4) + papers


def _tent(x, s, tone):
    """A pavilion in the colour of a region: its panels fall from the pole, and light comes out of it."""
    ink, pale = shade(tone, -0.66), mix(tone, "#F4E8D8", 0.72)
    foot, eave = [-112, -78, -40, 0, 40, 78, 112], [-94, -66, -34, 0, 34, 66, 94]
    body = roof = hem = ""
    for i in range(6):
        colour = shade(pale if i % 2 else tone, 0.1 - 0.09 * i)
        fall = f"M{eave[i]} -84H{eave[i + 1]}L{foot[i + 1]} 0H{foot[i]}z"
        body += path(fall, down(shade(colour, -0.3), colour), ink, 1.6)
        top = f"Q{eave[i] * 0.3:.0f} -112 0 -172Q{eave[i + 1] * 0.3:.0f} -112 {eave[i + 1]} -86"
        roof += path(f"M{eave[i]} -86{top}z", colour, ink, 1.6)
        a, b = eave[i] * 1.04, eave[i + 1] * 1.04
        hem += path(f"M{a:.0f} -88H{b:.0f}V-76Q{(a + b) / 2:.0f} -58 {a:.0f} -76z", shade(colour, 0.12), ink, 1.6)
    door = path("M-5 -78Q-8 -30 -34 0H34Q8 -30 5 -78z", down("#FFF0C0", "#FFB860"), ink, 2)
    ropes = path("M-94 -78L-150 0M94 -78L150 0", stroke="#D8C49C", width=2.4)
    pegs = path("M-153 -9L-147 5M153 -9L147 5", stroke="#4A3428", width=6)
    pennant = path("M0 -170V-206", stroke="#2A2036", width=4) + path("M2 -206L40 -196L2 -184z", tone, ink, 1.6)
    return group(pool(0, 2, 170, "#FFC070", 0.5) + ropes + pegs + body + door + pennant + roof + hem, (x, 0), s)


def _barricade(x):
    """Pointed stakes that lean on a beam."""
    wood, ink = across("#9A7250", "#543A2E"), "#241820"
    stake = path("M-7 4V-78L0 -96L7 -78V4z", wood, ink, 2)
    beam = rect(-64, -47, 128, 11, 4, down("#8A6248", "#4A3228"), ink, 2)
    back = "".join(group(stake, (dx + 34, 0), 0.92, -34) for dx in (-40, 0, 40))
    front = "".join(group(stake, (dx - 32, 0), 1, 34) for dx in (-40, 0, 40))
    return group(pool(0, 0, 100, "#1E2030", 0.6) + back + beam + front, (x, 0))


def _camp():
    """Two of the regions lie opposite each other."""
    (red, sun, _), (blue, moon, _), _ = REGIONS
    tents = _tent(214, 1, blue) + _tent(978, 1.04, red)
    return _flag(46, 236, blue, moon) + _flag(1126, 240, red, sun) + tents + _barricade(430) + _barricade(768)


def _winter():
    trees = "".join(
        pine(x, 4, h, "#3E5C86") for x, h in ((40, 214), (108, 250), (176, 206), (1010, 238), (1082, 210), (1150, 256))
    )
    drifts = ellipse(100, 4, 150, 22, "#E4EEFA") + ellipse(1090, 4, 160, 22, "#E4EEFA")
    return trees + drifts + brazier(330, 0, 0.9) + _flag(880, 190, "#26346A", "shield")


def _crystals():
    trees = ((70, 400, "#C4B8F4"), (214, 300, "#A8D8F4"), (980, 310, "#F4C8E0"), (1120, 420, "#B8F0E0"))
    return "".join(glass_tree(x, 4, h, x, tone) for x, h, tone in trees)


def _atelier():
    leaning = canvas(46, -74, 110, 140, FEET[2], -7) + canvas(1148, -70, 108, 132, FEET[0], 6)
    easels = "".join(
        easel(x, 0, FEET[n], s) for x, n, s in ((190, 1, 1.0), (420, 0, 0.74), (792, 2, 0.76), (1020, 1, 1.0))
    )
    return leaning + easels + brushes(290, 0) + brushes(920, 0)


EDGES = {
    road: _street(),
    dark_road: _street(lit=False),
    dyers: _washing(150, ["#7A2438", "#3A6A7A", "#D8CDBA"])
    + _washing(700, ["#2E3A7E", "#8A5A2E", "#7A2438"])
    + _barrel(84, 1.2)
    + _barrel(1110, 1.2)
    + lamp(596, 0, 190, lit=False),
    belfry: _bell_hall(),
    climb: _terrace("#5A62A0", "#7A84C0", 250, 950)
    + "".join(pine(x, 4, h, "#232A58") for x, h in ((40, 250), (120, 300), (1080, 290), (1160, 240))),
    harbour: _quay(),
    glassforest: _crystals(),
    observatory: _study(),
    training: _practice(),
    stairs: _terrace("#4A6498", "#6AA8D8", 110, 1090) + lamp(380, 0, 180, "#5AC8FF") + lamp(820, 0, 180, "#5AC8FF"),
    festival: _feast(),
    battlefield: _camp(),
    snowfield: _winter(),
    hilltop: signpost(330, 0, 0.8)
    + "".join(pine(x, 4, h, "#1E2A5C") for x, h in ((50, 220), (124, 262), (1020, 196), (1090, 268), (1160, 224))),
    quiet_festival: _feast(),
    canvases: _atelier(),
}


MOONS = {glassforest: (150, 52), snowfield: (130, 40), canvases: (150, 126)}  # in the middle: their height and radius
MIDDLES = {road: 715, dark_road: 715, training: 836}  # what stands in the middle, where that isn't the picture's
PEAKS = {road: 0.77, dark_road: 0.77}  # so that a blow is seen below the whole belfry


def distance(place):
    """Out of focus; its edges are alike. A moon in the middle stays whole: one with its mirror image has a face."""
    far, ground, _, tones = place(peak=PEAKS[place]) if place in PEAKS else place()
    half = rect(0, 0, WIDTH / 2 + 1, HEIGHT, 0, "#000")
    disc = circle(WIDTH / 2, *MOONS[place], "#000") if place in MOONS else ""
    seen = group(far, (WIDTH / 2 - MIDDLES.get(place, WIDTH / 2), 0)) + ground
    body = group(f"<g {clip(half)}>{seen}</g>", (WIDTH, 0), (-1, 1))
    body += f"<g {clip(half + disc)}>{seen}</g>"
    return hazy(body, air_of(tones), 1.6)


def backdrop(place):
    """Behind a battle: it stands three times side by side."""
    return distance(place) + group(EDGES[place], (0, EDGE))


# The ground where the light falls, what grows on it, its blossoms, and whether it is paved. None of them is blue or
# red: those are the colours of the cells.
GROUNDS = {
    road: ("#B49A70", "#5F9450", "#FFE9A0", True),
    dark_road: ("#A4927C", "#567F52", "#E8E0C0", True),
    dyers: ("#BC9868", "#6A9448", "#F4B4D4", True),
    belfry: ("#B2AA98", "#8A8CA8", BRONZE, True),
    climb: ("#ACA890", "#5F9A5C", "#FFFFFF", True),
    harbour: ("#C0A67C", "#5C9C78", "#FFF2C8", True),
    glassforest: ("#74B8A4", "#4C9C8C", "#E8FCFF", False),
    observatory: ("#B0987C", "#588C70", "#FFE08A", True),
    training: ("#C8A468", "#7CA04C", "#FFF4D0", False),
    stairs: ("#94AC9C", "#4C9478", "#D8F4FF", True),
    festival: ("#C89C64", "#709848", "#FFC4C4", True),
    battlefield: ("#84A858", "#5C8C44", "#FFF6D8", False),
    snowfield: ("#D4E2EC", "#A4C0C8", "#FFFFFF", False),
    hilltop: ("#7C9C84", "#55826E", "#E8F0FF", False),
    quiet_festival: ("#C89C64", "#709848", "#FFC4C4", True),
    canvases: ("#B09CA0", "#2A2244", "#F4F0FF", True),
}


def _paving(w, h, stone, chance):
    out = rect(0, 0, w, h, fill=shade(stone, -0.2))
    for y in range(0, h, 17):
        x = -30 * chance.random()
        while x < w:
            long = 17 + 16 * chance.random()
            out += rect(round(x), y, round(long) - 2, 15, 4, shade(stone, 0.2 * chance.random() - 0.1))
            x += long
    return out


def _growth(x, y, size, green, blossom, chance):
    """A patch of grass with tufts and a few flowers."""
    out = circle(x, y, size, round_((green, 0, 0.95), (green, 0.6, 0.8), (green, 1, 0)))
    for i in range(int(size / 3)):
        a, b = (round(c + size * 0.75 * (chance.random() - chance.random())) for c in (x, y))
        if i % 5 == 4:
            out += circle(a, b, 2.4, blossom) + circle(a, b, 0.9, "#E8A830")
        else:
            blades = f"M{a} {b}l-3 -7M{a} {b}v-10M{a} {b}l4 -7"
            out += path(blades, stroke=shade(green, 0.3 if i % 2 else -0.25), width=1.4)
    return out


def _painted(x, y, size, ink, pale, chance):
    """Bare feet, dark and pale ones, as a brush has left them."""
    pair = group(sole(ink), (-13, 8)) + group(sole(pale if chance.random() < 0.3 else ink), (15, -22), (-1, 1))
    return group(pair, (round(x), round(y)), 0.4 + size / 70, round(360 * chance.random()))


def _broken(x, y, size, stone, bronze, chance):
    """What has fallen from a wall and from a bell."""
    tone = bronze if chance.random() < 0.3 else stone
    x, y, size, turn = round(x), round(y), 0.3 + size / 60, round(360 * chance.random())
    return pool(x, y + 8 * size, 34 * size, "#0C0E2A", 0.7) + splinter(x, y, size, turn, tone)


GROWTHS = {belfry: _broken, canvases: _painted}  # where there is no grass
BY_DAY = battlefield, snowfield  # they are bright of themselves
UNLIT = dark_road, dyers, belfry, climb, canvases  # no lamp burns there


def _night(w, h, middle, light, lamps):
    """The dark, a light under the cells, and smaller ones around it, as of lamps."""
    lit = lambda x, y, r, strength: circle(
        x, y, r, round_((light, 0, strength), (light, 0.5, strength * 0.6), (light, 1, 0))
    )
    spots = [(-480, -60), (500, 70), (-390, 330)] if lamps else []
    return (
        rect(0, 0, w, h, fill="#1E2058", more='opacity=".34"')
        + lit(*middle, 400, 0.3)
        + "".join(lit(middle[0] + x, middle[1] + y, 110, 0.34) for x, y in spots)
    )


def field(place, size=(1800, 800)):
    """The ground of a battle from straight above: lit where the cells lie, in the place's own dusk around them."""
    light, dark = place()[3]
    ground, green, blossom, is_paved = GROUNDS[place]
    w, h = size
    middle, cells = (w / 2, h * 0.35), (300, 225)  # half the largest map
    chance = random.Random(place.__name__)
    out = _paving(w, h, ground, chance) if is_paved else rect(0, 0, w, h, fill=ground)
    for _ in range(64 if is_paved else 330):
        x, y, large = w * chance.random(), h * chance.random(), 20 + 44 * chance.random()
        is_under_cells = abs(x - middle[0]) < cells[0] and abs(y - middle[1]) < cells[1]
        patch = GROWTHS.get(place, _growth)(x, y, large, green, blossom, chance)
        strength = (0.22 if is_paved else 0.45) if is_under_cells else 0.6 if is_paved else 1
        out += f'<g opacity="{strength}">{patch}</g>'
    if place not in BY_DAY:
        out += _night(w, h, middle, "#F0E8D6" if place is belfry else "#FFC888", place not in UNLIT)
    dusk = mix(light, dark, 0.5)
    falloff = round_(
        (dusk, 0, 0.1), (dusk, 0.36, 0.22), (dusk, 1, 0.85), at=(middle[0], h * 0.42), radius=w * 0.45, own=False
    )
    out += rect(0, 0, w, h, fill=falloff)
    # Nearest to us it is darkest: that frames the fighters of the close view.
    near, strength = "#100E34", 0.3 if place in BY_DAY else 0.5
    out += rect(0, h * 0.53, w, h * 0.47, fill=down((near, 0, 0), (near, 0.24, strength), (near, 1, 0.7)))
    soft = define(
        "<mask>"
        + rect(0, 0, w, h, fill=across(("#000000", 0), ("#FFFFFF", 0.1), ("#FFFFFF", 0.9), ("#000000", 1)))
        + rect(0, 0, w, h * 0.12, fill=down(("#000000", 0, 1), ("#000000", 1, 0)))
        + rect(0, h * 0.88, w, h * 0.12, fill=down(("#000000", 0, 0), ("#000000", 1, 1)))
        + "</mask>"
    )
    return f'<g mask="url(#{soft})">' + out + "</g>"
