// The other menu and the screens that it leads to.
#include "core/definitions/RixDef.h"
#include "engine/platform/Device.h"
#include "engine/scene/SceneReader.h"
#include "shell/MenuFixture.h"
#include "shell/menus/ContactObject.h"
#include "shell/menus/HelpRecords.h"
#include "shell/menus/SettingMenuObject.h"
#include "shell/menus/SnapSlider.h"
#include "storage/GameSettingManager.h"
#include "storage/NotificationManager.h"

namespace Tessmoor::Rix {
namespace {

class MenuTest : public MenuFixture {
 protected:
  // Stores the flag directly, so that a test can open a screen as if from the title without
  // passing through it.
  void FromTitle(bool value) { SaveDataManager::Instance()->BinarySave(SaveKeys::KEY_BINARY_FROM_TITLE_FLG, value); }
  bool HasMenuButton() { return At("CommonHeaderRoot/MenuButton").IsActive(); }
  static Toggle& ToggleAt(const std::string& path) { return *At(path).Get<Toggle>(); }
};

TEST_F(MenuTest, TheOtherMenuExplainsItselfOnce) {
  ASSERT_TRUE(Run(Stack().Transition(TransitionScene::Create("Other"))));
  ASSERT_TRUE(Until([this] { return help->IsShow() && IsReady(); }));
  Step(30);
  Shot("other_help");
  help->InvokeOnClose();
  ASSERT_TRUE(Until([this] { return !help->IsDisp(); }));
  // The explanation counts as read only some time after it is closed. Opening the screen again
  // before that could show it a second time.
  ASSERT_TRUE(Until([this] { return help->IsReadSubtutorial(Data::SubtutorialKind::Other); }));
  Open("Other");
  EXPECT_FALSE(help->IsDisp());
  Shot("other");
}

TEST_F(MenuTest, EachButtonOfTheOtherMenuLeadsToItsScreen) {
  // Marks the explanation as read beforehand, so that it doesn't cover the buttons.
  ASSERT_TRUE(Run(help->ReadSubtutorialWWW(Data::SubtutorialKind::Other)));
  struct Case {
    const char *button, *label, *top;
  };
  // The last column is the scene and the number of open ones. "Item 2" stands above the other
  // menu, "Title 1" has taken the place of the whole stack, and "Other 1" means that the button
  // opens no scene.
  for (const Case& c : {Case{"LobiButton", "Lobi", "Other 1"},
                        {"ArchiveButton", "アーカイブ", "Archive 2"},
                        {"ItemButton", "所持品一覧", "Item 2"},
                        {"SettingButton", "環境設定", "Setting 2"},
                        {"TitleButton", "タイトル", "Title 1"},
                        {"CustomerButton", "お問い合わせ", "Contact 2"},
                        {"AgreementButton", "利用規約", "Agreement 2"},
                        {"HelpButton", "ヘルプ", "Help 2"},
                        {"NotificationSettingButton", "通知設定", "NotificationSetting 2"}}) {
    SCOPED_TRACE(c.button);
    Open("Other");
    EXPECT_EQ(TextAt(std::string(c.button) + "/ButtonText"), c.label);
    Tap(std::string("OtherMenuObject/ScrollView/Viewport/Content/") + c.button);
    Settle();
    EXPECT_EQ(Top(), c.top);
  }
  // The item screen goes back by the header's list of ways.
  Open("Other");
  Tap("Content/ItemButton");
  Settle();
  ASSERT_TRUE(Run(header->ExecBackSceneEvent()));
  Settle();
  EXPECT_EQ(Top(), "Other 1");
  header->ExecBackButton();
  Settle();
  EXPECT_EQ(Top(), "Home 1");
}

TEST_F(MenuTest, SettingsShowWhatIsStoredAndStoreEachChange) {
  GameSettingManager& settings = *GameSettingManager::Instance();
  // The values are stored before the screen opens, because its rows are filled from the store.
  settings.SetBgmVolume(0.3f);
  settings.SetVoiceVolume(0);
  settings.SetFps(GameSettingManager::FPS::Low);
  Open("Setting");
  Shot("setting");
  // Filling the sliders must not write another volume back.
  EXPECT_FLOAT_EQ(settings.BgmVolume(), 0.3f);
  EXPECT_FLOAT_EQ(At("SettingBgmVolumeObject/Slider").Get<Slider>()->value, 0.3f);
  EXPECT_TRUE(At("SettingBgmVolumeObject").Find("VolumeOnImage")->IsActive());
  EXPECT_FALSE(At("SettingVoiceVolumeObject").Find("VolumeOnImage")->IsActive());
  EXPECT_TRUE(ToggleAt("SettingFpsObject/Low").isOn);
  EXPECT_FALSE(ToggleAt("SettingFpsObject/High").isOn);

  At("SettingBgmVolumeObject/Slider").Get<Slider>()->Set(0);
  // The default of 1 differs from the expected 0, so a volume that was never stored would fail
  // here.
  EXPECT_EQ(Preferences::GetReal(GameSettingManager::KEY_BGM_VOLUME, 1), 0);
  EXPECT_TRUE(At("SettingBgmVolumeObject").Find("VolumeOffImage")->IsActive());
  EXPECT_FALSE(At("SettingBgmVolumeObject").Find("VolumeOnImage")->IsActive());
  Tap("SettingFpsObject/High");
  // High is stored as 60 frames, not as the position of the switch. Turning it on also turns Low
  // off.
  EXPECT_EQ(Preferences::GetInt(GameSettingManager::KEY_FPS), 60);
  EXPECT_FALSE(ToggleAt("SettingFpsObject/Low").isOn);
  Step(10);
  Shot("setting_changed");
  header->ExecBackButton();
  Settle();
  EXPECT_EQ(Top(), "Other 1");
}

TEST_F(MenuTest, TheBattleShowsTheVolumesOnly) {
  auto& list = *Create("Setting/SettingMenuObject").Get<Setting::SettingMenuObject>();
  list.Init();
  list.Setup();
  list.SetActiveSettingObj(true, true, true, true, false);
  list.SetEnabledVerticalScoll(false);
  std::string rows;
  for (const Node* row : list.Find("ScrollView/Viewport/Content")->Children()) {
    // Asks for the row's own switch, since IsActive would also depend on the nodes above it. The
    // names are joined, so the order of the rows is checked along with their number.
    if (row->IsActiveSelf()) rows += row->Name() + " ";
  }
  EXPECT_EQ(rows, "SettingBgmVolumeObject SettingSeVolumeObject SettingVoiceVolumeObject ");
  EXPECT_FALSE(list.Find<ScrollView>("ScrollView")->vertical);
}

TEST_F(MenuTest, ASteppedVolumeSliderShowsItsStep) {
  Node::Make("SettingResourceManager").Add<Setting::SettingResourceManager>();
  Node& node = *SceneReader::Build("slider", R"(
      <Setting.SnapSlider name="Slider" more="Setting.SnapSliderObject" most="10">
        <Image name="VolumeImage"/>
        <Image name="Background"><Image name="On"/></Image>
        <Node name="Handle Slide Area"><Image name="Handle"/></Node>
      </Setting.SnapSlider>)")
                    .front();
  struct Case {
    float value;
    const char *handle, *gauge;
    bool on;
  };
  // The cases share one slider, so their order matters. 3.7 shows the gauge of step 3. 0.5 is
  // below the first step and 0 is none, so both keep the picture of 3 from the first case; at 0
  // the gauge is switched off and the handle changes, while 0.5 still counts as on. 10 is the top
  // of the range and has a picture of its own.
  for (const Case& c : {Case{3.7f, "tab_volume_on", "gage_volume_on3", true},
                        {0.5f, "tab_volume_on", "gage_volume_on3", true},
                        {0, "tab_volume_off", "gage_volume_on3", false},
                        {10, "tab_volume_on", "gage_volume_on10", true}}) {
    SCOPED_TRACE(c.value);
    node.Get<Slider>()->Set(c.value);
    node.Get<Setting::SnapSliderObject>()->UpdateItem();
    EXPECT_EQ(node.Find<Image>("Handle Slide Area/Handle")->sprite->name, c.handle);
    EXPECT_EQ(node.Find<Image>("Background/On")->sprite->name, c.gauge);
    EXPECT_EQ(node.Find<Image>("Background/On")->IsEnabled(), c.on);
  }
  Node::Destroy(&node);
}

// Compares the reminder switches on the screen with what is stored. Shown() and Stored() both
// write one digit per switch, 1 for on, in the order of kSwitches: two for quests, four for
// exchanges, two for wars. That order has to match the lists of the NotificationManager, or equal
// strings would no longer mean equal settings.
class ReminderSwitchTest : public MenuTest {
 protected:
  static constexpr const char* kSwitches[] = {"GuerrillaQuest0", "GuerrillaQuest1", "Exchage0", "Exchage1",
                                              "Exchage2",        "Exchage3",        "War0",     "War1"};
  static std::string Shown() {
    std::string shown;
    for (const char* name : kSwitches) {
      // On and Off are two toggles of one switch, and exactly one of them must be lit. Reading On
      // alone is enough after that.
      EXPECT_NE(ToggleAt(std::string(name) + "/On").isOn, ToggleAt(std::string(name) + "/Off").isOn);
      shown += ToggleAt(std::string(name) + "/On").isOn ? '1' : '0';
    }
    return shown;
  }
  static std::string Stored() {
    using Type = NotificationManager::NotificateType;
    std::string stored;
    for (Type type : {Type::GuerrillaQuest, Type::Exchange, Type::War}) {
      for (const auto& setting : NotificationManager::Instance()->GetLocalSettingList(type))
        stored += Preferences::GetText(setting.Key()) == "True" ? '1' : '0';
    }
    return stored;
  }
};

TEST_F(ReminderSwitchTest, TheMasterSwitchMovesAllAndASingleOneOnlyItself) {
  Open("NotificationSetting");
  Shot("notification");
  std::string times;
  for (const char* name : kSwitches) times += TextAt(std::string(name) + "/TitleLabelText") + " ";
  EXPECT_EQ(times, "09:00 23:00 05:00 13:00 17:00 21:00 05:00 23:00 ");
  EXPECT_TRUE(ToggleAt("SettingAllObject/On").isOn);
  // At first all are on but the third and the seventh, which are the two at 05:00.
  EXPECT_EQ(Shown(), "11011101");
  EXPECT_EQ(Stored(), "11011101");

  // Exchage2 is the fifth switch, so 11011101 becomes 11010101. The master switch stays on
  // although three single ones are now off.
  Tap("Exchage2/Off");
  EXPECT_EQ(Shown(), "11010101");
  EXPECT_TRUE(ToggleAt("SettingAllObject/On").isOn);
  Tap("SettingAllObject/Off");
  EXPECT_EQ(Shown(), "00000000");
  EXPECT_EQ(Stored(), "00000000");
  EXPECT_EQ(Preferences::GetText("KEY_NOTIFICATION_ALL0"), "False");
  // Opened anew, the screen must show what was stored and not fall back to the first pattern.
  Open("NotificationSetting");
  EXPECT_EQ(Shown(), "00000000");
  // The master switch turns on all eight, even the two that were off at the beginning; the earlier
  // pattern is not brought back.
  Tap("SettingAllObject/On");
  EXPECT_EQ(Shown(), "11111111");
  EXPECT_EQ(Stored(), "11111111");
}

TEST_F(MenuTest, HelpEntriesStandBelowTheirTopic) {
  // The first and the third entry share the topic A, though they differ in the column before it.
  // The first list therefore shows A once, and the second list shows "first third" below it.
  server.Add("help/get", LocalServer::Access::Anyone, [](LocalServer::Call&) {
    return LocalServer::Answer::Of(std::vector<Help::HelpData>{
        {1, 9, "x", "A", "first", "one"}, {2, 1, "x", "B", "second", "two"}, {3, 5, "y", "A", "third", "three"}});
  });
  auto rows = [](const std::string& list) {
    std::string text;
    for (const Node* row : At("HelpMenuObject").Find(list + "/Viewport/Content")->Children()) {
      if (row->IsActive()) text += row->Find<Text>("TitleText")->GetText() + " ";
    }
    return text;
  };
  Open("Help");
  EXPECT_TRUE(HasMenuButton());
  EXPECT_EQ(rows("FirstList"), "A B ");
  EXPECT_EQ(rows("SecondList"), "");
  Input::Tap(*At("FirstList/Viewport/Content").ChildAt(0));
  Step(5);
  EXPECT_EQ(rows("FirstList"), "");
  EXPECT_EQ(rows("SecondList"), "first third ");
  // The first step back stays on the screen and returns from the entries to the topics; the second
  // one leaves it.
  header->ExecBackButton();
  EXPECT_EQ(rows("FirstList"), "A B ");
  header->ExecBackButton();
  Settle();
  EXPECT_EQ(Top(), "Other 1");

  server.Break({LocalServer::Fault::AppStatus, 80001, "help/get"});
  ASSERT_TRUE(Run(Stack().Transition(TransitionScene::Create("Help"))));
  ASSERT_TRUE(Until([] { return LoadingManager::Instance()->GetErrorModal()->IsShow(); }));
}

// Goes the same way twice, once with the flag of the title and once without. With it the menu
// button is hidden and the way back from help ends at the contact screen; without it the way back
// ends at the other menu, although help was opened from the contact screen both times.
TEST_F(MenuTest, FromTheTitleHelpGoesBackToTheContactScreen) {
  for (bool fromTitle : {true, false}) {
    SCOPED_TRACE(fromTitle);
    FromTitle(fromTitle);
    Open("Contact");
    Shot("contact");
    EXPECT_EQ(HasMenuButton(), !fromTitle);
    Tap("Buttons/HelpButton");
    Settle();
    EXPECT_EQ(Top(), "Help 2");
    EXPECT_EQ(HasMenuButton(), !fromTitle);
    Shot("help");
    header->ExecBackButton();
    Settle();
    EXPECT_EQ(Top(), fromTitle ? "Contact 1" : "Other 1");
  }
}

TEST_F(MenuTest, MailsAreBegunWithWhoThePlayerIs) {
  Open("Contact");
  AppManager& app = *AppManager::Instance();
  app.Player.emplace().user_name = "ユキ ノ";
  for (bool isMember : {true, false}) {
    SCOPED_TRACE(isMember);
    if (isMember) {
      app.TMember.emplace().scramble_id = 12345;
    } else {
      // Only the membership is taken away and the player's name stays set. The mail must then
      // carry the number 0 and leave the name out.
      app.TMember.reset();
    }
    // Empties the list of opened addresses, so that the single one expected below comes from this
    // tap.
    Device::TakeOpened();
    Tap("Buttons/OtherButton");
    const auto opened = Device::TakeOpened();
    ASSERT_EQ(opened.size(), 1u);
    // 【12345】 ソルティナ 問い合わせ
    const std::string subject =
        "%20%E3%82%BD%E3%83%AB%E3%83%86%E3%82%A3%E3%83%8A%20%E5%95%8F%E3%81%84%E5%90%88%E3%82%8F%E3%81%9B";
    EXPECT_THAT(opened[0],
                testing::StartsWith("mailto:support@example.com?subject=%E3%80%90" +
                                    std::string(isMember ? "12345" : "0") + "%E3%80%91" + subject + "&body="));
    // The body pads the number to ten digits, so 12345 becomes 0000012345, while the subject has
    // it unpadded.
    EXPECT_THAT(opened[0], testing::HasSubstr(isMember ? "%EF%BC%9A0000012345%0A" : "%EF%BC%9A0000000000%0A"));
    const std::string name = "%E3%83%A6%E3%82%AD%20%E3%83%8E";
    EXPECT_EQ(opened[0].find(name) != std::string::npos, isMember);
  }
}

}  // namespace
}  // namespace Tessmoor::Rix
