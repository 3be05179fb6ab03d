"""What the show of a draw is made of, and small signs of the gacha's screens. White ones are tinted."""
from kit.posters import *

atlas = Atlas("Show", scale=1.5)
WHITE = "#FFFFFF"
RAINBOW = ["#FF8FA8", "#FFC46B", "#FFF48A", "#8CF5B0", "#7FDCFF", "#B79BFF"]


def add(name, size, body):
    """A square with the origin in its middle."""
    atlas.add(name, (size, size), group(body, (size / 2, size / 2)))


def around(count, thing):
    return "".join(group(thing, turn=360 * i / count) for i in range(count))


def rays(colours, count=18, strength=0.6):
    def ray(colour, half):
        fading = round_((colour, 0, 1), (colour, 0.35, strength), (colour, 1, 0), at=(0, 0), radius=199, own=False)
        return path(f"M0 0L{-half} -199H{half}z", fading)

    return "".join(group(ray(colours[i % len(colours)], 9 if i % 2 else 21), turn=360 * i / count) for i in range(count))


def ring(r, width):
    return circle(0, 0, r, stroke=WHITE, width=width * 3.2, more='opacity=".2"') + circle(0, 0, r, stroke=WHITE, width=width)


def web(r, corners, leap):
    turn = 2 * math.pi * leap / corners
    return path(points([(r * math.sin(turn * i), -r * math.cos(turn * i)) for i in range(corners)]), stroke=WHITE, width=1.4)


def ball(light, middle, dark, swirl=""):
    glass = circle(0, 0, 36, round_((WHITE, 0), (light, 0.3), (middle, 0.72), (dark, 1), at=(0.42, 0.4), radius=0.62))
    return (glass + swirl + circle(0, 0, 36, stroke=light, width=1.6) + path(star(0, 0, 22, 4.5, 4), WHITE)
            + path("M-27 -10A29 29 0 0 1 -4 -29", stroke=WHITE, width=4, more='opacity=".85"')
            + path("M27 12A30 30 0 0 1 10 28", stroke=light, width=2.4, more='opacity=".8"'))


add("rays", 400, rays([WHITE]))
add("rainbow", 400, rays(["#FF5C9E", "#FFB02E", "#FFF04A", "#3CF5A0", "#3CD4FF", "#B070FF"], 24, 0.92))
SIGNS = ["M-4 6V-6H4M0 -6V6", "M-4 6L0 -6L4 6M-3 2H3", "M-4 -6H4L-4 6H4", "M0 -6V6M-4 -2L0 3L4 -2", "M-4 -6V6L4 0z"]
add("sigil", 400, ring(192, 2.6) + ring(184, 1) + ring(156, 1.8) + ring(70, 1.8) + ring(62, 0.8) + web(156, 7, 3) + web(62, 5, 2)
    + "".join(group(group(path(SIGNS[i * 3 % 5], stroke=WHITE, width=1.6), (0, -170)), turn=i * 360 / 42) for i in range(42))
    + around(7, circle(0, -118, 13, stroke=WHITE, width=1.4) + path(star(0, -118, 9, 2, 4), WHITE)))
add("halo", 300, ring(132, 1.4) + ring(124, 0.7) + around(8, path(star(0, -132, 15, 3, 4), WHITE)) + around(48, circle(0, -114, 1.3, WHITE)))
add("flare", 200, circle(0, 0, 46, round_((WHITE, 0), (WHITE, 0.3, 0.55), (WHITE, 1, 0))) + path(star(0, 0, 98, 5, 4), WHITE)
    + path(star(0, 0, 46, 5, 4, 45), WHITE, more='opacity=".75"'))
add("ball_1", 76, ball("#DDEBFF", "#7C9CDC", "#2C3F7E"))
add("ball_2", 76, ball("#FFF3BC", "#F0B638", "#8F5A10"))
add("ball_3", 76, ball(WHITE, "#E9C8FF", "#7A4BD0", circle(0, 0, 36, line(0, 0, 1, 1, *RAINBOW), more='opacity=".72"')))
add("star", 64, path(star(0, 2, 29, 14), "#2A1808", "#2A1808", 5) + path(star(0, 2, 28, 13.4), down("#FFFBE0", "#FFD84E", "#D8901C"), "#FFF3BC", 1.2)
    + path("M0 -26L7.9 -8.8L0 2L-26.6 -6.7L-7.9 -8.8z", WHITE, more='opacity=".45"'))
atlas.add("beam", (64, 128), rect(0, 0, 64, 128, fill=across((WHITE, 0, 0), (WHITE, 0.3, 0.25), (WHITE, 0.5, 1), (WHITE, 0.7, 0.25), (WHITE, 1, 0))))
EDGE = across(("#F3DDA4", 0, 0), ("#F3DDA4", 0.25), ("#F3DDA4", 0.75), ("#F3DDA4", 1, 0))
atlas.add("band", (320, 56), rect(0, 0, 320, 56, fill=across((INK, 0, 0), (INK, 0.22, 0.88), (INK, 0.78, 0.88), (INK, 1, 0)))
          + rect(0, 1, 320, 1.6, fill=EDGE) + rect(0, 53.4, 320, 1.6, fill=EDGE))
atlas.add("promise", (236, 26), path("M12 1H224L235 13L224 25H12L1 13z", down("#D0506A", "#7E1E36"), "#F3DDA4", 1.3))
atlas.add("can_evolve", (76, 20), rect(1, 1, 74, 18, 9, down("#5BC0A0", "#1A5546"), "#F3DDA4", 1.2) + text(38, 14.6, "進化可能", 12.5, edge="#0C2A22"))
atlas.add("new_friend", (280, 80), lettering(140, 50, "新しい仲間", 44) + rect(0, 68, 280, 2, fill=EDGE) + path(star(140, 69, 9, 2.4, 4), "#FFF3CC"))

DRAWINGS = [atlas]
