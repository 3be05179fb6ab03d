#pragma once
#include "quest/sortie/SupportRecords.h"

namespace Tessmoor::Rix::Quest {

/// The supporters that a stage and other players offer. Both lists are cached as they were received.
class QuestSelectSupportDataManager : public SingletonComponent<QuestSelectSupportDataManager> {
 public:
  // Both give false when there is no answer; the player has been told.
  struct GetNpcList {
    using Request = NpcListRequest;
    using Response = NpcListResponse;
    static Task<bool> WWW(Request req);
  };
  struct GetSupporterList {
    using Response = SupporterListResponse;
    static Task<bool> WWW();
  };

  /// The stage's first.
  std::vector<Supporter> GetAllSupporters() const;

 private:
  std::vector<Supporter> m_NpcArr, m_SupporterArr;
};

}  // namespace Tessmoor::Rix::Quest
