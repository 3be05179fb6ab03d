"""The rows of characters, their units, growth, spheres and skills."""

from math import cos, pi, sin

import items
import skilltypes
from characters import SLOTS, enemies, guides, pairs, players

STATS = ('hp', 'patk', 'pdef', 'matk', 'mdef', 'agi')
# A plain unit of each role at level 1: the six stats and the cells it can move.
ROLES = {1: (520, 420, 210, 150, 170, 105, 4), 2: (480, 150, 180, 410, 210, 108, 4), 3: (420, 400, 150, 140, 150, 120, 4),
         4: (390, 130, 140, 410, 190, 112, 3), 5: (680, 300, 300, 120, 230, 80, 3), 6: (640, 120, 230, 300, 310, 82, 3),
         7: (430, 120, 160, 330, 220, 110, 3), 8: (440, 260, 170, 260, 190, 130, 4)}
# An enemy's HP by its role, and its attack, in those of a unit, at every level. What has a good defence lasts long enough.
TOUGHNESS = {1: 1.05, 2: 0.75, 3: 0.95, 4: 1.3, 5: 0.55, 6: 0.65, 7: 0.95, 8: 0.95}
FIERCENESS = 1.5
RARITY = (1, 1.12, 1.26, 1.42, 1.6)
TOP_LEVEL = 70
# A unit's first levels are rare and weigh as much as four of an enemy's steps each; the later ones weigh one.
FIRST_LEVELS, STEPS = 8, 4
# The experience that a role asks for, in percent, so that not all who fight rise after the same battle.
PATIENCE = {1: 100, 2: 115, 3: 90, 4: 125, 5: 105, 6: 120, 7: 100, 8: 95}
ENEMY_GROWTH = 10  # on top of a role's number: the growth of enemies
CLASS_CHANGED = 500

ELEMENTS = ('Fire', 'Water', 'Ground', 'Wind', 'Shine', 'Dark')
WEAK_TO = (1, 2, 3, 0, 5, 4)
AILMENT_RESIST = {1: 'Bleed,70$Sleep,100', 2: 'Cursed,70$Stun,100', 3: 'Numb,70$Poison,100', 4: 'Silent,70$Stun,100',
                  5: 'Stun,60$Cursed,100', 6: 'Stone,60$Bleed,100', 7: 'Poison,60$Silent,100', 8: 'Sleep,60$Numb,100'}

# Wait weight, and what has to pass before the skill can be used (again): own turns, for the secret skill gauge points.
PACE = {'normal': (180, 0), 'special1': (260, 3), 'special2': (300, 4), 'secret': (360, 2400)}
# Few enemies live for long, so they begin sooner.
ENEMY_PACE = {**PACE, 'special1': (260, 1), 'special2': (300, 2)}

COOPERATION = '''
3014002 二人一閃|ふたりいっせん
3014104 背中合わせの剣舞|せなかあわせのけんぶ
3014202 気迫の追い打ち|きはくのおいうち
3014304 鬨の声|ときのこえ
3014402 盾崩し・重ね|たてくずし・かさね
3014504 砦落とし|とりでおとし
3014602 重ね詠唱|かさねえいしょう
3014704 双月の雨|そうげつのあめ
3014802 共鳴の大術|きょうめいのたいじゅつ
3014904 満天の合唱|まんてんのがっしょう
3015002 結界破り|けっかいやぶり
3015104 夜を裂く声|よるをさくこえ
3015205 託す力|たくすちから
3015307 旗の下に|はたのもとに
3015402 二重の枷|にじゅうのかせ
3015504 静まりかえる夜|しずまりかえるよる
3015605 生命のかさね火|いのちのかさねび
3015707 ふたつの手当て|ふたつのてあて
3015805 おかえりの灯り|おかえりのあかり
3015907 清めの二重奏|きよめのにじゅうそう
3016005 もう一度、前へ|もういちど、まえへ
3016107 早鐘|はやがね
'''
# What two cooperation types make together: a row for the type that begins, a column for its partner.
COMBINATIONS = ((3014002, 3014104, 3014002, 3014104, 3014002, 3014104, 3015205, 3015605),
                (3014602, 3014704, 3014602, 3014704, 3014602, 3014704, 3015307, 3015907),
                (3014202, 3014304, 3014202, 3014304, 3014202, 3014304, 3015205, 3015805),
                (3014802, 3014904, 3014802, 3014904, 3014802, 3014904, 3015307, 3016107),
                (3014402, 3014504, 3014402, 3014504, 3014402, 3014504, 3015402, 3016005),
                (3015002, 3015104, 3015002, 3015104, 3015002, 3015104, 3015504, 3015907),
                (3015205, 3015402, 3015307, 3015504, 3016107, 3015907, 3015605, 3015707),
                (3015605, 3015805, 3016005, 3015907, 3016107, 3015707, 3015805, 3015707))


def enemy_id(n):
    return 1000000000 + n * 1000


def plain_stats(role, enemy):
    hp, patk, pdef, matk, mdef, agi, _ = ROLES[role]
    return (hp * TOUGHNESS[role], patk * FIERCENESS, pdef, matk * FIERCENESS, mdef, agi) if enemy else ROLES[role][:6]


def stats(person, changed=False):
    row = [value * person.get('strength', [100])[0] / 100 * (1.15 if changed else 1)
           for value in plain_stats(person['role'][0], person in enemies)]
    for stat, factor in zip(person.get('knack', ()), (1.06, 0.95)):
        row[STATS.index(stat)] *= factor
    return row


def units(person, chara, changed=False):
    base = stats(person, changed)
    return [{'id': chara * 10 + rare, 'mCharaId': chara, 'rare': rare,
             **{s: round(v * (RARITY[rare - 1] if s != 'agi' else 1 + 0.05 * (rare - 1))) for s, v in zip(STATS, base)},
             'move': ROLES[person['role'][0]][6]} for rare in range(1, 6)]


def levels():
    """After seventy steps a combatant has about five times its first stats, but only twice its speed. Enemies have a row for
    each step, and are shown with the level of a unit that has grown as far."""
    found = []
    for growth in (*ROLES, *(ENEMY_GROWTH + role for role in ROLES)):
        enemy = growth > ENEMY_GROWTH
        plain = plain_stats(growth % ENEMY_GROWTH, enemy)
        step = lambda lv: lv if enemy else 1 + STEPS * (min(lv, FIRST_LEVELS) - 1) + max(lv - FIRST_LEVELS, 0)
        total = lambda stat, lv: round(plain[stat] * (4 if stat < 5 else 0.9) * (step(lv) - 1) / (TOP_LEVEL - 1))
        # A unit rises half a level early, so that on the whole it is as strong as an enemy that grows evenly.
        ahead, patience = (0, 100) if enemy else (STEPS // 2, PATIENCE[growth])
        needed = lambda lv: sum(int(50 * (n - 1) ** 1.6) for n in range(2, step(lv) - ahead + 1)) * patience // 100
        for lv in range(1, TOP_LEVEL + 1):
            exp = needed(lv) - needed(lv - 1) if enemy or lv <= FIRST_LEVELS else found[-1]['exp']
            found.append({'id': growth * 100 + lv, 'growthType': growth, 'lv': lv, 'exp': exp,
                          **{'add' + s.capitalize(): total(i, lv) - total(i, lv - 1) if lv > 1 else 0
                             for i, s in enumerate(STATS)}})
    return found


# The boards: one for each rarity, six chains of three spheres that wind out from the middle.
CHAINS, RINGS = 6, 3
# What a chain raises, by stat number; 0 stands for the stat that the role attacks with.
CHAIN_STATS = ((1, 0, 3), (0, 1, 5), (1, 5, 0), (3, 0, 1), (5, 1, 0), (0, 6, 1))
AMOUNT = {1: 22, 2: 12, 3: 8, 4: 12, 5: 8, 6: 2}
# The end of a chain that raises a skill instead, by board and chain. No skill rises above level 3.
SKILLS = {(1, 0): 8, (2, 2): 9, (3, 0): 7, (3, 3): 10, (4, 1): 8, (4, 4): 9, (5, 0): 7, (5, 3): 10}


def boards():
    found = []
    for role in ROLES:
        attack = 2 if role in (1, 3, 5) else 4
        for rare in range(1, 6):
            for chain in range(CHAINS):
                for ring in range(RINGS):
                    no = (rare - 1) * CHAINS * RINGS + chain * RINGS + ring + 1
                    kind = CHAIN_STATS[chain][ring] or attack
                    if ring == RINGS - 1:
                        kind = SKILLS.get((rare, chain), kind)
                    found.append({
                        'id': role * 100 + no, 'boardType': role, 'no': no, 'rare': rare, 'diaOpen': 3 * rare * (ring + 1),
                        'addType': kind, 'addParam': AMOUNT.get(kind, 0) * (rare + ring),
                        'nextId': role * 100 + no + 1 if ring < RINGS - 1 else 0, 'useGil': 150 * rare ** 3 * (ring + 1),
                        'sphereRelaseItems': [{'id': items.sphere_material(role, r), 'num': n}
                                              for r, n in ((rare, 2 * (ring + 1)), (rare - 1, 2)) if r > 0 and (ring or r == rare)]})
    return found


def board_positions():
    found = []
    for no in range(1, 5 * CHAINS * RINGS + 1):
        board, slot = divmod(no - 1, CHAINS * RINGS)
        chain, ring = divmod(slot, RINGS)
        angle = pi / 2 - chain * 2 * pi / CHAINS - (-1) ** board * ring * pi / 12
        radius = (64, 118, 170)[ring]
        found.append({'id': no, 'no': no, 'posX': round(1.2 * radius * cos(angle), 1), 'posY': round(radius * sin(angle), 1)})
    return found


def effect_params(kind):
    return {f'effectParams{n + 1}': values for n, values in enumerate(skilltypes.levels(kind.values))}


def active_skill(number, slot, skill, element, pace=PACE):
    kind = skilltypes.ALL[skill[0]]
    attack, _, impact = skill[1].partition('.')
    weight, recast = pace[slot.rstrip('+')]
    return {'id': number, 'name': skill[2], 'nameRuby': skill[3], 'mSkillType': kind.id, 'attackRange': int(attack),
            'impactRange': int(impact or 0), 'weights': [weight - 10 * lv for lv in range(skilltypes.LEVELS)],
            'attackTypes': [element] if kind.category == skilltypes.ATTACK else [], **effect_params(kind),
            'recasts': [recast - (100 * lv if recast > 9 else lv // 2) if recast else 0 for lv in range(skilltypes.LEVELS)],
            'directId': number}


def passive_skill(number, skill):
    kind = skilltypes.ALL[skill[0]]
    return {'id': number, 'name': skill[1], 'mSkillType': kind.id, **effect_params(kind)}


def above_others(person):
    """How much higher somebody's face is on the stories' stage, where all pictures have it at one height."""
    height = person.get('profile', [''])[0].partition('cm')[0]
    return round(1.3 * (int(height) - 160), 1) if height.isdigit() else 0.0


def ailment_resist(person):
    """Who leads a battle of the story can't be turned to stone: that would be the victory."""
    return AILMENT_RESIST[person['role'][0]] + '$Stone,0' * ('boss' in person)


def chara(person, number, base, changed, skills, passive, book):
    """A row for a character in one class."""
    role, element = person['role'][0], person['element'][0] - 1
    form = int(changed)
    text = lambda key, n=0: (person.get(key, [''] * 4) + [''])[n]
    player = number < 900000
    copied = person.get('as')
    enemy = number >= enemy_id(0)
    return {'id': number, 'base_id': base, 'base_rare': person.get('rare', [1])[0],
            'm_item_id': items.piece(base) if player else 0, 'name': person['name'],
            'fullname': person['name'] if enemy else person['fullname'],
            'class_name': person['fullname'] if enemy else text('class', form), 'next_stage_id': 0, 'role': role,
            'resist': f'{ELEMENTS[element]},80${ELEMENTS[WEAK_TO[element]]},125', 'debuff_resist': ailment_resist(person),
            'weak_chara_ids': '', 'growth_type': role + ENEMY_GROWTH * enemy, 'evo_type': person['rare'][0] if player else 0,
            'board_type': role if player else 0, 'auto_skill_id': passive, 'secret_command_type': person.get('coop', [0])[0],
            'command_skill_ids': skills, 'flavor_text': text('text', form) or text('look', 4),
            'first_get_text': text('hello', form), 'home_illust_offset': {'x': 0.0, 'y': 0.0},
            'story_illust_offset': {'x': 0.0, 'y': above_others(person)},
            'archive_sort_id': book, 'archive_unit_flg': player and not changed,
            'height_weight': text('profile', 0), 'gender': text('profile', 1), 'hometown': text('profile', 2),
            'weapon': text('profile', 3), 'cv': '非公開' if player else '',
            'enemy_resource_m_chara_id': copied[0] if copied else 0}


def tables(class_change_stage):
    charas, unit_rows, actives, passives, changes = [], [], [], [], []
    everyone = [(p, p['id']) for p in players] + [(g, g['id']) for g in guides] + [(e, enemy_id(e['id'])) for e in enemies]
    for book, (person, number) in enumerate(everyone):
        enemy = number >= enemy_id(0)
        first = (900000000 if enemy else 0) + (person['id'] if enemy else number) * 100
        element = person['element'][0]
        skills = [0, 0, 0, 0]
        for n, slot in enumerate(SLOTS[:4]):
            if slot in person:
                skills[n] = first + 10 + n
                actives.append(active_skill(skills[n], slot, person[slot], element, ENEMY_PACE if enemy else PACE))
        passive = 0
        if 'passive' in person:
            passive = first + 1
            passives.append(passive_skill(passive, person['passive'][0]))
            unit_rows += units(person, number)
        charas.append(chara(person, number, number, False, skills, passive, book + 1))
        if 'special2+' not in person:
            continue
        later, first = number + CLASS_CHANGED, (number + CLASS_CHANGED) * 100
        skills = skills[:2] + [first + 12, first + 13]
        actives += [active_skill(first + 12, 'special2+', person['special2+'], element),
                    active_skill(first + 13, 'secret+', person['secret+'], element)]
        passives.append(passive_skill(first + 1, person['passive'][1]))
        unit_rows += units(person, later, True)
        charas.append(chara(person, later, number, True, skills, first + 1, book + 1))
        orbs = items.orbs(person['role'][0], element)
        changes.append({'beforeMCharaId': number, 'afterMCharaId': later, 'mQuestStageId': class_change_stage(number),
                        'useGil': 50000, **{key: value for n, (item, num) in enumerate(zip(orbs, (5, 2, 1, 1)))
                                            for key, value in ((f'mItemId{n + 1}', item), (f'num{n + 1}', num))}})

    rows = {row['id']: row for row in charas}
    for enemy in [row for row in charas if row['enemy_resource_m_chara_id']]:  # who flees as a character fights as one
        rows[enemy['enemy_resource_m_chara_id']]['command_skill_ids'] = enemy['command_skill_ids']

    coops = []
    for n, line in enumerate(COOPERATION.strip().splitlines()):
        kind, names = line.split(' ', 1)
        reach = '2' if int(kind) % 100 in (2, 5) else '0'
        row = active_skill(300000001 + n, 'secret', (int(kind), reach, *names.split('|')), 0)
        row.update(attackTypes=[], recasts=[0] * skilltypes.LEVELS, directId=n + 1)
        actives.append(row)
        coops.append({'id': n + 1, 'm_skill_active_id': row['id']})
    coop_of = {row['mSkillType']: row['id'] - 300000000 for row in actives if row['id'] // 1000 == 300000}

    return {
        'm_chara': charas, 'm_unit': unit_rows, 'm_skill_active': actives, 'm_skill_passive': passives,
        'm_skill_type': [kind.row() for kind in skilltypes.ALL.values()],
        'm_unit_board': boards(), 'm_unit_board_position': board_positions(), 'm_unit_class_change': changes,
        'm_unit_evolution': [{'id': first * 10 + rare, 'evoType': first, 'rare': rare, 'useGil': 3000 * rare * rare,
                              'usePiece': (10, 20, 50, 100)[rare - 1]} for first in (1, 2, 3) for rare in range(1, 5)],
        'm_unit_lv': levels(),
        'm_coopskill': coops,
        'm_coopskill_combination': [{'id': a * 10 + b, 'secret_command_type_1': a, 'secret_command_type_2': b,
                                     'm_skill_coop_id': coop_of[COMBINATIONS[a - 1][b - 1]]}
                                    for a in range(1, 9) for b in range(1, 9)],
        # Both characters of a pair may have changed their class or not.
        'm_special_coopskill': [{'id': (n + 1) * 10 + form, 'direct_id': 101 + n, 'skillname': name, 'skillname_ruby': ruby,
                                 'm_chara_id_1': a + form % 2 * CLASS_CHANGED, 'm_chara_id_2': b + form // 2 * CLASS_CHANGED}
                                for n, (a, b, name, ruby) in enumerate(pairs) for form in range(4)],
    }
