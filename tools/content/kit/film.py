"""Short films: drawn scenes over which the camera moves, with a line of text each and a piece of music."""
import pathlib
import subprocess
import tempfile
from typing import NamedTuple

from kit.draw import CREAM, SERIF, Picture, down, rect, text
from kit.scenery import HEIGHT, SCREEN, WIDTH

SIZE = 960, 540


class Shot(NamedTuple):
    """`scene` fills the screen of `kit.scenery`. A view is its middle (0 to 1, from the upper left) and its zoom."""

    scene: str
    words: str
    begin: tuple = (0.5, 0.5, 1.0)
    end: tuple = (0.5, 0.5, 1.15)
    seconds: float = 4.2
    over: str = ""  # lies still over the scene and comes with the words

    def drawings(self):
        band = rect(0, HEIGHT - 150, WIDTH, 150, fill=down(("#05081A", 0, 0), ("#05081A", 0.6, 0.8)))
        line = band + text(WIDTH / 2, HEIGHT - 46, self.words, 34, CREAM, SERIF, edge="#05081A", width=5)
        still = Picture("", SCREEN, (line if self.words else "") + self.over, scale=SIZE[0] / WIDTH)
        return Picture("", SCREEN, self.scene, scale=1.2).svg(), still.svg()


class Film:
    """The file "<number>.mp4.bytes". `music`: the names of a theme and a style, and beats a minute."""

    def __init__(self, number, music, shots):
        self.name, self.music, self.shots = f"{number}.mp4.bytes", music, shots

    def recipe(self):
        """Changes when the film does."""
        return repr((SIZE, self.music, [(shot.drawings(), shot[2:5]) for shot in self.shots])).encode()

    def make(self, maker, render, target):
        """With the program film-maker and the build's renderer. Gives what went wrong."""
        from sound import files, music, styles, synth, themes

        theme, style, bpm = self.music
        ears, _ = music.Tune("", getattr(themes, theme), getattr(styles, style), bpm, "A B").render(once=True)
        with tempfile.TemporaryDirectory() as name:
            folder, plan = pathlib.Path(name), ""
            (folder / "sound").write_bytes(files.woven(ears).tobytes())
            for n, shot in enumerate(self.shots):
                pictures = f"scene{n}.png", f"words{n}.png"
                for svg, picture in zip(shot.drawings(), pictures):
                    if fault := render(svg, folder / picture):
                        return fault
                plan += " ".join(map(str, (*pictures, shot.seconds, *shot.begin, *shot.end))) + "\n"
            command = [maker, "film.mp4", *map(str, SIZE), "sound", str(synth.RATE)]
            run = subprocess.run(command, input=plan, text=True, capture_output=True, cwd=folder)
            if run.returncode:
                return run.stderr.strip() or "film-maker failed"
            target.parent.mkdir(parents=True, exist_ok=True)
            target.write_bytes((folder / "film.mp4").read_bytes())
        return None
