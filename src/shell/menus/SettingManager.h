/*
 * Joins the settings screen's list with its header, background and back button, while the
 * controller decides when each of them is set up.
 */
#pragma once
#include "app/SceneBaseManager.h"
#include "shell/menus/SettingMenuObject.h"

namespace Tessmoor::Rix::Setting {

/// The settings screen.
class SettingManager : public SceneBaseManager<SettingManager> {
 public:
  SettingManager();
  void Init() override;
  Task<> Setup();
  void OnBackButton();

 private:
  Child<SettingMenuObject> settingMenuObject{this, "MainCamera/MainCanvas/SettingMenuObject"};
};

class SettingController : public BaseController {
  void Prepare() override;
  Task<> Setup() override;
};

}  // namespace Tessmoor::Rix::Setting
