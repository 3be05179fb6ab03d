#pragma once
#include "base/SingletonComponent.h"
#include "battle/model/AnimationScenario.h"

namespace Engine {
class Figure;
}

namespace Tessmoor::Rix::Battle {

class HpBarDisp;

/// What is to be recorded of one result. The lists have an entry for each target, or none at all.
struct ScenarioHit {
  ScenarioTiming timing = ScenarioTiming::None;
  AnimationScenario::ReserveStatus reserveStatus = AnimationScenario::ReserveStatus::Confirmed;
  RixDef::Battle::EffectKind effectKind = RixDef::Battle::EffectKind::None;
  const ActionRoot* root = nullptr;
  const BattleUnit* activeUnit = nullptr;
  RixDef::Battle::EffectKind activeEffectKind = RixDef::Battle::EffectKind::None;
  std::optional<Direction::NumEffectInfo> activeNumEffect = {};
  std::optional<Direction::IconEffectInfo> activeIconEffect = {};
  std::optional<Direction::HpInfo> activeBeforeHp = {};
  std::optional<Direction::HpInfo> activeAfterHp = {};
  Units targetUnits = {};
  std::vector<RixDef::Battle::EffectKind> targetEffectKinds = {};
  std::vector<Direction::NumEffectInfo> targetNumEffects = {};
  std::vector<Direction::IconEffectInfo> targetIconEffects = {};
  std::vector<Direction::HpInfo> targetBeforeHps = {};
  std::vector<Direction::HpInfo> targetAfterHps = {};
  std::vector<Direction::MapEffectInfo> mapEffects = {};
};

/// The store of action records. Skills, events and arms effects write here what the player will see; a record is found
/// by its timing, its effect kind and what has caused it. In a scene it also knows the units' figures, their motions
/// outside of directions and the camera's framings.
class BattleAnimationManager : public SingletonComponent<BattleAnimationManager> {
 public:
  using Timing = ScenarioTiming;
  using ReserveStatus = AnimationScenario::ReserveStatus;
  using EffectKind = RixDef::Battle::EffectKind;
  using TextKind = IconEffectKind::TextKind;
  using ScenarioPtr = std::shared_ptr<AnimationScenario>;
  using Numbers = std::vector<int32_t>;
  using Match = std::function<bool(const AnimationScenario&)>;

  static ScenarioPtr CreateScenario(Timing timing, ReserveStatus reserveStatus, EffectKind effectKind,
                                    const ActionRoot* root, const BattleUnit* activeUnit);
  void RegisterScenario(ScenarioPtr scenario) { m_AnimationScenario.push_back(std::move(scenario)); }
  const std::vector<ScenarioPtr>& GetScenarioAll() const { return m_AnimationScenario; }
  void ClearScenario() { m_AnimationScenario.clear(); }
  /// Null when there is none.
  ScenarioPtr GetScenario(Timing timing, EffectKind effectKind, const ActionRoot* root) const;
  ScenarioPtr GetScenarioFirst(const Match& match) const;
  std::vector<ScenarioPtr> GetScenarioArray(const Match& match) const;
  int32_t CountScenario(const Match& match = nullptr) const;
  /// The record of the command skill that is being executed.
  ScenarioPtr GetSelectedActiveSkillScenario() const;

  // Every unit's HP before and after three phases of an action. The flow fills and registers them.
  static ScenarioPtr CreateCommandSkillHpScenario(const BattleUnit& activeUnit);
  static ScenarioPtr CreateTurnEndHpScenario(const BattleUnit& activeUnit);
  static ScenarioPtr CreateTurnEndReviveHpScenario(const BattleUnit& activeUnit);
  ScenarioPtr GetCommandSkillHpScenario() const;
  ScenarioPtr GetTurnEndHpScenario() const;
  ScenarioPtr GetTurnEndReviveHpScenario() const;

  // Records; each finds its action record or makes it.
  void ReflectAnimationScenario(const ScenarioHit& hit);
  void ReflectHitAnimationScenario(const ScenarioHit& hit);
  void FinishScenario(Timing timing, const ActionRoot* root, EffectKind effectKind, const BattleUnit* activeUnit);
  void ReflectGiveEventUp(const ActionRoot& root, BattleUnit& activeUnit);
  void ReflectGiveDamageUp(const ActionRoot& root, ReserveStatus reserveStatus, BattleUnit* activeUnit,
                           const Units& targetUnits);
  void ReflectStatusUpNoIconScenario(Timing timing, ReserveStatus reserveStatus, const ActionRoot& root,
                                     BattleUnit* activeUnit, RixDef::Unit::ParamBit paramBit, const Units& targetUnits);
  void ReflectStatusUpNoIconScenario(Timing timing, ReserveStatus reserveStatus, const ActionRoot& root,
                                     BattleUnit* activeUnit, const std::vector<RixDef::Unit::ParamBit>& paramBits,
                                     const Units& targetUnits);
  void ReflectDecreaseWait(Timing timing, ReserveStatus reserveStatus, const ActionRoot& root, BattleUnit* activeUnit,
                           const Units& targetUnits);
  void ReflectDecreaseRecast(Timing timing, ReserveStatus reserveStatus, const ActionRoot& root, BattleUnit* activeUnit,
                             const Units& targetUnits);
  void ReflectIncreaseRecast(const ActionRoot& root, ReserveStatus reserveStatus, BattleUnit* activeUnit,
                             const Units& targetUnits);
  void ReflectReviveScenario(Timing timing, ReserveStatus reserveStatus, const ActionRoot& root, BattleUnit* activeUnit,
                             const Units& targetUnits, const Numbers& revivedHps);
  void ReflectReleaseBuffScenario(const ActionRoot& root, ReserveStatus reserveStatus, BattleUnit* activeUnit,
                                  const Units& targetUnits);
  void ReflectReleaseDebuffScenario(const ActionRoot& root, ReserveStatus reserveStatus, BattleUnit* activeUnit,
                                    const Units& targetUnits);
  void ReflectHealOnlyScenario(Timing timing, ReserveStatus reserveStatus, EffectKind effectKind,
                               const ActionRoot& root, TextKind textKind, BattleUnit* activeUnit,
                               const Units& targetUnits, const Numbers& heals);
  void ReflectDamageOnlyScenario(Timing timing, ReserveStatus reserveStatus, EffectKind effectKind,
                                 const ActionRoot& root, TextKind textKind, const Units& units, const Numbers& damages);
  void ReflectCharmExplosionScenario(const ActionRoot& root, ReserveStatus reserveStatus, BattleUnit& targetUnit,
                                     int32_t damage);
  void ReflectBomberExplosionScenario(const ActionRoot& root, ReserveStatus reserveStatus, BattleUnit& bomberUnit,
                                      const Units& targetUnits, const Numbers& damages);
  void ReflectAvoidScenario(Timing timing, const ActionRoot& root, ReserveStatus reserveStatus, BattleUnit& avoidUnit);
  void RefelctBarrierScenario(Timing timing, const ActionRoot& root, ReserveStatus reserveStatus, EventId id,
                              const Units& barrierUnits);  // sic

  // Corrections, when a barrier, an evasion or a scapegoat changes the outcome.
  void SetNoDamageHealScenario(std::string_view unitTag);
  void SetNoDamageHealPassiveSkillScenario(std::string_view unitTag);
  void RemoveHitDebuffScenario(std::string_view unitTag);
  void TranslateDamageScenario(std::string_view unitTag0, std::string_view unitTag1);
  void TranslateHitDebuffScenario(std::string_view unitTag0, std::string_view unitTag1);

  // --- figures and their motions: presentation/UnitMotions.cpp ---
  /// Both mirror the figure by its side.
  void AddUnitSa(const BattleUnit& unit, Figure& model);
  void AddSubUnitSa(const std::string& uniqueTag, UnitType unitType, Figure& model);
  /// Null for a unit without one. A buddy's is found by its main unit's tag.
  Figure* GetUnitSa(const std::string& uniqueTag) const;
  Figure* GetSubUnitSa(const std::string& uniqueTag) const;
  std::vector<Figure*> GetUnitSaArray() const;
  void ClearUnitSa();

  void ResetMotion();
  void AllUnitEffectWhite(float time);
  void AllUnitEffectAlpha(float alpha, float time);
  /// Those on the field go to their cells, for the overview smaller and nearer.
  void AllUnitView(bool isView, float time);

  void Idling(Node& unitObject, Figure& model, Vec3 pos, float time);
  /// Runs in from `offset` beside its place. The bar may be null.
  void Sortie(Node& fieldUnit, Figure& model, Vec3 movePos, float offset, float time, HpBarDisp* hpBar);
  /// From cell to cell, with the camera.
  Task<> MoveDirect(const BattleUnit& unit, Vec2 fromPos, Vec2 toPos);
  Task<> Move(const BattleUnit& unit, Vec2 fromPos, Vec2 toPos, float time);
  Task<> MoveLocal(Ref<Node> unitObject, Ref<Figure> model, Vec3 movePos, float distance, float time, bool isReversal);
  // Neither waits for what it begins.
  Task<> Revive(Ref<Node> unitObject, Ref<Figure> model, Vec3 realPos, float duration);
  Task<> ThrustAway(Ref<Node> unitObject, Vec3 movePos, float duration);

  // --- framings: presentation/CameraFramings.cpp ---
  enum class ZoomKind : int32_t { None, Closed, Middle, Far };
  enum class UnitPart : int32_t { None, Head, Waist, Foot };

  Task<> CameraDefault(float duration, float bgPosY);
  void CameraUnitZoom(Vec2 unitPos, float time, bool isSelectPosCommand);
  void CameraUnitZoom(ZoomKind kind, UnitPart part, Vec2 unitPos, Vec2 unitSize, float time);
  void TargetUnitCameraZoom(UnitType unitType, Vec2 targetUnitPos, float time);
  void CameraDefeatUnitZoom(Vec2 unitPos, Vec2 unitSize, float time);
  Task<> StageAllViewZoomOut();
  Task<> StageAllViewZoomIn();
  Task<> AttackRangeViewZoomOut(bool isAllView);
  Task<> AttackRangeViewZoomIn();
  /// Empty for all but "Cutin01".
  static Sequence GetCutinAnimation(std::string_view cutinType, Image& image, bool isReversal);

 private:
  std::vector<ScenarioPtr> m_AnimationScenario;
  OrderedMap<std::string, Ref<Figure>> unitSaDic, subUnitSaDic;
};

}  // namespace Tessmoor::Rix::Battle
