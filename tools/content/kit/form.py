"""Grown and sewn forms: tubes along a curve for hair, limbs and cloth, and shapes with light and shadow on them."""
from kit.draw import *


def curve(knots, steps=7):
    """Points of a smooth line through the knots."""
    ends = (
        [tuple(2 * a - b for a, b in zip(knots[0], knots[1]))]
        + list(knots)
        + [tuple(2 * a - b for a, b in zip(knots[-1], knots[-2]))]
    )
    out = [tuple(knots[0])]
    for a, b, c, d in zip(ends, ends[1:], ends[2:], ends[3:]):
        for i in range(1, steps + 1):
            t = i / steps
            out.append(
                tuple(
                    0.5 * (2 * q + (r - p) * t + (2 * p - 5 * q + 4 * r - s) * t * t + (3 * q - p - 3 * r + s) * t**3)
                    for p, q, r, s in zip(a, b, c, d)
                )
            )
    return out


def tube(knots, widths, steps=7):
    """Path data of a form that follows the knots and is as wide as told at each of them. Width 0 makes a tip."""
    places = curve([(x, y, w) for (x, y), w in zip(knots, widths)], steps)
    left, right = [], []
    for i, (x, y, w) in enumerate(places):
        before, after = places[max(i - 1, 0)], places[min(i + 1, len(places) - 1)]
        dx, dy = after[0] - before[0], after[1] - before[1]
        length = math.hypot(dx, dy) or 1
        w = max(w, 0) / 2
        left.append((x - dy / length * w, y + dx / length * w))
        right.append((x + dy / length * w, y - dx / length * w))
    return "M" + "L".join(f"{x:.1f} {y:.1f}" for x, y in left + right[::-1]) + "z"


def flip(body):
    """The mirror image about x = 0, its light too."""
    return f'<g transform="scale(-1 1)">{body}</g>'


def mirrored(d):
    """Path data of points alone, mirrored: what is drawn with it is lit like everything else."""
    return re.sub(r"(-?[\d.]+) (-?[\d.]+)", lambda m: f"{-float(m[1]):g} {m[2]}", d)


def lit(colour):
    """The light that falls on everybody: warm from the upper left, the far side sinking into the night."""
    return line(0.1, 0, 0.8, 1, shade(colour, 0.13), (colour, 0.45), shade(colour, -0.2))


def volume(d, colour, darks="", lights="", width=1.6, strength=0.24, fill=None, edge=None, bent=False):
    """A shape with its outline in a darker tone. What is dark or light on it is path data, cut at the shape's edge.
    A `bent` shape may cross itself: its outline lies below it."""
    inner = ""
    if darks:
        inner += path(darks, shade(colour, -0.75), more=f'opacity="{strength}"')
    if lights:
        inner += path(lights, shade(colour, 0.75), more='opacity=".26"')
    if inner:
        inner = f"<g {clip(path(d, '#000'))}>{inner}</g>"
    edge, fill = edge or line(0.1, 0, 0.9, 1, shade(colour, -0.45), shade(colour, -0.78)), fill or lit(colour)
    if bent:
        return path(d, stroke=edge, width=2 * width) + path(d, fill) + inner
    return path(d, fill) + inner + path(d, stroke=edge, width=width)


def blush(skin, amount):
    """Skin in shadow: warm, where other things turn blue."""
    return mix(skin, "#8E3A34", amount)


def folds(lines, colour, width=2.2):
    """Creases of cloth: thin tapered strokes, given as lists of knots."""
    return path(
        "".join(tube(knots, [0.4] + [width] * (len(knots) - 2) + [0]) for knots in lines),
        shade(colour, -0.6),
        more='opacity=".55"',
    )
