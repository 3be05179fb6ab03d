/*
 * Answers lookups on the master tables by filtering their rows, mostly with a linear scan. Getters
 * for a single row take the first match and those for lists keep table order, both through the
 * small templates at the top. A missing row shows in two ways: most single-row getters return
 * null, while the class change and passive skill getters return a shared empty row. The tables
 * must be filled before use; a cleared one offers no rows to match.
 */
#include "core/master/MasterDataManager.h"

namespace Tessmoor::Rix {
using namespace Data;

namespace {

// Returns null if no row fits. Where several fit, the earliest in the table wins, so row order
// matters for keys that are not unique. The rows themselves must not be null, as each is
// dereferenced.
template <class T, class F>
MasterRow<T> First(const MasterRows<T>& rows, const F& fits) {
  auto found = std::ranges::find_if(rows, [&](const MasterRow<T>& row) { return fits(*row); });
  return found == rows.end() ? nullptr : *found;
}

// The result is a new list in the same order that holds the same row objects, since only the
// pointers are copied. No match gives an empty list.
template <class T, class F>
MasterRows<T> Where(const MasterRows<T>& rows, const F& fits) {
  MasterRows<T> found;
  std::ranges::copy_if(rows, std::back_inserter(found), [&](const MasterRow<T>& row) { return fits(*row); });
  return found;
}

// The order and number of results follow the table, not the request: for rows 10, 20, 30 the ids
// 30, 10, 10 give 10 and 30. Ids without a row are dropped silently.
template <class T>
MasterRows<T> WithIds(const MasterRows<T>& rows, std::span<const int32_t> ids) {
  return Where(rows, [&](const T& row) { return std::ranges::find(ids, row.id) != ids.end(); });
}

// Returns a reference to its argument or to one default-made row per type, so the argument has to
// outlive the result. Callers share that empty row.
template <class T>
const MasterRow<T>& OrEmpty(const MasterRow<T>& row) {
  static const MasterRow<T> kEmpty = std::make_shared<T>();
  return row ? row : kEmpty;
}

std::vector<int64_t> IdsOf(const MasterRows<M_chara>& rows) {
  std::vector<int64_t> ids;
  for (const auto& row : rows) ids.push_back(row->id);
  return ids;
}

}  // namespace

MasterDataManager::MasterDataManager() = default;
MasterDataManager::~MasterDataManager() = default;

// Returns null for an unknown name. The pointer refers to the manager's own table, so the caller
// must not delete it.
MasterTableBase* MasterDataManager::FindTable(std::string_view name) const {
  auto found = std::ranges::find(m_Tables, name, &MasterTableBase::name);
  return found == m_Tables.end() ? nullptr : *found;
}

// Empties the tables but keeps them listed, so FindTable still finds them afterwards.
void MasterDataManager::ReleaseAll() {
  for (MasterTableBase* table : m_Tables) table->Clear();
}

std::vector<int64_t> MasterDataManager::GetMCharaIdsByBaseId(int32_t baseId) const {
  return IdsOf(GetMCharaListByBaseId(baseId));
}

std::vector<int64_t> MasterDataManager::GetMCharaIdsBySoulItemId(int32_t mItemId) const {
  return IdsOf(Where(GetMCharaAll(), [&](const M_chara& row) { return row.m_item_id == mItemId; }));
}

// False when either id is unknown. The same known id given twice counts as a duplicate.
bool MasterDataManager::IsDuplicationBaseChara(int64_t mCharaId1, int64_t mCharaId2) const {
  const auto &one = GetMChara(mCharaId1), &other = GetMChara(mCharaId2);
  return one && other && one->base_id == other->base_id;
}

MasterRow<M_unit> MasterDataManager::GetmUnitByMCharaIdAndRare(int64_t mCharaId, int32_t rare) const {
  // The chara's group narrows the search first, so only the rarity is left to compare.
  return First(m_Unit.InGroup(mCharaId), [&](const M_unit& row) { return row.rare == rare; });
}

MasterRow<M_unit_lv> MasterDataManager::GetMUnitLevel(int32_t growthType, int32_t lv) const {
  return First(GetMUnitLevelList(growthType), [&](const M_unit_lv& row) { return row.lv == lv; });
}

// A null test cannot detect a missing class change here, because the empty row stands in for it;
// look at the row's fields instead.
const MasterRow<M_unit_class_change>& MasterDataManager::GetMUnitClassChange(int64_t mCharaId) const {
  return OrEmpty(m_UnitClassChange.Find(mCharaId));
}

const MasterRow<M_skill_passive>& MasterDataManager::GetMSkillPassive(int64_t mSkillId) const {
  return OrEmpty(m_SkillPassive.Find(mSkillId));
}

// The order of the types counts: a row stored as 1 and 2 is not found by asking for 2 and 1.
MasterRow<M_coopskill_combination> MasterDataManager::GetMCoopskillCombination(int32_t type1, int32_t type2) const {
  return First(GetMCoopskillCombinationAll(), [&](const M_coopskill_combination& row) {
    return row.secret_command_type_1 == type1 && row.secret_command_type_2 == type2;
  });
}

// Looks at the first side of each pair only. To get every pair of a chara, also ask
// GetMSpecialCoopskillListByMCharaId2, which checks the second.
MasterRows<M_special_coopskill> MasterDataManager::GetMSpecialCoopskillListByMCharaId1(int64_t mCharaId) const {
  return Where(GetMSpecialCoopskillAll(), [&](const M_special_coopskill& row) { return row.m_chara_id_1 == mCharaId; });
}

MasterRows<M_special_coopskill> MasterDataManager::GetMSpecialCoopskillListByMCharaId2(int64_t mCharaId) const {
  return Where(GetMSpecialCoopskillAll(), [&](const M_special_coopskill& row) { return row.m_chara_id_2 == mCharaId; });
}

namespace {
// Accepts the chara on either side. One that appears in several pairs gets the first in table
// order, so the name and its ruby below come from the same row.
MasterRow<M_special_coopskill> PairWith(const MasterRows<M_special_coopskill>& rows, int64_t mCharaId) {
  return First(rows, [&](const M_special_coopskill& row) {
    return row.m_chara_id_1 == mCharaId || row.m_chara_id_2 == mCharaId;
  });
}
}  // namespace

std::string MasterDataManager::GetSpecialCoopskillName(int64_t mCharaId) const {
  return FieldOf(PairWith(GetMSpecialCoopskillAll(), mCharaId), &M_special_coopskill::skillname);
}

std::string MasterDataManager::GetSpecialCoopskillNameRuby(int64_t mCharaId) const {
  return FieldOf(PairWith(GetMSpecialCoopskillAll(), mCharaId), &M_special_coopskill::skillname_ruby);
}

MasterRow<M_arms_parameter> MasterDataManager::GetMArmsParameter(int32_t mMArmsEquipmentId, int32_t rare,
                                                                 int32_t lv) const {
  // The equipment's own list is fetched first, then rarity and level must both match exactly;
  // there is no fallback to a nearby level.
  return First(GetMArmsParameterListByMArmsEquipmentId(mMArmsEquipmentId),
               [&](const M_arms_parameter& row) { return row.rare == rare && row.lv == lv; });
}

MasterRow<M_arms_evolve_mana> MasterDataManager::GetMArmsEvolveMana(int32_t baseRare, int32_t rare) const {
  return First(GetMArmsEvolveManaAll(),
               [&](const M_arms_evolve_mana& row) { return row.base_rare == baseRare && row.rare == rare; });
}

MasterRow<M_arms_sell> MasterDataManager::GetMArmsSell(int32_t rare, int32_t lv) const {
  return First(GetMArmsSellAll(), [&](const M_arms_sell& row) { return row.rare == rare && row.lv == lv; });
}

MasterRows<M_arms_effect> MasterDataManager::GetMArmsEffectListById(std::span<const int32_t> mArmsEffectIdArray) const {
  return WithIds(GetMArmsEffectAll(), mArmsEffectIdArray);
}

MasterRows<M_quest_chapter> MasterDataManager::GetMQuestChapters(std::span<const int32_t> mQuestChapterIds) const {
  return WithIds(GetMQuestChapterAll(), mQuestChapterIds);
}

MasterRows<M_quest_episode> MasterDataManager::GetMQuestEpisodes(std::span<const int32_t> mQuestEpisodeIds) const {
  return WithIds(GetMQuestEpisodeAll(), mQuestEpisodeIds);
}

MasterRows<M_quest_stage> MasterDataManager::GetMQuestStages(std::span<const int32_t> mQuestStageIds) const {
  return WithIds(GetMQuestStageAll(), mQuestStageIds);
}

MasterRows<M_battle_player_appearance_pos> MasterDataManager::GetMBattlePlayerAppearancePosArray(
    std::span<const int32_t> mBattlePlayerAppearancePosIds) const {
  // Positions come in table order, so a caller must match them to its request by id and not by
  // index.
  return WithIds(GetMBattlePlayerAppearancePosAll(), mBattlePlayerAppearancePosIds);
}

}  // namespace Tessmoor::Rix
