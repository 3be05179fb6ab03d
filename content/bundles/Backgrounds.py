"""Places by the ids of their backgrounds: the whole view, what lies behind a battle, and the ground of its field."""
from kit.places import clouds, day, halls, night
from kit.places.arena import *

SCREENS = {  # behind menus, and where nobody fights
    39900302: night.kingdom(terrace=False),
    39900101: halls.gacha() + rect(0, 0, WIDTH, HEIGHT, fill="#2A0E46", more='opacity=".4"'),
    29900201: view(training),
    29900301: view(market),
    29900401: halls.clan(),
    29900501: day.keep(),
    29900601: view(battlefield),
    29900802: clouds.clouds(),
    29900803: clouds.clouds(),
    29901101: view(stairs),
    29910017: view(morning_road, 0.08),
    29910018: view(daybreak, 0.2),
    29910019: view(first_morning, 0.08),
}


def standard(number, body):
    return Picture(f"Sprite/Background/{number}/{number}_standard_bg", SCREEN, body, scale=1.28)


DRAWINGS = [standard(number, body) for number, body in SCREENS.items()]
for number, place in (PLACES | {19900101: training}).items():  # with the field of the archive's preview
    DRAWINGS += [
        standard(number, view(place)),
        Picture(f"Sprite/Background/{number}/{number}_battle_bg", SCREEN, backdrop(place), scale=1),
        Picture(f"Sprite/Background/{number}/{number}_field", (1800, 800), field(place), scale=0.7, busy=True),
    ]
