/*
 * Sets up units on random free cells and plays the direction once with them. The cells come from
 * one shared pool, which has to be reset before the first draw and shrinks with each one. A unit
 * is created first and brought onto the field afterwards; the side it faces is worked out at that
 * moment, so the enemy setting has to be made before.
 */
#include "battle/direction/DirectionPreview.h"

#include "assets/ResourceManager.h"
#include "battle/direction/BattleDirectManager.h"
#include "battle/model/BattleAnimationManager.h"
#include "battle/model/BattleFieldManager.h"
#include "battle/model/BattleUnit.h"
#include "battle/model/BattleUnitManager.h"
#include "battle/presentation/BattleResourceManager.h"
#include "battle/presentation/FieldUnit.h"
#include "battle/presentation/ViewTools.h"
#include "battle/ui/HpBarDisp.h"
#include "engine/figure/Figure.h"
#include "media/SoundManager.h"

namespace Tessmoor::Rix::Battle::Direction {
namespace {

UnitPtr MakeUnit(int64_t mCharaId, UnitType unitType) {
  auto unit = std::make_shared<BattleUnit>();
  unit->hp = 999;
  unit->Init(unitType, {1, 1}, false);
  unit->mCharaId = mCharaId;
  return unit;
}

}  // namespace

// --- free cells ---

void DirectionPreview::ResetInitPosList() {
  // Starts over with 40 cells, x from 0 to 7 and y from 0 to 4. Clearing first keeps a cell from
  // being listed twice.
  initPosList.clear();
  for (int x = 0; x < 8; ++x) {
    for (int y = 0; y < 5; ++y) initPosList.push_back({float(x), float(y)});
  }
}

Vec2 DirectionPreview::GetRandomInitMainPos() {
  if (initPosList.empty()) return {};
  const Vec2 pos = initPosList[ViewRandom(initPosList.size())];
  std::erase(initPosList, pos);
  return pos;
}

// Draws until a cell lies within range, the limit included. Cells that were too far stay out of
// the pool: with range 2 and draws at distances 5, 3 and 2 the third is returned and three cells
// are used up.
Vec2 DirectionPreview::GetRandomInitTargetPos(Vec2 mainPos, int32_t range) {
  const auto distance = [&](Vec2 pos) { return (pos - mainPos).Length(); };
  Vec2 nearest = GetRandomInitMainPos();
  while (distance(nearest) > float(range) && !initPosList.empty()) {
    nearest = std::ranges::min(nearest, GetRandomInitMainPos(), {}, distance);
  }
  return nearest;
}

Vec2 DirectionPreview::GetSpecialRandomInitTargetPos(Vec2 mainPos, int32_t range) {
  const Vec2 edge = BattleFieldManager::Instance()->mapEdgePos();
  Cells corners = {{0, 0}, {edge.x, 0}, {0, edge.y}, edge};
  // Only corners that are still in the pool can be chosen, so no occupied one is handed out again.
  std::erase_if(corners, [&](Vec2 corner) { return !std::ranges::count(initPosList, corner); });
  // One outcome more than there are corners: with four free, 0 to 3 pick a corner and 4 falls back
  // to a draw by range. With none free the fallback is the only outcome.
  const size_t drawn = ViewRandom(corners.size() + 1);
  if (drawn == corners.size()) return GetRandomInitTargetPos(mainPos, range);
  std::erase(initPosList, corners[drawn]);
  return corners[drawn];
}

// --- units ---

Task<> DirectionPreview::PreloadCharaResource(std::vector<int64_t> mCharaIds) {
  // The ids are taken by value because the loop goes on after waits, when a caller's list might be
  // gone.
  ResourceManager& resources = *ResourceManager::Instance();
  for (const int64_t mCharaId : mCharaIds) {
    co_await resources.PreloadCharaModel(mCharaId);
    co_await resources.PreloadCharaIllustCutin(mCharaId);
    co_await SoundManager::Instance()->PreloadVoice(mCharaId);
  }
}

UnitPtr DirectionPreview::CreateUnitData(int64_t mCharaId, UnitType unitType) {
  const UnitPtr unit = MakeUnit(mCharaId, unitType);
  FieldUnit::Instantiate(*unit);
  unit->SetUnitState(UnitState::Alive);
  if (unit->hpBar) unit->hpBar->SetVisible(false);
  BattleUnitManager::Instance()->AddUnitList(unit);
  return unit;
}

// Unlike a main unit, this one is not added to the unit list here; it is tied to the main unit,
// through whose tag AppearanceSubUnit finds its figure.
UnitPtr DirectionPreview::CreateSubUnitData(BattleUnit& mainUnit, int64_t mCharaId, UnitType unitType) {
  const UnitPtr unit = MakeUnit(mCharaId, unitType);
  FieldUnit::InstantiateSubUnit(mainUnit, *unit);
  return unit;
}

bool DirectionPreview::IsFlipped(const BattleUnit& unit) const {
  // Normally the players are mirrored, in an enemy preview the enemies.
  return unit.unitType == (m_EnemyPreview ? UnitType::Enemy : UnitType::Player);
}

Task<> DirectionPreview::AppearanceUnit(UnitPtr unit, Vec2 pos) {
  BattleAnimationManager& figures = *BattleAnimationManager::Instance();
  BattleFieldManager& field = *BattleFieldManager::Instance();
  const Ref object = BattleUnitManager::Instance()->GetUnitObject(unit->UniqueTag());
  const Ref sa = figures.GetUnitSa(unit->UniqueTag());
  if (!object || !sa) co_return;
  sa->SetMirrored(IsFlipped(*unit));
  // The corrected cell replaces the wanted one, so that the registered position and the place of
  // the figure agree.
  pos = field.GetPopPos(pos);
  field.UpdateUnitPos(pos, unit->UniqueTag());
  co_await Seconds(0.1);
  object->SetActive(true);
  figures.Sortie(*object, *sa, field.GetFieldObjCenterPos(pos, unit->objSize), IsFlipped(*unit) ? 50 : -50, 0.3f,
                 nullptr);
}

Task<> DirectionPreview::AppearanceSubUnit(UnitPtr mainUnit) {
  if (Figure* sa = BattleAnimationManager::Instance()->GetSubUnitSa(mainUnit->UniqueTag())) {
    sa->SetMirrored(IsFlipped(*mainUnit));
  }
  co_await Seconds(0.1);
}

Task<> DirectionPreview::Preview(float wait) {
  if (m_IsPreview) co_return;
  m_IsPreview = true;
  // Clears the flag however the task ends, also by an exception. It is made after the check above,
  // so a refused call can't clear the flag of the one that runs.
  const Guard end([this] { m_IsPreview = false; });
  co_await BattleResourceManager::Instance()->PreloadBattleEffects();
  co_await Seconds(wait);
  co_await BattleDirectManager::Instance()->BattleDirectStart();
  co_await Seconds(wait);
}

}  // namespace Tessmoor::Rix::Battle::Direction
