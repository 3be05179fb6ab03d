"""Effects of a draw's show."""
from sound.effects import *


def rush(seconds, top):
    return air(seconds, [(0, 300), (0.9 * seconds, top), (seconds, top)], [(0, 0), (0.85 * seconds, 1), (seconds, 0)])


def rising(seconds):
    pitches = (60, 64, 67, 69, 72, 76, 79, 81, 84, 88, 91, 93)
    return joined((0, rush(seconds, 5000)), (0, run("celesta", pitches, seconds / len(pitches))))


def grand():
    return joined((0, played("timpani", (0, 36, 1))), (0, played("cymbal", (0, 60, 1)), 0.7), (0, chord("brass", (60, 67, 72, 76), 1.0)),
                  (0, chord("choir", (72, 76, 79), 1.2), 0.8), (0.2, run("glockenspiel", (84, 88, 91, 96, 100), 0.08), 0.8))


SOUNDS = [
    Effect("Gacha/Open", lambda: joined((0, glow((60, 67, 74), 1.4, 0.5)), (0.3, played("bells", (0, 79, 1)), 0.5)), NOTICE, 0.4),
    Effect("Gacha/Kindle", lambda: joined((0, gust(0.5, 400, 3000, 0.1), 0.8), (0, run("harp", (60, 64, 67, 72, 76, 79), 0.06))), NOTICE, 0.4),
    Effect("Gacha/Gather", lambda: joined((0, rush(1.2, 2400)), (0.2, glow((64, 69, 76), 1.3, 0.8))), NOTICE, 0.4),
    Effect("Gacha/Rise", lambda: rising(1.7), NOTICE, 0.35),
    Effect("Gacha/RiseGrand", lambda: joined((0, rising(2.2)), (1.2, chord("choir", (69, 72, 76, 81), 1.4))), FANFARE, 0.4),
    Effect("Gacha/Burst", lambda: joined((0, strike(60, 0.7, 2600, 0.1)), (0.1, run("celesta", (96, 91, 88, 84, 88, 91), 0.07))), HIT, 0.4),
    Effect("Gacha/BurstGrand", grand, FANFARE, 0.4),
    Effect("Gacha/Fall", lambda: rush(0.5, 4200), SOFT, 0.2),
    Effect("Gacha/Reveal", lambda: joined((0, played("bells", (0, 84, 1)), 0.6), (0.3, run("harp", (79, 84, 88, 91), 0.07))), NOTICE, 0.35),
]
