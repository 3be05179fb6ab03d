#pragma once
#include "engine/Component.h"

namespace Tessmoor::Rix {

class TransitionScene;

/// Ends a screen's set-up that can't go on. The player has been told by the call that failed.
struct NoAnswer : std::runtime_error {
  NoAnswer() : std::runtime_error("a set-up has got no answer") {}
};
/// For a set-up: `auto help = Need(co_await http.Fetch<HelpData>(con));`
template <class Answer>
Answer Need(std::optional<Answer> answer) {
  if (!answer) throw NoAnswer();
  return std::move(*answer);
}
inline void Need(bool answered) {
  if (!answered) throw NoAnswer();
}

/// Begins a screen. It stands on the screen's root, before the manager:
///
///     class HelpController : public BaseController {
///       void Prepare() override {
///         CommonHeaderManager::Instance()->ShowButtonHeader();
///         HelpManager::Instance()->Init();
///       }
///       Task<> Setup() override {
///         co_await HelpManager::Instance()->Load();
///         co_await LoadingManager::Instance()->HideAsync();
///       }
///     };
///
/// Whatever fails in either of them, or in a task of this component or of the screen's manager while the loading
/// overlay is shown, ends in one place: the overlay goes, and the error dialog offers the way to the title.
class BaseController : public Component {
 public:
  /// What every screen start has in common, then `Prepare`.
  void OnCreate() override;
  Task<> OnStart() final;
  void OnTaskError(std::exception_ptr) override;

  /// An error has ended a task of this screen.
  static void TaskFailed();
  /// Takes the overlay away and shows the error dialog with the way to the title.
  static void ShowFailure();
  /// What follows a `NoAnswer` in `Setup`, also for set-ups that run elsewhere. Once the error dialog is closed, the
  /// screen goes back to the one below or to home; where there is neither, the way to the title is offered.
  static void LeaveWithoutAnswer();

 protected:
  /// With the creation hooks: the header's layout and the manager's `Init`.
  virtual void Prepare() {}
  /// Loads and fills the screen. Its last step takes the loading overlay away.
  virtual Task<> Setup();

 private:
  static Task<> Leave(std::shared_ptr<TransitionScene> screen);

  std::exception_ptr m_PrepareError;
  bool m_IsReady = false;
};

/// A part of a screen whose own tasks do what the screen waits for: their errors end like the screen's.
class ScreenPart : public Component {
 public:
  void OnTaskError(std::exception_ptr) override { BaseController::TaskFailed(); }
};

}  // namespace Tessmoor::Rix
