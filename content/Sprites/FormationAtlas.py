"""Party slots, and the small field that shows where units begin."""
from kit.skins import *
from kit.things import *

atlas = Atlas("FormationAtlas")


def slot(skin, trim):
    lit, upper, middle, lower = SKINS[skin]
    return (
        shadow(1, 2, 158, 294, 9, 3)
        + rect(0, 0, 160, 296, 9, GOLD_DOWN)
        + rect(
            1.8, 1.8, 156.4, 292.4, 7.6, down((mix(middle, NAVY, 0.35), 0), (mix(lower, DEEP, 0.5), 0.55), (DEEP, 1))
        )
        + rect(6, 6, 148, 284, 5, stroke=lit, width=0.9, more='opacity=".4"')
        + path("M6 240H154V285Q154 290 149 290H11Q6 290 6 285z", INK, more='opacity=".45"')
        + path("M6 240H154", stroke=trim, width=1, more='opacity=".8"')
        + corners(0.6, 0.6, 158.8, 294.8, 20)
    )


atlas.add("list_base", (160, 300), slot("blue", "#C79A4B"), (26, 66, 26, 26))
atlas.add("list_base_support", (160, 300), slot("green", "#C79A4B"), (26, 66, 26, 26))
atlas.add("list_leaves", (160, 300), corners(0.6, 0.6, 158.8, 294.8, 20), (26, 66, 26, 26))  # to lie over the unit
for name, colour, edge in [("map_tile_on", "#4C8DF5", "#BFE0FF"), ("map_tile_off", "#232B55", "#4A568E")]:
    atlas.add(
        name,
        (36, 32),
        rect(1, 1, 34, 30, 3, down(shade(colour, 0.18), shade(colour, -0.22)), edge, 1.2, 'stroke-opacity=".75"'),
        (6, 6, 6, 6),
    )
for number in range(1, 6):
    atlas.add(
        f"position_{number}",
        (28, 28),
        circle(14, 14, 13, GOLD_DOWN)
        + circle(14, 14, 11.4, down("#F0A24C", "#B8541E"))
        + text(14, 19.6, number, 16, edge="#4A1F0A", width=2),
    )

DRAWINGS = [atlas]
