/*
 * Instantiates `Describes` for the records that the clan's calls send and get.
 */
#include "clan/ClanCallRecords.h"

#include "base/Record.h"

namespace Tessmoor::Rix {

namespace W = Clan::Wire;
// Each `Wire` record with fields is listed. Calls that borrow a shared record need no entry of
// their own: `ScoutBadge` covers both `ClanAdmin` and `ClanApply`.
template struct Describes<
    W::OfClan, W::OfMember, W::OfClanAndMember, W::OfPost, W::ScoutBadge, W::Members, W::Clans, W::Players,
    W::GetMaster::Response, W::GetData::Response, W::Regist::Request, W::Regist::Response, W::Setting::Request,
    W::Setting::Response, W::GetRegionSelectData::Request, W::GetRegionSelectData::Response, W::Authority::Request,
    W::SearchConditions::Request, W::SearchName::Request, W::ClanMemberList::Response, W::Subscribe::Response,
    W::ClanAdminScout::Response, W::SearchUserID::Request, W::SearchUserID::Response, W::Contribution::Request,
    W::Contribution::Response, W::Board::Request, W::Board::Response, W::BoardPost::Request, W::BoardPost::Response,
    W::BoardNicePlayer::Response, W::Activity::Response>;

}  // namespace Tessmoor::Rix
