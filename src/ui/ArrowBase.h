#pragma once
#include "engine/Tween.h"

namespace Tessmoor::Rix {

/// The idle nudge of a paging arrow: outwards and back, without end.
class ArrowBase : public Component {
 public:
  void OnCreate() override { m_Anim = AnimStayDerived(); }
  void Pause() { m_Anim.Pause(); }
  void Restart() { m_Anim.Restart(); }

 protected:
  virtual Tween AnimStayDerived() = 0;
  /// The anchored x at the outer and at the inner end.
  Tween Nudge(float outer, float inner) {
    return Sequence()
        .Append(MoveXTo(GetNode(), outer, 0.33f).SetEase(Ease::InOutQuad))
        .Append(MoveXTo(GetNode(), inner, 0.27f).SetEase(Ease::InOutQuad))
        .SetLoops(-1);
  }

 private:
  Tween m_Anim;
};

class LeftArrow : public ArrowBase {
  Tween AnimStayDerived() override { return Nudge(-60, -55); }
};
class RightArrow : public ArrowBase {
  Tween AnimStayDerived() override { return Nudge(60, 55); }
};

}  // namespace Tessmoor::Rix
