"""Small pictures that code asks for by name: currencies, arms types, sort arrows, selection numbers."""
from kit.goods import GOODS
from kit.skins import button
from kit.things import *

atlas = Atlas("CommonUIAtlas")

# The ends of the names are item ids.
for item, thing in {
    **{item: group(thing, scale=0.33) for item, thing in GOODS.items()},
    101000001: coin(),
    101000002: crystal(),
    101000003: orb(),
    101000007: hearts(),
    101000012: ticket(colour="#2F7FC8", sign="skip"),
    104000001: brilliant(colours=("#FFC98B", "#F07BB0", "#B98BFF")),
    104000002: brilliant(),
}.items():
    atlas.add(f"mini_item_icon_{item}", (28, 28), group(thing, (14, 14)))

for kind, (name, colour) in EQUIPMENT.items():
    atlas.add(f"equip_00{kind}", (26, 26), group(emblem(name, colour, "square", 25, 0.66), (13, 13)))
    atlas.add(f"equip_large_00{kind}", (48, 48), group(emblem(name, colour, "square", 47, 0.66), (24, 24)))

for name, up in [("cursor_l", True), ("cursor_r", False)]:  # ascending, descending
    bars = "".join(rect(9, 8 + 6 * i, 4 + 4.4 * (i if up else 2 - i), 3.4, 1.2, CREAM) for i in range(3))
    atlas.add(
        name, (40, 36), button(40, 36, "blue") + bars + glyph("up" if up else "down", CREAM, size=13, at=(28.6, 16.4))
    )

for number in range(1, 11):
    atlas.add(
        f"icon_select_{number}",
        (30, 30),
        circle(15, 15.8, 14, "#050818", more='opacity=".45"')
        + circle(15, 15, 14, GOLD_DOWN)
        + circle(15, 15, 12.2, down("#5C8DF0", "#223F8C"))
        + text(15, 21, number, 17 if number < 10 else 15, edge="#0B1026", width=2),
    )

DRAWINGS = [atlas]
