"""Banners of events, guild quests and shops, and the marks of campaigns. Event and quest banners go by event or chapter."""
from kit.posters import *
from kit.skins import cut

WIDE = 560, 132

QUESTS = {  # chapter: place, people, words
    3001: (view(glassforest), [(11000, 110, 62, 0.78)], "マナクエスト", "夜の底のマナを汲み上げよう"),
    3002: (view(market), [(940000, 110, 62, 0.78, "smile")], "ギルクエスト", "化け狸の蔵からギルを取り返せ"),
    3003: (view(training), [(3000, 110, 62, 0.78, "resolve")], "経験値クエスト", "石像を相手に腕をみがこう"),
    3004: (view(observatory), [(5000, 110, 62, 0.78)], "クラスチェンジクエスト", "六つの力のオーブを集めよう"),
    4001: (view(stairs), [(920000, 110, 62, 0.78)], "無限ダンジョン", "底のない階段を、どこまでも"),
    5001: (view(festival), [(14000, 76, 64, 0.72, "resolve"), (9000, 176, 66, 0.72, "smile", None, False)], "星待ちの塔", "提灯をともして頂へ"),
    6001: (clouds.clouds(), [(20000, 110, 62, 0.78)], "星渡りの天幕", "一夜かぎりの舞台が開く"),
    7001: (view(battlefield), [(49000, 76, 64, 0.74, "resolve"), (47000, 176, 64, 0.74)], "無限戦争", "旗を掲げて夜明けへ"),
}
SHOPS = {
    "mana": (view(market), [(8000, 110, 60, 0.76)], "マナ交換所", "夜市の品を、マナと引きかえに"),
    "medal": (halls.gacha(), [(900000, 110, 60, 0.76)], "レアメダル交換所", "余った欠片が宝に変わる"),
    "clan": (halls.clan(), [(3000, 110, 60, 0.76)], "クラン交換所", "仲間のはたらきに報いる品"),
    "event": (view(festival), [(7000, 110, 60, 0.76, "smile")], "祭りの交換所", "期間かぎりの品がそろう"),
    "gem": (view(observatory), [(5000, 110, 62, 0.76, "smile")], "神煌石交換所", "旅じたくをまとめてお得に"),
}
CAMPAIGNS = {  # as the kinds of campaigns are numbered
    1: ("経験値アップ", orb(40), "#3A9A62"),
    2: ("ギルアップ", coin(40), "#B8862E"),
    3: ("マナアップ", crystal(42), "#2F70C8"),
    4: ("挑戦回数アップ", glyph("reload", "#FFFFFF", "#8A3A5E", 34, edge="#3A1430", width=1.4), "#B0486E"),
    5: ("ドロップアップ", glyph("present", "#FFFFFF", "#5A3A9E", 34, edge="#24144A", width=1.4), "#7A52C8"),
}
TAGS = [
    ("経験値UP", "#2F8A70"),
    ("ギルUP", "#C87A26"),
    ("マナ割引", "#3F6FC8"),
    ("確率UP", "#B8487E"),
    ("お得", "#C8384E"),
    ("回数UP", "#B0486E"),
    ("報酬2倍", "#2F8A70"),
]


def tag(words, colour):
    """For the corner of a button that a campaign concerns; as wide as its words."""
    width = 24 + 12 * len(words.replace("UP", "U"))
    ground = down(shade(colour, 0.2), colour, shade(colour, -0.3))
    plate = path(cut(0, 0, width, 22, 4), GOLD_DOWN) + path(cut(1.3, 1.3, width - 2.6, 19.4, 3.4), ground)
    return (width, 22), plate + text(width / 2, 15.6, words, 12.5, edge=shade(colour, -0.65), width=2)


def ribbon(words, thing, colour):
    """240 x 44, across the corner of a banner."""
    body = path("M2 6H226L238 22L226 38H2L14 22z", down(shade(colour, 0.3), colour, shade(colour, -0.3)), "#F3DDA4", 2)
    size = fitting(words, 150, 20)
    return (
        body
        + group(thing, (40, 22), 0.9)
        + text(134, 22 + size * 0.36, words, size, "#FFFFFF", SERIF, edge=shade(colour, -0.7), width=3)
    )


def message(number):
    """260 x 40: the label on a summoning's tab. Its words come from the server."""
    colour = ["#B03A50", "#2F8A70", "#6546B4", "#B8742E", "#B0486E"][number - 1]
    return path("M14 3H246L257 20L246 37H14L3 20z", down(shade(colour, 0.2), shade(colour, -0.25)), "#F3DDA4", 2)


DRAWINGS = (
    [Picture(f"Banner/Guerrilla/{number}", WIDE, poster(*WIDE, *row), scale=1.5) for number, row in QUESTS.items()]
    + [Picture(f"Banner/Event/{number}", WIDE, poster(*WIDE, *QUESTS[number]), scale=1.5) for number in (5001, 6001)]
    + [Picture(f"Exchange/Banner/{name}", WIDE, poster(*WIDE, *row), scale=1.5) for name, row in SHOPS.items()]
    + [Picture(f"Campaign/CampaignIcon/{number}", *tag(*row)) for number, row in enumerate(TAGS, 1)]
    + [
        Picture(f"Campaign/QuestGuild/BonusBanner/{number}", (240, 44), ribbon(*row))
        for number, row in CAMPAIGNS.items()
    ]
    + [Picture(f"Campaign/Gacha/CampaignMessage/{number}", (260, 40), message(number)) for number in range(1, 6)]
)
