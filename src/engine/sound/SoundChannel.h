#pragma once
#include "engine/Component.h"
#include "engine/sound/SoundClip.h"

namespace Engine {

class Voice;

/// Plays one current clip and any number of one-shots over it, all at one volume. Sound runs in real time. It ends with
/// the channel's node, also when that is switched off.
class SoundChannel : public Component {
 public:
  SoundChannel();
  ~SoundChannel() override;

  const std::shared_ptr<SoundClip>& GetClip() const { return m_Clip; }
  /// Another clip, or none, ends the present one and waits at its start.
  void SetClip(std::shared_ptr<SoundClip> clip);
  /// The current clip, from its start or from where it was paused, and paused one-shots. What plays goes on.
  void Play();
  void Pause();
  /// Ends all that sounds here; the current clip stays and goes back to its start.
  void Stop();
  /// Leaves the current clip alone. No clip: nothing happens.
  void PlayOneShot(const std::shared_ptr<SoundClip>& clip);
  /// Something sounds here: neither paused nor over. True from the very call that starts it.
  bool IsPlaying();

  /// Of the current clip, in seconds. A place that was set reads back at once.
  double GetPosition() const;
  void SetPosition(double seconds);
  float GetVolume() const { return m_Volume; }
  void SetVolume(float volume);  // 0 to 1
  /// Whether the current clip begins again at its end.
  void SetLoop(bool loop);
  /// It turns back at a place of its own, and to one, in seconds and to the sample. That belongs to the present clip. A
  /// range that the clip doesn't have changes nothing.
  void SetLoopRange(double start, double end);

  void OnEnable() override;
  void OnDisable() override;

 private:
  void Prepare();
  Prop<std::shared_ptr<SoundClip>> m_Clip{this, "clip"};
  Prop<float> m_Volume{this, "volume", 1.0f};
  Prop<bool> m_Loop{this, "loop", false};
  std::pair<int64_t, int64_t> m_LoopRange;  // frames; none: the whole clip
  std::shared_ptr<Voice> m_Current;         // made when it is first needed
  std::vector<std::shared_ptr<Voice>> m_OneShots;
  uint32_t m_PauseListener = 0;
};

}  // namespace Engine
