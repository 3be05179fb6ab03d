"""The volume sliders of the settings."""
from kit.skins import *
from kit.things import *

atlas = Atlas("SettingAtlas")
for lit in range(1, 11):
    steps = "".join(
        rect(
            22 * i + 1,
            1,
            20,
            12,
            3,
            down("#BFF7D8", "#46C384", "#1E7A52") if i < lit else "#1A2148",
            "#0B1026" if i < lit else "#3A4478",
            1,
        )
        for i in range(10)
    )
    atlas.add(f"gage_volume_on{lit}", (220, 14), steps)
for name, skin, sign in [("on", "green", "sound"), ("off", "plain", "mute")]:
    atlas.add(
        f"icon_volume_{name}",
        (36, 36),
        circle(18, 18, 17.4, GOLD_DOWN)
        + circle(18, 18, 15.6, down(*SKINS[skin][1:]))
        + glyph(sign, "#FFFFFF", size=22, at=(18, 18)),
    )
    atlas.add(
        f"tab_volume_{name}",
        (30, 34),
        path("M15 1L29 9V25L15 33L1 25V9z", GOLD_DOWN)
        + path("M15 3.2L27 10.2V23.8L15 30.8L3 23.8V10.2z", down(*SKINS[skin][1:]))
        + path("M11 12V22M15 12V22M19 12V22", stroke="#FFFFFF", width=1.6, more='opacity=".8"'),
    )
# What isn't chosen is light, since the game writes on it in dark grey.
atlas.add("choice", (40, 40), rect(1, 1, 38, 38, 8, down("#C3CBE6", "#8F9AC4"), "#5E6AA0", 1.2), 12)

DRAWINGS = [atlas]
