/*
 * Declares a row of the opponent list and the list that fills it. The rows come from the layout
 * and are reused for each new set of opponents, and each gets an action that leads to the battle
 * dialog. The list owns neither the dialog nor the data, and only refers to them.
 */
#pragma once
#include "app/BaseController.h"
#include "ui/CommonSelectable.h"
#include "ui/UnitListNode.h"
#include "war/WarCallRecords.h"

namespace Tessmoor::Rix::War {

class BattleInfoModal;

/// An opponent. Players and the computer's parties look alike.
class EnemyListNode : public Component {
 public:
  EnemyListNode();
  void Init();

  // Takes any record that has these five fields, so both kinds of opponent share one body.
  template <class ListItem>
  void Setup(const ListItem& enemy, std::function<void()> action) {
    m_UnitListNode->SetMCharaId(enemy.m_chara_id).Display(Common::UI::UnitListNode::UnitIcon);
    m_Name->SetText(enemy.user_name);
    m_Lv->SetText(std::to_string(enemy.lv));
    m_Power->SetText(std::to_string(enemy.power));
    m_Point->SetText(std::to_string(enemy.point));
    m_VSButton->button()->SetButtonOnClick(std::move(action));
  }

 private:
  Child<Common::UI::UnitListNode> m_UnitListNode{this, "UnitListNode"};
  Child<Text> m_Name{this, "Name/Text"};
  Child<Text> m_Lv{this, "Lv/Text"};
  Child<Text> m_Power{this, "Power/Text"};
  Child<Text> m_Point{this, "Point/Text"};
  Child<Common::UI::CommonButton> m_VSButton{this, "VsBtn"};
};

/// The attacked region with as many of its opponents as the layout has rows.
class EnemyListObject : public ScreenPart {
 public:
  static constexpr float kMinLoadingDuration = 3.0f;

  EnemyListObject();
  // Must come before Setup, which can only fill the rows gathered here.
  void Init(BattleInfoModal& battleInfoModal);
  /// `data` is the data manager's, and outlives the list.
  Task<> Setup(const EnemyListResponse& data);
  // Refills the rows and the region's icon, but not its name and points, which Setup sets.
  Task<> UpdateEnemyList(const EnemyListResponse& data);
  Task<> OnUpdateButton();

 private:
  // Fills the dialog before showing it.
  Task<> showBattleInfo(size_t index);

  std::vector<Ref<EnemyListNode>> m_EnemyListNodeList;
  Child<Common::UI::CommonButton> m_UpdateButton{this, "RegionInfo/UpdateButton"};
  Child<Image> m_RegionIcon{this, "RegionInfo/Icon"};
  Child<Text> m_RegionName{this, "RegionInfo/Name/Text"};
  Child<Text> m_RegionPoint{this, "RegionInfo/Point/Text"};
  Child<CanvasGroup> m_CanvasGroup{this, "EnemyList"};
  Ref<BattleInfoModal> m_BattleInfoModal;
  // Null until Setup; the update and the dialog both read through it.
  const EnemyListResponse* m_Data = nullptr;
};

}  // namespace Tessmoor::Rix::War
