// Battles in which everybody has skills of others, dealt at random: what goes wrong only between skills shows here.
#include "base/Random.h"
#include "localserver/BattleUnits.h"
#include "localserver/Master.h"
#include "tests/battle/QuickBattle.h"
#include "tests/core/GameData.h"

namespace Tessmoor::Rix::Battle {
namespace {

// Collects bodies, passive and active skills from the sample tables once per test, then deals new
// units from these decks.
class DealtSkillsTest : public GameDataTest {
 protected:
  static constexpr int kBattles = 60, kTurns = 25, kUnits = 6;

  void SetUp() override {
    GameDataTest::SetUp();
    for (const MasterTableBase* table : tables.Tables()) {
      state.tables[std::string(table->name)] = ReadSample("master/" + std::string(table->name) + ".json");
    }
    const LocalServer::BattleUnits builder(state);
    for (const Data::M_unit& row : LocalServer::Master<Data::M_unit>(state)) {
      if (row.rare != 3) continue;
      const UnitPtr unit = builder.Make({.id = "any", .m_unit_id = row.id, .exp = builder.ExpOf(row.id, 30)});
      // Deal fills the slots a body has, so bodies with fewer than the full number are left out.
      if (unit->activeSkills.size() < RixDef::Unit::kSkillMaxCount) continue;
      bodies.push_back(unit);
      AddTo(passives, unit->passiveSkill);
      for (const Data::ActiveSkill& skill : unit->activeSkills) AddTo(actives, skill);
    }
  }
  /// Most cards push units or raise them, as only these skills could bring two to one cell.
  template <class Skill>
  static void AddTo(std::vector<Skill>& deck, const Skill& skill) {
    const std::string name(Name(SkillParam::TypeId(skill.skillType)));
    const bool isStirring = name.find("ThrustAway") != name.npos || name.find("Revive") != name.npos;
    // Id 0 is left out. Among 80 plain skills, a single stirring one with its 80 copies gets half
    // of the draws.
    if (skill.id) deck.insert(deck.end(), isStirring ? 80 : 1, skill);
  }
  template <class T>
  static const T& Draw(const std::vector<T>& deck) {
    // The deck must not be empty, or the upper bound would be -1.
    return deck[size_t(Random::Range(0, int(deck.size()) - 1))];
  }

  /// Somebody who falls soon and whose skills are always ready.
  UnitPtr Deal(const std::string& tag) const {
    auto unit = std::make_shared<BattleUnit>();
    // Only the data fields are copied, so a body can be drawn twice and each unit still has battle
    // state of its own.
    static_cast<Data::UnitFields&>(*unit) = *Draw(bodies);
    unit->uniqueTag = unit->tUnitId = tag;
    unit->hp /= 2;
    unit->passiveSkill = Draw(passives);
    // Slot 0 keeps the body's own skill; the others get dealt ones without recast.
    for (size_t slot = 1; slot < unit->activeSkills.size(); ++slot) {
      unit->activeSkills[slot] = Draw(actives);
      unit->activeSkills[slot].recast = 0;
    }
    return unit;
  }
  BattleInitData DealBattle() const {
    BattleInitData data;
    data.mapSize = {8, 6};
    // Rows 0 to 5 hold the six units of a side, which fills a column of this map.
    for (int i = 0; i < kUnits; ++i) {
      const std::string player = "P" + std::to_string(i), enemy = "E" + std::to_string(i);
      data.playerUnits.push_back(Deal(player));
      data.playerUnitParams.push_back({player, i, false});
      data.playerAppearances.push_back({player, {6, float(i)}});
      data.enemyUnits.push_back(Deal(enemy));
      data.enemyUnitParams.push_back({.uniqueTag = enemy, .aiPersonality = 1});
      data.enemyAppearances.push_back({.enemyId = enemy, .pos = {1, float(i)}});
    }
    data.Init();
    return data;
  }

  LocalServer::State state;
  std::vector<UnitPtr> bodies;
  std::vector<Data::PassiveSkill> passives;
  std::vector<Data::ActiveSkill> actives;
};

TEST_F(DealtSkillsTest, TheLivingStandOnDifferentCells) {
  for (int seed = 1; seed <= kBattles; ++seed) {
    // Seeded before the deal, so the number in a failure's message is enough to get the same
    // battle again.
    Random::Seed(uint32_t(seed));
    QuickBattle battle(DealBattle());
    const BattleManagers& managers = battle.Managers();
    for (BattleUnit* unit : managers.units.GetAllUnits()) unit->AddSecretGaugeDirectRate(100);
    // TakeTurn returns false when the battle is decided, so that last turn isn't checked, nor are
    // turns after it.
    for (int turn = 1; turn <= kTurns && battle.TakeTurn(); ++turn) {
      std::map<std::pair<float, float>, std::string> cells;
      for (const BattleUnit* unit : managers.units.GetAliveAllUnits()) {
        const Vec2 pos = managers.field.GetUnitPos(*unit);
        // emplace keeps an entry that is already there, so on a clash `other` is the unit found
        // first.
        const auto [other, isFree] = cells.emplace(std::pair(pos.x, pos.y), unit->UniqueTag());
        EXPECT_TRUE(isFree) << other->second << " and " << unit->UniqueTag() << ", battle " << seed << ", turn "
                            << turn;
      }
    }
  }
}

}  // namespace
}  // namespace Tessmoor::Rix::Battle
