/*
 * Fills in another player's card and drives the follow and block buttons of a list row. SetData()
 * must come before UpdateItem() or the Show methods, since they read the shared player object
 * directly. The list page picks one Show method per row, and the player's flags then decide which
 * buttons appear and which can be pressed. A press starts a call through FollowDataManager, whose
 * callback hands the player to FollowManager for redrawing.
 */
#include "follow/FollowNode.h"

#include "follow/FollowDataManager.h"
#include "follow/FollowManager.h"
#include "present/profile/ProfileDataManager.h"
#include "storage/UnixTime.h"
#include "ui/CommonSelectable.h"
#include "ui/UnitListNode.h"

namespace Tessmoor::Rix::Follow {

using Common::UI::ButtonType;
using Common::UI::CommonButton;
using Common::UI::UnitListNode;

PlayerCard::PlayerCard() = default;

void PlayerCard::Init() {
  m_UnitListNode->Init();
  m_ProfileButton->ScaleAnimation = true;
  m_ProfileButton->SetButtonOnClick([this] { OpenProfile(); });
}

void PlayerCard::UpdateItem() {
  m_UnitListNode->SetMCharaId(m_Data->m_chara_id).Display(UnitListNode::UnitIcon);
  m_PlayerLvText->SetText(std::to_string(m_Data->lv));
  m_PlayerNameText->SetText(m_Data->name);
  m_LoginText->SetText(UnixTime::DatetimeStringToShort(m_Data->last_login_date));
  m_PowerText->SetText(std::to_string(m_Data->power));
  m_MutualImage->SetActive(m_Data->IsMutual());
}

void PlayerCard::OpenProfile() { Profile::ProfileDataManager::OpenProfile(m_Data->scramble_id); }

FollowNode::FollowNode() = default;

void FollowNode::Init() {
  PlayerCard::Init();
  // One handler serves both buttons, as Follow() passes only the player and no direction;
  // follow_flg decides which of the two is visible.
  const auto follow = [this] { Start(Follow()); };
  m_FollowButton->Setup(ButtonType::btns_normal_blue_m, "フォロー", 0, 18);
  m_FollowButton->button()->SetButtonOnClick(follow);
  m_UnfollowButton->Setup(ButtonType::btns_normal_red_m, "フォロー解除", 0, 18);
  m_UnfollowButton->button()->SetButtonOnClick(follow);
  m_BlockButton->Setup(ButtonType::btns_normal_red_m, "ブロック", 0, 18);
  m_BlockButton->button()->SetButtonOnClick([this] { FollowManager::Instance()->ShowBlockCheckModal(this); });
  m_UnblockButton->Setup("ブロック解除", 0, 18);
  m_UnblockButton->button()->SetButtonOnClick([this] { Start(Block()); });
  // ShowFollowButton() never touches these two, so a row without block buttons relies on their
  // being hidden here.
  m_BlockButton->SetActive(false);
  m_UnblockButton->SetActive(false);
}

void FollowNode::ShowFollowButton() {
  m_FollowButton->SetActive(!Data()->follow_flg);
  m_UnfollowButton->SetActive(Data()->follow_flg);
}

void FollowNode::ShowBlockButton() {
  ShowFollowButton();
  // A blocked player cannot be followed.
  m_FollowButton->SetInteractable(!Data()->block_flg);
  SetBlockButtons();
}

void FollowNode::ShowBlockOnlyButton() {
  m_FollowButton->SetActive(false);
  m_UnfollowButton->SetActive(false);
  SetBlockButtons();
}

void FollowNode::SetBlockButtons() {
  m_BlockButton->SetActive(!Data()->block_flg);
  // A followed player has to be unfollowed before blocking: with follow_flg set and block_flg
  // clear, the block button shows but does not react.
  m_BlockButton->SetInteractable(!Data()->follow_flg);
  m_UnblockButton->SetActive(Data()->block_flg);
}

static void Redraw(const PlayerPtr& player) { FollowManager::Instance()->UpdateSelectItem(*player); }

Task<> FollowNode::Follow() { return FollowDataManager::Follow::WWW(Data(), Redraw); }
Task<> FollowNode::Block() { return FollowDataManager::Block::WWW(Data(), Redraw); }

}  // namespace Tessmoor::Rix::Follow
