"""Signs of screens and tools, marks and arrows."""
from kit.sign import *

# ---- screens and tools


@sign("home")
def _(f, k):
    return (
        path("M0 -11L11.6 -.6L9.6 1.6L8.2 .4V10.4H-8.2V.4L-9.6 1.6L-11.6 -.6z", f)
        + path("M-2.6 10.4V4.6A2.6 2.6 0 0 1 2.6 4.6V10.4z", k)
        + rect(5, -10, 3, 5, 0.5, f)
    )


@sign("unit")
def _(f, k):
    return (
        circle(0, -5, 5.6, f)
        + path("M-10 11Q-9.6 2.4 -3.6 1.4L0 4.8L3.6 1.4Q9.6 2.4 10 11z", f)
        + path(
            "M-5.6 -6Q0 -4 3.6 -8.4Q4.6 -6.6 5.6 -5.6Q5.2 -10.8 0 -10.8Q-5.2 -10.8 -5.6 -6z", k, more='opacity=".45"'
        )
    )


@sign("party")
def _(f, k):
    side = circle(0, -2.6, 3.5, f) + path("M-5.6 9Q-5.4 2.8 -1.6 1.8H1.8Q5.4 2.8 5.6 9z", f)
    return (
        group(side, (-6.4, 0))
        + group(side, (6.4, 0))
        + f'<g stroke="{k}" stroke-width="1.1">'
        + circle(0, -5.2, 4.7, f)
        + path("M-7.6 11Q-7.2 2 -2.4 1.2H2.4Q7.2 2 7.6 11z", f)
        + "</g>"
    )


@sign("follow")
def _(f, k):
    one = circle(0, -4.6, 4.4, f) + path("M-7 9.4Q-6.6 2 -2.4 1H2.4Q6.6 2 7 9.4z", f)
    return (
        group(one, (4.2, -1), 0.86)
        + f'<g stroke="{k}" stroke-width="1.2">'
        + group(one, (-3.8, 1.4))
        + "</g>"
        + path("M7 4.4H11.4M9.2 2.2V6.6", stroke=k, width=4)
        + path("M6.4 5.6H12M9.2 2.8V8.4", stroke=f, width=2)
    )


@sign("summon")  # a crystal above a circle of light
def _(f, k):
    return (
        path("M0 -11.8L5 -4.6L0 5.4L-5 -4.6z", f)
        + path("M0 -11.8L1.4 -4L0 5.4L-5 -4.6z", k, more='opacity=".4"')
        + ellipse(0, 7, 10.6, 3.6, more=f'stroke="{f}" stroke-width="1.7"')
        + path(star(-8.2, -5.4, 3, 0.7, 4), f)
        + path(star(8.4, -1.6, 2.6, 0.6, 4), f)
    )


@sign("quest")
def _(f, k):
    return (
        path("M-11 -7.6L-4 -10L4 -7.4L11 -10V7.6L4 10.2L-4 7.6L-11 10z", f)
        + path("M-4 -10L4 -7.4V10.2L-4 7.6z", k, more='opacity=".35"')
        + stroke("M-8 4Q-5 -2 -1 1Q2 3 4.6 -2.2", k, 1.3, 'stroke-dasharray="2 2.4"')
        + stroke("M5.4 -5.4L8.6 -2.2M8.6 -5.4L5.4 -2.2", k, 1.5)
    )


@sign("present")
def _(f, k):
    return (
        rect(-10.2, -4.8, 20.4, 5, 0.8, f)
        + rect(-8.6, 1.2, 17.2, 9.6, 0.8, f)
        + rect(-1.7, -4.8, 3.4, 15.6, 0, k)
        + path("M0 -5Q-9 -4.4 -8 -8.6Q-6 -12 0 -5Q6 -12 8 -8.6Q9 -4.4 0 -5z", f)
        + circle(0, -5.2, 1.6, k)
    )


@sign("bag")
def _(f, k):
    return (
        stroke("M-4.6 -5.4V-6.8Q-4.6 -10.8 0 -10.8Q4.6 -10.8 4.6 -6.8V-5.4", f, 2.2)
        + path("M-8.2 -6H8.2Q11.2 2 10.4 8.2Q10 11 7.2 11H-7.2Q-10 11 -10.4 8.2Q-11.2 2 -8.2 -6z", f)
        + stroke("M-9.8 -1.4Q0 4.4 9.8 -1.4", k, 1.3)
        + rect(-2, -0.2, 4, 4.8, 1, k)
    )


@sign("bell")
def _(f, k):
    return (
        path("M0 -10.4Q7 -9.4 7 -1.4Q7 3.6 10 6H-10Q-7 3.6 -7 -1.4Q-7 -9.4 0 -10.4z", f)
        + circle(0, -10.6, 1.6, f)
        + path("M-3 7.4H3Q2.6 10.8 0 10.8Q-2.6 10.8 -3 7.4z", f)
        + path("M-4.4 -2Q-4.2 -6.4 -1 -7.4", stroke=k, width=1.3, more='opacity=".6"')
    )


@sign("scroll")
def _(f, k):
    return (
        path(
            "M-6.6 -11H8.4Q10.8 -10.6 10.4 -7H7.6V8Q7.4 11 4.6 11H-8Q-10.6 10.6 -10.2 7H-7.4V-8Q-7.6 -10.4 -6.6 -11z", f
        )
        + stroke("M-4.6 -5.2L-3.2 -3.8L-1 -6.6M-4.6 .4L-3.2 1.8L-1 -1", k, 1.4)
        + stroke("M1.4 -5H5M1.4 .6H5M-4.4 5.6H5", k, 1.4)
        + path("M-10.2 7H3.4Q3.4 10 4.6 11", stroke=k, width=0.9, more='opacity=".6"')
    )


@sign("exchange")
def _(f, k):
    return path("M-10.6 -3.4A11 11 0 0 1 8 -7.4L10.4 -9.8V-1.6H2.2L5 -4.4A7 7 0 0 0 -6.8 -3z", f) + path(
        "M10.6 3.4A11 11 0 0 1 -8 7.4L-10.4 9.8V1.6H-2.2L-5 4.4A7 7 0 0 0 6.8 3z", f
    )


@sign("dots")
def _(f, k):
    return "".join(rect(x - 2.9, y - 2.9, 5.8, 5.8, 1.5, f) for x in (-7.4, 0, 7.4) for y in (-7.4, 0, 7.4))


@sign("gear")
def _(f, k):
    teeth = "".join(group(path("M-2.4 -11.4H2.4L3.2 -7H-3.2z", f), turn=a) for a in range(0, 360, 45))
    return teeth + path("M0 -8.4A8.4 8.4 0 1 1 -.01 -8.4M0 -3.5A3.5 3.5 0 1 0 .01 -3.5z", f, more='fill-rule="evenodd"')


@sign("book")
def _(f, k):
    return (
        path("M0 -7.6Q-5 -11 -11 -9V7.6Q-5 6 0 9.4Q5 6 11 7.6V-9Q5 -11 0 -7.6z", f)
        + stroke("M0 -7.4V9", k, 1.3)
        + stroke(
            (
                "M-8.4 -5.4Q-5 -6.2 -2.6 -4.6M-8.4 -1.6Q-5 -2.4 -2.6 -.8M-8.4 2.2Q-5 1.4 -2.6 3M8.4 -5.4Q5 -6.2 2.6"
                " -4.6M8.4 -1.6Q5 -2.4 2.6 -.8M8.4 2.2Q5 1.4 2.6 3"
            ),
            k,
            1.1,
        )
    )


@sign("mail")
def _(f, k):
    return (
        rect(-11, -8, 22, 16, 1.8, f)
        + stroke("M-10 -6.6L0 1.8L10 -6.6", k, 1.7)
        + stroke("M-10 6.8L-3.6 .4M10 6.8L3.6 .4", k, 1.1)
    )


@sign("chat")
def _(f, k):
    return path("M-10.6 -8.8H10.6V4.4H0L-5.6 10.4V4.4H-10.6z", f, f, 1.2) + "".join(
        circle(x, -2.2, 1.6, k) for x in (-5, 0, 5)
    )


@sign("pencil")
def _(f, k):
    return group(
        path("M-2.8 -11H2.8V6L0 11.8L-2.8 6z", f)
        + rect(-2.8, -8, 5.6, 1.8, 0, k)
        + path("M-1.1 9.4L0 11.8L1.1 9.4z", k)
        + stroke("M0 -5.4V5.6", k, 0.8),
        turn=42,
    )


@sign("lock")
def _(f, k):
    return (
        path("M-6.4 -1.6V-5Q-6.4 -11.4 0 -11.4Q6.4 -11.4 6.4 -5V-1.6H3.5V-5Q3.5 -8.6 0 -8.6Q-3.5 -8.6 -3.5 -5V-1.6z", f)
        + rect(-8.8, -2, 17.6, 13, 2, f)
        + circle(0, 3.4, 2.1, k)
        + path("M-1 4.4H1L1.7 8.4H-1.7z", k)
    )


@sign("unlock")
def _(f, k):
    return (
        path(
            (
                "M-9.6 -1.6V-5Q-9.6 -11.4 -3.2 -11.4Q3.2 -11.4 3.2 -5V-1.6H.3V-5Q.3 -8.6 -3.2 -8.6Q-6.7 -8.6 -6.7"
                " -5V-3.6H-9.6z"
            ),
            f,
        )
        + rect(-6.4, -2, 17.6, 13, 2, f)
        + circle(2.4, 3.4, 2.1, k)
        + path("M1.4 4.4H3.4L4.1 8.4H.7z", k)
    )


@sign("sort")
def _(f, k):
    return (
        rect(-11, -9.4, 11, 3.2, 1, f)
        + rect(-11, -3.4, 8.4, 3.2, 1, f)
        + rect(-11, 2.6, 5.8, 3.2, 1, f)
        + path("M4.6 -9.6H7.6V4H11.4L6.1 10.6L.8 4H4.6z", f)
    )


@sign("filter")
def _(f, k):
    return path("M-10.6 -9.6H10.6V-6.8L3 2V8L-3 11V2L-10.6 -6.8z", f) + stroke("M-7.4 -6.6H7.4", k, 1.2)


@sign("search")
def _(f, k):
    return (
        circle(-2.6, -2.6, 6.6, stroke=f, width=2.8)
        + stroke("M2.6 2.6L9.4 9.4", f, 4)
        + path("M-6 -4Q-5 -6 -3 -6", stroke=f, width=1.1)
    )


@sign("reload")
def _(f, k):
    return path("M8.2 -5.6A10 10 0 1 0 10 1.4", stroke=f, width=2.8) + path("M10.8 -10.8V-2.4H2.4z", f)


@sign("download")
def _(f, k):
    return path("M-2.4 -11H2.4V-1.4H7.8L0 6.4L-7.8 -1.4H-2.4z", f) + path("M-10.4 4.6V10H10.4V4.6", stroke=f, width=2.4)


@sign("copy")
def _(f, k):
    return (
        rect(-9.4, -10.8, 13, 16, 1.6, f)
        + rect(-4, -5.4, 13.4, 16.4, 1.6, f, k, 1.2)
        + stroke("M-1 -.8H6.4M-1 3H6.4M-1 6.8H3.6", k, 1.2)
    )


@sign("link")
def _(f, k):
    return group(
        path("M2 -4H-6A4 4 0 0 0 -6 4H-2", stroke=f, width=2.7) + path("M-2 4H6A4 4 0 0 0 6 -4H2", stroke=f, width=2.7),
        turn=-40,
    )


@sign("card")
def _(f, k):
    return (
        rect(-11, -8.4, 22, 16.8, 2, f)
        + circle(-5, -2, 2.7, k)
        + path("M-9 5.4Q-8.6 1.4 -5 1.4Q-1.4 1.4 -1 5.4z", k)
        + stroke("M1.8 -3.6H8M1.8 0H8M1.8 3.6H6", k, 1.4)
    )


@sign("sound")
def _(f, k):
    return path("M-10.6 -3.6H-6L.6 -9.6V9.6L-6 3.6H-10.6z", f) + stroke("M4 -4Q6.6 0 4 4M7 -7.4Q12 0 7 7.4", f, 2)


@sign("mute")
def _(f, k):
    return path("M-10.6 -3.6H-6L.6 -9.6V9.6L-6 3.6H-10.6z", f) + stroke("M4.4 -3.4L11 3.4M11 -3.4L4.4 3.4", f, 2.2)


@sign("compass")
def _(f, k):
    return circle(0, 0, 10, stroke=f, width=2) + group(
        path("M0 -8L2.6 0L0 8L-2.6 0z", f) + path("M0 8L2.6 0H-2.6z", k, more='opacity=".55"'), turn=32
    )


@sign("signpost")
def _(f, k):
    boards = path("M-8 -9.6H6.4L10.8 -6.2L6.4 -2.8H-8z", f) + path("M8 -.6H-6.4L-10.8 2.8L-6.4 6.2H8z", f)
    return rect(-1.7, -11.4, 3.4, 22.8, 0.8, f) + boards + stroke("M-5 -6.2H4.6M5 2.8H-4.6", k, 1.3)


@sign("requests")  # sheets on a board under a little roof
def _(f, k):
    sheets = rect(-7.6, -3, 4.4, 5.6, 0.4, k) + rect(-1.9, -3, 4.4, 7, 0.4, k) + rect(3.9, -3, 3.9, 4.4, 0.4, k)
    legs = rect(-8.6, 5, 2.8, 6.4, 0.6, f) + rect(5.8, 5, 2.8, 6.4, 0.6, f)
    return path("M0 -11.6L11.8 -6.6V-4.8H-11.8V-6.6z", f) + legs + rect(-10, -5, 20, 11.2, 0.8, f) + sheets


@sign("stairs")  # down through a gate
def _(f, k):
    return (
        path("M-10.6 11.2V-1.2A10.6 10.6 0 0 1 10.6 -1.2V11.2z", f)
        + path("M-7.4 8.4V-1.2A7.4 7.4 0 0 1 7.4 -1.2V8.4z", k)
        + path("M-7.4 -2.4H-3.4V.4H0V3.2H3.4V6H7.4V8.6H-7.4z", f)
    )


@sign("castle")
def _(f, k):
    return (
        path(
            (
                "M-11 10.6V-4H-9V-6.6H-6.6V-4H-4.4V-9.4H-2.6V-11.6H-.8V-9.4H.8V-11.6H2.6V-9.4H4.4V-4H6.6V-6.6H9V-4"
                "H11V10.6z"
            ),
            f,
        )
        + path("M-2.6 10.6V5A2.6 2.6 0 0 1 2.6 5V10.6z", k)
        + rect(-8, -1, 2, 3, 0.8, k)
        + rect(6, -1, 2, 3, 0.8, k)
        + rect(-1, -5.6, 2, 3.4, 0.8, k)
    )


@sign("log")
def _(f, k):
    return "".join(circle(-9, y, 1.7, f) + rect(-5.4, y - 1.4, 16.2, 2.8, 1.2, f) for y in (-7.4, 0, 7.4))


@sign("deed")  # a sheet with a seal
def _(f, k):
    ribbon = path("M1.4 5L.8 11.6L4 9.8L7.2 11.6L6.6 5z", f, k, 1)
    sheet = rect(-9, -11.4, 17.4, 20.4, 1.4, f) + stroke("M-5.6 -7.2H5M-5.6 -3.2H5M-5.6 .8H-2.4M-5.6 4.8H-2.4", k, 1.5)
    return sheet + ribbon + circle(4, 3, 4.2, f, k, 1.3) + circle(4, 3, 1.5, k)


# ---- marks and arrows


@sign("back")
def _(f, k):
    return path("M-11 0L-.6 -9.4V-3.8H10.6V3.8H-.6V9.4z", f, f, 1)


@sign("menu")
def _(f, k):
    return "".join(rect(-10, y - 1.5, 20, 3, 1.5, f) for y in (-7, 0, 7))


@sign("close")
def _(f, k):
    return stroke("M-7 -7L7 7M7 -7L-7 7", f, 3.6)


@sign("check")
def _(f, k):
    return stroke("M-8.6 .6L-2.6 6.8L9 -6.8", f, 4.2)


@sign("plus")
def _(f, k):
    return stroke("M0 -8.4V8.4M-8.4 0H8.4", f, 4)


@sign("minus")
def _(f, k):
    return stroke("M-8.4 0H8.4", f, 4)


@sign("help")
def _(f, k):
    return stroke("M-4.6 -4.8Q-4.4 -9.2 0 -9.2Q4.8 -9.2 4.8 -5Q4.8 -2.2 2 -.8Q0 .4 0 3.2", f, 3.1) + circle(
        0, 8.4, 2.1, f
    )


@sign("attention")
def _(f, k):
    return path("M-2.4 -10.6H2.4L1.4 3.2H-1.4z", f, f, 0.8) + circle(0, 8.4, 2.3, f)


@sign("star")
def _(f, k):
    return path(star(0, 0.8, 11.6), f, f, 0.8)


@sign("right")
def _(f, k):
    return path("M-4.4 -9.6L6.6 0L-4.4 9.6L-2 0z", f, f, 1.6)


@sign("left")
def _(f, k):
    return path("M4.4 -9.6L-6.6 0L4.4 9.6L2 0z", f, f, 1.6)


@sign("up")
def _(f, k):
    return path("M0 -10L9 .6H4V9.6H-4V.6H-9z", f, f, 1)


@sign("down")
def _(f, k):
    return path("M0 10L9 -.6H4V-9.6H-4V-.6H-9z", f, f, 1)


@sign("next")
def _(f, k):
    return path("M-10 -8.4L0 0L-10 8.4zM.6 -8.4L10.6 0L.6 8.4z", f, f, 0.8)


@sign("skip")
def _(f, k):
    return path("M-9.6 -8.4L-1 0L-9.6 8.4zM-1 -8.4L7.4 0L-1 8.4z", f, f, 0.8) + rect(7.6, -8.8, 2.8, 17.6, 0.8, f)


@sign("play")
def _(f, k):
    return path("M-6.4 -9.6L9.4 0L-6.4 9.6z", f, f, 1.4)


@sign("pause")
def _(f, k):
    return rect(-7.6, -9.2, 5.4, 18.4, 1.2, f) + rect(2.2, -9.2, 5.4, 18.4, 1.2, f)
