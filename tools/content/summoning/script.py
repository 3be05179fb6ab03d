"""The script of a draw's show. A skip stops what a step has not done yet, so each step sets all that it needs."""
import json
import math

from summoning.effects import FLOOR

BACK, FRONT, FOREGROUND = range(3)
SUMMONERS = {"tomori": (1000, -1), "isana": (8000, 1)}  # who, and on which side of the circle
SIZE, APART, OUTSIDE = 88, 300, 700
LOW, HIGH = -20, 60  # where the light is born, and where it bursts
APPEAR, BALL_UP = "change_max_rare_light_ball_appear", "change_max_rare_ball_up"
RESULT = ["change_rare_effect_result", "change_item", "change_rare_star", "change_name"]
# The first ball stays in the middle, for a draw of one.
BALLS = [(0, 0)] + [(round(215 * math.sin(i * 2 * math.pi / 9)), round(140 * math.cos(i * 2 * math.pi / 9))) for i in range(9)]


def action(name, **param):
    return {"m_ActionName": name, "m_ActionParam": json.dumps(param, separators=(",", ":"))}


def show(effect, layer=FOREGROUND, **more):
    return action("ShowEffect", EffectName=effect, Layer=layer, **more)


def hide(*effects):
    return [action("HideEffect", EffectName=effect) for effect in effects]


def sound(name, delay=0):
    return action("PlaySe", SeName=f"Gacha/{name}", Delay=delay)


def summoners_at(distance, motion):
    return [action("ShowChara", EffectName=name, Layer=FRONT, Motion=motion, Loop=True, PosX=side * distance, PosY=FLOOR - 40, ScaleX=SIZE, ScaleY=SIZE, ScaleZ=SIZE)
            for name, (_, side) in SUMMONERS.items()]


def summoners_do(motion, delay=0, loop=True):
    return [action("ChangeCharaMotion", EffectName=name, Motion=motion, Loop=loop, Delay=delay) for name in SUMMONERS]


def balls():
    for i, (x, y) in enumerate(BALLS):
        name = f"ball_{i}"
        yield show("gacha_ball", FRONT, UniqueName=name, PosY=HIGH)
        if i:
            yield action("MoveEffect", UniqueName=name, Duration=0.6, Delay=0.03 * i, Ease="OutCubic", PathType="CatmullRom",
                         PosX=[0.5 * x - 0.4 * y, 0.5 * x + 0.4 * y], PosY=[0.5 * y + 0.2 * x, 0.5 * y - 0.2 * x], PosZ=[0, 0])
    yield action("ShowBall")


def script(grand):
    """The grand one gives the light the time for all five ranks, and has fanfares."""
    rise, kind = (2.9, "Grand") if grand else (1.8, "")
    steps = {
        "Start": (0.5, [show("gacha_altar", BACK), sound("Open")]),
        "StartTap": (0.2, [show("gacha_prompt")]),
        "AppearanceChara": (2.0, [
            *hide("gacha_prompt"), show("gacha_kindle", BACK), sound("Kindle"), *summoners_at(OUTSIDE, "run"),
            *(action("MoveChara", EffectName=name, Duration=0.7, PosX=[side * (APART - OUTSIDE)], Ease="OutSine") for name, (_, side) in SUMMONERS.items()),
            *summoners_do("charge", 0.7), show(APPEAR, PosY=LOW, Delay=0.7), sound("Gather", 0.7),
            action("MoveEffect", EffectName=APPEAR, Delay=1.0, Duration=0.95, PosY=[HIGH - LOW], Ease="InOutSine")]),
        "RaiseBallRank": (rise, [
            *hide(APPEAR), show(BALL_UP, PosY=HIGH), sound("Rise" + kind), *summoners_do("cast", rise - 0.5, loop=False),
            action("ScaleEffect", EffectName=BALL_UP, Delay=rise - 0.3, Duration=0.28, ScaleX=0.35, ScaleY=0.35, Ease="InBack")]),
        "ConfirmBallRank": (2.6 if grand else 1.9, [
            *hide(APPEAR, BALL_UP), *([show("gacha_blessing", BACK)] if grand else []), show("gacha_scatter", PosY=HIGH), sound("Burst" + kind),
            *summoners_at(APART, "win" if grand else "idling"), *balls()]),
        "ResultInit": (0.5, [
            *hide("gacha_altar", "gacha_kindle", "gacha_blessing", "gacha_scatter", *RESULT), action("HideBall"),
            *(action("HideChara", EffectName=name) for name in SUMMONERS), show("gacha_comet"), sound("Fall")]),
        "ResultDirection": (1.1, [*hide("gacha_comet"), *map(show, RESULT), sound("Reveal")]),
        "ResultEnd": (0, []),  # all is shown already, and is only hurried
    }
    return json.dumps([{"m_State": state, "m_DirectTime": time, "m_Actions": actions} for state, (time, actions) in steps.items()], indent=0)
