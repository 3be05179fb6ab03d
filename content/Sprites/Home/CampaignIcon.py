"""Tags on buttons that a running campaign concerns; the names are the icons' numbers."""
from kit.skins import *

TAGS = [("経験値UP", "#2F8A70"), ("ギルUP", "#C87A26"), ("マナ割引", "#3F6FC8"), ("確率UP", "#B8487E"), ("お得", "#C8384E")]

atlas = Atlas("CampaignIcon")
for number, (words, colour) in enumerate(TAGS, 1):
    width = 24 + 12 * len(words.replace("UP", "U"))
    ground = down(shade(colour, 0.2), colour, shade(colour, -0.3))
    plate = path(cut(0, 0, width, 22, 4), GOLD_DOWN) + path(cut(1.3, 1.3, width - 2.6, 19.4, 3.4), ground)
    atlas.add(str(number), (width, 22), plate + text(width / 2, 15.6, words, 12.5, edge=shade(colour, -0.65), width=2))

DRAWINGS = [atlas]
