"""Rooms: the hall where heroes are summoned, and the room of a clan."""
from kit.places.halls import *

DRAWINGS = [Picture("GachaHall", SCREEN, gacha(), scale=1.6), Picture("ClanRoom", SCREEN, clan(), scale=1.6)]
