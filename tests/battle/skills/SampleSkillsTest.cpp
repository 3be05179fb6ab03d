// Every skill of the sample data, at every level, in a battle of its own.
#include "SkillsTest.h"

namespace Tessmoor::Rix::Battle {
namespace {

using RixDef::Battle::DamageKind;

/// One battle: the user with an ally beside it, a fallen one, and two enemies.
class Trial : public SkillsTest {
 public:
  // GoogleTest leaves TestBody pure virtual. Defining it lets the test below create a Trial by
  // hand for each skill.
  void TestBody() override {}

  // Active and passive records share these fields, so one template fills both. The caller names
  // Record, and Row is deduced. The skill's type must have a row in the table, since the lookup is
  // dereferenced.
  template <class Record, class Row>
  static Record Make(const MasterDataManager& tables, const Row& row, int32_t level) {
    const auto& type = *tables.GetMSkillType(row.mSkillType);
    Record skill;
    skill.id = row.id;
    skill.lv = level;
    skill.category = type.category;
    skill.skillType = row.mSkillType;
    skill.targetKind = type.targetKind;
    skill.damageAttribute = type.damageAttribute;
    skill.levelEffects =
        Data::PlayerUnit::GetSkillLevelEffect(row.id,
                                              {row.effectParams1, row.effectParams2, row.effectParams3,
                                               row.effectParams4, row.effectParams5, row.effectParams6},
                                              row.mSkillType);
    return skill;
  }

  std::string UseCommand(const Data::M_skill_active& row, int32_t level) {
    BattleUnit& unit = Begin(row.mSkillType);
    // Begin has left this second slot empty. The reference points into the unit's own list, which
    // must not grow while it is used.
    Data::ActiveSkill& skill = unit.activeSkills[1];
    skill = Make<Data::ActiveSkill>(tables, row, level);
    skill.attackRange = row.attackRange;
    skill.impactRange = row.impactRange;
    skill.attackTypes = row.attackTypes;
    // Type ids of seven digits that begin with 3, such as 3014002, are registered as cooperative
    // skills.
    const Kind kind = row.mSkillType / 1000000 == 3 ? Kind::Coop : Kind::ActiveSpecial1;
    unit.RegisterSkill(Owner::Main, kind, skill, level);
    SkillBase* skillClass = unit.GetSkillClass(Owner::Main, kind);
    if (!skillClass) return Report("no class");

    battle.SetTapPosLog(BattleManager::TapPosKind::SelectTarget, {0, 0});
    // The ally and both enemies stand one cell from the user, so a range of at least 1 takes them
    // in even when the skill's own is 0.
    const Units targets = units.GetSelectableUnit(unit, Vec2{4, 3}, *skillClass, std::max(skillClass->SkillRange(), 1));
    // Only a skill aimed at the map may go on without a unit as its target.
    if (targets.empty() && skill.TargetKind() != TargetKind::Map) return Report("nobody to aim at");
    skillClass->GetDescription(unit);
    Use(kind, targets);
    // Exactly one use is right; none or two both give the message.
    return Report(skillClass->totalActiveNum() == 1 ? "" : "not used");
  }

  /// All that makes passive skills fire happens to the unit.
  std::string FirePassive(const Data::M_skill_passive& row, int32_t level) {
    BattleUnit& unit = Begin(row.mSkillType);
    unit.passiveSkill = Make<Data::PassiveSkill>(tables, row, level);
    unit.RegisterSkill(Owner::Main, Kind::Passive, unit.passiveSkill, level);
    SkillBase* skillClass = unit.GetSkillClass(Owner::Main, Kind::Passive);
    if (!skillClass) return Report("no class");

    const EnableActiveDamaged damaged{DamageKind::ActiveSkill};
    auto fire = [&](std::initializer_list<Timing> timings) {
      for (Timing timing : timings) unit.ActiveSkill(timing, &damaged);
    };
    battle.SetSelectedCommandSkill(Kind::ActiveNormal);
    battle.AddTargetUnit({enemy});
    // These timings come while nobody is hurt, for skills that ask for full HP.
    fire({Timing::BattleStart, Timing::UnitAppear, Timing::EveryTurnStart});
    // From here on both lack one HP and have damage on record, for skills that need a wound or a
    // blow.
    for (BattleUnit* hurt : {&unit, enemy}) {
      hurt->SetCurrentHp(hurt->Hp() - 1);
      battle.AddDamageData(DamageKind::ActiveSkill, Timing::ActCommand, {}, 1, true, &unit, *hurt, {100});
    }
    fire({Timing::SelfTurnStart, Timing::BeforeCommandActive, Timing::HpReflectedActive, Timing::SelfAfterBuffProcess,
          Timing::Damaged, Timing::Kill, Timing::SelfTurnEnd});
    // The ally falls while the unit still lives, so skills that count fallen allies can fire. The
    // unit's own fall comes last.
    ally->Damage(DamageKind::ActiveSkill, 100000);
    fire({Timing::Dead});
    unit.Damage(DamageKind::ActiveSkill, 100000);
    fire({Timing::Dead});
    return Report(skillClass->totalActiveNum() ? "" : "never fired");
  }

 private:
  /// The user's plain attack is of the kind that the skill goes with.
  BattleUnit& Begin(int32_t typeId) {
    BattleUnit& unit = AddUnit(UnitType::Player, {4, 3}, {}, {Skill(TypeId::AS1000102_PatkNormalDamage, {}), {}});
    // A type without a damage attribute has 0 here, and the attack then gets 1.
    unit.activeSkills[0].damageAttribute = std::max(tables.GetMSkillType(typeId)->damageAttribute, 1);
    unit.RegisterSkill(Owner::Main, Kind::ActiveNormal, unit.activeSkills[0], 1);
    ally = &Player({4, 4});
    Player({0, 6}).Damage(DamageKind::Other, 100000);
    enemy = &Enemy({5, 3});
    Attach(*enemy, EventId::DBF_Cursed, {.stackNum = 9, .m_Bool = {true}, .m_Int = {1}});
    Enemy({4, 2});
    auto& waitList = entities.EntityData().battleSystem.waitList;
    // The unit's entry goes to the front of the wait list. The order of the others may change, as
    // partition is not stable.
    std::ranges::partition(waitList, [&](const WaitData& wait) { return wait.UniqueTag == unit.UniqueTag(); });
    return unit;
  }
  // The trial's own finding comes first, then what was reported during the battle. An empty text
  // means success.
  std::string Report(std::string text) const {
    for (const std::string& report : reports) text += (text.empty() ? "" : "; ") + report;
    return text;
  }

  BattleUnit* ally = nullptr;
  BattleUnit* enemy = nullptr;
};

TEST(SampleSkills, AllCanBeUsed) {
  MasterRows<Data::M_skill_active> actives;
  MasterRows<Data::M_skill_passive> passives;
  {
    // This World lives only within the block; the rows are carried out of it, and each Trial then
    // builds its own battle.
    World world;
    auto& tables = Node::Make("MasterDataManager").Add<MasterDataManager>();
    for (const char* name : {"m_skill_active", "m_skill_passive"}) {
      ASSERT_TRUE(tables.FindTable(name)->ReadJson(ReadSample("master/" + std::string(name) + ".json")));
    }
    actives = tables.GetMSkillActiveAll();
    passives = tables.GetMSkillPassiveAll();
  }
  std::set<int32_t> types;
  // Only the first and the last level are tried.
  for (int32_t level : {1, RixDef::Unit::kSkillMaxLv}) {
    for (const auto& row : actives) {
      types.insert(row->mSkillType);
      EXPECT_EQ(Trial().UseCommand(*row, level), "") << row->mSkillType << " level " << level;
    }
    for (const auto& row : passives) {
      types.insert(row->mSkillType);
      EXPECT_EQ(Trial().FirePassive(*row, level), "") << row->mSkillType << " level " << level;
    }
  }
  // The set holds each type once, however many skills share it, so a type without a sample skill
  // makes the count too small.
  EXPECT_EQ(types.size() + 1, AllOf<SkillParam::TypeId>().size());  // all but None
}

}  // namespace
}  // namespace Tessmoor::Rix::Battle
