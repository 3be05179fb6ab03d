#pragma once
// The three lists of players on the scout screen.
#include "clan/ClanCall.h"
#include "clan/member/ClanMemberListNode.h"

namespace Tessmoor::Rix::Clan {

enum class MemberSortType { Lv, Power };

/// Players who aren't members, sorted by level or power.
class ClanMemberListBase : public ListController<MemberSortType, ClanMemberListNode, int64_t> {
 public:
  void Init(MemberActions clanMemberListFunctionFlow);
  /// Loads the rows anew; after a failure the old ones stay.
  Task<> Setup();

 private:
  virtual Task<Result<Wire::Players>> Load() = 0;
  void SetupClanMemberListNode(const Wire::Players& res);

  MemberActions m_ClanMemberListFunctionFlowList;
};

/// Those whom the own clan has invited.
class InviteMemberList : public ClanMemberListBase {
  Task<Result<Wire::Players>> Load() override;
};

/// Those whom the server suggests.
class RecommendMemberList : public ClanMemberListBase {
  Task<Result<Wire::Players>> Load() override;
};

/// Those who have applied to the own clan.
class ApplyMemberList : public ClanMemberListBase {
  Task<Result<Wire::Players>> Load() override;
};

}  // namespace Tessmoor::Rix::Clan
