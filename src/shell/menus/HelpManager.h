#pragma once
#include "app/SceneBaseManager.h"
#include "shell/menus/HelpMenuObject.h"

namespace Tessmoor::Rix::Help {

/// The help screen. It can lie over the contact screen, also before the game has begun.
class HelpManager : public SceneBaseManager<HelpManager> {
 public:
  HelpManager();
  void Init() override;
  Task<> Setup();
  void OnBackButton();

 private:
  Child<HelpMenuObject> helpMenuObject{this, "MainCamera/MainCanvas/HelpMenuObject"};
};

class HelpController : public BaseController {
  void Prepare() override;
  Task<> Setup() override;
};

}  // namespace Tessmoor::Rix::Help
