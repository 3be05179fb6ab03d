"""Whole characters: a row of people.py becomes a head, clothes and something in the hand."""
from dataclasses import dataclass
from functools import lru_cache

from kit.chara import gear
from kit.chara.body import Body
from kit.chara.clothes import OUTFITS, trappings
from kit.chara.hair import Hair
from kit.chara.head import FACES, face
from kit.chara.worn import HEADS, worn
from kit.form import *


@dataclass(frozen=True)
class Who:
    id: int
    name: str
    outfit: str  # a function of clothes.py
    cloth: str
    second: str
    hair: str
    fringe: str
    back: str
    eyes: str
    look: str = "round"  # round, gentle, sharp, stern, sleepy, blank, one (open)
    manly: bool = False
    weapon: str = ""  # of gear.py, in the hand to the left
    arm: str = "down"  # the other one: down, hip, chest
    wears: str = ""  # on the head, see worn.py
    extras: str = ""  # about the body, see trappings in clothes.py
    trim: str = "#E9C877"
    metal: str = "#C9D2E6"
    skin: str = "#FCE3D0"
    gem: str = ""
    tilt: float = -2.0  # of the head


def head(who, mood="calm", small=False):
    """Everything above the neck, without the hair that hangs behind."""
    hair = Hair(who.hair, who.fringe, who.back)
    behind, front = worn(who, hair, small)
    for name, draw in HEADS.items():  # what stands in place of a face
        if name in who.wears.split("+"):
            return behind + draw(who, mood) + front
    ears = (
        ""
        if "ears" in who.wears
        else "".join(
            path(f"M{s * 37} 2C{s * 48} -2 {s * 48} 22 {s * 36} 24z", who.skin, blush(who.skin, 0.62), 1.5)
            for s in (-1, 1)
        )
    )
    features = face(who.skin, who.eyes, shade(hair.base, -0.34), who.look, mood, who.manly, under=hair.shadow(who.skin))
    return behind + ears + features + hair.front() + front


@lru_cache(None)
def dressed(who, small=False):
    """The person without the head, as a definition to be used."""
    b = Body(who.skin, who.cloth, who.second, who.trim, who.metal, who.manly, small)
    back, clothes, around, sleeves, over = OUTFITS[who.outfit](b, who)
    behind, extras = trappings(b, who)
    sleeve = {"guard": b.second, "clerk": "#F6F1E8", "layers": "#F6EBD8"}.get(who.outfit, b.cloth)
    held = gear.HELD.get(who.weapon, "chest") if who.weapon else ""
    left = {"upright": "hold", "chest": "chest"}.get(held, "down")
    arms = b.arm(who.arm, 1, sleeve, **sleeves, bare=(left, who.arm) != ("chest", "chest")) + b.arm(
        left, -1, sleeve, **sleeves, bare=not who.weapon
    )
    size, near = 0.54 if small else 1, ""
    if who.weapon:
        x, y = b.pose(left)[-1]
        places = {"upright": (-x, y + 4), "shield": (-88, 226), "hanging": (-x, y + 36), "chest": (0, 158)}
        place = b.at(*(places[held] if who.weapon != "fan" else (-23, 160)))
        ground = dict(ground=(b.at(0, 634)[1] - place[1]) / size) if held == "upright" else {}
        near = group(getattr(gear, who.weapon)(*[who.gem] * bool(who.gem), **ground), place, size)
        if held != "shield":
            near += b.grip(left, sleeves.get("glove"))
    hair = Hair(who.hair, who.fringe, who.back)
    hair = _tilted(who, hair.back(), min(0.62, 180 / hair.length) if small else 1)
    return define(f"<g>{back}{behind}{hair}{clothes}{arms}{over}{extras}{b.neck()}{around}{near}</g>")


def _tilted(who, part, tall=1.0):
    return f'<g transform="rotate({who.tilt:g} 0 50) scale(1 {tall:g})">{part}</g>'


@lru_cache(None)
def figure(who, mood="calm", small=False):
    """The whole person, the face's middle at the origin, the feet at 630 (small: 200)."""
    whole = define(f'<g><use xlink:href="#{dressed(who, small)}"/>{_tilted(who, head(who, mood, small))}</g>')
    return f'<use xlink:href="#{whole}"/>'
