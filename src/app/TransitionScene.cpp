/*
 * Builds a request to open a scene; SetSceneBase later ties the request to its screen.
 */
#include "app/TransitionScene.h"

#include "app/ISceneBase.h"

namespace Tessmoor::Rix {

TransitionScene::Ptr TransitionScene::Create(std::string sceneName, LoadMode loadSceneMode, bool showLoading,
                                             std::optional<LoadingParam> loadingParam) {
  auto scene = std::make_shared<TransitionScene>();
  scene->m_SceneName = std::move(sceneName);
  scene->m_LoadSceneMode = loadSceneMode;
  scene->m_ShowLoading = showLoading;
  // Without a value the member keeps LoadingParam::Default().
  if (loadingParam) scene->m_LoadingParam = *loadingParam;
  return scene;
}

TransitionScene::Ptr TransitionScene::SetSceneBase(ISceneBase* value) {
  m_SceneBase = value;
  // Needs an object that a shared_ptr already owns, as Create makes it.
  return shared_from_this();
}

}  // namespace Tessmoor::Rix
