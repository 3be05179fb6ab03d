#pragma once
#include <string>

#include "app/BalloonObject.h"
#include "app/SceneWindows.h"
#include "base/SingletonComponent.h"

namespace Tessmoor::Rix {

/// The small guide windows of the tutorial: one root for each scene and one stack of shown balloons. What it offers is
/// given; not all of it is used.
class BalloonManager : public SingletonComponent<BalloonManager> {
 public:
  BalloonManager();
  void OnCreate() override;

  /// Null when the present scene has a balloon of that name.
  UI::BalloonObject* CreateSceneBalloon(const std::string& name);
  /// The one of that name, if there is one. It belongs to no scene.
  UI::BalloonObject* CreateCommonBalloon(const std::string& name);
  void DestroySceneBalloon(const std::string& sceneName) { m_Windows.Destroy(sceneName); }
  void CreateSceneBalloonRoot(const std::string& sceneName) { m_Windows.CreateRoot(sceneName); }
  void ShowBalloonRoot(const std::string& sceneName) { m_Windows.ShowRoot(sceneName, true); }
  void HideBalloonRoot(const std::string& sceneName) { m_Windows.ShowRoot(sceneName, false); }
  void MoveParentScene(UI::BalloonObject& balloon, const std::string& fromScene, const std::string& toScene) {
    m_Windows.Move(balloon, fromScene, toScene);
  }
  void MoveParentSceneAll(const std::string& fromScene, const std::string& toScene) {
    m_Windows.MoveAll(fromScene, toScene);
  }

  /// In place of the newest balloon, which stays on the stack. Nothing is shown when the stack is empty.
  Task<> ShowNext(Ref<UI::BalloonObject> nextBalloon, bool isAnime = false);
  /// Back to the balloon that lies so many below the newest.
  Task<> ShowPrev(int prevCount = 1, bool isAnime = false);
  void ShowOverlaid(UI::BalloonObject& balloon, bool isAnime = false);

  void PushStackBalloon(UI::BalloonObject& balloon) { m_Windows.Push(balloon); }
  void PopStackBalloon(UI::BalloonObject& balloon) { m_Windows.Pop(balloon); }
  void ClearStackBalloon() { m_Windows.ClearStack(); }
  /// Hidden ones count: a guide keeps the back key until it has ended.
  int StackBalloonCount() { return static_cast<int>(m_Windows.Stack().size()); }
  /// Presses the newest balloon's button.
  void CloseForegroundBalloon();

  static Common::UI::CommonButton& CreateOkButton(Node* parent = nullptr);
  void Show() { m_Canvas->SetEnabled(true); }
  void Hide() { m_Canvas->SetEnabled(false); }
  void SetEnabledAllCanvas(bool enabled);
  void SetOverlay(bool enable) { m_OverlayEnabled = enable; }

 private:
  Child<Canvas> m_Canvas{this, "BalloonCamera/BalloonCanvas"};
  Child<Node> m_Root{this, "BalloonCamera/BalloonCanvas/BalloonRoot"};
  Child<Node> m_DefaultButtonParent{this, "DefaultButtonParent"};
  SceneWindows<UI::BalloonObject> m_Windows;
  bool m_OverlayEnabled = false;
};

}  // namespace Tessmoor::Rix
