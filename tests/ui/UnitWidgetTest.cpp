// The icons of units and arms, and the dialog with all that a unit is.
#include "battle/model/BattleEntityManager.h"
#include "battle/model/BattleUnit.h"
#include "tests/ui/Widgets.h"
#include "ui/ArmsListNode.h"
#include "ui/ResistWindow.h"
#include "ui/SkillDisp.h"
#include "ui/UnitDetailModal.h"
#include "ui/UnitDetailModalContent.h"
#include "ui/UnitListNode.h"

namespace Tessmoor::Rix {
namespace {

using namespace Common::UI;

class UnitWidgetTest : public WidgetTest {
 protected:
  static constexpr auto kUnitNode = "Prefabs/Common/UI/Node/UnitListNode";
  static constexpr auto kArmsNode = "Prefabs/Common/UI/Node/ArmsListNode";
  // The path must lead to an existing Image, as the result of Find is used unchecked. It tells
  // whether the image is enabled, not whether its node is active.
  static bool Seen(const Component& node, const std::string& path) { return node.Find<Image>(path)->IsEnabled(); }
};

TEST_F(UnitWidgetTest, AUnitsIconShowsWhatItIsAskedFor) {
  const char* kIcon = "UnitListNodeUnitIconMask/UnitListNodeUnitIconImage";
  std::vector<UnitListNode*> nodes;
  for (size_t i = 0; i < 5; ++i) {
    UnitListNode& node = Make<UnitListNode>(kUnitNode, {-300 + 110 * static_cast<float>(i), 120});
    node.Init();
    // The setters only say what the node is about and return it for chaining; Display comes last
    // and names the parts to show.
    node.SetMCharaId(Unit(i)->mCharaId).Display(UnitListNode::All);
    nodes.push_back(&node);
  }
  // Emptied before its picture has come.
  nodes[4]->Display(UnitListNode::None);
  // Once the icon of node 3 is there, the extra 0.3 leave room for a late picture of node 4, which
  // was emptied and must stay so.
  ASSERT_TRUE(Load([&] { return Seen(*nodes[3], kIcon); }));
  Wait(0.3);
  // With a chara id alone there is no owned unit behind the icon, so the level reads 1.
  EXPECT_EQ(TextAt(*nodes[0], "UnitListNodeLvText"), "Lv<size=16>1</size>");
  EXPECT_TRUE(Seen(*nodes[0], "UnitListNodeRoleImage") && Seen(*nodes[0], "UnitListNodeRareImage"));
  EXPECT_EQ(nodes[0]->Find<Image>("UnitListNodeRareImage")->sprite->name, "rare_3_0");
  for (const char* part : {kIcon, "UnitListNodeRoleImage", "UnitListNodeRareImage"})
    EXPECT_FALSE(Seen(*nodes[4], part));

  int taps = 0;
  nodes[0]->SetOnClickEvent([&] { ++taps; });
  Input::Tap(nodes[0]->GetNode());
  nodes[0]->SetInteractable(false);
  Input::Tap(nodes[0]->GetNode());
  // The second tap came after SetInteractable(false) and is not counted.
  EXPECT_EQ(taps, 1);
  const auto own = Unit(1);
  // The same node passes from a chara id to an owned unit. Sorted by power it shows that value
  // instead of the rarity, and the level is now the unit's own.
  nodes[1]->SetTUnitId(own->tUnitId).SetSortType(SortFilterUtility::SortType::Power).Display(UnitListNode::All);
  EXPECT_FALSE(Seen(*nodes[1], "UnitListNodeRareImage"));
  EXPECT_EQ(TextAt(*nodes[1], "UnitListNodeParameterText"), "戦力:" + std::to_string(own->GetMainPower()));
  EXPECT_EQ(TextAt(*nodes[1], "UnitListNodeLvText"), "Lv<size=16>" + std::to_string(own->lv) + "</size>");

  // Each node tries one thing: 1 is locked, 2 selected, 3 sorted by Patk, 4 waits for its picture,
  // and 5 gets no arms at all, just a notice.
  for (int i = 0; i < 6; ++i) {
    ArmsListNode& node = Make<ArmsListNode>(kArmsNode, {-300 + 110 * static_cast<float>(i), -20});
    node.Init();
    const auto own = DataManager::Instance()->GetArmsData("a" + std::to_string(i + 1));
    // The lock is set on the record itself before Display. The node is given only ids and finds
    // the record through them.
    own->is_lock = i == 1;
    if (i < 5) node.SetMArmsEquipmentId(own->m_arms_equipment_id).SetTArmsId(own->t_arms_id);
    if (i == 3) node.SetSortType(SortFilterUtility::SortType::Patk);
    node.SetNoticeText("外す").Display(i < 5 ? 235 : 5);
    if (i == 2) node.SelectNode();
    EXPECT_EQ(node.playSelectAnimation(), i == 2);
    EXPECT_EQ(Seen(node, "ArmsListNodeLockIcon"), i == 1);
    if (i == 3) EXPECT_EQ(TextAt(node, "ArmsListNodeParameterText"), "物攻:" + std::to_string(own->AddPatk()));
    if (i == 4) EXPECT_TRUE(Load([&] { return Seen(node, "ArmsListNodeArmsIconImage"); }));
    if (i == 5) EXPECT_FALSE(Seen(node, "ArmsListNodeArmsIconImage"));
  }
  Wait(0.5);
  Shot("icons");
}

TEST_F(UnitWidgetTest, TheDialogTellsAllOfAUnit) {
  UnitDetailModal& dialog = *ModalManager::Instance()->UnitDetailModal();
  const auto unit = Unit(0), buddy = Unit(1);
  // Taken before the dialog opens, as the dialog shows this value with the buddy's share added and
  // must not write the sum back.
  const int patk = unit->TotalPatk();
  // Started without waiting, since the next check looks at the dialog before it is ready:
  // IsShowDetail holds from the start, IsShowedDetail only when all is up.
  header->Start(dialog.Show(unit, buddy));
  EXPECT_TRUE(dialog.IsShowDetail()) << "while the picture loads";
  ASSERT_TRUE(Load([&] { return dialog.IsShowedDetail(); }));
  Wait(0.5);
  Shot("unitdetail");
  const Component& content = *dialog.ModalObject()->GetNode().GetBelow<UnitDetailModalContent>();
  EXPECT_EQ(TextAt(content, "StatusTable/UnitStatusTable/Status/Patk"), std::to_string(patk + buddy->addPatk()));
  // The buddy adds to Patk, but the move shown is that of the unit alone.
  EXPECT_EQ(TextAt(content, "StatusTable/UnitStatusTable/Status/Move"), std::to_string(unit->TotalMove()));
  EXPECT_EQ(unit->TotalPatk(), patk) << "the unit itself stays as it is";
  EXPECT_FALSE(content.Find("Buttons/UnitDetailModalUnitPowerUpBtn")->IsActive()) << "not on this screen";

  // Lists the shown skills in the order of the tree. A name stands in one of two places, depending
  // on whether it has ruby, and the buddy's icon marks skills that come from the buddy.
  const auto skills = [&] {
    std::string names;
    for (const SkillDisp* skill : content.GetNode().GetAllBelow<SkillDisp>()) {
      names += skill->Find("Header/BuddyIcon")->IsActive() ? "buddy's " : "";
      const bool hasRuby = skill->Find("Header/Text/WithRuby")->IsActive();
      names += TextAt(*skill, hasRuby ? "Header/Text/WithRuby/Name" : "Header/Text/Default/Name") + ", ";
    }
    return names;
  };
  // The order expected is the unit's passive skill, the buddy's, the active skills 1 to 3 without
  // number 0, and a joint skill if this pair has one.
  std::string own = unit->passiveSkill.name + ", buddy's " + buddy->passiveSkill.name + ", ";
  for (size_t i = 1; i < 4; ++i) own += unit->activeSkills[i].name + ", ";
  const auto coop = unit->GetCombinationActiveSkill(buddy.get());
  EXPECT_EQ(skills(), own + (coop ? coop->name + ", " : ""));

  const CommonButton& resist = *content.Find<CommonButton>("Buttons/UnitDetailModalResistBtn");
  Tap(resist.GetNode());
  // A click during the fade must be ignored. If it counted, the window would close again and the
  // button would show its other text.
  resist.button()->Click();  // while it fades in
  EXPECT_EQ(resist.text(), UnitDetailModalContent::kResitBtnOnText);
  Wait(0.5);
  Shot("unitdetail_resist");

  // The next one, without a buddy.
  ASSERT_TRUE(Run(dialog.Show(buddy)));
  // A new unit resets the dialog: the resistances were open and are closed again.
  EXPECT_EQ(resist.text(), UnitDetailModalContent::kResitBtnOffText);
  // The four are one passive and three active skills; without a buddy there is neither a second
  // passive nor a joint one.
  EXPECT_EQ(content.GetNode().GetAllBelow<SkillDisp>().size(), 4);
  Wait(1);
  Tap(*dialog.ModalObject()->Find("UnitDetailModalMiniCloseButton"));
  Wait(0.3);
  EXPECT_FALSE(dialog.IsShowDetail());
  // The dialog is closed by now but still knows the unit it showed last. The new scene gets that
  // unit's id through the temporary save data.
  ASSERT_TRUE(Run(dialog.ShowDetail()));
  EXPECT_EQ(TransitionSceneManager::Instance()->NowScene(), SCENE::UnitDetail);
  EXPECT_EQ(SaveDataManager::Instance()->TmpLoad<std::string>("UNIT_DETAIL_SELECT_ID"), buddy->tUnitId);
}

TEST_F(UnitWidgetTest, ResistancesAddUp) {
  ResistWindow& window = Make<ResistWindow>("Prefabs/Common/UI/Parts/ResistWindow");
  Data::PlayerUnit unit;
  // Entries are parted by $, name and value by a comma. The value is the share that still gets
  // through, so 80 for Fire means a resistance of 20.
  unit.resist = "Fire,80$Dark,150";
  unit.debuffResist = "Poison,100$Stun,40";
  unit.armsData1 = std::make_shared<Data::ArmsData>();
  unit.armsData1->addElementResist1 = 10;
  unit.armsData1->addElementResist2 = 20;
  // The third arms are a copy of the first, so their bonuses count twice, and the second slot
  // stays empty and has to be passed over.
  unit.armsData3 = std::make_shared<Data::ArmsData>(*unit.armsData1);
  window.RelfectResist(unit);
  // Adds " red" to the text if it has the colour for negative values, so one string checks both.
  const auto value = [&](const char* list, int row) {
    const Node& node = *window.Find(list)->ChildAt(row);
    const bool isRed = node.Find<Text>("Resist")->color.Get() == ResistNode::kMinusResistColor;
    return node.Find<Text>("Resist")->GetText() + (isRed ? " red" : "");
  };
  // 100 - 80 gives 20, and the two arms add 10 each. The next row has no entry of its own and gets
  // its 40 from 20 + 20.
  EXPECT_EQ(value("ElementAttribute/List", 0), "+40%");
  EXPECT_EQ(value("ElementAttribute/List", 1), "+40%");
  EXPECT_EQ(value("ElementAttribute/List", 2), "+0%");
  // 100 - 150 is below zero, so the sign and the colour change. For Stun below it is 100 - 40 =
  // 60.
  EXPECT_EQ(value("ElementAttribute/List", 5), "-50% red");
  EXPECT_EQ(value("DebuffCategory/List", 3), "+60%");
}

TEST_F(UnitWidgetTest, ASkillTellsItsReach) {
  SkillDisp& disp = Make<SkillDisp>("Prefabs/Common/UI/Parts/SkillDisp");
  using Battle::TargetKind;
  using RixDef::Skill::Kind;
  Data::ActiveSkill skill;
  skill.name = "夕焼け断ち";
  skill.attackRange = 3;
  skill.impactRange = 2;
  skill.recast = 5;
  skill.attackTypes = std::vector{1, 7};
  // The three signs are recast, attack range and impact range. Recast 5 appears only for the two
  // special kinds, range 3 gives way to a sign for targets such as EnemyAll and Map, and EnemyArea
  // alone shows the impact range of 2.
  const std::tuple<TargetKind, Kind, const char*> cases[] = {
      {TargetKind::EnemyAll, Kind::ActiveSpecial1, "5 ー 全"}, {TargetKind::Map, Kind::ActiveSpecial2, "5 全 1"},
      {TargetKind::Self, Kind::ActiveSecret, "ー 3 自"},       {TargetKind::EnemyHorizon, Kind::Coop, "ー 3 横"},
      {TargetKind::AllyMemberSingle, Kind::Coop, "ー 3 1"},    {TargetKind::AllyMemberAll, Kind::Coop, "ー ー 全"},
      {TargetKind::EnemyArea, Kind::ActiveNormal, "ー 3 2"}};
  for (const auto& [target, kind, text] : cases) {
    skill.targetKind = int(target);
    disp.ReflectActiveSkill(kind, &skill, 2, "");
    EXPECT_EQ(TextAt(disp, "SkillParam/CT/Value") + " " + TextAt(disp, "SkillParam/AttackRange/Value") + " " +
                  TextAt(disp, "SkillParam/ImapctRange/Value"),
              text);
    // One display serves all the cases, so icons of the round before must be gone. The two attack
    // types together make a single icon.
    EXPECT_EQ(disp.Find("AttributeIconList")->ChildCount(), 1);
  }
  EXPECT_FALSE(disp.Find("Header/KindIcon")->IsActive());
  // A passive kind is refused here, and so is a missing skill; both throw instead of leaving a
  // half-filled display.
  EXPECT_ANY_THROW(disp.ReflectActiveSkill(Kind::Passive, &skill, 1, ""));
  EXPECT_ANY_THROW(disp.ReflectActiveSkill(Kind::Coop, nullptr, 1, ""));
}

TEST_F(UnitWidgetTest, TheDialogKnowsCombatants) {
  // The manager is added for its presence in the tree; the test never calls it.
  Battle::BattleEntityManager& entities = Node::Make("BattleEntityManager").Add<Battle::BattleEntityManager>();
  (void)entities;
  Battle::BattleUnit enemy;
  const auto unit = Unit(2);
  // Only the fields that both kinds of unit share are copied. This comes before Init, which makes
  // an enemy of them.
  static_cast<Data::UnitFields&>(enemy) = *unit;
  enemy.uniqueTag = "E1";
  ASSERT_TRUE(enemy.Init(Battle::UnitType::Enemy, {1, 1}, false));
  enemy.SetCurrentHp(enemy.Hp() / 4);
  UnitDetailModal& dialog = *ModalManager::Instance()->UnitDetailModal();
  header->Start(dialog.Show(enemy, nullptr));
  ASSERT_TRUE(Load([&] { return dialog.IsShowedDetail(); }));
  Wait(0.5);
  Shot("unitdetail_enemy");
  // A quarter of the health should leave a quarter of the bar's 160, that is 40. The tolerance of
  // 1 covers the whole-number division of the health.
  EXPECT_NEAR(dialog.ModalObject()->GetNode().FindDeep("Main")->Size().x, 160 / 4, 1);
}

}  // namespace
}  // namespace Tessmoor::Rix
