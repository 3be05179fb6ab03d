"""One variant of a direction file, written along a clock: each action begins now, `wait` lets time pass.

Places are given as (ahead, up, deep), as the acting unit sees them; the signs that the file wants are set here.
"""
import json

ACTOR, TARGETS, PARTNER, BOTH = "actor", "targets", "partner", "both"
# The numbers by which the actions choose units differ from action to action.
TINTED = {ACTOR: 0, TARGETS: 2, PARTNER: 3, BOTH: 4}
MOVING = {ACTOR: 0, TARGETS: 1, PARTNER: 2, BOTH: 3}
STRUCK = {ACTOR: 1, TARGETS: 3, PARTNER: 4, BOTH: 5}
SENDING = {ACTOR: 1, PARTNER: 3, BOTH: 4}
LIFT = 32  # of the camera on the stage: the figures stand lower then, with room above for names and numbers


def vector(x=0, y=0, z=0):
    return {"x": float(x), "y": float(y), "z": float(z)}


class Timeline:
    def __init__(self):
        self.now, self.elements = 0.0, []

    def wait(self, seconds):
        self.now += seconds

    def add(self, action, after=0, **parameter):
        self.elements.append({"StartTime": round(self.now + after, 3), "ActionName": action, "Parameter": parameter})

    # ---- the stage

    def enter(self, actors, targets=(), distance=1):
        """The player itself puts off what follows by most of the time that this takes."""
        self.add("GoToDedicatedStage", DefaultPos=[vector(*p) for p in actors], TargetPos=[vector(*p) for p in targets])
        self.wait(0.1)
        self.camera(None, distance, 0.25)

    def leave(self):
        """Nothing stays behind where the stage was."""
        for element in self.elements:
            left = round(self.now - element["StartTime"], 3)
            if element["ActionName"] == "SpecialBG":
                element["Parameter"]["Time"] = left
            if element["Parameter"].get("LifeTime", 0) > left:
                element["Parameter"]["LifeTime"] = left
        self.add("LeaveFromDedicatedStage", **{"None": ""})
        self.wait(0.04)

    def backdrop(self, name):
        """Until the stage is left."""
        self.add("SpecialBG", Time=0.0, ImageName=name, Orientation=2, Distance=3.0, Ease="Linear")

    def mask(self, colour, alpha, time, behind=True, after=0):
        rgb = {channel: int(colour[i : i + 2], 16) for channel, i in (("r", 1), ("g", 3), ("b", 5))}
        self.add("FadeFullscreenMask", after, Color=rgb, Target=int(behind), Time=float(time), Alpha=float(alpha), Ease="Linear")

    def camera(self, target, zoom, time, ahead=0, up=0):
        number = {None: 0, ACTOR: 1, TARGETS: 2}[target]
        self.add("MoveCamera", Target=number, Offset={"x": float(-ahead), "y": float(LIFT + up)}, Zoom=float(zoom), Time=float(time), Ease="OutCubic")

    def shake(self, strength, time=0.2):
        self.add("CameraShake", AllCameraSync=False, Time=float(time), Strength=float(strength), Vibrato=24, Randomness=90.0,
                 **{f"Apply{name}Camera": True for name in ("Unit", "Stage", "BackEffect", "FrontEffect", "ForegroundEffect")})

    # ---- units

    def motion(self, name, who=ACTOR, speed=1, loop=False):
        self.add("PlayMotion", Executor=MOVING[who], MotionName=name, MotionSpeed=float(speed), Loop=loop)

    def move(self, ahead, time, who=ACTOR, ease="OutCubic"):
        self.add("MoveCharaPosition", Target=MOVING[who], Time=float(time), Ease=ease, Pos=vector(-ahead), FollowUpCamera=False)

    def leap(self, ahead, up, time, who=ACTOR):
        self.add("PathCharaPosition", Target=TINTED[who], Time=float(time), Ease="InOutSine", PathType="CatmullRom",
                 Pos=[vector(-ahead / 2, up), vector(-ahead)], FollowUpCamera=False)

    def tint(self, who, red, green, blue, time, after=0):
        self.add("CharaRGBA", after, Target=TINTED[who], Alpha=1.0, Red=float(red), Green=float(green), Blue=float(blue),
                 Time=float(time), Ease="Linear")

    def number(self, kind, who=TARGETS, weight=1):
        self.add("DisplayInstantDamage", Target=int(who == ACTOR), Type=kind, Time=0.15, Weight=weight)

    # ---- effects, named by (type, name), and sounds

    def _effect(self, action, effect, life, behind=False, **more):
        self.add(action, LifeTime=float(life), EffectType=effect[0], EffectName=effect[1], ParentLayer=int(not behind), ParentNo=0, **more)

    def effect(self, effect, who, scale=1, offset=(), behind=False, life=1):
        self._effect("NormalEffect", effect, life, behind, Target=STRUCK[who], Offset=vector(*offset), InitScale=vector(scale, scale, scale),
                     TwoD=False, IsMove=False, MoveTime=0.0, MoveDelay=0.0, MoveEase="Linear", MovePathType="Linear", MovePath=[vector()],
                     ScaleLoop=False, ScaleParam=[])

    def quake(self, effect, who):
        self._effect("ShakeEffect", effect, 0.8, True, Target=STRUCK[who], Offset=vector(), TwoD=False, ShakeTime=0.4, ShakeDelay=0.0,
                     ShakeEase="Linear", ShakeStrength=8.0, ShakeVibrato=20, ShakeRandomness=90.0)

    def send(self, effect, time, arc=0, who=ACTOR, start=(55, 62, 20), scale=1):
        """To every target."""
        self._effect("TargetMoveEffect", effect, time + 0.03, InitScale=vector(scale, scale, scale), TwoD=False, From=SENDING[who],
                     FromOffset=vector(*start), To=1, ToOffset=vector(0, *start[1:]), MoveTime=float(time), MoveDelay=0.0, MoveEase="Linear",
                     ScaleLoop=False, ScaleParam=[], HomingParam=[{"Ratio": 0.5, "Y": float(arc)}] if arc else [])

    def follow(self, effect, life, who=ACTOR):
        self._effect("BoneFollowEffect", effect, life, TargetChara=MOVING[who], TargetBone="weapon", Offset={"x": 0.0, "y": 0.0},
                     InitScale=vector(1, 1, 1), ScaleParam=[])

    def sound(self, name):
        self.add("PlaySe", Executor=0, SeName=f"BattleEffect/{name}")

    def voice(self, name, who=ACTOR):
        self.add("PlayVoice", Executor=int(who == PARTNER), VoiceType=name)


def direction(target_kind, variants):
    """The text of a file."""
    data = [{"TotalTime": round(t.now, 3), "DirectionSpeed": 1.0, "Elements": sorted(t.elements, key=lambda e: e["StartTime"])}
            for t in variants]
    return json.dumps({"DirectVesion": "1", "BattleTarget": target_kind - 1, "DirectionData": data}, separators=(",", ":"))
