"""Small signs in one colour, drawn about the origin within 24 x 24: tools, weapons, weather, arrows.

`glyph("sword", fill)` gives the shapes; details are cut in with a dark tone.
"""
from kit.draw import *

SIGNS = {}


def sign(name):
    def keep(draw):
        SIGNS[name] = draw
        return draw
    return keep


def glyph(name, fill="#FFFFFF", dark=None, size=24.0, at=(0, 0), edge=None, width=1.6, turn=0.0):
    """`dark` is for details, `edge` for an outline around the whole sign."""
    dark = dark or "#3A4278"
    body = SIGNS[name](fill, dark)
    if edge:  # the same shapes once more, widened
        outline = re.sub(r'fill="(?!none)[^"]*"', f'fill="{edge}"', re.sub(r'stroke="[^"]*"', "", body))
        wide = re.sub(r'stroke-width="([\d.]+)"', lambda m: f'stroke-width="{float(m[1]) + 2 * width:g}"', re.sub(
            r'stroke="[^"]*"', f'stroke="{edge}"', body))
        body = f'<g stroke="{edge}" stroke-width="{2 * width:g}" stroke-linejoin="round">{outline}</g>{wide}{body}'
    return group(body, at, size / 24, turn)


def _line(d, colour, width=2.0, more=""):
    return path(d, stroke=colour, width=width, more=more)


# ---- weapons and war

@sign("sword")
def _(f, k):
    return group(path("M0 -11.5L2.1 -8.6V4H-2.1V-8.6z", f) + path("M0 -11.5V4H-2.1V-8.6z", k, more='opacity=".35"') +
                 path("M-5.6 3.6Q0 5.6 5.6 3.6L5.9 6Q0 7.6 -5.9 6z", f) + rect(-1.2, 6, 2.4, 4, 0.6, k) + circle(0, 10.7, 1.7, f), turn=40)


@sign("swords")
def _(f, k):
    return "".join(group(path("M0 -12.5L1.9 -9.7V4.4H-1.9V-9.7z", f) + path("M0 -12.5V4.4H-1.9V-9.7z", k, more='opacity=".35"') +
                         path("M-4.8 4H4.8V6.2H-4.8z", f) + rect(-1.1, 6, 2.2, 3.8, 0.5, k) + circle(0, 10.3, 1.5, f), turn=t) for t in (-42, 42))


@sign("shield")
def _(f, k):
    return (path("M0 -11Q5 -8 9.6 -8.4Q10.4 6 0 11.4Q-10.4 6 -9.6 -8.4Q-5 -8 0 -11z", f) +
            path("M0 -8.2Q4 -6 7.2 -6.1Q7.4 4.6 0 8.6z", k, more='opacity=".4"') + path("M0 -4.6L2.6 -.6L0 3.8L-2.6 -.6z", f))


@sign("ward")  # a shield with a star: magic defence
def _(f, k):
    return (path("M0 -11Q5 -8 9.6 -8.4Q10.4 6 0 11.4Q-10.4 6 -9.6 -8.4Q-5 -8 0 -11z", f) +
            path("M0 -8.4Q4 -6.2 7.4 -6.2Q7.4 4.6 0 8.8Q-7.4 4.6 -7.4 -6.2Q-4 -6.2 0 -8.4z", k, more='opacity=".75"') +
            path(star(0, -0.4, 6.4, 1.9, 4), f))


@sign("spellblade")
def _(f, k):
    return SIGNS["sword"](f, k) + path(star(-6.4, -5, 4.2, 0.9, 4), f) + path(star(7.4, 6.6, 3.4, 0.8, 4), f)


@sign("staff")
def _(f, k):
    return group(rect(-1.1, -5, 2.2, 16.6, 1, f) + path("M-4.6 -7.4Q-5.4 -2.4 0 -1.6Q5.4 -2.4 4.6 -7.4Q3 -4.4 0 -4.4Q-3 -4.4 -4.6 -7.4z", f) +
                 circle(0, -8.6, 3.3, f) + circle(0, -8.6, 1.9, k, more='opacity=".5"') + rect(-1.8, 1, 3.6, 1.5, 0.5, k, more='opacity=".6"'), turn=28)


@sign("wand")  # a staff among sparks
def _(f, k):
    return (group(rect(-1, -4, 2, 14, 1, f) + path(star(0, -6.4, 5, 2.2, 5), f) + circle(0, -6.2, 1.4, k, more='opacity=".5"'), (-1, 1), turn=32) +
            path(star(-7, -6, 3.6, 0.8, 4), f) + path(star(8, 6, 3, 0.7, 4), f))


@sign("bow")
def _(f, k):
    return group(_line("M-4 -11Q7.4 -7.4 6.2 0Q7.4 7.4 -4 11", f, 2.3) + _line("M-4 -11L-6.4 0L-4 11", f, 0.8) +
                 _line("M-9 0H9.4", f, 1.5) + path("M12 0L7.6 -2.8L8.8 0L7.6 2.8z", f) + _line("M-9.6 -2.2L-7.4 0L-9.6 2.2", f, 1.3), turn=-38)


@sign("spear")
def _(f, k):
    return group(rect(-0.9, -5, 1.8, 17, 0.8, f) + path("M0 -12.6Q3.8 -7.4 2.6 -3.6L0 -2.6L-2.6 -3.6Q-3.8 -7.4 0 -12.6z", f) +
                 path("M0 -11V-3L-2.2 -4Q-2.8 -7.4 0 -11z", k, more='opacity=".4"') + path("M-2.8 -1.6H2.8L1.6 .6H-1.6z", k, more='opacity=".7"'), turn=40)


@sign("dagger")
def _(f, k):
    return group(path("M0 -10.6Q3.4 -5 2.4 2H-2.4Q-3.4 -5 0 -10.6z", f) + path("M0 -9V2H-2.4Q-3 -5 0 -9z", k, more='opacity=".4"') +
                 path("M-5 2Q0 3.4 5 2L4.4 4.4Q0 5.4 -4.4 4.4z", f) + rect(-1.3, 4.6, 2.6, 4.6, 0.8, k) + circle(0, 10, 1.7, f), turn=40)


@sign("armor")
def _(f, k):
    return (path("M-4 -10Q0 -6.4 4 -10L9.4 -7.4Q10.6 -4.4 9.6 -1.6L7.2 -2.4Q7.8 4.4 6.4 9.6Q0 12 -6.4 9.6Q-7.8 4.4 -7.2 -2.4L-9.6 -1.6"
                 "Q-10.6 -4.4 -9.4 -7.4z", f) + _line("M0 -6.6V10", k, 1) + _line("M-6.6 .8Q-3 3.6 0 .8Q3 3.6 6.6 .8M-6.8 5.4Q0 8 6.8 5.4", k, 1.1))


@sign("ring")
def _(f, k):
    return (path("M0 -3.4A7.4 7.4 0 1 1 -.01 -3.4M0 -.8A4.8 4.8 0 1 0 .01 -.8z", f, more='fill-rule="evenodd"') +
            path("M-3.6 -11.4H3.6L5.6 -8.6L0 -2.6L-5.6 -8.6z", f) + path("M-5.6 -8.6H5.6L0 -2.6z", k, more='opacity=".4"') +
            _line("M-2 -8.6L0 -3M2 -8.6L0 -3", f, 0.6))


@sign("ore")  # what arms are evolved with
def _(f, k):
    return (path("M-10 7L-7.4 -2L-2.6 1.4L-1 -10.6L4.2 -5.4L4.6 1L9 -1.6L10.4 7Q0 11.6 -10 7z", f) +
            path("M-1 -10.6L.6 9.2L-2.6 1.4zM4.2 -5.4L4.6 1L3.4 9L.6 9.2z", k, more='opacity=".45"') + path("M9 -1.6L7.4 8L10.4 7z", k, more='opacity=".45"'))


@sign("banner")
def _(f, k):
    return (rect(-9.4, -11.6, 2, 23.2, 1, f) + path("M-7 -10Q0 -12 9.6 -9.6L7 -3.4L9.6 3Q0 .6 -7 2.6z", f) +
            path(star(0, -3.8, 4.4), k, more='opacity=".8"'))


@sign("horn")  # support
def _(f, k):
    return (path("M-10.4 -1.6Q-2 0 4.4 -8.4L8.4 -10.6Q11.6 -2 8.4 6.4L4.4 4.6Q-.6 2.4 -6 4.4L-9.4 4z", f) +
            ellipse(7.6, -2.2, 2, 6.6, k, 'opacity=".5"') + path("M-5 4.6L-3.2 10.8H.2L-1 3.4z", f) + _line("M-3.6 -.4L-3 3.6", k, 1.2))


@sign("crown")
def _(f, k):
    return (path("M-10.4 -5.4L-5 -.6L0 -9L5 -.6L10.4 -5.4L8.2 7H-8.2z", f) + rect(-8.2, 8, 16.4, 2.4, 0.8, f) +
            circle(-10.4, -6.4, 1.6, f) + circle(0, -10, 1.7, f) + circle(10.4, -6.4, 1.6, f) + path("M0 -.8L2 2.4L0 5.6L-2 2.4z", k, more='opacity=".7"'))


@sign("trophy")
def _(f, k):
    return (path("M-6.6 -10.6H6.6Q7 1.4 1.6 3.4V6.6H5V10.6H-5V6.6H-1.6V3.4Q-7 1.4 -6.6 -10.6z", f) +
            _line("M-6.6 -8H-10.2Q-10.6 -1.4 -5 .4M6.6 -8H10.2Q10.6 -1.4 5 .4", f, 1.9) + path(star(0, -4.6, 3.8), k, more='opacity=".7"'))


@sign("target")
def _(f, k):
    return (circle(0, 0, 8, stroke=f, width=2.2) + circle(0, 0, 3, f) + _line("M0 -11.4V-5.6M0 11.4V5.6M-11.4 0H-5.6M11.4 0H5.6", f, 2.2))


@sign("bomb")
def _(f, k):
    return (circle(-1.4, 2.6, 8, f) + ellipse(-4.4, -.6, 2.4, 1.6, "#FFFFFF", 'opacity=".75" transform="rotate(-35 -4.4 -.6)"') +
            group(rect(-2.4, -2, 4.8, 3.2, 0.6, f), (4.2, -4.2), turn=45) + _line("M5.6 -5.6Q8 -9 10.2 -6.6", f, 1.4) + path(star(10, -8, 3.4, 1.1, 4), f))


# ---- life, ailments

@sign("heart")
def _(f, k):
    return (path("M0 10.4C-14 .6 -11 -9.4 -5.4 -9.4C-2.4 -9.4 -.8 -7.4 0 -5.6C.8 -7.4 2.4 -9.4 5.4 -9.4C11 -9.4 14 .6 0 10.4z", f) +
            path("M-7.6 -2.4Q-7.4 -6 -4.6 -6.4", stroke="#FFFFFF", width=1.7, more='opacity=".8"'))


@sign("heal")
def _(f, k):
    return path("M-3.4 -10.4H3.4V-3.4H10.4V3.4H3.4V10.4H-3.4V3.4H-10.4V-3.4H-3.4z", f, f, 1.2)


@sign("leaf")
def _(f, k):
    return path("M-9.4 9.6Q-12 -8 10.6 -10.4Q11 8 -5 7.4z", f) + _line("M-9.8 11Q-5 1 5 -5.2M-4.8 3.4L-4.6 -2.2M-.8 -.6L4.6 .8", k, 1.2)


@sign("wing")
def _(f, k):
    return (path("M-10.4 8.6Q-9 -8 10.8 -10.4Q9.4 -6.6 6.6 -5.2L9.4 -5.4Q7.4 -1.2 4 -.2L6.8 0Q4.4 4 .4 4.4L2.6 5.4Q-2 9.6 -10.4 8.6z", f) +
            _line("M-7 5.4Q-4 -3 4.6 -6.4M-4 5.4Q-1.4 .8 3 -1", k, 1))


@sign("boot")
def _(f, k):
    return (path("M-6.6 -10.8H2.4L1.8 -1Q2.6 2.4 7.8 3.4Q10.6 4.4 10.4 8H-7.4Q-5.8 -1.4 -6.6 -10.8z", f) + rect(-7.6, 8.6, 18.2, 2.2, 0.7, f) +
            _line("M-6.2 -7.4H2M-1.6 1H2M-.6 4L3.4 2.6", k, 1.2))


@sign("drop")
def _(f, k):
    return path("M0 -11.4Q8.4 -1 7.6 4Q6.8 10.8 0 10.8Q-6.8 10.8 -7.6 4Q-8.4 -1 0 -11.4z", f) + path("M-4 3.4Q-3.6 7 -.6 7.6", stroke="#FFFFFF", width=1.7, more='opacity=".8"')


@sign("drops")
def _(f, k):
    d = "M0 -6Q4.6 -.6 4.2 2.4Q3.6 6 0 6Q-3.6 6 -4.2 2.4Q-4.6 -.6 0 -6z"
    return group(path(d, f), (-5, 3.6), 1.1) + group(path(d, f), (5.4, 5), 0.85) + group(path(d, f), (3, -5.6), 0.8)


@sign("poison")
def _(f, k):
    return (path("M-2.6 -10.8H2.6V-5Q9.4 -2 9 4Q8.4 10.8 0 10.8Q-8.4 10.8 -9 4Q-9.4 -2 -2.6 -5z", f) + rect(-4, -12, 8, 2.4, 0.8, f) +
            path("M-6.8 3Q-3.4 1 0 3Q3.4 5 6.8 3Q6.6 8.4 0 8.6Q-6.6 8.4 -6.8 3z", k, more='opacity=".7"') + circle(-1.6, -0.6, 1.1, k, more='opacity=".7"') + circle(2, -2.4, 0.8, k, more='opacity=".7"'))


@sign("skull")
def _(f, k):
    return (path("M0 -10.8Q9.8 -10.8 9.8 -2Q9.8 2.8 6 4.6V9.6Q0 11.8 -6 9.6V4.6Q-9.8 2.8 -9.8 -2Q-9.8 -10.8 0 -10.8z", f) +
            ellipse(-4.2, -0.8, 2.7, 3, k) + ellipse(4.2, -0.8, 2.7, 3, k) + path("M0 2L1.4 4.8H-1.4z", k) + _line("M-2.2 7V10M2.2 7V10", k, 1.1))


@sign("bolt")
def _(f, k):
    return path("M2.8 -11.6L-7.6 1.8H-1.2L-3.6 11.6L7.8 -2.8H1.2z", f)


@sign("sleep")
def _(f, k):
    def z(x, y, s):
        return _line(f"M{x} {y}h{s}l{-s} {s * 1.1:.2f}h{s}", f, s * 0.28)
    return z(-9, 0, 8) + z(0.4, -5.6, 5.6) + z(6.4, -10, 3.6)


@sign("stun")
def _(f, k):
    return (_line("M0 .6Q2.4 .6 2.4 -1.4Q2.2 -4 -1 -4Q-5 -3.8 -5 .4Q-4.6 5.4 .8 5.4Q7.2 5 7.4 -1.4Q7.2 -8.8 -1 -9.2", f, 2.1) +
            path(star(-8.4, -6.6, 3.4), f) + path(star(8.6, 8, 3), f) + path(star(-7.6, 8.4, 2.4), f))


@sign("curse")
def _(f, k):
    return (path("M-11.4 0Q0 -11.6 11.4 0Q0 11.6 -11.4 0z", f) + circle(0, 0, 4.8, k) + path("M0 -4.4Q2.2 0 0 4.4Q-2.2 0 0 -4.4z", f) +
            _line("M-6 -8.4L-7.6 -11M0 -9.4V-12M6 -8.4L7.6 -11", f, 1.4))


@sign("hidden")
def _(f, k):
    return path("M-11.4 -1Q0 9 11.4 -1", stroke=f, width=2.6) + _line("M-8 3L-10 6.4M-2.8 5L-3.6 9M2.8 5L3.6 9M8 3L10 6.4", f, 1.7) + path(star(6, -7.4, 4, 1, 4), f)


@sign("silent")
def _(f, k):
    return (path("M-10.6 -8.6H10.6V4H1L-4.4 10V4H-10.6z", f, f, 1) + _line("M-4 -5.6L4 1M4 -5.6L-4 1", k, 2.2))


@sign("stone")
def _(f, k):
    return (path("M-10.6 6.4L-8.6 -3.4L-2.4 -9.8L5.4 -7.6L10.8 .6L9 8.6L-4 10.4z", f) + path("M-2.4 -9.8L-.6 -1L-8.6 -3.4zM-.6 -1L10.8 .6L9 8.6L1.4 9.8z", k, more='opacity=".4"') +
            _line("M-.6 -1L-4 10.4M-.6 -1L5.4 -7.6", k, 0.8))


@sign("hourglass")
def _(f, k):
    return (rect(-7.8, -11.4, 15.6, 2.8, 1, f) + rect(-7.8, 8.6, 15.6, 2.8, 1, f) + path("M-6 -8.6H6Q6 -3 1.4 0Q6 3 6 8.6H-6Q-6 3 -1.4 0Q-6 -3 -6 -8.6z", f) +
            path("M-3.6 -5H3.6Q2.6 -2.4 0 -.8Q-2.6 -2.4 -3.6 -5zM0 4L4 8H-4z", k, more='opacity=".75"'))


@sign("doll")
def _(f, k):
    return (circle(0, -6.8, 4.6, f) + path("M-4 -2.6H4L11 -1.4V2.6L5 2.4L6.4 11H1.6L0 5.6L-1.6 11H-6.4L-5 2.4L-11 2.6V-1.4z", f) +
            _line("M-2.4 -8L-1 -6.6M-1 -8L-2.4 -6.6M1 -8L2.4 -6.6M2.4 -8L1 -6.6M0 -1V3", k, 0.9))


@sign("dodge")
def _(f, k):
    return (circle(4.6, -7.6, 3.2, f) + path("M1.4 -4L6.4 -3.4L5 2L9.6 5L7.4 11H4.6L5.8 6.4L.6 3.4z", f) +
            _line("M-10.6 -6H-3M-9 -1H-3.4M-10.6 4H-3M-8 9H0", f, 1.7))


@sign("barrier")
def _(f, k):
    return (circle(0, 0, 9.6, stroke=f, width=2) + path("M0 -5.6L4.8 -2.8V2.8L0 5.6L-4.8 2.8V-2.8z", f) + path("M-6.6 -3.6Q-5.6 -6.2 -3 -7", stroke=f, width=1.6))


@sign("no_auto")
def _(f, k):
    return SIGNS["gear"](f, k) + _line("M-9.6 -9.6L9.6 9.6", k, 3.4) + _line("M-10.4 -10.4L10.4 10.4", f, 1.7)


@sign("ground")  # the lie of the land
def _(f, k):
    return path("M0 -1.6L11.4 4L0 9.6L-11.4 4z", f) + path("M-6.6 1.6L-2.4 -9.4L1 -4.4L3.2 -7.6L6.8 1.8L0 5z", f, k, 0.9) + path("M-2.4 -9.4L-.4 3.6L-6.6 1.6z", k, more='opacity=".35"')


@sign("phoenix")
def _(f, k):
    return path("M0 11Q-1 5 -10.8 2Q-6 1.6 -4.8 .4Q-11 -3.6 -10.8 -9.6Q-5.6 -7.6 -2 -3.4Q-3 -8 0 -11.6Q3 -8 2 -3.4Q5.6 -7.6 10.8 -9.6Q11 -3.6 4.8 .4Q6 1.6 10.8 2Q1 5 0 11z", f)


# ---- elements

@sign("fire")
def _(f, k):
    return (path("M1 -11.8Q2.4 -6.6 6 -3.4Q9.6 .4 8.4 5Q6.6 11 0 11Q-6.6 11 -8.2 5Q-9.2 .4 -5.8 -3.4Q-5.2 -.8 -3.4 -.4Q-4 -7 1 -11.8z", f) +
            path("M.4 -.6Q4.4 3 3.8 6.2Q3 9 0 9Q-3.4 9 -4 6Q-4 4 -2.4 2.4Q-1.6 4 -.6 3.8Q-1 1.4 .4 -.6z", k, more='opacity=".55"'))


@sign("water")
def _(f, k):
    return (path("M-1 -11.6Q8.6 -.4 7.6 4.4Q6.6 10.8 0 10.8Q-6.8 10.8 -7.8 4.4Q-8.4 -1 -1 -11.6z", f) +
            _line("M-7 4.6Q-3.6 1.8 0 4.4Q3.6 7 7 4.4", k, 1.6))


@sign("earth")
def _(f, k):
    return path("M-11.4 9L-4 -8.4L.4 -1.6L3.4 -5.6L11.4 9z", f) + path("M-4 -8.4L-6.6 -2.4L-4.6 -3.6L-3 -1.4L-1.2 -3.8zM3.4 -5.6L1.4 -.4L3.8 -1.6L5.4 -.6z", k, more='opacity=".6"')


@sign("wind")
def _(f, k):
    return (_line("M-10.6 -2.6H3.4Q8.4 -3.2 7.6 -7Q6.6 -10 3.2 -8.8Q1.6 -7.8 2.6 -6.2", f, 2.3) + _line("M-8.6 2H8.4Q11.4 2.6 10.4 5.6Q9 7.4 7 6", f, 2.3) +
            _line("M-10.6 6.6H1.4Q4.8 7.2 3.6 10Q2 11.6 .2 10.2", f, 2.3))


@sign("light")
def _(f, k):
    return circle(0, 0, 4.6, f) + "".join(group(path("M0 -11.6L1.7 -6.4H-1.7z", f), turn=a) for a in range(0, 360, 45))


@sign("dark")
def _(f, k):
    return path("M4.4 -10.2A10.6 10.6 0 1 0 10.4 4.6A8.6 8.6 0 0 1 4.4 -10.2z", f) + path(star(5.6, -3.4, 3.6, 0.9, 4), f)


# ---- screens and tools

@sign("home")
def _(f, k):
    return (path("M0 -11L11.6 -.6L9.6 1.6L8.2 .4V10.4H-8.2V.4L-9.6 1.6L-11.6 -.6z", f) + path("M-2.6 10.4V4.6A2.6 2.6 0 0 1 2.6 4.6V10.4z", k) +
            rect(5, -10, 3, 5, 0.5, f))


@sign("unit")
def _(f, k):
    return circle(0, -5, 5.6, f) + path("M-10 11Q-9.6 2.4 -3.6 1.4L0 4.8L3.6 1.4Q9.6 2.4 10 11z", f) + path("M-5.6 -6Q0 -4 3.6 -8.4Q4.6 -6.6 5.6 -5.6Q5.2 -10.8 0 -10.8Q-5.2 -10.8 -5.6 -6z", k, more='opacity=".45"')


@sign("party")
def _(f, k):
    side = circle(0, -2.6, 3.5, f) + path("M-5.6 9Q-5.4 2.8 -1.6 1.8H1.8Q5.4 2.8 5.6 9z", f)
    return group(side, (-6.4, 0)) + group(side, (6.4, 0)) + f'<g stroke="{k}" stroke-width="1.1">' + circle(0, -5.2, 4.7, f) + path("M-7.6 11Q-7.2 2 -2.4 1.2H2.4Q7.2 2 7.6 11z", f) + "</g>"


@sign("follow")
def _(f, k):
    one = circle(0, -4.6, 4.4, f) + path("M-7 9.4Q-6.6 2 -2.4 1H2.4Q6.6 2 7 9.4z", f)
    return group(one, (4.2, -1), 0.86) + f'<g stroke="{k}" stroke-width="1.2">' + group(one, (-3.8, 1.4)) + "</g>" + path("M7 4.4H11.4M9.2 2.2V6.6", stroke=k, width=4) + path("M6.4 5.6H12M9.2 2.8V8.4", stroke=f, width=2)


@sign("summon")  # a crystal above a circle of light
def _(f, k):
    return (path("M0 -11.8L5 -4.6L0 5.4L-5 -4.6z", f) + path("M0 -11.8L1.4 -4L0 5.4L-5 -4.6z", k, more='opacity=".4"') +
            ellipse(0, 7, 10.6, 3.6, more=f'stroke="{f}" stroke-width="1.7"') + path(star(-8.2, -5.4, 3, 0.7, 4), f) + path(star(8.4, -1.6, 2.6, 0.6, 4), f))


@sign("quest")
def _(f, k):
    return (path("M-11 -7.6L-4 -10L4 -7.4L11 -10V7.6L4 10.2L-4 7.6L-11 10z", f) + path("M-4 -10L4 -7.4V10.2L-4 7.6z", k, more='opacity=".35"') +
            _line("M-8 4Q-5 -2 -1 1Q2 3 4.6 -2.2", k, 1.3, 'stroke-dasharray="2 2.4"') + _line("M5.4 -5.4L8.6 -2.2M8.6 -5.4L5.4 -2.2", k, 1.5))


@sign("present")
def _(f, k):
    return (rect(-10.2, -4.8, 20.4, 5, 0.8, f) + rect(-8.6, 1.2, 17.2, 9.6, 0.8, f) + rect(-1.7, -4.8, 3.4, 15.6, 0, k) +
            path("M0 -5Q-9 -4.4 -8 -8.6Q-6 -12 0 -5Q6 -12 8 -8.6Q9 -4.4 0 -5z", f) + circle(0, -5.2, 1.6, k))


@sign("bell")
def _(f, k):
    return (path("M0 -10.4Q7 -9.4 7 -1.4Q7 3.6 10 6H-10Q-7 3.6 -7 -1.4Q-7 -9.4 0 -10.4z", f) + circle(0, -10.6, 1.6, f) +
            path("M-3 7.4H3Q2.6 10.8 0 10.8Q-2.6 10.8 -3 7.4z", f) + path("M-4.4 -2Q-4.2 -6.4 -1 -7.4", stroke=k, width=1.3, more='opacity=".6"'))


@sign("scroll")
def _(f, k):
    return (path("M-6.6 -11H8.4Q10.8 -10.6 10.4 -7H7.6V8Q7.4 11 4.6 11H-8Q-10.6 10.6 -10.2 7H-7.4V-8Q-7.6 -10.4 -6.6 -11z", f) +
            _line("M-4.6 -5.2L-3.2 -3.8L-1 -6.6M-4.6 .4L-3.2 1.8L-1 -1", k, 1.4) + _line("M1.4 -5H5M1.4 .6H5M-4.4 5.6H5", k, 1.4) +
            path("M-10.2 7H3.4Q3.4 10 4.6 11", stroke=k, width=0.9, more='opacity=".6"'))


@sign("exchange")
def _(f, k):
    return (path("M-10.6 -3.4A11 11 0 0 1 8 -7.4L10.4 -9.8V-1.6H2.2L5 -4.4A7 7 0 0 0 -6.8 -3z", f) +
            path("M10.6 3.4A11 11 0 0 1 -8 7.4L-10.4 9.8V1.6H-2.2L-5 4.4A7 7 0 0 0 6.8 3z", f))


@sign("dots")
def _(f, k):
    return "".join(rect(x - 2.9, y - 2.9, 5.8, 5.8, 1.5, f) for x in (-7.4, 0, 7.4) for y in (-7.4, 0, 7.4))


@sign("gear")
def _(f, k):
    teeth = "".join(group(path("M-2.4 -11.4H2.4L3.2 -7H-3.2z", f), turn=a) for a in range(0, 360, 45))
    return teeth + path("M0 -8.4A8.4 8.4 0 1 1 -.01 -8.4M0 -3.5A3.5 3.5 0 1 0 .01 -3.5z", f, more='fill-rule="evenodd"')


@sign("book")
def _(f, k):
    return (path("M0 -7.6Q-5 -11 -11 -9V7.6Q-5 6 0 9.4Q5 6 11 7.6V-9Q5 -11 0 -7.6z", f) + _line("M0 -7.4V9", k, 1.3) +
            _line("M-8.4 -5.4Q-5 -6.2 -2.6 -4.6M-8.4 -1.6Q-5 -2.4 -2.6 -.8M-8.4 2.2Q-5 1.4 -2.6 3M8.4 -5.4Q5 -6.2 2.6 -4.6M8.4 -1.6Q5 -2.4 2.6 -.8M8.4 2.2Q5 1.4 2.6 3", k, 1.1))


@sign("mail")
def _(f, k):
    return rect(-11, -8, 22, 16, 1.8, f) + _line("M-10 -6.6L0 1.8L10 -6.6", k, 1.7) + _line("M-10 6.8L-3.6 .4M10 6.8L3.6 .4", k, 1.1)


@sign("chat")
def _(f, k):
    return path("M-10.6 -8.8H10.6V4.4H0L-5.6 10.4V4.4H-10.6z", f, f, 1.2) + "".join(circle(x, -2.2, 1.6, k) for x in (-5, 0, 5))


@sign("pencil")
def _(f, k):
    return group(path("M-2.8 -11H2.8V6L0 11.8L-2.8 6z", f) + rect(-2.8, -8, 5.6, 1.8, 0, k) + path("M-1.1 9.4L0 11.8L1.1 9.4z", k) + _line("M0 -5.4V5.6", k, 0.8), turn=42)


@sign("lock")
def _(f, k):
    return (path("M-6.4 -1.6V-5Q-6.4 -11.4 0 -11.4Q6.4 -11.4 6.4 -5V-1.6H3.5V-5Q3.5 -8.6 0 -8.6Q-3.5 -8.6 -3.5 -5V-1.6z", f) + rect(-8.8, -2, 17.6, 13, 2, f) +
            circle(0, 3.4, 2.1, k) + path("M-1 4.4H1L1.7 8.4H-1.7z", k))


@sign("unlock")
def _(f, k):
    return (path("M-9.6 -1.6V-5Q-9.6 -11.4 -3.2 -11.4Q3.2 -11.4 3.2 -5V-1.6H.3V-5Q.3 -8.6 -3.2 -8.6Q-6.7 -8.6 -6.7 -5V-3.6H-9.6z", f) + rect(-6.4, -2, 17.6, 13, 2, f) +
            circle(2.4, 3.4, 2.1, k) + path("M1.4 4.4H3.4L4.1 8.4H.7z", k))


@sign("sort")
def _(f, k):
    return rect(-11, -9.4, 11, 3.2, 1, f) + rect(-11, -3.4, 8.4, 3.2, 1, f) + rect(-11, 2.6, 5.8, 3.2, 1, f) + path("M4.6 -9.6H7.6V4H11.4L6.1 10.6L.8 4H4.6z", f)


@sign("filter")
def _(f, k):
    return path("M-10.6 -9.6H10.6V-6.8L3 2V8L-3 11V2L-10.6 -6.8z", f) + _line("M-7.4 -6.6H7.4", k, 1.2)


@sign("search")
def _(f, k):
    return circle(-2.6, -2.6, 6.6, stroke=f, width=2.8) + _line("M2.6 2.6L9.4 9.4", f, 4) + path("M-6 -4Q-5 -6 -3 -6", stroke=f, width=1.1)


@sign("reload")
def _(f, k):
    return path("M8.2 -5.6A10 10 0 1 0 10 1.4", stroke=f, width=2.8) + path("M10.8 -10.8V-2.4H2.4z", f)


@sign("download")
def _(f, k):
    return path("M-2.4 -11H2.4V-1.4H7.8L0 6.4L-7.8 -1.4H-2.4z", f) + path("M-10.4 4.6V10H10.4V4.6", stroke=f, width=2.4)


@sign("copy")
def _(f, k):
    return rect(-9.4, -10.8, 13, 16, 1.6, f) + rect(-4, -5.4, 13.4, 16.4, 1.6, f, k, 1.2) + _line("M-1 -.8H6.4M-1 3H6.4M-1 6.8H3.6", k, 1.2)


@sign("link")
def _(f, k):
    return group(path("M2 -4H-6A4 4 0 0 0 -6 4H-2", stroke=f, width=2.7) + path("M-2 4H6A4 4 0 0 0 6 -4H2", stroke=f, width=2.7), turn=-40)


@sign("card")
def _(f, k):
    return rect(-11, -8.4, 22, 16.8, 2, f) + circle(-5, -2, 2.7, k) + path("M-9 5.4Q-8.6 1.4 -5 1.4Q-1.4 1.4 -1 5.4z", k) + _line("M1.8 -3.6H8M1.8 0H8M1.8 3.6H6", k, 1.4)


@sign("sound")
def _(f, k):
    return path("M-10.6 -3.6H-6L.6 -9.6V9.6L-6 3.6H-10.6z", f) + _line("M4 -4Q6.6 0 4 4M7 -7.4Q12 0 7 7.4", f, 2)


@sign("mute")
def _(f, k):
    return path("M-10.6 -3.6H-6L.6 -9.6V9.6L-6 3.6H-10.6z", f) + _line("M4.4 -3.4L11 3.4M11 -3.4L4.4 3.4", f, 2.2)


@sign("compass")
def _(f, k):
    return circle(0, 0, 10, stroke=f, width=2) + group(path("M0 -8L2.6 0L0 8L-2.6 0z", f) + path("M0 8L2.6 0H-2.6z", k, more='opacity=".55"'), turn=32)


@sign("castle")
def _(f, k):
    return (path("M-11 10.6V-4H-9V-6.6H-6.6V-4H-4.4V-9.4H-2.6V-11.6H-.8V-9.4H.8V-11.6H2.6V-9.4H4.4V-4H6.6V-6.6H9V-4H11V10.6z", f) +
            path("M-2.6 10.6V5A2.6 2.6 0 0 1 2.6 5V10.6z", k) + rect(-8, -1, 2, 3, 0.8, k) + rect(6, -1, 2, 3, 0.8, k) + rect(-1, -5.6, 2, 3.4, 0.8, k))


@sign("log")
def _(f, k):
    return "".join(circle(-9, y, 1.7, f) + rect(-5.4, y - 1.4, 16.2, 2.8, 1.2, f) for y in (-7.4, 0, 7.4))


# ---- marks and arrows

@sign("back")
def _(f, k):
    return path("M-11 0L-.6 -9.4V-3.8H10.6V3.8H-.6V9.4z", f, f, 1)


@sign("menu")
def _(f, k):
    return "".join(rect(-10, y - 1.5, 20, 3, 1.5, f) for y in (-7, 0, 7))


@sign("close")
def _(f, k):
    return _line("M-7 -7L7 7M7 -7L-7 7", f, 3.6)


@sign("check")
def _(f, k):
    return _line("M-8.6 .6L-2.6 6.8L9 -6.8", f, 4.2)


@sign("plus")
def _(f, k):
    return _line("M0 -8.4V8.4M-8.4 0H8.4", f, 4)


@sign("minus")
def _(f, k):
    return _line("M-8.4 0H8.4", f, 4)


@sign("help")
def _(f, k):
    return _line("M-4.6 -4.8Q-4.4 -9.2 0 -9.2Q4.8 -9.2 4.8 -5Q4.8 -2.2 2 -.8Q0 .4 0 3.2", f, 3.1) + circle(0, 8.4, 2.1, f)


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
