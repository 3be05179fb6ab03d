"""What is special in the battles of single stages.

leader         takes the place of the first enemy     buddy       stands behind the leader
escapes        the first enemy flees instead of dying
personalities  of the enemies in turn: 1 combative, 2 fearful, 3 careful
boss           comes in place of the place's own
crowd          so many enemies, in place of the number that goes with the difficulty
drops          items that the enemies leave in turn; else every second leaves one of the place's
stories        trigger (1 on an enemy, 2 on a friend), who acts, on whom, and a text as in stories.py
"""

import fields
import items
import stories
from quests import class_change_stage
from units import enemy_id

SHADOW, TANUKI, STATUE = enemy_id(16), enemy_id(6), enemy_id(4)

STAGES = {
    10010302: dict(escapes=True, stories=[(1, 1000, SHADOW, '''
> at 29910013, come 1000 4 right, come 1000016000 2 left
1000 anger! あなたは、誰の影ですか！
1000016000 calm 置いていかれたほうだ。
''')]),
    10020103: dict(stories=[(2, 2000, 1000, '''
> at 29910004, come 2000 2 left, come 1000 4 right
2000 smile 怪我は隠さないで、と言いましたよね。
1000 sorrow ……ごめんなさい。
''')]),
    10020303: dict(stories=[(1, 1000, enemy_id(15), '''
> at 29910016, come 1000 4 right, come 1000015000 2 left, call 1000015000 夜
1000 smile! 眠くなりましたか！
1000015000 calm ……まだ。もう一回。
''')]),
    30020101: dict(leader=TANUKI, personalities=[2, 1, 3]),
    # All that a class change asks for.
    **{30030100 + n: dict(leader=STATUE, boss=STATUE) for n in (1, 2, 3)},
    30040101: dict(crowd=6, drops=[items.orb(element, 1) for element in range(1, 7)]),
    30040102: dict(crowd=6, drops=[items.orb(element, 2) for element in range(1, 7)]),
    30040103: dict(drops=[items.token(role) for role in (1, 2, 5, 7)] + [items.SEAL]),
    50010301: dict(crowd=10),
    50010302: dict(crowd=5),
    60010102: dict(leader=20000, buddy=6000),
    70010103: dict(leader=12000, buddy=1000),
}
# The guild's quests leave what opens spheres, finer with each grade, for every way of fighting. Each begins with another
# one, and the last of all leaves a ticket for the quest's own gain.
WAYS, TICKETS = (1, 2, 5, 7), {1: 101000014, 2: 101000015, 3: 101000016}
for quest, ticket in TICKETS.items():
    for grade in (1, 2, 3):
        STAGES.setdefault(30000100 + quest * 10000 + grade, {}).update(
            drops=[items.sphere_material(way, grade) for way in WAYS[quest - 1:] + WAYS[:quest - 1]] + [ticket])
# Who comes last in these characters' third nights: the place's own boss would tell how the story ends.
NIGHTS = {4000: 10, 5000: 11, 13000: 7, 17000: 4, 18000: 3, 48000: 2}
STAGES.update({class_change_stage(chara): dict(boss=enemy_id(enemy)) for chara, enemy in NIGHTS.items()})


def rows(master):
    names = {row['id']: row['name'] for row in master['m_chara']}
    titles = {row['id']: row['title'] for row in master['m_quest_stage']}
    found = []
    for stage in sorted({*STAGES, *fields.FIELDS}):
        special, field = STAGES.get(stage, {}), fields.FIELDS.get(stage, {})
        placed = {key: field[key] for key in ('enemies', 'obstacle', 'effects') if key in field}
        told = [{'id': stage * 10 + n, 'storyTrigger': trigger, 'actorBaseCharaId': actor, 'targetBaseCharaId': target,
                 'storyData': {'id': stage * 10 + n, 'title': titles[stage], 'summary': '',
                               'storyLineData': stories.lines(stage, '#' + text, names)}}
                for n, (trigger, actor, target, text) in enumerate(special.get('stories', []), 5)]
        found.append({'id': stage, **placed, **special, 'stories': told})
    return found
