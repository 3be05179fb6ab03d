/*
 * Moves values over time, frame by frame. StartTween registers a state with a system that hangs in
 * the world's animation steps; that system hands the elapsed time to Run, which guards Advance,
 * and Advance turns it into delay, passes and callbacks. A sequence is such a state too and moves
 * the tweens it has taken in by calling their Advance itself. Handles, system and sequences share
 * the states by counted references. Callbacks may re-enter, so a step under way checks `turn` and
 * `over` before it goes on.
 */
#include "engine/Tween.h"

#include "engine/Guarded.h"
#include "engine/World.h"

namespace Engine {

namespace Detail {

namespace {

/// A wait as long as a tween goes on after the tween's end: it allows itself a tenth of this.
constexpr double kTolerance = 1e-6;

/// Moves the tweens of one world, in the order of their making. Belongs to that world's steps.
class TweenSystem {
 public:
  static TweenSystem& Get() {
    if (!s_Present) {
      auto made = std::make_shared<TweenSystem>();
      // The lambda in the world's step list owns the system; s_Present only points at it. Once
      // that list is gone, the next Get() makes a new system.
      World::Get().GetSteps().animation.push_back([made] { made->Step(); });
      s_Present = made.get();
    }
    return *s_Present;
  }
  TweenSystem() : m_Time(World::Get().GetClock().time), m_RealTime(World::Get().GetClock().realTime) {}
  TweenSystem(const TweenSystem&) = delete;
  ~TweenSystem() {
    s_Present = nullptr;
    for (TweenState* tween : m_Tweens) {
      // Handles may outlive the system and must find the tween ended. Release comes first, as a
      // callback holding the tween's own handle would keep the count above 0.
      tween->over = true;
      tween->Release();
      tween->Drop();
    }
  }

  void Add(TweenState* tween) {
    tween->Grab();
    m_Tweens.push_back(tween);
  }

  template <class F>
  void ForAllOf(const Node& node, const F& action) {
    // An action may start tweens. They are appended, which can move the array, so access goes by
    // index and the fixed count leaves them out.
    const size_t count = m_Tweens.size();
    for (size_t i = 0; i < count; ++i) {
      TweenState* tween = m_Tweens[i];
      if (!tween->over && !tween->parent && tween->IsOf(node)) action(Tween(tween));
    }
  }

 private:
  void Step() {
    const Clock& clock = World::Get().GetClock();
    // Differences of the time stamps, not the rounded deltas: waits go by the stamps.
    const double delta = clock.time - std::exchange(m_Time, clock.time);
    const double realDelta = clock.realTime - std::exchange(m_RealTime, clock.realTime);
    const size_t count = m_Tweens.size();
    for (size_t i = 0; i < count; ++i) {
      TweenState* tween = m_Tweens[i];
      if (tween->over || tween->parent || tween->paused || tween->born == clock.frame) continue;
      const double step = (tween->realTime ? realDelta : delta) * tween->speed;
      // A speed of 0 or a halted clock holds a tween, but one without delay and length still runs,
      // as its callbacks are due.
      if (step > 0 || tween->Total() <= 0) tween->Run(tween->time + step);
    }
    std::vector<TweenState*> gone;  // dropped last: what they hold may end or start others
    std::erase_if(m_Tweens, [&](TweenState* tween) {
      // A sequence holds its own reference to a tween it has taken in, so the system can let go.
      const bool leaves = tween->over || tween->parent;
      if (leaves) gone.push_back(tween);
      return leaves;
    });
    for (TweenState* tween : gone) tween->Drop();
  }

  static inline TweenSystem* s_Present = nullptr;
  std::vector<TweenState*> m_Tweens;
  double m_Time, m_RealTime;
};

template <class F>
bool GuardTween(const TweenState& tween, const F& action) {
  return Guarded([&] { return "tween of " + tween.Describe(); }, action);
}

}  // namespace

Tween StartTween(TweenState* state) {
  Tween tween(state);
  state->born = World::Get().GetClock().frame;
  state->WriteAtOnce();
  TweenSystem::Get().Add(state);
  return tween;
}

void TweenState::Run(double to) {
  // The extra reference keeps the state when a callback drops the last handle. Nested runs are
  // counted in `busy`, and only the outermost releases the callbacks, one of which may still be
  // running.
  Grab();
  ++busy;
  if (!GuardTween(*this, [&] { Advance(to); })) Kill();
  if (--busy == 0 && over) Release();
  Drop();
}

// A nested Advance or Rewind raises `turn` above `since`. The outer step must then stop, or it
// would go on with an outdated time.
bool TweenState::IsInterrupted(uint32_t since) {
  if (StopsWithTarget() && !IsAlive()) over = true;
  return turn != since || IsStopped();
}

void TweenState::Advance(double to) {
  const uint32_t since = ++turn;
  time = to;
  if (!IsAlive()) {
    over = true;
    return;
  }
  if (to < delay - kTolerance) return;
  if (!begun) {
    begun = true;
    if (!onStart.IsEmpty()) {
      onStart();
      if (IsInterrupted(since)) return;
      written = false;  // the callback may have set the value anew
    }
    if (!written) Begin();
  }
  const double in = std::max(to - delay, 0.0);
  const int passes = std::max(loops, 1);
  // With length 0.5 and 3 loops, 0.7 plays pass 1 at 0.2, and 1.5 or more plays pass 2 at its full
  // length, so the last value is met exactly. A length of 0 ends here at once and never reaches
  // the division below.
  const bool ends = !IsEndless() && in >= length * passes - kTolerance;
  ending = ends;
  if (!std::exchange(written, false)) {
    const int pass = ends ? passes - 1 : static_cast<int>(in / length);
    Play(pass, ends ? length : in - pass * length);
    if (IsInterrupted(since)) return;
  }
  onStep();
  if (IsInterrupted(since) || !ends) return;
  // Set before the call, so that the callback finds the tween ended and a Restart from there does
  // nothing.
  over = true;
  onComplete();
}

void TweenState::Rewind() {
  ++turn;
  time = 0;
  over = ending = false;
  // As `begun` stays set, neither the start value is read nor onStart called again; the delay does
  // run anew.
  if (begun && IsAlive()) ToStart();
}

void TweenState::Kill() {
  if (over) return;
  over = true;
  GuardTween(*this, [&] { OnKill(); });
  if (busy == 0) Release();
}

void TweenState::Release() {
  onStart.Clear();
  onStep.Clear();
  onComplete.Clear();
}

// One value.

namespace {

float Mix(float a, float b, float t) { return Lerp(a, b, t); }
double Mix(double a, double b, float t) { return a + (b - a) * t; }
int Mix(int a, int b, float t) { return static_cast<int>(std::lround(Mix(double(a), double(b), t))); }
// Goes through double, which is inexact beyond 2^53; Play sets the two ends without Mix.
int64_t Mix(int64_t a, int64_t b, float t) { return std::llround(Mix(double(a), double(b), t)); }
Vec2 Mix(Vec2 a, Vec2 b, float t) { return Lerp(a, b, t); }
Vec3 Mix(Vec3 a, Vec3 b, float t) { return Lerp(a, b, t); }
Color Mix(Color a, Color b, float t) { return Lerp(a, b, t); }

template <class T>
T Sum(T a, T b) {
  return a + b;
}
Color Sum(Color a, Color b) { return {a.r + b.r, a.g + b.g, a.b + b.b, a.a + b.a}; }

}  // namespace

template <class T>
void ValueTween<T>::Begin() {
  if (turnedRound) return;
  start = Get();
  end = shape ? shape->Begin(start, relative) : relative ? Sum(start, given) : given;
}

template <class T>
void ValueTween<T>::Play(int pass, double at) {
  float t = length > 0 ? static_cast<float>(at / length) : 1;
  // Odd passes run back: 0.4 becomes 0.6. Mirroring before the ease makes the way back retrace the
  // way there.
  if (loop == Loop::Yoyo && pass % 2 == 1) t = 1 - t;
  if (t <= 0) {
    Set(start);
  } else if (t >= 1) {
    Set(end);
  } else {
    t = Apply(ease, t);
    Set(shape ? shape->At(t) : Mix(start, end, t));
  }
}

template <class T>
void ValueTween<T>::TurnRound() {
  if (shape) return;
  // Read the first time only, since Set below overwrites the value. With 10 present and 3 given it
  // runs from 3 to 10; a later SetRelative comes here again and makes the start 13.
  if (!turnedRound) end = Get();
  turnedRound = true;
  start = relative ? Sum(end, given) : given;
  Set(start);
}

template <class T>
void ValueTween<T>::WriteAtOnce() {
  if (Total() > 0 || begun) return;
  Begin();
  // Play takes a length of 0 as t = 1. With Yoyo and 2 loops the last pass is 1, so the start
  // value stands.
  Play(std::max(loops, 1) - 1, 0);
  written = true;
}

template <class T>
void ValueTween<T>::TakeBack() {
  if (std::exchange(written, false)) Set(start);
}

template <class T>
void ValueTween<T>::OnKill() {
  if (shape && shape->ReturnsWhenKilled() && begun && IsAlive()) Set(start);
}

template <class T>
std::string ValueTween<T>::Describe() const {
  return !hasTarget ? "a value" : node && target ? node->Name() : "a destroyed object";
}

template struct ValueTween<float>;
template struct ValueTween<double>;
template struct ValueTween<int>;
template struct ValueTween<int64_t>;
template struct ValueTween<Vec2>;
template struct ValueTween<Vec3>;
template struct ValueTween<Color>;

// Sequences.

void SequenceState::Add(double at, TweenState* tween, std::function<void()> call) {
  const auto after = std::upper_bound(steps.begin(), steps.end(), at, [](double t, const Step& s) { return t < s.at; });
  steps.insert(after, {at, tween, std::move(call)});
  if (tween) {
    tween->Grab();
    tween->parent = this;
    if (tween->loops < 0) tween->loops = 1;
  }
  // A step of 0.3 in all, placed at 0.5, needs a length of 0.8. This stays right because SetDelay
  // and SetLoops refuse a tween with a parent.
  length = std::max(length, at + (tween ? tween->Total() : 0));
}

void SequenceState::Release() {
  TweenState::Release();
  // Taken out first, so that code run by vanishing captures finds the list empty. Handles to steps
  // may remain, so their parent pointer must not dangle.
  for (Step& step : std::exchange(steps, {})) {
    if (!step.tween) continue;
    step.tween->parent = nullptr;
    step.tween->over = true;
    step.tween->Release();
    step.tween->Drop();
  }
}

void SequenceState::Play(int to, double at) {
  if (to > pass) {
    // Passes that a long frame skips whole are left out.
    if (!Forward(length)) return;
    ToStart();
  }
  pass = to;
  Forward(at);
}

/// False when a callback has ended or moved the sequence.
bool SequenceState::Forward(double to) {
  const uint32_t since = turn;
  for (Step& step : steps) {
    if (step.at > to + kTolerance) break;
    if (step.tween) {
      if (!step.tween->over) step.tween->Advance(to - step.at);
    } else if (!std::exchange(step.called, true)) {
      // Already marked as called, so a callback that completes the sequence isn't called again by
      // the nested run.
      step.call();
    }
    if (turn != since || IsStopped()) return false;
  }
  return true;
}

void SequenceState::ToStart() {
  // Backwards, so that of several steps on one value the earliest writes last: after 0 to -60 and
  // -60 to -55, the value goes to -60, then to 0.
  for (size_t i = steps.size(); i-- > 0;) {
    steps[i].called = false;
    if (steps[i].tween) steps[i].tween->Rewind();
  }
}

void SequenceState::OnKill() {
  for (Step& step : steps) {
    if (step.tween && !step.tween->over) step.tween->OnKill();
  }
}

bool SequenceState::IsAlive() const {
  bool animates = false;
  for (const Step& step : steps) {
    if (!step.tween) continue;
    if (step.tween->IsAlive()) return true;
    animates = true;
  }
  return !animates;
}

// A single tween of something else makes this false, and so does a sequence of callbacks alone,
// which KillTweens therefore passes by.
bool SequenceState::IsOf(const Node& node) const {
  bool animates = false;
  for (const Step& step : steps) {
    if (!step.tween) continue;
    if (!step.tween->IsOf(node)) return false;
    animates = true;
  }
  return animates;
}

std::string SequenceState::Describe() const {
  for (const Step& step : steps) {
    if (step.tween) return step.tween->Describe();
  }
  return "a sequence";
}

}  // namespace Detail

// The handle.

namespace {
/// A setting that changes the value which a tween of length 0 has written already.
template <class F>
void Change(Detail::TweenState& state, const F& setting) {
  // The old value must stand before the setting reads it. SetDelay(0.1) on a tween of length 0
  // puts the value back, and WriteAtOnce then leaves it, as Total() is 0.1.
  state.TakeBack();
  setting();
  state.WriteAtOnce();
}
}  // namespace

Tween Tween::SetEase(Ease ease) const {
  if (m_State) m_State->ease = ease;
  return *this;
}

Tween Tween::SetDelay(double seconds) const {
  if (IsFree() && !m_State->begun) Change(*m_State, [&] { m_State->delay = std::max(seconds, 0.0); });
  return *this;
}

Tween Tween::SetLoops(int count, Loop loop) const {
  if (IsFree()) {
    Change(*m_State, [&] {
      m_State->loops = count;
      m_State->loop = loop;
    });
  }
  return *this;
}

Tween Tween::SetRelative() const {
  if (IsFree() && !m_State->begun) {
    Change(*m_State, [&] {
      m_State->relative = true;
      if (m_State->turnedRound) m_State->TurnRound();
    });
  }
  return *this;
}

Tween Tween::From() const {
  if (IsFree() && !m_State->begun) Change(*m_State, [&] { m_State->TurnRound(); });
  return *this;
}

Tween Tween::SetRealTime() const {
  if (m_State) m_State->realTime = true;
  return *this;
}

Tween Tween::SetSpeed(double factor) const {
  if (m_State) m_State->speed = std::max(factor, 0.0);
  return *this;
}

Tween Tween::OnStart(std::function<void()> call) const {
  // Release() may have run already on an ended tween; a capture of its own handle added now would
  // never be freed.
  if (m_State && !m_State->over) m_State->onStart.Add(std::move(call));
  return *this;
}

Tween Tween::OnStep(std::function<void()> call) const {
  if (m_State && !m_State->over) m_State->onStep.Add(std::move(call));
  return *this;
}

Tween Tween::OnComplete(std::function<void()> call) const {
  if (m_State && !m_State->over) m_State->onComplete.Add(std::move(call));
  return *this;
}

void Tween::Kill() const {
  if (IsFree()) Tween(*this).m_State->Kill();  // a callback that goes may hold this very handle
}

void Tween::Complete() const {
  if (!IsFree() || m_State->ending) return;
  if (m_State->IsEndless()) return Kill();
  m_State->Run(m_State->Total());
}

void Tween::Pause() const {
  if (IsFree()) m_State->paused = true;
}

void Tween::Restart() const {
  if (!IsFree()) return;
  m_State->Rewind();
  m_State->paused = false;
  m_State->born = World::Get().GetClock().frame;
}

Sequence::Sequence() : Tween(Detail::StartTween(new Detail::SequenceState)) {}

Detail::SequenceState& Sequence::Open() const {
  // Without a delay a sequence can begin in the frame after its making, and an empty one ends
  // there, so add steps at once.
  if (!IsFree() || m_State->begun) throw std::logic_error("a sequence takes no more steps once it has begun");
  return static_cast<Detail::SequenceState&>(*m_State);
}

Sequence& Sequence::Append(const Tween& tween) {
  auto& state = Open();
  // Append 0.5 s, Append 0.3 s, then Join 0.6 s: they begin at 0, 0.5 and 0.5, and the length
  // becomes 1.1.
  state.last = state.length;
  return Join(tween);
}

Sequence& Sequence::Join(const Tween& tween) { return Insert(Open().last, tween); }

Sequence& Sequence::Insert(double at, const Tween& tween) {
  auto& state = Open();
  if (tween.IsFree()) {
    // A value written at once is put back, as its turn comes only within the sequence.
    tween.m_State->TakeBack();
    state.Add(at, tween.m_State, {});
  }
  return *this;
}

Sequence& Sequence::AppendInterval(double seconds) {
  auto& state = Open();
  // A Join after this begins together with the interval, not behind it.
  state.last = state.length;
  state.length += std::max(seconds, 0.0);
  return *this;
}

Sequence& Sequence::AppendCallback(std::function<void()> call) {
  auto& state = Open();
  state.last = state.length;
  return InsertCallback(state.last, std::move(call));
}

Sequence& Sequence::InsertCallback(double at, std::function<void()> call) {
  // An empty function is left out, as calling it would throw.
  if (call) Open().Add(at, nullptr, std::move(call));
  return *this;
}

void KillTweens(NodeArg node) {
  Detail::TweenSystem::Get().ForAllOf(*node, [](const Tween& tween) { tween.Kill(); });
}

void CompleteTweens(NodeArg node) {
  Detail::TweenSystem::Get().ForAllOf(*node, [](const Tween& tween) { tween.Complete(); });
}

}  // namespace Engine
