"""Sample banners and advertisements, which the local server hands out."""
import random

from kit.chara.views import PEOPLE, bust
from kit.posters import festival, observatory, picture, view
from kit.skins import *
from kit.things import *

W, H = 448, 190
BANNERS = {  # name: heading, line, colours of the ground, who stands on it
    "chapter": ("新章 開幕", "第二章「凪の港と落ちた星」", ("#2E2A63", "#8E4A6E"), 2000),
    "summon": ("瑠璃と墨の夜", "ルリネとヨミカが現れやすい", ("#241650", "#6546B4"), 6000),
    "exchange": ("交換所 新入荷", "珍しい素材がそろいました", ("#123A3A", "#2F8A70"), 940000),
    "site": ("公式サイト", "旅の手引きと最新の便り", ("#1B2A5A", "#3F6FC8"), 5000),
}
AD = 816, 448
ADS = {  # name: place, people, heading, line
    "summon": (
        view(observatory),
        [(6000, 560, 155, 1.5), (5000, 270, 158, 1.5, "smile")],
        "瑠璃と墨の夜",
        "ルリネとヨミカが現れやすい　今月末まで",
    ),
    "tower": (
        view(festival),
        [(14000, 272, 172, 1.4, "resolve", None, False), (9000, 540, 164, 1.45, "smile", None, False)],
        "星待ちの塔",
        "提灯をともして頂へ　イベント開催中",
    ),
}


def banner(heading, words, ground, person):
    chance = random.Random(heading)
    stars = "".join(
        path(
            star(chance.uniform(0, W), chance.uniform(0, H), chance.uniform(1.5, 5), 0.6, 4),
            "#FFFFFF",
            more=f'opacity="{chance.uniform(0.15, 0.8):.2f}"',
        )
        for _ in range(50)
    )
    standing = bust(next(who for who in PEOPLE if who.id == person))
    return (
        rect(0, 0, W, H, 0, line(0, 0, 1, 1, *ground))
        + stars
        + circle(110, 100, 110, round_(("#FFFFFF", 0, 0.35), ("#FFFFFF", 1, 0)))
        + group(standing, (-2, -4), 0.8)
        + path(f"M186 54H{W}V136H168z", "#0C1126", more='opacity=".62"')
        + path(f"M186 54H{W}M168 136H{W}", stroke=GOLD_FLAT, width=1.6)
        + text(304, 94, heading, 31, CREAM, SERIF, edge="#0C1126")
        + text(302, 122, words, 16, edge="#0C1126", width=2)
    )


DRAWINGS = [Picture(f"Banner/{name}", (W, H), banner(*about)) for name, about in BANNERS.items()] + [
    Picture(f"Banner/Ad/{name}", AD, picture(*AD, *about)) for name, about in ADS.items()
]
