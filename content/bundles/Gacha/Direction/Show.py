"""The show of a draw: its effects, those who summon, and its scripts."""
from battle.cast import drawn, style, table
from summoning.effects import EFFECTS
from summoning.script import SUMMONERS, script


def model(number, looks_right):
    who = drawn(table("m_chara")[number])
    return f'<Figure name="chara" file="Figures/{style(who)}" sprites="Figures/{who.id}" motion="idling" mirrored="{str(looks_right).lower()}"/>\n'


FILES = {
    **{f"Effects/{effect.name}.prefab": effect.template() for effect in EFFECTS},
    **{f"UnitModel/{name}.prefab": model(number, side < 0) for name, (number, side) in SUMMONERS.items()},
    "Json/standard.json": script(grand=False),
    "Json/grand.json": script(grand=True),
}
