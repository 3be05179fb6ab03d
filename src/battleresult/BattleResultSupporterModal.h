#pragma once
#include "app/ModalFlowHelper.h"
#include "battleresult/ResultData.h"
#include "ui/ButtonExtension.h"
#include "ui/UnitListNode.h"

namespace Tessmoor::Rix::BattleResult {

/// Asks whether to follow the player who has lent a unit. Its node is the question's content.
class BattleResultSupporterModal : public ModalFlowHelper {
 public:
  enum Modal { Confirm, Result };

  BattleResultSupporterModal();

  void Init();
  void UpdateItem(const Supporter& supporter);
  void StartFlow() { StartFlowImpl(Confirm); }
  /// The player has declined, or has followed and read so.
  bool isClose() const { return m_IsClose; }

 private:
  void Follow();
  void OpenProfile();

  Child<Common::UI::UnitListNode> m_UnitListNode{this, "FollowNode/CharaIcon/UnitListNode"};
  Child<Image> m_MutualImage{this, "FollowNode/MutualImage"};
  Child<Text> m_PlayerLvText{this, "FollowNode/PlayerLvText"};
  Child<Text> m_PlayerNameText{this, "FollowNode/PlayerNameText"};
  Child<Text> m_LoginText{this, "FollowNode/LoginText"};
  Child<Text> m_PowerText{this, "FollowNode/PowerText"};
  Child<ButtonExtension> m_ProfileButton{this, "FollowNode/ProfileButton"};
  int64_t m_TMemberId = 0;
  bool m_IsClose = false;
};

}  // namespace Tessmoor::Rix::BattleResult
