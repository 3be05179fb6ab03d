// Bundles packed from a folder, opened from bytes, and damaged ones.
#include <filesystem>
#include <fstream>

#include "TempFolder.h"
#include "engine/App.h"
#include "engine/Lockstep.h"
#include "engine/bundle/Bundle.h"
#include "engine/draw/Painter.h"

namespace Engine {
namespace {

namespace fs = std::filesystem;

// Packs a small folder of files into one string of bundle bytes and checks what can be read back
// from it. The constructor does the packing, so each test starts from the same `bytes` and opens
// them itself. One test takes assets at once, one loads them over later frames, and one spoils the
// bytes and expects nothing but log lines.
class BundleTest : public testing::Test {
 protected:
  BundleTest() : app(Options()) {
    fs::create_directories(folder / "Home");
    app.Step(0.1);
    app.GetWindow()->Screenshot((folder / "Home/1501_HomeAtlas.png").string());
    // Sizes are divided by the scale and borders are not: 1501_Face_3 is 10 x 10 here and comes
    // out as 5 x 5 with a top border of 4.
    Put("Home/1501_HomeAtlas.atlas", "scale 2\n1501_Home 0 0 20 30\n1501_Face_3 20 0 10 10 1 2 3 4\n");
    // The length is given because the text begins with a zero byte, where a plain C string would
    // already end.
    Put("0.mp4.bytes", std::string("\0film\0", 6));
    Put("Effect.prefab", "<Node name='Hit'><Node name='Spark'/></Node>");
    Put("Broken.wav", "RIFF");
    bytes = Bundle::PackFolder("chara/home", folder.string(), "Assets/Resources/");
    // Drops what the setup logged, so that the tests see only their own lines.
    Log::Taken();
  }
  static App::Options Options() {
    App::Options options;
    options.window = options.view.offscreen = true;
    options.view.width = options.view.height = 64;
    return options;
  }
  void Put(const char* name, const std::string& text) { std::ofstream(folder / name, std::ios::binary) << text; }

  // Stands before `folder`, which is initialised from it, and before `app`, which is therefore
  // destroyed while the folder's owner still lives.
  const TempFolder own;
  const fs::path folder = own.path;
  App app;
  std::string bytes;
};

TEST_F(BundleTest, GivesAssetsByPathAndTypeThatOutliveIt) {
  auto bundle = Bundle::Open(bytes);
  ASSERT_TRUE(bundle);
  EXPECT_EQ(bundle->Name(), "chara/home");
  const std::string atlas = "assets/resources/home/1501_homeatlas.png";
  EXPECT_THAT(bundle->Paths(), testing::Contains(atlas));
  const auto sprites = bundle->Take<std::vector<Sprite>>(atlas);
  ASSERT_EQ(sprites.size(), 2);
  EXPECT_EQ(sprites[0].name, "1501_Home");
  EXPECT_EQ(sprites[1].name, "1501_Face_3");
  EXPECT_EQ(sprites[1].Size(), (Vec2{5, 5}));
  EXPECT_EQ(sprites[1].top, 4);
  // The path is matched without regard to case, and asking for one sprite gives the first of the
  // atlas.
  EXPECT_EQ(bundle->Take<Sprite>("Assets/Resources/Home/1501_HomeAtlas.png"), sprites[0]);
  const auto film = bundle->FirstText();
  ASSERT_TRUE(film);
  EXPECT_EQ(film->name, "0.mp4");
  EXPECT_EQ(film->bytes, std::string("\0film\0", 6));
  const auto effect = bundle->Take<std::shared_ptr<Node>>("assets/resources/effect.prefab");
  ASSERT_TRUE(effect);

  // Missing, or of another type.
  EXPECT_FALSE(bundle->Take<Sprite>("assets/resources/none.png"));
  EXPECT_FALSE(bundle->Take<Sprite>("assets/resources/effect.prefab"));
  EXPECT_FALSE(bundle->Take<std::shared_ptr<SoundClip>>(atlas));
  EXPECT_FALSE(bundle->Take<std::shared_ptr<TextAsset>>(atlas));
  EXPECT_EQ(Log::Taken(), "");
  // A missing path or a wrong type stays silent, but content that can't be decoded is logged.
  EXPECT_FALSE(bundle->Take<std::shared_ptr<SoundClip>>("assets/resources/broken.wav"));
  EXPECT_NE(Log::Taken(), "");

  // Closes the bundle although the test still holds it; the object stays usable but gives nothing
  // more.
  Bundle::CloseAll();
  EXPECT_FALSE(bundle->IsOpen());
  EXPECT_FALSE(bundle->Take<Sprite>(atlas));
  bundle.reset();
  EXPECT_EQ(sprites[0].texture->Width(), 64);
  EXPECT_NE(Node::Instantiate(*effect).Find("Spark"), nullptr);
}

TEST_F(BundleTest, LoadsSideBySideInLaterFrames) {
  const auto bundle = Bundle::Open(bytes);
  const auto picture = bundle->Load<Sprite>("assets/resources/home/1501_homeatlas.png");
  const auto missing = bundle->Load<std::shared_ptr<TextAsset>>("assets/resources/none.txt");
  EXPECT_FALSE(picture->IsDone());
  // Ten frames at most, so that a load that never ends fails the test instead of hanging it.
  for (int i = 0; i < 10 && !(picture->IsDone() && missing->IsDone()); ++i) Lockstep::FinishWork(), app.Step(0.1);
  ASSERT_TRUE(picture->IsDone() && missing->IsDone());
  EXPECT_TRUE(picture->Get());
  EXPECT_FALSE(missing->Get());
}

TEST_F(BundleTest, DamagedBytesGiveNone) {
  std::vector<std::string> damaged = {"", "BUNDLE1\n", bytes.substr(0, bytes.size() - 1), bytes + "x"};
  for (const size_t at : {size_t{0}, size_t{9}, size_t{20}, bytes.size() / 2, bytes.size() - 1}) {
    damaged.push_back(bytes);
    // Flips a single bit, so the byte is sure to differ.
    damaged.back()[at] ^= 4;
  }
  for (const std::string& b : damaged) EXPECT_EQ(Bundle::Open(b), nullptr);
  const std::string log = Log::Taken();
  // One line for each damaged string: 4 + 5 = 9.
  EXPECT_EQ(std::count(log.begin(), log.end(), '\n'), damaged.size());
  // Names that differ only in case would be the same path, so packing refuses them.
  EXPECT_THROW(Bundle::Pack("twice", {{"A.txt", ""}, {"a.TXT", ""}}), std::invalid_argument);
}

}  // namespace
}  // namespace Engine
