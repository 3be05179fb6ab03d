"""Heads: 80 wide, the middle of the face at the origin, the chin at y = 53. Light comes from the upper left."""
from typing import NamedTuple

from kit.form import *

FACES = ["calm", "smile", "anger", "sorrow", "resolve", "surprise", "quiet"]  # numbered from 1
INKED = "#3A2433"  # lashes and mouth corners


class Build(NamedTuple):
    """What makes a face one's own."""

    jaw: float = 1.0  # how broad
    chin: float = 0.0  # how much longer
    gap: float = 0.0  # between the eyes
    eyes: float = 1.0  # their size
    turn: float = 0.0  # of the head: -1 looks to the left of the picture, 1 to the right
    lips: str = "soft"  # at rest: soft, firm, smirk, grin, pout, small


def face_shape(manly, build=Build()):
    if manly:
        d = (
            "M-39 -12C-40 14 -38 28 -30 40C-20 51 -10 58 0 58C10 58 20 51 30 40C38 28 40 14 39 -12C38 -46 -38 -46 -39"
            " -12z"
        )
    else:
        d = (
            "M-39 -12C-40 13 -36 28 -23 40C-14 48 -6 53 0 53C6 53 14 48 23 40C36 28 40 13 39 -12C38 -46 -38 -46 -39"
            " -12z"
        )

    def place(found):
        x, y = float(found[1]), float(found[2])
        low = min(max((y - 8) / 44, 0), 1)
        x *= 1 + (build.jaw - 1) * min(max((y + 6) / 30, 0), 1)
        if x * build.turn > 0:
            x *= 1 - 0.06 * abs(build.turn)
        return f"{x + 4.5 * build.turn * low:.1f} {y + build.chin * low:.1f}"

    return re.sub(r"(-?[\d.]+) (-?[\d.]+)", place, d)


def _eye(side, look, colour, lashes, mood, manly):
    """One eye about its own middle; `side` is -1 for the one to the left of the picture."""
    if mood == "smile" or mood == "quiet":
        up = mood == "smile"
        d = "M-10.4 3.6C-7 -7 7 -7 10.4 2.6" if up else "M-10.4 -1C-6.4 7 6.4 7 10.4 -1.6"
        arc = path(d, stroke=lashes, width=3.2) + (
            path("M9.6 1.4L12.8 -.8", stroke=lashes, width=2)
            if up
            else path("M6.4 3.8L9.4 7M9.8 .6L13 2.8", stroke=lashes, width=1.7)
        )
        return arc if side > 0 else flip(arc)
    tall = (
        {"round": 1.0, "gentle": 0.97, "sharp": 0.84, "stern": 0.82, "sleepy": 0.74}.get(look, 1)
        * (0.86 if manly else 1)
        * {"anger": 0.84, "resolve": 0.9, "sorrow": 0.86, "surprise": 1.1}.get(mood, 1)
    )
    tilt = {"gentle": 5, "sharp": -8, "stern": -8, "sleepy": 4}.get(look, -2) + {"anger": -5, "sorrow": 5}.get(mood, 0)
    white = "M-10 1C-9 -8.6 -3 -11 1 -11C7 -11 10.4 -6 10.6 -1C10.6 7 6 11 .6 11C-5.6 11 -9.4 7.6 -10 1z"
    small = 0.74 if look == "stern" else 0.8 if mood == "surprise" else 1
    iris = (
        ellipse(0, 0.4, 7.7 * small, 10.4 * small, shade(colour, -0.72))
        + ellipse(0, 0.4, 6.7 * small, 9.5 * small, down(shade(colour, -0.62), (colour, 0.5), (shade(colour, 0.55), 1)))
        + ellipse(0, 5.4 * small, 4.4 * small, 3.4 * small, shade(colour, 0.62), 'opacity=".7"')
        + ellipse(0, 0, 2.9 * small, 4.4 * small, shade(colour, -0.88))
    )
    if look == "blank":  # light without a pupil
        iris = ellipse(0, 0.4, 7.7, 10.4, round_("#FFFFFF", shade(colour, 0.3), colour))
    elif look == "hollow":
        iris = ellipse(0, 0, 14, 14, colour)
    shapes = (
        path(white, "#FFFFFF")
        + f"<g {clip(path(white, '#000'))}>"
        + iris
        + path("M-12 -13H12V-4Q0 -9.4 -12 -3z", "#5A4A78", more='opacity=".34"')
        + "</g>"
    )
    lid = path(
        (
            "M-11.4 2.6C-10 -10.6 -2 -13.4 2 -13.2C8 -12.8 11.2 -8.4 12 -4.6L15.6 -6.4C14.6 -2.6 13 -.8 11 .4C10 -6 6"
            " -9.6 1 -9.6C-4 -9.6 -8.6 -6 -11.4 2.6z"
        ),
        lashes,
    )
    crease = path("M-6.4 -14.6C-2 -17 6 -16.6 10.4 -12.4", stroke=lashes, width=1, more='opacity=".45"')
    below = path("M-4 11.2C1 12.4 6 11 9.4 6.8", stroke=lashes, width=1.3, more='opacity=".7"')
    if manly:
        lid = path(
            (
                "M-11 1.6C-9.4 -9.6 -2 -13 2 -12.8C8 -12.4 11.6 -8 12.6 -2.4L10.8 -1C9.6 -6.6 6 -9.6 1 -9.6C-4 -9.6"
                " -8.4 -6.6 -11 1.6z"
            ),
            lashes,
        )
    whole = group(shapes + lid + crease + ("" if manly else below), (0, 0), (1, tall), tilt)
    shine = ellipse(-2.9, -4.6 * tall, 2.7, 3.1 * tall, "#FFFFFF") + circle(
        3.1, 4.8 * tall, 1.4, "#FFFFFF", more='opacity=".9"'
    )
    return (whole if side > 0 else flip(whole)) + (shine if look != "hollow" else "")


def _brow(side, colour, mood, manly):
    shape = {
        "anger": ((-12, 7.4), (-2, 0.4), (11, -5.4)),
        "resolve": ((-11, 2.8), (-1, -1.6), (11, -3)),
        "sorrow": ((-10, -7), (0, -2.6), (11, 3.2)),
        "surprise": ((-10, -3.4), (0, -7), (11, -4)),
        "smile": ((-10, -0.8), (1, -4.4), (11, -0.8)),
    }.get(mood, ((-10, 0.4), (1, -2.6), (11, 0.4)))
    brow = path(tube(shape, [3.2, 5 if manly else 2.9, 0.6]), colour)
    return brow if side > 0 else flip(brow)


def _mouth(mood, lips, rest="soft"):
    line_ = dict(stroke=INKED, width=1.7)
    inside = (
        lambda d, tongue="": path(d, "#8E2F3F")
        + f"<g {clip(path(d, '#000'))}>{tongue}</g>"
        + path(d, stroke="#5E2433", width=1.5)
    )
    below = path("M-2.2 4.6H2.4", stroke=lips, width=1.5, more='opacity=".7"')
    grin = inside("M-7 -1.6Q1 1.2 8.4 -3Q6.4 5.6 0.6 5.6Q-5 5.4 -7 -1.6z", path("M-8 -4H9V.8Q1 3.4 -8 1z", "#FFFFFF"))
    return {
        "calm": {
            "soft": path("M-5.6 -.6Q0 2.6 5.6 -.8", **line_) + below,
            "firm": path("M-5.8 .4Q0 -.6 5.8 .4", **line_) + below,
            "smirk": path("M-5.6 .8Q1.6 3 7.6 -2.4", **line_)
            + path("M9.6 -5Q10.8 -3.4 9.8 -1.6", stroke=INKED, width=1, more='opacity=".5"')
            + below,
            "small": path("M-3 0Q0 1.6 3 0", **line_) + below,
            "pout": path("M-3.8 1.2Q0 -1.8 3.8 1.2", **line_) + below,
            "grin": grin,
        }[rest],
        "smile": inside(
            "M-9.4 -2.6Q0 .4 9.4 -2.6Q7 9 0 9Q-7 9 -9.4 -2.6z",
            ellipse(0, 8, 5, 3.6, "#E8808A") + path("M-9 -3.6Q0 -.4 9 -3.6V.2Q0 2.4 -9 .2z", "#FFFFFF"),
        ),
        "anger": inside(
            "M-8.6 -3Q0 -6.4 9 -4.4Q10 4 7 9.4Q0 11.4 -6.4 9.4Q-9.4 4 -8.6 -3z",
            ellipse(0, 10, 6, 4.4, "#E8808A") + path("M-10 -7H11V-1Q0 -3 -10 .4z", "#FFFFFF"),
        ),
        "sorrow": path("M-4.6 2.4Q0 -2.2 4.8 2.6", **line_) + below,
        "resolve": path("M-6.5 0.4Q0.5 3.4 7 -1.4", **line_) + below,
        "surprise": inside(
            "M0 -3.4Q4.4 -3.4 4.4 2.4Q4.2 7 0 7Q-4.2 7 -4.4 2.4Q-4.4 -3.4 0 -3.4z", ellipse(0, 6.6, 3, 2.2, "#E8808A")
        ),
        "quiet": path("M-4.4 0Q0 2 4.4 0", **line_),
    }[mood]


def brows(colour, mood, manly, build=Build()):
    """They show through the hair that falls over them."""
    return "".join(
        group(
            _brow(side, colour, mood, manly),
            (side * (18.6 + build.gap) + 3.4 * build.turn, -6.4 if manly else -8.4),
            (1 - 0.1 * max(side * build.turn, 0), 1),
        )
        for side in (-1, 1)
    )


def face(skin, eyes, hair, look="round", mood="calm", manly=False, under="", build=Build()):
    """Skin, eyes, brows in the colour `hair`, nose and mouth. `under` is the shadow that hair throws on the skin. Eyes
    of two colours are told with a stroke between them."""
    eyes, turn = eyes.split("/"), build.turn
    shape, rosy = face_shape(manly, build), mix(skin, "#F0605E", 0.5)
    lashes = mix(shade(hair, -0.85), INKED, 0.6)
    cheeks = 0.62 if mood in ("smile", "quiet") else 0.4
    out = path(shape, line(0.1, 0, 0.8, 1, shade(skin, 0.2), (skin, 0.5), blush(skin, 0.12)))
    out += (
        f"<g {clip(path(shape, '#000'))}>"
        + path(
            f"M{22 + 5 * turn} -40C{34 + 4 * turn} -10 {34 + 4 * turn} 22 {2 + 6 * turn} 57L60 66V-40z",
            blush(skin, 0.5),
            more='opacity=".2"',
        )
        + under
    )
    for side in (-1, 1):
        out += ellipse(side * 25 + 3.4 * turn, 25.5, 9, 5, round_((rosy, 0, cheeks), (rosy, 1, 0)))
    if cheeks > 0.5 and not manly:
        out += path(
            "M-28 23l-2 4M-24 23l-2 4M-20 23l-2 4M22 23l-2 4M26 23l-2 4M30 23l-2 4",
            stroke=blush(rosy, 0.12),
            width=1,
            more='opacity=".6"',
        )
    out += "</g>" + path(shape, stroke=blush(skin, 0.62), width=1.5)
    for side in (-1, 1):
        size, narrow = (0.98 if manly else 1.1) * build.eyes, 1 - 0.1 * max(side * turn, 0)
        out += group(
            _eye(
                side, look, eyes[0 if side < 0 else -1], lashes, "quiet" if look == "one" and side < 0 else mood, manly
            ),
            (side * (18.8 + build.gap) + 3.4 * turn, 11),
            (size * narrow, size * (0.96 if manly else 1)),
        )
    nose = "M3 10Q6 20 3.4 26.4Q2 27.6 -.4 27" if manly else "M1.4 24.4Q3 26 .6 27"
    out += group(path(nose, stroke=blush(skin, 0.62), width=1.3), (5.4 * turn, 0), (1 if turn > -0.2 else -1, 1))
    if mood == "sorrow":
        out += path("M27.6 21.4Q31.4 26 28.4 28.4Q25.4 27.6 27.6 21.4z", "#DDF1FF", "#7FB0DC", 0.7)
    mouth = group(
        _mouth(mood, mix(skin, "#D0505A", 0.5), build.lips), (4.4 * turn, (38.4 if manly else 36.6) + build.chin * 0.4)
    )
    return out + brows(hair, mood, manly, build) + mouth
