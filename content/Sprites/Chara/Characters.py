"""Everyone, by id: <id>_Bust, <id>_Icon, <id>_Stand for the field; people whom one may play or meet at home have
<id>_Home with the faces <id>_Face_1 to 7 too."""
from kit.chara.views import *


def pictures(who):
    atlas = Atlas(str(who.id))
    if who in PEOPLE:
        add_home(atlas, who)
    atlas.add(f"{who.id}_Bust", (260, 260), bust(who))
    atlas.add(f"{who.id}_Icon", (88, 88), icon(who), full=True)
    atlas.add(f"{who.id}_Stand", (176, 236), stand(who))
    return atlas


DRAWINGS = [pictures(who) for who in EVERYONE]
