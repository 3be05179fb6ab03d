#pragma once
#include "battle/events/EventParam.h"
#include "battle/model/ActionRoot.h"
#include "battle/model/ClassTable.h"
#include "battle/model/EntityData.h"

namespace Tessmoor::Rix::Battle {

/// What a piece of equipment does in battle.
class ArmsBase : public ActionRoot {
 public:
  static constexpr int32_t kUseNumInfinity = std::numeric_limits<int32_t>::min();

  struct CtorDataBase {
    std::string unitUniqueTag;
    Data::EquipmentType equipmentType = Data::EquipmentType::None;
    UnitArmsParam::EffectType effectType = UnitArmsParam::EffectType::None;
    std::string armsUniqueTag;  // of a saved effect
    std::shared_ptr<const Data::M_arms_effect> armsEffect;
  };
  using CreateEventParam = std::function<EventParam()>;
  using RegisterEventTable = std::vector<std::pair<EventId, CreateEventParam>>;

  ArmsBase(Timing activeTiming, UnitArmsParam::ServantType servantType, int32_t useNum, const CtorDataBase& data);

  // --- what a class of effects does ---
  /// The events that it attaches, each with what makes its parameters.
  virtual RegisterEventTable CreateRegisterEventTableDerived() { return {}; }
  virtual bool IsEnableActive(BattleUnit& masterUnit) = 0;
  virtual void ActiveDerived(BattleUnit& masterUnit) = 0;

  // --- what the unit does with it ---
  bool IsEnableActiveMain(Timing timing, BattleUnit& masterUnit);
  void ActiveMain(BattleUnit& masterUnit);
  /// The unit drops an effect without uses left.
  bool IsRemainNum() const { return m_UseNum == kUseNumInfinity || m_UseNum >= 1; }

  // --- what it is ---
  const std::string& RootTag() const override { return entityArms->uniqueTag; }
  const std::string& ArmsUniqueTag() const { return entityArms->uniqueTag; }
  Data::EquipmentType equipmentType() const { return entityArms->equipmentType; }
  int32_t& activeNum() const { return entityArms->activeNum; }
  UnitArmsParam::EffectType effectType() const { return m_EffectType; }
  Timing activeTiming() const { return m_ActiveTiming; }
  const Units& ServantUnits() const { return m_ServantUnitList; }
  const RegisterEventTable& registerEventTable() const { return m_RegisterEventTable; }
  const Data::M_arms_effect& armsEffect() const { return *m_ArmsEffect; }
  int32_t effectTurn() const { return m_ArmsEffect->turn; }
  int32_t effectGrantRate() const { return m_ArmsEffect->grant_rate; }
  int32_t effectParam() const { return m_ArmsEffect->param; }

  // --- classes by name ---
  struct ClassInfo {
    std::string_view name;
  };
  using ClassTable = Battle::ClassTable<UnitArmsParam::EffectType, ArmsBase, CtorDataBase>;
  static const ClassTable& Classes();
  template <class T>
  static ClassInfo InfoOf(std::string_view name) {
    return {name};
  }
  /// Builds the table of events too.
  void SetClass(const ClassInfo& info);

 private:
  bool isEnableActiveLocal(Timing timing, BattleUnit& masterUnit) const;

  std::shared_ptr<EntityData::Arms> entityArms;
  UnitArmsParam::EffectType m_EffectType;
  Timing m_ActiveTiming;
  UnitArmsParam::ServantType m_ServantType;
  Units m_ServantUnitList;
  int32_t m_UseNum;  // left; not saved
  std::shared_ptr<const Data::M_arms_effect> m_ArmsEffect;
  RegisterEventTable m_RegisterEventTable;
};

/// Makes attacks of one element stronger. The damage calculation asks it.
class AttributeDamageUpBase : public ArmsBase {
 public:
  AttributeDamageUpBase(RixDef::Unit::Attribute attribute, const CtorDataBase& data)
      : ArmsBase(Timing::BattleStart, UnitArmsParam::ServantType::Self, kUseNumInfinity, data),
        m_Attribute(attribute) {}

  bool IsEnableActive(BattleUnit& masterUnit) override { return true; }
  void ActiveDerived(BattleUnit& masterUnit) override {}
  RixDef::Unit::Attribute GetAttribute() const { return m_Attribute; }
  int32_t GetDamageUp() const { return effectParam(); }  // percent

 private:
  RixDef::Unit::Attribute m_Attribute;
};

using ArmsClasses = ArmsBase::ClassTable;

}  // namespace Tessmoor::Rix::Battle
