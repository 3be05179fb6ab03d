// The course of a skill's presentation, and its timeline.
#include "battle/direction/BattleDirectManager.h"

#include "battle/direction/DirectionPreview.h"
#include "battle/model/BattleAnimationManager.h"
#include "battle/model/BattleException.h"
#include "battle/model/BattleFieldManager.h"
#include "battle/model/BattleManager.h"
#include "battle/presentation/BattleCameraManager.h"
#include "battle/presentation/BattleImageManager.h"
#include "battle/presentation/FieldUnit.h"
#include "battle/presentation/MapEffect.h"
#include "battle/presentation/UnitEffect.h"
#include "battle/presentation/ViewTools.h"
#include "engine/figure/Figure.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix::Battle::Direction {

using RixDef::Battle::NumEffect;

namespace {

// Runs a skill's presentation from start to end: a timeline picked from the loaded data, the
// return of the view, then the numbers. BattleDirectStart awaits the stored tasks and between them
// calls PlayDirection, which copies the timeline, shifts its start times and starts one coroutine
// per element. Each of these waits for its time and starts the action found by name. IsDirection
// keeps them going; KillDirection clears it and ends the recorded tasks and tweens. The unit lists
// must be filled before the start, since Select reads them to decide whom an action touches.
struct StageChange {
  float offset;  // by which the elements after it are put off
  float length;
};
// Each length is the sum of the waits in the action itself: three steps of 0.08 s make 0.24, and
// 0.04 and 0.06 s make 0.1. If those steps change, the length must follow, or DirectiAction
// misjudges what comes after the change.
constexpr FixedMap<std::string_view, StageChange, 2> kStageChanges = {
    {{"GoToDedicatedStage", {0.15f, 0.24f}}, {"LeaveFromDedicatedStage", {0.11f, 0.1f}}}};

}  // namespace

BattleDirectManager::BattleDirectManager() = default;
BattleDirectManager::~BattleDirectManager() = default;

BattleDirectManager::Action BattleDirectManager::FindAction(std::string_view actionName) {
#define ACTION(name) {#name, &BattleDirectManager::name}
  // The macro makes key and member pointer from one word, so an action's name in a direction file
  // has to match its method's name to the letter.
  static constexpr FixedMap<std::string_view, Action, 27> kActions = {{
      ACTION(DirectionSpeedChange),
      ACTION(GoToDedicatedStage),
      ACTION(LeaveFromDedicatedStage),
      ACTION(DisplayCommandName),
      ACTION(Cutin),
      ACTION(CoopSkillCutin),
      ACTION(PlayMotion),
      ACTION(PlayDamageMotion),
      ACTION(MotionSpeedChange),
      ACTION(DisplayInstantDamage),
      ACTION(MoveCharaPosition),
      ACTION(PathCharaPosition),
      ACTION(CharaRGBA),
      ACTION(CharaLayer),
      ACTION(NormalEffect),
      ACTION(ShakeEffect),
      ACTION(TargetMoveEffect),
      ACTION(BoneFollowEffect),
      ACTION(CameraMotionBlur),
      ACTION(CameraShake),
      ACTION(FrameAnimation),
      ACTION(MoveCamera),
      ACTION(RotateAroundCamera),
      ACTION(FadeFullscreenMask),
      ACTION(SpecialBG),
      ACTION(PlayVoice),
      ACTION(PlaySe),
  }};
#undef ACTION
  const Action* action = kActions.Find(actionName);
  return action ? *action : nullptr;
}

void BattleDirectManager::OnCreate() {
  m_UseCommandNameGroup = FindInScene<CanvasGroup>("UseCommandName", *this);
  m_CutinCanvas = FindInScene<Canvas>("CutinCanvas", *this);
  if (auto* button = FindInScene<ButtonExtension>("DirectSkipTouchBtn", *this)) {
    button->SetButtonOnClick([this] { ForceSkipDirection(); });
    m_DirectSkipTouchArea = button->Get<Image>();
  }
  SetPlaying(false);
  FindEffectParents();
  FindDisplayDamages();
}

// --- who takes part ---

Vec3 BattleDirectManager::DirectionUnitData::Position() const { return m_Sa->GetNode().WorldPosition(); }

void BattleDirectManager::ClearUnitAll() {
  ActiveList.clear();
  TargetList.clear();
}

void BattleDirectManager::AddActiveDirectUnit(int64_t mCharaId, std::string uniqueTag, Node* object, Figure* sa,
                                              bool isCriticalDamage, int32_t damage, bool isCriticalHeal, int32_t heal,
                                              bool isSub) {
  ActiveList.push_back({mCharaId, std::move(uniqueTag), object, sa, isCriticalDamage, damage, damage, isCriticalHeal,
                        heal, heal, isSub});
}

void BattleDirectManager::AddTargetDirectUnit(int64_t mCharaId, std::string uniqueTag, Node* object, Figure* sa,
                                              bool isCriticalDamage, int32_t damage, bool isCriticalHeal,
                                              int32_t heal) {
  TargetList.push_back(
      {mCharaId, std::move(uniqueTag), object, sa, isCriticalDamage, damage, damage, isCriticalHeal, heal, heal});
}

// Picks by place in the list and only then drops units whose object or figure is gone: if the
// first active unit has lost its figure, Own gives nothing instead of the second unit. The
// pointers lead into the two vectors, so they must not be used after units are added or cleared.
BattleDirectManager::Entries BattleDirectManager::Select(Who who) {
  Entries entries;
  const auto take = [&](std::vector<DirectionUnitData>& units, size_t first, size_t end) {
    for (size_t i = first; i < std::min(end, units.size()); ++i) {
      if (units[i].m_Object && units[i].m_Sa) entries.push_back(&units[i]);
    }
  };
  if (who == Who::Own) take(ActiveList, 0, 1);
  if (who == Who::Buddy) take(ActiveList, 1, 2);
  if (who == Who::OwnAndBuddy || who == Who::All) take(ActiveList, 0, ActiveList.size());
  if (who == Who::FirstTarget) take(TargetList, 0, 1);
  if (who == Who::Targets || who == Who::All) take(TargetList, 0, TargetList.size());
  return entries;
}

BattleDirectManager::Who BattleDirectManager::WhoIs(const DirectionJson& code, std::initializer_list<Who> codes) {
  // A negative number wraps to a huge index in the cast, so -1 fails the same range check as a
  // number past the end.
  const size_t index = size_t(code.Int());
  return index < codes.size() ? codes.begin()[index] : Who::Nobody;
}

// --- the course ---

void BattleDirectManager::ResetDirectFunc() {
  // With DirectSkip the two damage and heal tasks are not taken out of their members, so without
  // this they could run in a later start.
  m_PreDirectStartFunc = m_PreResetFunc = m_DamageHealBeforeFunc = m_DamageHealFunc = m_FinishFunc = {};
}

Task<> BattleDirectManager::BattleDirectStart() {
  constexpr float kPause = 0.06f, kMaskTime = 0.2f;
  BattleImageManager& images = *BattleImageManager::Instance();
  const Ref cameras = BattleCameraManager::Instance();
  cameras->SwitchDirectionRender(true);
  // Runs however the coroutine ends, also when it is destroyed during a wait, so the direction
  // render is not left on.
  const Guard toScreen([cameras] {
    if (cameras) cameras->SwitchDirectionRender(false);
  });
  co_await std::exchange(m_PreDirectStartFunc, {});
  if (!DirectSkip) {
    co_await Seconds(kPause);
    co_await PlayDirection();
    co_await Seconds(kPause);
  }
  co_await std::exchange(m_PreResetFunc, {});

  // These resets happen with DirectSkip too; only the timed return in DirectionViewReset is left
  // out then.
  IsDedicatedStage = false;
  images.ScaleTopStage();
  if (!DirectSkip) co_await DirectionViewReset();
  BattleFieldManager::Instance()->AllMapchipShow();
  MapEffect::Instance()->ShowStateMapEffect();
  images.FadeOutMaskFrontImage(kMaskTime, Ease::Linear);
  images.FadeOutMaskBackImage(kMaskTime, Ease::Linear);

  if (!DirectSkip) {
    co_await std::exchange(m_DamageHealBeforeFunc, {});
    displayTotalDamageOrHeal();
    co_await std::exchange(m_DamageHealFunc, {});
    co_await Seconds(0.3);
  }
  co_await std::exchange(m_FinishFunc, {});
}

void BattleDirectManager::SetDirectionSpeed(float directionSpeed) {
  // The timeline runs in game time: it would stop its own clock.
  if (directionSpeed <= 0) {
    BattleException::Throw("DirectionSpeed(={0}) <= 0", directionSpeed);
    directionSpeed = 1;
  }
  // A pause that has begun in this frame stays.
  World& world = World::Get();
  // A direction speed of 1.5 at a battle speed of 2 gives a time scale of 3.
  if (world.TimeScale() > 0) world.SetTimeScale(directionSpeed * BattleManager::Instance()->AllBattleSpeed());
}

// --- the timeline ---

void BattleDirectManager::SetPlaying(bool isPlaying) {
  IsDirection = isPlaying;
  if (m_DirectSkipTouchArea) m_DirectSkipTouchArea->SetEnabled(isPlaying);
}

Task<> BattleDirectManager::PlayDirection() {
  BattleFieldManager::Instance()->AllMapchipHide();
  const BattleDirectDataManager& data = *BattleDirectDataManager::Instance();
  // Without an acting unit there is nothing to show of a skill, and what is loaded is an earlier one's.
  if (data.DirectionElementsList.empty() || ActiveList.empty()) co_return;
  const size_t PlayDirectionIdx = ViewRandom(data.DirectionElementsList.size());
  DirectionData = data.GeneralDirectData.DirectionData.at(PlayDirectionIdx);
  // Like DirectionData, this is a copy: PreparaDirectAction shifts the times in both, and the
  // loaded data must stay as written for the next play.
  m_DirectionList = data.DirectionElementsList[PlayDirectionIdx];
  SetDirectionSpeed(DirectionData.DirectionSpeed);
  // Has to come before the elements start, because DirectiAction gives up when the flag is down.
  SetPlaying(true);
  PreparaDirectAction();
  for (const DirectionElement& element : m_DirectionList) m_DirectActionList.push_back(Start(DirectiAction(element)));
  if (PreviewMode && !DedicatedStage) Start(DirectionPreview::Instance()->OpenCurtain());

  for (float elapsed = 0; IsDirection;) {
    elapsed += World::Get().GetClock().delta;
    // Only the flag drops here. Actions that are already running go on until KillDirection stops
    // them.
    if (elapsed >= DirectionData.TotalTime) SetPlaying(false);
    co_await NextFrame();
  }
  if (!PreviewMode) co_return;
  co_await Seconds(0.5);
  co_await DirectionPreview::Instance()->CloseCurtain();
  co_await Seconds(0.3);
}

void BattleDirectManager::PreparaDirectAction() {
  const std::map<NumEffect, int32_t> none = {{NumEffect::Damage, 0}, {NumEffect::Heal, 0}};
  DisplayInstantDamageCountLeftDic = DisplayInstantDamageTotalWeightDic = {{0, none}, {1, none}};
  DedicatedStage = false;
  float offset = 0;
  for (auto& [start, name, parameter] : m_DirectionList) {
    start += offset;
    // Added after the element's own start is shifted, so a change does not put itself off. After a
    // GoToDedicatedStage an element written at 1.0 starts at 1.15; after a LeaveFromDedicatedStage
    // as well, the sum is 0.26 and one written at 2.5 starts at 2.76. The order in the list
    // decides who is shifted, not the start time.
    if (const StageChange* change = kStageChanges.Find(name)) offset += change->offset;
    if (name == "GoToDedicatedStage") DedicatedStage = true;
    if (name == "DisplayInstantDamage") CountInstantDamage(parameter);
  }
  DirectionData.TotalTime += offset;
  // Index 0 exists because PlayDirection returns before this call when the list is empty. A
  // missing figure counts as not reversed.
  IsReversal = ActiveList[0].m_Sa && !ActiveList[0].m_Sa->IsMirrored();

  m_StartPlaces.clear();
  for (const DirectionUnitData* unit : Select(Who::All)) {
    m_StartPlaces.emplace_back(unit->m_Object, unit->m_Object->WorldPosition());
  }
}

void BattleDirectManager::CountInstantDamage(const DirectionJson& parameter) {
  try {
    // The values are all read before anything is counted, so a missing key leaves both tables as
    // they were. Two Damage entries for target 0 with weights 30 and 70 give a count of 2 and a
    // total of 100.
    const int32_t target = parameter["Target"].Int(), weight = parameter["Weight"].Int();
    const std::string name = parameter["Type"].String();
    if ((target != 0 && target != 1) || (name != "Damage" && name != "Heal")) return;
    const NumEffect type = name == "Damage" ? NumEffect::Damage : NumEffect::Heal;
    ++DisplayInstantDamageCountLeftDic[target][type];
    DisplayInstantDamageTotalWeightDic[target][type] += weight;
  } catch (const DirectionJson::Error&) {
    // The action fails at the same key, and says so then.
  }
}

Task<> BattleDirectManager::DirectiAction(DirectionElement element) {
  const Clock& clock = World::Get().GetClock();
  // Begins with the current frame's delta, as the loop in PlayDirection does, so both count alike.
  // With frames of 0.02 s and a start of 0.05, the sums are 0.02, 0.04 and 0.06, and the wait ends
  // in the third frame.
  for (float elapsed = clock.delta; IsDirection && elapsed < element.StartTime; elapsed += clock.delta) {
    co_await NextFrame();
  }
  // Each step of a stage's change takes whole frames: what was written to come after it must not overtake it.
  while (IsDirection && m_StageChange.IsRunning() && element.StartTime >= m_StageChangeEnd)
    co_await Ended(m_StageChange);
  const Action action = FindAction(element.ActionName);
  if (!IsDirection || !action) co_return;
  m_DirectActionList.push_back(Start((this->*action)(element.Parameter)));
  if (const StageChange* change = kStageChanges.Find(element.ActionName)) {
    m_StageChange = m_DirectActionList.back();
    // A change started at 0.5 with a length of 0.24 should end at 0.74. An element at 0.74 or
    // later waits until the task is really over, while one at 0.7 overlaps it and starts on time.
    m_StageChangeEnd = element.StartTime + change->length;
  }
}

// --- putting everything back ---

void BattleDirectManager::KillDirection() {
  SetPlaying(false);
  // Tasks stop before the tweens are killed, since a running action could still record another
  // tween. Each list is emptied before its loop, so a second kill finds nothing left to end.
  for (const TaskHandle& action : std::exchange(m_DirectActionList, {})) Stop(action);
  m_StageChange = {};
  for (const Tween& tween : std::exchange(m_DirectAnimationList, {})) tween.Kill();
  ClearScreen();
}

Task<> BattleDirectManager::DirectionViewReset() {
  constexpr float kCameraTime = 0.04f, kFigureTime = 0.05f;
  // Comes first so that no action or recorded tween pulls against the moves below.
  KillDirection();
  SetDirectionSpeed(1);
  ParkSubUnits();
  for (const DirectionUnitData* unit : Select(Who::All)) unit->m_Sa->order = 0;
  // For those who aren't on the field. The others' way to their cells is begun later, and wins.
  for (const auto& [object, place] : std::exchange(m_StartPlaces, {})) {
    if (object) WorldMoveTo(object, place, kCameraTime);
  }

  BattleAnimationManager& figures = *BattleAnimationManager::Instance();
  SetStageBlur(true);
  figures.ResetMotion();
  figures.AllUnitView(false, kCameraTime);
  MoveViewToCenter(BattleImageManager::Instance()->m_BgTopDefaultPos.y, kCameraTime);
  co_await Seconds(kCameraTime);

  SetStageBlur(false);
  ResetFigures(kFigureTime);
  co_await Seconds(kFigureTime);
}

void BattleDirectManager::MoveViewToCenter(float bgPosY, float time) {
  const Vec3 center = CameraParam::GetCenterPos();
  Record(BattleImageManager::Instance()->MoveBackgroundPos(center.x, bgPosY, time, Ease::OutQuad, 0));
  Record(BattleCameraManager::Instance()->MoveCameraPos(center, time));
  Record(BattleCameraManager::Instance()->RotateCamera(CameraParam::CENTER_ROTATION, time));
}

void BattleDirectManager::ResetFigures(float time) {
  const Entries entries = Select(Who::All);
  for (Figure* sa : BattleAnimationManager::Instance()->GetUnitSaArray()) {
    Record(ScaleTo(sa, FieldUnit::FieldUnitSize, time));
    UnitEffect::Fade(sa, 1, time);
    // Compared by figure, so two units of the same character are told apart. With nobody left in
    // the lists, all figures go grey.
    if (std::ranges::any_of(entries, [&](const DirectionUnitData* unit) { return unit->m_Sa == sa; })) {
      UnitEffect::White(sa, time);
    } else {
      UnitEffect::Gray(sa, time);
    }
  }
}

// --- results ---

void BattleDirectManager::PrepareHitAnimationScenario(ScenarioTiming timing) {
  for (const auto& scenario : BattleAnimationManager::Instance()->GetScenarioAll()) {
    if (scenario->timing() != timing) continue;
    if (scenario->reserveStatus() != AnimationScenario::ReserveStatus::Confirmed) {
      BattleException::Throw("scenario.reserveStatus != AnimationScenario.ReserveStatus.Confirmed (effectKind:{0})",
                             scenario->hitEffectKind());
    }
    // The skill itself and the HP bars are shown by others.
    const bool* isHit = RixDef::Battle::kIsHitEffectKindTable.Find(scenario->hitEffectKind());
    // A kind missing from the table is passed over just like one listed as false.
    if (!isHit || !*isHit) continue;
    // Appends, so groups from an earlier call stay ahead of these until SingleDirectInit empties
    // the queue.
    AddHitDirection({scenario->hitEffectKind(), scenario->GetAllUnit(), scenario->passiveSkillActiveInfo(),
                     scenario->GetMapEffect()});
  }
}

}  // namespace Tessmoor::Rix::Battle::Direction
