/*
 * Binds pairs of toggles to the notification manager's settings and stores each change through it.
 * A tap runs from the toggle's listener through toggleDispChange to SetEnabled; on the master
 * switch it goes on to the menu object, its groups and their switches. A single switch doesn't
 * move the master. The settings are edited in place through pointers.
 */
#include "shell/menus/NotificationSettingMenuObject.h"

#include "shell/menus/ToggleLabel.h"

namespace Tessmoor::Rix::NotificationSetting {

NotificationSettingToggle::NotificationSettingToggle() = default;

// The master keeps the title of the layout, as it has no time of its own. The two calls at the end
// paint both captions; the toggle that is on also stores the value it already shows.
void NotificationSettingToggle::SetLocalSetting(LocalSetting& setting) {
  localSetting = &setting;
  if (!setting.IsAll()) titleLabelText->SetText(setting.ConvertTime());
  onTgl->onChange.Set([this](bool) { toggleDispChange(*onTgl, true); });
  offTgl->onChange.Set([this](bool) { toggleDispChange(*offTgl, false); });
  UpdateItem();
  toggleDispChange(*onTgl, true);
  toggleDispChange(*offTgl, false);
}

void NotificationSettingToggle::UpdateItem() {
  onTgl->Set(localSetting->enabled);
  offTgl->Set(!localSetting->enabled);
}

void NotificationSettingToggle::SetEnabled(bool value) {
  localSetting->enabled = value;
  UpdateItem();
  NotificationManager::Instance()->SaveLocalSetting(*localSetting);
  if (localSetting->IsAll() && OnAllSettingListener) OnAllSettingListener(value);
}

// Only the toggle that is on may store. When a tap turns "On" on, SetEnabled(true) turns "Off"
// off; without the test, the listener of "Off" would then store false over it.
void NotificationSettingToggle::toggleDispChange(const Toggle& toggle, bool isOn) {
  if (toggle.isOn) SetEnabled(isOn);
  PaintToggleLabel(toggle);
}

const std::map<NotificationSettingGroup::Kind, const char*> NotificationSettingGroup::kObjectName{
    {Kind::GuerrillaQuest, "GuerrillaQuest"}, {Kind::Exchange, "Exchage"}, {Kind::War, "War"}};  // sic

// Switch i shows settings[i], so two settings of War need switches named War0 and War1. The
// switches keep pointers to the elements, which must therefore stay in place. A group that is
// inactive now gets no switches, and the master then changes nothing in it.
void NotificationSettingGroup::Init(Kind kind) {
  auto& settings = NotificationManager::Instance()->GetLocalSetting(kind);
  if (!IsActive()) return;
  for (size_t i = 0; i < settings.size(); ++i) {
    auto* toggle = Find<NotificationSettingToggle>(kObjectName.at(kind) + std::to_string(i));
    toggle->SetLocalSetting(settings[i]);
    toggleList.emplace_back(toggle);
  }
}

void NotificationSettingGroup::SetAllLocalSetting(bool enabled) {
  for (const auto& toggle : toggleList) toggle->SetEnabled(enabled);
}

const std::vector<std::pair<NotificationSettingMenuObject::Setting, const char*>>
    NotificationSettingMenuObject::kObjectNameTable{{Setting::All, "SettingAllObject"},
                                                    {Setting::GuerrillaQuest, "SettingGuerrillaQuest"},
                                                    {Setting::Exchange, "SettingExchange"},
                                                    {Setting::War, "SettingWar"}};

NotificationSettingMenuObject::NotificationSettingMenuObject() = default;

void NotificationSettingMenuObject::Init() {
  for (const auto& [setting, name] : kObjectNameTable) {
    Node* part = Find(std::string("Scroll View/Viewport/Content/") + name);
    m_SettingObjectDic[setting] = part;
    if (setting == Setting::All) {
      allToggle = part->Get<NotificationSettingToggle>();
      // Without a listener yet: opening the screen changes no group.
      allToggle->SetLocalSetting(NotificationManager::Instance()->GetAllLocalSetting());
      allToggle->OnAllSettingListener = [this](bool enabled) { SetAllLocalSetting(enabled); };
    } else {
      // Counts from GuerrillaQuest to get the manager's kind: War gives 4 - 2 = 2. Both enums must
      // keep the same order.
      const int kind = static_cast<int>(setting) - static_cast<int>(Setting::GuerrillaQuest);
      part->Get<NotificationSettingGroup>()->Init(static_cast<NotificationManager::NotificateType>(kind));
    }
  }
}

void NotificationSettingMenuObject::SetActiveSettingObj(bool all, bool guerrillaQuest, bool exchange, bool war) {
  for (const auto [setting, active] : {std::pair(Setting::All, all),
                                       {Setting::GuerrillaQuest, guerrillaQuest},
                                       {Setting::Exchange, exchange},
                                       {Setting::War, war}}) {
    // Before Init the dictionary is empty, and the call then changes nothing.
    const auto part = m_SettingObjectDic.find(setting);
    if (part != m_SettingObjectDic.end() && part->second) part->second->SetActive(active);
  }
}

void NotificationSettingMenuObject::SetAllLocalSetting(bool enabled) {
  for (const auto& [setting, part] : m_SettingObjectDic) {
    if (setting != Setting::All && part) part->Get<NotificationSettingGroup>()->SetAllLocalSetting(enabled);
  }
}

}  // namespace Tessmoor::Rix::NotificationSetting
