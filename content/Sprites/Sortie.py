"""The boost tickets of the sortie screen."""
from kit.skins import *
from kit.things import *

atlas = Atlas("Sortie")
for name, colour, thing in [
    ("exp", "#2F8A70", orb(20)),
    ("mana", "#3561C4", crystal(20)),
    ("gil", "#A0641E", coin(19)),
    ("drop", "#6546B4", glyph("present", CREAM, size=18, edge=INK, width=1)),
]:
    up = glyph("up", "#7DF0A6", size=15, at=(45, 8), edge="#0B3A22", width=1.2)
    atlas.add(f"ticket_{name}", (54, 34), group(ticket(50, colour, "dots"), (27, 17)) + group(thing, (27, 17)) + up)

DRAWINGS = [atlas]
