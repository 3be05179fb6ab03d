/*
 * Pairs the other menu's manager with its controller, each of which calls the other. The
 * controller's Setup drives the manager, and the manager's OnReturn hands back to Reload, which is
 * public for that reason.
 */
#pragma once
#include "app/SceneBaseManager.h"
#include "shell/menus/OtherMenuObject.h"

namespace Tessmoor::Rix::Other {

class OtherController : public BaseController {
 public:
  /// Shows the screen with its header.
  Task<> Reload();

 private:
  void Prepare() override;
  Task<> Setup() override;
  Task<> ShowHelp();
};

/// The "その他" menu.
class OtherManager : public SceneBaseManager<OtherManager> {
 public:
  OtherManager();
  void Init() override;
  Task<> Setup();
  Task<> OnReturn() override { return Controller->Reload(); }

 private:
  Child<OtherController> Controller{this, ""};
  Child<OtherMenuObject> otherMenuObject{this, "MainCamera/MainCanvas/OtherMenuObject"};
};

}  // namespace Tessmoor::Rix::Other
