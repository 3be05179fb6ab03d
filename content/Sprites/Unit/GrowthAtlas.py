"""What the screens that raise a unit show: spheres and their board, stars, the circle below a figure, lettering."""
from kit.lettering import *
from kit.skins import *
from kit.things import *

atlas = Atlas("GrowthAtlas")

# By what a sphere raises: the six stats, the passive skill, the two special skills and the secret one.
SPHERES = (("heart", "#3FB86A"), ("sword", "#E0523C"), ("shield", "#D8922E"), ("wand", "#A552DC"), ("ward", "#3C86E0"),
           ("wing", "#2FB8B8"), ("book", "#D9588F"), ("swords", "#D9588F"), ("spellblade", "#D9588F"), ("crown", "#E0B02E"))
for number, (mark, colour) in enumerate(SPHERES, 1):
    atlas.add(f"sphere_{number}", (48, 48), group(emblem(mark, colour, "round" if number <= 6 else "hexagon", 48), (24, 24)))
atlas.add("core", (56, 56), group(emblem("summon", "#6546B4", "diamond", 54, 0.5), (28, 28)))
atlas.add("line", (32, 8), rect(13, -2, 6, 12, fill=INK) + rect(14.6, -2, 2.8, 12, fill="#56629E"), full=True)
beam = across(("#FFD98A", 0, 0), ("#FFD98A", 0.4, 0.45), ("#FFFFFF", 0.47), ("#FFFFFF", 0.53), ("#FFD98A", 0.6, 0.45), ("#FFD98A", 1, 0))
atlas.add("line_on", (32, 8), rect(0, -2, 32, 12, fill=beam), full=True)
arc = path("M-13 -27A30 30 0 0 1 13 -27", stroke="#FFF3C4", width=3) + path("M0 -27l-5 -7h10z", "#FFD200")
atlas.add("select", (72, 72), "".join(group(arc, (36, 36), 1, 90 * i) for i in range(4)))


def magic_circle():
    thin = dict(stroke="#FFFFFF", width=0.9)
    body = circle(0, 0, 126, stroke="#FFFFFF", width=2) + "".join(circle(0, 0, r, **thin) for r in (121, 106, 53, 48))
    body += "".join(group(path(star(0, 0, 106, 53, 3), **thin), turn=turn) for turn in (0, 60))
    marks = (path("M0 -119l4 5.5l-4 5.5l-4 -5.5z", "#FFFFFF"), circle(0, -113.5, 1.6, "#FFFFFF"))
    return group(body + "".join(group(marks[i % 3 > 0], turn=i * 10) for i in range(36)), (128, 128))


atlas.add("circle", (256, 256), magic_circle())
for changed, metal in enumerate((RARITIES[3], ("#FFE3F6", "#B58CFF", "#4A3BC0"))):
    atlas.add(f"star_{changed}", (64, 64), group(point_star(64, metal), (32, 32)))
lettering(atlas, "class_change", "CLASS CHANGE", 470, 52)
lettering(atlas, "evolution", "EVOLUTION", 380, 52)

DRAWINGS = [atlas]
