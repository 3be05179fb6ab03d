#pragma once
#include "base/SingletonComponent.h"

namespace Tessmoor::Rix {

/// Reminds the player of the game's timed events while the game is not open. On leaving, the reminders of the next
/// days are handed to the device; on coming back they are all taken out again.
class NotificationManager : public SingletonComponent<NotificationManager> {
 public:
  enum class NotificateType { GuerrillaQuest = 0, Exchange = 1, War = 2, Num = 3 };

  static constexpr char KEY_NOTIFICATION_LOCAL_ALL[] = "KEY_NOTIFICATION_ALL";
  static constexpr char KYE_NOTIFICATION_LOCAL_GUERRILLA_QUEST[] = "KYE_NOTIFICATION_LOCAL_GUERRILLA_QUEST";  // sic
  static constexpr char KEY_NOTIFICATION_LOCAL_EXCHANGE_1[] = "KEY_NOTIFICATION_LOCAL_EXCHANGE_1";
  static constexpr char KEY_NOTIFICATION_LOCAL_EXCHANGE_2[] = "KEY_NOTIFICATION_LOCAL_EXCHANGE_2";
  static constexpr char KEY_NOTIFICATION_LOCAL_EXCHANGE_3[] = "KEY_NOTIFICATION_LOCAL_EXCHANGE_3";
  static constexpr char KEY_NOTIFICATION_LOCAL_EXCHANGE_4[] = "KEY_NOTIFICATION_LOCAL_EXCHANGE_4";
  static constexpr char KEY_NOTIFICATION_LOCAL_WAR_START[] = "KEY_NOTIFICATION_LOCAL_WAR_START";
  static constexpr char KEY_NOTIFICATION_LOCAL_WAR_END[] = "KEY_NOTIFICATION_LOCAL_WAR_END";

  /// One time of day at which the player may be reminded, with its switch.
  struct LocalSetting {
    int index = 0;  // in its list
    std::string key;
    bool enabled = true;
    std::string time;  // "13:00:00", on the device's clock
    std::string message;

    LocalSetting(int index, std::string key, std::string time, bool enabled);
    /// Under which the switch is stored.
    std::string Key() const { return key + std::to_string(index); }
    const std::string& Message() const { return message; }
    /// Takes the stored switch, if there is one.
    void Setup();
    bool IsAll() const { return key == KEY_NOTIFICATION_LOCAL_ALL; }
    bool IsEnabled() const { return enabled; }
    void SetEnabled(bool value) { enabled = value; }
    std::string EnabledToString() const { return enabled ? "True" : "False"; }
    /// "13:00"
    std::string ConvertTime() const;
    std::string ConvertMessage() const;
    /// That time in so many days, in UTC seconds.
    int64_t GetTodayUnixTimeAddDays(int addDay) const;
  };

  void OnCreate() override;
  /// The program has gone to the background or come back.
  void OnPause(bool paused);
  void OnQuit() { RegisterNotification(); }

  /// With the switches as they are stored now.
  std::vector<LocalSetting>& GetLocalSetting(NotificateType type);
  std::vector<LocalSetting>& GetLocalSettingList(NotificateType type);
  LocalSetting& GetAllLocalSetting() { return allLocalSetting; }
  void SaveLocalSetting(const LocalSetting& ls);

  /// Cancels all reminders and schedules those of the next days.
  void RegisterNotification();
  void RegisterLocalAll();
  void RegisterLocal(NotificateType type);
  /// A time that is past is left out.
  void RegisterNotification(NotificateType pushType, const std::string& message, int64_t notifyTime);
  void UnRegisterAll();
  static int GetPushStartId(NotificateType type) { return static_cast<int>(type) * 100; }

  /// Keeps the token that the push service gives this device; the home screen sends it to the server.
  void SetRemoteNotification();

  /// The master switch.
  LocalSetting allLocalSetting{0, KEY_NOTIFICATION_LOCAL_ALL, "00:00:00", true};

 private:
  static constexpr int kTypes = static_cast<int>(NotificateType::Num);
  static constexpr int localMaxAddDay = 7;   // today included
  static constexpr int resiterSameNum = 64;  // sic: ids kept for each type

  std::array<std::vector<LocalSetting>, kTypes> m_Settings;
  std::array<int, kTypes> registIdCount{};
  bool m_IsInit = false;
  uint32_t m_TokenListener = 0;
};

}  // namespace Tessmoor::Rix
