#pragma once
#include "base/SingletonComponent.h"
#include "battle/model/BattleInitData.h"
#include "battle/model/Mapchip.h"

namespace Tessmoor::Rix::Battle {

/// The grid on which the battle is fought: its size, obstacles and map effects, and all geometry. Where units stand is
/// in the snapshot. Boxes are a lower left cell and a size in cells. What it offers is given; not all of it is used.
class BattleFieldManager : public SingletonComponent<BattleFieldManager> {
 public:
  static constexpr float kLowest = std::numeric_limits<float>::lowest();
  static constexpr Vec2 kFiledOutPos = {kLowest, kLowest};  // sic; no place
  using Rows = std::vector<int32_t>;
  using Match = std::function<bool(const BattleUnit&)>;

  Task<> MapInit(Vec2 size, std::vector<Vec2> obstaclePos);
  void TurnStartInit();

  Vec2 mapSize() const { return m_MapSize; }
  Vec2 mapEdgePos() const { return m_MapSize - Vec2{1, 1}; }
  int32_t mapEdgeLegthMax() const { return int32_t(std::max(m_MapSize.x, m_MapSize.y)); }  // sic
  int32_t mapBoxDistanceMax() const { return CalcBoxDistance({0, 0}, mapEdgePos()); }
  Vec2 mapRectSize() const { return m_MapRectSize; }
  /// Rows are counted from 1 here: the first is odd.
  const Rows& OddHorizonY() const { return horizonY[1]; }
  const Rows& EvenHorizonY() const { return horizonY[0]; }
  Vec2 TurnStartPos() const { return turnStartPos; }
  void UpdateTurnStartPos(const BattleUnit& activeUnit) { turnStartPos = GetUnitPos(activeUnit); }

  // --- where units stand ---
  /// (-1, -1) for a unit that the snapshot doesn't know.
  Vec2 GetUnitPos(std::string_view uniqueTag) const;
  Vec2 GetUnitPos(const BattleUnit& unit) const;
  Cells GetUnitPos(const Units& units) const;
  Cells GetAliveUnitPos(UnitType side) const;
  Cells GetDeadUnitPos(UnitType side) const;
  void UpdateUnitPos(Vec2 pos, std::string_view uniqueTag);

  /// Who stands on the cell, alive or reviving, or null.
  BattleUnit* GetFieldUnit(Vec2 pos) const;
  bool ExistsUnit(Vec2 pos) const { return GetFieldUnit(pos); }
  /// With null for an empty cell.
  Units GetFieldUnitArray(const Cells& posArray) const;
  /// In any state.
  Units getUnitByPos(Vec2 pos) const;
  BattleUnit* GetAliveUnitByPos(Vec2 pos) const;
  bool existsUnitArea(Vec2 lbPos, Vec2 size, const Match& match) const;

  // --- cells and boxes ---
  bool IsPosFieldOut(Vec2 pos) const { return !existFieldObjArea(pos, {1, 1}, {0, 0}, m_MapSize); }
  bool IsAreaFieldOut(Vec2 lbPos, Vec2 objSize) const;
  bool IsObstaclePos(Vec2 pos) const;
  bool IsObstacleArea(Vec2 lbPos, Vec2 size) const;
  bool IsEmptyPos(Vec2 pos) const { return !IsPosFieldOut(pos) && !ExistsUnit(pos) && !IsObstaclePos(pos); }
  static bool existFieldObjArea(Vec2 lbPos0, Vec2 objSize0, Vec2 lbPos1, Vec2 objSize1);
  static bool isPointWithinRectagle(Vec2 P, Vec2 lbPos, Vec2 rectSize);  // sic
  /// Edges and corners count as inside.
  static bool isPointWithinPolygon(Vec2 P, std::span<const Vec2> vertex);
  static bool isPointWithinTriangle(Vec2 P, Vec2 A, Vec2 B, Vec2 C);
  static bool isPointWithinRect(Vec2 P, Vec2 A, Vec2 B, Vec2 C, Vec2 D);
  static float crossProduct(Vec2 vec1, Vec2 vec2) { return vec1.x * vec2.y - vec1.y * vec2.x; }

  /// In steps.
  static int32_t CalcBoxDistance(Vec2 fromPos, Vec2 toPos);
  /// Throws when both boxes are larger than a cell.
  static int32_t CalcBoxDistance(Vec2 fromPos, Vec2 fromSize, Vec2 toPos, Vec2 toSize);
  static int32_t CalcBoxDistanceUnits(Vec2 unitPos0, Vec2 objSize0, Vec2 unitPos1, Vec2 objSize1) {
    return CalcBoxDistance(unitPos0, objSize0, unitPos1, objSize1);
  }
  int32_t CalcBoxDistanceUnits(const BattleUnit& unit0, const BattleUnit& unit1) const;
  /// To the line through A and B.
  static float calcDotLineDistance(Vec2 P, Vec2 A, Vec2 B);

  // Indices of the cells that fit.
  static bool IsTargetInRange(float range, Vec2 pos, Vec2 targetPos) { return (targetPos - pos).Length() <= range; }
  static std::vector<int32_t> GetTargeIdxInRange(float range, Vec2 pos, const Cells& targetPos);  // sic
  static std::vector<int32_t> GetTargetIdxHorizon(const Rows& horizonY, const Cells& targetPos);
  static std::vector<int32_t> GetTargetIdxVertical(const Rows& verticalX, const Cells& targetPos);
  /// Where the units stand that the skill can select from `pos`.
  Cells GetSelectableUnitPos(BattleUnit& unit, Vec2 pos, RixDef::Skill::Kind kind) const;
  Cells GetSelectableUnitPos(BattleUnit& activeUnit, Vec2 pos, SkillBase& skillClass, int32_t range) const;

  // --- rings, placement and movement: BattleFieldMove.cpp ---
  // The order of the cells decides which of equally good ones is taken.
  Cells getPosArray(Vec2 pos, int32_t range, bool isFill) const;
  Cells GetDonutPos(Vec2 pos, int32_t range) const { return getPosArray(pos, range, false); }
  Cells GetDiamondPos(Vec2 pos, int32_t range) const { return getPosArray(pos, range, true); }
  Cells GetNearestEmptyPos(Vec2 pos) const;
  /// The cell itself or the nearest empty one. With the field full it is the cell itself.
  Vec2 GetPopPos(Vec2 pos) const;
  Cells GetMovablePos(BattleUnit& unit) const { return GetMovablePos(GetUnitPos(unit), unit); }
  Cells GetMovablePos(Vec2 pos, BattleUnit& unit) const;
  Units GetUnitsInClosestOrder(Vec2 pos, Vec2 objSize, UnitType unitType) const;
  /// Null when nobody is near.
  BattleUnit* GetNearestUnit(Vec2 pos, UnitType unitType, int32_t move) const;

  // Knock-back: units queue up during an action and are pushed away in one go.
  void SetThrustAwayCenter(Vec2 center) { m_ThrustAwayCenter = center; }
  void ThrustAwayAdd(const Units& targetUnits);
  bool IsThrustAway(const BattleUnit& targetUnit) const;
  void ThrustAwayRemove(const Units& targetUnits);
  int32_t GetThrustAwayUnitNum() const { return int32_t(m_ThrustAwayUnits.size()); }
  void ThrustAway(float duration);

  // --- chips: BattleFieldChips.cpp ---
  /// Null outside of the grid of 10 x 7.
  Mapchip* GetMapchip(Vec2 pos);
  const Mapchip* GetMapchip(Vec2 pos) const { return const_cast<BattleFieldManager*>(this)->GetMapchip(pos); }
  void ResetMapchip(bool animation);
  void ResetMapchipBase(bool animation);
  void ResetMapchipAbove(bool animation);
  static bool isEnableChangeMapchipBase(Mapchip::BaseKind nowState);
  void ChangeMapchipBase(Vec2 pos, Mapchip::BaseKind baseKind, bool animation);
  void ChangeMapchipBaseForce(Vec2 pos, Mapchip::BaseKind baseKind, bool animation);
  void ChangeMapchipAbove(Vec2 pos, Mapchip::AboveKind aboveKind, bool animation);
  bool IsMoveRange(Vec2 pos) const;
  void AllMapchipShow();
  void AllMapchipHide();
  /// In the world.
  Vec3 GetMapchipPos(Vec2 pos) const;
  /// Within the grid.
  Vec3 GetMapchipLocalPos(Vec2 pos) const;
  /// The middle of a box in the world; `kFiledOutPos` for one that isn't wholly on the field.
  Vec3 GetFieldObjCenterPos(Vec2 lbPos, Vec2 size) const;

  // --- map effects: BattleFieldChips.cpp ---
  /// The event of who stands on a cell with the effect; None for a kind without one.
  static EventId GetMapEffectEventId(MapchipEffect::Kind kind);
  void InitFieldEffect(const std::vector<FieldEffect>& fieldEffects);
  void AddMapEffect(Vec2 pos, MapchipEffect mapEffect);
  void RemoveMapEffect(Vec2 pos);
  /// Null for a cell without a chip.
  const MapchipEffect* GetMapEffect(Vec2 pos) const;
  /// What the player reads about a cell. Empty beyond the field.
  std::string Describe(Vec2 pos) const;
  int32_t GetMapEffectNum() const;
  void ReflectMapEffectDisp();

  // --- ranges of skills: BattleFieldRange.cpp ---
  Cells GetActiveSkillAttackRange(Vec2 unitPos, Vec2 unitObjSize, SkillBase& skillClass) const;
  Cells GetActiveSkillImapctRange(Vec2 pos, const BattleUnit& activeUnit, const Units& selectableUnits,
                                  TargetKind targetKind, int32_t impactRange) const;  // sic

 private:
  struct MoveWalk;
  void getMovablePosLocal(MoveWalk& walk, Vec2 lbPos, int32_t move) const;
  bool isEnableThrustAway(const BattleUnit& unit, Vec2 pos) const;
  Vec2 GetThrustAwayPos(const BattleUnit& unit) const;

  Vec2 m_MapSize;
  Vec2 m_MapRectSize;
  std::array<Rows, 2> horizonY;
  std::vector<Mapchip> mapchips;  // row by row
  Vec2 turnStartPos;
  Cells m_ObstacleList;
  Vec2 m_ThrustAwayCenter;
  Units m_ThrustAwayUnits;
};

}  // namespace Tessmoor::Rix::Battle
