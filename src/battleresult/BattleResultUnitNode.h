#pragma once
#include "battleresult/BattleResultDataManager.h"
#include "battleresult/ExpGaugeObject.h"
#include "ui/PartyUnitNode.h"

namespace Tessmoor::Rix::BattleResult {

/// What one unit has gained: the number, a campaign's share of it, the gauge and the mark of a level-up.
class UnitExpArea : public Component {
 public:
  using UnitPair = BattleResultDataManager::UnitPair;

  UnitExpArea();

  void SetData(UnitPair unit, int campaignExpBonus);
  /// Shows the state before the battle, if there is a unit.
  void UpdateItem();
  /// `showLevel` gets each level that the gauge reaches.
  Task<> UpdateBar(std::function<void(int)> showLevel);
  bool IsBarComplete() const { return !GetNode().IsActiveSelf() || m_ExpBar->IsCompleteAnimation(); }
  void SetForceComplete() { m_ExpBar->SetForceComplete(); }

  const UnitPair& unit() const { return m_Unit; }
  int LevelUpNum() const { return m_Unit.before ? m_Unit.after->lv - m_Unit.before->lv : 0; }

 private:
  Child<ExpGaugeObject> m_ExpBar{this, "ExpGaugeObject"};
  Child<Text> m_GainExpText{this, "ExpGaugeObject/GainExp"};
  Child<Text> m_BonusExpText{this, "ExpGaugeObject/BonusExp"};
  Child<Image> m_BonusMask{this, "ExpGaugeObject/BonusMask", Optional};
  Child<Node> m_LevelUpImage{this, "LevelUpImage"};
  UnitPair m_Unit;
  int m_CampaignExpBonus = 0;
};

/// One slot of the party on the main panel. It shows the units as they were, and counts their levels up.
class BattleResultUnitNode : public Component {
 public:
  using UnitPair = BattleResultDataManager::UnitPair;

  BattleResultUnitNode();

  void Init();
  void DataSetup(int no, const UnitPair& main, const UnitPair& sub, int campaignExpBonus);
  Task<> UpdateItem();
  /// The unit's gauge, then the buddy's.
  Task<> UpdateBar();
  bool IsBarComplete() const { return m_MainExp->IsBarComplete() && m_SubExp->IsBarComplete(); }
  void SetForceComplete();

  const UnitExpArea& Main() const { return *m_MainExp; }
  const UnitExpArea& Sub() const { return *m_SubExp; }

 private:
  Child<Common::UI::PartyUnitNode> m_PartyUnitNode{this, "Slot"};
  Child<UnitExpArea> m_MainExp{this, "MainExp"};
  Child<UnitExpArea> m_SubExp{this, "SubExp"};
};

}  // namespace Tessmoor::Rix::BattleResult
