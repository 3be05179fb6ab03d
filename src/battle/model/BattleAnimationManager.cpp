/*
 * Keeps the records of an action and merges what skills, events and arms report into them. A
 * reporting method builds a ScenarioHit with HitOf, adjusts its numbers or HP, and passes it to
 * ReflectHitAnimationScenario, which checks it, finds or registers the record with its timing,
 * effect kind and root, adds the hit, and then takes the acting unit's HP anew. The last methods
 * correct records after the fact, when a unit is spared or another takes its place. Heals have to
 * be registered with the battle manager before a CommonHeal hit comes in, because the check
 * compares the two.
 */
#include "battle/model/BattleAnimationManager.h"

#include "battle/events/EventBase.h"
#include "battle/events/UnitEventTable.h"
#include "battle/model/BattleException.h"
#include "battle/model/BattleManager.h"
#include "battle/model/BattleUnit.h"
#include "battle/model/Saturated.h"

namespace Tessmoor::Rix::Battle {

using Direction::HpInfo;
using Direction::IconEffectInfo;
using Direction::NumEffectInfo;
using RixDef::Battle::NumEffect;
using MoveKind = IconEffectKind::MoveKind;
using ScenarioPtr = BattleAnimationManager::ScenarioPtr;

namespace {

using TextKinds = std::vector<IconEffectKind::TextKind>;

// A caller without a text passes None. The list is then empty, and AddIcon adds nothing for an
// entry that has neither icon nor text.
IconEffectInfo TextOnly(MoveKind moveKind, TextKinds textKinds) {
  std::erase(textKinds, IconEffectKind::TextKind::None);
  return {.moveKind = moveKind, .textKindList = std::move(textKinds)};
}

/// Icons pile up; texts without an icon gather in one entry, each once.
void AddIcon(Direction::UnitData& unit, const IconEffectInfo& icon) {
  if (icon.id == EventId::None && icon.textKindList.empty()) return;
  auto texts = std::ranges::find(unit.iconEffectList, EventId::None, &IconEffectInfo::id);
  if (icon.id != EventId::None || texts == unit.iconEffectList.end()) {
    unit.iconEffectList.push_back(icon);
    return;
  }
  // [PatkUp] with [PatkUp, AgiUp] becomes [PatkUp, AgiUp]. The entry keeps the move kind that it
  // first came with.
  for (auto textKind : icon.textKindList) {
    if (!std::ranges::count(texts->textKindList, textKind)) texts->textKindList.push_back(textKind);
  }
}

TextKinds getStatusUpTextKind(RixDef::Unit::ParamBit paramBit) {
  using T = IconEffectKind::TextKind;
  TextKinds kinds;
  // The texts are in the order of the bits, from 1 for HpUp to 64 for MoveUp. A value of 5 is 1 +
  // 4 and gives HpUp and PdefUp; 0 gives an empty list.
  int bit = 1;
  for (T kind : {T::HpUp, T::PatkUp, T::PdefUp, T::MatkUp, T::MdefUp, T::AgiUp, T::MoveUp}) {
    if (int(paramBit) & bit) kinds.push_back(kind);
    bit <<= 1;
  }
  return kinds;
}

/// A list has an entry for each target, or none at all.
void CheckLength(const char* name, size_t length, size_t targetNum) {
  if (length == 0 || length == targetNum) return;
  if (targetNum == 0) {
    BattleException::Throw("targetUnits == null, but 0 < {0}.Length(={1})", name, length);
  } else {
    BattleException::Throw("targetNum(={0}) != {1}.Length(={2})", targetNum, name, length);
  }
}

/// A heal that is shown has to be the one that was recorded.
void CheckHeals(const ScenarioHit& hit) {
  int64_t id = 0;
  if (auto skill = dynamic_cast<const SkillBase*>(hit.root)) {
    id = skill->skillData->id;
  } else if (auto event = dynamic_cast<const EventBase*>(hit.root)) {
    id = int64_t(event->Id());
  } else {
    BattleException::Throw("AnimationScenario.GetRootType (root)(={0}) is unexpectable type",
                           hit.root ? "Battle.ArmsBase" : "");
  }
  constexpr auto kKind = RixDef::Battle::HealKind::Skill;
  for (size_t i = 0; i < std::min(hit.targetUnits.size(), hit.targetNumEffects.size()); ++i) {
    // The sum is asked for by unit, kind and id, and kKind is also used when the root is an event.
    const int32_t sum = BattleManager::Instance()->GetHealSum(hit.targetUnits[i]->UniqueTag(), kKind, id);
    if (sum == hit.targetNumEffects[i].value) continue;
    BattleException::Throw("healSum(={0}) != targetNumEffect.value({1}) (healKind:{2}, id:{3})", sum,
                           hit.targetNumEffects[i].value, kKind, id);
  }
}

void Check(const ScenarioHit& hit) {
  const size_t targetNum = hit.targetUnits.size();
  CheckLength("targetEffectKinds", hit.targetEffectKinds.size(), targetNum);
  CheckLength("targetNumEffects", hit.targetNumEffects.size(), targetNum);
  CheckLength("targetIconEffects", hit.targetIconEffects.size(), targetNum);
  CheckLength("targetBeforeHps", hit.targetBeforeHps.size(), targetNum);
  CheckLength("targetAfterHps", hit.targetAfterHps.size(), targetNum);
  // This looks at the kind of the whole hit, not at targetEffectKinds. ReflectHealOnlyScenario
  // puts CommonHeal there for its targets, but is checked just when its own effectKind is
  // CommonHeal as well.
  if (targetNum > 0 && hit.effectKind == RixDef::Battle::EffectKind::CommonHeal) CheckHeals(hit);
}

}  // namespace

// The record is made but not registered; ReflectAnimationScenario does that itself right after.
// The root has to be owned by a shared pointer already, or shared_from_this throws. The acting
// unit's HP is that of this moment.
ScenarioPtr BattleAnimationManager::CreateScenario(Timing timing, ReserveStatus reserveStatus, EffectKind effectKind,
                                                   const ActionRoot* root, const BattleUnit* activeUnit) {
  auto scenario = std::make_shared<AnimationScenario>(
      timing, reserveStatus, effectKind, AnimationScenario::Priority::High, root ? root->shared_from_this() : nullptr);
  if (activeUnit) {
    scenario->activeUnitInfo().uniqueTag = activeUnit->UniqueTag();
    scenario->activeUnitInfo().beforeHp = HpInfo::Create(*activeUnit);
  }
  return scenario;
}

// These three make up a record's identity. Two null roots count as the same, which is how the HP
// records without a cause are found.
ScenarioPtr BattleAnimationManager::GetScenario(Timing timing, EffectKind effectKind, const ActionRoot* root) const {
  return GetScenarioFirst([&](const AnimationScenario& it) {
    return it.timing() == timing && it.hitEffectKind() == effectKind && it.RootEquals(root);
  });
}

ScenarioPtr BattleAnimationManager::GetScenarioFirst(const Match& match) const {
  for (const ScenarioPtr& it : m_AnimationScenario) {
    if (match(*it)) return it;
  }
  return nullptr;
}

std::vector<ScenarioPtr> BattleAnimationManager::GetScenarioArray(const Match& match) const {
  std::vector<ScenarioPtr> found = m_AnimationScenario;
  std::erase_if(found, [&](const ScenarioPtr& it) { return !match(*it); });
  return found;
}

int32_t BattleAnimationManager::CountScenario(const Match& match) const {
  return int32_t(match ? GetScenarioArray(match).size() : m_AnimationScenario.size());
}

ScenarioPtr BattleAnimationManager::GetSelectedActiveSkillScenario() const {
  const SkillBase* skill = BattleManager::Instance()->selectedCommandSkillClass();
  // Without a command, a null root would look for a record that has no cause, so nothing is
  // searched.
  return skill ? GetScenario(Timing::FightMain, EffectKind::ActiveSkill, skill) : nullptr;
}

// The records for HP alone have no root, so timing and effect kind have to be enough to tell them
// apart. This one is made as Confirmed and returned without being registered.
ScenarioPtr BattleAnimationManager::CreateCommandSkillHpScenario(const BattleUnit& activeUnit) {
  return CreateScenario(Timing::FightMain, ReserveStatus::Confirmed, EffectKind::CommandSkillHp, nullptr, &activeUnit);
}
ScenarioPtr BattleAnimationManager::GetCommandSkillHpScenario() const {
  return GetScenario(Timing::FightMain, EffectKind::CommandSkillHp, nullptr);
}

ScenarioPtr BattleAnimationManager::CreateTurnEndHpScenario(const BattleUnit& activeUnit) {
  return CreateScenario(Timing::TurnEnd, ReserveStatus::Confirmed, EffectKind::TurnEndHp, nullptr, &activeUnit);
}
ScenarioPtr BattleAnimationManager::GetTurnEndHpScenario() const {
  return GetScenario(Timing::TurnEnd, EffectKind::TurnEndHp, nullptr);
}

ScenarioPtr BattleAnimationManager::CreateTurnEndReviveHpScenario(const BattleUnit& activeUnit) {
  return CreateScenario(Timing::TurnEndRevive, ReserveStatus::Confirmed, EffectKind::TurnEndReviveHp, nullptr,
                        &activeUnit);
}
ScenarioPtr BattleAnimationManager::GetTurnEndReviveHpScenario() const {
  return GetScenario(Timing::TurnEndRevive, EffectKind::TurnEndReviveHp, nullptr);
}

void BattleAnimationManager::ReflectAnimationScenario(const ScenarioHit& hit) {
  Check(hit);
  ScenarioPtr scenario = GetScenario(hit.timing, hit.effectKind, hit.root);
  // A later hit with the same timing, kind and root lands in the record that the first one made,
  // and the first one's reserve status stays.
  if (!scenario) {
    scenario = CreateScenario(hit.timing, hit.reserveStatus, hit.effectKind, hit.root, hit.activeUnit);
    RegisterScenario(scenario);
  }
  auto skill = dynamic_cast<const SkillBase*>(hit.root);
  // A passive skill is noted with each hit that has an acting unit, so a skill that acts for two
  // units is listed for both.
  if (skill && skill->IsPassiveSkill() && hit.activeUnit) {
    scenario->AddPassiveSkillActiveInfo({skill->skillData->id, skill->skillData->name, hit.activeUnit->unitType,
                                         SkillParam::OwnerMask(skill->uniqueKind), hit.activeUnit->UniqueTag()});
  }
  Direction::UnitData& active = scenario->activeUnitInfo();
  // The kind and, where given, the HP are replaced by the latest hit, while numbers add up: 30 and
  // then 20 show as 50. An icon is appended as it is, without the merging that AddIcon does for
  // targets.
  active.effectKind = hit.activeEffectKind;
  if (hit.activeNumEffect) active.numEffect.Add(*hit.activeNumEffect);
  if (hit.activeIconEffect) active.iconEffectList.push_back(*hit.activeIconEffect);
  if (hit.activeBeforeHp) active.beforeHp = *hit.activeBeforeHp;
  if (hit.activeAfterHp) active.afterHp = *hit.activeAfterHp;

  for (size_t i = 0; i < hit.targetUnits.size(); ++i) {
    const std::string& tag = hit.targetUnits[i]->UniqueTag();
    auto target = scenario->GetTargetUnit(tag);
    if (!target) scenario->AddTargetUnit(target = AnimationScenario::CreateTargetUnit(tag));
    // A list that was left empty changes nothing, so a hit can bring numbers without touching the
    // HP already noted.
    if (i < hit.targetEffectKinds.size()) target->effectKind = hit.targetEffectKinds[i];
    if (i < hit.targetIconEffects.size()) AddIcon(*target, hit.targetIconEffects[i]);
    if (i < hit.targetNumEffects.size()) target->numEffect.Add(hit.targetNumEffects[i]);
    if (i < hit.targetBeforeHps.size()) target->beforeHp = hit.targetBeforeHps[i];
    if (i < hit.targetAfterHps.size()) target->afterHp = hit.targetAfterHps[i];
  }
  scenario->AddMapEffect(hit.mapEffects);
}

void BattleAnimationManager::ReflectHitAnimationScenario(const ScenarioHit& hit) {
  ReflectAnimationScenario(hit);
  // This has to follow, since it looks the record up. It sets the acting unit's afterHp from the
  // registered heals and damage and so replaces activeAfterHp of the hit.
  FinishScenario(hit.timing, hit.root, hit.effectKind, hit.activeUnit);
}

void BattleAnimationManager::FinishScenario(Timing timing, const ActionRoot* root, EffectKind effectKind,
                                            const BattleUnit* activeUnit) {
  ScenarioPtr scenario = GetScenario(timing, effectKind, root);
  if (!scenario) {
    BattleException::Throw("scenario == null(effectKind = {0})", effectKind);
  } else if (activeUnit) {
    // The sums registered up to now are in it, so the changes have to be registered before this
    // call.
    scenario->activeUnitInfo().afterHp = HpInfo::Create(*activeUnit);
  }
}

// --- results of one kind ---

namespace {

/// The same effect and texts on every target, with the HP as they are.
ScenarioHit HitOf(ScenarioTiming timing, AnimationScenario::ReserveStatus reserveStatus,
                  RixDef::Battle::EffectKind effectKind, const ActionRoot& root, const BattleUnit* activeUnit,
                  const Units& targetUnits, const IconEffectInfo& icon = {}) {
  ScenarioHit hit{.timing = timing,
                  .reserveStatus = reserveStatus,
                  .effectKind = effectKind,
                  .root = &root,
                  .activeUnit = activeUnit,
                  .targetUnits = targetUnits};
  // Before and after start out equal; SetNumbers and ReflectReviveScenario then change the
  // targets' values where a number moves the HP.
  if (activeUnit) hit.activeBeforeHp = hit.activeAfterHp = HpInfo::Create(*activeUnit);
  hit.targetEffectKinds.assign(targetUnits.size(), effectKind);
  hit.targetIconEffects.assign(targetUnits.size(), icon);
  hit.targetBeforeHps = hit.targetAfterHps = HpInfo::Create(targetUnits);
  return hit;
}

/// Numbers over the targets. What they make of the HP isn't clamped.
void SetNumbers(ScenarioHit& hit, NumEffect kind, const std::vector<int32_t>& numbers) {
  // A number counts upward for a heal and downward otherwise: 40 HP and damage of 60 leave -20
  // here. It starts from CurrentHp, without the registered sums that HpInfo::Create counts.
  const int32_t sign = kind == NumEffect::Heal ? 1 : -1;
  for (size_t i = 0; i < numbers.size(); ++i) {
    // A surplus number is kept in the list, so that the length check can report it, but it has no
    // HP to change.
    hit.targetNumEffects.push_back({kind, numbers[i]});
    if (i >= hit.targetUnits.size()) continue;
    hit.targetAfterHps[i].current = Saturated::Add(hit.targetUnits[i]->CurrentHp(), sign * numbers[i]);
  }
}

}  // namespace

// The unit is both user and target, so the record has two entries for it, and the text is put on
// the target's.
void BattleAnimationManager::ReflectGiveEventUp(const ActionRoot& root, BattleUnit& activeUnit) {
  ReflectHitAnimationScenario(HitOf(Timing::FightBefore, ReserveStatus::Confirmed, EffectKind::StatusUpBuff, root,
                                    &activeUnit, {&activeUnit}, TextOnly(MoveKind::Up, {TextKind::GiveEventUp})));
}

void BattleAnimationManager::ReflectGiveDamageUp(const ActionRoot& root, ReserveStatus reserveStatus,
                                                 BattleUnit* activeUnit, const Units& targetUnits) {
  ReflectHitAnimationScenario(HitOf(Timing::FightBefore, reserveStatus, EffectKind::StatusUpBuff, root, activeUnit,
                                    targetUnits, TextOnly(MoveKind::Up, {TextKind::GiveDamageUp})));
}

void BattleAnimationManager::ReflectStatusUpNoIconScenario(Timing timing, ReserveStatus reserveStatus,
                                                           const ActionRoot& root, BattleUnit* activeUnit,
                                                           RixDef::Unit::ParamBit paramBit, const Units& targetUnits) {
  ReflectStatusUpNoIconScenario(timing, reserveStatus, root, activeUnit, std::vector(targetUnits.size(), paramBit),
                                targetUnits);
}

void BattleAnimationManager::ReflectStatusUpNoIconScenario(Timing timing, ReserveStatus reserveStatus,
                                                           const ActionRoot& root, BattleUnit* activeUnit,
                                                           const std::vector<RixDef::Unit::ParamBit>& paramBits,
                                                           const Units& targetUnits) {
  if (paramBits.size() != targetUnits.size()) {
    BattleException::Throw("paramBits.Length(={0}) != targetUnits.Length(={1})", paramBits.size(), targetUnits.size());
  }
  ScenarioHit hit = HitOf(timing, reserveStatus, EffectKind::StatusUpBuff, root, activeUnit, targetUnits);
  for (size_t i = 0; i < std::min(paramBits.size(), targetUnits.size()); ++i) {
    hit.targetIconEffects[i] = TextOnly(MoveKind::Up, getStatusUpTextKind(paramBits[i]));
  }
  ReflectHitAnimationScenario(hit);
}

// This shares StatusUpBuff with the status texts. If one root does both at the same timing, they
// meet in one record and AddIcon gathers the texts in one entry of the target.
void BattleAnimationManager::ReflectDecreaseWait(Timing timing, ReserveStatus reserveStatus, const ActionRoot& root,
                                                 BattleUnit* activeUnit, const Units& targetUnits) {
  ReflectHitAnimationScenario(HitOf(timing, reserveStatus, EffectKind::StatusUpBuff, root, activeUnit, targetUnits,
                                    TextOnly(MoveKind::Up, {TextKind::DecreaseWait})));
}

void BattleAnimationManager::ReflectDecreaseRecast(Timing timing, ReserveStatus reserveStatus, const ActionRoot& root,
                                                   BattleUnit* activeUnit, const Units& targetUnits) {
  ReflectHitAnimationScenario(HitOf(timing, reserveStatus, EffectKind::StatusUpBuff, root, activeUnit, targetUnits,
                                    TextOnly(MoveKind::Up, {TextKind::DecreaseRecast})));
}

void BattleAnimationManager::ReflectIncreaseRecast(const ActionRoot& root, ReserveStatus reserveStatus,
                                                   BattleUnit* activeUnit, const Units& targetUnits) {
  ReflectHitAnimationScenario(HitOf(Timing::FightAfter, reserveStatus, EffectKind::CommonDebuff, root, activeUnit,
                                    targetUnits, TextOnly(MoveKind::Down, {TextKind::IncreaseRecast})));
}

void BattleAnimationManager::ReflectReviveScenario(Timing timing, ReserveStatus reserveStatus, const ActionRoot& root,
                                                   BattleUnit* activeUnit, const Units& targetUnits,
                                                   const Numbers& revivedHps) {
  ScenarioHit hit = HitOf(timing, reserveStatus, EffectKind::Revive, root, activeUnit, targetUnits,
                          TextOnly(MoveKind::Up, {TextKind::Revive}));
  for (size_t i = 0; i < std::min(targetUnits.size(), revivedHps.size()); ++i) {
    hit.targetNumEffects.push_back({NumEffect::Heal, revivedHps[i]});
    // The HP is set by hand: a unit revived with 50 goes from 0 to 50, whatever its CurrentHp
    // holds by now.
    hit.targetBeforeHps[i].current = 0;
    hit.targetAfterHps[i].current = revivedHps[i];
  }
  ReflectHitAnimationScenario(hit);
}

// No icon is passed, so AddIcon leaves the targets' lists alone. The HP is the same before and
// after, because the release moves none.
void BattleAnimationManager::ReflectReleaseBuffScenario(const ActionRoot& root, ReserveStatus reserveStatus,
                                                        BattleUnit* activeUnit, const Units& targetUnits) {
  ReflectHitAnimationScenario(
      HitOf(Timing::FightAfter, reserveStatus, EffectKind::ReleaseBuff, root, activeUnit, targetUnits));
}

void BattleAnimationManager::ReflectReleaseDebuffScenario(const ActionRoot& root, ReserveStatus reserveStatus,
                                                          BattleUnit* activeUnit, const Units& targetUnits) {
  ReflectHitAnimationScenario(
      HitOf(Timing::FightAfter, reserveStatus, EffectKind::ReleaseDebuff, root, activeUnit, targetUnits));
}

void BattleAnimationManager::ReflectHealOnlyScenario(Timing timing, ReserveStatus reserveStatus, EffectKind effectKind,
                                                     const ActionRoot& root, TextKind textKind, BattleUnit* activeUnit,
                                                     const Units& targetUnits, const Numbers& heals) {
  ScenarioHit hit =
      HitOf(timing, reserveStatus, effectKind, root, activeUnit, targetUnits, TextOnly(MoveKind::Up, {textKind}));
  // Cleared so that the hit itself doesn't touch the acting unit's HP. CreateScenario still notes
  // it before, and FinishScenario after.
  hit.activeBeforeHp = hit.activeAfterHp = std::nullopt;
  // The targets show the common heal even if the record runs under another kind.
  hit.targetEffectKinds.assign(targetUnits.size(), EffectKind::CommonHeal);
  SetNumbers(hit, NumEffect::Heal, heals);
  ReflectHitAnimationScenario(hit);
}

void BattleAnimationManager::ReflectDamageOnlyScenario(Timing timing, ReserveStatus reserveStatus,
                                                       EffectKind effectKind, const ActionRoot& root, TextKind textKind,
                                                       const Units& units, const Numbers& damages) {
  // Without an acting unit, the record's acting entry isn't filled in and FinishScenario changes
  // nothing.
  ScenarioHit hit =
      HitOf(timing, reserveStatus, effectKind, root, nullptr, units, TextOnly(MoveKind::Down, {textKind}));
  SetNumbers(hit, NumEffect::Damage, damages);
  ReflectHitAnimationScenario(hit);
}

void BattleAnimationManager::ReflectCharmExplosionScenario(const ActionRoot& root, ReserveStatus reserveStatus,
                                                           BattleUnit& targetUnit, int32_t damage) {
  ScenarioHit hit = HitOf(Timing::TurnEnd, reserveStatus, EffectKind::CharmExplosion, root, nullptr, {&targetUnit});
  SetNumbers(hit, NumEffect::Damage, {damage});
  ReflectHitAnimationScenario(hit);
}

void BattleAnimationManager::ReflectBomberExplosionScenario(const ActionRoot& root, ReserveStatus reserveStatus,
                                                            BattleUnit& bomberUnit, const Units& targetUnits,
                                                            const Numbers& damages) {
  ScenarioHit hit = HitOf(Timing::TurnEnd, reserveStatus, EffectKind::BomberExplosion, root, &bomberUnit, targetUnits);
  // HitOf sets the kind for the targets alone, so the bomber, which acts here, needs it too.
  // SetNoDamageHealPassiveSkillScenario later finds the record by the record's own effect kind.
  hit.activeEffectKind = EffectKind::BomberExplosion;
  SetNumbers(hit, NumEffect::Damage, damages);
  ReflectHitAnimationScenario(hit);
}

void BattleAnimationManager::ReflectAvoidScenario(Timing timing, const ActionRoot& root, ReserveStatus reserveStatus,
                                                  BattleUnit& avoidUnit) {
  ScenarioHit hit = HitOf(timing, reserveStatus, EffectKind::Miss, root, nullptr, {&avoidUnit});
  // If the unit has already avoided something of this root at this timing, its earlier HP is kept.
  // The hit would otherwise replace it with the HP that HitOf has just taken.
  ScenarioPtr scenario = GetScenario(timing, EffectKind::Miss, &root);
  if (auto present = scenario ? scenario->GetTargetUnit(avoidUnit.UniqueTag()) : nullptr) {
    hit.targetBeforeHps = {present->beforeHp};
    hit.targetAfterHps = {present->afterHp};
  }
  ReflectHitAnimationScenario(hit);
}

void BattleAnimationManager::RefelctBarrierScenario(Timing timing, const ActionRoot& root, ReserveStatus reserveStatus,
                                                    EventId id, const Units& barrierUnits) {
  // This entry has an icon id, so AddIcon appends it each time, even if the same barrier is in the
  // list already.
  ReflectHitAnimationScenario(HitOf(
      timing, reserveStatus, EffectKind::ActBarrier, root, nullptr, barrierUnits,
      {IconEffectKind::TranslateMoveKind(id), id, IconEffectInfo::kTurnNumNoDisp, UnitEventTable::GetTextKinds(id)}));
}

// --- corrections ---

namespace {

bool IsDebuffIcon(const IconEffectInfo& icon) { return UnitEventParam::IsDebuffId(icon.id); }

}  // namespace

void BattleAnimationManager::SetNoDamageHealScenario(std::string_view unitTag) {
  ScenarioPtr scenario = GetSelectedActiveSkillScenario();
  // The whole number is reset, kind included, so that a later Add may bring either a heal or
  // damage. The HP before and after stay as they were.
  if (auto unit = scenario ? scenario->GetUnitData(unitTag) : nullptr) unit->numEffect = {};
}

void BattleAnimationManager::SetNoDamageHealPassiveSkillScenario(std::string_view unitTag) {
  for (const ScenarioPtr& scenario : m_AnimationScenario) {
    // Other effect kinds are passed over. The unit may be a target or the bomber itself, since
    // GetUnitData looks at both.
    if (scenario->hitEffectKind() != EffectKind::BomberExplosion) continue;
    if (auto unit = scenario->GetUnitData(unitTag)) {
      unit->effectKind = EffectKind::None;
      unit->numEffect = {};
    }
  }
}

void BattleAnimationManager::RemoveHitDebuffScenario(std::string_view unitTag) {
  for (const ScenarioPtr& scenario : m_AnimationScenario) {
    if (auto unit = scenario->GetTargetUnit(unitTag)) {
      unit->effectKind = EffectKind::None;
      // Just the debuff icons go; what IsDebuffId doesn't accept stays in the entry.
      std::erase_if(unit->iconEffectList, IsDebuffIcon);
    }
  }
}

void BattleAnimationManager::TranslateDamageScenario(std::string_view unitTag0, std::string_view unitTag1) {
  ScenarioPtr scenario = GetSelectedActiveSkillScenario();
  // The entry is renamed in place and takes its numbers and HP along. If the other unit is a
  // target already, its tag now stands twice: GetTargetUnit gives the first, and
  // GetSkillDirectionTargetAll leaves the later one out.
  if (auto unit = scenario ? scenario->GetTargetUnit(unitTag0) : nullptr) unit->uniqueTag = unitTag1;
}

void BattleAnimationManager::TranslateHitDebuffScenario(std::string_view unitTag0, std::string_view unitTag1) {
  bool isMoved = false;
  for (const ScenarioPtr& scenario : m_AnimationScenario) {
    auto from = scenario->GetTargetUnit(unitTag0);
    if (!from) continue;
    auto to = scenario->GetTargetUnit(unitTag1);
    if (!to) scenario->AddTargetUnit(to = AnimationScenario::CreateTargetUnit(std::string(unitTag1)));
    if (std::ranges::none_of(from->iconEffectList, IsDebuffIcon)) continue;
    // The kind and the icons are taken over before the first unit's entry is cleared; the other
    // way round they would be lost. Icons that aren't debuffs stay with the first unit.
    to->effectKind = from->effectKind;
    std::ranges::copy_if(from->iconEffectList, std::back_inserter(to->iconEffectList), IsDebuffIcon);
    from->effectKind = EffectKind::None;
    std::erase_if(from->iconEffectList, IsDebuffIcon);
    isMoved = true;
  }
  // After the loop, because the renamed entry could no longer be found under unitTag0. The numbers
  // and HP of the chosen skill follow just when a debuff has moved.
  if (isMoved) TranslateDamageScenario(unitTag0, unitTag1);
}

}  // namespace Tessmoor::Rix::Battle
