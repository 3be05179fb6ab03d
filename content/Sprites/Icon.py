"""The program's icon: the ring and the gem of its logo."""
from kit.scenery import *
from kit.skins import gem


def icon():
    return (
        circle(64, 64, 57, down("#3A4FA8", "#1A2260"))
        + circle(64, 64, 57, stroke="#5A3D14", width=10)
        + circle(64, 64, 57, stroke="#F0CE82", width=6)
        + path(star(64, 64, 50, 9, 4), "#FFF3CC")
        + gem(64, 64, 18, "#6FA8FF", 1.7)
    )


DRAWINGS = [Picture("Icon", (128, 128), icon())]
