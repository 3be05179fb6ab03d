#pragma once
// Tweens: values that run to a new one over some seconds.
//
//   Tween t = MoveTo(node, {0, 100}, 0.2f).SetEase(Ease::OutBack).SetDelay(0.1f).OnComplete([this] { Close(); });
//   co_await t;
//
// First comes the delay, then the start callback, then the start value is read. A tween made in one frame first moves
// in the next. Tweens don't end each other: of several on one value the last made wins each frame, so where a show can
// meet a hide, keep the handle and kill the old one. They run on inactive nodes too.
//
// A class offers its own values by one line beside its declaration:
//
//   inline Tween AlphaTo(Image& image, float to, double seconds) {
//     return Animate(image, &Image::Alpha, &Image::SetAlpha, to, seconds);
//   }
#include <functional>
#include <string_view>
#include <type_traits>
#include <vector>

#include "engine/Component.h"
#include "engine/Ease.h"
#include "engine/TweenState.h"

namespace Engine {

/// A running animation. Copies are the same one; it runs on without handles. On an empty or ended one every call does
/// nothing, and so do the controls of a tween that a sequence has taken in.
class Tween {
 public:
  Tween() = default;
  explicit Tween(Detail::TweenState* state) : m_State(state) {
    if (m_State) m_State->Grab();
  }
  Tween(const Tween& other) : Tween(other.m_State) {}
  Tween(Tween&& other) noexcept : m_State(std::exchange(other.m_State, nullptr)) {}
  Tween& operator=(Tween other) noexcept {
    std::swap(m_State, other.m_State);
    return *this;
  }
  ~Tween() {
    if (m_State) m_State->Drop();
  }
  explicit operator bool() const { return m_State != nullptr; }
  bool operator==(const Tween&) const = default;

  // Settings, in any order.
  Tween SetEase(Ease ease) const;
  Tween SetDelay(double seconds) const;
  /// -1: endless; 0 counts as 1. The delay comes only once.
  Tween SetLoops(int count, Loop loop = Loop::Restart) const;
  /// The value given counts from the one at the start.
  Tween SetRelative() const;
  /// Turns it round: the value given is written at once, also before a delay, and runs back to the present one.
  Tween From() const;
  /// Not slowed by the time scale.
  Tween SetRealTime() const;
  /// May change on the way; 0 holds it. Of no effect within a sequence.
  Tween SetSpeed(double factor) const;
  // Callbacks add up. They may start and kill tweens and destroy nodes.
  Tween OnStart(std::function<void()> call) const;  // once, not for each loop
  Tween OnStep(std::function<void()> call) const;   // after each new value
  Tween OnComplete(std::function<void()> call) const;

  /// From its making to its end, delay and pauses included.
  bool IsPlaying() const { return m_State && !m_State->IsStopped(); }
  /// Ends it where it is, without a callback. A shake goes back to its start.
  void Kill() const;
  /// Jumps to the end with all callbacks that are still due. An endless one is killed.
  void Complete() const;
  void Pause() const;
  /// From the beginning with the first start value; also ends a pause.
  void Restart() const;

 protected:
  friend class Sequence;
  bool IsFree() const { return m_State && !m_State->over && !m_State->parent; }
  Detail::TweenState* m_State = nullptr;
};

/// Goes on in the frame in which the tween ends, in whatever way.
inline auto operator co_await(const Tween& tween) {
  return Until([tween] { return !tween.IsPlaying(); });
}

/// Steps one after another or side by side:
/// `m_Idle = Sequence().Append(MoveXTo(arrow, -60, 0.33)).Append(MoveXTo(arrow, -55, 0.27)).SetLoops(-1);`
/// Each step keeps its own delay, ease and loops, and reads its start value when its turn comes. The sequence ends when
/// everything that it animates is destroyed. It takes no more steps once it has begun. Its loops always restart.
class Sequence : public Tween {
 public:
  Sequence();
  Sequence& Append(const Tween& tween);
  /// Begins with the step that was appended last.
  Sequence& Join(const Tween& tween);
  Sequence& Insert(double at, const Tween& tween);
  Sequence& AppendInterval(double seconds);
  /// Runs in each loop.
  Sequence& AppendCallback(std::function<void()> call);
  Sequence& InsertCallback(double at, std::function<void()> call);

 private:
  Detail::SequenceState& Open() const;
};

namespace Detail {

Tween StartTween(TweenState* state);

template <class C, class T, class G, class S>
struct MemberTween final : ValueTween<T> {
  C* object;
  G get;
  S set;
  MemberTween(C* o, G g, S s) : object(o), get(std::move(g)), set(std::move(s)) {}
  T Get() override { return static_cast<T>(std::invoke(get, *object)); }
  void Set(const T& value) override { std::invoke(set, *object, value); }
};

template <class T, class G, class S>
struct FreeTween final : ValueTween<T> {
  G get;
  S set;
  FreeTween(G g, S s) : get(std::move(g)), set(std::move(s)) {}
  T Get() override { return static_cast<T>(get()); }
  void Set(const T& value) override { set(value); }
};

template <class T, class C, class G, class S>
ValueTween<T>* MakeTween(C& target, G get, S set, double seconds) {
  auto* state = new MemberTween<C, T, G, S>(&target, std::move(get), std::move(set));
  state->target = &target;
  state->hasTarget = true;
  if constexpr (std::is_same_v<C, Node>) {
    state->node = &target;
  } else if constexpr (std::is_base_of_v<Component, C>) {
    state->node = &target.GetNode();
  }
  state->length = std::max(seconds, 0.0);
  return state;
}

}  // namespace Detail

/// The general form: `get` and `set` are members of the target's class, or functions that take the target first. The
/// value is a float, double, int, int64_t, Vec2, Vec3 or Color. Whole numbers go in whole steps. A count whose start is
/// given and not read has a `get` that gives it.
template <class T, class C, class G, class S>
  requires std::is_base_of_v<Object, C>
Tween Animate(C& target, G get, S set, T to, double seconds) {
  auto* state = Detail::MakeTween<T>(target, std::move(get), std::move(set), seconds);
  state->given = to;
  return Detail::StartTween(state);
}
/// Of no object: the caller ends it before what the functions use is gone.
template <class T, class G, class S>
Tween Animate(G get, S set, T to, double seconds) {
  auto* state = new Detail::FreeTween<T, G, S>(std::move(get), std::move(set));
  state->length = std::max(seconds, 0.0);
  state->given = to;
  return Detail::StartTween(state);
}

/// A node, given as itself or as one of its components, by reference, pointer, `Ref` or `Child`.
class NodeArg {
 public:
  NodeArg(Node& node) : m_Node(&node) {}
  NodeArg(const Component& component) : m_Node(&component.GetNode()) {}
  template <class P>
    requires requires(const P& p) { NodeArg(*p); }
  NodeArg(const P& pointer) : m_Node(pointer ? &*NodeArg(*pointer) : nullptr) {
    if (!m_Node) throw std::logic_error("a tween of a missing node");
  }
  Node& operator*() const { return *m_Node; }

 private:
  Node* m_Node;
};

// A length of 0 writes the value before the next statement; the callbacks follow in the next frame.

// Anchored place.
Tween MoveTo(NodeArg node, Vec2 to, double seconds);
Tween MoveXTo(NodeArg node, float to, double seconds);
Tween MoveYTo(NodeArg node, float to, double seconds);
// Place below the parent.
Tween LocalMoveTo(NodeArg node, Vec3 to, double seconds);
Tween LocalMoveXTo(NodeArg node, float to, double seconds);
Tween LocalMoveYTo(NodeArg node, float to, double seconds);
Tween WorldMoveTo(NodeArg node, Vec3 to, double seconds);

Tween ScaleTo(NodeArg node, float to, double seconds);
Tween ScaleTo(NodeArg node, Vec3 to, double seconds);
Tween ScaleXTo(NodeArg node, float to, double seconds);
Tween PivotTo(NodeArg node, Vec2 to, double seconds);
/// The size beyond what the anchors span, as in `Place`: 0 takes what they give.
Tween SizeTo(NodeArg node, Vec2 to, double seconds);

/// `Full` runs through all degrees from the present turn, whole turns of which don't count: to 360 is once round.
enum class TurnWay { Shortest, Full };
Tween TurnTo(NodeArg node, Vec3 degrees, double seconds, TurnWay way = TurnWay::Shortest);

enum class PathType { Linear, CatmullRom };
bool Parse(std::string_view text, PathType& out);
/// From the present place through all points, at even speed before the ease.
Tween LocalMoveAlong(NodeArg node, const std::vector<Vec3>& points, double seconds, PathType type);
Tween WorldMoveAlong(NodeArg node, const std::vector<Vec3>& points, double seconds, PathType type);

/// Shakes the local place in x and y and ends where it began, killed or not. `strength` is the greatest distance,
/// `count` the number of swings; each goes to the other side, off by up to `randomness` degrees. It fades out.
/// A length of 0 or less gives no tween.
Tween Shake(NodeArg node, double seconds, float strength, int count = 10, float randomness = 90);
/// Swings the scale by `punch` and, times `elasticity` (up to 1), to the other side, less and less.
Tween PunchScale(NodeArg node, Vec3 punch, double seconds, int count = 10, float elasticity = 1);

/// All tweens of the node and of its components; of sequences those that animate nothing else.
void KillTweens(NodeArg node);
void CompleteTweens(NodeArg node);

}  // namespace Engine
