// One player's whole life: calm, and with every call failing in every way.
#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <filesystem>

#include "engine/Files.h"
#include "engine/drive/Driver.h"
#include "localserver/Server.h"
#include "tests/life/Shaken.h"

namespace Tessmoor::Rix {
namespace {

namespace fs = std::filesystem;
using Paths = std::set<std::string>;

TEST(LifeTest, FromAnEmptyFolderToASecondDevice) {
  Life life;
  for (const Life::Chapter& chapter : Life::Chapters()) {
    SCOPED_TRACE(chapter.name);
    life.Play(chapter);
    if (chapter.isLastOfSitting) life.ComeBack();
  }
}

/// The calm life, chapter by chapter: where each leaves the world, and what it has called. It is kept beside the
/// program, for all tests of one build, and written as far as one of them needs it.
class Diary {
 public:
  explicit Diary(size_t last) {
    fs::create_directories(m_Folder);
    const int lock = ::open(m_Folder.c_str(), O_RDONLY | O_CLOEXEC);  // other test programs use it too
    const Guard unlock([lock] { ::close(lock); });
    ::flock(lock, LOCK_EX);
    for (size_t chapter = 0; chapter <= last; ++chapter) {
      if (Files::ReadIfThere(Page(chapter, "build")) == Build()) continue;
      if (Files::ReadIfThere(Page(chapter, "failed")) == Build()) Fail(chapter);
      try {
        Write(chapter);
      } catch (...) {
        Files::Write(Page(chapter, "failed"), Build());  // else each test would play up to here again
        throw;
      }
    }
  }

  /// At home, right before the chapter.
  void Resume(Life& life, size_t chapter) const {
    if (chapter == 0) return;
    life.Words().Do("resume \"" + Page(chapter - 1, "world") + "\"");
    life.GoHome();
    life.called.clear();
  }
  std::string FortuneAfter(size_t chapter) const { return Files::Read(Page(chapter, "fortune")); }
  /// Those that no chapter before it has made.
  Paths NewCalls(size_t chapter) const {
    Paths calls = Calls(chapter);
    for (size_t earlier = 0; earlier < chapter; ++earlier) {
      for (const std::string& path : Calls(earlier)) calls.erase(path);
    }
    return calls;
  }

 private:
  static fs::path Program() { return fs::read_symlink("/proc/self/exe"); }
  static std::string Build() {
    auto newest = fs::last_write_time(Program());
    for (const auto& file : fs::recursive_directory_iterator(LocalServer::SampleFolder())) {
      newest = std::max(newest, file.last_write_time());
    }
    return std::to_string(newest.time_since_epoch().count());
  }
  std::string Page(size_t chapter, const char* kind) const {
    return m_Folder / (Life::Chapters()[chapter].name + std::string(".") + kind);
  }
  Paths Calls(size_t chapter) const {
    std::istringstream text(Files::Read(Page(chapter, "calls")));
    return {std::istream_iterator<std::string>(text), {}};
  }
  [[noreturn]] static void Fail(size_t chapter) {
    throw std::runtime_error("the calm life fails in " + std::string(Life::Chapters()[chapter].name) +
                             ": LifeTest.FromAnEmptyFolderToASecondDevice shows how");
  }
  void Write(size_t chapter) const {
    Life life;
    Resume(life, chapter);
    life.Play(Life::Chapters()[chapter]);
    life.Words().Do("keep \"" + Page(chapter, "world") + "\"");
    std::string calls;
    for (const std::string& path : life.called) calls += path + "\n";
    Files::Write(Page(chapter, "calls"), calls);
    Files::Write(Page(chapter, "fortune"), life.Fortune());
    Files::Write(Page(chapter, "build"), Build());
  }

  const fs::path m_Folder = Program().parent_path() / "test-life";
};

size_t ChapterNamed(std::string_view name) {
  const auto chapters = Life::Chapters();
  return size_t(std::ranges::find(chapters, name, &Life::Chapter::name) - chapters.begin());
}

TEST(LifeTest, TheStoryCanBeFinishedOnAutomaticPlay) {
  const size_t last = ChapterNamed("FirstChapter");
  const Diary diary(last);
  Life life;
  diary.Resume(life, last + 1);
  life.Play({"SecondChapter", &Life::SecondChapter});
}

constexpr ShakenLife::Way kWays[] = {{"Dropped", "drop", false},
                                     {"Lost", "lost", true},
                                     {"Damaged", "damaged", true},
                                     {"Garbled", "hash", true},
                                     {"Refused", "refuse", false}};

/// A body that doesn't fit its digest ("Garbled") is always told of. One without a digest ("Damaged") shows its damage
/// only when it is read. These aren't: the call has succeeded, and the player goes on.
const Paths kUnread = {
    // All is in the headers.
    "signup", "login", "account/versionCheck",
    // The client knows what it has asked for.
    "player/set_notification_device_token", "firstFlow/updateUserName", "story/read",
    "quest/set_already_read_intermission", "questInfinity/done_liberate_animation", "questInfinity/done_liberate_story",
    "clan/done_liberate_animation", "unit/grow", "unit/release", "arms/equip", "arms/lvup", "party/set",
    "follow/follow", "account/addTessmoorId", "account/handover",
    // The player's record is fetched at every visit to home, and until then the old one serves.
    "account/register", "player/get_data"};

class ShakenLifeTest : public testing::TestWithParam<std::tuple<size_t, size_t>> {};

TEST_P(ShakenLifeTest, ThePlayerIsToldGoesOnAndOwnsTheSame) {
  const auto [number, wayNumber] = GetParam();
  const Life::Chapter& chapter = Life::Chapters()[number];
  const ShakenLife::Way& way = kWays[wayNumber];
  const Diary diary(number);
  Paths calls = diary.NewCalls(number);
  calls.insert(chapter.again.begin(), chapter.again.end());
  if (way.name == std::string("Garbled")) {  // the others end as when they are damaged
    std::erase_if(calls, [](const std::string& path) { return !kUnread.contains(path); });
    if (calls.empty()) return;
  }

  ShakenLife life;
  diary.Resume(life, number);
  life.Shake(way, calls, way.name == std::string("Damaged") ? kUnread : Paths());
  life.Play(chapter);
  EXPECT_EQ(life.toFail, Paths());
  EXPECT_EQ(Life::Difference(life.Fortune(), diary.FortuneAfter(number)), "");
}

INSTANTIATE_TEST_SUITE_P(Life, ShakenLifeTest,
                         testing::Combine(testing::Range<size_t>(0, Life::Chapters().size()),
                                          testing::Range<size_t>(0, std::size(kWays))),
                         [](const auto& test) {
                           return Life::Chapters()[std::get<0>(test.param)].name +
                                  std::string(kWays[std::get<1>(test.param)].name);
                         });

}  // namespace
}  // namespace Tessmoor::Rix
