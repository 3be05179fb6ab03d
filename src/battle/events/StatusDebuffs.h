#pragma once
#include "battle/events/BuffDebuffBase.h"
#include "battle/model/IconEffectKind.h"

namespace Tessmoor::Rix::Battle {

/// An ailment, which whoever registers it can make proof against releases. Several do nothing themselves: the battle
/// asks whether a unit has one.
class AilmentBase : public BuffDebuffBase {
 public:
  struct Param : EventParam::View {
    using View::View;
    static EventParam Create(int32_t stackNum, bool isEnableReleased) {
      return {.stackNum = stackNum, .m_Bool = {isEnableReleased}};
    }
  };

  explicit AilmentBase(const CtorData& data, Category2 category = Category2::Idx2,
                       Battle::CancelTiming cancelTiming = Rules().cancelTiming);
};

/// Can't act.
class DBF_Stun : public AilmentBase {
 public:
  using AilmentBase::AilmentBase;
};
/// Can't act.
class DBF_Numb : public AilmentBase {
 public:
  explicit DBF_Numb(const CtorData& data) : AilmentBase(data, Category2::None) {}
};
/// Has no skills but the normal attack.
class DBF_Silent : public AilmentBase {
 public:
  using AilmentBase::AilmentBase;
};

/// Can't act. Damage wakes the sleeper, except for the hit that has put it to sleep.
class DBF_Sleep : public AilmentBase {
 public:
  explicit DBF_Sleep(const CtorData& data)
      : AilmentBase(data, Category2::Idx2, Rules().cancelTiming | Battle::CancelTiming::Damaged) {}
  bool IsEnableCancel(Battle::CancelTiming timing, BattleUnit& unit, const CancelDamagedData* data) override;
};

/// The unit moves no further than the curse lets it.
class DBF_Cursed : public AilmentBase {
 public:
  static constexpr int32_t kDefaultMoveBox = 1;

  struct Param : EventParam::View {
    using View::View;
    int32_t moveBox() const { return GetInt(0); }
    static EventParam Create(int32_t stackNum, bool isEnableReleased, int32_t moveBox) {
      return {.stackNum = stackNum, .m_Bool = {isEnableReleased}, .m_Int = {moveBox}};
    }
  };

  using AilmentBase::AilmentBase;
  int32_t GetMoveBox() const { return param.moveBox(); }

 private:
  Param param{eventParam()};
};

/// Takes a share of the maximum HP, which the master rows tell, at the end of each of the unit's turns.
class DamagingAilmentBase : public AilmentBase {
 public:
  DamagingAilmentBase(const CtorData& data, RixDef::Battle::EffectKind effectKind, IconEffectKind::TextKind textKind)
      : AilmentBase(data), m_EffectKind(effectKind), m_TextKind(textKind) {}
  void SelfTurnEnd(BattleUnit& masterUnit) override;

 private:
  RixDef::Battle::EffectKind m_EffectKind;
  IconEffectKind::TextKind m_TextKind;
  int32_t m_DamageRate = MasterPercent();
};
class DBF_Poison : public DamagingAilmentBase {
 public:
  explicit DBF_Poison(const CtorData& data)
      : DamagingAilmentBase(data, RixDef::Battle::EffectKind::PoisonDamage, IconEffectKind::TextKind::Poison) {}
};
class DBF_DeadlyPoison : public DamagingAilmentBase {
 public:
  explicit DBF_DeadlyPoison(const CtorData& data)
      : DamagingAilmentBase(data, RixDef::Battle::EffectKind::DeadlyPoisonDamage,
                            IconEffectKind::TextKind::DeadlyPoison) {}
};
class DBF_Bleed : public DamagingAilmentBase {
 public:
  explicit DBF_Bleed(const CtorData& data)
      : DamagingAilmentBase(data, RixDef::Battle::EffectKind::BleedDamage, IconEffectKind::TextKind::Bleed) {}
};

/// Can't act. Ends much else that the unit has; a side of stones is beaten.
class DBF_Stone : public BuffDebuffBase {
 public:
  static constexpr int32_t kDefaultStackNum = UnitEventParam::kStackNumInfinity;
  using Param = EventParam::Stacks;

  explicit DBF_Stone(const CtorData& data)
      : BuffDebuffBase(data, {.cancelTiming = Battle::CancelTiming::Released | Battle::CancelTiming::Left},
                       Category2::Idx2) {}
};

/// A charm explodes when its time is up, unless something else has ended it.
class DBF_CharmBase : public BuffDebuffBase {
 public:
  struct Param : EventParam::View {
    using View::View;
    int32_t normalDamage() const { return GetInt(0); }
    int32_t damageRate() const { return GetInt(1); }  // percent
    void SetDamageRate(int32_t value) { SetInt(1, value); }
    static EventParam Create(int32_t stackNum, int32_t normalDamage, int32_t damageRate) {
      return {.stackNum = stackNum, .m_Int = {normalDamage, damageRate}};
    }
  };

  explicit DBF_CharmBase(const CtorData& data)
      : BuffDebuffBase(data, {.registerType = Register::Add, .cancelTiming = kReleasable}) {}
  void AddDamageRate(int32_t rate) { param.SetDamageRate(param.damageRate() + rate); }
  void Cancel(BattleUnit& masterUnit) override { isInvalidated = true; }
  void FinishDerived(BattleUnit& masterUnit) override;

 private:
  Param param{eventParam()};
  bool isInvalidated = false;
};

/// Takes all HP when its time is up. A boss doesn't get it, and nobody gets more time by another one.
class DBF_Doom : public BuffDebuffBase {
 public:
  using Param = EventParam::Stacks;

  explicit DBF_Doom(const CtorData& data) : BuffDebuffBase(data, {.cancelTiming = kReleasable}, Category2::Idx2) {}
  static bool IsEnableRegister(const BattleUnit& unit, const EventParam& param);
  void StackFinishDerived(BattleUnit& masterUnit) override;
};

/// No passive skill of the unit fires, and what they have done to it is gone for good.
class DBF_InvalidateAutoSkill : public BuffDebuffBase {
 public:
  using Param = EventParam::Stacks;

  explicit DBF_InvalidateAutoSkill(const CtorData& data) : BuffDebuffBase(data, {.cancelTiming = kReleasable}) {}
  void StartDerived(BattleUnit& masterUnit) override;
};

}  // namespace Tessmoor::Rix::Battle
