"""What all frames, plates and buttons share: gold edges, glass, soft shadows, ornaments."""
import random

from kit.draw import *

GOLD_DOWN = down(("#FFF3CC", 0), ("#F0D594", 0.18), ("#C79A4B", 0.55), ("#8A6226", 0.9), ("#B98A45", 1))
GOLD_FLAT = down("#F7E4B0", "#D9B064", "#B58742")
GOLD_DARK = "#5A3D14"


def shadow(x, y, w, h, r, drop=2.5, strength=0.32):
    """Soft below, in three steps: blurs would bleed out of the sprite."""
    return "".join(
        rect(
            x + i * 0.7,
            y + drop * 0.4 + i * 0.2,
            w - i * 1.4,
            h - drop * 0.4 + drop - i * 1.3,
            r + 1,
            "#050818",
            more=f'opacity="{strength * 0.5:g}"',
        )
        for i in range(3)
    )


def cut(x, y, w, h, c):
    """Path data of a rectangle with its corners cut off."""
    return (
        f"M{x + c:g} {y:g}H{x + w - c:g}L{x + w:g} {y + c:g}V{y + h - c:g}L{x + w - c:g} {y + h:g}H{x + c:g}"
        f"L{x:g} {y + h - c:g}V{y + c:g}z"
    )


def glass(x, y, w, h, r, skin):
    """A lit, coloured face without its edge."""
    lit, upper, middle, lower = SKINS[skin]
    return (
        rect(x, y, w, h, r, down((upper, 0), (middle, 0.5), (lower, 0.9), (mix(lower, middle, 0.45), 1)))
        + rect(x + 0.5, y + 0.5, w - 1, h - 1, r - 0.5, stroke=lit, width=1, more='opacity=".38"')
        + path(
            (
                f"M{x + 2:g} {y + h * 0.42:g}V{y + r:g}a{r - 2:g} {r - 2:g} 0 0 1"
                f" {r - 2:g} {2 - r:g}H{x + w - r:g}a{r - 2:g} {r - 2:g} 0 0 1"
                f" {r - 2:g} {r - 2:g}V{y + h * 0.42:g}Q{x + w / 2:g} {y + h * 0.5:g} {x + 2:g} {y + h * 0.42:g}z"
            ),
            down(("#FFFFFF", 0, 0.34), ("#FFFFFF", 1, 0.08)),
        )
    )


def button(w, h, skin, r=7, edge=1.6):
    """The common button: gold edge, coloured glass, a little shadow below."""
    h -= 3
    return (
        shadow(0.5, 1, w - 1, h, r)
        + rect(0, 0, w, h, r, GOLD_DOWN)
        + rect(edge - 0.5, edge - 0.5, w - 2 * edge + 1, h - 2 * edge + 1, r - edge + 0.5, SKINS[skin][3])
        + glass(edge, edge, w - 2 * edge, h - 2 * edge, r - edge, skin)
    )


def corner(size, fill=GOLD_FLAT):
    """A gold leaf for the upper left corner: a curl along each side and a bud between them."""
    s = size / 20
    d = (
        "M0 0C7 0 12 1 19 .6C15 2 13 3 11.5 5.4C10 3.4 8 3 6 3.2C5.6 4 5.2 4.6 4.6 5L5 4.6C4.6 5.2 4 5.6 3.2 6"
        "C3 8 3.4 10 5.4 11.5C3 13 2 15 .6 19C1 12 0 7 0 0z"
    )
    return group(path(d, fill, GOLD_DARK, 0.5) + path("M6.8 6.8l3.4 1.3l-2.1 2.1z", fill, GOLD_DARK, 0.4), scale=s)


def corners(x, y, w, h, size, fill=GOLD_FLAT):
    c = corner(size, fill)
    return (
        group(c, (x, y))
        + group(c, (x + w, y), (-1, 1))
        + group(c, (x, y + h), (1, -1))
        + group(c, (x + w, y + h), (-1, -1))
    )


def gem(x, y, r, colour, stretch=1.35):
    """A cut stone that stands on its tip."""
    h = r * stretch
    top, light, dark = y - h, shade(colour, 0.55), shade(colour, -0.35)
    return (
        path(
            f"M{x:g} {top:g}L{x + r:g} {y:g}L{x:g} {y + h:g}L{x - r:g} {y:g}z",
            colour,
            shade(colour, -0.6),
            max(r * 0.12, 0.5),
        )
        + path(f"M{x:g} {top:g}L{x - r:g} {y:g}H{x:g}z", light)
        + path(f"M{x:g} {top:g}L{x + r:g} {y:g}H{x:g}z", shade(colour, 0.2))
        + path(f"M{x:g} {y + h:g}L{x + r:g} {y:g}H{x:g}z", dark)
        + path(
            f"M{x - r * 0.5:g} {y - h * 0.28:g}L{x - r * 0.12:g} {y - h * 0.7:g}",
            stroke="#FFFFFF",
            width=max(r * 0.14, 0.5),
            more='opacity=".9"',
        )
    )


def diamond(x, y, r, fill=GOLD_FLAT, edge=GOLD_DARK):
    return path(f"M{x:g} {y - r:g}L{x + r:g} {y:g}L{x:g} {y + r:g}L{x - r:g} {y:g}z", fill, edge, 0.6)


def marble(x, y, w, h, r, skin, seed=1, ends=None):
    """A polished stone face with pale veins; with `ends` only that near to the sides, so the rest can be stretched."""
    lit, upper, middle, lower = SKINS[skin]
    chance = random.Random(seed)
    veins = ""
    for i in range(max(3, int(w / 26)) if ends is None else 4):
        px, py = (
            (x + w * chance.random(), y - 4) if ends is None else (x + ends * (0.35 + 0.55 * chance.random()), y - 4)
        )
        d = f"M{px:.1f} {py:.1f}"
        while py < y + h + 4:
            step = 3 + 13 * chance.random()
            px, py = px + (step if ends is None else -step * 0.45), py + 3 + 9 * chance.random()
            d += f"L{px:.1f} {py:.1f}"
        vein = path(
            d, stroke=lit, width=0.5 + 0.9 * chance.random(), more=f'opacity="{0.12 + 0.25 * chance.random():.2f}"'
        )
        veins += vein if ends is None or i % 2 else group(vein, (2 * x + w, 0), (-1, 1))
    shine = ellipse(x + w * 0.3, y, w * 0.5, h * 0.42, "#FFFFFF", 'opacity=".10"') if ends is None else ""
    slope = (
        line(0, 0, 1, 1, (upper, 0), (middle, 0.45), (lower, 1))
        if ends is None
        else down((upper, 0), (middle, 0.5), (lower, 1))
    )
    return (
        rect(x, y, w, h, r, slope)
        + f"<g {clip(rect(x, y, w, h, r, '#000'))}>{veins}{shine}</g>"
        + rect(x + 0.5, y + 0.5, w - 1, h - 1, max(r - 0.5, 0), stroke=lit, width=1, more='opacity=".35"')
    )
