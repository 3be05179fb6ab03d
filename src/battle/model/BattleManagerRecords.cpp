// The damage and heals of the running action, the battle's log, and what enemies have dropped.
#include "base/Extensions.h"
#include "battle/model/BattleManager.h"
#include "battle/model/BattleUnitManager.h"
#include "battle/model/Saturated.h"

namespace Tessmoor::Rix::Battle {
namespace {

// Picks the records whose kind is in the mask, in the order in which they were added. The pointers
// lead into the given list itself, so a caller can change a record through them. They hold only
// until a record is added to that list or erased from it.
template <class Record, class Kind>
std::vector<Record*> Matching(std::vector<Record>& records, Kind mask) {
  std::vector<Record*> found;
  for (Record& record : records) {
    if (EnumExtensions::HasFlag(mask, record.kind)) found.push_back(&record);
  }
  return found;
}

// Works on its own copy of the pointer list: a record with another id drops out of the answer, but
// stays in the battle's list. The id has to match exactly, so 0 finds records with id 0 and is no
// wildcard.
template <class Record>
std::vector<Record*> WithId(std::vector<Record*> records, int64_t id) {
  std::erase_if(records, [id](const Record* record) { return record->id != id; });
  return records;
}

// One name for both kinds of record, so that the two `Sum` templates below serve damage and heals
// alike.
int32_t Received(const DamageData& record, std::string_view tag) { return record.GetTargetReceiveDamage(tag); }
int32_t Received(const HealData& record, std::string_view tag) { return record.GetTargetReceiveHeal(tag); }

// For the pointers that the mask queries return. No match leaves an empty list and thus a sum of
// 0.
template <class Record>
int32_t Sum(const std::vector<Record*>& records, std::string_view uniqueTag) {
  int32_t sum = 0;
  for (const Record* record : records) sum = Saturated::Add(sum, Received(*record, uniqueTag));
  return sum;
}
// For the records themselves. The const totals need it, since `Matching` takes a list that may be
// changed.
template <class Record>
int32_t Sum(const std::vector<Record>& records, std::string_view uniqueTag) {
  int32_t sum = 0;
  for (const Record& record : records) sum = Saturated::Add(sum, Received(record, uniqueTag));
  return sum;
}

// Puts a whole new list of hits in place of the unit's old one. Index i ties a tag to its hits:
// with tags {A, B} and damages {{10, 5}, {7}}, rewriting B with {2, 1} leaves {{10, 5}, {2, 1}}. A
// tag that stands twice in a record is rewritten both times, and a record without it isn't
// touched.
void Rewrite(const std::vector<DamageData*>& records, std::string_view uniqueTag, const std::vector<int32_t>& damages) {
  for (DamageData* record : records) {
    for (size_t i = 0; i < record->targetUnitTagList.size(); ++i) {
      if (record->targetUnitTagList[i] == uniqueTag) record->damageList[i] = damages;
    }
  }
}

// Nobody has to be acting: null becomes the empty tag, which records and logs then carry as their
// source.
std::string TagOf(const BattleUnit* unit) { return unit ? unit->UniqueTag() : ""; }

// The pointer leads into the map and is null without an entry. Entries of a std::map don't move
// when others are added, so it holds until its own entry is erased.
const EnemyDropItem* FindDrop(const std::map<std::string, EnemyDropItem>& drops, const std::string& uniqueTag) {
  auto found = drops.find(uniqueTag);
  return found == drops.end() ? nullptr : &found->second;
}

}  // namespace

// One target makes lists of length one, so that readers treat this record like one with many
// targets.
void BattleManager::AddDamageData(DamageKind kind, Timing timing, Data::DamageAttribute::E damageAttribute, int64_t id,
                                  bool isDirect, const BattleUnit* activeUnit, const BattleUnit& targetUnit,
                                  Numbers damages) {
  m_DamageList.push_back(
      {kind, timing, damageAttribute, id, isDirect, TagOf(activeUnit), {targetUnit.UniqueTag()}, {std::move(damages)}});
}

// `damages` needs one list of hits for each target, in the order of `targetUnits`, because tag and
// hits are matched by index later on. No target may be null.
void BattleManager::AddDamageData(DamageKind kind, Timing timing, Data::DamageAttribute::E damageAttribute, int64_t id,
                                  bool isDirect, const BattleUnit* activeUnit, const Units& targetUnits,
                                  std::vector<Numbers> damages) {
  // The tags are filled in through the reference afterwards. That works because nothing else is
  // added to `m_DamageList` before the loop is done.
  DamageData& record = m_DamageList.emplace_back(
      DamageData{kind, timing, damageAttribute, id, isDirect, TagOf(activeUnit), {}, std::move(damages)});
  for (const BattleUnit* unit : targetUnits) record.targetUnitTagList.push_back(unit->UniqueTag());
}

std::vector<DamageData*> BattleManager::GetDamageData(DamageKind mask) { return Matching(m_DamageList, mask); }
std::vector<DamageData*> BattleManager::GetDamageData(DamageKind mask, int64_t id) {
  return WithId(GetDamageData(mask), id);
}
// Judges by the sum that the unit received: a record whose sum for it is 0 or less is left out,
// even when its kind fits.
std::vector<DamageData*> BattleManager::GetDamageData(std::string_view uniqueTag, DamageKind mask) {
  std::vector<DamageData*> records = GetDamageData(mask);
  std::erase_if(records, [&](const DamageData* record) { return Received(*record, uniqueTag) <= 0; });
  return records;
}
int32_t BattleManager::GetDamageSum(std::string_view uniqueTag, DamageKind mask) {
  return Sum(GetDamageData(mask), uniqueTag);
}
int32_t BattleManager::GetDamageSum(std::string_view uniqueTag, DamageKind mask, int64_t id) {
  return Sum(GetDamageData(mask, id), uniqueTag);
}
int32_t BattleManager::GetAllDamageSum(std::string_view uniqueTag) const { return Sum(m_DamageList, uniqueTag); }

// Changes the running action's records in place, so a sum taken afterwards already sees the new
// numbers.
void BattleManager::RewriteDamage(DamageKind mask, int64_t id, std::string_view uniqueTag, const Numbers& damages) {
  Rewrite(GetDamageData(mask, id), uniqueTag, damages);
}
void BattleManager::RewriteDamage(DamageKind mask, std::string_view uniqueTag, const Numbers& damages) {
  Rewrite(GetDamageData(mask), uniqueTag, damages);
}

// Takes one unit out of the records that fit, and leaves the other targets their damage. With tags
// {A, B} and damages {{10}, {7, 3}}, clearing B finds index 1 and leaves {A} and {{10}}. Clearing
// A as well empties the record, and only then does it go.
void BattleManager::ClearDamage(std::string_view uniqueTag, DamageKind mask, int64_t id) {
  std::erase_if(m_DamageList, [&](DamageData& record) {
    // None stands for every kind here, and an id of 0 or less for every id.
    if (mask != DamageKind::None && !EnumExtensions::HasFlag(mask, record.kind)) return false;
    if (id > 0 && record.id != id) return false;
    auto found = std::ranges::find(record.targetUnitTagList, uniqueTag);
    if (found == record.targetUnitTagList.end()) return false;
    // The hits go first: their index is worked out from `found`, which is no longer valid once the
    // tag has been erased.
    record.damageList.erase(record.damageList.begin() + (found - record.targetUnitTagList.begin()));
    record.targetUnitTagList.erase(found);
    return record.targetUnitTagList.empty();
  });
}

// A heal is recorded as at least 1, so 0 or -5 both become 1.
void BattleManager::AddHealData(HealKind kind, int64_t id, const BattleUnit* activeUnit, const BattleUnit& targetUnit,
                                int32_t heal) {
  m_HealList.push_back({kind, id, TagOf(activeUnit), {targetUnit.UniqueTag()}, {std::max(heal, 1)}});
}

std::vector<HealData*> BattleManager::GetHealData(HealKind mask) { return Matching(m_HealList, mask); }
std::vector<HealData*> BattleManager::GetHealData(HealKind mask, int64_t id) { return WithId(GetHealData(mask), id); }
int32_t BattleManager::GetHealSum(std::string_view uniqueTag, HealKind mask) {
  return Sum(GetHealData(mask), uniqueTag);
}
int32_t BattleManager::GetHealSum(std::string_view uniqueTag, HealKind mask, int64_t id) {
  return Sum(GetHealData(mask, id), uniqueTag);
}
int32_t BattleManager::GetAllHealSum(std::string_view uniqueTag) const { return Sum(m_HealList, uniqueTag); }
// Drops whole records with all their targets, unlike `ClearDamage`, which takes out a single unit.
void BattleManager::ClearHeal(HealKind mask) {
  std::erase_if(m_HealList, [mask](const HealData& record) { return EnumExtensions::HasFlag(mask, record.kind); });
}

// Writes the turn number as it is now, so the turn has to be counted up before. Without an acting
// unit the tag is empty.
void BattleManager::TurnStartLog() {
  const BattleUnit* active = ActiveUnit();
  addEventLog(SystemLog{{nowTurnNum(), TagOf(active)}});
}
void BattleManager::AddMoveLog(std::string unitTag, Vec2 beforePos, Vec2 afterPos) {
  addEventLog(MoveLog{std::move(unitTag), beforePos, afterPos});
}
// The kind matters later: `ShapeResultLog` counts uses by it.
void BattleManager::AddSkillActiveLog(const BattleUnit& activeUnit, int64_t skillId,
                                      SkillParam::UniqueKind uniqueKind) {
  addEventLog(SkillActiveLog{activeUnit.UniqueTag(), skillId, uniqueKind});
}
void BattleManager::AddEventRegisterLog(const BattleUnit& unit, EventId eventId) {
  using namespace UnitEventParam;
  // Only buffs, debuffs and map effects are logged; another event is passed over silently.
  if (!IsBuffId(eventId) && !IsDebuffId(eventId) && !IsMapfId(eventId)) return;
  addEventLog(EventRegisterLog{eventId, unit.UniqueTag()});
}
// The log gets its own copy of the numbers. Rewriting or clearing the action's damage later
// doesn't change what is logged.
void BattleManager::AddDamageLog(DamageKind kind, Data::DamageAttribute::E damageAttribute, int64_t id,
                                 std::string attackUnitTag, Tags targetUnitTag, Numbers damage) {
  addEventLog(
      DamageLog{{kind, damageAttribute, id, std::move(attackUnitTag), std::move(targetUnitTag), std::move(damage)}});
}
void BattleManager::AddDeadLog(std::string attackUnitTag, Tags targetUnitTag) {
  addEventLog(DeadLog{std::move(attackUnitTag), std::move(targetUnitTag)});
}
void BattleManager::AddHealLog(HealKind kind, int64_t id, std::string attackUnitTag, Tags targetUnitTag, Numbers heal) {
  addEventLog(HealLog{{kind, id, std::move(attackUnitTag), std::move(targetUnitTag), std::move(heal)}});
}
void BattleManager::AddReviveLog(std::string activeUnitTag, Tags targetUnitTag) {
  addEventLog(ReviveLog{std::move(activeUnitTag), std::move(targetUnitTag)});
}

// Goes through the log once, from the oldest entry. Damage and skill uses come from the log alone,
// but who is dead depends on the units as they are now, so they must still be there.
BattleLogData BattleManager::ShapeResultLog() const {
  BattleLogData result;
  // Finds the unit's entry or appends one, which gives the order of first appearance. The
  // reference holds only until the same list grows, so it is fetched anew for each log entry.
  const auto entryOf = [](auto& list, const std::string& tag) -> auto& {
    for (auto& entry : list) {
      if (entry.unique_tag == tag) return entry;
    }
    list.emplace_back().unique_tag = tag;
    return list.back();
  };
  const auto use = [&](const SkillActiveLog& log) {
    using SkillParam::UniqueKind;
    // The entry is made before the kind is looked at. A unit that has used only automatic skills
    // is therefore listed too, with all counts at 0.
    auto& count = entryOf(result.usage_skill_count_list, log.activeUnitTag);
    switch (log.uniqueKind) {
      case UniqueKind::MainCommandNormal:
        ++count.normal;
        break;
      case UniqueKind::MainCommandSpecial1:
        ++count.special1;
        break;
      case UniqueKind::MainCommandSpecial2:
        ++count.special2;
        break;
      case UniqueKind::MainCommandSecret:
        ++count.secret;
        break;
      case UniqueKind::MainCoop:
        ++count.coop;
        break;
      default:
        break;  // automatic ones
    }
  };
  for (const EventLogBase& entry : m_EventLogList) {
    if (const auto* dead = entry.As<DeadLog>()) {
      for (const std::string& tag : dead->targetUnitTag) {
        auto& deads = result.dead_unit_unique_tag;
        // Asks for the state now, not at the time of the entry: who is alive again is left out,
        // who is still rising counts as dead. A unit that died twice is listed once.
        if (!BattleUnitManager::Instance()->GetUnit(tag)->IsAlive() && !std::ranges::count(deads, tag)) {
          deads.push_back(tag);
        }
      }
    } else if (const auto* damage = entry.As<DamageLog>()) {
      auto& applied = entryOf(result.applied_damage_list, damage->data.attackUnitTag);
      // Below 0 counts as 0. The cast would otherwise turn -1 into the largest uint64_t and spoil
      // the total.
      const uint64_t dealt = uint64_t(std::max(damage->GetAttackAppliedDamage(), 0));
      applied.total_damage += dealt;
      // Damage that is neither physical nor magical counts in the total only. Physical entries of
      // 120 and 80 give a total of 200 and a maximum of 120.
      if (Data::DamageAttribute::IsPatkDamage(damage->data.damageAttribute)) {
        applied.patk_max_damage = std::max(applied.patk_max_damage, dealt);
      } else if (Data::DamageAttribute::IsMatkDamage(damage->data.damageAttribute)) {
        applied.matk_max_damage = std::max(applied.matk_max_damage, dealt);
      }
    } else if (const auto* skill = entry.As<SkillActiveLog>()) {
      use(*skill);
    }
  }
  return result;
}

void BattleManager::AddDropItem(const std::string& uniqueTag, EnemyDropItem item) {
  // `emplace` doesn't overwrite: a second drop for the same tag throws, and the first one stays.
  if (!m_DropItemDic.emplace(uniqueTag, std::move(item)).second) {
    throw std::invalid_argument("an enemy drops twice: " + uniqueTag);
  }
}
const EnemyDropItem* BattleManager::GetDropItem(const std::string& uniqueTag) const {
  return FindDrop(m_DropItemDic, uniqueTag);
}
// Notes the item twice: the list in `System()` feeds the totals below, and `nowReceivedItemDic`
// answers `GetNowReceivedItem`. Both copies share the same treasure object.
void BattleManager::AddReceivedItem(const std::string& uniqueTag, const EnemyDropItem& item) {
  auto& received = System().receivedItemDic;
  // The received items are a list in spite of the name, so this check alone keeps a tag from being
  // counted twice. A repeated call does nothing.
  if (std::ranges::count(received, uniqueTag, &EntityData::ReceivedItem::uniqueTag)) return;
  received.push_back({uniqueTag, item});
  nowReceivedItemDic[uniqueTag] = item;
}
const EnemyDropItem* BattleManager::GetNowReceivedItem(const std::string& uniqueTag) const {
  return FindDrop(nowReceivedItemDic, uniqueTag);
}
int32_t BattleManager::GetReceivedGil() const {
  int32_t sum = 0;
  for (const auto& [tag, item] : System().receivedItemDic) sum += item.gil;
  return sum;
}
int32_t BattleManager::GetReceivedMana() const {
  int32_t sum = 0;
  for (const auto& [tag, item] : System().receivedItemDic) sum += item.mana;
  return sum;
}
// Counts the drops that hold a treasure, not the pieces: one with `num` 3 counts as 1.
int32_t BattleManager::GetReceivedTreasureNum() const {
  return int32_t(std::ranges::count_if(System().receivedItemDic,
                                       [](const EntityData::ReceivedItem& it) { return it.item.treasure != nullptr; }));
}

}  // namespace Tessmoor::Rix::Battle
