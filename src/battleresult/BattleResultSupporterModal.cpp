/*
 * Builds two modals and moves the player from the question to the notice that follows it. The flow
 * starts at Confirm, where Cancel sets m_IsClose and OK sends the follow request; only that
 * request's callback moves on to Result, whose OK sets m_IsClose too. Init has to come first, as
 * it registers both modals, and UpdateItem has to name the player before either button is used.
 */
#include "battleresult/BattleResultSupporterModal.h"

#include "app/ModalManager.h"
#include "app/ModalObject.h"
#include "battleresult/BattleResultDataManager.h"
#include "present/profile/ProfileDataManager.h"

namespace Tessmoor::Rix::BattleResult {

using Rix::UI::ModalObject;

BattleResultSupporterModal::BattleResultSupporterModal() = default;

void BattleResultSupporterModal::Init() {
  ModalObject& confirm = *ModalManager::Instance()->CreateSceneModal(NodeName());
  confirm.Init();
  confirm.SetWindowSize(ModalObject::SizeType::Medium)
      .SetDefaultButtons(ModalObject::DefaultButtonsType::CancelOK)
      .SetDisplayTitle(true, "フォロー確認")
      .SetContents(GetNode())
      .SetDisplayCloseBtn(false)
      .SetButtonEvent({[this] { m_IsClose = true; }, [this] { Follow(); }});

  ModalObject& result = *ModalManager::Instance()->CreateSceneModal("BattleResult.BattleResultSupporterModal2");
  result.Init();
  result.SetWindowSize(ModalObject::SizeType::Small)
      .SetDisplayTitle(true, "確認")
      .SetMessageText(true, "フォローしました", 0.7f)
      .SetDefaultButtons(ModalObject::DefaultButtonsType::OK)
      .SetBackKeyEventIdx(0)
      .SetDisplayCloseBtn(false)
      .SetButtonEvent(0, [this] {
        GetModal(Result)->Hide();
        m_IsClose = true;
      });
  // The callbacks find the modals by these enum keys, so both must be registered before the flow
  // starts.
  AddModal(Confirm, &confirm).AddModal(Result, &result);

  m_UnitListNode->Init();
  m_ProfileButton->SetButtonOnClick([this] { OpenProfile(); });
}

void BattleResultSupporterModal::UpdateItem(const Supporter& supporter) {
  // Follow and OpenProfile read this id only when their button is tapped, so they act on the
  // player that was shown last.
  m_TMemberId = supporter.tMemberId;
  m_UnitListNode->SetMCharaId(supporter.mCharaId).Display(Common::UI::UnitListNode::UnitIcon);
  m_PlayerLvText->SetText(std::to_string(supporter.lv));
  m_MutualImage->SetActive(false);
  m_PowerText->SetText(std::to_string(supporter.power));
  m_LoginText->SetText(supporter.GetLastLoginDate());
  m_PlayerNameText->SetText(supporter.name);
}

void BattleResultSupporterModal::Follow() {
  Start(BattleResultDataManager::Follow::WWW({.scrambleId = m_TMemberId, .battleFlg = true},
                                             [this] { ChangeFlow(Result); }));
}

void BattleResultSupporterModal::OpenProfile() {
  GetModal(Confirm)->Hide();
  Profile::ProfileDataManager::OpenProfile(m_TMemberId);
}

}  // namespace Tessmoor::Rix::BattleResult
