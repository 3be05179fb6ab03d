/*
 * Checks the page of quest buttons behind Home: a first tap or a drag brings a button to the
 * middle, and a tap on the one resting there opens its screen. A locked button shows its condition
 * instead.
 */
#include "Game.h"

namespace Tessmoor::Rix {
namespace {

struct EntryPageTest : GameTest {
  void Open(const char* point) {
    Start(point);
    Tap("HomeQuestObject");
    Settle();
  }
  void TapAndRest(const char* button) {
    Tap(button);
    // Gives the buttons time to come to rest, so that positions can be compared and the next tap
    // meets the centred one.
    Wait(0.7);
  }
};

TEST_F(EntryPageTest, TheFirstTapCentresAndTheSecondOpens) {
  Open("veteran");
  TapAndRest("QuestGuildBtn");
  EXPECT_TRUE(Sees("曜日ごとの依頼で素材を集める"));
  EXPECT_EQ(At("QuestGuildBtn").Position().x + 50, At("QuestStoryBtn").Position().x) << "the others give way";
  Tap("QuestGuildBtn");
  WaitScene("QuestGuild");
}

TEST_F(EntryPageTest, WithoutAClanTheWarLeadsToTheClans) {
  Open("veteran");
  TapAndRest("QuestWarBtn");
  Tap("QuestWarBtn");
  WaitScene("ClanTop");
}

TEST_F(EntryPageTest, ADragRestsOnTheNearestButtonAndALockedOneSaysWhy) {
  Open("new");
  Drag("QuestStoryBtn", {0, 160});
  Wait(0.7);
  EXPECT_TRUE(Sees("無限ダンジョンは\nストーリー第一章2話クリアで\n解放されます"));
  TapAndRest("QuestInfinityBtn");
  TapAndRest("QuestStoryBtn");
  EXPECT_FALSE(Sees("無限ダンジョンは"));
  Tap("QuestStoryBtn");
  WaitScene("QuestStory");
}

}  // namespace
}  // namespace Tessmoor::Rix
