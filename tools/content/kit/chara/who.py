"""Whole characters: a row of people.py becomes a head, clothes and something in the hand."""
from dataclasses import dataclass
from functools import lru_cache

from kit.chara.body import Body, Stance
from kit.chara.clothes import OUTFITS, trappings
from kit.chara.hair import Hair
from kit.chara.head import FACES, Build, brows, face
from kit.chara.holds import held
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
    free: str = ""  # the same of the tall figure, with all poses of Body
    hold: str = ""  # of holds.py, for the tall figure; else in the way of the weapon's kind
    wears: str = ""  # on the head, see worn.py
    extras: str = ""  # about the body, see trappings in clothes.py
    trim: str = "#E9C877"
    metal: str = "#C9D2E6"
    skin: str = "#FCE3D0"
    gem: str = ""
    rest: str = "calm"  # the mood of who is left alone
    element: str = ""  # as its sign is called: fire, water, earth, wind, light, dark
    face: Build = Build()
    stance: Stance = Stance()


def head(who, mood="calm", small=False):
    """Everything above the neck, without the hair that hangs behind."""
    mood = who.rest if mood == "calm" else mood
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
    tone = shade(hair.base, -0.34)
    features = face(who.skin, who.eyes, tone, who.look, mood, who.manly, hair.shadow(who.skin), who.face)
    veiled = f'<g opacity=".5">{brows(tone, mood, who.manly, who.face)}</g>'
    return behind + ears + features + hair.front() + veiled + front


# How much of an arm lies before what it presses to the chest
HUGS = {"chest": (-60, 108, 120, 200), "joined": (-200, 108, 400, 200)}


@lru_cache(None)
def dressed(who, small=False):
    """The person without the head, as a definition to be used, and what lies before the head."""
    b = Body(who.skin, who.cloth, who.second, who.trim, who.metal, who.manly, small, who.stance)
    back, clothes, around, sleeves, over = OUTFITS[who.outfit](b, who)
    behind, extras = trappings(b, who)
    sleeve = {"guard": b.second, "clerk": "#F6F1E8", "layers": "#F6EBD8"}.get(who.outfit, b.cloth)
    hands = held(b, who, sleeves.get("glove"))
    arms = {"": "", "behind": ""}  # those that lie before the clothes, and behind them
    for pose, side, bare in ((hands.right, 1, hands.bare[1]), (hands.left, -1, hands.bare[0])):
        arms["behind" if pose == "behind" else ""] += b.arm(pose, side, sleeve, **sleeves, bare=bare)
    before = ""  # forearms that press a thing to the chest
    for pose, side in ((hands.right, 1), (hands.left, -1)):
        if hands.hugged and pose in HUGS:
            before += f"<g {clip(rect(*HUGS[pose], fill='#000'))}>{b.arm(pose, side, sleeve, **sleeves)}</g>"
    hair = Hair(who.hair, who.fringe, who.back)
    hair = _tilted(who, hair.back(0 if small else who.stance.wind), min(0.62, 180 / hair.length) if small else 1, small)
    touching = ""  # a hand at the hat lies before it
    if hands.right == "brim":
        touching = f'<g {clip(rect(14, -200, 326, 262, fill="#000"))}>{b.arm("brim", 1, sleeve, **sleeves)}</g>'
    body = define(
        f"<g>{hands.behind}{back}{behind}{hair}{arms['behind']}{clothes}{arms['']}"
        f"{over}{extras}{hands.shouldered}{b.neck()}{around}{hands.near}{before}</g>"
    )
    return body, touching


def _tilted(who, part, tall=1.0, small=True):
    """The head leans against the hips."""
    lean = -2 if small else -4 * who.stance.weight
    return f'<g transform="rotate({lean:g} 0 50) scale(1 {tall:g})">{part}</g>'


def _moonlit(x, y, w, h):
    """A filter: on the far side a soft shadow inside the outline, and on its rim the moon. It is reckoned only within
    the rectangle, which has to be somewhat wider than what shows."""

    def tone(colour, opacity, name):
        rows = " ".join(f"0 0 0 0 {c / 255:.3f}" for c in rgb(colour))
        return f'<feColorMatrix values="{rows} 0 0 0 {opacity} 0" result="{name}"/>'

    steps = [
        '<feOffset in="SourceAlpha" dx="-9"/>',
        '<feGaussianBlur stdDeviation="6 0" result="soft"/>',
        '<feComposite in="SourceAlpha" in2="soft" operator="out"/>',
        '<feGaussianBlur stdDeviation="0 6"/>',  # where the outline leaps there would be a seam
        '<feComposite in2="SourceAlpha" operator="in"/>',
        tone("#2C1C58", 0.5, "shadow"),
        '<feOffset in="SourceAlpha" dx="-1.3" result="outer"/>',
        '<feOffset in="SourceAlpha" dx="-3.6" result="inner"/>',
        '<feComposite in="outer" in2="inner" operator="out"/>',
        '<feComposite in2="SourceAlpha" operator="in"/>',
        tone("#CFE2FF", 0.62, "moon"),
        '<feMerge><feMergeNode in="SourceGraphic"/><feMergeNode in="shadow"/><feMergeNode in="moon"/></feMerge>',
    ]
    area = f'x="{x}" y="{y}" width="{w}" height="{h}" filterUnits="userSpaceOnUse"'
    return define(f'<filter {area} color-interpolation-filters="sRGB">{"".join(steps)}</filter>')


LIGHT = {
    "whole": _moonlit(-260, -170, 520, 930),
    "home": _moonlit(-215, -190, 430, 590),
    "face": _moonlit(-64, -48, 138, 128),
}


@lru_cache(None)
def figure(who, mood="calm", small=False, shown="whole"):
    """The whole person, the face's middle at the origin, the feet at 630 (small: 200)."""
    body, touching = dressed(who, small)
    whole = define(f'<g><use xlink:href="#{body}"/>{_tilted(who, head(who, mood, small), 1, small)}{touching}</g>')
    light = "" if small else f' filter="url(#{LIGHT[shown]})"'
    return f'<use xlink:href="#{whole}"{light}/>'


def feet(who):
    """Between them, from the face's middle."""
    return Body(who.skin, who.cloth, who.second, who.trim, stance=who.stance).at(0, 632)
