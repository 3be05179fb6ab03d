"""The fields of the story's and the dungeon's battles, and of some nights, as one sees them: enemies come
from the left, the player's five from the right.

After "#" stand the stage's number, its difficulty, and how many steps (a quarter of a level) its enemies are above or below
those of the difficulty. A small letter is an enemy, a capital one enters when the first two have fallen. "." is free, "%"
can't be passed; "+" heals, "x" harms, "^" raises attack, "=" defence.
"""

from units import enemy_id

ENEMIES = dict(w=1, m=2, s=3, g=4, l=5, t=6, i=7, c=8, f=9, r=10, a=11, n=12, d=13, b=14, q=15, o=16)
BOSSES = 'andbqO'  # the shadow only where it comes last
# Kind and strength in thousandths of a percent.
CELLS = {'^': (1, 20000), '=': (2, 20000), '+': (3, 15000), 'x': (4, 15000)}

STORY = '''
# 10010102 1 4
m . . . . . .
. . . . . . .
m . . . . . .
. . . . . . .
w . . . . . .

# 10010103 2 3
. . . . . . .
. s . . . . .
s . . . . . .
. s . . . . .
s . . . . . .

# 10010201 3 2
. . . % . . . .
m . . % . . . .
. . . . . . . .
. w . % . . . .
m . . % . . . .
m . . . . . . .

# 10010202 4 1
. . . x . . . .
. i . . . + . .
m . . x . . . .
m . . x . . . .
. i . . . + . .
. . . x . . . .

# 10010203 4 4
. . . . . . . .
f . w . . . . .
. . . i . . . .
. . . . . . . .
. . w . . . . .
. w . . . . . .

# 10010301 5 2
. . W . . . . .
. . . . . . . .
. . w w % . . .
. . . r % . . .
. . R W . . . .
. . W . . . . .

# 10010302 6 1
. . . . . . . . .
r . . . . . . . .
. . w o % . . . .
. . . . % . . . .
r . . . . . . . .
. . . . . . . . .

# 10010303 8 -4
. . . . . . . . .
. . . . . + . . .
. i . . . . . . .
. . . b . . . . .
. i w w . . . . .
. . . . . + . . .
. . . . . . . . .

# 10020101 7 2
. . . . . . . . .
. . . l . . . . .
. c . . . . . . .
. . c . . . . . .
. c . . . . . . .
. . . l . . . . .
. . . . . . . . .

# 10020102 7 3
. . . . . . . . .
. l . . . . . . .
. L . l . + . . .
. . C . . . . . .
. L . l . + . . .
. l . . . . . . .

# 10020103 8 4
. . . . . . . . .
. . l . . . . . .
. . . c . . . . .
. . n . . . . . .
. . . c . . . . .
. . . . . . . . .
. . l . . . . . .

# 10020202 8 5
. . . . . . . . .
. . . % . . . . .
. F . f w . . . .
. . w . . w . . .
. . . f m . . . .
. . . % . . . . .
. . . . . . . . .

# 10020203 9 4
. . . . . . . . . .
. . . . . . . . . .
. . . . . ^ . . . .
d . f . w . . . . .
. . . . . ^ . . . .
. m . . . . . . . .
. . i . . . . . . .

# 10020301 9 7
. . . . . . . . .
. . . r . . . . .
. . . w . . . . .
. . a . % . . . .
. . . w . . . . .
. . . r . . . . .
. . . . . . . . .

# 10020302 10 9
. . . . . . . . .
. . . c . . . . .
. . . m . . . . .
. c a m % . . . .
. . . m . . . . .
. . . . . . . . .
. . . . . . . . .

# 10020303 11 9
. . . . . . . . . .
. . . . . + . . . .
w . . . . . . . . .
. . . q . I . . . .
w . . . . . . . . .
. . . . . + . . . .
. . . . . . . . . .
'''

# Where a character's night has told who comes. Its other battles have the place's own enemies.
NIGHTS = '''
# 20030101 2 0
. s . . . . .
. . . . . . .
s . . . . . .
. . . . . . .
. s . . . . .

# 20140101 2 -3
t . . . . . .
. t . . . . .
t . t . . . .
. t . . . . .
t . . . . . .

# 20480101 2 -4
. r . . . . .
R . r . . . .
R . . . . . .
R . r . . . .
R r . . . . .

# 20060103 6 0
. . . . . . . . .
i . . . . . . . .
I i . . . . . . .
. . . % . . . . .
i i . . . . . . .
. . . . . . . . .

# 20100103 6 0
r . . . . . . . .
. . . . . . . . .
R i . . . . . . .
. . . . % . . . .
i r . . . . . . .
. . . . . . . . .

# 20110103 6 0
. . . . . . . . .
. m m . . . . . .
m . . m . . . . .
. m m . . . . . .
. . . . . . . . .
. . . . . . . . .

# 20190103 6 0
. . . . . . . . .
. . . . . . . . .
S s s s s . . . .
. . . . . . . . .
. . . . . . . . .
. . . . . . . . .

# 20210103 6 0
r . . . . . . . .
. g . . % . . . .
R r . . . . . . .
. . . . . . . . .
r g . % . . . . .
. . . . . . . . .

# 20490103 6 0
c . . . . . . . .
S . . . . . . . .
. w . . . . . . .
S . . . % . . . .
. c . . . . . . .
. . . . . . . . .
'''

# Each landing has one idea: a gap, those who come back, a single light; carved stones, a call from behind, ink on the stairs;
# wind, warm lights on the wrong side, and all of them.
DUNGEON = '''
# 40010101 3 0
. . . % . . . .
. . . % . . . .
c . s . . . . .
. . s . . . . .
. . . % . . . .
. . . % . . . .

# 40010102 3 3
. . . . . . . .
. . l . . . . .
W . c . . . . .
W . . . . . . .
. . l . . . . .
. . . . . . . .

# 40010103 4 0
. . . . . . . .
. s . . . . . .
O . c . + . . .
. s . . . . . .
. . l . . . . .
. . . . . . . .

# 40010201 5 2
. . . . . . . . .
. i . % . . . . .
. . s . . . . . .
. . s . . . . . .
. i . % . . . . .
. . . . . . . . .

# 40010202 5 3
. . . . . . . . L
. . s . . . . . .
. c . . . . . . .
. . s . . . . . .
. . . . . . . . .
. . . . . . . . L

# 40010203 5 0
. . . . . . . . .
. . i . x . . . .
O s . . x . . . .
. s . . x . . . .
. . l . x . . . .
. . . . . . . . .

# 40010301 6 3
. . . . . . . . .
r . . . % . . . .
. . w . . . . . .
. m . . % . . . .
. . w . . . . . .
r . . . % . . . .

# 40010302 6 -4
. . . . . . . . .
. c . + . . . . .
l . . . . . . . .
. . c + . . . . .
l . . . . . . . .
. c . + . . . . .

# 40010303 6 2
. . . . . . . . .
. s . . . . . . .
O . r . ^ . . . .
. c . . . . . . .
. . l . ^ . . . .
. . . . . . . . .
'''


def read(text):
    found = {}
    for block in text.strip().split('\n\n'):
        head, *rows = block.split('\n')
        number, difficulty, above = map(int, head[1:].split())
        enemies, obstacle, effects = [], [], []
        for y, row in enumerate(reversed(rows)):
            for x, sign in enumerate(row.split()):
                pos = {'x': x, 'y': y}
                if sign in CELLS:
                    effects.append({'pos': pos, 'type': CELLS[sign][0], 'value': CELLS[sign][1]})
                elif sign == '%':
                    obstacle.append(pos)
                elif sign != '.':
                    enemies.append({'chara': enemy_id(ENEMIES[sign.lower()]), 'pos': pos,
                                    'above': above, 'isBoss': sign in BOSSES, 'isLate': sign.isupper()})
        # Those who come late wait for the first two. A leader is the first of all.
        enemies.sort(key=lambda enemy: (enemy['isLate'], -enemy['chara'] if enemy['chara'] >= enemy_id(11) else 0))
        found[number] = {'difficulty': difficulty, 'size': (len(rows[0].split()), len(rows)),
                              'enemies': enemies, 'obstacle': obstacle, 'effects': effects}
    return found


FIELDS = read(STORY + NIGHTS + DUNGEON)
