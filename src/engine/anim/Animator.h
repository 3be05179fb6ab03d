#pragma once
#include <set>

#include "engine/anim/AnimatorFile.h"
#include "engine/anim/Cue.h"
#include "engine/anim/Moving.h"

namespace Engine {

/// Plays the states of its file (see AnimatorFile) on the node and on what lies below it:
///
///   m_Animator->Play("Open");
///   co_await WaitForEnd(m_Animator);
///
/// Each activation of the node begins with the default states. While it is on, the values of its tracks belong to it;
/// switched off, the pose stays and they belong to code again. Game time.
class Animator : public Component, private Moving {
 public:
  Prop<std::string> file{this, "file"};
  /// 0 stands still.
  Prop<float> speed{this, "speed", 1.0f};

  /// State and time read back at once. `time` is 0 to 1 over the clip; from 1 on the last frame is shown. Without a
  /// layer it is the first that has such a state; the name may carry it ("Base Layer.Open"). On an inactive node the
  /// state replaces the default one at the next activation. An unknown state is a log line and changes nothing.
  void Play(std::string_view state, int layer = -1, float time = 0);
  void Play(std::string_view state, std::string_view layer, float time = 0) { Play(state, FindLayer(layer), time); }

  bool HasState(std::string_view state) const;
  /// "" when there is none.
  const std::string& State(int layer = 0) const;
  /// Tells states apart like their names do.
  int StateHash(int layer = 0) const;
  static int HashOf(std::string_view state);
  /// Passes since the beginning of the state: 1 and above once a single pass is over.
  float NormalizedTime(int layer = 0) const;
  int LayerCount() const { return static_cast<int>(Layers().size()); }
  int FindLayer(std::string_view name) const;  // -1: there is none

  /// What the transitions of the file ask for.
  void SetFlag(const std::string& name, bool on) { m_Values[name] = on ? 1.0f : 0.0f; }
  void SetNumber(const std::string& name, float value) { m_Values[name] = value; }
  float Number(const std::string& name) const;

  /// For checks: what its file and the components and nodes here name and the other side lacks.
  std::vector<std::string> Faults() const;

  void OnEnable() override;
  void OnDisable() override;

 private:
  struct Layer {
    const AnimatorFile::Layer* source = nullptr;
    int state = 0;
    double time = 0;                            // seconds since the state began, all passes
    bool chosen = false;                        // by code, for the next activation
    bool shown = false;                         // the pose of `time` stands
    uint64_t since = 0;                         // the frame in which it began
    int ended = 0;                              // passes whose end cues have come
    size_t nextCue = 0;                         // of this pass
    std::set<std::string, std::less<>> called;  // in this pass
    std::vector<Ref<Node>> targets;             // of the tracks
    const AnimatorFile::State& Present() const { return source->states[static_cast<size_t>(state)]; }
  };

  void Move(double seconds) override;
  void Settle() override;
  const std::vector<Layer>& Layers() const;
  std::vector<Layer>& Layers() { return const_cast<std::vector<Layer>&>(std::as_const(*this).Layers()); }
  void Begin(Layer& layer, int state, double time);
  void Advance(size_t layer, double seconds);
  void Show(Layer& layer);
  bool Call(Layer& layer, const std::string& name);
  bool EndPass(size_t layer);
  const AnimatorFile::Way* FindWay(const Layer& layer, bool atEnd) const;

  mutable std::shared_ptr<const AnimatorFile> m_File;
  mutable std::string m_FileName;
  mutable std::vector<Layer> m_Layers;
  std::map<std::string, float> m_Values;
  uint32_t m_Turn = 0;    // tells a step that a cue has changed the state meanwhile
  bool m_WasOff = false;  // only the animator, not its node
};

/// Goes on in the frame in which the state seen now is over or has been left, and at once when the animator is missing
/// or inactive.
inline auto WaitForEnd(Ref<Animator> animator, int layer = 0) {
  const int state = animator ? animator->StateHash(layer) : 0;
  return Until([animator, layer, state] {
    return !animator || !animator->IsOn() || animator->StateHash(layer) != state ||
           animator->NormalizedTime(layer) >= 1;
  });
}

}  // namespace Engine
