#pragma once
#include "app/Waiting.h"
#include "base/SingletonComponent.h"
#include "battle/model/BattleInitData.h"

namespace Tessmoor::Rix::Battle::Direction {

/// Plays the loaded direction outside of a battle, with units that are made for it.
class DirectionPreview : public SingletonComponent<DirectionPreview> {
 public:
  /// The skill is an enemy's: the sides face the other way.
  void SetEnemyPreview(bool enemyPreview) { m_EnemyPreview = enemyPreview; }
  bool EnemyPreview() const { return m_EnemyPreview; }

  // --- free cells: each draw takes one out ---
  void ResetInitPosList();
  const Cells& InitPosList() const { return initPosList; }
  /// With none left it is (0, 0).
  Vec2 GetRandomInitMainPos();
  /// With none left in range it is the nearest that was drawn.
  Vec2 GetRandomInitTargetPos(Vec2 mainPos, int32_t range);
  /// Mostly a corner of the map.
  Vec2 GetSpecialRandomInitTargetPos(Vec2 mainPos, int32_t range);

  // --- units ---
  Task<> PreloadCharaResource(std::vector<int64_t> mCharaIds);
  /// Joins the battle's list of units.
  UnitPtr CreateUnitData(int64_t mCharaId, UnitType unitType);
  UnitPtr CreateSubUnitData(BattleUnit& mainUnit, int64_t mCharaId, UnitType unitType);
  Task<> AppearanceUnit(UnitPtr unit, Vec2 pos);
  Task<> AppearanceSubUnit(UnitPtr mainUnit);

  // --- the loading overlay, behind which units come and go. The direction opens it for its timeline ---
  Task<> CloseCurtain() { m_Curtain = co_await Overlay::Show({}); }
  Task<> OpenCurtain() { return m_Curtain.Hide(); }

  /// Does nothing while another one runs.
  Task<> Preview(float wait);

 private:
  bool IsFlipped(const BattleUnit& unit) const;

  bool m_IsPreview = false;
  bool m_EnemyPreview = false;
  Cells initPosList;
  Overlay m_Curtain;
};

}  // namespace Tessmoor::Rix::Battle::Direction
