"""The film before each chapter of the story, by the chapter's id."""
from kit.film import Film, Shot
from kit.posters import *


def title(place, chapter, name):
    words = lettering(600, 290, chapter, 40) + lettering(600, 390, name, 84)
    dusk = rect(0, 0, WIDTH, HEIGHT, fill=DEEP, more='opacity=".4"')
    return Shot(place + dusk, "", (0.5, 0.5, 1.15), (0.5, 0.5, 1.0), over=words)


LEFT, RIGHT, HIGH, LOW = (0.43, 0.5, 1.2), (0.57, 0.5, 1.2), (0.5, 0.42, 1.2), (0.5, 0.58, 1.2)

FILMS = [
    Film(
        1001,
        ("KINGDOM", "night", 84),
        [
            Shot(night.rooftops(), "その夜、宵鐘は鳴らなかった。", LEFT, RIGHT),
            Shot(view(dark_road) + person(1000, 500, 280, 1.5, "resolve"), "残されたのは、ただ一つの火種。", LOW, HIGH),
            title(view(belfry), "第一章", "鳴らない鐘"),
        ],
    ),
    Film(
        1002,
        ("STARS", "mystery", 92),
        [
            Shot(view(harbour), "欠けた音は、波のない海へ流れた。", RIGHT, LEFT),
            Shot(view(glassforest) + person(5000, 420, 290, 1.5, "surprise"), "そして星が、一つずつ落ちてゆく。", HIGH, LOW),
            title(view(observatory), "第二章", "凪の港と落ちた星"),
        ],
    ),
]
