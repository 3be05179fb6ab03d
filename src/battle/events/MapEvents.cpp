// What cells do to the units that stand on them. A unit gets the event of its cell anew wherever the battle looks at
// the cells, so one stack is enough.
#include "base/Decimal.h"
#include "battle/events/Families.h"
#include "battle/events/MapchipEffect.h"
#include "battle/model/BattleAnimationManager.h"
#include "battle/model/BattleException.h"
#include "battle/model/BattleUnit.h"
#include "battle/model/Saturated.h"

namespace Tessmoor::Rix::Battle {
namespace {

constexpr float kMapEffectCoefficient = 0.001f;  // strengths are in thousandths of a percent

class MapBase : public EventBase {
 public:
  explicit MapBase(const CtorData& data)
      : EventBase(data, {.registerType = Register::Add, .cancelTiming = kReleasable}) {}

 protected:
  float strength() const { return eventParam().m_Float[0]; }
  /// Of the maximum HP.
  float hpRate() const { return strength() * kMapEffectCoefficient / 100; }
};

/// Raises or lowers stats by whole percents.
template <int32_t sign, RixDef::Unit::ParamKind... kinds>
class MapStatChange : public MapBase {
 public:
  using MapBase::MapBase;
  void StartDerived(BattleUnit& masterUnit) override {
    // A strength made of a percent can lie a hair below its thousandths, which would cost a whole percent here.
    delta() = sign * int32_t(std::round(strength()) * masterUnit.MapEffectRate() * kMapEffectCoefficient);
    (masterUnit.SetPercentParamDelta(kinds, delta()), ...);
  }
  void FinishDerived(BattleUnit& masterUnit) override {
    (masterUnit.SetPercentParamDeltaReciprocal(kinds, delta()), ...);
  }

 private:
  int32_t& delta() const { return entityWork().intArray[0]; }
};

using P = RixDef::Unit::ParamKind;
// clang-format off
struct MAP_PatkUp : MapStatChange<1, P::Patk> { using MapStatChange::MapStatChange; };
struct MAP_PdefUp : MapStatChange<1, P::Pdef> { using MapStatChange::MapStatChange; };
struct MAP_MatkUp : MapStatChange<1, P::Matk> { using MapStatChange::MapStatChange; };
struct MAP_MdefUp : MapStatChange<1, P::Mdef> { using MapStatChange::MapStatChange; };
struct MAP_PatkDown : MapStatChange<-1, P::Patk> { using MapStatChange::MapStatChange; };
struct MAP_PdefDown : MapStatChange<-1, P::Pdef> { using MapStatChange::MapStatChange; };
struct MAP_MatkDown : MapStatChange<-1, P::Matk> { using MapStatChange::MapStatChange; };
struct MAP_MdefDown : MapStatChange<-1, P::Mdef> { using MapStatChange::MapStatChange; };
struct MAP_AtkUp : MapStatChange<1, P::Patk, P::Matk> { using MapStatChange::MapStatChange; };
struct MAP_DefUp : MapStatChange<1, P::Pdef, P::Mdef> { using MapStatChange::MapStatChange; };
// clang-format on

/// Heals at the start of the unit's turn, as the unit felt map effects when it got this.
class MAP_Heal : public MapBase {
 public:
  using MapBase::MapBase;
  void StartDerived(BattleUnit& masterUnit) override { unitMapEffectRate() = masterUnit.MapEffectRate(); }
  void SelfTurnStart(BattleUnit& masterUnit) override {
    int32_t heal = HealCalculate::CalculateFinalHealHpRate(masterUnit, unitMapEffectRate() * hpRate()).heal;
    EventHealAdd(RixDef::Battle::HealKind::MapEffect, nullptr, masterUnit, float(heal));
    BattleAnimationManager::Instance()->ReflectHealOnlyScenario(
        ScenarioTiming::TurnStart, AnimationScenario::ReserveStatus::Confirmed, RixDef::Battle::EffectKind::MapHeal,
        *this, IconEffectKind::TextKind::MapEffectHeal, nullptr, {&masterUnit}, {heal});
  }

 private:
  float& unitMapEffectRate() const { return entityWork().floatArray[0]; }
};

/// Hurts at the end of the unit's turn, as the unit feels map effects by then.
class MAP_Damage : public MapBase {
 public:
  using MapBase::MapBase;
  void SelfTurnEnd(BattleUnit& masterUnit) override {
    int32_t damage = Saturated::Cut(DamageCalculate::RoundDamage(
        float(masterUnit.Hp()) * hpRate() * masterUnit.MapEffectRate(), 0, Utility::RoundKind::Ceiling));
    EventDamageAdd(RixDef::Battle::DamageKind::MapEffect, Timing::SelfTurnEnd, nullptr, masterUnit, {damage});
    BattleAnimationManager::Instance()->ReflectDamageOnlyScenario(
        ScenarioTiming::TurnEnd, AnimationScenario::ReserveStatus::Confirmed, RixDef::Battle::EffectKind::MapDamage,
        *this, IconEffectKind::TextKind::MapEffectDamage, {&masterUnit}, {damage});
  }
};

class MapEffect : public MapEffectBase {
 public:
  MapEffect(float strength, std::string_view description) : m_Strength(strength), m_Description(description) {}

  EventParam CreateEventParam() const override { return {.stackNum = 1, .m_Float = {m_Strength}}; }
  std::string GetDescription() const override {
    int32_t tenths = int32_t((Decimal(m_Strength * kMapEffectCoefficient) * 10).Rounded(0, Utility::RoundKind::Round));
    return Fill(m_Description, Fill("{0}.{1}", tenths / 10, tenths % 10));
  }

 private:
  float m_Strength;
  std::string_view m_Description;
};

}  // namespace

std::shared_ptr<const MapEffectBase> MapchipEffect::CreateMapEffect(Kind effectKind, float effectValue,
                                                                    bool isCoefficient) {
  const float strength = isCoefficient ? effectValue : effectValue / kMapEffectCoefficient;
  switch (effectKind) {
    case Kind::AtkUp:
      return std::make_shared<MapEffect>(strength, "攻撃力<color=yellow>{0}％UP</color>");
    case Kind::DefUp:
      return std::make_shared<MapEffect>(strength, "防御力<color=yellow>{0}％UP</color>");
    case Kind::Heal:
      return std::make_shared<MapEffect>(strength, "HP<color=yellow>{0}％回復</color>");
    case Kind::Damage:
      return std::make_shared<MapEffect>(strength, "HP<color=yellow>{0}％減少</color>");
    default:
      BattleException::Throw("effectKind(={0}) is error", effectKind);
      return nullptr;
  }
}

std::string MapchipEffect::GetDescription() const {
  std::string text = "地形効果：";
  if (m_Kind == Kind::None) return text + "効果なし";
  if (m_Effect) return text + m_Effect->GetDescription();
  BattleException::Throw("m_Param is null(m_Kind={0})", m_Kind);
  return text;
}

void AddMapEvents(EventClasses& classes) {
  classes.Add<MAP_PatkUp, MAP_PdefUp, MAP_MatkUp, MAP_MdefUp, MAP_Heal, MAP_PatkDown, MAP_PdefDown, MAP_MatkDown,
              MAP_MdefDown, MAP_Damage, MAP_AtkUp, MAP_DefUp>();
}

}  // namespace Tessmoor::Rix::Battle
