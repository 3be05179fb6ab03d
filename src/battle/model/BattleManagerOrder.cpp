// Whose turn it is, and the enemies that enter later.
#include "base/SplitText.h"
#include "battle/events/RateModifiers.h"
#include "battle/model/BattleException.h"
#include "battle/model/BattleManager.h"
#include "battle/model/BattleParam.h"
#include "battle/model/BattleUnitManager.h"

namespace Tessmoor::Rix::Battle {
namespace {

/// How texts are sorted for people, whatever the device's language: signs, digits, letters. Hyphens and case decide
/// only between texts that are otherwise equal.
bool IsBefore(std::string_view a, std::string_view b) {
  // Builds a sort key with the character's group above its low eight bits, so groups decide before
  // codes do. '_' becomes 95 and '1' becomes 256 + 49 = 305, which puts "u_1" before "u1",
  // although plain byte order would do the reverse.
  const auto key = [](std::string_view text) {
    std::vector<int> key;
    for (unsigned char c : text) {
      // Hyphens are left out of the key, so "co-op" and "coop" have equal keys and the final
      // comparison decides.
      if (c == '-') continue;
      const int group = c >= 0x80 ? 3 : std::isalpha(c) ? 2 : std::isdigit(c) ? 1 : 0;
      key.push_back(group << 8 | (group == 2 ? std::tolower(c) : c));
    }
    return key;
  };
  const auto keyA = key(a), keyB = key(b);
  // In ASCII, lower case letters have the higher codes, hence the reversed comparison. It also
  // puts "coop" before "co-op".
  return keyA != keyB ? keyA < keyB : a > b;  // lower case first
}

}  // namespace

// More agility means a shorter first wait: 120 acts 20 earlier than 100. The entry goes to the
// end, so the list needs sorting afterwards.
void BattleManager::AddWaitData(const std::string& uniqueTag, int32_t agi) {
  System().waitList.push_back({uniqueTag, BattleParam::kWaitBase - agi});
}

// The pointer leads into the list itself. Adding or removing entries can invalidate it, and after
// sorting it may show another unit's entry.
WaitData* BattleManager::GetWaitData(std::string_view uniqueTag) const {
  std::vector<WaitData>& waitList = System().waitList;
  auto found = std::ranges::find(waitList, uniqueTag, &WaitData::UniqueTag);
  return found == waitList.end() ? nullptr : &*found;
}

WaitData* BattleManager::GetWaitData(int32_t index) const {
  std::vector<WaitData>& waitList = System().waitList;
  // The cast turns a negative index into a huge one, so a single comparison covers both ends.
  return size_t(index) < waitList.size() ? &waitList[size_t(index)] : nullptr;
}

void BattleManager::SetWaitData(std::string_view uniqueTag, WaitData data) {
  if (WaitData* wait = GetWaitData(uniqueTag)) *wait = std::move(data);
}

// The wait may fall below zero, and the order stays as it was until SortWaitList runs.
bool BattleManager::DecreaseWait(std::string_view uniqueTag, int32_t value) {
  WaitData* wait = GetWaitData(uniqueTag);
  if (wait) wait->Value -= value;
  return wait;
}

void BattleManager::SortWaitList() {
  std::ranges::stable_sort(System().waitList, [](const WaitData& a, const WaitData& b) {
    // Equal waits are settled by tag, so the order of turns doesn't depend on the order in which
    // units were added.
    return a.Value != b.Value ? a.Value < b.Value : IsBefore(a.UniqueTag, b.UniqueTag);
  });
}

void BattleManager::SubtractionWaitList() {
  // Copied before the loop, because the first step sets the head to 0. Waits of 30, 45 and 80
  // become 0, 15 and 50. Unless the list is sorted, entries smaller than the head would turn
  // negative.
  const int32_t first = GetActiveUnitWaitData().Value;
  for (WaitData& wait : System().waitList) wait.Value -= first;
}

// Needs an active unit. Without a chosen skill the weight is 0, and the base less the unit's
// agility remains.
int32_t BattleManager::CalcActiveUnitAddWait() const {
  const BattleUnit& active = *ActiveUnit();
  const Data::ActiveSkill* skill = selectedCommandSkill();
  float weight = skill ? float(skill->weight) : 0;
  for (const OTH_ReduceRecastUp* event : active.GetEventArray<OTH_ReduceRecastUp>(EventId::OTH_ReduceRecastUp)) {
    // The events work in a chain, each on the weight the one before has left.
    weight = event->CalcRecastWait(weight);
  }
  // The weight loses its fraction before the rest is added: 37.5 counts as 37.
  return int32_t(weight) + BattleParam::kWaitBase - active.Agi();
}

// Doesn't sort, so the unit stays the active one until SortWaitList runs.
void BattleManager::AddWaitForActiveUnit() { System().waitList.at(0).Value += CalcActiveUnitAddWait(); }

// The remaining entries keep their order, but pointers from GetWaitData may no longer hold.
void BattleManager::RemoveWaitData() { std::erase_if(System().waitList, std::mem_fn(&WaitData::IsReomve)); }

// --- enemies that enter later ---

void BattleManager::SetEnemyAppearanceData(const std::vector<EnemyAppearance>& enemyAppearances) {
  const BattleUnitManager& units = *BattleUnitManager::Instance();
  std::ranges::copy_if(enemyAppearances, std::back_inserter(m_EnemyAppearanceList), [&](const EnemyAppearance& it) {
    // Enemies for which IsSortie already holds are left out, so they don't enter a second time.
    return !units.GetUnit(UnitType::Enemy, it.enemyId)->IsSortie();
  });
}

void BattleManager::Enter(const EnemyAppearance& appearance) {
  BattleUnitManager& units = *BattleUnitManager::Instance();
  const BattleUnit& unit = *units.GetUnit(UnitType::Enemy, appearance.enemyId);
  units.AddSortieData(unit.UniqueTag(), appearance.pos);
  // The newcomer joins at the end of the list with a full first wait; its place in the order comes
  // with the next sort.
  Instance()->AddWaitData(unit.UniqueTag(), unit.Agi());
}

void BattleManager::InitEnemyAppearance() {
  const int32_t enemyNum = BattleUnitManager::Instance()->CountUnit(UnitType::Enemy);
  // At this point the list must still match the number of enemies, so this check belongs before
  // entries are taken out.
  if (int32_t(m_EnemyAppearanceList.size()) != enemyNum) {
    BattleException::Throw(
        "m_EnemyAppearanceList.Count(={0}) != BattleUnitManager.Instance.CountUnit(UnitType.Enemy)(={1}) (stageId:{2})",
        m_EnemyAppearanceList.size(), enemyNum, stageId);
  }
  // Enemies that start on the field enter here and leave the list, and the others stay for
  // TriggerEnemyAppearance.
  std::erase_if(m_EnemyAppearanceList, [](const EnemyAppearance& appearance) {
    const bool isInit = EnemyAppearance::Condition(appearance.condition) == EnemyAppearance::Condition::Init;
    if (isInit) Enter(appearance);
    return isInit;
  });
}

void BattleManager::TriggerEnemyAppearance() {
  using Condition = EnemyAppearance::Condition;
  const std::vector<std::string> deads = BattleUnitManager::Instance()->GetDeadIds(UnitType::Enemy);
  std::erase_if(m_EnemyAppearanceList, [&](const EnemyAppearance& appearance) {
    const std::vector<std::string> parts = SplitText(appearance.trigger, ",");
    // Counts how many of the listed enemies are dead. With "e1,e2" and just e1 dead the count is
    // 1: enough for Defeat, while MultipleDefeat needs 2.
    const auto count = std::ranges::count_if(parts, [&](const auto& id) { return std::ranges::count(deads, id) > 0; });
    const auto condition = Condition(appearance.condition);
    const bool isTriggered = (condition == Condition::Defeat && count > 0) ||
                             (condition == Condition::MultipleDefeat && count == std::ssize(parts));
    // Moving the entry from one list to the other makes it trigger once, even though its enemies
    // stay dead in later calls.
    if (isTriggered) triggerList.push_back(appearance);
    return isTriggered;
  });
}

void BattleManager::ResolveEnemyAppearance() {
  // The exchange empties the list before anyone enters, so calling this again brings nobody in
  // twice.
  for (const EnemyAppearance& appearance : std::exchange(triggerList, {})) Enter(appearance);
}

}  // namespace Tessmoor::Rix::Battle
