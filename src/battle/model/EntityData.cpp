/*
 * Makes the snapshot's entries with their unique tags, finds them again by tag or kind, and
 * combines a unit's layers of values into its final stats. It also carries the event log through a
 * save: RegisterEventLog splits it into one list per kind, and GetEventLog joins those lists
 * again.
 */
#include "battle/model/EntityData.h"

#include "base/Decimal.h"
#include "base/Extensions.h"
#include "base/SecureRandom.h"
#include "battle/model/BattleException.h"
#include "core/Utility.h"

namespace Tessmoor::Rix::Battle {
namespace {

template <class Entry>
std::shared_ptr<Entry> FindByTag(const std::vector<std::shared_ptr<Entry>>& entries, std::string_view tag) {
  // An entry that was not built by Make still has an empty tag, so an empty search must not match
  // it.
  if (tag.empty()) return nullptr;
  auto found = std::ranges::find(entries, tag, &Entry::uniqueTag);
  return found == entries.end() ? nullptr : *found;
}

/// The place of a recast, or -1.
int RecastIndex(RixDef::Skill::Kind kind) {
  // The place in this table is also the index into m_Recast, so table and array must stay in step.
  const auto& table = RixDef::Skill::kSelectableSkillTable;
  auto found = std::ranges::find(table, kind);
  return found == table.end() ? -1 : int(found - table.begin());
}

}  // namespace

EntityData::Tag EntityData::MakeTag(std::string_view prefix) {
  return std::string(prefix) + "-" + SecureRandom::Guid();
}

std::shared_ptr<EntityData::Skill> EntityData::Skill::Make() {
  auto made = std::make_shared<Skill>();
  made->uniqueTag = MakeTag(TAG_PREFIX);
  return made;
}

void EntityData::UnitSkill::RegisterSkill(SkillParam::UniqueKind uniqueKind, std::shared_ptr<Skill> entitySkill) {
  if (GetEntitySkill(uniqueKind)) {
    BattleException::Throw("m_SkillDic.ContainsKey(uniqueKind(={0}))", uniqueKind);
  } else {
    m_SkillDic.push_back({uniqueKind, std::move(entitySkill)});
  }
}

std::shared_ptr<EntityData::Skill> EntityData::UnitSkill::GetEntitySkill(SkillParam::UniqueKind uniqueKind) const {
  auto found = std::ranges::find(m_SkillDic, uniqueKind, &SkillSlot::uniqueKind);
  return found == m_SkillDic.end() ? nullptr : found->skill;
}

std::shared_ptr<EntityData::Arms> EntityData::Arms::Make() {
  auto made = std::make_shared<Arms>();
  made->uniqueTag = MakeTag(TAG_PREFIX);
  return made;
}

std::shared_ptr<EntityData::Arms> EntityData::UnitArms::GetEntityArms(std::string_view armsUniqueTag) const {
  return FindByTag(m_ArmsList, armsUniqueTag);
}

std::shared_ptr<EntityData::Event> EntityData::Event::Make(EventKind kind) {
  auto made = std::make_shared<Event>();
  // The kind's number follows the prefix directly: kind 3 gives "EVNT3-" and the unique part.
  made->uniqueTag = MakeTag(std::string(TAG_PREFIX) + std::to_string(int(kind)));
  return made;
}

std::shared_ptr<EntityData::Event> EntityData::UnitEvent::GetEntityEvent(std::string_view eventTag) const {
  return FindByTag(m_EventList, eventTag);
}

void EntityData::UnitEvent::RemoveEvent(std::string_view eventTag) {
  // Only the list lets go of the event; whoever still shares the pointer keeps the object alive.
  std::erase_if(m_EventList, [eventTag](const auto& event) { return event->uniqueTag == eventTag; });
}

int32_t EntityData::Unit::GetParam(ParamKind param) const {
  if (!IsEnableParam(param)) return 0;
  // Flat layers are added before the two rates multiply the sum. A sum of 1001 with rates 1.5 and
  // 1 is 1501.5, which is rounded up to 1502.
  int32_t sum = GetNoResetValueParam(param) + GetValueParam(param) + GetTurnValueParam(param) + GetAddBuddyParam(param);
  // Only as a number in base ten is 1000 x 1.1 x 1.2 no more than 1320.
  Decimal rate(GetPercentParam(param) * GetTurnPercentParam(param));
  return int32_t(Utility::Rounding(Decimal(sum) * rate, 0, Utility::RoundKind::Ceiling));
}

void EntityData::Unit::WriteRate(Layer<float>& layer, ParamKind kind, float rate) {
  // A rejected rate leaves the former one in place. A stored 0 would make GetParam return 0
  // whatever the flat layers hold.
  if (rate > 0 && !floatExtensions::MyEquals(rate, 0)) Write(layer, kind, rate);
}

void EntityData::Unit::ResetAllParam() {
  ResetTurnParam();
  // The turn layers are already cleared by the call above. Flat layers go back to 0 but rates to
  // 1, the factor that changes nothing.
  noResetValueParam = valueParam = addBuddyParam = {};
  percentParam = kNoRate;
}

void EntityData::Unit::ResetTurnParam() {
  turnValueParam = {};
  turnPercentParam = kNoRate;
}

int32_t EntityData::Unit::GetRecast(RixDef::Skill::Kind kind) const {
  int index = RecastIndex(kind);
  return index < 0 ? 0 : m_Recast[size_t(index)];
}

void EntityData::Unit::SetRecast(RixDef::Skill::Kind kind, int32_t recast) {
  int index = RecastIndex(kind);
  if (index >= 0) m_Recast[size_t(index)] = recast;
}

void EntityData::BattleSystem::RegisterEventLog(const std::vector<EventLogBase>& log) {
  // Goes through the whole log once for each list, so entries of one kind keep their order among
  // themselves. An entry that fits none of the lists is dropped.
  auto take = [&log]<class Log>(std::vector<Log>& list) {
    list.clear();
    for (const EventLogBase& entry : log) {
      if (const Log* fitting = entry.As<Log>()) list.push_back(*fitting);
    }
  };
  // GetEventLog must add the same lists, or a kind is lost between saving and resuming.
  take(m_SystemLog);
  take(m_DamageLog);
  take(m_DeadLog);
  take(m_EventRegisterLog);
  take(m_HealLog);
  take(m_MoveLog);
  take(m_ReviveLog);
  take(m_SkillActiveLog);
}

std::vector<EventLogBase> EntityData::BattleSystem::GetEventLog() const {
  std::vector<EventLogBase> log;
  auto add = [&log](const auto& list) {
    // Each rebuilt entry gets 0 as its first field, whatever it had before the save.
    for (const auto& entry : list) log.push_back({0, entry});
  };
  // The order between kinds isn't restored: damage, move, damage comes back as damage, damage,
  // move.
  add(m_SystemLog);
  add(m_DamageLog);
  add(m_DeadLog);
  add(m_EventRegisterLog);
  add(m_HealLog);
  add(m_MoveLog);
  add(m_ReviveLog);
  add(m_SkillActiveLog);
  return log;
}

}  // namespace Tessmoor::Rix::Battle
