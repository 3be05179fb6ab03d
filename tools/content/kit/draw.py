"""Pictures as SVG: colours, paints, and the two kinds of drawing that the content build renders.

Sizes are layout units (the screen is 960 x 540) with y from the top. Paints are made where they are used: `down(...)`
gives "url(#...)", and the drawing takes along the definitions that it mentions.
"""
import hashlib
import math
import re

SCALE = 2  # pixels for each layout unit

# The palette: a clear night over an old kingdom.
NAVY, DEEP, INK = "#26305A", "#161C3A", "#0C1126"
LINE = "#8FA2E0"
CREAM = "#F6E7C1"
SKINS = {  # lit edge, upper, middle, lower
    "blue": ("#A9C8FF", "#5C8DF0", "#3561C4", "#223F8C"),
    "red": ("#FFC0C4", "#DB6A78", "#B03A50", "#6F1E31"),
    "green": ("#B6F2DC", "#5BC0A0", "#2F8A70", "#1A5546"),
    "purple": ("#DCCBFF", "#9A7BE6", "#6546B4", "#3B2777"),
    "dark": ("#A99BE0", "#5A4C9A", "#3B3070", "#221A48"),
    "plain": ("#C9D4F5", "#6E7FB4", "#4A5A8E", "#2C3762"),
}
RARITIES = {  # light, middle, dark
    1: ("#DDB48C", "#9C6E48", "#5A3A22"),
    2: ("#EEF3FC", "#A9B5CB", "#5F6B86"),
    3: ("#FFEFB0", "#E3B548", "#8F6416"),
    4: ("#FFD3E6", "#E887B4", "#93376B"),
    5: ("#C8FBFF", "#7FB8F0", "#6A4BD0"),
}
SANS = "font-family='Noto Sans CJK JP' font-weight='700'"
SERIF = "font-family='Noto Serif CJK JP' font-weight='700'"

# ---- colours


def rgb(colour):
    return [int(colour[i : i + 2], 16) for i in (1, 3, 5)]


def mix(a, b, amount):
    """From colour a (0) to colour b (1)."""
    return "#" + "".join(f"{round(x + (y - x) * amount):02X}" for x, y in zip(rgb(a), rgb(b)))


def shade(colour, amount):
    """Darker (below 0) or lighter (above 0) by up to 1. Shadows turn towards the night, lights towards candles."""
    if amount >= 0:
        return mix(colour, "#FFF6E2", amount)
    deeper = "#" + "".join(f"{round(c * (c / 255) ** (-amount * 0.9)):02X}" for c in rgb(colour))  # keeps its strength
    return mix(deeper, "#1C1440", -amount * 0.72)


# ---- paints and other definitions

_definitions = {}


def define(element):
    """Keeps an element without an id for <defs>; gives the id under which drawings mention it."""
    name = "d" + hashlib.md5(element.encode()).hexdigest()[:10]
    _definitions[name] = re.sub(r"^<(\w+)", rf'<\1 id="{name}"', element.strip(), count=1)
    return name


def _stops(colours):
    """Colours, each perhaps with its place and opacity: "#FFF", ("#FFF", 0.5), ("#FFF", 0.5, 0.2)."""
    out = []
    for i, stop in enumerate(colours):
        colour, *rest = (stop,) if isinstance(stop, str) else stop
        place = rest[0] if rest else i / max(len(colours) - 1, 1)
        opacity = f' stop-opacity="{rest[1]:g}"' if len(rest) > 1 else ""
        out.append(f'<stop offset="{place:g}" stop-color="{colour}"{opacity}/>')
    return "".join(out)


def down(*colours, box=None):
    """From top to bottom of what is painted, or from y to y when `box` says so."""
    return line(0, 0, 0, 1, *colours) if box is None else line(0, box[0], 0, box[1], *colours, own=False)


def across(*colours):
    return line(0, 0, 1, 0, *colours)


def _paint(kind, colours, own, **places):
    """`own`: places are parts of what is painted (0 to 1), else units."""
    places = "".join(f' {name}="{value:g}"' for name, value in places.items())
    units = "" if own else ' gradientUnits="userSpaceOnUse"'
    return f'url(#{define(f"<{kind}{places}{units}>{_stops(colours)}</{kind}>")})'


def line(x1, y1, x2, y2, *colours, own=True):
    return _paint("linearGradient", colours, own, x1=x1, y1=y1, x2=x2, y2=y2)


def round_(*colours, at=(0.5, 0.5), radius=0.5, own=True):
    """From a point outwards."""
    return _paint("radialGradient", colours, own, cx=at[0], cy=at[1], r=radius)


def clip(shapes):
    """Attribute that shows only what lies within the shapes."""
    return f'clip-path="url(#{define(f"<clipPath>{shapes}</clipPath>")})"'


def dimmed(shapes):
    """Attribute that shows what lies behind white, and as much less as the shapes are darker or clearer."""
    return f'mask="url(#{define(f"<mask>{shapes}</mask>")})"'


# ---- shapes


def path(d, fill="none", stroke=None, width=1.0, more=""):
    edge = (
        f' stroke="{stroke}" stroke-width="{width:g}" stroke-linejoin="round" stroke-linecap="round"' if stroke else ""
    )
    return f'<path d="{d}" fill="{fill}"{edge} {more}/>'


def rect(x, y, w, h, r=0, fill="none", stroke=None, width=1.0, more=""):
    edge = f' stroke="{stroke}" stroke-width="{width:g}"' if stroke else ""
    return f'<rect x="{x:g}" y="{y:g}" width="{w:g}" height="{h:g}" rx="{r:g}" fill="{fill}"{edge} {more}/>'


def circle(x, y, r, fill="none", stroke=None, width=1.0, more=""):
    edge = f' stroke="{stroke}" stroke-width="{width:g}"' if stroke else ""
    return f'<circle cx="{x:g}" cy="{y:g}" r="{r:g}" fill="{fill}"{edge} {more}/>'


def ellipse(x, y, rx, ry, fill="none", more=""):
    return f'<ellipse cx="{x:g}" cy="{y:g}" rx="{rx:g}" ry="{ry:g}" fill="{fill}" {more}/>'


def group(body, move=(0, 0), scale=1.0, turn=0.0, more=""):
    """Moved last, scaled and turned (degrees, clockwise) about its own origin."""
    sx, sy = scale if isinstance(scale, tuple) else (scale, scale)
    return f'<g transform="translate({move[0]:g} {move[1]:g}) rotate({turn:g}) scale({sx:g} {sy:g})" {more}>{body}</g>'


def points(numbers, closed=True):
    """Straight lines through points, as path data."""
    return "M" + " L".join(f"{x:.2f} {y:.2f}" for x, y in numbers) + ("z" if closed else "")


def star(x, y, outer, inner=None, count=5, turn=0.0):
    """Path data of a star that stands on two feet."""
    inner = outer * 0.47 if inner is None else inner
    return points(
        [
            (x + r * math.sin(a), y - r * math.cos(a))
            for i in range(count * 2)
            for r, a in [(inner if i % 2 else outer, math.pi * i / count + math.radians(turn))]
        ]
    )


def text(x, y, words, size, fill="#FFFFFF", font=SANS, anchor="middle", edge=None, width=2.4, more=""):
    outline = f' stroke="{edge}" stroke-width="{width:g}" stroke-linejoin="round" paint-order="stroke"' if edge else ""
    return (
        f'<text x="{x:g}" y="{y:g}" font-size="{size:g}" text-anchor="{anchor}"'
        f' fill="{fill}"{outline} {font} {more}>{words}</text>'
    )


# ---- drawings


def _few_tones(body, view, tones):
    """The body with so many steps of each colour. Nobody sees it, and the file is a fifth smaller."""
    x, y, width, height = view.split()
    steps = " ".join(f"{i / (tones - 1):.4f}" for i in range(tones))
    area = f'filterUnits="userSpaceOnUse" x="{x}" y="{y}" width="{width}" height="{height}"'
    channels = "".join(f'<feFunc{c} type="discrete" tableValues="{steps}"/>' for c in "RGB")
    transfer = f"<feComponentTransfer>{channels}</feComponentTransfer>"
    name = define(f'<filter {area} color-interpolation-filters="sRGB">{transfer}</filter>')
    return f'<g filter="url(#{name})">{body}</g>'


def _document(width, height, view, body, tones=0):
    """A whole SVG file with the definitions that its body mentions, directly or through others."""
    if tones:
        body = _few_tones(body, view, tones)
    used, todo = {}, re.findall(r"#(d[0-9a-f]{10})\b", body)
    while todo:
        name = todo.pop()
        if name not in used:
            used[name] = _definitions[name]
            todo += re.findall(r"#(d[0-9a-f]{10})\b", used[name])
    return (
        f'<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" width="{width}" '
        f'height="{height}" viewBox="{view}"><defs>{"".join(used[name] for name in sorted(used))}</defs>{body}</svg>'
    )


class Picture:
    """One picture of its own: "<name>.png", with "<name>.sprite" beside it. One without wide soft surfaces is `busy`,
    and does with half the tones."""

    def __init__(self, name, size, body, border=None, scale=SCALE, busy=False):
        self.name, self.scale, self.border, self.busy = name, scale, border, busy
        self.width, self.height, self.body = *size, body

    def svg(self, tones=0):
        return _document(
            round(self.width * self.scale),
            round(self.height * self.scale),
            f"0 0 {self.width:g} {self.height:g}",
            self.body,
            tones // 2 if self.busy else tones,
        )

    def notes(self):
        lines = [f"scale {self.scale:g}"]
        if self.border:
            lines.append("border " + " ".join(f"{b:g}" for b in self.border))
        return {".sprite": "\n".join(lines) + "\n"}


class Atlas:
    """Many pictures in one: "<name>.png", with "<name>.atlas" beside it that tells where each of them is."""

    SPACE = 2  # pixels around each sprite, so that none shows its neighbour when it is drawn smaller

    def __init__(self, name, scale=SCALE, edge=SPACE, busy=False):
        """`edge`: pixels around all of them. A filter sees nothing beyond. `busy`: as with pictures."""
        self.name, self.scale, self.edge, self.busy, self.sprites = name, scale, edge, busy, {}

    def add(self, name, size, body, border=None, full=False):
        """`border` stays as it is when the sprite is stretched: one number for all sides, two for left and right, above
        and below, or left, bottom, right, top. `full` is for what fills its rectangle: the drawing has to reach a unit
        further, and the edge doesn't fade when it is stretched."""
        if name in self.sprites:
            raise ValueError(f"two sprites are named {name}")
        if border is not None:
            border = (border,) * 4 if isinstance(border, (int, float)) else tuple(border) * (4 // len(border))
            if border[0] + border[2] > size[0] or border[1] + border[3] > size[1]:
                raise ValueError(f"the border of {name} is larger than the sprite")
        self.sprites[name] = (*size, body, border, full)

    def _places(self):
        """Rows of sprites, the highest first; the width that wastes least."""
        sizes = {name: (round(s[0] * self.scale), round(s[1] * self.scale)) for name, s in self.sprites.items()}
        order = sorted(sizes, key=lambda name: (-sizes[name][1], -sizes[name][0], name))
        best = None
        for width in [64 * i for i in range(1, 65)]:
            x, y, row, places = self.edge, self.edge, 0, {}
            for name in order:
                w, h = sizes[name]
                if x + w + self.edge > width and x > self.edge:
                    x, y, row = self.edge, y + row + self.SPACE, 0
                if x + w + self.edge > width:
                    break
                places[name] = (x, y, w, h)
                x, row = x + w + self.SPACE, max(row, h)
            height = y + row + self.edge
            cost = width * height * (1 + 0.02 * max(width / height, height / width))
            if len(places) == len(order) and height <= 4096 and (best is None or cost < best[0]):
                best = (cost, width, height, places)
        if best is None:
            raise ValueError(f"{self.name} is too large for one picture of 4096 pixels")
        return best[1:]

    def svg(self, tones=0):
        width, height, places = self._places()
        out = []
        for name, (w, h, body, _, full) in self.sprites.items():
            x, y, pw, ph = places[name]
            more = 1 if full else 0  # pixels
            unit = more / self.scale
            out.append(
                f'<svg x="{x - more}" y="{y - more}" width="{pw + 2 * more}" height="{ph + 2 * more}" '
                f'viewBox="{-unit:g} {-unit:g} {w + 2 * unit:g} {h + 2 * unit:g}" preserveAspectRatio="none" '
                f'overflow="hidden">{body}</svg>'
            )
        return _document(
            width, height, f"0 0 {width} {height}", "".join(out), tones // 2 if self.busy else tones
        )

    def notes(self):
        places = self._places()[2]
        lines = [f"scale {self.scale:g}"]
        for name, (_, _, _, border, _) in self.sprites.items():
            lines.append(" ".join([name, *map(str, places[name]), *(f"{b:g}" for b in border or ())]))
        return {".atlas": "\n".join(lines) + "\n"}
