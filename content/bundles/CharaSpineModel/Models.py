"""Every character's model: a skeleton of Figures/ with the character's own parts. It is about 3 units high."""
from battle.cast import drawn, style, table
from kit.chara.views import GIANTS


def model(chara):
    who = drawn(chara)
    skeleton = "Winged" * (chara["id"] != who.id) + "Giant" * (who.id in GIANTS) + style(who)
    return f'<Figure name="SpineObj" more="Billboard" file="Figures/{skeleton}" sprites="Figures/{who.id}" motion="idling"/>\n'


CHARAS = table("m_chara")
# The dummies of the archive's preview look like common enemies.
DUMMIES = {9010130701: 1, 9030130701: 3, 9050130701: 4, 9060130701: 6, 9070130701: 7, 9090130701: 10}

FILES = {f"{number}/SpineObj.prefab": model(chara) for number, chara in CHARAS.items()}
FILES |= {f"{number}/SpineObj.prefab": model(CHARAS[1000000000 + 1000 * enemy]) for number, enemy in DUMMIES.items()}
