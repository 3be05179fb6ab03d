#pragma once
#include <string_view>

namespace Engine {

// Names are data: scene files and directions write them.
// clang-format off
#define ENGINE_EASES(X)                      \
  X(Linear)                                  \
  X(InSine) X(OutSine) X(InOutSine)          \
  X(InQuad) X(OutQuad) X(InOutQuad)          \
  X(InCubic) X(OutCubic) X(InOutCubic)       \
  X(InQuart) X(OutQuart) X(InOutQuart)       \
  X(InQuint) X(OutQuint) X(InOutQuint)       \
  X(InExpo) X(OutExpo) X(InOutExpo)          \
  X(InCirc) X(OutCirc) X(InOutCirc)          \
  X(InElastic) X(OutElastic) X(InOutElastic) \
  X(InBack) X(OutBack) X(InOutBack)          \
  X(InBounce) X(OutBounce) X(InOutBounce)    \
  X(Flash) X(InFlash) X(OutFlash) X(InOutFlash)
// clang-format on

/// How a value runs from its start to its end.
enum class Ease {
#define X(name) name,
  ENGINE_EASES(X)
#undef X
};

/// What a tween has when nobody sets another.
constexpr Ease kDefaultEase = Ease::OutQuad;

std::string_view Name(Ease ease);
/// By its exact name. False, and `out` untouched, when there is none.
bool Parse(std::string_view text, Ease& out);

/// The eased progress at `t` (0 to 1): exactly 0 at 0 and 1 at 1, beyond them in between for Back and Elastic.
float Apply(Ease ease, float t);

}  // namespace Engine
