/*
 * Turns packed sound files into clips through libsndfile. FromBytes opens the bytes once to check
 * their format, then gives the clip an opener that makes a new FileStream over the same shared
 * bytes at each call. So streams have reading places of their own, and the bytes live as long as
 * the clip or a stream needs them.
 */
#include "engine/sound/SoundClip.h"

#include <sndfile.h>

#include "engine/Log.h"
#include "engine/Resources.h"

namespace Engine {

namespace {

/// A packed sound file in memory.
class FileStream : public SoundStream {
 public:
  // sf_open_virtual already calls these functions while it reads the header, so m_Bytes and m_At
  // must be set by then. They find the stream by its address, so it must not move.
  explicit FileStream(std::shared_ptr<const std::string> bytes) : m_Bytes(std::move(bytes)) {
    SF_VIRTUAL_IO memory{};
    memory.get_filelen = [](void* self) { return static_cast<sf_count_t>(Get(self).m_Bytes->size()); };
    memory.seek = [](sf_count_t offset, int whence, void* self) {
      FileStream& s = Get(self);
      const auto size = static_cast<sf_count_t>(s.m_Bytes->size());
      // Base lies from 0 to the size. At byte 40 of 100, offsets from -40 to 60 pass; comparing
      // before adding keeps the sum from overflowing.
      const sf_count_t base = whence == SEEK_CUR ? s.m_At : whence == SEEK_END ? size : 0;
      // Damaged files send the reader anywhere.
      if (offset < -base || offset > size - base) return sf_count_t{-1};
      return s.m_At = base + offset;
    };
    memory.read = [](void* to, sf_count_t count, void* self) {
      FileStream& s = Get(self);
      count = std::clamp<sf_count_t>(count, 0, static_cast<sf_count_t>(s.m_Bytes->size()) - s.m_At);
      std::memcpy(to, s.m_Bytes->data() + s.m_At, static_cast<size_t>(count));
      s.m_At += count;
      return count;
    };
    memory.write = [](const void*, sf_count_t, void*) { return sf_count_t{0}; };
    memory.tell = [](void* self) { return Get(self).m_At; };
    m_File = sf_open_virtual(&memory, SFM_READ, &info, this);
  }
  ~FileStream() override {
    if (m_File) sf_close(m_File);
  }

  size_t Read(float* samples, size_t frames) override {
    // A negative result becomes 0 frames, which readers take for the end.
    return static_cast<size_t>(
        std::max<sf_count_t>(sf_readf_float(m_File, samples, static_cast<sf_count_t>(frames)), 0));
  }

  void Seek(int64_t frame) override {
    // An MP3 decoder needs what comes before a place to get the place itself right.
    const bool isMp3 = (info.format & SF_FORMAT_TYPEMASK) == SF_FORMAT_MPEG;
    // A jump to 20000 seeks to 8480 and throws away 11520 frames; one to 5000 decodes from 0.
    // Other formats go straight to the place.
    const int64_t before = isMp3 ? std::min<int64_t>(frame, 10 * 1152) : 0;
    sf_seek(m_File, frame - before, SEEK_SET);
    std::vector<float> unheard(static_cast<size_t>(before * info.channels));
    sf_readf_float(m_File, unheard.data(), before);
  }

  bool IsOpen() const { return m_File != nullptr; }
  SF_INFO info{};

 private:
  static FileStream& Get(void* self) { return *static_cast<FileStream*>(self); }
  std::shared_ptr<const std::string> m_Bytes;
  sf_count_t m_At = 0;
  SNDFILE* m_File = nullptr;
};

}  // namespace

std::shared_ptr<SoundClip> SoundClip::FromBytes(std::string bytes, std::string name) {
  const auto shared = std::make_shared<const std::string>(std::move(bytes));
  const FileStream file(shared);
  const SF_INFO& info = file.info;
  constexpr int64_t kLongest = 24 * 60 * 60;  // seconds: beyond that the length is no length
  if (!file.IsOpen() || info.frames <= 0 || info.samplerate <= 0 || info.frames / info.samplerate > kLongest ||
      info.channels < 1 || info.channels > 2) {
    Log::Error("sound " + name + ": " + (file.IsOpen() ? "empty, or neither mono nor stereo" : sf_strerror(nullptr)));
    return nullptr;
  }
  return std::make_shared<SoundClip>(std::move(name), info.samplerate, info.channels, info.frames,
                                     [shared] { return std::make_unique<FileStream>(shared); });
}

std::shared_ptr<SoundClip> SoundClip::Load(const std::string& path) {
  std::string bytes;
  // The first file found decides, even when it is damaged. The clip is named by the last part of
  // the path; without a slash, by all of it.
  for (const char* type : {".mp3", ".wav", ".ogg"}) {
    if (Resources::Read(path + type, bytes)) return FromBytes(std::move(bytes), path.substr(path.rfind('/') + 1));
  }
  return nullptr;
}

bool ParseValue(std::string_view text, std::shared_ptr<SoundClip>& value, Component&) {
  value = SoundClip::Load(std::string(text));
  // An empty text may leave the value null; any other must load.
  return value || text.empty();
}

}  // namespace Engine
