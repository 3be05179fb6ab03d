"""The states of units in battle. The number of turns is written into the lower end, so that stays dark and free."""
from kit.things import *

atlas = Atlas("UnitStatusIconAtlas")
GOOD, BAD = "#2F7FD8", "#B8384E"
ARROW = "M0 -5.6L5.4 .2H2.4V5.2H-2.4V.2H-5.4z"


def tag(sign, colour, arrow=0):
    """33 x 42: a coloured flag with a sign, and an arrow up or down for what rises or falls."""
    d = "M4 1H29Q32 1 32 4V38Q32 41 29 41H4Q1 41 1 38V4Q1 1 4 1z"
    light, dark = shade(colour, 0.4), shade(colour, -0.5)
    body = (
        path(d, dark)
        + path("M4.4 2.4H28.6Q30.6 2.4 30.6 4.4V28H2.4V4.4Q2.4 2.4 4.4 2.4z", down(light, colour, shade(colour, -0.2)))
        + path("M4.4 2.4H28.6Q30.6 2.4 30.6 4.4V10Q16 14 2.4 10V4.4Q2.4 2.4 4.4 2.4z", "#FFFFFF", more='opacity=".16"')
        + rect(2.4, 28, 28.2, 11.4, 1.6, INK, more='opacity=".82"')
        + path("M2.4 28H30.6", stroke=light, width=0.8)
        + path(d, stroke=light, width=1.1)
    )
    x = 13.6 if arrow else 16.5
    body += glyph(sign, dark, dark, 21, (x, 16)) + glyph(sign, "#FFFFFF", dark, 21, (x, 15.2))
    if arrow:
        body += group(path(ARROW, "#FFE27A" if arrow > 0 else "#FFB4BE", dark, 1.5), (25, 21), (1, arrow))
    return body


STATS = {1: "heart", 2: "sword", 3: "shield", 4: "wand", 5: "ward", 6: "wing", 7: "boot", 8: "heal"}
atlas.add("icon_unit_status_0", (33, 42), tag("star", "#5A668E"))
for number, sign in STATS.items():
    atlas.add(f"icon_unit_status_{11000 + number}", (33, 42), tag(sign, GOOD, 1))
for number, sign, arrow in [(11011, "ground", 1), (11012, "armor", 1)]:
    atlas.add(f"icon_unit_status_{number}", (33, 42), tag(sign, GOOD, arrow))
for number, sign, colour in [
    (12201, "dodge", "#2E9AA8"),
    (12202, "leaf", "#36A05A"),
    (12203, "hidden", "#5A62A8"),
    (12204, "target", "#C8862A"),
    (12206, "barrier", "#2E86C8"),
    (12207, "wall", "#B8922A"),
    (12208, "skull", "#5A7A48"),
    (12209, "doll", "#A8703A"),
]:
    atlas.add(f"icon_unit_status_{number}", (33, 42), tag(sign, colour))
for number, sign in STATS.items():
    atlas.add(f"icon_unit_status_{21000 + number}", (33, 42), tag(sign, BAD, -1))
atlas.add("icon_unit_status_21010", (33, 42), tag("skull", BAD, -1))
for number, sign, colour in [
    (22201, *AILMENTS[3]),
    (22202, *AILMENTS[7]),
    (22203, *AILMENTS[2]),
    (22204, *AILMENTS[8]),
    (22205, *AILMENTS[1]),
    (22206, "skull", "#6A2A9A"),
    (22207, *AILMENTS[4]),
    (22208, *AILMENTS[5]),
    (22209, *AILMENTS[6]),
    (22210, "bomb", "#5A48C8"),
    (22211, "bomb", "#C8482E"),
    (22212, "hourglass", "#4A3A5E"),
    (22301, "no_auto", "#6A6A7E"),
]:
    atlas.add(f"icon_unit_status_{number}", (33, 42), tag(sign, colour))

DRAWINGS = [atlas]
