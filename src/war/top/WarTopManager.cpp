/*
 * Runs the war's top screen for both seasons. Init collects the region markers, setupData fetches
 * the war's data and fills board, markers and menu, and a tap on a marker goes through
 * selectRegion. The chosen target is stored in WarDataManager, outside this screen. Both seasons'
 * managers hand their work to WarTopManagerBase.
 */
#include "war/top/WarTopManager.h"

#include "app/SubtutorialManager.h"
#include "base/CoroutineSequence.h"
#include "clan/ClanScreens.h"
#include "core/player/DataManager.h"
#include "header/CommonHeaderManager.h"
#include "war/WarDataManager.h"
#include "war/WarInfoBoard.h"
#include "war/WarMenuObject.h"
#include "war/top/RegionViews.h"

namespace Tessmoor::Rix::War {

WarTopManagerBase::WarTopManagerBase() = default;

void WarTopManagerBase::Init(ISceneBase& sceneManager, Season season) {
  m_SceneManager = &sceneManager;
  m_Season = season;
  m_WarMenuObject->Init();
  // The list is only added to, so Init has to run once per screen; a second run would enter the
  // markers twice.
  for (RegionObject* marker : GetNode().GetAllBelow<RegionObject>()) m_RegionObjectList.emplace_back(marker);
}

Task<> WarTopManagerBase::Setup() {
  co_await ShowBattlefield();
  co_await setupData();
  co_await OnReturn();
}

Task<> WarTopManagerBase::setupData() {
  Need(co_await DataManager::Instance()->GetCommonData());
  Need(co_await WarDataManager::GetCommonData::WWW({int32_t(m_Season)}));
  const CommonData& data = WarDataManager::Instance()->m_CommonData;
  DataManager::Instance()->UpdateUserPartyDic(data.t_party_war);
  const auto parts = Common::CoroutineSequence::Create(this)->Insert(0, m_WarInfoBoard->Setup(data, m_Season));
  for (size_t i = 0; const Ref<RegionObject>& marker : m_RegionObjectList) {
    // The marker's position picks its region. The ID is read at the tap, because it isn't known
    // before Setup has run.
    parts->Insert(0, marker->Setup(data, i++, [this, marker] { selectRegion(marker->MClanRegion().id); }));
  }
  m_WarMenuObject->Setup(data, UIMode::Top, m_Season);
  co_await parts->Play();
  // Comes after the markers are filled, since the cursor is placed by comparing their region IDs.
  selectRegion(data.GetFirstTargetId());
}

void WarTopManagerBase::selectRegion(int32_t regionId) {
  WarDataManager& war = *WarDataManager::Instance();
  // If the player's region is 2, a tap on 2 shows its figures but disables the battle button and
  // leaves the earlier target. A tap on 3 makes 3 the target.
  const bool isTarget = regionId > 0 && regionId != war.m_CommonData.t_clan.m_region_id;
  if (isTarget) war.m_TargetRegionId = regionId;
  m_WarMenuObject->SetBattleButtonIntaractable(isTarget);
  for (const auto& marker : m_RegionObjectList) marker->SetCursor(marker->MClanRegion().id == regionId);
  // Show waits for pictures. Without this stop, an earlier choice could finish late and overwrite
  // the newer one's figures.
  Stop(m_Selection);
  m_Selection = Start(m_RegionInfoWindow->Show(war.m_CommonData, regionId));
}

Task<> WarTopManagerBase::OnReturn() {
  co_await ShowBattlefield();
  m_SceneManager->Show();
  co_await PlayWarMusic();
  Clan::ShowSubScreenHeader(m_Season == Season::Current ? HeaderTitle::WarTop : HeaderTitle::WarTopPreSeason);
  if (m_Season == Season::Current) CommonHeaderManager::Instance()->SetBackBtnEvent(Clan::LoadClanTop);
  CommonHeaderManager::Instance()->ShowCommonHeader();
  co_await LoadingManager::Instance()->HideAsync();
}

WarTopManager::WarTopManager() = default;

void WarTopManager::Init() {
  SceneBaseManager::Init();
  m_WarTopManagerBase->Init(*this, Season::Current);
}

Task<> WarTopManager::Setup() {
  co_await m_WarTopManagerBase->Setup();
  // Checked after the base's Setup, so the explanation appears over a finished screen, and not
  // again once read.
  if (SubtutorialManager::Instance()->IsReadSubtutorial(Data::SubtutorialKind::War)) co_return;
  co_await SubtutorialManager::Instance()->Show(Data::SubtutorialKind::War);
}

WarTopPreSeasonManager::WarTopPreSeasonManager() = default;

void WarTopPreSeasonManager::Init() {
  SceneBaseManager::Init();
  m_WarTopManagerBase->Init(*this, Season::Pre);
}

}  // namespace Tessmoor::Rix::War
