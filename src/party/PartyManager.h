/*
 * Declares the formation screen and the controller that starts it. The controller forwards to the
 * singleton: `Prepare` runs `Init`, and `Setup` relies on what was wired there.
 */
#pragma once
#include "app/SceneBaseManager.h"

namespace Tessmoor::Rix {
namespace UI {
class ModalObject;
}
namespace Common::UI {
class CommonButton;
}
}  // namespace Tessmoor::Rix

namespace Tessmoor::Rix::Party {

/// The screen on which the player edits the parties.
class PartyManager : public SceneBaseManager<PartyManager> {
 public:
  PartyManager();
  void Init() override;
  Task<> Setup();
  Task<> OnReturn() override;
  // Only the camera is switched, so the nodes and unsaved edits survive while the screen is
  // hidden.
  void Show() override { m_MainCamera->SetEnabled(true); }
  void Hide() override { m_MainCamera->SetEnabled(false); }
  void OnFrame() override;

 private:
  void ShowHeader();
  void ShowSaved();
  static Task<> PlayMusic();

  Child<Common::UI::CommonButton> m_DecideButton{this, "MainCamera/MainCanvas/MainRoot/DecideButton"};
  // Created in `Init`; says that saving has worked.
  Ref<UI::ModalObject> m_TextModalObject;
};

class PartyController : public BaseController {
  void Prepare() override { PartyManager::Instance()->Init(); }
  Task<> Setup() override { return PartyManager::Instance()->Setup(); }
};

}  // namespace Tessmoor::Rix::Party
