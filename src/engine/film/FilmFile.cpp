#include "engine/film/FilmFile.h"

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libavutil/opt.h>
#include <libswresample/swresample.h>
#include <libswscale/swscale.h>
}

namespace Engine {

namespace {

/// One stream of the file with its decoder.
class Track {
 public:
  ~Track() {
    av_frame_free(&frame);
    av_packet_free(&m_Packet);
    avcodec_free_context(&codec);
    avformat_close_input(&m_Format);
  }
  bool Open(const std::string& file, AVMediaType type) {
    av_log_set_level(AV_LOG_QUIET);  // whoever opens the film tells what is wrong
    // Only this format: others would open further files or addresses that the file names.
    if (avformat_open_input(&m_Format, file.c_str(), av_find_input_format("mp4"), nullptr) < 0) return false;
    if (avformat_find_stream_info(m_Format, nullptr) < 0) return false;
    const AVCodec* decoder = nullptr;
    m_Index = av_find_best_stream(m_Format, type, -1, -1, &decoder, 0);
    if (m_Index < 0 || !decoder) return false;
    for (unsigned i = 0; i < m_Format->nb_streams; ++i) {
      if (static_cast<int>(i) != m_Index) m_Format->streams[i]->discard = AVDISCARD_ALL;
    }
    codec = avcodec_alloc_context3(decoder);
    frame = av_frame_alloc();
    m_Packet = av_packet_alloc();
    if (!codec || !frame || !m_Packet) return false;
    if (avcodec_parameters_to_context(codec, Stream().codecpar) < 0) return false;
    codec->thread_count = type == AVMEDIA_TYPE_VIDEO ? 0 : 1;
    return avcodec_open2(codec, decoder, nullptr) >= 0;
  }

  FilmPictures::Step Next() {
    using enum FilmPictures::Step;
    for (;;) {
      int result = avcodec_receive_frame(codec, frame);
      if (result >= 0) return Picture;
      if (result == AVERROR_EOF) return End;
      if (result != AVERROR(EAGAIN)) return Fault;
      result = av_read_frame(m_Format, m_Packet);
      if (result == AVERROR_EOF) {
        avcodec_send_packet(codec, nullptr);
        continue;
      }
      if (result < 0) return Fault;
      if (m_Packet->stream_index == m_Index) result = avcodec_send_packet(codec, m_Packet);
      av_packet_unref(m_Packet);
      if (result < 0) return Fault;
    }
  }
  /// To the last key place before it.
  void Seek(double seconds) {
    av_seek_frame(m_Format, m_Index, static_cast<int64_t>((seconds + Begin()) / Unit()), AVSEEK_FLAG_BACKWARD);
    avcodec_flush_buffers(codec);
  }
  /// Of the present frame, from the film's beginning; below 0 when the file doesn't say.
  double Time() const {
    return frame->best_effort_timestamp == AV_NOPTS_VALUE
               ? -1
               : std::max(0.0, static_cast<double>(frame->best_effort_timestamp) * Unit() - Begin());
  }
  double Duration() const {
#if LIBAVUTIL_VERSION_MAJOR < 58
    const int64_t own = frame->pkt_duration;
#else
    const int64_t own = frame->duration;
#endif
    return std::max(0.0, static_cast<double>(own) * Unit());
  }
  double Length() const {
    const int64_t own = Stream().duration;
    const double length = own > 0                  ? static_cast<double>(own) * Unit()
                          : m_Format->duration > 0 ? static_cast<double>(m_Format->duration) / AV_TIME_BASE
                                                   : 0;
    return std::min(length, 24.0 * 60 * 60);
  }
  const AVStream& Stream() const { return *m_Format->streams[m_Index]; }

  AVCodecContext* codec = nullptr;
  AVFrame* frame = nullptr;

 private:
  double Unit() const { return av_q2d(Stream().time_base); }
  double Begin() const {
    return m_Format->start_time == AV_NOPTS_VALUE ? 0 : static_cast<double>(m_Format->start_time) / AV_TIME_BASE;
  }
  AVFormatContext* m_Format = nullptr;
  AVPacket* m_Packet = nullptr;
  int m_Index = -1;
};

class Pictures : public FilmPictures {
 public:
  ~Pictures() override { sws_freeContext(m_Scaler); }
  bool Open(const std::string& file) {
    if (!m_Track.Open(file, AVMEDIA_TYPE_VIDEO)) return false;
    m_Width = m_Track.codec->width;
    m_Height = m_Track.codec->height;
    return m_Width > 0 && m_Height > 0 && m_Width <= 4096 && m_Height <= 4096;
  }
  Step Next() override {
    const double before = m_Time;
    const Step step = m_Track.Next();
    if (step != Step::Picture) return step;
    m_Time = m_Track.Time();
    if (m_Time < 0) m_Time = before + 1 / 30.0;
    return step;
  }
  double Time() const override { return m_Time; }
  double End() const override { return m_Time + m_Track.Duration(); }
  int Width() const override { return m_Width; }
  int Height() const override { return m_Height; }
  const std::vector<uint8_t>& Pixels() override {
    const AVFrame& frame = *m_Track.frame;
    m_Scaler = sws_getCachedContext(m_Scaler, frame.width, frame.height, static_cast<AVPixelFormat>(frame.format),
                                    m_Width, m_Height, AV_PIX_FMT_RGBA, SWS_BILINEAR, nullptr, nullptr, nullptr);
    m_Pixels.resize(static_cast<size_t>(m_Width) * m_Height * 4 + 64);  // the scaler writes in whole steps
    uint8_t* rows[4] = {m_Pixels.data()};
    const int strides[4] = {m_Width * 4};
    if (m_Scaler) sws_scale(m_Scaler, frame.data, frame.linesize, 0, frame.height, rows, strides);
    return m_Pixels;
  }

 private:
  Track m_Track;
  SwsContext* m_Scaler = nullptr;
  std::vector<uint8_t> m_Pixels;
  int m_Width = 0, m_Height = 0;
  double m_Time = 0;
};

/// Brings whatever the film has to stereo.
class FilmSoundStream : public SoundStream {
 public:
  ~FilmSoundStream() override { swr_free(&m_Converter); }
  bool Open(const std::string& file) {
    if (!m_Track.Open(file, AVMEDIA_TYPE_AUDIO) || Rate() <= 0 || m_Track.Length() <= 0) return false;
    AVChannelLayout stereo = AV_CHANNEL_LAYOUT_STEREO;
    AVCodecContext& codec = *m_Track.codec;
    return swr_alloc_set_opts2(&m_Converter, &stereo, AV_SAMPLE_FMT_FLT, Rate(), &codec.ch_layout, codec.sample_fmt,
                               Rate(), 0, nullptr) >= 0 &&
           swr_init(m_Converter) >= 0;
  }
  int Rate() const { return m_Track.codec->sample_rate; }
  int64_t Frames() const { return std::max<int64_t>(1, std::llround(m_Track.Length() * Rate())); }

  size_t Read(float* samples, size_t frames) override {
    size_t count = 0;
    while (count < frames) {
      if (m_Used == m_Waiting.size() && !Decode()) break;
      const size_t take = std::min((frames - count) * 2, m_Waiting.size() - m_Used);
      std::copy_n(m_Waiting.data() + m_Used, take, samples + count * 2);
      m_Used += take;
      count += take / 2;
    }
    m_At += static_cast<int64_t>(count);
    return count;
  }
  void Seek(int64_t frame) override {
    m_Waiting.clear();
    m_Used = 0;
    m_At = frame;
    m_Placed = false;
    m_Track.Seek(static_cast<double>(frame) / Rate());
  }

 private:
  bool Decode() {
    m_Used = 0;
    m_Waiting.clear();
    while (m_Waiting.empty()) {
      if (m_Track.Next() != FilmPictures::Step::Picture) return false;
      const AVFrame& frame = *m_Track.frame;
      // A damaged stream may change its kind on the way.
      if (frame.format != m_Track.codec->sample_fmt || frame.sample_rate != Rate() ||
          frame.ch_layout.nb_channels != m_Track.codec->ch_layout.nb_channels) {
        return false;
      }
      m_Waiting.resize(static_cast<size_t>(frame.nb_samples) * 2);
      auto* to = reinterpret_cast<uint8_t*>(m_Waiting.data());
      const int got = swr_convert(m_Converter, &to, frame.nb_samples, const_cast<const uint8_t**>(frame.extended_data),
                                  frame.nb_samples);
      m_Waiting.resize(static_cast<size_t>(std::max(got, 0)) * 2);
      if (!m_Placed) Place();
    }
    return true;
  }
  /// After the start and after a jump: what lies before the wanted place is dropped, what is missing is silence.
  void Place() {
    const int64_t ahead = std::llround(m_Track.Time() * Rate()) - m_At;
    const auto have = static_cast<int64_t>(m_Waiting.size() / 2);
    if (ahead <= -have) {
      m_Waiting.clear();
      return;
    }
    m_Placed = true;
    if (ahead < 0) m_Waiting.erase(m_Waiting.begin(), m_Waiting.begin() - ahead * 2);
    if (ahead > 0) m_Waiting.insert(m_Waiting.begin(), std::min<int64_t>(ahead, Rate() * 60) * 2, 0.0f);
  }

  Track m_Track;
  SwrContext* m_Converter = nullptr;
  std::vector<float> m_Waiting;
  size_t m_Used = 0;
  int64_t m_At = 0;
  bool m_Placed = false;
};

std::unique_ptr<FilmSoundStream> OpenStream(const std::string& file) {
  auto stream = std::make_unique<FilmSoundStream>();
  return stream->Open(file) ? std::move(stream) : nullptr;
}

}  // namespace

std::unique_ptr<FilmPictures> FilmPictures::Open(const std::string& file) {
  auto pictures = std::make_unique<Pictures>();
  return pictures->Open(file) ? std::move(pictures) : nullptr;
}

std::shared_ptr<SoundClip> OpenFilmSound(const std::string& file) {
  const auto first = OpenStream(file);
  if (!first) return nullptr;
  return std::make_shared<SoundClip>(file.substr(file.rfind('/') + 1), first->Rate(), 2, first->Frames(),
                                     [file] { return OpenStream(file); });
}

}  // namespace Engine
