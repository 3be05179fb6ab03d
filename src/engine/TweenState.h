#pragma once
// What stands behind a tween's handle. Only Tween.h and its source files need this.
#include <functional>
#include <memory>
#include <vector>

#include "engine/Ease.h"
#include "engine/Event.h"
#include "engine/Math.h"
#include "engine/Object.h"

namespace Engine {

class Node;
enum class Loop { Restart, Yoyo };

namespace Detail {

/// One animation on its own time line: delay, then its passes. A tween runs by itself or as a step of a sequence, which
/// then moves it.
struct TweenState {
  virtual ~TweenState() = default;

  double delay = 0;
  double length = 0;  // of one pass
  double time = 0;    // since it was made, delay included
  double speed = 1;
  int loops = 1;  // passes; -1: endless
  Loop loop = Loop::Restart;
  Ease ease = kDefaultEase;
  bool relative = false;
  bool realTime = false;
  bool paused = false;
  bool turnedRound = false;
  bool begun = false;    // the delay is over and the start value known
  bool written = false;  // of length 0: its value stands already, the callbacks are still due
  bool ending = false;   // in its last step
  bool over = false;
  uint32_t busy = 0;  // steps on the way: what it holds must stay
  uint32_t refs = 0;
  uint32_t turn = 0;  // tells a step that a callback has moved this tween meanwhile
  uint64_t born = 0;  // frame in which it was made or restarted
  TweenState* parent = nullptr;
  Event<> onStart, onStep, onComplete;

  void Grab() { ++refs; }
  void Drop() {
    if (--refs == 0) delete this;
  }

  bool IsEndless() const { return loops < 0 && length > 0; }
  /// From its making to its end; an endless one counts with one pass.
  double Total() const { return delay + length * std::max(loops, 1); }
  bool IsStopped() const { return over || (parent && parent->IsStopped()); }

  /// Goes on to this time, runs what is due and keeps errors in. For what isn't part of a sequence.
  void Run(double to);
  /// The same as a step of a sequence: errors come out.
  void Advance(double to);
  /// To the beginning, with the first start value.
  void Rewind();
  void Kill();
  /// Frees callbacks and steps, whose captures may hold anything: this tween's own handle too.
  virtual void Release();

  virtual void Begin() = 0;
  virtual void Play(int pass, double at) = 0;
  virtual void ToStart() = 0;
  virtual void TurnRound() {}
  /// Length 0: the value stands before the next statement. It is taken back when a setting follows that changes it.
  virtual void WriteAtOnce() {}
  virtual void TakeBack() {}
  virtual void OnKill() {}
  /// Whether what it animates still exists.
  virtual bool IsAlive() const = 0;
  /// Whether a target that goes in the middle of a step ends that step too.
  virtual bool StopsWithTarget() const { return true; }
  /// Whether it animates this node, or a component of it, and nothing else.
  virtual bool IsOf(const Node& node) const = 0;
  virtual std::string Describe() const = 0;

 private:
  bool IsInterrupted(uint32_t since);
};

/// A way between two values that is no straight line.
template <class T>
struct TweenShape {
  virtual ~TweenShape() = default;
  /// Gives the end value.
  virtual T Begin(T start, bool relative) = 0;
  virtual T At(float t) const = 0;
  /// Killed on the way, it goes back to its start.
  virtual bool ReturnsWhenKilled() const { return false; }
};

/// Runs one value. `Get` and `Set` are the target's.
template <class T>
struct ValueTween : TweenState {
  Ref<Object> target;
  Node* node = nullptr;  // the target's; only as good as the target
  bool hasTarget = false;
  T given{}, start{}, end{};
  std::unique_ptr<TweenShape<T>> shape;

  virtual T Get() = 0;
  virtual void Set(const T& value) = 0;

  void Begin() override;
  void Play(int pass, double at) override;
  void ToStart() override { Set(start); }
  void TurnRound() override;
  void WriteAtOnce() override;
  void TakeBack() override;
  void OnKill() override;
  bool IsAlive() const override { return !hasTarget || target; }
  bool IsOf(const Node& other) const override { return hasTarget && target && node == &other; }
  std::string Describe() const override;
};

extern template struct ValueTween<float>;
extern template struct ValueTween<double>;
extern template struct ValueTween<int>;
extern template struct ValueTween<int64_t>;
extern template struct ValueTween<Vec2>;
extern template struct ValueTween<Vec3>;
extern template struct ValueTween<Color>;

struct SequenceState final : TweenState {
  struct Step {
    double at;
    TweenState* tween;  // or a callback
    std::function<void()> call;
    bool called = false;
  };
  std::vector<Step> steps;  // by time, then in the order of their adding
  double last = 0;          // where the last appended step begins
  int pass = 0;

  ~SequenceState() override { SequenceState::Release(); }
  void Add(double at, TweenState* tween, std::function<void()> call);
  void Release() override;
  void Begin() override {}
  void Play(int pass, double at) override;
  void ToStart() override;
  void OnKill() override;
  bool IsAlive() const override;
  bool StopsWithTarget() const override { return false; }
  bool IsOf(const Node& node) const override;
  std::string Describe() const override;

 private:
  bool Forward(double to);
};

}  // namespace Detail
}  // namespace Engine
