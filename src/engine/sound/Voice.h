#pragma once
#include <memory>

#include "engine/sound/SoundClip.h"

namespace Engine {

/// One clip that sounds or rests at a place: on the loudspeakers, or in silence with the world's real time as its
/// clock.
class Voice {
 public:
  static std::shared_ptr<Voice> Make(const SoundClip& clip);
  virtual ~Voice() = default;

  virtual void Play() = 0;
  virtual void Pause() = 0;
  /// The app is away: nothing moves, and yet it counts as playing.
  virtual void Hold(bool held) = 0;
  /// Neither paused nor over.
  virtual bool IsPlaying() = 0;
  /// Has come to its end; `Play` begins anew.
  virtual bool IsOver() = 0;
  virtual double Position() = 0;  // seconds; 0 when it is over
  virtual void SetPosition(double seconds) = 0;
  virtual void SetVolume(float volume) = 0;
  virtual void SetLoop(bool loop) = 0;
  /// Between which frames it repeats, from the first to the one after the last.
  virtual void SetLoopRange(int64_t first, int64_t end) = 0;

  /// Whether new voices go to the loudspeakers. Without a call they do when the game has a window that can be seen:
  /// scripts and tests run faster than their sounds.
  static void UseLoudspeakers(bool use);
};

}  // namespace Engine
