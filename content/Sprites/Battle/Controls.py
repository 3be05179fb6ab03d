"""What the player presses and reads in a battle: commands, the three buttons at the top, arrows, panels."""
from kit.glyphs import glyph
from kit.skins import *

atlas = Atlas("Controls")
SILVER = down(("#FFFFFF", 0.45), ("#C8CEE4", 1))


def captioned(size, skin, words, font_size):
    w, h = size
    return button(w, h, skin) + text(w / 2, (h - 3) / 2 + font_size * 0.36, words, font_size, SILVER, edge="#0B1026", width=3)


for name, skin, words in [
    ("auto_off", "dark", "AUTO"),
    ("auto_on", "red", "AUTO"),
    ("speed_1", "plain", "×1"),
    ("speed_2", "blue", "×1.75"),
    ("speed_3", "purple", "×2.5"),
]:
    atlas.add(name, (76, 42), captioned((76, 42), skin, words, 16))
atlas.add("menu", (88, 42), captioned((88, 42), "green", "メニュー", 16))

# ---- commands


def medallion(skin, ornate=False):
    """80 units wide. The ornate one, for secret skills, has the points of a star around it."""
    lit, upper, middle, lower = SKINS[skin]
    r = 32 if ornate else 35
    points_ = path(star(40, 40, 39.4, 31, 12), GOLD_DOWN, GOLD_DARK, 0.8) if ornate else ""
    return (
        circle(40, 42.5, r + 1.6, "#050818", more='opacity=".45"')
        + points_
        + circle(40, 40, r + 0.8, GOLD_DARK)
        + circle(40, 40, r, GOLD_DOWN)
        + circle(40, 40, r - 2.6, lower)
        + circle(40, 40, r - 3.4, down((upper, 0), (middle, 0.5), (lower, 0.92), (mix(lower, middle, 0.5), 1)))
        + circle(40, 40, r - 4, stroke=lit, more='opacity=".4"')
        + f"<g {clip(circle(40, 40, r - 5, '#000'))}>"
        + ellipse(40, 16, 36, 20, down(("#FFFFFF", 0, 0.42), ("#FFFFFF", 1, 0.08)))
        + "</g>"
    )


def sign_on(skin, name, size, y=40):
    return glyph(name, SILVER, SKINS[skin][2], size, (40, y), shade(SKINS[skin][3], -0.5), 1.0)


def lettered(skin, name, words):
    return medallion(skin) + sign_on(skin, name, 30, 29) + text(40, 61, words, 17, SILVER, edge="#0B1026", width=3)


atlas.add("command_normal", (80, 80), lettered("blue", "sword", "攻撃"))
atlas.add("command_wait", (80, 80), lettered("plain", "hourglass", "待機"))
for name, skin, sign in [("heal", "green", "heal"), ("support", "blue", "banner"), ("patk", "red", "swords"), ("matk", "purple", "staff")]:
    atlas.add(f"command_{name}", (80, 80), medallion(skin) + sign_on(skin, sign, 40))
    atlas.add(f"secret_{name}", (80, 80), medallion(skin, True) + sign_on(skin, sign, 37))
atlas.add("flick", (80, 80), medallion("dark") + sign_on("dark", "exchange", 42))

rim = circle(11, 11, 10.4, GOLD_DOWN)
atlas.add("target_single", (22, 22), rim + circle(11, 11, 9.2, NAVY) + glyph("target", "#FFFFFF", NAVY, 14, (11, 11)))
atlas.add("target_all", (22, 22), rim + circle(11, 11, 9.2, "#B03A50") + text(11, 15.4, "全", 12))
atlas.add("recast", (32, 32), circle(16, 16, 15.4, GOLD_DOWN) + circle(16, 16, 14, INK))

# ---- arrows over units and cells


def arrow(light, colour, dark):
    shape = "M32 60L6 24H20V5H44V24H58z"
    return path(shape, "#FFFFFF", "#FFFFFF", 8) + path(shape, down(light, colour, dark), dark, 2.4)


atlas.add("arrow_rival", (64, 66), arrow("#FFC0C4", "#F0485C", "#8A1A30"))
atlas.add("arrow_ally", (64, 66), arrow("#C4F7DB", "#46C986", "#1A6A46"))
atlas.add("arrow_active", (64, 66), arrow("#C4E4FF", "#4C9DF5", "#1F4CA8"))
atlas.add("arrow_map", (64, 66), arrow("#FFF6C0", "#FFC23C", "#A8560E"))

# ---- panels

for name, colour in [("none", "#4A5A8E"), ("player", "#3561C4"), ("enemy", "#B03A50")]:
    atlas.add(
        f"band_{name}",
        (204, 60),
        rect(0.6, 0.6, 202.8, 58.8, 7, down(shade(colour, -0.2), shade(colour, -0.72)), GOLD_DOWN, 1.2)
        + rect(3, 3, 198, 22, 5, "#FFFFFF", more='opacity=".1"'),
    )
for name, colour, words in [("resist", "#8FD0FF", "耐性"), ("weak", "#FFD200", "弱点")]:
    atlas.add(name, (48, 24), text(24, 18.6, words, 18, colour, edge="#0B1026", width=3))
atlas.add(
    "treasure",
    (26, 26),
    path("M2.5 12Q2.5 4 9 4H17Q23.5 4 23.5 12V22H2.5z", down("#C8763C", "#7A3E1C"), GOLD_DARK, 1.2)
    + path("M3 12.4H23M7.4 4.8V21.4M18.6 4.8V21.4", stroke="#F0C768", width=2)
    + rect(10.4, 10, 5.2, 6.4, 1.2, GOLD_DOWN, GOLD_DARK, 0.7),
)

DRAWINGS = [atlas]
