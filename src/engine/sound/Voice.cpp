/*
 * Plays clips through OpenAL, or only keeps their time where nothing is to be heard. Voice::Make
 * chooses between a SpeakerVoice, which queues short pieces of the clip's stream on an OpenAL
 * source, and a SilentVoice, which works out its place from the world's clock. Speakers owns the
 * device and a thread that tops up the queues of the living voices. Its mutex guards the list of
 * voices and the quit flag; each SpeakerVoice has another for its stream and queue, as callers and
 * the thread both use them.
 */
#include "engine/sound/Voice.h"

#include <AL/al.h>
#include <AL/alc.h>

#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

#include "engine/App.h"
#include "engine/Log.h"
#include "engine/draw/Gpu.h"

namespace Engine {

namespace {

// The place is m_Place plus the time since m_Since while it runs. Played from 2 at clock time 10,
// it stands at 5 when the clock shows 13. Whatever changes the running must first settle the place
// reached so far.
class SilentVoice : public Voice {
 public:
  explicit SilentVoice(const SoundClip& clip)
      : m_Length(clip.Length()), m_Rate(clip.Rate()), m_LoopEnd(clip.Length()) {}

  void Play() override {
    m_Place = Position();
    m_Since = Now();
    m_Playing = true;
  }
  void Pause() override {
    m_Place = Position();
    m_Playing = false;
  }
  void Hold(bool held) override {
    // Read under the old state and set again under the new one, so the time spent held does not
    // count.
    const double place = Position();
    m_Held = held;
    SetPosition(place);
  }
  bool IsPlaying() override { return m_Playing && !IsOver(); }
  bool IsOver() override { return !m_Loop && Run() >= m_Length; }
  double Position() override {
    const double run = Run();
    // With a loop from 2 to 5, a run of 9 is 4 past the end and gives 2 + 4 % 3 = 3.
    if (m_Loop && run >= m_LoopEnd) return m_LoopStart + std::fmod(run - m_LoopEnd, m_LoopEnd - m_LoopStart);
    return run < m_Length ? run : 0;
  }
  void SetPosition(double seconds) override {
    m_Place = seconds;
    m_Since = Now();
  }
  void SetVolume(float) override {}
  void SetLoop(bool loop) override {
    if (m_Loop == loop) return;
    // Otherwise looping would set a voice going again that is over.
    if (IsOver()) m_Playing = false;
    // Folds the repeats away before the loop is switched off: a clip of 4 seconds that has looped
    // for 9 goes on from 1, where a run of 9 would count as over.
    SetPosition(Position());
    m_Loop = loop;
  }
  void SetLoopRange(int64_t first, int64_t end) override {
    SetPosition(Position());
    m_LoopStart = static_cast<double>(first) / m_Rate;
    m_LoopEnd = static_cast<double>(end) / m_Rate;
  }

 private:
  static double Now() { return World::Exists() ? World::Get().GetClock().realTime : 0; }
  double Run() const { return m_Playing && !m_Held ? m_Place + Now() - m_Since : m_Place; }

  const double m_Length, m_Rate;
  double m_LoopStart = 0, m_LoopEnd, m_Place = 0, m_Since = 0;
  bool m_Playing = false, m_Held = false, m_Loop = false;
};

class SpeakerVoice;

/// The loudspeakers, with a thread that keeps their voices filled.
class Speakers {
 public:
  /// Null, with one log line, when there is no device.
  static Speakers* Get();
  Speakers(ALCdevice* device, ALCcontext* context) : m_Device(device), m_Context(context) {
    m_Filler = std::thread([this] { Fill(); });
  }
  ~Speakers() {
    {
      std::lock_guard lock(m_Mutex);
      m_Quit = true;
    }
    m_Wake.notify_one();
    // The thread makes OpenAL calls, so it must be gone before the context is.
    m_Filler.join();
    alcMakeContextCurrent(nullptr);
    alcDestroyContext(m_Context);
    alcCloseDevice(m_Device);
  }
  void Add(const std::shared_ptr<SpeakerVoice>& voice) {
    std::lock_guard lock(m_Mutex);
    m_Voices.push_back(voice);
  }
  void Wake() { m_Wake.notify_one(); }

 private:
  void Fill();
  ALCdevice* m_Device;
  ALCcontext* m_Context;
  std::mutex m_Mutex;
  std::condition_variable m_Wake;
  std::vector<std::weak_ptr<SpeakerVoice>> m_Voices;
  bool m_Quit = false;
  std::thread m_Filler;
};

/// A queue of short pieces, filled from the clip's stream.
class SpeakerVoice : public Voice {
 public:
  SpeakerVoice(Speakers& speakers, const SoundClip& clip)
      : m_Speakers(speakers),
        m_Stream(clip.Open()),
        m_Frames(clip.Frames()),
        m_Rate(clip.Rate()),
        m_Channels(clip.Channels()),
        m_LoopEnd(clip.Frames()) {
    // Clears an older error, so that the check below sees that of alGenSources alone.
    alGetError();
    alGenSources(1, &m_Source);
    if (alGetError() != AL_NO_ERROR) {
      m_Source = 0;
      return;
    }
    // Six pieces of a tenth of a second keep up to 0.6 seconds ready.
    m_Free.resize(6);
    alGenBuffers(static_cast<int>(m_Free.size()), m_Free.data());
    alSourcei(m_Source, AL_SOURCE_RELATIVE, AL_TRUE);
  }
  ~SpeakerVoice() override {
    if (!m_Source) return;
    // Brings the queued buffers back to m_Free, so that all are deleted. No lock is needed: the
    // thread holds a shared pointer while it fills, so this runs when nobody else uses the voice.
    Empty();
    alDeleteSources(1, &m_Source);
    alDeleteBuffers(static_cast<int>(m_Free.size()), m_Free.data());
  }
  /// False when all of the device's voices are in use.
  bool IsReady() const { return m_Source != 0 && m_Stream; }

  void Play() override {
    std::lock_guard lock(m_Mutex);
    // HasEnded looks at the queue, so the pieces already heard must leave it first.
    Collect();
    if (HasEnded()) Jump(0);
    m_Playing = true;
    Run();
  }
  void Pause() override {
    std::lock_guard lock(m_Mutex);
    Collect();
    if (HasEnded()) Jump(0);
    m_Playing = false;
    alSourcePause(m_Source);
  }
  void Hold(bool held) override {
    std::lock_guard lock(m_Mutex);
    // Kept apart from m_Playing, so that the release starts nothing that was paused before.
    m_Held = held;
    if (held) alSourcePause(m_Source);
    if (!held) Run();
  }
  bool IsPlaying() override {
    std::lock_guard lock(m_Mutex);
    Collect();
    return m_Playing && !HasEnded();
  }
  bool IsOver() override {
    std::lock_guard lock(m_Mutex);
    Collect();
    return HasEnded();
  }
  double Position() override {
    std::lock_guard lock(m_Mutex);
    Collect();
    if (HasEnded()) return 0;
    int64_t frame = m_Next;
    if (!m_Queue.empty()) {
      int offset = 0;
      alGetSourcei(m_Source, AL_SAMPLE_OFFSET, &offset);
      // The offset counts from the front piece. With a loop from 1000 to 5000 and a piece begun at
      // 4000, an offset of 2500 gives 6500, which the next step folds to 2500.
      frame = m_Queue.front().first + offset;
    }
    // A piece may lie across the seam.
    if (m_Loop && frame >= m_LoopEnd) frame = m_LoopStart + (frame - m_LoopEnd) % (m_LoopEnd - m_LoopStart);
    return static_cast<double>(frame % m_Frames) / m_Rate;
  }
  void SetPosition(double seconds) override {
    std::lock_guard lock(m_Mutex);
    Jump(static_cast<int64_t>(std::llround(seconds * m_Rate)));
    Run();
  }
  void SetVolume(float volume) override { alSourcef(m_Source, AL_GAIN, volume); }
  void SetLoop(bool loop) override {
    std::lock_guard lock(m_Mutex);
    // Counts for pieces read from now on; those in the queue sound as they are.
    m_Loop = loop;
  }
  void SetLoopRange(int64_t first, int64_t end) override {
    std::lock_guard lock(m_Mutex);
    m_LoopStart = first;
    m_LoopEnd = end;
  }

  void Fill() {
    std::lock_guard lock(m_Mutex);
    if (!m_Playing || m_Held) return;
    Collect();
    while (!m_Free.empty() && FillOne()) {
    }
    Start();
  }

 private:
  // This and the methods below take no lock: their callers hold m_Mutex, save for the destructor.
  bool HasEnded() const { return m_AtEnd && m_Queue.empty(); }
  /// Sounds at once; the other thread brings the rest.
  void Run() {
    if (!m_Playing || m_Held) return;
    if (m_Queue.empty()) FillOne();
    Start();
    m_Speakers.Wake();
  }
  void Start() {
    int state = 0;
    alGetSourcei(m_Source, AL_SOURCE_STATE, &state);
    // A source that ran dry has stopped and needs a new start. One that still plays must be left
    // alone, as alSourcePlay would take it back to the beginning of its queue.
    if (state != AL_PLAYING && !m_Queue.empty()) alSourcePlay(m_Source);
  }
  /// Takes back the pieces that have been heard.
  void Collect() {
    int heard = 0;
    alGetSourcei(m_Source, AL_BUFFERS_PROCESSED, &heard);
    for (; heard > 0 && !m_Queue.empty(); --heard) {
      ALuint buffer = 0;
      alSourceUnqueueBuffers(m_Source, 1, &buffer);
      m_Queue.pop_front();
      m_Free.push_back(buffer);
    }
  }
  void Empty() {
    // Stopping marks played buffers as processed, so Collect can take them. Those of a source that
    // never started are let go by setting its buffer to 0.
    alSourceStop(m_Source);
    Collect();
    alSourcei(m_Source, AL_BUFFER, 0);
    for (const auto& [frame, buffer] : m_Queue) m_Free.push_back(buffer);
    m_Queue.clear();
  }
  void Jump(int64_t frame) {
    Empty();
    // A place at the very end becomes the last frame.
    m_Next = std::clamp<int64_t>(frame, 0, m_Frames - 1);
    m_Stream->Seek(m_Next);
    m_AtEnd = false;
  }
  // Reads the next piece and queues it; false when nothing is left. A buffer must be free. A piece
  // can cross the loop's seam: at 44100 frames a second, with a loop from 0 to 10000 and m_Next at
  // 8000, it takes 2000 frames, turns back and takes 2410 more.
  bool FillOne() {
    if (m_AtEnd) return false;
    const size_t wanted = static_cast<size_t>(m_Rate) / 10;
    m_Piece.resize(wanted * m_Channels);
    const int64_t first = m_Next;
    size_t count = 0;
    for (bool again = false; count < wanted;) {
      // Beyond the loop's end nothing is left, and reading turns back at once.
      const auto left = static_cast<size_t>(std::max<int64_t>((m_Loop ? m_LoopEnd : m_Frames) - m_Next, 0));
      const size_t got = m_Stream->Read(m_Piece.data() + count * m_Channels, std::min(wanted - count, left));
      count += got;
      m_Next += static_cast<int64_t>(got);
      if (count == wanted) break;
      // A turn back that yields no frames ends the voice; otherwise this would go round forever. A
      // last short piece is still queued.
      if (!m_Loop || (got == 0 && again)) {
        m_AtEnd = true;
        break;
      }
      m_Next = m_LoopStart;
      m_Stream->Seek(m_Next);
      again = true;
    }
    if (count == 0) return false;
    const ALuint buffer = m_Free.back();
    m_Free.pop_back();
    m_Samples.resize(count * m_Channels);
    for (size_t i = 0; i < m_Samples.size(); ++i) {
      // Louder samples are cut off, as they would not fit into 16 bits: 1.2 becomes 32767.
      m_Samples[i] = static_cast<int16_t>(std::lround(std::clamp(m_Piece[i], -1.0f, 1.0f) * 32767));
    }
    alBufferData(buffer, m_Channels == 1 ? AL_FORMAT_MONO16 : AL_FORMAT_STEREO16, m_Samples.data(),
                 static_cast<int>(m_Samples.size() * sizeof(int16_t)), m_Rate);
    alSourceQueueBuffers(m_Source, 1, &buffer);
    m_Queue.emplace_back(first, buffer);
    return true;
  }

  Speakers& m_Speakers;
  std::mutex m_Mutex;
  std::unique_ptr<SoundStream> m_Stream;
  const int64_t m_Frames;
  const int m_Rate, m_Channels;
  ALuint m_Source = 0;
  std::vector<ALuint> m_Free;
  std::deque<std::pair<int64_t, ALuint>> m_Queue;  // with the frame at which the piece begins
  std::vector<float> m_Piece;
  std::vector<int16_t> m_Samples;
  int64_t m_Next = 0;  // the frame that is read next
  int64_t m_LoopStart = 0, m_LoopEnd;
  bool m_Playing = false, m_Held = false, m_Loop = false;
  bool m_AtEnd = false;  // of the stream; the queue may still sound
};

void Speakers::Fill() {
  std::unique_lock lock(m_Mutex);
  while (!m_Quit) {
    std::vector<std::shared_ptr<SpeakerVoice>> voices;
    std::erase_if(m_Voices, [&](const auto& voice) {
      // The pointer moved into the list keeps the voice alive, so expired() is true just for those
      // already gone.
      if (auto alive = voice.lock()) voices.push_back(std::move(alive));
      return voice.expired();
    });
    // Unpacking takes time, and Add must not wait for it.
    lock.unlock();
    for (const auto& voice : voices) voice->Fill();
    // Let go before the wait; otherwise a voice that its channel has dropped would sound on until
    // the thread wakes.
    voices.clear();
    lock.lock();
    // Quitting may have been asked for while the lock was open, and that notice is past.
    if (!m_Quit) m_Wake.wait_for(lock, std::chrono::milliseconds(50));
  }
}

std::optional<bool> s_UseSpeakers;

Speakers* Speakers::Get() {
  // A failed attempt is kept too, so no later voice looks for a device again.
  static const std::unique_ptr<Speakers> speakers = [] {
    ALCdevice* device = alcOpenDevice(nullptr);
    ALCcontext* context = device ? alcCreateContext(device, nullptr) : nullptr;
    if (context && alcMakeContextCurrent(context)) return std::make_unique<Speakers>(device, context);
    if (context) alcDestroyContext(context);
    if (device) alcCloseDevice(device);
    Log::Warning("there is no sound device: all stays silent");
    return std::unique_ptr<Speakers>();
  }();
  return speakers.get();
}

}  // namespace

void Voice::UseLoudspeakers(bool use) { s_UseSpeakers = use; }

std::shared_ptr<Voice> Voice::Make(const SoundClip& clip) {
  const bool isSeen = App::Get() && App::Get()->GetWindow() && Gpu::IsSeen();
  if (s_UseSpeakers.value_or(isSeen)) {
    if (Speakers* speakers = Speakers::Get()) {
      auto voice = std::make_shared<SpeakerVoice>(*speakers, clip);
      // When the device has no source left, the clip goes to a SilentVoice, so callers get a voice
      // in either case.
      if (voice->IsReady()) {
        speakers->Add(voice);
        return voice;
      }
    }
  }
  return std::make_shared<SilentVoice>(clip);
}

}  // namespace Engine
