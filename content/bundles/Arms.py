"""Weapons, armour, trinkets and what they are forged with: an icon of 88 x 88, and the same thing large."""
from kit.chara import gear
from kit.chara.gear import GOLDEN
from kit.form import *
from kit.skins import GOLD_DARK
from kit.things import *

# Everything is drawn about the origin within 200 x 200.


def slanted(thing, middle, scale, turn=45):
    """A long thing from the lower left to the upper right; `middle` is the height of its middle."""
    return group(group(thing, (0, -middle)), (0, 0), scale * 1.24, turn)


def stout(thing):
    """What is so long that an icon would show a mere line."""
    return group(thing, scale=(2.1, 1))


def cloak(colour, lining, trim):
    return (
        volume(
            "M-30 -78C-70 -50 -84 30 -90 88Q-60 100 -40 90Q-20 102 0 92Q20 102 40 90Q60 100 90 88C84 30 70 -50 30 -78z",
            lining,
            width=2.4,
        )
        + volume(
            "M-34 -76C-70 -50 -84 30 -90 88Q-60 100 -34 90C-26 20 -20 -30 -6 -62z",
            colour,
            "M-60 -40C-70 10 -70 60 -66 96L-50 96C-54 40 -50 0 -40 -50z",
            width=2.4,
        )
        + volume(
            "M34 -76C70 -50 84 30 90 88Q60 100 34 90C26 20 20 -30 6 -62z",
            shade(colour, -0.12),
            "M50 -50C64 0 66 50 64 96H94V-50z",
            width=2.4,
        )
        + volume(
            "M-44 -72C-30 -100 30 -100 44 -72C30 -48 12 -52 0 -58C-12 -52 -30 -48 -44 -72z",
            colour,
            "M10 -96L14 -50H50V-96z",
            width=2.4,
        )
        + path("M-88 78Q-60 90 -36 80M88 78Q60 90 36 80", stroke=trim, width=4)
        + circle(0, -58, 9, trim, shade(trim, -0.6), 2)
    )


def breast(metal, trim, stone, heavy=False):
    plates = "".join(
        volume(
            f"M-{w} {y}Q0 {y + 16} {w} {y}L{w + 6} {y + 22}Q0 {y + 40} -{w + 6} {y + 22}z",
            metal,
            f"M10 {y}H90V{y + 50}H10z",
            width=2,
        )
        for w, y in ((50, 40), (56, 58))
    )
    shoulder = volume(
        "M-88 -30C-96 -70 -60 -84 -38 -66C-34 -46 -44 -30 -56 -20Q-76 -16 -88 -30z",
        metal,
        "M-60 -80L-50 -16L-30 -16V-80z",
        fill=down(shade(metal, 0.5), metal, shade(metal, -0.3)),
        width=2.2,
    ) + path("M-86 -36Q-64 -22 -44 -42", stroke=trim, width=4)
    body = volume(
        "M-50 -66C-24 -54 24 -54 50 -66C64 -30 62 10 46 48Q0 70 -46 48C-62 10 -64 -30 -50 -66z",
        metal,
        "M12 -60C24 -20 14 20 8 64H70V-66z",
        "M-50 -50C-40 -40 -46 0 -36 20L-56 20z",
        fill=down(shade(metal, 0.5), metal, shade(metal, -0.25)),
        width=2.4,
    )
    return (
        plates
        + body
        + path("M0 -56V60M-50 4Q-20 22 0 6Q20 22 50 4", stroke=shade(metal, -0.5), width=2.4)
        + path("M-48 -62Q0 -44 48 -62", stroke=trim, width=5)
        + group(
            path("M0 -15L12 0L0 17L-12 0z", stone, trim, 3) + path("M0 -15L-12 0H0z", "#FFFFFF", more='opacity=".6"'),
            (0, -24),
        )
        + ((shoulder + f'<g transform="scale(-1 1)">{shoulder}</g>') if heavy else "")
    )


def gown(colour, second, trim, pattern):
    sleeve = volume(
        "M-34 -70C-70 -60 -84 0 -92 34L-58 46C-50 10 -44 -10 -34 -24z", colour, "M-50 -60L-70 50L-40 50V-60z", width=2.2
    ) + path("M-90 28L-60 39", stroke=trim, width=5)
    return (
        sleeve
        + f'<g transform="scale(-1 1)">{sleeve}</g>'
        + volume(
            (
                "M-30 -84L0 -66L30 -84C48 -70 40 -20 38 0C50 40 62 70 68 92Q0 108 -68 92C-62 70 -50 40 -38 0C-40 -20"
                " -48 -70 -30 -84z"
            ),
            colour,
            "M12 -80C16 0 26 60 24 110H80V-80z",
            width=2.4,
        )
        + volume("M-10 -62L10 -62L18 98Q0 102 -18 98z", second)
        + path("M-30 -84L0 -52L30 -84M-66 84Q0 100 66 84", stroke=trim, width=4.4)
        + volume("M-37 -8Q0 4 37 -8L39 8Q0 20 -39 8z", trim)
        + "".join(
            path(star(x, y, s, s * 0.25, 4), pattern)
            for x, y, s in [(-36, 40, 9), (38, 30, 7), (-44, 74, 6), (42, 70, 10), (-24, -40, 6), (26, -34, 7)]
        )
    )


def small_bell():
    return (
        volume(
            "M-44 26C-44 -34 -24 -46 0 -46C24 -46 44 -34 44 26C44 50 -44 50 -44 26z",
            GOLDEN,
            "M10 -46C30 -20 30 30 14 50H50V-46z",
            "M-30 -20Q-24 -34 -10 -38L-32 4z",
            width=2.6,
        )
        + path("M-44 10Q0 26 44 10M0 34V48", stroke=GOLD_DARK, width=5)
        + circle(0, 30, 8, "#4A2E0E")
        + circle(0, -54, 10, stroke=GOLD_DARK, width=9)
        + circle(0, -54, 10, stroke=GOLDEN, width=5)
        + path(
            "M-6 -62C-30 -96 -60 -80 -40 -62C-28 -54 -12 -56 0 -62C12 -56 28 -54 40 -62C60 -80 30 -96 6 -62",
            "#D8485E",
            "#6A1E2E",
            2.4,
        )
    )


def candy():
    end = volume("M-40 0L-84 -28Q-76 -10 -88 0Q-76 10 -84 28z", "#8AB84A", "M-84 0H-40V28H-84z", width=2.4)
    return group(
        end
        + f'<g transform="scale(-1 1)">{end}</g>'
        + circle(0, 0, 44, round_("#E8F0A8", "#7A9E3A", "#3A5A26", at=(0.36, 0.3), radius=0.8), "#26361A", 2.6)
        + path("M-40 -8C-20 -30 10 10 42 -10M-38 16C-14 -6 10 32 38 16", stroke="#F4F8D8", width=6, more='opacity=".7"')
        + ellipse(-16, -24, 12, 7, "#FFFFFF", 'opacity=".8"'),
        turn=-18,
    )


def earring():
    one = (
        path("M0 -50C16 -50 16 -26 0 -26", stroke="#8E98B8", width=5)
        + circle(0, -12, 14, down("#E8EEFA", "#9AA8CC"), "#4A5680", 2)
        + path(
            "M0 2C10 20 24 32 24 50A24 24 0 0 1 -24 50C-24 32 -10 20 0 2z",
            round_("#FFFFFF", "#8AC0F0", "#3A5AC8", at=(0.38, 0.5), radius=0.7),
            "#1E2E6A",
            2.2,
        )
        + path("M-12 50Q-10 36 -2 28", stroke="#FFFFFF", width=5)
    )
    return group(one, (-36, -18), 1.05, 8) + group(one, (40, 12), 1.05, -6)


def gloves():
    one = (
        volume(
            (
                "M-26 66V10C-46 0 -50 -22 -38 -26C-30 -26 -26 -14 -22 -10C-26 -50 -24 -70 0 -70C26 -70 30 -50 28"
                " -10L26 66z"
            ),
            "#F4F8FF",
            "M8 -70C20 -20 12 30 10 70H40V-70z",
            edge="#6A84B0",
            width=2.4,
        )
        + volume("M-34 50H34V80Q0 92 -34 80z", "#A8D0F0", edge="#4A6A9A", width=2.4)
        + path("M0 -30L0 10M-16 -20L16 0M16 -20L-16 0", stroke="#7AB0E0", width=4)
    )
    return group(one, (-36, 4), 0.92, -14) + group(f'<g transform="scale(-1 1)">{one}</g>', (36, 4), 0.92, 14)


def necklace():
    return (
        path("M-70 -86C-70 10 -30 30 0 34C30 30 70 10 70 -86", stroke="#1E1A2E", width=9)
        + path(
            "M-70 -86C-70 10 -30 30 0 34C30 30 70 10 70 -86", stroke="#A89AC8", width=5, more='stroke-dasharray="9 5"'
        )
        + circle(0, 44, 56, round_(("#B03A8E", 0, 0.6), ("#B03A8E", 1, 0)))
        + path("M10 0A44 44 0 1 0 42 62A34 34 0 1 1 10 0z", down("#F4DCF0", "#B86AB0", "#4A1E5A"), "#2A0E3A", 2.6)
        + path("M-20 30L-8 44L-18 56", stroke="#2A0E3A", width=3)
    )


def shard(tone="#5E8A7A"):
    return (
        circle(0, 0, 96, round_(("#BFA0FF", 0, 0.6), ("#BFA0FF", 1, 0)))
        + volume(
            "M-50 -64L-4 -84L30 -60L50 -70L64 6L40 66L6 52L-22 80L-62 34L-44 -4z",
            tone,
            "M10 -80L20 -10L4 60L40 80H80V-80z",
            "M-50 -64L-4 -84L-16 -30L-46 -6z",
            width=3,
        )
        + path("M-50 -24Q10 -8 60 -30M-58 26Q0 44 50 34", stroke="#E3B95E", width=6)
        + path("M-8 -12Q8 -24 20 -8Q14 8 0 4z", "#E3B95E", GOLD_DARK, 2)
    )


def ingots(metal, shine):
    bar = lambda x, y: group(
        path("M-46 20L-34 -14H34L46 20z", down(shade(metal, 0.3), metal), shade(metal, -0.65), 2.6)
        + path("M-34 -14L-26 -28H42L34 -14z", shade(metal, 0.55), shade(metal, -0.65), 2.4)
        + path("M34 -14L42 -28L56 6L46 20z", shade(metal, -0.35), shade(metal, -0.65), 2.4)
        + path("M-30 6H10", stroke="#FFFFFF", width=4, more='opacity=".6"'),
        (x, y),
    )
    return (
        circle(0, 10, 96, round_((shine, 0, 0.5), (shine, 1, 0)))
        + bar(-40, 50)
        + bar(36, 50)
        + bar(-4, 2)
        + path(star(34, -46, 22, 4, 4), "#FFFFFF")
    )


def scimitar():
    return (
        gear.forged(
            "M-6 20C-16 80 4 130 60 156C30 110 26 70 12 20z", "#E89A6A", "M4 20C4 80 20 120 60 156L70 150V20z", 2
        )
        + volume("M-28 12Q0 26 28 12L26 24Q0 36 -26 24z", GOLDEN)
        + volume("M-6 -26H6V14H-6z", "#5A2A2A")
        + circle(0, -30, 8, "#D8485E", "#5A1424", 1.8)
    )


def dawnblade():
    glow = path("M0 30V190", stroke="#FFC05A", width=46, more='opacity=".28"') + path(
        "M0 30V190", stroke="#FFE9A8", width=26, more='opacity=".4"'
    )
    wing = path(tube([(0, 26), (34, 10), (60, -16)], [20, 16, 0]), GOLDEN, GOLD_DARK, 1.8)
    return (
        glow
        + gear.forged("M-11 28L-9 160L0 190L9 160L11 28z", "#FFE0B0", "M0 28V190H14V28z", 2)
        + path("M0 40V150", stroke="#E0603A", width=3)
        + wing
        + f'<g transform="scale(-1 1)">{wing}</g>'
        + volume("M-5 -26H5V24H-5z", "#26305A")
        + circle(0, 24, 11, round_("#FFFFFF", "#FFC05A", "#E0603A"), GOLD_DARK, 1.8)
        + circle(0, -30, 7, GOLDEN, GOLD_DARK, 1.6)
    )


def drum():
    """As at a night festival."""
    body = volume(
        "M-30 -22C-44 -8 -44 12 -30 28Q0 42 30 28C44 12 44 -8 30 -22z",
        "#C8384A",
        "M12 -30L16 44H50V-30z",
        "M-32 -14C-40 0 -38 14 -30 24L-22 26C-30 10 -30 -4 -24 -16z",
        width=2.4,
    )
    nails = "".join(
        circle(x, y, 2.6, GOLDEN, GOLD_DARK, 1) for x, y in [(-28, -8), (-15, -3), (0, -1), (15, -3), (28, -8)]
    )
    skin = path("M-31 -22A31 12 0 1 1 31 -22A31 12 0 1 1 -31 -22z", down("#FFFFFF", "#F0E2C0"), "#5A1424", 2.4)
    return group(body + nails + skin + ellipse(0, -22, 10, 3.8, "#C8384A"), turn=-10)


THINGS = {
    1001: slanted(gear.sword("#8A94A8", 164), 62, 0.94, 225),
    1002: slanted(scimitar(), 68, 0.8, 225),
    1003: slanted(gear.dagger("#8A5FB0"), 50, 1.18, 225),
    1004: slanted(
        gear.sword("#5AA0F0", 190) + path("M-16 44L0 30L16 44L0 58z", "#CFE4FF", "#3A5A9E", 1.6), 74, 0.9, 225
    ),
    1005: slanted(dawnblade(), 80, 0.7, 225),
    1011: slanted(stout(gear.bow("#B8844A")), 0, 0.47, 40),
    1012: slanted(stout(gear.bow("#D8384A")), 0, 0.47, 40) + group(drum(), (44, 42)),
    1013: group(gear.gun("#A8ACB8"), (4, 0), 1.3, -14),
    1021: slanted(gear.staff("#7AB86A", 60, -110), -40, 0.86),
    1022: slanted(gear.crosier("#7AD0F0", 70, -110), -36, 0.86),
    1023: slanted(gear.brush("#C8303A", 80, -90), -36, 0.88),
    1024: slanted(gear.bells("#FFDE7A", 70, -104), -36, 0.86),
    1025: group(gear.sphere(), (0, 62), 1.4),
    1031: group(gear.gate("#8E6A40"), scale=0.68),
    1032: group(gear.moon(), scale=0.92),
    2001: cloak("#7A6A4E", "#4E4234", "#C8A86A"),
    2002: breast("#C89A5A", "#F0D48A", "#D8485E"),
    2003: gown("#26306E", "#4A3A8E", "#C8B0F0", "#FFF3C4"),
    2004: breast("#8C9484", "#5A6A4A", "#8ACB5A", True),
    2005: gown("#FFE4D0", "#FFF8EC", "#F0A06A", "#F08A8A"),
    3001: small_bell(),
    3002: candy(),
    3003: earring(),
    3004: gloves(),
    3005: necklace(),
    3006: shard(),
    9101: ingots("#7A7078", "#A89A9A"),
    9102: ingots("#8EA0B8", "#BFD4F0"),
    9103: ingots("#DCE4F4", "#FFFFFF"),
    9104: ingots("#F0C04A", "#FFE9A8"),
    9105: ingots("#6E9A84", "#BFA0FF"),
}

DRAWINGS = [
    Picture(f"Icon/Arms/{number}", (88, 88), group(body, (44, 44), 0.42)) for number, body in THINGS.items()
] + [Picture(f"Icon/ArmsImage/{number}", (220, 220), group(body, (110, 110), 1.04), busy=True) for number, body in THINGS.items()]
