"""A figure file for each way to fight, and one with wings for those who have changed their class."""
from battle.motions import BEASTS, RESTS, figure

FILES = {f"{style}.figure": figure(style) for style in [*RESTS, *BEASTS]}
FILES.update({f"Winged{style}.figure": figure(style, True) for style in RESTS})
