/*
 * Schedules the game's local notifications when the app is paused and withdraws them when it
 * resumes. Pausing rereads the stored switches, turns each enabled entry into one notification a
 * day for several days, and numbers them from a start id for their type. Withdrawing clears those
 * id ranges and resets the counters. It also stores the push token when one arrives.
 */
#include "storage/NotificationManager.h"

#include <strings.h>

#include <ctime>

#include "engine/Notifications.h"
#include "engine/Preferences.h"
#include "engine/Push.h"
#include "storage/SaveDataManager.h"
#include "storage/UnixTime.h"

namespace Tessmoor::Rix {

using Manager = NotificationManager;

// Throws for a key without an entry, and already while a `LocalSetting` is constructed, so a new
// key needs its text here.
static std::string MessageFormat(const std::string& key) {
  static const std::map<std::string, std::string> kMessages = {
      {Manager::KEY_NOTIFICATION_LOCAL_ALL, ""},
      {Manager::KYE_NOTIFICATION_LOCAL_GUERRILLA_QUEST, "冒険者ギルド開催中！"},
      {Manager::KEY_NOTIFICATION_LOCAL_EXCHANGE_1, "交換所ラインアップ更新！次回更新は13時"},
      {Manager::KEY_NOTIFICATION_LOCAL_EXCHANGE_2, "交換所ラインアップ更新！次回更新は17時"},
      {Manager::KEY_NOTIFICATION_LOCAL_EXCHANGE_3, "交換所ラインアップ更新！次回更新は21時"},
      {Manager::KEY_NOTIFICATION_LOCAL_EXCHANGE_4, "本日最後の交換所ラインアップ更新！"},
      {Manager::KEY_NOTIFICATION_LOCAL_WAR_START, "無限戦争開始！"},
      {Manager::KEY_NOTIFICATION_LOCAL_WAR_END, "本日の無限戦争終了まであと1時間！"},
  };
  return kMessages.at(key);
}

// `message` is made from the member, as the parameter has been moved from; `key` must therefore be
// declared before `message` in the class.
Manager::LocalSetting::LocalSetting(int index, std::string key, std::string time, bool enabled)
    : index(index), key(std::move(key)), enabled(enabled), time(std::move(time)), message(MessageFormat(this->key)) {}

// With nothing stored the default stays. "True" in upper or lower case switches it on, any other
// text off.
void Manager::LocalSetting::Setup() {
  const std::string stored = Preferences::GetText(Key());
  if (!stored.empty()) enabled = ::strcasecmp(stored.c_str(), "True") == 0;
}

std::string Manager::LocalSetting::ConvertTime() const { return time.substr(0, 5); }
std::string Manager::LocalSetting::ConvertMessage() const { return MessageFormat(key); }

// Takes the digits at 0, 3 and 6, so "23:00:00" gives 23, 0 and 0. `mktime` carries surplus days
// over: 31 January plus 1 becomes 1 February. The -1 lets it work out daylight saving for the
// target day.
int64_t Manager::LocalSetting::GetTodayUnixTimeAddDays(int addDay) const {
  const std::time_t now = UnixTime::NowDeviceTime();
  std::tm local{};
  ::localtime_r(&now, &local);
  local.tm_mday += addDay;
  local.tm_hour = std::stoi(time.substr(0, 2));
  local.tm_min = std::stoi(time.substr(3, 2));
  local.tm_sec = std::stoi(time.substr(6, 2));
  local.tm_isdst = -1;
  return std::mktime(&local);
}

void Manager::OnCreate() {
  if (!BecomeInstance()) return;
  // The outer order must follow `NotificateType`, whose value is the index. The exchange texts
  // name the hour of the following entry, 13 for the one at 05:00, so times and texts change
  // together.
  m_Settings = {{
      {{0, KYE_NOTIFICATION_LOCAL_GUERRILLA_QUEST, "09:00:00", true},
       {1, KYE_NOTIFICATION_LOCAL_GUERRILLA_QUEST, "23:00:00", true}},
      {{0, KEY_NOTIFICATION_LOCAL_EXCHANGE_1, "05:00:00", false},
       {1, KEY_NOTIFICATION_LOCAL_EXCHANGE_2, "13:00:00", true},
       {2, KEY_NOTIFICATION_LOCAL_EXCHANGE_3, "17:00:00", true},
       {3, KEY_NOTIFICATION_LOCAL_EXCHANGE_4, "21:00:00", true}},
      {{0, KEY_NOTIFICATION_LOCAL_WAR_START, "05:00:00", false}, {1, KEY_NOTIFICATION_LOCAL_WAR_END, "23:00:00", true}},
  }};
  allLocalSetting.Setup();
  UnRegisterAll();
  m_IsInit = true;
}

// An object that didn't become the instance isn't initialised by `OnCreate` and does nothing here.
void Manager::OnPause(bool paused) {
  if (!m_IsInit) return;
  if (paused) {
    RegisterNotification();
  } else {
    UnRegisterAll();
  }
}

// Reading the preferences again replaces unsaved changes to entries that have a stored value.
std::vector<Manager::LocalSetting>& Manager::GetLocalSetting(NotificateType type) {
  std::vector<LocalSetting>& settings = GetLocalSettingList(type);
  for (LocalSetting& setting : settings) setting.Setup();
  return settings;
}

std::vector<Manager::LocalSetting>& Manager::GetLocalSettingList(NotificateType type) {
  static std::vector<LocalSetting> none;
  const auto index = static_cast<size_t>(type);
  // A negative type turns into a huge index and also ends here; the shared list is emptied each
  // time, so nothing a caller added remains.
  return index < m_Settings.size() ? m_Settings[index] : none = {};
}

void Manager::SaveLocalSetting(const LocalSetting& ls) {
  Preferences::SetText(ls.Key(), ls.EnabledToString());
  SaveDataManager::FlushPreferences();
}

void Manager::RegisterNotification() {
  if (!m_IsInit) return;
  // Restarts the counters as well, so repeated calls reuse the same ids.
  UnRegisterAll();
  if (allLocalSetting.IsEnabled()) RegisterLocalAll();
}

void Manager::RegisterLocalAll() {
  for (int type = 0; type < kTypes; ++type) RegisterLocal(static_cast<NotificateType>(type));
}

void Manager::RegisterLocal(NotificateType type) {
  const std::vector<LocalSetting>& settings = GetLocalSetting(type);
  for (int day = 0; day < localMaxAddDay; ++day) {
    for (const LocalSetting& setting : settings) {
      if (setting.IsEnabled()) RegisterNotification(type, setting.Message(), setting.GetTodayUnixTimeAddDays(day));
    }
  }
}

void Manager::RegisterNotification(NotificateType pushType, const std::string& message, int64_t notifyTime) {
  // Times already past use up no id: at 10:00, today's 09:00 is skipped and 23:00 gets the first
  // one.
  if (notifyTime <= UnixTime::NowDeviceTime()) return;
  const int id = GetPushStartId(pushType) + registIdCount.at(static_cast<size_t>(pushType))++;
  Notifications::Register(id, {notifyTime, message, message, message});
}

// Clears the full range of ids, whatever was counted, so it also reaches those of an earlier run.
// A type must stay within `resiterSameNum` notifications, or the rest would remain.
void Manager::UnRegisterAll() {
  registIdCount = {};
  for (int type = 0; type < kTypes; ++type) {
    for (int n = 0; n < resiterSameNum; ++n) {
      Notifications::Unregister(GetPushStartId(static_cast<NotificateType>(type)) + n);
    }
  }
}

void Manager::SetRemoteNotification() {
  if (!Push::IsAvailable()) return;
  // The title screen asks anew on each visit.
  Push::Token().Remove(m_TokenListener);
  m_TokenListener = Push::Token().Add(
      [](std::string token) { SaveDataManager::Instance()->Save(SaveKeys::KEY_NOTIFICATION_DEVICE_TOKEN, token); });
}

}  // namespace Tessmoor::Rix
