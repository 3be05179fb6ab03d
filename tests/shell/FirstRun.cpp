/*
 * Plays a new player's first run by looking at the screen and doing one thing per look. PlayToHome
 * and PlayToLesson hand a condition to PlayUntil, which calls Follow until it holds; Follow picks
 * its deed by the top scene and passes battles to FollowLesson and stories to FollowStory. Nothing
 * but the name to type is remembered between looks, so a run can be joined wherever the game
 * stands.
 */
#include "tests/shell/FirstRun.h"

#include "app/BalloonManager.h"
#include "engine/App.h"
#include "engine/drive/Driver.h"
#include "engine/drive/Sight.h"
#include "engine/ui/Screen.h"
#include "shell/tutorial/TutorialBattleManager.h"
#include "shell/tutorial/TutorialGuideManager.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix {

/// In long frames: most of the road is watching.
static void WatchAWhile() {
  for (int i = 0; i < 3; ++i) App::Get()->Step(0.1);
}

void FirstRun::AddWords(Game& game) {
  using V = const Driver::Values&;
  game.Words().Add("lesson STEP", "plays the first run until that step of the tutorial battle, and a second more",
                   [&game](V v) { FirstRun(game).PlayToLesson(int(v.Number(0))), game.Wait(1); });
  game.Words().Add("follow", "does the one thing that the first run asks for, and waits a second",
                   [&game](V) { FirstRun(game).Follow(), game.Wait(1); });
}

int FirstRun::LessonStep() {
  const auto* lesson = Tutorial::TutorialBattleManager::Instance();
  return lesson ? lesson->scenarioIdx() : -1;
}

void FirstRun::PlayToHome(const std::string& name) {
  m_Name = name;
  PlayUntil("home", [] { return Game::Top() == "Home"; });
  m_Game.WaitScene("Home");
}

void FirstRun::PlayToLesson(int step) {
  PlayUntil(Fill("step {0} of the lesson", step), [step] { return LessonStep() >= step; });
}

void FirstRun::PlayUntil(const std::string& what, const std::function<bool()>& done) {
  for (int deeds = 0; !done(); ++deeds) {
    // The condition is checked first, so a place already reached costs no deed. The limit ends a
    // run that is stuck, and the lesson step in the message helps to find where, with -1 for
    // outside of the battle.
    if (deeds > 1500 || Game::HasError()) m_Game.Fail(Fill("{0} doesn't come (lesson: {1})", what, LessonStep()));
    Follow();
  }
}

void FirstRun::Follow() {
  const std::string scene = Game::Top();
  if (!m_Game.Blocker().empty()) return WatchAWhile();
  if (scene == "Battle") return FollowLesson();
  if (scene == "PlayStory") return FollowStory();

  if (Game::Sees("OK")) {  // terms, download, skipping the film
    m_Game.TapText("OK");
  } else if (scene == "Title" && Game::IsSeen("TouchButton")) {
    m_Game.TryTap("TouchButton");
  } else if (scene == "FirstMovie" && Game::IsSeen("VideoPlayer/Film")) {
    m_Game.TryTap("VideoCanvas/EffectImage");
  }
  WatchAWhile();
}

void FirstRun::FollowStory() {
  if (Game::IsSeen("Contents/InputField")) {
    m_Game.Tap("Contents/InputField");
    m_Game.Type(m_Name);
    m_Game.Key("Return");
    m_Game.TapText("OK");
    m_Game.WaitNode("Contents/NameText");
  } else if (Game::IsSeen("Contents/NameText")) {
    m_Game.TapText("OK");
    m_Game.WaitGone("Contents/NameText");
  } else {
    m_Game.TapAt({480, 120});
  }
  WatchAWhile();
}

void FirstRun::FollowLesson() {
  if (LessonStep() < 0) return WatchAWhile();
  for (auto* balloon : BalloonManager::Instance()->GetNode().GetAllBelow<UI::BalloonObject>()) {
    if (balloon->IsShow()) return m_Game.Tap(*balloon->Find("Buttons")->ChildAt(0));
  }
  if (Tutorial::TutorialGuideManager::Instance()->IsShowTalk() || Game::IsSeen("TouchScreenTop/*")) {
    return m_Game.TapAt({480, 300});
  }
  // It knows no button: the finger goes where the marker is seen.
  if (const Node* marker = Game::At("TutorialCamera//GuideTop").ChildAt(0)) {
    const Vec2 pixel = PixelsOf(*marker).Center();
    // Pixels count the height from the other end than taps do, so y is turned round before both
    // are scaled. On a screen 720 pixels and 360 units high, the pixel (640, 180) becomes (640,
    // 540) and then the place (320, 270).
    const Vec2 place = Vec2{pixel.x, Screen::Pixels().y - pixel.y} * (Screen::Units().y / Screen::Pixels().y);
    marker->Get<Tutorial::TutorialArrow>() ? m_Game.HoldAt(place, 60) : m_Game.TapAt(place);
  }
  WatchAWhile();
}

}  // namespace Tessmoor::Rix
