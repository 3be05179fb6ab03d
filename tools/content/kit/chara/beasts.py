"""Those who are no people. Each stands in 400 x 400 with its feet on the lower edge, and looks to the left or at us."""
from dataclasses import dataclass
from typing import Callable

from kit.chara.stag import stag
from kit.form import *


def _eye(x, y, r, colour, more=""):
    return circle(x, y, r * 3.4, round_((colour, 0, 0.85), (colour, 1, 0))) + ellipse(
        x, y, r * 1.25, r * 0.8, "#FFFFFF", more
    )


def wolf():
    fur, ink = "#2A2740", "#0E0C1A"
    mist = lambda x, y, r: circle(x, y, r, round_(("#6A5AA8", 0, 0.34), ("#6A5AA8", 1, 0)))
    tail = volume(tube([(318, 206), (368, 196), (388, 136), (362, 72)], [30, 60, 46, 0]), fur, edge=ink)

    def leg(knots, widths, tone):
        x, y = knots[-1]
        paw = f"M{x + 12} {y - 8}V398H{x - 30}Q{x - 36} 388 {x - 24} 384L{x - 12} {y - 8}z"
        claws = path(f"M{x - 27} 397l3 -7M{x - 18} 398l3 -7M{x - 9} 398l2 -7", stroke="#6A5AA8", width=2)
        return volume(tube(knots, widths, 12), tone, edge=ink, width=2) + volume(paw, tone, edge=ink, width=2) + claws

    far = leg([(150, 226), (132, 290), (116, 336), (96, 380)], [60, 38, 24, 21], shade(fur, -0.35)) + leg(
        [(286, 220), (262, 292), (300, 344), (276, 382)], [76, 48, 23, 19], shade(fur, -0.35)
    )
    body = leg([(306, 222), (296, 288), (346, 340), (326, 382)], [92, 60, 25, 20], fur) + volume(
        (
            "M112 186C126 134 190 134 232 152C276 158 332 166 346 206C354 240 336 262 312 262C280 252 250 250 226 268"
            "C206 300 180 314 158 306C126 290 108 240 112 186z"
        ),
        fur,
        "M112 240C160 300 220 262 260 250C300 246 340 240 350 226V330H100z",
        "M150 146C200 140 300 160 336 196C290 176 200 164 150 176z",
        edge=ink,
        width=2.4,
    )
    body += leg([(190, 192), (176, 244), (186, 298), (178, 344), (172, 382)], [0, 66, 42, 25, 22], fur)
    body += path("M318 214Q306 246 288 262M196 250Q206 276 200 296", stroke=ink, width=2, more='opacity=".6"')
    mane = "".join(
        path(
            tube(
                [
                    (128 + i * 20, 186 + i * 2),
                    (148 + i * 21, 146 + i * 4),
                    (176 + i * 22, 116 + i * 7),
                    (226 + i * 22, 104 + i * 12),
                ],
                [0, 34, 26, 0],
            ),
            mix(fur, "#5A4E90", i % 3 * 0.22),
            ink,
            1.6,
        )
        for i in range(7)
    )
    chest = "".join(
        path(
            tube(
                [
                    (130 + i * 14, 186 + i * 4),
                    (116 + i * 15, 222 + i * 7),
                    (114 + i * 16, 252 + i * 7),
                    (126 + i * 18, 286 + i * 6),
                ],
                [0, 26, 20, 0],
            ),
            mix(fur, "#5A4E90", 0.2 + i * 0.1),
            ink,
            1.4,
        )
        for i in range(4)
    )
    head = volume(
        (
            "M176 148L196 78L150 112L128 66L112 122C88 130 70 148 56 172L20 190C16 200 20 208 30 210L82 216C120 226 160"
            " 210 176 148z"
        ),
        fur,
        "M40 206C90 200 140 200 172 160L170 230H40z",
        "M126 76L120 118L138 112zM60 172L104 140L120 150z",
        edge=ink,
        width=2.4,
    )
    jaw = volume("M34 212L92 216C96 232 84 240 66 238z", shade(fur, -0.2), edge=ink) + path(
        "M38 211l5 10l5 -9M54 213l5 11l5 -10M72 214l5 10l5 -9", "#F4F0FF", ink, 0.8
    )
    return (
        mist(340, 110, 90)
        + tail
        + far
        + body
        + chest
        + mane
        + mist(230, 120, 80)
        + head
        + jaw
        + ellipse(24, 193, 7, 5, ink)
        + _eye(92, 160, 8, "#E8F0FF", 'transform="rotate(-24 92 160)"')
        + mist(120, 380, 70)
        + mist(300, 386, 80)
    )


def moth():
    pale, ink = "#D8D4CA", "#5A5264"
    ring = (
        lambda x, y, r, tone: circle(x, y, r, "#4A3A5E", ink, 1.5)
        + circle(x, y, r * 0.74, tone)
        + circle(x, y, r * 0.46, "#1E1830")
        + circle(x - r * 0.16, y - r * 0.18, r * 0.13, "#FFFFFF")
    )
    upper = volume(
        "M190 150C150 70 70 20 12 40C0 90 20 170 70 196C110 214 160 206 190 180z",
        pale,
        "M20 120C60 200 130 210 190 180L190 240H0z",
        "M60 44C110 50 160 100 184 146C140 100 100 70 40 60z",
        edge=ink,
        width=2,
    )
    lower = volume(
        "M190 186C140 200 80 220 66 276C70 320 120 336 150 310C176 286 190 240 194 210z",
        shade(pale, -0.12),
        "M70 280C120 330 170 280 194 220L194 340H60z",
        edge=ink,
        width=2,
    )
    veins = path(
        "M186 162Q110 110 30 70M186 172Q110 160 34 150M184 196Q130 230 92 300",
        stroke=ink,
        width=1.3,
        more='opacity=".5"',
    ) + path("M14 44Q4 100 46 176", stroke="#F0B05A", width=6, more='opacity=".8"')
    wing = lower + upper + veins + ring(84, 112, 31, "#F0A83E") + ring(118, 268, 20, "#7AB0D8")
    feeler = "".join(
        path(f"M{196 - i * 8} {116 - i * 9}l-15 -4M{196 - i * 8} {116 - i * 9}l-2 -15", stroke="#A89A8A", width=3)
        for i in range(8)
    ) + path("M198 120Q170 90 134 46", stroke="#8A7C70", width=4)
    twice = lambda part: part + f'<g transform="translate(400 0) scale(-1 1)">{part}</g>'
    body = volume(
        "M178 190C172 240 182 300 200 330C218 300 228 240 222 190z", "#B8A898", "M204 180V330H230V180z", edge=ink
    ) + path("M178 220Q200 230 222 220M180 248Q200 258 220 248M185 276Q200 284 215 276", stroke=ink, width=2.4)
    ruff = "".join(
        path(
            f"M0 0C-10 14 -8 30 0 40C8 30 10 14 0 0z",
            "#F4EEE2",
            ink,
            1.2,
            f'transform="translate({200 + 9 * i} {154 + abs(i) * -2}) rotate({-i * 13})"',
        )
        for i in range(-4, 5)
    )
    head = circle(200, 142, 25, "#C8BAAA", ink, 1.8) + "".join(
        ellipse(x, 140, 12, 15, round_("#6A4A8E", "#1A1428", at=(0.35, 0.3)), f'stroke="{ink}" stroke-width="1.5"')
        + circle(x - 4, 134, 3, "#FFFFFF")
        for x in (186, 214)
    )
    glow = circle(200, 250, 190, round_(("#FFD27A", 0, 0.35), ("#FFD27A", 1, 0)))
    return group(glow + twice(wing) + twice(feeler) + body + ruff + head, (0, 10))


def lantern():
    ink = "#1E2A4A"
    fire = lambda grow, tone: path(
        tube(
            [(200, 96), (204, 210), (186, 280), (214, 330), (262, 372)], [w * grow for w in (60, 160, 118, 70, 0)], 12
        ),
        tone,
    )
    tongues = "".join(
        path(tube(way, [46, 34, 0]), down("#BFF0FF", "#3A7AE0"), more='opacity=".85"')
        for way in (
            [(150, 210), (106, 260), (112, 320)],
            [(256, 210), (298, 240), (306, 300)],
            [(170, 280), (140, 320), (156, 368)],
        )
    )
    roof = volume(
        "M200 26L212 48C250 64 296 92 330 124C290 148 110 148 70 124C104 92 150 64 188 48z",
        "#6A5A52",
        "M206 30C240 80 250 110 256 150H340V60z",
        "M120 100Q170 66 196 56L160 110z",
        edge="#2A201E",
        width=2.4,
    )
    moss = path(
        (
            "M80 122C96 104 112 106 120 100C132 108 146 104 154 116C130 132 100 134 80 122zM250 70C268 80 290 92 300"
            " 106C284 110 262 96 250 70z"
        ),
        "#5F8A4A",
        "#2E4A26",
        1.3,
    )
    face = (
        ellipse(172, 196, 14, 21, ink)
        + ellipse(226, 196, 14, 21, ink)
        + path("M184 236Q198 228 214 238Q208 262 198 262Q188 260 184 236z", ink)
    )
    ring = circle(200, 18, 12, stroke="#2A201E", width=8) + circle(200, 18, 12, stroke="#A8906A", width=4)
    return (
        circle(200, 230, 190, round_(("#5AB0FF", 0, 0.6), ("#5AB0FF", 1, 0)))
        + tongues
        + fire(1.08, "#2E62C8")
        + fire(1, down("#E8FCFF", "#8AD4FF", "#3A7AE0"))
        + fire(0.62, round_(("#FFFFFF", 0, 0.9), ("#FFFFFF", 1, 0)))
        + face
        + roof
        + moss
        + ring
        + "".join(
            path(f"M{x} 130V{y}", stroke="#2A201E", width=4)
            + path(f"M{x - 6} {y}H{x + 6}L{x} {y + 22}z", "#B8303E", "#2A201E", 1.4)
            for x, y in ((92, 160), (308, 160))
        )
    )


def tanuki():
    fur, ink, cream = "#8E6238", "#3A2414", "#F0DDB8"
    brush = tube([(262, 350), (326, 350), (366, 296), (362, 236), (334, 206)], [40, 76, 78, 50, 0], 10)
    rings = "M300 300Q350 340 352 400M318 258Q366 290 400 330M330 216Q366 236 400 244"
    rings = path(rings, stroke=ink, width=15, more='opacity=".6"')
    tail = volume(brush, fur, edge=ink, width=2.2) + f"<g {clip(path(brush, '#000'))}>{rings}</g>"
    ear = circle(-58, -58, 24, fur, ink, 2.2) + circle(-58, -56, 13, "#3A2414")
    feet = "".join(
        volume(f"M{x - 34} 396C{x - 36} 366 {x + 30} 366 {x + 32} 396z", "#4A3220", edge=ink) for x in (156, 246)
    )
    body = (
        volume(
            "M110 330C96 230 150 190 200 190C250 190 304 230 290 330C284 380 240 392 200 392C160 392 116 380 110 330z",
            fur,
            "M220 190C270 250 250 340 230 400H310V190z",
            edge=ink,
            width=2.4,
        )
        + ellipse(200, 312, 66, 70, cream, f'stroke="{ink}" stroke-width="1.6"')
        + path("M196 340q4 6 8 0", stroke=ink, width=3)
    )
    face = volume(
        "M-84 10C-84 -44 -50 -72 0 -72C50 -72 84 -44 84 10C70 46 36 62 0 62C-36 62 -70 46 -84 10z",
        fur,
        "M20 -72C70 -30 50 30 30 64H90V-72z",
        edge=ink,
        width=2.4,
    )
    marks = (
        path(
            "M-74 14C-66 -20 -34 -24 -12 -6C-14 24 -44 38 -74 14zM74 14C66 -20 34 -24 12 -6C14 24 44 38 74 14z",
            "#3A2414",
        )
        + ellipse(0, 30, 34, 25, cream)
        + path("M-20 -30Q-34 -44 -50 -32M20 -30Q34 -44 50 -32", stroke=cream, width=7)
    )
    features = (
        path("M-50 8Q-38 -8 -24 8M24 8Q38 -8 50 8", stroke="#FFFFFF", width=4.4)
        + ellipse(0, 18, 10, 7, ink)
        + path("M0 24V32M-18 32Q-8 44 0 33Q8 44 18 32", stroke=ink, width=3)
    )
    leaf = volume(
        "M-70 -52C-50 -104 20 -122 74 -86C62 -50 0 -30 -70 -52z", "#6FA84A", "M-60 -54Q10 -60 70 -84L60 -30H-60z"
    ) + path("M-70 -52Q0 -66 74 -86M-20 -60L-8 -92M14 -68L30 -96", stroke="#2E5A2A", width=2.4)
    arm = volume(tube([(150, 236), (92, 270), (70, 312)], [44, 44, 34]), fur, edge=ink, width=2)
    bottle = (
        volume(
            "M52 322C30 330 26 390 54 394H86C114 390 110 330 88 322L84 304H56z",
            "#F4EEE2",
            "M74 300H120V400H74z",
            edge=ink,
        )
        + circle(70, 360, 17, "#2E3A78") + circle(70, 360, 11, "#F4EEE2") + circle(70, 360, 6, "#2E3A78")
        + volume("M58 296H82V306H58z", "#B87A44")
    )
    coins = (
        volume(tube([(250, 236), (312, 268), (330, 226)], [44, 40, 32]), fur, edge=ink, width=2)
        + circle(326, 212, 20, "#F0C04A", "#7A5414", 2)
        + rect(319, 205, 14, 14, 1, "#7A5414")
    )
    return (
        tail + feet + arm + coins + body + bottle + group(ear + flip(ear) + face + marks + features + leaf, (200, 160))
    )


def mushroom():
    ink = "#5A1A1E"
    stem = volume(
        "M146 210C150 270 120 330 128 378Q200 410 272 378C280 330 250 270 254 210z",
        "#F6EBD4",
        "M214 200C220 280 230 330 214 400H290V200z",
        edge="#7A6248",
        width=2.4,
    )
    gills = path("M40 186Q200 260 360 186Q330 240 200 244Q70 240 40 186z", "#E8D4B4", "#7A6248", 2) + path(
        "M90 208L140 226M130 218L164 234M270 218L236 234M310 208L260 226M170 226L180 240M230 226L220 240",
        stroke="#B89A74",
        width=2,
    )
    cap = volume(
        "M24 180C30 80 110 16 200 16C290 16 370 80 376 180C340 220 60 220 24 180z",
        "#D8383A",
        "M230 10C330 80 320 160 290 230H390V10z",
        "M70 130C90 80 130 50 170 40C120 80 100 110 96 150z",
        edge=ink,
        width=2.6,
    )
    spots = "".join(
        ellipse(x, y, rx, ry, "#FFF8EC", f'stroke="{ink}" stroke-width="1.4"')
        for x, y, rx, ry in [
            (120, 96, 27, 22),
            (212, 60, 30, 20),
            (296, 116, 26, 24),
            (196, 138, 24, 19),
            (70, 160, 18, 14),
            (262, 178, 16, 10),
            (338, 170, 14, 15),
        ]
    )
    face = (
        "".join(ellipse(x, 282, 9, 13, "#2A1A1E") + circle(x - 3, 277, 3.4, "#FFFFFF") for x in (172, 228))
        + ellipse(156, 302, 12, 7, "#F08A8A", 'opacity=".6"')
        + ellipse(244, 302, 12, 7, "#F08A8A", 'opacity=".6"')
        + path("M186 306Q200 298 214 306Q212 334 200 334Q188 334 186 306z", "#8E2F3F", "#2A1A1E", 2)
    )
    arm = volume(tube([(140, 306), (104, 300), (86, 272)], [20, 26, 24]), "#F6EBD4", edge="#7A6248")
    notes = "".join(
        path(f"M{x} {y}V{y - 34}L{x + 18} {y - 40}V{y - 8}", stroke="#7AE0A0", width=4)
        + ellipse(x - 6, y, 8, 6, "#7AE0A0")
        + ellipse(x + 12, y - 7, 8, 6, "#7AE0A0")
        for x, y in ((40, 270), (344, 290))
    )
    small = group(
        volume("M-16 0Q-12 30 -18 44H18Q12 30 16 0z", "#F6EBD4", edge="#7A6248")
        + volume("M-40 4C-36 -36 36 -36 40 4Q0 18 -40 4z", "#E8923A", edge="#6A3414")
        + circle(-12, -12, 6, "#FFF8EC")
        + circle(14, -8, 5, "#FFF8EC"),
        (316, 352),
        1.05,
    )
    return (
        small
        + arm
        + f'<g transform="translate(400 0) scale(-1 1)">{arm}</g>'
        + stem
        + gills
        + cap
        + spots
        + face
        + notes
    )


def whale():
    skin, ink = "#22408E", "#0A1436"
    tail = volume(
        "M318 214C350 190 356 150 330 110C366 116 384 140 386 168C398 150 400 140 398 120C410 170 390 220 340 250z",
        skin,
        edge=ink,
        width=2.4,
    )
    body = volume(
        "M14 210C20 130 110 84 200 100C270 112 320 160 352 214C340 270 280 320 190 326C90 330 10 290 14 210z",
        skin,
        "M20 240C120 300 270 300 350 210V340H0z",
        "M60 140C120 104 200 106 260 140C200 124 120 130 60 160z",
        edge=ink,
        width=2.6,
        fill=down("#3A68C8", skin, "#142458"),
    )
    belly = path(
        "M22 246C70 300 190 320 280 276C240 320 100 340 44 290C30 276 24 262 22 246z", "#8AB4E0", ink, 1.6
    ) + "".join(
        path(
            (
                f"M{50 + i * 26} {276 + 9 * math.sin(i * 0.5):.0f}Q{90 + i * 25} {304 - i * 2} {130 + i * 22} {312 - i * 6}"
            ),
            stroke="#3A68A8",
            width=2.4,
        )
        for i in range(6)
    )
    mane = "".join(
        path(
            (
                f"M{x} {y}C{x + 6} {y - 50} {x + 60} {y - 62} {x + 74} {y - 30}C{x + 56} {y - 40} {x + 44} {y - 24} {x + 50} {y + 6}z"
            ),
            down("#CFF4FF", "#4A9AE0"),
            ink,
            1.8,
        )
        for x, y in ((64, 130), (120, 110), (178, 106), (232, 126), (278, 162))
    )
    scales = "".join(
        circle(x, y, r, round_(("#FFFFFF", 0, 0), ("#BFE8FF", 0.7, 0.25), ("#FFFFFF", 1, 0.9)))
        for x, y, r in [
            (200, 180, 15),
            (232, 206, 12),
            (262, 186, 10),
            (250, 238, 14),
            (288, 222, 11),
            (216, 250, 10),
            (180, 216, 9),
            (306, 200, 7),
        ]
    )
    eyes = "".join(
        ellipse(x, y, r * 1.25, r, "#FFF3B0", f'stroke="{ink}" stroke-width="1.6"')
        + ellipse(x - r * 0.2, y, r * 0.34, r * 0.82, ink)
        for x, y, r in [
            (92, 196, 17),
            (130, 168, 10),
            (54, 182, 9),
            (128, 216, 8),
            (66, 222, 7),
            (160, 190, 7),
            (98, 156, 7),
            (152, 150, 6),
        ]
    )
    fin = volume(
        "M146 272C146 326 190 366 240 372C234 330 226 300 208 268Q176 246 146 272z",
        shade(skin, -0.1),
        edge=ink,
        width=2.2,
    )
    foam = "".join(
        circle(x, y, r, round_(("#FFFFFF", 0, 0.1), ("#BFE8FF", 0.75, 0.35), ("#FFFFFF", 1, 0.9)))
        for x, y, r in [(40, 90, 16), (20, 130, 9), (330, 320, 18), (300, 356, 10), (90, 360, 14), (60, 60, 8)]
    )
    return (
        circle(190, 220, 200, round_(("#4A7AE0", 0, 0.5), ("#4A7AE0", 1, 0)))
        + tail
        + mane
        + body
        + belly
        + path("M16 236Q60 262 120 248", stroke=ink, width=3.4)
        + scales
        + eyes
        + fin
        + foam
    )


@dataclass(frozen=True)
class Beast:
    id: int
    name: str
    draw: Callable
    face: tuple  # where it looks from, and how large that part is
    cloth: str  # colours behind it
    second: str
    element: str  # as its sign is called


BEASTS = [
    Beast(1000001000, "影狼", wolf, (112, 150, 170), "#5A4E90", "#26224A", "dark"),
    Beast(1000002000, "灯喰い蛾", moth, (200, 176, 330), "#B89A6A", "#4A3A5E", "wind"),
    Beast(1000005000, "沼灯籠", lantern, (200, 170, 270), "#3A6A8E", "#1E3A4A", "water"),
    Beast(1000006000, "夜市の化け狸", tanuki, (200, 140, 210), "#C8843E", "#5A3A5E", "earth"),
    Beast(1000009000, "鳴き茸", mushroom, (200, 210, 330), "#7AA85A", "#3A5A3E", "earth"),
    Beast(1000012000, "鯨の悪い夢", whale, (168, 206, 330), "#3A5AA8", "#141E4A", "water"),
    Beast(1000013000, "硝子の森の主", stag, (112, 126, 200), "#8A9AE0", "#3A3A7E", "light"),
]
