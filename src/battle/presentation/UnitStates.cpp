// The units' objects, and how their conditions look: a motion and a lasting effect.
#include "assets/ResourceManager.h"
#include "battle/model/BattleAnimationManager.h"
#include "battle/model/BattleManager.h"
#include "battle/model/BattleUnitManager.h"
#include "battle/presentation/BattleCameraManager.h"
#include "engine/figure/Figure.h"

namespace Tessmoor::Rix::Battle {

using RixDef::Battle::UnitEffectId;
using RixDef::Unit::State;

namespace {

// The states that have a lasting effect. GenerateStateObject makes one object for each row, and
// getHigherPriorityState prefers these states among equals, so a new row changes both. DebuffNumb
// is not here: it has a motion of its own but no effect.
constexpr std::pair<State, UnitEffectId> kStateEffects[] = {
    {State::BuffRegene, UnitEffectId::StateRegenerate}, {State::BuffMaregene, UnitEffectId::StateHighRegenerate},
    {State::BuffAvoid, UnitEffectId::StateAvoid},       {State::BuffHidden, UnitEffectId::StateHidden},
    {State::DebuffSilent, UnitEffectId::StateSilence},  {State::DebuffStone, UnitEffectId::StatePetrifaction},
    {State::DebuffPoison, UnitEffectId::StatePoison},   {State::DebuffDeadlyPoison, UnitEffectId::StateDeadlyPoison},
    {State::DebuffStun, UnitEffectId::StateStun},       {State::DebuffCursed, UnitEffectId::StateCurse},
    {State::DebuffBleed, UnitEffectId::StateBleeding},  {State::DebuffDeadlyInjury, UnitEffectId::StateMajorBleeding},
    {State::DebuffSleep, UnitEffectId::StateSleep}};

// States without a case, among them None and the buffs, keep the usual idling. A buff such as
// BuffRegene can therefore be told only by its effect.
const char* IdleMotion(State state) {
  switch (state) {
    case State::DebuffSilent:
    case State::DebuffStone:
    case State::DebuffPoison:
    case State::DebuffDeadlyPoison:
    case State::DebuffCursed:
    case State::DebuffBleed:
    case State::DebuffDeadlyInjury:
      return "wait-debuff";
    case State::DebuffSleep:
      return "wait-sleep";
    case State::DebuffNumb:
      return "wait-palsy";
    case State::DebuffStun:
      return "wait-faint";
    default:
      return "idling";
  }
}

}  // namespace

Node* BattleUnitManager::GetUnitObject(std::string_view uniqueTag) const {
  const auto found = unitObjectDic.find(uniqueTag);
  return found == unitObjectDic.end() ? nullptr : found->second.Get();
}

// `worldPos` is written in either case. Without an object it is a point at -2147483648 on each
// axis, far from anything on the field, so a caller that ignores the result does not end up at a
// real place.
bool BattleUnitManager::GetUnitWorldPos(const BattleUnit& unit, Vec3& worldPos) const {
  constexpr float kFar = std::numeric_limits<int32_t>::min();
  const Node* object = GetUnitObject(unit.UniqueTag());
  worldPos = object ? object->WorldPosition() : Vec3{kFar, kFar, kFar};
  return object;
}

// Prepares the effects under the unit's pool, all of them inactive; setUnitState later switches on
// the one that is needed. InitEffectCanvas must have run before, since the pool is dereferenced at
// once. States that already have an object are passed over, so a second call only fills gaps.
void BattleUnitManager::GenerateStateObject(const BattleUnit& battleUnit) {
  StateEffectData& data = m_UnitStateEffect[battleUnit.UniqueTag()];
  Node& pool = *battleUnit.m_EffectPool;
  for (const auto& [state, effectId] : kStateEffects) {
    const Node* source = ResourceManager::Instance()->GetBattleUnitEffect(effectId);
    if (!source || data.objects.contains(state)) continue;
    Node& effect = Node::Instantiate(*source, &pool);
    effect.SetActive(false);
    // Tilts the effect by what the camera's pitch lacks to 90 degrees: at a pitch of 60 it is
    // turned by 30. The angle is taken once, here, and does not follow a camera that tilts later.
    effect.SetTurn({90 - BattleCameraManager::Instance()->GetLocalEulerAngles().x, 0, 0});
    effect.SetLayerBelow(pool.Layer());
    for (SortedVisual* piece : effect.GetAllBelow<SortedVisual>(true)) piece->SetSorting("Character", 0);
    data.objects[state] = &effect;
  }
}

// Pairs compare their first part first: priority decides, and whether the state has an effect
// counts only when priorities are equal. If both parts are equal, the state that comes first in
// the array wins.
State BattleUnitManager::getHigherPriorityState(const std::vector<State>& stateArray) {
  // Among equals, one that can be seen.
  const auto rank = [](State state) {
    const bool isSeen = std::ranges::count(kStateEffects, state, &std::pair<State, UnitEffectId>::first) > 0;
    return std::pair(RixDef::UnitState::GetStatePriority(state), isSeen);
  };
  const auto highest = std::ranges::max_element(stateArray, {}, rank);
  // Without any state there is no highest one, and the unit counts as having None, which gives it
  // the idling motion.
  return highest == stateArray.end() ? State::None : *highest;
}

// The motion is looked at on each call, the effect only when the state has changed or
// `isForceStateEffect` asks for it. Force is needed after VisibleUnitState has hidden an effect:
// the stored state is still the same then, so an ordinary call would not bring it back. In the
// tutorial units get the motions but no effects.
void BattleUnitManager::ReflectUnitStateMotion(bool isForceStateEffect) {
  for (const BattleUnit* unit : GetFieldAllUnits()) {
    const State state = getHigherPriorityState(unit->GetUnitStateArray());
    setUnitStateMotion(unit->UniqueTag(), state);
    if (BattleManager::Instance()->IsTutorial()) continue;
    if (isForceStateEffect || state != m_UnitStateEffect[unit->UniqueTag()].state)
      setUnitState(unit->UniqueTag(), state);
  }
}

void BattleUnitManager::setUnitStateMotion(const std::string& uniqueTag, State state) {
  Figure* model = BattleAnimationManager::Instance()->GetUnitSa(uniqueTag);
  const std::string motion = IdleMotion(state);
  // A motion that is already playing is left alone, since setting it again on every call would
  // start its loop over. A figure that lacks the motion keeps the one it has.
  if (model && model->MotionName() != motion && model->HasMotion(motion)) model->SetMotion(motion, true);
}

// The order matters, because Show acts on the stored state: the old effect must be switched off
// before `state` changes, or it would stay on with nothing left that points to it.
void BattleUnitManager::setUnitState(const std::string& uniqueTag, State state) {
  StateEffectData& data = m_UnitStateEffect[uniqueTag];
  data.Show(false);
  data.state = state;
  data.Show(true);
}

// Hides or shows without touching the stored state, so a later call with true brings back the same
// effect.
void BattleUnitManager::VisibleUnitState(bool visible, const Units& units) {
  if (BattleManager::Instance()->IsTutorial()) return;
  for (const BattleUnit* unit : units) m_UnitStateEffect[unit->UniqueTag()].Show(visible);
}

// A state that has no object, such as None, is passed over without an error.
void BattleUnitManager::StateEffectData::Show(bool visible) {
  if (const auto found = objects.find(state); found != objects.end()) found->second->SetActive(visible);
}

}  // namespace Tessmoor::Rix::Battle
