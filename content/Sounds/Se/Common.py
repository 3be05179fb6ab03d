"""What every button says."""
from sound.effects import *


def departure():
    return joined(
        (0, run(trumpet, (67, 72, 76), 0.11, 0.1), 1),
        (0.33, trumpet(79, 0.8), 0.6),
        (0.33, joined(*((0, horn(p, 0.8), 0.35) for p in (60, 64, 67))), 1),
        (0.33, timpani(36, 1), 0.5),
        (0.33, cymbal(0, 1), 0.35),
    )


SOUNDS = [
    Effect("Decision", lambda: joined((0, celesta(84, 1), 0.5), (0.055, celesta(91, 1), 0.6)), 0.15, 0.15),
    Effect("Cancel", lambda: joined((0, marimba(76, 1), 0.6), (0.07, marimba(69, 1), 0.6)), 0.15, 0.12),
    Effect("Departure", departure, 0.22, 0.3),
    Effect("Tabclick", lambda: joined((0, marimba(88, 1)[:2600], 0.6), (0, shaker(0, 1)[:700], 0.2)), 0.11, 0.05),
]
