/*
 * Gives the screens that raise a unit their shared start and their way to the server. A screen
 * loads the list settings, picks its unit, and lets Furnish set the header, start the music and
 * wait for the background. Send takes a connection through the HTTP manager and reports back as a
 * bool, so the player's data can be left alone until it is true.
 */
#include "unitdetail/Growth.h"

#include "app/SceneMoves.h"
#include "app/Waiting.h"
#include "assets/BackgroundManager.h"
#include "assets/BgDefine.h"
#include "base/Record.h"
#include "core/player/DataManager.h"
#include "header/CommonHeaderManager.h"
#include "media/SoundManager.h"
#include "storage/SaveDataManager.h"
#include "unitdetail/UnitGrowthRecords.h"

namespace Tessmoor::Rix {

template struct Describes<UnitDetail::InjectionExpRequest, UnitDetail::UnitRequest, UnitDetail::ReleaseRequest,
                          UnitDetail::GrowthResponse>;

namespace UnitDetail {

using namespace SortFilterUtility;
namespace Keys = RixDef::CacheKeys::UnitScene;

UnitList UnitList::Load() {
  return {GetSortType(Keys::kUnitSortTypeCacheKey, SortType::Rare),
          GetSortOrder(Keys::kUnitSortOrderCacheKey, SortOrder::Desc),
          GetUnitFilterFlag(Keys::kUnitFilterFlagCacheKey, UnitFilterFlag::All)};
}

std::vector<std::string> UnitList::Ids() const {
  return DataManager::Instance()->GetSortAndFilterTUnitIdList(m_SortType, m_SortOrder, m_FilterFlag);
}

// A handed id that the player doesn't own falls through to the list. If the filter hides every
// unit, the same order is tried again with All, so none comes back only when that list is empty
// too.
std::optional<std::string> UnitList::Chosen() const {
  auto handed = SaveDataManager::Instance()->TmpLoad<std::string>(SaveKeys::KEY_TMP_UNIT_DETAIL_SELECT_ID, false);
  if (DataManager::Instance()->ContainsKeyPlayerUnit(handed)) return handed;
  std::vector<std::string> ids = Ids();
  if (ids.empty()) ids = UnitList{m_SortType, m_SortOrder, UnitFilterFlag::All}.Ids();
  return ids.empty() ? std::nullopt : std::optional(ids[0]);
}

void ShowHeader(RixDef::Common::HeaderTitle title) {
  CommonHeaderManager& header = *CommonHeaderManager::Instance();
  header.SetBackBtnEvent(PopScene);
  header.ShowCommonHeader();
  header.UpdateItem();
  header.SetImageHeaderTitle(title);
}

Task<> Furnish(RixDef::Common::HeaderTitle title) {
  ShowHeader(title);
  SoundManager& sound = *SoundManager::Instance();
  sound.Start(sound.PlayBgm(RixDef::Bgm::ToString(RixDef::Bgm::BgmList::Home01)));
  co_await BackgroundManager::Instance()->ShowImage(BgDefine::UnitDetail);
}

void EndHandOver() { SaveDataManager::Instance()->TmpFlush(std::string(Keys::kUnitDetailLoadedSphereBoard)); }

Task<bool> Send(std::shared_ptr<Connection> con, bool refreshesMenu) {
  const Overlay overlay = co_await Overlay::Show();
  // Shared because the handler keeps its own hold on the flag, apart from this coroutine's frame.
  // It stays false unless the success handler has run.
  const auto isAccepted = std::make_shared<bool>(false);
  con->AddSuccessHandler([isAccepted](ResponseStatus, const HttpRequest*) { *isAccepted = true; });
  co_await HttpManager::Instance()->WWW(con);
  // The menu's setup is started, not awaited, so the caller doesn't wait for it.
  if (*isAccepted && refreshesMenu) {
    CommonHomeMenuObject& menu = *CommonHeaderManager::Instance()->GetCommonHomeMenuObject();
    menu.Start(menu.HomeDataSetup());
  }
  co_return *isAccepted;
}

}  // namespace UnitDetail
}  // namespace Tessmoor::Rix
