"""The film that ends the first run."""
from kit.film import Film, Shot
from kit.logo import LOGO, logo
from kit.posters import *

NAME = group(logo(), (WIDTH / 2 - LOGO[0] * 0.75, 120), 1.5)

FILMS = [
    Film(
        0,
        ("KINGDOM", "night", 92),
        [
            Shot(view(belfry), "鐘の音が、夜の終わりを約束する国。", (0.5, 0.58, 1.2), (0.5, 0.42, 1.2)),
            Shot(view(harbour), "海をこえ、森をこえ、", (0.43, 0.5, 1.2), (0.57, 0.5, 1.2), 3.2),
            Shot(view(road) + person(1000, 500, 280, 1.5, "smile"), "小さな灯りの旅が、今、始まる。"),
            Shot(night.kingdom(), "", (0.5, 0.5, 1.15), (0.5, 0.5, 1.0), over=NAME),
        ],
    ),
]
