"""Home: a clear night over the kingdom, seen from a terrace."""
from kit.places.night import *

DRAWINGS = [Picture("Night", SCREEN, kingdom(), scale=1.6)]
