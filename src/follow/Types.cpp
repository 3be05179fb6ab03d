/*
 * Pairs classes of the follow feature with text names through `Types::Add`, in one function
 * without arguments or result.
 */
#include "follow/Types.h"

#include "follow/EditTab.h"
#include "follow/FollowDataManager.h"
#include "follow/FollowManager.h"
#include "follow/FollowNode.h"
#include "follow/FollowObject.h"
#include "follow/FollowSearchModal.h"
#include "follow/PlayerListTab.h"
#include "follow/SearchTab.h"
#include "follow/SupportUnitListObject.h"

namespace Tessmoor::Rix {

// The text leaves out `Tessmoor::Rix` and writes a dot for `::`, so `Follow::EditTab` becomes
// "Follow.EditTab". The compiler doesn't compare the string with the class beside it: a class
// renamed in C++ keeps its old text until that is changed too.
void RegisterFollowTypes() {
  Types::Add<Follow::FollowController>("Follow.FollowController");
  Types::Add<Follow::FollowDataManager>("Follow.FollowDataManager");
  Types::Add<Follow::FollowManager>("Follow.FollowManager");
  Types::Add<Follow::FollowObject>("Follow.FollowObject");
  Types::Add<Follow::FollowTab>("Follow.FollowTab");
  Types::Add<Follow::FollowerTab>("Follow.FollowerTab");
  Types::Add<Follow::BlockTab>("Follow.BlockTab");
  Types::Add<Follow::PlayerCard>("Follow.PlayerCard");
  Types::Add<Follow::FollowNode>("Follow.FollowNode");
  Types::Add<Follow::SearchTab>("Follow.SearchTab");
  Types::Add<Follow::FollowSearchModal>("Follow.FollowSearchModal");
  Types::Add<Follow::EditTab>("Follow.EditTab");
  Types::Add<Follow::SupportUnitNode>("Follow.SupportUnitNode");
  Types::Add<Follow::SupportUnitListObject>("Follow.SupportUnitListObject");
}

}  // namespace Tessmoor::Rix
