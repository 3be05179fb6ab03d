"""Everyone, by id: <id>_Home with the faces <id>_Face_1 to 7, <id>_Bust, <id>_Icon, <id>_Stand for the field."""
from kit.chara.people import PEOPLE
from kit.chara.who import pictures

DRAWINGS = [pictures(who) for who in PEOPLE]
