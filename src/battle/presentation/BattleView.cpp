/*
 * Builds the grid of chips for a battle map, draws the state of the model's cells on it, and turns
 * taps into a choice of cell. Buttons on the chips and on the rim around them merely record a tap
 * in m_Tap; OnFrame hands it to Select, which weighs the tapped cell against the figure drawn
 * under the finger and passes the result to one chip. BuildMap has to run before the methods that
 * take a Mapchip, since they look up its display in m_Chips.
 */
#include "battle/presentation/BattleView.h"

#include "app/TouchManager.h"
#include "assets/ResourceManager.h"
#include "base/Text.h"
#include "battle/model/BattleAnimationManager.h"
#include "battle/model/BattleFieldManager.h"
#include "battle/model/BattleManager.h"
#include "battle/model/BattleUnitManager.h"
#include "battle/presentation/FieldUnit.h"
#include "battle/presentation/MapchipDisp.h"
#include "battle/ui/BattleUIStateManager.h"
#include "engine/ui/Layout.h"
#include "ui/ButtonExtension.h"
#include "ui/NodeExtensions.h"

namespace Tessmoor::Rix::Battle {

using RixDef::Battle::kMapSizeMax;

namespace {
/// An empty cell that the player is asked to choose: to move there, or to aim at it.
bool IsOnOffer(const Mapchip& chip) {
  using namespace RixDef::SkillFunc;
  using State = BattleUIStateManager::State;
  if (BattleFieldManager::Instance()->ExistsUnit(chip.Pos())) return false;
  const State state = BattleUIStateManager::Instance()->nowState();
  // Outside target selection the one case left is a cell marked for moving while a command is
  // chosen.
  if (state != State::TargetSelect) return state == State::CommandSelect && chip.NowBase() == Mapchip::BaseKind::Move;
  const TargetKind kind = BattleManager::Instance()->selectedCommandSkillTargetKind();
  // The skill has to accept a place rather than just units, and the cell has to carry an overlay.
  return (IsTargetKindFree(kind) || !IsTargetForUnit(kind)) && chip.NowAbove() != Mapchip::AboveKind::None;
}

/// Whom a tap there means: the foremost, but while a target is chosen rather one who can be than a grey one.
BattleUnit* MeantAt(Vec2 pixels) {
  using State = BattleUIStateManager::State;
  BattleManager& battle = *BattleManager::Instance();
  BattleUnit* meant = nullptr;
  if (BattleUIStateManager::Instance()->nowState() == State::TargetSelect &&
      !RixDef::SkillFunc::IsTargetKindFree(battle.selectedCommandSkillTargetKind())) {
    BattleUnit& active = *battle.ActiveUnit();
    const Vec2 pos = BattleFieldManager::Instance()->GetUnitPos(active);
    const BattleUnitManager& units = *BattleUnitManager::Instance();
    // Searches among the units that the selected skill can take, so one of them wins even if a
    // grey figure stands in front of it.
    meant = FieldUnit::UnitAt(pixels, units.GetSelectableUnit(active, pos, *battle.selectedCommandSkillClass()));
  }
  // With no such unit under the finger, a grey one can still be meant.
  return meant ? meant : FieldUnit::UnitAt(pixels);
}
}  // namespace

BattleView::BattleView() = default;
BattleView::~BattleView() = default;

void BattleView::OnDestroy() {
  // The next scene's view may be in place already.
  if (&Now() == this) Set(nullptr);
}

// Starts both loads and returns without waiting for them.
void BattleView::PreloadChara(int64_t mCharaId) {
  ResourceManager& pictures = *ResourceManager::Instance();
  Start(pictures.PreloadCharaIllustCutin(mCharaId));
  Start(pictures.PreloadCharaIllustIcon(mCharaId));
}

void BattleView::BuildMap(Vec2 mapSize) {
  // Empties m_Chips before the old nodes are destroyed, so the map can be built anew and no
  // reference to an old chip stays in the list.
  for (const auto& chip : std::exchange(m_Chips, {})) Node::Destroy(&chip->GetNode());
  Node& grid = m_Mapchips->GetNode();
  const Vec2 cell = m_MapchipBase->GetNode().Size();
  m_Mapchips->cell = cell;
  m_Mapchips->columns = int(kMapSizeMax.x);
  m_MapRectSize = cell * mapSize;
  // A smaller map lies in the middle.
  const Vec2 shift = cell * (kMapSizeMax - mapSize) / 2;
  grid.SetSize(cell * kMapSizeMax);
  // The map's y runs along the node's z. If the largest map were 8 by 6 cells, one of 6 by 4 would
  // be shifted by one cell in both directions.
  grid.SetLocalPosition({shift.x, 0, shift.y});
  // Fills the largest grid whatever the map's size, row by row. Disp relies on this order and on
  // this row length.
  for (int y = 0; y < kMapSizeMax.y; ++y) {
    for (int x = 0; x < kMapSizeMax.x; ++x) {
      MapchipDisp& chip = AddCopy(*m_MapchipBase, grid);
      chip.GetNode().SetName(Fill("{0}{1}_{2}", MapchipDisp::kNamePrefix, x, y));
      const Vec2 pos{float(x), float(y)};
      // The position is captured by value, as the callback outlives the loop.
      m_Chips.emplace_back(&chip)->Init(pos, [this, pos](bool isLongTap) { m_Tap = {pos, isLongTap}; });
    }
  }
  // Lays the chips out now, because ChipPos reads their places from the nodes.
  Layout::Now(grid);

  // Two cells more in width and height, so that the rim reaches beyond the map.
  m_Rim->GetNode().SetSize(m_MapRectSize + cell * 2);
  m_Rim->GetNode().SetLocalPosition({0, 0, cell.y});
  m_Rim->onClick.Set([this] { m_Tap = {RixDef::Battle::kFieldOutPos, false}; });
  m_Rim->onLongTap.Set([this] { m_Tap = {RixDef::Battle::kFieldOutPos, true}; });
}

void BattleView::OnFrame() {
  // The tap is taken out before it is handled, so it counts once. Of several taps between two
  // frames the last one stands.
  if (m_Tap) Select(*std::exchange(m_Tap, std::nullopt));
}

/// A figure stands for its own cell, not for those that it hides. But a cell on offer has to stay in reach.
void BattleView::Select(Tap tap) const {
  if (!BattleManager::Instance()->IsHumanTurn()) return;
  const BattleFieldManager& field = *BattleFieldManager::Instance();
  const Mapchip* chip = field.GetMapchip(tap.cell);
  const BattleUnit* unit = MeantAt(TouchManager::Instance()->GetTouchPosition().XY());
  // The figure wins over the cell on a long tap, outside the grid, or where the cell is not on
  // offer. A short tap on an offered cell goes to that cell even if a figure covers it.
  if (unit && (tap.isLong || !chip || !IsOnOffer(*chip))) {
    const Mapchip* own = field.GetMapchip(field.GetUnitPos(*unit));
    const bool isOnIt = field.GetFieldUnit(tap.cell) == unit;  // a large one has several cells
    // The tap moves to the figure's own cell only if that one takes taps. If the tapped cell
    // already belongs to the figure, it is kept.
    if (own && !isOnIt && Disp(*own).TakesTaps()) chip = own;
  }
  // Still null for a tap on the rim that meets no figure, which then does nothing.
  if (chip) Disp(*chip).mapchipSelect(tap.isLong);
}

MapchipDisp& BattleView::Disp(const Mapchip& chip) const {
  // With rows of 8, the cell (2, 1) would be 1 * 8 + 2 = 10. A position beyond the list makes at()
  // throw.
  return *m_Chips.at(size_t(chip.Pos().y * kMapSizeMax.x + chip.Pos().x));
}

Vec3 BattleView::ChipPos(const Mapchip& chip, bool isLocal) {
  const Node& node = Disp(chip).GetNode();
  return isLocal ? node.LocalPosition() : node.WorldPosition();
}

void BattleView::ShowChipBase(const Mapchip& chip, bool animation) { Disp(chip).ChangeBase(chip.NowBase(), animation); }

void BattleView::ShowChipAbove(const Mapchip& chip, bool animation) {
  const auto [image, color] = MapchipDisp::Above(chip.NowAbove());
  // The picture's number is the child's index, so the order of the children under "AboveImage" has
  // to match it.
  Disp(chip).ChangeAbove(m_AboveImages->ChildAt(int(image))->Get<Image>()->sprite, color, animation);
}

void BattleView::ShowChipEffect(const Mapchip& chip) { Disp(chip).ReflectEffectDisp(chip.Effect().kind()); }

void BattleView::ShowAllChips(bool visible) {
  for (const auto& chip : m_Chips) chip->SetVisible(visible);
}

// Heads for the centre of the area that the unit covers at its new position, which for a large
// unit is not the centre of one cell. The movement is started, not awaited.
void BattleView::ThrustAway(const BattleUnit& unit, Vec2 pos, float duration) {
  Node& object = *BattleUnitManager::Instance()->GetUnitObject(unit.UniqueTag());
  const Vec3 place = BattleFieldManager::Instance()->GetFieldObjCenterPos(pos, unit.objSize);
  Start(BattleAnimationManager::Instance()->ThrustAway(&object, place, duration));
}

void BattleView::ReflectStatusIcon(BattleUnit& unit) { unit.ReflectStatusIcon(); }

}  // namespace Tessmoor::Rix::Battle
