"""Out of doors by day: plains, a castle, a forest."""
from kit.places.day import *

DRAWINGS = [
    Picture(name, SCREEN, draw(), scale=1.6)
    for name, draw in [("Plains", plains), ("Castle", keep), ("Forest", forest)]
]
