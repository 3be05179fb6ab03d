/*
 * Turns calls on a channel into calls on voices: one for the current clip, which Prepare makes
 * when it is first needed, and one for each one-shot. Volume, loop and loop range are kept here as
 * well, so a voice that is made later starts with them. OnEnable and OnDisable add and remove the
 * pause listener, and OnDisable drops the voices through Stop.
 */
#include "engine/sound/SoundChannel.h"

#include "engine/sound/Voice.h"
#include "engine/ui/Input.h"

namespace Engine {

SoundChannel::SoundChannel() = default;
SoundChannel::~SoundChannel() = default;

void SoundChannel::OnEnable() {
  m_PauseListener = Input::Paused().Add([this](bool away) {
    if (m_Current) m_Current->Hold(away);
    for (const auto& shot : m_OneShots) shot->Hold(away);
  });
}

void SoundChannel::OnDisable() {
  Input::Paused().Remove(m_PauseListener);
  Stop();
}

void SoundChannel::Prepare() {
  if (m_Current || !m_Clip.Get()) return;
  m_Current = Voice::Make(*m_Clip.Get());
  m_Current->SetVolume(m_Volume);
  m_Current->SetLoop(m_Loop);
  // An end of 0 means that no range is set: SetLoopRange keeps none that ends there.
  if (m_LoopRange.second > 0) m_Current->SetLoopRange(m_LoopRange.first, m_LoopRange.second);
}

void SoundChannel::SetClip(std::shared_ptr<SoundClip> clip) {
  if (clip == m_Clip.Get()) return;
  m_Current.reset();
  // The range counts frames of the old clip.
  m_LoopRange = {};
  m_Clip = std::move(clip);
}

void SoundChannel::Play() {
  if (!GetNode().IsActive()) return;
  Prepare();
  if (m_Current && !m_Current->IsPlaying()) m_Current->Play();
  for (const auto& shot : m_OneShots) {
    if (!shot->IsPlaying() && !shot->IsOver()) shot->Play();
  }
}

void SoundChannel::Pause() {
  if (m_Current) m_Current->Pause();
  // This comes first: pausing a voice that is over takes it back to its start, and the next Play
  // would sound it again.
  std::erase_if(m_OneShots, [](const auto& shot) { return shot->IsOver(); });
  for (const auto& shot : m_OneShots) shot->Pause();
}

void SoundChannel::Stop() {
  m_Current.reset();
  m_OneShots.clear();
}

void SoundChannel::PlayOneShot(const std::shared_ptr<SoundClip>& clip) {
  if (!clip || !GetNode().IsActive()) return;
  std::erase_if(m_OneShots, [](const auto& shot) { return shot->IsOver(); });
  m_OneShots.push_back(Voice::Make(*clip));
  m_OneShots.back()->SetVolume(m_Volume);
  m_OneShots.back()->Play();
}

bool SoundChannel::IsPlaying() {
  return (m_Current && m_Current->IsPlaying()) ||
         std::any_of(m_OneShots.begin(), m_OneShots.end(), [](const auto& shot) { return shot->IsPlaying(); });
}

double SoundChannel::GetPosition() const { return m_Current ? m_Current->Position() : 0; }

void SoundChannel::SetPosition(double seconds) {
  Prepare();
  if (m_Current && m_Current->IsOver()) m_Current->Pause();  // a new place alone starts nothing
  if (m_Current) m_Current->SetPosition(std::clamp(seconds, 0.0, m_Clip.Get()->Length()));
}

void SoundChannel::SetVolume(float volume) {
  m_Volume = Clamp01(volume);
  if (m_Current) m_Current->SetVolume(m_Volume);
  for (const auto& shot : m_OneShots) shot->SetVolume(m_Volume);
}

void SoundChannel::SetLoop(bool loop) {
  m_Loop = loop;
  if (m_Current) m_Current->SetLoop(loop);
}

void SoundChannel::SetLoopRange(double start, double end) {
  const auto& clip = m_Clip.Get();
  if (!clip || !(start >= 0 && start < end && end <= clip->Length())) return;
  const std::pair range(std::llround(start * clip->Rate()), std::llround(end * clip->Rate()));
  // Two places can round to one frame: at 44100 frames a second, 1 and 1.00001 both give 44100.
  // The voices divide by the length of the loop, so it must not be 0.
  if (range.first == range.second) return;
  m_LoopRange = range;
  if (m_Current) m_Current->SetLoopRange(range.first, range.second);
}

}  // namespace Engine
