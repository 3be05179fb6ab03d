"""What is told before and after the stages.

"# number" begins a story. Its lines are what the player taps through:

  1000 smile 灯りなら、ここに！      who speaks (the number of a character, who has come in before), with which face
  1000 anger! 下がって！            "!": shouted
  - 風の音だけがしている。           told in the window, by nobody
  | 夕暮れの鐘が、鳴らなかった。      a caption at the foot of the picture; the window goes
  .                                nothing is said; for moves and covers, never at the end

Lines with ">" say what happens on the stage together with the next line:

  > at 29910001     the place                > music Story01
  > sound NAME 500  after so many ms         > cover black | uncover black | cover white | uncover white
  > come 1000 2 left   a character at place 1 (left) to 5 (right): from the left, right, below, fade or at once
  > go 1000 left    leaves                   > call 3000 門番の老人   the name that is shown from here on
  > face 1000 wonder  the face of one who says nothing
  > grey | sepia | colours | shake | rush    grey, brown or real colours; the stage shakes; lines rush to the middle
  > still 3 near    a picture over the stage; near: slowly comes closer; "still 0" takes it away

Stories without a text tell their summary, until check.py says so.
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
# 7000001
> at 29910011, music Story03, uncover black, sound Story/Wind
| 十年前、雪の夜。\n王国の鐘を狙う影が、北の雪原に追いつめられた。
> come 47000 2 left
47000 calm 足あとは、ここで途切れている。……近いぞ。
> come 49000 4 right
49000 resolve 鐘楼まで、あと一里。ここを抜かれれば、後はない。
> shake, sound BattleEffect/Skill/gravity_001 500
- 吹雪の向こうで、夜よりも黒いものが身を起こした。
> rush
47000 anger! 霜月騎士団、構え！ 鐘には指一本ふれさせるな！

# 7000021
> at 29910011, music Story02, uncover white
> come 47000 2 at once, come 49000 4 at once
49000 relief 影が退いていく。……終わった、のか。
> sound BattleEffect/Skill/holy_002 300
47000 calm ああ。聞こえるか、宵鐘だ。
49000 wonder 今の音……少し、濁らなかったか。
47000 smile 雪のせいだろう。帰るぞ。みんなが待っている。
> go 47000 fade, go 49000 fade
| その夜、鐘には小さなひびが残った。\n気づいた者は、帰らなかった。

# 7000002
> at 29910001, music Story02, uncover black
| 王都、宵の口。
- 街灯の下で、誰かがこちらをのぞきこんでいる。
> come 1000 3 below, call 1000 灯籠を提げた娘
1000 wonder あ、起きた。こんなところで寝たら、風邪をひきますよ。
> call 1000
1000 smile わたしはトモリ。この通りの街灯をともす、灯守りの見習いです。
1000 calm 旅の人ですよね。夜に街にいる人は、灯守りの帳面に書く決まりなんです。
1000 smile お名前を、教えてもらえますか？
1000 relief ……はい、書けました。いい名前ですね。
1000 resolve もうすぐ宵鐘が鳴ります。宿まで、わたしの灯りで送りますね。

# 1100001
> at 29910001, music Generic02, uncover black, come 1000 1 left
1000 smile ようこそ王都へ、#NAME#さん。宿は、この坂の上です。
> come 7000 3 right, call 7000 湯気の向こうの娘
7000 smile 蒸したて！ 一つ食べたら、坂なんてなくなるよ、たぶん！
> call 7000
1000 calm お隣のユズナさんです。坂は、なくなりません。
> shake, sound BattleEffect/Skill/ground_001 500
- 足もとの石畳が、ぽこりと持ち上がった。
> come 17000 5 below, call 17000 石畳の下の子
17000 smile! 成功！ 近道の出口、九割がた合ってる！
> call 17000
1000 sorrow ツチマルくん。そこ、昨日直したばかりの道……。
> face 1000 wonder
- 坂の途中で、刀を二本さげた男が、指を風に立てた。\n『おや、奇遇だね。俺も、そっちだ』
7000 smile ソウガも来た！ ほら、これで五人。見回り、いっしょに行こうよ！
1000 relief ……にぎやかな帳面になりそうですね、#NAME#さん。
1000 resolve 支度ができたら、出かけましょう。灯りは、わたしが持ちます。

# 100101011
> at 29910001, music Story03, uncover black
| 夕暮れのたびに鳴り、夜の終わりを約束してきた宵鐘。\nその日、鐘は鳴らなかった。
> come 1000 3 below
1000 calm 鐘が鳴ったら、街灯をともす。それが灯守りの仕事です。
1000 wonder ……なのに、鳴らない。もう、星が出ているのに。
> at 29910012, shake, sound BattleEffect/Skill/gravity_001 500
- 通りの端から、早めにともした街灯が、一つ、また一つと消えていく。
1000 wonder! 街灯が……ぜんぶ、消えてる？
> sound BattleEffect/Skill/holy_004 300
- 残ったのは、灯籠の火種だけだった。鍛冶場の炉の、最後の炭火だ。
1000 sorrow 街灯は、六百。……火は、一つ。
1000 relief うん。一つあれば、道は見える。
> still 1 near, music Story01
1000 resolve 見に行きましょう、#NAME#さん。\nこの夜が、どこまで続いているのか。

# 100101021
> at 29910012, music Story03, uncover black
> come 1000 3 left
1000 calm 灯籠の火が、揺れた。風はないのに。
> come 1000001000 5 right, face 1000 wonder, sound BattleEffect/Skill/curse_001 200
- 灯りの届かないところで、影が狼の形に立ち上がった。
1000 anger! 何か来ます。灯りの外から！
- 狼の後ろでは、大きな蛾が、消えた街灯をまだなめている。
1000 resolve 蛾の羽は、火に弱いんです。わたしが行きます！
> rush
1000 resolve! この火は、渡しません！

# 100101022
> at 29910012, music Story02
> come 1000 2 at once, come 1000001000 4 at once
- 影の狼が、まだ一匹いた。灯籠の火に、そっと鼻を寄せる。
> face 1000 wonder, sound BattleEffect/Skill/fire_001
- じゅっ、と音がした。狼は、子犬のような声で鳴いた。
> go 1000001000 right
1000 wonder 逃げちゃった。……さわりたかっただけ？
- 火は、鼻の形に、少しへこんでいた。
1000 wonder あっ。西門のほうに、灯りが一つ。誰か、起きてます！

# 100101031
> at 29910012, music Story02, uncover black
> come 3000 4 right, call 3000 門番の老人
3000 calm 止まれ。……なんじゃ、灯守りの嬢ちゃんか。
> come 1000 2 left
1000 smile こんばんは！ 見習いのトモリです。門は、閉まってるんですか？
> call 3000
3000 calm ドウガンじゃ。四十年、わしが閉めておる。外はもっと暗いぞ。
> face 1000 calm
3000 anger 一人、妙な男を通してしもうた。何か抱えて、鐘楼からな。
1000 wonder 鐘楼から……！
> sound BattleEffect/Knock/knock_001
- 門の外で、骨が鳴った。ずいぶん、そろった足どりで。
3000 resolve 骨の槍は、隣にしか届かん。離れて射つんじゃ。
> rush
3000 anger! 話は後じゃ！

# 100101032
> at 29910012, music Story02
> come 3000 4 at once, come 1000 2 at once
3000 calm 鐘楼へ行くのか。……嬢ちゃん、盾はどうした。
1000 calm 灯籠と剣で、両手がふさがってるんです。
3000 smile なら、わしが要るな。盾なら、ほれ。門の扉が片方ある。
1000 wonder もう片方は？
3000 calm 閉めてある。半分でも、門は門じゃ。
> sound BattleCommon/Move
- 老人は門をくぐりかけて、自分の前に手を広げた。
3000 calm 止まれ。……わしか。四十年見た顔じゃ。通ってよし。
1000 smile お通りください。足もと、気をつけて。
> face 1000 calm, music Story03, sound BattleEffect/Knock/knock_002 300
- 二人の後ろで、重い閂が落ちた。
3000 wonder ……足もと。そうじゃ。足もとじゃ。
1000 calm ドウガンさん？
3000 anger 灯りの下を通ったのに、あの男には影がなかったんじゃ。

# 100102011
> at 29910002, music Generic03, uncover black
| 墨染め通り。\n取りこむ人のいない布が、道の奥まで干してある。
> come 1000 2 left
1000 smile! こんばんはーっ！ 影のない人、見ませんでしたかーっ！
> sound BattleEffect/Swing/swing_001
- 布のあいだから、手が出た。紙を一枚、持っている。
> come 6000 4 fade, call 6000 布の陰の娘
6000 calm ……（「静かに」と書いた紙）
1000 wonder! あっ、すみませんっ！
6000 calm ……（「もっと」と書いた紙）
1000 sorrow （小声で）……すみません。
6000 relief ……（「じょうず」と書いた紙）
> face 6000 calm, music Story03, sound BattleEffect/Swing/swing_001
- 布をめくる音がした。一枚。間をおいて、もう一枚。
1000 calm （小声で）今の、あなたですか。
- 娘は両手を見せた。筆と、紙。布には、さわっていない。
6000 resolve ……（「布のマスは通れない。まわって」と書いた紙）
> rush
6000 wonder ……（「うしろ」と書いた紙）

# 100102021
> at 29910002, music Story02, uncover black
> come 6000 5 fade, call 6000 布の陰の娘, come 1000 1 left
- 通りのいちばん奥。娘は壁の前で、両手を広げている。
1000 calm あの。後ろの絵、はみ出してます。
6000 sorrow ……（「ない」と書いた紙を、くわえている）
1000 wonder 破れてる。それに、真ん中だけ紙が白い。……誰か、いたみたいに。
> music Story03, sound BattleEffect/Skill/poison_001 300
- 石畳に、墨が落ちた。二人の後ろで、一滴。
1000 calm その人、あなたが描いたんですか。
6000 anger ……（「ちがう」と書いた紙）
- 娘は紙を取りかえた。字は三倍になり、隅に署名がついた。
> call 6000
6000 anger! ……（「ちがう！ ヨミカ」と書いた紙）
1000 relief うん。三倍わかった、ヨミカさん。
> come 1000007000 3 fade, face 1000 wonder, sound BattleEffect/Skill/poison_001 200
- 絵にいたはずの影が、後ろに立っていた。衣から、墨がしたたる。
6000 resolve ……（「緑のマスは治る。紫のマスは、痛い」と書いた紙）
> rush
1000 resolve! 絵の中に、帰ってもらいます！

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
> face 1000 smile
- トモリは筆を借りて、その下に、『わたしも』と書いた。

# 100102031
> at 29910002, music Generic02, uncover black
> come 1000 1 left, come 6000 5 right, sound BattleCommon/Move
1000 calm ヨミカさん、足音。……速い。すごく速い。
> come 4000 3 right, call 4000 すごく速い足音, sound BattleCommon/Move
4000 smile! お届けものでーっ……！
> go 4000 left, sound BattleCommon/Move
- 行ってしまった。
> come 4000 3 left, call 4000, sound BattleCommon/Move
4000 smile ……す！ 飛脚のハヤセ！ この通り、止まりにくくてさ。
4000 calm 詰所の棚の裏から、こいつが出てきたんだ。宛先、見てよ。
- 色のあせた封筒に、『朝へ』とだけ書いてある。
4000 sorrow 日の出に届けるつもりで、待ってたんだけど。……出ないだろ、日。
6000 calm ……（「わたし」と書いた紙）
4000 wonder えっ。朝さん？
> music Story01
6000 calm ……（「お師匠さまが、そう呼んだ」と書いた紙）
1000 smile どうして、朝なの？
6000 relief ……（「起きるのが、いちばん遅いから」と書いた紙）
> face 1000 wonder, face 6000 wonder, music Story03, sound BattleEffect/Skill/curse_001 200
- 封筒に手をのばしたとき、布という布が、いっせいにふくらんだ。
4000 anger! 奥の茸から！ あいつ、仲間を治すんだ！
> rush
4000 resolve! 受け取りのはんこ、先に……やっぱり後で！

# 100102032
> at 29910002, music Story01
> come 1000 1 at once, come 6000 3 at once, come 4000 5 at once
4000 smile はい、はんこ！ ……ない？ じゃあ、手形でいいや。
- ヨミカは手形を押した。封筒は、まっ黒になった。
4000 relief うん。まちがいなく、本人だ。
> go 4000 fade, go 6000 fade, go 1000 fade
| 朝へ。\n鐘の音は、鐘楼に眠る。起こすなら、やさしく。
> come 1000 1 fade, come 6000 3 fade, come 4000 5 fade
6000 calm ……（「へたな字」と書いた紙）
1000 calm ヨミカさん。その紙、さかさまだよ。
> go 6000 fade
- 紙を持ったまま、ヨミカは布の陰に入ってしまった。
1000 relief ……ハヤセさん、#NAME#さん。あっちの布、きれいですね。
4000 calm ほんとだ。うん。きれいだなあ、布。
4000 calm ……あれ。この手紙、裏に日付がある。
> face 1000 wonder, music Story03
4000 wonder 十年前だ。……鐘が黙ったの、九日前だよね？

# 100103011
> at 29910013, music Generic01, uncover black
| 鐘楼山、千段の階段。\nいちばん下の段に、人が倒れている。
> come 1000 2 left
1000 wonder! ヒウチさん！？ しっかりして！
> come 15000 4 below, sound BattleEffect/Knock/knock_001
15000 calm しっ。聞いてるんだ。石は、上の音をよく通す。
15000 smile 火種は元気かい。……あんたのほうは？
1000 smile どっちも、燃えてます。
15000 smile うちの炉の隅で育ったのは、しぶといからね。……怖い？
1000 resolve 怖くないです。
15000 calm 半音ずれた。
1000 sorrow ……少しだけ、怖いです。
15000 relief ん。合った。
15000 calm 鐘は割れてない。音だけ抜かれてる。卵の黄身みたいにね。
15000 wonder 殻には、傷一つ増えてないんだ。……いやに、やさしい手だよ。
> music Story03, sound Story/Steps
- 階段の上から、そろわない足音が下りてくる。
15000 resolve 前を倒すと、後ろが来る。奥義は取っときな。
15000 calm それと、上に一人。……足音がしない。

# 100103021
> at 29910013, music Mugen01, uncover black
- 五百段目。手すりに、男が一人、腰かけている。
> come 12000 5 fade, call 12000 片目を隠した男
12000 calm 遅かったな。茶なら、もう冷めた。
> come 1000 1 left, come 6000 3 left
1000 anger 西門から走って出た人ですね。何を盗んだんですか。
12000 calm 昨日の夕飯。
1000 anger 鐘楼から、抱えていったものです。
12000 smile 退屈。……あれは、重いんだ。
1000 calm 鐘の音。返してください。
> face 12000 calm
- 男は、からの両手を見た。それから、袖の中へしまった。
12000 sorrow 返せと言われても、もう俺の手にはない。
- ヨミカの紙が、ゆっくり下がっていく。
6000 wonder ……（「かげ」と、下向きの矢印を書いた紙）
> go 6000 left
1000 wonder 灯籠の前なのに、影が……ない。
> grey, music Story03, come 1000016000 3 fade, sound BattleEffect/Skill/curse_001 200
- 柱の陰から、同じ男が、もう一人出てきた。
> colours
12000 resolve あれは倒れる前に消える。残りを片づけろ。
- トモリの剣先が、二人のあいだで迷った。
1000 wonder #NAME#さん。どっちだと思いますか。
> rush
12000 wonder ……おい。俺は、こっちだ。

# 100103022
> at 29910013, music Story01
> call 12000 片目を隠した男, come 12000 5 at once, come 1000 3 at once
12000 calm ……質草だ。鐘に置いてきた、俺の影。
1000 calm 夜に街にいる人は、帳面に書く決まりなんです。お名前は？
> call 12000
12000 wonder ……オボロ。捕まえる前に、聞くのか。それを。
> come 15000 1 left
15000 calm 続けな。嘘なら、音でわかる。
12000 calm 俺にも耳はある。あの夕方、ひびが鐘の芯まで届いた。
12000 calm 次に撞けば、粉になる。だから音だけ、先に逃がした。
15000 relief ……嘘の音が、しないね。
15000 calm 上を見てくる。あんたは座ってな。膝が鳴ってるよ。
> go 15000 left
- 入れちがいに、ヨミカが来た。破れた絵を、石段に広げる。
> sepia, still 2 near
12000 wonder この判。……子どものころ、この絵のために立たされた。
12000 smile 駄賃は、そば一杯。
> colours, still 0, face 12000 calm, come 6000 1 left
6000 sorrow ……（「お師匠さま、元気だった？」と書いた紙）
12000 relief ああ。俺の海老を食った。
6000 relief ……（「やっぱり」と書いた紙）
> face 6000 calm, music Story03
1000 calm オボロさん。逃がした音は、今どこに？
12000 calm 西門を出たところで、取られた。
1000 wonder 誰に？
12000 sorrow 夜に、だ。……手を、伸ばしてきた。

# 100103031
> at 29910003, music Intermission01, uncover black
| 千段目。鐘は、そこにあった。\nその下に、座っている者がいた。
> still 3 near
- 青銅の巨人が、鐘を抱いて泣いている。声もなく、音もなく。
> still 0, come 1000014000 5 fade, come 15000 1 left
15000 calm 番人だよ。鐘からこぼれた音を拾って、飲む。それが仕事だ。
15000 sorrow このひび、十年ものだ。……腹に、入りきらなかったんだね。
> come 1000 3 left
1000 sorrow 吐き出せば、楽になるのに。
15000 calm 預かりものを捨てる番人が、どこにいるのさ。
- 鐘の内側に、字が彫ってある。外からは見えない場所に。
15000 wonder 『宵よ、おいで』……変だね。夜を追い払う鐘じゃ、ないのか。
> go 15000 left, shake, sound BattleEffect/Skill/gravity_001 500
- 巨人がこちらを見た。立ち上がって、鐘を背中に隠す。
> come 12000 1 left
12000 calm 泥棒だと思われてるな。……俺の顔を、覚えてるんだ。
12000 resolve 倒れかけて、奥義が満ちたら、バディと撃て。一度きりだ。
> rush, music Story03
1000 resolve! 預かってくれて、ありがとう。……返してもらいます！

# 100103032
> at 29910003, music Intermission01, uncover black
> come 1000014000 5 at once, face 1000014000 wonder
- 巨人は、泣きやんでいた。鐘の下に、きょとんと座っている。
> come 12000 3 left, come 1000 1 left
12000 calm 飲み込んでいた音は、これで全部だ。
1000 sorrow でも、欠けてる。これじゃ、鐘は鳴らない。
12000 calm 夜と取り合ったとき、割れたんだ。欠片は、散らばったままだ。
12000 smile 音は水に流れる。昔から、盗人の間じゃ常識でね。
1000 anger それ、今つくったでしょう。
12000 relief ……残りは海だ。俺の耳を、信じるかどうかは任せる。
> go 12000 fade, face 1000 calm, face 1000014000 calm, music Story01
- 巨人の手が、また鐘の下へのびた。こぼれる音を、受けるつもりで。
> come 15000 3 left
15000 calm もう、一滴もこぼれないよ。……寝な。
> go 1000014000 below, face 1000 relief, sound BattleEffect/Skill/gravity_001 600
- 巨人は、からになった腹をなでて、はじめて横になった。
> sound BattleEffect/Skill/gravity_002 300
- 音のない鐘楼に、音が一つ戻った。いびきだった。
15000 relief いい音だ。……鐘が直るまで、あんたが鳴ってな。
> at 29910004, go 15000 fade, go 1000 fade, uncover white, music Intermission02, sound BattleEffect/Skill/holy_003 200
| 欠けた音を追って、灯りは海へ向かう。\n波の止まった港、ミナワへ。

# 100201011
> at 29910004, music Intermission02, uncover black
- 船は一隻も揺れていない。水面に、星がそのまま落ちている。
> come 2000 3 fade, call 2000 白い看護着の娘
2000 calm お静かに。……海が、息をしていないんです。
> come 1000 1 left
1000 calm 灯守りのトモリです。灯台をともしているのは、あなたですか？
> call 2000
2000 relief シズハと申します。波が止まった日から、船が帰り道をなくしてしまって。
- シズハは、ていねいに頭を下げた。トモリの、となりの柱に。
1000 wonder わたし、こっちです。……もしかして、ずっと眠っていないんですか。
2000 smile 大丈夫です。怪我人の『大丈夫』は、信じないことにしていますけれど。
1000 calm じゃあ、わたしも信じません。
> come 1000008000 5 fade, face 1000 wonder, face 2000 calm, music Story03, sound BattleEffect/Skill/curse_001
- 桟橋の先に、誰かが立っている。その足もとから、海が凍っていく。
2000 resolve しびれる寒さです。装飾品をつけて、いらしてくださいね。
> rush
1000 resolve! シズハさんは、寝ててください！ 灯台は、わたしが見ます！

# 100201021
> at 29910004, music Intermission02, uncover black
| 沖に、灯りが並んでいる。\n船は、一隻も出ていないのに。
> come 1000 2 left
1000 calm 右から三つ目、芯が長い。あれじゃ、すぐに煤ける……。
> come 2000 4 right
2000 smile トモリさん。次の一歩は、海ですよ。
1000 wonder えっ。……あ。
2000 smile あの灯りについて行った方が、十一人。寝台は、十しかないんです。
1000 sorrow シズハさん、もしかして怒ってますか。
2000 smile いいえ？
- 袖をつかむ手は、びくともしない。
> sound BattleEffect/Skill/fire_001 200
- 灯りが一つ、寄ってきた。笠に、小さなへこみがある。
1000 wonder あのへこみ。……脚立の上から落としたの、わたしです。
> music Generic02
1000 wonder! 三番通りの……裏門の……。うちの子たちです！
2000 relief まあ。迷子でしたか。では、往診にしましょう。
2000 resolve 貼られた火は、二ターンで爆ぜます。その前に手当てを。
> rush
1000 resolve 迎えに来たよ。みんな、帰ろう。

# 100201022
> at 29910004, music Story01
> come 1000 2 at once, come 2000 4 at once
1000 relief 二十一、二十二……二十三。みんな、いる。
> face 1000 wonder, sound BattleEffect/Skill/holy_003 300
- 最後の一つは、火が消えていた。なのに、中で何かが鳴っている。
1000 wonder 宵鐘の音だ。……爪の先くらいの。
2000 calm 冷やさないで。揺らさないで。それから、朝まで誰かが、そばに……。
> face 2000 relief
- 続きは、来なかった。シズハは立ったまま、眠っていた。
1000 relief （小声で）……当番、かわります。
> go 2000 fade, go 1000 fade, music Intermission02
| 灯台の上。下の波止場では、\n港じゅうの男たちが、つま先で歩いている。
> come 1000 3 fade
1000 calm いるよ。ここに。朝まで……。
> face 1000 sorrow
- 朝まで、と言って、トモリは口をつぐんだ。
> sound BattleEffect/Skill/holy_003 300
- 耳に当てると、鐘というより、誰かの泣き声に似ていた。

# 100201031
> at 29910004, music Generic04, uncover black
> come 8000 4 right, call 8000 白い鎧の巫女
8000 calm 月淵の社より参りました。大鯨の巫女、イサナと申します。
> come 1000 2 left, call 8000, shake, sound BattleEffect/Skill/gravity_001 500
- 低い音が、波止場をふるわせた。
1000 wonder! 地震！？
8000 calm ……鯨さまです。
1000 calm でも今、おなかの……。
8000 anger 鯨さまです。
> music Intermission02
8000 sorrow その鯨さまが、うなされておいでで。社の湖が、あふれております。
1000 calm 波が止まったのも、そのせいですか。
8000 calm 波は、鯨さまの寝息。今は、息を止めておいでなのです。
1000 wonder 息を止めて、何を？
8000 sorrow 聞いておいでです。……どこかで、誰かが泣いているのを。
> music Story03, shake, sound BattleEffect/Skill/water_001 500
- 湖のほうから、黒い水が岸へ上がってきた。小さな目が、一つずつ開く。
8000 resolve 大波で力が落ちたら、\nシズハさんの『潮すすぎ』で流してから、お打ちなさい。
> rush, sound BattleEffect/Skill/gravity_001 1500
8000 anger! お目覚めを、鯨さま！ お膳が冷めます！

# 100201032
> at 29910004, music Story01, uncover white
> come 8000 4 below, come 1000 2 left
8000 relief 鯨さまが、お目覚めです。……ああ、潮の匂いがします。
> shake, sound BattleEffect/Skill/gravity_002 500
- 海が、一つ大きく息をした。帆船がいっせいに揺れはじめる。
> sound Story/Water
1000 smile! 波だ！ 波が、帰ってきた！
> still 4 near
8000 calm 鯨さまは、夢でご覧になったそうです。硝子の森へ、星が落ちるのを。
8000 calm 鐘の音を、立てて。
> still 0
1000 wonder 鐘の音！ その森、どっちですか！
8000 smile お弁当を包みましょう。……鯨さまの分は、少しだけ多めに。

# 100202011
> at 29910005, music Intermission01, uncover black
> come 1000 2 left
1000 smile イサナさんのお弁当……三段目から上は、ぜんぶ『鯨さま用』。
> come 11000 4 right, call 11000 麦わら帽子の娘
11000 calm しっ。踏まないで。この草、まだ生きていらっしゃるから。
1000 wonder わっ。ごめんなさい、草さん。
11000 calm 草、さま。
1000 wonder ……草さま。あの、足あとが、透きとおってます。
11000 sorrow ここの草たち、声がしないんだ。いつもは、うるさいくらいなのに。
> rush 300, sound BattleEffect/Skill/skill_005 300
- 硝子になった足あとは、森の奥へ、まっすぐ続いていた。
11000 anger 歩いたものが、みんな硝子になる。……急ごう。森が黙っちゃう前に。

# 100202021
> at 29910005, music Generic04, uncover black
> come 11000 5 right, call 11000 麦わら帽子の娘, come 1000 1 left
11000 smile こちら、ヨモギさま。お隣がドクダミさま。後ろが、セリさま。
1000 smile はじめまして。灯籠、まぶしくないですか。
11000 smile お気になさらないって。それから、あと九名いらっしゃるからね。
- 九名ぶんのあいさつが終わるまで、森は静かに待っていた。
1000 calm ……あの。わたしはトモリで、こちらが#NAME#さんです。
11000 wonder え。きみたちにも、名前があるんだ。
> call 11000
11000 calm わたしは、ミツバ。……名のるのって、これで合ってる？
> music Story03, sound BattleEffect/Skill/wind_001 300
- 風が吹いた。枝がしなり、葉が触れあう。葉ずれだけが、聞こえない。
1000 sorrow ミツバさん、今……。
11000 calm しっ。……誰か、泣いてる。
> come 1000009000 3 below, sound BattleEffect/Skill/poison_001 300
- 硝子の落ち葉を持ち上げて、茸が立った。一つ。三つ。もっと。
11000 resolve 離れて立って。かたまると、みんなで毒を吸っちゃうよ。
> rush
11000 sorrow ごめんなさい、茸さま。少しだけ、お静かに。

# 100202031
> at 29910005, music Intermission01, uncover black
| 硝子の足あとは、そこで終わっていた。\n大きな鹿の、ひづめの下で。
> come 1000013000 4 fade, come 21000 5 fade, call 21000 はだしの子
- 子どもが一人、鹿の足にしがみついている。
21000 sorrow ……ぬしさま、おなか、いたいって。
> come 1000 1 left
1000 calm きみは？ 寒くない？
21000 calm だいじょうぶ。
1000 calm いつから、ここにいるの。
21000 calm だいじょうぶ。
1000 relief おなか、すいてるでしょう。
21000 smile ……だいじょうぶ。
> face 1000 calm
- トモリは灯籠を寄せた。小さな指が、向こうの火を透かした。
> grey, face 1000 wonder
.
> colours
1000 sorrow その手。
21000 smile だいじょうぶ。
1000 anger ……怪我人の『だいじょうぶ』は、信じない。そう、教わったの。
> face 1000 resolve, face 21000 sorrow, music Story03, shake, sound BattleEffect/Skill/skill_005 500
- 鹿が身をよじった。腹の奥で、白いものが燃えている。
21000 sorrow ひかるマス、ぬしさまに、ふませないで。
> rush
21000 sorrow ぬしさまも、だいじょうぶに、して。

# 100202032
> at 29910005, music Story01
> call 21000 はだしの子, come 21000 3 at once, come 1000 1 at once, come 1000013000 5 at once, sound BattleEffect/Skill/skill_005 300
- 角の先が、ひと枝、落ちた。割れ目の奥に、星がつまっている。
21000 wonder ……ぬしさま、これ、たべたの。
> go 1000013000 fade, sound BattleEffect/Skill/holy_003 300
1000 wonder 宵鐘の欠片も、いっしょだ。……でも、この星、どうすれば。
> come 5000 5 right, call 5000 片眼鏡の少女, sound BattleCommon/Move
5000 anger! さわらないで！ その子には、名前があります！
> still 5 near
5000 calm 八百十四番。……『こよみ星』。帰る時間です。
> sound BattleEffect/Skill/holy_019 200
- 星は一度まばたきをして、木々の上へ、のぼっていった。
> still 0
5000 wonder ……応えた。
- 少女は帳面に印を一つつけた。それから、もう一度なぞった。
1000 calm あの、あなたは……。
5000 smile! 失礼！ 次が、落ちますので！
> go 5000 right, sound BattleCommon/EnemyEscape
1000 wonder ……名前、聞けなかった。
> sound Story/Wind 300
- 風が来た。森じゅうの葉が、いっせいに鳴った。
> come 11000 5 right, call 21000
11000 smile クヌギ、手、見せて。……うん、茶色。いい茶色。
21000 smile だいじょうぶ。
1000 relief うん。今のは、信じる。
> face 1000 wonder, face 21000 calm, music Story03
11000 sorrow ……まだ、泣いてる。空のほうで。

# 100203011
> at 29910006, music Intermission01, uncover black
> come 5000 4 fade, call 5000 片眼鏡の少女
5000 calm 落ちた星は、千二百八。……今、九つめが。
> come 1000 2 below
1000 smile あ、それ、わたしの灯籠です。
5000 wonder ……記録を、訂正します。
1000 smile 森でお会いしましたね。トモリです。
> call 5000
5000 calm 天文官のルリネです。お話は、三時間二十一分後に。点呼がありますので。
> face 1000 calm, sound Story/Door
- ルリネは窓を開け、空へ向かって名を呼びはじめた。二番から、順に。
- 一つ呼ぶ。待つ。帳面をめくる。また一つ、呼ぶ。
1000 calm ……返事は、あるんですか。
5000 calm ありません。……ではなく、森で一度。千二百八分の一です。
5000 smile 悪くない数字です。
1000 calm 一番は、呼ばないんですか。
> face 5000 calm
- ルリネは帳面を閉じた。指を一本、はさんだままで。
5000 sorrow 一番は、十年前に落ちました。……人が、帰り道を見つける星です。
> face 1000 wonder, music Story03, sound BattleEffect/Knock/knock_002 300
- 下で、鉄の足音がした。一段。また一段。
5000 resolve 行動順は星の運行と同じ。次に動くものから止めましょう。
> rush
5000 sorrow ……一番が、上がってきます。

# 100203021
> at 29910006, music Story03, uncover black
> come 1000011000 5 fade
- からっぽの鎧が、塔の上に立っていた。肩に、雪が積もっている。
> come 1000 3 left
1000 wonder 雪？ 外は、降ってないのに。
> come 5000 1 left
5000 calm 北の、十年前の雪です。空へ帰る道を、さがしていたのでしょう。
5000 calm ここが王国でいちばん、空に近いので。
1000 smile 呼んであげれば、帰れますね。
> face 1000 calm
- ルリネは口を開いて、閉じた。
5000 sorrow ……一番だけは、一度も呼んだことがありません。
1000 calm どうして？
5000 sorrow 返事がないと、困るので。
> go 1000 left, sound BattleEffect/Knock/knock_002 300
- 鎧が、一歩踏み出した。
> come 6000 3 below, sound BattleEffect/Swing/swing_001
- ルリネの前に、大きな筆が割りこんだ。
6000 resolve ……（「光には影。わたしも、痛いけど」と書いた紙）
> rush
5000 resolve あの子の名は『しるべ星』。呼べば、応えます。……応えて、ください。

# 100203022
> at 29910006, music Intermission01
> come 5000 2 at once, come 1000011000 4 at once
- 鎧は、立ったまま待っていた。
5000 sorrow ……『しるべ星』。
.
> go 1000011000 fade, uncover white, sound BattleEffect/Skill/holy_019 200
- 北の空に、星が一つ、立った。
5000 relief ……一番。おかえりなさい。
> go 5000 fade, cover black, sound Story/Steps 500
- 塔を下りかけたトモリは、足を止めた。上がってくる足音が、三人ぶん。
> uncover black, music Story02, come 47000 3 below
47000 calm やっと星が出た。すまない、北砦はどちらだ。
> come 48000 5 below, come 49000 1 below
48000 smile よし！ これで帰れますね！ 晩ごはん、まだありますよね！
- 三人の外套には、新しい雪がついていた。
> face 49000 sorrow
- ヴォゾワは、壁の暦を見ている。何も言わない。
48000 wonder え、暦？ ええと、今年は……。
- ヴィデリは指を折った。片手が終わり、もう片方の手も終わった。
47000 sorrow 十年か。……みんなを、待たせたな。

# 100203031
> at 29910016, music Intermission01, uncover black
| 塔のいちばん上に、地図にない部屋があった。\n黒い絵ばかりが、並んでいる。
- 床で、老人が眠っていた。筆を、握ったままで。
> come 6000 2 left, come 12000 4 right
- ヨミカは老人の胸に、紙を一枚のせた。『おそい』。
12000 wonder どの絵も、足だ。……子どもの足。俺のか。
12000 calm 『鐘を近くで聴きたい子がいる。足がないんだ』。旦那は、そう言ってた。
> go 6000 fade, go 12000 fade, music Story03, sound BattleEffect/Skill/holy_003 300
- 奥で、誰かが泣いている。
> come 47000 2 left, come 49000 4 right
47000 sorrow この声を知っている。雪の上で、私が斬った。
49000 sorrow 襲いに来たのではない。聴きに来たのだ。見誤ったのは、私だ。
47000 calm 斬ったのは私だ。……二人で、謝りに行こう。
> go 47000 fade, go 49000 fade
> come 1000015000 5 fade, call 1000015000 夜
- 夜が、いた。宵鐘の音を、枕のように抱いて。
> come 1000 3 left, face 1000 wonder, music Story01
- その頬で、涙がふくらんだ。星と、同じ色に光った。
1000 wonder 泣いているのは……夜のほう？
> sound BattleEffect/Skill/holy_004 200
- トモリは灯籠を差し出した。千二百九つめの星は、落ちなかった。
1000015000 calm この音だけが、わたしを呼んだ。……だから、返さない。
1000 calm 鐘の内側に、書いてありました。
1000 relief 『宵よ、おいで』。
> face 1000 sorrow, face 1000015000 wonder
- 夜が顔を上げた。けれど、腕がほどけない。疲れすぎて、ほどけない。
> come 2000 1 left
- シズハが、静かに袖をまくった。
2000 smile 眠れない子は、思いきり暴れさせてあげるんです。
> go 2000 left, face 1000 wonder, face 1000015000 calm, music Story03, sound BattleEffect/Skill/curse_001 200
- 夜の指が、床いっぱいに広がっていく。
> come 47000 1 left
47000 resolve 無傷のまま番を渡すな。ひと太刀でいい、当てつづけろ。
> rush
1000 resolve! #NAME#さん！ 寝かしつけに、行きましょう！

# 100203032
> at 29910016, music Story01
> come 1000015000 3 at once
> call 1000015000 夜
1000015000 calm 鐘が鳴れば、夜は終わる。誰もが、そう言って喜ぶ。
> come 1000 1 left
1000 sorrow ……わたしも、喜んでいました。
1000015000 calm 一つだけ、約束を。鐘が鳴っても、夜を嫌わないで。
1000 calm その約束は、鐘に彫ってありました。忘れたのは、わたしたちです。
1000 smile 嫌いになんて、なれません。わたし、夜道を歩く仕事ですから。
> face 1000015000 relief
- 夜は音を抱いて、鐘楼へ歩きだした。十年前の、つづきを。
> go 1000015000 fade, go 1000 fade, cover black
- 鐘楼では、ヒウチが待っていた。ひびは、もう止めてある。
> at 29910003, uncover black, come 15000 2 at once, come 1000015000 4 fade, face 1000015000 relief
15000 calm そっと、下ろしな。……いい子だ。どっちも。
> at 29910016, go 15000 fade, go 1000015000 fade, uncover white, still 6 near, sound BattleEffect/Skill/holy_002 200
| その夜、宵鐘の音は、王国じゅうの耳に、\n『おいで』と聞こえたという。
.
> still 0, come 6000 3 fade
- 老人は、まだ寝たふりをしている。\n胸の紙が、裏返っていた。『ただいま』。
6000 relief ……へたな字。
> go 6000 fade, come 5000 4 right, come 1000 2 left
5000 smile 落ちた星、千二百八。……帰った星も、千二百八。
- トモリは帳面をひらいた。\n長い夜の一行目に、#NAME#の名がある。
- いちばん下に、一文字書いた。『夜』。
1000 smile おやすみなさい、夜。また、あしたの夕暮れに。

# 100203041
> at 29910017, music Generic04, uncover white
| 朝が来た。\n王国じゅうが、寝坊した。
> come 4000 4 right, sound BattleCommon/Move
4000 smile! お届けものでーす！ 『日の出に』って頼んだ人ーっ！
> face 4000 wonder
- どの戸も、開かなかった。奥のほうで、『あと五分』と声がした。
4000 sorrow ……出たのにさ、日。
> go 4000 right, come 1000 3 below
- トモリは、最後の街灯に脚立をかけて、火を、ふっと吹いた。
.
1000 wonder 消したのに、明るい。
> go 1000 fade, cover black, sound BattleEffect/Skill/holy_002 500
| その日の夕暮れ。\n宵鐘が、鳴った。
> at 29910001, uncover black, music Story02, sound Story/Crowd
- 通りの窓が、順にひらく。手を振る人。鍋をたたく人。
> come 1000 2 left
1000 smile こんばんは、夜。足もと、気をつけて。
- 風もないのに、街灯の火が、そろって揺れた。
> come 900000 4 fade
900000 calm ほう……よい返事だ。茶は、どうかね。
1000 wonder ダゼドさん。その厚い本、今度の夜のお話ですか？
900000 calm 半分は白いままだがね。書くのは、聞いてからだ。
1000 calm じゃあ、聞いてきます。全員ぶん。
900000 smile ……茶は、魔法瓶に入れておこう。
1000 smile 長い夜道になりますよ、#NAME#さん。灯りは、わたしが持ちます。

# 3001001
> at 29910007, music Generic03, uncover black, come 950000 4 right, come 1000 2 left
950000 smile 冒険者ギルドへようこそ！ 依頼は曜日ごとに貼り替えています。
1000 wonder この『簡単です』って、どの依頼にも書いてありますけど……。
950000 smile はい！ 書くだけなら、簡単です！
1000 calm こっちの紙、端が焦げてます。
950000 smile 無事に戻ってきたんですよ！ 紙は！
950000 smile 一日の挑戦回数は決まっていますが、ギルド依頼書で戻せます！
1000 relief ……決まっていて、よかったです。

# 4001001
> at 29910008, music Mugen01, uncover black
| 王都の地下に、底のない階段があるという。
> come 920000 4 fade, come 1000 2 left
920000 calm お待ちしておりました、灯守りさま。降りるほど、夜は古くなります。
1000 calm いちばん下には、何があるんですか。
920000 calm 存じません。ただ、下のほうが、明るいのです。
1000 wonder 誰か、灯りをともしているんですか。
920000 calm 戻った方は、皆さま、そこで口をつぐまれます。
1000 resolve 灯りは持ってきました。行けるところまで、行きます。
920000 calm では、お数えします。……おや。お一人、多い。

# 6000001
> at 29910010, music Siege01, uncover black, come 9000 4 right, come 1000 2 left, sound Story/Crowd
9000 smile! 暁の国へようこそ！ その旗、いちばん前に立ててやるよ！
1000 wonder いちばん前って、花火の筒のとなりですけど。
9000 smile! 目立つだろ！
1000 relief ……水、くんできます。

# 6000002
> at 29910004, music Intermission02, uncover black, come 8000 4 fade, come 1000 2 left
8000 calm 宵の国へようこそ。急がずともよいのです。潮は必ず満ちますから。
1000 smile いつごろ満ちますか？
8000 calm 待つ者のところへ、いちばん先に。
> sound BattleEffect/Skill/gravity_001 200
- 低い音が、波止場をふるわせた。
8000 relief ……お膳だけは、急ぎましょう。

# 6000003
> at 29910006, music Generic02, uncover black, come 4000 4 right, come 1000 2 left
4000 smile 星の国に新しい旗だね！ ひとっ走り、みんなに知らせてくる！
> go 4000 right, sound BattleCommon/Move
1000 wonder あっ、まだ名前も言っていないのに……。
- 塔の下で、旗がもう三つ、振られている。
> come 4000 4 right, sound BattleCommon/Move
4000 wonder で、誰だっけ！

# 6000011
> at 29910018, music Siege01, uncover black, sound Story/Crowd
| 七日目。\n戦場の旗が、いっせいに降ろされた。
> come 9000 2 left, come 8000 4 fade
9000 smile! いい戦だった！ さあ、今日からまた横一線だ！
8000 calm 潮が引けば、砂の上の足あとは消えます。\nどの岸に立つかも、選びなおせるのです。
> come 4000 3 below
4000 smile 戦った人へのごほうびは、もう届けておいたよ。プレゼントを見てね！
9000 wonder はやっ。まだ、旗をたたんでる途中だよ。
'''


# Of stories that no stage of their own names.
TITLES = {
    7000001: '霜月の記憶　雪原の決戦・前', 7000021: '霜月の記憶　雪原の決戦・後', 7000002: '灯守りの帳面', 1100001: '宵の見回り',
    3001001: '冒険者ギルドへようこそ', 4001001: '底のない階段', 6000001: '暁の国へようこそ', 6000002: '宵の国へようこそ',
    6000003: '星の国へようこそ', 6000011: '新しいシーズン',
}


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

    def face(self, name):
        return FACES[name] if name in FACES else self.fail(f'no face is called {name}')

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
        elif verb == 'face':
            self.find(int(rest[0]))['expressionType'] = self.face(rest[1])
        elif verb == 'call':
            self.called[int(rest[0])] = ' '.join(rest[1:])
        elif verb == 'still':
            self.still = {'stillId': int(rest[0])}
            if self.still['stillId']:
                near = [{'eventType': 'ChangeScale', 'paramX': 1.08, 'paramY': 1.08, 'paramZ': 1, 'time': 3, 'addType': 'Append'}]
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
        self.find(self.speaks)['expressionType'] = self.face(mood.rstrip('!'))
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
    if made[-1]['talkData']['windowType'] == HIDDEN:
        stage.fail('its last line says nothing, but waits for a tap')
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
1000 wonder 指南所？ わたしも教わっていいの？
19000 calm もちろんです。課題を一つ終えるたびに、報酬をお渡しします。
19000 relief あの。それで、空いている枠に、わたしを。……旅は、はじめてなんです。
1000 wonder 教える人が？
19000 smile 本は、ぜんぶ読みました。迷ったら「チュートリアルを見る」です！'''),
    900000002: ('指南のおわり', 'すべての課題を終えた旅人を、ヒナギが送り出す。', '''
> come 19000 2 fade, come 1000 4 fade
19000 smile おめでとうございます。これで、課題はすべて終わりです。
1000 smile ヒナギさんの課題は？
19000 wonder わたしの、ですか。……まだ、朝を見ていません。
1000 resolve じゃあ、見たら教えて。どのくらい、まぶしかったか。
19000 relief はい。いってらっしゃい、#NAME#さん。よい夜明けを。'''),
    900000011: ('はじめての編成', 'パーティーには五人のメインと、それぞれのバディを置ける。', r'''
> come 19000 3 fade
19000 calm 本では、旅はいつも五人です。六人めは、たいてい途中で王様になります。
19000 calm ホームの「パーティー」で枠に触れると、置く仲間を選べます。
19000 calm 右下の小さな枠はバディです。メインの仲間に力を貸してくれます。
19000 smile 迷ったら「おまかせ」を。最後に「決定」を。\n……決まるまで、息を止めています。'''),
    900000012: ('ユニットを強くする', 'フリー経験値を注ぐと、ユニットのLvが上がる。', '''
> come 3000 3 fade
3000 calm 石は、一日では丸くならん。人もじゃ。
3000 calm ホームの「ユニット」で、鍛えたい仲間を選ぶんじゃ。
3000 resolve フリー経験値を注げばLvが上がる。装備も忘れるでないぞ。
3000 smile 欠片が集まれば進化もできる。わしは、ひげが伸びた。'''),
    900000013: ('クエストに挑む', 'ストーリークエストを進めると、新しい場所が開く。', '''
> come 1000 3 fade
1000 smile 暗い道も、街灯一つぶんずつなら歩けます。
1000 calm 「クエスト」から「ストーリー」へ。行き先を選んだら「戦闘開始」です。
1000 calm 自分の番が来たら、動くマス、攻撃か特技、相手の順に選びます。
1000 resolve 勝てば、次の道が開きます。行きましょう、#NAME#さん！'''),
    900000014: ('仲間を呼ぶ', '神煌石や絆ptを使って、仲間や装備を召喚できる。', '''
> come 8000 3 fade
8000 calm 月の満ちる夜は、呼ぶ声が遠くまで届きます。
8000 calm 「召喚」では、神煌石や絆ptで仲間や装備を呼べます。
8000 calm すでにいる仲間が来たときは、進化に使う欠片になりますよ。
8000 relief お菓子は、呼べません。……鯨さまが、お試しになりました。'''),
    900000015: ('クランをさがす', 'プレイヤーLv10になると、クランに入れる。', '''
> come 9000 3 fade
9000 smile 線香花火なら、一人でいい。でっかいのは、無理！
9000 calm プレイヤーLvが10になったら、クランに入れるよ。
9000 resolve みんなで島を育てて、無限戦争に挑むんだ。気の合うところを探しな！'''),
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
        stage = stages[story['m_quest_stage_id']]
        title = TITLES.get(number) or f"{chapters[stage['id'] // 10000]['title']}　{stage['title']}"
        place = stage['stage_background_id']
        text = texts.pop(number, None) or f'# {number}\n> at {place}, music Story02\n| {in_two(summary)}'
        found.append({'id': number, 'title': title, 'summary': summary, 'storyLineData': lines(number, text, names)})
    for number, (title, summary, text) in GUIDE.items():
        text = f'# {number}\n> at 29910007, music Story02{text}'
        found.append({'id': number, 'title': title, 'summary': summary, 'storyLineData': lines(number, text, names)})
    if texts:
        raise SystemExit(f'no stage has the stories {list(texts)}')
    return found
