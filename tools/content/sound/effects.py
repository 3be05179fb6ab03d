"""Sound effects: a function gives the samples, `Effect` a name, the kind and a room."""
from sound import loudness
from sound.synth import *

# How loud the loudest 0.4 seconds of each kind are, in LUFS; music is at -17.
STEP, BUTTON, SOFT, NOTICE, HIT, FANFARE = -28, -25, -23, -20, -17, -15


class Effect:
    def __init__(self, name, make, kind, room=0.25):
        self.name, self.make, self.kind, self.room = name, make, kind, room

    def samples(self):
        sound = self.make()
        if self.room:
            sound = joined((0, sound), (0, hall(sound, 0.3 + 2 * self.room), self.room))
        sound = loudness.levelled(sound[None], RATE, self.kind)[0]
        end = numpy.flatnonzero(numpy.abs(sound) > 0.003)[-1] + 1
        fade = min(end, round(0.03 * RATE))
        sound = sound[:end]
        sound[end - fade :] *= numpy.linspace(1, 0, fade)
        sound[:32] *= numpy.linspace(0, 1, 32)
        return sound

    def endings(self):
        return [".wav"]

    def files(self):
        from sound import files

        return {".wav": files.wav([self.samples()], RATE)}
