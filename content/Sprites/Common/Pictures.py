"""Single pictures that code asks for by their path: the calm ground of menus, and the dots of pages."""
from kit.scenery import *


def calm():
    body = sky("#141B46", ("#232C66", 0.5), ("#3A3A78", 1)) + glow(600, 300, 560, "#5A6FD0", 0.4)
    rings = "".join(
        circle(600, 338, r, stroke="#8FA2E0", width=w) for r, w in [(300, 2.6), (284, 1), (226, 1.4), (120, 1.2)]
    )
    rings += "".join(
        path(
            points(
                [
                    (
                        600 + r * math.sin(2 * math.pi * (k * i + t) / 16),
                        338 - r * math.cos(2 * math.pi * (k * i + t) / 16),
                    )
                    for i in range(16)
                ]
            ),
            stroke="#8FA2E0",
            width=1,
        )
        for r, k, t in [(226, 5, 0), (226, 3, 0)]
    )
    rings += "".join(
        path(
            (
                f"M{600 + 289 * math.sin(a):.1f} {338 - 289 * math.cos(a):.1f}"
                f"L{600 + (297 if i % 4 else 318) * math.sin(a):.1f} {338 - (297 if i % 4 else 318) * math.cos(a):.1f}"
            ),
            stroke="#8FA2E0",
            width=1.6,
        )
        for i in range(64)
        for a in [math.pi * i / 32]
    )
    chance, lights = random.Random(2), ""
    for _ in range(26):
        x, y, r = 1200 * chance.random(), 675 * chance.random(), 10 + 50 * chance.random()
        lights += circle(x, y, r, round_(("#AFC0FF", 0, 0.05), ("#AFC0FF", 0.85, 0.09), ("#AFC0FF", 1, 0)))
    hills = (
        hill([(-10, 560), (260, 600), (560, 570), (860, 612), (1210, 556)], "#2A2F66", "#1A1E4A")
        + castle(930, 606, 0.5, "#23275A", "#1E2250")
        + hill([(-10, 620), (300, 590), (600, 622), (930, 596), (1210, 600)], "#1E2250", "#141840")
    )
    return body + f'<g opacity=".28">{rings}</g>' + stars(140, 420, 8) + lights + hills + vignette(0.45)


DRAWINGS = [
    Picture("default_bg", SCREEN, calm(), scale=1.6),
    Picture(
        "page_1",
        (14, 14),
        circle(7, 7, 6.4, "#F3DDA4", more='opacity=".35"')
        + circle(7, 7, 5, round_("#FFFBEA", "#F3C968", "#C79A4B", at=(0.4, 0.35), radius=0.7)),
    ),  # the present page
    Picture("page_2", (14, 14), circle(7, 7, 5, "#3A4478", "#8FA2E0", 1.1)),
]
