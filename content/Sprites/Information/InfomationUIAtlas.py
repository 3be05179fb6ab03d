"""Tags of the news list; the ends of the names are the tag numbers."""
from kit.skins import *

atlas = Atlas("InfomationUIAtlas")  # sic
for tag, (words, colour) in enumerate(
    [
        ("お知らせ", "#3F6FC8"),
        ("重要", "#C8384E"),
        ("イベント", "#C87A26"),
        ("召喚", "#7A4FC0"),
        ("メンテ", "#5A668E"),
        ("更新", "#2F8A70"),
        ("不具合", "#9A4A3A"),
        ("キャンペーン", "#B8487E"),
    ],
    1,
):
    size = 14 if len(words) < 5 else 12
    atlas.add(
        f"icon_attention_{tag}",
        (84, 26),
        path(cut(0, 0, 84, 26, 5), GOLD_DOWN)
        + path(cut(1.4, 1.4, 81.2, 23.2, 4.2), down(shade(colour, 0.2), colour, shade(colour, -0.3)))
        + text(42, 13 + size * 0.37, words, size, edge=shade(colour, -0.65), width=2),
    )

DRAWINGS = [atlas]
