// Whole files, preferences and work in the background.
#include "engine/Files.h"

#include <signal.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <filesystem>

#include "engine/Preferences.h"
#include "engine/Worker.h"
#include "net/Client.h"

namespace Engine {
namespace {

using Tessmoor::Rix::StepUntil;
using Tessmoor::Rix::TestFolder;

// Checks what must survive on disk and across threads: whole files, the log, preferences and work
// done beside the frames. Nearly all tests start with a TestFolder and then work below the folders
// that Files reports. Several change state that belongs to the whole process, such as limits,
// environment variables, the open log or the trouble hook, and a Guard puts it back even when a
// check fails. A restart is imitated by Flush and Reload for preferences, and by opening the log
// again.
TEST(FilesTest, AFileIsReplacedWholeAndMissingOnesAreNoErrorWhereTheyNeedntBe) {
  TestFolder folder;
  const std::string data = Files::GetFolders().data;
  EXPECT_TRUE(Files::List(data + "/none").empty());
  const std::string path = data + "/a";
  Files::Write(path, "a long first text");
  // The length is given so that the zero byte counts as content. The text is also shorter than the
  // first, so any rest of the old file would show.
  Files::Write(path, std::string_view("b\0c", 3));
  EXPECT_EQ(Files::Read(path), std::string("b\0c", 3));
  EXPECT_EQ(Files::List(data), std::vector{path}) << "nothing else is left there";
  Files::MakeFolder(data + "/sub");
  // The new folder isn't counted: List names files alone.
  EXPECT_EQ(Files::List(data).size(), 1u);
  // Here path is a file, so nothing can be made below it.
  EXPECT_THROW(Files::Write(path + "/a", "x"), std::runtime_error);
  Files::Delete(path);
  Files::Delete(path);
  EXPECT_FALSE(Files::Exists(path));
  EXPECT_THROW(Files::Read(path), std::runtime_error);
  EXPECT_GT(Files::FreeSpace(), 0u);
}

TEST(FilesTest, AFolderThatIsGoneIsMadeAgain) {
  TestFolder folder;
  const std::string cache = Files::GetFolders().cache;
  std::filesystem::remove_all(cache);
  EXPECT_GT(Files::FreeSpace(), 0u);
  // Removed once more, so that Write starts without the folder whatever FreeSpace did.
  std::filesystem::remove_all(cache);
  Files::Write(cache + "/pictures/a", "x", true);
  EXPECT_EQ(Files::Read(cache + "/pictures/a"), "x");
}

TEST(FilesTest, AKillInTheMiddleOfAWriteLeavesNothingForLong) {
  TestFolder folder;
  const std::string data = Files::GetFolders().data;
  Files::MakeFolder(data + "/below");
  // The limit and the signal are set in a child process, so the death by signal leaves the test
  // program running. Should the write succeed, the child leaves by _exit and doesn't go on with
  // the tests as a second copy.
  const pid_t child = ::fork();
  if (child == 0) {
    const rlimit limit{1000, 1000};
    ::setrlimit(RLIMIT_FSIZE, &limit);
    ::signal(SIGXFSZ, SIG_DFL);  // ends the program when the file grows too long
    Files::Write(data + "/below/a", std::string(5000, 'a'));
    ::_exit(0);
  }
  int status = 0;
  ::waitpid(child, &status, 0);
  ASSERT_TRUE(WIFSIGNALED(status));
  // The write broke off after 1000 of 5000 bytes and left one file behind. Sweep with false leaves
  // it there, while the plain call removes it, in folders below as well.
  ASSERT_EQ(Files::List(data + "/below").size(), 1u);
  Files::Sweep(data, false);
  EXPECT_EQ(Files::List(data + "/below").size(), 1u);
  Files::Sweep(data);
  EXPECT_TRUE(Files::List(data + "/below").empty());
}

TEST(FilesTest, AFileBeyondTheUsersLimitIsAnErrorOfWriting) {
  TestFolder folder;
  rlimit before;
  ::getrlimit(RLIMIT_FSIZE, &before);
  // Just the soft limit is lowered. The hard one stays, since a process without privileges could
  // not raise it again.
  const rlimit limit{1000, before.rlim_max};
  ::setrlimit(RLIMIT_FSIZE, &limit);
  const Guard end([&] { ::setrlimit(RLIMIT_FSIZE, &before); });
  // By default the system ends a program that passes this limit. The error arrives here only while
  // SIGXFSZ is not left to that default, which the child in the test above restores for itself.
  EXPECT_THROW(Files::Write(folder.path + "/a", std::string(5000, 'a')), std::runtime_error);
  EXPECT_FALSE(Files::Exists(folder.path + "/a"));
}

TEST(FilesTest, AnEmptyHomeIsNone) {
  // getenv gives null for a variable that isn't set, and a string must not be made from null.
  const std::string home = std::getenv("HOME") ? std::getenv("HOME") : "";
  const std::string data = std::getenv("XDG_DATA_HOME") ? std::getenv("XDG_DATA_HOME") : "";
  ::setenv("HOME", "", 1), ::unsetenv("XDG_DATA_HOME");
  const Guard end([&] {
    ::setenv("HOME", home.c_str(), 1);
    if (!data.empty()) ::setenv("XDG_DATA_HOME", data.c_str(), 1);
  });
  EXPECT_EQ(Files::Folders::OfUser("game").own, "./.local/share/game");
}

TEST(LogTest, TheLastRunsLogStaysAndEachLineIsThereAtOnce) {
  TestFolder folder;
  // Declared after folder and so run before it: the log is closed before its folder goes.
  const Guard end([] { Log::Open(""); });
  const std::string path = folder.path + "/client.log";
  // Opening moves the log of the last run aside, over any older one. After three runs "third" is
  // in the log, "second" in the old one, and "first" is gone.
  for (const char* line : {"first", "second", "third"}) {
    Log::Open(path);
    Log::Info(line);
    EXPECT_THAT(Files::Read(path), testing::EndsWith(std::string(line) + "\n"));
  }
  EXPECT_THAT(Files::Read(folder.path + "/client.old.log"), testing::EndsWith("second\n"));
}

TEST(PreferencesTest, ValuesKeepTheirKindAcrossARestartAndOtherKindsGiveTheDefault) {
  TestFolder folder;
  // An empty text is a value and must not be mistaken for a missing one, which would give
  // "standard" below.
  Preferences::SetText("text", "");
  Preferences::SetInt("number", 7);
  // A whole number on purpose: in the file it must still be told from an int, as the check with
  // GetInt shows.
  Preferences::SetReal("real", 1);
  Preferences::SetInt("gone", 1);
  Preferences::Delete("gone");
  Preferences::Flush();
  Preferences::Reload();
  EXPECT_TRUE(Preferences::Has("text"));
  EXPECT_FALSE(Preferences::Has("gone"));
  EXPECT_EQ(Preferences::GetText("text", "standard"), "");
  EXPECT_EQ(Preferences::GetInt("number"), 7);
  EXPECT_EQ(Preferences::GetReal("real"), 1);
  EXPECT_EQ(Preferences::GetText("number", "standard"), "standard");
  EXPECT_EQ(Preferences::GetInt("real", 5), 5);
  EXPECT_EQ(Preferences::GetReal("none", 0.5f), 0.5f);
}

TEST(PreferencesTest, ADamagedFileIsKeptAside) {
  TestFolder folder;
  const std::string path = Files::GetFolders().own + "/preferences.json";
  Files::Write(path, "{\"account\":");
  EXPECT_EQ(Preferences::GetInt("x", 3), 3);
  Preferences::SetInt("x", 4);
  Preferences::Flush();
  EXPECT_EQ(Files::Read(path + ".damaged"), "{\"account\":");
  Log::Taken();
}

TEST(PreferencesTest, NothingIsWrittenOverAFileThatCouldNotBeRead) {
  TestFolder folder;
  Preferences::SetReal("volume", 0.3f);
  Preferences::Flush();
  // Forgets what is in memory, so that the next Get has to read the file.
  Preferences::Reload();
  bool isBroken = true;
  const Files::Trouble trouble = [&](const std::string&, Files::Access access) {
    if (isBroken && access == Files::Access::Read) throw std::runtime_error("no file can be read");
  };
  // The hook is handed over by address. The guard is declared after trouble and therefore takes it
  // back before trouble is gone.
  Files::SetTrouble(&trouble);
  const Guard end([] { Files::SetTrouble(nullptr); });
  EXPECT_EQ(Preferences::GetReal("volume", 1), 1);
  // This is the very default that the failed read just gave, while "new" is a value of its own.
  // Once the file can be read, volume is 0.3 again and "new" is still waiting to be written.
  Preferences::SetReal("volume", 1);
  Preferences::SetInt("new", 7);
  EXPECT_THROW(Preferences::Flush(), std::runtime_error);
  isBroken = false;
  EXPECT_FLOAT_EQ(Preferences::GetReal("volume"), 0.3f) << "the player's choice, not what stood in for it";
  Preferences::Flush();
  Preferences::Reload();
  EXPECT_EQ(Preferences::GetInt("new"), 7);
  Log::Taken();
}

TEST(FilesTest, AFolderServesOneProgramAtATime) {
  TestFolder folder;
  EXPECT_TRUE(Files::Lock(folder.path + "/lock"));
  EXPECT_FALSE(Files::Lock(folder.path + "/lock"));
  EXPECT_TRUE(Files::Lock(folder.path + "/none/lock")) << "where nothing can be written nothing is at stake";
}

// Its tasks write what they reach into log, so a test can see how far each one came.
struct Owner : Component {
  std::string log;
  Task<> Work(std::string path) {
    log += co_await OnWorker([path] { return Files::Read(path); });
  }
  Task<> Save(std::string path) {
    // The path is captured as a copy because the work can still run when the task that asked for
    // it has ended. The 20 milliseconds give the test time to switch the owner off first.
    co_await OnWorker([path] {
      std::this_thread::sleep_for(std::chrono::milliseconds(20));
      Files::Write(path, "saved");
    });
    log += "never";
  }
  Task<> Follow(TaskHandle handle) {
    co_await Ended(handle);
    log += handle.IsDone() ? "done" : "failed";
  }
};

TEST(WorkerTest, ResultsComeInALaterFrameAndErrorsEndOnlyTheTask) {
  TestFolder folder;
  World world;
  Owner& owner = Node::Make("Owner").Add<Owner>();
  Files::Write(folder.path + "/a", "text");
  owner.Start(owner.Work(folder.path + "/a"));
  // The worker has time to finish, but no frame has run, so the result must not have reached the
  // task yet.
  std::this_thread::sleep_for(std::chrono::milliseconds(10));
  EXPECT_EQ(owner.log, "");
  ASSERT_TRUE(StepUntil([&] { return owner.log == "text"; }));
  Log::Taken();
  owner.Start(owner.Follow(owner.Start(owner.Work(folder.path + "/missing"))));
  ASSERT_TRUE(StepUntil([&] { return owner.log == "textfailed"; }));
  EXPECT_THAT(Log::Taken(), testing::HasSubstr("can't open"));
}

TEST(WorkerTest, WorkOutlivesItsOwnerAndItsTaskDoesNot) {
  TestFolder folder;
  World world;
  Owner& owner = Node::Make("Owner").Add<Owner>();
  const std::string path = folder.path + "/a";
  owner.Start(owner.Save(path));
  // Switching the owner off ends its task. The file still appears, and "never" must not reach the
  // log.
  owner.SetActive(false);
  ASSERT_TRUE(StepUntil([&] { return Files::Exists(path); }));
  EXPECT_EQ(owner.log, "");
}

}  // namespace
}  // namespace Engine
