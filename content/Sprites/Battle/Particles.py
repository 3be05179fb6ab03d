"""What the battle's effects are made of. All but the load is white and grey, to be tinted; what has a
direction points up or left."""
from kit.form import *

atlas = Atlas("Particles", scale=1.5)
WHITE, GREY, EDGE = "#FFFFFF", "#B9B9B9", "#707070"
SOFT = [(WHITE, i / 8, (1 - i / 8) ** 1.8) for i in range(9)]


def add(name, size, body):
    """A square with the origin in its middle."""
    atlas.add(name, (size, size), group(body, (size / 2, size / 2)))


def solid(d, lit=""):
    return path(d, down(WHITE, GREY), EDGE, 2) + (path(lit, WHITE) if lit else "")


def around(count, thing):
    return "".join(group(thing, turn=360 * i / count) for i in range(count))


def fading(a, b, c, d):
    return line(a, b, c, d, (WHITE, 0, 1), (WHITE, 0.45, 0.8), (WHITE, 1, 0))


add("glow", 64, circle(0, 0, 32, round_(*SOFT)))
add("dusk", 64, rect(-32, -32, 64, 64, fill=round_((WHITE, 0.12, 0), (WHITE, 0.3, 0.5), (WHITE, 0.7, 0.9), (WHITE, 1, 1))))
add("orb", 48, circle(0, 0, 24, round_((WHITE, 0.55), (WHITE, 0.7, 0.55), (WHITE, 1, 0))))
add("ring", 128, circle(0, 0, 63, round_((WHITE, 0.66, 0), (WHITE, 0.9, 0.55), (WHITE, 0.95, 1), (WHITE, 1, 0))))
add("spark", 48, circle(0, 0, 14, round_(*SOFT)) + path(star(0, 0, 23, 4, 4), WHITE))
add("star", 40, solid(star(0, 1, 17)))
add("burst", 128, path(points([(r * math.sin(i * math.pi / 11), r * math.cos(i * math.pi / 11))
                               for i in range(22) for r in [17 if i % 2 else (62, 40, 54, 34, 47)[i // 2 % 5]]]),
                       round_((WHITE, 0.4), (WHITE, 1, 0.6))))
add("arc", 160, path("M52 -72C-40 -76 -104 0 -34 74C-62 10 -24 -52 52 -72z", fading(0, 1, 1, 0))
    + path("M40 -58C-20 -46 -44 6 -30 56C-34 6 -12 -38 40 -58z", fading(0, 1, 1, 0), more='opacity=".6"'))
add("streak", 64, path("M0 -31Q14 -14 0 31Q-14 -14 0 -31z", fading(0, 0, 0, 1)))
add("pillar", 96, "".join(path(f"M{-w} -48H{w}V40Q0 {42 + w / 4} {-w} 40z", fading(0, 1, 0, 0), more='opacity=".13"') for w in (46, 41, 35, 28, 21, 14, 7)))
add("flame", 64, path("M2 -31C6 -16 22 -8 21 10C20 36 -22 36 -21 10C-21 0 -14 -4 -13 -14C-8 -10 -7 -8 -6 -4C0 -12 -4 -20 2 -31z",
                      down((WHITE, 0, 0.7), (WHITE, 0.5), (WHITE, 1, 0.75))))
add("drop", 32, solid("M0 -14Q12 2 9 8Q0 20 -9 8Q-12 2 0 -14z", "M-5 3Q-5 9 -1 10Q-7 11 -5 3z"))
add("shard", 64, solid("M0 -30L15 4L7 30H-7L-15 4z", "M0 -27L-13 4L-6 28L-1 6z"))
add("rock", 48, solid("M-8 -19L12 -16L21 2L11 19L-12 18L-21 -2z", "M-7 -17L10 -14L2 -3L-18 -2z") + path("M2 -3L10 17", stroke=EDGE))
add("leaf", 32, solid("M0 -14Q15 -2 0 14Q-15 -2 0 -14z") + path("M0 -8V14", stroke=EDGE))
add("smoke", 64, "".join(circle(x, y, r, round_((WHITE, 0.4, 0.8), (WHITE, 1, 0)))
                         for x, y, r in ((-10, 6, 21), (11, 8, 20), (0, -10, 21), (-14, -8, 15), (15, -8, 15))))
add("bubble", 40, circle(0, 0, 17, round_((WHITE, 0.4, 0.45), (WHITE, 1, 0.95)), GREY, 1.6) + ellipse(-6, -7, 4, 3, WHITE))
BOLT = "M4 -62L-14 -30L10 -22L-12 8L12 16L-4 40L2 62"
add("bolt", 128, path(BOLT, stroke=WHITE, width=15, more='opacity=".3"') + path(BOLT, stroke=WHITE, width=5.5))
add("swirl", 128, around(3, path("M0 -60C44 -60 70 -16 48 28C54 -10 34 -48 0 -60z", fading(0, 0, 1, 1))
                         + path("M-30 -18C-14 -42 22 -38 32 -10C16 -30 -10 -32 -30 -18z", fading(0, 0, 1, 1))))
add("circle", 160, circle(0, 0, 78, round_((WHITE, 0.3, 0.05), (WHITE, 0.95, 0.3), (WHITE, 1, 0)))
    + "".join(circle(0, 0, r, stroke=WHITE, width=w) for r, w in ((74, 3.4), (58, 2), (28, 2)))
    + around(2, path(star(0, 0, 58, 29, 3), stroke=WHITE, width=2.2))
    + around(12, path("M-5 -62L0 -70L5 -62M13 -68V-60H20", stroke=WHITE, width=2)))
add("crack", 128, around(5, path("M0 0L-5 -18L3 -30L-4 -44L2 -62L1 -44L9 -30L2 -18L6 0z", WHITE)
                         + path("M0 0L14 -16L15 -28L27 -38L19 -26L19 -13z", WHITE)))
add("chevron", 40, solid("M0 -17L17 2H7V17H-7V2H-17z"))
add("cross", 32, solid("M-5 -14H5V-5H14V5H5V14H-5V5H-14V-5H-5z"))
add("skull", 64, solid("M-22 -4C-24 -36 24 -36 22 -4Q22 8 13 12V24H-13V12Q-22 8 -22 -4z")
    + path("M-16 -8L-3 -2Q-8 9 -15 2zM16 -8L3 -2Q8 9 15 2zM0 6L3 12H-3z", "#222222") + path("M-5 17V24M5 17V24", stroke=EDGE, width=2))
add("sleep", 40, solid("M-13 -15H13V-8L-3 8H13V15H-13V8L3 -8H-13z"))
add("silence", 64, solid("M-18 -18H18Q29 -18 29 -4T18 11H-2L-14 24L-12 11H-18Q-29 11 -29 -4T-18 -18z")
    + "".join(circle(x, -4, 4, "#333333") for x in (-13, 0, 13)))
HEXAGON = path(star(0, 0, 19, 19, 3), stroke=WHITE, width=1.6, more='opacity=".7"')
add("dome", 128, circle(0, 0, 61, round_((WHITE, 0.5, 0.08), (WHITE, 1, 0.7)), WHITE, 2.4) + HEXAGON + around(6, group(HEXAGON, (33, 0))))
add("arrow", 96, path("M-30 0H44", stroke=EDGE, width=5) + path("M-30 0H44", stroke=WHITE, width=2.4)
    + solid("M-46 0L-26 -8L-29 0L-26 8zM26 0L34 -8H46L39 0L46 8H34z"))
add("fangs", 96, "".join(solid(f"M{x - 9} {y}Q{x} {y - 8} {x + 9} {y}L{x} {y + h}z")
                         for x, y, h in ((-33, -10, 40), (-16, -20, 24), (0, -23, 22), (16, -20, 24), (33, -10, 40))))
add("feather", 40, solid("M0 -18Q13 -4 3 12L0 18L-3 12Q-11 -4 0 -18z"))
add("sword", 64, solid("M0 -30L7 -21V10H16V16H4V29H-4V16H-16V10H-7V-21z", "M0 -27L-5 -20V10H0z"))
add("shield", 64, solid("M0 -27Q10 -19 23 -20C25 8 14 22 0 29C-14 22 -25 8 -23 -20Q-10 -19 0 -27z", "M0 -21Q-8 -15 -18 -15C-19 6 -10 17 0 23z"))


def load():
    """Goods under a cloth, roped crosswise, from above: nobody gets past."""
    cloth, ink = "#B8A584", "#2A2030"
    hem = "M-39 -36Q-20 -43 0 -39Q22 -44 40 -35Q45 -16 41 2Q46 22 38 38Q18 44 -2 40Q-22 45 -40 37Q-45 18 -41 0Q-46 -20 -39 -36z"
    folds_ = [[(side * 4, up * 4), (side * 20, up * 25), (side * 36, up * 34)] for side in (-1, 1) for up in (-1, 1)]
    sacks = "".join(
        ellipse(x, y, 20, 17, round_((shade(cloth, 0.5), 0, 0.8), (cloth, 1, 0), at=(0.4, 0.32)))
        for x, y in ((-18, -17), (20, -18), (-19, 18), (19, 19))
    )
    rope = path("M-41 -37L41 38M41 -36L-41 37", stroke=ink, width=11) + path(
        "M-41 -37L41 38M41 -36L-41 37", stroke="#A8442E", width=6.5
    )
    twist = path("M-41 -37L41 38M41 -36L-41 37", stroke="#F0A880", width=2, more='stroke-dasharray="3 5"')
    knot = circle(0, 0, 9, "#A8442E", ink, 2.4) + path("M-5 -3Q0 2 5 -3M-4 4Q0 0 4 4", stroke="#F0A880", width=1.8)
    ground = path(hem, ink, more='transform="translate(3 5)" opacity=".5"')
    return ground + path(
        hem, down(shade(cloth, 0.12), shade(cloth, -0.3)), ink, 2.6
    ) + sacks + folds(folds_, cloth, 3) + rope + twist + knot


add("load", 96, load())
add("miss", 96, text(0, 11, "MISS", 32, WHITE, edge="#26305A", width=6))
add("plate", 96, rect(-45, -45, 90, 90, 9, round_((WHITE, 0.3, 0.2), (WHITE, 1, 0.62), radius=0.7), WHITE, 3))

DRAWINGS = [atlas]
