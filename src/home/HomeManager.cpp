#include "home/HomeManager.h"

#include "app/SubtutorialManager.h"
#include "app/TransitionSceneManager.h"
#include "assets/BackgroundManager.h"
#include "core/definitions/RixDef.h"
#include "header/CommonHeaderManager.h"
#include "header/HomeHeaderObject.h"
#include "media/SoundManager.h"

namespace Tessmoor::Rix::Home {

HomeManager::HomeManager() = default;

void HomeManager::Init() {
  SceneBaseManager::Init();
  m_HomeObjectGroup = {m_MenuObject, m_SubMenuObject, m_BeginnerMissionObject, m_BannerObject, m_ClanObject};
  m_HeaderObject->Init();
  m_QuestObject->Init();
  m_MenuObject->Init();
  m_SubMenuObject->Init();
  m_BeginnerMissionObject->Init();
  m_BannerObject->Init();
  m_ClanObject->Init();
}

Task<> HomeManager::Setup() {
  CommonHeaderManager& header = *CommonHeaderManager::Instance();
  co_await header.Setup();
  co_await header.Reload();
  co_await header.HomeDataSetup(nullptr);
  co_await SubtutorialManager::Instance()->GetSubtutorialWWW();
  header.ShowHomeHeader();
  m_HeaderObject->Setup();
  const HomeData data = header.GetCommonHomeMenuObject()->homeData();
  Need(data != nullptr);
  m_BannerObject->Setup(data->banner_arr);
  co_await m_QuestObject->SetData(data);
  co_await m_MenuObject->SetData(data);
  co_await m_SubMenuObject->SetData(data);
  const Data::TClan clan = data->t_clan_arr.empty() ? Data::TClan() : data->t_clan_arr[0];
  co_await m_ClanObject->Setup(clan.name, clan.m_region_id);
  m_ClanObject->SetBadge(data->clan_flg);
  if (const auto* mission = data->GetSpecialMissionData(0)) m_BeginnerMissionObject->Show(*mission);
  co_await ShowHomeBg();
  SoundManager& sound = *SoundManager::Instance();
  sound.Start(sound.PlayBgm(RixDef::Bgm::ToString(RixDef::Bgm::BgmList::Home01)));
  co_await LoadingManager::Instance()->HideAsync();
  Start(CheckScene());
}

Task<> HomeManager::OnReturn() {
  m_MainCamera->SetEnabled(true);
  CommonHeaderManager::Instance()->ShowHomeHeader();
  CommonHeaderManager::Instance()->UpdateItem();
  co_await ShowHomeBg();
  co_await LoadingManager::Instance()->HideAsync();
}

Task<> HomeManager::ShowHomeBg() {
  BackgroundManager& background = *BackgroundManager::Instance();
  co_await background.SetBgImage(BgDefine::Home);
  background.Show();
}

Task<> HomeManager::CheckScene() {
  while (true) {
    co_await NextFrame();
    // The home menu above has a watch of its own, for the same kinds of panels.
    if (CommonHeaderManager::Instance()->IsShowHomeMenu()) continue;
    if (TransitionScene::Ptr scene = m_HomeObjectGroup.CheckTransitionScene()) {
      m_HomeObjectGroup.Reset();
      TransitionSceneManager& scenes = *TransitionSceneManager::Instance();
      const bool isAbove = scene->m_LoadSceneMode == LoadMode::Additive;
      co_await Ended(
          scenes.Start(isAbove ? scenes.PushTransition(scene) : HomeObjectGroup::HomeTransitionScene(scene)));
    }
  }
}

}  // namespace Tessmoor::Rix::Home
