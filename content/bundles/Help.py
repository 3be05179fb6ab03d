"""The slides that explain a screen when it is first opened. How many there are of each kind is fixed in the game."""
from kit.chara.views import icon
from kit.slides import *

BLUE, RED, GREEN, PURPLE, GOLD, TEAL = "#3561C4", "#B03A50", "#2F8A70", "#6546B4", "#B8862E", "#2F7A9A"

HELP = {
    "Home": (
        "home",
        [
            (
                "ホームへようこそ",
                [
                    ("signpost", GOLD, "指南所", "旅の手ほどきをします。まずはここから始めましょう。"),
                    ("quest", BLUE, "クエスト", "物語を進め、仲間を鍛えに出かけます。"),
                    ("summon", PURPLE, "召喚", "神煌石や絆ptで、仲間や装備を呼び寄せます。"),
                    ("unit", GREEN, "ユニット", "仲間の強化や装備の付け替えができます。"),
                ],
            ),
            (
                "毎日の楽しみ",
                [
                    ("scroll", GOLD, "ミッション", "達成すると報酬がもらえます。/赤い印は受け取れる報酬の数です。"),
                    ("present", RED, "プレゼント", "届いた贈りものは、忘れずに受け取りましょう。"),
                    ("menu", TEAL, "メニュー", "ほかの画面では、右上にあります。/どこへでもすぐに移れます。"),
                ],
            ),
        ],
    ),
    "Quest": (
        "quest",
        [
            (
                "出撃の準備",
                [
                    ("party", BLUE, "パーティーを選ぶ", "左右に動かすと、別の編成に切り替わります。"),
                    ("swords", RED, "戦闘開始", "準備ができたら、このボタンで戦いが始まります。"),
                ],
            ),
            (
                "仲間とバディ",
                [
                    ("unit", GREEN, "メインの五人", "戦場に立つのは、大きな絵の仲間たちです。"),
                    ("heart", RED, "バディ", "右下の小さな絵の仲間は、/バディとして力を貸してくれます。"),
                    ("swords", GOLD, "協力技", "倒れかけて奥義が満ちると、二人で一度だけ放てます。/剣の印がつく二人には、二人だけの協力技があります。"),
                ],
            ),
            (
                "サポート",
                [
                    ("follow", TEAL, "ほかの人の仲間を借りる", "サポートの仲間を一人、戦いに誘えます。"),
                    ("heart", RED, "絆pt", "いっしょに戦うと絆ptが貯まり、召喚に使えます。"),
                ],
            ),
            (
                "戦いかた",
                [
                    ("ground", GREEN, "マスを動く", "青いマスの中から、動く先を選びます。"),
                    ("spellblade", PURPLE, "攻撃と特技", "特技ごとに、届くマスと使える間隔がちがいます。"),
                    ("fire", RED, "属性", "弱点の属性で攻めると、ダメージが大きくなります。"),
                ],
            ),
            (
                "もっと楽に",
                [
                    ("play", BLUE, "オート", "戦いを仲間にまかせられます。"),
                    ("skip", GOLD, "スキップチケット", "ミッションをすべて達成したクエストなら、/戦わずに報酬を受け取れます。"),
                ],
            ),
        ],
    ),
    "Exchange": (
        "exchange",
        [
            (
                "交換所のつかいかた",
                [
                    ("exchange", BLUE, "品を選ぶ", "店を選び、集めた品をほかの品と引きかえます。"),
                    ("hourglass", GOLD, "期間と回数", "交換できる回数は、遅くとも毎月1日に戻ります。"),
                    ("star", PURPLE, "余った欠片", "レアメダルに換えて、めずらしい品と交換できます。"),
                ],
            ),
        ],
    ),
    "Unit": (
        "unit",
        [
            (
                "ユニット一覧",
                [
                    ("sort", BLUE, "並び替えと絞り込み", "レア度や役割で、見たい仲間を探せます。"),
                    ("search", TEAL, "くわしく見る", "仲間に触れると、能力や特技を確かめられます。"),
                ],
            ),
            (
                "レベルを上げる",
                [
                    ("up", GREEN, "フリー経験値", "貯めた経験値を、好きな仲間に注げます。"),
                    ("star", GOLD, "レベルの上限", "仲間が進化すると、上限も上がります。"),
                ],
            ),
            (
                "ボードを開く",
                [
                    ("dots", PURPLE, "スフィア", "素材とギルを使ってスフィアを解放すると、/能力が少しずつ上がります。"),
                    ("drop", BLUE, "素材", "夜露や月雫は、クエストで手に入ります。"),
                ],
            ),
            (
                "進化",
                [
                    ("star", GOLD, "星をふやす", "欠片とギルを集めると、進化できます。"),
                    ("up", GREEN, "強くなる", "星がふえると、能力が大きく伸びます。"),
                ],
            ),
            (
                "装備",
                [
                    ("sword", RED, "武器", "役割に合った武器を持たせましょう。"),
                    ("armor", BLUE, "防具", "守りを固め、属性への耐性を高めます。"),
                    ("ring", PURPLE, "装飾品", "状態異常を防ぐなど、変わった力があります。"),
                ],
            ),
            (
                "装備の強化と進化",
                [
                    ("ore", GREEN, "強化", "マナを使って、装備のレベルを上げます。"),
                    ("star", GOLD, "進化", "レベルが最大になった装備は、進化できます。"),
                ],
            ),
            (
                "特技と奥義",
                [
                    ("wand", PURPLE, "二つの特技と奥義", "仲間はそれぞれ、ちがう力を持っています。"),
                    ("spellblade", RED, "パッシブ", "条件がそろうと、ひとりでに働く力もあります。"),
                ],
            ),
            (
                "クラスチェンジ",
                [
                    ("bell", PURPLE, "新しい姿へ", "キャラクタークエストを終え、/証とオーブを集めると、クラスチェンジできます。"),
                    ("wing", GOLD, "さらに強く", "クラスチェンジした仲間は、能力が上がります。"),
                ],
            ),
        ],
    ),
    "Clan": (
        "castle",
        [
            (
                "クランの島",
                [
                    ("party", BLUE, "仲間と集う", "同じクランの仲間と、島を育てていきます。"),
                    ("swords", RED, "無限戦争", "クランの力を合わせて、ほかのクランに挑みます。"),
                ],
            ),
            (
                "施設を育てる",
                [
                    ("crown", GOLD, "投資", "ギルを投資すると、施設のレベルが上がります。"),
                    ("up", GREEN, "みんなの力に", "施設の効果は、クランの全員に届きます。"),
                ],
            ),
        ],
    ),
    "Gacha": (
        "summon",
        [
            (
                "召喚",
                [
                    ("summon", PURPLE, "仲間や装備を呼ぶ", "神煌石を使って、仲間や装備を召喚します。"),
                    ("heart", RED, "絆の召喚", "助け合って貯めた絆ptでも、召喚できます。"),
                    ("bell", GOLD, "チケット", "鈴一つにつき、一回召喚できます。"),
                ],
            ),
            (
                "同じ仲間が来たら",
                [
                    ("star", GOLD, "欠片になります", "すでにいる仲間は、その仲間の欠片に変わります。"),
                    ("up", GREEN, "進化に使う", "手持ちより★が多いときは、/その★まで進化できるだけの欠片が届きます。"),
                ],
            ),
        ],
    ),
    "Follow": (
        "follow",
        [
            (
                "フォロー",
                [
                    ("follow", BLUE, "つながる", "気になる人をフォローすると、/サポートに誘いやすくなります。"),
                    ("search", TEAL, "探す", "相手の番号から、友だちを探せます。"),
                ],
            ),
            (
                "サポートの設定",
                [
                    ("unit", GREEN, "仲間を貸し出す", "サポートに出す仲間を選んでおきましょう。"),
                    ("heart", RED, "お礼の絆pt", "誰かの役に立つと、絆ptが届きます。"),
                ],
            ),
        ],
    ),
    "Other": (
        "dots",
        [
            (
                "その他のメニュー",
                [
                    ("book", BLUE, "アーカイブ", "読んだ物語や、出会った仲間を見返せます。"),
                    ("bag", GREEN, "所持品一覧", "集めた素材や欠片の数を確かめられます。"),
                ],
            ),
            (
                "大切な設定",
                [
                    ("link", GOLD, "データ連携", "機種を変える前に、必ず設定しておきましょう。"),
                    ("gear", TEAL, "環境設定と通知設定", "音の大きさや、通知の有無を選べます。"),
                ],
            ),
        ],
    ),
    "War": (
        "swords",
        [
            (
                "無限戦争",
                [
                    ("banner", RED, "三つの陣営", "クランの勢力ごとに分かれ、スコアを競います。"),
                    ("target", BLUE, "相手を選ぶ", "戦う相手を選び、戦争用のパーティーで挑みます。"),
                ],
            ),
            (
                "報酬",
                [
                    ("trophy", GOLD, "スコアの報酬", "シーズンが終わると、/クランと自分のスコアに応じて報酬が届きます。"),
                    ("crown", PURPLE, "クランポイント", "報酬のクランポイントは、クラン交換所で使えます。"),
                ],
            ),
        ],
    ),
}

GUIDES = {  # who knows about it, with which face, and where
    "Home": (950000, "smile", night.rooftops()),
    "Quest": (1000, "smile", view(road)),
    "Unit": (15000, "smile", view(training)),
    "Gacha": (5000, "smile", halls.gacha()),
    "Exchange": (940000, "smile", view(market)),
    "Follow": (7000, "smile", night.kingdom()),
    "Clan": (11000, "smile", clouds.clouds()),
    "War": (49000, "resolve", view(battlefield)),
    "Other": (13000, "smile", view(observatory)),
}


def pair():
    """A party's place as the screen shows it: one who fights, the buddy in the corner, and the mark of their skill."""
    seen = f"<g {clip(rect(3, 3, 150, 264, 8, '#000'))}>"
    hero = seen + cover(view(road), 156, 270, 0.4) + person(1000, 74, 100, 0.96, "resolve", armed=False)
    hero += rect(0, 150, 156, 120, fill=down((DEEP, 0, 0), (DEEP, 1, 0.9))) + "</g>"
    edge = rect(1.5, 1.5, 153, 267, 9, stroke=GOLD_DOWN, width=3)
    friend = rect(-3, -3, 94, 94, 10, GOLD_DARK) + f"<g {clip(rect(0, 0, 88, 88, 8, '#000'))}>{icon(WHO[12000])}</g>"
    friend += rect(0, 0, 88, 88, 8, stroke=GOLD_DOWN, width=3)
    mark = glow(0, 0, 46, "#FFE9A8", 0.9) + circle(0, 0, 23, "#1C2450", "#F3DDA4", 2.4)
    mark += glyph("swords", "#FFF3CC", None, 32, (0, 0))
    return hero + edge + group(friend, (90, 186)) + group(mark, (94, 190))


PICTURES = {("Quest", 2): pair()}


def page(kind, number):
    sign, pages = HELP[kind]
    *guide, place = GUIDES[kind]
    title, points_ = pages[number - 1]
    return slide(title, number, len(pages), points_, sign, place, guide, PICTURES.get((kind, number), ""))


DRAWINGS = [
    Picture(f"SubTutorial/{kind}/sub_{kind.lower()}_{n}", SLIDE, page(kind, n), scale=1.6, busy=True)
    for kind, (_, pages) in HELP.items()
    for n in range(1, len(pages) + 1)
]
