"""The skins of all common buttons. Those named btns_ are stretched to their button, the others keep their size."""
import math

from kit.skins import *

atlas = Atlas("ButtonAtlas")
HEIGHT = 36  # of a common button

RADIUS = {"ss": 5, "s": 6, "ms": 6.5, "m": 7, "l": 8, "ll": 9}


def stretched(name, body, left, top=None):
    """Drawn 2 * left + 20 wide, so that its middle can be stretched."""
    top = left if top is None else top
    atlas.add(name, (2 * left + 20, HEIGHT), body, (left, top, left, top))


def ornate(skin, r, leaf, face=glass):
    """Gold leaves in the corners, on glass or on stone."""

    def draw(w, h):
        h -= 3
        return (
            shadow(0.5, 1, w - 1, h, r)
            + rect(0, 0, w, h, r, GOLD_DOWN)
            + rect(1.4, 1.4, w - 2.8, h - 2.8, r - 1.4, GOLD_DARK)
            + face(2, 2, w - 4, h - 4, r - 2, skin)
            + corners(0.4, 0.4, w - 0.8, h - 0.8, leaf)
        )

    return draw


def short_marble(x, y, w, h, r, skin):
    return marble(x, y, w, h, r, skin, seed=int(r * 2), ends=r + 6)


def stone(skin, r):
    def draw(w, h):
        h -= 3
        return (
            shadow(0.5, 1, w - 1, h, r)
            + rect(0, 0, w, h, r, GOLD_DOWN)
            + short_marble(1.6, 1.6, w - 3.2, h - 3.2, r - 1.6, skin)
            + rect(4, 4, w - 8, h - 8, max(r - 4, 1), stroke="#F3DDA4", width=0.7, more='opacity=".55"')
        )

    return draw


def plain(skin, r):
    """Quieter than the common one: a thin edge and no gloss."""

    def draw(w, h):
        h -= 3
        lit, upper, middle, lower = SKINS[skin]
        return (
            shadow(0.5, 1, w - 1, h, r)
            + rect(0, 0, w, h, r, GOLD_DOWN)
            + rect(1.2, 1.2, w - 2.4, h - 2.4, r - 1.2, down(upper, middle, lower))
            + rect(1.9, 1.9, w - 3.8, h - 3.8, r - 1.9, stroke=lit, width=0.8, more='opacity=".45"')
        )

    return draw


def selector(skin, r):
    """The buttons of dialogs: the common one with a second, thin gold line."""

    def draw(w, h):
        return button(w, h, skin, r) + rect(
            3.6, 3.6, w - 7.2, h - 10.2, r - 3, stroke="#F3DDA4", width=0.7, more='opacity=".6"'
        )

    return draw


def cosmos(w, h):
    """A window on the night sky."""
    h -= 4
    sky = rect(2, 2, w - 4, h - 4, 10, line(0, 0, 1, 1, "#5A6FE0", "#3A3A9E", "#2A1F66", "#6B3F9E"))
    veil = ellipse(
        w * 0.72, h * 0.45, w * 0.32, h * 0.42, round_(("#E58BD8", 0, 0.6), ("#8B6BFF", 0.6, 0.25), ("#8B6BFF", 1, 0))
    ) + ellipse(w * 0.25, h * 0.7, w * 0.3, h * 0.45, round_(("#6FD3FF", 0, 0.5), ("#4F8BFF", 1, 0)))
    stars = "".join(
        circle(
            8 + (i * 61.7) % (w - 16),
            6 + (i * 23.3) % (h - 12),
            0.5 + (i % 4) * 0.25,
            "#FFFFFF",
            more=f'opacity="{0.45 + (i % 5) * 0.12:g}"',
        )
        for i in range(46)
    )
    bright = "".join(
        path(star(x, y, s, s * 0.16, 4), "#FFFFFF")
        for x, y, s in [
            (w * 0.1, h * 0.32, 6),
            (w * 0.88, h * 0.3, 7),
            (w * 0.8, h * 0.74, 4),
            (w * 0.2, h * 0.76, 3.5),
        ]
    )
    shine = ellipse(w / 2, -h * 0.1, w * 0.6, h * 0.45, "#FFFFFF", 'opacity=".13"')
    orbit = "".join(
        ellipse(w / 2, h / 2, w * f, h * f * 1.1, more=f'stroke="#CFE0FF" stroke-width=".8" opacity="{o}"')
        for f, o in [(0.36, 0.35), (0.46, 0.2)]
    )
    return (
        shadow(0.5, 1, w - 1, h, 12, 3.5)
        + rect(0, 0, w, h, 12, GOLD_DOWN)
        + rect(1.4, 1.4, w - 2.8, h - 2.8, 10.6, "#0E1238")
        + sky
        + f"<g {clip(rect(2, 2, w - 4, h - 4, 10, '#000'))}>{veil}{orbit}{stars}{bright}{shine}</g>"
        + corners(0.6, 0.6, w - 1.2, h - 1.2, 22)
    )


def crystal(w, h):
    """Facets of a purple stone."""
    h -= 3
    c = 13
    facets = ""
    rows = [(0, c), (c, w * 0.34), (w * 0.34, w * 0.66), (w * 0.66, w - c), (w - c, w)]
    tones = ["#C9B1FF", "#8E6BE2", "#7A58D2", "#6A49C2", "#543799"]
    lows = ["#5A3BA6", "#4D3196", "#452B8A", "#3B2479", "#331E6B"]
    for (a, b), tone, low in zip(rows, tones, lows):
        facets += path(
            points([(a, 0), (b, 0), (b - (3 if b < w else 0), h * 0.52), (a - (3 if a else 0), h * 0.52)]), tone
        )
        facets += path(
            points([(a - (3 if a else 0), h * 0.52), (b - (3 if b < w else 0), h * 0.52), (b, h), (a, h)]), low
        )
    shine = path(f"M0 0H{w}V{h * 0.3}L0 {h * 0.45}z", "#FFFFFF", more='opacity=".16"')
    return (
        path(cut(0.5, 2.5, w - 1, h, c), "#050818", more='opacity=".4"')
        + path(cut(0, 0, w, h, c), GOLD_DOWN)
        + f"<g {clip(path(cut(2, 2, w - 4, h - 4, c - 1), '#000'))}>{facets}{shine}</g>"
        + path(cut(2.6, 2.6, w - 5.2, h - 5.2, c - 1.4), stroke="#E9DCFF", width=0.9, more='opacity=".7"')
    )


atlas.add("btn_cosmo_ll", (290, 84), cosmos(290, 84))
atlas.add("btn_crystal_purple", (160, 52), crystal(160, 52))
atlas.add("btn_decoration_ll", (290, 72), ornate("blue", 11, 24)(290, 72))
for name, skin, w, h in [
    ("btn_marble_ll", "blue", 290, 72),
    ("btn_marble_long_l", "blue", 360, 56),
    ("btn_marble_long_m", "blue", 300, 50),
    ("btn_marble_long_s", "blue", 240, 44),
    ("btn_marble_long", "blue", 320, 48),
    ("btn_marble_pr_long_l", "purple", 360, 56),
    ("btn_marble_purple", "purple", 180, 56),
    ("btn_marble_short", "blue", 110, 44),
    ("btn_marble", "blue", 180, 56),
]:
    atlas.add(name, (w, h), ornate(skin, 9, min(h * 0.34, 20), marble)(w, h))

for family, skin, sizes, draw in [
    ("btns_common_blue", "blue", "l m s", lambda skin, r: lambda w, h: button(w, h, skin, r)),
    ("btns_common_dp", "dark", "l ll m ms s", lambda skin, r: lambda w, h: button(w, h, skin, r)),
    ("btns_decoration", "blue", "l m", lambda skin, r: ornate(skin, r, r + 5)),
    ("btns_marble_deco", "blue", "l ll m ms", lambda skin, r: ornate(skin, r, r + 4, short_marble)),
    ("btns_marble_deco_p", "purple", "l ll", lambda skin, r: ornate(skin, r, r + 4, short_marble)),
    ("btns_marble_deco", "blue", "s ss", lambda skin, r: ornate(skin, r, r + 4, short_marble)),
    ("btns_marble", "blue", "m_long", stone),
    ("btns_marble", "purple", "m_p_long", stone),
    ("btns_marble", "blue", "m s_long s", stone),
    ("btns_normal_blue", "blue", "m s", plain),
    ("btns_normal_deco", "plain", "l m s", lambda skin, r: ornate(skin, r, r + 4)),
    ("btns_normal_dkpurple", "dark", "m s", plain),
    ("btns_normal", "plain", "l ll m ms s", plain),
    ("btns_normal_purple", "purple", "l m s", plain),
    ("btns_normal_red", "red", "l m s", plain),
    ("btns_selector_blue", "blue", "l m s", selector),
    ("btns_selector_eg", "green", "m s", selector),
    ("btns_selector_red", "red", "l m s", selector),
]:
    for size in sizes.split():
        r = RADIUS[size.split("_")[0]]
        left = math.ceil(r + 6)
        stretched(f"{family}_{size}", draw(skin, r)(2 * left + 20, HEIGHT), left, 13)

DRAWINGS = [atlas]
