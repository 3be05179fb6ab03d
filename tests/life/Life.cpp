/*
 * Plays one player's course through the game, from the install to the handover to a second device,
 * as a row of chapters that build on each other. Chapters() gives their order; Play() runs one,
 * goes Home and checks that the last battle was won and that device and server agree. A step is a
 * Do(), which names the server call its taps should bring about, or a Look(), which names none.
 * Battles started through Win() are tried again after a loss, with training in between, while
 * those in a bare Do() get one try.
 */
#include "tests/life/Life.h"

#include "core/player/DataManager.h"
#include "core/player/UserItemManager.h"
#include "engine/drive/Driver.h"
#include "engine/drive/Sight.h"

namespace Tessmoor::Rix {

std::span<const Life::Chapter> Life::Chapters() {
  constexpr bool kRestart = true;
  // Static, because the span handed out only points at the table. The order counts: Founding needs
  // FirstChapter, at whose end the clans are unlocked, and Handover needs the account that Link
  // sets up.
  static const Chapter kChapters[] = {
      {"Beginning", &Life::Beginning},
      {"FirstBattle", &Life::FirstBattle, kRestart},
      {"FirstEpisode", &Life::FirstEpisode},
      {"Preparing", &Life::Preparing},
      {"FirstChapter", &Life::FirstChapter},
      {"Rewards", &Life::Rewards},
      {"Draw", &Life::Draw},
      {"Raising", &Life::Raising},
      {"NewParty", &Life::NewParty, kRestart},
      {"Company", &Life::Company},
      {"Trade", &Life::Trade},
      {"Guild", &Life::Guild, false, {"player/get_data", "home/getData"}},  // behind the victory's banner
      {"CharaQuest", &Life::CharaQuest},
      {"Tower", &Life::Tower},
      {"Dungeon", &Life::Dungeon},
      {"Founding", &Life::Founding, kRestart},
      {"War", &Life::War, false, {"battle/get", "battle/result"}},
      {"Archive", &Life::Archive},
      {"Link", &Life::Link},
      {"Handover", &Life::Handover},
  };
  return kChapters;
}

void Life::Play(const Chapter& chapter) {
  (this->*chapter.play)();
  Look([&] { GoHome(); });
  EXPECT_TRUE(hasWon) << "the last battle of " << chapter.name;
  EXPECT_EQ(Difference(OnDevice(), OnServer()), "") << "after " << chapter.name;
  CheckLog();
}

void Life::Beginning() {
  Install("opening");
  isInFirstRun = true;
  Look([&] { Visit("InfoButton"), Reach("Information"); });
}

// The story.

constexpr char kFirstChapter[] = "鳴らない鐘";

void Life::OpenQuests(const std::string& kind) {
  Visit("HomeQuestObject");
  // The first tap may only turn it to the front.
  for (int taps = 0; taps < 2 && (Rest(), Top() == "Home"); ++taps) Press(kind), Wait(0.4);
}

void Life::OpenStory(const std::string& chapter, const std::string& episode, const std::string& stage) {
  // After a won stage the list may still be on screen with the next one in sight; then the way
  // from Home is saved.
  if (Top() != "QuestStage" || !Sees(stage)) {
    OpenQuests("QuestStoryBtn");
    PressText(chapter);
    Wait(2);  // its film may begin
    for (int taps = 0; taps < 2 && (Rest(), Top() == "QuestStory"); ++taps) TapText(episode), Wait(0.5);
  }
  PressText(stage);
}

void Life::WinStory(const std::string& chapter, const std::string& episode, std::initializer_list<const char*> stages) {
  // Captures by copy, because Win() keeps the function in m_Practice after this call, when
  // references to the arguments would dangle.
  for (const char* stage : stages) Win([=, this] { SetOut(chapter, episode, stage); });
}

void Life::SetOut(const std::string& chapter, const std::string& episode, const std::string& stage) {
  OpenStory(chapter, episode, stage);
  Press("SortieButton");
}

void Life::Win(const std::function<void()>& taps) {
  constexpr uint32_t kMostTries = 20;
  // The comma makes each round fight first and read hasWon after. A win at the third try means
  // luck 1, 2 and 3 with two rounds of training between; a loss at the 20th calls Fail(). How a
  // practice battle ends does not matter, since the next try is fought before hasWon is read
  // again.
  for (luck = 1; Do("battle/result", taps), !hasWon; ++luck) {
    if (luck == kMostTries) Fail("no battle there is won");
    Strengthen();
    // For the experience, whatever comes of it.
    Do("battle/result", [this] { m_Practice ? m_Practice() : SetOut(kFirstChapter, "最後の火種", "西門の老人"); });
  }
  luck = 1;
  // The battle just won becomes the training ground for later ones: after a loss at 破れた絵 the
  // player practises at 白い布の前で. Until Win() has set one, 西門の老人 serves.
  m_Practice = taps;
}

void Life::FirstBattle() {
  Do("story/read", [&] { OpenQuests("QuestStoryBtn"), Reach("QuestStory"); });  // companions come along on the way
  Do("story/read", [&] { OpenStory(kFirstChapter, "最後の火種", "鐘の鳴らない夜"); });
  Do("battle/result", [&] {
    GoHome();
    OpenStory(kFirstChapter, "最後の火種", "影の狼");
    Press("SortieButton");
    // A story may stand before the battle, so either screen ends the wait; a story is skipped
    // before the first turn is awaited.
    WaitFor("the way on", [] { return Top() == "PlayStory" || Top() == "Battle"; });
    if (Top() == "PlayStory") TapText("スキップ"), TapText("OK");
    while (WaitTurn()) TakeTurn();
  });
}

void Life::FirstEpisode() {
  // The device is switched off in the midst of this battle.
  Do("battle/result", [&] {
    OpenStory(kFirstChapter, "最後の火種", "西門の老人");
    Press("SortieButton");
    WaitFor("the way on", [] { return Top() == "PlayStory" || Top() == "Battle"; });
    if (Top() == "PlayStory") TapText("スキップ"), TapText("OK");
    // Takes one turn and waits for the next, so that ComeBack() happens in a battle already under
    // way and not at its start.
    WaitTurn(), TakeTurn(), WaitTurn();
    ComeBack();
  });
  if (!hasWon) WinStory(kFirstChapter, "最後の火種", {"西門の老人"});
}

void Life::FirstChapter() {
  WinStory(kFirstChapter, "墨染め通りの影", {"白い布の前で", "破れた絵", "影を描く人"});
  Look([&] { OpenQuests("QuestStoryBtn"), GoHome(); });  // the map tells that the dungeon has opened
  Look([&] { OpenQuests("QuestInfinityBtn"), Reach("QuestInfinity"); });
  WinStory(kFirstChapter, "鐘楼の番人", {"千段の階段", "音を盗んだ男", "飲み込まれた音"});
  // The tenth level has come. Home takes the lock from the clans when the player comes back to it.
  Look([&] { OpenQuests("QuestStoryBtn"), Visit("HomeClanObject"), Reach("ClanTop"); });
}

void Life::SecondChapter() {
  const char* chapter = "凪の港と落ちた星";
  WinStory(chapter, "海の夜", {"波止場の灯り", "迷子の灯籠", "月の淵へ"});
  Do("story/read", [&] { OpenStory(chapter, "硝子の森", "透きとおる足あと"); });
  GoHome();
  WinStory(chapter, "硝子の森", {"鳴らない葉ずれ", "森の主"});
  WinStory(chapter, "名を呼ばれた星", {"千二百八番目", "落星の鎧", "夜の女王"});
}

// Between the battles.

void Life::Preparing() {
  // One present is taken singly first; the bulk button after it would leave none for that.
  Do("present/receive", [&] {
    Visit("PresentButton");
    Press("PresentNode[0]/ReceiveButton");
  });
  Do("present/all_receive", [&] {
    Visit("PresentButton");
    PressText("一括受け取り");
  });
  Strengthen();
}

/// For the first party's first unit.
static bool HasExpForALevel() {
  const DataManager& data = *DataManager::Instance();
  const Data::TParty& party = data.GetPartyDataDicDic().at(RixDef::Party::Kind::Default).at(1);
  const auto unit = data.GetPlayerUnit(party.GetMainUnitTUnitId(1));
  return UserItemManager::Instance()->GetFreeExp() >= unit->GetNextExp(0, unit->exp);
}

void Life::Strengthen() {
  Look([&] {
    Visit("PartyButton");
    PressText("おまかせ");
    PressText("OK");
    Press("CommonHeaderRoot/BackButton");
    Rest();
    if (Sees("はい")) TapText("はい");
  });
  // Asked only after the party is put together anew, as another unit may now stand first. Without
  // a level to gain, no unit/grow is to be expected, so the step is left out.
  if (!HasExpForALevel()) return;
  Do("unit/grow", [&] {
    Visit("PartyButton");
    Rest(), Hold("Slot1//MainUnit");
    PressText("強化");
    Rest(), Hold("LvUpBtn", 8);
  });
}

void Life::Rewards() {
  Do("mission/receive_daily", [&] {
    Visit("MissionButton");
    PressText("受け取る");
  });
  Do("mission/receive_total", [&] {
    Visit("MissionButton");
    // The button reads the same for both kinds of mission, so the tab decides which of the two
    // calls it makes.
    Press("Tabs/AchievementTab");
    PressText("受け取る");
  });
}

void Life::Draw() {
  Do("gacha/draw", [&] {
    Visit("GachaButton");
    Press("GachaTopObject//MultipleButton");
    PressText("はい");
    Reach("GachaResult");
  });
}

void Life::OpenUnit() {
  // Lets a step go on with the unit that the step before left open.
  if (Top() == "UnitDetail") return;
  Visit("UnitButton");
  Press("UnitList/Viewport/Content/*[0]");
  Reach("UnitDetail");
}

void Life::Raising() {
  Do("arms/equip", [&] {
    OpenUnit();
    Press("ArmsAccesary");
    Press("ArmsSelectableList//Content/*[1]");
    Press("ArmsSelectableListOkBtn");
    Rest();
    if (Sees("はい")) TapText("はい");
  });
  Do("unit/release", [&] {
    OpenUnit();
    Press("SphereEnhanceBtn/Btn");
    Press("SphereParent/SphereNode[6]");
    Press("ReleaseButton");
    Rest();
    if (Sees("はい")) TapText("はい");
  });
  Do("arms/lvup", [&] {
    Visit("UnitButton");
    Press("ArmsTabBtn");
    Press("ArmsList/Viewport/Content/*[0]");
    Press("LvUp10Btn");
    Press("ArmsLvUpBtn");
  });
}

void Life::NewParty() {
  Do("party/set", [&] {
    Visit("PartyButton");
    Press("Slot5//MainUnit");
    Press("MainUnitSelect//Content/Image[5]");
    Reach("Party");
    // Choosing the unit is not the end of it: party/set is expected only after leaving the screen
    // and answering はい.
    Press("CommonHeaderRoot/BackButton");
    PressText("はい");
  });
}

void Life::Company() {
  Do("follow/follow", [&] {
    Visit("FollowButton");
    Press("Tabs/SearchTab");
    Write("SearchTab//InputField", "200000012");
    PressText("検索", "TabContents");
    Read("灯台守ゲン");
    PressText("OK");
  });
  Do("battle/result", [&] {
    OpenStory(kFirstChapter, "最後の火種", "影の狼");
    PressText("サポート切替");
    Reach("QuestSelectSupport");
    // The name's text sits three levels below the card, so a change to the card's nesting changes
    // the number of Parent() calls.
    Tap(*Sight::TextNodes("灯台守ゲン").at(0)->Parent()->Parent()->Parent());  // the card that bears the name
    Reach("QuestReady");
    Read("灯台守ゲン");
    Press("SortieButton");
  });
}

void Life::Trade() {
  Do("exchange/trade", [&] {
    Visit("ExchangeButton");
    Press("ExchangeShopNode");
    Press("ItemListObject//Content//Button");
    PressText("はい");
  });
}

// The other kinds of quest.

void Life::Guild() {
  Do("battle/result", [&] {
    OpenQuests("QuestGuildBtn");
    Press("GuildQuestNode/Image");
    Press("Content/StageNode[0]");
    Press("SortieButton");
  });
}

void Life::CharaQuest() {
  Do("battle/result", [&] {
    OpenQuests("QuestCharaBtn");
    Press("Scroll View/Viewport/Content/*[0]");
    Press("Content/StageNode[0]");
    Press("SortieButton");
  });
}

void Life::Tower() {
  Do("battle/result", [&] {
    // Events stand on the same screen as the guild's quests, so Guild() and this chapter go in by
    // one button.
    OpenQuests("QuestGuildBtn");
    Press("EventQuestNode/Image");
    Press("EpisodeList//EpisodeNode/Content");
    Press("Content/StageNode[0]");
    Press("SortieButton");
  });
}

void Life::Dungeon() {
  Do("battle/result", [&] {
    OpenQuests("QuestInfinityBtn");
    Press("EpisodeNode/Content");
    Press("Content/StageNode[0]");
    Press("SortieButton");
  });
}

// With others.

void Life::Founding() {
  Do("clan/regist", [&] {
    Visit("HomeClanObject");
    Press("RegistButton");
    Press("Atari");
    PressText("決定");
    Write("NameInput", "宵の灯台");
    PressText("OK");
    PressText("OK");
  });
  Look([&] {
    Visit("HomeClanObject");
    Read("宵の灯台");
  });
}

void Life::War() {
  Do("battle/result", [&] {
    OpenQuests("QuestWarBtn");
    Press("CurrentMenu/BattleButton");
    Press("EnemyList/*[4]/VsBtn");
    Press("Content/BattleButton");
    Reach("WarResult");
  });
}

void Life::Archive() {
  Look([&] {
    Visit("OtherButton");
    PressText("アーカイブ");
    Press("StoryBookBtn");
    Press("MainStoryBookBtn");
    Press("ChapterList//ChapterBtn");
    PressText("最後の火種");
    PressText("影の狼");
    WaitScene("PlayStory");
    Tap("SkipBtn");
    TapText("OK");
    Tap("BackMenuBtn");
    WaitScene("Archive_MainStoryBook");
  });
}

// To another device.

void Life::SignIn() {
  // Link() and Handover() share these entries, since the second device must name the same account
  // the first was linked to.
  Write("Email/InputBtn", "yukino@example.com");
  Write("Password/InputBtn", "password");
  PressText("OK");
}

void Life::Link() {
  Do("account/addTessmoorId", [&] {
    Visit("OtherButton");
    PressText("データ連携");
    SignIn();
    Read("連携が完了しました");
  });
}

void Life::Handover() {
  // Noted while the first device is still in use; after the switch there would be nothing left to
  // compare with.
  const std::string fortune = Fortune();
  Words().Do("device second new Logo");
  Do("account/handover", [&] {
    // The button 引継ぎ is looked for on the title screen, so a device that is already at Home is
    // sent back there.
    if (Top() == "Home") Restart("Title");
    PressText("引継ぎ");
    PressText("OK");
    SignIn();
    PressText("OK");
    Read("引継ぎに成功しました");
    PressText("OK");
  });
  Look([&] { GoHome(); });
  EXPECT_EQ(Difference(Fortune(), fortune), "");
}

}  // namespace Tessmoor::Rix
