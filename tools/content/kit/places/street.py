"""What stands in streets: houses, lamps and what they throw on the ground, paving, a stand of weapons."""
from kit.chara import gear
from kit.scenery import *


def pool(x, y, rx, light="#FFC888", strength=0.62):
    """What a lamp, a fire or a lit door throws on the ground."""
    return ellipse(x, y, rx, rx * 0.21, round_((light, 0, strength), (light, 0.45, strength * 0.45), (light, 1, 0)))


def lamp(x, base, h, light="#FFC978", lit=True):
    """A street lamp that still burns, or doesn't."""
    iron = "#1A1A34"
    body = path(f"M{x} {base}V{base - h * 0.74}M{x - h * 0.05} {base}H{x + h * 0.05}", stroke=iron, width=h * 0.03)
    box = path(
        (
            f"M{x - h * 0.05} {base - h * 0.76}L{x - h * 0.075} {base - h * 0.92}H{x + h * 0.075}L{x + h * 0.05} {base - h * 0.76}z"
        ),
        mix(light, "#FFFFFF", 0.6) if lit else "#3A3A5E",
        iron,
        h * 0.016,
    )
    roof = path(f"M{x - h * 0.1} {base - h * 0.92}L{x} {base - h}L{x + h * 0.1} {base - h * 0.92}z", iron)
    shine = pool(x, base, h * 0.95, light) + glow(x, base - h * 0.84, h * 0.8, light, 0.6)
    return (shine if lit else "") + body + box + roof


def _roof(x, base, w, colour, seed, light):
    """Above a house front that ends at `base`: a gable, a hipped one with dormers, or a steep one with a chimney."""
    tone, ink = across(shade(colour, 0.15), shade(colour, -0.35)), shade(colour, -0.5)
    kind, high = seed % 3, w * (0.55, 0.42, 0.78)[seed % 3]
    chimney = rect(x + w * 0.68, base - high * 0.86, w * 0.11, high * 0.7, fill=ink) if kind else ""
    if kind == 1:
        d = f"M{x - w * 0.1} {base}L{x + w * 0.16} {base - high}H{x + w * 0.84}L{x + w * 1.1} {base}z"
        dormer = path(
            (
                f"M{x + w * 0.38} {base - 3}V{base - high * 0.5}L{x + w * 0.5} {base - high * 0.86}L{x + w * 0.62} {base - high * 0.5}V{base - 3}z"
            ),
            shade(colour, 0.1),
            ink,
            1.5,
        )
        return (
            chimney
            + path(d, tone)
            + dormer
            + rect(x + w * 0.46, base - high * 0.46, w * 0.08, high * 0.26, fill=light)
        )
    return chimney + path(f"M{x - w * 0.1} {base}L{x + w * 0.5} {base - high}L{x + w * 1.1} {base}z", tone)


def house(x, base, w, h, wall, roof, seed, light="#FFD58A"):
    """Seen from the middle of the street, with the darker side that runs away from us."""
    chance = random.Random(seed)
    side, corner = (1, x + w) if x + w / 2 < 600 else (-1, x)
    deep = side * min(w * 0.24, 34)
    out = path(
        f"M{corner} {base - h}L{corner + deep} {base - h * 0.9 + 4}V{base - h * 0.03}L{corner} {base + 4}z",
        shade(wall, -0.42),
    ) + path(
        (
            f"M{corner} {base - h}L{x + w * 0.5} {base - h - w * 0.4}L{corner + deep} {base - h * 0.9 - w * 0.2}V{base - h * 0.9 + 8}z"
        ),
        shade(roof, -0.45),
    )
    out += rect(x, base - h, w, h + 4, fill=across(shade(wall, 0.12), shade(wall, -0.3)))
    out += _roof(x, base - h, w, roof, seed, light)
    rows = max(int(h / 60), 1)
    for row in range(rows):
        for column in range(2):
            wx, wy = x + w * (0.2 + 0.4 * column), base - h + 22 + row * 56
            lit = chance.random() < 0.4
            out += (
                (glow(wx + w * 0.09, wy + 14, w * 0.4, light, 0.3) if lit else "")
                + rect(wx, wy, w * 0.18, 30, 2, light if lit else shade(wall, -0.5), shade(wall, -0.6), 2)
                + path(
                    f"M{wx + w * 0.09} {wy}V{wy + 30}M{wx} {wy + 14}H{wx + w * 0.18}",
                    stroke=shade(wall, -0.6),
                    width=1.6,
                )
            )
    return out


def paved(top, near, far, joints=None, rows=9):
    """Paving that runs to the horizon."""
    out = rect(0, top, WIDTH, HEIGHT - top, fill=down(far, near))
    if joints:
        for i in range(rows):
            out += path(
                f"M0 {top + (HEIGHT - top) * (i / rows) ** 1.8:.0f}H{WIDTH}",
                stroke=joints,
                width=0.8 + i * 0.22,
                more='opacity=".5"',
            )
        for i in range(-9, 10):
            out += path(
                f"M{600 + i * 46} {top}L{600 + i * 190} {HEIGHT}", stroke=joints, width=1.5, more='opacity=".4"'
            )
    return out


def rack(x, base, s):
    """Weapons for practice, side by side in a wooden stand."""
    things = [
        (-74, gear.spear(ground=140, top=-150)),
        (-36, gear.sword(ground=190)),
        (4, gear.axe(ground=150, top=-120)),
    ]
    things += [(44, gear.blade(ground=170)), (82, gear.staff("#5FD3A0", 140, -130))]
    frame = path("M-104 0V-150M104 0V-150M-126 0H-84M84 0H126", stroke="#2E1E1A", width=15) + path(
        "M-104 0V-148M104 0V-148M-124 0H-86M86 0H124", stroke="#7A5238", width=10
    )
    bars = "".join(rect(-116, y, 232, 12, 3, down("#8E6244", "#5A3C2C"), "#2E1E1A", 1.6) for y in (-118, -44))
    weapons = "".join(group(thing, (dx, -140), 0.8, dx * 0.05) for dx, thing in things)
    return group(pool(0, 0, 190, "#000000", 0.4) + frame + weapons + bars, (x, base), s)


def dyed_cloth(w, h, tone, sign):
    """Hung up to dry from 0, 0: paler above, where the dye has run off. The sign was tied up and stayed white, or is
    painted on white cloth; one in four has none."""
    ink, pale = shade(tone, -0.66), mix(tone, "#F4ECDC", 0.5)
    blown = (0.05, -0.03, 0.02, -0.01)[sign % 4] * w
    at = lambda t, low: (w * t + blown * low * low, h * low + 5 * math.sin(t * 14 + sign) * low)  # parts of its size
    top = [(w * i / 12, 3.4 * math.sin(math.pi * (i % 4) / 4)) for i in range(13)]  # it sags between the pegs
    outline = points([*top, *(at(1, i / 6) for i in range(1, 6)), *(at(1 - i / 12, 1) for i in range(13)), at(0, 0.5)])
    creases = "".join(
        path(
            tube([at(t, 0.02), at(t + 0.02, 0.45), at(t - 0.02, 1.02)], [1, w * wide, w * wide * 1.4]),
            shade(tone, -0.7) if wide < 0.07 else "#FFF6E2",
            more=f'opacity="{0.32 if wide < 0.07 else 0.1}"',
        )
        for t, wide in [(0.2, 0.1), (0.33, 0.05), (0.52, 0.12), (0.66, 0.06), (0.9, 0.065)]
    )
    white, r = mix(tone, "#FFFAEC", 0.72) if min(rgb(tone)) < 180 else "#4A405E", w * 0.15
    ring = lambda x, y, s: circle(x, y, r * s, stroke=white, width=r * 0.34) + circle(x, y, r * 0.2 * s, white)
    rings = [(0.28, 0.4, 1), (0.72, 0.5, 1.2), (0.34, 0.68, 1.2), (0.74, 0.8, 0.9)]
    wave = lambda low: points([at(i / 16, low + 0.025 * math.sin(i * 1.3)) for i in range(17)], False)
    mark = (
        "".join(ring(*at(t, low), s) for t, low, s in rings),
        path("".join(wave(low) for low in (0.62, 0.69, 0.76)), stroke=white, width=r * 0.3),
        path(star(*at(0.5, 0.56), w * 0.27), white),
        "",
    )[sign % 4]
    pegs = "".join(rect(w * t - 2.5, -7, 5, 15, 1.5, "#C8A478", "#3A2620", 1) for t in (0.03, 0.34, 0.66, 0.97))
    return (
        path(outline, down(pale, (tone, 0.38), (shade(tone, -0.3), 1)))
        + f"<g {clip(path(outline, '#000'))}>"
        + f'<g opacity=".8">{mark}</g>{creases}'
        + "</g>"
        + path(outline, stroke=ink, width=1.8)
        + pegs
    )


def dye_vat(x, base, tone, s=1.0):
    wood, ink = "#7A5444", "#22161E"
    staves = "".join(f"M{a} -66L{a * 0.86:.0f} 2" for a in range(-36, 37, 12))
    hoop = lambda y, r: path(f"M{-r} {y}Q0 {y + 15} {r} {y}", stroke="#2A2638", width=6) + path(
        f"M{-r} {y - 1}Q0 {y + 14} {r} {y - 1}", stroke="#6A6684", width=2
    )
    dye = round_(shade(tone, 0.4), tone, shade(tone, -0.3))
    drips = "M20 -59q2 12 1 22q-4 5 -6 0q1 -10 -1 -20zM32 -62q3 8 2 15q-4 4 -5 0q0 -6 -2 -13z"
    return group(
        pool(4, 4, 92, "#0A0816", 0.75)
        + path("M-48 -68L-41 0Q0 15 41 0L48 -68z", across(shade(wood, 0.2), (wood, 0.4), shade(wood, -0.55)), ink, 2.4)
        + path(staves, stroke=shade(wood, -0.6), width=1.5)
        + hoop(-46, 45)
        + hoop(-16, 42)
        + ellipse(0, -68, 48, 12, shade(wood, 0.12), f'stroke="{ink}" stroke-width="2.4"')
        + ellipse(0, -66.5, 41, 8.6, dye, f'stroke="{ink}" stroke-width="1.4"')
        + path("M-24 -69q12 -4 26 -2", stroke="#FFFFFF", width=2, more='opacity=".6"')
        + path(drips, tone),
        (x, base),
        s,
    )
