"""What is worn on the head or grows there, besides the hair."""
from kit.form import *


# What lies on the face follows it when the head turns, as far as told.
ON_FACE = {"glasses": 3.4, "monocle": 3.4, "scar": 3.4, "tears": 3.4, "beard": 4.4, "braidbeard": 4.4}


def _around(w, tip, low, high):
    """Path data of a band around the head: its ends run out at the hair's sides, its middle is from `low` to `high`."""
    near = lambda y: tip + (y - tip) * 0.74
    bow = lambda w, y, at: curve([(-w, tip), (-w * at, near(y)), (0, y), (w * at, near(y)), (w, tip)])
    return points(bow(w, low, 0.6) + bow(-w, high, 0.68))


def worn(who, hair, small):
    """Behind the hair, and before it."""
    gold, ink = who.trim, shade(who.trim, -0.6)
    gem, cloth = who.gem or who.second, who.cloth
    behind = front = ""
    for thing in who.wears.split("+"):
        already = front
        if thing == "tiara":
            front += (
                path("M-40 -36Q0 -52 40 -36L38 -30Q0 -46 -38 -30z", gold, ink, 1.4)
                + path("M-13 -43L-7 -58L0 -48L7 -58L13 -43Q0 -47 -13 -43z", gold, ink, 1.4)
                + circle(0, -43, 4.4, gem, shade(gem, -0.55), 1.2)
            )
        elif thing == "crown":
            front += (
                path("M-34 -56L-40 -84L-20 -72L0 -96L20 -72L40 -84L34 -56Q0 -68 -34 -56z", gold, ink, 1.7)
                + path("M-34 -56Q0 -68 34 -56L32 -48Q0 -60 -32 -48z", shade(gold, -0.15), ink, 1.5)
                + "".join(circle(x, y, 4, gem, shade(gem, -0.55), 1.2) for x, y in [(0, -74), (-24, -65), (24, -65)])
            )
        elif thing == "hat":
            behind += path(
                "M-84 -22C-60 -52 60 -52 84 -22C60 -6 -60 -6 -84 -22z", shade(cloth, -0.4), shade(cloth, -0.7), 1.7
            )
            front += (
                volume(
                    (
                        "M-88 -34C-50 -30 50 -30 88 -34C70 -56 48 -62 42 -64C36 -96 26 -120 -24 -126C-6 -114 -32 -100"
                        " -42 -64C-48 -62 -70 -56 -88 -34z"
                    ),
                    cloth,
                    "M6 -126C26 -100 24 -70 28 -30H100V-130z",
                )
                + volume("M-43 -64Q0 -52 43 -64L45 -50Q0 -38 -46 -50z", who.second)
                + path("M-8 -62L0 -70L8 -62L0 -44z", gold, ink, 1.3)
            )
        elif thing == "hood":
            behind += volume(
                "M-62 60C-76 -40 -44 -92 0 -92C44 -92 76 -40 62 60C40 96 -40 96 -62 60z", shade(cloth, -0.3)
            )
            front += volume(
                "M-64 66C-80 -40 -46 -94 0 -94C46 -94 80 -40 64 66L46 30C56 -30 34 -62 0 -62C-34 -62 -56 -30 -46 30z",
                cloth,
                "M20 -90C60 -60 50 20 60 70H90V-100z",
            ) + path("M-46 30C-56 -30 -34 -62 0 -62C34 -62 56 -30 46 30", stroke=gold, width=3)
        elif thing == "glasses":
            front += "".join(
                rect(x - 14, -1, 28, 22, 8, "#FFFFFF", "#5A3A2E", 2, 'fill-opacity=".18"') for x in (-18.6, 18.6)
            ) + path("M-4.6 8Q0 5 4.6 8", stroke="#5A3A2E", width=2)
        elif thing == "band":
            front += path(_around(52, -8, -25, -36), gem, shade(gem, -0.6), 1.4)
        elif thing == "flower":
            front += "".join(
                group(path("M0 0C-8 -4 -8 -14 0 -17C8 -14 8 -4 0 0z", gem, shade(gem, -0.5), 1.2), (-38, -34), turn=a)
                for a in range(0, 360, 72)
            ) + circle(-38, -34, 4, "#FFE27A", "#A0701E", 1)
        elif thing == "ribbon":
            front += group(
                path(
                    "M0 0C-10 -14 -26 -14 -27 -4C-27 8 -10 8 0 0zM0 0C10 -14 26 -14 27 -4C27 8 10 8 0 0z",
                    gem,
                    shade(gem, -0.6),
                    1.5,
                )
                + circle(0, 0, 5, gem, shade(gem, -0.6), 1.4),
                (34, -50),
                0.9,
                24,
            )
        elif thing == "ribbons":
            for x in (-43, 43):
                front += group(
                    path(
                        "M0 0C-10 -14 -22 -12 -22 -2C-22 8 -10 8 0 0zM0 0C10 -14 22 -12 22 -2C22 8 10 8 0 0z",
                        gem,
                        shade(gem, -0.6),
                        1.5,
                    )
                    + circle(0, 0, 4.6, gem, shade(gem, -0.6), 1.4),
                    (x, -47),
                    0.85,
                    60 if x > 0 else -60,
                )
        elif thing == "beret":
            front += (
                volume(
                    "M-50 -40C-62 -72 -20 -94 22 -86C60 -80 66 -52 46 -42Q0 -56 -50 -40z",
                    gem,
                    "M20 -90C44 -70 30 -50 34 -36H80V-90z",
                )
                + path("M-49 -41Q0 -57 46 -43L45 -36Q0 -50 -47 -34z", shade(gem, -0.25), shade(gem, -0.65), 1.4)
                + path("M4 -87L10 -97", stroke=shade(gem, -0.5), width=4)
            )
        elif thing == "ears":
            for side in (-1, 1):
                behind += path(
                    (
                        f"M{side * 38} 4C{side * 54} -8 {side * 68} -16 {side * 78} -15C{side * 70} 4 {side * 54} 20"
                        f" {side * 38} 22z"
                    ),
                    who.skin,
                    blush(who.skin, 0.62),
                    1.5,
                ) + path(f"M{side * 44} 8Q{side * 58} -2 {side * 68} -8", stroke=blush(who.skin, 0.4), width=2)
        elif thing == "scar":
            front += path("M-30 -8L-20 28", stroke="#B8685E", width=2.2) + path(
                "M-29 4H-22M-27 14H-19", stroke="#B8685E", width=1.2
            )
        elif thing == "beard":
            front += path(
                (
                    "M-37 14C-38 34 -28 52 -12 62Q0 70 12 62C28 52 38 34 37 14C30 28 20 31 12 29.6Q0 27 -12 29.6C-20 31"
                    " -30 28 -37 14zM-8 36.4Q0 34 8 36.4Q4 43 0 43Q-4 43 -8 36.4z"
                ),
                down(hair.base, hair.tips),
                hair.line,
                1.5,
                'fill-rule="evenodd"',
            ) + path("M-18 38L-12 56M18 38L12 56M0 50V64", stroke=hair.line, width=1.2, more='opacity=".6"')
        elif thing == "plait":
            x, y = -44, 50
            for i in range(4 if small else 7):
                s = 15 - i * 0.9
                front += path(
                    (
                        f"M{x - s} {y - 4}Q{x - s - 2} {y + s} {x} {y + s + 4}Q{x + s + 2} {y + s} {x + s} {y - 4}"
                        f"Q{x} {y - 12} {x - s} {y - 4}z"
                    ),
                    hair.base if i % 2 else shade(hair.base, -0.1),
                    hair.line,
                    1.5,
                ) + path(f"M{x} {y + s}Q{x - 3} {y + 4} {x - s * 0.6:.1f} {y}", stroke=hair.line, width=1)
                x, y = x - (3 if i < 3 else -1), y + 17
            front += volume(f"M{x - 7} {y - 4}H{x + 8}L{x + 7} {y + 3}H{x - 6}z", gem) + path(
                f"M{x - 7} {y + 3}L{x - 4} {y + 24}L{x} {y + 14}L{x + 5} {y + 24}L{x + 8} {y + 3}z",
                hair.base,
                hair.line,
                1.4,
            )
        elif thing in THINGS:
            before, after = THINGS[thing](who, hair)
            behind, front = behind + before, front + after
        if thing in ON_FACE:
            front = already + group(front[len(already) :], (ON_FACE[thing] * who.face.turn, 0))
    return behind, front


# ---- more of them: functions that give what lies behind the head, and what before it

THINGS = {}


def _thing(draw):
    THINGS[draw.__name__.strip("_")] = draw
    return draw


@_thing
def lamp(who, hair):
    gold, ink = who.trim, shade(who.trim, -0.6)
    light = circle(0, 10, 17, round_(("#FFC05A", 0, 0.9), ("#FFC05A", 1, 0)))
    body = path("M-6 4H6L7.4 17H-7.4z", round_("#FFFFFF", "#FFD98A", "#F08A2E"), ink, 1.3)
    roof = path("M-9 5L0 -4L9 5z", gold, ink, 1.3) + path("M-8 17H8V20.4H-8z", gold, ink, 1.2)
    return "", group(
        light + body + roof + path("M0 20V30", stroke=who.gem or "#D8485E", width=2.6), (-39, -30), 1.15, 8
    )


@_thing
def shells(who, hair):
    shell = path("M0 0C-9 3 -10 13 0 17C10 13 9 3 0 0z", "#FFE4D8", "#B8786A", 1.3) + path(
        "M0 1V16M-2 2L-5 13M2 2L5 13", stroke="#D89A8A", width=1
    )
    return "", group(shell, (-42, 22)) + group(shell, (42, 22))


@_thing
def braidbeard(who, hair):
    beard = path(
        (
            "M-34 22C-34 40 -24 54 -10 60L10 60C24 54 34 40 34 22C28 32 20 34 12 32Q0 29 -12 32C-20 34 -28 32 -34"
            " 22zM-8 38Q0 36 8 38Q4 44 0 44Q-4 44 -8 38z"
        ),
        down(hair.base, hair.tips),
        hair.line,
        1.5,
        'fill-rule="evenodd"',
    )
    plait = "".join(
        path(
            f"M-{w} {y}Q-{w + 2} {y + 12} 0 {y + 15}Q{w + 2} {y + 12} {w} {y}Q0 {y - 6} -{w} {y}z",
            hair.base,
            hair.line,
            1.3,
        )
        for w, y in ((11, 58), (9.6, 70), (8, 82))
    )
    return "", plait + volume("M-7 96H7V103H-7z", who.trim) + path(
        "M-5 103Q0 120 5 103z", hair.base, hair.line, 1.2
    ) + beard + path("M-15 30Q0 24 15 30L8 35Q0 31 -8 35z", hair.base, hair.line, 1.3)


@_thing
def cap(who, hair):
    """A courier's, with a feather."""
    tone = who.second
    plume = path("M28 -66C40 -110 76 -130 92 -124C94 -100 64 -70 34 -60z", "#F4F0E0", "#6A5A3A", 1.6) + path(
        "M32 -64Q60 -96 90 -122", stroke="#6A5A3A", width=1.5
    )
    crown = volume(
        "M-49 -40C-52 -84 -22 -96 4 -94C34 -92 52 -76 49 -42Q0 -62 -49 -40z",
        tone,
        "M14 -96C40 -80 30 -60 34 -40H70V-96z",
    )
    brim = volume(
        "M-54 -36Q0 -62 52 -40C50 -28 46 -24 42 -24Q-4 -46 -62 -20C-64 -28 -60 -32 -54 -36z", shade(tone, -0.14)
    )
    return "", plume + crown + brim + circle(33, -62, 5, who.trim, shade(who.trim, -0.6), 1.3)


@_thing
def monocle(who, hair):
    return "", circle(19, 11, 17, "#DDF0FF", more='fill-opacity=".2"') + circle(
        19, 11, 17, stroke="#6A4A16", width=4
    ) + circle(19, 11, 17, stroke="#E8C06A", width=2.2) + path("M35 17Q48 34 40 62", stroke="#E8C06A", width=1.5)


@_thing
def streak(who, hair):
    return "", path(
        "M12 -66C26 -50 34 -30 33 4C30 -2 27 -4 25 -2C26 -24 20 -46 6 -64z", "#D8303E", "#5A1020", 1
    ) + path("M38 10C42 40 44 70 47 104L42 90C40 60 38 36 35 14z", "#D8303E", "#5A1020", 1)


@_thing
def pinwheel(who, hair):
    sail = path("M0 0L0 -22L15 -10z", "#F08A4A", "#7A3414", 1.2) + path("M0 0L0 -22L-4 -8z", "#FFF3D8", "#7A3414", 1)
    return "", group(
        "".join(group(sail, turn=a) for a in range(0, 360, 60)) + circle(0, 0, 4, "#FFE27A", "#A0701E", 1),
        (-20, -54),
        1.1,
    )


@_thing
def towel(who, hair):
    """Tied around the head, the knot in front."""
    tone, ink = "#F4F1EA", "#7A84A8"
    knot = path(
        "M14 -52C26 -74 44 -72 42 -60C38 -50 24 -46 14 -50zM12 -52C6 -76 -10 -76 -8 -64C-6 -52 4 -48 14 -50z",
        tone,
        ink,
        1.5,
    )
    dots = "".join(circle(x, -48.5 + x * x * 0.0082, 3.4, "#3A5AA8") for x in (-44, -29, -14, 1, 42))
    return "", path(_around(62, -2, -39, -58), tone, ink, 1.6) + dots + knot


@_thing
def straw(who, hair):
    weave = "".join(
        path(f"M-{80 - i * 10} {-34 - i * 5}Q0 {-52 - i * 8} {80 - i * 10} {-34 - i * 5}", stroke="#B8863C", width=1.3)
        for i in range(4)
    )
    return ellipse(0, -30, 86, 22, "#B8863C", 'stroke="#5A3E14" stroke-width="1.7"'), volume(
        (
            "M-88 -26C-60 -52 -44 -58 -42 -60C-40 -92 -20 -98 0 -98C20 -98 40 -92 42 -60C44 -58 60 -52 88 -26Q0 -64 -88"
            " -26z"
        ),
        "#EFCB7A",
        "M12 -100C34 -70 30 -50 40 -30H100V-100z",
    ) + weave + path("M-43 -61Q0 -78 43 -61L45 -52Q0 -70 -45 -52z", who.gem, shade(who.gem, -0.6), 1.3)


@_thing
def bookmark(who, hair):
    return "", group(
        path("M-6 0H6V34L0 28L-6 34z", who.gem or "#D8485E", "#5A1E2E", 1.4)
        + path("M-3 8H3M-3 13H3", stroke="#FFF3CC", width=1.4)
        + circle(0, 0, 4.4, who.trim, shade(who.trim, -0.6), 1.2),
        (-40, -22),
        1.1,
        16,
    )


@_thing
def braids(who, hair):
    """A thin plait beside the face."""
    return "", "".join(
        path(
            (
                f"M{42 - i * 0.4} {y - 5}Q{50 - i * 0.4} {y} {42 - i * 0.4} {y + 8}Q{34 - i * 0.4} {y} {42 - i * 0.4} {y - 5}z"
            ),
            hair.base,
            hair.line,
            1.2,
        )
        for i, y in enumerate(range(12, 92, 10))
    ) + circle(38, 96, 4.6, who.gem, shade(who.gem, -0.6), 1.3)


@_thing
def goggles(who, hair):
    glass = (
        lambda x: circle(x, -34, 16, "#6A4A2E", "#2E1E14", 1.8)
        + circle(x, -34, 11, down("#E8FBFF", "#6AB8C8"), "#D8B45A", 2.4)
        + path(f"M{x - 6} -36L{x + 1} -42", stroke="#FFFFFF", width=2.4)
    )
    return "", path(_around(64, -4, -37, -48), "#5A3E2A", "#2E1E14", 1.5) + glass(-18) + glass(18)


@_thing
def dew(who, hair):
    drop = path(
        "M0 -7C4 0 5 3 5 5.4A5 5 0 0 1 -5 5.4C-5 3 -4 0 0 -7z", round_("#FFFFFF", "#BFE8FF", "#6AB0E0"), "#4A84B0", 1
    )
    return "", "".join(
        group(drop, (x, y), s)
        for x, y, s in [(-38, -34, 0.8), (-20, -47, 0.62), (0, -54, 0.8), (20, -47, 0.62), (38, -34, 0.8)]
    )


@_thing
def tears(who, hair):
    """They well up, and shine like stars as they fall."""
    blue = round_("#FFFFFF", "#DCEBFF", "#8FB4F0")
    drop = path("M0 -9C5 0 6.4 3 6.4 6.4A6.4 6.4 0 0 1 -6.4 6.4C-6.4 3 -5 0 0 -9z", blue, "#6A86D0", 0.9)
    out = ""
    for x, low, size in ((-16, 35, 0.74), (20, 30, 0.56)):
        trail = f"M{x - 9} 18.6Q{x} 23.6 {x + 9} 18Q{x + 3} 25 {x + 2} {low}H{x - 2}Q{x - 3} 25 {x - 9} 18.6z"
        out += path(trail, "#DCEBFF", "#8FA8E0", 0.7)
        out += circle(x, low, 17 * size, round_(("#FFF6C8", 0, 0.75), ("#FFF6C8", 1, 0)))
        out += group(drop, (x, low), size) + path(star(x, low + 2, 12 * size, 1.6 * size, 4), "#FFFFFF")
    return "", out


@_thing
def veil(who, hair):
    """A sister's: behind the hair, held by a band."""
    return volume(
        "M-50 44C-64 10 -62 -80 0 -86C62 -80 64 10 50 44Q0 30 -50 44z", who.cloth, "M20 -86C60 -40 50 20 40 60H80V-84z"
    ), path(_around(57, -14, -45, -64), who.cloth, shade(who.cloth, -0.5), 1.5) + path(
        "M-53 -21C-42 -36 -24 -45 0 -45C24 -45 42 -36 53 -21", stroke=who.trim, width=3
    )


@_thing
def leaves(who, hair):
    leaf = path("M0 0C-9 -6 -9 -17 0 -22C9 -17 9 -6 0 0z", "#6FB04A", "#2A5A2A", 1.3) + path(
        "M0 -2V-18", stroke="#2A5A2A", width=1
    )
    return "", "".join(
        group(leaf, (x, y), s, a)
        for x, y, s, a in [
            (-44, -40, 1.2, -70),
            (-30, -62, 1, -30),
            (10, -74, 1.3, 10),
            (36, -58, 1.1, 50),
            (48, -28, 1, 90),
            (-50, -14, 0.9, -100),
        ]
    ) + path("M-8 -70Q-14 -96 -4 -112M-8 -92L-20 -104", stroke="#6A4A2E", width=5) + group(leaf, (-4, -110), 1, 10)


@_thing
def officercap(who, hair):
    tone = who.cloth
    crown = volume(
        "M-46 -46C-70 -66 -58 -92 0 -98C58 -92 70 -66 46 -46Q0 -62 -46 -46z",
        tone,
        "M16 -100C50 -80 34 -60 36 -40H80V-100z",
    )
    band = volume("M-47 -46Q0 -64 47 -46L46 -32Q0 -50 -46 -32z", who.second)
    return "", crown + band + volume(
        "M-42 -34Q0 -52 42 -34Q40 -20 30 -20Q0 -34 -30 -20Q-40 -20 -42 -34z", shade(tone, -0.2)
    ) + path(star(0, -70, 12), who.trim, shade(who.trim, -0.6), 1.3)


@_thing
def quill(who, hair):
    return "", group(
        path("M0 0C-12 -20 -10 -52 8 -70C18 -50 16 -20 4 0z", "#FFFFFF", "#6A7AA8", 1.5)
        + path("M2 8L6 -60M-4 -20L5 -28M14 -24L6 -34", stroke="#6A7AA8", width=1.4),
        (-36, -24),
        0.95,
        -34,
    )


@_thing
def owl(who, hair):
    """Tufts above the ears and a feathered beard."""
    tuft = lambda s: path(
        f"M{s * 20} -62C{s * 34} -92 {s * 54} -104 {s * 66} -104C{s * 62} -78 {s * 54} -52 {s * 42} -38z",
        hair.base,
        hair.line,
        1.5,
    )
    beard = "".join(
        group(path("M-11 -12C-13 8 -7 22 0 30C7 22 13 8 11 -12z", tone, hair.line, 1.3), (x, y), s, -x * 0.7)
        for y, s, row in ((82, 1.05, (-20, 0, 20)), (64, 1, (-32, -11, 11, 32)), (46, 0.9, (-36, -20, 20, 36)))
        for x in row
        for tone in (hair.base if (x + y) % 3 else hair.tips,)
    )
    return "", tuft(-1) + tuft(1) + beard + path("M-18 31Q0 22 18 31L9 38Q0 33 -9 38z", hair.base, hair.line, 1.3)


@_thing
def sedge(who, hair):
    """A wide hat of reed that hides the face."""
    ribs = "".join(path(f"M0 -92L{x} {4 - abs(x) * 0.12}", stroke="#6A4E24", width=1.5) for x in range(-84, 85, 21))
    return "", volume(
        "M-94 -2C-60 -50 -20 -84 0 -94C20 -84 60 -50 94 -2Q0 26 -94 -2z",
        "#C8A05A",
        "M10 -94C40 -50 40 -10 44 20H100V-94z",
    ) + ribs + path("M-94 -2Q0 26 94 -2", stroke="#6A4E24", width=3)


@_thing
def cowl(who, hair):
    """A towel over head and cheeks, knotted under the chin."""
    tone = "#8EA0B8"
    return "", path(
        (
            "M-48 34C-58 -40 -40 -82 0 -82C40 -82 58 -40 48 34L34 52L40 10C46 -20 30 -36 0 -38C-30 -36 -46 -20 -40"
            " 10L-34 52z"
        ),
        tone,
        shade(tone, -0.6),
        1.6,
    ) + "".join(
        circle(x, y, 3.6, "#F4F1EA")
        for x, y in [(-30, -52), (-12, -64), (10, -64), (30, -52), (-46, -16), (46, -16), (0, -50)]
    ) + path(
        "M-30 48Q0 66 30 48L26 56Q0 74 -26 56zM-4 62L-16 80L-4 76L2 84L8 66z", tone, shade(tone, -0.6), 1.5
    )


@_thing
def broken(who, hair):
    """A crown of which half is gone."""
    gold, ink = who.trim, shade(who.trim, -0.6)
    return "", path(
        "M-36 -50L-44 -92L-24 -74L-8 -110L4 -78L14 -84L10 -70L20 -62L34 -60L36 -48Q0 -64 -36 -50z", gold, ink, 1.7
    ) + path(star(-6, -80, 7, 2.4, 4), "#FFFFFF") + path("M40 -92L52 -80L44 -74z", gold, ink, 1.4)


# ---- heads without a face


def _fires(colour, mood):
    r = {"anger": 8.4, "surprise": 9.4, "quiet": 3.6, "smile": 5}.get(mood, 6.8)
    return "".join(
        circle(x, 12, r * 2.6, round_((colour, 0, 0.9), (colour, 1, 0)))
        + ellipse(x, 12, r, r * 1.1, "#FFFFFF", f'stroke="{colour}" stroke-width="2.4"')
        for x in (-17, 17)
    )


def skull(who, mood):
    bone, ink = "#E8E4D2", "#5A5444"
    rust = "#9A6A4A"
    head = volume(
        "M-38 -10C-42 -50 42 -50 38 -10C42 10 34 24 26 28L24 46Q0 58 -24 46L-26 28C-34 24 -42 10 -38 -10z",
        bone,
        "M12 -50C40 -10 20 20 22 60H50V-50z",
        edge=ink,
    )
    holes = ellipse(-17, 12, 12, 13, "#1A1826") + ellipse(17, 12, 12, 13, "#1A1826") + path("M0 20L-5 31H5z", "#1A1826")
    teeth = path("M-18 38Q0 43 18 38M-12 33V46M-6 35V48M0 36V49M6 35V48M12 33V46", stroke=ink, width=1.8)
    helmet = volume(
        "M-48 0C-56 -60 -30 -80 0 -80C30 -80 56 -60 48 0L38 -6Q40 -26 0 -30Q-40 -26 -38 -6z",
        rust,
        "M14 -80C44 -50 34 -20 40 4H70V-80z",
    ) + path("M0 -80V-30M-30 -66l8 6M24 -60l10 9", stroke=shade(rust, -0.5), width=3)
    return head + holes + _fires("#5AB0FF", mood) + teeth + helmet


def helm(who, mood):
    """Closed and empty, but for a star."""
    metal, gold = who.metal, who.trim
    plume = "".join(
        path(
            tube(
                [(0, -74), (20 + i * 9, -112 + i * 8), (56 + i * 8, -92 + i * 22), (70 + i * 4, -36 + i * 26)],
                [8, 20, 16, 0],
            ),
            down("#FFF6C8", "#F0B84A", "#F0B84A"),
            "#9A6A1E",
            1.2,
            'opacity=".9"',
        )
        for i in range(4)
    )
    body = volume(
        "M-44 10C-52 -60 -30 -82 0 -82C30 -82 52 -60 44 10L30 50Q0 66 -30 50z",
        metal,
        "M12 -84C46 -50 34 20 24 66H60V-84z",
        fill=down(shade(metal, 0.5), metal, shade(metal, -0.3)),
        width=2,
    )
    slot = path("M-34 0Q0 12 34 0L32 20Q0 32 -32 20z", "#141230", gold, 3)
    size = {"anger": 17, "surprise": 18, "quiet": 7, "smile": 11}.get(mood, 14)
    light = circle(0, 15, 40, round_(("#FFE69A", 0, 0.9), ("#FFE69A", 1, 0))) + path(
        star(0, 15, size, size * 0.2, 4), "#FFFFFF"
    )
    return plume + body + slot + light + path("M0 -82V0M-10 36V50M0 38V54M10 36V50", stroke=gold, width=3)


def bell(who, mood):
    """A bell for a helmet; something burns inside."""
    bronze, gold = who.metal, who.trim
    outline = (
        "M-61 35C-48 24 -43 4 -41 -22C-40 -52 -37 -68 -17 -76Q0 -81 17 -76C37 -68 40 -52 41 -22C43 4 48 24 61 35"
        "Q0 58 -61 35z"
    )
    metal = across(
        shade(bronze, -0.3), (shade(bronze, 0.1), 0.14), (shade(bronze, 0.46), 0.3), (bronze, 0.52), shade(bronze, -0.5)
    )
    bands = "M-42 -36Q0 -24 42 -36M-55 28Q0 50 55 28M-46 7Q0 19 46 7"
    bands = path(bands, stroke=shade(gold, -0.62), width=5) + path(bands, stroke=gold, width=2.8)
    ways = [  # each with its widths
        ([(15, -84), (11, -66), (22, -50), (13, -30), (25, -12), (18, 8)], [1.6, 3, 4, 5.4, 6, 8]),
        ([(22, -50), (31, -46), (35, -36)], [3, 2, 0]),
        ([(13, -30), (3, -26), (-3, -14), (-11, -12)], [3.4, 2.4, 1.6, 0]),
    ]
    crack = "".join(tube(way, widths, 1) for way, widths in ways)
    crack = group(path(crack, "#FFF4CC", more='opacity=".8"'), (1.5, 0.9)) + path(crack, "#140E28")
    slot = path("M-34 5Q0 17 34 5L32 26Q0 38 -32 26z", "#140E28", shade(bronze, -0.66), 2.4)
    return (
        circle(0, -86, 11, stroke=shade(bronze, -0.7), width=10)
        + circle(0, -86, 11, stroke=shade(bronze, -0.1), width=6.4)
        + path(outline, metal)
        + f"<g {clip(path(outline, '#000'))}>{bands}{crack}</g>"
        + path(outline, stroke=shade(bronze, -0.68), width=2.2)
        + slot
        + group(_fires("#B05AF0", mood), (0, 5), 0.9)
    )


def shadow(who, mood):
    """Nothing but two red points under the hat."""
    return ellipse(0, 8, 40, 48, "#17141F") + group(_fires("#F0402E", mood), (0, 14), 0.7)


HEADS = {"skull": skull, "helm": helm, "bell": bell, "shadow": shadow}
