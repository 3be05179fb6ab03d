"""Out of doors by day: plains and a castle."""
from kit.places.day import *

DRAWINGS = [Picture("Plains", SCREEN, plains(), scale=1.6), Picture("Castle", SCREEN, keep(), scale=1.6)]
