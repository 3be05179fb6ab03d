"""What stands around the small pictures of units, arms and items: rarity stars and frames."""
from kit.skins import corners
from kit.things import *

atlas = Atlas("IconCharaCommon")
AURORA = ("#FFE3F6", "#B58CFF", "#4A3BC0")  # after a class change

for rarity in range(1, 6):
    for changed in (0, 1):
        pitch, size = 13.2, 17
        stars = "".join(
            group(point_star(size, AURORA if changed else RARITIES[3]), (size / 2 + pitch * i, size / 2))
            for i in range(rarity)
        )
        atlas.add(f"rare_{rarity}_{changed}", (size + pitch * (rarity - 1), size), stars)


def frame(metal, size=88):
    """A metal edge of 3 around a hole."""
    light, middle, dark = metal
    hole = (
        f"M6 0H{size - 6}Q{size} 0 {size} 6V{size - 6}Q{size} {size} {size - 6} {size}H6Q0 {size} 0 {size - 6}V6Q0 0 6"
        f" 0zM7 3.4Q3.4 3.4 3.4 7V{size - 7}Q3.4 {size - 3.4} 7"
        f" {size - 3.4}H{size - 7}Q{size - 3.4} {size - 3.4} {size - 3.4} {size - 7}V7Q{size - 3.4} 3.4 {size - 7} 3.4z"
    )
    return (
        path(
            hole,
            line(0, 0, 1, 1, (light, 0), (middle, 0.35), (dark, 0.62), (middle, 0.85), (light, 1)),
            more='fill-rule="evenodd"',
        )
        + rect(0.5, 0.5, size - 1, size - 1, 5.6, stroke=shade(dark, -0.5), width=1)
        + rect(3.4, 3.4, size - 6.8, size - 6.8, 3.4, stroke=shade(dark, -0.5), width=0.9)
        + rect(1.5, 1.5, size - 3, size - 3, 4.8, stroke=light, width=0.8, more='opacity=".8"')
    )


def ground(colour, size=88):
    """Lies below the picture."""
    return rect(1, 1, size - 2, size - 2, 5.4, down(mix(colour, DEEP, 0.35), mix(colour, DEEP, 0.78))) + rect(
        1, 1, size - 2, size - 2, 5.4, round_((colour, 0, 0.55), (colour, 1, 0), at=(0.5, 0.35), radius=0.6)
    )


for rarity, metal in RARITIES.items():
    atlas.add(f"frame_{rarity}", (88, 88), frame(metal), (9, 9, 9, 9))
    atlas.add(f"ground_{rarity}", (88, 88), ground(metal[1]), (9, 9, 9, 9))
atlas.add(
    "frame_select",
    (96, 96),
    rect(2.5, 2.5, 91, 91, 9, stroke="#FFE27A", width=5, more='opacity=".35"')
    + rect(3, 3, 90, 90, 8, stroke="#FFF3C4", width=2.6)
    + corners(1.5, 1.5, 93, 93, 15),
    (18, 18, 18, 18),
)
empty = rect(1, 1, 86, 86, 5.4, down("#232B55", "#12172F"), "#6F7FBE", 1.2) + rect(
    5, 5, 78, 78, 3, stroke="#6F7FBE", width=0.8, more='opacity=".4"'
)
atlas.add("frame_empty", (88, 88), empty, (9, 9, 9, 9))
for name, mark in [
    ("empty_unit", "unit"),
    ("empty_weapon", "sword"),
    ("empty_armor", "armor"),
    ("empty_accessory", "ring"),
    ("empty_item", "present"),
]:
    atlas.add(name, (88, 88), empty + glyph(mark, "#5A68A4", "#2A3464", 40, (44, 44)))
atlas.add("frame_mini", (30, 30), circle(15, 15, 14.4, GOLD_DOWN) + circle(15, 15, 12.8, DEEP))
atlas.add(
    "mark_add",
    (40, 40),
    circle(20, 20, 18, down("#5C8DF0", "#223F8C"), "#F3DDA4", 2) + glyph("plus", "#FFFFFF", size=24, at=(20, 20)),
)
atlas.add(
    "mark_lock", (24, 24), circle(12, 12, 11.4, INK, "#C79A4B", 1.1) + glyph("lock", CREAM, size=14, at=(12, 11.6))
)
atlas.add(
    "mark_select",
    (36, 36),
    circle(18, 18.8, 16.6, "#050818", more='opacity=".5"')
    + circle(18, 18, 16.6, "#FFFFFF")
    + circle(18, 18, 14.6, down("#7BE0A0", "#2A9A5A"))
    + glyph("check", "#FFFFFF", size=20, at=(18, 18)),
)

DRAWINGS = [atlas]
