"""The game's name as the title shows it."""
from kit.form import *
from kit.skins import gem

LOGO = 620, 250


def letters(words, y, draw):
    """Words with a place and size of their own for each sign."""
    return "".join(draw(x, y + lift, sign, size) for sign, x, size, lift in words)


def logo():
    words = [("ソ", 96, 148, 4), ("ル", 222, 122, 0), ("テ", 336, 122, 0), ("ィ", 424, 96, 2), ("ナ", 524, 148, 4)]
    wing = "".join(
        path(
            tube([(0, 10 + i * 9), (70 + i * 2, -22 + i * 9), (196 - i * 27, -46 + i * 18)], [16, 17, 0]),
            down("#FFFFFF", "#A9C4F5"),
            "#3A4A94",
            1.4,
        )
        for i in range(6)
    )
    back = (
        circle(310, 110, 96, round_(("#BFDcFF".upper(), 0, 0.75), ("#6A8BFF", 0.7, 0.25), ("#6A8BFF", 1, 0)))
        + group(wing, (372, 78), 1.12)
        + group(wing, (248, 78), (-1.12, 1.12))
    )
    ring = (
        circle(310, 104, 78, stroke="#5A3D14", width=8)
        + circle(310, 104, 78, stroke="#F0CE82", width=4.6)
        + circle(310, 104, 66, stroke="#F0CE82", width=1.2)
    )
    gold = down("#FFFDF0", ("#FFE9A8", 0.3), ("#E8B24E", 0.52), ("#FFF0BC", 0.6), ("#B87A26", 1))
    text_ = letters(
        words, 176, lambda x, y, sign, size: text(x, y, sign, size, "#0E1238", SERIF, edge="#0E1238", width=22)
    )
    text_ += letters(
        words, 176, lambda x, y, sign, size: text(x, y, sign, size, "#FFFFFF", SERIF, edge="#F4F7FF", width=12)
    )
    text_ += letters(
        words, 176, lambda x, y, sign, size: text(x, y, sign, size, "#7A4A14", SERIF, edge="#7A4A14", width=6)
    )
    text_ += letters(words, 176, lambda x, y, sign, size: text(x, y, sign, size, gold, SERIF))
    plate = path("M150 196H470L446 232H174z", "#0E1238", "#F0CE82", 2) + text(
        310, 221, "星と誓いの戦記", 21, "#FFF3CC", SERIF, more='letter-spacing="5"'
    )
    return (
        back
        + circle(310, 104, 78, down("#3A4FA8", "#1A2260"))
        + ring
        + gem(310, 34, 17, "#6FA8FF", 1.7)
        + text_
        + plate
        + "".join(
            path(star(x, y, s, s * 0.14, 4), "#FFFFFF") for x, y, s in [(70, 66, 19), (560, 74, 22), (392, 82, 12)]
        )
    )
