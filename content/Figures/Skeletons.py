"""A figure file for each way to fight, one with wings for those who have changed their class, and those of the giants."""
from battle.cast import style
from battle.motions import BEASTS, RESTS, figure
from kit.chara.views import EVERYONE, GIANT, GIANTS

FILES = {f"{style}.figure": figure(style) for style in [*RESTS, *BEASTS]}
FILES.update({f"Winged{style}.figure": figure(style, True) for style in RESTS})
FILES.update({f"Giant{style(who)}.figure": figure(style(who), size=GIANT) for who in EVERYONE if who.id in GIANTS})
