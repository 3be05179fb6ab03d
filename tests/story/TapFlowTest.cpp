// Calling a story, and what each tap in it does.
#include "app/ModalManager.h"
#include "engine/ui/ScrollView.h"
#include "story/StoryFixture.h"

namespace Tessmoor::Rix::PlayStory {
namespace {

// Compares the whole path, so a longer path that merely contains this one is not counted.
int CountCalls(const std::vector<LocalServer::Call>& seen, const std::string& path) {
  return int(std::ranges::count(seen, path, &LocalServer::Call::path));
}

TEST_F(StoryFixture, AStoryOfTheServerPlaysOverTheCallersScreen) {
  PlayStoryUtility& player = *PlayStoryUtility::Instance();
  bool isPlayingAtEnd = false;
  // The flag is sampled inside the callback because its value changes right after it: the story
  // still counts as playing while the caller is told of the end, and no longer once OnEndTalk has
  // returned.
  const auto end = [&] {
    log += "end ";
    isPlayingAtEnd = player.IsPlaying();
  };
  ASSERT_TRUE(Run(PlayStoryUtility::CallStory(100101011, [&] { log += "start "; }, end, UseUI::All)));
  EXPECT_EQ(TakeLog(), "start ");
  EXPECT_EQ(Talk().GetTalkCounter(), 1) << "the first line is there";
  EXPECT_TRUE(player.IsPlaying());
  EXPECT_TRUE(PlayStoryUtility::IsActiveSkipBtn());
  ASSERT_TRUE(Until([] { return !LoadingManager::Instance()->IsShow(); }));
  EXPECT_EQ(CountCalls(server.Seen(), "story/read"), 1);

  StoryUIManager::Instance()->OnEndTalk();
  EXPECT_EQ(TakeLog(), "end ");
  EXPECT_TRUE(isPlayingAtEnd);
  EXPECT_FALSE(player.IsPlaying());
  // Ending and closing are two steps. OnEndTalk tells the caller, and KillStory takes the story's
  // screen away and then runs its own callback, which brings the Archive screen back to the top.
  ASSERT_TRUE(Run(PlayStoryUtility::KillStory([&] { log += "killed "; })));
  EXPECT_EQ(TakeLog(), "killed ");
  EXPECT_EQ(Scenes().NowScene(), SCENE::Archive);
  EXPECT_FALSE(PlayStoryUtility::IsActiveSkipBtn());
  PlayStoryUtility::SkipConf();  // nothing to skip
}

TEST_F(StoryFixture, AStoryThatCantBeHadEndsAndLeavesTheCallersScreen) {
  const auto end = [&] { log += "end "; };
  // Help is laid over Archive so that a wrong close would show: if KillStory removed the top
  // screen although no story had opened, Archive would come up.
  ASSERT_TRUE(Run(Scenes().PushTransition(TransitionScene::Create("Help", LoadMode::Additive))));
  server.Break({LocalServer::Fault::UnuseModal, 100003, "story/get_data"});
  // The call must run to its end although the server gives no story, and it must cope with a null
  // start callback. The caller still hears the end, so a flow that waits for it does not hang.
  ASSERT_TRUE(Run(PlayStoryUtility::CallStory(100101011, nullptr, end, UseUI::All)));
  EXPECT_EQ(TakeLog(), "end ");
  EXPECT_FALSE(PlayStoryUtility::Instance()->IsPlaying());
  ASSERT_TRUE(Run(PlayStoryUtility::KillStory(nullptr)));
  EXPECT_EQ(Scenes().NowScene(), SCENE::Help);
}

TEST_F(StoryFixture, ThePlayerGetsTheButtonsThatTheCallerWants) {
  // Each case holds the flags, then whether the skip button and the log button are expected.
  // Neither flag may switch on the other's button.
  const std::tuple<UseUI, bool, bool> cases[] = {
      {UseUI::None, false, false}, {UseUI::Skip, true, false}, {UseUI::Log, false, true}};
  for (const auto& [useUI, skip, history] : cases) {
    Open(Lines(1), useUI);
    EXPECT_EQ(Part("SkipBtn").IsActive(), skip);
    EXPECT_EQ(Part("LogBtn").IsActive(), history);
    ASSERT_TRUE(Run(PlayStoryUtility::KillStory(nullptr)));
  }
}

TEST_F(StoryFixture, ATapFinishesTheLineTheNextOneGoesOn) {
  Open(Lines(3));
  TakeLog();
  Wait(10);
  EXPECT_FALSE(IsTyping());
  TapScreen();
  Wait(0.1);
  ASSERT_TRUE(IsTyping()) << "the window opens first";
  const Text& talk = *Part("Talk").Get<Text>();
  EXPECT_EQ(talk.GetText(), "");
  TapScreen();
  EXPECT_FALSE(IsTyping());
  EXPECT_EQ(talk.GetText(), "2");
  EXPECT_EQ(Talk().GetTalkCounter(), 2);
  Wait(1);
  EXPECT_EQ(talk.GetText(), "2");
  EXPECT_FALSE(Part("NextIcon").IsActive()) << "only lines that were typed to their end have it";

  // In place of the third line the tap runs this; only the next one goes on.
  StoryUIManager& ui = *StoryUIManager::Instance();
  ui.AddOnNextTalkEvent(2, [&] { log += "action "; });
  EXPECT_THROW(ui.AddOnNextTalkEvent(2, [] {}), std::logic_error);
  TapScreen();
  EXPECT_EQ(TakeLog(), "action ");
  EXPECT_EQ(Talk().GetTalkCounter(), 2);
  TapScreen();
  EXPECT_EQ(Talk().GetTalkCounter(), 3);

  ui.AddOnEndTalkEvent([&] { log += "last "; });
  TapScreen();
  EXPECT_EQ(TakeLog(), "");
  TapScreen();
  EXPECT_EQ(TakeLog(), "end last ");
  TapScreen();
  EXPECT_EQ(TakeLog(), "") << "it ends once";
  EXPECT_EQ(Scenes().NowScene(), SCENE::PlayStory) << "the caller closes it";
}

TEST_F(StoryFixture, WhoStillTapsFromTheScreenBeforeMissesNothing) {
  Open(Lines(2));
  for (int i = 0; i < 3; ++i) Press(Part("TapArea")), Wait(0.1);
  EXPECT_EQ(Talk().GetTalkCounter(), 1);
  Wait(0.5);
  Press(Part("TapArea"));
  EXPECT_EQ(Talk().GetTalkCounter(), 2);
}

// With no line to finish or to move on to, one tap is enough to end the story, and the handler
// must not reach for a first line.
TEST_F(StoryFixture, AStoryWithoutLinesEndsAtTheFirstTap) {
  Open({});
  TakeLog();
  TapScreen();
  EXPECT_EQ(TakeLog(), "end ");
}

TEST_F(StoryFixture, TheLogListsWhatWasSaidAndClosesByATap) {
  Open(Lines(30));
  for (int i = 0; i < 24; ++i) TapScreen();  // twice a line
  StoryUIManager::Instance()->OnLogBtn();
  Wait(0.5);
  const auto dialog = [](const char* name) {
    return ModalManager::Instance()->Root()->FindDeep(name)->Get<UI::ModalObject>();
  };
  Ref<UI::ModalObject> history = dialog("LogModalObject");
  ASSERT_TRUE(history->IsShow());
  Node& content = *history->GetNode().FindDeep("Content");
  // Inactive children are left out, because the content node may hold rows that are not in use.
  EXPECT_EQ(std::ranges::count_if(content.Children(), [](Node* node) { return node->IsActive(); }), 13);
  ScrollView& list = *history->GetNode().GetBelow<ScrollView>();
  EXPECT_NEAR(list.GetPosition().y, 0, 0.001) << "at the newest";
  Shot("log");

  // The finger moves 100 pixels between down and up, which makes it a scroll and not a tap, so the
  // log has to stay open.
  Touch(RawInput::Down, {480, 200});
  Touch(RawInput::Move, {480, 300});
  Touch(RawInput::Up, {480, 300});
  Wait(0.5);
  EXPECT_TRUE(history->IsShow()) << "it was scrolled";
  for (const Vec2 place : {Vec2(480, 200), Vec2(480, 482), Vec2(20, 300)}) {  // the list, the hint below it, outside
    // On the first pass the log is still open from the scroll. Later passes find it closed by the
    // tap before and open it again.
    if (!history->IsShow()) StoryUIManager::Instance()->OnLogBtn();
    Wait(0.5);
    Touch(RawInput::Down, place);
    Touch(RawInput::Up, place);
    Wait(0.5);
    EXPECT_FALSE(history->IsShow()) << place.x << " " << place.y;
  }
  const int line = Talk().GetTalkCounter();
  // Were the line still being typed, the press below would only complete it and the counter would
  // not move.
  ASSERT_FALSE(IsTyping());
  Press(Part("TapArea"));
  EXPECT_EQ(Talk().GetTalkCounter(), line + 1) << "nothing lies over the story";
}

TEST_F(StoryFixture, TheSummaryAsksWhetherToSkip) {
  Open(Lines(10));
  TakeLog();
  // Cancelling comes first because OK ends the story. Both answers leave the counter at 1, so
  // touches on the dialog do not reach the lines beneath it.
  for (const auto& [caption, expected] : {std::pair("キャンセル", ""), std::pair("OK", "end ")}) {
    PlayStoryUtility::SkipConf();
    Wait(0.5);
    Node& dialog = *ModalManager::Instance()->Root()->FindDeep("SummaryModalObject");
    EXPECT_EQ(dialog.FindDeep("ChapterText")->Get<Text>()->GetText(), "題");
    for (auto* button : dialog.GetAllBelow<Common::UI::CommonButton>()) {
      if (button->text() == caption) Tap(button->GetNode());
    }
    Wait(0.5);
    EXPECT_EQ(TakeLog(), expected);
    EXPECT_FALSE(dialog.Get<UI::ModalObject>()->IsShow());
    EXPECT_EQ(Talk().GetTalkCounter(), 1);
  }
}

}  // namespace
}  // namespace Tessmoor::Rix::PlayStory
