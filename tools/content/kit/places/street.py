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


def _roof(x, base, w, colour, seed):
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
            + rect(x + w * 0.46, base - high * 0.46, w * 0.08, high * 0.26, fill="#FFD58A")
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
    out += _roof(x, base - h, w, roof, seed)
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
