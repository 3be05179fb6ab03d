#pragma once
#include "engine/Component.h"

namespace Tessmoor::Rix {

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

 protected:
  /// With the creation hooks: the header's layout and the manager's `Init`.
  virtual void Prepare() {}
  /// Loads and fills the screen. Its last step takes the loading overlay away.
  virtual Task<> Setup();

 private:
  std::exception_ptr m_PrepareError;
  bool m_IsReady = false;
};

}  // namespace Tessmoor::Rix
