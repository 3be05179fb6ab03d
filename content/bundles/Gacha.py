"""Summoning: large pictures, titles and tabs, by the kind of summoning (1 to 3) or by its own number."""
from kit.posters import *
from kit.skins import button

SIZE = 640, 360
KINDS = {  # place, people, title, words below, name on the tab, colour of the tab
    1: (
        halls.gacha(),
        [(8000, 134, 120, 0.95), (4000, 520, 120, 0.95), (1000, 290, 116, 1.12, "smile")],
        "星灯りの召喚",
        "王国のどこかで、灯りを待つ仲間へ",
        "召喚",
        "purple",
    ),
    2: (
        night.rooftops(),
        [(2000, 190, 120, 1.0, "smile"), (13000, 470, 124, 0.96), (7000, 330, 126, 1.05, "smile", 0.5, False)],
        "絆の召喚",
        "助け合って貯めた絆ptで",
        "絆召喚",
        "red",
    ),
    3: (halls.clan(), [(950000, 320, 118, 1.12, "smile")], "チケット召喚", "鈴を鳴らすと、だれかが来る", "チケット", "green"),
    1001: (
        halls.gacha(),
        [(14000, 130, 130, 0.96, "smile"), (12000, 500, 116, 0.96), (1000, 290, 116, 1.12, "smile")],
        "星灯りの召喚",
        "いつでも呼べる仲間や装備",
        "星灯り",
        "purple",
    ),
    1002: (
        view(observatory),
        [(6000, 440, 114, 1.08), (5000, 210, 116, 1.12, "smile")],
        "瑠璃と墨の夜",
        "ルリネとヨミカの出現率アップ",
        "瑠璃と墨",
        "blue",
    ),
    1003: (
        view(snowfield),
        [(49000, 180, 124, 1.0, "resolve"), (48000, 470, 146, 0.94, "smile"), (47000, 325, 130, 1.0, "resolve")],
        "霜月騎士団",
        "北の砦から三人の騎士",
        "霜月",
        "blue",
    ),
    2001: (
        night.rooftops(),
        [(2000, 190, 120, 1.0, "smile"), (13000, 470, 124, 0.96), (7000, 330, 126, 1.05, "smile", 0.5, False)],
        "絆の召喚",
        "助け合って貯めた絆ptで",
        "絆召喚",
        "red",
    ),
    3001: (halls.clan(), [(950000, 320, 118, 1.12, "smile")], "鈴の召喚", "召喚の鈴一つで仲間が一人", "仲間の鈴", "green"),
    3002: (view(training), [(15000, 320, 118, 1.12, "smile")], "鍛冶の召喚", "鍛冶の鈴一つで装備が一つ", "装備の鈴", "green"),
}


def tab(words, skin, lit):
    size = fitting(words, 130, 20)
    body = button(160, 52, skin if lit else "dark") + text(
        80, 25 + size * 0.36, words, size, "#FFFFFF" if lit else "#B8BCDC", SANS, edge="#0C1126", width=3
    )
    return body + (path("M10 4H150", stroke="#FFFFFF", width=2, more='opacity=".7"') if lit else "")


def title(words):
    """420 x 74."""
    size = fitting(words, 320, 40)
    wing = path("M0 0C30 -8 44 -8 70 -2C50 2 40 6 0 4z", GOLD_DOWN, GOLD_DARK, 1) + path(
        "M0 -2L10 2L0 6L-10 2z", GOLD_DOWN, GOLD_DARK, 1
    )
    return (
        group(wing, (14, 38), 0.6) + group(wing, (406, 38), (-0.6, 0.6)) + lettering(210, 37 + size * 0.36, words, size)
    )


DRAWINGS = [Picture(f"Gacha/Num/{n}", (52, 52), lettering(26, 41, str(n), 42 if n < 10 else 34)) for n in range(1, 13)]
for number, (place, people, words, below, name, skin) in KINDS.items():
    tabs = [(number, name, skin)] + ([(30, name, skin)] if number == 3 else [])  # 30 is the tab of all tickets
    DRAWINGS += [
        Picture(f"Gacha/Banner/{number}", SIZE, picture(*SIZE, place, people, " ", below), scale=1.4),  # the title lies on it
        Picture(f"Gacha/Title/{number}", (420, 74), title(words)),
    ] + [
        Picture(f"Gacha/Button/{n}{'' if lit else '_off'}", (160, 52), tab(a, s, lit))
        for n, a, s in tabs
        for lit in (True, False)
    ]
for number, skin in enumerate(["blue", "purple", "red", "green"], 1):  # the caption comes from the screen
    sparks = "".join(
        path(star(x, y, s, s * 0.2, 4), "#FFFFFF", more='opacity=".8"')
        for x, y, s in [(20, 14, 8), (196, 50, 9), (184, 16, 5)]
    )
    DRAWINGS.append(Picture(f"Gacha/DrawButton/{number}", (220, 70), button(220, 70, skin, 10, 2.4) + sparks))
