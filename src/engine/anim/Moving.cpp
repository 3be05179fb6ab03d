#include "engine/anim/Moving.h"

#include "engine/Log.h"
#include "engine/Tween.h"
#include "engine/World.h"

namespace Engine {

namespace {

/// Everything of one world that moves. Belongs to that world's steps.
class Movers {
 public:
  static Movers* Present() { return s_Present; }
  static Movers& Get() {
    if (!s_Present) {
      // Tweens come first in a frame, so they take their place first.
      Animate([] { return 0.0f; }, [](float) {}, 0.0f, 0).Kill();
      auto made = std::make_shared<Movers>();
      World::Steps& steps = World::Get().GetSteps();
      steps.animation.push_back([made] { made->Move(); });
      steps.layout.push_front([made] { made->Settle(); });
      s_Present = made.get();
    }
    return *s_Present;
  }
  Movers() : m_Time(World::Get().GetClock().time) {}
  Movers(const Movers&) = delete;
  ~Movers() { s_Present = nullptr; }

  void Add(Moving* moving, Moving::Kind kind) { m_Lists[kind].push_back({moving, World::Get().GetClock().frame}); }
  void Remove(Moving* moving) {
    for (auto& list : m_Lists) {
      for (Entry& entry : list) {
        if (entry.moving == moving) entry.moving = nullptr;
      }
    }
  }

 private:
  struct Entry {
    Moving* moving;
    uint64_t born;
  };

  void Move() {
    const Clock& clock = World::Get().GetClock();
    // Differences of the time stamps, not the rounded delta: waits go by the stamps.
    const double delta = clock.time - std::exchange(m_Time, clock.time);
    ForAll([&](const Entry& entry) { entry.moving->Move(entry.born == clock.frame ? 0 : delta); });
    for (auto& list : m_Lists) std::erase_if(list, [](const Entry& entry) { return !entry.moving; });
  }
  void Settle() {
    ForAll([](const Entry& entry) { entry.moving->Settle(); });
  }
  /// Any of them may add and remove others. An error ends the step of that one, no more.
  template <class F>
  void ForAll(const F& call) {
    for (auto& list : m_Lists) {
      for (size_t i = 0; i < list.size(); ++i) {
        const Entry entry = list[i];
        if (!entry.moving) continue;
        try {
          call(entry);
        } catch (const std::exception& e) {
          Log::Error(std::string("animation: ") + e.what());
        }
      }
    }
  }

  static inline Movers* s_Present = nullptr;
  std::vector<Entry> m_Lists[3];
  double m_Time;
};

}  // namespace

void Moving::StartMoving(Kind kind) { Movers::Get().Add(this, kind); }
void Moving::StopMoving() {
  if (Movers* movers = Movers::Present()) movers->Remove(this);
}

}  // namespace Engine
