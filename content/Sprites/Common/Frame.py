"""Windows, plates, rows, fields, sliders: everything that is stretched around texts and lists."""
from kit.skins import *
from kit.things import *

atlas = Atlas("Frame")
NIGHT = down(NAVY, DEEP)


# ---- windows


def window(w, h, r=10, edge=GOLD_DOWN, ground=NIGHT, leaf=24):
    return (
        rect(0, 0, w, h, r, edge)
        + rect(1.5, 1.5, w - 3, h - 3, r - 1.5, "#0A0E22")
        + rect(2.2, 2.2, w - 4.4, h - 4.4, r - 2, ground)
        + rect(7, 7, w - 14, h - 14, r - 5, stroke=LINE, width=1, more='opacity=".32"')
        + (corners(0.8, 0.8, w - 1.6, h - 1.6, leaf) if leaf else "")
    )


atlas.add("window", (100, 100), window(100, 100), 34)
atlas.add("window_plain", (60, 60), window(60, 60, leaf=0), 18)  # without leaves, for small ones
atlas.add("window_bar", (60, 42), window(60, 42, leaf=0), (18, 12))  # for one line of text
GUIDE = down("#3A57A8", "#1E2A62")
atlas.add(
    "window_guide",
    (100, 100),
    window(100, 100, 12, down("#E9F4FF", "#8FB7F0", "#4A6FB8"), GUIDE, 0)
    + "".join(diamond(x, y, 4.4, "#E9F4FF", "#2A4280") for x in (7, 93) for y in (7, 93)),
    24,
)
crest = circle(100, 100, 97, stroke="#FFFFFF", width=1.6) + circle(100, 100, 88, stroke="#FFFFFF", width=0.8)
crest += "".join(group(path("M0 -88V-97", stroke="#FFFFFF", width=1), (100, 100), turn=a) for a in range(0, 360, 10))
crest += path(star(100, 100, 86, 20, 8, 22.5), stroke="#FFFFFF", width=1) + path(star(100, 100, 66, 13, 4), "#FFFFFF")
crest += path("M100 52A48 48 0 1 0 148 100A40 40 0 1 1 100 52z", "#FFFFFF")
atlas.add("window_crest", (200, 200), crest)  # shines faintly through a dialog's window
atlas.add("panel", (40, 40), rect(0.5, 0.5, 39, 39, 7, INK, LINE, 1, 'fill-opacity=".58" stroke-opacity=".3"'), 12)
atlas.add(
    "panel_light",
    (40, 40),
    rect(0.5, 0.5, 39, 39, 7, "#3A4784", LINE, 1, 'fill-opacity=".55" stroke-opacity=".45"'),
    12,
)
atlas.add(
    "panel_bar",
    (60, 38),
    path(cut(0.6, 0.6, 58.8, 36.8, 7), "#11162F", "#C79A4B", 1, 'fill-opacity=".86" stroke-opacity=".5"'),
    14,
)

plate = "M0 0H180L162 34H18z"
atlas.add(
    "title_plate",
    (180, 36),
    path("M2 1H178L160 35.6H20z", "#050818", more='opacity=".45"')
    + path("M0 0H180L162.6 34H17.4z", GOLD_DOWN)
    + path("M3.4 1.4H176.6L161.4 31.4H18.6z", down("#2C3772", "#141A3E"))
    + path("M8 4H172L159 28.8H21z", stroke=LINE, width=0.8, more='opacity=".35"')
    + diamond(20.6, 17, 4)
    + diamond(159.4, 17, 4),
    (40, 4),
)
atlas.add(
    "header_plate",
    (200, 38),
    path("M0 0H200L172 36H0z", across(("#0C1126", 0, 0.96), ("#1A2148", 1, 0.9)))
    + path("M0 36H172L200 0", stroke=GOLD_FLAT, width=1.8)
    + path("M0 32.6H170L194 0", stroke="#F3DDA4", width=0.6, more='opacity=".45"'),
    (12, 4, 44, 4),
)
atlas.add(
    "name_plate",
    (160, 34),
    path("M6 0H160L146 34H0V6Q0 0 6 0z", across(("#0C1126", 0, 0.92), ("#0C1126", 0.7, 0.7), ("#0C1126", 1, 0.25)))
    + rect(0, 32.8, 146, 1.2, fill=across(("#F3DDA4", 0), ("#C79A4B", 0.7), ("#C79A4B", 1, 0.1))),
    (10, 4, 30, 4),
)
atlas.add(
    "ribbon",
    (240, 44),
    path("M0 8H40V42H0L12 25z", down("#3B2777", "#241650"), GOLD_DARK, 0.8)
    + path("M240 8H200V42H240L228 25z", down("#3B2777", "#241650"), GOLD_DARK, 0.8)
    + path("M22 36L40 42V34z", "#12092E")
    + path("M218 36L200 42V34z", "#12092E")
    + rect(22, 0, 196, 36, 2, GOLD_DOWN)
    + rect(23.6, 1.6, 192.8, 32.8, 1.2, down("#8768D8", "#5A3CA8", "#3B2777"))
    + rect(26, 4, 188, 28, 0.6, stroke="#F3DDA4", width=0.7, more='opacity=".6"'),
    (48, 8),
)

talk = ("#0C1126", 0, 0.0), ("#0C1126", 0.12, 0.8), ("#10163A", 1, 0.94)
atlas.add(
    "talk_window",
    (120, 150),
    rect(0, 0, 120, 150, fill=down(*talk))
    + rect(0, 17, 120, 1.4, fill="#C79A4B")
    + rect(0, 20, 120, 0.6, fill="#F3DDA4", more='opacity=".5"'),
    (4, 30, 4, 30),
    full=True,
)
atlas.add("balloon", (60, 60), rect(1.2, 1.2, 57.6, 57.6, 13, down("#FFFFFF", "#E6ECFF"), "#4A5690", 1.8), 18)
atlas.add(
    "balloon_tail",
    (22, 18),
    path("M1 0Q4 10 2.4 17Q14 11 20.6 0", "#E8EDFF", "#4A5690", 1.8) + rect(1.9, -1.4, 18, 2.2, fill="#E8EDFF"),
)

# ---- lists, tabs, fields

ROW = dict(w=80, h=56)


def row(ground, edge, opacity, shine=0.08):
    w, h = ROW["w"], ROW["h"]
    return rect(0.7, 0.7, w - 1.4, h - 1.4, 6, ground, edge, 1.2, f'stroke-opacity="{opacity}"') + path(
        f"M6 2H{w - 6}Q{w - 2} 2 {w - 2} 6V20H2V6Q2 2 6 2z", down(("#FFFFFF", 0, shine * 1.5), ("#FFFFFF", 1, 0))
    )


atlas.add("row", (80, 56), row(down("#2A3568", "#1A2148"), LINE, 0.45), (12, 8, 12, 22))
atlas.add("row_on", (80, 56), row(down("#4A6AC8", "#2A3F8C"), "#F3DDA4", 1, 0.14), (12, 8, 12, 22))
atlas.add("row_read", (80, 56), row(down("#1E2548", "#151A38"), LINE, 0.25, 0.04), (12, 8, 12, 22))
atlas.add(
    "tab",
    (60, 36),
    path("M0 36V8Q0 1 7 1H53Q60 1 60 8V36z", "#6F7FBE")
    + path("M1.2 36V8Q1.2 2.2 7 2.2H53Q58.8 2.2 58.8 8V36z", down("#2A3568", "#181E42")),
    (12, 2, 12, 14),
)
atlas.add(
    "tab_on",
    (60, 36),
    path("M0 36V8Q0 0 7 0H53Q60 0 60 8V36z", GOLD_DOWN)
    + path("M1.7 36V8Q1.7 1.7 7 1.7H53Q58.3 1.7 58.3 8V36z", down("#6E97F0", "#3D63C4", "#26305A"))
    + path("M8 3.4H52", stroke="#FFFFFF", width=1.2, more='opacity=".5"'),
    (12, 2, 12, 14),
)
atlas.add(
    "input",
    (40, 40),
    rect(0.7, 0.7, 38.6, 38.6, 6, down("#070A1A", "#121838"), "#7F8FCC", 1.3, 'stroke-opacity=".75"')
    + path("M6 2.6H34", stroke="#000000", width=2, more='opacity=".5"'),
    12,
)
atlas.add("input_on", (40, 40), rect(1, 1, 38, 38, 6, down("#0C1230", "#18204C"), "#F3DDA4", 1.8), 12)
atlas.add(
    "price_plate",
    (60, 26),
    rect(0.6, 0.6, 58.8, 24.8, 12.4, "#0C1126", "#C79A4B", 1.1, 'fill-opacity=".84" stroke-opacity=".75"'),
    (14, 12),
)  # currencies, amounts

# ---- controls

atlas.add(
    "slider_track",
    (40, 12),
    rect(0.6, 0.6, 38.8, 10.8, 5.4, down("#070A1A", "#1A2148"), "#7F8FCC", 1, 'stroke-opacity=".6"'),
    (8, 5.5),
)
atlas.add("slider_fill", (40, 12), rect(1.4, 1.4, 37.2, 9.2, 4.6, down("#A9C8FF", "#4A7FE8", "#2A4FA8")), (8, 5.5))
atlas.add(
    "slider_knob",
    (34, 36),
    circle(17, 18.6, 16, "#050818", more='opacity=".45"')
    + circle(17, 17, 16, GOLD_DOWN)
    + circle(17, 17, 13.8, down("#5C8DF0", "#223F8C"))
    + diamond(17, 17, 6.4),
)
box = rect(1, 1, 30, 30, 6, GOLD_DOWN) + rect(2.8, 2.8, 26.4, 26.4, 4.6, down("#070A1A", "#1A2148"))
atlas.add("check_box", (32, 32), box)
atlas.add("check_mark", (36, 32), glyph("check", "#7DF0A6", size=34, at=(18, 15), edge="#0B3A22", width=1.6))
atlas.add("radio_ring", (32, 32), circle(16, 16, 15, GOLD_DOWN) + circle(16, 16, 13, down("#070A1A", "#1A2148")))
atlas.add(
    "radio_dot", (18, 18), circle(9, 9, 8.4, round_("#E9FFF2", "#55D98C", "#1E7A4A", at=(0.38, 0.3), radius=0.75))
)
atlas.add("scroll_track", (8, 30), rect(1.4, 0, 5.2, 30, 2.6, INK, more='opacity=".6"'), (3.5, 6))
atlas.add("scroll_bar", (8, 30), rect(1, 0, 6, 30, 3, down("#F3DDA4", "#C79A4B")), (3.5, 6))

atlas.add("gauge", (40, 12), rect(0, 0, 40, 12, 6, GOLD_DOWN) + rect(1.1, 1.1, 37.8, 9.8, 4.9, "#0A0E22"), (8, 5.5))
atlas.add(
    "gauge_thin",
    (24, 8),
    rect(0, 0, 24, 8, 4, "#0C1126") + rect(0.4, 0.4, 23.2, 7.2, 3.6, stroke="#8FA2E0", width=0.8, more='opacity=".5"'),
    (5, 3.5),
)
for name, tones in {
    "green": ("#C4F7DB", "#62C98D", "#2A8A58"),
    "yellow": ("#FFF4B8", "#FFD200", "#C88A00"),
    "red": ("#FFC4C4", "#E24A5A", "#9A1E34"),
    "blue": ("#C4E4FF", "#4C9DF5", "#1F5CB8"),
    "purple": ("#E6D4FF", "#9A6BF0", "#5A34B0"),
    "gold": ("#FFF6D8", "#F0C768", "#B07A22"),
    "white": ("#FFFFFF", "#E4E9F8", "#B4BEDC"),
}.items():
    atlas.add(
        f"fill_{name}",
        (12, 8),
        rect(-2, -1, 16, 10, fill=down(*tones)) + rect(-2, 1.2, 16, 1.6, fill="#FFFFFF", more='opacity=".45"'),
        full=True,
    )

# ---- marks

atlas.add(
    "badge",
    (26, 24),
    rect(0, 1, 26, 23, 11.5, "#050818", more='opacity=".4"')
    + rect(0, 0, 26, 23, 11.5, "#FFFFFF")
    + rect(1.5, 1.5, 23, 20, 10, down("#FF7A80", "#E0304A", "#B01C38")),
    (12, 11),
)
atlas.add("badge_dot", (16, 16), circle(8, 8, 7.6, "#FFFFFF") + circle(8, 8, 6, down("#FF7A80", "#D02440")))
atlas.add(
    "new",
    (44, 20),
    path("M4 0H44L40 20H0z", down("#FFE27A", "#F08A2A", "#C8481E"), "#5A1E0A", 0.9)
    + text(22, 15.4, "NEW", 14, edge="#7A2A0A", width=2.2),
)
atlas.add("dot", (12, 12), circle(6, 6, 4.6, "#3A4478", "#8FA2E0", 1))
atlas.add(
    "dot_on",
    (12, 12),
    circle(6, 6, 5.4, "#F3DDA4", more='opacity=".35"')
    + circle(6, 6, 4.4, round_("#FFFBEA", "#F3C968", "#C79A4B", at=(0.4, 0.35), radius=0.7)),
)
atlas.add(
    "line",
    (300, 10),
    rect(0, 4.4, 300, 1.2, fill=across(("#C79A4B", 0, 0), ("#F3DDA4", 0.3), ("#F3DDA4", 0.7), ("#C79A4B", 1, 0)))
    + diamond(150, 5, 4.4)
    + diamond(138, 5, 2)
    + diamond(162, 5, 2),
)
atlas.add(
    "line_thin", (60, 2), rect(0, 0.5, 60, 1, fill=across(("#8FA2E0", 0, 0), ("#8FA2E0", 0.5, 0.7), ("#8FA2E0", 1, 0)))
)
atlas.add(
    "level_ring",
    (60, 60),
    circle(30, 31, 29, "#050818", more='opacity=".45"')
    + circle(30, 30, 29, GOLD_DOWN)
    + circle(30, 30, 26.4, GOLD_DARK)
    + circle(30, 30, 25.6, round_("#36448A", "#161C3A", at=(0.5, 0.3), radius=0.8))
    + circle(30, 30, 22.6, stroke="#F3DDA4", width=0.8, more='opacity=".5"')
    + "".join(diamond(x, y, 3.6) for x, y in [(30, 2.8), (30, 57.2), (2.8, 30), (57.2, 30)]),
)

# ---- buttons with a sign

for name, sign in [
    ("close", "close"),
    ("help", "help"),
    ("home", "home"),
    ("reload", "reload"),
    ("search", "search"),
    ("edit", "pencil"),
    ("copy", "copy"),
    ("plus", "plus"),
    ("minus", "minus"),
]:
    atlas.add(
        f"button_{name}",
        (40, 40),
        circle(20, 21.2, 17, "#050818", more='opacity=".45"')
        + circle(20, 20, 17, GOLD_DOWN)
        + circle(20, 20, 15, "#0A0E22")
        + circle(20, 20, 14.4, down("#3A4784", "#1A2148"))
        + glyph(sign, CREAM, size=17, at=(20, 20)),
    )
atlas.add(
    "button_back",
    (56, 40),
    path("M0 0H56L46 38H0z", "#050818", more='opacity=".01"')
    + glyph("back", GOLD_DOWN, size=27, at=(28, 19), edge="#2A1A08", width=1.5),
)
atlas.add("button_menu", (64, 40), button(64, 40, "dark", 8) + glyph("menu", CREAM, size=25, at=(32, 18.5)))
for name, sign in [("arrow_left", "left"), ("arrow_right", "right")]:
    atlas.add(name, (44, 60), glyph(sign, GOLD_DOWN, size=42, at=(22, 30), edge="#1A1030", width=1.6))

tile = lambda edge, ground, lit: (
    shadow(1, 2, 118, 66, 9, 3)
    + rect(0, 0, 120, 68, 9, edge)
    + rect(1.5, 1.5, 117, 65, 7.6, ground)
    + rect(4, 4, 112, 60, 5.4, stroke=lit, width=0.8, more='opacity=".4"')
)
atlas.add("menu_tile", (120, 72), tile(down("#A8813F", "#6F5124"), down("#2C3772", "#161C3E"), LINE), 16)
atlas.add("menu_tile_on", (120, 72), tile(GOLD_DOWN, down("#5B7FE0", "#2C3F8C"), "#FFFFFF"), 16)
atlas.add(
    "bar_top",
    (40, 44),
    rect(-2, -2, 44, 44, fill=down(("#0C1126", 0, 0.94), ("#141A3C", 1, 0.82), box=(0, 42)))
    + rect(-2, 41.4, 44, 1.6, fill="#C79A4B")
    + rect(-2, 43, 44, 1, fill="#050818", more='opacity=".4"'),
    (2, 4, 2, 8),
    full=True,
)
atlas.add(
    "bar_bottom",
    (40, 74),
    rect(-2, 2, 44, 76, fill=down(("#141A3C", 0, 0.88), ("#0C1126", 1, 0.96), box=(2, 74)))
    + rect(-2, 0.6, 44, 1.6, fill="#F3DDA4")
    + rect(-2, 2.4, 44, 0.8, fill="#8A6226"),
    (2, 8, 2, 8),
    full=True,
)
hole = "M0 0H120V80H0zM3 3V77H117V3z"
atlas.add(
    "picture_frame",
    (120, 80),
    path(hole, GOLD_DOWN, more='fill-rule="evenodd"')
    + rect(3, 3, 114, 74, stroke=GOLD_DARK, width=0.9)
    + rect(0.5, 0.5, 119, 79, stroke=GOLD_DARK, width=0.8)
    + corners(0.6, 0.6, 118.8, 78.8, 17),
    22,
)
atlas.add(
    "guide_frame",
    (60, 60),
    rect(4, 4, 52, 52, 9, stroke="#FFE27A", width=7, more='opacity=".3"')
    + rect(4, 4, 52, 52, 9, stroke="#FFF6D0", width=3),
    18,
)
atlas.add(
    "guide_arrow",
    (52, 60),
    glyph("down", down("#FFF3B8", "#FFC23C", "#F07A1E"), size=50, at=(26, 29), edge="#5A1E0A", width=1.6),
)

# ---- plain pieces: darkening, fading

atlas.add("white", (8, 8), rect(-2, -2, 12, 12, fill="#FFFFFF"), full=True)
for name, ends in {
    "fade_down": (0, 0, 0, 1),
    "fade_up": (0, 1, 0, 0),
    "fade_right": (0, 0, 1, 0),
    "fade_left": (1, 0, 0, 0),
}.items():  # white where they begin, to be tinted
    atlas.add(
        name,
        (64, 64),
        rect(-1, -1, 66, 66, fill=line(*ends, *[("#FFFFFF", i / 8, (1 - i / 8) ** 1.6) for i in range(9)])),
        full=True,
    )

DRAWINGS = [atlas]
