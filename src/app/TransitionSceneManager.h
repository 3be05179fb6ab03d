#pragma once
#include <string>
#include <vector>

#include "app/ISceneBase.h"
#include "app/SingletonComponent.h"
#include "app/TransitionScene.h"
#include "core/SceneNames.h"

namespace Tessmoor::Rix {

/// The stack of open screens and the moves between them. Start a move on any component and await it, or don't; its
/// body runs on this manager, so the caller may die with its screen.
class TransitionSceneManager : public SingletonComponent<TransitionSceneManager> {
 public:
  using SCENE = Rix::SCENE;

  void OnCreate() override { BecomeInstance(); }
  /// Replaces all open screens.
  Task<> Transition(TransitionScene::Ptr request) { return {}; }
  /// Opens one over the present screen.
  Task<> PushTransition(TransitionScene::Ptr request) { return {}; }
  /// Closes the top one; with fewer than two it goes to "Home".
  Task<> PopTransition() { return {}; }

  SCENE NowScene() const { return SCENE::None; }
  ISceneBase* NowSceneBase() const { return nullptr; }
  int SceneCount() const { return 0; }
  SCENE PopSceneName() const { return SCENE::None; }
  bool IsStackSceneName(const std::string& sceneName) const { return false; }
  void SetNowSceneBase(ISceneBase* sceneBase) {}
  bool IsDefinedOnNowSceneAndroidBackBtn() const { return false; }
  void OnNowSceneAndroidBackBtn() {}
};

}  // namespace Tessmoor::Rix
