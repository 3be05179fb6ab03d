/*
 * Plays the motions of a skeletal figure and draws it as textured quads. GetFile loads the shared
 * data and sprites on demand, and most other methods go through it. Move carries the present
 * motion's time forward and hands over to queued ones. Changes reads the tracks at that time and
 * blends in the pose that was left, Bones chains the results from parent to child, and Draw hangs
 * the parts on them. Poses aren't stored between calls, so Bone works them out anew from the same
 * state.
 */
#include "engine/figure/Figure.h"

#include "engine/Log.h"
#include "engine/Resources.h"

namespace Engine {

// Reads again whenever either name differs from the one last loaded, so the properties may change
// at any time. A sprite that isn't found still takes its place in m_Sprites, because parts and
// tracks refer to sprites by number.
const FigureFile& Figure::GetFile() const {
  if (!m_File || m_FileName != file.Get() || m_SpritesName != sprites.Get()) {
    m_FileName = file;
    m_SpritesName = sprites;
    m_File = FigureFile::Load(m_FileName);
    m_Sprites.clear();
    std::string missing;
    for (const std::string& name : m_File->sprites) {
      m_Sprites.push_back(Resources::FindSprite(m_SpritesName.empty() ? name : m_SpritesName + "/" + name));
      if (!m_Sprites.back()) missing += " " + name;
    }
    if (!missing.empty()) Log::Error("figure " + m_FileName + " with " + m_SpritesName + " lacks" + missing);
  }
  return *m_File;
}

// GetFile comes first as it fills m_Sprites. With no sprites at all the answer is true, so a
// missing figure holds nobody up.
bool Figure::IsReady() const {
  GetFile();
  return std::ranges::all_of(m_Sprites, &Sprite::IsReady);
}

std::shared_ptr<FigureMotion> Figure::MakeMotion(const std::string& name, bool loop) const {
  auto made = std::make_shared<FigureMotion>();
  made->name = name;
  made->loop = loop;
  const FigureFile::Motion* motion = GetFile().FindMotion(name);
  // The pointer shares ownership of the file but points at the motion inside it, so the motion
  // outlives a change of `file`.
  if (motion) made->motion = {m_File, motion};  // keeps the whole file
  // A missing figure was told once; what waits for its motions goes on.
  if (!made->motion && !GetFile().motions.empty()) {
    throw std::runtime_error(NodeName() + ": the figure " + m_FileName + " has no motion \"" + name + "\"");
  }
  return made;
}

std::shared_ptr<FigureMotion> Figure::SetMotion(const std::string& name, bool loop) {
  // MakeMotion may throw, and it does so before the present motion or the queue is touched.
  Begin(MakeMotion(name, loop));
  m_Queue.clear();
  return m_Motion;
}

// The old pose has to be taken before m_Motion is replaced, since Changes reads it from there. If
// a blend is still running, the half-blended pose becomes the new starting point. The name and
// loop go into properties, from which Motion can make the motion again.
void Figure::Begin(std::shared_ptr<FigureMotion> motion) {
  if (m_Motion && IsOn() && GetFile().blend > 0) {
    m_Before = Changes();
    m_BlendLeft = GetFile().blend;
  }
  m_Motion = std::move(motion);
  m_First = m_Motion->name;
  m_FirstLoops = m_Motion->loop;
}

std::shared_ptr<FigureMotion> Figure::QueueMotion(const std::string& name, bool loop, double delay) {
  if (!Motion()) return SetMotion(name, loop);
  auto made = MakeMotion(name, loop);
  // Without a delay it waits for the length of the last in line, or of the present motion if none
  // is queued. The delay is measured in that motion's own time, so its speed shortens or stretches
  // the wait.
  made->delay = delay > 0 ? delay : (m_Queue.empty() ? m_Motion : m_Queue.back())->Length();
  m_Queue.push_back(made);
  return made;
}

// Made on first demand from the stored name, which is why it is const and m_Motion mutable.
const std::shared_ptr<FigureMotion>& Figure::Motion() const {
  if (!m_Motion && !m_First->empty()) m_Motion = MakeMotion(m_First, m_FirstLoops);
  return m_Motion;
}

const std::string& Figure::MotionName() const {
  static const std::string none;
  return Motion() ? Motion()->name : none;
}

void Figure::OnEnable() {
  SortedVisual::OnEnable();
  StartMoving(Figures);
}
void Figure::OnDisable() {
  StopMoving();
  // A figure that is switched on again starts in its motion's pose, not halfway out of an old one.
  m_BlendLeft = 0;
  SortedVisual::OnDisable();
}

void Figure::Move(double seconds) {
  constexpr double kTolerance = 1e-6;  // as long as a wait of the same length
  if (!Motion()) return;
  while (true) {
    // This copy keeps the motion alive while its own onEnd runs, as the handler may set another or
    // destroy the figure.
    const std::shared_ptr<FigureMotion> motion = m_Motion;
    motion->time += seconds * motion->speed;
    m_BlendLeft -= seconds;
    if (!motion->loop && !motion->ended && seconds > 0 && motion->time >= motion->Length() - kTolerance) {
      motion->ended = true;
      motion->onEnd();
      if (IsDestroyed() || m_Motion != motion) return;  // it has set another
    }
    if (m_Queue.empty() || motion->time < m_Queue.front()->delay - kTolerance) return;
    // What is left of the step goes to the next motion, so no time is lost at the seam. With a
    // delay of 2, a speed of 2 and a time of 2.1, the next one starts with 0.05 seconds. The loop
    // ends because each handover takes one motion from the queue.
    seconds = motion->speed > 0 ? std::max(0.0, motion->time - m_Queue.front()->delay) / motion->speed : 0;
    Begin(m_Queue.front());
    m_Queue.pop_front();
    if (seconds <= kTolerance) return;
  }
}

// Needs a motion. A loop of length 2 at time 5.5 shows 1.5; one that doesn't loop stays at its
// last moment.
double Figure::ShownTime() const {
  const double length = m_Motion->Length();
  if (!m_Motion->loop || length <= 0) return std::clamp(m_Motion->time, 0.0, length);
  return std::fmod(std::max(m_Motion->time, 0.0), length);
}

// Turns the axes first, then stretches each along itself, so whatever hangs below inherits both.
// At a turn of 90 the new a is the old b, and the new b is the old a reversed.
Figure::Pose Figure::Pose::Below(Vec2 place, float turn, Vec2 scale) const {
  const float c = std::cos(turn * kPi / 180), s = std::sin(turn * kPi / 180);
  return {(a * c + b * s) * scale.x, (b * c - a * s) * scale.y, Point(place)};
}

std::vector<Figure::Change> Figure::Changes() const {
  const FigureFile& data = GetFile();
  std::vector<Change> changes(data.bones.size());
  if (Motion() && m_Motion->motion) {
    const double time = ShownTime();
    for (const FigureFile::Track& track : m_Motion->motion->tracks) {
      // Sprite and alpha tracks count parts, not bones, so their `of` mustn't be used as an index
      // here.
      if (track.kind > FigureFile::Track::Scale) continue;
      const auto v = track.At(time);
      Change& change = changes[static_cast<size_t>(track.of)];
      if (track.kind == FigureFile::Track::Move) change.move += Vec2{v[0], v[1]};
      if (track.kind == FigureFile::Track::Turn) change.turn += v[0];
      if (track.kind == FigureFile::Track::Scale) change.scale = change.scale * Vec2{v[0], v[1]};
    }
  }
  // `old` falls from 1 to 0 as the blend runs out. A turn from 350 to 10 differs by 340, which
  // becomes -20, so the bone swings through 20 degrees. Poses with another number of bones, as
  // after a change of file, aren't blended.
  if (m_BlendLeft > 0 && data.blend > 0 && m_Before.size() == changes.size()) {
    const float old = Apply(Ease::InOutSine, Clamp01(static_cast<float>(m_BlendLeft / data.blend)));
    for (size_t i = 0; i < changes.size(); ++i) {
      Change& change = changes[i];
      change.move += (m_Before[i].move - change.move) * old;
      change.scale += (m_Before[i].scale - change.scale) * old;
      change.turn += std::remainder(m_Before[i].turn - change.turn, 360.0f) * old;  // the shorter way round
    }
  }
  return changes;
}

std::vector<Figure::Pose> Figure::Bones() const {
  const FigureFile& data = GetFile();
  const std::vector<Change> changes = Changes();
  Pose whole;
  whole.a = {mirrored ? -data.scale : data.scale, 0};
  whole.b = {0, data.scale};
  std::vector<Pose> poses;
  poses.reserve(data.bones.size());
  // One pass is enough because a parent comes before its children in the file's list.
  for (size_t i = 0; i < data.bones.size(); ++i) {
    const FigureFile::Bone& bone = data.bones[i];
    const Pose& above = bone.parent < 0 ? whole : poses[static_cast<size_t>(bone.parent)];
    poses.push_back(above.Below(Vec2{bone.x, bone.y} + changes[i].move, bone.turn + changes[i].turn, changes[i].scale));
  }
  return poses;
}

Figure::BonePose Figure::Bone(const std::string& name) const {
  const int number = GetFile().FindBone(name);
  if (number < 0) throw std::runtime_error(NodeName() + ": the figure " + m_FileName + " has no bone \"" + name + "\"");
  const Pose pose = Bones()[static_cast<size_t>(number)];
  // What follows a mirrored bone isn't turned upside down by that.
  const float side = mirrored ? -1.0f : 1.0f;
  // Mirroring negates the x axis, which alone would read as a half turn. Multiplying by `side`
  // takes that out again: a bone turned by 30 gives -30 when mirrored, not 150.
  return {Vec3(pose.at), side * std::atan2(pose.a.y, pose.a.x * side) * 180 / kPi};
}

void Figure::Draw(const PaintState& state) {
  Color shown = color;
  shown.a *= state.alpha;
  const FigureFile& data = GetFile();
  if (shown.a <= 0 || data.parts.empty()) return;
  // Has to come before m_Motion is read below, since working out the bones also makes a motion
  // that has only been named.
  const std::vector<Pose> bones = Bones();
  std::vector<std::pair<int, float>> looks;  // sprite and alpha of each part
  for (const FigureFile::Part& part : data.parts) looks.emplace_back(part.sprite, 1.0f);
  if (m_Motion && m_Motion->motion) {
    for (const FigureFile::Track& track : m_Motion->motion->tracks) {
      // Tracks of bones get the first look as a stand-by and leave it unchanged, because their
      // `of` may lie beyond the parts.
      auto& look = looks[static_cast<size_t>(track.kind >= FigureFile::Track::Sprite ? track.of : 0)];
      if (track.kind == FigureFile::Track::Sprite) look.first = static_cast<int>(track.At(ShownTime())[0]);
      if (track.kind == FigureFile::Track::Alpha) look.second = track.At(ShownTime())[0];
    }
  }
  for (size_t i = 0; i < data.parts.size(); ++i) {
    const auto& [number, alpha] = looks[i];
    if (number < 0 || alpha <= 0 || !m_Sprites[static_cast<size_t>(number)]) continue;
    const Sprite& sprite = m_Sprites[static_cast<size_t>(number)];
    const FigureFile::Part& part = data.parts[i];
    const Pose pose =
        bones[static_cast<size_t>(part.bone)].Below({part.x, part.y}, part.turn, {part.scale, part.scale});
    const Vec2 half = sprite.Size() / 2;
    auto corner = [&](float x, float y) { return state.place.Point(Vec3(pose.Point({x * half.x, y * half.y}))); };
    state.painter.Quad(sprite.texture, {corner(-1, -1), corner(-1, 1), corner(1, 1), corner(1, -1)}, sprite.UvMin(),
                       sprite.UvMax(), Pack32(shown.WithAlpha(shown.a * alpha)));
  }
}

}  // namespace Engine
