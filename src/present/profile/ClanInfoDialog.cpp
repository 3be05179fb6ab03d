/*
 * Fills a clan's details into text fields and shows them in a modal that has this component's node
 * as its contents. Init creates that modal and must come before Show, while DataSetup touches only
 * the texts and can be repeated for another clan.
 */
#include "present/profile/ClanInfoDialog.h"

#include "app/ModalManager.h"
#include "base/Text.h"
#include "core/player/ClanExtensions.h"

namespace Tessmoor::Rix::Profile {

ClanInfoDialog::ClanInfoDialog() = default;

void ClanInfoDialog::Init() {
  const auto close = [this] { m_ModalObject->Hide(); };
  m_ModalObject = ModalManager::Instance()->CreateSceneModal(NodeName());
  m_ModalObject->Init();
  m_ModalObject->SetWindowSize(UI::ModalObject::SizeType::Medium)
      .SetDisplayTitle(true, "クラン情報")
      .SetContents(GetNode())
      .SetCloseEvent(close);
}

void ClanInfoDialog::DataSetup(const Data::TClan& clan, int32_t memberCount, const std::string& leaderName) {
  m_Comment->SetText(clan.comment);
  m_Leader->SetText(leaderName);
  // The limit is fixed text, not a value of the clan: 3 members give "3 / 10".
  m_Members->SetText(Fill("{0} / 10", memberCount));
  m_Subscribe->SetText(std::string(Data::ClanSubscribeExt::GetSubscribeName(clan.GetClanSubscribe())));
  m_Policy->SetText(std::string(Data::ClanPolicyExt::GetPolicyName(clan.GetClanPolicy())));
  m_Rank->SetText(std::string(Data::ClanRankExt::GetRankName(clan.GetClanRank())));
}

}  // namespace Tessmoor::Rix::Profile
