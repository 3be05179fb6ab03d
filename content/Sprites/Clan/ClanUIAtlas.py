"""Ranks within a clan, what its buildings give, and the places of the clan war."""
from kit.skins import *
from kit.things import *

atlas = Atlas("ClanUIAtlas")
for name, metal, sign in [("icon_leader", RARITIES[3], "crown"), ("icon_subleader", RARITIES[2], "star")]:
    atlas.add(
        name,
        (34, 30),
        path("M3 2H31V19L17 28L3 19z", down(*metal), shade(metal[2], -0.5), 1.3)
        + path("M6 5H28V17.6L17 24.6L6 17.6z", down("#3561C4", "#223F8C"))
        + glyph(sign, metal[0], metal[2], 16, (17, 13), shade("#223F8C", -0.6), 1.1),
    )

for number, thing in enumerate(
    [
        orb(34),
        coin(34),
        crystal(34),
        glyph("heart", "#F0507F", "#8E2F56", 34, edge="#5E1735", width=1.2),
        glyph("swords", "#F6E7C1", "#A8483C", 34, edge="#4A1F1A", width=1.2),
        glyph("shield", "#A9CCF5", "#2F6FB0", 34, edge="#143056", width=1.2),
    ],
    1,
):
    atlas.add(
        f"invest_status_{number}",
        (52, 52),
        path(cut(1, 1, 50, 50, 9), GOLD_DOWN)
        + path(cut(2.8, 2.8, 46.4, 46.4, 8.2), down(NAVY, DEEP))
        + group(thing, (26, 26)),
    )


def place(words, metal):
    light, middle, dark = metal
    branch = path("M4 26A28 26 0 0 0 22 -17", stroke=middle, width=1.6)
    for i, a in enumerate(math.radians(d) for d in (70, 48, 26, 4, -18, -38)):
        for lean in (34, -30):
            leaf = path("M0 0Q5 -4.4 11 -1Q6 3 0 0z", middle if lean > 0 else light, shade(dark, -0.4), 0.7)
            branch += group(leaf, (28 * math.cos(a), 26 * math.sin(a)), turn=math.degrees(a) - 90 + lean)
    leaves = group(branch, (60, 30)) + group(branch, (60, 30), (-1, 1))
    return (
        leaves
        + circle(60, 30, 21, down(light, middle, dark), shade(dark, -0.5), 1.2)
        + circle(60, 30, 17.4, down("#26305A", "#161C3A"))
        + text(60, 37.6, words, 21, light, SERIF, edge=shade(dark, -0.6), width=2.4)
    )


for name, words, metal in [
    ("1st_team", "1", RARITIES[3]),
    ("2nd_team", "2", RARITIES[2]),
    ("3rd_team", "3", RARITIES[1]),
    ("empty_team", "–", ("#C9CFEE", "#7A84AE", "#444C74")),
]:
    atlas.add(name, (120, 62), place(words, metal))

DRAWINGS = [atlas]
