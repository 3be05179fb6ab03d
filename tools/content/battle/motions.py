"""Skeletons and their motions, written as poses. Every style has the same motions and bones, so that any direction can
be played by anyone.

A pose says what differs from standing: `ahead` and `up` move the body, `lean` tips it forward, `tall` stretches it,
`wide` narrows it or turns it round, `nod` bows the head, `arm` and `off` raise the arms (50 is straight ahead), `tip` is
where the weapon points (0 up, 90 ahead), `cape` blows back what hangs behind, `face` changes the face.
"""
from battle.parts import BEAST_SCALE, BOXES, FEET, NECK, SCALE, SHOULDER, WRIST

# When the blow lands or the spell leaves the hand, in seconds of the motion.
HIT, CAST, FINISH = 0.26, 0.4, 0.5

STAND = dict(ahead=0, up=0, lean=0, tall=1, wide=1, nod=0, arm=0, off=0, tip=0, cape=0)
RESTS = {"Blade": dict(tip=32), "Club": dict(tip=14), "Spear": dict(tip=10), "Staff": dict(tip=7), "Bow": dict(tip=12),
         "Gun": dict(tip=48), "Shield": dict(arm=-14), "Fist": {}, "Person": dict(arm=14)}
HOVER = {"Moth": -12, "Ghost": 8}
BEASTS = ["Beast", *HOVER]


def at(time, ease="", **pose):
    return time, ease, pose


def blow(back, through, end=0.62, hit=HIT):
    """Winding up, striking, staying a moment, and standing again."""
    back, through = {"tall": 0.96, "face": "anger", **back}, {"cape": 9, "off": 30, **through}
    stay = {**through, "cape": 3, "lean": through.get("lean", 0) * 0.8}
    return [at(0, face="anger"), at(hit - 0.09, "OutQuad", **back), at(hit, "InQuad", **through),
            at(hit + 0.14, "OutQuad", **stay), at(end, face="calm")]


def shot(aim, kick):
    return [at(0, face="anger"), at(0.12, "OutQuad", **aim), at(HIT, **{**aim, "lean": -7, "off": 55}),
            at(HIT + 0.05, "OutQuad", **{**aim, **kick}), at(0.48, **aim), at(0.68, face="calm")]


CUT = blow(dict(arm=125, tip=-55, lean=-11, ahead=-9, nod=-5), dict(arm=8, tip=128, lean=17, ahead=24, nod=4))
RISING = blow(dict(arm=-30, tip=165, lean=12, tall=0.9), dict(arm=118, tip=8, lean=-9, ahead=20, up=16, tall=1.05))
THRUST = blow(dict(arm=-25, tip=86, lean=-9, ahead=-16), dict(arm=48, tip=90, lean=15, ahead=36))
SMASH = blow(dict(arm=135, tip=-50, lean=-15, up=20, tall=1.06), dict(arm=20, tip=104, lean=20, ahead=22, tall=0.9))
BASH = blow(dict(arm=-35, lean=-10, ahead=-18), dict(arm=48, tip=8, lean=16, ahead=38))
WAVE = blow(dict(arm=110, tip=-22, lean=-7, up=5), dict(arm=52, tip=52, lean=9, ahead=10))
TOSS = blow(dict(arm=-20, lean=-8, ahead=-7, off=40), dict(arm=68, tip=14, lean=9, ahead=12, up=5))
ARROW = shot(dict(arm=52, tip=0, lean=-3, off=35), dict(off=85, ahead=-6, lean=3, cape=6))
BULLET = shot(dict(arm=46, tip=90, lean=3), dict(arm=72, tip=58, ahead=-16, lean=-11, cape=-5))
POUNCE = blow(dict(ahead=-20, lean=-9, tall=0.86), dict(ahead=44, up=14, lean=13, tall=1.03, wide=1.1))
SLAM = blow(dict(up=38, lean=-16, tall=1.08), dict(ahead=32, lean=9, tall=0.82))
ATTACKS = {"Blade": (CUT, RISING), "Spear": (THRUST, CUT), "Club": (SMASH, RISING), "Staff": (WAVE, CUT),
           "Bow": (ARROW, ARROW), "Gun": (BULLET, BULLET), "Shield": (BASH, SMASH), "Fist": (THRUST, RISING),
           "Person": (TOSS, WAVE), **dict.fromkeys(BEASTS, (POUNCE, SLAM))}


def secret(style):
    """A leap, and the style's own blow out of it."""
    back, through = (ATTACKS[style][0][i][2] for i in (1, 2))
    return [at(0, face="anger"), at(0.1, "OutQuad", tall=0.84, lean=8, arm=-20),
            at(0.3, "OutCubic", **{**back, "up": 70, "tall": 1.07, "cape": -8}),
            at(FINISH - 0.08, **{**back, "up": 76, "tall": 1.02, "cape": 5}),
            at(FINISH, "InQuad", **{**through, "up": 0, "tall": 0.88, "cape": 14}),
            at(0.66, "OutQuad", **{**through, "up": 0}), at(0.95, **{**through, "up": 0, "cape": 0}), at(1.2, face="calm")]


def idling(style):
    if style == "Moth":
        return [at(i * 0.2, wide=0.72 if i % 2 else 1, up=(0, 5, 9, 11, 9, 5, 2, -1, 0)[i]) for i in range(9)]
    if style == "Ghost":
        return [at(0, lean=-2), at(1.1, up=12, lean=2, tall=1.03), at(2.2, lean=-2)]
    tip = RESTS.get(style, {}).get("tip", 0)
    breath = dict(tall=0.975, nod=2, arm=RESTS.get(style, {}).get("arm", 0) + 5, off=4, tip=tip + 4, cape=1.6)
    return [at(0, face="calm"), at(0.9, **breath), at(1.8), at(2.7, **breath), at(3.6)]


def motions(style):
    hop = dict(lean=11, nod=-5, cape=9)
    gather = dict(arm=105, tip=0, off=50, nod=6, face="quiet")
    raised = 35 if style == "Shield" else 120  # higher, a shield would hide the face
    cheer = dict(arm=raised, tip=8, off=95, nod=-6)
    slump = dict(arm=-22, off=-6, tip=62)
    lying = dict(lean=-86, ahead=40, up=18, arm=60, tip=110, off=50)
    if style in BEASTS:
        lying = dict(lean=-12, tall=0.5, wide=0.65, up=-HOVER.get(style, 0))
    return {
        "idling": idling(style),
        "run": [at(0, **hop, tall=0.95, arm=-14, off=30), at(0.1, "OutQuad", **hop, up=13, tall=1.03),
                at(0.2, "InQuad", **hop, tall=0.95, arm=24, off=-8), at(0.3, "OutQuad", **hop, up=13, tall=1.03),
                at(0.4, "InQuad", **hop, tall=0.95, arm=-14, off=30)],
        "escape": [at(0, face="surprise"), *(at(0.1 * i, "OutQuad" if i % 2 else "InQuad", wide=-1, lean=-14, up=18 * (i % 2),
                                                 arm=70 + 30 * (i % 2), off=80, cape=10) for i in range(1, 7))],
        "damage": [at(0, face="surprise"), at(0.06, "OutQuad", ahead=-20, up=5, lean=-15, nod=-12, arm=45, off=50, cape=-9),
                   at(0.24, ahead=-12, lean=5, nod=7, tall=0.94, face="sorrow"), at(0.45)],
        "dead": [at(0, face="surprise"), at(0.12, "OutQuad", lean=-16, up=12, nod=-12, arm=70, off=70, face="sorrow"),
                 at(0.4, "InQuad", **lying, face="quiet"), at(0.47, "OutQuad", **{**lying, "up": lying["up"] + 7}),
                 at(0.55, "InQuad", **lying), at(1, **lying)],
        "win": [at(0, face="smile"), at(0.12, tall=0.88, arm=-15), at(0.32, "OutQuad", **cheer, up=36, tall=1.05, cape=-5),
                at(0.52, "InQuad", **{**cheer, "arm": raised - 40}, tall=0.92), at(0.7, "OutQuad", **cheer, up=20, tall=1.03),
                at(0.88, "InQuad", **cheer, tall=0.96), at(1.2, **cheer)],
        "wait-debuff": [at(0, **slump, tall=0.94, lean=5, nod=8, face="sorrow"), at(0.9, **slump, tall=0.9, lean=7, nod=12),
                        at(1.8, **slump, tall=0.94, lean=5, nod=8)],
        "wait-sleep": [at(0, **slump, tall=0.93, nod=12, face="quiet"), at(1.6, **slump, tall=0.89, nod=19, lean=4),
                       at(3.2, **slump, tall=0.93, nod=12)],
        "wait-palsy": [at(time, ahead=x, lean=-3, nod=-5, arm=30, off=30, face="sorrow")
                       for time, x in ((0, 2), (0.05, -2), (0.1, 2), (0.15, -2), (0.2, 2), (0.25, 0), (0.9, 0), (0.95, 2))],
        "wait-faint": [at(0, **slump, lean=-6, nod=-10, face="quiet"), at(0.8, **slump, lean=6, nod=10, tall=0.96),
                       at(1.6, **slump, lean=-6, nod=-10)],
        "attack": ATTACKS[style][0],
        "attack2": ATTACKS[style][1],
        "charge": [at(0, **gather, up=5, cape=4), at(0.3, **gather, up=10, tall=1.03, cape=-4), at(0.6, **gather, up=5, cape=4)],
        "cast": [at(0, face="quiet"), at(0.2, "OutQuad", **gather, up=9, tall=1.04, lean=-5),
                 at(CAST - 0.08, **gather, up=12, lean=-7, cape=-4),
                 at(CAST, "InQuad", arm=55, tip=48, off=25, lean=10, ahead=10, cape=10, face="anger"),
                 at(0.62, arm=52, tip=50, lean=7, ahead=9), at(0.85, face="calm")],
        "pray": [at(0, face="quiet"), at(0.2, arm=20, tip=0, nod=10, tall=0.94),
                 at(CAST, "OutBack", **cheer, up=12, tall=1.04, cape=5, face="smile"), at(0.7, **cheer, up=8), at(0.95)],
        "secret": secret(style),
    }


def _place(point, origin):
    return f"{(point[0] - origin[0]) * SCALE:g} {(origin[1] - point[1]) * SCALE:g}"


def _part(name, origin, order, sprite=None):
    left, top, right, bottom = BOXES[name]
    middle = ((left + right) / 2, (top + bottom) / 2)
    return f'<Part name="{name}" sprite="{sprite or name}" at="{_place(middle, origin)}" order="{order}"/>'


def _bone(name, place, origin, *inner):
    return f'<Bone name="{name}" at="{_place(place, origin)}">{"".join(inner)}</Bone>'


def _bones(style, winged):
    """Effects follow "root", "body", "chest", "head", "hand" and "weapon", which is the weapon's end. Bar and icons float
    over "top", which no motion moves."""
    if style in BEASTS:
        marks = {"chest": "0 70", "head": "-35 110", "hand": "-55 90", "weapon": "-70 90"}
        return f'<Part sprite="Body" at="0 {196 * BEAST_SCALE:g}" order="1"/>' + "".join(
            f'<Bone name="{name}" at="{place}"/>' for name, place in marks.items())
    other, length = (-SHOULDER[0], SHOULDER[1]), {"Blade": 110, "Spear": 130, "Club": 110, "Staff": 120, "Gun": 70}.get(style, 20)
    hand = _bone("hand", WRIST, SHOULDER, _part("Weapon", WRIST, 8), _part("Grip", WRIST, 9),
                 _bone("weapon", (WRIST[0], WRIST[1] - length), WRIST))
    return "".join([
        _bone("cape", (0, 0), FEET, _part("Back", (0, 0), 2), _part("Wings", (0, 0), 1) * winged),
        _part("Body", FEET, 3), _part("Front", FEET, 6),
        _bone("off", other, FEET, _part("OffArm", other, 4)),
        _bone("arm", SHOULDER, FEET, _part("Arm", SHOULDER, 5), hand),
        _bone("head", NECK, FEET, _part("Head", NECK, 7, "Head_calm")),
        _bone("chest", (0, 92), FEET),
    ])


def _motion(name, keys, style):
    poses = [(time, ease, {**STAND, **RESTS.get(style, {}), **pose}) for time, ease, pose in keys]
    hover = HOVER.get(style, 0)
    tracks = [
        ("Move", "body", lambda p: (-p["ahead"], p["up"] + hover)),
        ("Turn", "body", lambda p: (p["lean"],)),
        ("Scale", "body", lambda p: (p["wide"] * (2 - p["tall"]), p["tall"])),
        ("Move", "ground", lambda p: (-p["ahead"] - 0.8 * p["lean"], 0)),
        ("Scale", "ground", lambda p: (1 / (1 + max(p["up"], 0) / 120),) * 2),
    ]
    if style not in BEASTS:
        tracks += [
            ("Turn", "head", lambda p: (p["nod"],)),
            ("Turn", "arm", lambda p: (-p["arm"],)),
            ("Turn", "hand", lambda p: (p["tip"] + p["arm"] - (p["lean"] if abs(p["lean"]) < 45 else 0),)),
            ("Turn", "off", lambda p: (p["off"],)),
            ("Turn", "cape", lambda p: (p["cape"],)),
        ]
    lines = [
        f'<{kind} of="{bone}" keys="'
        + ", ".join(" ".join([*(f"{v:.4g}" for v in (time, *value(pose))), ease]).strip() for time, ease, pose in poses)
        + '"/>'
        for kind, bone, value in tracks
    ]
    if style not in BEASTS:
        faces = [(time, pose["face"]) for time, _, pose in keys if "face" in pose]
        if name == "idling":
            faces += [(2.5, "quiet"), (2.62, "calm")]
        if faces:
            lines.append('<Sprite of="Head" keys="' + ", ".join(f"{time:.4g} Head_{face}" for time, face in faces) + '"/>')
    return f'<Motion name="{name}">\n' + "\n".join(lines) + "\n</Motion>\n"


def figure(style, winged=False, size=1):
    """The text of a figure file."""
    return (
        f'<Figure scale="{0.0145 * size:g}" blend="0.09">\n<Bone name="root"><Bone name="top" at="0 200"/>'
        '<Bone name="ground"><Part sprite="Shadow" at="0 3"/></Bone>\n'
        f'<Bone name="body">{_bones(style, winged)}</Bone></Bone>\n'
        + "".join(_motion(name, keys, style) for name, keys in motions(style).items())
        + "</Figure>\n"
    )
