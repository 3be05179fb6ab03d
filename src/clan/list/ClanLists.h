#pragma once
// The three lists of clans.
#include "clan/ClanCallRecords.h"
#include "clan/list/ClanListNode.h"

namespace Tessmoor::Rix::Clan {

enum class ClanSortType { Rank, MemberCount };

/// Clans, sorted by their grade in the war or by their size.
class ClanListBase : public ListController<ClanSortType, ClanListNode, int64_t> {
 public:
  void Init(ClanMemberList* clanMemberList, ClanInfo* clanInfo, ClanActions clanListFunctionFlow);
  /// Fills it anew; after a failure the old rows stay.
  virtual Task<> Setup() = 0;

 protected:
  /// A leader whose clan the answer lacks gets no row; other missing rows show as 0.
  void ShowClans(const Wire::Clans& res);

 private:
  void AddClanListNode(const Data::TClan& tClan, const std::string& leaderName, int memberCount, int grade);

  Ref<ClanMemberList> m_ClanMemberList;
  Ref<ClanInfo> m_ClanInfo;
  ClanActions m_ClanListFunctionFlowList;
};

/// Those to which the player has applied.
class ApplyList : public ClanListBase {
 public:
  Task<> Setup() override;
};

/// Those that have invited the player.
class InviteList : public ClanListBase {
 public:
  Task<> Setup() override;
};

/// Those that the last search has found. A member of a clan can only look at them.
class ClanSearchResultList : public ClanListBase {
 public:
  Task<> Setup() override;
};

}  // namespace Tessmoor::Rix::Clan
