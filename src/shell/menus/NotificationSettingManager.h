/*
 * Splits the reminder screen in two: the controller hides the header and runs the steps in order,
 * while the manager reaches the switches through its child and supplies the title, background and
 * way back.
 */
#pragma once
#include "app/SceneBaseManager.h"
#include "shell/menus/NotificationSettingMenuObject.h"

namespace Tessmoor::Rix::NotificationSetting {

/// The screen with the switches of the device's reminders.
class NotificationSettingManager : public SceneBaseManager<NotificationSettingManager> {
 public:
  NotificationSettingManager();
  void Init() override;
  Task<> Setup();
  void OnBackButton();

 private:
  Child<NotificationSettingMenuObject> settingMenuObject{this, "MainCamera/MainCanvas/NotificationSettingMenuObject"};
};

class NotificationSettingController : public BaseController {
  void Prepare() override;
  Task<> Setup() override;
};

}  // namespace Tessmoor::Rix::NotificationSetting
