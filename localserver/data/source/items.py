"""Everything that lies in the player's bags, except arms: currencies, tickets, materials and the pieces of characters."""

# number, type, rarity, name, description
ITEMS = [(int(a), int(b), int(c), d, e) for a, b, c, d, e in (line.split(' ', 4) for line in '''
101000001 1 1 ギル 王国で使われるお金。ユニットの進化やスフィアの強化に使う。
101000002 5 1 マナ 夜の底に溜まる力。装備の強化と進化に使う。
101000003 6 1 フリー経験値 好きなユニットに注げる経験値。
101000004 16 3 ギルド依頼書 冒険者ギルドのクエストの挑戦回数を元に戻す。
101000005 15 3 陣触れの巻物 無限戦争の戦場をひらく合図の巻物。
101000006 9 2 戦功 無限戦争でのはたらきを示す印。
101000007 7 1 絆pt ほかの灯守りと助け合うと貯まる。召喚に使える。
101000008 8 1 クランポイント クランのためにはたらいた証。
101000010 10 3 レアメダル 余った欠片と引きかえにもらえるメダル。交換所で使える。
101000011 31 3 塔の夜食 食べるとイベントの塔の挑戦回数が元に戻る。
101000012 32 3 スキップチケット ミッションをすべて達成したクエストの、戦いを飛ばして報酬を受け取る。
101000014 11 2 マナアップチケット 次のクエストで手に入るマナが増える。
101000015 12 2 ギルアップチケット 次のクエストで手に入るギルが増える。
101000016 13 2 経験値アップチケット 次のクエストで手に入る経験値が増える。
101000017 14 2 ドロップアップチケット 次のクエストでアイテムを見つけやすくなる。祭りの交換所でも使える。
101000018 26 3 軍配 無限戦争の挑戦回数をすべて回復する。
104000001 19 5 神煌石 神々しく光る石。召喚をはじめ、さまざまなことに使える。
104000002 20 5 無償神煌石 神々しく光る石。召喚をはじめ、さまざまなことに使える。
105000001 22 4 召喚の鈴 鳴らすと仲間が一人現れる。
105000002 30 4 鍛冶の鈴 鳴らすと装備が一つ届く。
106000001 27 2 灯守りの旅袋 旅に要るものをひとまとめにした袋。
106000002 27 3 宵の福袋 夜市の行商が中身を忘れた袋。
107000001 3 1 ひびの入った古代石 昔の文字が刻まれた石。今は使い道がない。
'''.strip().splitlines())]

# What opens the spheres of a board: one family for each way of fighting, one material for each rarity.
SPHERE = 17
SPHERE_FAMILIES = (('剣の', '刃'), ('術の', '言葉'), ('盾の', '守り'), ('祈りの', '願い'))
SPHERE_MATERIALS = (('夜露', '葉先に宿る小さなしずく'), ('月雫', '月の光が冷えて固まったもの'),
                    ('星砂', '落ちた星が砕けた砂'), ('宵玉', '宵の空を閉じこめた玉'), ('暁石', '夜明けの色を覚えている石'))
FAMILY_OF_ROLE = {1: 0, 3: 0, 2: 1, 4: 1, 5: 2, 6: 2, 7: 3, 8: 3}

# What a class change asks for: two orbs of the element, one of the role's family, and the seal that all need.
CLASS_CHANGE = 18
ELEMENTS = ('火', '水', '地', '風', '光', '闇')
SEAL = 103000001


def sphere_material(role, rare):
    return 102000000 + (FAMILY_OF_ROLE[role] + 1) * 100 + rare


def orb(element, size):
    return 103000100 + element * 10 + size


def token(role):
    return 103000200 + FAMILY_OF_ROLE[role] + 1


def orbs(role, element):
    return [orb(element, 1), orb(element, 2), token(role), SEAL]


def piece(chara):
    """The piece item of a character; the game finds the character by dividing."""
    return 200000000 + chara * 10


def rows(players):
    found = list(ITEMS)
    for f, (family, what) in enumerate(SPHERE_FAMILIES):
        for r, (name, text) in enumerate(SPHERE_MATERIALS):
            found.append((102000000 + (f + 1) * 100 + r + 1, SPHERE, r + 1, family + name,
                          f'{text}。{what}の力を宿し、★{r + 1}のスフィアを解放する。'))
        found.append((103000200 + f + 1, CLASS_CHANGE, 4, family + '証', f'{what}を極めた者に贈られる証。クラスチェンジに使う。'))
    for e, element in enumerate(ELEMENTS):
        for size, rare, name in ((1, 2, 'オーブ'), (2, 4, '大オーブ')):
            found.append((103000100 + (e + 1) * 10 + size, CLASS_CHANGE, rare, element + 'の' + name,
                          f'{element}の力が渦を巻く玉。クラスチェンジに使う。'))
    found.append((SEAL, CLASS_CHANGE, 5, '宵鐘の印', '宵鐘の欠片で押した印。クラスチェンジを許された者の証。'))
    for player in players:
        found.append((piece(player['id']), 2, player['rare'][0], player['name'] + 'の欠片',
                      f'{player["name"]}の想いの欠片。集めると{player["name"]}を進化できる。'))
    found.sort()
    return [{'id': i, 'sort': n + 1, 'type': kind, 'rare': rare, 'name': name, 'description': text}
            for n, (i, kind, rare, name, text) in enumerate(found)]
