/*
 * Answers questions about the clan data that the calls have stored. The own clan and the last
 * listed one are held in separate maps, so the matching call must have succeeded before a look-up.
 * Results returned by reference point into this cache and shouldn't be held across a call that
 * refills it; the lists are copies.
 */
#include "clan/ClanDataManager.h"

#include "base/Extensions.h"
#include "base/Text.h"
#include "net/AppManager.h"

namespace Tessmoor::Rix::Clan {

ClanDataManager::ClanDataManager() = default;
ClanDataManager::~ClanDataManager() = default;

int64_t OwnMemberId() {
  const auto& own = AppManager::Instance()->TMember;
  return own ? own->id : 0;
}

const Data::TClan& ClanDataManager::GetTClan(int64_t id) const {
  if (id <= 0) return m_TClanSelf;
  if (!m_TClanDic.contains(id)) throw std::out_of_range(Fill("not found TClan.id:{0}", id));
  return m_TClanDic.at(id);
}

std::vector<Data::TClanMember> ClanDataManager::GetTClanMemberList(int64_t id) const {
  std::vector<Data::TClanMember> members;
  for (const auto& [memberId, member] : id <= 0 ? m_TClanMemberDicSelf : m_TClanMemberDic) {
    // A positive id searches only the listed clan. If the own clan has id 7, asking for 7 finds
    // nobody until `ClanMemberList` has loaded it, while 0 gives the own members.
    if (id <= 0 || member.t_clan_id == id) members.push_back(member);
  }
  return members;
}

bool ClanDataManager::IsCapacityLimit(int64_t t_clan_id) const {
  // A clan that hasn't been listed counts as having no members, so the answer for it is false.
  return std::ssize(GetTClanMemberList(t_clan_id)) >= kMemberCapacity;
}

const Data::MClanRegion& ClanDataManager::GetMClanRegion(int32_t id) const {
  if (id <= 0) id = m_TClanSelf.m_region_id;
  const auto found = std::ranges::find(m_MClanRegion, id, &Data::MClanRegion::id);
  if (found == m_MClanRegion.end()) throw std::out_of_range(Fill("not found ClanRegion.id:{0}", id));
  return *found;
}

const Data::MClanCircle& ClanDataManager::GetMClanCircle(int32_t id) const {
  const auto found = std::ranges::find(m_MClanCircle, id, &Data::MClanCircle::id);
  if (found == m_MClanCircle.end()) throw std::out_of_range("mClanCircle empty");
  return *found;
}

const Data::TClanCircle& ClanDataManager::GetTClanCircle(int32_t m_clan_circle_id) const {
  if (m_TClanCircleDicSelf.contains(m_clan_circle_id)) return m_TClanCircleDicSelf.at(m_clan_circle_id);
  throw std::out_of_range(Fill("not found TClanCircle.m_clan_circle_id:{0}", m_clan_circle_id));
}

std::vector<Data::MClanCircleLv> ClanDataManager::GetMClanCircleLvList(int32_t m_clan_circle_id) const {
  return ArrayExtensions::FindAll(m_MClanCircleLv,
                                  [&](const auto& level) { return level.m_clan_circle_id == m_clan_circle_id; });
}

Data::MClanCircleLv ClanDataManager::GetByMClanCircleIdAndGil(int32_t m_clan_circle_id, int32_t gil) const {
  std::vector<Data::MClanCircleLv> levels = GetMClanCircleLvList(m_clan_circle_id);
  return Data::MClanCircleLvListExtension::FindByGil(levels, gil);
}

// Throws if the player has no row among the own members; ask `IsClanEntry` first when that is
// possible.
const Data::TClanMember& ClanDataManager::GetMyTClanMember() const { return m_TClanMemberDicSelf.at(OwnMemberId()); }

bool ClanDataManager::IsClanEntry() const {
  // The test for the row must come first, as `GetMyTClanMember` would throw without one. A row
  // with clan id 0 means no clan.
  return m_TClanMemberDicSelf.contains(OwnMemberId()) && GetMyTClanMember().t_clan_id != 0;
}

void ClanDataManager::RemoveMemberSelf(int64_t tMemberID) {
  m_TClanMemberDicSelf.erase(tMemberID);
  m_TClanBattleMemberPointDicSelf.erase(tMemberID);
  // Players are stored under their member id, so the same id fits all three maps.
  m_PlayerDicSelf.erase(tMemberID);
}

// The master lists stay, as they don't depend on the player's clan. With the own member row gone,
// `IsClanEntry` turns false.
void ClanDataManager::Flush() {
  m_TClanDic.clear();
  m_TClanMemberDic.clear();
  m_TClanBattleMemberPointDic.clear();
  m_PlayerDic.clear();
  m_TClanSelf = {};
  m_TClanMemberDicSelf.clear();
  m_TClanBattleMemberPointDicSelf.clear();
  m_PlayerDicSelf.clear();
  m_TClanCircleDicSelf.clear();
}

}  // namespace Tessmoor::Rix::Clan
