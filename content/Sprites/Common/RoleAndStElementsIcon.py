"""Roles, elements and kinds of ailment; the ends of the names are their numbers."""
from kit.things import *

atlas = Atlas("RoleAndStElementsIcon")
for role, (name, colour) in ROLES.items():
    atlas.add(f"icon_role_{role}", (44, 44), group(emblem(name, colour, "shield", 43), (22, 21.6)))
for element, (name, colour) in ELEMENTS.items():
    atlas.add(f"icon_element_{element}", (32, 32), group(emblem(name, colour, "round", 33, 0.6), (16, 15.6)))
for ailment, (name, colour) in AILMENTS.items():
    atlas.add(
        f"icon_ailment_{ailment}",
        (32, 32),
        group(emblem(name, colour, "hexagon", 32, 0.58, down("#E4E8F6", "#8A93B4", "#545C80")), (16, 15.6)),
    )

DRAWINGS = [atlas]
