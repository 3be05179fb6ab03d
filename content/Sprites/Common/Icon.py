"""Signs to lay on buttons and rows (32 x 32, named like the sign), and the gold ones of menus (48 x 48, menu_...)."""
from kit.skins import GOLD_DOWN
from kit.things import *

atlas = Atlas("Icon")
for name in (
    "back menu close check plus minus help attention left right up down next skip play pause log home unit party follow"
    " summon quest present bell scroll exchange dots gear book mail chat pencil lock unlock sort filter search reload"
    " download copy link card sound mute compass castle banner crown trophy star heart sword swords shield staff bow"
    " spear armor ring target hourglass"
).split():
    atlas.add(name, (32, 32), glyph(name, "#FFFFFF", size=26, at=(16, 16), edge="#0C1126", width=1.3))

for name, sign in {
    "home": "home",
    "party": "party",
    "unit": "unit",
    "gacha": "summon",
    "quest": "quest",
    "guild": "requests",
    "dungeon": "stairs",
    "clan": "castle",
    "present": "present",
    "information": "bell",
    "mission": "scroll",
    "guide": "signpost",
    "follow": "follow",
    "exchange": "exchange",
    "other": "dots",
    "archive": "book",
    "item": "bag",
    "setting": "gear",
    "help": "help",
    "contact": "mail",
    "profile": "card",
    "handover": "link",
    "notice": "chat",
    "terms": "log",
    "agreement": "deed",
    "war": "swords",
    "movie": "play",
    "title": "compass",
}.items():
    atlas.add(f"menu_{name}", (48, 48), glyph(sign, GOLD_DOWN, "#4A3416", 38, (24, 24), "#140C04", 1.2))

DRAWINGS = [atlas]
