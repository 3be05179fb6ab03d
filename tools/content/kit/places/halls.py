"""Rooms: the hall where heroes are summoned, and the room of a clan."""
from kit.glyphs import glyph
from kit.scenery import *


def gacha():
    stone = "#6A63A8"
    body = rect(0, 0, 1200, 675, fill=down("#1A1640", "#2E2763", "#3B3376"))
    # the far wall with its window
    body += path("M330 470V210Q330 40 600 20Q870 40 870 210V470z", down("#2C2660", "#453C86")) + glow(
        600, 200, 420, "#8FB8FF", 0.55
    )
    window = "M470 440V190A130 130 0 0 1 730 190V440z"
    panes, colours = "", ["#5A8BE8", "#7A6BE0", "#4FB8D8", "#B06BD0", "#E08AB8", "#F0C070"]
    for i in range(16):
        a, b = math.radians(i * 22.5), math.radians((i + 1) * 22.5)
        panes += path(
            points(
                [
                    (600, 190),
                    (600 + 196 * math.cos(a), 190 + 196 * math.sin(a)),
                    (600 + 196 * math.cos(b), 190 + 196 * math.sin(b)),
                ]
            ),
            colours[i % 6],
        ) + path(
            points(
                [
                    (600, 190),
                    (600 + 74 * math.cos(a), 190 + 74 * math.sin(a)),
                    (600 + 74 * math.cos(b), 190 + 74 * math.sin(b)),
                ]
            ),
            shade(colours[(i + 3) % 6], 0.35),
        )
    low = ""
    for i in range(6):
        low += rect(470 + i * 43.4, 300, 43.4, 150, fill=down(shade(colours[i], 0.3), colours[i]))
        low += path(
            f"M{470 + i * 43.4} 352L{491.7 + i * 43.4} 318L{513.4 + i * 43.4} 352L{491.7 + i * 43.4} 392z",
            shade(colours[(i + 2) % 6], 0.5),
        )
    lead = "".join(
        path(
            f"M600 190L{600 + 198 * math.cos(math.radians(a)):.0f} {190 + 198 * math.sin(math.radians(a)):.0f}",
            stroke="#1A1640",
            width=3,
        )
        for a in [i * 22.5 for i in range(16)]
    )
    lead += (
        circle(600, 190, 74, stroke="#1A1640", width=4)
        + circle(600, 190, 127, stroke="#1A1640", width=3)
        + low
        + "".join(path(f"M{470 + i * 43.4} 300V450", stroke="#1A1640", width=4) for i in range(7))
        + path("M466 300H734", stroke="#1A1640", width=6)
    )
    body += (
        f"<g {clip(path(window, '#000'))}>{panes}{lead}{circle(600, 190, 22, '#FFF6DC', '#C79A4B', 4)}</g>"
        + path(window, stroke="#C79A4B", width=9)
        + path(window, stroke="#F3DDA4", width=2)
    )
    # floor
    body += path("M0 675V520L330 440H870L1200 520V675z", down("#4A4190", "#251F55"))
    for i in range(-9, 10):
        body += path(f"M{600 + i * 34} 440L{600 + i * 150} 675", stroke="#6A5FB8", width=1.2, more='opacity=".5"')
    for y in (452, 470, 496, 532, 582, 648):
        body += path(f"M0 {y}H1200", stroke="#6A5FB8", width=1.2, more='opacity=".4"')
    circle_ = "".join(
        ellipse(600, 560, r, r * 0.27, more=f'stroke="{c}" stroke-width="{w}" opacity="{o}"')
        for r, c, w, o in [
            (290, "#8FC8FF", 12, 0.25),
            (290, "#E4F4FF", 3.4, 1),
            (250, "#BFE0FF", 2, 0.9),
            (150, "#E4F4FF", 2.4, 0.9),
            (70, "#FFFFFF", 2, 0.9),
        ]
    )
    web = [
        (600 + 250 * math.cos(2 * math.pi * 3 * i / 7 - 1.57), 560 + 67.5 * math.sin(2 * math.pi * 3 * i / 7 - 1.57))
        for i in range(7)
    ]
    body += (
        ellipse(600, 560, 330, 90, round_(("#9FD0FF", 0, 0.75), ("#6A8BFF", 0.6, 0.3), ("#6A8BFF", 1, 0)))
        + circle_
        + path(points(web), stroke="#D0E8FF", width=2)
    )
    light = across(
        ("#BFE0FF", 0, 0), ("#DCEEFF", 0.25, 0.22), ("#FFFFFF", 0.5, 0.5), ("#DCEEFF", 0.75, 0.22), ("#BFE0FF", 1, 0)
    )
    body += rect(440, 0, 320, 566, fill=light)
    for x, w, top, base in [
        (300, 40, 60, 470),
        (900, 40, 60, 470),
        (170, 58, 20, 520),
        (1030, 58, 20, 520),
        (30, 84, -30, 600),
        (1170, 84, -30, 600),
    ]:
        body += pillar(x, top, base, w, stone)
        side = 1 if x < 600 else -1
        body += glow(x + side * w * 0.9, top + 130, w * 1.8, "#FFC978", 0.6) + path(
            (
                f"M{x + side * w * 0.9 - 5} {top + 140}"
                f"Q{x + side * w * 0.9} {top + 100} {x + side * w * 0.9 + 5} {top + 140}z"
            ),
            "#FFF0C0",
        )
    for x, sign in [(236, "dark"), (964, "light")]:
        body += standard(x, 96, 62, 210, "#5A2F8E", sign)
    return (
        body
        + curtain(-20, -20, 150, 420, "#6B2F7E")
        + curtain(1220, -20, 150, 420, "#6B2F7E", -1)
        + motes("#BFE0FF", 5, 60, 60, 600)
        + vignette(0.5)
    )


def clan():
    green = "#4A7260"  # panels painted long ago
    body = rect(0, 0, 1200, 675, fill=down("#1E3830", "#34584A"))
    for i in range(16):  # panelled wall
        body += rect(i * 76, 60, 74, 400, fill=across(shade(green, 0.04), shade(green, -0.2)))
    body += rect(0, 300, 1200, 12, fill=down("#A8764E", "#5E3E2A")) + rect(
        0, 312, 1200, 150, fill=down("#23423A", "#34584A")
    )
    for i in range(11):
        body += rect(14 + i * 108, 326, 92, 116, 3, "#3A6254", "#1E3830", 2) + rect(
            20 + i * 108, 332, 80, 104, 2, stroke="#7AA894", width=1, more='opacity=".6"'
        )
    for x in (220, 980):  # windows on the night
        frame = f"M{x - 74} 286V150A74 74 0 0 1 {x + 74} 150V286z"
        view = (
            rect(x - 80, 60, 160, 240, fill=down("#1E2660", "#4A4A92", "#B87A92"))
            + "".join(
                circle(x - 70 + (i * 47) % 140, 84 + (i * 31) % 130, 0.8 + i % 3 * 0.4, "#FFFFFF") for i in range(24)
            )
            + moon(x + 30, 130, 13)
            + castle(x - 24, 292, 0.3, "#4A4684", "#31306A", "#FFD58A")
        )
        body += (
            f"<g {clip(path(frame, '#000'))}>{view}</g>"
            + path(frame, stroke="#3E281A", width=11)
            + path(frame, stroke="#A8764E", width=5)
            + path(f"M{x} 76V286M{x - 74} 190H{x + 74}", stroke="#5E3E2A", width=5)
        )
        body += (
            curtain(x - 104, 66, 62, 236, "#8E6A2E")
            + curtain(x + 104, 66, 62, 236, "#8E6A2E", -1)
            + rect(x - 112, 58, 224, 9, 4, "#C79A4B")
        )
    # fireplace
    stone = "#8A8698"
    body += path("M470 462V250Q470 214 506 214H694Q730 214 730 250V462z", down(shade(stone, 0.15), shade(stone, -0.25)))
    blocks = "".join(
        rect(
            470 + column * 38 - (row % 2) * 17,
            222 + row * 30,
            36,
            28,
            4,
            mix(stone, shade(stone, -0.3), ((row * 7 + column * 5) % 6) / 6),
            more='opacity=".6"',
        )
        for row in range(8)
        for column in range(8)
    )
    body += f"<g {clip(rect(472, 216, 256, 246, 6, '#000'))}>{blocks}</g>"
    body += path("M520 462V330Q520 286 600 286Q680 286 680 330V462z", "#1C1018") + glow(600, 420, 190, "#FF9A3C", 0.75)
    for dx, h, w, tone in [
        (-34, 70, 34, "#E2542E"),
        (30, 82, 38, "#E2542E"),
        (0, 118, 50, "#F07A2E"),
        (-16, 74, 30, "#FFB84A"),
        (18, 66, 28, "#FFB84A"),
        (2, 50, 24, "#FFF0B0"),
    ]:
        body += path(
            (
                f"M{600 + dx} {452 - h}Q{600 + dx + w * 0.7} {452 - h * 0.4} {600 + dx + w / 2} 452"
                f"H{600 + dx - w / 2}Q{600 + dx - w * 0.7} {452 - h * 0.5} {600 + dx} {452 - h}z"
            ),
            tone,
        )
    body += (
        rect(540, 446, 120, 13, 6, "#4A2E1E")
        + rect(556, 438, 88, 12, 6, "#5E3A24")
        + rect(448, 198, 304, 20, 3, down("#A8764E", "#5E3E2A"))
    )
    body += standard(600, 66, 96, 128, "#8E2F3F", "castle") + "".join(
        group(glyph("swords", "#D8DEEC", "#6A7290", 52, (0, 0)), (x, 130)) for x in (420, 780)
    )
    for x in (478, 722):
        body += (
            rect(x - 5, 172, 10, 26, 1, "#F4EAD0")
            + glow(x, 164, 34, "#FFD890", 0.8)
            + path(f"M{x} 156Q{x + 5} 166 {x} 171Q{x - 5} 166 {x} 156z", "#FFF0B0")
        )
    # floor, carpet, table
    body += rect(0, 460, 1200, 215, fill=down("#6E4A30", "#3E281C"))
    for i in range(-12, 13):
        body += path(f"M{600 + i * 60} 460L{600 + i * 130} 675", stroke="#3A2418", width=1.6, more='opacity=".6"')
    body += path("M330 500H870L1010 675H190z", down("#7A2A3A", "#A83A4A")) + path(
        "M346 508H854L986 675M346 508L214 675", stroke="#E3B95E", width=4
    )
    body += (
        ellipse(600, 668, 170, 18, "#1C1018", 'opacity=".5"')
        + path("M560 600H640Q636 640 670 668H530Q564 640 560 600z", across("#7A5238", "#3E281C"))
        + ellipse(600, 588, 260, 56, "#4A2E1E")
        + ellipse(600, 580, 260, 55, down("#A8764E", "#7A5238"))
        + ellipse(600, 580, 246, 50, more='stroke="#C9976A" stroke-width="2" opacity=".6"')
    )
    body += (
        path("M470 560L720 552L764 602L444 606z", "#EBDCB4", "#8A6A3E", 1.6)
        + path("M492 568Q540 580 580 566T700 562M470 594Q540 582 600 596T740 590", stroke="#9A7A4E", width=2)
        + path("M540 572L552 584M552 572L540 584", stroke="#B8384E", width=3)
    )
    body += (
        rect(792, 540, 9, 32, 2, "#F4EAD0")
        + glow(796, 532, 70, "#FFD890", 0.75)
        + path("M796 522Q802 533 796 539Q790 533 796 522z", "#FFF0B0")
        + ellipse(796, 573, 16, 4, "#C79A4B")
    )
    body += group(
        rect(-34, -9, 68, 18, 2, "#3F62A8", "#1E2E52", 1.4) + rect(-34, 5, 68, 5, 1, "#F4EAD0"), (404, 570), 1, -4
    ) + group(rect(-30, -8, 60, 16, 2, "#8E2F3F", "#4A1620", 1.4) + rect(-30, 4, 60, 5, 1, "#F4EAD0"), (400, 554), 1, 5)
    for x in range(0, 1201, 400):
        body += rect(x - 17, 0, 34, 70, fill=across("#8A5E40", "#4A3020"))
    return (
        body
        + rect(0, 0, 1200, 46, fill=down("#5E3E2A", "#8A5E40"))
        + rect(0, 44, 1200, 6, fill="#3A2418")
        + glow(600, 400, 620, "#FFB060", 0.16)
        + vignette(0.5, "#140A08")
    )
