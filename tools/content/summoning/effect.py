"""An effect on a flat canvas, written with its motion: pictures carry their tracks, and the template and its animator's
file are both made from that. The origin is the middle of the screen, y goes up."""
SHEET = (2400, 1600)  # covers any screen
TRACKS = {"alpha": "Alpha", "tint": "Color", "grow": "Scale", "move": "Place", "swing": "Turn"}
ROUND = 60  # seconds in which all that spins is back where it began


def _words(value):
    return " ".join(map(_words, value)) if isinstance(value, tuple) else value if isinstance(value, str) else f"{value:g}"


def keys(*rows):
    """(time, value..., ease), ..."""
    return ", ".join(map(_words, rows))


class Part:
    """A node. The names of TRACKS give it keys; `spin` is its turns in a minute, `beat` the scale that it swells to once
    a second. Other values are its attributes. Parts within are Parts or finished text."""

    def __init__(self, tag, name, *inner, spin=0, beat=0, **values):
        self.tag, self.name, self.inner, self.spin, self.beat = tag, name, inner, spin, beat
        self.tracks = {TRACKS[key]: values.pop(key) for key in list(values) if key in TRACKS}
        self.values = values

    def xml(self):
        values = "".join(f' {name}="{_words(value)}"' for name, value in self.values.items())
        inner = "".join(part.xml() if isinstance(part, Part) else part for part in self.inner)
        return f'<{self.tag} name="{self.name}"{values}>\n{inner}</{self.tag}>\n'

    def below(self, path=""):
        for part in self.inner:
            if isinstance(part, Part):
                yield path + part.name, part
                yield from part.below(f"{path}{part.name}/")

    def played(self):
        return "".join(f'<{kind} of="{path}" keys="{text}"/>\n' for path, part in self.below() for kind, text in part.tracks.items())


def node(name, *inner, **values):
    return Part("Node", name, *inner, **values)


def fading(name, *inner, **values):
    """Its alpha is that of all pictures within."""
    return Part("CanvasGroup", name, *inner, **values)


def image(name, sprite, size, colour="#FFFFFF", *inner, **values):
    """`sprite` is one of the show's, a path, or "" for a plain colour; None is filled in by the game."""
    if sprite is None:
        values.update(emptied="true", keepShape="true")
    elif sprite:
        values["sprite"] = sprite if "/" in sprite else f"Sprites/Gacha/Show/{sprite}"
    return Part("Image", name, *inner, size=size if isinstance(size, tuple) else (size, size), color=colour, taps="false", **values)


def light(name, size, colour, **values):
    return image(name, "Sprites/Battle/Particles/glow", size, colour, **values)


def sheet(name, colour, alpha):
    return image(name, "", SHEET, colour, alpha=alpha)


def words(name, size, points, **values):
    return Part("Text", name, size=size, fontSize=points, taps="false", wrap="false", font="SerifBold", outline="#0B1026", **values)


class Effect(Part):
    """Plays its tracks once each time that it is shown."""

    def __init__(self, name, *inner):
        super().__init__("Animator", name, *inner, file=f"Animations/Gacha/{name}", anchor="stretch")

    def template(self):
        return self.xml()

    def states(self):
        return f'<State name="Play">\n{self.played()}</State>\n'

    def animator(self):
        spins = "".join(f'<Turn of="{path}" keys="0 0, {ROUND} {-360 * part.spin}"/>\n' for path, part in self.below() if part.spin)
        beats = "".join(f'<Scale of="{path}" keys="0 1, 0.5 {part.beat} InOutSine, 1 1 InOutSine"/>\n' for path, part in self.below() if part.beat)
        layers = "".join(f'<Layer name="{name}"><State name="{name}" loop="true">\n{tracks}</State></Layer>\n'
                         for name, tracks in (("Spin", spins), ("Beat", beats)) if tracks)
        return f"<Animator>\n{self.states()}{layers}</Animator>\n"
