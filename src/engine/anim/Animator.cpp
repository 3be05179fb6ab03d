/*
 * Plays one state per layer, side by side, and moves nodes by the tracks of each state. A step
 * runs from Move to Advance, which passes time, calls due cues and follows ways, and then to
 * Settle, which has Show write the poses still missing. A cue runs code that may play another
 * state, switch this animator off or destroy it; Begin therefore counts m_Turn up, and Advance
 * stops as soon as Call or EndPass reports a change. The file is loaded on first use through
 * Layers.
 */
#include "engine/anim/Animator.h"

#include "engine/Log.h"
#include "engine/World.h"

namespace Engine {

namespace {

/// A wait as long as a clip goes on after the clip's end.
constexpr double kTolerance = 1e-6;

/// Destroyed, not switched off: nothing on the way up is off, yet the node isn't active.
bool IsDying(const Node& node) {
  for (const Node* n = &node; n; n = n->Parent()) {
    if (!n->IsActiveSelf()) return false;
  }
  return !node.IsActive();
}

}  // namespace

// Loads when `file` differs from the name last loaded, so an empty name at the start loads nothing
// and leaves no layers. A new file rebuilds all layers at state 0; a reference to a Layer doesn't
// outlive that.
const std::vector<Animator::Layer>& Animator::Layers() const {
  if (m_FileName != file.Get()) {
    m_FileName = file;
    m_File = AnimatorFile::Load(m_FileName);
    m_Layers.clear();
    for (const AnimatorFile::Layer& source : m_File->layers) {
      m_Layers.emplace_back();
      // Points into m_File, which has to be held as long as m_Layers is in use.
      m_Layers.back().source = &source;
    }
  }
  return m_Layers;
}

int Animator::FindLayer(std::string_view name) const {
  const auto& layers = Layers();
  for (size_t i = 0; i < layers.size(); ++i) {
    if (layers[i].source->name == name) return static_cast<int>(i);
  }
  return -1;
}

const std::string& Animator::State(int layer) const {
  static const std::string none;
  return layer >= 0 && layer < LayerCount() ? Layers()[static_cast<size_t>(layer)].Present().name : none;
}

// 32-bit FNV-1a. The cast to uint8_t gives bytes above 127 the same hash whether char is signed or
// not.
int Animator::HashOf(std::string_view state) {
  uint32_t hash = 2166136261u;
  for (char c : state) hash = (hash ^ static_cast<uint8_t>(c)) * 16777619u;
  return static_cast<int>(hash);
}
int Animator::StateHash(int layer) const { return HashOf(State(layer)); }

// 3 s into a 2 s loop gives 1.5. A missing layer or a clip without length gives 1, so WaitForEnd
// doesn't hang on it.
float Animator::NormalizedTime(int layer) const {
  if (layer < 0 || layer >= LayerCount()) return 1;
  const Layer& l = Layers()[static_cast<size_t>(layer)];
  const double length = l.Present().clip.length;
  return length > 0 ? static_cast<float>(l.time / length) : 1;
}

float Animator::Number(const std::string& name) const {
  const auto found = m_Values.find(name);
  // A name that was never set reads like a flag that is off.
  return found == m_Values.end() ? 0 : found->second;
}

bool Animator::HasState(std::string_view state) const {
  return std::ranges::any_of(Layers(), [&](const Layer& layer) { return layer.source->Find(state) >= 0; });
}

std::vector<std::string> Animator::Faults() const {
  if (file->empty()) return {};
  if (Layers().empty()) return {"the animation " + file.Get() + " is missing or damaged"};
  std::vector<std::string> faults;
  for (const Layer& layer : Layers()) {
    for (const AnimatorFile::State& state : layer.source->states) {
      const std::string which = file.Get() + ", " + state.name + ": ";
      for (const ClipCue& cue : state.clip.cues) {
        if (!Cue::Has(GetNode(), cue.call)) faults.push_back(which + "no component has the operation " + cue.call);
      }
      for (const ClipTrack& track : state.clip.tracks) {
        if (!GetNode().Find(track.of)) faults.push_back(which + "there is no \"" + track.of + "\" to move");
      }
    }
  }
  for (const std::string& state : Cue::StatesOf(GetNode())) {
    if (!HasState(state)) faults.push_back(file.Get() + " has no state " + state);
  }
  return faults;
}

void Animator::Play(std::string_view state, int layer, float time) {
  auto& layers = Layers();
  std::string_view name = state;
  // "Base Layer.Open" is split only when a layer is called what stands before the first dot;
  // otherwise the dot belongs to the state's name. A layer in the name wins over the argument.
  if (const size_t dot = state.find('.'); dot != std::string_view::npos && FindLayer(state.substr(0, dot)) >= 0) {
    layer = FindLayer(state.substr(0, dot));
    name = state.substr(dot + 1);
  }
  int found = -1;
  for (int i = 0; i < LayerCount() && found < 0; ++i) {
    if (layer >= 0 && i != layer) continue;
    found = layers[static_cast<size_t>(i)].source->Find(name);
    if (found >= 0) layer = i;
  }
  if (found < 0) {
    if (m_File && !m_File->layers.empty())
      Log::Warning(NodeName() + ": " + m_FileName + " has no state \"" + std::string(state) + "\"");
    return;
  }
  Layer& l = layers[static_cast<size_t>(layer)];
  // Left on the way: who waits for its end hears of it before anything of the new state is seen. The same state again
  // is one that goes on.
  if (IsOn() && found != l.state) {
    // The result isn't needed: whatever a cue has started, the state asked for begins next.
    EndPass(static_cast<size_t>(layer));
    if (IsDestroyed()) return;
  }
  const double length = l.source->states[static_cast<size_t>(found)].clip.length;
  // Passes become seconds: 0.5 in a 2 s clip starts at 1 s.
  Begin(l, found, std::max(time, 0.0f) * length);
  // Keeps OnEnable from putting the default state in its place.
  l.chosen = !IsOn();
}

void Animator::Begin(Layer& layer, int state, double time) {
  // Counts a restart of the same state too, so that a Call or Show under way notices it.
  ++m_Turn;
  if (state != layer.state) layer.targets.clear();
  layer.state = state;
  layer.time = time;
  const AnimatorFile::State& present = layer.Present();
  const double length = present.clip.length;
  // Passes before the starting time count as ended, so their end cues don't come. At 5 s in a 2 s
  // loop that is ceil(2.5) - 1 = 2, and the pass goes on at 1 s. At exactly 2 s it is 0, and the
  // end of the first pass is still to come.
  layer.ended = present.loop && length > 0 ? std::max(0, static_cast<int>(std::ceil(time / length)) - 1) : 0;
  const double at = time - layer.ended * length;
  layer.nextCue = 0;
  // Skips cues before the starting point; one exactly on it still comes. The count serves as an
  // index because Clip::Read sorts cues by time, end cues last.
  for (const ClipCue& cue : present.clip.cues) layer.nextCue += !cue.atEnd && cue.time < at - kTolerance;
  layer.called.clear();
  layer.shown = false;
  // Move leaves the layer alone for the rest of this frame, so a state begun by code shows its
  // starting pose first.
  layer.since = World::Get().GetClock().frame;
}

void Animator::OnEnable() {
  StartMoving(Animators);
  const bool goesOn = std::exchange(m_WasOff, false);
  for (Layer& layer : Layers()) {
    // The exchange stands first so that `chosen` is used up even when the states go on where they
    // stopped.
    if (!std::exchange(layer.chosen, false) && !goesOn) Begin(layer, 0, 0);
    layer.shown = false;
    layer.since = World::Get().GetClock().frame;
  }
}

void Animator::OnDisable() {
  StopMoving();
  // If the node is still active, only this component is going off, and OnEnable will let its
  // states go on.
  m_WasOff = GetNode().IsActive();
  if (IsDying(GetNode())) return;
  for (size_t i = 0; i < m_Layers.size() && !IsDestroyed(); ++i) EndPass(i);
}

/// False when the operation has changed what plays here.
bool Animator::Call(Layer& layer, const std::string& name) {
  // Noted before the operation runs, so that an EndPass from within it doesn't add the same name
  // again.
  layer.called.insert(name);
  const uint32_t turn = m_Turn;
  const bool on = IsOn();
  try {
    if (!Cue::Call(GetNode(), name)) Log::Error(NodeName() + ": no component has the operation \"" + name + "\"");
  } catch (const std::exception& e) {
    Log::Error(NodeName() + ", " + name + ": " + e.what());
  }
  return !IsDestroyed() && turn == m_Turn && on == IsOn();
}

/// Brings the end cues of this pass that haven't come yet. False when one of them has changed what plays here.
bool Animator::EndPass(size_t index) {
  Layer& layer = m_Layers[index];
  const AnimatorFile::State& state = layer.Present();
  if (layer.ended > 0 && !state.loop) return true;
  // Counted before any cue is called: an operation that plays another state comes back here
  // through Play and must find a single pass already ended.
  const bool isFirst = layer.ended++ == 0;
  const double length = state.clip.length;
  // A loop that is left in a later pass has had its end already.
  if (!isFirst && layer.time < length * layer.ended - kTolerance) return true;
  std::vector<std::string> due;
  for (const ClipCue& cue : state.clip.cues) {
    if (cue.atEnd) due.push_back(cue.call);
  }
  for (const std::string& name : Cue::EndsOf(GetNode(), state.name)) {
    if (!layer.called.contains(name) && std::find(due.begin(), due.end(), name) == due.end()) due.push_back(name);
  }
  bool goesOn = true;
  for (const std::string& name : due) {
    if (IsDestroyed()) return false;
    // Call stands before goesOn, so the remaining cues still come after one of them has changed
    // the state.
    goesOn = Call(layer, name) && goesOn;
  }
  return goesOn;
}

// The state's own ways go before those of the layer, and in each list the first open one wins.
// With atEnd, ways that don't wait for the end count as well.
const AnimatorFile::Way* Animator::FindWay(const Layer& layer, bool atEnd) const {
  auto find = [&](const std::vector<AnimatorFile::Way>& ways, bool fromAny) -> const AnimatorFile::Way* {
    for (const AnimatorFile::Way& way : ways) {
      if ((way.atEnd && !atEnd) || (fromAny && way.to == layer.Present().name) || layer.source->Find(way.to) < 0)
        continue;
      // With neither a test nor an end to wait for, it would leave the state at once, so it is
      // passed over.
      if (!way.atEnd && way.when.empty()) continue;
      const bool open = std::all_of(way.when.begin(), way.when.end(), [&](const AnimatorFile::Test& test) {
        // `not IsShow` has value 1 and isEqual false: with the flag at 0 this reads false ==
        // false, which is open.
        return (Number(test.name) == test.value) == test.isEqual;
      });
      if (open) return &way;
    }
    return nullptr;
  };
  const AnimatorFile::Way* way = find(layer.Present().ways, false);
  return way ? way : find(layer.source->ways, true);
}

// At 0.4 s of a 0.5 s state, a step of 0.2 s shows 0.5 s, calls the end cues and gives the
// remaining 0.1 s to the state that follows.
void Animator::Advance(size_t index, double seconds) {
  // Each round ends a pass or leaves a state; the limit stops states without a length that lead in circles.
  for (int rounds = 0; rounds < 100; ++rounds) {
    Layer& layer = m_Layers[index];
    const AnimatorFile::State& state = layer.Present();
    const double length = state.clip.length;
    if (const AnimatorFile::Way* way = FindWay(layer, false)) {
      // When an end cue has changed what plays, the way found before it no longer applies.
      if (!EndPass(index)) return;
      Begin(layer, layer.source->Find(way->to), 0);
      continue;
    }
    const int pass = layer.ended;
    const double begin = length * pass, end = begin + length;
    const bool isOver = pass > 0 && !state.loop;
    const double before = layer.time;
    const bool reaches = !isOver && before + seconds >= end - kTolerance;
    // A state begun beyond its end isn't turned back to it.
    const double after = reaches ? std::max(before, end) : before + seconds;
    layer.time = after;
    layer.shown = false;
    const auto& cues = state.clip.cues;
    while (!isOver && layer.nextCue < cues.size() && !cues[layer.nextCue].atEnd &&
           begin + cues[layer.nextCue].time <= after + kTolerance) {
      // nextCue moves on before the operation runs, so a Begin inside it keeps the index it sets.
      if (!Call(layer, cues[layer.nextCue++].call)) return;
    }
    if (!reaches) {
      // Over, but a way that asks for a flag at the end may open later.
      if (isOver) {
        if (const AnimatorFile::Way* way = FindWay(layer, true)) {
          Begin(layer, layer.source->Find(way->to), 0);
          continue;
        }
      }
      return;
    }
    Show(layer);  // end cues see the last frame
    if (IsDestroyed() || !IsOn()) return;
    if (!EndPass(index)) return;
    // The tolerance can end a pass slightly early, which would leave a negative rest.
    seconds = std::max(0.0, before + seconds - after);
    if (const AnimatorFile::Way* way = FindWay(layer, true)) {
      Begin(layer, layer.source->Find(way->to), 0);
      continue;
    }
    if (!state.loop) {
      // Time runs on after the end, which takes NormalizedTime above 1.
      layer.time += seconds;
      return;
    }
    layer.called.clear();
    layer.nextCue = 0;
    // A loop without length would end again in every round, so it ends once a step.
    if (length <= 0 || seconds <= 0) return;
  }
}

void Animator::Move(double seconds) {
  // A negative speed stands still like 0. Ways aren't looked at then, so a flag set meanwhile
  // takes effect once time moves again.
  seconds *= std::max(speed.Get(), 0.0f);
  if (seconds <= 0) return;
  const uint64_t frame = World::Get().GetClock().frame;
  for (size_t i = 0; i < Layers().size(); ++i) {
    if (m_Layers[i].since != frame) Advance(i, seconds);
    if (IsDestroyed() || !IsOn()) return;
  }
  Settle();
}

void Animator::Settle() {
  for (size_t i = 0; i < m_Layers.size(); ++i) {
    if (!m_Layers[i].shown) Show(m_Layers[i]);
    if (IsDestroyed() || !IsOn()) return;
  }
}

void Animator::Show(Layer& layer) {
  const AnimatorFile::State& state = layer.Present();
  const Clip& clip = state.clip;
  // Set before the tracks run: if one of them leads to Begin, the false set there has to stay.
  layer.shown = true;
  if (layer.targets.size() != clip.tracks.size()) {
    layer.targets.clear();
    for (const ClipTrack& track : clip.tracks) {
      Node* target = GetNode().Find(track.of);
      if (!target) Log::Error(NodeName() + ": " + m_FileName + " moves \"" + track.of + "\", which isn't there");
      // A missing node is kept as null, since targets and tracks share their index.
      layer.targets.push_back(target);
    }
  }
  double time = std::min(layer.time, clip.length);
  if (state.loop && clip.length > 0 && layer.time > clip.length) {
    // 5 s into a 2 s loop shows the pose at 1 s.
    time = std::fmod(layer.time, clip.length);
  }
  const uint32_t turn = m_Turn;
  for (size_t i = 0; i < clip.tracks.size(); ++i) {
    Node* target = layer.targets[i].Get();
    if (target) clip.tracks[i].Apply(*target, time);
    if (IsDestroyed() || turn != m_Turn) return;  // a track has switched something
  }
}

}  // namespace Engine
