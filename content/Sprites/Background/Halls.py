"""The hall where heroes are summoned."""
from kit.places.halls import *

DRAWINGS = [Picture("GachaHall", SCREEN, gacha(), scale=1.6)]
