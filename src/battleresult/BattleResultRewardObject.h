#pragma once
#include "battleresult/ItemNode.h"
#include "battleresult/ResultPanel.h"

namespace Tessmoor::Rix::BattleResult {

/// The last panel: the currencies that the battle has brought, and an icon for each drop.
class BattleResultRewardObject : public ResultPanel {
 public:
  BattleResultRewardObject();

  void UpdateItem(const ResultData& result);
  void Show();
  void Hide() { m_Canvas->SetEnabled(false); }

 private:
  void AddItemNode(const DropItem& item);
  /// Shrinks the icons until all have room.
  void FitDrops();

  Child<Grid> m_Drops{this, "GainItems/Drops"};
  Child<ItemNode> m_ItemNode{this, "GainItems/Drops/ItemNode"};
  Child<Text> m_GainFreeExp{this, "GainFreeExp/FreeExp/Text"};
  Child<Text> m_GainGil{this, "GainGil/Gil/Text"};
  Child<Text> m_GainMana{this, "GainMana/Mana/Text"};
  Child<Text> m_GainKizuna{this, "GainKizuna/Kizuna/Text"};
  Child<Text> m_BonusFreeExpText{this, "GainFreeExp/Bonus/Text"};
  Child<Text> m_BonusGilText{this, "GainGil/Bonus/Text"};
  Child<Text> m_BonusManaText{this, "GainMana/Bonus/Text"};
  Child<Node> m_TitleEffect{this, "TitleEffect"};
  std::vector<Ref<ItemNode>> m_ItemNodeList;
};

}  // namespace Tessmoor::Rix::BattleResult
