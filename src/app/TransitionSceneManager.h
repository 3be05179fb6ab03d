#pragma once
#include <string>
#include <vector>

#include "app/ISceneBase.h"
#include "app/TransitionScene.h"
#include "base/SingletonComponent.h"
#include "core/definitions/SceneNames.h"

namespace Tessmoor::Rix {

class TouchBlockCanvas;

/// The stack of open screens and the moves between them. Start a move on any component and await it, or don't; its
/// body runs on this manager, so the caller may die with its screen. One move runs at a time, the others wait.
///
/// A move shows the loading overlay; the screen that it opens, or returns to, takes it away when it is ready.
/// Before, it lets each screen that it ends ask about unsaved changes, whoever has begun the move.
class TransitionSceneManager : public SingletonComponent<TransitionSceneManager> {
 public:
  using SCENE = Rix::SCENE;

  TransitionSceneManager();
  void OnCreate() override;
  /// Replaces all open screens.
  Task<> Transition(TransitionScene::Ptr request);
  /// Opens one over the present screen.
  Task<> PushTransition(TransitionScene::Ptr request);
  /// Closes the top one; with fewer than two it goes to "Home".
  Task<> PopTransition();

  SCENE NowScene() const;
  ISceneBase* NowSceneBase() const;
  int SceneCount() const { return static_cast<int>(m_TransitionSceneStack.size()); }
  TransitionScene::Ptr Top() const { return m_TransitionSceneStack.empty() ? nullptr : m_TransitionSceneStack.back(); }
  bool IsMoving() const { return m_Transition; }
  /// Since the title was last open: logged in, with terms and download behind.
  bool HasBeenHome() const { return m_HasBeenHome; }
  /// What the last pop has closed.
  SCENE PopSceneName() const;
  bool IsStackSceneName(const std::string& sceneName) const;
  /// Every screen manager calls it from its `Init`.
  void SetNowSceneBase(ISceneBase* sceneBase);
  bool IsDefinedOnNowSceneAndroidBackBtn() const;
  void OnNowSceneAndroidBackBtn();

 private:
  using Entry = TransitionScene::Ptr;

  Task<> Run(Task<> move);
  Task<> Replace(Entry request, bool clearStack);
  Task<> Push(Entry request);
  Task<> Pop();
  Task<> BindSceneBase(Entry entry);
  /// False when another move has changed the stack while the player was asked: this one is void then.
  Task<bool> AskToSave(bool onlyTop);

  void PushStack(const Entry& entry);
  void PopStack();
  void ClearStack();

  std::vector<Entry> m_TransitionSceneStack;  // the last one is the present screen
  Child<TouchBlockCanvas> m_TouchBlockCanvas{this, "TouchBlockCanvas"};
  bool m_Transition = false;  // a move holds the stack
  bool m_HasBeenHome = false;
  std::string m_PopSceneName;
};

}  // namespace Tessmoor::Rix
