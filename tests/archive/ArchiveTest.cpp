/*
 * Drives the archive's scenes as a player would, by taps, drags and steps back, and checks what is
 * then seen, which calls were sent and where a list stands. Three plain tests at the start check
 * the linking of stories, the length of a pass through the chronicle and the dummies of a preview
 * without entering a scene. The rest enter the game with a named player state such as "new",
 * "reader" or "veteran", and their expectations rest on what that state has cleared and owns.
 * Since scenes, lists and answers arrive over several frames, nearly every step waits for its
 * result before the next one looks at the screen. Call counts show whether something was asked or
 * reported again.
 */
#include "Game.h"
#include "archive/ArchiveCalls.h"
#include "archive/ArchiveRecords.h"
#include "archive/HistoryList.h"
#include "archive/Replay.h"
#include "archive/charastory/CharaStoryNode.h"
#include "archive/confirmdirect/ArchiveConfirmDirectManager.h"
#include "archive/storychara/ArchiveStoryCharaBookManager.h"
#include "archive/term/ArchiveTermManager.h"
#include "battle/direction/BattleDirectManager.h"
#include "core/master/MasterDataManager.h"
#include "engine/Resources.h"
#include "localserver/Server.h"
#include "media/LoadingManager.h"
#include "quest/QuestMovieManager.h"
#include "storage/SaveDataManager.h"
#include "story/StoryRecords.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix::Archive {
namespace {

using ConfirmDirect::ArchiveConfirmDirectManager;

// Each scene helper first acts and then waits, so the line after it can rely on the new scene. The
// comma operator fixes that order.
class ArchiveTest : public GameTest {
 protected:
  void Enter(const std::string& button, const std::string& scene) { Tap(button), WaitScene(scene); }
  void BackTo(const std::string& scene) { Back(), WaitScene(scene); }
  /// Skips the story that has been opened. Gives its id, between the ways that its menu offers.
  std::string Skip() {
    // The skip button belongs to the story scene, so its arrival comes first. The later wait for
    // BackMenuBtn ensures that the menu is there before its buttons are looked up.
    WaitScene("PlayStory");
    Tap("SkipBtn");
    TapText("OK");
    WaitNode("BackMenuBtn");
    Settle();
    // The result puts menu and request into one value: "<100101032>" has a way to both sides,
    // "9100011>" only one forward and "<4001001" only one back. The id is that of the latest
    // story/read, so it shows what was really asked for.
    return Fill("{0}{1}{2}", IsSeen("PrevStoryBtn") ? "<" : "", LastSent<PlayStory::ReadRequest>("story/read").storyId,
                IsSeen("NextStoryBtn") ? ">" : "");
  }
  int Count(const std::string& call) const {
    const std::string calls = Calls();
    int count = 0;
    // The space after the name keeps a longer call that begins alike from being counted. Moving
    // one character on after a match lets the search go forward, where it would otherwise find the
    // same place for ever.
    for (size_t at = 0; (at = calls.find(call + " ", at)) != std::string::npos; ++at) ++count;
    return count;
  }
  static ScrollView& Scroller(const std::string& path) { return *At(path).Get<ScrollView>(); }
  /// Of the books of characters.
  static int LastNo() {
    // The count also serves as the highest number in the book, which holds as long as the numbers
    // run from 1 without a gap.
    return int(std::ranges::count_if(MasterDataManager::Instance()->GetMCharaAll(), &Data::M_chara::archive_unit_flg));
  }
  void WaitBook() {
    // Entries may still be joining the list when the scene has arrived. An index into it can be
    // relied on only when their number matches the master data.
    WaitFor("all characters", [] { return At("ListContainer//Content").ChildCount() == LastNo(); });
  }
};

TEST(ArchiveReplayTest, StoriesAreLinkedPastThoseThatAreNone) {
  std::string links;
  // Zeros in the input are dropped before linking, so 5 and 7 become neighbours although a 0 lies
  // between them. In the result a 0 means that there is no story on that side.
  for (const StoryIds& ids : Replay::Link(SCENE::Archive_ClanStoryBook, {0, 5, 0, 7, 9}).m_StoryIdsList) {
    links += Fill("{0}<{1}>{2} ", ids.m_PrevStoryId, ids.m_CurrentStoryId, ids.m_NextStoryId);
  }
  EXPECT_EQ(links, "0<5>7 5<7>9 7<9>0 ");
}

TEST(ArchiveHistoryTest, APassTakesAtLeastASecond) {
  for (const auto& [height, seconds] : {std::pair{1000.f, 10.f}, {3000, 40}, {340, 1}, {0, 1}}) {
    EXPECT_FLOAT_EQ(HistoryList::Duration(height), seconds) << height;
  }
}

TEST(ArchivePreviewTest, DummiesGoByTheKindOfTarget) {
  using enum Battle::TargetKind;
  using Side = Battle::UnitType;
  // The counts are the complete set of numbers that a kind may give, not one expected number. The
  // kind made from the bare number 40 has to get the same answers as None.
  const struct {
    std::vector<Battle::TargetKind> kinds;
    int range;
    std::set<int> counts;
    Side side;
  } cases[] = {{{EnemySingle}, 1, {1}, Side::Enemy},
               {{EnemyArea}, 3, {1, 2, 3, 4}, Side::Enemy},
               {{EnemyAll}, 99, {1, 2, 3, 4}, Side::Enemy},
               {{EnemyAreaFree}, 3, {0}, Side::Enemy},
               {{AllySingle, AllyMemberSingle}, 1, {1}, Side::Player},
               {{AllyArea, AllyMemberArea}, 3, {1, 2, 3}, Side::Player},
               {{AllyAll, AllyMemberAll}, 99, {1, 2, 3}, Side::Player},
               {{AllyAreaFree, AllyMemberAreaFree}, 3, {0}, Side::Player},
               {{None, Self, EnemyHorizon, Map, Battle::TargetKind(40)}, 0, {0}, Side::None}};
  for (const auto& c : cases) {
    for (const Battle::TargetKind kind : c.kinds) {
      SCOPED_TRACE(int(kind));
      std::set<int> counts;
      // The count may differ from call to call, so the draws are gathered in a set. With four
      // equally likely numbers, 200 draws practically never miss one, and a number outside the
      // range would show up as an extra member.
      for (int i = 0; i < 200; ++i) counts.insert(ArchiveConfirmDirectManager::GetTargetCount(kind));
      EXPECT_EQ(counts, c.counts);
      EXPECT_EQ(ArchiveConfirmDirectManager::GetRange(kind), c.range);
      EXPECT_EQ(ArchiveConfirmDirectManager::GetTargetType(kind), c.side);
    }
  }
}

TEST_F(ArchiveTest, TheMainBookReplaysAndComesBackToItsPlace) {
  Start("veteran", "Archive");
  Tap("StoryBookBtn");
  Enter("MainStoryBookBtn", "Archive_MainStoryBook");
  EXPECT_EQ(Texts("ChapterList"), "第一章|鳴らない鐘|第二章|凪の港と落ちた星|");
  TapText("鳴らない鐘");
  EXPECT_TRUE(Texts("EpisodeList").starts_with("幕間|インターミッション|第一話|最後の火種|"));
  TapText("最後の火種");
  const std::string stories = Texts("StoryList");
  EXPECT_EQ(stories, "鐘の鳴らない夜|影の狼|前編|影の狼|後編|西門の老人|前編|西門の老人|後編|");

  // The index starts at 0, so 4 is the last of the five stories. The way onward must therefore
  // cross into the next episode, which the id after NextStoryBtn confirms.
  Tap("StoryList//StoryBtn[4]");
  EXPECT_EQ(Skip(), "<100101032>");
  Tap("NextStoryBtn");
  Wait(1);
  EXPECT_EQ(Skip(), "<100102011>");  // of the next episode
  Enter("BackMenuBtn", "Archive_MainStoryBook");
  EXPECT_EQ(Texts("StoryList"), stories);
  // The list is back with the same texts after two stories, yet it was requested only once.
  EXPECT_EQ(Count("archive/get_main_story_list"), 1);

  // Within the book a step back goes from stories to episodes and then to chapters without a
  // change of scene, so a text is awaited here. Only the third step leaves the scene.
  Back(), WaitText("インターミッション");
  Back(), WaitText("第二章");
  BackTo("Archive");
  // The archive returns with the choice of story books still open. It takes one more step back to
  // reach the menu with TermBtn.
  EXPECT_TRUE(IsSeen("MainStoryBookBtn"));
  EXPECT_FALSE(IsSeen("CharaStoryBookBtn"));
  Back(), WaitNode("TermBtn");
  EXPECT_FALSE(IsSeen("MovieBtn"));
}

TEST_F(ArchiveTest, TheMapBehindTheMainBookFillsAWindowOfAnyShape) {
  Start("veteran", "Archive_MainStoryBook");
  // The window's size outlasts the test, so the guard puts it back however this scope is left.
  const Guard after([] { Screen::Set(960, 540); });
  // Measured against 960 by 540, the first window is taller and the second wider, so the map must
  // grow along a different side for each.
  for (const Vec2 window : {Vec2{960, 850}, Vec2{1400, 540}, Vec2{960, 540}}) {
    Screen::Set(int(window.x), int(window.y));
    Wait(0.1);
    const Rect map = PixelsOf(At("MainCanvas/Background"));
    // One pixel of rounding is allowed at each edge: in a window 960 wide the map must begin
    // before 1 and end beyond 959.
    EXPECT_TRUE(map.x < 1 && map.y < 1) << window.x;
    EXPECT_TRUE(map.x + map.width > window.x - 1 && map.y + map.height > window.y - 1) << window.x;
  }
}

TEST_F(ArchiveTest, TheChronicleRunsFasterWhileHeldAndAWatchedFilmPlaysAgain) {
  Start("veteran", "Archive_MainStoryBook");
  EXPECT_TRUE(Sees("<灯暦元年>"));
  EXPECT_FALSE(Sees("灯暦三百十三年"));  // its stage is still to be cleared
  const ScrollView& chronicle = Scroller("HistoryList/ScrollView");
  // The position is 1 at the top and falls as the chronicle runs on, so the difference is taken as
  // before minus after and comes out positive.
  const auto way = [&](const auto& deed) {
    const float before = chronicle.GetPosition().y;
    deed();
    return before - chronicle.GetPosition().y;
  };
  Wait(1.2);
  const float slow = way([&] { Wait(0.6); });
  EXPECT_GT(slow, 0);
  // All three measures last 0.6 seconds and can be compared directly. If the slow way is 0.02, the
  // held one must exceed 0.07, and after the release it must lie between 0.015 and 0.025 again.
  EXPECT_GT(way([&] { Hold("FastScrollBtn", 0.6); }), 3.5f * slow);
  EXPECT_NEAR(way([&] { Wait(0.6); }), slow, slow / 4);
  WaitFor("it begins again", [&] { return chronicle.GetPosition().y == 1; });

  // The film has to count as watched before its entry is tapped, since this test is about playing
  // it again.
  Quest::QuestMovieManager::MarkWatched({1002});
  TapText("凪の港と落ちた星");
  TapText("インターミッション");
  EXPECT_TRUE(Quest::QuestMovieManager::Instance()->m_PlayMovie);
}

TEST_F(ArchiveTest, TheFlatBooksReplayInTheServersOrder) {
  Start("reader", "Archive");
  Tap("StoryBookBtn");
  struct Case {
    const char *button, *scene, *title, *story, *menu;
  };
  // The two cases take opposite ends of their lists: the clan story has only a following one and
  // the other story only a preceding one. The expected menus thus check the order as well as the
  // id.
  for (const Case& c :
       {Case{"ClanStoryBookBtn", "Archive_ClanStoryBook", "クランストーリー", "灯りを分け合う者たち", "9100011>"},
        {"OtherStoryBookBtn", "Archive_OtherStoryBook", "アザーストーリー", "底のない階段", "<4001001"}}) {
    Enter(c.button, c.scene);
    TapText(c.story);
    EXPECT_EQ(Skip(), c.menu);
    Enter("BackMenuBtn", c.scene);
    EXPECT_TRUE(Sees(c.story) && Sees(c.title)) << c.scene;
    BackTo("Archive");
  }
}

TEST_F(ArchiveTest, ACharactersStoriesEndWithTheLastClearedOne) {
  Start("reader", "Archive_CharaStoryBook");
  Enter("ListContainer//Content/*", "Archive_CharaStoryBookDetail");
  EXPECT_EQ(Texts("StoryBtnList"), "消えない火種|夜道のともしび|宵明の剣|");
  // The third story is listed but can't be tapped. For the same reason the second one offers no
  // way onward below, although a title follows it.
  EXPECT_FALSE(At("StoryBtnList").Children().back()->Get<ButtonExtension>()->IsInteractable());
  TapText("夜道のともしび");
  EXPECT_EQ(Skip(), "<200101021");
  Enter("BackMenuBtn", "Archive_CharaStoryBookDetail");
  BackTo("Archive_CharaStoryBook");
  EXPECT_TRUE(Sees("No.1"));
}

TEST_F(ArchiveTest, ANewPlayerHasLittleAndReadMarksGo) {
  Start("new", "Archive");
  EXPECT_TRUE(IsSeen("TermBtn/NewIcon") && IsSeen("StoryCharaBookBtn/NewIcon"));
  EXPECT_FALSE(IsSeen("StoryBookBtn/NewIcon")) << "its books have nothing new";
  Enter("TermBtn", "Archive_Term");
  EXPECT_EQ(Texts("TermMenuObject"), "灯守り|宵鐘|王都トモシビ|マナ|レーベンガルズ|救いの唄|天秤の騎士|");
  TapText("灯守り");
  EXPECT_TRUE(Sees("ただ一つの掟"));
  Tap("Content/0//CloseButton");
  EXPECT_FALSE(Sees("ただ一つの掟"));
  for (const char* term : {"灯守り", "宵鐘", "王都トモシビ", "マナ", "レーベンガルズ", "救いの唄", "天秤の騎士"}) {
    TapText(term);
  }
  // Opening a further term leaves the earlier ones open, so all seven texts are active together.
  for (int i = 0; i < 7; ++i) EXPECT_TRUE(At(Fill("Content/{0}/BodyText", i)).IsActive()) << i;
  BackTo("Archive");
  // The first term was opened twice, which makes eight openings but seven reports: a term that has
  // been read isn't reported again.
  EXPECT_EQ(Count("archive/read_term"), 7);
  EXPECT_FALSE(IsSeen("TermBtn/NewIcon"));
  EXPECT_TRUE(IsSeen("StoryCharaBookBtn/NewIcon"));

  Tap("StoryBookBtn");
  // The lock is awaited first because the button could otherwise be examined before the menu has
  // taken its state.
  WaitNode("ClanStoryBookBtn/Lock");
  EXPECT_FALSE(At("ClanStoryBookBtn").Get<ButtonExtension>()->IsInteractable());
  Enter("OtherStoryBookBtn", "Archive_OtherStoryBook");
  WaitText("雪原の決戦");
  EXPECT_FALSE(Sees("底のない階段"));
  BackTo("Archive");
  Enter("MainStoryBookBtn", "Archive_MainStoryBook");
  EXPECT_EQ(Texts("ChapterList"), "");
}

TEST_F(ArchiveTest, AHistoryIsReportedOnceAndOpensAtItsTop) {
  Start("veteran", "Archive_StoryCharaBook");
  // The first round closes the history by its button and the second by a step back. Both rounds
  // drag the text away from its top, so the second can begin at 1 only if opening resets the
  // place.
  for (int time = 0; time < 2; ++time) {
    TapText("トモリ・ヨイザキ");
    Settle();
    Wait(0.3);
    EXPECT_TRUE(Sees("10月9日") && Sees("脚立"));
    const std::string text = "ArchiveStoryCharaBookModal/Content/Scroll View";
    EXPECT_EQ(Scroller(text).GetPosition().y, 1);
    Drag(text, {0, 100});
    EXPECT_LT(Scroller(text).GetPosition().y, 1);
    time == 0 ? Tap("BackgroundFrame/CloseButton") : Back();
    Settle();
  }
  EXPECT_EQ(Count("archive/read_story_chara"), 1);
  // Starting anew shows whether the read mark outlasts the running game.
  Restart("Archive_StoryCharaBook");
  EXPECT_TRUE(IsSeen("Content/0/NewImage"));
  EXPECT_FALSE(IsSeen("Content/1/NewImage"));
}

TEST_F(ArchiveTest, ABookWithoutAnAnswerIsEmptyAndLeadsBack) {
  Start("veteran", "Archive");
  Tap("StoryBookBtn");
  for (const auto& [button, call, scene] :
       {std::tuple{"MainStoryBookBtn", "archive/get_main_story_list", "Archive_MainStoryBook"},
        {"ClanStoryBookBtn", "archive/get_clan_story_list", "Archive_ClanStoryBook"},
        {"OtherStoryBookBtn", "archive/get_other_story_list", "Archive_OtherStoryBook"}}) {
    // The refusal must be in place before the tap, because entering the book sends the request.
    // The error is answered before the scene is awaited.
    Refuse(call);
    Tap(button);
    AnswerError();
    WaitScene(scene);
    // An empty list right after the change of scene would prove little. The pause gives late
    // entries time to appear.
    Wait(1.5);
    EXPECT_EQ(Texts("Lists"), "") << scene;
    BackTo("Archive");
  }
}

TEST_F(ArchiveTest, TheUnitBookOpensOnlyOwnedCharacters) {
  Start("new", "Archive_UnitBook");
  WaitBook();
  Node* sealed = nullptr;
  for (Node* entry : At("ListContainer//Content").Children()) {
    if (!sealed && entry->Find("SealedImage")->IsActive()) sealed = entry;
  }
  ASSERT_TRUE(sealed);
  // The tap is expected to lead nowhere, so the check is that the book is still the top scene once
  // things have settled.
  TryTap(Fill("ListContainer//Content/*[{0}]", sealed->SiblingIndex()));
  Settle();
  EXPECT_EQ(Top(), "Archive_UnitBook");

  Enter("ListContainer//Content/*", "Archive_UnitBookDetail");
  Wait(0.4);
  EXPECT_TRUE(Sees("トモリ・ヨイザキ") && Sees("夕焼け断ち") && !Sees("156cm"));
  Tap("ProfileTabBtn");
  TryTap("CommandTabBtn");  // too early
  Wait(0.4);
  EXPECT_TRUE(Sees("156cm") && !Sees("夕焼け断ち"));
  // The picture is left once by the general step back and once by its own button. The drag moves
  // it off centre each time, so the second round also shows that it opens in the middle again, at
  // 0.5.
  for (int time = 0; time < 2; ++time) {
    Tap("FullBodyBtn");
    Step(2);
    EXPECT_FALSE(IsSeen("BackButton"));
    EXPECT_NEAR(Scroller("FullBodyObject/ScrollView").GetPosition().x, 0.5, 0.01);
    Drag("FullBodyObject/ScrollView", {100, 0});
    time == 0 ? Back() : Tap("BackBtn");
  }
  BackTo("Archive_UnitBook");
  EXPECT_EQ(At("ListContainer//Content").ChildCount(), LastNo());
}

TEST_F(ArchiveTest, SkillsPlayInThePreviewAndTheWayBackRebuildsTheBook) {
  Start("veteran", "Archive");
  Enter("UnitBookBtn", "Archive_UnitBook");
  struct Case {
    int chara;
    const char *entry, *actors;
  };
  // The second is the one who follows in its pair.
  for (const Case& c : {Case{0, "通常攻撃", "1000 "}, {7, "協力技", "2000 8000 "}}) {
    WaitBook();
    Enter(Fill("ListContainer//Content/*[{0}]", c.chara), "Archive_UnitBookDetail");
    const std::string name = TextAt("DetailHeader");
    Enter("BattleEffectBtn", "Archive_ConfirmDirect");
    const std::string list = Texts("ConfirmDirectList");
    TapText(c.entry);
    const auto& director = *Battle::Direction::BattleDirectManager::Instance();
    WaitFor("the direction", [&] { return director.IsPlayDirection(); });
    // The ids are joined in the order of the list, so the order of the actors is checked too.
    // Entry 7 gives 2000 first although the preview was opened from the page of 8000.
    std::string actors;
    for (const auto& unit : director.GetActiveDirectUnitList()) actors += Fill("{0} ", unit.m_CharaId);
    EXPECT_EQ(actors, c.actors);
    if (c.chara == 0) {
      EXPECT_EQ(director.GetTargetDirectUnitList().size(), 1u);
    } else {
      const Node& cutins = At("CutinCanvas");
      // Both conditions must hold in the same frame, as a cut-in that runs behind the loading
      // screen wouldn't be visible.
      WaitFor("the cut-in, with the curtain open", [&] {
        return !LoadingManager::Instance()->IsShow() && std::ranges::any_of(cutins.Children(), &Node::IsActiveSelf);
      });
    }
    EXPECT_FALSE(IsSeen("BackButton") || IsSeen("ConfirmDirectList"));
    WaitFor("the list", [] { return !ArchiveConfirmDirectManager::Instance()->IsPreview(); });
    // The preview must leave nothing behind: the list has the texts noted before the tap, and no
    // unit remains on the canvas.
    EXPECT_EQ(Texts("ConfirmDirectList"), list);
    EXPECT_EQ(At("UnitCanvas/Units").ChildCount(), 0);

    BackTo("Archive_UnitBookDetail");
    EXPECT_TRUE(Sees(name) && Sees("ユニット図鑑"));
    BackTo("Archive_UnitBook");
  }
  BackTo("Archive");
}

/// A book of several pages. Of the entries added the player owns only the last, in another form.
class LongBookTest : public ArchiveTest {
 protected:
  // The rows go straight into the game's own table, while the server's state is only read. The
  // table's text is a JSON array, so its closing bracket is cut off, the new rows are appended and
  // the bracket is put back.
  void Begin() {
    Start("veteran", "Archive");
    std::string rows;
    server.Change([&](LocalServer::State& state) { rows = state.tables.at("m_chara"); });
    rows.erase(rows.rfind(']'));
    // Numbers are added from 61 downwards, so the book shows them in order only if it sorts them.
    // LastNo() stays the same during the loop because the table is read in after it.
    for (int no = 61; no > LastNo(); --no) {
      // Number 61 becomes 561000 with the base 4000, a character the player owns. The others are
      // their own base, 560000 for number 60, and stay sealed.
      const int id = (500 + no) * 1000;
      rows += Fill(R"(,{"id":{0},"base_id":{1},"archive_sort_id":{2},"archive_unit_flg":true})", id,
                   no == 61 ? 4000 : id, no);
    }
    ASSERT_TRUE(MasterDataManager::Instance()->FindTable("m_chara")->ReadJson(rows + "]"));
  }
  static float Place() { return Scroller("ListContainer/Scroll View").GetPosition().y; }
};

TEST_F(LongBookTest, ThePreviewLeavesTheBookWhereItWasAndANewVisitBeginsAtTheTop) {
  Begin();
  const auto openEntry = [&] { Enter("ListContainer//Content/*[16]", "Archive_UnitBookDetail"); };
  Enter("UnitBookBtn", "Archive_UnitBook");
  Step(62);
  EXPECT_EQ(At("ListContainer//Content").ChildCount(), 61);
  EXPECT_TRUE(At("ListContainer//Content").ChildAt(59)->Find("SealedImage")->IsActive());
  EXPECT_FALSE(At("ListContainer//Content").ChildAt(60)->Find("SealedImage")->IsActive());
  Drag("ListContainer/Scroll View", {0, 100});
  // Without this the list would glide on after the drag and the place noted next would soon be out
  // of date.
  Scroller("ListContainer/Scroll View").StopInertia();
  const float place = Place();
  // If the drag had moved nothing, the later comparison would hold even for a book that always
  // opens at its top.
  ASSERT_LT(place, 0.95);
  openEntry();
  Enter("BattleEffectBtn", "Archive_ConfirmDirect");
  BackTo("Archive_UnitBookDetail");
  BackTo("Archive_UnitBook");
  EXPECT_NEAR(Place(), place, 0.001);

  openEntry();
  BackTo("Archive_UnitBook");
  BackTo("Archive");
  Enter("UnitBookBtn", "Archive_UnitBook");
  Step(62);
  EXPECT_EQ(Place(), 1);
}

TEST_F(LongBookTest, TheCharactersStoriesTakeAStoredPlaceOnce) {
  Begin();
  Push("Archive_CharaStoryBook");
  Step(62);
  // The first round stores 0.25 and must return there. The second stores nothing and must end at
  // 1, so neither the old 0.25 nor the 0.9 set before leaving may come back.
  for (const float place : {0.25f, 1.0f}) {
    Scroller("ListContainer/Scroll View").SetVertical(0.9f);
    Enter("ListContainer//Content/*[16]", "Archive_CharaStoryBookDetail");
    if (place < 1) SaveDataManager::Instance()->TmpSave(SaveKeys::KEY_TMP_QUEST_CHARA_SCROLLBAR, place);
    BackTo("Archive_CharaStoryBook");
    EXPECT_NEAR(Place(), place, 0.001);
  }
}

TEST_F(ArchiveTest, ACharactersNodeCoversTheStoriesThatAreNotCleared) {
  Start("new", "Archive");
  Node& node = Node::Instantiate(*Resources::Template("Prefabs/Archive/CharaStoryNode"), &At("TopMenu"));
  // Gives one letter for each story, "x" while its cover is active and "o" when it is gone, so
  // "oxx" means that only the first is cleared.
  const auto covers = [&] {
    std::string marks;
    for (Node* icon : node.Find("ClearIcon")->Children()) marks += icon->ChildAt(0)->IsActive() ? "x" : "o";
    return marks;
  };
  EXPECT_EQ(covers(), "xxx");
  CharaStoryNode& chara = *node.Get<CharaStoryNode>();
  chara.charaName = "トモリ";
  chara.cleared[0] = true;
  // Changed fields reach the screen only through this call.
  chara.ReflectionData();
  EXPECT_EQ(covers(), "oxx");
  EXPECT_TRUE(Sees("トモリ"));
}

TEST_F(ArchiveTest, TheServerKeepsBackWhatThePlayerHasNotReached) {
  Start("new", "Archive");
  const auto expectRefusal = [&](Task<> call, const std::string& text) {
    // The calls are sent directly, past the buttons that would hold a player back, so the refusal
    // has to come from the server itself.
    HttpManager::Instance()->Start(std::move(call));
    WaitText(text);
    AnswerError();
    Settle();
  };
  expectRefusal(Term::ArchiveTermDataManager::UpdateTermNewFlg(10, false), "まだ読めません");
  expectRefusal(StoryChara::ArchiveStoryCharaDataManager::UpdateStoryCharaNewFlg(999), "まだ読めません");
  expectRefusal(SendRead(Url::GetConfirmDirectUrl, ConfirmDirect::Request{6000}), "まだ仲間になっていません");
  expectRefusal(HttpManager::Instance()->WWW(Connection::Make(Url::GetClanStoryUrl, Connection::MethodType::Get)),
                "まだ解放されていません");
}

TEST_F(ArchiveTest, APreviewWithoutTheActorsModelComesBackToItsList) {
  // The answer is put in place before the game starts. Its single entry names a direction and a
  // partner made up for this test, so the preview can't find what it needs and has to end by
  // itself.
  server.Add("archive/get_confirm_direct_list", LocalServer::Access::Player, [](LocalServer::Call&) {
    return LocalServer::Answer::Of(
        ConfirmDirect::Response{{{.direct_id = 77777, .direct_name = "幻", .is_coop = true, .coop_chara_id = 777000}}});
  });
  Start("veteran", "Archive_UnitBook");
  Enter("ListContainer//Content/*", "Archive_UnitBookDetail");
  Enter("BattleEffectBtn", "Archive_ConfirmDirect");
  TapText("幻");
  WaitFor("the list", [] { return !ArchiveConfirmDirectManager::Instance()->IsPreview(); });
  EXPECT_TRUE(Sees("幻"));
  BackTo("Archive_UnitBookDetail");
}

TEST_F(ArchiveTest, Monkey) { Start("reader", "Archive"), Monkey({.steps = 150}); }
TEST_F(ArchiveTest, FailingMonkey) { Start("reader", "Archive"), Monkey({.seed = 2, .steps = 150, .failing = true}); }
// The two tours bring the game to a chosen place first, so that the random steps are spent there
// instead of on the way.
TEST_F(ArchiveTest, StoryBookMonkey) { Tour("archive", "stories"), Monkey({.steps = 80, .failing = true}); }
TEST_F(ArchiveTest, PreviewMonkey) { Tour("archive-books", "directions"), Monkey({.steps = 40, .failing = true}); }

}  // namespace
}  // namespace Tessmoor::Rix::Archive
