// The local store: its stored bytes, what it forgives, and its background tasks.
#include <future>

#include "base/Hash.h"
#include "engine/Worker.h"
#include "net/Client.h"
#include "storage/UnixTime.h"

namespace Tessmoor::Rix {
namespace {

// Gives each test a store in a folder of its own, with a fixed device time, key and vector. The
// fixed key and vector are what make the expected bytes below repeatable, and the fixed time lets
// expiry be checked to the second. The component screen runs the store's tasks.
class StoreTest : public testing::Test {
 protected:
  struct Screen : Component {};
  StoreTest() { UnixTime::SetDeviceTime(1'600'000'000); }
  ~StoreTest() override { UnixTime::SetDeviceTime(std::nullopt); }
  static SaveDataManager& MakeStore() {
    ClientSettings settings;
    // The key has 32 characters and the vector 16. Another value for either changes the enciphered
    // bytes that the tests compare.
    settings.storeKey = "0123456789abcdefghijklmnopqrstuv";
    settings.storeVector = "ABCDEFGHIJKLMNOP";
    // The settings must be in place before the store is made and used.
    ClientSettings::Set(settings);
    return Node::Make("SaveDataManager").Add<SaveDataManager>();
  }
  bool Run(Task<> task) {
    const TaskHandle handle = screen.Start(std::move(task));
    // Steps frames until the task has ended. Ending isn't enough: a task that ended without being
    // done gives false.
    return StepUntil([&] { return handle.IsEnded(); }) && handle.IsDone();
  }
  /// Turns over one bit of the enciphered block.
  void Damage(const std::string& path) {
    std::string file = Files::Read(path);
    // The first four bytes hold the block's length, so index 5 is the second byte of the block
    // itself. The file must have at least six bytes.
    file[5] ^= 1;
    Files::Write(path, file);
  }

  // Members are built in this order and destroyed in reverse, so the folder is there before the
  // store and outlasts the world.
  TestFolder folder;
  World world;
  Screen& screen = Node::Make("Screen").Add<Screen>();
  SaveDataManager& store = MakeStore();
};

TEST_F(StoreTest, PreferenceValuesAreHexadecimalTextOfTheStoredForm) {
  store.Save("flag", true);
  // 32 hexadecimal digits are one block of 16 bytes. The same block stands in the binary file of
  // the same value further down.
  EXPECT_EQ(Preferences::GetText("flag"), "2c125f7d27b9d9212f99ca64138bab98");
  store.Save("account", Data::AuthData{"u", "p"});
  EXPECT_EQ(Preferences::GetText("account"), "95aec5ae0cc8875c84c2beb3090321d3");
  // Drops what is held in memory, so that the loads that follow read what was really written.
  Preferences::Reload();
  EXPECT_TRUE(store.Load<bool>("flag"));
  EXPECT_EQ(store.Load<Data::AuthData>("account")->pw, "p");
  EXPECT_FALSE(store.Load<Data::AuthData>("flag")) << "another type";
  EXPECT_EQ(store.Load<std::string>("Flag"), "") << "keys are exact";
  // The key held true before, so false shows that unreadable text gives the type's default and
  // doesn't throw.
  Preferences::SetText("flag", "no digits");
  EXPECT_FALSE(store.Load<bool>("flag"));
  store.Delete("account");
  EXPECT_FALSE(store.Load<Data::AuthData>("account"));
}

TEST_F(StoreTest, TheTemporaryStoreGivesCopiesAndForgetsWhatWasRead) {
  std::vector<int> list{1, 2};
  store.TmpSave("list", list);
  list.push_back(3);
  // With false the value stays in the store; without it, reading removes it. The 3 that was added
  // later is missing because TmpSave took a copy.
  EXPECT_EQ(store.TmpLoad<std::vector<int>>("list", false), (std::vector{1, 2}));
  EXPECT_TRUE(store.IsTmpSave("list"));
  // A read with the wrong type also removes the value, which is why the right type finds nothing
  // on the next line.
  EXPECT_EQ(store.TmpLoad<std::string>("list"), "") << "another type, and gone";
  EXPECT_TRUE(store.TmpLoad<std::vector<int>>("list").empty());
  // A literal is kept as a std::string and can be read back as one.
  store.TmpSave("text", "あ");
  EXPECT_EQ(store.TmpLoad<std::string>("text"), "あ");
}

TEST_F(StoreTest, ABinaryFileHasItsKnownBytes) {
  store.BinarySave("POLICY_DATA", true);
  const std::string path =
      Files::GetFolders().data + "/c80d9485a88d70f125f1379affb794586f46087ca683efb517ecef36ab89ae4d.dat";
  // 48 digits are 24 bytes: the length 16 with its lowest byte first, the 16 bytes of the block,
  // then the length 64 (hexadecimal 40) of the check text that fills the rest.
  EXPECT_EQ(Hash::ToHex(Files::Read(path)).substr(0, 48), "100000002c125f7d27b9d9212f99ca64138bab9840000000");
  EXPECT_EQ(Files::Read(path).substr(24), "ac463df417b0e5d040945faf9f8d8d9777ce2cb2fd3f5624a67e59bb8be750b9");
  EXPECT_TRUE(store.BinaryLoad<bool>("POLICY_DATA"));
  Damage(path);
  EXPECT_FALSE(store.BinaryLoad<bool>("POLICY_DATA"));
  // ExistBinary only asks for the file; the damage shows when it is loaded.
  EXPECT_TRUE(store.ExistBinary("POLICY_DATA"));
}

TEST_F(StoreTest, FilesWithWrongLengthsHoldNothing) {
  store.BinarySave("x", 7);
  store.BinaryCacheSave("x", 7);
  const std::string binary = store.GetBinaryFilePath("x"), cache = store.GetBinaryCacheFilePath("x");
  const std::string whole = Files::Read(cache);
  // 102 is 4 + 16 for the block, 4 + 64 for the check text and 4 + 10 for an expiry time of ten
  // digits.
  EXPECT_EQ(whole.size(), 102u);
  // In turn: nothing, less than a length, a length far beyond the end, a cut within the check
  // text, a cut within the third length, and a time with a letter among its digits. The last one
  // keeps the full size, 95 + 7 = 102, so only its content is wrong.
  for (const std::string& bytes : {std::string(), std::string("\1"), std::string("\xff\xff\xff\xff") + whole.substr(4),
                                   whole.substr(0, 50), whole.substr(0, 90), whole.substr(0, 95) + "a123456"}) {
    // A whole binary file has 88 bytes, so 60 always cuts it short, even where the cache file's
    // fault lies further back.
    Files::Write(binary, bytes.substr(0, 60));
    Files::Write(cache, bytes);
    EXPECT_EQ(store.BinaryLoad<int>("x"), 0);
    EXPECT_EQ(store.BinaryCacheLoad<int>("x"), 0);
    EXPECT_FALSE(store.ExistBinaryCache("x"));
  }
}

TEST_F(StoreTest, ACacheFileLivesToTheLastSecondOfItsTime) {
  store.BinaryCacheSave("image", std::vector<uint8_t>{200, 1}, 60);
  int64_t expiry = 0;
  // 1'600'000'000 + 60 is the last second in which the file is still good, and the callback is
  // given that same moment.
  UnixTime::SetDeviceTime(1'600'000'060);
  EXPECT_EQ(store.BinaryCacheLoad<std::vector<uint8_t>>("image", [&](int64_t time) { expiry = time; }).size(), 2u);
  EXPECT_EQ(expiry, 1'600'000'060);
  UnixTime::SetDeviceTime(1'600'000'061);
  // ExistBinaryCache doesn't look at the time. It is the load that finds the file expired and
  // deletes it.
  EXPECT_TRUE(store.ExistBinaryCache("image"));
  EXPECT_TRUE(store.BinaryCacheLoad<std::vector<uint8_t>>("image").empty());
  EXPECT_FALSE(store.ExistBinaryCache("image"));
}

TEST_F(StoreTest, DeletingAllLeavesFoldersOtherFilesAndTheAccount) {
  store.Save("AUTH_DATA", 1);
  store.BinarySave("a", 1);
  store.BinarySave("a", 1, "Assets");
  store.MovieSave("0.mp4", "film");
  store.BinaryCacheSave("a", 1);
  Files::Write(Files::GetFolders().cache + "/other", "x");
  store.BinaryDeleteAll();
  store.BinaryCacheDeleteAll();
  EXPECT_FALSE(store.ExistBinary("a") || store.ExistBinaryCache("a"));
  EXPECT_TRUE(store.ExistBinary("a", "Assets") && store.ExistMovie("0.mp4"));
  // Only "other" is left in the cache folder, as its name isn't one the store gives to its files.
  EXPECT_EQ(Files::List(Files::GetFolders().cache).size(), 1u);
  Preferences::Reload();
  EXPECT_EQ(store.Load<int>("AUTH_DATA"), 1);
}

TEST_F(StoreTest, NamesFromListsCantLeadElsewhere) {
  for (const char* name : {"", ".", "..", "../preferences", "a/b", "a\\b"}) {
    EXPECT_THROW(store.MovieSave(name, "x"), std::invalid_argument) << name;
    // The last argument, false, keeps the name readable in the path instead of replacing it with
    // digits, so a separator in it would count.
    EXPECT_THROW(store.BinarySave(name, 1, "Assets", true, false), std::invalid_argument) << name;
  }
  store.AssetBundleSave("chara_1", std::string(1000, 'x'), "Assets", true, false);
  EXPECT_TRUE(Files::Exists(Files::GetFolders().data + "/Assets/chara_1.dat"));
  // Bundles come back with the zeros that fill their last block: 1000 bytes need 63 blocks of 16,
  // which is 1008.
  EXPECT_EQ(store.AssetBundleLoad("chara_1", "Assets", false), std::string(1000, 'x') + std::string(8, '\0'));
  EXPECT_FALSE(store.AssetBundleLoad("chara_2", "Assets", false));
}

TEST_F(StoreTest, BackgroundTasksCallBackOnceInALaterFrame) {
  std::string log;
  auto note = [&](int value) { log += std::to_string(value) + " "; };
  screen.Start(store.BinaryLoadAsync<int>("x", note));
  // Nothing may be called back from within Start, not even for a missing file, whose value is then
  // the default 0.
  EXPECT_EQ(log, "");
  ASSERT_TRUE(StepUntil([&] { return log == "0 "; }));
  ASSERT_TRUE(Run(store.BinarySaveAsync("x", 7, "AppMasterData")));
  ASSERT_TRUE(Run(store.BinaryLoadAsync<int>("x", note, "AppMasterData")));
  ASSERT_TRUE(Run(store.ExistBinaryAsync("x", note, "AppMasterData")));
  ASSERT_TRUE(Run(store.BinaryDeleteDirectPathAsync(store.GetBinaryFilePath("x", "AppMasterData"), [&] { note(2); })));
  // Deleting a file that isn't there still calls back, so a caller that waits for it goes on.
  ASSERT_TRUE(Run(store.BinaryDeleteDirectPathAsync("/missing", [&] { note(3); })));
  ASSERT_TRUE(Run(store.ExistBinaryAsync("x", note, "AppMasterData")));
  EXPECT_EQ(log, "0 7 1 2 3 0 ");
  ASSERT_TRUE(Run(store.MovieSaveAsync("0.mp4", "film")));
  ASSERT_TRUE(Run(store.AssetBundleSaveAsync("b", "bundle", "Assets")));
  // Only six characters are compared because zeros follow them up to the block's 16 bytes.
  ASSERT_TRUE(Run(store.AssetBundleLoadAsync("b", [&](auto bytes) { log = bytes->substr(0, 6); }, "Assets")));
  EXPECT_EQ(log, "bundle");
  store.BinarySave("top", 1);
  ASSERT_TRUE(Run(store.BinaryDeleteAllAsync()));
  EXPECT_FALSE(store.ExistBinary("top"));
  EXPECT_TRUE(store.ExistMovie("0.mp4") && store.ExistBinary("b", "Assets"));
}

TEST_F(StoreTest, WhatAFullDiskDoesNotTakeCountsAsStoredAndGetsThereLater) {
  store.BinarySave("old", 1);
  store.BinarySave("gone", 1);
  // Reading still works, while writing and deleting fail.
  const Files::Trouble full = [](const std::string&, Files::Access access) {
    if (access != Files::Access::Read) throw std::runtime_error("no room");
  };
  Files::SetTrouble(&full);
  // Files is only given a pointer to full. This guard is declared after it and so clears the
  // pointer before full is destroyed.
  const Guard end([] { Files::SetTrouble(nullptr); });
  EXPECT_FALSE(store.HasLost());
  store.Save("preference", 2);
  store.BinarySave("old", 2);
  store.BinaryDelete("gone");
  store.BinaryCacheSave("image", 2, 60);
  ASSERT_TRUE(Run(store.BinarySaveAsync("new", 2, "Assets")));
  const auto expectAll = [&] {
    EXPECT_EQ(store.Load<int>("preference"), 2);
    EXPECT_EQ(store.BinaryLoad<int>("old"), 2);
    EXPECT_FALSE(store.ExistBinary("gone"));
    EXPECT_EQ(store.BinaryCacheLoad<int>("image"), 2);
    EXPECT_EQ(store.BinaryLoad<int>("new", "Assets"), 2);
    // The deleted file isn't listed although it still lies on the disk, and the one in Assets
    // isn't either, as the list is of the top folder.
    EXPECT_EQ(store.GetBinaryFilePaths(), std::vector{store.GetBinaryFilePath("old")});
  };
  expectAll();
  EXPECT_TRUE(store.HasLost());

  Files::SetTrouble(nullptr);
  // Each later save takes along what has been waiting; after one preference and one cache file
  // nothing is lost any more.
  store.Save("next", 1);
  store.BinaryCacheSave("next", 1);
  EXPECT_FALSE(store.HasLost());
  Preferences::Reload();
  // Asks the disk itself, since the store would also answer from memory.
  for (const std::string& path : {store.GetBinaryFilePath("new", "Assets"), store.GetBinaryCacheFilePath("image")}) {
    EXPECT_TRUE(Files::Exists(path));
  }
  expectAll();
}

TEST_F(StoreTest, WhatWaitsInTheBackgroundDoesNotReplaceANewerValue) {
  const Files::Trouble full = [](const std::string&, Files::Access access) {
    if (access == Files::Access::Write) throw std::runtime_error("no room");
  };
  const Guard end([] { Files::SetTrouble(nullptr); });
  for (const bool isFull : {false, true}) {
    store.BinarySave("z", 1);
    std::promise<void> gate;
    // This job blocks the worker, so the three tasks queued after it can't run before the newer
    // calls have been made. A shared future is used because it can be copied along with the job.
    Engine::Detail::AddWork([opened = gate.get_future().share()] { opened.wait(); });
    const TaskHandle old = screen.Start(store.BinarySaveAsync("x", 1));
    const TaskHandle gone = screen.Start(store.BinarySaveAsync("y", 1));
    const TaskHandle deleted = screen.Start(store.BinaryDeleteAsync("z"));
    store.BinarySave("x", 2);
    store.BinaryDelete("y");
    store.BinarySave("z", 2);
    // Set only now, so that the newer calls still find room and just the late tasks meet the full
    // disk.
    Files::SetTrouble(isFull ? &full : nullptr);
    gate.set_value();
    ASSERT_TRUE(StepUntil([&] { return old.IsEnded() && gone.IsEnded() && deleted.IsEnded(); }));
    EXPECT_EQ(store.BinaryLoad<int>("x"), 2) << isFull;
    EXPECT_FALSE(store.ExistBinary("y")) << isFull;
    EXPECT_EQ(store.BinaryLoad<int>("z"), 2) << isFull;
  }
}

TEST_F(StoreTest, ASlowDiskHoldsUpOnlyTheFileThatItWrites) {
  std::promise<void> begun, gate;
  std::atomic<bool> isWriting = true;
  // Runs on the thread that writes, so isWriting is atomic. It can let the file through only once,
  // because a promise can't be set twice.
  const Files::Trouble slow = [&, path = store.GetBinaryFilePath("slow")](const std::string& file, Files::Access) {
    if (file != path) return;
    begun.set_value();
    // The wait is limited: if the save of "x" were held up by this one, it would go on after three
    // seconds with isWriting false, and the test would fail instead of hanging.
    gate.get_future().wait_for(std::chrono::seconds(3));
    isWriting = false;
  };
  Files::SetTrouble(&slow);
  const Guard end([] { Files::SetTrouble(nullptr); });
  const TaskHandle task = screen.Start(store.BinarySaveAsync("slow", 1));
  begun.get_future().wait();
  store.BinarySave("x", 2);
  const TaskHandle next = screen.Start(store.BinarySaveAsync("slow", 3));
  EXPECT_TRUE(isWriting);
  // Must come before the gate opens, or the second save of the same file would run into the used
  // promises.
  Files::SetTrouble(nullptr);
  gate.set_value();
  ASSERT_TRUE(StepUntil([&] { return task.IsEnded() && next.IsEnded(); }));
  EXPECT_EQ(store.BinaryLoad<int>("x"), 2);
  EXPECT_EQ(store.BinaryLoad<int>("slow"), 3);
}

TEST_F(StoreTest, TheSweepDeletesExpiredCacheFilesOnly) {
  // With -1 the time is up before the file is written; 0 ends in the current second, which still
  // counts as good.
  store.BinaryCacheSave("old", 1, -1);
  store.BinaryCacheSave("new", 1, 0);
  ASSERT_TRUE(Run(store.BinaryCacheTimeOverDeleteAllAsync()));
  EXPECT_FALSE(store.ExistBinaryCache("old"));
  EXPECT_TRUE(store.ExistBinaryCache("new"));
}

}  // namespace
}  // namespace Tessmoor::Rix
