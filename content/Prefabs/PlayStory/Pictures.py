"""What stories have of their own: the window of those who shout, a plain caption, and lines that rush to the middle."""
import math
import random

from kit.skins import *
from kit.things import *

atlas = Atlas("Pictures")

# The whole width, 40 units higher than the calm window: its upper edge breaks out.
chance = random.Random(4)
spikes = [(x, (6 if i % 2 else 34) + 14 * chance.random()) for i, x in enumerate(range(-20, 1001, 34))]
edge = "L".join(f"{x:.0f} {y:.1f}" for x, y in spikes)
atlas.add(
    "violent_window",
    (960, 190),
    path(f"M-30 200V40L{edge}L990 40V200z", down(("#4A1024", 0, 0.94), ("#1A0A20", 0.5, 0.95), ("#0C0818", 1, 0.97)))
    + path(f"M-30 40L{edge}L990 40", stroke="#F3DDA4", width=2.4)
    + group(path(f"M-30 40L{edge}L990 40", stroke="#E2485E", width=1.2, more='opacity=".8"'), (0, 7)),
    full=True,
)
atlas.add(
    "caption",
    (960, 150),
    rect(-1, -1, 962, 152, fill=across(("#070A1A", 0, 0), ("#070A1A", 0.2, 0.78), ("#070A1A", 0.8, 0.78), ("#070A1A", 1, 0)))
    + rect(120, 4, 720, 1, fill=across(("#C79A4B", 0, 0), ("#F3DDA4", 0.5, 1), ("#C79A4B", 1, 0)))
    + rect(120, 145, 720, 1, fill=across(("#C79A4B", 0, 0), ("#F3DDA4", 0.5, 1), ("#C79A4B", 1, 0))),
    full=True,
)
atlas.add(
    "next",
    (30, 26),
    path("M3 5H27L15 22z", GOLD_DOWN, "#3A2608", 1.6) + path("M8 7.6H22L15 17z", "#FFF6D8", more='opacity=".7"'),
)


def rush(seed):
    chance = random.Random(seed)
    body = ""
    for i in range(110):
        angle = 2 * math.pi * (i + chance.random()) / 110
        width = 0.004 + 0.016 * chance.random() ** 2
        tip = 0.62 + 0.3 * chance.random()
        at = lambda a, r: f"{480 + 620 * r * math.cos(a):.1f} {270 + 400 * r * math.sin(a):.1f}"
        body += path(f"M{at(angle, tip)}L{at(angle - width, 1.5)}L{at(angle + width, 1.5)}z", "#FFFFFF")
    return body


DRAWINGS = [atlas] + [Picture(f"Rush{i}", (960, 540), rush(i), scale=1) for i in (1, 2, 3)]
