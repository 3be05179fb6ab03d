// The fields of all records in this folder.
#include "base/Record.h"

#include "war/WarCallRecords.h"

namespace Tessmoor::Rix {

template struct Describes<War::Result::WarResultData, War::CommonData, War::SeasonRequest, War::ReleaseResponse,
                          War::StoryResponse, War::UnreadResultResponse, War::ClanRankingResponse,
                          War::MemberRankingResponse, War::RewardResponse, War::EnemyListRequest,
                          War::EnemyListResponse, War::UpdateEnemyListRequest, War::UpdateEnemyListResponse,
                          War::SelfPartyResponse>;

}  // namespace Tessmoor::Rix
