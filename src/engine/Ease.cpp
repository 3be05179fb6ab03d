#include "engine/Ease.h"

#include "engine/Math.h"
#include "engine/Parse.h"

namespace Engine {

namespace {

constexpr std::string_view kNames[] = {
#define X(name) #name,
    ENGINE_EASES(X)
#undef X
};

constexpr float kOvershoot = 1.70158f;

// Each family is given by its "In" half; the other two are mirrored from it.
float Sine(float t) { return 1 - std::cos(t * kPi / 2); }
float Quad(float t) { return t * t; }
float Cubic(float t) { return t * t * t; }
float Quart(float t) { return t * t * t * t; }
float Quint(float t) { return t * t * t * t * t; }
float Expo(float t) { return std::exp2(10 * (t - 1)); }
float Circ(float t) { return 1 - std::sqrt(1 - t * t); }
float Elastic(float t, float period) {
  return -std::exp2(10 * (t - 1)) * std::sin((t - 1 - period / 4) * 2 * kPi / period);
}
float ShortElastic(float t) { return Elastic(t, 0.3f); }
float LongElastic(float t) { return Elastic(t, 0.45f); }
float Back(float t) { return t * t * ((kOvershoot + 1) * t - kOvershoot); }
float WideBack(float t) {
  constexpr float s = kOvershoot * 1.525f;
  return t * t * ((s + 1) * t - s);
}
float Bounce(float t) {
  t = 1 - t;
  auto arc = [](float x, float height) { return 1 - (7.5625f * x * x + height); };
  if (t < 1 / 2.75f) return arc(t, 0);
  if (t < 2 / 2.75f) return arc(t - 1.5f / 2.75f, 0.75f);
  if (t < 2.5f / 2.75f) return arc(t - 2.25f / 2.75f, 0.9375f);
  return arc(t - 2.625f / 2.75f, 0.984375f);
}

template <class F>
float Out(F in, float t) {
  return 1 - in(1 - t);
}
template <class F>
float InOut(F in, float t) {
  return t < 0.5f ? in(2 * t) / 2 : 1 - in(2 - 2 * t) / 2;
}

}  // namespace

std::string_view Name(Ease ease) { return kNames[static_cast<size_t>(ease)]; }

bool Parse(std::string_view text, Ease& out) { return ParseName(text, out, kNames); }

float Apply(Ease ease, float t) {
  if (t <= 0) return 0;
  if (t >= 1) return 1;
  switch (ease) {
    case Ease::Linear:
    case Ease::Flash:
      return t;
    case Ease::InSine:
      return Sine(t);
    case Ease::OutSine:
      return Out(Sine, t);
    case Ease::InOutSine:
      return InOut(Sine, t);
    case Ease::InQuad:
    case Ease::InFlash:
      return Quad(t);
    case Ease::OutQuad:
    case Ease::OutFlash:
      return Out(Quad, t);
    case Ease::InOutQuad:
    case Ease::InOutFlash:
      return InOut(Quad, t);
    case Ease::InCubic:
      return Cubic(t);
    case Ease::OutCubic:
      return Out(Cubic, t);
    case Ease::InOutCubic:
      return InOut(Cubic, t);
    case Ease::InQuart:
      return Quart(t);
    case Ease::OutQuart:
      return Out(Quart, t);
    case Ease::InOutQuart:
      return InOut(Quart, t);
    case Ease::InQuint:
      return Quint(t);
    case Ease::OutQuint:
      return Out(Quint, t);
    case Ease::InOutQuint:
      return InOut(Quint, t);
    case Ease::InExpo:
      return Expo(t);
    case Ease::OutExpo:
      return Out(Expo, t);
    case Ease::InOutExpo:
      return InOut(Expo, t);
    case Ease::InCirc:
      return Circ(t);
    case Ease::OutCirc:
      return Out(Circ, t);
    case Ease::InOutCirc:
      return InOut(Circ, t);
    case Ease::InElastic:
      return ShortElastic(t);
    case Ease::OutElastic:
      return Out(ShortElastic, t);
    case Ease::InOutElastic:
      return InOut(LongElastic, t);
    case Ease::InBack:
      return Back(t);
    case Ease::OutBack:
      return Out(Back, t);
    case Ease::InOutBack:
      return InOut(WideBack, t);
    case Ease::InBounce:
      return Bounce(t);
    case Ease::OutBounce:
      return Out(Bounce, t);
    case Ease::InOutBounce:
      return InOut(Bounce, t);
  }
  return t;
}

}  // namespace Engine
