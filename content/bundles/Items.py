"""Icons of things that one owns, 88 x 88, by their ids. The frame of the list gives them their ground."""
from kit.chara import gear
from kit.chara.views import PEOPLE, portrait
from kit.form import *
from kit.goods import GOODS, scroll
from kit.things import *

INK = "#241C3A"


def tag(sign, colour, size=34):
    """The little mark in the lower right corner that tells things of one kind apart."""
    return group(emblem(sign, colour, size=size), (69, 69))


def bell(colour="#E3B95E", handle="#B8384A"):
    return group(
        volume("M-9 -42H9L7 -22H-7z", handle)
        + volume(
            "M-30 22C-22 14 -24 -24 0 -24C24 -24 22 14 30 22z",
            colour,
            "M8 -24C18 -10 14 10 20 24H36V-24z",
            "M-16 -14C-20 -4 -18 8 -22 18L-28 18L-18 -16z",
            width=2,
        )
        + path("M-30 22H30V28H-30z", shade(colour, -0.1), shade(colour, -0.6), 1.6)
        + circle(0, 34, 6.4, shade(colour, -0.3), shade(colour, -0.65), 1.6)
        + path("M-18 4Q0 12 18 4", stroke=shade(colour, -0.45), width=2.4),
        turn=12,
    )


def sack(colour, band, sign):
    return (
        volume(
            "M-16 -16C-40 4 -40 36 -26 38Q0 44 26 38C40 36 40 4 16 -16z",
            colour,
            "M6 -16C22 8 22 30 10 44H44V-16z",
            "M-24 6Q-20 -6 -12 -10L-26 -6z",
            width=2,
        )
        + volume("M-15 -18Q-26 -40 -12 -36Q0 -44 12 -36Q26 -40 15 -18Q0 -10 -15 -18z", shade(colour, 0.1), width=2)
        + path("M-17 -17Q0 -8 17 -17", stroke=band, width=6)
        + path("M14 -14L26 0M12 -12L16 6", stroke=band, width=4)
        + sign
    )


def stone():
    return (
        volume(
            "M-30 20L-34 -8L-14 -32L16 -34L34 -10L30 24L4 34z",
            "#8E8E9A",
            "M4 34L10 -4L34 -10V34z",
            "M-34 -8L-14 -32L-6 -10L-22 6z",
            width=2,
        )
        + path("M-6 -26L2 -8L-8 6L4 24", stroke="#3A3A4E", width=2.6)
        + path("M-22 4h8v8h-8zM12 2l8 -6v12zM10 18h10", stroke="#C8E8D8", width=2.6)
    )


def rarity_shape(rank, colour):
    """What a power is caught in, from a drop of dew to a stone with the colours of dawn."""
    light, dark, ink = shade(colour, 0.6), shade(colour, -0.35), shade(colour, -0.65)
    if rank == 1:
        d = "M0 -34C8 -16 24 -4 24 12A24 24 0 0 1 -24 12C-24 -4 -8 -16 0 -34z"
        return path(d, round_("#FFFFFF", light, colour, at=(0.36, 0.5), radius=0.7), ink, 2) + path(
            "M-13 12Q-12 0 -4 -8", stroke="#FFFFFF", width=4
        )
    if rank == 2:
        d = "M8 -34A34 34 0 1 0 32 18A27 27 0 1 1 8 -34z"
        return (
            circle(0, 0, 38, round_((colour, 0, 0.6), (colour, 1, 0)))
            + path(d, down("#FFFFFF", light, colour), ink, 2)
            + path("M16 -8C20 2 26 6 26 12A9.6 9.6 0 0 1 6 12C6 6 12 2 16 -8z", light, ink, 1.5)
        )
    if rank == 3:
        glass = volume(
            "M-20 -34H20V-28Q20 -12 5 0Q20 12 20 28V34H-20V28Q-20 12 -5 0Q-20 -12 -20 -28z",
            "#E8F2FF",
            edge=ink,
            width=2,
        )
        sand = (
            path("M-13 -16H13Q10 -8 0 0Q-10 -8 -13 -16zM-16 30Q-14 14 0 8Q14 14 16 30z", colour)
            + path(star(0, 20, 7, 2, 4), "#FFFFFF")
            + path(star(-3, -10, 5, 1.4, 4), "#FFFFFF")
        )
        caps = "".join(volume(f"M-26 {y}H26V{y + 8}H-26z", gear.GOLDEN) for y in (-40, 32))
        return glass + sand + caps
    if rank == 4:
        return (
            circle(0, 0, 33, ink)
            + circle(0, 0, 31, round_(light, colour, "#1A1440", at=(0.4, 0.75), radius=0.85))
            + "".join(
                path(star(x, y, s, s * 0.2, 4), "#FFFFFF")
                for x, y, s in [(-10, -10, 9), (12, -16, 5), (16, 6, 7), (-16, 10, 4)]
            )
            + ellipse(-10, -20, 12, 6, "#FFFFFF", 'opacity=".6" transform="rotate(-28 -10 -20)"')
        )
    facets = [(0, -36), (24, -20), (30, 8), (12, 34), (-14, 34), (-30, 8), (-24, -20)]
    tones = ["#FFE9A8", "#FFC08A", "#F08AA8", colour, dark, shade(colour, 0.3), "#FFF6DC"]
    return (
        circle(0, 0, 42, round_(("#FFD8A0", 0, 0.7), ("#FFD8A0", 1, 0)))
        + path(points(facets), colour, ink, 3)
        + "".join(path(points([(0, -4), facets[i], facets[(i + 1) % 7]]), tones[i]) for i in range(7))
        + path(star(-9, -16, 9, 1.6, 4), "#FFFFFF")
    )


def piece(who):
    """A splinter of crystal in which someone's face shows."""
    d = "M44 3L76 22L82 54L56 85L24 80L6 50L14 18z"
    light = mix(who.cloth, "#FFFFFF", 0.5)
    return (
        path(d, down("#FFFFFF", "#D8C4F4", "#8A9AE0"), INK, 3.4)
        + f"<g {clip(path(d, '#000'))}>"
        + rect(0, 0, 88, 88, fill=down(light, shade(who.cloth, -0.2)))
        + group(portrait(who), (44, 48), 0.58)
        + path("M14 18L44 3L26 40zM82 54L56 85L60 60z", "#FFFFFF", more='opacity=".42"')
        + path("M6 50L26 40L24 80z", "#BFE4FF", more='opacity=".34"')
        + "</g>"
        + path(d, stroke="#F4EEFF", width=2)
    )


def at(thing, scale=1.0):
    return group(thing, (44, 44), scale)


def rising(thing, colour):
    arrow = path("M0 -15L14 0H6V14H-6V0H-14z", down("#FFFFFF", "#BFF4C8"), "#1E5A3A", 2)
    return at(ticket(80, colour, "plus"), 0.9) + group(thing, (28, 58)) + group(arrow, (66, 26), 1.1)


THINGS = {
    **{number: at(thing) for number, thing in GOODS.items()},
    101000001: at(coin(70)),
    101000002: at(crystal(76)),
    101000003: at(orb(72)),
    101000005: at(scroll("#E8C4B4", "swords", "#8A2A3A")),
    101000006: at(medal(78, "#8A2A3A", RARITIES[2], "swords")),
    101000007: at(hearts(76)),
    101000012: at(ticket(84, "#3561C4", "skip")),
    101000014: rising(crystal(38), "#2F70B8"),
    101000015: rising(coin(34), "#A87A2E"),
    101000016: rising(orb(34), "#3A8A5A"),
    101000017: rising(glyph("present", "#FFFFFF", "#8A4A8E", 30, edge=INK, width=1), "#8A4A9E"),
    103000001: at(emblem("bell", "#7A5AC8", "hexagon", 80)),
    104000001: circle(44, 44, 42, round_(("#FFE69A", 0, 0.8), ("#FFE69A", 1, 0))) + at(
        brilliant(74, ("#FFD08A", "#FF9AB8", "#FFF0A8"))
    ),
    104000002: at(brilliant(74)),
    105000001: at(bell()),
    105000002: at(bell("#A8B4C8", "#5A3A2A")) + tag("swords", "#A8483C"),
    106000001: at(sack("#5A7AB8", "#F0CE82", glyph("compass", "#FFF3CC", "#3A5A9E", 30, (0, 14)))),
    106000002: at(sack("#C8384A", "#F0CE82", text(0, 26, "福", 30, "#FFF3CC", SERIF, edge="#6A1424", width=3))),
    107000001: at(stone()),
}
# Four powers, each caught in five ways
for number, (sign, colour) in enumerate(
    [("sword", "#E0604A"), ("wand", "#8A6AE8"), ("shield", "#4A90C8"), ("heal", "#4FB878")], 1
):
    for rank in range(1, 6):
        THINGS[102000000 + number * 100 + rank] = group(rarity_shape(rank, colour), (40, 42)) + tag(sign, colour)
    THINGS[103000200 + number] = at(medal(80, colour, RARITIES[3], sign))
# The six elements, small and large. The ids follow their order in the lists: fire, water, earth, wind, light, dark
for number, (sign, colour) in ELEMENTS.items():
    THINGS[103000101 + number * 10] = at(orb(58, colour, sign))
    rays = "".join(
        group(path("M0 -42L5 -30H-5z", shade(colour, 0.3), shade(colour, -0.6), 1.2), turn=a) for a in range(0, 360, 30)
    )
    THINGS[103000102 + number * 10] = at(rays + orb(62, colour, sign))
for who in PEOPLE:
    if who.id < 900000:
        THINGS[200000000 + who.id * 10] = piece(who)

DRAWINGS = [Picture(f"Icon/Item/{number}", (88, 88), body) for number, body in THINGS.items()]
