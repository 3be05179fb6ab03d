// Films made by the test itself: one second each of red, green and blue, with a tone.
extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
}

#include <fstream>

#include "TempFolder.h"
#include "engine/App.h"
#include "engine/Lockstep.h"
#include "engine/film/Film.h"
#include "engine/sound/SoundChannel.h"
#include "engine/ui/Canvas.h"

namespace Engine {
namespace {

// Encodes a short film with FFmpeg and plays it in a small window, so colours on the screen tell
// which second is shown. MakeFilm writes the file and the tests are skipped where it can't. The
// fixture puts a Film on a canvas and collects its events as words in one string, whose order and
// number the tests compare. Time passes in steps of 0.04 seconds, one picture of the film each.
// The constants give 75 / 25 = 3 seconds.
constexpr int kFrames = 75, kFrameRate = 25, kSoundRate = 44100;

/// False when this system's libraries have no encoder for it.
bool MakeFilm(const std::string& path, bool withSound) {
  AVFormatContext* file = nullptr;
  avformat_alloc_output_context2(&file, nullptr, "mp4", path.c_str());
  struct Track {
    AVCodecContext* codec;
    AVStream* stream;
  };
  // Opens an encoder and gives it a stream in the file. On failure the track comes back empty,
  // which is checked once both have been tried.
  auto add = [&](AVCodecID id, const auto& setUp) -> Track {
    const AVCodec* encoder = avcodec_find_encoder(id);
    if (!encoder) return {};
    AVCodecContext* codec = avcodec_alloc_context3(encoder);
    // MP4 keeps the encoder's setup in the header of the file and not in the stream, and the
    // encoder must know this before it is opened.
    codec->flags |= AV_CODEC_FLAG_GLOBAL_HEADER;
    setUp(*codec);
    if (avcodec_open2(codec, encoder, nullptr) < 0) return {};
    AVStream* stream = avformat_new_stream(file, nullptr);
    stream->time_base = codec->time_base;
    avcodec_parameters_from_context(stream->codecpar, codec);
    return {codec, stream};
  };
  // One frame may give no packet or several, so packets are taken until none is left. A null frame
  // tells the encoder to hand out what it still holds; without it the end of the film would be
  // missing.
  auto write = [&](Track track, AVFrame* frame) {
    avcodec_send_frame(track.codec, frame);
    AVPacket* packet = av_packet_alloc();
    while (avcodec_receive_packet(track.codec, packet) >= 0) {
      packet->stream_index = track.stream->index;
      // Writing the header may change the stream's time base, so times are converted from the
      // encoder's units.
      av_packet_rescale_ts(packet, track.codec->time_base, track.stream->time_base);
      av_interleaved_write_frame(file, packet);
    }
    av_packet_free(&packet);
  };
  const Track picture = add(AV_CODEC_ID_MPEG4, [](AVCodecContext& c) {
    c.width = 64, c.height = 32, c.pix_fmt = AV_PIX_FMT_YUV420P;
    c.time_base = {1, kFrameRate}, c.bit_rate = 400000;
  });
  const Track sound = withSound ? add(AV_CODEC_ID_AAC,
                                      [](AVCodecContext& c) {
                                        c.sample_fmt = AV_SAMPLE_FMT_FLTP, c.sample_rate = kSoundRate,
                                        c.ch_layout = AV_CHANNEL_LAYOUT_MONO;
                                        c.time_base = {1, kSoundRate}, c.bit_rate = 64000;
                                      })
                                : Track{};
  if (!picture.codec || (withSound && !sound.codec)) return false;
  if (avio_open(&file->pb, path.c_str(), AVIO_FLAG_WRITE) < 0 || avformat_write_header(file, nullptr) < 0) return false;

  AVFrame* frame = av_frame_alloc();
  frame->width = 64, frame->height = 32, frame->format = AV_PIX_FMT_YUV420P;
  av_frame_get_buffer(frame, 0);
  constexpr int kColors[3][3] = {{81, 90, 240}, {145, 54, 34}, {41, 240, 110}};  // red, green, blue
  for (int i = 0; i < kFrames; ++i) {
    // The encoder may still hold the last picture, which must not change under it.
    av_frame_make_writable(frame);
    for (int plane = 0; plane < 3; ++plane) {
      // The two colour planes have half the height, 16 lines instead of 32. Picture 30 has 30 / 25
      // = 1 and is green.
      std::memset(frame->data[plane], kColors[i / kFrameRate][plane],
                  static_cast<size_t>(frame->linesize[plane] * (plane ? 16 : 32)));
    }
    frame->pts = i;
    write(picture, frame);
  }
  write(picture, nullptr);
  av_frame_free(&frame);
  if (withSound) {
    frame = av_frame_alloc();
    // The encoder sets how many samples it takes at once. The loop covers 44100 * 3 = 132300
    // samples, and its last block may run a little past that.
    frame->nb_samples = sound.codec->frame_size, frame->format = AV_SAMPLE_FMT_FLTP;
    frame->ch_layout = AV_CHANNEL_LAYOUT_MONO, frame->sample_rate = kSoundRate;
    av_frame_get_buffer(frame, 0);
    for (int64_t at = 0; at < kSoundRate * kFrames / kFrameRate; at += frame->nb_samples) {
      av_frame_make_writable(frame);
      auto* samples = reinterpret_cast<float*>(frame->data[0]);
      for (int i = 0; i < frame->nb_samples; ++i) samples[i] = 0.4f * std::sin(static_cast<float>(at + i) * 0.05f);
      frame->pts = at;
      write(sound, frame);
    }
    write(sound, nullptr);
    av_frame_free(&frame);
  }
  // Needs the encoders' last packets to be written and the file to be still open.
  av_write_trailer(file);
  avio_closep(&file->pb);
  for (Track track : {picture, sound}) avcodec_free_context(&track.codec);
  avformat_free_context(file);
  return true;
}

class FilmTest : public testing::Test {
 protected:
  FilmTest() : app(Options()) {
    Node& camera = Node::Make("Camera");
    camera.Add<Camera>();
    Node& canvas = Node::Make("Canvas", &camera);
    canvas.Add<Canvas>();
    Node& node = Node::Make("Film", &canvas);
    node.SetAnchors({0, 0}, {1, 1});
    film = &node.Add<Film>();
    film->prepareCompleted.Add([this] { events += "prepared "; });
    film->errorReceived.Add([this] { events += "error "; });
    film->endMovieReached.Add([this] { events += "end "; });
    app.Step(0.04);
    Log::Taken();
  }
  static App::Options Options() {
    App::Options options;
    options.window = options.view.offscreen = true;
    // In this square window the film of 64 by 32 fills the width and is 50 high, so it covers
    // heights 25 to 75 with black above and below.
    options.view.width = options.view.height = 100;
    return options;
  }
  void Run(double seconds) {
    // Rounding keeps the number of frames right where the product isn't exact: 0.48 seconds are 12
    // frames.
    for (int i = 0; i < std::lround(seconds * 25); ++i) Lockstep::FinishWork(), app.Step(0.04);
  }
  /// r, g, b or black (-) at a height from 0 to 99.
  char ColorAt(int y) {
    const std::vector<uint8_t> pixels = app.GetWindow()->Pixels();
    // The bytes start with the top row, so height 50 is row 49. The middle column, 50, is read.
    const uint8_t* p = &pixels[static_cast<size_t>((99 - y) * 100 + 50) * 4];
    return p[0] > 200 ? 'r' : p[1] > 200 ? 'g' : p[2] > 200 ? 'b' : '-';
  }

  const TempFolder folder;
  App app;
  std::string file = folder.path + "/0.mp4", events;
  Film* film;
};

class FilmPlayTest : public FilmTest, public testing::WithParamInterface<bool> {};

TEST_P(FilmPlayTest, PlaysInStepWithItsSoundAndCanBePausedAndRepeated) {
  if (!MakeFilm(file, GetParam())) GTEST_SKIP() << "no MPEG-4 or AAC encoder here to make a test film with";
  // Game time stands still for the whole test: the film must run by its own.
  app.GetWorld().SetTimeScale(0);
  film->Prepare(file);
  // Events come with a later frame and never from within Prepare, so a caller can still add
  // handlers after the call.
  EXPECT_EQ(events, "");
  Run(0.2);
  EXPECT_EQ(events, "prepared ");
  for (int round = 0; round < 2; ++round) {
    events.clear();
    film->Play();
    EXPECT_TRUE(film->IsPlaying());
    EXPECT_EQ(film->Sound().IsPlaying(), GetParam());
    Run(0.48);
    EXPECT_EQ(ColorAt(50), 'r');
    EXPECT_EQ(ColorAt(70), 'r');
    EXPECT_EQ(ColorAt(80), '-') << "black above a picture that fills the width";
    film->Pause();
    EXPECT_FALSE(film->IsPlaying());
    Run(2);
    EXPECT_EQ(ColorAt(50), 'r');
    film->Play();
    Run(1);
    // 0.48 seconds before the pause and 1 after it; the two seconds of pause don't count. Another
    // 1.4 lead to 2.88, still blue, and 0.4 more pass the end at 3.
    EXPECT_NEAR(film->Position(), 1.48, 0.001);
    if (GetParam()) EXPECT_NEAR(film->Sound().GetPosition(), 1.48, 0.001);
    EXPECT_EQ(ColorAt(50), 'g');
    Run(1.4);
    EXPECT_EQ(ColorAt(50), 'b');
    EXPECT_EQ(events, "");
    Run(0.4);
    EXPECT_EQ(events, "end ");
    EXPECT_FALSE(film->IsPlaying());
  }
  film->Play();
  Run(0.2);
  film->Pause();
  film->Stop();
  Run(5);
  EXPECT_EQ(film->Position(), 0);
  film->Prepare(file);
  film->Stop();
  Run(0.2);
  // This is the event of the second round. Neither the stopped playback nor the stopped
  // preparation has added one.
  EXPECT_EQ(events, "end ");
}

INSTANTIATE_TEST_SUITE_P(Sound, FilmPlayTest, testing::Bool());

TEST_F(FilmTest, AFaultAtAnyTimeIsTheErrorEvent) {
  std::ofstream(file) << "no film";
  for (const std::string& path : {file, folder.path + "/missing.mp4"}) {
    events.clear();
    film->Prepare(path);
    EXPECT_EQ(events, "");
    Run(0.2);
    EXPECT_EQ(events, "error ") << path;
    const std::string log = Log::Taken();
    EXPECT_EQ(std::count(log.begin(), log.end(), '\n'), 1) << log;
  }
  if (!MakeFilm(file, true)) GTEST_SKIP() << "no MPEG-4 or AAC encoder here to make a test film with";
  // Opened for reading too, since opening for writing alone would empty the file. The 8000 bytes
  // from 3000 on are replaced and the rest stays.
  std::fstream damaged(file, std::ios::binary | std::ios::in | std::ios::out);
  damaged.seekp(3000);
  damaged << std::string(8000, '\x55');
  damaged.close();
  events.clear();
  film->Prepare(file);
  Run(0.2);
  film->Play();
  Run(5);
  // Where the damage is noticed depends on the decoder: while preparing, while playing, or not at
  // all. In each case the film must come to a stop with one final event.
  EXPECT_THAT(events, testing::AnyOf("error ", "prepared error ", "prepared end "));
  EXPECT_FALSE(film->IsPlaying());
}

}  // namespace
}  // namespace Engine
