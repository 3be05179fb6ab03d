#pragma once
#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <string_view>

namespace Engine {

class Component;

/// Gives a sound piece by piece. Each one is read by one thread at a time.
class SoundStream {
 public:
  virtual ~SoundStream() = default;
  /// Interleaved samples from -1 to 1. Fewer frames than asked for only at the end.
  virtual size_t Read(float* samples, size_t frames) = 0;
  virtual void Seek(int64_t frame) = 0;
};

/// A sound that channels can play. It keeps its bytes packed; every channel unpacks them as it goes.
class SoundClip {
 public:
  using Opener = std::function<std::unique_ptr<SoundStream>()>;
  SoundClip(std::string name, int rate, int channels, int64_t frames, Opener open)
      : m_Name(std::move(name)), m_Rate(rate), m_Channels(channels), m_Frames(frames), m_Open(std::move(open)) {}

  /// WAV, MP3 or Ogg, mono or stereo. Null, with one log line, when the bytes are damaged.
  static std::shared_ptr<SoundClip> FromBytes(std::string bytes, std::string name);
  /// From the content folder, by path without extension ("Sounds/bgm/Title01"). Null when there is none.
  static std::shared_ptr<SoundClip> Load(const std::string& path);

  const std::string& Name() const { return m_Name; }
  double Length() const { return static_cast<double>(m_Frames) / m_Rate; }  // seconds
  int Rate() const { return m_Rate; }
  int Channels() const { return m_Channels; }
  int64_t Frames() const { return m_Frames; }
  std::unique_ptr<SoundStream> Open() const { return m_Open(); }

 private:
  std::string m_Name;
  int m_Rate, m_Channels;
  int64_t m_Frames;
  Opener m_Open;
};

bool ParseValue(std::string_view text, std::shared_ptr<SoundClip>& value, Component& owner);

}  // namespace Engine
