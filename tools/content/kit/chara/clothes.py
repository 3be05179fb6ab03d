"""Clothes: each gives what hangs behind, what is worn, what lies around the neck, the sleeves, and what lies over all."""
from kit.chara import gear
from kit.chara.body import *


def knight(b, who):
    low = (
        b.legs(b.second, b.metal, 410, 260) + b.torso(b.cloth) + b.skirt(b.cloth, 322, 64, pleats=4) + b.faulds(b.metal)
    )
    return (
        b.cape(b.cloth, shade(b.second, -0.1)),
        low + b.breastplate(b.metal) + b.belt("#5A3A2E"),
        b.collar(b.metal),
        dict(glove=b.metal),
        b.pauldrons(b.metal),
    )


def guard(b, who):
    low = (
        b.legs(b.metal, shade(b.metal, -0.2), 430, 300)
        + b.torso(b.second)
        + b.skirt(b.cloth, 400, 60, b.second, 4)
        + b.faulds(b.metal)
    )
    return (
        b.cape(b.cloth, shade(b.cloth, -0.3)),
        low + b.breastplate(b.metal) + b.belt("#4A3426"),
        b.collar(b.metal),
        dict(glove=b.metal),
        b.pauldrons(b.metal, 1.3),
    )


def lancer(b, who):
    low = b.legs(b.second, "#3A3048", 420) + b.torso(b.cloth) + b.coat(b.cloth, 470, 88)
    return (
        "",
        low + b.breastplate(b.metal) + b.belt("#3A2A3E"),
        b.collar(b.cloth, 56),
        dict(glove="#3A3048", cuff=b.trim),
        b.pauldrons(b.metal, 0.95),
    )


def mage(b, who):
    low = b.legs("#3A3048", "#4A3A5E", top=330) + b.torso(b.cloth) + b.skirt(b.cloth, 566, 96, b.second, 6)
    return (
        "",
        low + b.belt(b.second),
        b.brooch(who.gem or b.second, 100, 1.15),
        dict(wide=34, cuff=b.trim),
        b.capelet(b.second, 152),
    )


def healer(b, who):
    low = b.legs("#EDE3D8", "#B98A5E", top=330) + b.torso(b.cloth) + b.skirt(b.cloth, 572, 88, pleats=6)
    return (
        "",
        low + b.belt(b.second, buckle=False) + b.stole(b.second),
        b.collar(b.second, 60) + b.brooch(who.gem or "#5FD3A0", 104),
        dict(wide=26, cuff=b.second),
        "",
    )


def archer(b, who):
    low = b.legs(b.second, "#6E4A32", 420) + b.torso(b.cloth) + b.coat(b.cloth, 330, 70, 10)
    strap = b.shape("M-34 92L42 182L36 194L-44 104z", "#6E4A32")
    return (
        b.cape(shade(b.cloth, -0.1), shade(b.cloth, -0.32), 330, 82),
        low + strap + b.belt("#6E4A32"),
        b.scarf(shade(b.cloth, -0.08)) if who.manly else b.collar(b.cloth) + b.brooch(who.gem or "#3FA85C", 104),
        dict(glove="#7E563A"),
        "",
    )


def rogue(b, who):
    low = b.legs(b.second, "#2E2838", 410) + b.torso(b.cloth) + b.coat(b.cloth, 300, 66, 14)
    return (
        "",
        low + b.lapels(b.cloth, b.second) + b.belt("#4A3A3E") + b.belt("#2E2838", 214),
        b.scarf(who.gem or "#B8384E"),
        dict(glove="#2E2838"),
        "",
    )


def noble(b, who):
    if who.manly:
        low = b.legs(b.second, "#3A2A2E", 420) + b.torso(b.second) + b.coat(b.cloth, 500, 98)
        return (
            b.cape(b.cloth, shade(b.cloth, -0.36), 570, 130),
            low + b.breastplate(b.metal) + b.belt("#4A2E22"),
            "",
            dict(glove="#4A3430", cuff=b.trim),
            b.pauldrons(b.metal, 1.25) + b.fur("#D8C9B4"),
        )
    feet = "" if "footless" in who.extras else b.legs(b.second, shade(b.second, -0.25), top=330)
    low = (
        feet
        + b.torso(b.cloth)
        + b.skirt(b.cloth, 596, 120, b.second, 7)
        + b.coat(b.second, 560, 128, 44)
    )
    return (
        b.cape(b.second, shade(b.second, -0.3), 590, 140),
        low + b.belt(b.second),
        b.brooch(who.gem or "#D8485E", 112, 1.2),
        dict(wide=20, cuff=b.trim),
        b.capelet(b.second, 128),
    )


def robe(b, who):
    low = b.legs(b.skin, b.second, top=330) + b.torso(b.cloth) + b.skirt(b.cloth, 594, 80, pleats=3)
    return (
        "",
        low + b.wrap(b.cloth, b.second),
        b.edge("M-21 78L-2 114", 6, "#F4EEE2") + b.edge("M21 78L-24 160", 6, "#F4EEE2"),
        dict(wide=8),
        b.hanging_sleeves(b.cloth, b.second),
    )


def scholar(b, who):
    low = (
        b.legs("#3A3048", "#5A3A2E", top=330)
        + b.torso(b.cloth)
        + b.skirt(b.second, 470, 78, pleats=6)
        + b.coat(b.cloth, 420, 86, 22)
    )
    return (
        "",
        low + b.lapels(b.cloth) + b.belt("#5A3A2E"),
        b.ribbon(who.gem or "#B8433C", 104, 0.9),
        dict(cuff=b.trim),
        "",
    )


def clerk(b, who):
    low = b.legs("#F2E6DC", "#7A4A32", 470, 300) + b.torso("#F6F1E8") + b.skirt(b.cloth, 400, 88, pleats=7)
    return (
        "",
        low + b.lapels(b.cloth) + b.apron("#F6F1E8") + b.belt(b.second, buckle=False),
        b.ribbon(who.gem or "#D8485E", 102),
        dict(cuff=b.cloth),
        "",
    )


def traveller(b, who):
    low = b.legs(b.second, "#6A4630", 430) + b.torso(b.cloth) + b.coat(b.cloth, 350, 74, 12)
    front = b.edge("M0 100L0 190", 3) if not who.manly else ""
    return (
        b.cape(b.cloth, shade(b.cloth, -0.3), 400, 88),
        low + front + b.belt("#6A4630"),
        b.collar(b.cloth) + b.brooch(who.gem or "#F0A03C", 104),
        dict(bracer="#8A5A38"),
        b.capelet(b.cloth, 136),
    )


def hakama(b, who):
    """White above, and wide trousers tied high."""
    low = b.legs(b.second, b.cloth, top=330) + b.torso(b.cloth) + b.skirt(b.second, 594, 92, pleats=7)
    return (
        "",
        low + b.wrap(b.cloth, b.second),
        b.edge("M-21 78L-2 114", 6, b.trim) + b.edge("M21 78L-24 160", 6, b.trim),
        dict(wide=8),
        b.hanging_sleeves(b.cloth, b.second),
    )


def hanten(b, who):
    """A short open jacket with straight borders."""
    low = b.legs(b.second, "#3A3038", 470) + b.torso(b.second) + b.belt(who.gem or b.trim, buckle=False)
    sides = b.coat(b.cloth, 320, 80, 24)
    body = b.shape("M-17 76C-34 84 -52 86 -60 98L-50 200L-30 204L-8 96z", b.cloth) + b.shape(
        "M17 76C34 84 52 86 60 98L50 200L30 204L8 96z", shade(b.cloth, -0.12)
    )
    bands = b.edge("M-14 78L-27 204L-38 306", 9, b.trim) + b.edge("M14 78L27 204L38 306", 9, b.trim)
    return "", low + sides + body + bands, "", dict(wide=22, cuff=b.trim), ""


def worker(b, who):
    """Shirt, dungarees with a bib, and gloves that are too large."""
    low = b.legs(b.second, "#6A4A34", 450, 224) + b.torso(b.cloth)
    bib = b.shape("M-26 128Q0 134 26 128L36 200L50 250L-50 250L-36 200z", b.second, "M10 120L16 260L70 260L70 120z")
    straps = b.edge("M-24 132L-32 84M24 132L32 84", 6, b.second) + "".join(
        b.put(circle(0, 0, 4.6, b.trim, shade(b.trim, -0.6), 1.4), x, 134) for x in (-22, 22)
    )
    pocket = b.shape("M-14 150L14 150L12 176Q0 182 -12 176z", shade(b.second, 0.12))
    return "", low + bib + straps + pocket + b.belt("#5A3E2A"), b.collar(b.cloth), dict(glove="#B07A44"), ""


def smith(b, who):
    low = b.legs("#4A4048", "#3A2E2E", 440) + b.torso(b.cloth)
    apron = b.shape(
        "M-30 112Q0 124 30 112L38 190L62 400Q0 420 -62 400L-38 190z", b.second, "M12 100L24 420L90 420L90 100z"
    )
    seams = b.edge("M-58 388Q0 406 58 388", 3) + b.edge("M-28 114L-22 78M28 114L22 78", 6, b.second)
    return "", low + apron + seams + b.belt("#3A2A24"), "", dict(glove="#6A4630"), b.pauldrons(b.metal, 1.15)


def officer(b, who):
    low = b.legs(b.cloth, "#1E1A22", 430) + b.torso(b.cloth) + b.coat(b.cloth, 470, 88, 12)
    cords = "".join(b.edge(f"M-24 {y}Q0 {y + 9} 24 {y}", 2.6) for y in (112, 130, 148, 166))
    buttons = "".join(
        b.put(circle(0, 0, 3.8, b.trim, shade(b.trim, -0.6), 1.2), x, y)
        for x in (-24, 24)
        for y in (112, 130, 148, 166)
    )
    tassel = path("M-20 -8Q0 -20 20 -8L22 4H-22z", b.trim, shade(b.trim, -0.6), 1.5) + path(
        "M-18 5V17M-11 5V20M-4 5V21M4 5V21M11 5V20M18 5V17", stroke=b.trim, width=4
    )
    x = 56 * b.broad
    return (
        b.cape(b.cloth, b.second, 560, 130),
        low + cords + buttons + b.belt("#3A2A2A"),
        b.collar(b.second, 54),
        dict(glove="#F0ECE4", cuff=b.second),
        b.put(tassel, -x, 96) + b.put(tassel, x, 96),
    )


def feathers(b, who):
    """Rows of feathers, or of leaves when the cloth is green."""
    rows, hem = "", 560 if who.manly else 350
    legs = b.legs(b.skin, "#7A5638" if who.manly else None, top=300)
    for i, y in enumerate(range(hem - 30, 150, -44)):
        w = (46 if who.manly else 40) + (y - 150) * (0.13 if hem > 500 else 0.2)
        count = 6 + i % 2
        for k in range(count):
            x = -w + 2 * w * (k + 0.5) / count
            tone = (b.cloth, b.second, shade(b.cloth, 0.16))[(k + 2 * i) % 3]
            feather = path("M-15 -20C-18 10 -10 30 0 42C10 30 18 10 15 -20z", tone, shade(tone, -0.55), 1.5)
            rows += b.put(feather + path("M0 -14V32", stroke=shade(tone, -0.4), width=1.4), x, y, 1, -x * 0.1)
    return (
        "",
        legs + b.torso(b.cloth) + b.skirt(b.cloth, hem, 76) + rows + b.belt("#6A4A30"),
        "",
        dict(cuff=b.second),
        "".join(
            b.put(
                path("M-14 -14C-20 10 -12 30 0 40C12 30 20 10 14 -14z", tone, shade(tone, -0.55), 1.5),
                x * b.broad,
                y,
                0.9,
                -x * 0.3,
            )
            for row, y in ((8, 126), (7, 98))
            for k in range(row)
            for x in [-64 + 128 * k / (row - 1)]
            for tone in [(b.cloth, b.second, shade(b.cloth, 0.2))[k % 3]]
        ),
    )


def layers(b, who):
    """Bright cloths, one over the other."""
    tones = [b.cloth, "#E8B03C", b.second, "#F0E4CC", "#B84A6A"]
    low = b.legs("#F2E6DC", "#7A4A32", 470, 300) + b.torso("#F6EBD8")
    low += "".join(b.skirt(tone, 470 - i * 56, 94 - i * 9, pleats=6 - i % 2) for i, tone in enumerate(tones))
    return (
        "",
        low + b.lapels(b.cloth, "#F6EBD8") + b.belt(b.second, buckle=False),
        b.scarf(b.second),
        dict(wide=18, cuff="#E8B03C"),
        "",
    )


# ---- things about the body: behind it, or over the clothes


def _spread(b, thing, places):
    return "".join(b.put(thing, x, y, s, turn) for x, y, s, turn in places)


LOW = [
    (-34, 250, 1, 0),
    (18, 274, 0.8, 14),
    (-12, 312, 1.1, -8),
    (40, 330, 0.9, 20),
    (-46, 390, 1.2, 0),
    (10, 410, 1, 30),
]
LONG = LOW + [(50, 470, 1.2, 10), (-26, 500, 1.4, -20), (20, 540, 1.1, 0), (-60, 556, 1, 16)]


def _peddlers_pack():
    """All that one sells, knotted into a cloth, and the own blanket on top."""
    cloth, wool, belt = "#3F8468", "#DC7A42", "#5E3A2A"
    bundle = "M-78 -40C-94 -4 -98 60 -84 98Q0 120 84 98C98 60 94 -4 78 -40z"
    curl = "M-13 9C-19 -5 -6 -17 5 -10C13 -4 8 7 0 5C-5 3 -4 -3 0 -3M-13 9C-9 17 2 17 9 13"
    curls = "".join(
        group(path(curl, stroke="#CFE6C4", width=3.2), (x, y), 1, turn)
        for x, y, turn in [(-68, -14, 0), (-76, 34, 150), (-62, 78, 40), (68, -10, 120), (76, 38, 20), (64, 80, 200)]
    )
    round_wool = down(shade(wool, 0.3), (wool, 0.35), shade(wool, -0.5))
    roll = path("M-92 -84H92V-34H-92z", round_wool, shade(wool, -0.66), 1.8)
    roll += path("M-92 -73H92M-92 -46H92", stroke="#F4DCA8", width=3)
    end = ellipse(0, 0, 12, 25, shade(wool, 0.16), f'stroke="{shade(wool, -0.66)}" stroke-width="1.8"')
    end += path("M1 -16C-8 -14 -8 13 0 14C7 13 7 -8 1 -8C-3 -7 -3 5 0 6", stroke=shade(wool, -0.5), width=2)
    straps = "".join(
        rect(x - 7, -88, 14, 58, 3, across(shade(belt, 0.2), shade(belt, -0.3)), shade(belt, -0.6), 1.6)
        + rect(x - 9, -66, 18, 14, 3, "none", "#E9C877", 3)
        for x in (-62, 62)
    )
    ends = group(end, (-92, -59)) + group(end, (92, -59))
    return volume(bundle, cloth, "M20 -80H100V120H20z") + curls + roll + ends + straps


def trappings(b, who):
    """What the words of `extras` mean: a drawing behind the body, and one over the clothes."""
    behind = over = ""
    gold, ink = b.trim, shade(b.trim, -0.6)
    for thing in who.extras.split("+"):
        if thing == "lamp" and (b.small or who.free != "lamp"):  # else it is in the hand, see holds.py
            over += b.put(gear.handlamp(gold), 40, 198, 1.05)
        elif thing == "waves":
            wave = lambda y, w: f"M{-w} {y}" + "".join(f"Q{x + 6} {y - 16} {x + 14} {y}" for x in range(-w, w, 14))
            hem = wave(504, 56) + wave(520, 70) + wave(536, 70)
            over += flowing(26)(lambda b: path(b.d(hem), stroke=b.second, width=2.6))(b)  # on the skirt
        elif thing == "stars":
            over += _spread(b, path(star(0, 0, 9, 2.6, 4), gold), LONG) + path(
                b.d("M-34 250L18 274L-12 312L40 330M-46 390L10 410L50 470L-26 500"),
                stroke=gold,
                width=1.1,
                more='opacity=".7"',
            )
        elif thing in ("ink", "soot"):
            blot = path(
                (
                    "M0 -10C8 -12 12 -4 10 2C14 8 4 12 0 10C-6 14 -14 6 -10 0C-14 -8 -6 -12 0 -10zM14 10a3 3 0 1 0 .1"
                    " 0zM-16 -8a2 2 0 1 0 .1 0z"
                ),
                "#17141F",
                more='opacity=".8"' if thing == "ink" else 'opacity=".4"',
            )
            over += _spread(
                b,
                blot,
                (
                    LOW
                    if thing == "soot"
                    else [
                        (-74, 300, 1.3, 0),
                        (-84, 250, 0.8, 40),
                        (80, 320, 1.1, 80),
                        (-22, 110, 0.7, 0),
                        (30, 130, 0.9, 50),
                        (76, 210, 0.9, 20),
                    ]
                ),
            )
        elif thing == "paper" and who.free == "show" and not b.small:  # what she has to say
            x, y = b.pose("show")[-1]
            over += b.put(gear.note(b.skin), x + 8, y - 38, 1, 6)
        elif thing == "patches":
            patch = lambda tone: rect(-11, -11, 22, 22, 2, tone, shade(tone, -0.5), 1.2) + path(
                "M-14 -6H-8M-14 4H-8M8 -6H14M8 4H14M-5 -14V-8M5 -14V-8M-5 8V14M5 8V14", stroke="#F4E8CC", width=1.5
            )
            over += (
                b.put(patch("#A8663E"), -34, 262, 1, 8)
                + b.put(patch("#5A7A8E"), 40, 290, 0.9, -12)
                + b.put(patch("#8E8A4A"), -44, 330, 0.8, 14)
            )
        elif thing == "moss":
            tuft = path(
                "M-16 4C-18 -6 -8 -8 -6 -6C-4 -14 6 -12 7 -7C14 -10 20 0 15 5Q0 9 -16 4z", "#6E9A4A", "#3A5A2A", 1.3
            )
            over += _spread(
                b,
                tuft,
                [
                    (-82, 84, 1.1, -20),
                    (76, 82, 1, 16),
                    (-34, 176, 0.9, 0),
                    (32, 120, 0.7, 0),
                    (-50, 272, 1, 6),
                    (46, 284, 0.8, -6),
                ],
            )
        elif thing == "satchel":
            over += b.edge("M-38 88L52 220", 6, "#7A4E2E") + b.put(
                volume("M-30 -14H30V30Q0 38 -30 30z", "#9A6438", "M8 -14H30V40H8z")
                + volume("M-32 -16H32V6Q0 18 -32 6z", "#B87A48")
                + path("M-12 -30H8V-14H-12zM-2 -26H18V-14H-2z", "#F8F0DC", "#8A6A4A", 1.2)
                + rect(-5, 4, 10, 10, 2, gold, ink, 1.2),
                58,
                236,
                1.1,
                6,
            )
        elif thing == "steamer":
            behind += b.put(
                "".join(
                    volume(f"M-66 {y}H66V{y + 40}H-66z", "#D8B47A", f"M16 {y}H70V{y + 42}H16z")
                    + path(f"M-66 {y + 10}H66M-66 {y + 30}H66", stroke="#8A5E2E", width=3)
                    for y in (60, 18, -24)
                )
                + volume("M-70 -24Q0 -70 70 -24z", "#E4C48E")
                + "".join(
                    path(
                        tube([(x, -40), (x - 9, -66), (x + 7, -92), (x - 4, -122)], [3, 10, 8, 0]),
                        "#FFFFFF",
                        more='opacity=".5"',
                    )
                    for x in (-62, 66)
                ),
                0,
                120,
                1.25,
            )
        elif thing == "swords":
            hilt = volume("M-6 -4H6V-50H-6z", "#2C3A44") + path(
                "M-5 -44L5 -36M5 -44L-5 -36M-5 -28L5 -20M5 -28L-5 -20", stroke=who.gem, width=2
            )
            behind += b.put(
                volume("M-5 0L-7 160L2 174L7 160L6 0z", "#D5DEEE")
                + hilt
                + ellipse(0, 0, 15, 5, gold, f'stroke="{ink}" stroke-width="1.6"'),
                66,
                70,
                1,
                32,
            )
        elif thing == "drum":
            over += b.put(
                "".join(
                    group(
                        path(
                            (
                                "M0 -22C-16 -22 -20 -4 -10 6C-2 12 8 6 6 -2C4 -8 -4 -8 -4 -2C-6 -10 4 -14 10 -8C12 -18"
                                " 6 -22 0 -22z"
                            ),
                            gold,
                            ink,
                            1.2,
                        ),
                        turn=a,
                    )
                    for a in (0, 120, 240)
                ),
                0,
                150,
                0.8,
            )
        elif thing == "bells":
            over += _spread(
                b,
                path("M-8 7Q-7 -9 0 -11Q7 -9 8 7z", "#CFF0FF", "#4A84B0", 1.4) + circle(0, 8, 2.8, "#4A84B0"),
                [(-22, 124, 1, 0), (22, 124, 1, 0), (0, 134, 1.2, 0)],
            )
        elif thing == "pages":
            over += "".join(
                b.shape(f"M-{w} 76L-{w + 12} 92L-4 {y}L-2 {y - 14}z", "#FBF4E2")
                + b.shape(f"M{w} 76L{w + 12} 92L4 {y}L2 {y - 14}z", "#EFE4CA")
                for w, y in ((30, 150), (24, 136), (18, 122))
            )
        elif thing == "scroll":
            behind += b.put(
                volume("M-104 -20H104V24H-104z", "#F2E4C2", "M0 4H104V26H0z")
                + "".join(
                    volume(f"M{x} -26H{x + 18}V30H{x}z", "#8A3A3E") + volume(f"M{x + 4} -10H{x + 14}V14H{x + 4}z", gold)
                    for x in (-118, 100)
                )
                + path("M-40 -20V24M-50 -20V24", stroke="#B8303E", width=4),
                0,
                92,
                1.25,
                -28,
            )
        elif thing == "pack":
            behind += b.put(_peddlers_pack(), 0, 130, 1.2)
        elif thing == "chains":
            link = lambda x, y: b.put(
                ellipse(0, 0, 7, 4.6, "none", 'stroke="#1A2230" stroke-width="5"')
                + ellipse(0, 0, 7, 4.6, "none", 'stroke="#A8BCD0" stroke-width="2.6"'),
                x,
                y,
                1,
                30 if x > 0 else -30,
            )
            for side in (-1, 1):
                for i in range(9):
                    over += link(side * (44 - i * 5.4), 100 + i * 12 - (i - 4) ** 2 * 0.6) + link(
                        side * (58 - i * 7.2), 250 + i * 9
                    )
        elif thing == "armband":
            over += b.put(
                rect(-20, -12, 40, 24, 3, "#D8485E", "#6A1E2E", 1.6) + path(star(0, 0, 9), "#FFF3CC"), -74, 158, 0.9, 8
            )
        elif thing == "shawl":
            veil = "M-60 92C-110 160 -132 300 -108 486C-92 420 -66 200 -44 110z"
            over += "".join(path(b.d(d), "#DDF0FF", "#8FB4D8", 1.4, 'opacity=".72"') for d in (veil, mirrored(veil)))
        elif thing == "curtain":
            tassels = "".join(f"M{s * x} 494L{s * x} 514" for s in (-1, 1) for x in range(46, 97, 9))
            over += (
                flowing(40)(lambda b: path(b.d(tassels), stroke=gold, width=4))(b)  # along the coat's hem
                + b.edge("M-60 150Q0 190 60 150", 4)
                + b.put(path("M0 -4L7 6L4 26H-4L-7 6z", gold, ink, 1.3), 0, 172)
            )
        elif thing == "ivy":
            leaf = path("M0 0C-9 -6 -9 -17 0 -22C9 -17 9 -6 0 0z", "#5FA04A", "#2A5A2A", 1.3)
            for side in (-1, 1):
                over += _spread(
                    b,
                    leaf,
                    [
                        (side * (66 + i % 2 * 12 + i * 6 * (not b.small)), 130 + i * 20, 1, side * (40 + i * 50))
                        for i in range(6)
                    ],
                )
    return behind, over


OUTFITS = {
    f.__name__: f
    for f in (
        knight,
        guard,
        lancer,
        mage,
        healer,
        archer,
        rogue,
        noble,
        robe,
        scholar,
        clerk,
        traveller,
        hakama,
        hanten,
        worker,
        smith,
        officer,
        feathers,
        layers,
    )
}
