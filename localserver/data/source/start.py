"""What a new account owns. The server gives the rows their owner and their time, and makes the ids unique."""

import items

# character, rarity, level, opened spheres, arms by kind and name below; then arms: id, kind, rarity, level. The first
# `mains` units fight in the first party, the next ones stand behind them.
NEW = dict(
    units=((1000, 3, 2, (), ('a1', 'a4', '')), (7000, 2, 2, (), ('a2', '', '')), (17000, 1, 2, (), ('a3', '', '')),
           (10000, 3, 2, (), ('', '', '')), (19000, 3, 2, (), ('', '', ''))),
    arms=(('a1', 1001, 1, 1), ('a2', 1021, 1, 1), ('a3', 1011, 1, 1), ('a4', 2001, 1, 1)),
    items={101000001: 5000, 101000002: 1000, 101000003: 5000, 101000004: 1, 101000007: 200, 101000012: 3,
           104000001: 0, 104000002: 1900},
    pieces={}, mains=4, buddies=0)
# What those own who have played for some days: a starting point of the server.
COMPANY = dict(
    units=((1000, 3, 4, (1, 2, 4), ('a1', 'a5', 'a8')), (3000, 2, 3, (1, 4), ('a2', '', '')),
           (4000, 3, 3, (1,), ('a3', '', '')), (5000, 3, 3, (1, 7), ('a4', '', 'a9')), (2000, 3, 3, (1, 4, 5), ('', 'a6', '')),
           (47000, 3, 3, (), ('', '', '')), (48000, 2, 2, (), ('', '', '')), (49000, 3, 3, (), ('', '', '')),
           (7000, 2, 2, (), ('', '', '')), (10000, 3, 2, (), ('', '', '')), (8000, 3, 1, (), ('', '', '')),
           (17000, 1, 1, (), ('', '', ''))),
    arms=(('a1', 1002, 2, 8), ('a2', 1001, 1, 5), ('a3', 1011, 1, 6), ('a4', 1021, 1, 6), ('a5', 2001, 1, 5), ('a6', 2003, 3, 1),
          ('a7', 1031, 2, 1), ('a8', 3002, 2, 3), ('a9', 3001, 1, 2), ('a10', 1001, 1, 10), ('a11', 9101, 1, 1), ('a12', 9101, 1, 1),
          ('a13', 9102, 2, 1), ('a14', 9102, 2, 1)),
    items={101000001: 120000, 101000002: 60000, 101000003: 80000, 101000004: 5, 101000007: 2000, 101000008: 300, 101000010: 20,
           101000011: 3, 101000012: 10, 101000014: 5, 101000015: 5, 101000016: 5, 101000017: 5, 101000018: 2,
           104000001: 0, 104000002: 3000, 103000111: 20, 103000112: 5, 103000201: 3, 103000001: 1,
           **{items.sphere_material(r, rare): 40 // rare for r in (1, 2, 5, 7) for rare in (1, 2, 3)}},
    pieces={1000: 60, 2000: 30, 3000: 25, 4000: 15, 5000: 15, 17000: 12}, mains=5, buddies=5)


def common_data(master, own):
    """The player's tables in the form in which the client asks for them."""
    equipment = {row['id']: row for row in master['m_arms_equipment']}
    role = {row['id']: row['role'] for row in master['m_chara']}
    wearer = {}
    units = []
    for n, (chara, rare, level, spheres, worn) in enumerate(own['units']):
        exp = sum(row['exp'] for row in master['m_unit_lv'] if row['growthType'] == role[chara] and row['lv'] <= level)
        units.append({'id': f'u{n + 1}', 'm_unit_id': chara * 10 + rare, 'exp': exp, 'completed_board_nos': list(spheres),
                      't_arms_id_1': worn[0], 't_arms_id_2': worn[1], 't_arms_id_3': worn[2], 'class_change_flg': False,
                      'created': 0})
        wearer.update({arms: (chara, f'u{n + 1}') for arms in worn if arms})
    arms = [{'id': i, 't_member_id': 0, 'm_arms_equipment_id': kind, 'equipment_type': equipment[kind]['equipment_type'],
             'rare': rare, 'lv': level, 'is_equipped': i in wearer, 'equip_m_chara_id': wearer.get(i, (0, ''))[0],
             'equip_t_unit_id': wearer.get(i, (0, ''))[1], 'is_lock': False, 't_rune_id_1': '', 't_rune_id_2': '',
             't_rune_id_3': '', 'created': 0} for i, kind, rare, level in own['arms']]
    owned = {**own['items'], **{items.piece(chara): num for chara, num in own['pieces'].items()}}
    slots = lambda first, count: [{'id': f'u{first + k}' if k < count else '', 'no': k + 1} for k in range(5)]
    mains, buddies = own['mains'], own['buddies']
    parties = [{'t_member_id': 0, 'kind': kind, 'no': no, 'main_units': slots(1, first), 'sub_units': slots(6, behind)}
               for kind, no, first, behind in ((1, 1, mains, buddies), (1, 2, 3, 0), (1, 3, 1, 0), (1, 4, 1, 0), (1, 5, 1, 0))]
    return {'tUnit': units, 'tParty': parties, 'tItem': [{'m_item_id': i, 'num': n} for i, n in sorted(owned.items())],
            'tArms': arms, 'ArmsCapacity': {'Capacity': 100, 'MaxCapacity': 500, 'ExtensionCost': 50, 'ExtensionCapacityNum': 10}}
