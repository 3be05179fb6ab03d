#pragma once
#include <functional>
#include <memory>
#include <string>

#include "media/LoadingParam.h"

namespace Tessmoor::Rix {

class ISceneBase;

/// A request to open a scene, and afterwards that screen's entry on the scene stack:
/// `TransitionScene::Create("UnitDetail", LoadMode::Additive)->SetTouchBlock(false)`
class TransitionScene : public std::enable_shared_from_this<TransitionScene> {
 public:
  using Ptr = std::shared_ptr<TransitionScene>;
  static Ptr Create(std::string sceneName, LoadMode loadSceneMode = LoadMode::Single, bool showLoading = true,
                    std::optional<LoadingParam> loadingParam = {});

  Ptr SetSceneName(std::string value) { return m_SceneName = std::move(value), shared_from_this(); }
  Ptr SetPopSceneName(std::string value) { return m_PopSceneName = std::move(value), shared_from_this(); }
  Ptr SetPushHideForPopScene(bool value) { return m_PushHideForPopScene = value, shared_from_this(); }
  Ptr SetLoadSceneMode(LoadMode value) { return m_LoadSceneMode = value, shared_from_this(); }
  Ptr SetSceneBase(ISceneBase* value);
  Ptr SetShowLoading(bool value) { return m_ShowLoading = value, shared_from_this(); }
  Ptr SetLoadingParam(LoadingParam value) { return m_LoadingParam = value, shared_from_this(); }
  Ptr SetTouchBlock(bool value) { return m_TouchBlock = value, shared_from_this(); }

  std::string m_SceneName;
  std::string m_PopSceneName;  // what was on top when this one was pushed
  bool m_PushHideForPopScene = true;
  LoadMode m_LoadSceneMode = LoadMode::Single;
  Ref<ISceneBase> m_SceneBase;
  bool m_ShowLoading = true;
  LoadingParam m_LoadingParam = LoadingParam::Default();
  Task<> BeforeTransitionEvent;  // run within the move, before the load and after it
  Task<> AfterTransitionEvent;
  bool m_TouchBlock = true;

  // The open screen's own, and gone with it.
  std::function<void()> m_BackButtonEvent;  // of the header's back button
  std::function<Task<>()> m_AskToSave;      // asks about what would be lost with the screen, if there is anything
};

}  // namespace Tessmoor::Rix
