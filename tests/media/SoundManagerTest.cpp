// The sound manager on the silent device, whose clock is the world's real time. The tests bring short sounds of their
// own: built-in ones in a folder, all others in one bundle.
#include "media/SoundManager.h"

#include <fstream>

#include "Types.h"
#include "engine/Resources.h"
#include "media/PlaySounds.h"
#include "net/Client.h"
#include "storage/GameSettingManager.h"

namespace Tessmoor::Rix {
namespace {

using testing::ElementsAre;

// Builds a mono sound of 16 bits at 8000 samples a second: Wav(2) has 16000 samples in 32000
// bytes. The dashes fill the place of the RIFF length, so the bytes suit only a reader that
// doesn't depend on it. The filler byte isn't zero, so the sound isn't silence.
std::string Wav(double seconds) {
  constexpr int kRate = 8000;
  const auto size = static_cast<uint32_t>(seconds * kRate) * 2;
  std::string bytes = "RIFF----WAVEfmt ";
  // Writes the lowest byte first, as the format wants it: 8000 in four bytes becomes 40 1F 00 00
  // in hexadecimal.
  auto number = [&bytes](uint32_t value, int count) {
    for (; count > 0; --count, value >>= 8) bytes += static_cast<char>(value & 255);
  };
  // The order is the layout of the format chunk: its length, PCM, channels, rate, bytes a second,
  // bytes a frame, bits a sample. The comma operator keeps the calls in this order.
  number(16, 4), number(1, 2), number(1, 2), number(kRate, 4), number(kRate * 2, 4), number(2, 2), number(16, 2);
  bytes += "data";
  number(size, 4);
  return bytes + std::string(size, '\x11');
}

// An owner for tasks: a sound started on it loses its task when the node is switched off or
// destroyed, as happens when the player leaves a screen.
struct Screen : Component {};

class SoundManagerTest : public testing::Test {
 protected:
  SoundManagerTest() {
    RegisterEngineTypes();
    RegisterTypes();
    world.Begin("Test");
    std::vector<Bundle::File> files;
    for (const char* name : {"bgm/Home01.mp3", "bgm/Quest01.mp3", "bgm/Battle01.mp3"}) {
      // substr(4) drops "bgm/", which kBgmDataPath already stands for. The content is WAV in spite
      // of the name.
      files.push_back({SoundManager::kBgmDataPath + std::string(name).substr(4), Wav(10)});
    }
    // The three pieces cover the cases of looping: Battle01 has a valid loop, Quest01 an end
    // before its start, and Home01 no loop file.
    files.push_back(
        {SoundManager::kBgmDataPath + std::string("Battle01.json"), R"({"LoopStartTime": 2, "LoopEndTime": 5.5})"});
    files.push_back(
        {SoundManager::kBgmDataPath + std::string("Quest01.json"), R"({"LoopStartTime": 3, "LoopEndTime": 1})"});
    files.push_back({SoundManager::kSeDataPath + std::string("UI/Common/Switch.wav"), Wav(1)});
    files.push_back({SoundManager::kSeDataPath + std::string("Jingle/BattleStart01.wav"), Wav(2)});
    for (const char* voice : {"1001/Home1", "1001/Home2", "1001/Win1"}) {
      files.push_back({SoundManager::kVoiceDataPath + std::string(voice) + ".wav", Wav(2)});
    }
    s_Bundle = Bundle::Open(Bundle::Pack("sounds", files));
    // Static, so it still holds the requests of the test before.
    s_Asked.clear();
    sound = Node::Instantiate(*Resources::Template("Prefabs/Common/Manager/SoundManager")).Get<SoundManager>();
    sound->openBundle = Open;
    settings = &Node::Make("Settings").Add<GameSettingManager>();
    screen = &Node::Make("Screen").Add<Screen>();
  }
  ~SoundManagerTest() override { s_Bundle = nullptr; }

  // Takes the place of the bundle loader and notes each path asked for. It waits a frame even when
  // the file exists, so a load never finishes within the call. The path is taken by value because
  // it must outlive that wait; an unknown one yields null.
  static Task<std::shared_ptr<Bundle>> Open(std::string path) {
    s_Asked.push_back(path);
    co_await NextFrame();
    const std::vector<std::string> paths = s_Bundle->Paths();
    co_return std::ranges::count(paths, path) ? s_Bundle : nullptr;
  }
  void Wait(double seconds) {
    for (int i = 0; i < std::lround(seconds * 20); ++i) world.Step(0.05);
  }
  SoundChannel& Channel(const std::string& path) { return *sound->GetNode().Find<SoundChannel>(path); }
  SoundChannel& Bgm(int i) { return Channel("Bgm/Bgm" + std::to_string(i)); }
  SoundChannel& Se(int i) { return Channel("Se/Se" + std::to_string(i)); }
  /// What the two music channels play, and how loud.
  std::string Music() {
    // Gives "Home01 80 " for one piece, both entries in a row during a fade, and an empty text
    // when no music sounds.
    std::string out;
    for (int i : {0, 1}) {
      if (Bgm(i).IsPlaying()) out += Bgm(i).GetClip()->Name() + Volume(Bgm(i));
    }
    return out;
  }
  // In rounded percent, so that 0.8f gives " 80 " without a remainder.
  static std::string Volume(SoundChannel& channel) {
    return " " + std::to_string(std::lround(channel.GetVolume() * 100)) + " ";
  }

  TestFolder folder;
  World world;
  SoundManager* sound;
  GameSettingManager* settings;
  // Some tests destroy the screen, so this is a Ref.
  Ref<Screen> screen;
  inline static std::shared_ptr<Bundle> s_Bundle;
  inline static std::vector<std::string> s_Asked;
};

TEST_F(SoundManagerTest, MusicFadesOverAndIsNotBegunAnew) {
  settings->SetBgmVolume(0.8f);
  sound->Start(sound->PlayBgm("Home01"));
  Wait(0.7);
  EXPECT_EQ(Music(), "Home01 80 ");
  sound->Start(sound->PlayBgm("Battle01"));
  sound->Start(sound->PlayBgm("Quest01"));  // waits for its turn
  Wait(0.35);
  EXPECT_THAT(Music(), testing::AllOf(testing::HasSubstr("Home01"), testing::HasSubstr("Battle01")));
  // This is Home01 on its way out: the first piece takes Bgm1 and the later ones alternate, which
  // puts Battle01 on Bgm0 and Quest01 on Bgm1 again.
  EXPECT_LT(Bgm(1).GetVolume(), 0.8f);
  Wait(1.5);
  EXPECT_EQ(Music(), "Quest01 80 ");
  EXPECT_THAT(s_Asked, testing::Contains("assets/resources/assetbundles/sounds/bgm/quest01.mp3"));

  const double place = Bgm(1).GetPosition();
  sound->PauseBgm(true);
  // Asking for the piece that is paused must neither resume it nor start it over; the place is
  // compared after the pause.
  sound->Start(sound->PlayBgm("Quest01"));
  Wait(1);
  EXPECT_EQ(Music(), "");
  sound->PauseBgm(false);
  EXPECT_DOUBLE_EQ(Bgm(1).GetPosition(), place);
  sound->StopBgm(false);
  sound->Start(sound->PlayBgm("Quest01"));
  Wait(1);
  EXPECT_EQ(Music(), "") << "stopped, but remembered";
  // With true the piece is forgotten as well, so the same name can start again. With false, above,
  // the request counts as already fulfilled.
  sound->StopBgm(true);
  sound->Start(sound->PlayBgm("Quest01"));
  Wait(1);
  EXPECT_EQ(Music(), "Quest01 80 ");
  sound->StopBgm(true);
  Wait(0.1);
  EXPECT_NE(Music(), "") << "cut off it would click";
  Wait(0.3);
  EXPECT_EQ(Music(), "");
}

TEST_F(SoundManagerTest, MissingMusicLeavesThePresentOneInCharge) {
  sound->PlayPresetBgm("Home01");  // it doesn't come with the program, but it can be had
  // The failed attempt before must not leave Home01 noted as the present piece, or this call would
  // do nothing.
  sound->Start(sound->PlayBgm("Home01"));
  Wait(1);
  sound->Start(sound->PlayBgm("Shop01"));
  Wait(1);
  EXPECT_EQ(Music(), "Home01 100 ");
  s_Asked.clear();
  sound->Start(sound->PlayBgm("Shop01"));
  // The second request falls into the pause after the first miss and asks for nothing. Once this
  // wait is over the pause has passed, and the next request looks again.
  Wait(SoundManager::kMissingPause);
  EXPECT_THAT(s_Asked, ElementsAre()) << "not at every play";
  sound->Start(sound->PlayBgm("Shop01"));
  Wait(1);
  EXPECT_THAT(s_Asked, ElementsAre("assets/resources/assetbundles/sounds/bgm/shop01.mp3")) << "it may be there by now";
  sound->PauseBgm(true);
  EXPECT_EQ(Music(), "") << "the music that sounds is the one that is paused";
}

TEST_F(SoundManagerTest, MusicTurnsBackAtItsLoopPoints) {
  sound->Start(sound->PlayBgm("Battle01"));
  Wait(5.4);
  EXPECT_GT(Bgm(1).GetPosition(), 5);
  // At most 5.7 seconds have been played, 0.2 beyond the loop's end at 5.5, which makes 2 + 0.2 =
  // 2.2. Loading takes a little off that.
  Wait(0.3);
  EXPECT_NEAR(Bgm(1).GetPosition(), 2.1, 0.11);
  // Exactly one round, 5.5 - 2 = 3.5 seconds, so the music must be at the same place again.
  Wait(3.5);
  EXPECT_NEAR(Bgm(1).GetPosition(), 2.1, 0.16);
  // An end before the start, or none at all: the whole piece repeats.
  for (const char* name : {"Quest01", "Home01"}) {
    sound->StopBgm(true);
    sound->Start(sound->PlayBgm(name));
    Wait(9.5);
    // The piece may be on either channel, depending on how many came before, so the larger
    // position is taken.
    EXPECT_GT(std::max(Bgm(0).GetPosition(), Bgm(1).GetPosition()), 9) << name;
    Wait(1);
    EXPECT_LT(std::max(Bgm(0).GetPosition(), Bgm(1).GetPosition()), 1) << name;
    EXPECT_NE(Music(), "") << name;
  }
}

TEST_F(SoundManagerTest, EffectsTakeTheChannelsInTurn) {
  settings->SetSeVolume(0.5f);
  // The first effect takes Se1, so Se0 gets its turn only after the others. The last of the 17
  // plays has gone round that far.
  for (int i = 0; i < 17; ++i) screen->Start(sound->PlaySe("Decision"));
  EXPECT_TRUE(Se(0).IsPlaying());
  EXPECT_EQ(Volume(Se(1)), " 50 ");
  // The task runs as long as its sound does, so its handle shows when the effect has ended.
  const TaskHandle effect = screen->Start(sound->PlaySe("UI/Common/Switch"));
  Wait(0.5);
  EXPECT_TRUE(effect.IsRunning());
  sound->StopSeAll(true);
  Wait(0.1);
  // A new one on a channel that still fades out sounds in full.
  for (int i = 0; i < 16; ++i) screen->Start(sound->PlaySe("UI/Common/Switch"));
  Wait(0.5);
  EXPECT_TRUE(effect.IsRunning());
  EXPECT_TRUE(Se(5).IsPlaying());
  EXPECT_EQ(Volume(Se(5)), " 50 ");
  sound->StopSeAll(true);
  // The fade is still under way after 0.15 seconds and over after 0.45, and the waiting task ends
  // with it.
  Wait(0.15);
  EXPECT_TRUE(Se(5).IsPlaying());
  Wait(0.3);
  EXPECT_FALSE(Se(5).IsPlaying());
  EXPECT_TRUE(effect.IsDone());
}

TEST_F(SoundManagerTest, SomeEffectsOutlastAChangeOfScreens) {
  screen->Start(sound->PlayLoopSe("UI/Common/Switch"));
  screen->Start(sound->PlayAcrossSceneSe("UI/Common/Switch"));
  Wait(0.2);
  // Takes away the owner of both sounds. Neither its end nor StopSeAll() may reach the two
  // channels that are kept apart for them.
  Node::Destroy(&screen->GetNode());
  sound->StopSeAll(true);
  // The clip lasts 1 second and 0.8 have passed, so the one-time effect must still sound. After
  // the next wait it has run out, while the loop goes on.
  Wait(0.6);
  EXPECT_TRUE(Channel("AcrossSceneSe").IsPlaying());
  Wait(3);
  EXPECT_FALSE(Channel("AcrossSceneSe").IsPlaying());
  EXPECT_TRUE(Channel("LoopSe").IsPlaying());
  sound->PauseLoopSe(true);
  EXPECT_FALSE(Channel("LoopSe").IsPlaying());
  sound->PauseLoopSe(false);
  EXPECT_TRUE(Channel("LoopSe").IsPlaying());
  sound->StopLoopSe();
  EXPECT_FALSE(Channel("LoopSe").IsPlaying());
}

TEST_F(SoundManagerTest, TablesHoldWhatWasLoaded) {
  sound->Start(sound->PreloadSe({"UI/Common/Switch", "UI/Nothing"}));
  Wait(0.5);
  EXPECT_TRUE(sound->IsLoadSe("Decision"));
  EXPECT_TRUE(sound->IsLoadSe("UI/Common/Switch"));
  EXPECT_FALSE(sound->IsLoadSe("UI/Nothing"));
  // An empty bundle replaces the real one for the first round, so the jingle is missing at first
  // and there at the second attempt.
  const auto bundle = std::exchange(s_Bundle, Bundle::Open(Bundle::Pack("none", {})));
  for (const char* name : {"Jingle/BattleStart01", "Jingle/BattleStart01"}) {
    sound->Start(sound->PlaySe(name));
    Wait(0.5);
    // The right side is false in the first round and true in the second, after the bundle has been
    // put back below.
    EXPECT_EQ(sound->IsLoadSe(name), s_Bundle == bundle) << "missing once isn't missing for good";
    s_Bundle = bundle;
    Wait(SoundManager::kMissingPause);
  }
  // Releasing a name that was never loaded has to be harmless.
  sound->ReleaseSe({"UI/Common/Switch", "Never"});
  EXPECT_FALSE(sound->IsLoadSe("UI/Common/Switch"));

  sound->UnloadSoundAssetBundle();
  sound->ReleaseAll();
  EXPECT_FALSE(sound->IsLoadSe("Decision"));
  // ReleaseAll() also drops the built-in effects, so this is what brings "Decision" back.
  sound->PreloadCommonSe();
  EXPECT_TRUE(sound->IsLoadSe("Decision"));
  sound->PlayPresetBgm("Title01");
  Wait(1);
  EXPECT_EQ(Music(), "Title01 100 ");
}

TEST_F(SoundManagerTest, AJingleLowersTheMusicEvenWhenItsScreenGoes) {
  sound->Start(sound->PlayBgm("Home01"));
  Wait(1);
  for (const bool isCut : {false, true}) {
    screen->Start(sound->PlayJingle("Jingle/BattleStart01"));
    Wait(0.4);
    EXPECT_EQ(Music(), "Home01 10 ");
    EXPECT_TRUE(sound->IsPlayJingle());
    if (isCut) screen->SetActive(false);
    // In the first round the jingle of 2 seconds runs out by itself. In the second its screen is
    // switched off, and 0.2 seconds must be enough for the music to return to its full volume.
    Wait(isCut ? 0.2 : 2);
    EXPECT_EQ(Music(), "Home01 100 ") << isCut;
    EXPECT_FALSE(sound->IsPlayJingle());
  }
  screen->SetActive(true);
  screen->Start(sound->PlayJingle("Jingle/BattleStart01"));
  Wait(0.4);
  // The third way to end a jingle: it counts as over at once, while the music may take a moment to
  // rise.
  sound->StopSeAll(false);
  EXPECT_FALSE(sound->IsPlayJingle());
  Wait(0.6);
  EXPECT_EQ(Music(), "Home01 100 ");
}

TEST_F(SoundManagerTest, AVoiceLowersAllElseAlsoInAPausedGame) {
  sound->Start(sound->PlayBgm("Home01"));
  Wait(1);
  // Game time stands still from here on. The length of a voice and the lowering of the music must
  // follow the sound device's clock instead.
  world.SetTimeScale(0);
  // A character with another class speaks as before.
  screen->Start(sound->PlayVoice(1501, RixDef::Voice::VoiceList::Home1, false));
  // The bundle holds voices for 1001 only, so a voice that sounds for 1501 was taken from there.
  Wait(1.5);
  EXPECT_TRUE(sound->IsPlayVoice());
  EXPECT_EQ(Music(), "Home01 70 ");
  EXPECT_EQ(Volume(Se(3)), " 92 ");
  screen->Start(sound->PlaySe("Decision"));
  EXPECT_EQ(Volume(Se(1)), " 92 ");
  // The last argument is false, so this voice replaces the one before. With true, as further down,
  // two voices sound together.
  screen->Start(sound->PlayVoicePageChara(1001, "Home2", false));
  Wait(0.05);
  EXPECT_FALSE(Channel("Voice/Voice0").IsPlaying()) << "the next one silences it";
  screen->Start(sound->PlayVoicePageChara(1001, "NoSuchLine", false));
  EXPECT_TRUE(sound->IsPlayVoice()) << "only the end of the one that sounds counts";
  // Home1 would have ended during this wait, 2 seconds after its start. Home2 began 1.5 seconds
  // later and still speaks, so the end of the replaced voice must not raise the music.
  Wait(1.5);
  EXPECT_EQ(Music(), "Home01 70 ");
  Wait(1);
  EXPECT_EQ(Music(), "Home01 100 ");
  EXPECT_FALSE(sound->IsPlayVoice());

  screen->Start(sound->PlayVoice(1001, RixDef::Voice::VoiceList::Home1, true));
  screen->Start(sound->PlayVoice(1001, RixDef::Voice::VoiceList::Win1, true));
  Wait(0.5);
  EXPECT_TRUE(Channel("Voice/Voice0").IsPlaying() && Channel("Voice/Voice1").IsPlaying());
  Node::Destroy(&screen->GetNode());
  // The screen's task is gone, so the voice no longer counts and the music rises, although the
  // channel plays on.
  EXPECT_FALSE(sound->IsPlayVoice());
  Wait(0.5);
  EXPECT_EQ(Music(), "Home01 100 ");
  EXPECT_TRUE(Channel("Voice/Voice0").IsPlaying()) << "the voice itself goes on";
}

TEST_F(SoundManagerTest, MusicThatLeavesIsNotBroughtBack) {
  // By what ends while the next piece comes: a voice, a jingle, a change of screens.
  const std::function<void()> ends[] = {
      [&] { screen->SetActive(false), screen->SetActive(true); },
      [&] { sound->StopVoiceAll(true); },
      [&] { sound->StopSeAll(true); },
  };
  // Loaded in advance, so that each change of music below begins without waiting for a file.
  sound->Start(sound->PreloadBgm({"Quest01"}));
  sound->Start(sound->PreloadVoice(1001));
  Wait(2);
  for (size_t i = 0; i < std::size(ends); ++i) {
    sound->Start(sound->PlayBgm("Home01"));
    Wait(1.2);
    screen->Start(sound->PlayVoice(1001, RixDef::Voice::VoiceList::Home1, false));
    screen->Start(sound->PlayJingle("Jingle/BattleStart01"));
    Wait(0.6);
    // The pieces alternate between the channels, so the one that is leaving has to be looked up.
    SoundChannel& old = Bgm(0).IsPlaying() ? Bgm(0) : Bgm(1);
    sound->Start(sound->PlayBgm("Quest01"));
    Wait(0.1);
    float volume = old.GetVolume();
    // Voice and jingle both hold the music down. Ending one lifts its part, and the old piece,
    // already fading, must not get louder through that.
    ends[i]();
    while (old.IsPlaying()) {
      Wait(0.05);
      EXPECT_LE(old.GetVolume(), volume + 0.001f) << i;
      volume = old.GetVolume();
    }
    Wait(1);
    EXPECT_EQ(Music(), "Quest01 100 ") << i;
  }
}

TEST_F(SoundManagerTest, MusicThatIsStoppedDuringAChangeStaysAway) {
  sound->Start(sound->PreloadBgm({"Quest01"}));
  sound->Start(sound->PreloadVoice(1001));
  sound->Start(sound->PlayBgm("Home01"));
  Wait(2);
  const SoundChannel& old = Bgm(0).IsPlaying() ? Bgm(0) : Bgm(1);
  sound->Start(sound->PlayBgm("Quest01"));
  Wait(0.3);
  const float volume = old.GetVolume();
  sound->StopBgm(true);
  // A voice sets the music's volume as well. Started during the stop, it must not interrupt the
  // fade and bring either piece back.
  screen->Start(sound->PlayVoice(1001, RixDef::Voice::VoiceList::Home1, false));
  Wait(0.15);
  EXPECT_LT(old.GetVolume(), volume);
  Wait(0.4);
  EXPECT_TRUE(sound->IsPlayVoice());
  EXPECT_EQ(Music(), "");
  sound->Start(sound->PlayBgm("Home01"));
  // The voice of 2 seconds ends within this wait, so the new piece must reach its full 100 percent
  // and not stay lowered.
  Wait(2.5);
  EXPECT_EQ(Music(), "Home01 100 ");
}

TEST_F(SoundManagerTest, MusicFadesInAlsoAfterAVoiceWasStopped) {
  sound->Start(sound->PlayBgm("Home01"));
  sound->Start(sound->PreloadVoice(1001));
  Wait(2);
  screen->Start(sound->PlayVoice(1001, RixDef::Voice::VoiceList::Home1, false));
  Wait(0.6);
  ASSERT_TRUE(sound->IsPlayVoice());
  sound->StopVoiceAll(true);
  Wait(1);
  EXPECT_EQ(Music(), "Home01 100 ");
  sound->Start(sound->PlayBgm("Quest01"));
  Wait(0.2);
  // 0.2 seconds into the change the new piece is still rising. A jump to full volume would mean
  // that the stopped voice left the volume out of the fade's control.
  EXPECT_LT((Bgm(0).GetClip()->Name() == "Quest01" ? Bgm(0) : Bgm(1)).GetVolume(), 0.6f);
}

TEST_F(SoundManagerTest, VoicesAreKeptForThirtyCharacters) {
  const TaskHandle cut = screen->Start(sound->PreloadVoice(1001));
  Wait(0.1);
  screen->SetActive(false);
  EXPECT_TRUE(cut.IsEnded());
  sound->Start(sound->PreloadVoice(1001));  // a broken-off load doesn't stand in the way
  Wait(2);
  // Plays a line and returns how many files were asked for; 0 means that the voices were still
  // held.
  auto asked = [&](int64_t chara) {
    s_Asked.clear();
    sound->Start(sound->PlayVoice(chara, RixDef::Voice::VoiceList::Home1, false));
    Wait(2);
    return s_Asked.size();
  };
  EXPECT_EQ(asked(1001), 0);
  EXPECT_TRUE(Channel("Voice/Voice0").IsPlaying());
  // 29 characters, which together with 1001 make 30.
  for (int64_t chara = 1; chara < 30; ++chara) sound->Start(sound->PreloadVoicePageChara(chara, {"Hello"}));
  Wait(1);
  EXPECT_EQ(asked(1001), 0);
  // The 31st pushes 1001 out, although 1001 was played a moment ago: the order of loading decides,
  // and playing doesn't renew a place.
  sound->Start(sound->PreloadVoicePageChara(30, {"Hello"}));
  Wait(1);
  EXPECT_EQ(asked(1001), 19);
  // The bundle has no files for 2, so both rounds have to ask for the full number.
  for (int i = 0; i < 2; ++i) {
    EXPECT_EQ(asked(2), 19) << "what is missing may be there the next time";
    Wait(SoundManager::kMissingPause);
  }
}

TEST_F(SoundManagerTest, ScenesMakeSoundsWithoutChangingTheSettings) {
  settings->SetBgmVolume(0.5f);
  PlayBGM& music = Node::Make("Music").Add<PlayBGM>();
  // Switched off before its fields are set, so that it begins with the clip and volume given below
  // when it is switched on again.
  music.SetActive(false);
  music.m_Bgm = SoundClip::FromBytes(Wav(1), "Home01");
  music.m_Volume = 0.4f;
  music.SetActive(true);
  Wait(1);
  // The setting times the component's own volume, 0.5 * 0.4 = 0.2.
  EXPECT_EQ(Music(), "Home01 20 ");
  EXPECT_EQ(settings->BgmVolume(), 0.5f);
  settings->SetBgmVolume(1);
  EXPECT_EQ(Music(), "Home01 40 ");
  sound->Start(sound->PlayBgm("Home01"));
  Wait(1);
  // The component's 0.4 belongs to its own play only. The same name asked for through the manager
  // sounds at the full setting again.
  EXPECT_EQ(Music(), "Home01 100 ");

  PlaySE& effect = Node::Make("Effect").Add<PlaySE>();
  effect.SetActive(false);
  effect.m_SePath = "UI/Common/Switch";
  effect.SetActive(true);
  Wait(0.3);
  EXPECT_TRUE(Se(1).IsPlaying());
}

}  // namespace
}  // namespace Tessmoor::Rix
