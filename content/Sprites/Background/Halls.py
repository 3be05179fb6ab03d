"""The hall where heroes are summoned, and its floor below the picture, for a high window."""
from kit.places.halls import *

FLOOR = WIDTH, 400


def floor():
    body = rect(0, 0, *FLOOR, fill="#251F55")
    joints = "".join(f"M{600 + i * 150} 0l{i * 0.4936 * 400:.0f} 400" for i in range(-7, 8))
    body += path(joints, stroke="#6A5FB8", width=1.2, more='opacity=".5"')
    body += path("M0 57H1200M0 161H1200M0 286H1200", stroke="#6A5FB8", width=1.2, more='opacity=".4"')
    dusk = "#060818"
    return body + rect(
        0,
        0,
        *FLOOR,
        fill=across((dusk, 0, 0.44), (dusk, 0.25, 0.24), (dusk, 0.5, 0.16), (dusk, 0.75, 0.24), (dusk, 1, 0.44)),
    )


DRAWINGS = [Picture("GachaHall", SCREEN, gacha(), scale=1.6), Picture("GachaFloor", FLOOR, floor(), scale=0.8)]
