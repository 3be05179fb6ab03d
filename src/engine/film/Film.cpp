/*
 * Plays a film by showing decoded pictures in step with its sound. Prepare has a worker open the
 * file, and OnFrame collects the result, moves the time on and lets Advance bring the picture up
 * to it. Events are raised from OnFrame, at the earliest one frame after the call they answer. The
 * state decides which calls have an effect, and Stop gives up the reader, the picture and the
 * sound clip.
 */
#include "engine/film/Film.h"

#include "engine/Log.h"
#include "engine/Worker.h"
#include "engine/World.h"
#include "engine/film/FilmFile.h"
#include "engine/sound/SoundChannel.h"
#include "engine/ui/Input.h"

namespace Engine {

// Defined here because the header only declares FilmPictures, and destroying a unique_ptr needs
// the whole type.
Film::Film() = default;
Film::~Film() = default;

bool Parse(std::string_view text, Film::Fit& value) {
  if (text == "Inside")
    value = Film::Fit::Inside;
  else if (text == "Width")
    value = Film::Fit::Width;
  else if (text == "Height")
    value = Film::Fit::Height;
  else
    return false;
  return true;
}

SoundChannel& Film::Sound() {
  if (!m_Sound) m_Sound = &GetNode().GetOrAdd<SoundChannel>();
  return *m_Sound;
}

void Film::OnEnable() {
  m_PauseListener = Input::Paused().Add([this](bool) { m_WasAway = true; });
}
void Film::OnDisable() {
  Input::Paused().Remove(m_PauseListener);
  Stop();
}

void Film::Prepare(const std::string& file) {
  Stop();
  m_File = file;
  m_State = State::Preparing;
  m_Since = World::Get().GetClock().frame;
  // The task holds its own copy of the name and nothing of this film, so the film may be stopped
  // or destroyed meanwhile. It is shared because a packaged_task can't be copied.
  const auto open = std::make_shared<std::packaged_task<Opened()>>([file] { return Open(file); });
  m_Opening = open->get_future();
  Detail::AddWork([open] { (*open)(); });
}

// Also decodes the first picture, so a file without a readable one counts as damaged at once.
Film::Opened Film::Open(const std::string& file) {
  auto pictures = FilmPictures::Open(file);
  if (!pictures || pictures->Next() != FilmPictures::Step::Picture) return {};
  return {std::move(pictures), OpenFilmSound(file)};
}

bool Film::Take(Opened film) {
  m_Pictures = std::move(film.pictures);
  m_HasNext = m_Pictures != nullptr;
  m_Time = m_End = 0;
  if (m_HasNext) Sound().SetClip(std::move(film.sound));
  return m_HasNext;
}

void Film::Play() {
  if (m_State != State::Ready && m_State != State::Paused) return;
  // After a stop or the end there is no reader, so the file is opened here and the caller waits
  // for it. A failure is only noted, and OnFrame reports it in a later frame.
  if (!m_Pictures && !Take(Open(m_File))) {
    m_State = State::Failed;
    m_Since = World::Get().GetClock().frame;
    return;
  }
  m_State = State::Playing;
  Sound().Play();
}

void Film::Pause() {
  if (m_State != State::Playing) return;
  m_State = State::Paused;
  Sound().Pause();
}

void Film::Stop() {
  // A film still being prepared becomes ready without `prepareCompleted`; Play then opens it
  // itself. A failure not yet reported stays.
  if (m_State != State::Empty && m_State != State::Failed) m_State = State::Ready;
  // Not through Sound(), which would add a channel just to silence it.
  if (m_Sound) m_Sound->SetClip(nullptr);
  m_Opening = {};
  m_Pictures.reset();
  m_Shown.reset();
  m_Time = 0;
}

void Film::Fail() {
  Log::Error("film " + m_File + ": missing or damaged");
  Stop();
  // After Stop, which would leave it ready. Play now does nothing until the next Prepare. The
  // event comes last, as its handler may call Prepare.
  m_State = State::Empty;
  errorReceived();
}

void Film::OnFrame() {
  const bool wasAway = std::exchange(m_WasAway, false);
  if (m_Since >= World::Get().GetClock().frame) return;
  if (m_State == State::Failed) return Fail();
  if (m_State == State::Preparing) {
    if (m_Opening.wait_for(std::chrono::seconds(0)) != std::future_status::ready) return;
    if (!Take(m_Opening.get())) return Fail();
    m_State = State::Ready;
    prepareCompleted();
  } else if (m_State == State::Playing) {
    // The ear hears every jump, the eye none: the picture follows the sound as long as there is one.
    if (Sound().IsPlaying()) {
      // Never goes back, even if the sound's position lags behind the time already reached.
      m_Time = std::max(m_Time, Sound().GetPosition());
    } else if (!wasAway) {
      // Without sound, or after it has ended, real time counts. A frame in which the game was
      // paused or resumed adds nothing, so the film doesn't leap over the absence.
      m_Time += World::Get().GetClock().realDelta;
    }
    Advance();
  }
}

void Film::Advance() {
  const std::vector<uint8_t>* pixels = nullptr;
  // Steps over all pictures that are due, with at most one upload. With pictures every 0.04
  // seconds and the time moving from 0 to 0.1, those at 0.04 and 0.08 are passed in one call.
  while (m_HasNext && m_Pictures->Time() <= m_Time) {
    pixels = &m_Pictures->Pixels();
    m_End = m_Pictures->End();
    const FilmPictures::Step step = m_Pictures->Next();
    if (step == FilmPictures::Step::Fault) return Fail();
    m_HasNext = step == FilmPictures::Step::Picture;
  }
  if (pixels) {
    const int width = m_Pictures->Width(), height = m_Pictures->Height();
    if (m_Shown)
      m_Shown->Update(0, 0, width, height, pixels->data());
    else
      m_Shown = Texture::FromPixels(width, height, *pixels);
  }
  // Over only when the pictures have run out, the last has had its full time and the sound is
  // silent. The last picture stays in view, since m_Shown is kept.
  if (m_HasNext || m_Time < m_End || Sound().IsPlaying()) return;
  m_State = State::Ready;
  m_Pictures.reset();  // the next play begins anew
  endMovieReached();
}

void Film::Paint(const PaintState& state) {
  const Rect area = state.Area();
  auto fill = [&](const std::shared_ptr<Texture>& texture, Vec2 size, Color shown) {
    const Vec2 corner = area.Center() - size / 2;
    PaintQuad(state, texture, {corner.x, corner.y, size.x, size.y}, {0, 1}, {1, 0}, Pack32(shown));
  };
  const Color shown = Shown(state);
  if (m_State == State::Empty && !m_Shown) return;
  fill(nullptr, area.Size(), Color::Black().WithAlpha(shown.a));
  if (!m_Shown) return;
  const Vec2 size(static_cast<float>(m_Shown->Width()), static_cast<float>(m_Shown->Height()));
  // For an area of 400 by 300 and a film of 1600 by 900 the factors are 0.25 and 0.333. Inside
  // takes the smaller and gives 400 by 225; Height gives about 533 by 300, wider than the area.
  const float byWidth = area.width / size.x, byHeight = area.height / size.y;
  fill(m_Shown,
       size * (fit == Fit::Width    ? byWidth
               : fit == Fit::Height ? byHeight
                                    : std::min(byWidth, byHeight)),
       shown);
}

}  // namespace Engine
