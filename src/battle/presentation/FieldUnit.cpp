/*
 * Builds what a unit is on the field and finds units again from a point on the screen. Both kinds
 * of unit go through `CopyModel` and are then registered with the animation manager under the main
 * unit's tag. `PixelsOfFigure` relies on that registration, and `UnitAt` on `PixelsOfFigure`.
 */
#include "battle/presentation/FieldUnit.h"

#include "app/SceneMoves.h"
#include "assets/ResourceManager.h"
#include "battle/model/BattleAnimationManager.h"
#include "battle/model/BattleUnitManager.h"
#include "battle/presentation/BattleCameraManager.h"
#include "engine/figure/Figure.h"
#include "engine/ui/Canvas.h"
#include "engine/view/Layers.h"
#include "ui/SmallWidgets.h"

namespace Tessmoor::Rix::Battle {
namespace {

/// An inactive copy that faces the camera. Null when the model isn't there.
Figure* CopyModel(int64_t mCharaId, Node& parent, Vec3 size) {
  ResourceManager& resources = *ResourceManager::Instance();
  const Node* source = resources.GetCharaModel(mCharaId);
  // A model without a `Figure` counts as not loaded too. Its entry is released before the game
  // goes back to the first scene, and callers must cope with the null.
  if (!source || !source->Get<Figure>()) {
    resources.UnloadCharaModel(mCharaId);
    ReplaceScene("Logo");
    return nullptr;
  }
  Node& model = Node::Instantiate(*source, &parent);
  model.SetLayerBelow(Layers::Number("Unit"));
  model.SetScale(size);
  // `GetOrAdd` keeps a template that already has a `Billboard` from getting a second one.
  model.GetOrAdd<Billboard>().m_Camera = BattleCameraManager::Instance()->GetCamera(CameraParam::Type::Main);
  Figure* figure = model.Get<Figure>();
  figure->SetSorting("Character", 0);
  return figure;
}

}  // namespace

Node& FieldUnit::fieldUnitParent() { return *BattleCameraManager::Instance()->Find("CanvasRoot/UnitCanvas/Units"); }

bool FieldUnit::Instantiate(BattleUnit& battleUnit) {
  Node& object = Node::Make(battleUnit.UniqueTag(), &fieldUnitParent());
  object.SetLayer(Layers::Number("Unit"));
  object.SetLocalPosition(DefaultUnitPos);
  Figure* model = CopyModel(battleUnit.mCharaId, object, FieldUnitSize);
  if (model) {
    model->SetActive(true);
    BattleAnimationManager::Instance()->AddUnitSa(battleUnit, *model);
    BattleUnitManager::Instance()->AddUnitObject(battleUnit.UniqueTag(), object);
    battleUnit.InitUnitUI(battleUnit.unitType, object);
    battleUnit.InitEffectCanvas(object);
  }
  // Only now, so that the widgets have had their creation hooks.
  object.SetActive(false);
  return model;
}

bool FieldUnit::InstantiateSubUnit(const BattleUnit& mainUnit, const BattleUnit& subUnit) {
  // A buddy has no upright object around its model, so name and place are set on the model's own
  // node.
  Figure* model = CopyModel(subUnit.mCharaId, fieldUnitParent(), DirectionUnitSize);
  if (!model) return false;
  model->GetNode().SetName("Sub_" + mainUnit.UniqueTag());
  model->GetNode().SetLocalPosition(DefaultUnitPos);
  model->SetMotion("idling", true);
  BattleAnimationManager::Instance()->AddSubUnitSa(mainUnit.UniqueTag(), mainUnit.unitType, *model);
  return true;
}

Rect FieldUnit::PixelsOfFigure(const BattleUnit& unit) {
  constexpr float kHalfWidth = 0.85f;  // in a model's own lengths
  const Figure* model = BattleAnimationManager::Instance()->GetUnitSa(unit.UniqueTag());
  if (!model) return {};
  const Camera& camera = *BattleCameraManager::Instance()->GetCamera(CameraParam::Type::Main);
  const Mat4 place = model->GetNode().WorldMatrix();
  // Foot and head are opposite corners of an upright box in the model's space, so its scale and
  // its turn to the camera are already in the matrix.
  const Vec3 foot = camera.WorldToPixels(place.Point({-kHalfWidth, 0, 0}));
  const Vec3 head = camera.WorldToPixels(place.Point({kHalfWidth, model->Bone("top").place.y, 0}));
  // Either corner may be the left one on the screen, hence the minimum and the absolute width.
  // Pixels count upwards, so the foot gives the lower edge.
  return {std::min(foot.x, head.x), foot.y, std::abs(head.x - foot.x), head.y - foot.y};
}

BattleUnit* FieldUnit::UnitAt(Vec2 pixels) { return UnitAt(pixels, BattleUnitManager::Instance()->GetAliveAllUnits()); }

// `among` is a copy, so striking units from it leaves the caller's list alone.
BattleUnit* FieldUnit::UnitAt(Vec2 pixels, Units among) {
  std::erase_if(among, [&](const BattleUnit* unit) { return !PixelsOfFigure(*unit).Contains(pixels); });
  if (among.empty()) return nullptr;
  // Feet lower on the screen are nearer to the camera: of two hits with y 120 and 200, the one at
  // 120 wins.
  return std::ranges::min(among, {}, [](const BattleUnit* unit) { return PixelsOfFigure(*unit).y; });
}

}  // namespace Tessmoor::Rix::Battle
