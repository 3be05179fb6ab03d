"""What is told before and after the stages.

"# number" begins a story. Its lines are what the player taps through:

  1000 smile 灯りなら、ここに！      who speaks (the number of a character, who has come in before), with which face
  1000 anger! 下がって！            "!": shouted
  - 風の音だけがしている。           told in the window, by nobody
  | 夕暮れの鐘が、鳴らなかった。      a caption in the middle of the screen; the window goes
  .                                nothing is said; for moves and covers

Lines with ">" say what happens on the stage together with the next line:

  > at 29910001     the place                > music Story01
  > sound NAME 500  after so many ms         > cover black | uncover black | cover white | uncover white
  > come 1000 2 left   a character at place 1 (left) to 5 (right): from the left, right, below, fade or at once
  > go 1000 left    leaves                   > call 3000 門番の老人   the name that is shown from here on
  > grey | sepia | colours | shake | rush    grey, brown or real colours; the stage shakes; lines rush to the middle
  > still 3 near    a picture over the stage; near: slowly comes closer; "still 0" takes it away

Stories without a text here tell their summary.
"""

import json

from nights import NIGHTS

# As the pictures are numbered; 0 is the one that a character has at home.
FACES = {'calm': 0, 'smile': 2, 'anger': 3, 'sorrow': 4, 'resolve': 5, 'wonder': 6, 'relief': 7}
COMES = {'at once': 1, 'right': 2, 'left': 3, 'below': 4, 'fade': 8}
GOES = {'right': 5, 'left': 6, 'below': 7, 'fade': 9}
COVERS = {'cover black': 1, 'uncover black': 2, 'cover white': 3, 'uncover white': 4}
SCREENS = {'colours': 1, 'grey': 2, 'sepia': 3, 'shake': 4}
STAY, NORMAL, SHOUT, TOLD, CAPTION, HIDDEN = 0, 1, 2, 4, 11, 99

STORIES = r'''
# 100101011
> at 29910001, music Story03, uncover black
| 夕暮れのたびに鳴り、夜の終わりを約束してきた宵鐘。\nその日、鐘は鳴らなかった。
> come 1000 3 below
1000 calm 鐘が鳴ったら、街灯をともす。それが灯守りの仕事。
1000 wonder ……なのに、鳴らない。もう、星が出ているのに。
> shake, sound BattleEffect/Skill/gravity_001 500
- 通りの端から、街灯が一つ、また一つと消えていく。
1000 wonder! 街灯が……ぜんぶ、消えてる？
> sound BattleEffect/Skill/holy_004 300
- 残った火種は、鍛冶場の隅の小さな炭火だけだった。
1000 sorrow 見習いのわたしに、できることなんて……。
1000 relief ううん。火が一つあれば、道は見える。
> still 1 near, music Story01
1000 resolve 行こう。この夜が、どこまで続いているのか。わたしが見てくる。
> cover black
.

# 100101021
> at 29910001, music Story03, uncover black
> come 1000 3 left
1000 calm 灯籠の火が、揺れた。風はないのに。
> come 1000001000 5 right, sound BattleEffect/Skill/curse_001 200
- 灯りの届かないところで、影が狼の形に立ち上がった。
> rush
1000 anger! 何か来ます。灯りの外から！
1000 resolve この火は、渡しません！

# 100101022
> at 29910001, music Story02
> come 1000 2 at once, come 1000001000 4 at once
- 影の狼は灯籠の火を見つめ、一歩、また一歩と後ずさる。
> go 1000001000 right
1000 wonder 逃げた……？ 火が、怖いの？
1000 relief よかった。まだ、この火は役に立つ。
1000 calm 西門のほうに、もう一つ灯りが見える。誰か、起きてる人がいるんだ。

# 100101031
> at 29910001, music Story02, uncover black
> come 3000 4 right, call 3000 門番の老人
3000 calm 止まれ。……なんじゃ、灯守りの嬢ちゃんか。
> come 1000 2 left
1000 smile こんばんは！ 見習いのトモリです。門は、閉まってるんですか？
3000 calm 四十年、わしが閉めておる。外はもっと暗いぞ。
> call 3000
3000 anger ひとり、妙な男を通してしもうた。何か抱えて、鐘楼からな。
1000 wonder 鐘楼から……！
> shake, sound BattleEffect/Explosion/explosion_002 500
3000 anger! 話は後じゃ。門の外に、骨の鳴る音がする！

# 100102022
> at 29910002, music Story01, uncover black
> come 6000 4 fade, come 1000 2 left
6000 sorrow ……（「ごめんなさい」と書いた紙）
1000 calm 謝らないで。影は、もう動かないよ。
6000 calm ……描いたのは、わたしじゃない。
> sepia, still 2 near
- 破れた絵の隅に、古い落款があった。十年前に消えた、師の名だった。
> colours, still 0
1000 wonder お師匠さまが、この影を？
6000 relief ……（「さがしに行く」と書いた紙）
1000 resolve うん。いっしょに行こう、ヨミカさん。

# 100103032
> at 29910003, music Story03, uncover black
> come 12000 4 right, come 1000 2 left
12000 calm 巨人が飲み込んでいた音は、これで全部だ。
1000 sorrow でも、欠けてる。これじゃ、鐘は鳴らない。
12000 smile 音は水に流れる。昔から、盗人の間じゃ常識でね。
1000 anger それ、今つくったでしょう。
12000 relief ……残りは海だ。俺の耳を、信じるかどうかは任せる。
> go 12000 fade, go 1000 fade, cover white, sound BattleEffect/Skill/holy_003 200
.
> at 29910004, uncover white, music Intermission02
| 欠けた音を追って、灯りは海へ向かう。\n波の止まった港、ミナワへ。

# 100201011
> at 29910004, music Intermission02, uncover black
- 船は一隻も揺れていない。水面に、星がそのまま落ちている。
> come 2000 3 fade
2000 calm お静かに。……海が、息をしていないんです。
> come 1000 1 left
1000 calm 灯守りのトモリです。灯台をともしているのは、あなたですか？
2000 relief シズハと申します。波が止まった日から、船が帰り道をなくしてしまって。
1000 wonder もしかして、ずっと眠っていないんですか。
2000 smile 大丈夫です。怪我人の「大丈夫」は、信じないことにしていますけれど。
1000 resolve ……じゃあ、わたしも信じません。今夜の灯台は、わたしが見ます。

# 100201032
> at 29910004, music Story01, uncover white
> come 8000 4 below, come 1000 2 left
8000 relief 鯨さまが、お目覚めです。……ああ、潮の匂いがします。
> shake, sound BattleEffect/Skill/gravity_002 500
- 海が、ひとつ大きく息をした。帆船がいっせいに揺れはじめる。
1000 smile! 波だ！ 波が、帰ってきた！
> still 4 near
8000 calm 鯨さまが、夢の中で見たそうです。硝子の森へ、星が落ちるのを。
> still 0
1000 calm 星が、落ちる……。
8000 smile お弁当を包みましょう。……わたくしの分は、少しだけ多めに。

# 100202011
> at 29910005, music Intermission01, uncover black
> come 11000 4 right, come 1000 2 left
11000 calm しっ。踏まないで。この草、まだ生きていらっしゃるから。
1000 wonder 足あとが……透きとおってる。
11000 sorrow ここの草たち、声がしないんだ。いつもは、うるさいくらいなのに。
> rush 300, sound BattleEffect/Skill/skill_005 300
- 硝子になった足あとは、森の奥へ、まっすぐ続いていた。
11000 anger 歩いたものが、みんな硝子になる。……急ごう。森が黙っちゃう前に。

# 100203032
> at 29910006, music Story03
> come 1000015000 3 at once
> call 1000015000 夜の女王
1000015000 calm 鐘が鳴れば、夜は終わる。誰もが、そう言って喜ぶ。
> come 1000 1 left
1000 sorrow ……泣いていたのは、あなただったんですね。
1000015000 calm 一つだけ、約束を。鐘が鳴っても、夜を嫌わないで。
1000 smile 嫌いになんて、なれません。わたし、夜道を歩く仕事ですから。
> go 1000015000 fade, go 1000 fade, cover white, sound BattleEffect/Skill/holy_002 200
.
> uncover white, still 6 near, music Story01
| その夜、王国じゅうの人が、#NAME#の名と\n宵鐘の音を聞いたという。
> still 0, come 5000 4 right, come 1000 2 left
5000 smile 落ちた星、千二百八。……帰った星も、千二百八。
1000 smile おやすみなさい、夜。また、あしたの夕暮れに。

# 7000001
> at 29910011, music Story03, uncover black
| 十年前、雪の夜。\n王国の鐘を狙う影が、北の雪原に追いつめられた。
> come 47000 2 left
47000 calm 足あとは、ここで途切れている。……近いぞ。
> come 49000 4 right
49000 resolve 鐘楼まで、あと一里。ここを抜かれたら後がありません。
> shake, sound BattleEffect/Skill/gravity_001 500
- 吹雪の向こうで、夜よりも黒いものが身を起こした。
> rush
47000 anger! 霜月騎士団、構え！ 鐘には指一本ふれさせるな！

# 7000021
> at 29910011, music Story02, uncover white
> come 47000 2 at once, come 49000 4 at once
49000 relief 影が、退いていきます。……終わったんですね。
47000 calm ああ。聞こえるか、宵鐘だ。
49000 wonder いま、音が少し……濁りませんでしたか。
47000 smile 雪のせいだろう。帰るぞ。みんなが待っている。
> go 47000 fade, go 49000 fade
| その夜、鐘には小さなひびが残った。\n気づいた者は、誰もいなかった。

# 7000002
> at 29910001, music Story02, uncover black
| 王都、宵の口。
- 街灯の下で、誰かがこちらをのぞきこんでいる。
> come 1000 3 below
1000 wonder あ、起きた。こんなところで寝たら、風邪をひきますよ。
1000 smile わたしはトモリ。この通りの街灯をともす、灯守りの見習いです。
1000 calm 旅の人ですよね。夜に街にいる人は、灯守りの帳面に書く決まりなんです。
1000 smile お名前を、教えてもらえますか？
1000 relief ……はい、書けました。いい名前ですね。
1000 resolve もうすぐ宵鐘が鳴ります。宿まで、わたしの灯りで送りますね。

# 1100001
> at 29910001, music Story02, uncover black, come 1000 3 fade
1000 smile ようこそ王都へ、#NAME#さん。
1000 resolve 支度ができたら、出かけましょう。灯りは、わたしが持ちます。

# 3001001
> at 29910007, music Story02, uncover black, come 950000 4 right, come 1000 2 left
950000 smile 冒険者ギルドへようこそ！ 依頼は曜日ごとに貼り替えています。
1000 wonder この「簡単です」って、どの依頼にも書いてありますけど……。
950000 smile 一日に受けられる回数は決まっていますが、依頼書があれば延長できますよ！

# 4001001
> at 29910008, music Story03, uncover black
| 王都の地下に、底のない階段があるという。
> come 920000 4 fade, come 1000 2 left
920000 calm お待ちしておりました、灯守りさま。降りるほど、夜は古くなります。
1000 resolve 灯りは持ってきました。行けるところまで、行きます。

# 6000001
> at 29910010, music Story02, uncover black, come 9000 4 right, come 1000 2 left
9000 smile! 暁の国へようこそ！ その旗、いちばん前に立ててやるよ！
1000 resolve 朝を迎えにいきましょう。みんなで。

# 6000002
> at 29910004, music Story03, uncover black, come 8000 4 fade, come 1000 2 left
8000 calm 宵の国へようこそ。急がずともよいのです。潮は必ず満ちますから。
1000 smile この夜を守る灯りに、わたしたちもなります。

# 6000003
> at 29910006, music Story02, uncover black, come 4000 4 right, come 1000 2 left
4000 smile 星の国に新しい旗だね！ ひとっ走り、みんなに知らせてくる！
1000 wonder あっ、まだ名前も言っていないのに……。

# 6000011
> at 29910010, music Story02, uncover black
| 七日目の夜が明け、戦場の旗がいっせいに降ろされた。
> come 9000 2 left, come 8000 4 fade
9000 smile! いい戦だった！ さあ、今日からまた横一線だ！
8000 calm 潮が引けば、砂の上の足あとは消えます。どの岸に立つかも、選びなおせるのです。
> come 4000 3 below
4000 smile 戦った人へのごほうびは、もう届けておいたよ。プレゼントを見てね！
- 新しいシーズンが始まった。
'''


class Stage:
    """Who and what is to be seen, from line to line."""

    def __init__(self, number, names):
        self.number, self.names, self.called = number, names, {}
        self.people = [None, None, None]
        self.place, self.still, self.speaks = 0, {'stillId': 0}, None
        self.next = {}  # what the next line does besides

    def fail(self, why):
        raise SystemExit(f'story {self.number}: {why}')

    def find(self, chara):
        for person in self.people:
            if person and person['id'] == chara:
                return person
        self.fail(f'{chara} is not there')

    def direct(self, words):
        verb, rest = words[0], words[1:]
        line = ' '.join(words)
        sound = self.next.setdefault('soundData', {})
        if verb == 'at':
            self.place = int(rest[0])
        elif verb == 'music':
            sound['bgm'] = rest[0]
        elif verb == 'sound':
            sound.update(se=rest[0], seDelay=int(rest[1]) if rest[1:] else 0)
        elif line in COVERS:
            self.next['transitionEffectType'] = COVERS[line]
        elif line in SCREENS:
            self.next['screenEffectType'] = SCREENS[line]
        elif verb == 'rush':
            self.next.update(screenAnimationEffectType=1, screenAnimationEffectDelay=int(rest[0]) if rest else 0)
        elif verb == 'come':
            free = self.people.index(None)
            self.people[free] = {'id': int(rest[0]), 'posType': int(rest[1]), 'effectType': COMES[' '.join(rest[2:])], 'expressionType': 0}
        elif verb == 'go':
            self.find(int(rest[0]))['effectType'] = GOES[rest[1]]
        elif verb == 'call':
            self.called[int(rest[0])] = ' '.join(rest[1:])
        elif verb == 'still':
            self.still = {'stillId': int(rest[0])}
            if self.still['stillId']:
                near = [{'eventType': 'ChangeScale', 'paramX': 1.08, 'paramY': 1.08, 'paramZ': 1, 'time': 6, 'addType': 'Append'}]
                self.still.update(sizeDelta={'x': 960, 'y': 540}, pos={'x': 0, 'y': 0, 'z': 0}, scale={'x': 1, 'y': 1, 'z': 1},
                                  animationEvent=json.dumps(near) if rest[1:] else '')
        else:
            self.fail(f'"{line}" is no direction')

    def line(self, window, speaker='', text=''):
        charas = []
        for i, person in enumerate(self.people):
            if not person:
                charas.append({'id': 0})
                continue
            bright = self.speaks in (None, person['id'])
            charas.append({**person, 'offset': {'x': 0, 'y': 20}, 'scale': 1.2, 'feelingType': 1 if bright else 2})
            gone = person['effectType'] in GOES.values()
            self.people[i] = None if gone else {**person, 'effectType': 1}
        made = {'bgData': {'id': self.place or -1}, 'charaData': charas, 'stillData': self.still,
                'talkData': {'windowType': window, 'fontSize': 20 if window != CAPTION else 22, 'speaker': speaker, 'text': text},
                **self.next}
        self.next = {}
        if self.still['stillId'] and self.still['animationEvent']:
            self.still = {**self.still, 'animationEvent': '', 'scale': {'x': 1.08, 'y': 1.08, 'z': 1}}  # it has come closer
        return made

    def say(self, words):
        first, _, text = words.partition(' ')
        if first in ('|', '-', '.'):
            self.speaks = None
            return self.line({'|': CAPTION, '-': TOLD, '.': HIDDEN}[first], '', text)
        mood, _, text = text.partition(' ')
        self.speaks = int(first)
        face = mood.rstrip('!')
        self.find(self.speaks)['expressionType'] = FACES[face] if face in FACES else self.fail(f'no face is called {face}')
        name = self.called.get(self.speaks) or self.names[self.speaks]
        return self.line(SHOUT if mood.endswith('!') else NORMAL, name, text)


def lines(number, text, names):
    stage, made = Stage(number, names), []
    for row in text.strip().split('\n')[1:]:
        if row.startswith('>'):
            for direction in row[1:].split(','):
                stage.direct(direction.split())
        elif row:
            made.append(stage.say(row.replace('\\n', '\n')))
    return made


def in_two(text):
    """A long caption is broken behind the comma or stop that is nearest to its middle."""
    places = [i + 1 for i, sign in enumerate(text[:-1]) if sign in '、。']
    if len(text) <= 26 or not places:
        return text
    place = min(places, key=lambda i: abs(i - len(text) / 2))
    return text[:place] + r'\n' + text[place:]


# What the guide for new players tells: title, summary, text. No stage has these.
GUIDE = {
    900000001: ('ようこそ指南所へ', '指南役のヒナギが、旅の基本を五つの課題で教えてくれる。', '''
> come 19000 2 fade
19000 smile ようこそ、#NAME#さん。ここは旅人のための指南所です。
> come 1000 4 right
1000 wonder 指南所？　わたしも教わっていいの？
19000 calm もちろんです。課題をひとつ終えるたびに、報酬をお渡しします。
19000 smile 迷ったら「チュートリアルを見る」を押してくださいね。'''),
    900000002: ('指南のおわり', 'すべての課題を終えた旅人を、ヒナギが送り出す。', '''
> come 19000 2 fade, come 1000 4 fade
19000 smile おめでとうございます。これで課題はすべて終わりです。
1000 resolve ここからは、わたしたちの足で進むんだね。
19000 relief いってらっしゃい、#NAME#さん。よい夜明けを。'''),
    900000011: ('はじめての編成', 'パーティーには五人のメインと、それぞれのバディを置ける。', '''
> come 5000 3 fade
5000 calm ホームの「パーティー」で枠に触れると、置く仲間を選べます。
5000 calm 右下の小さな枠はバディです。メインの仲間に力を貸してくれます。
5000 smile 迷ったら「おまかせ」を。最後に「決定」をお忘れなく。'''),
    900000012: ('ユニットを強くする', 'フリー経験値を注ぐと、ユニットのLvが上がる。', '''
> come 3000 3 fade
3000 calm ホームの「ユニット」で、鍛えたい仲間を選ぶんじゃ。
3000 resolve フリー経験値を注げばLvが上がる。装備も忘れるでないぞ。
3000 smile 欠片が集まれば進化もできる。楽しみにしておれ。'''),
    900000013: ('クエストに挑む', 'ストーリークエストを進めると、新しい場所が開く。', '''
> come 1000 3 fade
1000 smile 「クエスト」から「ストーリー」へ。行き先を選んだら出撃だよ。
1000 calm 自分の番が来たら、動くマスを決めて、技と相手を選ぶの。
1000 resolve 勝てば次の道が開くよ。行こう、#NAME#！'''),
    900000014: ('仲間を呼ぶ', '神煌石や絆ptを使って、新しい仲間を召喚できる。', '''
> come 8000 3 fade
8000 calm 「召喚」では、神煌石や絆ptで新しい仲間を呼べます。
8000 smile すでにいる仲間が来たときは、進化に使う欠片になりますよ。'''),
    900000015: ('クランをさがす', 'プレイヤーLv10になると、クランに入れる。', '''
> come 9000 3 fade
9000 smile プレイヤーLvが10になったら、クランに入れるよ！
9000 resolve みんなで島を育てて、無限戦争に挑むんだ。気の合うところを探そう！'''),
}


def rows(master):
    """All that `m_story` names, and the guide's."""
    names = {row['id']: row['name'] for row in master['m_chara']}
    stages = {row['id']: row for row in master['m_quest_stage']}
    chapters = {row['id']: row for row in master['m_quest_chapter']}
    texts = {int(text.split('\n')[0]): '# ' + text for text in ('\n' + STORIES + NIGHTS).split('\n# ')[1:]}
    found = []
    for story in master['m_story']:
        number, summary = story['id'], story['skip_summary']
        stage = stages.get(story['m_quest_stage_id'])
        title = f"{chapters[stage['id'] // 10000]['title']}　{stage['title']}" if stage else '霜月の記憶'
        place = stage['stage_background_id'] if stage else 29910011
        text = texts.pop(number, None) or f'# {number}\n> at {place}, music Story02\n| {in_two(summary)}'
        found.append({'id': number, 'title': title, 'summary': summary, 'storyLineData': lines(number, text, names)})
    for number, (title, summary, text) in GUIDE.items():
        text = f'# {number}\n> at 29910007, music Story02{text}'
        found.append({'id': number, 'title': title, 'summary': summary, 'storyLineData': lines(number, text, names)})
    if texts:
        raise SystemExit(f'no stage has the stories {list(texts)}')
    return found
