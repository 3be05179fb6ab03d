"""Every character's model: a skeleton of Figures/ with the character's own parts. It is about 3 units high."""
from battle.cast import drawn, style, table


def model(chara):
    who = drawn(chara)
    skeleton = "Winged" * (chara["id"] != who.id) + style(who)
    return f'<Figure name="SpineObj" more="Billboard" file="Figures/{skeleton}" sprites="Figures/{who.id}" motion="idling"/>\n'


FILES = {f"{number}/SpineObj.prefab": model(chara) for number, chara in table("m_chara").items()}
