// From the asset host over the store into memory, and what goes wrong on the way.
#include <fstream>

#include "engine/Lockstep.h"
#include "tests/assets/Host.h"

namespace Tessmoor::Rix {
namespace {

using LocalServer::Fault;

// Sets up bundles of a single text each and reaches into the store to spoil their files. The crc
// passed to Text isn't computed from the text: it marks a version, and a test raises it when the
// content changes.
class AssetBundleTest : public AssetTest {
 protected:
  static Given Text(const std::string& name, uint32_t crc, const std::string& text) {
    return {name, crc, {{"Assets/" + name + ".txt", text}}};
  }
  static void Damage(const std::string& path) {
    // Opening for reading and writing keeps the content, where writing alone would empty the file.
    // Six bytes from position 20 are overwritten, so the length of a longer file stays the same
    // and only its content can give the damage away. A missing file fails to open and is told by
    // the assertion.
    std::ofstream file(path, std::ios::binary | std::ios::in | std::ios::out);
    file.seekp(20);
    file << "damage";
    ASSERT_TRUE(file.good()) << path;
  }
  std::string Stored(const std::string& key, bool hashed = false) {
    // A bundle lies under "Assets_" and its name, with a record beside it that ends in "_Dat". The
    // list of versions has a hashed file name instead.
    return SaveDataManager::Instance()->GetBinaryFilePath(key, "Assets", hashed);
  }
};

TEST_F(AssetBundleTest, ABundleIsFetchedOnceAndAgainWhenItHasChanged) {
  // Both bundles hold the same path in different case, and paths are compared without regard to
  // case. The order of the list therefore decides which text is found.
  Host({Text("fruit", 1, "apple"), {"other", 1, {{"Assets/Fruit.txt", "late"}, {"Assets/Tree.txt", "oak"}}}});
  EXPECT_EQ(Load("Assets/FRUIT.txt"), "apple") << "the first bundle with a path wins";
  EXPECT_EQ(Bundles().GetAssetBundleName("assets/TREE.txt"), "other");
  EXPECT_EQ(Load("Assets/Stone.txt"), "none");
  // Asking for the name of a bundle and for an unknown path has caused no transfer.
  EXPECT_EQ(Paths(), OnHost("fruit") + " ");

  StartAgain();
  EXPECT_EQ(Load("Assets/Fruit.txt"), "apple");
  // The fetch from before the new start is still counted, so 1 means that none has been added.
  EXPECT_EQ(Requests(), 1) << "list and bundle are on the device";

  Host({Text("fruit", 2, "pear")});
  EXPECT_EQ(Load("Assets/Fruit.txt"), "apple") << "loaded ones stay until they are given back";
  Bundles().UnloadAssetBundle();
  EXPECT_EQ(Load("Assets/Fruit.txt"), "pear");
  EXPECT_EQ(Requests(), 1);
}

TEST_F(AssetBundleTest, WhatIsDamagedCountsAsMissing) {
  Host({Text("fruit", 1, "apple")});
  // Only the first answer is spoiled. The second request brings the whole bundle, and the loader
  // notices nothing but the delay.
  server.Break({Fault::DamagedBody, 0, OnHost("fruit")});
  EXPECT_EQ(Load("Assets/Fruit.txt"), "apple") << "on its way";
  EXPECT_EQ(Requests(), 2);
  // Spoiling either the record or the bundle itself must lead to exactly one new fetch. The bundle
  // is given back each time, since a loaded one would hide the damage on the device.
  for (const std::string& path : {Stored("Assets_fruit_Dat"), Stored("Assets_fruit")}) {
    Damage(path);
    Bundles().UnloadAssetBundle();
    server.ForgetSeen();
    EXPECT_EQ(Load("Assets/Fruit.txt"), "apple") << path;
    EXPECT_EQ(Requests(), 1) << path;
  }
  Damage(Stored(SaveKeys::KEY_BINARY_ASSET_VERSION_DATA, true));
  ASSERT_TRUE(Run(Bundles().DownloadList()));
  EXPECT_EQ(Bundles().AssetBundleNum(), 1);
}

TEST_F(AssetBundleTest, AFailedDownloadIsTold) {
  Host({Text("fruit", 1, "apple")});
  // A transfer is tried three times when the connection drops: after two drops the third try
  // succeeds, after three the load fails. A 404 is final at once, so it costs a single request.
  const struct {
    Fault fault;
    int requests;
    std::string text;
  } cases[] = {
      {{Fault::Drop, 0, OnHost("fruit"), 2}, 3, "apple"},
      {{Fault::Drop, 0, OnHost("fruit"), 3}, 3, "none"},
      {{Fault::HttpStatus, 404, OnHost("fruit")}, 1, "none"},
  };
  for (const auto& [fault, requests, text] : cases) {
    SCOPED_TRACE(std::to_string(fault.kind) + " " + std::to_string(fault.times));
    server.ForgetSeen();
    server.Break(fault);
    EXPECT_EQ(Load("Assets/Fruit.txt"), text);
    EXPECT_EQ(Requests(), requests);
    EXPECT_EQ(Modal().IsShow(), text == "none");
    if (Modal().IsShow()) {
      EXPECT_THAT(ErrorText(), testing::HasSubstr("[C:A100000]"));
      EXPECT_EQ(ErrorButtons(), 1);
      Modal().Hide();
    }
    // Memory and store are both emptied, so that the next case has to download again and meets its
    // own fault.
    Bundles().UnloadAssetBundle();
    Bundles().DeleteAll();
  }

  // The host has no list for this version, which gives an error code different from that of a
  // missing bundle.
  AppManager::Instance()->SetResourceVersion("9");
  ASSERT_TRUE(Run(Bundles().DownloadList()));
  EXPECT_THAT(ErrorText(), testing::HasSubstr("[C:A100001]"));
  EXPECT_EQ(Load("Assets/Fruit.txt"), "none");
}

TEST_F(AssetBundleTest, AListThatNamesWhatTheHostHasNotIsFetchedAnew) {
  HostList({{"gone", 1, 1, {"assets/fruit.txt"}}});
  EXPECT_EQ(Load("Assets/Fruit.txt"), "none");
  Modal().Hide();
  const std::string bytes = Bundle::Pack("fruit", Text("fruit", 1, "apple").files);
  server.AddFile(OnHost("fruit"), bytes);
  // The right list appears under the same version, so the version gives no reason to fetch it
  // again. It is the failed download before it that must make the game drop its stored list.
  server.AddFile("assets/android/" + version + "/downloadList.dat",
                 Pack(std::vector<AssetBundleData>{{"fruit", 1, std::ssize(bytes), {"assets/fruit.txt"}}}));
  StartAgain();
  ASSERT_TRUE(Run(Bundles().DownloadList()));
  EXPECT_EQ(Load("Assets/Fruit.txt"), "apple");
}

TEST_F(AssetBundleTest, DeletingAllForgetsWhatAFullDiskHasNotTaken) {
  // Only writing fails, so the list can be received but not stored.
  const Files::Trouble full = [](const std::string&, Files::Access access) {
    if (access == Files::Access::Write) throw std::runtime_error("no room");
  };
  Files::SetTrouble(&full);
  // The trouble is registered by its address. This guard is declared after it and thus destroyed
  // first, so the pointer is withdrawn while its target still exists.
  const Guard end([] { Files::SetTrouble(nullptr); });
  Host({Text("fruit", 1, "apple")});
  const auto hasList = [] {
    return SaveDataManager::Instance()->ExistBinary(SaveKeys::KEY_BINARY_ASSET_VERSION_DATA, "Assets");
  };
  // The list counts as existing although the disk refused it, so deleting has to reach more than
  // the files.
  EXPECT_TRUE(hasList());
  ASSERT_TRUE(Run(Bundles().DeleteAllAsync()));
  EXPECT_FALSE(hasList());
}

TEST_F(AssetBundleTest, DeletingAllInTheBackgroundSparesWhatIsFetchedMeanwhile) {
  Host({Text("fruit", 1, "apple")});
  EXPECT_EQ(Load("Assets/Fruit.txt"), "apple");
  Host({Text("fruit", 2, "pear")});
  const std::string bytes = Bundle::Pack("fruit", Text("fruit", 2, "pear").files);
  // The deletion is started first and the new bundle is saved while it is under way. The deletion
  // may take only what was there when it began, or the fresh "pear" would be lost.
  const TaskHandle deletion = Bundles().Start(Bundles().DeleteAllAsync());
  const TaskHandle fetched = Bundles().Start(Bundles().SaveAssetBundle({"fruit", 2}, bytes));
  Lockstep::FinishWork();
  ASSERT_TRUE(StepUntil([&] { return deletion.IsDone() && fetched.IsDone(); }));
  // Giving the loaded "apple" back makes the next load read the store, and the count of 0 proves
  // that "pear" came from there.
  Bundles().UnloadAssetBundle();
  EXPECT_EQ(Load("Assets/Fruit.txt"), "pear");
  EXPECT_EQ(Requests(), 0);
}

TEST_F(AssetBundleTest, NamesNeverLeadOutOfTheStore) {
  Host({Text("deep/fruit", 1, "apple")});
  EXPECT_EQ(Load("Assets/deep/fruit.txt"), "apple");
  // The slash in the name is written as %2F, so the bundle stays a single file in the folder
  // instead of opening one below it.
  EXPECT_TRUE(Files::Exists(Stored("Assets_deep%2Ffruit")));
  version = "2";
  // A parent folder, a leading slash, a backslash, a line break and an empty name each make an
  // entry drop out of the list, which leaves 0 bundles.
  HostList(
      {{"../a", 1, 9, {"a"}}, {"/b", 1, 9, {"b"}}, {"c\\d", 1, 9, {"c"}}, {"d\n", 1, 9, {"d"}}, {"", 1, 9, {"e"}}});
  EXPECT_EQ(Bundles().AssetBundleNum(), 0);

  Host({{"films", 1, {{"Assets/Movie/..\\up.mp4.bytes", "up"}, {"Assets/Movie/7.mp4.bytes", "film"}}}});
  ASSERT_TRUE(Run(Bundles().CreateMovieFile()));
  EXPECT_THAT(Files::List(SaveDataManager::Instance()->GetMoviePath()),
              testing::ElementsAre(testing::HasSubstr("/Movies/7.mp4"), testing::HasSubstr("/Movies/7.mp4")))
      << "a movie with its record, and nothing else";
}

TEST_F(AssetBundleTest, LoadersOfOneBundleShareItAndADeadOneBlocksNobody) {
  Host({Text("fruit", 1, "apple")});
  std::shared_ptr<Bundle> first, second, lost;
  int calls = 0;
  // The first loader's screen is destroyed before its load has ended. The other two must neither
  // wait for it for ever nor start a transfer of their own, hence the single request.
  Screen& dying = Node::Make("Dying").Add<Screen>();
  dying.Start(LoadInto("Assets/Fruit.txt", lost, calls));
  Node::Destroy(&dying.GetNode());
  const TaskHandle one = screen->Start(LoadInto("Assets/Fruit.txt", first, calls));
  const TaskHandle two = screen->Start(LoadInto("Assets/Fruit.txt", second, calls));
  ASSERT_TRUE(StepUntil([&] { return one.IsDone() && two.IsDone(); }));
  EXPECT_TRUE(first);
  EXPECT_EQ(first, second);
  EXPECT_EQ(Requests(), 1);
  // Giving it back must not take it from the other.
  Bundles().UnloadAssetBundle(first);
  EXPECT_TRUE(second->Take<std::shared_ptr<TextAsset>>("Assets/Fruit.txt"));
}

TEST_F(AssetBundleTest, ABatchBringsTheDeviceUpToDate) {
  Host({Text("a", 1, "a"), Text("b", 1, "b"), Text("gone", 1, "gone")});
  const int64_t all = Get(Bundles().GetDownloadSize(false));
  // The unknown name adds nothing: the size is that of "b" alone, and only "b" is fetched.
  Bundles().SetFirstDownloadAssetBundleList({"b", "unknown"});
  const int64_t size = Get(Bundles().GetDownloadSize(true));
  EXPECT_TRUE(0 < size && size < all);
  EXPECT_TRUE(Get(Bundles().AllDownload(true)));
  EXPECT_EQ(Bundles().GetDownloadedSize(), size);
  EXPECT_EQ(Paths(), OnHost("b") + " ");
  EXPECT_TRUE(Get(Bundles().AllDownload(false)));
  EXPECT_EQ(Get(Bundles().GetDownloadSize(false)), 0);

  Host({Text("a", 1, "a"), Text("b", 2, "B")});
  EXPECT_TRUE(Get(Bundles().AllDownload(false)));
  EXPECT_EQ(Paths(), OnHost("b") + " ");
  // The batch also clears away what the new list no longer names, so both files of "gone" have
  // disappeared.
  std::vector<std::string> files = SaveDataManager::Instance()->GetBinaryFilePaths("Assets");
  EXPECT_THAT(files, testing::UnorderedElementsAre(Stored("Assets_a"), Stored("Assets_a_Dat"), Stored("Assets_b"),
                                                   Stored("Assets_b_Dat")));
}

TEST_F(AssetBundleTest, FourTransfersRunAtOnce) {
  for (int slow : {3, 4}) {
    std::vector<Given> bundles;
    // The version is taken from the round, 3 and then 4, so the second round has to download the
    // same five names again.
    for (int i = 1; i <= 5; ++i) bundles.push_back(Text(std::to_string(i), static_cast<uint32_t>(slow), "x"));
    Host(bundles);
    for (int i = 1; i <= slow; ++i) server.Break({Fault::Slow, 300, OnHost(std::to_string(i))});
    ASSERT_TRUE(Get(Bundles().AllDownload(false)));
    // With three slow transfers the fourth place is free, so bundle 4 overtakes them and is seen
    // first. With four slow ones every place is taken, and bundle 5 can't be first.
    const std::string quick = OnHost(std::to_string(slow + 1));
    EXPECT_EQ(server.Seen().front().path == quick, slow == 3) << "the next one waits for a place";
  }
}

TEST_F(AssetBundleTest, AFailedOrAbortedBatchLeavesNothingBehind) {
  std::vector<Given> bundles;
  for (const char* name : {"a", "b", "c", "d", "e", "f"}) bundles.push_back(Text(name, 1, name));
  Host(bundles);
  server.Break({Fault::HttpStatus, 500, OnHost("b")});
  EXPECT_FALSE(Get(Bundles().AllDownload(false)));
  EXPECT_TRUE(Modal().IsShow());

  // Two slow answers keep the batch busy, so that its screen is destroyed while transfers are
  // still running.
  for (const char* name : {"c", "d"}) server.Break({Fault::Slow, 200, OnHost(name)});
  Screen& dying = Node::Make("Dying").Add<Screen>();
  bool result = false;
  dying.Start(Keep(Bundles().AllDownload(false), result));
  StepUntil([&] { return Requests() > 3; });
  Node::Destroy(&dying.GetNode());
  EXPECT_FALSE(HttpManager::Instance()->IsConnection()) << "its transfers have ended with it";
  // A new batch must be able to start and finish, which shows that the aborted one holds no place
  // or lock any more.
  EXPECT_TRUE(Get(Bundles().AllDownload(false)));
  EXPECT_EQ(Get(Bundles().GetDownloadSize(false)), 0);
}

TEST_F(AssetBundleTest, AMovieFollowsItsBundle) {
  auto movie = [](const std::string& name, uint32_t crc, const std::string& bytes) {
    return Given{"movie_" + name, crc, {{"Assets/Movie/" + name + ".mp4.bytes", bytes}}};
  };
  auto read = [](const std::string& name) {
    return Files::Read(SaveDataManager::Instance()->GetMoviePath() + name + ".mp4");
  };
  Host({movie("0", 1, "opening"), movie("1001", 1, "old")});
  ASSERT_TRUE(Run(Bundles().CreateOpeningMovieFile()));
  EXPECT_EQ(read("0"), "opening");
  EXPECT_FALSE(SaveDataManager::Instance()->ExistMovie("1001.mp4"));
  ASSERT_TRUE(Run(Bundles().CreateMovieFile()));
  EXPECT_EQ(read("1001"), "old");
  Bundles().UnloadMovieAssetBundle();

  Host({movie("0", 2, "new opening"), movie("1001", 2, "new")});
  ASSERT_TRUE(Get(Bundles().AllDownload(false)));  // the bundle is up to date before its movie is
  // This call leaves an outdated opening as it is, while CreateMovieFile below replaces it.
  ASSERT_TRUE(Run(Bundles().CreateOpeningMovieFile()));
  EXPECT_EQ(read("0"), "opening") << "only when it is missing";
  ASSERT_TRUE(Run(Bundles().CreateMovieFile()));
  EXPECT_EQ(read("0") + ", " + read("1001"), "new opening, new");
  // Both files are spoiled in each round. The opening call repairs only 0.mp4, so 1001.mp4 keeps
  // "new damaged" until the second round.
  for (const bool onlyOpening : {true, false}) {
    for (const char* file : {"0.mp4", "1001.mp4"}) SaveDataManager::Instance()->MovieSave(file, "new damaged");
    ASSERT_TRUE(Run(onlyOpening ? Bundles().CreateOpeningMovieFile() : Bundles().CreateMovieFile()));
    EXPECT_EQ(read("0") + ", " + read("1001"), onlyOpening ? "new opening, new damaged" : "new opening, new");
  }

  Bundles().UnloadMovieAssetBundle();
  Host({movie("1001", 3, "newest")});
  // The fault holds for one request. The old film must stay playable after it, but its record must
  // not take the new version, or the next run would skip the download.
  server.Break({LocalServer::Fault::HttpStatus, 404, OnHost("movie_1001")});
  ASSERT_TRUE(Run(Bundles().CreateMovieFile()));
  EXPECT_EQ(read("1001"), "new");
  ASSERT_TRUE(Run(Bundles().CreateMovieFile()));
  EXPECT_EQ(read("1001"), "newest") << "a failed download doesn't make the old one pass for it";
}

TEST_F(AssetBundleTest, AChangedFileGivesTheHostsAssetsANewVersion) {
  const std::string content = Resources::Folder(), own = folder.path + "/content";
  Resources::SetFolder(own);
  // The guard restores the folder by value, so later tests find their content again.
  const Guard back([&] { Resources::SetFolder(content); });
  Files::Write(own + "/bundles/Fruit.txt", "apple");
  const std::string before = LocalServer::AssetVersion();
  EXPECT_EQ(LocalServer::AssetVersion(), before);
  // The new text is six characters long and the old one five, so the size of the file changes
  // along with its content.
  Files::Write(own + "/bundles/Fruit.txt", "a plum");
  EXPECT_NE(LocalServer::AssetVersion(), before);
}

TEST_F(AssetBundleTest, APackageBringsItsDataAlong) {
  Host({Text("fruit", 1, "apple"), Text("tree", 2, "oak")});
  EXPECT_EQ(Load("Assets/Fruit.txt") + Load("Assets/Tree.txt"), "appleoak");
  const std::string package = folder.path + "/package", content = Resources::Folder();
  namespace fs = std::filesystem;
  fs::create_directories(package + "/InstallData/iOS/Movies");
  // The copy must be made before DeleteAll below empties the store. It brings the bundles with
  // their records as they were then, with "tree" in version 2.
  fs::copy(Files::GetFolders().data + "/Assets", package + "/InstallData/iOS/Assets");
  Files::Write(package + "/InstallData/iOS/Movies/0.mp4", "film");
  Bundles().DeleteAll();
  Bundles().UnloadAssetBundle();
  Host({Text("fruit", 1, "apple"), Text("tree", 3, "elm")});

  // The package serves as resource folder only during the installation. "fruit" still matches the
  // host's list and needs no transfer, while "tree" has moved on to version 3 and is fetched.
  Resources::SetFolder(package);
  EXPECT_TRUE(Run(Bundles().FirstAssetBundleInstall()));
  Resources::SetFolder(content);
  EXPECT_EQ(Paths(), OnHost("tree") + " ") << "only what has changed since";
  EXPECT_EQ(Load("Assets/Fruit.txt") + Load("Assets/Tree.txt"), "appleelm");
  EXPECT_EQ(Requests(), 1);
  EXPECT_TRUE(SaveDataManager::Instance()->ExistMovie("0.mp4"));
}

}  // namespace
}  // namespace Tessmoor::Rix
