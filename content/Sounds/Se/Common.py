"""What every button says."""
from sound.effects import *


def tick(top, seconds=0.07):
    """A wooden knock that is gone before it has a pitch."""
    body = sweep(seconds, [(0, top), (0.02, 0.55 * top), (seconds, 0.45 * top)], (1, 0.3)) * fall(seconds, 0.008)
    return joined((0, body, 0.9), (0, lowpass(noise(seconds, 4), 5000) * fall(seconds, 0.004), 0.8))


def departure():
    return joined(
        (0, run("trumpet", (67, 72, 76), 0.11, 0.1)),
        (0.33, chord("brass", (60, 64, 67, 72, 79), 0.7)),
        (0.33, played("timpani", (0, 36, 0.8)), 0.7),
        (0.33, played("cymbal", (0, 60, 1)), 0.5),
    )


SOUNDS = [
    Effect("Decision", lambda: joined((0, tick(1100)), (0.045, tick(1500), 0.8)), BUTTON, 0.1),
    Effect("Cancel", lambda: joined((0, tick(900)), (0.06, tick(600))), BUTTON, 0.1),
    Effect("Departure", departure, FANFARE, 0.3),
    Effect("Tabclick", lambda: tick(1700, 0.05), BUTTON, 0.05),
]
