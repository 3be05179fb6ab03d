// The sounds themselves, measured: nobody listens to them in a build.
#include <filesystem>
#include <numbers>

#include "base/Codec.h"
#include "base/Text.h"
#include "core/GameData.h"
#include "core/definitions/RixDef.h"
#include "core/records/MasterRows.h"
#include "engine/Resources.h"
#include "engine/sound/SoundClip.h"
#include "media/SoundManager.h"

namespace Tessmoor::Rix {
namespace {

namespace fs = std::filesystem;

// Reads on from the stream's present place. Samples of all channels lie interleaved, so the buffer
// holds frames times channels, and Read() answers in frames. Near the end of the sound the result
// is shorter than asked for.
std::vector<float> Samples(SoundStream& stream, const SoundClip& clip, int64_t frames) {
  std::vector<float> all(static_cast<size_t>(frames * clip.Channels()));
  all.resize(stream.Read(all.data(), static_cast<size_t>(frames)) * static_cast<size_t>(clip.Channels()));
  return all;
}

std::vector<float> Samples(const SoundClip& clip) { return Samples(*clip.Open(), clip, clip.Frames()); }

/// One step of the curve by which the ear weighs frequencies.
struct Filter {
  // z1 and z2 carry the signal's past from one sample to the next, so a Filter serves a single
  // channel, from its first sample on.
  double b0, b1, b2, a1, a2, z1 = 0, z2 = 0;
  /// A shelf that lifts what lies above `hertz` by 4 dB, or none: a cut below it.
  Filter(double hertz, double q, bool isShelf, int rate) {
    // The tangent fits the frequency to the sample rate, so the curve stays in place for clips of
    // different rates. All terms share the divisor a0.
    const double k = std::tan(std::numbers::pi * hertz / rate), a0 = 1 + k / q + k * k;
    // 4 dB as a factor is about 1.585, and middle is close to its square root, 1.259. With these
    // the shelf passes a constant signal unchanged and lifts the highest frequency by top.
    const double top = std::pow(10, 3.99984385397 / 20), middle = std::pow(top, 0.499666774155);
    // The cut takes 1, -2, 1, which add up to 0: a constant offset in the samples is removed and
    // doesn't count as loudness.
    b0 = isShelf ? (top + middle * k / q + k * k) / a0 : 1;
    b1 = isShelf ? 2 * (k * k - top) / a0 : -2;
    b2 = isShelf ? (top - middle * k / q + k * k) / a0 : 1;
    a1 = 2 * (k * k - 1) / a0;
    a2 = (1 - k / q + k * k) / a0;
  }
  double operator()(double x) {
    const double y = b0 * x + z1;
    // z1 needs the z2 of the sample before, so these two lines can't change places.
    z1 = b1 * x - a1 * y + z2;
    z2 = b2 * x - a2 * y;
    return y;
  }
};

/// The power of the loudest 0.4 seconds as the ear weighs it (EBU R 128).
double Power(const std::vector<float>& samples, const SoundClip& clip) {
  // The length of a tenth of a second in frames, 4410 at a rate of 44100.
  const auto channels = static_cast<size_t>(clip.Channels()), tenth = static_cast<size_t>(clip.Rate()) / 10;
  // The extra entry takes an unfinished last tenth. There are at least four, so that a sound
  // shorter than 0.4 seconds still fills one window: with 0.15 seconds two entries are used, two
  // stay 0, and the sum is divided by 4 as usual.
  std::vector<double> tenths(std::max<size_t>(samples.size() / channels / tenth + 1, 4));
  for (size_t channel = 0; channel < channels; ++channel) {
    // Made anew for each channel, since the filters remember what passed through them.
    Filter shelf(1681.974450955533, 0.7071752369554196, true, clip.Rate()),
        cut(38.13547087602444, 0.5003270373238773, false, clip.Rate());
    for (size_t i = channel; i < samples.size(); i += channels) {
      const double heard = cut(shelf(samples[i]));
      // Dividing i by the channels gives the frame and by tenth the entry: in stereo at 44100, i =
      // 8820 is frame 4410 and falls into entry 1. Each entry sums the mean squares of all
      // channels.
      tenths[i / channels / tenth] += heard * heard / static_cast<double>(tenth);
    }
  }
  double most = 0;
  // The window of four tenths moves on by one tenth at a time, so a loud place is found even where
  // it crosses a multiple of 0.4 seconds.
  for (size_t i = 3; i < tenths.size(); ++i) {
    most = std::max(most, (tenths[i - 3] + tenths[i - 2] + tenths[i - 1] + tenths[i]) / 4);
  }
  return most;
}

// A power of 1 gives -0.691 and a power of 0.01 gives -20.691. Complete silence gives minus
// infinity, which is near no expected value.
double Lufs(double power) { return -0.691 + 10 * std::log10(power); }

// A clip that can't be loaded yields 0, far above the negative levels the tests expect, so a
// missing file fails there too.
double Loudness(const std::string& path) {
  const auto clip = SoundClip::Load(path);
  return clip ? Lufs(Power(Samples(*clip), *clip)) : 0;
}

TEST(SoundFilesTest, EveryMusicIsLongEvenlyLoudAndRepeatsUnheard) {
  using Bgm = RixDef::Bgm::BgmList;
  const std::vector heardMost = {Bgm::Home01,   Bgm::Quest01,  Bgm::Story01,      Bgm::Story02,      Bgm::Story03,
                                 Bgm::Battle01, Bgm::Battle02, Bgm::BossBattle01, Bgm::BossBattle02, Bgm::BossBattle03};
  for (const auto& [name, value] : AllOf<Bgm>()) {
    const std::string path = "bundles/Sounds/bgm/" + std::string(name);
    const auto clip = SoundClip::Load(path);
    std::string text;
    ASSERT_TRUE(clip && Resources::Text(path, text)) << name;
    const auto loop = FromJson<SoundManager::BgmInfo>(text).value();
    const double lasts = loop.LoopEndTime - loop.LoopStartTime;
    // count() is 1 for the pieces listed above and 0 otherwise, which picks the longer minimum for
    // them.
    EXPECT_GE(lasts, std::ranges::count(heardMost, value) ? 90 : 60) << name;
    EXPECT_LE(lasts, 150) << name;
    EXPECT_LE(loop.LoopEndTime, clip->Length()) << name;

    const auto stream = clip->Open();
    // All cuts come from one stream. Each call seeks first, so the order of the calls doesn't
    // matter.
    const auto at = [&](double seconds, double length) {
      stream->Seek(std::llround(seconds * clip->Rate()));
      return Samples(*stream, *clip, std::llround(length * clip->Rate()));
    };
    double power = 0;
    constexpr int kPlaces = 16;
    for (int i = 0; i < kPlaces; ++i) {
      // The places are spread evenly over the loop: with 80 seconds they lie 5 seconds apart. Even
      // the shortest accepted loop, 60 seconds, leaves 3.75 seconds after the last one, so no cut
      // runs past the loop's end.
      const std::vector<float> part = at(loop.LoopStartTime + lasts * i / kPlaces, 0.4);
      // The mean is taken of powers and turned into a level once at the end; a mean of levels
      // would weigh quiet places differently.
      power += Power(part, *clip) / kPlaces;
      EXPECT_LT(std::ranges::max(part, {}, [](float x) { return std::abs(x); }), 0.95f) << name;
    }
    EXPECT_NEAR(Lufs(power), -17, 2.5) << name;

    // What follows the end is what follows the start: the seam lies within one sound.
    const std::vector<float> begin = at(loop.LoopStartTime - 0.05, 0.1), end = at(loop.LoopEndTime - 0.05, 0.1);
    // Both cuts begin 0.05 seconds before their loop point, so the jump falls in the middle and
    // the sound is compared on either side of it.
    double sound = 0, difference = 0;
    for (size_t i = 0; i < begin.size(); ++i) {
      sound += begin[i] * begin[i];
      difference += (begin[i] - end[i]) * (begin[i] - end[i]);
    }
    // The difference is measured against the sound's own energy, so quiet and loud pieces are held
    // to the same rule. A silent seam fails, as 0 is not less than 0.
    EXPECT_LT(difference, 0.15 * sound) << name;
  }
}

TEST(SoundFilesTest, EffectsOfAKindAreEquallyLoud) {
  // Each kind has its own level, and its members may differ from it by 1. Comparing with a fixed
  // number also keeps the kinds apart from each other.
  const std::pair<double, std::vector<std::string>> kinds[] = {
      {-25, {"Sounds/Se/Decision", "Sounds/Se/Cancel", "Sounds/Se/Tabclick", "bundles/Sounds/SE/UI/Common/Switch"}},
      {-17,
       {"bundles/Sounds/SE/BattleEffect/Sword/sword_001", "bundles/Sounds/SE/BattleEffect/Knock/knock_001",
        "bundles/Sounds/SE/BattleEffect/Skill/fire_001", "bundles/Sounds/SE/BattleEffect/Skill/water_001",
        "bundles/Sounds/SE/BattleEffect/Skill/ground_001", "bundles/Sounds/SE/BattleEffect/Skill/wind_001",
        "bundles/Sounds/SE/BattleEffect/Skill/shine_001", "bundles/Sounds/SE/BattleEffect/Skill/dark_001"}},
      {-14,
       {"bundles/Sounds/SE/Jingle/BattleStart01", "bundles/Sounds/SE/Jingle/BattleLose01"}},  // as music's loud places
  };
  for (const auto& [loudness, paths] : kinds) {
    for (const std::string& path : paths) EXPECT_NEAR(Loudness(path), loudness, 1) << path;
  }
  EXPECT_LE(SoundClip::Load("Sounds/Se/Decision")->Length(), 0.3) << "it is heard at every tap";
}

TEST(SoundFilesTest, EverybodySpeaksAndNobodyIsLouder) {
  const auto charas = FromJson<std::vector<Data::M_chara>>(ReadSample("master/m_chara.json")).value();
  for (const Data::M_chara& chara : charas) {
    if (!chara.archive_unit_flg) continue;  // enemies and guides know other lines
    const std::string folder = Fill("bundles/CharaVoice/{0}/", chara.id);
    // Stops before the loop below, because a directory_iterator throws when its folder doesn't
    // exist.
    ASSERT_TRUE(fs::exists(fs::path(Resources::Folder()) / folder / "Home1.wav")) << folder;
    for (const auto& line : fs::directory_iterator(fs::path(Resources::Folder()) / folder)) {
      const std::string path = folder + line.path().stem().string();
      EXPECT_NEAR(Loudness(path), -14, 1.5) << path;
    }
  }
}

TEST(SoundFilesTest, EffectsDontClipAndEndInSilence) {
  int count = 0;
  for (const char* folder : {"Sounds/Se", "bundles/Sounds/SE"}) {
    for (const auto& entry : fs::recursive_directory_iterator(fs::path(Resources::Folder()) / folder)) {
      if (entry.path().extension() != ".wav") continue;
      ++count;
      // Turns a file into the name a clip is loaded by: relative to the resource folder, with
      // forward slashes and without ".wav", as in "Sounds/Se/Decision".
      const std::string path = fs::relative(entry.path(), Resources::Folder()).replace_extension().generic_string();
      const auto clip = SoundClip::Load(path);
      ASSERT_TRUE(clip) << path;
      const std::vector<float> samples = Samples(*clip);
      // The elements are compared by size but returned with their sign: of -0.8 and 0.5 it yields
      // -0.8, hence the outer abs().
      const float peak = std::abs(*std::ranges::max_element(samples, {}, [](float x) { return std::abs(x); }));
      EXPECT_GT(peak, 0.1f) << path;
      EXPECT_LT(peak, 0.95f) << path;
      // A jump from or to silence at either edge would be heard as a click.
      EXPECT_LT(std::abs(samples.front()) + std::abs(samples.back()), 0.02f) << path;
      EXPECT_LT(clip->Length(), 6.1) << path;
    }
  }
  // Without a count the test would also pass if the folders held no sounds at all.
  EXPECT_GE(count, 43);
}

}  // namespace
}  // namespace Tessmoor::Rix
