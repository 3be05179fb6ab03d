"""Out of doors by day: plains and a castle."""
from kit.scenery import *


def windmill(x, base, s):
    sails = "".join(
        group(
            path("M-3 0L-2 -64H2L3 0z", "#7A5238")
            + path("M3 -14H17V-62H3z", "#F4EEDC", "#A89A7A", 1)
            + path("M3 -26H17M3 -38H17M3 -50H17", stroke="#A89A7A", width=1),
            turn=a,
        )
        for a in (22, 112, 202, 292)
    )
    return group(
        path("M-17 0L-11 -62H11L17 0z", across("#F4EEDC", "#B8AC94"))
        + path("M-14 -60Q0 -88 14 -60z", across("#C8584A", "#8A3430"))
        + rect(-5, -16, 10, 16, 4, "#6A4630")
        + group(sails, (0, -64))
        + circle(0, -64, 3.4, "#5E3E2A"),
        (x, base),
        s,
    )


def plains():
    body = (
        sky("#4F9BE0", ("#8CC4F0", 0.4), ("#D8EEF6", 0.68), ("#FFF2D8", 0.8))
        + glow(230, 120, 300, "#FFF8DC", 0.75)
        + circle(230, 120, 34, "#FFFDF0")
    )
    for c in [(520, 190, 460, 3), (1000, 130, 380, 5), (90, 280, 320, 7), (820, 320, 420, 8)]:
        body += cloud(*c[:3], "#F2F7FF", 0.92, c[3])
    body += ridge(430, 130, "#8FB0D0", 4, 7, "#C9DCE4", "#FFFFFF") + castle(
        880, 428, 0.5, "#C9D0E4", "#6A86B8", None, "#E0626A"
    )
    body += hill(
        [(-10, 440), (200, 410), (460, 432), (760, 404), (1000, 430), (1210, 400)], "#9CC48A", "#7FB070"
    ) + pines(434, 22, 42, "#5E9468", 6, 60)
    body += (
        hill([(-10, 470), (240, 486), (520, 452), (820, 480), (1210, 446)], "#86B86A", "#5E9A50", "#D8F0B0")
        + windmill(300, 476, 1.0)
        + windmill(392, 470, 0.66)
    )
    body += (
        road([(646, 462), (570, 490), (700, 536), (560, 610), (660, 720)], [4, 12, 30, 66, 120], "#F0E6C4", "#C8B084")
        + leafy(1020, 500, 120, "#5E9E54", 3)
        + leafy(1110, 516, 170, "#4F8E4A", 5)
        + leafy(70, 520, 190, "#558F4C", 8)
    )
    body += hill(
        [(-10, 590), (240, 604), (420, 640), (640, 672), (860, 630), (1210, 580)], "#6BA450", "#3F7A3E", "#D0EE9A"
    )
    return (
        body
        + grass(612, "#4F8E44", 3, 420, 22, 70)
        + flowers(606, ["#FFFFFF", "#F8C8D8", "#F6D860", "#B8A0F0"], 7, 130, 66, 6)
        + vignette(0.2, "#204060")
    )


def keep():
    body = (
        sky("#5A8FD0", ("#9CC4EC", 0.42), ("#F0E4D8", 0.72))
        + glow(980, 120, 320, "#FFF4D0", 0.7)
        + cloud(260, 170, 420, "#F4F8FF", 0.9, 4)
        + cloud(900, 250, 460, "#F4F8FF", 0.85, 8)
    )
    body += (
        ridge(440, 120, "#8FA8CC", 9, 8, "#C8D6E4", "#FFFFFF")
        + hill([(-10, 456), (300, 430), (620, 420), (900, 430), (1210, 450)], "#8DB47C", "#5E8E58")
        + pines(452, 30, 60, "#4F8460", 5, 44)
    )
    body += castle(600, 470, 1.2, "#D4D4E4", "#4A6CB0", None, "#D8485E")
    body += hill([(-10, 500), (260, 474), (600, 466), (940, 474), (1210, 496)], "#7CAA62", "#4A8448", "#D0E8A0")
    wall = "#B8B6C8"
    body += path("M470 675L560 468H640L730 675z", down("#E0D4B8", "#B8A684")) + "".join(
        path(
            f"M{560 - i * i * 2.7} {468 + i * i * 6}H{640 + i * i * 2.7}",
            stroke="#A8946E",
            width=1 + i * 0.4,
            more='opacity=".7"',
        )
        for i in range(1, 6)
    )
    for side in (-1, 1):
        body += "".join(
            leafy(600 + side * (120 + i * 72), 500 + i * 24, 84 + i * 30, "#5E9A58", i + 2) for i in range(4)
        )
        x = 600 + side * 470
        body += rect(min(x, x + side * 200), 470, 200, 205, fill=across(shade(wall, 0.12), shade(wall, -0.2)))
        for row in range(8):
            for column in range(6):
                body += rect(
                    min(x, x + side * 200) + column * 36 - (row % 2) * 16,
                    478 + row * 26,
                    34,
                    24,
                    2,
                    mix(wall, shade(wall, -0.25), ((row * 5 + column * 3) % 7) / 7),
                    more='opacity=".5"',
                )
        body += tower(x, 690, 92, 330, wall, "#4A6CB0", None, 4, "#D8485E", 1.5) + standard(
            x, 440, 48, 120, "#3561A8", "crown"
        )
    return body + grass(640, "#4A8040", 5, 260, 18, 36) + vignette(0.24, "#203050")
