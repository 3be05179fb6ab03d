// Sounds on the silent device, whose clock is the world's real time, and once on a real one without ears.
#include <sndfile.h>

#include <chrono>
#include <cstdlib>
#include <fstream>
#include <thread>

#include "TempFolder.h"
#include "engine/sound/SoundChannel.h"
#include "engine/sound/Voice.h"
#include "engine/ui/Input.h"

namespace Engine {
namespace {

/// A rising tone whose every place sounds different.
std::string Tone(double seconds, int format = SF_FORMAT_WAV | SF_FORMAT_PCM_16) {
  // The sound is written through libsndfile's virtual IO into a string, so the tests need no file
  // on disk.
  std::string bytes;
  struct Memory {
    std::string& bytes;
    sf_count_t at;
  } memory{bytes, 0};
  SF_VIRTUAL_IO io{};
  io.get_filelen = [](void* m) { return static_cast<sf_count_t>(static_cast<Memory*>(m)->bytes.size()); };
  io.tell = [](void* m) { return static_cast<Memory*>(m)->at; };
  io.seek = [](sf_count_t offset, int whence, void* m) {
    auto& memory = *static_cast<Memory*>(m);
    const auto size = static_cast<sf_count_t>(memory.bytes.size());
    // SEEK_SET adds nothing, so the offset itself becomes the place. The assignment's value is the
    // new place, which libsndfile expects back.
    return memory.at = offset + (whence == SEEK_CUR ? memory.at : whence == SEEK_END ? size : 0);
  };
  // The file is opened for writing only, so there is nothing to give back here.
  io.read = [](void*, sf_count_t, void*) { return sf_count_t{0}; };
  io.write = [](const void* from, sf_count_t count, void* m) {
    auto& memory = *static_cast<Memory*>(m);
    // The string grows only when a write passes its end. A header written anew at place 0
    // overwrites the old one and keeps the samples behind it.
    memory.bytes.resize(std::max(memory.bytes.size(), static_cast<size_t>(memory.at + count)));
    std::memcpy(memory.bytes.data() + memory.at, from, static_cast<size_t>(count));
    memory.at += count;
    return count;
  };
  SF_INFO info{};
  info.samplerate = 32000;
  info.channels = 2;
  info.format = format;
  SNDFILE* file = sf_open_virtual(&io, SFM_WRITE, &info, &memory);
  // Two interleaved channels: half a second is 16000 frames and 32000 floats.
  std::vector<float> samples(static_cast<size_t>(seconds * info.samplerate) * 2);
  for (size_t i = 0; i < samples.size(); ++i) {
    // The whole division gives both samples of a frame the same time, so left and right are equal.
    const double t = static_cast<double>(i / 2) / info.samplerate;
    // The pitch climbs with t, from about 286 Hz at the start to about 1800 Hz after 20 seconds,
    // so a piece read from a wrong place doesn't match.
    samples[i] = static_cast<float>(0.5 * std::sin((300 + 40 * t) * t * 6));
  }
  sf_writef_float(file, samples.data(), static_cast<sf_count_t>(samples.size() / 2));
  // Closing completes the file through the callbacks, so it must come before the bytes are
  // returned.
  sf_close(file);
  return bytes;
}

/// Makes the loudspeakers a device that writes down what it plays, in real time. Gives what it has heard until now.
std::vector<int16_t> HeardUntilNow() {
  // Being static, the folder and the setting are made at the first call and last until the program
  // ends. OpenAL Soft reads its settings from ALSOFT_CONF, so that call has to come before the
  // loudspeakers are first used.
  static const struct Folder : TempFolder {
    Folder() {
      std::ofstream(path + "/settings")
          << "drivers = wave\nfrequency = 32000\nsample-type = int16\nchannels = stereo\n[wave]\nfile = "
          << path + "/heard" << "\n";
      setenv("ALSOFT_CONF", (path + "/settings").c_str(), 1);
    }
  } folder;
  // Before anything has played there is no such file; the text is then empty, no "data" is found
  // and the result is empty.
  std::ifstream file(folder.path + "/heard", std::ios::binary);
  const std::string bytes{std::istreambuf_iterator<char>(file), {}};
  const size_t data = bytes.find("data");
  // Samples begin 8 bytes after the start of "data": 4 for the mark and 4 for the size. The size
  // field is passed over and the real length of the file counts, because the device may still be
  // writing. Half a sample at the end is dropped.
  std::vector<int16_t> samples(data == std::string::npos ? 0 : (bytes.size() - data - 8) / 2);
  if (!samples.empty()) std::memcpy(samples.data(), bytes.data() + data + 8, samples.size() * 2);
  return samples;
}

/// A pure tone of 128 samples a turn.
struct PureTone : SoundStream {
  // One float a frame, and never fewer frames than asked for: the stream has no end of its own.
  // 128 steps of 0.0490874 make 6.2832, one full turn, and the remainder keeps the sine's argument
  // small.
  size_t Read(float* samples, size_t frames) override {
    for (size_t i = 0; i < frames; ++i) samples[i] = 0.5f * std::sin(static_cast<float>(at++ % 128) * 0.0490874f);
    return frames;
  }
  void Seek(int64_t frame) override { at = frame; }
  int64_t at = 0;
};

// The world stands before the channel and the clips, so it exists when the constructor makes the
// node, and goes last. Taking the log there drops older lines, so that each test sees only its
// own.
class SoundTest : public testing::Test {
 protected:
  SoundTest() : channel(Node::Make("Bgm").Add<SoundChannel>()) { Log::Taken(); }
  World world;
  SoundChannel& channel;
  std::shared_ptr<SoundClip> second = SoundClip::FromBytes(Tone(1), "second"),
                             half = SoundClip::FromBytes(Tone(0.5), "half");
};

TEST_F(SoundTest, OneShotsSoundOverTheCurrentClip) {
  channel.SetClip(second);
  channel.Play();
  EXPECT_TRUE(channel.IsPlaying());
  // The clip lasts 1 second and the one-shot 0.5. Started at 0.9, the one-shot has 0.3 left at
  // 1.1, when the clip is already over and its position is back at 0.
  world.Step(0.9);
  channel.PlayOneShot(half);
  channel.PlayOneShot(nullptr);
  EXPECT_NEAR(channel.GetPosition(), 0.9, 1e-6);
  world.Step(0.2);
  EXPECT_TRUE(channel.IsPlaying()) << "the one-shot still sounds";
  EXPECT_EQ(channel.GetPosition(), 0);
  channel.Pause();
  EXPECT_FALSE(channel.IsPlaying());
  world.Step(5);
  channel.Play();  // both: the current clip anew, the one-shot from where it was
  world.Step(0.4);
  EXPECT_NEAR(channel.GetPosition(), 0.4, 1e-6);
  channel.PlayOneShot(half);
  // Stop silences the one-shot too, but the clip stays set.
  channel.Stop();
  EXPECT_FALSE(channel.IsPlaying());
  EXPECT_EQ(channel.GetClip(), second);
  channel.PlayOneShot(half);
  channel.Pause();  // in the very call's frame
  channel.Play();
  EXPECT_TRUE(channel.IsPlaying());
}

TEST_F(SoundTest, PlaysInRealTimeFromAnyPlaceAndInLoops) {
  // Sounds don't follow the scaled time of the game: with a scale of 0 each step still moves them
  // by its full length.
  world.SetTimeScale(0);
  channel.SetPosition(0);  // no clip yet: nothing
  channel.SetClip(second);
  channel.Play();
  world.Step(0.25);
  channel.SetPosition(0.75);
  EXPECT_NEAR(channel.GetPosition(), 0.75, 1e-6);
  channel.Play();  // goes on
  EXPECT_NEAR(channel.GetPosition(), 0.75, 1e-6);
  channel.SetLoop(true);
  // 0.75 + 0.5 passes the end of the 1 second clip by 0.25.
  world.Step(0.5);
  EXPECT_NEAR(channel.GetPosition(), 0.25, 1e-6);
  // A hundred whole rounds lead back to 0.25, the place expected again after the pause below.
  world.Step(100);
  EXPECT_TRUE(channel.IsPlaying());
  channel.SetLoop(false);
  Input::Paused()(true);
  EXPECT_TRUE(channel.IsPlaying()) << "who waits for a sound goes on waiting while the app is away";
  // An hour away from the app doesn't move the sound.
  world.Step(3600);
  Input::Paused()(false);
  EXPECT_NEAR(channel.GetPosition(), 0.25, 1e-6);
  world.Step(1);
  EXPECT_FALSE(channel.IsPlaying());
  channel.SetPosition(0.5);
  EXPECT_FALSE(channel.IsPlaying()) << "a new place alone starts nothing";
  channel.Play();
  channel.SetActive(false);
  channel.Play();
  EXPECT_FALSE(channel.IsPlaying());
}

TEST_F(SoundTest, RepeatsBetweenTwoPlacesOfItsClip) {
  channel.SetClip(second);
  channel.SetLoop(true);
  // The part before the range plays once. From 0.7 a step of 0.2 would reach 0.9, which is 0.1
  // past the end, so the sound is at 0.4 + 0.1 = 0.5.
  channel.SetLoopRange(0.4, 0.8);
  channel.Play();
  world.Step(0.7);
  EXPECT_NEAR(channel.GetPosition(), 0.7, 1e-6);
  world.Step(0.2);
  EXPECT_NEAR(channel.GetPosition(), 0.5, 1e-6);
  // Refused are a reversed range, one before the beginning, one past the end and an empty one. The
  // old range of 0.4 seconds stays, so a step of 0.4 comes back to 0.5.
  for (const auto& [start, end] : {std::pair(0.8, 0.4), {-1, 0.5}, {0, 7}, {0.5, 0.5}})
    channel.SetLoopRange(start, end);
  world.Step(0.4);
  EXPECT_NEAR(channel.GetPosition(), 0.5, 1e-6) << "what the clip doesn't have changes nothing";
  // A new clip drops the range but keeps the looping: 0.6 in a clip of 0.5 seconds is 0.1.
  channel.SetClip(half);
  channel.Play();
  world.Step(0.6);
  EXPECT_NEAR(channel.GetPosition(), 0.1, 1e-6) << "the next clip repeats as a whole";
}

TEST_F(SoundTest, DamagedSoundsAreMissing) {
  const std::string wav = Tone(0.1);
  // Nothing at all, a bare mark, a good file cut after 44 bytes, and noise.
  for (const std::string& bytes : {std::string(), std::string("RIFF"), wav.substr(0, 44), std::string(5000, '\xFF')}) {
    EXPECT_EQ(SoundClip::FromBytes(bytes, "broken"), nullptr);
    const std::string log = Log::Taken();
    EXPECT_THAT(log, testing::HasSubstr("sound broken"));
    // One line in the log for each broken sound, not one from every layer that fails.
    EXPECT_EQ(std::count(log.begin(), log.end(), '\n'), 1) << log;
  }
  EXPECT_EQ(SoundClip::Load("Sounds/bgm/NoSuchMusic"), nullptr);
}

TEST_F(SoundTest, JumpsInsideOfMp3MeetTheExactPlace) {
  const auto clip = SoundClip::FromBytes(Tone(20, SF_FORMAT_MPEG | SF_FORMAT_MPEG_LAYER_III), "music");
  ASSERT_TRUE(clip);
  EXPECT_NEAR(clip->Length(), 20, 0.01);
  std::vector<float> all(static_cast<size_t>(clip->Frames()) * 2), part(1000 * 2);
  const auto stream = clip->Open();
  ASSERT_EQ(stream->Read(all.data(), all.size() / 2), all.size() / 2);
  // MP3 frames lean on the ones before them, so a jump is compared with the same place read
  // straight through. 77777 lies inside a frame of 1152 samples, and the first jump goes back from
  // the very end.
  for (const int64_t at : {0, 100, 77777, 400000}) {
    stream->Seek(at);
    ASSERT_EQ(stream->Read(part.data(), 1000), 1000);
    for (size_t i = 0; i < part.size(); ++i) ASSERT_NEAR(part[i], all[static_cast<size_t>(at) * 2 + i], 1e-3) << at;
  }
}

TEST_F(SoundTest, LoudspeakersKeepTheSameRules) {
  // Called for its setting alone, before the device opens.
  HeardUntilNow();
  Voice::UseLoudspeakers(true);
  // The guard brings back the silent device even when an assertion leaves the test early.
  const Guard after([] { Voice::UseLoudspeakers(false); });
  auto wait = [](double seconds) { std::this_thread::sleep_for(std::chrono::duration<double>(seconds)); };
  // Waits until the channel is silent or the given time is over, and gives the seconds that
  // passed.
  auto lasts = [&](double most) {
    const auto begin = std::chrono::steady_clock::now();
    while (channel.IsPlaying() && std::chrono::steady_clock::now() - begin < std::chrono::duration<double>(most))
      wait(0.01);
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - begin).count();
  };
  channel.SetClip(second);
  channel.SetPosition(0.6);
  channel.Play();
  EXPECT_TRUE(channel.IsPlaying());
  EXPECT_NEAR(channel.GetPosition(), 0.6, 0.05);
  EXPECT_EQ(Log::Taken(), "");
  wait(0.1);
  channel.Pause();
  const double paused = channel.GetPosition();
  EXPECT_GT(paused, 0.6);
  EXPECT_FALSE(channel.IsPlaying());
  wait(0.1);
  EXPECT_EQ(channel.GetPosition(), paused);
  channel.Play();
  channel.PlayOneShot(half);
  // The clip has about 0.3 seconds left, the one-shot 0.5. More than 0.4 therefore means that the
  // one-shot was waited for as well.
  const double rest = lasts(5);
  EXPECT_GT(rest, 0.4);
  EXPECT_LT(rest, 3);
  channel.SetLoop(true);
  channel.SetPosition(0.9);
  channel.Play();
  wait(0.4);
  EXPECT_TRUE(channel.IsPlaying());
  // From 0.9 the clip wraps after 0.1 seconds and is near 0.3 now; without the loop it couldn't
  // still play.
  EXPECT_LT(channel.GetPosition(), 0.8);
  channel.Stop();
  EXPECT_FALSE(channel.IsPlaying());
}

TEST_F(SoundTest, LoudspeakersRepeatFromSampleToSample) {
  // The recording may hold sound of earlier tests, so the search below begins behind it.
  const size_t before = HeardUntilNow().size();
  Voice::UseLoudspeakers(true);
  const Guard after([] { Voice::UseLoudspeakers(false); });
  channel.SetClip(std::make_shared<SoundClip>("tone", 32000, 1, 32000, [] { return std::make_unique<PureTone>(); }));
  channel.SetLoop(true);
  // 1280 and 3840 are 10 and 30 whole turns of 128 samples. The tone meets itself in the same
  // phase at the seam, so any corner comes from the playing and not from the tone.
  channel.SetLoopRange(1280 / 32000.0, 3840 / 32000.0);
  channel.Play();
  std::this_thread::sleep_for(std::chrono::milliseconds(700));
  const double place = channel.GetPosition();
  EXPECT_TRUE(place >= 0.04 && place < 0.12) << place;
  const std::vector<int16_t> heard = HeardUntilNow();
  // The recording is stereo, so steps of 2 stay on one channel. Quiet samples before the tone are
  // skipped; if all are quiet, the assertion below fails.
  size_t first = before;
  while (first < heard.size() && std::abs(heard[first]) < 100) first += 2;
  ASSERT_GT(heard.size(), first + 20000) << "at least 0.3 seconds";
  // A tone bends evenly: a gap or a jump at one of the seams would be a corner.
  int corner = 0;
  // The first 100 frames, where the sound sets in, are left out.
  for (size_t i = first + 200; i + 2 < heard.size(); i += 2) {
    // This is the second difference. For a sine of half the full height it stays near 16384 *
    // 0.0490874 * 0.0490874, about 39, so 60 leaves room for rounding.
    corner = std::max(corner, std::abs(heard[i - 2] - 2 * heard[i] + heard[i + 2]));
  }
  EXPECT_LT(corner, 60);
  channel.Stop();
}

}  // namespace
}  // namespace Engine
