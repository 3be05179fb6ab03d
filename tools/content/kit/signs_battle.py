"""Signs of weapons, ailments and elements."""
from kit.sign import *

# ---- weapons and war


@sign("sword")
def _(f, k):
    return group(
        path("M0 -11.5L2.1 -8.6V4H-2.1V-8.6z", f)
        + path("M0 -11.5V4H-2.1V-8.6z", k, more='opacity=".35"')
        + path("M-5.6 3.6Q0 5.6 5.6 3.6L5.9 6Q0 7.6 -5.9 6z", f)
        + rect(-1.2, 6, 2.4, 4, 0.6, k)
        + circle(0, 10.7, 1.7, f),
        turn=40,
    )


@sign("swords")
def _(f, k):
    return "".join(
        group(
            path("M0 -12.5L1.9 -9.7V4.4H-1.9V-9.7z", f)
            + path("M0 -12.5V4.4H-1.9V-9.7z", k, more='opacity=".35"')
            + path("M-4.8 4H4.8V6.2H-4.8z", f)
            + rect(-1.1, 6, 2.2, 3.8, 0.5, k)
            + circle(0, 10.3, 1.5, f),
            turn=t,
        )
        for t in (-42, 42)
    )


@sign("shield")
def _(f, k):
    return (
        path("M0 -11Q5 -8 9.6 -8.4Q10.4 6 0 11.4Q-10.4 6 -9.6 -8.4Q-5 -8 0 -11z", f)
        + path("M0 -8.2Q4 -6 7.2 -6.1Q7.4 4.6 0 8.6z", k, more='opacity=".4"')
        + path("M0 -4.6L2.6 -.6L0 3.8L-2.6 -.6z", f)
    )


@sign("ward")  # a shield with a star: magic defence
def _(f, k):
    return (
        path("M0 -11Q5 -8 9.6 -8.4Q10.4 6 0 11.4Q-10.4 6 -9.6 -8.4Q-5 -8 0 -11z", f)
        + path("M0 -8.4Q4 -6.2 7.4 -6.2Q7.4 4.6 0 8.8Q-7.4 4.6 -7.4 -6.2Q-4 -6.2 0 -8.4z", k, more='opacity=".75"')
        + path(star(0, -0.4, 6.4, 1.9, 4), f)
    )


@sign("spellblade")
def _(f, k):
    return SIGNS["sword"](f, k) + path(star(-6.4, -5, 4.2, 0.9, 4), f) + path(star(7.4, 6.6, 3.4, 0.8, 4), f)


@sign("staff")
def _(f, k):
    return group(
        rect(-1.1, -5, 2.2, 16.6, 1, f)
        + path("M-4.6 -7.4Q-5.4 -2.4 0 -1.6Q5.4 -2.4 4.6 -7.4Q3 -4.4 0 -4.4Q-3 -4.4 -4.6 -7.4z", f)
        + circle(0, -8.6, 3.3, f)
        + circle(0, -8.6, 1.9, k, more='opacity=".5"')
        + rect(-1.8, 1, 3.6, 1.5, 0.5, k, more='opacity=".6"'),
        turn=28,
    )


@sign("wand")  # a staff among sparks
def _(f, k):
    return (
        group(
            rect(-1, -4, 2, 14, 1, f)
            + path(star(0, -6.4, 5, 2.2, 5), f)
            + circle(0, -6.2, 1.4, k, more='opacity=".5"'),
            (-1, 1),
            turn=32,
        )
        + path(star(-7, -6, 3.6, 0.8, 4), f)
        + path(star(8, 6, 3, 0.7, 4), f)
    )


@sign("bow")
def _(f, k):
    return group(
        stroke("M-4 -11Q7.4 -7.4 6.2 0Q7.4 7.4 -4 11", f, 2.3)
        + stroke("M-4 -11L-6.4 0L-4 11", f, 0.8)
        + stroke("M-9 0H9.4", f, 1.5)
        + path("M12 0L7.6 -2.8L8.8 0L7.6 2.8z", f)
        + stroke("M-9.6 -2.2L-7.4 0L-9.6 2.2", f, 1.3),
        turn=-38,
    )


@sign("spear")
def _(f, k):
    return group(
        rect(-0.9, -5, 1.8, 17, 0.8, f)
        + path("M0 -12.6Q3.8 -7.4 2.6 -3.6L0 -2.6L-2.6 -3.6Q-3.8 -7.4 0 -12.6z", f)
        + path("M0 -11V-3L-2.2 -4Q-2.8 -7.4 0 -11z", k, more='opacity=".4"')
        + path("M-2.8 -1.6H2.8L1.6 .6H-1.6z", k, more='opacity=".7"'),
        turn=40,
    )


@sign("dagger")
def _(f, k):
    return group(
        path("M0 -10.6Q3.4 -5 2.4 2H-2.4Q-3.4 -5 0 -10.6z", f)
        + path("M0 -9V2H-2.4Q-3 -5 0 -9z", k, more='opacity=".4"')
        + path("M-5 2Q0 3.4 5 2L4.4 4.4Q0 5.4 -4.4 4.4z", f)
        + rect(-1.3, 4.6, 2.6, 4.6, 0.8, k)
        + circle(0, 10, 1.7, f),
        turn=40,
    )


@sign("armor")
def _(f, k):
    return (
        path(
            (
                "M-4 -10Q0 -6.4 4 -10L9.4 -7.4Q10.6 -4.4 9.6 -1.6L7.2 -2.4Q7.8 4.4 6.4 9.6Q0 12 -6.4 9.6Q-7.8 4.4 -7.2"
                " -2.4L-9.6 -1.6Q-10.6 -4.4 -9.4 -7.4z"
            ),
            f,
        )
        + stroke("M0 -6.6V10", k, 1)
        + stroke("M-6.6 .8Q-3 3.6 0 .8Q3 3.6 6.6 .8M-6.8 5.4Q0 8 6.8 5.4", k, 1.1)
    )


@sign("ring")
def _(f, k):
    return (
        path("M0 -3.4A7.4 7.4 0 1 1 -.01 -3.4M0 -.8A4.8 4.8 0 1 0 .01 -.8z", f, more='fill-rule="evenodd"')
        + path("M-3.6 -11.4H3.6L5.6 -8.6L0 -2.6L-5.6 -8.6z", f)
        + path("M-5.6 -8.6H5.6L0 -2.6z", k, more='opacity=".4"')
        + stroke("M-2 -8.6L0 -3M2 -8.6L0 -3", f, 0.6)
    )


@sign("ore")  # what arms are evolved with
def _(f, k):
    return (
        path("M-10 7L-7.4 -2L-2.6 1.4L-1 -10.6L4.2 -5.4L4.6 1L9 -1.6L10.4 7Q0 11.6 -10 7z", f)
        + path("M-1 -10.6L.6 9.2L-2.6 1.4zM4.2 -5.4L4.6 1L3.4 9L.6 9.2z", k, more='opacity=".45"')
        + path("M9 -1.6L7.4 8L10.4 7z", k, more='opacity=".45"')
    )


@sign("banner")
def _(f, k):
    return (
        rect(-9.4, -11.6, 2, 23.2, 1, f)
        + path("M-7 -10Q0 -12 9.6 -9.6L7 -3.4L9.6 3Q0 .6 -7 2.6z", f)
        + path(star(0, -3.8, 4.4), k, more='opacity=".8"')
    )


@sign("horn")  # support
def _(f, k):
    return (
        path("M-10.4 -1.6Q-2 0 4.4 -8.4L8.4 -10.6Q11.6 -2 8.4 6.4L4.4 4.6Q-.6 2.4 -6 4.4L-9.4 4z", f)
        + ellipse(7.6, -2.2, 2, 6.6, k, 'opacity=".5"')
        + path("M-5 4.6L-3.2 10.8H.2L-1 3.4z", f)
        + stroke("M-3.6 -.4L-3 3.6", k, 1.2)
    )


@sign("crown")
def _(f, k):
    return (
        path("M-10.4 -5.4L-5 -.6L0 -9L5 -.6L10.4 -5.4L8.2 7H-8.2z", f)
        + rect(-8.2, 8, 16.4, 2.4, 0.8, f)
        + circle(-10.4, -6.4, 1.6, f)
        + circle(0, -10, 1.7, f)
        + circle(10.4, -6.4, 1.6, f)
        + path("M0 -.8L2 2.4L0 5.6L-2 2.4z", k, more='opacity=".7"')
    )


@sign("trophy")
def _(f, k):
    return (
        path("M-6.6 -10.6H6.6Q7 1.4 1.6 3.4V6.6H5V10.6H-5V6.6H-1.6V3.4Q-7 1.4 -6.6 -10.6z", f)
        + stroke("M-6.6 -8H-10.2Q-10.6 -1.4 -5 .4M6.6 -8H10.2Q10.6 -1.4 5 .4", f, 1.9)
        + path(star(0, -4.6, 3.8), k, more='opacity=".7"')
    )


@sign("target")
def _(f, k):
    return (
        circle(0, 0, 8, stroke=f, width=2.2)
        + circle(0, 0, 3, f)
        + stroke("M0 -11.4V-5.6M0 11.4V5.6M-11.4 0H-5.6M11.4 0H5.6", f, 2.2)
    )


@sign("bomb")
def _(f, k):
    return (
        circle(-1.4, 2.6, 8, f)
        + ellipse(-4.4, -0.6, 2.4, 1.6, "#FFFFFF", 'opacity=".75" transform="rotate(-35 -4.4 -.6)"')
        + group(rect(-2.4, -2, 4.8, 3.2, 0.6, f), (4.2, -4.2), turn=45)
        + stroke("M5.6 -5.6Q8 -9 10.2 -6.6", f, 1.4)
        + path(star(10, -8, 3.4, 1.1, 4), f)
    )


# ---- life, ailments


@sign("heart")
def _(f, k):
    return path(
        "M0 10.4C-14 .6 -11 -9.4 -5.4 -9.4C-2.4 -9.4 -.8 -7.4 0 -5.6C.8 -7.4 2.4 -9.4 5.4 -9.4C11 -9.4 14 .6 0 10.4z", f
    ) + path("M-7.6 -2.4Q-7.4 -6 -4.6 -6.4", stroke="#FFFFFF", width=1.7, more='opacity=".8"')


@sign("heal")
def _(f, k):
    return path("M-3.4 -10.4H3.4V-3.4H10.4V3.4H3.4V10.4H-3.4V3.4H-10.4V-3.4H-3.4z", f, f, 1.2)


@sign("leaf")
def _(f, k):
    return path("M-9.4 9.6Q-12 -8 10.6 -10.4Q11 8 -5 7.4z", f) + stroke(
        "M-9.8 11Q-5 1 5 -5.2M-4.8 3.4L-4.6 -2.2M-.8 -.6L4.6 .8", k, 1.2
    )


@sign("wing")
def _(f, k):
    return path(
        (
            "M-10.4 8.6Q-9 -8 10.8 -10.4Q9.4 -6.6 6.6 -5.2L9.4 -5.4Q7.4 -1.2 4 -.2L6.8 0Q4.4 4 .4 4.4L2.6 5.4Q-2 9.6"
            " -10.4 8.6z"
        ),
        f,
    ) + stroke("M-7 5.4Q-4 -3 4.6 -6.4M-4 5.4Q-1.4 .8 3 -1", k, 1)


@sign("boot")
def _(f, k):
    return (
        path("M-6.6 -10.8H2.4L1.8 -1Q2.6 2.4 7.8 3.4Q10.6 4.4 10.4 8H-7.4Q-5.8 -1.4 -6.6 -10.8z", f)
        + rect(-7.6, 8.6, 18.2, 2.2, 0.7, f)
        + stroke("M-6.2 -7.4H2M-1.6 1H2M-.6 4L3.4 2.6", k, 1.2)
    )


@sign("drop")
def _(f, k):
    return path("M0 -11.4Q8.4 -1 7.6 4Q6.8 10.8 0 10.8Q-6.8 10.8 -7.6 4Q-8.4 -1 0 -11.4z", f) + path(
        "M-4 3.4Q-3.6 7 -.6 7.6", stroke="#FFFFFF", width=1.7, more='opacity=".8"'
    )


@sign("drops")
def _(f, k):
    d = "M0 -6Q4.6 -.6 4.2 2.4Q3.6 6 0 6Q-3.6 6 -4.2 2.4Q-4.6 -.6 0 -6z"
    return group(path(d, f), (-5, 3.6), 1.1) + group(path(d, f), (5.4, 5), 0.85) + group(path(d, f), (3, -5.6), 0.8)


@sign("poison")
def _(f, k):
    return (
        path("M-2.6 -10.8H2.6V-5Q9.4 -2 9 4Q8.4 10.8 0 10.8Q-8.4 10.8 -9 4Q-9.4 -2 -2.6 -5z", f)
        + rect(-4, -12, 8, 2.4, 0.8, f)
        + path("M-6.8 3Q-3.4 1 0 3Q3.4 5 6.8 3Q6.6 8.4 0 8.6Q-6.6 8.4 -6.8 3z", k, more='opacity=".7"')
        + circle(-1.6, -0.6, 1.1, k, more='opacity=".7"')
        + circle(2, -2.4, 0.8, k, more='opacity=".7"')
    )


@sign("skull")
def _(f, k):
    return (
        path("M0 -10.8Q9.8 -10.8 9.8 -2Q9.8 2.8 6 4.6V9.6Q0 11.8 -6 9.6V4.6Q-9.8 2.8 -9.8 -2Q-9.8 -10.8 0 -10.8z", f)
        + ellipse(-4.2, -0.8, 2.7, 3, k)
        + ellipse(4.2, -0.8, 2.7, 3, k)
        + path("M0 2L1.4 4.8H-1.4z", k)
        + stroke("M-2.2 7V10M2.2 7V10", k, 1.1)
    )


@sign("bolt")
def _(f, k):
    return path("M2.8 -11.6L-7.6 1.8H-1.2L-3.6 11.6L7.8 -2.8H1.2z", f)


@sign("sleep")
def _(f, k):
    def z(x, y, s):
        return stroke(f"M{x} {y}h{s}l{-s} {s * 1.1:.2f}h{s}", f, s * 0.28)

    return z(-9, 0, 8) + z(0.4, -5.6, 5.6) + z(6.4, -10, 3.6)


@sign("stun")
def _(f, k):
    return (
        stroke(
            "M0 .6Q2.4 .6 2.4 -1.4Q2.2 -4 -1 -4Q-5 -3.8 -5 .4Q-4.6 5.4 .8 5.4Q7.2 5 7.4 -1.4Q7.2 -8.8 -1 -9.2", f, 2.1
        )
        + path(star(-8.4, -6.6, 3.4), f)
        + path(star(8.6, 8, 3), f)
        + path(star(-7.6, 8.4, 2.4), f)
    )


@sign("curse")
def _(f, k):
    return (
        path("M-11.4 0Q0 -11.6 11.4 0Q0 11.6 -11.4 0z", f)
        + circle(0, 0, 4.8, k)
        + path("M0 -4.4Q2.2 0 0 4.4Q-2.2 0 0 -4.4z", f)
        + stroke("M-6 -8.4L-7.6 -11M0 -9.4V-12M6 -8.4L7.6 -11", f, 1.4)
    )


@sign("hidden")
def _(f, k):
    return (
        path("M-11.4 -1Q0 9 11.4 -1", stroke=f, width=2.6)
        + stroke("M-8 3L-10 6.4M-2.8 5L-3.6 9M2.8 5L3.6 9M8 3L10 6.4", f, 1.7)
        + path(star(6, -7.4, 4, 1, 4), f)
    )


@sign("silent")
def _(f, k):
    return path("M-10.6 -8.6H10.6V4H1L-4.4 10V4H-10.6z", f, f, 1) + stroke("M-4 -5.6L4 1M4 -5.6L-4 1", k, 2.2)


@sign("stone")
def _(f, k):
    return (
        path("M-10.6 6.4L-8.6 -3.4L-2.4 -9.8L5.4 -7.6L10.8 .6L9 8.6L-4 10.4z", f)
        + path("M-2.4 -9.8L-.6 -1L-8.6 -3.4zM-.6 -1L10.8 .6L9 8.6L1.4 9.8z", k, more='opacity=".4"')
        + stroke("M-.6 -1L-4 10.4M-.6 -1L5.4 -7.6", k, 0.8)
    )


@sign("hourglass")
def _(f, k):
    return (
        rect(-7.8, -11.4, 15.6, 2.8, 1, f)
        + rect(-7.8, 8.6, 15.6, 2.8, 1, f)
        + path("M-6 -8.6H6Q6 -3 1.4 0Q6 3 6 8.6H-6Q-6 3 -1.4 0Q-6 -3 -6 -8.6z", f)
        + path("M-3.6 -5H3.6Q2.6 -2.4 0 -.8Q-2.6 -2.4 -3.6 -5zM0 4L4 8H-4z", k, more='opacity=".75"')
    )


@sign("doll")
def _(f, k):
    return (
        circle(0, -6.8, 4.6, f)
        + path("M-4 -2.6H4L11 -1.4V2.6L5 2.4L6.4 11H1.6L0 5.6L-1.6 11H-6.4L-5 2.4L-11 2.6V-1.4z", f)
        + stroke("M-2.4 -8L-1 -6.6M-1 -8L-2.4 -6.6M1 -8L2.4 -6.6M2.4 -8L1 -6.6M0 -1V3", k, 0.9)
    )


@sign("dodge")
def _(f, k):
    return (
        circle(4.6, -7.6, 3.2, f)
        + path("M1.4 -4L6.4 -3.4L5 2L9.6 5L7.4 11H4.6L5.8 6.4L.6 3.4z", f)
        + stroke("M-10.6 -6H-3M-9 -1H-3.4M-10.6 4H-3M-8 9H0", f, 1.7)
    )


@sign("barrier")
def _(f, k):
    return (
        circle(0, 0, 9.6, stroke=f, width=2)
        + path("M0 -5.6L4.8 -2.8V2.8L0 5.6L-4.8 2.8V-2.8z", f)
        + path("M-6.6 -3.6Q-5.6 -6.2 -3 -7", stroke=f, width=1.6)
    )


@sign("wall")
def _(f, k):
    bricks = [(-11, -10.4, 5.6), (-2.8, -10.4, 5.6), (5.4, -10.4, 5.6), (-11, -4, 10.4), (0.6, -4, 10.4)]
    bricks += [(-11, 2.4, 4.6), (-5.2, 2.4, 10.4), (6.4, 2.4, 4.6)]
    return "".join(rect(x, y, w, 5.2, 0.8, f) for x, y, w in bricks)


@sign("no_auto")
def _(f, k):
    return SIGNS["gear"](f, k) + stroke("M-9.6 -9.6L9.6 9.6", k, 3.4) + stroke("M-10.4 -10.4L10.4 10.4", f, 1.7)


@sign("ground")  # the lie of the land
def _(f, k):
    return (
        path("M0 -1.6L11.4 4L0 9.6L-11.4 4z", f)
        + path("M-6.6 1.6L-2.4 -9.4L1 -4.4L3.2 -7.6L6.8 1.8L0 5z", f, k, 0.9)
        + path("M-2.4 -9.4L-.4 3.6L-6.6 1.6z", k, more='opacity=".35"')
    )


# ---- elements


@sign("fire")
def _(f, k):
    return path(
        (
            "M1 -11.8Q2.4 -6.6 6 -3.4Q9.6 .4 8.4 5Q6.6 11 0 11Q-6.6 11 -8.2 5Q-9.2 .4 -5.8 -3.4Q-5.2 -.8 -3.4 -.4Q-4 -7"
            " 1 -11.8z"
        ),
        f,
    ) + path(
        "M.4 -.6Q4.4 3 3.8 6.2Q3 9 0 9Q-3.4 9 -4 6Q-4 4 -2.4 2.4Q-1.6 4 -.6 3.8Q-1 1.4 .4 -.6z", k, more='opacity=".55"'
    )


@sign("water")
def _(f, k):
    return path("M-1 -11.6Q8.6 -.4 7.6 4.4Q6.6 10.8 0 10.8Q-6.8 10.8 -7.8 4.4Q-8.4 -1 -1 -11.6z", f) + stroke(
        "M-7 4.6Q-3.6 1.8 0 4.4Q3.6 7 7 4.4", k, 1.6
    )


@sign("earth")
def _(f, k):
    return path("M-11.4 9L-4 -8.4L.4 -1.6L3.4 -5.6L11.4 9z", f) + path(
        "M-4 -8.4L-6.6 -2.4L-4.6 -3.6L-3 -1.4L-1.2 -3.8zM3.4 -5.6L1.4 -.4L3.8 -1.6L5.4 -.6z", k, more='opacity=".6"'
    )


@sign("wind")
def _(f, k):
    return (
        stroke("M-10.6 -2.6H3.4Q8.4 -3.2 7.6 -7Q6.6 -10 3.2 -8.8Q1.6 -7.8 2.6 -6.2", f, 2.3)
        + stroke("M-8.6 2H8.4Q11.4 2.6 10.4 5.6Q9 7.4 7 6", f, 2.3)
        + stroke("M-10.6 6.6H1.4Q4.8 7.2 3.6 10Q2 11.6 .2 10.2", f, 2.3)
    )


@sign("light")
def _(f, k):
    return circle(0, 0, 4.6, f) + "".join(group(path("M0 -11.6L1.7 -6.4H-1.7z", f), turn=a) for a in range(0, 360, 45))


@sign("dark")
def _(f, k):
    return path("M4.4 -10.2A10.6 10.6 0 1 0 10.4 4.6A8.6 8.6 0 0 1 4.4 -10.2z", f) + path(
        star(5.6, -3.4, 3.6, 0.9, 4), f
    )
