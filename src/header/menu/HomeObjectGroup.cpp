#include "header/menu/HomeObjectGroup.h"

#include "app/TransitionSceneManager.h"
#include "header/CommonHeaderManager.h"
#include "header/quest/QuestLandingPageObject.h"
#include "home/HomeUIManager.h"

namespace Tessmoor::Rix::Home {

namespace {

HomeHeaderObject* HomeHeader() {
  // Asked in every frame, on all screens: a search for it would go through the whole world.
  return HomeUIManager::IsInstance() ? HomeUIManager::Instance()->HomeHeaderObject() : nullptr;
}
QuestLandingPageObject* QuestPage() {
  CommonHeaderManager* header = CommonHeaderManager::Instance();
  return header ? header->GetQuestLandingPageObject() : nullptr;
}

/// The request of the first set flag. Each button has one request, which it hands out again at every press.
template <class K>
TransitionScene::Ptr Pushed(const PushedFlags<K>& pushed) {
  static const std::map<K, TransitionScene::Ptr> requests = [] {
    std::map<K, TransitionScene::Ptr> made;
    for (int i = 0; i < static_cast<int>(K::Nr); ++i) made[K(i)] = TransitionScene::Create(std::string(Name(K(i))));
    return made;
  }();
  for (const auto& [kind, request] : requests) {
    if (pushed.GetFlg(kind)) return request;
  }
  return nullptr;
}

}  // namespace

TransitionScene::Ptr HomeObjectGroup::CheckTransitionScene() const {
  if (const HomeHeaderObject* header = HomeHeader(); header && header->isPushed) {
    return TransitionScene::Create("Profile", LoadMode::Additive);
  }
  if (QuestLandingPageObject* page = QuestPage(); page && page->GetTransitionScene() != SCENE::None) {
    const SCENE chosen = page->GetTransitionScene();
    page->ResetTransitionScene();
    return TransitionScene::Create(std::string(Name(chosen)));
  }
  if (auto request = Pushed(menuObject->pushedBtn)) return request;
  if (auto request = Pushed(subMenuObject->pushedBtn)) return request;
  if (beginnerMissionObject->isPushed) return TransitionScene::Create("BeginnerMission");
  if (const SCENE scene = bannerObject->transitionScene(); scene != SCENE::None) {
    return TransitionScene::Create(std::string(Name(scene)));
  }
  if (clanObject->isPushed) return TransitionScene::Create("ClanTop");
  return nullptr;
}

void HomeObjectGroup::Reset() const {
  if (HomeHeaderObject* header = HomeHeader()) header->isPushed = false;
  if (QuestLandingPageObject* page = QuestPage()) page->ResetTransitionScene();
  menuObject->pushedBtn.Clear();
  subMenuObject->pushedBtn.Clear();
  beginnerMissionObject->isPushed = false;
  clanObject->isPushed = false;
  bannerObject->SetTransitionScene(SCENE::None);
}

/// The move replaces all screens, also those to which a way back would lead.
static Task<> CloseMenus() {
  if (QuestLandingPageObject* page = QuestPage()) page->Hide(true);
  if (CommonHeaderManager* header = CommonHeaderManager::Instance()) header->ClearBackSceneEvent();
  co_return;
}

Task<> HomeObjectGroup::HomeTransitionScene(TransitionScene::Ptr scene) {
  scene->BeforeTransitionEvent = CloseMenus();
  return TransitionSceneManager::Instance()->Transition(scene);
}

}  // namespace Tessmoor::Rix::Home
