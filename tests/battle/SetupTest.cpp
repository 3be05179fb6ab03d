// How a battle is built from the server's record and the sample data, and how an interrupted one goes on.
#include "BattleTest.h"
#include "battle/events/ArmsBase.h"
#include "battle/events/StatusDebuffs.h"
#include "battle/flow/BattleStoryManager.h"
#include "tests/core/GameData.h"
#include "tests/net/Client.h"

namespace Tessmoor::Rix::Battle {
namespace {

using RixDef::Skill::Kind;
using SkillParam::Owner;

// A battle on the real master tables, built from a packed record as the server's would be.
// StartBattle comes first, then SetUnitList. Calling StartBattle again plays the part of a new
// start of the program, since the managers are new and only what was saved can come back.
class SetupTest : public ClientTest {
 protected:
  // An ASSERT in here leaves this function only, not the test that called it. If a table can't be
  // read, managers isn't set anew by this call.
  void StartBattle() {
    StartClient();
    auto& tables = Node::Make("MasterDataManager").Add<MasterDataManager>();
    for (MasterTableBase* table : tables.Tables()) {
      ASSERT_TRUE(table->ReadJson(ReadSample("master/" + std::string(table->name) + ".json"))) << table->name;
    }
    // The new managers are complete before the old ones are destroyed, because the assignment lets
    // go of the old set last.
    managers = std::make_unique<BattleManagers>();
    // The size is the same as mapSize in Record, so that the field and the units' record agree.
    managers->field.Start(managers->field.MapInit({10, 7}, {}));
  }

  /// A character of the sample data with sample arms.
  static UnitPtr Make(std::string tag, int32_t unitId) {
    Data::PlayerUnit player;
    player.SetupData(std::make_shared<Data::T_Unit>(Data::T_Unit{.id = "u" + tag, .m_unit_id = unitId}));
    player.UpdateItem();
    auto unit = std::make_shared<BattleUnit>();
    // Only the part that both kinds of unit share is assigned. What BattleUnit adds of its own
    // stays as constructed, and the tag and passive skill are set afterwards so that the
    // assignment can't overwrite them.
    static_cast<Data::UnitFields&>(*unit) = player;
    unit->uniqueTag = tag;
    unit->passiveSkill.skillType = 2000201;
    unit->passiveSkill.levelEffects = {{1, {10}, ""}};
    return unit;
  }
  /// As the server sends it each time.
  static std::string Record() {
    // Packing and unpacking gives new units on each call, so damage or events from an earlier
    // battle can't leak into the next one.
    BattleInitData data;
    data.mapSize = {10, 7};
    data.playerUnits = {Make("A", 10003), Make("B", 20003), Make("buddy", 30003)};
    data.playerUnits[0]->armsData1 =
        Data::ArmsData::Make({.id = "a", .m_arms_equipment_id = 1001, .equipment_type = 1, .rare = 1, .lv = 1});
    auto parameter = std::make_shared<Data::M_arms_parameter>();
    parameter->m_arms_effect_id_1 = 11;  // a tenth more fire damage
    data.playerUnits[0]->armsData1->m_arms_parameter = parameter;
    // A and the buddy both have the number 1, and A is the one that gets a sub unit. B with its 2
    // has none and keeps its own five skills.
    data.playerUnitParams = {{"A", 1, false}, {"B", 2, false}, {"buddy", 1, true}};
    data.playerUnitCoopSkill = {{.uniqueTag = "A", .coopSkill = data.playerUnits[0]->activeSkills[3]}};
    data.enemyUnits = {Make("Y", 40001), Make("X", 50001)};
    // X comes before Y here, but after it in enemyUnits. Matching by index instead of by tag would
    // swap the two, which UnitsAreBuiltInTheirOrder would notice.
    data.enemyUnitParams = {{.uniqueTag = "X", .aiPersonality = 2, .isBoss = true},
                            {.uniqueTag = "Y", .aiPersonality = 3}};
    return Pack(data);
  }
  // The change is made before Init, so that Init already works on the altered record. The record
  // stays in the fixture because its units are the ones that fight and tests look into it later.
  // False means that the units don't fit a loaded battle.
  bool SetUnitList(const std::function<void(BattleInitData&)>& change = nullptr) {
    record = *Unpack<BattleInitData>(Record());
    if (change) change(record);
    record.Init();
    return managers->units.SetUnitList(record);
  }

  // Loads the snapshot but builds no units. SetUnitList has to follow, and it then takes up the
  // saved state.
  void Restart() {
    StartBattle();
    managers->entities.Load();
  }

  std::unique_ptr<BattleManagers> managers;
  BattleInitData record;
};

// Each case spoils one thing in an otherwise good record. The throw may come from Init or from
// SetUnitList, as both run inside the helper. The last width, 1e30, is a valid float but far
// beyond the range of an integer.
TEST_F(SetupTest, ARecordThatNoBattleCanBeginWithIsRefused) {
  StartBattle();
  EXPECT_ANY_THROW(SetUnitList([](BattleInitData& data) { data.playerUnits[0] = nullptr; }));
  EXPECT_ANY_THROW(SetUnitList([](BattleInitData& data) { data.enemyUnits[0] = nullptr; }));
  EXPECT_ANY_THROW(SetUnitList([](BattleInitData& data) { data.suppoterUnit = std::make_shared<SuppoterUnit>(); }));
  EXPECT_ANY_THROW(SetUnitList([](BattleInitData& data) { data.mapSize = {1e30f, 5}; }));
}

TEST_F(SetupTest, UnitsAreBuiltInTheirOrder) {
  StartBattle();
  ASSERT_TRUE(SetUnitList());
  // Players come before enemies, each side in the order of its list. The buddy is missing from the
  // string because it is no unit on the field but a part of A.
  std::string order;
  for (BattleUnit* unit : managers->units.GetAllUnits()) order += unit->UniqueTag();
  EXPECT_EQ(order, "ABYX");

  BattleUnit& a = *managers->units.GetUnit("A");
  // The sub unit's share is added to the maximum, and the battle begins with HP filled up to that
  // sum.
  EXPECT_EQ(a.Hp(), a.hp + managers->units.GetSubUnit("A")->addHp());
  EXPECT_EQ(a.CurrentHp(), a.Hp());
  EXPECT_EQ(a.CountSkillDic(), 7);  // its own five, the buddy's and the pair's
  EXPECT_EQ(a.GetSkillClass(Owner::Main, Kind::Coop)->skillLv, 2);
  ASSERT_EQ(a.GetArmsAttributeDamageUp().size(), 1);
  EXPECT_EQ(a.GetArmsAttributeDamageUp()[0]->GetDamageUp(), 10);
  EXPECT_EQ(managers->units.GetUnit("B")->CountSkillDic(), 5);

  // Parameters go by tag.
  EXPECT_TRUE(managers->units.GetUnit("X")->isBoss);
  EXPECT_EQ(managers->units.GetUnit("X")->personality, BattleNpcParam::Personality::Fearful);
  EXPECT_EQ(managers->units.GetUnit("Y")->personality, BattleNpcParam::Personality::Careful);
  EXPECT_EQ(managers->units.GetUnit("X")->controlType(), ControlType::Npc);
}

// The first half changes a bit of everything that must survive: HP, a fired passive skill,
// position, wait, log and an event linked to another unit. The second half builds the battle again
// from the same record and expects the very same entity data.
TEST_F(SetupTest, AnInterruptedBattleGoesOn) {
  StartBattle();
  Data::MClanCircleLv attackUp;
  attackUp.m_clan_circle_id = 5;
  attackUp.add_value = 100;
  managers->battle.AddClanCircleData(UnitType::Player, {attackUp});
  ASSERT_TRUE(SetUnitList());
  {
    BattleUnit& a = *managers->units.GetUnit("A");
    a.SetUnitState(UnitState::Alive);
    a.Damage(RixDef::Battle::DamageKind::Other, 100);
    a.ActiveSkill(Timing::UnitAppear);
    managers->field.UpdateUnitPos({2, 3}, "A");
    managers->battle.AddWaitData("A", 100);
    managers->battle.TurnStartLog();
    ReserveEventData curse{.id = EventId::DBF_Cursed,
                           .eventParam = DBF_Cursed::Param::Create(3, true, 2),
                           .linkedUnit = managers->units.GetUnit("X")};
    a.AttachEventForce(std::make_shared<ReserveEventData>(curse), nullptr, 100);
    managers->battle.RegisterEventLog();
  }
  managers->entities.Save();
  // Text is compared, so a value added twice, or lost, shows up wherever in the data it is.
  const std::string before = ToJson(managers->entities.EntityData());

  StartBattle();
  // The order counts: the data is loaded and linked to the battle before the units are built, as
  // SetUnitList decides by it whether to start afresh or go on.
  managers->entities.Load();
  managers->battle.LinkEntitySystem();
  ASSERT_TRUE(managers->entities.IsLoaded());
  EXPECT_EQ(managers->battle.getEventLog().size(), 4);
  ASSERT_TRUE(SetUnitList());
  // Nothing is added twice: shares of buddies, facilities, passive skills, arms and events.
  EXPECT_EQ(ToJson(managers->entities.EntityData()), before);
  BattleUnit& a = *managers->units.GetUnit("A");
  EXPECT_EQ(a.Move(), 2);
  // The link must lead to the X of the new managers. The X it was made with belonged to the old
  // record.
  EXPECT_EQ(a.GetEvent(EventId::DBF_Cursed)->LinkedUnit(), managers->units.GetUnit("X"));
  EXPECT_EQ(managers->battle.ActiveUnit(), &a);

  // A unit that the saved battle doesn't know.
  managers->entities.EntityData().UnitList.pop_back();
  managers->units.Init();
  // The saved list is now one unit short while the record still has all four, so the building is
  // refused with false instead of a throw.
  EXPECT_FALSE(SetUnitList());

  BattleEntityManager::Clear();
  managers->entities.Load();
  EXPECT_FALSE(managers->entities.IsLoaded());
  // Clear takes away the snapshot, but the entry with the version of the program stays.
  EXPECT_TRUE(SaveDataManager::Instance()->ExistBinaryCache(SaveKeys::KEY_BINARY_CACHE_BATTLE_APP_VERSION));
}

TEST_F(SetupTest, AnEnemyWithoutParametersIsAPlainOne) {
  StartBattle();
  // The last parameters are those of Y, which is the first enemy in the list. It is still built
  // and led by the computer, only without a personality.
  ASSERT_TRUE(SetUnitList([](BattleInitData& data) { data.enemyUnitParams.pop_back(); }));
  const BattleUnit& y = *managers->units.GetUnit(UnitType::Enemy, record.enemyUnits[0]->tUnitId);
  EXPECT_EQ(y.UniqueTag(), "Y");
  EXPECT_EQ(y.personality, BattleNpcParam::Personality::None);
  EXPECT_EQ(y.controlType(), ControlType::Npc);
  EXPECT_EQ(y.CurrentHp(), y.hp);
}

TEST_F(SetupTest, TwoEffectsOfOneTypeKeepTheirRows) {
  // Must run after each start, because StartBattle reads the sample tables again and so undoes the
  // replaced m_arms_effect. Rows 11 and 12 share the type 4097 and differ only in param.
  auto damageUps = [this] {
    EXPECT_TRUE(
        MasterDataManager::Instance()
            ->FindTable("m_arms_effect")
            ->ReadJson(R"([{"id":11,"effect_type":4097,"param":10}, {"id":12,"effect_type":4097,"param":25}])"));
    EXPECT_TRUE(SetUnitList([](BattleInitData& data) {
      auto& parameter = data.playerUnits[0]->armsData1->m_arms_parameter;
      auto both = std::make_shared<Data::M_arms_parameter>(*parameter);
      both->m_arms_effect_id_2 = 12;
      parameter = both;
    }));
    std::vector<int32_t> ups;
    for (auto* arms : managers->units.GetUnit("A")->GetArmsAttributeDamageUp()) ups.push_back(arms->GetDamageUp());
    return ups;
  };
  StartBattle();
  EXPECT_THAT(damageUps(), testing::ElementsAre(10, 25));
  managers->entities.Save();
  Restart();
  ASSERT_TRUE(managers->entities.IsLoaded());
  // After loading, each effect must find its own row again. Going by the type alone would give the
  // same number twice.
  EXPECT_THAT(damageUps(), testing::ElementsAre(10, 25));
}

TEST_F(SetupTest, ASaveThatTheDiskRefusesLeavesTheLastSnapshotThere) {
  StartBattle();
  ASSERT_TRUE(SetUnitList());
  managers->battle.TurnCountUp();
  managers->entities.Save();
  // Throws at whatever access, so nothing can be written or read while it is set. SetTrouble gets
  // the address of this local, which is why it is taken back before the test ends.
  const Files::Trouble full = [](const std::string&, Files::Access) { throw std::runtime_error("no room"); };
  Files::SetTrouble(&full);
  managers->battle.TurnCountUp();
  managers->entities.Save();
  managers->entities.Load();
  // The disk can't be read either at this point, so the 2 comes from memory. After the restart
  // only the file is left, and that was last written at turn 1.
  EXPECT_EQ(managers->battle.nowTurnNum(), 2) << "it counts as long as the program runs";
  Files::SetTrouble(nullptr);
  Restart();
  EXPECT_TRUE(managers->entities.IsLoaded());
  EXPECT_EQ(managers->battle.nowTurnNum(), 1);
}

TEST_F(SetupTest, ASnapshotThatCantBeReadIsDeleted) {
  StartBattle();
  SaveDataManager& store = *SaveDataManager::Instance();
  store.BinaryCacheSave(SaveKeys::KEY_BINARY_CACHE_BATTLE_ENTITY_DATA, std::string("no snapshot"));
  // Bytes of another kind don't make Load throw. It drops the entry, so the next start doesn't
  // meet it again.
  managers->entities.Load();
  EXPECT_FALSE(managers->entities.IsLoaded());
  EXPECT_FALSE(store.ExistBinaryCache(SaveKeys::KEY_BINARY_CACHE_BATTLE_ENTITY_DATA));
}

TEST_F(SetupTest, StoriesThatWereReadStayRead) {
  auto nextStory = [this] {
    EXPECT_TRUE(SetUnitList());
    const BattleUnit &a = *managers->units.GetUnit("A"), &x = *managers->units.GetUnit("X");
    // Two stories with the same trigger and the same pair, so only the ids already read decide
    // which is next. SetUnitList has just replaced the record, so the two aren't piled up by the
    // second call.
    for (int64_t id : {7, 8}) {
      record.battleStory.push_back({.id = id,
                                    .storyTrigger = 1,
                                    .actorBaseCharaId = int32_t(a.baseId()),
                                    .targetBaseCharaId = int32_t(x.baseId())});
    }
    auto& stories = Node::Make("BattleStoryManager").Add<BattleStoryManager>();
    stories.SetBattleData(record);
    // A new story manager is made on each call, so what it knows as read after the restart comes
    // from the snapshot. The first run takes 7, and the second passes over it and takes 8.
    stories.AddAlreadyReadStoryId(
        stories.GetBattleData(a, x, BattleStoryManager::GetBattleStoryDataType::Remove).value().id);
    return stories.GetAlreadyReadStoryId();
  };
  StartBattle();
  EXPECT_THAT(nextStory(), testing::ElementsAre(7));
  managers->entities.Save();
  Restart();
  EXPECT_THAT(nextStory(), testing::ElementsAre(7, 8));
}

}  // namespace
}  // namespace Tessmoor::Rix::Battle
