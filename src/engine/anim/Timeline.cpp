/*
 * Advances one clip by game time, poses the nodes it moves, then calls the cues it has passed.
 * `Move` sets the time and `Settle` shows it, once for each change, so a first frame of 0 seconds
 * still shows the beginning.
 */
#include "engine/anim/Timeline.h"

#include "engine/Log.h"
#include "engine/anim/Cue.h"

namespace Engine {

const Clip& Timeline::GetClip() const {
  if (!m_Clip) m_Clip = AnimatorFile::LoadTimeline(file);
  return *m_Clip;
}

void Timeline::Move(double seconds) {
  if (!m_Playing || seconds <= 0) return;
  const Clip& clip = GetClip();
  // A wait as long as the clip goes on after its end.
  m_Time = m_Time + seconds >= clip.length - 1e-6 ? clip.length : m_Time + seconds;
  m_Shown = false;
  Settle();
  // Cues must be in order of time. The index moves on before the call, since the operation may
  // destroy this or switch it off.
  while (!IsDestroyed() && IsOn() && m_NextCue < clip.cues.size() && clip.cues[m_NextCue].time <= m_Time) {
    const std::string& name = clip.cues[m_NextCue++].call;
    if (!Cue::Call(GetNode(), name)) Log::Error(NodeName() + ": no component has the operation \"" + name + "\"");
  }
}

void Timeline::Settle() {
  if (std::exchange(m_Shown, true)) return;
  const Clip& clip = GetClip();
  // A node that isn't found keeps a null place, so that targets and tracks share their indices.
  if (m_Targets.empty()) {
    for (const ClipTrack& track : clip.tracks) {
      m_Targets.push_back(GetNode().Find(track.of));
      if (!m_Targets.back())
        Log::Error(NodeName() + ": " + file.Get() + " moves \"" + track.of + "\", which isn't there");
    }
  }
  for (size_t i = 0; i < clip.tracks.size() && !IsDestroyed(); ++i) {
    if (Node* target = m_Targets[i].Get()) clip.tracks[i].Apply(*target, m_Time);
  }
}

}  // namespace Engine
