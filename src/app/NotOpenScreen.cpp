/*
 * Gives a scene without its own interface a title, a background and working buttons.
 * NotOpenController calls Init, which records the present scene, sets the header and binds the
 * buttons, and its Setup then shows the background before the loading overlay goes. OnReturn
 * applies the header and background again, since both belong to managers shared with other
 * screens.
 */
#include "app/NotOpenScreen.h"

#include "app/TransitionSceneManager.h"
#include "assets/BackgroundManager.h"
#include "core/definitions/RixDef.h"
#include "header/CommonHeaderManager.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix {

namespace {
std::string TitleOf(SCENE scene) {
  // The scene's Japanese name comes first, then the title of the HeaderTitle entry with the same
  // enum name, and the fixed text only when both are empty.
  std::string_view title = RixDef::SceneFunc::GetJapaneseSceneName(scene);
  using RixDef::Common::HeaderTitle;
  if (title.empty()) {
    if (auto header = ParseEnum<HeaderTitle>(Name(scene))) title = RixDef::Common::GetHeaderTitle(*header);
  }
  return title.empty() ? "準備中" : std::string(title);
}
}  // namespace

void NotOpenScreen::Init() {
  SceneBaseManager::Init();
  m_Scene = TransitionSceneManager::Instance()->NowScene();
  SetHeader();
  for (ButtonExtension* button : GetNode().GetAllBelow<ButtonExtension>(true)) {
    // The handler holds its own copy of the name, so the target is settled here and a later
    // renaming of the node changes nothing.
    const std::string name = button->NodeName();
    button->SetButtonOnClick([name] {
      TransitionSceneManager& scenes = *TransitionSceneManager::Instance();
      scenes.Start(name == "BackButton" ? Back() : Open(name));
    });
  }
}

Task<> NotOpenScreen::OnReturn() {
  SetHeader();
  co_await ShowBackground();
  // The base takes the loading overlay away, so it comes last, once the background is in place.
  co_await SceneBaseManager::OnReturn();
}

Task<> NotOpenScreen::ShowBackground() {
  BackgroundManager& background = *BackgroundManager::Instance();
  co_await background.SetBgImage(m_Scene == SCENE::Home ? BgDefine::Home : BgDefine::Default);
  background.Show();
}

void NotOpenScreen::SetHeader() {
  CommonHeaderManager& header = *CommonHeaderManager::Instance();
  // The back button decides before the scene does: a Home screen that has one gets the common
  // header.
  if (GetNode().FindDeep("BackButton")) {
    header.ShowCommonHeader();
    header.SetImageHeaderTitle(TitleOf(m_Scene));
    header.SetBackBtnEvent([] { TransitionSceneManager::Instance()->Start(Back()); });
  } else if (m_Scene == SCENE::Home) {
    header.ShowHomeHeader();
  } else {
    header.Hide();
  }
}

Task<> NotOpenScreen::Back() { return TransitionSceneManager::Instance()->PopTransition(); }

Task<> NotOpenScreen::Open(std::string sceneName) {
  TransitionSceneManager& scenes = *TransitionSceneManager::Instance();
  // The profile lies over the screen that it was opened from.
  if (sceneName == "Profile") return scenes.PushTransition(TransitionScene::Create(sceneName, LoadMode::Additive));
  return scenes.Transition(TransitionScene::Create(sceneName));
}

void NotOpenController::Prepare() { Get<NotOpenScreen>()->Init(); }

Task<> NotOpenController::Setup() {
  co_await Get<NotOpenScreen>()->ShowBackground();
  co_await LoadingManager::Instance()->HideAsync();
}

}  // namespace Tessmoor::Rix
