"""The families of directions. Attacks go to the close-up stage, where the target is always ahead; help and harm are
seen on the field. Secret and cooperation skills begin with a cut-in and have a backdrop of their own."""
import re
from dataclasses import dataclass

from battle.motions import CAST, FINISH, HIT
from battle.particles import ELEMENTS
from battle.timeline import *

ATTACK, HEAL = 1, 2  # categories
SELF, SINGLE, MAP = 1, (2, 5, 17), 11  # target kinds
HOSTILE, WITH_SELF = (2, 3, 4, 8, 9, 10, 14), (6, 7, 15)
MISC = 20  # the type of the effects without an element

HOME, FOE = (-150, 0, -30), (130, 0, -25)
PAIR = [(-140, 0, -45), (-235, 0, 25)]
CROWD = [(110, 0, -25), (190, 0, 40), (225, 0, -45), (95, 0, 85), (290, 0, 50), (200, 0, 135), (320, 0, 140), (110, 0, 190),
         (260, 0, 220), (390, 0, 230), (180, 0, 270), (330, 0, 300), (60, 0, 290), (440, 0, 320), (240, 0, 350)]
REACH = 105  # from where a blow is struck

# By style: what a blow shows in the first and the second attack motion, and its sound; what is shot, and its sound.
BLOWS = {"Blade": ("Slash", "Slash2", "Sword/sword_001"), "Spear": ("Pierce", "Slash", "Sword/sword_003"),
         "Beast": ("Bite", "Smash", "Knock/knock_002")}
BLUNT = ("Smash", "Smash", "Knock/knock_001")
SHOTS = {"Bow": ("Arrow", "Swing/bow_001"), "Gun": ("Shot", "Explosion/gun_001")}


@dataclass
class Skill:
    slot: int  # 0 normal, 1 and 2 special, 3 secret
    style: str
    element: int
    category: int
    target: int
    is_magic: bool
    reach: int
    hits: int

    @staticmethod
    def of(slot, row, kind, style, element):
        hits = row["effectParams1"][1] if re.search("攻撃を%s回行う", kind["description"]) else 1
        return Skill(slot, style, (row["attackTypes"] or [element])[0], kind["category"], kind["targetKind"],
                     kind["damageAttribute"] == 2, row["attackRange"], hits)

    def effect(self, name):
        return 10 + self.element, name

    @property
    def look(self):
        return ELEMENTS[self.element]

    @property
    def spell_sound(self):
        return f"Skill/{self.look.name.lower()}_001"

    @property
    def places(self):
        return [FOE] if self.target in SINGLE else CROWD

    @property
    def distance(self):
        """Of the camera: many need room."""
        return 1 if self.target in SINGLE else 1.18

    @property
    def middle(self):
        """How far ahead the middle of a fight at close quarters lies."""
        return 70 if self.target in SINGLE else 120

    @property
    def spell_size(self):
        """Several side by side would hide whom they hit."""
        return 0.9 if self.target in SINGLE else 0.7

    @property
    def way(self):
        if self.style in SHOTS:
            return shoot
        return conjure if self.is_magic and (self.reach != 1 or self.style in ("Staff", "Person")) else strike


def hurt(t, strength, weight=1, cry=True):
    if cry:
        t.add("PlayDamageMotion", MotionReset=True, MotionSpeed=1.0)
    else:
        t.motion("damage", TARGETS)
    t.number("Damage", weight=weight)
    t.tint(TARGETS, 1, 0.45, 0.4, 0)
    t.tint(TARGETS, 1, 1, 1, 0.1, after=0.06)
    t.shake(strength)


def land(t, s, effect, sound, last=True):
    """A hit; the last one of a special skill brings the element's own spell."""
    t.effect(s.effect(effect), TARGETS, s.spell_size if effect == "Spell" else 1.15 if s.slot else 0.9)
    t.sound(sound)
    if last and effect != "Spell" and (s.slot or s.is_magic):
        t.effect(s.effect("Spell"), TARGETS, 1.15, behind=True)
        t.sound(s.spell_sound)
    hurt(t, 9 if s.slot else 4, cry=last)


# ---- the ways to attack: each ends with its last hit


def strike(t, s, variant=0):
    t.add("CharaLayer", Target=0, LayerOrder=1)
    t.move(s.places[0][0] - HOME[0] - REACH, 0.2)
    t.camera(None, 0.95 * s.distance, 0.3, s.middle)
    for hit in range(s.hits):
        second, speed = (variant + hit) % 2, 1.3 if hit else 1
        t.motion("attack2" if second else "attack", speed=speed)
        t.wait(HIT / speed - 0.08)
        t.sound("Swing/swing_001")
        t.wait(0.08)
        blow = BLOWS.get(s.style, BLUNT)
        land(t, s, blow[second], blow[2], hit == s.hits - 1)
        t.wait(0.04 * (hit < s.hits - 1))


def shoot(t, s, variant=0):
    missile, sound = SHOTS[s.style]
    for hit in range(s.hits):
        speed = 1.8 if hit else 1.15
        t.motion("attack", speed=speed)
        t.wait(HIT / speed)
        t.sound(sound)
        if s.style == "Gun":
            t.effect(s.effect("Muzzle"), ACTOR, offset=(105, 72, 25))
        t.send(s.effect(missile), 0.12, 14 * variant, start=(70, 72, 25), scale=1.3 if s.slot else 1)
        t.wait(0.12)
        land(t, s, "Pierce", "Sword/sword_003", hit == s.hits - 1)


def conjure(t, s, variant=0):
    if s.slot:
        t.motion("cast", speed=1.3)
        t.wait(CAST / 1.3)
    else:
        t.motion("attack2" if variant else "attack", speed=1.2)
        t.follow(s.effect("Gleam"), HIT / 1.2)
        t.wait(HIT / 1.2)
    for hit in range(s.hits):
        t.sound("Swing/swing_001")
        t.send(s.effect("Bolt"), 0.18, (25, 55)[(variant + hit) % 2], scale=1.3 if s.slot else 0.9)
        t.wait(0.18)
        land(t, s, "Spell", s.spell_sound, hit == s.hits - 1)


def gather(t, s, who=ACTOR, time=0.35):
    t.motion("charge", who, loop=True)
    t.effect(s.effect("Circle"), who, behind=True)
    t.follow(s.effect("Gleam"), time + 0.3)
    t.sound("Skill/charge_001")
    t.wait(time)


def name(t):
    t.add("DisplayCommandName", Time=0.9)


def attack(s, variant):
    t = Timeline()
    if s.slot:
        name(t)
    t.enter([HOME], s.places, s.distance)
    t.voice(("PowerAttack1", "AttackSkill1")[s.slot - 1] if s.slot else f"Attack{variant + 1}")
    if s.slot:
        t.mask(s.look.dark, 0.55, 0.2)
        gather(t, s)
    s.way(t, s, variant % 2)
    t.number("Heal", ACTOR)  # what it drains
    t.wait(0.55 if s.slot else 0.42)
    t.leave()
    return t


def bestow(t, s):
    """Help or harm reaches its targets on the field."""
    mote, effect, sound = (("Wisp", "Curse", "Skill/curse_002") if s.target in HOSTILE
                           else ("LifeMote", "Heal", "Skill/holy_003") if s.category == HEAL
                           else ("Mote", "Help", "Skill/holy_001"))
    if s.target not in (SELF, MAP):
        t.send((MISC, mote), 0.28, 70, start=(0, 55, 55))
        t.wait(0.28)
    t.sound(sound)
    if s.target in (SELF, MAP, *WITH_SELF):
        t.effect((MISC, effect), ACTOR, life=0.8)
    if s.target != SELF:
        t.effect((MISC, effect), TARGETS, life=0.8)
    if s.target in HOSTILE:
        t.tint(TARGETS, 0.6, 0.45, 0.8, 0.15)
        t.tint(TARGETS, 1, 1, 1, 0.25, after=0.4)
    t.wait(0.2)
    for who in (TARGETS, ACTOR):
        t.number("Heal", who)
        t.number("Damage", who)
    t.wait(0.62)


def support(s):
    t = Timeline()
    name(t)
    t.voice("AttackSkill1" if s.target in HOSTILE else "SupportSkill1")
    t.motion("cast" if s.target in HOSTILE else "pray")
    t.effect(s.effect("Circle"), ACTOR, behind=True)
    t.follow(s.effect("Gleam"), CAST)
    t.sound("Skill/charge_001")
    t.wait(CAST)
    bestow(t, s)
    return t


def finish(t, s, who):
    """The great last blow, with the world held still for a moment."""
    is_close = s.way is strike
    t.motion("cast" if s.way is conjure else "secret", who, speed=CAST / FINISH if s.way is conjure else 1)
    t.follow(s.effect("Gleam"), FINISH)
    t.wait(FINISH - 0.15)
    if not is_close:
        t.send(s.effect(SHOTS.get(s.style, ("Bolt",))[0]), 0.2, 60, who, (50, 120, 30), 2)
    t.sound("Swing/swing_009")
    t.wait(0.15 if is_close else 0.2)
    if is_close:
        t.effect(s.effect(BLOWS.get(s.style, BLUNT)[0]), TARGETS, 1.8 * s.spell_size)
    t.effect(s.effect("Spell"), TARGETS, 2 * s.spell_size, behind=True)
    t.effect(s.effect("Spell"), TARGETS, 0.8 * s.spell_size)
    t.effect(s.effect("Finish"), TARGETS, 1 if s.target in SINGLE else 0.7, behind=True)
    t.quake(s.effect("Crack"), TARGETS)
    t.sound("Explosion/explosion_002")
    t.mask(s.look.light, 0.55, 0, False)
    t.mask(s.look.light, 0, 0.15, False, after=0.06)
    hurt(t, 20, 4)
    t.add("DirectionSpeedChange", 0.05, DirectionSpeed=0.3)
    t.add("DirectionSpeedChange", 0.12, DirectionSpeed=1.0)
    if s.look.name == "Dark":
        t.add("FrameAnimation", 0.02, FrameCount=1, IntervalTime=0.02)
    t.add("CameraMotionBlur", 0.12, ApplyCameraType=1, Amount=0.6, Time=0.2)
    t.add("MotionSpeedChange", 0.12, Target=1, MotionSpeed=0.6)
    t.number("Heal", ACTOR)
    t.wait(0.8)


def great(s, is_pair=False, voices=("SecretSkill1", "SecretSkill2")):
    """A secret skill, or that of a pair."""
    t, who = Timeline(), BOTH if is_pair else ACTOR
    # First the stage: in a preview it opens the curtain.
    if s.category == ATTACK:
        t.enter(PAIR if is_pair else [HOME], s.places)
    else:
        t.enter([(55, 0, -45), (-65, 0, -25)] if is_pair else [(0, 0, -30)])
    t.backdrop(s.look.name)
    t.add("CoopSkillCutin" if is_pair else "Cutin")
    t.sound("Skill/cutin_001")
    t.voice(voices[0])
    t.wait(1.0 if is_pair else 0.8)
    name(t)
    t.camera(ACTOR, 0.8, 0.3, -45 * is_pair, -15)
    t.effect(s.effect("Aura"), who, behind=True)
    gather(t, s, who, 0.65)
    t.voice(voices[1], PARTNER if is_pair else ACTOR)
    if s.category != ATTACK:
        t.add("RotateAroundCamera", Target=1, Axis=vector(0, 1, 0), Power=14.0, Time=0.75)
        t.motion("cast" if s.target in HOSTILE else "pray", who)
        t.wait(CAST)
        t.effect(s.effect("Finish"), who, behind=True)
        t.sound(s.spell_sound)
        t.wait(0.55)
        t.leave()
        bestow(t, s)
        return t
    t.camera(None, s.distance, 0.3, s.middle if s.way is strike else 25)
    if s.way is strike:
        t.add("CharaLayer", Target=TINTED[who], LayerOrder=1)
        t.leap(s.places[0][0] - HOME[0] - REACH, 45, 0.26, who)
    for hit in range(max(s.hits, 4 if is_pair else 3) - 1):
        one = PARTNER if is_pair and hit % 2 == 0 else ACTOR
        t.motion("attack2" if hit % 2 else "attack", one, 1 if hit == 0 else 1.3)
        t.wait(0.16 if hit == 0 else 0.1)
        if s.way is not strike:
            t.send(s.effect(SHOTS.get(s.style, ("Bolt",))[0]), 0.1, 20 * hit, one)
        t.wait(0.1)
        blow = BLOWS.get(s.style, BLUNT) if s.way is strike else ("Pierce", "Spell", s.spell_sound)
        t.effect(s.effect(blow[hit % 2]), TARGETS)
        t.sound(blow[2])
        hurt(t, 7, cry=False)
        t.wait(0.05)
    finish(t, s, who)
    t.leave()
    return t


def single(s):
    """The file for a skill of one unit."""
    if s.slot == 3:
        return direction(s.target, [great(s)])
    if s.category != ATTACK:
        return direction(s.target, [support(s)])
    return direction(s.target, [attack(s, variant) for variant in range(1 if s.slot else 3)])
