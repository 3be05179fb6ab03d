"""The parts of everyone's figure, an atlas for each id."""
from battle.parts import atlas_of
from kit.chara.views import EVERYONE

DRAWINGS = [atlas_of(who) for who in EVERYONE]
