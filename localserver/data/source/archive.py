"""What the archive tells beside the stories. An entry that names a stage comes when that stage is cleared; 0 is from the start."""

import stories

# stage|year|what happened
CHRONICLE = '''
0|灯暦元年|初代の灯守りが、夜の荒野に一つ目の街灯をともす。灯りのまわりに人が集まり、王都トモシビがひらかれる。
0|灯暦十二年|鈴鐘の鍛冶場が宵鐘を鋳る。夕暮れに鐘が鳴れば、夜はかならず明ける。そう約束が交わされる。
0|灯暦九十八年|王都の地下に、底のない階段が見つかる。降りた者の数と戻った者の数は、今も合わない。
0|灯暦二百四年|初代ヴァゼルの率いる霜月騎士団が、一度目の雪原の決戦に勝つ。王国は長い平穏の時代に入る。
0|灯暦三百二年|墨染め通りの絵師が、影を描いたまま姿を消す。
10020302|灯暦三百二年 冬|二度目の雪原の決戦。鐘は守られ、三人の騎士が帰らなかった。
10010101|灯暦三百十二年 秋|夕暮れに宵鐘が鳴らず、明けない夜がはじまる。見習いの灯守りトモリが、最後の火種を灯籠に移す。
10010103|夜の三日目|西門の門番ドウガンが、鐘楼から何かを抱えて走った男のことを語る。
10010203|夜の九日目|墨染め通りで、描かれた影が動き出す。ヨミカが師をさがす旅に出る。
10010303|夜の十七日目|鐘楼の番人が飲み込んでいた音が取り戻される。だが、鐘を鳴らすには足りない。
10020103|夜の三十日目|月の淵の大鯨が目を覚まし、凪の港ミナワに波が帰る。
10020203|夜の四十四日目|落ちた星が硝子に変えた森で、ふたたび葉ずれの音がする。
10020303|灯暦三百十三年 春|夜の女王と新しい約束が交わされ、宵鐘が鳴る。千二百八の星が空へ帰る。
'''

CLAN_CHRONICLE = '''
1|灯暦四十年|遠い村の灯りを守るため、灯守りたちが油と火種を分け合う組をつくる。これがクランのはじまりとされる。
1|灯暦七十七年|王家が、雲の上の浮島をクランの拠点として貸し与える。
2|灯暦百三十年|浮島に鍛冶場と学び舎が建つ。腕を持ち寄れば、島は育つと知られる。
2|灯暦百八十五年|大嵐の夜、十二のクランが灯りをつなぎ、迷った船をすべて港へ導く。
3|灯暦二百十年|剣で争うかわりに、旗をかけて腕を競う戦が定められる。終わりのないことから、無限戦争と呼ばれる。
3|灯暦三百十二年|明けない夜のなか、各地のクランがふたたび灯りを掲げる。
'''

# They come one by one with the main story, once clans are open: story, stage, title, summary, text.
CLAN_STORIES = [
    (9100011, 0, '灯りを分け合う者たち', 'ドウガンが、クランのはじまりをトモリに語る。', r'''
> at 29910001, music Generic01, uncover black, come 3000 4 right, come 1000 2 left
3000 calm 嬢ちゃん。その灯籠の油は、あと何晩もつ？
1000 sorrow ……三晩、くらいです。
3000 calm 一人で三晩。なら、十人で三十晩じゃ。
1000 wonder 十人いたら、十倍いりませんか？
3000 smile ともすのは一つでいい。残りの九人は、その下で飯を食う。それがクランじゃ。
1000 resolve わたし、九人さがしてきます！'''),
    (9100021, 10010303, '雲の上の島', '浮島に着いた一行は、拠点づくりに取りかかる。', r'''
> at 29900802, music Intermission01, uncover white, come 15000 4 right, come 1000 2 left
1000 wonder 本当に、島が浮いてる……！
15000 calm いい音のする地面だ。ここなら、炉を据えられる。
1000 smile みんなで少しずつ持ち寄れば、立派な拠点になりますね。
15000 smile ああ。まずは、柵からだ。
1000 calm 柵？
15000 calm あんた、もう三回のぞいてる。'''),
    (9100031, 10020303, '旗をかけた戦', 'ヴァゼルが、無限戦争の決まりを教える。', r'''
> at 29910010, music Siege01, uncover black, come 47000 4 right, come 1000 2 left
1000 sorrow 同じ道を歩く人どうしで、戦うんですか？
47000 calm 奪うのは旗だけだ。終われば、同じ火を囲む。
1000 calm 負けた人も？
47000 calm 負けたほうが、鍋の番をする。それが決まりだ。
47000 smile ……おかげで、煮込みには自信がある。
1000 resolve わかりました。手加減は、しません！'''),
]

# story, whether it has to have been read. Every player has the first battle behind them.
OTHER_STORIES = [(7000001, False), (7000021, False), (3001001, True), (4001001, True)]

# character|the stage where it is met, unless it is owned|birthday|what follows its own text
HISTORIES = r'''
900000|0|不明|王国の夜をすべて覚えているというが、昨日の夕食は思い出せない。書庫を訪れる者には、まず茶をすすめる。
1000|10010101|10月9日|鍛冶場の隅で育ち、七つの年に灯守りの詰所へ預けられた。脚立から落ちた回数は、詰所の記録を今も更新しつづけている。\n\n見習いに許されているのは裏通りの街灯だけだった。だから誰よりも細い道を知っていて、どの家の子が暗がりを怖がるかも知っている。\n\n剣「宵明」は先代の形見で、もとは芯を切るための道具。本人は今も、武器だとは思っていない。\n\n夜が嫌いかと聞かれると、少し考えてから首を振る。灯りがいちばんきれいに見えるのは、夜だからだという。
3000|10010103|1月15日|若いころは石伏せの谷の石工だった。西門の修理に呼ばれ、そのまま門番になった。門の石の数も、通した旅人の数も言える。
6000|10010201|6月21日|十年前に消えた師の落款を、動く影の絵に見つけた。以来、「さがしに行く」と書いた紙を懐に入れている。
4000|10010203|3月3日|王都から凪の港までを一晩で走る。夜が明けなくなってからは、「一晩」がいつ終わるのかわからず困っている。
15000|10010301|11月8日|初代が鋳た宵鐘の音を、子守歌がわりに育った。鐘が黙った夜から、一度も槌を置いていない。
12000|10010302|不明|盗んだものは必ず返すというのが信条だが、いつ返すかは言わない。鐘の音の行方を、耳だけで追うことができる。
2000|10020101|7月20日|波が止まった日から、診療所と灯台の両方を守ってきた。眠ったのは、トモリが灯台を代わった夜が最初だった。
8000|10020103|9月15日|代々の巫女は鯨の夢を書き留める。彼女の帳面には、夢の記録と同じ数だけ献立が並んでいる。
11000|10020201|4月29日|硝子になった森から、生きている草を一株ずつ運び出した。すべてに名前があり、すべてに「さま」がつく。
21000|10020203|5月5日|生まれて三年、話した言葉はまだ百に届かない。そのほとんどは「だいじょうぶ」である。
5000|10020301|12月22日|落ちた星は千二百八。そのすべての名を、帳面を見ずに言える。
47000|0|11月30日|雪原の決戦で騎士団を率いた名を、代々の団長が継いでいる。初陣の手順もまた、名とともに受け継がれた。
'''

# stage|term|what it means
TERMS = r'''
0|灯守り|夕暮れに街灯をともし、夜明けに消してまわる仕事。王都でいちばん古い職とされる。\n火種を絶やさないことが、ただ一つの掟である。
0|宵鐘|王都の鐘楼に吊られた大鐘。夕暮れのたびに鳴り、その夜がかならず明けることを約束してきた。
0|王都トモシビ|一本の街灯からひらかれた王国の都。通りは鐘楼から放射状にのび、どの家からも鐘が聞こえるように造られている。
0|マナ|灯りのまわりに少しずつ溜まる力。人を鍛え、武具を育てるのに使われる。
10010101|明けない夜|宵鐘が鳴らなかった日からつづく夜。星は動かず、月だけが満ち欠けする。
10010102|影|灯りの届かないところで、獣や兵の形をとって立ち上がるもの。火を恐れるが、火に引き寄せられもする。
10010203|影染め|墨染め通りに伝わる技。影そのものを染料にして布を染める。名人の描いた影は、布から抜け出すという。
10010303|鐘楼の番人|千段の階段の上で鐘を守る石の巨人。こぼれた音を拾って飲み込むのが、本来の役目だった。
10020101|凪の港ミナワ|王国の海の玄関。夜が明けなくなった日に波が止まり、水面には星がそのまま映っている。
10020103|大鯨|月の淵の底で眠る鯨。その寝息が潮の満ち引きになると伝えられる。
10020201|硝子の森|星が落ちて、草も木も足あとも硝子になった森。風が吹いても、葉ずれの音がしない。
10020303|夜の女王|夜をつかさどる者。鐘が鳴るたびに喜ばれ、去ることだけを望まれてきた。
'''


def split(table):
    return [line.replace(r'\n', '\n').split('|') for line in table.strip().splitlines()]


def clan_stories(master):
    """Rows for stories.json."""
    names = {row['id']: row['name'] for row in master['m_chara']}
    return [{'id': number, 'title': title, 'summary': summary, 'storyLineData': stories.lines(number, f'# {number}{text}', names)}
            for number, _, title, summary, text in CLAN_STORIES]


def books(master):
    charas = {row['id']: row for row in master['m_chara']}
    stages = {row['id'] for row in master['m_quest_stage']} | {0}

    def stage(number):
        if int(number) not in stages:
            raise SystemExit(f'archive: there is no stage {number}')
        return int(number)

    def history(i, chara, met, birthday, more):
        row = charas[int(chara)]
        return {'stage': stage(met), 'entry': {'mArchiveStoryCharaId': i, 'mCharaId': row['id'], 'name': row['fullname'], 'country': row['hometown'],
                                               'birthday': birthday, 'description': f"{row['flavor_text']}\n\n{more}"}}

    return {
        'chronicle': [{'id': i, 'm_quest_stage_id': stage(after), 'year': year, 'description': text}
                      for i, (after, year, text) in enumerate(split(CHRONICLE), 1)],
        'clanStories': [{'stage': stage(after), 'entry': {'id': i, 'm_story_id': number, 'title': title}}
                        for i, (number, after, title, _, _) in enumerate(CLAN_STORIES, 1)],
        'clanChronicle': [{'id': i, 'm_clan_story_id': int(story), 'year': year, 'description': text}
                          for i, (story, year, text) in enumerate(split(CLAN_CHRONICLE), 1)],
        'otherStories': [{'onceRead': once, 'entry': {'storyId': number, 'title': stories.TITLES[number]}} for number, once in OTHER_STORIES],
        'histories': [history(i, *row) for i, row in enumerate(split(HISTORIES), 1)],
        'terms': [{'stage': stage(after), 'entry': {'mArchiveTermId': i, 'title': title, 'body': body}}
                  for i, (after, title, body) in enumerate(split(TERMS), 1)],
    }
