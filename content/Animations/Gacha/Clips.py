"""How the effects of a draw's show move."""
from summoning.effects import EFFECTS

FILES = {f"{effect.name}.anim": effect.animator() for effect in EFFECTS}
