"""Pieces of landscapes, 1200 x 675 in all: skies, mountains, castles, trees, halls. What is far is pale and soft."""
import random

from kit.form import *

SCREEN = WIDTH, HEIGHT = 1200, 675


def sky(*colours):
    return rect(0, 0, WIDTH, HEIGHT, fill=down(*colours))


def stars(count, low=380, seed=3, left=0, right=WIDTH):
    chance, out = random.Random(seed), ""
    for i in range(count):
        x, y = left + (right - left) * chance.random(), low * chance.random() ** 1.5
        out += circle(
            x, y, 0.5 + 1.1 * chance.random() ** 3, "#FFFFFF", more=f'opacity="{0.3 + 0.6 * chance.random():.2f}"'
        )
        if i % 16 == 0:
            out += path(star(x, y, 5 + 5 * chance.random(), 0.9, 4), "#FFFFFF", more='opacity=".85"')
    return out


def glow(x, y, r, colour, strength=0.6):
    return circle(
        x,
        y,
        r,
        round_((colour, 0, strength), (colour, 0.35, strength * 0.42), (colour, 0.7, strength * 0.1), (colour, 1, 0)),
    )


def moon(x, y, r):
    spots = "".join(
        circle(x + dx * r, y + dy * r, s * r, "#E3D3A8", more='opacity=".45"')
        for dx, dy, s in [
            (-0.3, -0.25, 0.2),
            (0.25, 0.1, 0.26),
            (-0.2, 0.4, 0.15),
            (0.4, -0.4, 0.11),
            (-0.55, 0.15, 0.1),
        ]
    )
    return (
        glow(x, y, r * 4.4, "#CFDcFF".upper(), 0.42)
        + glow(x, y, r * 1.9, "#FFF3D0", 0.6)
        + circle(x, y, r, round_("#FFFDF0", "#FFF3D0", "#EFDCAE", at=(0.4, 0.38), radius=0.7))
        + spots
    )


def cloud(x, y, w, colour, opacity=0.8, seed=1):
    """Heaped above with a lit edge, fading away below."""
    chance, n, top = random.Random(seed), 11, y - w * 0.24
    heaps = [
        (
            x + w * (i / (n - 1) - 0.5) * 0.84,
            y - w * 0.05 * chance.random(),
            w * (0.035 + 0.1 * math.sin(math.pi * (i + 0.5) / n) * (0.6 + 0.6 * chance.random())),
        )
        for i in range(n)
    ]
    shapes = "".join(circle(*heap, "#000") for heap in heaps) + ellipse(x, y, w * 0.5, w * 0.04, "#000")
    lower = "".join(circle(a + r * 0.14, b + r * 0.2, r, "#000") for a, b, r in heaps)

    def body(cut_, tone, strength):
        return (
            f"<g {clip(cut_)}>"
            + rect(
                x - w * 0.6,
                top,
                w * 1.2,
                w * 0.32,
                fill=down((tone, 0, strength), (tone, 0.5, strength * 0.8), (tone, 1, 0), box=(top, y + w * 0.05)),
            )
            + "</g>"
        )

    return body(shapes, mix(colour, "#FFFFFF", 0.3), opacity) + body(lower, colour, opacity)


def ridge(y, height, colour, seed, peaks=7, foot=None, lit=None):
    """Mountains that fade at their feet, with a lit side each."""
    chance, marks = random.Random(seed), []
    for i in range(peaks):
        x = WIDTH * (i + 0.15 + 0.7 * chance.random()) / peaks
        marks += [
            (x, y - height * (0.5 + 0.5 * chance.random()), True),
            (WIDTH * (i + 1) / peaks + 20 * (chance.random() - 0.5), y - height * 0.3 * chance.random(), False),
        ]
    marks = [(-30, y - height * 0.2, False)] + marks[:-1] + [(WIDTH + 30, y - height * 0.25, False)]
    line_, faces = [], ""
    for (x1, y1, up), (x2, y2, _) in zip(marks, marks[1:]):
        steps = 7
        loose = min(9, 0.9 * (x2 - x1) / steps)  # no edge hangs over
        side = [
            (
                x1 + (x2 - x1) * i / steps + loose * (chance.random() - 0.5) * (0 < i < steps),
                y1 + (y2 - y1) * i / steps + height * 0.07 * (chance.random() - 0.5) * (0 < i < steps),
            )
            for i in range(steps + 1)
        ]
        line_ += side
        if not up:  # a slope that rises to the right: lit from the left
            crest = [
                (x2 + (8 if i % 2 else -10) * i / 5 - (x2 - x1) * 0.05 * i, y2 + height * 0.18 * i) for i in range(5)
            ]
            faces += points([*side, *crest[1:], (x1, y + height * 0.5)])
    top = min(v for _, v in line_)
    fade = down((colour, 0), (foot or mix(colour, "#FFFFFF", 0.2), 1), box=(top, y + height * 0.55))
    out = path(points([(-30, HEIGHT), *line_, (WIDTH + 30, HEIGHT)]), fade)
    return out + (path(faces, down((lit, 0, 0.6), (lit, 1, 0), box=(top, y + height * 0.2))) if lit else "")


def hill(knots, colour, foot=None, edge=None):
    """Soft ground under a smooth line from the left edge to the right."""
    line_ = curve(knots, 12)
    d = points([(line_[0][0], HEIGHT + 4), *line_, (line_[-1][0], HEIGHT + 4)])
    top = min(y for _, y in line_)
    return path(d, down((colour, 0), (foot or shade(colour, -0.4), 1), box=(top, HEIGHT))) + (
        path(points(line_, False), stroke=edge, width=2, more='opacity=".5"') if edge else ""
    )


def tower(x, base, w, h, wall, roof, lit=None, seed=1, flag=None, pointed=2.1):
    """A round tower with a pointed roof; light from the left."""
    chance, top = random.Random(seed), base - h
    out = rect(x - w / 2, top, w, h, fill=across(shade(wall, 0.16), (wall, 0.4), shade(wall, -0.42)))
    out += rect(
        x - w * 0.6, top - w * 0.08, w * 1.2, w * 0.26, 1, across(shade(wall, 0.26), (wall, 0.4), shade(wall, -0.4))
    )
    out += (
        "".join(
            rect(
                x - w * 0.6 + w * 1.2 * i / 5,
                top - w * 0.2,
                w * 0.13,
                w * 0.16,
                fill=mix(shade(wall, 0.2), shade(wall, -0.3), i / 4),
            )
            for i in range(5)
        )
        if not roof
        else ""
    )
    if roof:
        peak = top - w * pointed
        out += path(
            (
                f"M{x - w * 0.66} {top}Q{x - w * 0.16} {top - w * 0.7} {x} {peak}"
                f"Q{x + w * 0.16} {top - w * 0.7} {x + w * 0.66} {top}Q{x} {top + w * 0.14} {x - w * 0.66} {top}z"
            ),
            across(shade(roof, 0.28), (roof, 0.42), shade(roof, -0.45)),
        )
        out += path(f"M{x} {peak}V{peak - w * 0.35}", stroke=shade(roof, -0.3), width=max(w * 0.04, 0.8))
        if flag:
            out += path(
                (
                    f"M{x} {peak - w * 0.35}Q{x + w * 0.3} {peak - w * 0.5} {x + w * 0.62} {peak - w * 0.3}"
                    f"Q{x + w * 0.34} {peak - w * 0.2} {x} {peak - w * 0.08}z"
                ),
                flag,
            )
    if lit:
        for row in range(int(h / (w * 0.85))):
            for column in (-0.2, 0.2) if w > 26 else (0,):
                if chance.random() < 0.62:
                    wx, wy, ww = x + column * w, top + w * 0.5 + row * w * 0.8, w * 0.13
                    out += glow(wx, wy + ww, w * 0.5, lit, 0.32) + path(
                        (
                            f"M{wx - ww / 2} {wy + ww * 2}V{wy + ww * 0.5}A{ww / 2} {ww / 2} 0 0 1"
                            f" {wx + ww / 2} {wy + ww * 0.5}V{wy + ww * 2}z"
                        ),
                        lit,
                    )
    return out


def castle(x, base, size, wall, roof, lit=None, flag=None):
    """Towers around a keep, `size` times 300 wide and 330 high."""
    s = size
    t = lambda dx, w, h, seed, lift=0, **more: tower(
        x + dx * s, base - lift * s, w * s, h * s, wall, roof, lit, seed, flag if seed % 2 else None, **more
    )
    walls = lambda dx, w, h: (
        rect(x + (dx - w / 2) * s, base - h * s, w * s, h * s, fill=across(shade(wall, 0.08), shade(wall, -0.25)))
        + "".join(
            rect(x + (dx - w / 2 + i * 9) * s, base - (h + 5) * s, 5 * s, 6 * s, fill=shade(wall, 0.02))
            for i in range(int(w / 9))
        )
    )
    out = (
        t(-62, 22, 150, 1)
        + t(66, 24, 170, 2)
        + t(14, 30, 226, 3)
        + t(-26, 26, 192, 4)
        + walls(0, 150, 96)
        + t(42, 26, 140, 5)
        + t(-48, 30, 126, 6)
        + t(0, 40, 150, 7)
    )
    out += walls(0, 260, 44) + t(-128, 26, 70, 8) + t(128, 28, 76, 9) + t(-84, 22, 60, 10) + t(86, 22, 62, 11)
    gate = f"M{x - 15 * s} {base}V{base - 26 * s}A{15 * s} {15 * s} 0 0 1 {x + 15 * s} {base - 26 * s}V{base}z"
    return (
        out
        + path(gate, lit or shade(wall, -0.7), shade(wall, -0.5), 2.4 * s)
        + (path(gate, "#5A2E1E", more='opacity=".45"') if lit else "")
    )


def bell_mountain(x, foot, s=1.0, tone="#2C3270"):
    """The mountain above the capital: a thousand steps, and at their end the belfry."""
    left = [
        (-440, 0),
        (-352, -40),
        (-300, -52),
        (-236, -110),
        (-196, -118),
        (-140, -184),
        (-112, -190),
        (-62, -244),
        (-28, -254),
    ]
    right = [
        (30, -254), (58, -226), (96, -212), (128, -166), (176, -146), (216, -100), (262, -84), (330, -34), (440, 0)
    ]
    air, chance = mix(tone, "#6A5AA0", 0.5), random.Random(5)
    body = path(points(left + right), down((shade(tone, 0.06), 0), (air, 0.9)))
    for ridge_ in [
        [(30, -254), (24, -214), (62, -170), (44, -124), (100, -70), (84, 0), (440, 0)],
        [(-112, -190), (-96, -150), (-122, -112), (-84, -60), (-104, 0), (-20, 0), (-64, -84), (-70, -150)],
        [(-236, -110), (-222, -76), (-246, -40), (-230, 0), (-160, 0), (-196, -60)],
    ]:
        more = right[::-1] if ridge_[0] == right[0] else []
        body += path(points(ridge_ + more), down((shade(tone, -0.5), 0, 0.62), (tone, 1, 0)))
    body += path(points(left, False), stroke="#A4AEEC", width=1.5, more='opacity=".4"')
    woods = []
    for _ in range(260):
        up = chance.random() ** 2
        tx, ty = 440 * (1 - up) * chance.uniform(-0.86, 0.86), -236 * up + 6
        if abs(tx) > 15 + ty / 40:
            woods.append((ty, pine(tx, ty, 30 - 16 * up, mix(shade(tone, -0.3), air, 0.35 * (1 - up)))))
    body += "".join(tree for _, tree in sorted(woods))
    body += path("M-2.4 -250H2.4L9 0H-9z", "#AEB6EE", more='opacity=".5"')
    body += path("".join(f"M-9 {-2 * i ** 1.18:.1f}h18" for i in range(60)), stroke=tone, width=1, more='opacity=".7"')
    wall = shade(tone, 0.2)
    body += tower(0, -250, 34, 74, wall, shade(tone, -0.2), None, 3)
    body += path("M-10 -290V-306a10 10 0 0 1 20 0V-290z", "#0A0C2A", shade(wall, 0.25), 1.4)
    body += path("M0 -313C6 -313 5 -301 8 -293H-8C-5 -301 -6 -313 0 -313z", "#59639A") + rect(-20, -288, 40, 4, 1, wall)
    return group(body, (x, foot), s)


def pine(x, base, h, colour):
    out = rect(x - h * 0.025, base - h * 0.14, h * 0.05, h * 0.15, fill=shade(colour, -0.55))
    for i in range(4):
        top, low, w = base - h * (1 - i * 0.2), base - h * (0.62 - i * 0.18), h * (0.13 + i * 0.055)
        out += path(
            (
                f"M{x:.1f} {top:.1f}Q{x - w * 0.4:.1f} {(top + low) / 2:.1f} {x - w:.1f} {low:.1f}"
                f"Q{x - w * 0.4:.1f} {low + h * 0.02:.1f} {x:.1f} {low - h * 0.02:.1f}"
                f"Q{x + w * 0.4:.1f} {low + h * 0.02:.1f} {x + w:.1f} {low:.1f}"
                f"Q{x + w * 0.4:.1f} {(top + low) / 2:.1f} {x:.1f} {top:.1f}z"
            ),
            across(shade(colour, 0.12), (colour, 0.5), shade(colour, -0.35)),
        )
    return out


def pines(y, low, high, colour, seed, count, left=0, right=WIDTH, sway=16):
    chance = random.Random(seed)
    places = sorted(
        (
            y + sway * chance.random(),
            left + (right - left) * (i + chance.random()) / count,
            low + (high - low) * chance.random(),
        )
        for i in range(count)
    )
    return "".join(pine(x, base, h, mix(colour, shade(colour, -0.3), chance.random() * 0.6)) for base, x, h in places)


def leafy(x, base, h, colour, seed=1, trunk="#5E4330"):
    """A broad tree."""
    chance, leaves = random.Random(seed), []
    out = path(
        tube(
            [(x - h * 0.02, base), (x, base - h * 0.3), (x + h * 0.02, base - h * 0.6)], [h * 0.11, h * 0.06, h * 0.04]
        ),
        across(shade(trunk, 0.2), shade(trunk, -0.4)),
    )
    for i in range(46):
        a, d = 2.4 * i, h * 0.041 * math.sqrt(i)
        leaves.append(
            (x + d * math.cos(a) * 1.2, base - h * 0.66 + d * math.sin(a) * 0.86, h * (0.062 + 0.035 * chance.random()))
        )
    out += "".join(circle(a, b + h * 0.02, r * 1.16, shade(colour, -0.5)) for a, b, r in leaves)
    for a, b, r in sorted(leaves, key=lambda leaf: -leaf[1] - leaf[0] * 0.3):
        light = (base - h * 0.42 - b) / (h * 0.52) - (a - x) / h * 0.7
        out += circle(
            a, b, r, mix(shade(colour, -0.36), shade(colour, 0.26), max(0, min(1, light + 0.14 * chance.random())))
        )
    return out


def road(knots, widths, *colours):
    return path(tube(knots, widths, 24), down(*colours))


def grass(y, colour, seed, count, tall=16, spread=30):
    chance, d = random.Random(seed), ""
    for _ in range(count):
        x, base, h = WIDTH * chance.random(), y + spread * chance.random(), tall * (0.5 + chance.random())
        lean = h * 0.5 * (chance.random() - 0.5)
        d += (
            f"M{x:.0f} {base:.0f}Q{x + 1:.0f} {base - h * 0.6:.0f} {x + lean:.0f} {base - h:.0f}"
            f"Q{x + 4:.0f} {base - h * 0.5:.0f} {x + 4:.0f} {base:.0f}z"
        )
    return path(d, colour)


def flowers(y, colours, seed, count, spread=60, size=4):
    chance, out = random.Random(seed), ""
    for _ in range(count):
        depth = chance.random()
        x, base, s = WIDTH * chance.random(), y + spread * depth, size * (0.5 + 0.8 * depth)
        tone = colours[int(chance.random() * len(colours))]
        out += "".join(
            circle(x + s * 0.62 * math.cos(a), base + s * 0.5 * math.sin(a), s * 0.5, tone)
            for a in (0.3, 1.56, 2.8, 4.1, 5.3)
        ) + circle(x, base, s * 0.32, "#FFE9A0")
    return out


def motes(colour, seed, count, top=100, low=640, size=2.2):
    """Lights that float in the air."""
    chance, out = random.Random(seed), ""
    for _ in range(count):
        x, y, r = WIDTH * chance.random(), top + (low - top) * chance.random(), size * (0.4 + chance.random())
        out += circle(x, y, r * 4, round_((colour, 0, 0.5), (colour, 1, 0))) + circle(
            x, y, r * 0.7, "#FFFFFF", more='opacity=".9"'
        )
    return out


def pillar(x, top, base, w, stone, trim="#C79A4B"):
    flutes = "".join(
        rect(
            x - w * 0.42 + w * 0.84 * i / 6,
            top + w * 0.5,
            w * 0.04,
            base - top - w,
            fill=shade(stone, -0.4),
            more='opacity=".5"',
        )
        for i in range(1, 6)
    )
    body = across(shade(stone, -0.15), (shade(stone, 0.2), 0.28), (stone, 0.55), shade(stone, -0.5))
    blocks = "".join(
        rect(x - w * f, y, 2 * w * f, w * 0.2, w * 0.05, body)
        for f, y in [(0.72, top), (0.6, top + w * 0.2), (0.6, base - w * 0.4), (0.74, base - w * 0.2)]
    )
    return (
        rect(x - w / 2, top, w, base - top, fill=body)
        + flutes
        + blocks
        + rect(x - w * 0.52, top + w * 0.42, w * 1.04, w * 0.07, fill=trim)
        + rect(x - w * 0.52, base - w * 0.5, w * 1.04, w * 0.07, fill=trim)
    )


def curtain(x, top, w, h, colour, side=1):
    """Gathered at the side."""
    out = ""
    for i in range(5):
        a = x + side * w * i / 5
        out += path(
            tube(
                [
                    (a, top),
                    (a + side * w * 0.12, top + h * 0.4),
                    (x + side * w * 0.2 + i * 2 * side, top + h * 0.72),
                    (x + side * w * (0.1 + i * 0.09), top + h),
                ],
                [w * 0.34, w * 0.3, w * 0.13, w * 0.26],
            ),
            across(shade(colour, 0.1), shade(colour, -0.4)),
            shade(colour, -0.65),
            1,
        )
    return out + rect(min(x, x + side * w * 0.42), top + h * 0.7, w * 0.42, h * 0.028, 3, "#E3B95E", "#6A4A16", 1)


def standard(x, top, w, h, colour, sign, trim="#E3B95E"):
    """A hanging banner with a sign."""
    from kit.glyphs import glyph

    return (
        path(
            f"M{x - w / 2} {top}H{x + w / 2}V{top + h * 0.84}L{x} {top + h}L{x - w / 2} {top + h * 0.84}z",
            across(shade(colour, 0.15), colour, shade(colour, -0.4)),
            shade(colour, -0.6),
            1.2,
        )
        + path(
            f"M{x - w * 0.41} {top}V{top + h * 0.79}L{x} {top + h * 0.93}L{x + w * 0.41} {top + h * 0.79}V{top}",
            stroke=trim,
            width=w * 0.035,
        )
        + glyph(sign, trim, shade(colour, -0.4), w * 0.58, (x, top + h * 0.44))
        + rect(x - w * 0.58, top - 4, w * 1.16, 6, 3, "#8A6226")
    )


def vignette(strength=0.4, colour="#060818"):
    return rect(0, 0, WIDTH, HEIGHT, fill=round_((colour, 0.55, 0), (colour, 1, strength), at=(0.5, 0.46), radius=0.78))
