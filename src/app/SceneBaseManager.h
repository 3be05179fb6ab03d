#pragma once
#include "app/BaseController.h"
#include "app/ISceneBase.h"
#include "base/SingletonComponent.h"
#include "engine/ui/Graphic.h"
#include "media/LoadingManager.h"

namespace Tessmoor::Rix {

namespace Detail {
/// Ends what is left of an earlier screen of this name, puts the cameras above those of the screens below, resets the
/// header and makes this the present screen.
void InitSceneBase(ISceneBase& screen, Camera& mainCamera, Camera* modalCamera);
Node* FindModalRoot(Camera* modalCamera);
}  // namespace Detail

/// Base of a screen's manager, which owns the interface: `class HelpManager : public SceneBaseManager<HelpManager>`.
/// It stands on a copy of the template "Scenes/ScreenRoot".
template <class T>
class SceneBaseManager : public SingletonComponent<T>, public ISceneBase {
 public:
  /// Overrides call the base first.
  void Init() override {
    if (m_MainCanvas && !m_MainCanvasGroup) m_MainCanvasGroup = &m_MainCanvas->GetNode().template Add<CanvasGroup>();
    Detail::InitSceneBase(*this, *m_MainCamera, m_ModalCamera);
  }
  /// Overrides refresh the screen and take the loading overlay away at the end.
  Task<> OnReturn() override { return LoadingManager::Instance()->HideAsync(); }
  /// A class with its own takes the back key before the header's back button does.
  void OnAndroidBackBtn() override {}
  bool HasAndroidBackBtn() const final {
    return !std::is_same_v<decltype(&T::OnAndroidBackBtn), void (SceneBaseManager::*)()>;
  }
  void Show() override {}
  void Hide() override {}
  Node* GetModalRootTransform() final { return Detail::FindModalRoot(m_ModalCamera); }
  Camera* GetMainCamera() final { return m_MainCamera; }
  void OnTaskError(std::exception_ptr) override { BaseController::TaskFailed(); }

 protected:
  Child<Camera> m_MainCamera{this, "MainCamera"};
  Child<Canvas> m_MainCanvas{this, "MainCamera/MainCanvas", Optional};
  Child<CanvasGroup> m_MainCanvasGroup{this, "MainCamera/MainCanvas", Optional};
  Child<Camera> m_ModalCamera{this, "ModalCamera", Optional};
};

}  // namespace Tessmoor::Rix
