"""The fields of the story's battles, as one sees them: enemies come from the left, the player's five from the right.

After "#" stand the stage's number, its difficulty, and how many levels its enemies are above or below those of the
difficulty. A small letter is an enemy, a capital one enters when the first two have fallen. "." is free, "%" can't be
passed; "+" heals, "x" harms, "^" raises attack, "=" defence.
"""

from units import enemy_id

ENEMIES = dict(w=1, m=2, s=3, g=4, l=5, t=6, i=7, c=8, f=9, r=10, a=11, n=12, d=13, b=14, q=15, o=16)
BOSSES = 'andbq'
# Kind and strength in thousandths of a percent.
CELLS = {'^': (1, 20000), '=': (2, 20000), '+': (3, 15000), 'x': (4, 15000)}

STORY = '''
# 10010102 1 5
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

# 10010201 3 3
. . . % . . . .
m . . % . . . .
. . . . . . . .
m w . % . . . .
m . . % . . . .
. w . . . . . .

# 10010202 4 -2
. . . x . . . .
. i . . . + . .
w . . x . . . .
. . . x . . . .
. i . . . + . .
w . . x . . . .

# 10010203 4 2
. . . . . . . .
f . w . . . . .
. . . i . . . .
. . . . . . . .
. . w . . . . .
. w . . . . . .

# 10010301 5 10
. . . . . . . .
. . . W . . . .
. . . w % . . .
. . . r % . . .
. . . W . . . .
. . . W . . . .

# 10010302 6 -2
. . . . . . . . .
r . w . . . . . .
. . . o % . . . .
. . . . % . . . .
r . w . . . . . .
. . . . . . . . .

# 10010303 8 5
. . . . . . . . .
. . . . . + . . .
. . i . . . . . .
. b . . . . . . .
. . i . . . . . .
. . . . . + . . .
. . . . . . . . .

# 10020101 7 11
. . . . . . . . .
. . . l . . . . .
. . c . . . . . .
. . . l . . . . .
. . c . . . . . .
. . . l . . . . .
. . . . . . . . .

# 10020102 7 12
. . . . . . . . .
. l . . . . . . .
. . . l . + . . .
. L C . . . . . .
. . . l . + . . .
. l . . . . . . .

# 10020103 8 14
. . . . . . . . .
. . l . . . . . .
. . . c . . . . .
. . n . . . . . .
. . . c . . . . .
. . . . . . . . .
. . l . . . . . .

# 10020202 8 22
. . . . . . . . .
. . . % . . . . .
. . . f m . . . .
. . . i . . . . .
. . . f m . . . .
. . . % . . . . .
. . . . . . . . .

# 10020203 9 15
. . . . . . . . . .
. m . . . . . . . .
. . . . . ^ . . . .
f . d . . . . . . .
. . . . . ^ . . . .
. m . . . . . . . .
. . i . . . . . . .

# 10020301 9 18
. . . . . . . . .
. . . r . . . . .
. . . . . . . . .
. . a . % . . . .
. . . w . . . . .
. . . r . . . . .
. . . . . . . . .

# 10020302 10 14
. . . . . . . . .
. . . . . . . . .
. . . w . . . . .
. i a . % . . . .
. . . w . . . . .
. . . . . . . . .
. . . . . . . . .

# 10020303 11 10
. . . . . . . . . .
. . i . . + . . . .
W . . . . . . . . .
. q . . . . . . . .
W . . . . . . . . .
. . i . . + . . . .
. . . . . . . . . .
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
                                    'above': above, 'isBoss': sign.lower() in BOSSES, 'isLate': sign.isupper()})
        # Those who come late wait for the first two. A leader is the first of all.
        enemies.sort(key=lambda enemy: (enemy['isLate'], -enemy['chara'] if enemy['chara'] >= enemy_id(11) else 0))
        found[number] = {'difficulty': difficulty, 'size': (len(rows[0].split()), len(rows)),
                              'enemies': enemies, 'obstacle': obstacle, 'effects': effects}
    return found


FIELDS = read(STORY)
