// A film screen from the first frame to each of its ends. The film is three seconds long.
#include <filesystem>

#include "Types.h"
#include "engine/Lockstep.h"
#include "engine/Resources.h"
#include "engine/scene/SceneReader.h"
#include "media/MovieUtility.h"
#include "net/Client.h"
#include "shell/firstrun/FirstMoviePlayManager.h"

namespace Tessmoor::Rix {
namespace {

using FirstMovie::FirstMoviePlayManager;

// Sets up the managers that a film screen works with, starts the title music and builds the screen
// itself. The tests then watch what the film shares with the rest of the program: the music, the
// loading cover, the camera and the skip dialog.
class MovieTest : public testing::Test {
 protected:
  MovieTest() {
    ClientSettings::Set(ClientSettings::Read(SOURCE_FOLDER "/config/client.json"));
    RegisterTypes();
    app.GetWorld().Begin("Test");
    auto stored = [](const char* name) -> Node& {
      return Node::Instantiate(*Resources::Template(std::string("Prefabs/Common/Manager/") + name));
    };
    stored("ModalManager");
    sound = stored("SoundManager").Get<SoundManager>();
    // The tests expect this value again as the volume of the film's sound.
    Node::Make("Settings").Add<GameSettingManager>().SetBgmVolume(0.6f);
    Node::Make("Store").Add<SaveDataManager>();
    stored("LoadingManager");
    sound->PlayPresetBgm("Title01");
    const char* markup = R"(<MovieScreen name="Movies" is="FirstMovie.FirstMoviePlayManager"/>)";
    Node* screen = SceneReader::Build("screen", markup).front();
    // What Build() returns serves as a template: the tests use an instance of it, and the template
    // is destroyed so that just one film screen remains in the world.
    movies = Node::Instantiate(*screen).Get<FirstMoviePlayManager>();
    Node::Destroy(screen);
    movies->Init();
    film = movies->GetNode().GetBelow<Film>();
    std::filesystem::create_directories(SaveDataManager::Instance()->GetMoviePath());
    Wait(1);
  }
  // Steps the world at 25 frames a second, so Wait(0.4) is 10 steps of 0.04. Rounding keeps a
  // product that falls just short of a whole number from losing a step.
  void Wait(double seconds) {
    for (int i = 0; i < std::lround(seconds * 25); ++i) Lockstep::FinishWork(), app.Step(0.04);
  }
  // The name is made from the id: Store(7, ...) writes "7.mp4", which is what ShowMovie(7) looks
  // for.
  void Store(int id, const std::string& bytes) {
    SaveDataManager::Instance()->MovieSave(std::to_string(id) + ".mp4", bytes);
  }
  std::string Film3() { return Files::Read(SOURCE_FOLDER "/tests/media/films/Bars.mp4"); }
  // A paused channel counts as not playing, so this tells a pause from running music without
  // knowing which channel holds the piece.
  bool IsMusic() {
    for (SoundChannel* channel : sound->GetNode().Find("Bgm")->GetAllBelow<SoundChannel>()) {
      if (channel->IsPlaying()) return true;
    }
    return false;
  }
  UI::ModalObject& Dialog() {
    return *ModalManager::Instance()->Root()->FindDeep("MoviesSkipConfModal")->Get<UI::ModalObject>();
  }
  /// 0 goes on with the film, 1 skips it.
  void Answer(size_t button) {
    // Calls the button's handler directly; at() throws if the dialog has fewer buttons than
    // expected.
    Dialog().GetNode().GetAllBelow<Common::UI::CommonButton>().at(button)->button()->onClick();
    Wait(0.4);
  }
  // Goes past the touch input, so the loading cover can't swallow the tap. What a tap does too
  // early is thereby decided by the film screen alone.
  void TapPicture() { movies->GetNode().Find<ButtonExtension>("VideoCanvas/EffectImage")->onClick(); }

  // Members are destroyed in reverse order, so the app goes before the folder that was made for
  // it.
  TestFolder folder;
  App app;
  SoundManager* sound;
  // A Ref and not a plain pointer, because one test destroys this node while the fixture lives on.
  Ref<FirstMoviePlayManager> movies;
  Ref<Film> film;
};

TEST_F(MovieTest, PlaysToItsEndWithTheMusicPaused) {
  movies->ShowMovie(7);
  EXPECT_FALSE(movies->m_PlayMovie) << "there is no such file";
  Store(7, Film3());
  movies->ShowMovie(7);
  EXPECT_TRUE(movies->m_PlayMovie);
  // ShowMovie() has only just begun: the music gives way in the frames that follow, not within the
  // call.
  EXPECT_TRUE(IsMusic());
  Wait(1);
  EXPECT_TRUE(film->IsPlaying());
  EXPECT_FALSE(IsMusic());
  EXPECT_EQ(film->Sound().GetVolume(), 0.6f);
  EXPECT_TRUE(movies->Get<Camera>()->IsEnabled());
  EXPECT_TRUE(LoadingManager::Instance()->IsShow()) << "no touches yet";
  TapPicture();
  EXPECT_TRUE(film->IsPlaying()) << "too early to skip";
  Wait(1);
  EXPECT_FALSE(LoadingManager::Instance()->IsShow());
  // The waits add up to 1 + 1 + 2 = 4 seconds, one more than the film lasts, so it has ended by
  // itself here.
  Wait(2);
  EXPECT_FALSE(movies->m_PlayMovie);
  EXPECT_TRUE(movies->m_IsPlayed);
  EXPECT_TRUE(IsMusic());
  EXPECT_FALSE(movies->Get<Camera>()->IsEnabled());
}

TEST_F(MovieTest, TheWholePictureIsSeenInAWindowOfAnyShape) {
  // Puts the window back even if the test ends early; the size is global and would otherwise reach
  // the tests that follow.
  const Guard after([] { Screen::Set(960, 540); });
  // 1200 by 540 is about 2.22 and wide, so the height limits the picture; 720 by 540 is about
  // 1.33, so the width does.
  for (const auto& [width, fit] : {std::pair(1200, Film::Fit::Height), {720, Film::Fit::Width}}) {
    Screen::Set(width, 540);
    Wait(0.1);
    EXPECT_EQ(film->fit, fit) << width;
  }
}

TEST_F(MovieTest, ATapAsksWhetherToSkip) {
  Store(7, Film3());
  movies->ShowMovie(7);
  Wait(2);
  TapPicture();
  // Longer than the whole film. Had the tap not paused it, it would have reached its end by now
  // and m_PlayMovie would be false.
  Wait(5);
  EXPECT_FALSE(film->IsPlaying());
  EXPECT_TRUE(movies->m_PlayMovie);
  ASSERT_TRUE(Dialog().IsShow());
  const double place = film->Position();
  Answer(0);
  EXPECT_TRUE(film->IsPlaying());
  // The film goes on from where it was paused, and Answer() itself waits 0.4 seconds, which the
  // film has played since.
  EXPECT_NEAR(film->Position(), place + 0.4, 0.05);
  EXPECT_FALSE(Dialog().IsShow());
  EXPECT_FALSE(IsMusic());
  EXPECT_TRUE(MovieUtility::IsPlayingMovie());
  MovieUtility::SkipConf();  // as the back key does
  Wait(0.4);
  Answer(1);
  EXPECT_FALSE(MovieUtility::IsPlayingMovie());
  EXPECT_FALSE(movies->m_PlayMovie);
  EXPECT_FALSE(Dialog().IsShow());
  EXPECT_TRUE(IsMusic());
}

TEST_F(MovieTest, EveryEndGivesTheScreenBack) {
  // The file exists, so ShowMovie() accepts it and the loading cover appears; the failure shows
  // only when the content is opened. It ends like a film but leaves m_IsPlayed false.
  Store(1, "no film");
  movies->ShowMovie(1);
  app.Step(0.04);
  EXPECT_TRUE(LoadingManager::Instance()->IsShow());
  Wait(1);
  EXPECT_FALSE(movies->m_PlayMovie);
  EXPECT_FALSE(movies->m_IsPlayed);
  EXPECT_TRUE(IsMusic());
  EXPECT_FALSE(LoadingManager::Instance()->IsShow());

  Store(7, Film3());
  movies->ShowMovie(7);
  Wait(1);
  // The screen goes in the middle of the film, so neither the end nor a skip can tidy up. Music
  // and loading cover belong to other managers and must be given back all the same.
  Node::Destroy(&movies->GetNode());
  Wait(1);
  EXPECT_TRUE(IsMusic());
  EXPECT_FALSE(LoadingManager::Instance()->IsShow());
}

}  // namespace
}  // namespace Tessmoor::Rix
