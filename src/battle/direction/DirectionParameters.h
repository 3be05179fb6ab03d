#pragma once
// The parameters of the actions, for those who write directions: a field is a key, and its default is what a new
// element begins with. The player reads the text itself and applies no defaults.
//
//   elements.push_back(MakeElement(0.2f, DirectPlayMotion{.MotionName = "attack"}));
#include "battle/direction/BattleDirectDataManager.h"

namespace Tessmoor::Rix::Battle::Direction {

template <class Record>
DirectionElement MakeElement(float startTime, const Record& record) {
  return {startTime, Record::ActionName, DirectionJson::Of(record)};
}

struct Vector2Data {
  double x = 0, y = 0;
};
struct Vector3Data {
  double x = 0, y = 0, z = 0;
};
struct ColorRGBData {
  int32_t r = 0, g = 0, b = 0;
};

// --- camera, screen and sound ---

struct DirectCameraMotionBlur {
  static constexpr char ActionName[] = "CameraMotionBlur";
  enum class CameraType : int32_t { All, Main, Stage, BackEffect, FrontEffect, ForegroundEffect };
  double Time = 0, Amount = 0.88;
  int32_t ApplyCameraType = 0;
};
struct DirectCameraShake {
  static constexpr char ActionName[] = "CameraShake";
  double Time = 0, Strength = 3;
  int32_t Vibrato = 10;
  double Randomness = 90;
  bool AllCameraSync = false;  // then the others don't count
  bool ApplyUnitCamera = true, ApplyStageCamera = true;
  bool ApplyBackEffectCamera = true, ApplyFrontEffectCamera = true, ApplyForegroundEffectCamera = true;
};
struct DirectFrameAnimation {
  static constexpr char ActionName[] = "FrameAnimation";
  int32_t FrameCount = 0;
  double IntervalTime = 0.2;
};
struct DirectMoveCamera {
  static constexpr char ActionName[] = "MoveCamera";
  double Time = 0;
  int32_t Target = 0;  // the middle, the acting unit, the first target, the partner
  Vector2Data Offset;
  double Zoom = 1;
  std::string Ease = "Linear";
};
struct DirectRotateAroundCamera {
  static constexpr char ActionName[] = "RotateAroundCamera";
  int32_t Target = 0;  // the middle, the acting unit, the first target
  double Time = 0;
  Vector3Data Axis;
  double Power = 1;  // degrees a second
};
struct DirectFadeFullscreenMask {
  static constexpr char ActionName[] = "FadeFullscreenMask";
  int32_t Target = 0;  // in front of the units, behind them
  double Time = 0;
  ColorRGBData Color;
  double Alpha = 1;
  std::string Ease = "Linear";
};
struct DirectSpecialBG {
  static constexpr char ActionName[] = "SpecialBG";
  double Time = 0;
  std::string ImageName;
  int32_t Orientation = 0;  // an `OrientationType`
  double Distance = 0;
  std::string Ease = "Linear";
};
struct DirectDisplayCommandName {
  static constexpr char ActionName[] = "DisplayCommandName";
  double Time = 1;
};
struct DirectDirectionSpeedChange {
  static constexpr char ActionName[] = "DirectionSpeedChange";
  double DirectionSpeed = 1;
};
struct DirectMotionSpeedChange {
  static constexpr char ActionName[] = "MotionSpeedChange";
  int32_t Target = 0;  // the acting unit, all targets, the partner, both acting units
  double MotionSpeed = 1;
};
struct DirectPlaySe {
  static constexpr char ActionName[] = "PlaySe";
  int32_t Executor = 0;
  std::string SeName;
};
struct DirectPlayVoice {
  static constexpr char ActionName[] = "PlayVoice";
  int32_t Executor = 0;  // the acting unit, the partner
  std::string VoiceType = "Attack1";
};

// Files may carry these steps; a cut-in plays the animation of its template all the same.
struct CutinAnimation {
  std::string Name = "Position";  // or "Scale", "Fade"
  int32_t Type = 0;               // append, join, interval
  std::string Param;              // one of the four below, as a text
};
struct CutionAnimationPosition {  // sic
  double Time = 0;
  Vector3Data Pos;
  std::string Ease = "Linear";
};
struct CutionAnimationScale {
  double Time = 0;
  Vector3Data Scale;
  std::string Ease = "Linear";
};
struct CutionAnimationFade {
  double Time = 0, Alpha = 1;
  std::string Ease = "Linear";
};
struct CutionAnimationInterval {
  double Time = 0;
};
struct DirectCutin {
  static constexpr char ActionName[] = "Cutin";
  std::vector<CutinAnimation> Animations;
};
struct DirectCoopSkillCutin {
  static constexpr char ActionName[] = "CoopSkillCutin";
  std::vector<CutinAnimation> MainAnimations, BuddyAnimations;
};

// --- units. "Target" is the acting unit, the first target, all targets, the partner, both acting units. ---

struct DirectGoToDedicatedStage {
  static constexpr char ActionName[] = "GoToDedicatedStage";
  std::vector<Vector3Data> DefaultPos = {{}}, TargetPos;
};
struct DirectLeaveFromDedicatedStage {
  static constexpr char ActionName[] = "LeaveFromDedicatedStage";
  std::string None;
};
struct DirectCharaLayer {
  static constexpr char ActionName[] = "CharaLayer";
  int32_t Target = 0, LayerOrder = 0;
};
struct DirectCharaRGBA {
  static constexpr char ActionName[] = "CharaRGBA";
  int32_t Target = 0;
  double Alpha = 1, Red = 1, Green = 1, Blue = 1, Time = 0;
  std::string Ease = "Linear";
};
struct DirectMoveCharaPosition {
  static constexpr char ActionName[] = "MoveCharaPosition";
  int32_t Target = 0;  // only the first two
  double Time = 0;
  std::string Ease = "Linear";
  Vector3Data Pos;
  bool FollowUpCamera = false;
};
struct DirectPathCharaPosition {
  static constexpr char ActionName[] = "PathCharaPosition";
  int32_t Target = 0;
  double Time = 0;
  std::string Ease = "Linear", PathType = "Linear";
  std::vector<Vector3Data> Pos = {{}};  // each from where the unit begins
  bool FollowUpCamera = false;
};
struct DirectPlayMotion {
  static constexpr char ActionName[] = "PlayMotion";
  int32_t Executor = 0;  // the acting unit, all targets, the partner, both acting units
  std::string MotionName;
  double MotionSpeed = 1;
  bool Loop = false;
};
struct DirectPlayDamageMotion {
  static constexpr char ActionName[] = "PlayDamageMotion";
  bool MotionReset = true;
  double MotionSpeed = 1;  // of the idling that follows
};
struct DirectDisplayInstantDamage {
  static constexpr char ActionName[] = "DisplayInstantDamage";
  int32_t Target = 0;  // all targets, the acting unit
  std::string Type = "Damage";
  double Time = 0.4f;
  int32_t Weight = 1;
};

// --- effects. "Target" is the middle, the acting unit, the first target, all targets, the partner, both acting units.
// "ParentLayer" is behind the units, in front of them, or the foreground. ---

struct ScaleAnimationParam {
  double Time = 0, Delay = 0, ScaleX = 1, ScaleY = 1, ScaleZ = 1;
  std::string Ease = "Linear";
};
/// A bend of a flight.
struct HomingAnimationParam {
  double Ratio = 0, Y = 0;
};

struct DirectNormalEffect {
  static constexpr char ActionName[] = "NormalEffect";
  int32_t Target = 0;
  Vector3Data Offset;
  double LifeTime = 0;
  int32_t EffectType = 0;
  std::string EffectName;
  int32_t ParentLayer = 1, ParentNo = 0;
  Vector3Data InitScale;
  bool TwoD = false, IsMove = false;
  double MoveTime = 0, MoveDelay = 0;
  std::string MoveEase = "Linear", MovePathType = "Linear";
  std::vector<Vector3Data> MovePath = {{}};
  bool ScaleLoop = false;
  std::vector<ScaleAnimationParam> ScaleParam;
};
struct DirectShakeEffect {
  static constexpr char ActionName[] = "ShakeEffect";
  int32_t Target = 0;
  Vector3Data Offset;
  double LifeTime = 0;
  int32_t EffectType = 0;
  std::string EffectName;
  int32_t ParentLayer = 1, ParentNo = 0;
  bool TwoD = false;
  double ShakeTime = 0, ShakeDelay = 0;
  std::string ShakeEase = "Linear";
  double ShakeStrength = 3;
  int32_t ShakeVibrato = 10;
  double ShakeRandomness = 90;
};
struct DirectTargetMoveEffect {
  static constexpr char ActionName[] = "TargetMoveEffect";
  enum class EffectFrom : int32_t { Stage, Own, TargetGroup, Buddy, OwnAndBuddy };
  enum class EffectTo : int32_t { Own, TargetGroup, Stage, Buddy, OwnAndBuddy };
  double LifeTime = 0;
  int32_t EffectType = 10;
  std::string EffectName;
  int32_t ParentLayer = 1, ParentNo = 0;
  Vector3Data InitScale;
  bool TwoD = false;
  int32_t From = 0;
  Vector3Data FromOffset;
  int32_t To = 0;
  Vector3Data ToOffset;
  double MoveTime = 0, MoveDelay = 0;
  std::string MoveEase = "Linear";
  bool ScaleLoop = false;
  std::vector<ScaleAnimationParam> ScaleParam;
  std::vector<HomingAnimationParam> HomingParam;
};
struct DirectBoneFollowEffect {
  static constexpr char ActionName[] = "BoneFollowEffect";
  int32_t TargetChara = 0;  // the acting unit, the first target, the partner
  std::string TargetBone = "root";
  Vector2Data Offset;
  double LifeTime = 0;
  int32_t EffectType = 0;
  std::string EffectName;
  int32_t ParentLayer = 1, ParentNo = 0;
  Vector3Data InitScale;
  std::vector<ScaleAnimationParam> ScaleParam;
};

}  // namespace Tessmoor::Rix::Battle::Direction
