#!/usr/bin/env python3
"""Checks the sample data: columns, types, ids, every reference between tables, the rules that the client relies on,
that each story can be told: its names, and the room for its texts, and that each character has looks, voice and history.

Prints each fault and ends with 1 when there is one. `check.py FOLDER` checks another copy of the data.
"""

import json
import math
import re
import sys
from collections import Counter
from difflib import SequenceMatcher
from pathlib import Path

SIX = 'hp patk pdef matk mdef agi'
RESISTS = ' '.join([f'element_resist_{i}' for i in range(1, 7)] + [f'status_ailment_resist_{i}' for i in range(1, 9)])
ADDED = ' '.join('add_' + name for name in f'{SIX} {RESISTS}'.split())
EFFECTS = ' '.join(f'effectParams{i}:ints' for i in range(1, 7))

# The columns of each table in their order. A column without a type is a 32-bit integer.
COLUMNS = {
    'm_item': 'id sort type rare name:text description:text',
    'm_chara': 'id:long base_id base_rare m_item_id name:text fullname:text class_name:text next_stage_id role resist:text '
               'debuff_resist:text weak_chara_ids:text growth_type evo_type board_type auto_skill_id:long secret_command_type '
               'command_skill_ids:longs flavor_text:text first_get_text:text home_illust_offset:point '
               'story_illust_offset:point archive_sort_id archive_unit_flg:bool height_weight:text gender:text hometown:text '
               'weapon:text cv:text enemy_resource_m_chara_id:long',
    'm_battle_unit_status': 'id:long name:text description:text direct_param percent_param',
    'm_skill_active': 'id:long name:text nameRuby:text mSkillType attackRange impactRange weights:ints attackTypes:ints '
                      + EFFECTS + ' recasts:ints directId',
    'm_skill_passive': 'id:long name:text mSkillType ' + EFFECTS,
    'm_skill_type': 'id:long sort category aiCategory iconId targetKind damageAttribute description:text',
    'm_unit': f'id:long mCharaId:long rare {SIX} move',
    'm_unit_board': 'id boardType no rare diaOpen addType addParam nextId useGil sphereRelaseItems:items',
    'm_unit_board_position': 'id no posX:float posY:float',
    'm_unit_class_change': 'beforeMCharaId:long afterMCharaId:long mQuestStageId useGil '
                           + ' '.join(f'mItemId{i} num{i}' for i in range(1, 5)),
    'm_unit_evolution': 'id evoType rare useGil usePiece',
    'm_unit_lv': 'id growthType lv exp addHp addPatk addPdef addMatk addMdef addAgi',
    'm_arms_equipment': 'id name:text equipment_type base_rare unit_type:ints m_arms_only_for_chara_id slot_num flavor_text:text',
    'm_arms_parameter': f'id m_arms_equipment_id rare lv {SIX} {RESISTS} m_arms_effect_id_1 m_arms_effect_id_2 '
                        'm_arms_effect_id_3 need_lvup_mana',
    'm_arms_only_for_chara': f'id m_chara_base_id {ADDED} m_arms_effect_id',
    'm_arms_release_power': f'id m_arms_equipment_id release_rare {ADDED} m_arms_effect_id',
    'm_arms_effect': 'id name:text description:text effect_type equipment_type turn grant_rate param',
    'm_arms_evolve_mana': 'id base_rare rare need_evolve_mana',
    'm_arms_sell': 'id rare lv gain_mana',
    'm_coopskill': 'id m_skill_active_id:long',
    'm_coopskill_combination': 'id secret_command_type_1 secret_command_type_2 m_skill_coop_id',
    'm_special_coopskill': 'id direct_id skillname:text skillname_ruby:text m_chara_id_1 m_chara_id_2',
    'm_story': 'id m_quest_stage_id skip_summary:text',
    'm_quest_map': 'id kind name:text',
    'm_quest_chapter': 'id quest_kind m_quest_map_id no title:text description:text last_m_quest_episode_id nodeIcon',
    'm_quest_episode': 'id quest_kind m_quest_chapter_id no title:text description:text place_name:text map_pos:point last '
                       'is_release_in_item:bool last_m_quest_stage_id nodeIcon',
    'm_quest_stage': 'id quest_kind m_quest_episode_id no title:text m_battle_fieldsize_id battle_background_id '
                     'stage_background_id m_chara_id chara_name:text chara_talk:text bgm:text next_stage_ids:text '
                     'specific_next_stage:text is_story_only:bool difficulty before_story_id after_story_id '
                     'm_battle_player_appearance_id is_instance_item:bool clear_conditional clear_limit_count open_date:text '
                     'close_date:text mission_1_reward:text mission_2_reward:text mission_3_reward:text display_flg:bool '
                     'skip_flg:bool',
    'm_battle_fieldsize': 'id x y',
    'm_battle_player_appearance_pos': 'id m_battle_player_appearance_id x y',
}

# What has to be the only one of its kind, beside the first column.
KEYS = {'m_unit': 'mCharaId rare', 'm_unit_lv': 'growthType lv', 'm_unit_board': 'boardType no', 'm_unit_board_position': 'no',
        'm_unit_evolution': 'evoType rare', 'm_unit_class_change': 'afterMCharaId', 'm_arms_parameter': 'm_arms_equipment_id rare lv',
        'm_arms_evolve_mana': 'base_rare rare', 'm_arms_sell': 'rare lv', 'm_quest_stage': 'm_quest_episode_id no',
        'm_quest_episode': 'm_quest_chapter_id no', 'm_coopskill_combination': 'secret_command_type_1 secret_command_type_2'}

# Column -> table whose rows it names, by their first column unless another is given. After "?" the column may also be 0.
REFERENCES = '''
m_chara base_id m_chara | m_chara m_item_id ?m_item | m_chara growth_type m_unit_lv.growthType
m_chara evo_type ?m_unit_evolution.evoType | m_chara board_type ?m_unit_board.boardType
m_chara auto_skill_id ?m_skill_passive | m_chara command_skill_ids ?m_skill_active
m_chara secret_command_type ?m_coopskill_combination.secret_command_type_1 | m_chara enemy_resource_m_chara_id ?m_chara
m_skill_active mSkillType m_skill_type | m_skill_passive mSkillType m_skill_type | m_unit mCharaId m_chara
m_unit_board nextId ?m_unit_board | m_unit_board no m_unit_board_position.no | m_unit_class_change beforeMCharaId m_chara
m_unit_class_change afterMCharaId m_chara | m_unit_class_change mQuestStageId m_quest_stage
m_unit_class_change mItemId1 ?m_item | m_unit_class_change mItemId2 ?m_item | m_unit_class_change mItemId3 ?m_item
m_unit_class_change mItemId4 ?m_item | m_arms_equipment m_arms_only_for_chara_id ?m_arms_only_for_chara
m_arms_parameter m_arms_equipment_id m_arms_equipment | m_arms_parameter m_arms_effect_id_1 ?m_arms_effect
m_arms_parameter m_arms_effect_id_2 ?m_arms_effect | m_arms_parameter m_arms_effect_id_3 ?m_arms_effect
m_arms_only_for_chara m_chara_base_id m_chara.base_id | m_arms_only_for_chara m_arms_effect_id ?m_arms_effect
m_arms_release_power m_arms_equipment_id m_arms_equipment | m_arms_release_power m_arms_effect_id ?m_arms_effect
m_coopskill m_skill_active_id m_skill_active | m_coopskill_combination m_skill_coop_id m_coopskill
m_special_coopskill m_chara_id_1 m_chara | m_special_coopskill m_chara_id_2 m_chara | m_story m_quest_stage_id m_quest_stage
m_quest_chapter m_quest_map_id m_quest_map | m_quest_chapter last_m_quest_episode_id m_quest_episode
m_quest_episode m_quest_chapter_id m_quest_chapter | m_quest_episode last_m_quest_stage_id m_quest_stage
m_quest_stage m_quest_episode_id m_quest_episode | m_quest_stage m_battle_fieldsize_id m_battle_fieldsize
m_quest_stage m_chara_id ?m_chara | m_quest_stage before_story_id ?m_story | m_quest_stage after_story_id ?m_story
m_quest_stage m_battle_player_appearance_id m_battle_player_appearance_pos.m_battle_player_appearance_id
'''

ITEM_TYPES = {*range(28), *range(29, 33)}
AI_CATEGORIES = {int(n) for n in '''0 1010200 1040200 1030100 1050100 1010201 1060002 1060003 1040300 1010300 1070000 1120200
1010400 2060004 1020111 1020100 1010205 1040400 1030400 1080000 2060006 1030200 1090000 1100200 1030300 1000400 1020300 1020200
1110000 1020400 1130000 1030207 1030208 1050200 1050300 1030009 1030210 1030408 1030308 1050400 1140400 1140300 1040210 1150400
1160400 2170000 2180000 2020200 2020400 3010200 3010400 3170000 3180000 3020200 3020400'''.split()}
ARMS_EFFECTS = {*range(4097, 4103), *range(8193, 8203), 12288, 16384, *range(20481, 20487), 20488, 20489, 20490}
MUSIC = set('''Title01 Home01 Clan01 Shop01 Gacha01 Siege01 SiegeBattle01 Guerrilla01 Quest01 Mugen01 MugenBattle01 Battle01
Battle02 BossBattle01 BossBattle02 BossBattle03 Story01 Story02 Story03 Intermission01 Intermission02 Generic01 Generic02
Generic03 Generic04 BattleVictory01'''.split())
RANGES = {'m_item.type': ITEM_TYPES, 'm_item.rare': range(1, 6), 'm_chara.role': range(1, 9), 'm_chara.base_rare': range(1, 6),
          'm_skill_active.attackTypes': range(1, 8), 'm_skill_type.category': range(1, 4), 'm_skill_type.targetKind': range(1, 18),
          'm_skill_type.aiCategory': AI_CATEGORIES, 'm_skill_type.damageAttribute': range(6), 'm_unit.rare': range(1, 6),
          'm_unit.move': range(1, 10), 'm_unit_board.rare': range(1, 6), 'm_unit_board.addType': range(1, 11),
          'm_arms_equipment.equipment_type': {1, 2, 3, 91}, 'm_arms_equipment.base_rare': range(1, 6),
          'm_arms_equipment.unit_type': range(1, 9), 'm_arms_effect.effect_type': ARMS_EFFECTS,
          'm_quest_map.kind': range(1, 9), 'm_quest_chapter.quest_kind': range(1, 9), 'm_quest_episode.quest_kind': range(1, 9),
          'm_quest_stage.quest_kind': range(1, 9), 'm_quest_stage.bgm': MUSIC, 'm_quest_chapter.nodeIcon': range(4),
          'm_quest_episode.nodeIcon': range(4), 'm_battle_fieldsize.x': range(1, 11), 'm_battle_fieldsize.y': range(1, 8)}
ELEMENTS = {'Fire', 'Water', 'Ground', 'Wind', 'Shine', 'Dark'}
AILMENTS = {'Poison', 'Sleep', 'Silent', 'Stun', 'Cursed', 'Bleed', 'Stone', 'Numb'}

# How many full-width signs fit into a line, and how many lines: of a master text, and of a story's window by its number.
ROOM = {'m_quest_stage.chara_name': (10, 1), 'm_quest_stage.chara_talk': (22, 2), 'm_chara.first_get_text': (37, 2)}
PLATE, WINDOWS = (10, 1), {1: (34, 2), 2: (34, 2), 4: (34, 2), 11: (30, 2), 99: (0, 0)}
TAPS = 25

# What can be wrong with a line of a story; `made` has every name of a picture or a sound, as its script writes it.
LINE_FAULTS = {
    'has a place that is not drawn': lambda line, made: line['place'] > 0 and str(line['place']) not in made,
    'has a still that is not drawn': lambda line, made: line['still'] not in range(7),
    'has music that nobody plays': lambda line, made: line['music'] and line['music'] not in MUSIC,
    'has a sound that nobody makes': lambda line, made: line['sound'] and line['sound'].removeprefix('BattleEffect/') + '"' not in made,
    'has a face that no beast has': lambda line, made: any(f'Beast({chara},' in made for chara in line['faces']),
    'is said by someone who has not come': lambda line, made: line['speaker'] and not line['lit'],
    'has too long a name on its plate': lambda line, made: not fits(line['speaker'], *PLATE),
    'is too long for its window': lambda line, made: not fits(line['text'], *WINDOWS[line['window']]),
}

SKILL_LEVELS = 6
SPHERES = 18
ENEMY = 1000000000
PROJECT = Path(__file__).resolve().parents[2]

faults = []


def fault(*words):
    faults.append(' '.join(map(str, words)))


def fits(text, signs, lines):
    """A player's name has up to ten signs."""
    parts = text.replace('#NAME#', '＿' * 10).split('\n') if text else []
    return sum(math.ceil(sum(1 if ord(sign) > 255 else 0.5 for sign in part) / signs) for part in parts) <= lines


def whole(value, bits):
    return type(value) is int and -(1 << bits - 1) <= value < 1 << bits - 1


def record(value, *fields):
    return isinstance(value, dict) and tuple(value) == fields


TYPES = {
    'int': lambda v: whole(v, 32), 'long': lambda v: whole(v, 64), 'text': lambda v: isinstance(v, str),
    'bool': lambda v: isinstance(v, bool), 'float': lambda v: type(v) in (int, float),
    'ints': lambda v: isinstance(v, list) and all(whole(n, 32) for n in v),
    'longs': lambda v: isinstance(v, list) and all(whole(n, 64) for n in v),
    'point': lambda v: record(v, 'x', 'y') and all(type(n) in (int, float) for n in v.values()),
    'items': lambda v: isinstance(v, list) and all(record(i, 'id', 'num') and all(whole(n, 32) for n in i.values()) for i in v),
}


def read(folder):
    """The tables whose rows have the right form; nothing else can be checked before."""
    names = {path.stem for path in (folder / 'master').glob('*.json')}
    for name in names ^ set(COLUMNS):
        fault('table', name, 'is missing' if name in COLUMNS else 'is unknown')
    tables = {}
    for name, text in COLUMNS.items():
        if name in names:
            tables[name] = json.loads((folder / 'master' / f'{name}.json').read_text(encoding='utf-8'))
            columns = dict((column + ':int').split(':')[:2] for column in text.split())
            for n, row in enumerate(tables[name]):
                if list(row) != list(columns):
                    fault(name, f'row {n + 1} has other columns:', set(row) ^ set(columns) or 'their order')
                    continue
                for column, kind in columns.items():
                    if not TYPES[kind](row[column]):
                        fault(name, f'row {n + 1} {column}: no {kind}:', row[column])
    return tables


def many(value):
    return value if isinstance(value, list) else [value]


def check_keys(tables):
    for name, rows in tables.items():
        first = next(iter(rows[0]))
        for key in {first, KEYS.get(name, first)}:
            for value, count in Counter(tuple(row[c] for c in key.split()) for row in rows).items():
                if count > 1:
                    fault(name, key, *value, 'is there', count, 'times')


def check_references(tables):
    for line in re.split(r'[|\n]', REFERENCES.strip()):
        name, column, target = line.split()
        other, _, key = target.lstrip('?').partition('.')
        known = {row[key or next(iter(row))] for row in tables[other]}
        for row in tables[name]:
            for value in many(row[column]):
                if value not in known and not (value == 0 and target[0] == '?'):
                    fault(name, next(iter(row.values())), column, value, 'is not in', other)


def check_values(tables):
    for place, allowed in RANGES.items():
        name, column = place.split('.')
        for row in tables[name]:
            for value in many(row[column]):
                if value not in allowed:
                    fault(name, next(iter(row.values())), column, value, 'is not allowed')
    for row in tables['m_chara']:
        for column, names in (('resist', ELEMENTS), ('debuff_resist', AILMENTS)):
            text = row[column]
            # A single entry would be read as none.
            if text and ('$' not in text or not all(re.fullmatch(r'(\w+),(\d+)', e) and e.split(',')[0] in names
                                                    for e in text.split('$'))):
                fault('m_chara', row['id'], column, 'cannot be read:', text)


def check_skills(tables):
    types = {row['id']: row for row in tables['m_skill_type']}
    for name in ('m_skill_active', 'm_skill_passive'):
        for row in tables[name]:
            kind = types[row['mSkillType']]
            for level in range(1, SKILL_LEVELS + 1):
                if len(row[f'effectParams{level}']) != kind['description'].count('%s'):
                    fault(name, row['id'], 'level', level, 'does not fit the description:', kind['description'])
    for row in tables['m_skill_active']:
        if len(row['weights']) < SKILL_LEVELS or len(row['recasts']) < SKILL_LEVELS:
            fault('m_skill_active', row['id'], 'has too few weights or recasts')
        target = types[row['mSkillType']]['targetKind']
        if (row['attackRange'] > 0) != (target in (2, 5, 14, 15, 16, 17)) or (row['impactRange'] > 0) != (target in (3, 6, 12, 14, 15, 16)):
            fault('m_skill_active', row['id'], 'has a range that its target kind', target, 'does not use, or lacks one')


def check_units(tables):
    charas = {row['id']: row for row in tables['m_chara']}
    rarities, before = {}, {row['beforeMCharaId']: row['afterMCharaId'] for row in tables['m_unit_class_change']}
    for row in tables['m_unit']:
        rarities.setdefault(row['mCharaId'], set()).add(row['rare'])
    for number, row in charas.items():
        changed = number % 1000 >= 500
        if len(row['command_skill_ids']) != 4:
            fault('m_chara', number, 'needs four skills')
        if changed and (number - 500 not in charas or before.get(number - 500) != number):
            fault('m_chara', number, 'is class-changed, but nobody changes into it')
        if number in rarities and rarities[number] < set(range(row['base_rare'], 6)):
            fault('m_chara', number, 'lacks units of some rarity')
        if number in rarities and number < ENEMY and row['m_item_id'] != 200000000 + row['base_id'] * 10:
            fault('m_chara', number, 'has a piece item that does not lead back to it')
    for kind in {row['growthType'] for row in tables['m_unit_lv']}:
        if [row['lv'] for row in tables['m_unit_lv'] if row['growthType'] == kind] != list(range(1, 71)):
            fault('m_unit_lv', 'growth type', kind, 'has not the levels 1 to 70')
    partners = {}
    for row in tables['m_special_coopskill']:
        for chara in (row['m_chara_id_1'], row['m_chara_id_2']):
            if partners.setdefault(chara, row['skillname']) != row['skillname']:
                fault('m_special_coopskill', row['id'], 'chara', chara, 'has two names for its skill')


def check_boards(tables):
    items = {row['id'] for row in tables['m_item']}
    spheres = {row['id']: row for row in tables['m_unit_board']}
    for row in spheres.values():
        after = spheres.get(row['nextId'], row)
        if (after['boardType'], after['rare']) != (row['boardType'], row['rare']) or (row['no'] - 1) // SPHERES + 1 != row['rare']:
            fault('m_unit_board', row['id'], 'is joined to another board')
        for item in row['sphereRelaseItems']:
            if item['id'] not in items:
                fault('m_unit_board', row['id'], 'item', item['id'], 'is not in m_item')
    for (kind, add), count in Counter((r['boardType'], r['addType']) for r in spheres.values() if r['addType'] > 6).items():
        if count > 2:
            fault('m_unit_board', 'type', kind, 'raises skill', add, 'above level 3')
    for (kind, rare), count in Counter((r['boardType'], r['rare']) for r in spheres.values()).items():
        if count != SPHERES:
            fault('m_unit_board', 'type', kind, 'rarity', rare, 'has', count, 'spheres')


def check_arms(tables):
    levels = {(r['m_arms_equipment_id'], r['rare'], r['lv']) for r in tables['m_arms_parameter']}
    mana = {(r['base_rare'], r['rare']) for r in tables['m_arms_evolve_mana']}
    sold = {(r['rare'], r['lv']) for r in tables['m_arms_sell']}
    for row in tables['m_arms_equipment']:
        material, first = row['equipment_type'] == 91, row['base_rare']
        for rare in range(first, first + 1 if material else 6):
            for level in range(1, 2 if material else 10 * rare + 1):
                if (row['id'], rare, level) not in levels or (rare, level) not in sold:
                    fault('m_arms_equipment', row['id'], 'lacks rarity', rare, 'level', level)
            if (first, rare) not in mana:
                fault('m_arms_equipment', row['id'], 'cannot evolve from rarity', rare)


def check_quests(tables):
    kinds = {row['id']: row['quest_kind'] for row in tables['m_quest_chapter'] + tables['m_quest_episode']}
    maps = {row['id']: row['kind'] for row in tables['m_quest_map']}
    stages = {row['id'] for row in tables['m_quest_stage']}
    fields = {row['id']: row for row in tables['m_battle_fieldsize']}
    for rows, column, above in ((tables['m_quest_stage'], 'm_quest_episode_id', kinds),
                                (tables['m_quest_episode'], 'm_quest_chapter_id', kinds),
                                (tables['m_quest_chapter'], 'm_quest_map_id', maps)):
        for row in rows:
            if above[row[column]] != row['quest_kind']:
                fault('quest', row['id'], 'has another kind than', column, row[column])
    ids = lambda name: {row['id'] for row in tables[name]}
    goods, items = {4: ids('m_unit'), 29: ids('m_arms_equipment')}, ids('m_item')
    for row in tables['m_quest_stage']:
        field = fields[row['m_battle_fieldsize_id']]
        cells = {(r['x'], r['y']) for r in tables['m_battle_player_appearance_pos']
                 if r['m_battle_player_appearance_id'] == row['m_battle_player_appearance_id']}
        if len(cells) != 5 or not all(0 <= x < field['x'] and 0 <= y < field['y'] for x, y in cells):
            fault('m_quest_stage', row['id'], 'has no five start cells on its field')
        for column in ('next_stage_ids', 'specific_next_stage'):
            if not all(int(n) in stages for n in row[column].split(',') if n):
                fault('m_quest_stage', row['id'], 'leads to an unknown stage', row[column])
        for reward in filter(None, (row[f'mission_{n}_reward'] for n in (1, 2, 3))):
            kind, number, _ = map(int, reward.split(','))
            if number not in goods.get(kind, items):
                fault('m_quest_stage', row['id'], 'rewards something unknown:', reward)


def check_start(tables, start):
    """What a new account owns has to exist and to fit together."""
    units = {row['id']: row for row in tables['m_unit']}
    charas = {row['id']: row for row in tables['m_chara']}
    kinds = {row['id']: row for row in tables['m_arms_equipment']}
    levels = {(r['m_arms_equipment_id'], r['rare'], r['lv']) for r in tables['m_arms_parameter']}
    spheres = {(r['boardType'], r['no']): r for r in tables['m_unit_board']}
    items = {row['id'] for row in tables['m_item']}
    arms = {row['id']: row for row in start['tArms']}
    owned = {row['id']: row for row in start['tUnit']}
    for row in owned.values():
        if row['m_unit_id'] not in units:
            fault('start unit', row['id'], 'm_unit_id', row['m_unit_id'], 'is not in m_unit')
            continue
        unit = units[row['m_unit_id']]
        chara = charas[unit['mCharaId']]
        for no in row['completed_board_nos']:
            if (chara['board_type'], no) not in spheres or spheres[chara['board_type'], no]['rare'] > unit['rare']:
                fault('start unit', row['id'], 'cannot have opened sphere', no)
        for slot in (1, 2, 3):
            worn = row[f't_arms_id_{slot}']
            if worn and (worn not in arms or arms[worn]['equip_t_unit_id'] != row['id'] or arms[worn]['equipment_type'] != slot
                         or chara['role'] not in kinds[arms[worn]['m_arms_equipment_id']]['unit_type']):
                fault('start unit', row['id'], 'cannot wear', worn)
    for row in arms.values():
        if (row['m_arms_equipment_id'], row['rare'], row['lv']) not in levels:
            fault('start arms', row['id'], 'are not in m_arms_parameter')
        if row['is_equipped'] and row['id'] not in [owned.get(row['equip_t_unit_id'], {}).get(f't_arms_id_{s}') for s in (1, 2, 3)]:
            fault('start arms', row['id'], 'are not worn by', row['equip_t_unit_id'])
    for row in start['tItem']:
        if row['m_item_id'] not in items:
            fault('start item', row['m_item_id'], 'is not in m_item')
    for party in start['tParty']:
        members = [slot['id'] for slot in party['main_units'] + party['sub_units'] if slot['id']]
        if len(set(members)) != len(members) or not set(members) <= set(owned) or not party['main_units'][0]['id']:
            fault('start party', party['kind'], party['no'], 'has wrong members')


def seen(line):
    """What a player sees and hears of a story's line."""
    talk, sound = line['talkData'], line.get('soundData', {})
    return {'place': line['bgData']['id'], 'still': line['stillData']['stillId'], 'music': sound.get('bgm'), 'sound': sound.get('se'),
            'lit': [chara['id'] for chara in line['charaData'] if chara['id'] and chara['feelingType'] == 1],
            'faces': [chara['id'] for chara in line['charaData'] if chara['id'] and chara['expressionType']],
            'speaker': talk['speaker'], 'window': talk['windowType'], 'text': talk['text']}


def check_stories(folder, tables):
    """Each is told, with what exists, in lines that can be read."""
    scripts = [path for part in ('content', 'tools/content') for path in (PROJECT / part).rglob('*.py')]
    made = ''.join(path.read_text(encoding='utf-8') for path in scripts)
    battles = json.loads((folder / 'battle' / 'stages.json').read_text(encoding='utf-8'))
    told = json.loads((folder / 'stories.json').read_text(encoding='utf-8'))
    for story in told + [row['storyData'] for battle in battles for row in battle['stories']]:
        lines = [seen(line) for line in story['storyLineData']]
        if [line['text'].replace('\n', '') for line in lines] == [story['summary']]:
            fault('story', story['id'], 'tells only its summary')
        if len(lines) > TAPS:
            fault('story', story['id'], 'has', len(lines), 'taps')
        for line in lines:
            for why, wrong in LINE_FAULTS.items():
                if wrong(line, made):
                    fault('story', story['id'], repr(line['text']), why)
    for place, room in ROOM.items():
        name, column = place.split('.')
        for row in tables[name]:
            if not fits(row[column], *room):
                fault(name, row['id'], column, 'is too long for its window:', row[column])


def check_players(folder, tables):
    """Who can join stands in more places than the tables: docs/adding.md lists them."""
    drawn = re.findall(r'^(\d+) ', (PROJECT / 'tools/content/kit/chara/people.py').read_text(encoding='utf-8'), re.M)
    histories = json.loads((folder / 'archive.json').read_text(encoding='utf-8'))['histories']
    remembered = {history['entry']['mCharaId'] for history in histories}
    spoken = {}
    for line in (PROJECT / 'tools/content/sound/voices.txt').read_text(encoding='utf-8').splitlines():
        name, _, words = line.partition(' ')
        if name == '=':
            lines = spoken[int(words.split()[0])] = {}
        elif spoken and name:
            lines[name] = words
    players = [row for row in tables['m_chara'] if row['archive_unit_flg']]
    names = spoken[players[0]['id']]
    for row in players:
        chara, lines = row['id'], spoken.get(row['id'], {})
        if drawn.count(str(chara)) != 2:
            fault('m_chara', chara, 'is not in both tables of kit/chara/people.py')
        if chara not in remembered:
            fault('m_chara', chara, 'has no history: HISTORIES in source/archive.py')
        if missing := [name for name in names if name not in lines]:
            fault('m_chara', chara, 'lacks in voices.txt', *missing)
        if not all((PROJECT / f'content/bundles/CharaVoice/{chara}/{name}.opus').exists() for name in lines):
            fault('m_chara', chara, f'is not heard yet: tools/content/sound/speak {chara}')
        # Who joins is read and heard at once: the window may say more than the voice, but not something else.
        read, heard = (re.sub(r'[\W_]', '', text) for text in (row['first_get_text'], lines.get('Gacha1', '')))
        if heard and SequenceMatcher(None, read, heard, False).find_longest_match().size < 5:
            fault('m_chara', chara, 'is read with', read, 'and heard with', heard)


def check_leaders(folder, tables):
    """A side of stones is beaten, so nobody may petrify who leads."""
    resists = {row['id']: row['debuff_resist'] for row in tables['m_chara']}
    for battle in json.loads((folder / 'battle' / 'stages.json').read_text(encoding='utf-8')):
        for enemy in battle.get('enemies', []):
            if enemy['isBoss'] and 'Stone,0' not in resists[enemy['chara']].split('$'):
                fault('battle/stages.json', battle['id'], 'is led by', enemy['chara'], 'who can be turned to stone')


def main():
    folder = Path(sys.argv[1]) if len(sys.argv) > 1 else Path(__file__).resolve().parent
    tables = read(folder)
    if not faults:
        check_keys(tables)
        check_references(tables)
    if not faults:  # the rules follow references
        for check in (check_values, check_skills, check_units, check_boards, check_arms, check_quests):
            check(tables)
        for name in ('start', 'company'):
            check_start(tables, json.loads((folder / 'player' / f'{name}.json').read_text(encoding='utf-8')))
        drawn = {row['id'] for row in json.loads((folder / 'characters.json').read_text(encoding='utf-8'))}
        for row in tables['m_chara']:
            if row['base_id'] not in drawn:
                fault('m_chara', row['id'], 'is not in characters.json')
        check_stories(folder, tables)
        check_players(folder, tables)
        check_leaders(folder, tables)
        places = {row['id'] for row in json.loads((folder / 'places.json').read_text(encoding='utf-8'))}
        fought = {row['background'] for row in json.loads((folder / 'battle/places.json').read_text(encoding='utf-8'))}
        for row in tables['m_quest_stage']:
            if row['stage_background_id'] not in places:
                fault('m_quest_stage', row['id'], 'has a background that is not in places.json')
            if row['battle_background_id'] not in fought:
                fault('m_quest_stage', row['id'], 'is fought where battle/places.json has nobody')
    print(*faults, sep='\n', end='\n' if faults else '')
    print(f'{sum(map(len, tables.values()))} rows in {len(tables)} tables, {len(faults)} faults')
    return 1 if faults else 0


if __name__ == '__main__':
    sys.exit(main())
