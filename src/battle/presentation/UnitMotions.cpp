// The figures of the units, and how they move outside of directions.
#include "battle/model/BattleAnimationManager.h"
#include "battle/model/BattleFieldManager.h"
#include "battle/model/BattleUnit.h"
#include "battle/model/BattleUnitManager.h"
#include "battle/presentation/UnitEffect.h"
#include "battle/presentation/ViewTools.h"
#include "battle/ui/HpBarDisp.h"
#include "engine/figure/Figure.h"

namespace Tessmoor::Rix::Battle {
namespace {

using Figures = OrderedMap<std::string, Ref<Figure>>;

// Adding a tag that is already there replaces its figure. The mirroring set here marks the side: a
// player's figure is mirrored and every other one is not. Move reads this flag back to tell which
// way a figure faces, so a figure that joins the dictionary by another way must get the flag too.
void Register(Figures& figures, const std::string& uniqueTag, UnitType unitType, Figure& model) {
  model.SetMirrored(unitType == UnitType::Player);
  figures[uniqueTag] = &model;
}

// Searches instead of using the index operator, which would leave an empty entry for every unknown
// tag. Null is an ordinary answer here, and SetMotion accepts it.
Figure* FigureOf(const Figures& figures, const std::string& uniqueTag) {
  const auto found = figures.find(uniqueTag);
  return found == figures.end() ? nullptr : found->second.Get();
}

}  // namespace

// --- the figures ---

void BattleAnimationManager::AddUnitSa(const BattleUnit& unit, Figure& model) {
  Register(unitSaDic, unit.UniqueTag(), unit.unitType, model);
}

void BattleAnimationManager::AddSubUnitSa(const std::string& uniqueTag, UnitType unitType, Figure& model) {
  Register(subUnitSaDic, uniqueTag, unitType, model);
}

Figure* BattleAnimationManager::GetUnitSa(const std::string& uniqueTag) const { return FigureOf(unitSaDic, uniqueTag); }

Figure* BattleAnimationManager::GetSubUnitSa(const std::string& uniqueTag) const {
  return FigureOf(subUnitSaDic, uniqueTag);
}

// Leaves out empty references, so the loops over this list need no check of their own. Sub units
// are not in it: ResetMotion and the white and alpha effects for all units do not reach them.
std::vector<Figure*> BattleAnimationManager::GetUnitSaArray() const {
  std::vector<Figure*> all;
  for (const auto& [tag, sa] : unitSaDic) {
    if (sa) all.push_back(sa.Get());
  }
  return all;
}

void BattleAnimationManager::ClearUnitSa() {
  unitSaDic.clear();
  subUnitSaDic.clear();
}

// --- all of them ---

void BattleAnimationManager::ResetMotion() {
  for (Figure* sa : GetUnitSaArray()) SetMotion(sa, "idling", true);
}

void BattleAnimationManager::AllUnitEffectWhite(float time) {
  for (Figure* sa : GetUnitSaArray()) UnitEffect::White(sa, time);
}

void BattleAnimationManager::AllUnitEffectAlpha(float alpha, float time) {
  for (Figure* sa : GetUnitSaArray()) UnitEffect::Alpha(sa, alpha, time);
}

// Each unit's place is worked out anew from its cell and not from where the object stands now, so
// repeated calls do not add up. With `isView` a unit shrinks to 0.8 and goes 50 back along z from
// the centre of its cell; without it, it returns to full size and to the centre. Units without an
// object or outside the field stay as they are.
void BattleAnimationManager::AllUnitView(bool isView, float time) {
  const BattleUnitManager& units = *BattleUnitManager::Instance();
  const BattleFieldManager& field = *BattleFieldManager::Instance();
  for (const BattleUnit* unit : units.GetDispAllUnits()) {
    Node* object = units.GetUnitObject(unit->UniqueTag());
    const Vec2 pos = field.GetUnitPos(*unit);
    if (!object || field.IsPosFieldOut(pos)) continue;
    ScaleTo(object, isView ? 0.8f : 1.0f, time);
    WorldMoveTo(object, field.GetFieldObjCenterPos(pos, unit->objSize) - Vec3(0, 0, isView ? 50 : 0), time);
  }
}

// --- one of them ---

void BattleAnimationManager::Idling(Node& unitObject, Figure& model, Vec3 pos, float time) {
  unitObject.SetWorldPosition(pos);
  // The figure fades in from 0 to the colour it has now. With a time of 0 or less that colour
  // simply stays, and the figure is there at once.
  if (time > 0) UnitEffect::Alpha(&model, 0, time, true);
  SetMotion(&model, "idling", true);
}

// Brings a unit onto the field in three stages: unseen to its cell, then a slide with a fade, then
// idling with its HP bar. The figure is made transparent first, so that the jump to `movePos` is
// not seen. The bar may be null.
void BattleAnimationManager::Sortie(Node& fieldUnit, Figure& model, Vec3 movePos, float offset, float time,
                                    HpBarDisp* hpBar) {
  model.SetColor({0, 0, 0, 0});
  SetMotion(&model, "run", true);
  if (hpBar) hpBar->SetVisible(false);
  // Runs after the slide, when the figure or the bar may be gone, so it holds references and tests
  // the bar again. SetMotion takes care of a missing figure.
  const auto arrive = [sa = Ref(&model), bar = Ref(hpBar)] {
    SetMotion(sa.Get(), "idling", true);
    if (bar) bar->SetVisible(true);
  };
  // The slide has to start in the callback, because only there does the local x belong to
  // `movePos`. With From() the shifted place is the start and the present one the end: at a local
  // x of 200 and an offset of 80, the unit slides from 280 to 200.
  WorldMoveTo(fieldUnit, movePos, 0.02).SetDelay(0.02).OnComplete([=, object = Ref(&fieldUnit), sa = Ref(&model)] {
    UnitEffect::Alpha(sa.Get(), 1, time);
    LocalMoveXTo(object, object->LocalPosition().x + offset, time).From().OnComplete(arrive);
  });
}

Task<> BattleAnimationManager::MoveDirect(const BattleUnit& unit, Vec2 fromPos, Vec2 toPos) {
  // A move over 5 cells takes 5 * 0.06 + 0.15 = 0.45 seconds; the fixed part keeps short moves
  // from being too quick to see.
  const float time = (toPos - fromPos).Length() * 0.06f + 0.15f;
  // The move runs beside the camera and is not awaited. The wait below measures the time by
  // itself, so the caller waits just as long when there is no figure and Move ends at once.
  Start(Move(unit, fromPos, toPos, time));
  CameraUnitZoom(toPos, time, true);
  co_await Seconds(time);
}

Task<> BattleAnimationManager::Move(const BattleUnit& unit, Vec2 fromPos, Vec2 toPos, float time) {
  Figure* model = GetUnitSa(unit.UniqueTag());
  if (!model) co_return;
  // True when the figure would run backwards. A mirrored figure going from x 3 to x 5 has to turn,
  // from 5 to 3 it does not; for an unmirrored one it is the other way round. With equal x nobody
  // turns.
  const bool isReversal = model->IsMirrored() ? fromPos.x < toPos.x : fromPos.x > toPos.x;
  co_await MoveLocal(BattleUnitManager::Instance()->GetUnitObject(unit.UniqueTag()), model,
                     BattleFieldManager::Instance()->GetFieldObjCenterPos(toPos, unit.objSize),
                     (toPos - fromPos).Length(), time, isReversal);
}

Task<> BattleAnimationManager::MoveLocal(Ref<Node> unitObject, Ref<Figure> model, Vec3 movePos, float distance,
                                         float time, bool isReversal) {
  // `distance` only answers whether there is a way to go; the tween itself needs just the place
  // and the time. A move from a cell to itself ends here without a run motion and without taking
  // any time.
  if (distance == 0 || !unitObject || !model) co_return;
  // Flips the figure instead of setting a side, so it must run exactly twice for each move, before
  // and after. One call more or less would leave the figure facing the wrong way. The figure is
  // tested again because the second call comes when the tween ends.
  const auto turn = [=] {
    if (isReversal && model) model->SetMirrored(!model->IsMirrored());
  };
  turn();
  SetMotion(model.Get(), "run", true);
  // In the tween, so that the figure also turns back when this task is stopped.
  co_await WorldMoveTo(unitObject, movePos, time).OnComplete([=] {
    turn();
    SetMotion(model.Get(), "idling", true);
  });
}

// Nothing is awaited here, so the task ends while the fade is still running; whoever needs the
// unit fully visible has to wait for `duration` as well. The object is placed before it is
// activated, so that it does not show up at its old place.
Task<> BattleAnimationManager::Revive(Ref<Node> unitObject, Ref<Figure> model, Vec3 realPos, float duration) {
  if (!unitObject || !model) co_return;
  unitObject->SetWorldPosition(realPos);
  unitObject->SetActive(true);
  model->SetAlpha(0);
  UnitEffect::Fade(model.Get(), 1, duration);
}

// Starts the push and waits for a single frame, not for `duration`. Without an object the task
// still takes that frame.
Task<> BattleAnimationManager::ThrustAway(Ref<Node> unitObject, Vec3 movePos, float duration) {
  if (unitObject) WorldMoveTo(unitObject, movePos, duration);
  co_await NextFrame();
}

}  // namespace Tessmoor::Rix::Battle
