/*
 * Runs the colours, the effects and the exits of units as timed coroutines. Figures are tinted and
 * faded by tweens that go on while the coroutine waits, so the waits have to cover them. The exits
 * share one pattern: motion, fade, then `LeaveField`, which moves the object aside instead of
 * destroying it. Objects and figures are held by `Ref` and checked, as they may be gone after a
 * wait.
 */
#include "battle/presentation/UnitEffect.h"

#include "assets/ResourceManager.h"
#include "battle/model/BattleAnimationManager.h"
#include "battle/model/BattleUnit.h"
#include "battle/presentation/BattleCameraManager.h"
#include "battle/presentation/ViewTools.h"
#include "battle/ui/HpBarDisp.h"
#include "engine/figure/Figure.h"
#include "engine/view/Space.h"
#include "media/SoundManager.h"

namespace Tessmoor::Rix::Battle {
namespace {

const Vec3 kRaise{0, 10, 0};  // of effects above the ground

// Moves all three channels to the same value. The setter reads the alpha anew each time, so a
// `Fade` can run on the same figure without being overwritten.
Tween Shade(Figure& sa, float value, float time) {
  const auto get = [](const Figure& figure) { return Vec3(figure.Red(), figure.Green(), figure.Blue()); };
  const auto set = [](Figure& figure, Vec3 rgb) { figure.SetColor({rgb.x, rgb.y, rgb.z, figure.Alpha()}); };
  return Animate(sa, get, set, Vec3(value, value, value), time).SetEase(Ease::Linear);
}

Vec3 PositionOf(const Ref<Node>& unitObject) { return unitObject ? unitObject->WorldPosition() : Vec3(); }

void LeaveField(const Ref<Node>& unitObject) {
  constexpr float kOutsideX = 3000;
  if (!unitObject) return;
  // A move still running would carry the unit back into the field.
  KillTweens(unitObject);
  const Vec3 pos = unitObject->LocalPosition();
  unitObject->SetLocalPosition({kOutsideX, pos.y, pos.z});
}

}  // namespace

void UnitEffect::OnCreate() {
  m_NormalEffectCanvas =
      FindInScene<Canvas>("BattlePrefab/CanvasRoot/FrontEffect/CharaFrontEffect/CharaFrontEffect0", *this);
}

// --- colours ---

void UnitEffect::Alpha(Figure* sa, float value, float time, bool isFrom) {
  if (!sa) return;
  // Tint and alpha get the same value, so 0 means black and transparent. With `isFrom` the figure
  // starts there and returns to its present colours.
  for (const Tween& tween : {Shade(*sa, value, time), Fade(sa, value, time)}) {
    if (isFrom) tween.From();
  }
}

void UnitEffect::Gray(Figure* sa, float time) {
  if (sa) Shade(*sa, 0.5f, time);
}

void UnitEffect::White(Figure* sa, float time) {
  if (sa) Shade(*sa, 1, time);
}

// Without a figure it gives an empty tween, so callers can chain delay and ease without a check.
Tween UnitEffect::Fade(Figure* sa, float alpha, float time) {
  return sa ? Animate(*sa, &Figure::Alpha, &Figure::SetAlpha, alpha, time).SetEase(Ease::Linear) : Tween();
}

// --- effects ---

Node* UnitEffect::Show(UnitEffectId effectId, Vec3 pos) {
  const Node* source = ResourceManager::Instance()->GetBattleUnitEffect(effectId);
  return source && m_NormalEffectCanvas ? &InstantiateEffect(*source, *m_NormalEffectCanvas, pos) : nullptr;
}

Task<> UnitEffect::HitStateEffect(Ref<Node> unitObject, Ref<Figure> sa, Vec3 realPos, UnitEffectId effectId,
                                  std::function<void()> callback) {
  constexpr float kDuration = 1;
  {
    Node* effect = Show(effectId, realPos + kRaise);
    const ScopedEffect scope(effect);
    // Tilts the effect against the cameras' root: a tilt of 45 gives 45, one of 50 gives 40.
    if (effect) SetWorldTurn(*effect, {90 - BattleCameraManager::Instance()->GetLocalEulerAngles().x, 0, 0});
    if (effectId == UnitEffectId::HitRevive) {
      // Runs beside the effect and is given the same duration.
      Start(BattleAnimationManager::Instance()->Revive(unitObject, sa, realPos + kRaise, kDuration));
    }
    co_await Seconds(kDuration);
  }
  if (callback) callback();
}

// Only one loop exists at a time. Null ends it without a new one.
void UnitEffect::DefeatLoop(const Node* unitObject) {
  Node::Destroy(m_DefeatLoop.Get());
  if (unitObject) m_DefeatLoop = Show(UnitEffectId::DefeatEffectLoop, unitObject->WorldPosition());
}

// --- leaving the field ---

Task<> UnitEffect::Defeat(Ref<Node> unitObject, Ref<Figure> sa) {
  // One who has fallen for his last words stays down.
  if (sa && sa->MotionName() != "dead") SetMotion(sa.Get(), "dead", false);
  co_await Seconds(0.5);
  // Runs from 0.7 to 0.82 s after the start. The unit leaves at 1.2 s, long after it has faded.
  Fade(sa.Get(), 0, 0.12f).SetEase(Ease::InExpo).SetDelay(0.2);
  const ScopedEffect effect(Show(UnitEffectId::DefeatEffect, PositionOf(unitObject) + kRaise));
  co_await Seconds(0.7);
  LeaveField(unitObject);
}

Task<> UnitEffect::DefeatEnemy(Units units, std::vector<Ref<Node>> unitObjects, std::vector<Ref<Figure>> sas) {
  if (sas.empty()) co_return;
  for (const Ref<Figure>& sa : sas) {
    SetMotion(sa.Get(), "dead", false);
    Fade(sa.Get(), 0, 0.1f).SetDelay(0.5);
  }
  std::vector<Vec3> places;
  // Places are noted before the wait, so each effect appears where its unit stood at the start. An
  // object that is gone counts as the origin.
  std::ranges::transform(unitObjects, std::back_inserter(places), PositionOf);
  co_await Seconds(0.4);

  Start(SoundManager::Instance()->PlaySe("BattleCommon/UnitDead"));
  for (const BattleUnit* unit : units) {
    if (unit->hpBar) unit->hpBar->SetVisible(false);
  }
  std::vector<ScopedEffect> effects;
  for (const Vec3 place : places) effects.emplace_back(Show(UnitEffectId::DefeatEffect, place + kRaise));
  // The figures are transparent 0.6 s after the start; with this wait they leave the field at 1 s.
  if (!places.empty()) co_await Seconds(0.6);
  std::ranges::for_each(unitObjects, LeaveField);
}

Task<> UnitEffect::Escape(Ref<Node> unitObject, Ref<Figure> sa) {
  constexpr float kDistance = 120;
  co_await Seconds(0.2);
  Start(SoundManager::Instance()->PlaySe("BattleCommon/EnemyEscape"));
  SetMotion(sa.Get(), "escape", false);
  co_await Seconds(0.15);
  if (unitObject && sa) {
    // Relative to its present place: 120 to the right if mirrored, otherwise to the left. It
    // starts at 0.35 s and ends at 0.6 s, together with the fade, just when the unit leaves the
    // field.
    LocalMoveXTo(unitObject, sa->IsMirrored() ? kDistance : -kDistance, 0.25).SetRelative().SetEase(Ease::Linear);
  }
  co_await Seconds(0.15);
  Fade(sa.Get(), 0, 0.1f);
  co_await Seconds(0.1);
  SetMotion(sa.Get(), "escape", false);
  LeaveField(unitObject);
}

}  // namespace Tessmoor::Rix::Battle
