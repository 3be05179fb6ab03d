#pragma once
#include <future>

#include "engine/Event.h"
#include "engine/ui/Graphic.h"

namespace Engine {

class FilmPictures;
class SoundChannel;
class SoundClip;

/// Plays an MP4 file within its rectangle, black around the picture. Its events come at the beginning of a later frame,
/// never inside a call. It ends when its node is switched off.
class Film : public Graphic {
 public:
  enum class Fit { Inside, Width, Height };  // the rectangle's side that the picture fills

  Film();
  ~Film() override;
  Prop<Fit> fit{this, "fit", Fit::Inside};

  Event<> prepareCompleted;
  /// The file is missing or damaged, or turned out so on the way. The film is over then.
  Event<> errorReceived;
  Event<> endMovieReached;

  /// Ends the present film. Play when `prepareCompleted` comes.
  void Prepare(const std::string& file);
  /// From the start, or from where it was paused.
  void Play();
  /// Keeps picture and place.
  void Pause();
  /// Also works while it is paused or prepared. The film can be played again.
  void Stop();
  bool IsPlaying() const { return m_State == State::Playing; }
  double Position() const { return m_Time; }  // seconds
  /// Carries the film's sound.
  SoundChannel& Sound();

  void OnEnable() override;
  void OnDisable() override;
  void OnFrame() override;
  void Paint(const PaintState&) override;

 private:
  enum class State { Empty, Preparing, Ready, Playing, Paused, Failed };
  struct Opened {
    std::unique_ptr<FilmPictures> pictures;  // at the first one; null for a missing or damaged file
    std::shared_ptr<SoundClip> sound;
  };
  static Opened Open(const std::string& file);
  bool Take(Opened film);
  void Advance();
  void Fail();

  std::string m_File;
  State m_State = State::Empty;
  uint64_t m_Since = 0;  // the frame of the call that the next event answers
  std::future<Opened> m_Opening;
  std::unique_ptr<FilmPictures> m_Pictures;
  bool m_HasNext = false;        // the reader stands at a picture whose time hasn't come
  bool m_WasAway = false;        // the frame's time isn't the film's
  double m_Time = 0, m_End = 0;  // where the film is, and where its last picture so far ends
  std::shared_ptr<Texture> m_Shown;
  Ref<SoundChannel> m_Sound;
  uint32_t m_PauseListener = 0;
};
bool Parse(std::string_view text, Film::Fit& value);

}  // namespace Engine
