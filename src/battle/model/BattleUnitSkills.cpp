// The skills and arms effects of a unit, and what gates its commands: recasts and the secret gauge.
#include "battle/events/ArmsBase.h"
#include "battle/model/BattleEntityManager.h"
#include "battle/model/BattleException.h"
#include "battle/model/BattleManager.h"
#include "battle/model/BattleUnit.h"
#include "battle/skills/PassiveSkillBase.h"
#include "core/Utility.h"
#include "core/definitions/RixDef.h"

namespace Tessmoor::Rix::Battle {

using SkillParam::Owner;
using SkillParam::UniqueKind;

// --- skills ---

bool BattleUnit::RegisterSkill(Owner owner, SkillKind kind, SkillRecord skillData, int32_t skillLv) {
  // Owner and kind together form the key of `skillDic`; `GetSkillClass` builds the same key to
  // find the skill again. The result is true on every return, so it doesn't tell whether a skill
  // was added.
  const UniqueKind uniqueKind = SkillParam::CreateUniqueKind(owner, kind);
  if (!skillData) {
    BattleException::Throw("skillData == null(uniqueKind={0})", uniqueKind);
    return true;
  }
  // Asked before the skill is built, so that it tells what the entity held on entry. A skill that
  // already has a saved entity skips `InitFirst` below, which keeps its saved state from being set
  // up anew.
  const bool isSaved = entityUnit->UnitSkill.GetEntitySkill(uniqueKind) != nullptr;
  checkSkillData(skillData);
  SkillPtr skill = createSkillClass(skillData->TypeId(), {UniqueTag(), uniqueKind, skillData, skillLv});
  if (!skill) {
    BattleException::Throw("skillClass == null(skillTypeId={0})", skillData->TypeId());
  } else if (skillDic.contains(uniqueKind)) {
    // The skill registered first keeps the key; the new one is dropped.
    BattleException::Throw("skillDic.ContainsKey (uniqueKind={0})", uniqueKind);
  } else {
    if (!isSaved) skill->InitFirst();
    // Runs for new and restored skills alike, after `InitFirst`. All set-up has to come before the
    // move into `skillDic`, which leaves `skill` empty.
    skill->InitCommon();
    skill->SetTriggerUnit(*this);
    skillDic.Add(uniqueKind, std::move(skill));
  }
  return true;
}

BattleUnit::SkillPtr BattleUnit::createSkillClass(int32_t skillTypeId, const SkillBase::CtorDataBase& ctorData) {
  const auto typeId = SkillParam::TypeId(skillTypeId);
  // Looked up beforehand so that an unknown type is reported with its number and name. A
  // constructor that fails ends in null too, which `RegisterSkill` then reports.
  if (!SkillBase::Classes().Find(typeId)) {
    BattleException::Throw("[BattleUnit] CreateSkillClass / skillTypeId(={0}) don't exist class(skillTypeIdName = {1})",
                           skillTypeId, Name(typeId));
    return nullptr;
  }
  try {
    return SkillBase::Classes().Create(typeId, ctorData);
  } catch (const std::exception&) {
    return nullptr;
  }
}

void BattleUnit::checkSkillData(SkillRecord skillData) {
  // Only active skills have ranges to check; for others there is nothing to do. The check reports
  // bad data but changes none of it.
  const Data::ActiveSkill* skill = skillData.Active();
  if (!skill) return;
  const TargetKind targetKind = skill->TargetKind();
  if (RixDef::SkillFunc::IsTargetKindArea(targetKind)) {
    // One positive range is enough for an area skill: an attack range of 0 with an impact range of
    // 2 passes, 0 with 0 is reported.
    if (skill->attackRange > 0 || skill->impactRange > 0) return;
    BattleException::Throw(
        "SkillFunc.IsTargetKindRange is true, but activeSkill.attackRange <= 0 && activeSkill.impactRange <= "
        "0(skillId={0}, targetKind ={1}, attackRange={2}, impactRange={3})",
        skill->id, targetKind, skill->attackRange, skill->impactRange);
  } else if (targetKind == TargetKind::EnemySingle || targetKind == TargetKind::AllyMemberSingle ||
             targetKind == TargetKind::AllySingle) {
    // A skill for a single target must not spread, so an impact range of 1 is already reported.
    if (skill->impactRange >= 1) BattleException::Throw("0 < activeSkill.impactRange(={0})", skill->impactRange);
  }
}

void BattleUnit::ActiveSkill(SkillBase& skill, Timing timing, const EnableActiveDamaged* data) {
  // Passive skills rest during the tutorial, whatever their own conditions say.
  if (skill.IsPassiveSkill() && BattleManager::Instance()->IsTutorial()) return;
  if (skill.IsEnableActiveMain(timing, *this, data)) skill.ActiveMain(*this);
}

void BattleUnit::ActiveSkill(Timing timing, const EnableActiveDamaged* data) {
  for (const auto& [kind, skill] : skillDic) ActiveSkill(*skill, timing, data);
}

void BattleUnit::ActiveSkill(Timing timing, UniqueKind uniqueKind, const EnableActiveDamaged* data) {
  auto found = skillDic.find(uniqueKind);
  if (found != skillDic.end()) ActiveSkill(*found->second, timing, data);
}

void BattleUnit::InvokeSkillAttack() {
  // Unlike `ActiveSkill`, this reaches every skill without asking for a timing or the tutorial.
  for (const auto& [kind, skill] : skillDic) skill->AttackMain(*this);
}

SkillBase* BattleUnit::GetSkillClass(Owner owner, SkillKind kind) const {
  auto found = skillDic.find(SkillParam::CreateUniqueKind(owner, kind));
  return found == skillDic.end() ? nullptr : found->second.get();
}

SkillRecord BattleUnit::GetSkillData(Owner owner, SkillKind kind) const {
  const SkillBase* skill = GetSkillClass(owner, kind);
  // Without a skill the record is empty and tests as false, which `IsSetSkill` relies on.
  return skill ? skill->skillData : SkillRecord();
}

bool BattleUnit::IsSetSkill(Owner owner, SkillKind kind) const {
  SkillRecord data = GetSkillData(owner, kind);
  // A record with the id 0 stands for no skill.
  return data && data->id != 0;
}

std::string BattleUnit::GetSkillDescription(Owner owner, SkillKind kind) const {
  SkillBase* skill = GetSkillClass(owner, kind);
  // `GetDescription` takes a unit it could change, hence the cast in this const method.
  return skill ? skill->GetDescription(const_cast<BattleUnit&>(*this)) : "";
}

void BattleUnit::InvalidatePassiveSkill() {
  // Goes by the table of automatic kinds, not by `skillDic`, and passes over those that the unit
  // lacks or that aren't `PassiveSkillBase`.
  for (UniqueKind uniqueKind : SkillParam::kUniqueKindAuto) {
    auto found = skillDic.find(uniqueKind);
    if (found == skillDic.end()) continue;
    if (auto passive = dynamic_cast<PassiveSkillBase*>(found->second.get())) passive->InvalidateMain(*this);
  }
}

// --- recasts ---

int32_t BattleUnit::GetSkillRecastDirect(SkillKind kind) const {
  // The stored recast is zero or negative: 0 means ready, -3 means three still to wait. Kinds
  // without a recast give 0 and so count as ready.
  return RixDef::SkillFunc::IsRecastSkill(kind) ? entityUnit->GetRecast(kind) : 0;
}

int32_t BattleUnit::GetSkillRecast(SkillKind kind) const {
  const Data::ActiveSkill* skill = GetSkillData(Owner::Main, kind).Active();
  // This is the part of the wait already done, not what is left: with a recast of 5 and -2 stored
  // it gives 3, and 5 once the skill is ready.
  return skill && RixDef::SkillFunc::IsRecastSkill(kind) ? skill->recast + GetSkillRecastDirect(kind) : 0;
}

void BattleUnit::EmptySkillRecast(SkillKind kind) {
  // Starts the full wait: a recast of 4 is stored as -4.
  if (const Data::ActiveSkill* skill = GetActiveSkill(kind)) entityUnit->SetRecast(kind, -skill->recast);
}

void BattleUnit::EmptySkillRecastAll() {
  for (SkillKind kind : RixDef::Skill::kRecastSkillTable) EmptySkillRecast(kind);
}

void BattleUnit::DecreaseRecast(SkillKind kind, int32_t value) {
  if (!RixDef::SkillFunc::IsRecastSkill(kind) || !GetSkillData(Owner::Main, kind).Active()) return;
  // Shortening the wait raises the number towards 0. The cap keeps it from turning positive: -1
  // with a value of 3 would be 2 and becomes 0.
  entityUnit->SetRecast(kind, std::min(entityUnit->GetRecast(kind) + value, 0));
}

void BattleUnit::DecreaseRecastAll(int32_t value) {
  for (SkillKind kind : RixDef::Skill::kRecastSkillTable) DecreaseRecast(kind, value);
}

void BattleUnit::IncreaseRecast(SkillKind kind, int32_t value) {
  if (!RixDef::SkillFunc::IsRecastSkill(kind) || !GetSkillData(Owner::Main, kind).Active()) return;
  // There is no lower limit, so a wait can grow beyond the skill's own recast: -4 with a value of
  // 2 becomes -6.
  entityUnit->SetRecast(kind, entityUnit->GetRecast(kind) - value);
}

void BattleUnit::IncreaseRecastAll(int32_t value) {
  for (SkillKind kind : RixDef::Skill::kRecastSkillTable) IncreaseRecast(kind, value);
}

float BattleUnit::GetRecastPer(SkillKind kind) const {
  if (!IsSetSkill(Owner::Main, kind)) return 0;
  const Data::ActiveSkill* skill = GetSkillData(Owner::Main, kind).Active();
  // A skill without a recast is always ready.
  if (!skill || skill->recast == 0) return 1;
  // With a recast of 4 and -1 stored this is 1 - 1/4 = 0.75. Both sides are made floats first,
  // since a whole-number division would drop the fraction.
  return 1 - float(std::abs(GetSkillRecastDirect(kind))) / float(skill->recast);
}

// --- secret gauge ---

int32_t BattleUnit::GetSecretGaugeMax() const {
  const Data::ActiveSkill* secret = GetActiveSkill(SkillKind::ActiveSecret);
  // The secret skill's recast serves as the size of the gauge. Without such a skill the limit is
  // the largest number, so the clamps below don't cut the value from above.
  return secret ? secret->recast : std::numeric_limits<int32_t>::max();
}

void BattleUnit::AddSecretGauge(SecretGaugeParam::AddType type, float baseValue) {
  // The calculated result is added as points of the gauge, not as a percentage.
  AddSecretGaugeDirect(SecretGaugeParam::CalculateRate(type, *this, baseValue));
}

void BattleUnit::AddSecretGaugeDirect(int32_t add) {
  // The sum is made in 64 bits because value and addend together can exceed 32. The inner `max`
  // keeps the upper bound from falling below 0, as `clamp` is undefined with crossed bounds. At 90
  // of 100, adding 30 gives 100.
  int64_t value = std::clamp<int64_t>(int64_t(secretGaugeValue()) + add, 0, std::max(GetSecretGaugeMax(), 0));
  secretGaugeValue() = int32_t(value);
}

void BattleUnit::AddSecretGaugeDirectRate(int32_t rate) {
  // The rate is a percentage of the full gauge, rounded up: 5 percent of 30 is 1.5 and adds 2.
  float add = Utility::Rounding(float(GetSecretGaugeMax()) * float(rate) / 100, 0, Utility::RoundKind::Ceiling);
  constexpr float kMost = 2147483520;  // the largest float that is a whole 32-bit number
  // Turning a float beyond the 32-bit range into an integer is undefined, and a unit without a
  // secret skill gets there with any rate well above 100.
  AddSecretGaugeDirect(int32_t(std::clamp(add, -kMost, kMost)));
}

void BattleUnit::SetSecretGaugeValueDirect(int32_t value) {
  secretGaugeValue() = std::clamp(value, 0, std::max(GetSecretGaugeMax(), 0));
}

float BattleUnit::GetSecretGaugeRate() const {
  int32_t max = GetSecretGaugeMax();
  // A gauge of size 0 gives 0 instead of a division by zero.
  return max < 1 ? 0 : float(secretGaugeValue()) / float(max);
}

// --- commands ---

bool BattleUnit::IsEnableActiveCommand(SkillKind kind) const {
  switch (kind) {
    case SkillKind::ActiveNormal:
      // The normal attack depends on neither silence, recast nor gauge.
      return true;
    case SkillKind::ActiveSpecial1:
      return IsEnableSpecial1Skill();
    case SkillKind::ActiveSpecial2:
      return IsEnableSpecial2Skill();
    case SkillKind::ActiveSecret:
      return IsEnableSecretSkill();
    case SkillKind::Coop:
      return IsEnableCoopSkill();
    default:
      BattleException::Throw("kind(={0}) is error", kind);
      return false;
  }
}

bool BattleUnit::IsEnableSpecialSkill(SkillKind kind) const {
  // Only exactly 0 is ready; any negative number is a wait still running.
  return !ExistsEvent(EventId::DBF_Silent) && GetSkillRecastDirect(kind) == 0;
}

bool BattleUnit::IsEnableSecretSkill() const { return !ExistsEvent(EventId::DBF_Silent) && isFullSecretGauge(); }

bool BattleUnit::IsEnableCoopSkill() const {
  // The coop skill shares the secret gauge, needs HP at or below the limit and works once.
  // `IsSetSkill` has to come first: it proves that the skill exists, so the pointer in the last
  // condition can't be null.
  return IsSetSkill(Owner::Main, SkillKind::Coop) && IsEnableSecretSkill() && HpRate() <= kCoopSkillHpRate &&
         GetSkillClass(Owner::Main, SkillKind::Coop)->totalActiveNum() < 1;
}

// --- arms effects ---

void BattleUnit::InitArms() {
  // Effects registered earlier are lost here, so `RegisterArms` has to come after this. The two
  // totals must start empty because the loop merges each slot into what they already hold;
  // otherwise a second call would count the slots again.
  m_ArmsList.clear();
  armsAllAttributeResist.clear();
  armsAllDebuffResist.clear();
  CalculateArmsParameter();
  for (Data::EquipmentType slot : RixDef::Arms::kEquipmentTypeTable) {
    auto arms = GetArmsData(slot);
    m_ArmsAttributeResist[slot] = ShapeArmsAttributeResist(arms.get());
    m_ArmsDebuffResist[slot] = ShapeArmsDebuffResist(arms.get());
    armsAllAttributeResist = Data::AttributeResist::Merge({armsAllAttributeResist, m_ArmsAttributeResist[slot]});
    armsAllDebuffResist = Data::DebuffResist::Merge({armsAllDebuffResist, m_ArmsDebuffResist[slot]});
  }
}

bool BattleUnit::RegisterArms(Data::EquipmentType equipmentType, UnitArmsParam::EffectType id,
                              ArmsEffectPtr armsEffect) {
  // An effect not taken from an entity has no tag of its own yet and passes an empty one.
  return registerArmsLocal(equipmentType, id, std::move(armsEffect), "");
}

bool BattleUnit::RegisterArms(Data::EquipmentType equipmentType, const EntityData::Arms& entityArms,
                              ArmsEffectPtr armsEffect) {
  // An effect from an entity brings its type and tag along, so it keeps its identity.
  return registerArmsLocal(equipmentType, entityArms.effectType, std::move(armsEffect), entityArms.uniqueTag);
}

bool BattleUnit::registerArmsLocal(Data::EquipmentType equipmentType, UnitArmsParam::EffectType id,
                                   ArmsEffectPtr armsEffect, const std::string& armsUniqueTag) {
  if (id == UnitArmsParam::EffectType::None) {
    // A slot without an effect is still made known to the entity manager, but gets no object in
    // `m_ArmsList`.
    BattleEntityManager::Instance()->RegisterArms(UniqueTag(), equipmentType, id, armsUniqueTag);
    return true;
  }
  if (Name(id).empty()) {
    BattleException::Throw("ctorData.effectType(={0}) don't exist effectType", int32_t(id));
    return false;
  }
  try {
    ArmsPtr arms =
        ArmsBase::Classes().Create(id, {UniqueTag(), equipmentType, id, armsUniqueTag, std::move(armsEffect)});
    if (arms) {
      m_ArmsList.push_back(std::move(arms));
      return true;
    }
    BattleException::Throw("ctorData.effectType(={0}) don't exist class", id);
  } catch (const std::exception& e) {
    BattleException::Throw("{0} Exception caught.", e.what());
  }
  return false;
}

void BattleUnit::ActiveArms(Timing timing) {
  // Runs over a copy, since an effect may change `m_ArmsList` while it acts. The copied pointers
  // also keep each effect alive until the loop ends; effects added meanwhile wait for the next
  // call.
  for (const ArmsPtr& arms : std::vector(m_ArmsList)) {
    if (arms->IsEnableActiveMain(timing, *this)) arms->ActiveMain(*this);
  }
  // Used-up effects go only after the loop, including those that this timing didn't trigger.
  std::erase_if(m_ArmsList, [](const ArmsPtr& arms) { return !arms->IsRemainNum(); });
}

std::vector<AttributeDamageUpBase*> BattleUnit::GetArmsAttributeDamageUp() const {
  std::vector<AttributeDamageUpBase*> found;
  for (const ArmsPtr& arms : m_ArmsList) {
    // The pointers don't own the effects: they hold only until `ActiveArms` drops a used-up one or
    // `InitArms` clears the list.
    if (auto damageUp = dynamic_cast<AttributeDamageUpBase*>(arms.get())) found.push_back(damageUp);
  }
  return found;
}

}  // namespace Tessmoor::Rix::Battle
