/*
 * Declares the main panel as a set of steps that the state machine drives from outside. The panel
 * doesn't decide when to move on: it starts a bar, says whether it has finished and can be told to
 * finish early. `Init`, `Setup` and `UpdateItem` have to run in this order before a bar is
 * started.
 */
#pragma once
#include "battleresult/BattleResultUnitNode.h"
#include "battleresult/ResultPanel.h"

namespace Tessmoor::Rix::BattleResult {

/// The main panel: the player's experience first, then the most valuable unit and the party's experience.
class BattleResultObject : public ResultPanel {
 public:
  BattleResultObject();

  void Init();
  void Setup();
  // Needs the nodes that `Setup` has made, and leaves the units hidden.
  Task<> UpdateItem();
  void Show();

  Task<> UpdateBar();
  bool IsFinishedPlayerExpBar() const { return expGaugeObject->IsCompleteAnimation(); }
  void FinishPlayerExpBar() { expGaugeObject->SetForceComplete(); }
  // Below 1 the state machine skips the player's level up dialog.
  int GetLevelUpNum() const { return levelUpNum; }
  void SetPlayerLv(int lv) { playerLv->SetText(Fill("Lv{0}", lv)); }

  void ShowUnits() { SetUnitsActive(true); }
  Task<> UnitUpdateBar();
  bool IsFinishedUnitExpBar() const;
  void FinishUnitExpBar();
  /// Null beyond the ends.
  BattleResultUnitNode* GetUnitNode(int idx) const;
  // Counts nodes, not party members, as the supporter has none.
  int GetUnitNodeNum() const { return int(m_NodeList.size()); }

 private:
  void AddNode(int no, const std::string& mainUnitId, const std::string& subUnitId, int campaignExpBonus);
  void SetUnitsActive(bool isActive);
  /// Side by side.
  Task<> RunOnAllNodes(Task<> (BattleResultUnitNode::*task)());

  Child<Node> mvpUnit{this, "MvpUnit"};
  Child<Image> charaImage{this, "MvpUnit/CharaImage"};
  Child<Text> playerLv{this, "PlayerStatus/PlayerLv"};
  Child<Text> playerGainExp{this, "PlayerStatus/PlayerGainExp/Text"};
  Child<ExpGaugeObject> expGaugeObject{this, "PlayerStatus/ExpGaugeObject"};
  Child<Text> playerNextExp{this, "PlayerStatus/ExpGaugeObject/PlayerNextExp"};
  Child<Node> unitStatus{this, "UnitStatus"};
  Child<Node> m_PartyNode{this, "UnitStatus/PartyNode"};
  Child<BattleResultUnitNode> m_TemplateNode{this, "UnitStatus/PartyNode/PartyUnitNode"};
  Ref<Node> m_MvpEffect;
  std::vector<Ref<BattleResultUnitNode>> m_NodeList;
  // Set in `UpdateItem` and passed to the gauge by `UpdateBar`: from level 12 to 14 it is 2.
  int levelUpNum = 0;
};

}  // namespace Tessmoor::Rix::BattleResult
