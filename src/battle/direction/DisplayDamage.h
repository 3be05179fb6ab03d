#pragma once
#include "core/definitions/RixDefBattle.h"

namespace Tessmoor::Rix::Battle::Direction {

/// A number that pops up over a place of the field, holds, and sinks away. It lies on a flat canvas and follows that
/// place through the battle's camera, so it is equally large from near and far. Those of neighbours stand one above the
/// other, and many are smaller.
class DisplayDamage : public Component {
 public:
  DisplayDamage();
  /// The one that shows the field.
  void SetCamera(Camera* camera) { m_Camera = camera; }
  /// `pos` is where the unit stands, `time` how long the number holds still. Ends when it has faded. One that is still
  /// showing here gives way.
  Task<> ShowNumEffect(Vec3 pos, RixDef::Battle::NumEffect numEffectKind, int32_t damage, float time, bool isTotal);
  /// Of the amount that is left, what an action of this weight shows; count and weight left include its own. Only the
  /// last one empties it.
  static int32_t ShareOf(int32_t amountLeft, int32_t weight, int32_t countLeft, int32_t weightLeft);

  void OnLateFrame() override;

 private:
  Sequence GetSequence(float intervelTime, bool isTotal);  // sic
  Tween RiseTo(float height, float time);
  bool HasNeighbour(const std::vector<DisplayDamage*>& others) const;
  /// Of the numbers that have come in the same frame. The more of them are neighbours, the smaller.
  float SizeInCrowd() const;
  /// Upwards, until it lies on none of those that have the right of way.
  void StandClear();
  bool GivesWayTo(const DisplayDamage& other) const;

  Child<CanvasGroup> canvasGroup{this, ""};
  Child<Text> text{this, ""}, totalLabel{this, "TotalLabel"};
  Ref<Camera> m_Camera;
  Vec3 m_Pos;  // in the world
  float m_Rise = 0, m_Lift = 0;
  float m_Size = 1;  // of all scales
  Vec2 m_Room;       // on the canvas, at rest
  uint64_t m_FirstFrame = 0;
};

}  // namespace Tessmoor::Rix::Battle::Direction
