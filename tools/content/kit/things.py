"""Coloured things about the origin: coins, stones, medals, tickets, stars, and the emblems that carry a sign."""
from kit.glyphs import *
from kit.skins import GOLD_DOWN


def coin(size=26):
    r = size / 2
    return group(
        circle(0, 0.7, 12.6, "#3A2608", more='opacity=".5"')
        + circle(0, 0, 12.4, down("#FFF0BE", "#E0A93E", "#9A6416"))
        + circle(0, 0, 10.2, down("#C98F2C", "#F6D27A", "#FFE9AE"))
        + circle(0, 0, 9, down("#F9DC8C", "#DFA73D", "#B97F22"))
        + glyph("crown", "#8A5A14", "#F6D27A", 13, (0, 0.9))
        + glyph("crown", "#FFF3CC", "#C58A2A", 13, (0, 0.2))
        + path("M-7.6 -5.4A9.4 9.4 0 0 1 .6 -9.2", stroke="#FFFFFF", width=1.5, more='opacity=".9"'),
        scale=r / 13,
    )


def crystal(size=26, colour="#3F8CF0"):
    """Three grown points: mana."""

    def point(x, w, top, bottom, lean):
        light, dark = shade(colour, 0.6), shade(colour, -0.3)
        edge = shade(colour, -0.62)
        return group(
            path(
                f"M0 {top}L{w} {top + w * 1.5}V{bottom}L0 {bottom + w * 0.7}L{-w} {bottom}V{top + w * 1.5}z",
                colour,
                edge,
                1,
            )
            + path(f"M0 {top}L{-w} {top + w * 1.5}V{bottom}L{-w * 0.2} {bottom + w * 0.5}V{top + w * 1.7}z", light)
            + path(f"M0 {top}L{w} {top + w * 1.5}V{bottom}L{w * 0.5} {bottom + w * 0.3}V{top + w * 1.7}z", dark),
            (x, 0),
            turn=lean,
        )

    return group(
        point(-6, 3, -5, 8, -16)
        + point(6.4, 3, -3.4, 8, 18)
        + point(0, 4.2, -12, 9.4, 0)
        + path(star(4.6, -8.4, 3.4, 0.7, 4), "#FFFFFF"),
        scale=size / 26,
    )


def orb(size=26, colour="#3FB97C", sign="star"):
    """A glass ball with a sign in it: free experience."""
    return group(
        circle(0, 0, 12.4, shade(colour, -0.6))
        + circle(
            0,
            0,
            11.4,
            round_((shade(colour, 0.75), 0), (colour, 0.55), (shade(colour, -0.35), 1), at=(0.4, 0.32), radius=0.75),
        )
        + glyph(sign, "#FFFFFF", shade(colour, -0.3), 13, (0, 0.6))
        + ellipse(-3.6, -6.4, 4.6, 2.6, "#FFFFFF", 'opacity=".75" transform="rotate(-28 -3.6 -6.4)"')
        + path("M-7.4 6.6A10 10 0 0 0 7.4 6.6", stroke=shade(colour, 0.7), width=1.3, more='opacity=".8"'),
        scale=size / 26,
    )


def brilliant(size=26, colours=("#FF9BE0", "#A77BFF", "#5FC9FF")):
    """The premium stone, cut like a diamond, in the colours of the northern light."""
    a, b, c = colours
    edge = shade(b, -0.6)
    return group(
        path("M-7.4 -9.6H7.4L12.4 -3L0 11.6L-12.4 -3z", b, edge, 1.3)
        + path("M-7.4 -9.6L-12.4 -3H-5.2z", mix(a, "#FFFFFF", 0.55))
        + path("M-7.4 -9.6H0L-5.2 -3z", a)
        + path("M0 -9.6L-5.2 -3H5.2z", mix(a, "#FFFFFF", 0.75))
        + path("M0 -9.6H7.4L5.2 -3z", mix(b, "#FFFFFF", 0.35))
        + path("M7.4 -9.6L12.4 -3H5.2z", c)
        + path("M-12.4 -3H-5.2L0 11.6z", mix(a, b, 0.5))
        + path("M-5.2 -3H5.2L0 11.6z", mix(c, "#FFFFFF", 0.4))
        + path("M5.2 -3H12.4L0 11.6z", shade(b, -0.2))
        + path(star(-8.6, -8.4, 4.4, 0.8, 4), "#FFFFFF"),
        scale=size / 26,
    )


def hearts(size=26):
    """Two hearts: the bond between players."""
    return group(
        glyph("heart", "#FF8FB0", "#8E2F56", 17, (4.6, -2.6), "#6E1F45", 1.1)
        + glyph("heart", "#F0507F", "#8E2F56", 19, (-3, 2.6), "#6E1F45", 1.1),
        scale=size / 26,
    )


def medal(size=26, ribbon="#3561C4", metal=RARITIES[3], sign="star"):
    light, middle, dark = metal
    return group(
        path("M-8.6 -12.4H-1.6L3 -1H-3.4z", ribbon, shade(ribbon, -0.55), 0.9)
        + path("M8.6 -12.4H1.6L-3 -1H3.4z", shade(ribbon, 0.25), shade(ribbon, -0.55), 0.9)
        + circle(0, 4.2, 8.4, down(light, middle, dark), shade(dark, -0.4), 1)
        + circle(0, 4.2, 6.2, middle, light, 0.8)
        + glyph(sign, light, dark, 9.4, (0, 4), shade(dark, -0.2), 0.8),
        scale=size / 26,
    )


def ticket(size=26, colour="#3561C4", sign="skip"):
    d = "M-12 -7.4H12V-2.2A2.4 2.4 0 0 0 12 2.6V7.8H-12V2.6A2.4 2.4 0 0 0 -12 -2.2z"
    return group(
        group(
            path(d, down(shade(colour, 0.35), colour, shade(colour, -0.25)), shade(colour, -0.6), 1.2)
            + path("M-9.4 -5H9.4M-9.4 5.4H9.4", stroke=CREAM, width=0.8, more='opacity=".75"')
            + glyph(sign, "#FFFFFF", shade(colour, -0.3), 11, (0, 0.2)),
            turn=-14,
        ),
        scale=size / 26,
    )


def point_star(size=16, metal=RARITIES[3], lit=None):
    """One star of a rarity: two-toned facets with a dark edge."""
    light, middle, dark = metal
    r = 11
    tips, dents = [], []
    for i in range(5):
        a, b = math.radians(72 * i), math.radians(72 * i + 36)
        tips.append((r * math.sin(a), -r * math.cos(a)))
        dents.append((r * 0.5 * math.sin(b), -r * 0.5 * math.cos(b)))
    facets = "".join(
        path(points([(0, 0), tips[i], dents[i]]), middle) + path(points([(0, 0), tips[i], dents[i - 1]]), lit or light)
        for i in range(5)
    )
    return group(
        path(star(0, 0, r, r * 0.5), shade(dark, -0.55), shade(dark, -0.55), 4) + facets, (0, size * 0.03), size / 26
    )


EMBLEMS = {  # path data within 40 x 40 about the origin
    "shield": "M0 -18.4Q8 -14.4 16.4 -15Q18 9 0 18.6Q-18 9 -16.4 -15Q-8 -14.4 0 -18.4z",
    "hexagon": "M0 -18.6L16.4 -9.4V9.4L0 18.6L-16.4 9.4V-9.4z",
    "round": "M0 -18A18 18 0 1 1 -.01 -18z",
    "square": (
        "M-11.4 -17.4H11.4Q17.4 -17.4 17.4 -11.4V11.4Q17.4 17.4 11.4 17.4H-11.4Q-17.4 17.4 -17.4 11.4V-11.4Q-17.4 -17.4"
        " -11.4 -17.4z"
    ),
    "diamond": "M0 -19L19 0L0 19L-19 0z",
}


def emblem(sign, colour, form="round", size=40.0, scale=0.62, rim=GOLD_DOWN):
    """A sign on a coloured, gold-rimmed plate."""
    d = EMBLEMS[form]
    shine = ellipse(0, -15, 20, 12, "#FFFFFF", 'opacity=".16"')
    return group(
        group(path(d, "#050818", more='opacity=".4"'), (0, 1.1))
        + path(d, rim)
        + group(path(d, shade(colour, -0.62)), scale=0.89)
        + group(path(d, down(shade(colour, 0.3), colour, shade(colour, -0.32))), scale=0.84)
        + f"<g {clip(group(path(d, '#000'), scale=0.84))}>{shine}</g>"
        + glyph(sign, shade(colour, -0.7), shade(colour, -0.7), 40 * scale, (0, 1.1))
        + glyph(sign, "#FFFFFF", shade(colour, -0.35), 40 * scale),
        scale=size / 40,
    )


ROLES = {
    1: ("sword", "#D2503C"),
    2: ("spellblade", "#A048C8"),
    3: ("bow", "#C97A26"),
    4: ("wand", "#5A5AE0"),
    5: ("shield", "#3F7FA8"),
    6: ("ward", "#3C9A94"),
    7: ("heal", "#3FA85C"),
    8: ("horn", "#B89A2E"),
}
ELEMENTS = {
    1: ("fire", "#E2542E"),
    2: ("water", "#2F86DE"),
    3: ("earth", "#A5713A"),
    4: ("wind", "#36A86A"),
    5: ("light", "#E0B02E"),
    6: ("dark", "#7A48B8"),
}
AILMENTS = {
    1: ("poison", "#7E3FB0"),
    2: ("sleep", "#4A5AB8"),
    3: ("silent", "#6A7390"),
    4: ("stun", "#C08A24"),
    5: ("curse", "#8A2E6A"),
    6: ("drops", "#B82E3C"),
    7: ("stone", "#7A7468"),
    8: ("bolt", "#B8A01E"),
}
EQUIPMENT = {1: ("sword", "#A8483C"), 2: ("armor", "#3F6FA8"), 3: ("ring", "#8A52B0"), 91: ("ore", "#4A9470")}
