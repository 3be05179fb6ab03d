"""The small parts over and beside a battle: HP bars, icons of the order of turns, name plates, the wait's clock."""
from kit.skins import *

atlas = Atlas("Widgets")
SIDES = {"player": SKINS["blue"], "enemy": SKINS["red"]}

# ---- HP bars. The battle's bar is grey and gets its colour from code.

atlas.add("hp_base", (24, 12), rect(0, 0, 24, 12, 3.5, down("#05081A", "#1A2148")), (5, 4))
atlas.add(
    "hp_frame",
    (24, 12),
    rect(0.9, 0.9, 22.2, 10.2, 3, stroke=INK, width=1.8) + rect(0.9, 0.9, 22.2, 10.2, 3, stroke="#C9D4F5", width=0.8),
    (5, 4),
)
atlas.add("hp_frame_gold", (24, 12), rect(0.9, 0.9, 22.2, 10.2, 3, stroke=GOLD_FLAT, width=1.6), (5, 4))
horn = path("M13 4.6L6 .8L7.6 6L.8 10L7.6 14L6 19.2L13 15.4z", GOLD_DOWN, GOLD_DARK, 0.8) + diamond(8, 10, 2.4, "#FF5A6A")
atlas.add(
    "hp_frame_boss",
    (44, 20),
    rect(10.6, 4.6, 22.8, 10.8, 2.6, stroke=GOLD_DARK, width=3)
    + group(horn, (-0.4, 0), (0.92, 1))
    + group(horn, (44.4, 0), (-0.92, 1))
    + rect(10.6, 4.6, 22.8, 10.8, 2.6, stroke=GOLD_FLAT, width=1.6),
    (15, 8),
)
atlas.add("hp_bar", (12, 8), rect(-2, -1, 16, 10, fill=down("#FFFFFF", "#DADADA", "#989898")), full=True)

# ---- the order of turns. Faces have grounds of their own, so the side's colour lies over their rim.

for side, (lit, upper, middle, lower) in SIDES.items():
    atlas.add(
        f"order_{side}",
        (64, 64),
        rect(4, 4, 56, 56, 5, down((middle, 0.6, 0), (middle, 1, 0.85)))
        + rect(5, 5, 54, 54, 5, stroke=down(upper, middle), width=5.6),
    )
atlas.add(
    "order_frame",
    (64, 64),
    rect(1.8, 1.8, 60.4, 60.4, 7.4, stroke=GOLD_DARK, width=3.2) + rect(1.8, 1.8, 60.4, 60.4, 7.4, stroke=GOLD_DOWN, width=2),
)
atlas.add(
    "order_glow",
    (84, 84),
    "".join(rect(12, 12, 60, 60, 8, stroke="#FFFFFF", width=w, more='opacity=".16"') for w in range(3, 22, 2)),
)

# ---- plates


def fading(colour, opacity=1.0):
    """Clear at both ends."""
    return across((colour, 0, 0), (colour, 0.18, opacity), (colour, 0.82, opacity), (colour, 1, 0))


def name_plate(colour, ends):
    return (
        rect(0, 4, 440, 48, fill=fading(colour, 0.92))
        + rect(0, 4, 440, 18, fill=fading("#FFFFFF", 0.09))
        + "".join(rect(0, y, 440, 1.6, fill=fading("#F3DDA4")) for y in (3.2, 51.2))
        + "".join(ends(x) for x in (52, 388))
    )


atlas.add("name_command", (440, 56), name_plate(DEEP, lambda x: diamond(x, 28, 5)))
atlas.add("name_special", (440, 56), name_plate("#6F1E41", lambda x: gem(x, 28, 8, "#FFD25A") + diamond(x, 4, 3.6) + diamond(x, 52, 3.6)))

for side, (lit, upper, middle, lower) in SIDES.items():
    plate = rect(0, 2, 220, 40, fill=across((lower, 0, 0.96), (lower, 0.7, 0.88), (lower, 1, 0))) + "".join(
        rect(0, y, 220, 1.4, fill=across(("#F3DDA4", 0.6), ("#F3DDA4", 1, 0))) for y in (1.4, 41.2)
    )
    plate += rect(0, 2.8, 44, 38.4, fill=down(upper, middle))
    atlas.add(f"passive_{side}", (220, 44), group(plate, (220, 0), (-1, 1)) if side == "player" else plate)

# ---- the wait's clock

ticks = "".join(group(rect(-0.7, -27, 1.4, 4.6, 0.5, CREAM), (32, 32), turn=36 * i) for i in range(10))
atlas.add("clock_face", (64, 64), circle(32, 32, 31, GOLD_DOWN) + circle(32, 32, 28.6, down(NAVY, INK)) + ticks)
atlas.add("clock_disc", (44, 44), circle(22, 22, 21.5, "#FFFFFF"))
atlas.add("clock_hand", (12, 56), path("M6 1L8.6 28H3.4z", "#FFFFFF", INK, 0.8) + circle(6, 28, 4, "#FFFFFF", INK, 0.8))

DRAWINGS = [atlas]
