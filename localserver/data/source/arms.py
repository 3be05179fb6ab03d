"""Weapons, armour, accessories and the materials that evolve them."""

WEAPON, ARMOR, ACCESSORY, MATERIAL = 1, 2, 3, 91
STATS = ('hp', 'patk', 'pdef', 'matk', 'mdef', 'agi')
RESISTS = [f'element_resist_{i}' for i in range(1, 7)] + [f'status_ailment_resist_{i}' for i in range(1, 9)]

# number, kind, first rarity, roles, name | stats of a plain piece (hp patk pdef matk mdef agi) | resists by column | effects
# | text. Effects are numbers of EFFECTS.
ARMS = '''
1001 1 1 15 門番の鉄剣 | 0 30 0 0 0 0 | | | 門番の詰所に必ず三本ある、よく手入れされた剣。
1002 1 2 15 夕暮れの曲刀 | 0 38 0 0 0 2 | e1:3 | 11 | 夕焼けを映すと刃が赤く染まる。
1003 1 3 12 影縫いの短刀 | 0 40 0 20 0 4 | e6:4 | 21 | 影を縫いとめるという噂の短刀。糸は付属しない。
1004 1 4 15 霜月の騎士剣 | 20 52 8 0 0 0 | e2:5 | 12 22 | 北砦の騎士が初陣の日に受け取る白銀の剣。
1005 1 5 1 宵明 | 0 70 0 0 0 4 | e1:6 e6:6 | 11 31 | 宵と明けの境を斬り、灯りを生むと伝わる剣。
1011 1 1 3 飛脚の小弓 | 0 28 0 0 0 2 | | | 手紙の束をくくる紐を弦にした弓。
1012 1 3 3 響き谷の太鼓弓 | 0 46 0 0 0 2 | e5:4 | 15 24 | 弦をはじくと太鼓の音がする。隠密には向かない。
1013 1 4 3 鉱石銃・改 | 0 56 0 0 0 0 | e3:5 | 13 26 | 撃つたびに少し壊れるが、直すたびに少し良くなる。
1021 1 1 2478 見習いの杖 | 0 0 0 28 4 0 | | | 書庫の裏の枝を削った杖。折れても叱られない。
1022 1 2 247 水鏡の杖 | 10 0 0 36 6 0 | e2:4 | 12 | 先端の水鏡に、相手の本当の顔色が映る。
1023 1 3 24 影描きの大筆 | 0 10 0 46 0 0 | e6:5 | 16 23 | 墨をつけなくても影で描ける筆。
1024 1 4 78 朝鈴の杖 | 20 0 0 48 14 0 | e5:6 | 41 | 鳴らすと、聞いた者の傷が朝露のように乾く。
1025 1 5 4 真鍮の天球儀 | 0 0 0 72 10 0 | e5:8 | 15 31 | 失われた星までも回りつづける天球儀。
1031 1 2 56 樫の門盾 | 40 10 16 10 16 0 | | | 谷の樫を張り合わせた盾。裏に歴代の門番の名がある。
1032 1 4 6 鯨骨の月盾 | 70 0 18 30 26 0 | e2:8 e6:4 | 41 | 大鯨が夢の礼にと残した骨で作られた盾。
2001 2 1 12345678 旅人の外套 | 40 0 8 0 8 0 | | | 雨にも夜露にも負けない、丈夫な外套。
2002 2 2 135 鈴鐘の胸当て | 60 0 16 0 6 0 | e1:5 | | 叩くと澄んだ音がする。試着の際は二度まで。
2003 2 3 2478 夜織りの長衣 | 50 0 8 0 22 2 | e6:6 s3:10 | | 夜空から糸を引いて織った長衣。星が少し混じっている。
2004 2 4 56 石伏せの重鎧 | 120 0 34 0 20 -2 | e3:8 s7:15 | | 着ると谷の石のように落ち着く。動くのは少し面倒になる。
2005 2 5 12345678 暁の羽衣 | 110 0 28 0 28 4 | e5:8 e6:8 s4:15 | 31 | 最初の朝日で染めたという、羽のように軽い衣。
3001 3 1 12345678 巣立ちの鈴 | 20 0 0 0 0 3 | | | 旅に出る者へ親が贈る小さな鈴。
3002 3 2 12345678 苦い飴玉 | 20 0 2 0 2 0 | s1:20 s6:10 | | あまりに苦いので、毒も逃げ出す。
3003 3 3 12345678 眠らずの耳飾り | 0 6 0 6 0 4 | s2:25 s8:15 | 31 | つけているあいだ、誰かが小声で歌っている。
3004 3 4 78 綿雪の手袋 | 60 0 6 16 12 0 | e2:8 | 41 | 冷たい手の友人に贈られた、とても温かい手袋。
3005 3 4 12 呪われた三日月 | 0 34 0 34 0 2 | | 51 | 力をくれるかわりに足が重くなる、欠けた月の首飾り。
3006 3 5 12345678 宵鐘の欠片 | 60 16 10 16 10 6 | s3:20 s5:20 | 32 | 割れた宵鐘の欠片。耳に当てると、まだ鳴っている。
9101 91 1 12345678 なまくら鉄 | | | | ★1の装備を進化させる素材。使いこまれた鉄。
9102 91 2 12345678 打ち直し鋼 | | | | ★2の装備を進化させる素材。二度打たれた鋼。
9103 91 3 12345678 月冴え銀 | | | | ★3の装備を進化させる素材。月夜にだけ光る銀。
9104 91 4 12345678 星鍛え金 | | | | ★4の装備を進化させる素材。落ちた星で鍛えた金。
9105 91 5 12345678 宵鐘青銅 | | | | 宵鐘と同じ青銅。使い道はない。売ればマナになる。
'''

# number, effect type, turns, chance, amount, name, description
EFFECTS = [(*map(int, line.split()[:5]), *line.split()[5:]) for line in '''
11 4097 0 100 10 火の刃 火属性の攻撃のダメージが10%上がる
12 4098 0 100 10 水の刃 水属性の攻撃のダメージが10%上がる
13 4099 0 100 10 地の刃 地属性の攻撃のダメージが10%上がる
14 4100 0 100 10 風の刃 風属性の攻撃のダメージが10%上がる
15 4101 0 100 10 光の刃 光属性の攻撃のダメージが10%上がる
16 4102 0 100 10 闇の刃 闇属性の攻撃のダメージが10%上がる
21 8193 3 20 0 毒の刃 通常攻撃時、20%の確率で3ターンの間、毒状態にする
22 8194 2 15 0 眠りの刃 通常攻撃時、15%の確率で2ターンの間、眠り状態にする
23 8195 2 20 0 沈黙の刃 通常攻撃時、20%の確率で2ターンの間、沈黙状態にする
24 8196 1 12 0 気絶の刃 通常攻撃時、12%の確率で1ターンの間、気絶状態にする
25 8197 2 20 0 呪いの刃 通常攻撃時、20%の確率で2ターンの間、呪い状態にする
26 8198 3 20 0 出血の刃 通常攻撃時、20%の確率で3ターンの間、出血状態にする
27 8199 0 5 0 石化の刃 通常攻撃時、5%の確率で石化させる
28 8200 1 12 0 麻痺の刃 通常攻撃時、12%の確率で1ターンの間、麻痺状態にする
29 8201 3 12 0 猛毒の刃 通常攻撃時、12%の確率で3ターンの間、猛毒状態にする
31 12288 0 100 10 奥義の備え 戦闘開始時、奥義ゲージが10%溜まっている
32 12288 0 100 25 奥義の大備え 戦闘開始時、奥義ゲージが25%溜まっている
41 16384 0 100 15 癒しの恵み 受ける回復が15%増える
51 20485 0 100 0 月の呪い バトル中ずっと呪い状態になる
52 20481 0 100 0 毒の代償 バトル中ずっと毒状態になる
53 20482 0 100 0 眠りの代償 戦闘開始時から眠り状態になる
54 20483 0 100 0 沈黙の代償 バトル中ずっと沈黙状態になる
55 20484 0 100 0 気絶の代償 バトル中ずっと気絶状態になる
56 20486 0 100 0 出血の代償 バトル中ずっと出血状態になる
57 20488 0 100 0 麻痺の代償 バトル中ずっと麻痺状態になる
58 20489 0 100 0 猛毒の代償 バトル中ずっと猛毒状態になる
'''.strip().splitlines()]

# arms, character, stats, resists, effect: what the arms give to that character alone
FOR_CHARA = ((1005, 1000, '60 40 0 0 0 4', 'e1:4', 32), (1025, 5000, '0 0 0 44 10 2', 'e5:4', 0),
             (1023, 6000, '30 0 0 30 0 0', '', 25), (1032, 8000, '90 0 12 0 12 0', 's2:10', 0),
             (1012, 14000, '0 32 0 0 0 2', '', 28), (1004, 47000, '60 20 14 0 0 0', 'e2:4', 0))

# arms, rarity from which it holds, stats, resists, effect
RELEASES = ((1001, 5, '30 20 0 0 0 2', '', 31), (1002, 4, '0 12 0 0 0 0', 'e1:4', 0), (1002, 5, '0 20 0 0 0 2', '', 26),
            (1003, 5, '0 20 0 20 0 2', '', 25), (1011, 5, '0 26 0 0 0 4', '', 14), (1012, 5, '0 24 0 0 0 0', 'e5:4', 0),
            (1021, 5, '20 0 0 26 4 0', '', 31), (1022, 4, '20 0 0 10 0 0', 'e2:4', 0), (1022, 5, '0 0 0 20 8 0', '', 41),
            (1031, 5, '80 0 16 0 16 0', '', 41), (2001, 5, '60 0 10 0 10 2', 's1:10', 0), (2002, 5, '60 0 14 0 0 0', 'e1:8', 0),
            (3001, 5, '30 6 0 6 0 4', '', 31), (3002, 5, '40 0 6 0 6 0', 's1:20', 0))


def resists(text, prefix=''):
    row = {prefix + name: 0 for name in RESISTS}
    for pair in text.split():
        place, amount = pair.split(':')
        kind = 'element' if place[0] == 'e' else 'status_ailment'
        row[f'{prefix}{kind}_resist_{place[1:]}'] = int(amount)
    return row


def extras(stats, resist):
    return {**{'add_' + s: int(v) for s, v in zip(STATS, stats.split())}, **resists(resist, 'add_')}


def max_level(kind, rare):
    return 1 if kind == MATERIAL else 10 * rare


def tables():
    equipment, parameter = [], []
    only_for = {arms: n + 1 for n, (arms, *_) in enumerate(FOR_CHARA)}
    for line in ARMS.strip().splitlines():
        head, stats, resist, effects, text = [part.strip() for part in line.split('|')]
        number, kind, first, roles, name = head.split()
        number, kind, first = int(number), int(kind), int(first)
        equipment.append({'id': number, 'name': name, 'equipment_type': kind, 'base_rare': first,
                          'unit_type': [int(r) for r in roles], 'm_arms_only_for_chara_id': only_for.get(number, 0),
                          'slot_num': 0, 'flavor_text': text})
        effect_ids = [int(e) for e in effects.split()] + [0, 0, 0]
        plain = [int(s) for s in stats.split()] or [0] * 6
        for rare in range(first, (first if kind == MATERIAL else 5) + 1):
            for level in range(1, max_level(kind, rare) + 1):
                grown = (1 + 0.35 * (rare - 1)) * (1 + 0.06 * (level - 1))
                row = {'id': number * 1000 + rare * 100 + level, 'm_arms_equipment_id': number, 'rare': rare, 'lv': level}
                for stat, value in zip(STATS, plain):
                    row[stat] = round(value * (grown if stat != 'agi' else 1 + 0.01 * level))
                row.update(resists(resist))
                row.update({f'm_arms_effect_id_{i + 1}': effect_ids[i] for i in range(3)})
                row['need_lvup_mana'] = 0 if level == max_level(kind, rare) else 40 * rare + 12 * rare * level
                parameter.append(row)
    return {
        'm_arms_equipment': equipment,
        'm_arms_parameter': parameter,
        'm_arms_only_for_chara': [{'id': n + 1, 'm_chara_base_id': chara, **extras(stats, resist), 'm_arms_effect_id': effect}
                                  for n, (_, chara, stats, resist, effect) in enumerate(FOR_CHARA)],
        'm_arms_release_power': [{'id': n + 1, 'm_arms_equipment_id': arms, 'release_rare': rare, **extras(stats, resist),
                                  'm_arms_effect_id': effect}
                                 for n, (arms, rare, stats, resist, effect) in enumerate(RELEASES)],
        'm_arms_effect': [{'id': i, 'name': name, 'description': text, 'effect_type': kind, 'equipment_type': 0,
                           'turn': turn, 'grant_rate': rate, 'param': param}
                          for i, kind, turn, rate, param, name, text in EFFECTS],
        'm_arms_evolve_mana': [{'id': base * 10 + rare, 'base_rare': base, 'rare': rare,
                                'need_evolve_mana': 0 if rare == 5 else 1500 * rare * rare + 500 * base}
                               for base in range(1, 6) for rare in range(base, 6)],
        'm_arms_sell': [{'id': rare * 100 + level, 'rare': rare, 'lv': level, 'gain_mana': 60 * rare * rare + 8 * rare * level}
                        for rare in range(1, 6) for level in range(1, 10 * rare + 1)],
    }
