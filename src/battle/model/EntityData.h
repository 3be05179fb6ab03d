#pragma once
// The battle's snapshot: all that must survive when the app is closed in the middle of a battle. Units, skills, arms
// effects and events have no second copy of these values; they work on their entries here, which they share.
#include "battle/events/EventParam.h"
#include "battle/model/BattleLogs.h"
#include "battle/model/BattleRequest.h"
#include "battle/model/UnitArmsParam.h"

namespace Tessmoor::Rix::Battle {

/// A place in the order of turns: who has the smallest value acts next.
struct WaitData {
  std::string UniqueTag;
  int32_t Value = 0;
  bool IsReomve = false;  // sic: the unit has left the field
};

/// Who acts once more, and with which skill it has earned that.
struct ReattackData {
  std::string unitUniqueTag;
  int64_t preSkillId = 0;

  bool IsSet() const { return !unitUniqueTag.empty(); }
  void Reset() { *this = {}; }
};

struct UnitParamEffect {
  float FinalHealRate = 1;  // on every heal that the unit receives
};

struct EntityData {
  using Tag = std::string;
  /// The prefix, "-" and 36 characters that no other entry has.
  static Tag MakeTag(std::string_view prefix);

  struct SkillWork {
    static constexpr int kIntArrayNum = 5;
    std::array<int32_t, kIntArrayNum> intArray = {};
  };
  struct Skill {
    static constexpr std::string_view TAG_PREFIX = "SKLL";
    using Work = SkillWork;

    Tag uniqueTag;
    int32_t activeNum = 0;  // counts against the uses that the skill has
    int32_t totalActiveNum = 0;
    int32_t skillRange = 0;
    std::vector<Tag> eventTagList;  // of the events that it has attached
    Work work;                      // what the skill's class has to remember

    static std::shared_ptr<Skill> Make();
  };
  struct SkillSlot {
    SkillParam::UniqueKind uniqueKind = SkillParam::UniqueKind::None;
    std::shared_ptr<Skill> skill;
  };
  struct UnitSkill {
    std::vector<SkillSlot> m_SkillDic;

    /// Reports a kind that is there already and keeps its entry.
    void RegisterSkill(SkillParam::UniqueKind uniqueKind, std::shared_ptr<Skill> entitySkill);
    std::shared_ptr<Skill> GetEntitySkill(SkillParam::UniqueKind uniqueKind) const;
  };

  struct Arms {
    static constexpr std::string_view TAG_PREFIX = "ARMS";

    Tag uniqueTag;
    Data::EquipmentType equipmentType = Data::EquipmentType::None;
    UnitArmsParam::EffectType effectType = UnitArmsParam::EffectType::None;
    int32_t activeNum = 0;

    static std::shared_ptr<Arms> Make();
  };
  struct UnitArms {
    std::vector<std::shared_ptr<Arms>> m_ArmsList;

    /// None for the empty tag.
    std::shared_ptr<Arms> GetEntityArms(std::string_view armsUniqueTag) const;
  };

  struct EventWork {
    static constexpr int kIntSize = 10, kFloatSize = 5;
    std::array<int32_t, kIntSize> intArray = {};
    std::array<float, kFloatSize> floatArray = {};
  };
  struct Event {
    static constexpr std::string_view TAG_PREFIX = "EVNT";
    using Work = EventWork;

    Tag uniqueTag;
    EventId id = EventId::None;
    Timing registerTiming = Timing::None;
    Tag registerRootTag;  // always empty
    int32_t registerTurnNum = 0;
    Timing wakeUpTiming = Timing::None;
    int32_t sleepCount = 0;
    UnitEventParam::StackOption stackOption = UnitEventParam::StackOption::None;
    EventParam eventParam;
    int32_t stackNum = 0;  // what is left of its duration or uses
    UnitEventParam::Process process = UnitEventParam::Process::None;
    Tag linkedUnitTag;
    Work work;  // what the event has applied, so that it can undo exactly that

    static std::shared_ptr<Event> Make(EventKind kind);
    bool IsLinkedUnitTagEmpty() const { return linkedUnitTag.empty(); }
  };
  struct UnitEvent {
    std::vector<std::shared_ptr<Event>> m_EventList;
    float mapEffectRate = 1;
    int32_t reviveDeltaRate = 0;  // percentage points more HP when the unit revives

    /// None for the empty tag.
    std::shared_ptr<Event> GetEntityEvent(std::string_view eventTag) const;
    void RemoveEvent(std::string_view eventTag);
  };

  struct Unit {
    using ParamKind = RixDef::Unit::ParamKind;
    template <class T>
    using Layer = std::array<T, RixDef::Unit::ParamKindRange::Nr>;
    static constexpr Layer<float> kNoRate = {1, 1, 1, 1, 1, 1, 1};

    Tag uniqueTag;
    int32_t currentHp = 0;
    Vec2 pos = RixDef::Battle::kFieldOutPos;
    UnitState unitState = UnitState::Ready;
    std::array<int32_t, RixDef::Skill::kSelectableSkillNum> m_Recast = {};  // 0, or minus the turns still to wait
    int32_t preSecretGaugeValue = 0;                                        // before the latest action
    int32_t secretGaugeValue = 0;
    int32_t actTurnNum = 0;  // since the set-up or the last revival
    int32_t totalActTurnNum = 0;
    int32_t leaveTurnNum = 0;
    int32_t revivedNum = 0;
    Battle::EntityData::UnitSkill UnitSkill;
    Battle::EntityData::UnitArms UnitArms;
    Battle::EntityData::UnitEvent UnitEvent;
    UnitParamEffect ParamEffect;
    Layer<int32_t> noResetValueParam = {};
    Layer<int32_t> valueParam = {};
    Layer<int32_t> turnValueParam = {};
    Layer<float> percentParam = kNoRate;
    Layer<float> turnPercentParam = kNoRate;
    Layer<int32_t> addBuddyParam = {};

    static constexpr bool IsEnableParam(ParamKind kind) { return int(kind) >= 0 && int(kind) <= int(ParamKind::Move); }
    /// All layers together, rounded up. Kinds outside the stats read 0 here and below, and aren't written.
    int32_t GetParam(ParamKind param) const;

    int32_t GetNoResetValueParam(ParamKind kind) const { return Read(noResetValueParam, kind); }
    int32_t GetValueParam(ParamKind kind) const { return Read(valueParam, kind); }
    int32_t GetTurnValueParam(ParamKind kind) const { return Read(turnValueParam, kind); }
    float GetPercentParam(ParamKind kind) const { return Read(percentParam, kind); }
    float GetTurnPercentParam(ParamKind kind) const { return Read(turnPercentParam, kind); }
    int32_t GetAddBuddyParam(ParamKind kind) const { return kind == ParamKind::Move ? 0 : Read(addBuddyParam, kind); }
    void SetNoResetValueParam(ParamKind kind, int32_t value) { Write(noResetValueParam, kind, value); }
    void SetValueParam(ParamKind kind, int32_t value) { Write(valueParam, kind, value); }
    void SetTurnValueParam(ParamKind kind, int32_t value) { Write(turnValueParam, kind, value); }
    /// Rates stay above 0: others aren't stored.
    void SetPercentParam(ParamKind kind, float rate) { WriteRate(percentParam, kind, rate); }
    void SetTurnPercentParam(ParamKind kind, float rate) { WriteRate(turnPercentParam, kind, rate); }
    void SetAddBuddyParam(ParamKind kind, int32_t value) {
      if (kind != ParamKind::Move) Write(addBuddyParam, kind, value);
    }
    void ResetAllParam();
    void ResetTurnParam();

    /// 0 for a skill that isn't chosen as a command; such a one isn't stored.
    int32_t GetRecast(RixDef::Skill::Kind kind) const;
    void SetRecast(RixDef::Skill::Kind kind, int32_t recast);

   private:
    template <class T>
    static T Read(const Layer<T>& layer, ParamKind kind) {
      return IsEnableParam(kind) ? layer[size_t(kind)] : T();
    }
    template <class T>
    static void Write(Layer<T>& layer, ParamKind kind, T value) {
      if (IsEnableParam(kind)) layer[size_t(kind)] = value;
    }
    static void WriteRate(Layer<float>& layer, ParamKind kind, float rate);
  };

  struct ReceivedItem {
    Tag uniqueTag;  // of the enemy that has dropped it
    EnemyDropItem item;
  };
  struct BattleSystem {
    int32_t turnNum = 0;
    RequestGetBattleInitData requestInitData;
    std::vector<ReceivedItem> receivedItemDic;
    ReattackData reattackData;
    std::vector<WaitData> waitList;  // the acting unit first
    int32_t totalWait = 0;
    std::vector<int64_t> alreadyReadStoryIds;  // in the order they ended
    // Filled when the battle is saved; in between, the battle manager has the log in one list.
    std::vector<SystemLog> m_SystemLog;
    std::vector<DamageLog> m_DamageLog;
    std::vector<DeadLog> m_DeadLog;
    std::vector<EventRegisterLog> m_EventRegisterLog;
    std::vector<HealLog> m_HealLog;
    std::vector<MoveLog> m_MoveLog;
    std::vector<ReviveLog> m_ReviveLog;
    std::vector<SkillActiveLog> m_SkillActiveLog;

    /// Sorts the log into the lists above, in place of what they held.
    void RegisterEventLog(const std::vector<EventLogBase>& log);
    /// Kind after kind, as a resumed battle goes on with it.
    std::vector<EventLogBase> GetEventLog() const;
  };

  BattleSystem battleSystem;
  std::vector<std::shared_ptr<Unit>> UnitList;  // in the order of set-up
};

}  // namespace Tessmoor::Rix::Battle
