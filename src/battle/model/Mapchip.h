#pragma once
#include "battle/events/MapchipEffect.h"
#include "core/records/UnitRecords.h"

namespace Tessmoor::Rix::Battle {

/// A cell of the grid: its state, what is marked on it and its map effect. How it looks is up to the view.
class Mapchip {
 public:
  enum class BaseKind : uint32_t { None = 0, Normal = 1, Move = 2, Obstacle = 4, FieldOut = 8 };
  enum class AboveKind : uint32_t {
    None = 0,
    AttackRange = 1,
    AttackImpact = 2,
    SupportRange = 4,
    SupportImpact = 8,
    OtherMove = 16
  };

  /// Ranges of such a skill are marked as attacks, others as support.
  static bool IsAboveAttackKind(const Data::SkillCommon& skill, const SkillBase& skillClass);

  explicit Mapchip(Vec2 pos) : m_Pos(pos) {}

  Vec2 Pos() const { return m_Pos; }
  BaseKind NowBase() const { return m_BaseKind; }
  AboveKind NowAbove() const { return m_AboveKind; }
  const MapchipEffect& Effect() const { return m_Effect; }

  // Nothing for the kind that it has.
  void ChangeBase(BaseKind baseKind, bool animation);
  void ChangeAbove(AboveKind aboveKind, bool animation);
  /// Throws when the cell has one already.
  void SetEffect(MapchipEffect effect);
  void RemoveEffect() { m_Effect = {}; }

 private:
  Vec2 m_Pos;
  BaseKind m_BaseKind = BaseKind::None;
  AboveKind m_AboveKind = AboveKind::None;
  MapchipEffect m_Effect;
};

}  // namespace Tessmoor::Rix::Battle
