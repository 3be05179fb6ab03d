/*
 * Turns a player's stored unit and the master tables into a finished combatant, and finds the
 * skill that two of them can do together. Make adds base stats, levels, opened spheres and worn
 * arms into the same fields, then fills the skills, whose levels come from the spheres. ExpOf
 * reads the level table the other way, from a level to its experience. The tables are looked up
 * once, in the constructor, and the methods share them read-only.
 */
#include "localserver/BattleUnits.h"

#include "core/units/Skill.h"
#include "localserver/Master.h"

namespace LocalServer {

using Battle::BattleUnit;
using Battle::UnitPtr;

/// In the order of the tables' columns and of the spheres that raise them.
static std::array<int32_t*, 6> StatsOf(BattleUnit& unit) {
  // Callers go by position: Raise adds index by index, and a sphere of addType 3 reaches index 2,
  // pdef. Another order would put bonuses on the wrong stats without any error. The pointers lead
  // into the unit and must not outlive it.
  return {&unit.hp, &unit.patk, &unit.pdef, &unit.matk, &unit.mdef, &unit.agi};
}
static void Raise(BattleUnit& unit, const std::array<int32_t, 6>& by) {
  const auto stats = StatsOf(unit);
  for (size_t i = 0; i < by.size(); ++i) *stats[i] += by[i];
}

/// The steps by which a combatant is made, with the tables that they need.
struct BattleUnits::Tables {
  // Has to stay first, because the initializers below read it and members are initialized in the
  // order of declaration. As a reference, it needs the state to outlive this struct.
  const State& state;
  const Table<Data::M_unit>& units = Master<Data::M_unit>(state);
  const Table<Data::M_unit_lv>& levels = Master<Data::M_unit_lv>(state);
  const Table<Data::M_chara>& charas = Master<Data::M_chara>(state);
  const Table<Data::M_unit_board>& boards = Master<Data::M_unit_board>(state);
  const Table<Data::M_skill_active>& actives = Master<Data::M_skill_active>(state);
  const Table<Data::M_skill_passive>& passives = Master<Data::M_skill_passive>(state);
  const Table<Data::M_skill_type>& types = Master<Data::M_skill_type>(state);
  const Table<Data::M_arms_parameter>& armsParameters = Master<Data::M_arms_parameter>(state);
  const Table<Data::M_arms_equipment>& armsKinds = Master<Data::M_arms_equipment>(state);
  const Table<Data::M_arms_only_for_chara>& armsForCharas = Master<Data::M_arms_only_for_chara>(state);
  const Table<Data::M_arms_release_power>& armsPowers = Master<Data::M_arms_release_power>(state);
  const Table<Data::M_coopskill>& coops = Master<Data::M_coopskill>(state);
  const Table<Data::M_coopskill_combination>& combinations = Master<Data::M_coopskill_combination>(state);
  const Table<Data::M_special_coopskill>& specials = Master<Data::M_special_coopskill>(state);

  /// What both kinds of skills have.
  template <class Row>
  void Fill(Data::SkillCommon& skill, const Row& row, int32_t lv) const {
    const Data::M_skill_type& type = types.At(int64_t(row.mSkillType));
    skill.id = row.id;
    skill.name = row.name;
    skill.lv = lv;
    skill.category = type.category;
    skill.aiCategory = type.aiCategory;
    skill.iconId = type.iconId;
    skill.skillType = row.mSkillType;
    skill.targetKind = type.targetKind;
    skill.damageAttribute = type.damageAttribute;
    for (const auto* values : {&row.effectParams1, &row.effectParams2, &row.effectParams3, &row.effectParams4,
                               &row.effectParams5, &row.effectParams6}) {
      // The level is the list's size before the push plus one, so effectParams1 becomes level 1
      // and effectParams6 level 6.
      skill.levelEffects.push_back({int32_t(skill.levelEffects.size()) + 1, *values, type.description});
    }
    // A second pass, since GetDescription is handed the whole list, which is complete only now.
    for (Data::SkillLevelEffect& effect : skill.levelEffects) {
      effect.description = Data::SkillLevelLib::GetDescription(row.id, skill.levelEffects, effect.lv);
    }
  }
  Data::ActiveSkill MakeActive(int64_t id, int32_t lv) const {
    Data::ActiveSkill skill;
    const Data::M_skill_active& row = actives.At(id);
    Fill(skill, row, lv);
    skill.nameRuby = row.nameRuby;
    skill.attackRange = row.attackRange;
    skill.impactRange = row.impactRange;
    // Levels count from 1, the column from 0. Level 0 or one past the column's end makes at()
    // throw.
    skill.weight = row.weights.at(size_t(lv - 1));
    skill.attackTypes = row.attackTypes;
    skill.recast = row.recasts.at(size_t(lv - 1));
    skill.directId = row.directId;
    return skill;
  }

  /// To the level that the experience is enough for.
  void Grow(BattleUnit& unit, const Data::M_chara& chara, int32_t exp) const {
    // Experience is spent row by row, so the rows of a growth type must come in rising level. With
    // costs of 0, 100 and 200, an exp of 250 goes to 250, 150 and -50: the unit ends at level 2
    // with the gains of two rows. Rows of other growth types are passed over before anything is
    // subtracted.
    for (const Data::M_unit_lv& level : levels) {
      if (level.growthType != chara.growth_type || (exp -= level.exp) < 0) continue;
      unit.lv = level.lv;
      Raise(unit, {level.addHp, level.addPatk, level.addPdef, level.addMatk, level.addMdef, level.addAgi});
    }
  }

  /// Spheres raise a stat (1 to 6), the passive skill (7) or an active one that isn't the normal attack. Gives the
  /// skills' levels, the passive one's first.
  std::array<int32_t, 5> OpenSpheres(BattleUnit& unit, const Data::M_chara& chara,
                                     const std::vector<int32_t>& open) const {
    std::array<int32_t, 5> skillLevels = {1, 1, 1, 1, 1};
    for (const Data::M_unit_board& cell : boards) {
      if (cell.boardType != chara.board_type || !std::ranges::count(open, cell.no)) continue;
      if (cell.addType <= 6) *StatsOf(unit).at(size_t(cell.addType - 1)) += cell.addParam;
      if (cell.addType == 7) ++skillLevels[0];
      // Type 8 gives index 2, 9 gives 3 and 10 gives 4. Index 1, the normal attack, is out of
      // reach and stays at 1. Type 11 or more makes at() throw.
      if (cell.addType > 7) ++skillLevels.at(size_t(cell.addType - 6));
    }
    return skillLevels;
  }

  /// A combatant's stats are totals, so they move from the arms' rows to the unit. From what stays in the rows the
  /// client works out resistances and effects.
  void Wear(BattleUnit& unit, const Data::M_chara& chara, const Data::T_Arms& worn) const {
    const auto parameter = std::ranges::find_if(armsParameters, [&](const Data::M_arms_parameter& it) {
      return it.m_arms_equipment_id == worn.m_arms_equipment_id && it.rare == worn.rare && it.lv == worn.lv;
    });
    // Arms with no row for their rarity and level are left off: no stats and no entry on the unit.
    if (parameter == armsParameters.end()) return;
    auto data = std::make_shared<Data::ArmsData>();
    data->t_arms_id = worn.id;
    data->m_arms_equipment_id = worn.m_arms_equipment_id;
    data->equipment_type = worn.equipment_type;
    data->rare = worn.rare;
    data->lv = worn.lv;

    const auto move = [&](auto&... stats) { Raise(unit, {std::exchange(stats, 0)...}); };
    // The row is taken by value, so the zeros go into a copy and the master table keeps its
    // numbers for the next unit. The move comes before the copy is shared, or the bonus would be
    // in both the total and the row.
    const auto emptied = [&]<class Row>(Row row) {
      move(row.add_hp, row.add_patk, row.add_pdef, row.add_matk, row.add_mdef, row.add_agi);
      return std::make_shared<Row>(row);
    };
    Data::M_arms_parameter own = *parameter;
    move(own.hp, own.patk, own.pdef, own.matk, own.mdef, own.agi);
    data->m_arms_parameter = std::make_shared<Data::M_arms_parameter>(own);
    const auto* personal = armsForCharas.Find(armsKinds.At(worn.m_arms_equipment_id).m_arms_only_for_chara_id);
    if (personal && personal->m_chara_base_id == chara.base_id) data->m_arms_only_for_chara = emptied(*personal);
    for (const Data::M_arms_release_power& power : armsPowers) {
      // Powers add up: arms of rarity 4 get the rows released at 4 and at lower rarities, not just
      // the highest.
      if (power.m_arms_equipment_id != worn.m_arms_equipment_id || power.release_rare > worn.rare) continue;
      data->m_arms_release_power_array.push_back(emptied(power));
    }
    unit.SetArmsData(data->equipmentType(), data);
  }
};

BattleUnits::BattleUnits(const State& state) : m_Tables(std::make_shared<Tables>(Tables{state})) {}

int32_t BattleUnits::ExpOf(int64_t mUnitId, int32_t level) const {
  const Data::M_unit& base = m_Tables->units.At(mUnitId);
  const int32_t growth = m_Tables->charas.At(base.mCharaId).growth_type;
  int32_t exp = 0;
  // The reverse of Grow: costs of 0, 100 and 200 make 300 for level 3, and Grow spends those 300
  // down to exactly 0, which is still enough for level 3.
  for (const Data::M_unit_lv& row : m_Tables->levels) exp += row.growthType == growth && row.lv <= level ? row.exp : 0;
  return exp;
}

UnitPtr BattleUnits::Make(const Data::T_Unit& row, const std::vector<Data::T_Arms>& arms) const {
  const Tables& tables = *m_Tables;
  const Data::M_unit& base = tables.units.At(row.m_unit_id);
  const Data::M_chara& chara = tables.charas.At(base.mCharaId);
  auto unit = std::make_shared<BattleUnit>();
  unit->uniqueTag = unit->tUnitId = row.id;
  unit->uniqueCharaId = chara.base_id;
  unit->mCharaId = chara.id;
  unit->mUnitId = base.id;
  unit->name = chara.name;
  unit->className = chara.class_name;
  unit->rare = base.rare;
  unit->role = chara.role;
  unit->resist = chara.resist;
  unit->debuffResist = chara.debuff_resist;
  unit->class_change_flg = row.class_change_flg;
  unit->move = base.move;

  Raise(*unit, {base.hp, base.patk, base.pdef, base.matk, base.mdef, base.agi});
  tables.Grow(*unit, chara, row.exp);
  // Must run before the skills are made, as it gives their levels.
  const auto skillLevels = tables.OpenSpheres(*unit, chara, row.completed_board_nos);
  for (const std::string* id : {&row.t_arms_id_1, &row.t_arms_id_2, &row.t_arms_id_3}) {
    const auto worn = std::ranges::find(arms, *id, &Data::T_Arms::id);
    if (worn != arms.end()) tables.Wear(*unit, chara, *worn);
  }
  if (chara.auto_skill_id > 0) {
    tables.Fill(unit->passiveSkill, tables.passives.At(chara.auto_skill_id), skillLevels[0]);
  }
  // The first id of 0 or less ends the list, even if more follow. Skill i takes the level at i +
  // 1, after the passive one's, so a fifth command skill would make at() throw.
  for (size_t i = 0; i < chara.command_skill_ids.size() && chara.command_skill_ids[i] > 0; ++i) {
    unit->activeSkills.push_back(tables.MakeActive(chara.command_skill_ids[i], skillLevels.at(i + 1)));
  }
  return unit;
}

std::optional<Battle::PlayerUnitCoopSkill> BattleUnits::MakeCoopSkill(const BattleUnit& main,
                                                                      const BattleUnit& buddy) const {
  const Tables& tables = *m_Tables;
  const auto typeOf = [&](const BattleUnit& unit) { return tables.charas.At(unit.mCharaId).secret_command_type; };
  // Order counts here: a row for types 1 and 2 doesn't serve a main unit of type 2 with a buddy of
  // type 1.
  const auto pair = std::ranges::find_if(tables.combinations, [&](const Data::M_coopskill_combination& it) {
    return it.secret_command_type_1 == typeOf(main) && it.secret_command_type_2 == typeOf(buddy);
  });
  if (pair == tables.combinations.end()) return std::nullopt;
  const Data::M_coopskill& coop = tables.coops.At(pair->m_skill_coop_id);
  Battle::PlayerUnitCoopSkill made{.uniqueTag = main.uniqueTag,
                                   .coopSkill = tables.MakeActive(coop.m_skill_active_id, 1),
                                   .mainCharaId = main.mCharaId,
                                   .subCharaId = buddy.mCharaId};
  made.directId = made.coopSkill.directId;
  for (const Data::M_special_coopskill& special : tables.specials) {
    const std::pair ids(int64_t(special.m_chara_id_1), int64_t(special.m_chara_id_2));
    const bool isOther = ids == std::pair(buddy.mCharaId, main.mCharaId);
    if (!isOther && ids != std::pair(main.mCharaId, buddy.mCharaId)) continue;
    made.isSpecialCoopSkill = true;
    made.coopSkill.name = special.skillname;
    made.coopSkill.nameRuby = special.skillname_ruby;
    made.directId = special.direct_id;
    // Special rows match in either order, but the ids follow the row: for a row (A, B) with B as
    // the main unit they are swapped to A, B. uniqueTag still names the main unit.
    if (isOther) std::swap(made.mainCharaId, made.subCharaId);
    break;
  }
  return made;
}

}  // namespace LocalServer
