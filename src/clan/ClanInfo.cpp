/*
 * Puts a clan's record into words and fills the information dialog with them. Init must run first,
 * since it makes the dialog that Show opens; DataSetup only writes the texts.
 */
#include "clan/ClanInfo.h"

#include "base/Text.h"
#include "clan/ClanCallRecords.h"
#include "clan/ClanScreens.h"
#include "core/player/ClanExtensions.h"

namespace Tessmoor::Rix::Clan {

// Values count from 1, the list from 0: with three names, 1 gives names[0], 3 gives names[2], and
// 0 or 4 gives an empty text. The view points into the list, so ConditionNames copies it into
// strings of its own at once.
static std::string_view NameAmong(const Data::ClanNames& names, int32_t value) {
  return value >= 1 && value <= std::ssize(names) ? names[size_t(value) - 1] : "";
}

ConditionNames::ConditionNames(const Data::TClan& clan)
    : subscribe(NameAmong(Data::ClanSubscribeExt::GetSubscribeNameAll(), clan.subscribe)),
      policy(NameAmong(Data::ClanPolicyExt::GetPolicyNameAll(), clan.policy)),
      rank(NameAmong(Data::ClanRankExt::GetRankNameAll(), clan.rank)) {}

std::string MemberCountText(int32_t count) { return Fill("{0} / {1}", count, Wire::kMemberCapacity); }

ClanInfo::ClanInfo() = default;

void ClanInfo::Init() {
  m_ModalObject = &MakeDialog(NodeName(), "クラン情報", UI::ModalObject::SizeType::Medium).SetContents(GetNode());
}

void ClanInfo::DataSetup(const Data::TClan& tClan, int32_t member_num, const std::string& leader_name) {
  const ConditionNames names(tClan);
  m_CommentText->SetText(tClan.comment);
  m_LeaderText->SetText(leader_name);
  m_MemberCountText->SetText(MemberCountText(member_num));
  m_SubscribeText->SetText(names.subscribe);
  m_PolicyText->SetText(names.policy);
  m_RankText->SetText(names.rank);
}

}  // namespace Tessmoor::Rix::Clan
