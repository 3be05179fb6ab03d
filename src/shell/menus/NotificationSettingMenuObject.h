#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/ScrollView.h"
#include "storage/NotificationManager.h"

namespace Tessmoor::Rix::NotificationSetting {

/// One reminder's switch: a pair of toggles, "On" and "Off". A change is stored at once.
class NotificationSettingToggle : public Component {
 public:
  using LocalSetting = NotificationManager::LocalSetting;

  /// Of the master switch only.
  std::function<void(bool)> OnAllSettingListener;

  NotificationSettingToggle();
  /// Shows a setting of the notification manager's, which outlives this.
  void SetLocalSetting(LocalSetting& setting);
  void SetEnabled(bool value);
  void UpdateItem();

 private:
  void toggleDispChange(const Toggle& toggle, bool isOn);

  Child<Text> titleLabelText{this, "TitleLabelText"};
  Child<Toggle> onTgl{this, "On"}, offTgl{this, "Off"};
  LocalSetting* localSetting = nullptr;
};

/// The reminders of one kind.
class NotificationSettingGroup : public Component {
 public:
  using Kind = NotificationManager::NotificateType;
  /// How the names of its switches begin; their number follows.
  static const std::map<Kind, const char*> kObjectName;

  void Init(Kind kind);
  void SetAllLocalSetting(bool enabled);

 private:
  std::vector<Ref<NotificationSettingToggle>> toggleList;
};

/// The master switch, and the groups that follow it.
class NotificationSettingMenuObject : public Component {
 public:
  enum class Setting { None = 0, All = 1, GuerrillaQuest = 2, Exchange = 3, War = 4 };
  static const std::vector<std::pair<Setting, const char*>> kObjectNameTable;

  NotificationSettingMenuObject();
  void Init();
  void SetActiveSettingObj(bool all, bool guerrillaQuest, bool exchange, bool war);
  void SetAllLocalSetting(bool enabled);
  void SetEnabledVerticalScoll(bool enabled) { m_ScrollRect->vertical = enabled; }  // sic

 private:
  std::map<Setting, Ref<Node>> m_SettingObjectDic;
  Child<ScrollView> m_ScrollRect{this, "Scroll View"};
  Ref<NotificationSettingToggle> allToggle;
};

}  // namespace Tessmoor::Rix::NotificationSetting
