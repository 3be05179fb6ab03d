/*
 * Fills a clan's row and connects its buttons. `Init` attaches the handlers, which read the row's
 * fields only when clicked, so it can run before `Setup` supplies the clan. One button is made for
 * each action that the list passes in.
 */
#include "clan/list/ClanListNode.h"

#include "clan/ClanInfo.h"
#include "clan/ClanResourceManager.h"
#include "clan/list/ClanFlows.h"
#include "clan/member/ClanMemberList.h"
#include "war/WarGradeIcon.h"

namespace Tessmoor::Rix::Clan {

ClanListNode::ClanListNode() = default;

void ClanListNode::Init(Ref<ClanMemberList> clanMemberList, Ref<ClanInfo> clanInfo,
                        const ClanActions& clanListFunctionFlow) {
  // The lambda holds its own reference to the member list but reads the clan's id at the click.
  m_MemberButton->SetButtonOnClick([this, clanMemberList] { Start(clanMemberList->Show(m_TClan.id)); });
  m_DetailButton->SetButtonOnClick([this, clanInfo] {
    clanInfo->DataSetup(m_TClan, m_MemberCount, m_LeaderName);
    clanInfo->Show();
  });
  // Only a pattern for `MakeButton`, so it isn't shown itself.
  m_ClanFunctionButtonTemplate->SetActive(false);
  for (const auto& flow : clanListFunctionFlow) {
    // Appends without clearing, so a second `Init` on the same row would add the buttons again.
    m_FunctionButtonList.emplace_back(
        &flow->MakeButton(*m_ClanFunctionButtonTemplate, [this, flow] { flow->StartFlow(m_TClan); }));
  }
}

void ClanListNode::Setup(const Data::TClan& clan, const std::string& leaderName, int memberCount, int grade) {
  m_TClan = clan;
  m_LeaderName = leaderName;
  m_MemberCount = memberCount;
  m_ClanGrade = grade;
  const ConditionNames names(clan);
  m_NameText->SetText(clan.name);
  m_LeaderNameText->SetText(leaderName);
  m_SubscribeText->SetText(names.subscribe);
  m_PolicyText->SetText(names.policy);
  m_RankText->SetText(names.rank);
  m_MemberCountText->SetText(MemberCountText(memberCount));
  // The icons load as tasks of their own; `Setup` returns without waiting for them.
  Start(m_WarGradeIcon->SetGrade(grade));
  Start(ClanResourceManager::Instance()->SetResourceToImage(ClanResourceManager::ResourceKind::RegionIcon, m_RegionIcon,
                                                            clan.m_region_id));
}

void ClanListNode::SetFunctionButtonDisp(bool b) {
  for (const auto& button : m_FunctionButtonList) button->SetActive(b);
}

}  // namespace Tessmoor::Rix::Clan
