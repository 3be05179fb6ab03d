/*
 * Checks the services around the game through the records and settings they offer to tests:
 * addresses opened, clipboard, notifications, permissions and advertising calls. Their state is
 * static and outlasts a test, so several tests empty or reset it before or after their work. Where
 * a service needs time, the test steps the world or the service until the result is there.
 * Notifications are the exception to mere records: they start a real process, for which a script
 * stands in.
 */
#include <sys/stat.h>
#include <sys/wait.h>

#include "engine/Files.h"
#include "engine/Notifications.h"
#include "engine/platform/Advertising.h"
#include "engine/platform/Device.h"
#include "engine/platform/Permissions.h"
#include "net/Client.h"

namespace Engine {
namespace {

TEST(PlatformTest, OpensOnlyAddressesOfTheWebAndOfMail) {
  Device::TakeOpened();
  for (const char* address :
       {"https://example.com/a?b=$(c)", "HTTP://example.com", "mailto:a@example.com?subject=%E3"}) {
    Device::OpenAddress(address);
    // The address must arrive unchanged, with "$(c)" neither expanded nor escaped. Letter case in
    // the scheme doesn't matter.
    EXPECT_THAT(Device::TakeOpened(), testing::ElementsAre(address));
  }
  // Besides other schemes, a space or line break anywhere is enough for refusal, even in an
  // otherwise good web address.
  for (const char* address : {"", "file:///etc/hostname", "javascript:1", "example.com", "--help", "https://a b",
                              " http://a", "http://a\nb"}) {
    Device::OpenAddress(address);
    EXPECT_THAT(Device::TakeOpened(), testing::IsEmpty()) << address;
  }
}

TEST(PlatformTest, DescribesTheDeviceAndKeepsItsClipboard) {
  EXPECT_NE(Device::Model(), "");
  EXPECT_NE(Device::System(), "");
  Device::SetClipboard("冒険者 0012345678");
  EXPECT_EQ(Device::GetClipboard(), "冒険者 0012345678");
}

TEST(PlatformTest, ASlowDesktopDoesNotHoldUpTheGame) {
  const World world;
  const Tessmoor::Rix::TestFolder folder;
  const std::string tool = folder.path + "/notify-send", shown = folder.path + "/shown";
  Files::Write(tool, "#!/bin/sh\nsleep 1\necho \"$2\" > \"" + shown + "\"\n");
  ::chmod(tool.c_str(), 0700);
  // Copied into a string, because setenv may invalidate the pointer that getenv returned.
  const std::string path = std::getenv("PATH");
  ::setenv("PATH", (folder.path + ":" + path).c_str(), 1);
  const Guard end([&] { ::setenv("PATH", path.c_str(), 1); });
  Notifications::Register(1, {10, "", "冒険者ギルド", ""});
  Notifications::Step(10);
  // The script needs a second, so a file already present here would mean that Step had waited for
  // it.
  EXPECT_FALSE(Files::Exists(shown));
  EXPECT_TRUE(Tessmoor::Rix::StepUntil([&] { return Files::Exists(shown); }));
  // With WNOHANG the call gives 0 while a child still runs and -1 once no child is left.
  EXPECT_TRUE(Tessmoor::Rix::StepUntil([] { return Notifications::Step(10), ::waitpid(-1, nullptr, WNOHANG) < 0; }))
      << "it is collected";
}

// The answer stays empty until the question is answered. The settings are opened just for
// NeverAskAgain, so isBack tells that this path ran to its end.
class Asker : public Component {
 public:
  Task<> Ask() {
    answer = co_await Permissions::Ask("storage");
    if (answer != Permissions::Answer::NeverAskAgain) co_return;
    co_await Permissions::OpenSettings();
    isBack = true;
  }
  std::optional<Permissions::Answer> answer;
  bool isBack = false;
};

TEST(PlatformTest, PermissionsAreAskedForAndChangedInTheSettings) {
  World world;
  Asker& asker = Node::Make("Logo").Add<Asker>();
  EXPECT_TRUE(Permissions::IsGranted("storage"));
  for (const auto answer :
       {Permissions::Answer::Refused, Permissions::Answer::NeverAskAgain, Permissions::Answer::Granted}) {
    Permissions::Set("storage", false, answer);
    Permissions::SetAfterSettings("storage", true);
    asker.answer.reset();
    asker.Start(asker.Ask());
    EXPECT_FALSE(asker.answer);
    for (int i = 0; i < 3; ++i) world.Step(0.1);
    EXPECT_EQ(asker.answer, answer);
    // NeverAskAgain also ends as granted, because the asker then goes to the settings, which were
    // prepared to switch the permission on.
    EXPECT_EQ(Permissions::IsGranted("storage"), answer != Permissions::Answer::Refused);
  }
  EXPECT_TRUE(asker.isBack);
  Permissions::Reset();
}

TEST(PlatformTest, AdvertisingWritesDownItsCallsButNoSecrets) {
  Advertising::Reset(false);
  const Advertising::Settings settings{6493, "key", "salt"};
  Advertising::Activate(settings);
  Advertising::Activate(settings);
  EXPECT_FALSE(Advertising::IsConversionComplete());
  Advertising::TrackInstall("uuid", "");
  Advertising::SendEvent("LEVEL_10", 11456, "uuid");
  // Two activations leave a single entry, and neither the key nor the salt appears in it.
  EXPECT_THAT(Advertising::TakeCalls(),
              testing::ElementsAre("activate 6493 secure", "install uuid ", "event LEVEL_10 11456 uuid"));
  Advertising::Reset();
}

}  // namespace
}  // namespace Engine
