/*
 * Shows one player in a list, in steps that must keep their order: `Init` creates the icon,
 * `DataSetup` stores the records, and `Setup` writes them to the texts and images. The longer row
 * adds a profile button in `Init` and one button per action in its own `Setup`. A click on such a
 * button hands the row's player id to the flow behind it.
 */
#include "clan/member/ClanMemberListNode.h"

#include "assets/PrefabResourceManager.h"
#include "base/Text.h"
#include "clan/ClanScreens.h"
#include "clan/member/MemberFlows.h"
#include "present/profile/ProfileDataManager.h"
#include "ui/UnitListNode.h"

namespace Tessmoor::Rix::Clan {

using Common::UI::UnitListNode;

ClanMemberListNodeBase::ClanMemberListNodeBase() = default;

void ClanMemberListNodeBase::Init() {
  m_UnitListNode = PrefabResourceManager::Instance()->InstantiatePrefabComponent<UnitListNode>(
      PrefabTag::Common, "Prefabs/Common/UI/Node", "UnitListNode", m_IconNode);
  m_UnitListNode->Init();
  m_LeaderImage->SetActive(false);
  m_SubLeaderImage->SetActive(false);
}

void ClanMemberListNodeBase::DataSetup(const Data::Player& player, const Data::TClanMember& tClanMember,
                                       const Data::TClanBattleMemberPoint& tClanBattleMemberPoint,
                                       const Data::PartyCombatPower& partyCombatPower) {
  // The row keeps its own copies, so it doesn't depend on the answer or the dictionaries it was
  // filled from.
  m_Player = player;
  m_TClanMember = tClanMember;
  m_TClanBattleMemberPoint = tClanBattleMemberPoint;
  m_PartyCombatPower = partyCombatPower;
}

void ClanMemberListNodeBase::Setup() {
  m_UnitListNode->SetMCharaId(m_Player.m_chara_id).Display(UnitListNode::UnitIcon);
  m_LeaderImage->SetActive(m_TClanMember.IsLeader());
  m_SubLeaderImage->SetActive(m_TClanMember.IsSubLeader());
  // This child is optional, so a row without a place for the score skips it.
  if (m_TClanBattleMemberPointText) {
    m_TClanBattleMemberPointText->SetText(std::to_string(m_TClanBattleMemberPoint.point));
  }
  m_UserNameText->SetText(m_Player.user_name);
  m_PartyCombatPowerText->SetText(std::to_string(m_PartyCombatPower.combat_power));
}

void ClanMemberListNodeBase::GotoProfile() const { Profile::ProfileDataManager::OpenProfile(m_Player.scramble_id); }

ClanMemberListNode::ClanMemberListNode() = default;

void ClanMemberListNode::Init() {
  ClanMemberListNodeBase::Init();
  m_DetailButton->SetButtonOnClick([this] { GotoProfile(); }, ButtonExtension::kDecisionBtnSePath);
  m_FunctionButtonTemplate->SetActive(false);
}

void ClanMemberListNode::Setup(const MemberActions& functions) {
  // This is the base's overload without arguments, which the `using` in the class keeps visible
  // next to this one.
  Setup();
  m_LvText->SetText(Fill("Lv{0}", m_Player.lv));
  m_LoginText->SetText(m_Player.last_login);
  for (const auto& flow : functions) {
    // The id is read at the click, not when the button is made.
    flow->MakeButton(*m_FunctionButtonTemplate, [this, flow] { flow->StartFlow(GetId()); });
  }
}

}  // namespace Tessmoor::Rix::Clan
