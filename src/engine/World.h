#pragma once
#include <deque>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/Node.h"
#include "engine/Scene.h"
#include "engine/Task.h"

namespace Engine {

/// One scaled and one real value for the whole frame.
struct Clock {
  uint64_t frame = 0;
  double time = 0;  // game time: stands still at time scale 0
  double realTime = 0;
  float delta = 0;
  float realDelta = 0;  // never cut, however long the frame was
  float scale = 1;      // of the present frame; a new scale works from the next one
};

/// Runs tasks in the order of their start.
class Scheduler {
 public:
  void Add(Detail::Run* run);
  void Remove(Detail::Run* run);
  void Resume(Detail::Run* run);
  void Step(const Clock& clock);
  void StepEndOfFrame(const Clock& clock);
  void Wake(Detail::Run* ended);
  size_t Count() const { return m_Runs.size(); }

 private:
  void Settle(Detail::Run* run);
  void Compact();
  std::vector<Detail::Run*> m_Runs;
  std::vector<Detail::Run*> m_Ready;
  bool m_Draining = false;
  size_t m_Holes = 0;
};

/// Everything that lives: scenes, clocks and the order of a frame. There is one at a time; tests make their own.
///
/// A frame: input and its events, scene changes and start hooks, frame hooks, tweens and other animation, tasks,
/// late-frame hooks, layout, drawing, end-of-frame waits, memory of what was destroyed.
class World {
 public:
  World();
  ~World();
  World(const World&) = delete;
  static World& Get();
  static bool Exists();

  /// Names the scene that the game will begin with: it is the active one from here on, still empty. Start-up code runs
  /// now; then the scene is loaded like any other.
  void Begin(const std::string& scene);
  /// Exactly one frame.
  void Step(double seconds);

  const Clock& GetClock() const { return m_Clock; }
  void SetTimeScale(float scale) { m_NextScale = scale; }
  float TimeScale() const { return m_NextScale; }
  Scheduler& Tasks() { return m_Tasks; }

  /// What modules do in each frame. Called in the order of their registration.
  struct Steps {
    std::deque<std::function<void()>> input;      // before the frame hooks
    std::deque<std::function<void()>> animation;  // tweens, animators, figures, particles
    std::deque<std::function<void()>> layout;
    std::deque<std::function<void()>> draw;
  };
  Steps& GetSteps() { return m_Steps; }

  /// Builds the nodes of the scene file with this name, detached. Set by the scene reader; tests may set their own.
  /// Gives false for an unknown name.
  std::function<bool(const std::string& name, std::vector<Node*>& roots)> openScene;
  std::function<bool(const std::string& name)> hasScene;

  /// The first active component that is a T, in load order of the scenes; persistent ones come first.
  template <class T>
  T* FindComponent() const {
    if (T* found = m_Persistent->Find<T>()) return found;
    for (const auto& scene : m_Scenes) {
      if (scene->IsClosing()) continue;
      if (T* found = scene->Find<T>()) return found;
    }
    return nullptr;
  }

  /// Nodes whose layout has to be looked at, since the last call.
  std::vector<Ref<Node>> TakeLayoutQueue() { return std::exchange(m_LayoutQueue, {}); }

 private:
  friend class Node;
  friend class Component;
  friend class Scenes;
  friend struct Detail::Run;

  void ActivateTree(Node& root);
  void ActivateTrees(std::span<Node* const> roots);
  void DeactivateTree(Node& root);
  void Create(Component& component);
  void End(Component& component);
  void Enable(Component& component);
  void Disable(Component& component);
  void ActivateScenes();
  void RunStartHooks();
  template <class F>
  void RunHooks(std::vector<Component*>& list, const F& hook);
  void CloseScene(std::unique_ptr<Scene> scene);
  void Bury();

  Clock m_Clock;
  float m_NextScale = 1;
  Scheduler m_Tasks;
  Steps m_Steps;
  std::unique_ptr<Scene> m_Persistent;
  std::vector<std::unique_ptr<Scene>> m_Scenes;
  Scene* m_ActiveScene = nullptr;
  std::vector<std::shared_ptr<SceneLoad>> m_Loads;
  std::vector<std::pair<Scene*, uint64_t>> m_Closing;
  std::vector<Component*> m_WaitForStart;
  std::vector<Component*> m_FrameHooks, m_LateFrameHooks;  // by age
  std::vector<Component*> m_Work;                          // components of trees that are being switched
  std::vector<Node*> m_Dead;
  std::vector<Ref<Node>> m_LayoutQueue;
  uint64_t m_LastAge = 0;
};

}  // namespace Engine
