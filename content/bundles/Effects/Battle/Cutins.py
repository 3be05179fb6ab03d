"""The bands across the screen in which one character, or a pair, is seen from close by."""
from battle.particles import PULSE, system


def band(name, picture, y, height, way):
    """The picture fills the band's height, and the band gets the colour of its light; `way` is where the streaks fly."""
    edges = "".join(f'<Image name="{side}" anchor="{side} stretch" size="0 4" color="#F3DDA4" taps="false"/>\n' for side in ("top", "bottom"))
    streaks = system("streak", "#FFFFFF70", (6, 16), 0.35, rate=110, duration=0.9, shape="box", extent=(700, height / 2 - 10, 0), direction=way,
                     spread=0, speed=(1400, 2400), pointsAhead=True, stretch=26, colors=PULSE, color2="#FFD87AB0")
    return (f'<Image name="{name}" size="1600 {height}" position="0 {y}" color="#1E2A66" taps="false">\n'
            f'<Image name="Light" size="1300 {height}" sprite="Sprites/Battle/Particles/glow" color="#FFE9B870" taps="false"/>\n{streaks}'
            f'<Image name="{picture}" size="{height * 8 / 3:g} {height}" taps="false"/>\n{edges}</Image>\n')


def cutin(name, *bands):
    return (f'<Node name="{name}" size="960 540" more="Animator" Animator.file="Animations/{name}">\n'
            f'<Image name="Shade" size="2400 1600" color="#00000000" taps="false"/>\n{"".join(bands)}'
            '<Image name="Flash" size="2400 1600" color="#FFFFFF00" taps="false"/>\n</Node>\n')


FILES = {
    "Cutin/cutin_1.prefab": cutin("cutin_1", band("1", "chara", 0, 340, 0)),
    "Cutin/cutin_2.prefab": cutin("cutin_2", band("1", "chara1", -126, 248, 0), band("2", "chara2", 126, 248, 180)),
}
