#!/usr/bin/env python3
"""Writes the sample data of the local server from the texts in source/."""

import json
import sys
from pathlib import Path

HERE = Path(__file__).resolve().parent
sys.dont_write_bytecode = True
sys.path.insert(0, str(HERE / 'source'))

import archive  # noqa: E402
import arms  # noqa: E402
import battles  # noqa: E402
import items  # noqa: E402
import quests  # noqa: E402
import start  # noqa: E402
import statuses  # noqa: E402
import stories  # noqa: E402
import units  # noqa: E402


def write(path, value):
    """One row a line, so that a change shows as the rows that it touches."""
    text = lambda v: json.dumps(v, ensure_ascii=False, separators=(',', ':'))
    lines = lambda rows: '[\n' + ',\n'.join(map(text, rows)) + '\n]' if rows and isinstance(rows, list) else text(rows)
    if isinstance(value, dict):
        body = '{\n' + ',\n'.join(f'"{key}":{lines(part)}' for key, part in value.items()) + '\n}'
    else:
        body = lines(value)
    path.parent.mkdir(exist_ok=True)
    path.write_text(body + '\n', encoding='utf-8')


def looks():
    """What an artist needs to know of everyone who is to be drawn."""
    found = []
    for kind, people in (('player', units.players), ('guide', units.guides), ('enemy', units.enemies)):
        for person in people:
            hair, style, eyes, clothing, text = person['look']
            found.append({'id': units.enemy_id(person['id']) if kind == 'enemy' else person['id'], 'kind': kind,
                          'name': person['name'], 'role': person['role'][0], 'element': units.ELEMENTS[person['element'][0] - 1],
                          'hair_colour': hair, 'hair_style': style, 'eyes': eyes, 'clothing': clothing, 'description': text})
    return found


def main():
    master = {'m_item': items.rows(units.players), 'm_battle_unit_status': statuses.rows(), **arms.tables(),
              **units.tables(quests.class_change_stage)}
    master.update(quests.tables(units.players, {row['id']: row['name'] for row in master['m_chara']}))
    for name, rows in master.items():
        write(HERE / 'master' / f'{name}.json', rows)
    write(HERE / 'player' / 'start.json', start.common_data(master, start.NEW))
    write(HERE / 'player' / 'company.json', start.common_data(master, start.COMPANY))
    write(HERE / 'stories.json', stories.rows(master) + archive.clan_stories(master))
    write(HERE / 'archive.json', archive.books(master))
    write(HERE / 'battle' / 'stages.json', battles.rows(master))
    write(HERE / 'characters.json', looks())
    write(HERE / 'places.json', [{'id': i, 'name': name, 'description': text} for i, (name, text, _) in quests.PLACES.items()])


main()
