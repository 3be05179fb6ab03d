"""Where the player goes: maps, chapters, episodes and stages of every quest kind, their stories and battle fields.

A stage's number is made of its kind, chapter, episode and place: 10010203 is kind 1, chapter 1, episode 2, stage 3. An
episode's number leaves out the last two digits, a chapter's the last four.
"""

import fields
import items

STORY, CHARA, GUERRILLA, INFINITE, EVENT, COLLABO, WAR, TUTORIAL = range(1, 9)

MAPS = ((1001, STORY, '宵鐘の王国'), (2001, CHARA, '仲間たちの夜'), (3001, GUERRILLA, '冒険者ギルド'),
        (4001, INFINITE, '無限ダンジョン'), (5001, EVENT, '祭りの広場'), (6001, COLLABO, '星渡りの天幕'),
        (7001, WAR, '無限戦争の戦場'), (8001, TUTORIAL, '霜月の記憶'))

# number: name, what is to be seen, music of a battle there
PLACES = {
    29910001: ('王都の夜道', '石畳と消えかけた街灯、屋根の向こうの山に黒い鐘楼', 'Battle01'),
    29910002: ('墨染め通り', '干された布のあいだに影が揺れる路地', 'Battle01'),
    29910003: ('鐘楼の頂', '大きな割れ鐘と、月明かりの差す石の床', 'BossBattle01'),
    29910004: ('凪の港', '波のない海に映る星と、眠る帆船', 'Battle02'),
    29910005: ('硝子の森', '月を透かす硝子の木々と淡い虹', 'Battle02'),
    29910006: ('星見の塔', '天球儀のある丸屋根と満天の星', 'BossBattle02'),
    29910007: ('ギルドの訓練場', '篝火に囲まれた土の広場', 'Guerrilla01'),
    29910008: ('無限ダンジョン', '底へつづく螺旋階段と青い灯', 'MugenBattle01'),
    29910009: ('祭りの塔', '提灯を幾重にも飾った高い塔', 'Guerrilla01'),
    29910010: ('夜明けの戦場', '旗の並ぶ草原と白みかけた地平', 'SiegeBattle01'),
    29910011: ('霜月の雪原', '雪の積もった砦の前庭', 'BossBattle03'),
    29910012: ('灯りの消えた王都', '王都の夜道。街灯は一つもともっていない', 'Battle01'),
    29910013: ('千段の階段', '鐘楼へつづく山の石段と、火のない石灯籠', 'Battle01'),
    29910014: ('風の分かれ道', '道しるべの立つ夜の丘。ふもとに赤い屋根の灯り', 'SiegeBattle01'),
    29910015: ('花火の前の祭り', '提灯はともり、夜空はまだ静かな祭りの塔', 'Guerrilla01'),
    29910016: ('黒い絵の部屋', '塔のいちばん上。黒い画布に、子どもの足ばかりが並ぶ', 'BossBattle02'),
}

# One line: "=" chapter, "-" episode (with its place, background and point on the map), else a stage with its difficulty
# and title (after "@" its own background), who speaks (after ":" as somebody whose name isn't known yet) and what. After
# a further "|" come the summaries of the stories before and after it; a stage of difficulty 0 is a story alone. Where
# fields.py has a field, its difficulty counts.
WORLD = r'''
= 1 1|鳴らない鐘|夕暮れのたびに鳴り、夜の終わりを約束してきた宵鐘。その鐘が鳴らなかった夜から、朝は来ていない。
- 最後の火種|灯守りの見習いトモリが、消えかけた街に火をともす。|王都トモシビ|29910012|0 60
0 鐘の鳴らない夜|1000 街灯が……ぜんぶ、消えてる？|夕刻になっても宵鐘が鳴らない。トモリは最後の火種を灯籠に移し、暗い街へ出る。|
1 影の狼|1000 蛾の羽は、火に弱いんです。わたしが行きます！|灯りを追って、影が狼の形で現れる。|影の狼は、灯籠の火に鼻を寄せ、鳴いて逃げた。
2 西門の老人|3000:門番の老人 骨の槍は、隣にしか届かん。離れて射つんじゃ。|西門の番人ドウガンは、鐘楼から走り去る人影を見たと語る。|ドウガンは四十年ぶりに門を離れる。走り去った男には、影がなかったという。
- 墨染め通りの影|描かれた影が歩き出す、染物師の通り。|墨染め通り|29910002|-320 180
2 白い布の前で|6000:布の陰の娘 ……（「布のマスは通れない。\nまわって」と書いた紙）|通りに干された布の中で、何かが動いている。|
3 破れた絵|6000:布の陰の娘 ……（「緑のマスは治る。\n紫のマスは、痛い」と書いた紙）|破れた絵から、影が一つ抜け出していた。|破れた絵を描いたのは、十年前に消えたヨミカの師だった。
3 影を描く人|4000:すごく速い足音 奥の茸から！ あいつ、仲間を治すんだ！|飛脚のハヤセが、師の手紙を届けにくる。|十年前の手紙に、「鐘の音は鐘楼に眠る」と書かれていた。
- 鐘楼の番人|音を失くした鐘楼の、千段の階段。|鐘楼山|29910013|300 260
4 千段の階段|15000 前を倒すと、後ろが来る。奥義は取っときな。|鍛冶師ヒウチは、鐘が割れたのではなく音を抜かれたのだと見抜く。|
4 音を盗んだ男|12000:片目を隠した男 あれは倒れる前に消える。残りを片づけろ。|石段の中ほどで、噂の夜盗が待っていた。|オボロは割れかけた鐘から音を逃がし、それを夜に奪われたのだった。
5 飲み込まれた音@29910003|12000 倒れかけて奥義が満ちたら、バディと撃て。\n好機は一度きりだ。|頂では、青銅の巨人が音もなく泣いていた。|取り戻した音は欠けていた。残りは海へ流れ、青銅の巨人は、はじめて横になる。
= 1 2|凪の港と落ちた星|欠けた音を追って海へ。波の止まった港では、星が一つずつ落ちていた。
- 海の夜|波の消えた港で、船は帰り道を失くしている。|凪の港ミナワ|29910004|-640 -120
4 波止場の灯り|2000:白い看護着の娘 しびれる寒さです。\n装飾品をつけて、いらしてくださいね。|癒し手シズハは、波が止まった日から眠らずに灯台を守っている。|
5 迷子の灯籠|2000 貼られた火は、二ターンで爆ぜます。\nその前に手当てを。|沖に並ぶ灯りは、王都から迷い出た灯籠だった。|最後の灯籠の中に、宵鐘の音の欠片があった。誰かの泣き声に似ている。
5 月の淵へ|8000:白い鎧の巫女 大波で力が落ちたら、シズハさんの\n『潮すすぎ』で流してから、お打ちなさい。|大鯨は息を止め、遠くの泣き声を聞いていた。悪い夢が、湖からあふれ出す。|目覚めた大鯨は、硝子の森へ落ちる星を見たと告げた。
- 硝子の森|触れたものを透きとおらせる森の主。|硝子の森|29910005|420 -200
0 透きとおる足あと|11000:麦わら帽子の娘 ここの草たち、声がしないんだ。|森の中には、硝子になった足あとがつづいていた。|
6 鳴らない葉ずれ|11000:麦わら帽子の娘 離れて立って。\nかたまると、みんなで毒を吸っちゃうよ。|風が吹いても、硝子の葉は鳴らない。|
6 森の主|21000:はだしの子 ひかるマス、ぬしさまに、ふませないで。|森の主は、落ちた星を飲み込んで苦しんでいた。|主の角から欠けた音が見つかり、名を呼ばれた星が空へ帰る。
- 名を呼ばれた星|夜空から消えた星の名を、ただ一人覚えている者。|星見の塔|29910006|726 320
7 千二百八番目|5000:片眼鏡の少女 行動順は星の運行と同じ。\n次に動くものから止めましょう。|塔の天文官ルリネは、落ちた星の名を数えていた。|
7 落星の鎧|6000 ……（「光には影。\nわたしも、痛いけど」と書いた紙）|名を忘れられた星が、古い鎧を着て塔を登ってくる。|しるべ星が空に帰り、十年前に消えた三人の騎士が、塔を上がってきた。
8 夜の女王@29910016|47000 無傷のまま番を渡すな。\nひと太刀でいい、当てつづけろ。|落ちた星は、夜の涙だった。眠れない夜が、宵鐘の最後の音を抱いている。|女王は一つだけ願った。「鐘が鳴っても、夜を嫌わないで」。
0 宵よ、おいで@29910001|900000 ほう……続きかね。仲間の数だけ、夜がある。\n「キャラクエスト」へ行くといい。|朝が来て、夕暮れに宵鐘が鳴る。語り部ダゼドの本には、まだ白い頁があった。|
= 3 1|マナの依頼|ギルドに毎日貼り出される依頼。
- マナクエスト|夜の底に溜まったマナを汲み上げる。|ギルドの訓練場|29910007|0 0
2 マナの泉・初級|950000 泉の水くみです。簡単ですよ！||
4 マナの泉・中級|950000 少しだけ深い泉です。簡単ですよ！||
6 マナの泉・上級|950000 底が見えませんが、簡単ですよ！||
= 3 2|ギルの依頼|月・水・金曜日と週末の依頼。
- ギルクエスト|化け狸が溜めこんだギルを取り返す。|ギルドの訓練場|29910007|0 0
2 狸の蔵・初級|950000 狸さんとお話しするだけです！||
4 狸の蔵・中級|950000 狸さんが少し増えました！||
6 狸の蔵・上級|950000 狸さんの親方がお待ちです！||
= 3 3|稽古の依頼|火・木曜日と週末の依頼。
- 経験値クエスト|石像を相手に腕をみがく。|ギルドの訓練場|29910007|0 0
2 石像稽古・初級|950000 動かない相手なので安心です！||
4 石像稽古・中級|950000 すみません、動くそうです！||
6 石像稽古・上級|950000 走るそうです！||
= 3 4|オーブの依頼|水曜日と週末の、昼から夜までの依頼。
- クラスチェンジクエスト|六つの力が渦を巻くオーブを集める。|ギルドの訓練場|29910007|0 0
3 オーブの庭・初級|950000 きれいな玉拾いです！||
5 オーブの庭・中級|950000 玉が光って怒っています！||
7 オーブの庭・上級|950000 玉のほうが拾いに来ます！||
= 4 1|無限ダンジョン|底のない階段。降りるほど、夜は古くなる。
- 灯りの届く階|階段のはじまり。まだ地上の灯りが見える。|無限ダンジョン|29910008|0 0
3 一の踊り場|920000 降りるのですね。お気をつけて。||
3 二の踊り場|920000 戻った方は、半分ほどです。||
4 三の踊り場|920000 灯りを一つ、お預かりします。||
- 名の刻まれた階|壁に昔の灯守りの名が刻まれている。|無限ダンジョン|29910008|0 0
5 一の踊り場|920000 名を読み上げてはいけません。||
5 二の踊り場|920000 ほら、呼ばれたでしょう。||
5 三の踊り場|920000 返事をなさらなかったのは、正解です。||
- 風の吹く階|下から風が吹き上げてくる。|無限ダンジョン|29910008|0 0
6 一の踊り場|920000 この風は、昔の夜の匂いがします。||
6 二の踊り場|920000 懐かしいと思ったら、お戻りください。||
6 三の踊り場|920000 ……懐かしいですか？||
= 5 1|星待ちの塔|落ちた星を空へ返すため、祭りの夜にだけ建つ塔。
- 一階・提灯の間|祭りの入口。|祭りの塔|29910009|0 0
3 提灯くぐり|7000 はい、塔のぼり饅頭！ 先払いだよ！||
4 提灯小僧|7000 食べたぶんは、のぼってね！||
- 二階・太鼓の間|床そのものが太鼓になっている。|祭りの塔|29910009|0 0
5 足拍子|14000 踏め踏めーっ！ 床が鳴るぞーっ！||
6 大太鼓|14000 でかい音には、でかい音だ！||
- 三階・花火の間|打ち上げを待つ筒が並ぶ。|祭りの塔|29910009|0 0
6 導火線|9000 その線、切らないで！ いや切って！||
8 星を打ち上げろ|9000 星だって、打ち上げてほしいんだよ！||
= 6 1|星渡りの天幕|別の空から来た旅芸人たちが、一夜だけ天幕をひらく。
- 客席のない舞台|見る者も舞台に上がる約束の芝居。|星渡りの天幕|29910009|0 0
3 開演前|20000 他所の座の舞台か。お手並み拝見。||
5 千秋楽|20000 ……参った。拍手だ、諸君。||
= 7 1|無限戦争|三つの勢力が夜明けの旗をかけて競う、終わらない合戦。
- 夜明けの戦場|勢力ごとの陣がにらみ合う草原。|夜明けの戦場|29910010|0 0
5 夜明けの一戦|47000 初心に立ち返り、陣形を確かめよう。||
5 宵の一戦|1000 わたしたちの旗、見えますか！||
5 星空の一戦|12000 夜のうちに終わらせる。||
= 8 0|霜月の記憶|十年前、霜月騎士団が王国の鐘を守った戦い。
- 雪原の決戦|すべてはここから始まった。|霜月の雪原|29910011|0 0
1 雪原の決戦|47000 ここからの戦いで失敗は許されない。||
'''

# The first run plays the first two around its battle, and asks for the player's name in the third.
OPENING = ((7000001, '十年前の雪の夜。霜月騎士団は、王国の鐘を狙う影を追いつめる。'),
           (7000021, '影は退いた。しかし鐘には、小さなひびが残った。'),
           (7000002, '十年後の王都。見習いの灯守りトモリが、旅人に名前をたずねる。'),
           (1100001, 'トモリと隣人たちが、旅人を夕暮れの見回りに誘う。'))

# Played at the first visit to the guild and to the dungeon, when a clan chooses a region and when a season begins: story, the stage whose place it shows, summary.
WELCOMES = ((3001001, 30010101, 'ギルドの受付が、曜日ごとに貼り替わる依頼のことを教えてくれた。'),
            (4001001, 40010101, '底のない階段の入口で、案内人が灯守りを待っていた。'),
            (6000001, 70010101, '暁の国のカガリが、新しい旗を歓声で迎えた。'),
            (6000002, 70010102, '宵の国のイサナが、新しい旗を静かに迎えた。'),
            (6000003, 70010103, '星の国のハヤセが、新しい旗の知らせを運んでいった。'),
            (6000011, 70010102, '戦場の旗が降ろされ、三つの勢力の新しいシーズンが始まった。'))

# Width and height of the fields, smallest first, and how the player's five stand on them, from the lower left cell.
FIELDS = ((6, 5), (7, 5), (8, 6), (9, 6), (9, 7), (10, 7))
FORMATIONS = (lambda h: ((1, h // 2), (0, h // 2 + 1), (0, h // 2 - 1), (1, h - 1), (1, 0)),
              lambda h: ((0, 0), (1, 1), (0, 2), (1, 3), (0, 4)))


# Who joins as the first mission's reward: character and rarity.
JOINS = {10010103: (3000, 2), 10010202: (6000, 3), 10010203: (4000, 3), 10010301: (15000, 2), 10010302: (12000, 3),
         10020101: (2000, 3), 10020103: (8000, 3), 10020202: (11000, 2), 10020203: (21000, 1), 10020301: (5000, 3),
         10020302: (47000, 3), 40010203: (18000, 2), 60010102: (20000, 3)}
# Two more come with the other missions of the stage where the story brings them back.
KNIGHTS = {10020302: ((49000, 3), (48000, 2))}
# Which nights wait for a stage of the story besides: they tell of the return that it brings.
NIGHTS_AFTER = {10020302: '20470102,20480102,20490102'}
# What else counts, by stage and mission: pieces for the first evolution, what wards off the numbing cold of the harbour,
# and what the first class change lacks.
PRIZES = {(10010303, 1): (2, items.piece(1000), 50), (10010303, 3): (29, 3003, 1), (10020102, 1): (18, items.SEAL, 1)}


def rewards(number, difficulty):
    """What the three missions give: item type, item, count."""
    usual = ((20, 104000002, 30), (6, 101000003, 500 * difficulty), (1, 101000001, 1000 * difficulty))
    given = [PRIZES.get((number, mission), prize) for mission, prize in enumerate(usual, 1)]
    joining = ([JOINS[number]] if number in JOINS else []) + list(KNIGHTS.get(number, ()))
    given[:len(joining)] = [(4, chara * 10 + rare, 1) for chara, rare in joining]
    return [','.join(map(str, prize)) for prize in given]


def stage(number, title, chara, name, talk, background, difficulty, before, after, last):
    kind = number // 10000000
    if number in fields.FIELDS:
        difficulty = fields.FIELDS[number]['difficulty']
    alone = difficulty == 0
    field = min((difficulty + 1) // 2, len(FIELDS) - 1)
    if kind == TUTORIAL:
        field = len(FIELDS) - 1
    if number in fields.FIELDS:
        field = FIELDS.index(fields.FIELDS[number]['size'])
    given = ['', '', ''] if alone or kind in (WAR, TUTORIAL) else rewards(number, difficulty)
    return {'id': number, 'quest_kind': kind, 'm_quest_episode_id': number // 100, 'no': number % 100, 'title': title,
            'm_battle_fieldsize_id': field + 1, 'battle_background_id': background, 'stage_background_id': background,
            'm_chara_id': chara, 'chara_name': name, 'chara_talk': talk,
            'bgm': 'Story01' if alone else PLACES[background][2],
            'next_stage_ids': '' if last else str(number + 1), 'specific_next_stage': NIGHTS_AFTER.get(number, ''),
            'is_story_only': alone,
            'difficulty': difficulty, 'before_story_id': before, 'after_story_id': after,
            'm_battle_player_appearance_id': (field + 1) * 10 + number % 2 + 1, 'is_instance_item': False,
            'clear_conditional': 0, 'clear_limit_count': 3 if kind in (CHARA, GUERRILLA) else 0, 'open_date': '', 'close_date': '',
            'mission_1_reward': given[0], 'mission_2_reward': given[1], 'mission_3_reward': given[2],
            'display_flg': True, 'skip_flg': kind in (STORY, CHARA, GUERRILLA) and not alone}


def panned(x, y):
    """Where the zoomed map moves, so that this point of its picture lies beside the episodes and no edge shows."""
    return {'x': float(max(round(-1.5 * float(x)) - 230, -1320)), 'y': float(round(-1.5 * float(y)) + 30)}


def episode(number, title, text, place, x, y):
    return {'id': number, 'quest_kind': number // 100000, 'm_quest_chapter_id': number // 100, 'no': number % 100,
            'title': title, 'description': text, 'place_name': place,
            'map_pos': panned(x, y) if number // 100000 == STORY else {'x': 0.0, 'y': 0.0},
            'last': 0, 'is_release_in_item': False, 'last_m_quest_stage_id': 0, 'nodeIcon': 0}


def chapter(number, title, text):
    kind = number // 1000
    return {'id': number, 'quest_kind': kind, 'm_quest_map_id': MAPS[kind - 1][0], 'no': number % 1000, 'title': title,
            'description': text, 'last_m_quest_episode_id': 0, 'nodeIcon': 0}


def world(names):
    """The story and all quests that are written above."""
    chapters, episodes, plans, stories = [], [], [], []
    for line in WORLD.strip().splitlines():
        mark, rest = line.split(' ', 1)
        parts = rest.split('|')
        if mark == '=':
            kind, no = map(int, parts[0].split())
            chapters.append(chapter(kind * 1000 + no, *parts[1:]))
        elif mark == '-':
            at = chapters[-1]['id'] * 100
            at += 0 if chapters[-1]['quest_kind'] == TUTORIAL else 1 + sum(e['id'] // 100 * 100 == at for e in episodes)
            title, text, place, background, point = parts
            episodes.append(episode(at, title, text, place, *point.split()))
        else:
            title, said, before, after = parts
            chara, talk = said.split(' ', 1)
            chara, _, stranger = chara.partition(':')
            title, _, own = title.partition('@')
            number = episodes[-1]['id'] * 100 + 1 + sum(p[0] // 100 == episodes[-1]['id'] for p in plans)
            told = []
            for n, summary in enumerate((before, after)):
                told.append(number * 10 + n + 1 if summary else 0)
                if summary:
                    stories.append({'id': told[-1], 'm_quest_stage_id': number, 'skip_summary': summary})
            talk = talk.replace(r'\n', '\n')
            plans.append((number, title, int(chara), stranger or names[int(chara)], talk, int(own or background), int(mark), *told))
    last = {p[0] // 100: p[0] for p in plans}
    stories += [{'id': i, 'm_quest_stage_id': 80000001, 'skip_summary': text} for i, text in OPENING]
    stories += [{'id': i, 'm_quest_stage_id': at, 'skip_summary': text} for i, at, text in WELCOMES]
    return chapters, episodes, [stage(*p, last[p[0] // 100] == p[0]) for p in plans], stories


def of_characters(players):
    """A quest of three stages for each character; the last one is what a class change asks for."""
    chapters, episodes, stages, stories = [], [], [], []
    for player in players:
        number = CHARA * 1000 + player['id'] // 1000
        name = player['name']
        chapters.append(chapter(number, name + 'の夜', player['text'][0]))
        episodes.append(episode(number * 100 + 1, name + 'の夜', player['text'][0], player['profile'][2], 0, 0))
        for n, (title, told, talk, place) in enumerate(zip(player['quest'], player['told'], player['talk'], player['at'] * 3)):
            at = (number * 100 + 1) * 100 + n + 1
            before, _, after = told.partition('／')
            stories += [{'id': at * 10 + i, 'm_quest_stage_id': at, 'skip_summary': text} for i, text in ((1, before), (2, after)) if text]
            stages.append(stage(at, title, player['id'], name, talk, int(place), 2 + 2 * n, at * 10 + 1, at * 10 + 2 if after else 0, n == 2))
    return chapters, episodes, stages, stories


def class_change_stage(chara):
    return ((CHARA * 1000 + chara // 1000) * 100 + 1) * 100 + 3


def tables(players, names):
    chapters, episodes, stages, stories = [sum(parts, []) for parts in zip(world(names), of_characters(players))]
    for above, below, column, parent in ((episodes, stages, 'last_m_quest_stage_id', 'm_quest_episode_id'),
                                         (chapters, episodes, 'last_m_quest_episode_id', 'm_quest_chapter_id')):
        last = {row[parent]: row['id'] for row in below}
        for row in above:
            row[column] = last[row['id']]
    for row in episodes:
        row['last'] = int(any(c['last_m_quest_episode_id'] == row['id'] for c in chapters))
    return {
        'm_story': stories,
        'm_quest_map': [{'id': i, 'kind': kind, 'name': name} for i, kind, name in MAPS],
        'm_quest_chapter': chapters, 'm_quest_episode': episodes, 'm_quest_stage': stages,
        'm_battle_fieldsize': [{'id': n + 1, 'x': x, 'y': y} for n, (x, y) in enumerate(FIELDS)],
        'm_battle_player_appearance_pos': [
            {'id': (n * 10 + f + 11) * 10 + k + 1, 'm_battle_player_appearance_id': n * 10 + f + 11, 'x': x, 'y': y}
            for n, (_, height) in enumerate(FIELDS) for f, formation in enumerate(FORMATIONS)
            for k, (x, y) in enumerate(formation(height))],
    }
