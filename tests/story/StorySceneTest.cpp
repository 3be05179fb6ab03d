// The screen that plays one story and leads on, and the menu for those who read in a book.
#include "app/ModalManager.h"
#include "battleresult/ResultData.h"
#include "story/ArchiveStoryFinishMenu.h"
#include "story/StoryFixture.h"
#include "story/StoryPrepareData.h"

namespace Tessmoor::Rix::PlayStory {
namespace {

using Story::CallScene;
using Story::StoryPrepareData;
using MenuData = Archive::StoryMenuData;

// Each test hands a story to the Story screen, ends it through the UI manager instead of tapping
// through its lines, and checks which scene comes up next.
class StorySceneTest : public StoryFixture {
 protected:
  static SaveDataManager& Store() { return *SaveDataManager::Instance(); }
  // The story travels through the temporary store, so it has to be saved before the transition
  // starts. Once the first line is up the entry must be gone, or the next visit to the screen
  // would find it again.
  void OpenStory(const StoryPrepareData& prepared, LoadMode mode) {
    Store().TmpSave(SaveKeys::KEY_STORY_PREPARE_DATA, prepared);
    ASSERT_TRUE(Run(Scenes().PushTransition(TransitionScene::Create("Story", mode))));
    WaitForLine();
    EXPECT_FALSE(Store().IsTmpSave(SaveKeys::KEY_STORY_PREPARE_DATA));
  }
  void WaitForLine() {
    // TalkManager::Instance() is tested before Talk() dereferences it, because the manager may not
    // exist yet while scenes change. Counter 1 means the first line.
    ASSERT_TRUE(Until([] {
      return Scenes().NowScene() == SCENE::PlayStory && TalkManager::Instance() && Talk().GetTalkCounter() == 1 &&
             !LoadingManager::Instance()->IsShow();
    }));
    Wait(0.5);
  }
  // The overlay must be gone as well as the scene reached, so that the next OpenStory starts from
  // a settled screen.
  void Ends(SCENE expected) {
    StoryUIManager::Instance()->OnEndTalk();
    EXPECT_TRUE(Until([&] { return Scenes().NowScene() == expected && !LoadingManager::Instance()->IsShow(); }))
        << "is on " << Name(Scenes().NowScene());
    EXPECT_FALSE(PlayStoryUtility::Instance()->IsPlaying());
  }
};

TEST_F(StorySceneTest, AStoryLeadsWhereItsCallerWants) {
  OpenStory({.storyId = 100101021, .transitionScene = "Help"}, LoadMode::Single);
  Ends(SCENE::Help);
  EXPECT_EQ(Scenes().SceneCount(), 1);

  // No target is given here, so the end goes back to the screen below. Help alone counts 1, the
  // two story screens on top of it make 3, and both must be gone afterwards.
  OpenStory({.storyId = 100101021}, LoadMode::Additive);
  EXPECT_EQ(Scenes().SceneCount(), 3);
  Ends(SCENE::Help);
  EXPECT_EQ(Scenes().SceneCount(), 1) << "with the screen that played it";

  // After a battle without a stored result there is no scene to go back to, and Home is the
  // fallback.
  OpenStory({.storyId = 100101022, .callScene = CallScene::BattleAfter}, LoadMode::Single);
  Ends(SCENE::Home);

  OpenStory({.storyId = 100101022, .callScene = CallScene::BattleAfter}, LoadMode::Single);
  // The result is stored while the story is already on the screen, so it has to be looked up when
  // the story ends. Its back_scene_name then decides: the stage is on top, QuestStory lies below
  // it in the stack, and the entry is used up.
  Store().BinaryCacheSave(SaveKeys::KEY_BINARY_CACHE_BATTLE_RESULT_DATA,
                          BattleResult::ResultData{.back_scene_name = "QuestStory_Stage_1001_100101"});
  Ends(SCENE::QuestStage);
  EXPECT_TRUE(Scenes().IsStackSceneName("QuestStory"));
  EXPECT_FALSE(Store().ExistBinaryCache(SaveKeys::KEY_BINARY_CACHE_BATTLE_RESULT_DATA));
}

TEST_F(StorySceneTest, ABookOffersItsNextStory) {
  // Each entry holds a story, the one before it and the one after it, with 0 for none. The book
  // starts at position 0, the first of its two stories.
  const MenuData book{"Archive_MainStoryBook", 0, {{100101021, 0, 100101022}, {100101022, 100101021, 0}}};
  Store().TmpSave(SaveKeys::KEY_ARCHIVE_STORY_MENU_DATA, book);
  OpenStory({.storyId = 100101021}, LoadMode::Additive);

  const auto menu = [] { return ModalManager::Instance()->Root()->FindDeep("ArchiveStoryFinishMenu"); };
  const auto button = [&](const char* name) -> Node& { return *menu()->FindDeep(name); };
  // The value -9 stands for no stored book, which keeps a closed book apart from one that is open
  // at position 0.
  const auto position = [] {
    return Store()
        .TmpLoad<MenuData>(SaveKeys::KEY_ARCHIVE_STORY_MENU_DATA, false)
        .value_or(MenuData{"", -9, {}})
        .m_Position;
  };
  StoryUIManager::Instance()->OnEndTalk();
  Wait(0.5);
  Shot("menu");
  EXPECT_TRUE(menu()->Get<UI::ModalObject>()->IsOnScreen());
  EXPECT_FALSE(button("PrevStoryBtn").IsActive());
  EXPECT_TRUE(button("RepeatStoryBtn").IsActive());

  Press(button("NextStoryBtn"));
  Press(button("NextStoryBtn"));  // once is enough
  EXPECT_EQ(position(), 1);
  ASSERT_TRUE(Until([] { return Scenes().NowScene() == SCENE::Story; }));
  WaitForLine();
  EXPECT_EQ(PlayStoryUtility::Instance()->IsPlaying(), true);
  StoryUIManager::Instance()->OnEndTalk();
  Wait(0.5);
  EXPECT_TRUE(menu()->Get<UI::ModalObject>()->IsOnScreen());
  // At the second entry the neighbours are reversed: 100101021 lies before it and 0 after it, so
  // the buttons swap their states.
  EXPECT_TRUE(button("PrevStoryBtn").IsActive());
  EXPECT_FALSE(button("NextStoryBtn").IsActive());

  Press(button("BackMenuBtn"));
  EXPECT_TRUE(Until([] { return Scenes().NowScene() == SCENE::Archive && !LoadingManager::Instance()->IsShow(); }));
  EXPECT_EQ(Scenes().SceneCount(), 1);
  EXPECT_EQ(position(), -9) << "the book is closed";
}

}  // namespace
}  // namespace Tessmoor::Rix::PlayStory
