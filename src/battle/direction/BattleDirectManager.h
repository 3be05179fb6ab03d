#pragma once
#include "base/SingletonComponent.h"
#include "battle/direction/BattleDirectDataManager.h"
#include "battle/direction/HitDirection.h"
#include "battle/model/AnimationScenario.h"

namespace Engine {
class Figure;
}

namespace Tessmoor::Rix::Battle::Direction {

class DisplayDamage;

/// Plays what an action has recorded: first the skill's direction, a timeline of actions, then its results.
class BattleDirectManager : public SingletonComponent<BattleDirectManager> {
 public:
  /// A unit that takes part in the skill.
  struct DirectionUnitData {
    int64_t m_CharaId = 0;
    std::string m_UniqueTag;  // a buddy has its main unit's
    Ref<Node> m_Object;
    Ref<Figure> m_Sa;
    bool m_IsCriticalDamage = false;
    int32_t m_TotalDamage = 0, m_Damage = 0;  // the second is what hasn't been shown yet
    bool m_IsCriticalHeal = false;
    int32_t m_TotalHeal = 0, m_Heal = 0;
    bool m_IsSub = false;

    /// Of its figure, in the world.
    Vec3 Position() const;
  };

  BattleDirectManager();
  ~BattleDirectManager() override;
  void OnCreate() override;

  // --- the skill: BattleDirectManager.cpp ---
  void DirectInit() { ClearUnitAll(); }
  void ClearUnitAll();
  /// First whose character leads the skill, then the partner of a cooperation skill.
  void AddActiveDirectUnit(int64_t mCharaId, std::string uniqueTag, Node* object, Figure* sa, bool isCriticalDamage,
                           int32_t damage, bool isCriticalHeal, int32_t heal, bool isSub);
  void AddTargetDirectUnit(int64_t mCharaId, std::string uniqueTag, Node* object, Figure* sa, bool isCriticalDamage,
                           int32_t damage, bool isCriticalHeal, int32_t heal);
  const std::vector<DirectionUnitData>& GetActiveDirectUnitList() const { return ActiveList; }
  const std::vector<DirectionUnitData>& GetTargetDirectUnitList() const { return TargetList; }

  bool DirectSkip = false;   // no timeline and no results: only the first, second and last of the tasks below
  bool PreviewMode = false;  // the loading overlay opens for the timeline and closes behind it
  std::string CommandName, CommandNameRuby;
  RixDef::Skill::Kind CommandKind = RixDef::Skill::Kind::None;

  // Run in this order and waited for; empty ones are passed over. The timeline comes after the first.
  void SetPreDirectStartFunc(Task<> task) { m_PreDirectStartFunc = std::move(task); }
  void SetPreResetFunc(Task<> task) { m_PreResetFunc = std::move(task); }
  void SetDamageHealBeforeFunc(Task<> task) { m_DamageHealBeforeFunc = std::move(task); }
  void SetDamageHealFunc(Task<> task) { m_DamageHealFunc = std::move(task); }
  void SetDirectFinishFunc(Task<> task) { m_FinishFunc = std::move(task); }
  void ResetDirectFunc();

  /// Plays what `BattleDirectDataManager` holds, and puts the view back.
  Task<> BattleDirectStart();
  /// A timeline runs.
  bool IsPlayDirection() const { return IsDirection; }
  /// The timeline ends here; the rest goes on.
  void ForceSkipDirection() { KillDirection(); }
  /// Ends the timeline with all that its actions have begun, and takes away what they have put on the screen. Units and
  /// camera stay where they are until the view is reset.
  void KillDirection();

  // --- results: HitResults.cpp ---
  void SingleDirectInit() { m_HitDirectionList.clear(); }
  /// Queues the results that were recorded for this point of the turn.
  void PrepareHitAnimationScenario(ScenarioTiming timing);
  void AddHitDirection(HitDirection directionGroup) { m_HitDirectionList.push_back(std::move(directionGroup)); }
  int32_t GetHitDirectionNum() const { return int32_t(m_HitDirectionList.size()); }
  /// Shows the queue, which stays. With `isReflectHp` the bars first go to the HP that the units have now.
  Task<> HitDirectionStart(bool isReflectHp);

 private:
  using Entries = std::vector<DirectionUnitData*>;
  /// Who is meant by a number in an action's parameters. Each action has its own order of these.
  enum class Who { Nobody, Stage, Own, Buddy, OwnAndBuddy, FirstTarget, Targets, All };
  /// An action. An error in its parameters ends it and nothing else.
  using Action = Task<> (BattleDirectManager::*)(DirectionJson parameter);
  static Action FindAction(std::string_view actionName);

  // --- the timeline: BattleDirectManager.cpp ---
  Task<> PlayDirection();
  void PreparaDirectAction();                      // sic
  Task<> DirectiAction(DirectionElement element);  // sic
  Task<> DirectionViewReset();
  void SetPlaying(bool isPlaying);
  void CountInstantDamage(const DirectionJson& parameter);
  static Who WhoIs(const DirectionJson& code, std::initializer_list<Who> codes);
  /// Those of them who are there and have a figure.
  Entries Select(Who who);
  static Vec3 Mirrored(Vec3 v, bool isMirrored) { return {isMirrored ? -v.x : v.x, v.y, v.z}; }
  void MoveViewToCenter(float bgPosY, float time);
  /// Field size for all figures; those that take part in full colour, the others grey.
  void ResetFigures(float time);
  /// A kill ends it.
  void Record(Tween tween) { m_DirectAnimationList.push_back(std::move(tween)); }
  void SetDirectionSpeed(float directionSpeed);

  // --- camera, screen and sound: ScreenActions.cpp ---
  Task<> CameraMotionBlur(DirectionJson parameter);
  Task<> CameraShake(DirectionJson parameter);
  Task<> FrameAnimation(DirectionJson parameter);
  Task<> MoveCamera(DirectionJson parameter);
  Task<> RotateAroundCamera(DirectionJson parameter);
  Task<> FadeFullscreenMask(DirectionJson parameter);
  Task<> SpecialBG(DirectionJson parameter);
  Task<> Cutin(DirectionJson parameter);
  Task<> CoopSkillCutin(DirectionJson parameter);
  Task<> DisplayCommandName(DirectionJson parameter);
  Task<> DirectionSpeedChange(DirectionJson parameter);
  Task<> MotionSpeedChange(DirectionJson parameter);
  Task<> PlaySe(DirectionJson parameter);
  Task<> PlayVoice(DirectionJson parameter);
  /// `pictures` are the paths of the images for the acting units. `cutin` keeps the object for the next time.
  Task<> PlayCutin(Ref<Node>& cutin, RixDef::Battle::UnitEffectId id, std::vector<const char*> pictures,
                   bool isMirrored);
  void SetCommandName(const std::string& name, const std::string& ruby);
  void reflectUseCommandBg(RixDef::Skill::Kind kind);
  /// Of the units and the field, while the view changes.
  static void SetStageBlur(bool enable);
  void ClearScreen();

  // --- units: CharaActions.cpp ---
  Task<> GoToDedicatedStage(DirectionJson parameter);
  Task<> LeaveFromDedicatedStage(DirectionJson parameter);
  Task<> CharaLayer(DirectionJson parameter);
  Task<> CharaRGBA(DirectionJson parameter);
  Task<> MoveCharaPosition(DirectionJson parameter);
  Task<> PathCharaPosition(DirectionJson parameter);
  Task<> PlayMotion(DirectionJson parameter);
  Task<> PlayDamageMotion(DirectionJson parameter);
  Entries SelectCharas(const DirectionJson& parameter);
  void PlaceOnStage(const std::vector<DirectionUnitData>& units, const DirectionJson& positions, bool activate);
  static std::vector<Vec3> PathFrom(Vec3 start, const DirectionJson& offsets, bool isMirrored);
  void ParkSubUnits();

  // --- effects: EffectActions.cpp ---
  class Effects;
  Task<> NormalEffect(DirectionJson parameter);
  Task<> ShakeEffect(DirectionJson parameter);
  Task<> TargetMoveEffect(DirectionJson parameter);
  Task<> BoneFollowEffect(DirectionJson parameter);
  void FindEffectParents();
  std::vector<Vec3> EffectPositions(Who who);
  std::vector<Vec3> EffectPositions(const DirectionJson& parameter);

  // --- results: HitResults.cpp ---
  /// Gives the displays that the next group has to wait for.
  std::vector<TaskHandle> StartHitGroup(RixDef::Battle::EffectKind kind, const PlayHitDirection& group);

  // --- numbers: DamageNumbers.cpp ---
  void FindDisplayDamages();
  /// On the next display of the ring, whether that is free or not. Nothing for a number of no kind.
  TaskHandle ShowNum(const Figure* sa, NumEffectInfo number, bool isTotal = false, float time = 0.5f);
  Task<> DisplayInstantDamage(DirectionJson parameter);
  void displayTotalDamageOrHeal();

  Task<> m_PreDirectStartFunc, m_PreResetFunc, m_DamageHealBeforeFunc, m_DamageHealFunc, m_FinishFunc;
  std::vector<DirectionUnitData> ActiveList, TargetList;

  bool IsDirection = false;
  bool IsReversal = false;        // an enemy acts: the direction is mirrored
  bool DedicatedStage = false;    // the timeline goes to the close-up stage
  bool IsDedicatedStage = false;  // the units stand there
  TaskHandle m_StageChange;       // the latest way there or back
  float m_StageChangeEnd = 0;
  BattleDirectionData DirectionData;
  std::vector<DirectionElement> m_DirectionList;
  std::vector<std::pair<Ref<Node>, Vec3>> m_StartPlaces;  // of those who take part

  // What a kill ends. An effect object ends with its action.
  std::vector<TaskHandle> m_DirectActionList;
  std::vector<Tween> m_DirectAnimationList;

  Ref<Image> m_DirectSkipTouchArea;
  Ref<CanvasGroup> m_UseCommandNameGroup;
  Ref<Canvas> m_CutinCanvas;
  Ref<Node> m_Cutin, m_CoopCutin;
  Ref<Canvas> effectCanvasDic[3][3], effect2DCanvasDic[3][3];  // by effect layer and number

  // For the targets (0) and the acting unit (1): how many numbers of a kind the timeline will still show, and their
  // weights.
  std::map<int32_t, std::map<RixDef::Battle::NumEffect, int32_t>> DisplayInstantDamageCountLeftDic,
      DisplayInstantDamageTotalWeightDic;

  std::vector<Ref<DisplayDamage>> DisplayDamageList;
  size_t DisplayDamageIdx = 0;

  std::vector<HitDirection> m_HitDirectionList;
  bool m_IsPlayHitDirection = false;
};

}  // namespace Tessmoor::Rix::Battle::Direction
