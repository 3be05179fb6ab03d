"""The help slides. Each feature has its guide and a few pages; a page is a heading and up to three points: sign, name,
and one or two lines of text."""
import random

from kit.chara.views import PEOPLE, bust
from kit.skins import *
from kit.things import *

W, H = 716, 403
GUIDES = {"clerk": 950000, "knight": 1000, "merchant": 940000, "mage": 9000, "guard": 2000}
BUSTS = {name: bust(who) for name, number in GUIDES.items() for who in PEOPLE if who.id == number}

HELP = {  # kind: guide, colour, pages
    "Home": (
        "clerk",
        "#3561C4",
        [
            (
                "ホームへようこそ",
                [
                    ("quest", "クエスト", "物語を進めたり、素材を\n集めたりする冒険の入口です。"),
                    ("party", "パーティーとユニット", "仲間を選び、育てて、\n冒険に備えましょう。"),
                    ("summon", "召喚", "新しい仲間と出会えます。"),
                ],
            ),
            (
                "毎日のお楽しみ",
                [
                    ("present", "プレゼント", "届いた贈り物を受け取れます。"),
                    ("scroll", "ミッション", "目標を達成すると報酬が\nもらえます。"),
                    ("bell", "赤い印", "新しいことがあると、ボタンに\n印がつきます。"),
                ],
            ),
        ],
    ),
    "Quest": (
        "knight",
        "#B03A50",
        [
            (
                "出撃の準備",
                [
                    ("party", "パーティー", "出撃する仲間を確かめましょう。"),
                    ("swords", "戦力", "戦力が足りないときは、\n仲間や装備を育てましょう。"),
                ],
            ),
            (
                "サポートを選ぶ",
                [
                    ("follow", "サポート", "ほかのプレイヤーの仲間を\nひとり連れて行けます。"),
                    ("heart", "絆", "一緒に戦うと、絆が深まります。"),
                ],
            ),
            (
                "戦いの場",
                [
                    ("ground", "マス目", "仲間はマス目の上を動いて\n戦います。"),
                    ("target", "射程", "技ごとに届く範囲が違います。"),
                ],
            ),
            (
                "属性と役割",
                [
                    ("fire", "属性", "相手の苦手な属性で攻めると\n有利です。"),
                    ("shield", "役割", "守り、攻め、癒し。役割の違う\n仲間を組み合わせましょう。"),
                ],
            ),
            (
                "オートとスキップ",
                [
                    ("play", "オート", "仲間が自分で考えて戦います。"),
                    ("skip", "スキップ", "一度クリアしたステージは、\nチケットで省略できます。"),
                ],
            ),
        ],
    ),
    "Exchange": (
        "merchant",
        "#2F8A70",
        [
            (
                "交換所の使い方",
                [
                    ("exchange", "交換", "集めたアイテムを、欲しい品と\n交換できます。"),
                    ("reload", "品ぞろえ", "品物は決まった時刻に\n入れ替わります。"),
                    ("hourglass", "期限と回数", "期間や回数に限りのある品も\nあります。"),
                ],
            ),
        ],
    ),
    "Unit": (
        "knight",
        "#3561C4",
        [
            (
                "ユニットを育てる",
                [
                    ("unit", "ユニット一覧", "仲間を選ぶと、くわしい能力が\n見られます。"),
                    ("sort", "並び替え", "レベルや戦力の順に並べられます。"),
                ],
            ),
            (
                "レベルアップ",
                [
                    ("star", "経験値", "戦いのほか、フリー経験値でも\nレベルが上がります。"),
                    ("up", "能力", "レベルが上がると、HPや攻撃力が\n伸びます。"),
                ],
            ),
            (
                "スフィアボード",
                [
                    ("compass", "スフィア", "ボードの珠を解放すると、能力や\n技が身につきます。"),
                    ("ore", "素材", "解放には素材とギルを使います。"),
                ],
            ),
            (
                "進化",
                [
                    ("phoenix", "レアリティ", "進化すると、レアリティと能力の\n上限が上がります。"),
                    ("card", "かけら", "同じ仲間のかけらを集めましょう。"),
                ],
            ),
            (
                "クラスチェンジ",
                [
                    ("crown", "新しい姿", "条件を満たした仲間は、上位の\nクラスになれます。"),
                    ("spellblade", "新しい技", "クラスが変わると、使える技も\n増えます。"),
                ],
            ),
            (
                "装備",
                [
                    ("sword", "武器・防具・装飾品", "三つの装備で能力を補います。"),
                    ("unit", "専用装備", "特定の仲間だけが使える装備も\nあります。"),
                ],
            ),
            (
                "装備の強化",
                [
                    ("ore", "マナ", "マナを使って装備を強くします。"),
                    ("up", "進化", "最大まで育てた装備は、さらに\n進化できます。"),
                ],
            ),
            (
                "技の組み合わせ",
                [
                    ("swords", "協力技", "決まった仲間がそろうと、力を\n合わせた技が出せます。"),
                    ("book", "耐性", "毒や眠りへの強さも、能力画面で\n確かめられます。"),
                ],
            ),
        ],
    ),
    "Clan": (
        "guard",
        "#2F8A70",
        [
            (
                "クランとは",
                [
                    ("castle", "クラン拠点", "仲間のプレイヤーと作る集まりです。"),
                    ("chat", "掲示板", "書き込みで声をかけ合えます。"),
                    ("search", "探す", "方針や地域から、合うクランを\n探せます。"),
                ],
            ),
            (
                "クランを育てる",
                [
                    ("plus", "投資", "ギルを出し合うと、施設が育ち、\n全員に恩恵があります。"),
                    ("swords", "無限戦争", "クランの力を合わせて挑みます。"),
                ],
            ),
        ],
    ),
    "Gacha": (
        "mage",
        "#6546B4",
        [
            (
                "召喚の手引き",
                [
                    ("summon", "召喚", "ダイヤやチケットで、仲間や\n装備を呼び出します。"),
                    ("star", "星の数", "星が多いほど、珍しい仲間です。"),
                ],
            ),
            (
                "提供割合",
                [
                    ("search", "詳細", "出現する仲間と割合は、召喚の前に\n「詳細」で確かめられます。"),
                    ("hourglass", "期間限定", "期間中だけ現れる仲間もいます。"),
                ],
            ),
        ],
    ),
    "Follow": (
        "clerk",
        "#3561C4",
        [
            (
                "フォロー",
                [
                    ("follow", "フォローする", "気になるプレイヤーを登録すると、\nサポートに呼びやすくなります。"),
                    ("search", "探す", "プレイヤーIDでも探せます。"),
                ],
            ),
            (
                "サポートの仲間",
                [
                    ("unit", "貸し出す仲間", "自分の仲間も、ほかのプレイヤーの\n助けになります。"),
                    ("heart", "絆ポイント", "助け合うと、次の日に絆ポイントが\n届きます。"),
                ],
            ),
        ],
    ),
    "Other": (
        "clerk",
        "#4A5A8E",
        [
            (
                "その他のメニュー",
                [
                    ("book", "アーカイブ", "読んだ物語や、出会った仲間を\n振り返れます。"),
                    ("card", "プロフィール", "名前やひとことを変えられます。"),
                    ("gear", "設定", "音量や通知を調整できます。"),
                ],
            ),
            (
                "困ったときは",
                [
                    ("help", "ヘルプ", "遊び方や用語を調べられます。"),
                    ("link", "データ引き継ぎ", "機種変更の前に、必ず設定して\nください。"),
                    ("mail", "お問い合わせ", "解決しないときは、こちらへ。"),
                ],
            ),
        ],
    ),
    "War": (
        "guard",
        "#B03A50",
        [
            (
                "無限戦争",
                [
                    ("swords", "戦い", "クランの一員として、強敵に\n挑みます。"),
                    ("party", "専用パーティー", "出撃する三つの隊を用意しましょう。"),
                ],
            ),
            (
                "順位と報酬",
                [
                    ("trophy", "ランキング", "集めた点で、クランの順位が\n決まります。"),
                    ("present", "報酬", "シーズンの終わりに、順位に応じた\n報酬が届きます。"),
                ],
            ),
        ],
    ),
}


def starlight(seed):
    chance = random.Random(seed)
    return "".join(
        circle(
            chance.uniform(10, W - 10),
            chance.uniform(8, 250),
            chance.choice([0.7, 1, 1.4]),
            "#FFFFFF",
            more=f'opacity="{chance.uniform(0.15, 0.7):.2f}"',
        )
        for _ in range(60)
    )


def point(y, height, colour, sign, name, words):
    rows = words.split("\n")
    first = y + (37 if len(rows) == 1 else 28)
    plain = SANS.replace("700", "400")
    return (
        rect(292, y, 404, height, 9, "#0C1126", LINE, 1, 'fill-opacity=".74" stroke-opacity=".35"')
        + group(emblem(sign, colour, "round", 58), (334, y + height / 2))
        + text(376, first, name, 18, "#FFE9AE", anchor="start")
        + "".join(text(376, first + 25 + 21 * i, row, 16, font=plain, anchor="start") for i, row in enumerate(rows))
    )


def page(guide, colour, heading, points_, number, count):
    out = rect(0, 0, W, H, 6, line(0, 0, 1, 1, shade(colour, -0.45), "#1A2148", "#11162F")) + starlight(heading)
    out += circle(140, 226, 170, round_((shade(colour, 0.35), 0, 0.55), (shade(colour, 0.35), 1, 0)))
    out += f"<g {clip(rect(0, 0, W, H, 6, '#000'))}>{group(BUSTS[guide], (-28, 56), 1.36)}</g>"
    out += path("M0 0H430L404 52H0z", "#0C1126", more='opacity=".72"')
    out += path("M0 52H404L430 0", stroke=GOLD_FLAT, width=1.8)
    out += text(24, 36, heading, 26, CREAM, SERIF, "start")
    out += text(W - 22, 34, f"{number} / {count}", 15, "#C9CFEE", anchor="end")
    step = 104
    top = 72 + (3 - len(points_)) * step / 2
    return out + "".join(point(top + i * step, step - 12, colour, *about) for i, about in enumerate(points_))


DRAWINGS = [
    Picture(
        f"SubTutorial/{kind}/sub_{kind.lower()}_{i}",
        (W, H),
        page(guide, colour, heading, rows, i, len(pages)),
        scale=1.5,
    )
    for kind, (guide, colour, pages) in HELP.items()
    for i, (heading, rows) in enumerate(pages, 1)
]
