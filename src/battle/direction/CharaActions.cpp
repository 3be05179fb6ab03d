// The actions on the units that take part: the close-up stage, places, colours and motions.
#include "battle/direction/BattleDirectManager.h"
#include "battle/direction/DirectionPreview.h"
#include "battle/direction/StageManagers.h"
#include "battle/model/BattleAnimationManager.h"
#include "battle/model/BattleFieldManager.h"
#include "battle/model/BattleUnit.h"
#include "battle/model/BattleUnitManager.h"
#include "battle/presentation/BattleCameraManager.h"
#include "battle/presentation/BattleImageManager.h"
#include "battle/presentation/FieldUnit.h"
#include "battle/presentation/MapEffect.h"
#include "battle/presentation/UnitEffect.h"
#include "battle/presentation/ViewTools.h"
#include "battle/ui/BattleUIManager.h"
#include "engine/figure/Figure.h"
#include "media/SoundManager.h"

namespace Tessmoor::Rix::Battle::Direction {
namespace {

// Moves, colours and animates the units of a skill, as actions that the timeline starts. Most of
// them read their parameters, select units by number and hand tweens to Record, so the action can
// end at once while its tweens run on and a kill still reaches them. The two stage actions instead
// wait between steps: one hides the field and places the units close up, the other leads them back
// to their cells. IsReversal decides whether the written x values are mirrored.
constexpr float kEnterStep = 0.08f, kLeaveStep = 0.06f, kUnitTime = 0.04f;

BattleAnimationManager& Figures() { return *BattleAnimationManager::Instance(); }
BattleFieldManager& Field() { return *BattleFieldManager::Instance(); }

}  // namespace

// --- the close-up stage ---

Task<> BattleDirectManager::GoToDedicatedStage(DirectionJson parameter) {
  // Three steps of kEnterStep each: hide the field and turn the camera, move the camera to the
  // stage, then place the units. The blur lasts through all three.
  BattleUIManager& ui = *BattleUIManager::Instance();
  SetStageBlur(true);
  ui.ReflectDispActOrder(false, false);
  Figures().AllUnitEffectAlpha(0, kEnterStep);
  Field().AllMapchipHide();
  MapEffect::Instance()->HideStateMapEffect();
  ui.SetAllVisibleHpBar(false);
  Record(Cameras().RotateCamera(CameraParam::BATTLE_DIRECT_ROTATION, kEnterStep));
  Record(Images().MoveBackgroundPos(CameraParam::BATTLE_DIRECT_POS.x, Images().m_BgDirectDefaultPos.y, kEnterStep,
                                    Ease::OutQuad, 0));
  co_await Seconds(kEnterStep);

  Record(Cameras().MoveCameraPos(CameraParam::BATTLE_DIRECT_POS, kEnterStep));
  Images().ScaleDirectStage();
  Figures().AllUnitView(false, kEnterStep);
  co_await Seconds(kEnterStep);

  // Acting units are switched on because ParkSubUnits leaves a buddy's object inactive. Targets
  // keep the state they have.
  PlaceOnStage(ActiveList, parameter["DefaultPos"], true);
  PlaceOnStage(TargetList, parameter["TargetPos"], false);
  co_await Seconds(kEnterStep);

  SetStageBlur(false);
  if (PreviewMode) Start(DirectionPreview::Instance()->OpenCurtain());
  // Set only at the end, so a kill during the steps leaves it false.
  IsDedicatedStage = true;
}

// Place i belongs to unit i even if an earlier unit is skipped. With three places and two units
// the third place is ignored; units beyond the last place are not moved. A written x of 2 stays 2
// when IsReversal is set and becomes -2 otherwise.
void BattleDirectManager::PlaceOnStage(const std::vector<DirectionUnitData>& units, const DirectionJson& positions,
                                       bool activate) {
  const std::vector<DirectionJson> places = positions.Items();
  for (size_t i = 0; i < std::min(places.size(), units.size()); ++i) {
    const DirectionUnitData& unit = units[i];
    if (!unit.m_Object || !unit.m_Sa) continue;
    if (activate) unit.m_Object->SetActive(true);
    // Places are written for an enemy's skill, unlike moves.
    Record(WorldMoveTo(unit.m_Object, Mirrored(places[i].Vector3(), !IsReversal), kUnitTime));
    Record(ScaleTo(unit.m_Sa, FieldUnit::DirectionUnitSize, kUnitTime));
    // Brings the placed units back from the alpha of 0 that the first step asked for.
    UnitEffect::Alpha(unit.m_Sa.Get(), 1, kEnterStep);
  }
}

Task<> BattleDirectManager::LeaveFromDedicatedStage(DirectionJson) {
  Images().HideSpecialBGImage();
  Images().ScaleTopStage();
  SetStageBlur(true);
  ParkSubUnits();
  const BattleUnitManager& units = *BattleUnitManager::Instance();
  for (const BattleUnit* unit : units.GetDispAllUnits()) {
    Node* object = units.GetUnitObject(unit->UniqueTag());
    const Vec2 pos = Field().GetUnitPos(*unit);
    // Units without an object or with a position outside the field have no cell to return to.
    if (!object || Field().IsPosFieldOut(pos)) continue;
    Record(WorldMoveTo(object, Field().GetFieldObjCenterPos(pos, unit->objSize), kUnitTime));
  }
  Figures().AllUnitEffectAlpha(1, kUnitTime);
  co_await Seconds(kUnitTime);

  ResetFigures(kUnitTime);
  MoveViewToCenter(Images().m_BgDefaultPos.y, kLeaveStep);
  // Waits for the longer of the two: the figures need 0.04 s, the camera 0.06 s. The map is shown
  // only after that.
  co_await Seconds(kLeaveStep);

  Field().AllMapchipShow();
  MapEffect::Instance()->ShowStateMapEffect();
  SetStageBlur(false);
  IsDedicatedStage = false;
}

/// Also a buddy who leads the skill: its main unit, second in the list then, stays on the field.
void BattleDirectManager::ParkSubUnits() {
  for (const DirectionUnitData* unit : Select(Who::OwnAndBuddy)) {
    if (!unit->m_IsSub) continue;
    // A move still running would pull the object away from the parking position set below.
    KillTweens(unit->m_Object);
    SetMotion(unit->m_Sa.Get(), "idling", true);
    unit->m_Object->SetActive(false);
    unit->m_Object->SetWorldPosition(FieldUnit::DefaultUnitPos);
  }
}

// --- looks ---

BattleDirectManager::Entries BattleDirectManager::SelectCharas(const DirectionJson& parameter) {
  // Here 1 means the first target and 2 all targets, whereas in PlayMotion 1 means all targets and
  // 2 the buddy. A number outside the list selects nobody.
  return Select(WhoIs(parameter["Target"], {Who::Own, Who::FirstTarget, Who::Targets, Who::Buddy, Who::OwnAndBuddy}));
}

Task<> BattleDirectManager::CharaLayer(DirectionJson parameter) {
  for (const DirectionUnitData* unit : SelectCharas(parameter)) unit->m_Sa->order = parameter["LayerOrder"].Int();
  co_return;
}

Task<> BattleDirectManager::CharaRGBA(DirectionJson parameter) {
  // The values are read before the loop, so an error in one of them ends the action with no unit
  // recoloured.
  const Color color{parameter["Red"].Real(), parameter["Green"].Real(), parameter["Blue"].Real(),
                    parameter["Alpha"].Real()};
  const float time = parameter["Time"].Real();
  const auto ease = parameter["Ease"].Named<Ease>();
  for (const DirectionUnitData* unit : SelectCharas(parameter)) {
    Record(
        Animate(*unit->m_Sa, [](Figure& sa) { return sa.color.Get(); }, &Figure::SetColor, color, time).SetEase(ease));
  }
  co_return;
}

// --- moves ---

Task<> BattleDirectManager::MoveCharaPosition(DirectionJson parameter) {
  const Entries units = Select(WhoIs(parameter["Target"], {Who::Own, Who::FirstTarget}));
  if (units.empty()) co_return;
  const Vec3 way = Mirrored(parameter["Pos"].Vector3(), IsReversal);
  const float time = parameter["Time"].Real();
  const auto ease = parameter["Ease"].Named<Ease>();
  Node& object = *units[0]->m_Object;
  // The way is added to where the unit stands now, so a move begun during another one starts from
  // the point reached so far.
  Record(WorldMoveTo(object, object.WorldPosition() + way, time).SetEase(ease));
  if (!parameter["FollowUpCamera"].Bool()) co_return;
  const Vec3 camera = Cameras().GetPosition() + way;
  Record(Cameras().MoveCamera(camera, time, ease, 0));
  Record(Images().MoveBackgroundPos(camera.x, Images().m_BgDefaultPos.y, time, ease, 0));
}

Task<> BattleDirectManager::PathCharaPosition(DirectionJson parameter) {
  const float time = parameter["Time"].Real();
  const auto ease = parameter["Ease"].Named<Ease>();
  const auto type = parameter["PathType"].Named<PathType>();
  for (const DirectionUnitData* unit : SelectCharas(parameter)) {
    const auto path = PathFrom(unit->m_Object->WorldPosition(), parameter["Pos"], IsReversal);
    Record(WorldMoveAlong(unit->m_Object, path, time, type).SetEase(ease));
  }
  if (!parameter["FollowUpCamera"].Bool()) co_return;
  // The camera follows the same offsets from its own position, and does so even when no unit was
  // selected.
  const auto path = PathFrom(Cameras().GetPosition(), parameter["Pos"], IsReversal);
  Record(Cameras().MovePathCamera(path, time, type, ease, 0));
  Record(Images().MoveBackgroundPathX(path, time, type, ease, 0));
}

std::vector<Vec3> BattleDirectManager::PathFrom(Vec3 start, const DirectionJson& offsets, bool isMirrored) {
  std::vector<Vec3> path;
  // Each offset counts from the start, not from the point before: from x = 1, offsets 2 and 3 give
  // 3 and 4, not 3 and 6. The start itself is not part of the path.
  for (const DirectionJson& offset : offsets.Items()) path.push_back(start + Mirrored(offset.Vector3(), isMirrored));
  return path;
}

// --- motions ---

Task<> BattleDirectManager::PlayMotion(DirectionJson parameter) {
  for (const auto* unit :
       Select(WhoIs(parameter["Executor"], {Who::Own, Who::Targets, Who::Buddy, Who::OwnAndBuddy}))) {
    const auto motion = unit->m_Sa->SetMotion(parameter["MotionName"].String(), parameter["Loop"].Bool());
    motion->speed = parameter["MotionSpeed"].Real();
  }
  co_return;
}

Task<> BattleDirectManager::PlayDamageMotion(DirectionJson parameter) {
  for (const DirectionUnitData* unit : Select(Who::Targets)) {
    unit->m_Sa->SetMotion("damage", false);
    // Started without being recorded, so KillDirection does not stop the voice through its task
    // list.
    Start(SoundManager::Instance()->PlayVoice(unit->m_CharaId, RixDef::Voice::VoiceList::Damage1, true));
    if (!parameter["MotionReset"].Bool()) continue;
    // Queued behind the damage motion instead of replacing it. MotionSpeed applies to this idling,
    // not to the damage motion.
    const auto idling = unit->m_Sa->QueueMotion("idling", true);
    idling->speed = parameter["MotionSpeed"].Real();
  }
  co_return;
}

}  // namespace Tessmoor::Rix::Battle::Direction
