"""What the hands do: how a thing is held, and which layers of the figure it lies in."""
from typing import NamedTuple

from kit.chara import gear
from kit.form import *


class Hold(NamedTuple):
    hand: str  # the pose of the arm to the left of the picture, see Body.pose
    aside: tuple = (0, 0)  # from the fist to where the thing is drawn
    turn: float = 0.0
    size: float = 1.0
    reach: float = 0.0  # of a shaft below the hand; 0: down to the ground
    top: float = 0.0  # of a shaft above it, if not the usual
    back: bool = False  # it passes over the shoulder, or hangs behind the back
    shows: str = "fist"  # a fist around the thing, an open hand below it, the forearm before it, or nothing
    other: str = ""  # the pose of the other hand, which helps


HOLDS = {
    # for whoever says nothing else
    "upright": Hold("hold"),
    "hanging": Hold("down", (0, 32)),
    "shield": Hold("down", (-6, -28), shows=""),
    "chest": Hold("chest", (24, -22), shows="arm"),
    # and for those who do, in tall figures
    "planted": Hold("joined", (13, 0), size=1.25, other="joined"),
    "folded": Hold("folded", turn=150, other="folded"),
    "aslant": Hold("hold", turn=-5),
    "guard": Hold("apart", turn=24, reach=300),
    "shouldered": Hold("shoulder", turn=38, reach=90, back=True),
    "cradled": Hold("chest", (24, -42), shows="arm"),
    "aimed": Hold("joined", (-36, -26), turn=-30, size=1.5, shows="arm"),
    "ported": Hold("shoulder", (-10, -6), turn=-86, size=1.2),
    "bared": Hold("shoulder", turn=165, reach=250),  # a blade
    "lifted": Hold("lift", turn=-5),
    "raised": Hold("lift", turn=-6, reach=330, top=-150),
    "command": Hold("high", turn=-14, top=-84),
    "slung": Hold("folded", (-44, 30), turn=-10, size=1.6, back=True, shows="", other="folded"),
    "halo": Hold("joined", (0, -148), size=1.25, back=True, shows="", other="joined"),
    "afloat": Hold("offer", (8, -60), shows="open"),
    "shown": Hold("lift", (10, -44), shows="open"),
    "dangling": Hold("lamp", (0, 14), size=1.4),
    "shining": Hold("offer", (22, -58), size=0.8, shows=""),
    "swung": Hold("apart", (0, 32)),
    "fists": Hold("apart", turn=13),
}


def usual(who):
    """For things that people hold in the way of their kind; all else lies before the chest."""
    return gear.HELD.get(who.weapon, "chest")


class Held(NamedTuple):
    """The poses of both arms, those hands that are drawn with them, and what lies behind the body, over the shoulder and
    behind the neck, and before all. What is `hugged` has the forearms before it."""

    left: str
    right: str
    bare: tuple = (True, True)
    behind: str = ""
    shouldered: str = ""
    near: str = ""
    hugged: bool = False


def held(b, who, glove):
    free = who.arm if b.small else who.free or who.arm
    if not who.weapon:
        return Held(free if free == "joined" else "down", free)
    how = HOLDS[usual(who) if b.small else who.hold or usual(who)]
    right, slung = how.other or free, how.back and not how.shows
    x, y = b.pose(how.hand)[-1]
    x, y = b.at(0, 150) if slung else b.at(-x, y + 4)
    size = how.size * (0.54 if b.small else 1)
    reach = dict(ground=how.reach or (b.at(0, 634)[1] - y) / size) if gear.HELD.get(who.weapon) == "upright" else {}
    if how.top and not b.small:
        reach["top"] = how.top
    thing = getattr(gear, who.weapon)(*[who.gem] * bool(who.gem), **reach)
    dx, dy = (d * b.size for d in how.aside)
    thing = group(thing, (x + dx, y + dy), size, how.turn)
    if how.shows == "arm" and not b.small:
        return Held(how.hand, right, near=thing, hugged=True)
    grip = ""
    if how.shows in ("fist", "arm"):
        turn = how.turn if abs(how.turn) < 90 else how.turn - 180
        grip = b.grip(how.hand, glove, turn) + (b.grip(how.other, glove, side=1) if how.other == "joined" else "")
    near = grip if how.back else thing + grip
    shouldered = f"<g {clip(rect(-260, 30, 260, 670, fill='#000'))}>{thing}</g>" if how.back and not slung else ""
    if right == "lamp":
        x, y = b.pose("lamp")[-1]
        near += b.put(gear.handlamp(who.trim), x + 4, y - 2, 1.36) + b.grip("lamp", glove, side=1)
    bare = how.shows == "open" or slung, not how.other and right != "lamp" and (how.hand, right) != ("chest", "chest")
    return Held(how.hand, right, bare, thing if how.back else "", shouldered, near)
