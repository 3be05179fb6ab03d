#pragma once
#include "war/ranking/RankingListNode.h"

namespace Tessmoor::Rix::War {

enum class DummySortType {};

/// A ranking that its switch narrows to one region after the other.
template <class NodeType>
class RankingListBase : public Clan::ListController<DummySortType, NodeType, int64_t> {
 public:
  struct FilterType {
    std::string name;
    int32_t region_id = 0;  // 0: all
  };

  /// Takes the regions from the war's common record, and keeps the choice.
  void Setup();
  void FilterRankingList();

 private:
  std::vector<FilterType> m_FilterTypeList;
  size_t m_FilterTypeIndex = 0;
};
extern template class RankingListBase<ClanRankingListNode>;
extern template class RankingListBase<MemberRankingListNode>;

class ClanRankingList : public RankingListBase<ClanRankingListNode> {
 public:
  void Setup(Ref<Clan::ClanMemberList> memberListModal, Ref<Clan::ClanInfo> infoModal);
  Task<> DataSetup(std::vector<ClanRankingData> rows);

 private:
  Ref<Clan::ClanMemberList> m_ClanMemberListModal;
  Ref<Clan::ClanInfo> m_ClanInfoModal;
};

class MemberRankingList : public RankingListBase<MemberRankingListNode> {
 public:
  Task<> DataSetup(std::vector<MemberRankingData> rows);
};

/// The same for the members of the own clan.
class ClanMemberRankingList : public MemberRankingList {};

}  // namespace Tessmoor::Rix::War
