/*
 * Combines a player's unit row with the master rows behind it into plain values. `SetupData` takes
 * the row and looks up the master rows, `UpdateItem` copies names, rarity and experience out of
 * both, and `Rebuild` then derives skills, level, stats, sphere board and arms in a fixed order.
 * Evolution and class change write another master id into the row and go through the same steps
 * again. What they cost is compared with the gil and item counts that the managers hold.
 */
#include "core/player/PlayerUnit.h"

#include "core/master/MasterDataManager.h"
#include "core/player/DataManager.h"
#include "core/player/UserItemManager.h"

namespace Tessmoor::Rix::Data {
namespace {

const MasterDataManager& Tables() { return *MasterDataManager::Instance(); }

// An item that the player never had counts as 0, because `GetItem` enters it instead of throwing.
int32_t CountOf(int32_t mItemId) { return DataManager::Instance()->GetItem(mItemId)->Num(); }

/// The sums of experience around a total.
struct ExpStep {
  int32_t from = 0, to = 0;
};
// Each row's `exp` is what its level takes on top of the one before. With rows of 0, 100 and 200,
// a total of 150 lies in the step from 100 to 300.
ExpStep StepOf(const MasterRows<M_unit_lv>& levels, int32_t totalExp) {
  ExpStep step;
  for (const auto& row : levels) {
    step.to = step.from + row->exp;
    if (step.to > totalExp) return step;
    step.from = step.to;
  }
  return {0, step.to};  // beyond the table: the whole of it
}

}  // namespace

std::shared_ptr<PlayerUnit> PlayerUnit::Make() {
  auto unit = std::make_shared<PlayerUnit>();
  unit->tUnit = std::make_shared<T_Unit>();
  unit->master = MasterUnit::Make();
  unit->addActiveLv.resize(RixDef::Unit::kSkillMaxCount);
  return unit;
}

void PlayerUnit::SetupData(std::shared_ptr<T_Unit> row) {
  tUnit = std::move(row);
  SetupMaster(tUnit->m_unit_id);
}

void PlayerUnit::SetupMaster(int64_t unitId) {
  // Filled aside and then moved over: if a look-up throws, the old rows stay whole, and no class
  // change row of the previous unit is carried along.
  MasterUnit rows = MasterUnit::Make();
  rows.Setup(unitId);
  master = std::move(rows);
}

void PlayerUnit::UpdateItem() {
  const M_chara& chara = *master.mChara;
  tUnitId = tUnit->id;
  mUnitId = tUnit->m_unit_id;
  mCharaId = chara.id;
  uniqueCharaId = chara.base_id;
  name = chara.name;
  className = chara.class_name;
  rare = master.mUnit->rare;
  resist = chara.resist;
  role = chara.role;
  growthType = chara.growth_type;
  exp = tUnit->exp;
  flavorText = chara.flavor_text;
  class_change_flg = tUnit->class_change_flg;
  created = tUnit->created;
  // Has to come last, since it reads the growth type and experience set above.
  Rebuild();
}

void PlayerUnit::ReflectionOtherPlayerUnit() {
  sphereDataDic.clear();
  // `Rebuild` resizes this list, which alone would keep the old levels; emptied first, it is
  // filled with zeros.
  addActiveLv.clear();
  Rebuild();
}

void PlayerUnit::Rebuild() {
  addActiveLv.resize(RixDef::Unit::kSkillMaxCount);
  // The cells' texts name the skills, and the skills' levels come from the cells.
  ReflectionPassiveSkill();
  ReflectionActiveSkills();
  ReflectionExp();
  CreateSphereData();
  ReflectionSphereBoard();
  ReflectionPassiveSkill();
  ReflectionActiveSkills();
  CalculateArmsParameter();
}

std::shared_ptr<PlayerUnit> PlayerUnit::GetCopy() const {
  auto copy = Make();
  if (tUnit) {
    copy->tUnit = tUnit;
    copy->SetupMaster(mUnitId);
    // The arms go in before `UpdateItem`, whose rebuild ends with their parameters. They are the
    // same objects as the original's, as is the row.
    for (EquipmentType slot : RixDef::Arms::kEquipmentTypeTable) copy->SetArmsData(slot, GetArmsData(slot));
    copy->UpdateItem();
    return copy;
  }
  // A unit that came without its row: as it is, without its sphere board.
  *copy = *this;
  copy->SetupMaster(mUnitId);
  copy->debuffResist.clear();
  copy->class_change_flg = false;
  copy->sphereDataDic.clear();
  copy->sphereAddHp = copy->sphereAddPatk = copy->sphereAddPdef = 0;
  copy->sphereAddMatk = copy->sphereAddMdef = copy->sphereAddAgi = copy->sphereAddMove = 0;
  copy->addPassiveLv = 0;
  copy->addActiveLv.assign(RixDef::Unit::kSkillMaxCount, 0);
  return copy;
}

// --- level and experience -------------------------------------------------------------------------------------------

int32_t PlayerUnit::GetUnitLevel(int32_t totalExp) const {
  int32_t level = 1, sum = 0;
  for (const auto& row : Tables().GetMUnitLevelList(growthType)) {
    sum += row->exp;
    // Reaching a sum exactly is enough for the level. With rows of 0, 100 and 200 for levels 1 to
    // 3, a total of 99 gives level 1, 100 gives 2 and 300 gives 3. The rows must come in ascending
    // order of level.
    if (totalExp < sum) break;
    level = row->lv;
  }
  return level;
}

void PlayerUnit::CalculateLv() { ReflectionExp(); }

void PlayerUnit::ReflectionExp() {
  // Starts from the base values each time, so repeated calls don't pile up the gains of the
  // levels.
  const M_unit& base = *master.mUnit;
  hp = base.hp;
  patk = base.patk;
  pdef = base.pdef;
  matk = base.matk;
  mdef = base.mdef;
  agi = base.agi;
  move = base.move;
  lv = GetUnitLevel(exp);
  for (const auto& row : Tables().GetMUnitLevelList(growthType)) {
    // The row of the current level still counts; the loop ends at the first one above it, which
    // again relies on ascending rows.
    if (row->lv > lv) break;
    hp += row->addHp;
    patk += row->addPatk;
    pdef += row->addPdef;
    matk += row->addMatk;
    mdef += row->addMdef;
    agi += row->addAgi;
  }
  power = GetMainPower();
}

// The first parameter is ignored in favour of the unit's own growth type. For a total of 150
// between 100 and 300 the result is 50 / 200 * 100 = 25, with fractions cut off.
int32_t PlayerUnit::GetExpRate(int32_t, int32_t totalExp) const {
  if (lv == GetMaxLv()) return 0;
  const ExpStep step = StepOf(Tables().GetMUnitLevelList(growthType), totalExp);
  if (step.to == step.from) return 0;
  return int32_t(double(totalExp - step.from) / double(step.to - step.from) * 100);
}

float PlayerUnit::GetExpRateFloat(int32_t growType, int32_t totalExp) const {
  return float(GetExpRate(growType, totalExp)) / 100;
}

int32_t PlayerUnit::GetNextExp(int32_t, int32_t totalExp) const {
  if (lv == GetMaxLv()) return 0;
  // From 150 in a step that ends at 300, another 150 are needed.
  return StepOf(Tables().GetMUnitLevelList(growthType), totalExp).to - totalExp;
}

int32_t PlayerUnit::GetNeedNextExp(int32_t, int32_t level) const {
  if (level == GetMaxLv()) return 0;
  // The cost of leaving a level stands in the row of the next one; this throws if the table has no
  // such row.
  return Require(Tables().GetMUnitLevel(growthType, level + 1), "M_unit_lv.lv", level + 1)->exp;
}

GrowthData PlayerUnit::GetGrowthData() const {
  const auto& levels = Tables().GetMUnitLevelList(growthType);
  GrowthData growth;
  for (int32_t i = 0; i < int32_t(levels.size()); ++i) {
    const M_unit_lv& row = *levels[i];
    int32_t totalExp = 0;
    // Adds up the experience from the bottom for each row: 0, 100 and 200 give totals of 0, 100
    // and 300. The bound is the index plus one, which equals the row's level when levels start at
    // 1 without gaps.
    for (const auto& below : levels) totalExp += below->lv <= i + 1 ? below->exp : 0;
    growth.unitLvs.push_back(
        {row.lv, totalExp, row.addHp, row.addPatk, row.addPdef, row.addMatk, row.addMdef, row.addAgi});
  }
  return growth;
}

// --- evolution and class change -------------------------------------------------------------------------------------

EvolutionData PlayerUnit::GetEvolutionData() const {
  EvolutionData data{.requiredLv = GetMaxLv(), .havePiece = CountOf(master.mChara->m_item_id)};
  for (const auto& row : Tables().GetUnitEvolutionList(master.mChara->evo_type)) {
    // The costs depend on the present rarity. If no row fits, they keep their default values.
    if (row->rare != rare) continue;
    data.useGil = row->useGil;
    data.usePiece = row->usePiece;
    break;
  }
  return data;
}

bool PlayerUnit::IsEvolution() const {
  if (rare == RixDef::Unit::kMaxRare) return false;
  const EvolutionData data = GetEvolutionData();
  // Tells whether gil and pieces suffice; `requiredLv` isn't compared here.
  return UserItemManager::Instance()->GetGil() >= data.useGil && data.havePiece >= data.usePiece;
}

void PlayerUnit::DoEvolve() {
  // Throws before anything has changed if there is no higher rarity. Payment isn't taken here.
  const auto next = Require(Tables().GetmUnitByMCharaIdAndRare(mCharaId, rare + 1), "next M_unit.mCharaId", mCharaId);
  tUnit->m_unit_id = next->id;
  SetupMaster(next->id);
  UpdateItem();
}

ClassChangeData PlayerUnit::GetClassChangeData() const {
  // Valid for units before their class change, as `MasterUnit::Setup` looks up this row just for
  // those.
  const M_unit_class_change& row = *master.mUnitClassChange;
  return {mCharaId,
          row.mQuestStageId,
          row.useGil,
          {{row.mItemId1, row.num1}, {row.mItemId2, row.num2}, {row.mItemId3, row.num3}, {row.mItemId4, row.num4}}};
}

bool PlayerUnit::CanClassChange() const {
  const ClassChangeData data = GetClassChangeData();
  // An id of 0 or below marks an unused entry among the four and demands nothing.
  return UserItemManager::Instance()->GetGil() >= data.useGil &&
         std::ranges::all_of(data.useitems,
                             [](const UseItem& item) { return item.id <= 0 || CountOf(item.id) >= item.num; });
}

void PlayerUnit::DoClassChange() {
  const int64_t after = Tables().GetMUnitClassChange(mCharaId)->afterMCharaId;
  // 0 means that the character has no further class; the unit stays untouched.
  if (after == 0) return;
  tUnit->m_unit_id = Require(Tables().GetmUnitByMCharaIdAndRare(after, rare), "M_unit.mCharaId", after)->id;
  tUnit->class_change_flg = true;
  SetupData(tUnit);
  UpdateItem();
  for (EquipmentType slot : RixDef::Arms::kEquipmentTypeTable) {
    // Arms are told their wearer's character as well, and `UpdateItem` has just replaced
    // `mCharaId`, so worn arms are given the new one.
    if (const ArmsPtr arms = GetArmsData(slot)) arms->EquipArms(mCharaId, tUnitId);
  }
}

bool PlayerUnit::IsSameEquipArms(EquipmentType equipmentType, std::string_view tArmsId) const {
  const ArmsPtr arms = GetArmsData(equipmentType);
  // An empty slot equals an empty id, so choosing nothing for a free slot counts as no change.
  return arms ? arms->t_arms_id == tArmsId : tArmsId.empty();
}

}  // namespace Tessmoor::Rix::Data
