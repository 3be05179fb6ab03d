// The actions that show effects: in place, shaking, flying, or on a bone.
#include "battle/direction/BattleDirectManager.h"
#include "battle/presentation/BattleResourceManager.h"
#include "battle/presentation/ViewTools.h"
#include "engine/figure/Figure.h"
#include "engine/view/Layers.h"
#include "engine/view/Space.h"

namespace Tessmoor::Rix::Battle::Direction {
namespace {

/// Behind the units, in front of them, and in front of everything.
constexpr struct {
  const char *parent, *renderLayer;
} kEffectLayers[] = {
    {"CharaBackEffect", "BackEffect"}, {"CharaFrontEffect", "FrontEffect"}, {"ForegroundEffect", "ForegroundEffect"}};
constexpr size_t kLayerNum = std::size(kEffectLayers), kParentNum = 3;

}  // namespace

/// The effect objects of one action. They end with it, whether it is over, stopped or has failed.
class BattleDirectManager::Effects {
 public:
  Effects(const BattleDirectManager& player, const DirectionJson& parameter, bool twoD)
      : m_Parameter(parameter), m_IsReversal(player.IsReversal) {
    // A negative number turns into a huge size_t in the cast, so the upper bounds in
    // SetEffectParent refuse it too.
    SetEffectParent(player, twoD, size_t(parameter["ParentLayer"].Int()), size_t(parameter["ParentNo"].Int()));
    // A flip effect can't be mirrored, and has a twin for that.
    std::string name = parameter["EffectName"].String();
    const std::string twin = BattleResourceManager::GetFlipTwinName(name);
    // Judged by the name as the parameter gives it, before a twin replaces it: with IsReversal
    // set, A is mirrored and Flip_A is not.
    m_IsMirrored = m_IsReversal && !name.starts_with("Flip_");
    if (m_IsReversal && !twin.empty()) name = twin;
    m_Source = BattleResourceManager::Instance()->GetUnitEffect(std::to_string(parameter["EffectType"].Int()), name);
  }

  // Make dereferences both without a test, so an action asks this first and ends at once, without
  // its LifeTime, if either is missing.
  bool CanMake() const { return m_Source && m_Canvas; }
  /// Offsets are written for an enemy's skill, unlike the moves of units.
  Vec3 Offset(std::string_view key) const { return Mirrored(m_Parameter[key].Vector3(), !m_IsReversal); }

  /// Without a scale it has its template's.
  Node& Make(Vec3 pos, std::optional<Vec3> scale) {
    Node& effect = InstantiateEffect(*m_Source, *m_Canvas, pos, m_Canvas->order);
    // Kept at once, so that the effect ends with this object; the reference handed out is of no
    // use after that.
    m_Made.emplace_back(&effect);
    effect.SetLayerBelow(m_Layer);
    effect.SetScale(Mirrored(scale.value_or(effect.Scale()), m_IsMirrored));
    return effect;
  }

  void AnimateScale(Node& effect, bool mayLoop) const {
    // The steps run one after another: one with Delay 0.5 and Time 1, then one with Delay 0 and
    // Time 2, take 3.5 together. ScaleLoop counts only where mayLoop is set, which
    // BoneFollowEffect doesn't do.
    const std::vector<DirectionJson> steps = m_Parameter["ScaleParam"].Items();
    if (steps.empty()) return;
    Sequence sequence;
    for (const DirectionJson& step : steps) {
      const Vec3 scale(step["ScaleX"].Real(), step["ScaleY"].Real(), step["ScaleZ"].Real());
      sequence.AppendInterval(step["Delay"].Real());
      sequence.Append(
          ScaleTo(effect, Mirrored(scale, m_IsMirrored), step["Time"].Real()).SetEase(step["Ease"].Named<Ease>()));
    }
    if (mayLoop && m_Parameter["ScaleLoop"].Bool()) sequence.SetLoops(-1);
  }

  // Returns the tween so that a caller can add to it, as TargetMoveEffect does with OnStart. The
  // actions here don't wait for it: MoveDelay 0.5 and MoveTime 1 need a LifeTime of at least 1.5
  // to be seen whole.
  Tween Move(Node& effect, const std::vector<Vec3>& path, PathType type) const {
    return WorldMoveAlong(effect, path, m_Parameter["MoveTime"].Real(), type)
        .SetDelay(m_Parameter["MoveDelay"].Real())
        .SetEase(m_Parameter["MoveEase"].Named<Ease>());
  }

 private:
  void SetEffectParent(const BattleDirectManager& player, bool twoD, size_t effectLayer, size_t sortingNo) {
    // Both numbers index the canvas tables below, so they are checked first; the throw leaves the
    // constructor, and the action makes no effect.
    if (effectLayer >= kLayerNum || sortingNo >= kParentNum)
      throw DirectionJson::Error("the effect has no such parent");
    m_Canvas = (twoD ? player.effect2DCanvasDic : player.effectCanvasDic)[effectLayer][sortingNo];
    // The 2D layer has the same name with 2D added: layer 1 gives FrontEffect, or FrontEffect2D
    // with twoD.
    m_Layer = Layers::Number(std::string(kEffectLayers[effectLayer].renderLayer) + (twoD ? "2D" : ""));
  }

  DirectionJson m_Parameter;
  bool m_IsReversal, m_IsMirrored;
  Ref<Node> m_Source;
  Ref<Canvas> m_Canvas;
  int m_Layer = 0;
  std::vector<ScopedEffect> m_Made;
};

// Looks the canvases up by name: layer 1 with number 2 gives CharaFrontEffect2 and
// CharaFrontEffect2D2. It has to run before the first effect, as Effects takes its canvas from
// these tables alone.
void BattleDirectManager::FindEffectParents() {
  for (size_t layer = 0; layer < kLayerNum; ++layer) {
    for (size_t no = 0; no < kParentNum; ++no) {
      effectCanvasDic[layer][no] = FindInScene<Canvas>(Fill("{0}{1}", kEffectLayers[layer].parent, no), *this);
      effect2DCanvasDic[layer][no] = FindInScene<Canvas>(Fill("{0}2D{1}", kEffectLayers[layer].parent, no), *this);
    }
  }
}

std::vector<Vec3> BattleDirectManager::EffectPositions(Who who) {
  // The stage is no unit and stands for the origin, so it yields one place; a choice that finds
  // nobody yields none, and the loops over it make nothing.
  if (who == Who::Stage) return {Vec3()};
  std::vector<Vec3> positions;
  for (const DirectionUnitData* unit : Select(who)) positions.push_back(unit->Position());
  return positions;
}

std::vector<Vec3> BattleDirectManager::EffectPositions(const DirectionJson& parameter) {
  return EffectPositions(
      WhoIs(parameter["Target"], {Who::Stage, Who::Own, Who::FirstTarget, Who::Targets, Who::Buddy, Who::OwnAndBuddy}));
}

Task<> BattleDirectManager::NormalEffect(DirectionJson parameter) {
  Effects effects(*this, parameter, parameter["TwoD"].Bool());
  if (!effects.CanMake()) co_return;
  for (const Vec3 position : EffectPositions(parameter)) {
    const Vec3 start = position + effects.Offset("Offset");
    Node& effect = effects.Make(start, parameter["InitScale"].Vector3());
    if (parameter["IsMove"].Bool()) {
      effects.Move(effect, PathFrom(start, parameter["MovePath"], !IsReversal),
                   parameter["MovePathType"].Named<PathType>());
    }
    effects.AnimateScale(effect, true);
  }
  // The effects object lives in this coroutine, so the wait keeps the effects on the screen;
  // afterwards they go, even in the middle of a move or a scale loop.
  co_await Seconds(parameter["LifeTime"].Real());
}

Task<> BattleDirectManager::ShakeEffect(DirectionJson parameter) {
  Effects effects(*this, parameter, parameter["TwoD"].Bool());
  if (!effects.CanMake()) co_return;
  for (const Vec3 position : EffectPositions(parameter)) {
    Node& effect = effects.Make(position + effects.Offset("Offset"), std::nullopt);
    Shake(effect, parameter["ShakeTime"].Real(), parameter["ShakeStrength"].Real(), parameter["ShakeVibrato"].Int(),
          parameter["ShakeRandomness"].Real())
        .SetDelay(parameter["ShakeDelay"].Real())
        .SetEase(parameter["ShakeEase"].Named<Ease>());
  }
  co_await Seconds(parameter["LifeTime"].Real());
}

Task<> BattleDirectManager::TargetMoveEffect(DirectionJson parameter) {
  const Who from = WhoIs(parameter["From"], {Who::Stage, Who::Own, Who::Targets, Who::Buddy, Who::OwnAndBuddy});
  const Who to = WhoIs(parameter["To"], {Who::Own, Who::Targets, Who::Stage, Who::Buddy, Who::OwnAndBuddy});
  Effects effects(*this, parameter, parameter["TwoD"].Bool());
  if (!effects.CanMake()) co_return;
  for (const Vec3 start : EffectPositions(from)) {
    // One effect flies for each pair of start and end: two units in From and three in To make six.
    for (const Vec3 end : EffectPositions(to)) {
      const Vec3 a = start + effects.Offset("FromOffset"), b = end + effects.Offset("ToOffset");
      Node& effect = effects.Make(a, parameter["InitScale"].Vector3());
      // Hidden until the move begins; the OnStart below shows it.
      effect.SetActive(false);
      std::vector<Vec3> path;
      for (const DirectionJson& bend : parameter["HomingParam"].Items()) {
        // Ratio sets how far x is on its way, and Y lifts the point above the start: from (0, 1,
        // 0) to (4, 1, 0), Ratio 0.5 and Y 2 give (2, 3, 0). If both ends share their x, Ratio
        // isn't read.
        path.emplace_back(a.x == b.x ? a.x : Lerp(a.x, b.x, bend["Ratio"].Real()), a.y + bend["Y"].Real(), a.z);
      }
      path.push_back(b);
      effects.Move(effect, path, PathType::CatmullRom).OnStart([object = Ref(&effect)] { object->SetActive(true); });
      effects.AnimateScale(effect, true);
    }
  }
  co_await Seconds(parameter["LifeTime"].Real());
}

Task<> BattleDirectManager::BoneFollowEffect(DirectionJson parameter) {
  const Entries units = Select(WhoIs(parameter["TargetChara"], {Who::Own, Who::FirstTarget, Who::Buddy}));
  Effects effects(*this, parameter, false);
  if (units.empty() || !effects.CanMake()) co_return;
  // Held as a Ref, so that the loop can tell when the figure has gone.
  const Ref<Figure> sa = units[0]->m_Sa;
  const std::string bone = parameter["TargetBone"].String();
  const Vec3 offset = Mirrored(Vec3(parameter["Offset"].Vector2()), !IsReversal);
  const Ref effect = &effects.Make(sa->BoneWorldPlace(bone) + offset, Vec3(parameter["InitScale"].Vector2(), 1));
  effects.AnimateScale(*effect, false);
  const float lifeTime = parameter["LifeTime"].Real();
  for (float elapsed = 0; elapsed < lifeTime && sa && effect;) {
    effect->SetWorldPosition(sa->BoneWorldPlace(bone) + offset);
    SetWorldTurn(*effect, WorldTurn(sa->GetNode()) + Vec3(0, 0, sa->Bone(bone).turn));
    // With LifeTime 0.05 and a delta of 0.02 the loop runs three times, at 0, 0.02 and 0.04; with
    // LifeTime 0 it doesn't run at all.
    elapsed += World::Get().GetClock().delta;
    co_await NextFrame();
  }
}

}  // namespace Tessmoor::Rix::Battle::Direction
