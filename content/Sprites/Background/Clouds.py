"""While files come in: islands above the clouds, at night."""
from kit.places.clouds import *

DRAWINGS = [Picture("Clouds", SCREEN, clouds(), scale=1.6)]
