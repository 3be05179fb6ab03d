// Makes an MP4 file of still pictures over which the camera moves. tools/content/kit/film.py writes its plan:
//
//   film-maker OUT.mp4 WIDTH HEIGHT SOUND RATE < plan
//
// SOUND holds 32-bit floats, left and right in turn. Each line of the plan is a shot: its picture, a picture that lies
// still over it, its seconds, and the view at its beginning and end, each as middle x, y (0 to 1) and zoom.
#include <SDL_image.h>

#include <algorithm>
#include <cmath>
#include <fstream>
#include <iostream>
#include <stdexcept>
#include <string>
#include <vector>

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libavutil/opt.h>
#include <libswscale/swscale.h>
}

namespace {

constexpr int kFramesASecond = 24;
constexpr float kFadeTime = 0.6f;  // from and to black, and from shot to shot

void Check(bool isFine, const std::string& what) {
  if (!isFine) throw std::runtime_error(what + " has failed");
}

/// Four bytes for each pixel.
SDL_Surface* Load(const std::string& file) {
  SDL_Surface* read = IMG_Load(file.c_str());
  Check(read, "reading " + file);
  // Paint needs this order of bytes, red, green, blue, alpha, whatever the format of the image
  // file.
  return SDL_ConvertSurfaceFormat(read, SDL_PIXELFORMAT_RGBA32, 0);
}

struct Shot {
  struct View {
    float x, y, zoom;
  };
  // The picture may have a size of its own, but the caption must match the frame, because Paint
  // copies it pixel for pixel.
  SDL_Surface *picture, *caption;
  float seconds;
  View from, to;

  /// Lays itself, as it is at this time, over the frame.
  void Paint(std::vector<uint8_t>& frame, int width, int height, float time, float alpha) const {
    const float t = time / seconds, zoom = std::lerp(from.zoom, to.zoom, t);
    // The caption waits until the fade is over, appears within 0.3 seconds and is gone before the
    // next fade, so two captions never mix. In a shot of 5 seconds, 0.75 gives 0.15 / 0.3, half
    // strength. The division by 255 scales the caption's alpha byte to 0 to 1.
    const float words = std::clamp(std::min(time - kFadeTime, seconds - kFadeTime - time) / 0.3f, 0.0f, 1.0f) / 255;
    // Turns a pixel of the frame into a place in the picture. With middle 0.5 and zoom 2 the frame
    // spans 0.25 to 0.75 of it. The upper limit leaves room for the next pixel or row, which the
    // blending reads too: a size of 100 stops at 98.99, between 98 and 99.
    const auto source = [zoom](float middle, int at, int size, int sourceSize) {
      const float part = middle + (float(at) / float(size) - 0.5f) / zoom;
      return std::clamp(part * float(sourceSize), 0.0f, float(sourceSize) - 1.01f);
    };
    const float middleX = std::lerp(from.x, to.x, t), middleY = std::lerp(from.y, to.y, t);
    uint8_t* out = frame.data();
    for (int y = 0; y < height; ++y) {
      const float v = source(middleY, y, height, picture->h), down = v - float(int(v));
      const uint8_t* row = static_cast<uint8_t*>(picture->pixels) + int(v) * picture->pitch;
      const uint8_t* over = static_cast<uint8_t*>(caption->pixels) + y * caption->pitch;
      for (int x = 0; x < width; ++x, over += 4, out += 3) {
        const float u = source(middleX, x, width, picture->w), right = u - float(int(u));
        const uint8_t *a = row + int(u) * 4, *b = a + picture->pitch;
        for (int c = 0; c < 3; ++c) {
          const auto mix = [](float p, float q, float share) { return p + (q - p) * share; };
          const float seen = mix(mix(a[c], a[c + 4], right), mix(b[c], b[c + 4], right), down);
          // The caption goes over the picture first, then both go over what earlier shots left in
          // the frame, so one alpha fades them together.
          out[c] = uint8_t(mix(out[c], mix(seen, over[c], float(over[3]) * words), alpha));
        }
      }
    }
  }
};

/// One stream of the file with its encoder and the frame to fill.
struct Track {
  Track(AVFormatContext* file, const AVCodec* encoder) : file(file), codec(avcodec_alloc_context3(encoder)) {
    Check(encoder, "finding an encoder");
    // MP4 keeps the encoder's setup data in its header, so this must be set before the encoder
    // opens.
    codec->flags |= AV_CODEC_FLAG_GLOBAL_HEADER;
  }
  // Call it once the encoder's settings are complete. The stream copies its parameters afterwards,
  // as opening fills in some of them.
  void Open() {
    Check(avcodec_open2(codec, nullptr, nullptr) >= 0, "opening an encoder");
    stream = avformat_new_stream(file, nullptr);
    avcodec_parameters_from_context(stream->codecpar, codec);
  }
  /// Null ends the stream.
  void Send(const AVFrame* next) {
    Check(avcodec_send_frame(codec, next) >= 0, "encoding");
    // The encoder may hold frames back, so one frame can yield no packet or several.
    while (avcodec_receive_packet(codec, packet) >= 0) {
      if (codec->codec_type == AVMEDIA_TYPE_VIDEO) packet->duration = 1;
      // Writing the header may change the stream's time base, so the times are converted here,
      // packet by packet. The duration above counts in the encoder's units and has to be set
      // before this.
      av_packet_rescale_ts(packet, codec->time_base, stream->time_base);
      packet->stream_index = stream->index;
      Check(av_interleaved_write_frame(file, packet) >= 0, "writing");
    }
  }

  AVFormatContext* file;
  AVCodecContext* codec;
  AVStream* stream = nullptr;
  AVFrame* frame = av_frame_alloc();
  AVPacket* packet = av_packet_alloc();
};

Track OpenPictures(AVFormatContext* file, int width, int height) {
  Track track(file, avcodec_find_encoder(AV_CODEC_ID_H264));
  track.frame->width = track.codec->width = width;
  track.frame->height = track.codec->height = height;
  track.frame->format = track.codec->pix_fmt = AV_PIX_FMT_YUV420P;
  track.codec->time_base = {1, kFramesASecond};
  track.codec->thread_count = 1;  // the same bytes on every machine
  av_opt_set(track.codec->priv_data, "preset", "veryfast", 0);
  av_opt_set(track.codec->priv_data, "crf", "27", 0);
  track.Open();
  Check(av_frame_get_buffer(track.frame, 0) >= 0, "making a frame");
  return track;
}

Track OpenSound(AVFormatContext* file, int rate) {
  Track track(file, avcodec_find_encoder(AV_CODEC_ID_AAC));
  track.frame->format = track.codec->sample_fmt = AV_SAMPLE_FMT_FLTP;
  av_channel_layout_default(&track.codec->ch_layout, 2);
  av_channel_layout_default(&track.frame->ch_layout, 2);
  track.codec->sample_rate = rate;
  track.codec->time_base = {1, rate};
  track.codec->bit_rate = 64000;
  track.Open();
  // The encoder sets its frame size when it opens, so the buffer can't be made earlier.
  track.frame->nb_samples = track.codec->frame_size;
  Check(av_frame_get_buffer(track.frame, 0) >= 0, "making a frame");
  return track;
}

void WritePictures(Track& track, const std::vector<Shot>& shots, float length) {
  const int width = track.codec->width, height = track.codec->height, pitch = width * 3;
  SwsContext* colours = sws_getContext(width, height, AV_PIX_FMT_RGB24, width, height, track.codec->pix_fmt,
                                       SWS_BILINEAR, nullptr, nullptr, nullptr);
  std::vector<uint8_t> pixels;
  // A film of 9.4 seconds makes 225.6, so frames 0 to 225 are drawn.
  for (int n = 0; float(n) < length * kFramesASecond; ++n) {
    pixels.assign(size_t(pitch) * size_t(height) + 64, 0);  // the converter reads in whole steps
    float time = float(n) / kFramesASecond;
    const float left = (length - time) / kFadeTime;
    // Time becomes each shot's own time in turn. With two shots of 5 seconds, 4.7 in the film is
    // 4.7 in the first and 0.3 in the second, which then covers the first by half. The list must
    // stay in film order.
    for (const Shot& shot : shots) {
      const float alpha = std::min({time / kFadeTime, left, 1.0f});
      if (time >= 0 && time < shot.seconds) shot.Paint(pixels, width, height, time, alpha);
      time -= shot.seconds - kFadeTime;
    }
    // The encoder may still refer to the last frame's buffer; this makes a new one then, so that
    // waiting pictures aren't overwritten.
    Check(av_frame_make_writable(track.frame) >= 0, "making a frame");
    const uint8_t* rows[4] = {pixels.data()};
    const int pitches[4] = {pitch};
    sws_scale(colours, rows, pitches, 0, height, track.frame->data, track.frame->linesize);
    track.frame->pts = n;
    track.Send(track.frame);
  }
  track.Send(nullptr);
}

/// It fades out with the last picture; what the file lacks is silence.
void WriteSound(Track& track, std::istream&& samples, float length) {
  const int rate = track.codec->sample_rate, count = track.frame->nb_samples;
  // Only whole frames that end before the film does are written, which also keeps the gain above
  // zero.
  for (int at = 0; float(at + count) < length * float(rate); at += count) {
    Check(av_frame_make_writable(track.frame) >= 0, "making a frame");
    for (int i = 0; i < count; ++i) {
      // A read past the end leaves these zeros in place, which gives the silence.
      float ears[2] = {};
      samples.read(reinterpret_cast<char*>(ears), sizeof ears);
      // The sound takes 1.2 seconds to fade, twice as long as the picture: with 0.6 left the gain
      // is 0.5.
      const float gain = std::min((length - float(at + i) / float(rate)) / (2 * kFadeTime), 1.0f);
      for (int ear : {0, 1}) reinterpret_cast<float*>(track.frame->data[ear])[i] = ears[ear] * gain;
    }
    track.frame->pts = at;
    track.Send(track.frame);
  }
  track.Send(nullptr);
}

}  // namespace

int main(int count, char** words) try {
  if (count != 6) throw std::runtime_error("usage: film-maker OUT.mp4 WIDTH HEIGHT SOUND RATE < plan");
  const int width = std::stoi(words[2]), height = std::stoi(words[3]);
  std::vector<Shot> shots;
  // Starting with one fade makes up for the first shot, which overlaps none before it: two shots
  // of 5 seconds give 0.6 + 4.4 + 4.4 = 9.4.
  float length = kFadeTime;
  for (std::string picture, caption; std::cin >> picture >> caption;) {
    Shot& s = shots.emplace_back(Shot{.picture = Load(picture), .caption = Load(caption)});
    std::cin >> s.seconds >> s.from.x >> s.from.y >> s.from.zoom >> s.to.x >> s.to.y >> s.to.zoom;
    Check(std::cin && s.caption->w == width && s.caption->h == height, "reading the shot of " + picture);
    length += s.seconds - kFadeTime;
  }

  av_log_set_level(AV_LOG_ERROR);
  AVFormatContext* file = nullptr;
  Check(avformat_alloc_output_context2(&file, nullptr, "mp4", nullptr) >= 0, "making a file");
  // Zero lifts the limit on waiting, so the muxer holds the picture packets until sound arrives
  // and can order both by time.
  file->max_interleave_delta = 0;  // the streams come one after the other
  // Both streams must exist before the header is written. The rate has to be that of the samples,
  // since nothing resamples them.
  Track pictures = OpenPictures(file, width, height), sound = OpenSound(file, std::stoi(words[5]));
  Check(avio_open(&file->pb, words[1], AVIO_FLAG_WRITE) >= 0 && avformat_write_header(file, nullptr) >= 0, "writing");
  WritePictures(pictures, shots, length);
  WriteSound(sound, std::ifstream(words[4], std::ios::binary), length);
  Check(av_write_trailer(file) >= 0 && avio_closep(&file->pb) >= 0, "writing");
  return 0;
} catch (const std::exception& error) {
  std::cerr << "film-maker: " << error.what() << "\n";
  return 1;
}
