// The sounds themselves, measured: nobody listens to them in a build.
#include <filesystem>

#include "core/definitions/RixDef.h"
#include "engine/Resources.h"
#include "engine/sound/SoundClip.h"

namespace Tessmoor::Rix {
namespace {

namespace fs = std::filesystem;

std::vector<float> Samples(const SoundClip& clip) {
  std::vector<float> all(static_cast<size_t>(clip.Frames() * clip.Channels()));
  all.resize(clip.Open()->Read(all.data(), static_cast<size_t>(clip.Frames())) * static_cast<size_t>(clip.Channels()));
  return all;
}

TEST(SoundFilesTest, EveryMusicIsThereEvenlyLoudAndRepeatsUnheard) {
  for (const auto& [name, value] : AllOf<RixDef::Bgm::BgmList>()) {
    const std::string path = "bundles/Sounds/bgm/" + std::string(name);
    const auto clip = SoundClip::Load(path);
    ASSERT_TRUE(clip) << name;
    const std::vector<float> samples = Samples(*clip);
    ASSERT_EQ(samples.size(), static_cast<size_t>(clip->Frames() * 2)) << name;
    double power = 0;
    float peak = 0;
    std::vector<float> steps;
    for (size_t i = 0; i < samples.size(); ++i) {
      power += samples[i] * samples[i];
      peak = std::max(peak, std::abs(samples[i]));
      if (i >= 2) steps.push_back(std::abs(samples[i] - samples[i - 2]));
    }
    EXPECT_NEAR(std::sqrt(power / static_cast<double>(samples.size())), 0.125, 0.025) << name;
    EXPECT_LT(peak, 0.95f) << name;
    // From the last sample to the first is a step like any other.
    const auto usual = steps.begin() + static_cast<ptrdiff_t>(steps.size() * 99 / 100);
    std::nth_element(steps.begin(), usual, steps.end());
    for (size_t ear : {0, 1}) EXPECT_LE(std::abs(samples[ear] - samples[samples.size() - 2 + ear]), *usual) << name;
  }
}

TEST(SoundFilesTest, EffectsDontClipAndEndInSilence) {
  int count = 0;
  for (const char* folder : {"Sounds/Se", "bundles/Sounds/SE"}) {
    for (const auto& entry : fs::recursive_directory_iterator(fs::path(Resources::Folder()) / folder)) {
      if (entry.path().extension() != ".wav") continue;
      ++count;
      const std::string path = fs::relative(entry.path(), Resources::Folder()).replace_extension().generic_string();
      const auto clip = SoundClip::Load(path);
      ASSERT_TRUE(clip) << path;
      const std::vector<float> samples = Samples(*clip);
      const float peak = std::abs(*std::ranges::max_element(samples, {}, [](float x) { return std::abs(x); }));
      EXPECT_GT(peak, 0.1f) << path;
      EXPECT_LT(peak, 0.95f) << path;
      EXPECT_LT(std::abs(samples.front()) + std::abs(samples.back()), 0.02f) << path;
      EXPECT_LT(clip->Length(), 6) << path;
    }
  }
  EXPECT_GE(count, 43);
}

}  // namespace
}  // namespace Tessmoor::Rix
