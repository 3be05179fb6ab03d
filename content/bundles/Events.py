"""Events: the pages that explain one, and the parts of its tower's page."""
from kit.skins import button
from kit.slides import *

EVENTS = {  # place, people, name, words below, colour; then the pages
    5001: (
        view(festival),
        [(14000, 150, 140, 1.0, "resolve"), (7000, 410, 150, 1.0, "smile"), (9000, 280, 136, 1.16, "smile", None, False)],
        "星待ちの塔",
        "提灯をともして頂へ",
        "red",
        [
            (
                "星待ちの塔とは",
                [
                    ("quest", "#3561C4", "階を登る", "一階ずつ戦いを制して、塔の頂をめざします。"),
                    ("hourglass", "#B8862E", "挑戦回数", "一日に挑戦できる回数には、限りがあります。"),
                ],
            ),
            (
                "塔の報酬",
                [
                    ("present", "#B03A50", "階ごとの報酬", "階を制すると、報酬が届きます。"),
                    ("reload", "#2F8A70", "塔の夜食", "食べると、塔の挑戦回数が元に戻ります。"),
                ],
            ),
        ],
    ),
    6001: (
        clouds.clouds(),
        [(20000, 280, 136, 1.16, "smile")],
        "星渡りの天幕",
        "一夜かぎりの舞台が開く",
        "purple",
        [
            (
                "星渡りの天幕とは",
                [
                    ("star", "#6546B4", "一夜の舞台", "役者トバリの舞台を、仲間と見届けましょう。"),
                    ("present", "#B03A50", "報酬", "戦いを制すると、報酬が届きます。"),
                ],
            ),
        ],
    ),
}


def caption(words, skin):
    size = fitting(words, 126, 17)
    return button(150, 44, skin) + text(75, 21 + size * 0.36, words, size, "#FFFFFF", SANS, edge="#0C1126", width=3)


def page_atlas(number, place, people, name, below, skin):
    atlas = Atlas(f"Event/{number}/PageAtlas", scale=1.5)
    art = (
        cover(place, 562, 442)
        + "".join(person(*row) for row in people)
        + rect(-1, 300, 562, 142, fill=down((DEEP, 0, 0), (DEEP, 1, 0.8)))
    )
    atlas.add("top_image", (560, 440), art, full=True)
    size = fitting(name, 300, 52)
    atlas.add(
        "logo",
        (360, 110),
        lettering(180, 62, name, size) + text(180, 94, below, 16, "#FFFFFF", SANS, edge="#141238", width=3.4),
    )
    board = (
        rect(0, 0, 380, 72, 8, GOLD_DOWN)
        + rect(2, 2, 376, 68, 6.5, across(SKINS[skin][3], DEEP))
        + glyph("star", SKINS[skin][1], None, 60, (338, 36))
        + corners(3, 3, 374, 66, 15)
    )
    atlas.add("event_stage_listboard", (380, 72), board)
    for part, words, tone in [
        ("btn_reset", "挑戦回数回復", "green"),
        ("btn_eventreward", "報酬一覧", "blue"),
        ("btn_eventinfo", "イベント説明", "purple"),
    ]:
        atlas.add(part, (150, 44), caption(words, tone))
    return atlas


DRAWINGS = [page_atlas(number, *row[:5]) for number, row in EVENTS.items()] + [
    Picture(f"Event/{number}/Info/{n}", SLIDE, slide(title, n, len(row[5]), points_, "star", row[0]), scale=1.6)
    for number, row in EVENTS.items()
    for n, (title, points_) in enumerate(row[5], 1)
]
