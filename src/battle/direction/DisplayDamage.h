#pragma once
#include "core/definitions/RixDefBattle.h"

namespace Tessmoor::Rix::Battle::Direction {

/// A number that pops up over a place of the field, holds, and sinks away. It lies on a flat canvas and follows that
/// place through the battle's camera, so it is equally large from near and far.
class DisplayDamage : public Component {
 public:
  DisplayDamage();
  /// The one that shows the field.
  void SetCamera(Camera* camera) { m_Camera = camera; }
  /// `pos` is where the unit stands, `time` how long the number holds still. Ends when it has faded. A number that is
  /// still showing here runs on.
  Task<> ShowNumEffect(Vec3 pos, RixDef::Battle::NumEffect numEffectKind, int32_t damage, float time, bool isTotal);
  /// Of the amount that is left, what an action of this weight shows; count and weight left include its own. Only the
  /// last one empties it.
  static int32_t ShareOf(int32_t amountLeft, int32_t weight, int32_t countLeft, int32_t weightLeft);

  void OnLateFrame() override;

 private:
  Sequence GetSequence(float intervelTime, bool isTotal);  // sic
  Tween RiseTo(float height, float time);

  Child<CanvasGroup> canvasGroup{this, ""};
  Child<Text> text{this, ""}, totalLabel{this, "TotalLabel"};
  Ref<Camera> m_Camera;
  Vec3 m_Pos;  // in the world
  float m_Rise = 0;
};

}  // namespace Tessmoor::Rix::Battle::Direction
