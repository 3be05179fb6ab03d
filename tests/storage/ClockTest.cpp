// The server's clock, reminders that hang on the device's, and the settings that are kept beside them.
#include <ctime>

#include "engine/App.h"
#include "engine/Notifications.h"
#include "engine/Push.h"
#include "media/SoundManager.h"
#include "net/Client.h"
#include "storage/GameSettingManager.h"
#include "storage/NotificationManager.h"
#include "storage/UnixTime.h"

namespace Tessmoor::Rix {
namespace {

// Parse fills a missing time or missing seconds with zero and drops a fraction of a second. A text
// with a zone is turned into UTC+9: 20:00 on 31 December with Z becomes 05:00 on 1 January, while
// +09:00 changes nothing. A day that isn't in the calendar, hour 24, an hour without minutes and
// leftover characters are refused.
TEST(DateTimeTest, ReadsTheUsualFormsAndRefusesOthers) {
  struct Case {
    const char* text;
    const char* read;  // empty: refused
  } cases[] = {{"2021-03-04 05:06:07", "2021/03/04 05:06:07"},
               {"2021/3/4 5:06", "2021/03/04 05:06:00"},
               {" 2021-03-04 ", "2021/03/04 00:00:00"},
               {"2021-03-04T05:06:07.25", "2021/03/04 05:06:07"},
               {"2021-12-31T20:00:00Z", "2022/01/01 05:00:00"},
               {"2021-03-04T05:06:07+09:00", "2021/03/04 05:06:07"},
               {"2020-02-29", "2020/02/29 00:00:00"},
               {"2021-02-29", ""},
               {"2021-03-04 24:00:00", ""},
               {"2021-03-04 05", ""},
               {"2021-03-04x", ""},
               {"", ""},
               {"never", ""}};
  for (const Case& c : cases) {
    const auto date = DateTime::Parse(c.text);
    // A refused text becomes the empty string here, so one comparison serves both outcomes.
    EXPECT_EQ(date ? date->Format() : "", c.read) << c.text;
  }
  EXPECT_EQ(DateTime(2021, 3, 4, 5, 6, 7).Format("M/d H:mm"), "3/4 5:06");
  EXPECT_EQ(DateTime(2021, 3, 4).DayOfWeek(), 4);
}

class ClockTest : public testing::Test {
 protected:
  static constexpr int64_t kNow = 1'614'834'000;  // 2021-03-04 14:00 at UTC+9
  // The member world is built before this body runs, so the clock is set in a world that can then
  // be stepped.
  ClockTest() { UnixTime::SetServerUnixTime(kNow); }
  World world;
};

TEST_F(ClockTest, GoesOnWithTheProgramAtAnyTimeScale) {
  world.SetTimeScale(0);
  world.Step(100);
  // The clock's number is already moved by nine hours, 9 * 3600 = 32400 s. The 100 s count in full
  // although the time scale is 0.
  EXPECT_EQ(UnixTime::NowServerUnixTime(), kNow + 32400 + 100);
  EXPECT_EQ(UnixTime::NowServerDateTime().Format(), "2021/03/04 14:01:40");
}

TEST_F(ClockTest, GoesOnWhileTheProgramIsInTheBackground) {
  // 0.99 s of frames and at least 20 ms of real sleep make 1.01 s, which reads as 1. The last 0.5
  // s brings it to about 1.51 and it still reads 1, so fractions are dropped, not rounded.
  world.Step(0.99);
  UnixTime::OnPause(true);
  std::this_thread::sleep_for(std::chrono::milliseconds(20));
  UnixTime::OnPause(false);
  EXPECT_EQ(UnixTime::GetElapsedTime(), 1);
  UnixTime::OnPause(true);
  world.Step(5);
  UnixTime::OnPause(false);
  EXPECT_EQ(UnixTime::GetElapsedTime(), 1) << "where frames go on there, their time doesn't count twice";
  UnixTime::OnPause(false);
  world.Step(0.5);
  EXPECT_EQ(UnixTime::GetElapsedTime(), 1);
}

TEST_F(ClockTest, TheDayChangesAtFive) {
  const int64_t five = 1'614'801'600;  // 2021-03-04 05:00
  UnixTime::SetServerUnixTime(five - 1);
  EXPECT_EQ(UnixTime::GetDateLineToday().Format(), "2021/03/04 05:00:00");
  // The clock now stands at 05:00:09, yet the time left is negative instead of nearly a day. The
  // date line doesn't move on as the clock runs; here it moves with the next SetServerUnixTime.
  world.Step(10);
  EXPECT_LT(UnixTime::GetRemainingDateLineToday(), TimeSpan(0));
  UnixTime::SetServerUnixTime(five);
  EXPECT_EQ(UnixTime::GetDateLineToday().Format(), "2021/03/05 05:00:00");
}

TEST_F(ClockTest, SaysHowLongAgoAndHowLongStill) {
  const DateTime now = UnixTime::NowServerDateTime();
  // A unit still holds at its upper limit: 3600 s is 60 minutes, and 3601 s is the first to count
  // as an hour. Values are rounded down.
  const std::pair<int64_t, const char*> ago[] = {{60, "60秒前"},    {61, "1分前"},          {3600, "60分前"},
                                                 {3601, "1時間前"}, {86400, "24時間前"},    {86401, "1日前"},
                                                 {604800, "7日前"}, {604801, "1週間以上前"}};
  for (auto [seconds, text] : ago) {
    EXPECT_EQ(UnixTime::DatetimeStringToShort((now - std::chrono::seconds(seconds)).Format()), text);
  }
  EXPECT_EQ(UnixTime::DatetimeStringToShort("?"), "－");
  // From one day on the text gives whole days plus one: 86400 s and 97200 s both hold one whole
  // day and read as 2. A moment that is past counts as zero.
  const std::pair<int64_t, const char*> still[] = {{86340, "あと23:59"}, {7500, "あと02:05"}, {86400, "あと2日"},
                                                   {97200, "あと2日"},   {0, "あと00:00"},    {-5, "あと00:00"}};
  for (auto [seconds, text] : still) {
    EXPECT_EQ(UnixTime::GetRemainingDateLineByDateTimeString(now + std::chrono::seconds(seconds)), text);
  }
  EXPECT_EQ(UnixTime::GetRemainingDateLineByDateTimeString("2021-03-04 14:00:09", "HH:mm:ss"), "あと00:00:09");
  // Unlike DatetimeStringToShort, which answers an unreadable text with a dash, this one throws.
  EXPECT_THROW(UnixTime::GetRemainingDateLineByDateTimeString("?"), std::invalid_argument);
  // The start belongs to the event and the end doesn't.
  EXPECT_TRUE(UnixTime::CheckEventDateTime(now, now + std::chrono::seconds(1)));
  EXPECT_FALSE(UnixTime::CheckEventDateTime(now - std::chrono::seconds(1), now));
}

class ReminderTest : public ClientTest {
 protected:
  ReminderTest() {
    ::setenv("TZ", "Asia/Tokyo", 1);
    ::tzset();
    // The zone and the clock are set before the manager is made, so it starts at midnight in
    // Japan.
    SetClock(0);
    Make<NotificationManager>();
  }
  ~ReminderTest() override {
    // Device time and time zone belong to the whole process; left as they are, they would reach
    // into later tests.
    UnixTime::SetDeviceTime(std::nullopt);
    ::unsetenv("TZ");
    ::tzset();
  }
  /// So many seconds after midnight of 2021-03-04 in Japan.
  static void SetClock(int64_t seconds) { UnixTime::SetDeviceTime(1'614'783'600 + seconds); }
  static std::array<int, 3> Counts() {
    std::array<int, 3> counts{};
    // The hundreds of a number tell its group: 206 counts in the third. A number from 300 on makes
    // at() throw.
    for (const auto& [id, entry] : Notifications::Pending()) ++counts.at(static_cast<size_t>(id / 100));
    return counts;
  }
};

TEST_F(ReminderTest, AWeekOfRemindersIsPendingWhileTheGameIsLeft) {
  NotificationManager& manager = *NotificationManager::Instance();
  manager.OnPause(true);
  // Seven days with two, three and one reminders a day give 14, 21 and 7.
  EXPECT_EQ(Counts(), (std::array{14, 21, 7}));
  const auto& first = Notifications::Pending().at(0);
  EXPECT_EQ(first.time, 1'614'783'600 + 9 * 3600);
  EXPECT_EQ(first.text, "冒険者ギルド開催中！");
  EXPECT_EQ(Notifications::Pending().at(206).text, "本日の無限戦争終了まであと1時間！");
  manager.OnPause(false);
  EXPECT_TRUE(Notifications::Pending().empty());

  SetClock(9 * 3600);  // this morning's is past: the evening's takes its number
  manager.OnPause(true);
  // It is exactly 9:00, so a reminder that is due this very second already counts as past. The
  // numbers close up, and 0 now belongs to 23:00.
  EXPECT_EQ(Counts(), (std::array{13, 21, 7}));
  EXPECT_EQ(Notifications::Pending().at(0).time, 1'614'783'600 + 23 * 3600);
}

TEST_F(ReminderTest, SwitchesAreStoredAndObeyed) {
  NotificationManager& manager = *NotificationManager::Instance();
  auto& exchange = manager.GetLocalSetting(NotificationManager::NotificateType::Exchange);
  EXPECT_EQ(exchange[1].ConvertTime(), "13:00");
  EXPECT_TRUE(manager.GetLocalSetting(NotificationManager::NotificateType::Num).empty());
  exchange[1].SetEnabled(false);
  manager.SaveLocalSetting(exchange[1]);
  EXPECT_EQ(Preferences::GetText("KEY_NOTIFICATION_LOCAL_EXCHANGE_21"), "False");
  manager.OnQuit();
  // One of the three daily exchange reminders is off: 21 - 7 = 14.
  EXPECT_EQ(Counts(), (std::array{14, 14, 7}));
  manager.GetAllLocalSetting().SetEnabled(false);
  // The general switch overrides those that are still on. The counts only reach zero if this call
  // also takes back what the first OnQuit left pending.
  manager.OnQuit();
  EXPECT_EQ(Counts(), (std::array{0, 0, 0}));
}

TEST_F(ReminderTest, ThePushServicesTokenIsKept) {
  NotificationManager::Instance()->SetRemoteNotification();
  Push::Token()("early");
  Push::SetAvailable(true);
  NotificationManager::Instance()->SetRemoteNotification();
  Push::Token()("token");
  EXPECT_EQ(SaveDataManager::Instance()->Load<std::string>("KEY_NOFIFICATION_DEVICE_TOKEN"), "token");
  // Availability is shared state too and is put back for later tests.
  Push::SetAvailable(false);
}

TEST_F(ClientTest, SettingsActAtOnceAndTheFrameRateAfterTwentySeconds) {
  Make<SoundManager>();
  Make<GameSettingManager>();
  EXPECT_EQ(Preferences::GetInt("INIT_SETTING"), 1);
  EXPECT_EQ(Preferences::GetReal("SE_VOLUME"), 1);
  EXPECT_FALSE(Preferences::Has("FPS"));
  GameSettingManager::Instance()->SetBgmVolume(0);
  Preferences::Flush();

  StartClient();  // the first run ended early: there is no frame rate yet
  Make<SoundManager>();
  Make<GameSettingManager>();
  EXPECT_EQ(GameSettingManager::Instance()->BgmVolume(), 0);
  EXPECT_EQ(GameSettingManager::Instance()->SeVolume(), 1);
  // With no stored rate the manager answers High; 20.1 s of frames later the rate is in the
  // preferences as 60.
  EXPECT_EQ(GameSettingManager::Instance()->Fps(), GameSettingManager::FPS::High);
  world->Step(20.1);
  EXPECT_EQ(Preferences::GetInt("FPS"), 60);
}

}  // namespace
}  // namespace Tessmoor::Rix
