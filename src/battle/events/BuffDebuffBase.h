#pragma once
#include "battle/events/EventBase.h"

namespace Tessmoor::Rix::Battle {

/// A buff or a debuff.
class BuffDebuffBase : public EventBase {
 public:
  enum class Category2 : int32_t { None, Idx1, Idx2 };

  BuffDebuffBase(const CtorData& data, const Rules& rules, Category2 category = Category2::None)
      : EventBase(data, rules),
        category1(UnitEventParam::MaskNo(data.id, UnitEventParam::Group::No0)),
        category2(category) {}

  /// The size of the effect, mostly in percent. The status icons set a buff off against its opposite with it.
  virtual int32_t GetEffectValue() { return 0; }

  const uint32_t category1;
  const Category2 category2;

 protected:
  void BuffDebuffDamageAdd(Timing timing, const BattleUnit* activeUnit, const BattleUnit& targetUnit, int32_t damage) {
    EventDamageAdd(RixDef::Battle::DamageKind::BuffDebuff, timing, activeUnit, targetUnit, {damage});
  }
  void BuffDebuffHealAdd(const BattleUnit* activeUnit, const BattleUnit& targetUnit, float heal) {
    EventHealAdd(RixDef::Battle::HealKind::BuffDebuff, activeUnit, targetUnit, heal);
  }
};

}  // namespace Tessmoor::Rix::Battle
