// What a line does on the stage and in the talk window.
#include "assets/ResourceManager.h"
#include "engine/ui/Screen.h"
#include "engine/view/ImageEffect.h"
#include "media/SoundManager.h"
#include "story/PlayStoryResourceManager.h"
#include "story/StillManager.h"
#include "story/StoryFixture.h"

namespace Tessmoor::Rix::PlayStory {
namespace {

using Window = TalkData::WindowType;

// Plays made-up stories line by line and looks at the named parts of the stage after given times.
// A tap does one of two things: while something on the line still runs, it ends that, and only
// otherwise does it go on to the next line. The waits in these tests therefore decide what the
// next tap means.
class StageTest : public StoryFixture {
 protected:
  /// Goes on to the next line and lets it run.
  void Next(double seconds = 5) {
    // The line before must have come to rest, or this tap only completes it and the counter stays.
    TapScreen();
    Wait(seconds);
  }
  static float Alpha(const char* part) { return Part(part).Get<CanvasGroup>()->alpha; }
};

TEST_F(StageTest, TheTextIsTypedWithinItsWindow) {
  StoryData story = Lines(2);
  story.storyLineData[1].talkData.text = "#NAME#<color=#FF0000>" + std::string(50, 'a') + "</color>";
  Open(story);
  Wait(5);
  // The name is set after the story was opened and still appears, so #NAME# is replaced when its
  // line is shown.
  TalkWindowManager::Instance()->SetPlayerName("ユキノ");
  Next(0.4);
  EXPECT_EQ(Part("Talk").Get<Text>()->GetText(), "") << "the window opens";
  Wait(0.2);
  // The whole text with its tags is there at once; typing only uncovers it, which is why IsTyping
  // has to be asked separately.
  EXPECT_EQ(Part("Talk").Get<Text>()->GetText(), "ユキノ<color=#FF0000>" + std::string(50, 'a') + "</color>");
  // The sum is 76 * 0.06 = 4.56 s. Typing starts between 0.4 s and 0.6 s, so it ends between 4.96
  // s and 5.16 s: still running at 4.9 s, over at 5.2 s.
  Wait(4.3);  // (3 + 50 + 23 of the tags) * 0.06 s
  EXPECT_TRUE(IsTyping());
  Wait(0.3);
  EXPECT_FALSE(IsTyping());
  EXPECT_TRUE(Part("NextIcon").IsActive());
}

TEST_F(StageTest, EachKindOfTalkHasItsWindow) {
  struct Case {
    Window window;
    const char* speaker;
    bool talk, caption, plate, loud;
  };
  // Stay depends on the speaker: with a name it is a loud talk window, without one a caption. The
  // last case comes after Hidden and checks that the window returns.
  const Case cases[] = {
      {Window::Normal, "トモリ", true, false, true, false}, {Window::Violently, "トモリ", true, false, true, true},
      {Window::Stay, "トモリ", true, false, true, true},    {Window::Elucidate, "", true, false, false, false},
      {Window::Telop, "", false, true, false, false},       {Window::Stay, "", false, true, false, false},
      {Window::Flashback, "", true, false, false, false},   {Window::Hidden, "", false, false, false, false},
      {Window::Normal, "シズハ", true, false, true, false},
  };
  StoryData story = Lines(int(std::size(cases)));
  for (size_t i = 0; i < std::size(cases); ++i) {
    story.storyLineData[i].talkData = {int(cases[i].window), 0, cases[i].speaker, "abc"};
  }
  // Whether a line runs to its end or is cut short, it looks the same.
  for (const bool isSkipped : {false, true}) {
    SCOPED_TRACE(isSkipped ? "skipped" : "typed");
    Open(story);
    for (size_t i = 0; i < std::size(cases); ++i) {
      SCOPED_TRACE(i);
      const Case& c = cases[i];
      if (isSkipped) {
        Wait(0.1);
        // At 0.1 s the line is still under way, so this tap completes it and doesn't skip to the
        // next.
        TapScreen();
      }
      Wait(2);
      EXPECT_EQ(Alpha("TalkWindow"), c.talk);
      EXPECT_EQ(Alpha("TelopWindow"), c.caption);
      // The window that isn't in use must be emptied, or the text of an earlier case would remain
      // in it.
      EXPECT_EQ(Part("Talk").Get<Text>()->GetText(), c.talk ? "abc" : "");
      EXPECT_EQ(Part("Telop").Get<Text>()->GetText(), c.caption ? "abc" : "");
      // The plate and the two frames matter only while the talk window is seen.
      if (c.talk) {
        EXPECT_EQ(Part("SpeakerWindow").IsActiveSelf(), c.plate);
        EXPECT_EQ(Part("Violently").IsActiveSelf(), c.loud);
        EXPECT_EQ(Part("Normal").IsActiveSelf(), !c.loud);
      }
      TapScreen();
    }
    // Ends the story, so that the second round opens it from its first line again.
    ASSERT_TRUE(Run(PlayStoryUtility::KillStory(nullptr)));
  }
}

TEST_F(StageTest, CharactersComeStandAndGo) {
  using Effect = CharaData::EffectType;
  using Feeling = CharaData::FeelingType;
  StoryData story = Lines(3);
  const auto chara = [](int64_t id, int place, Effect effect, Feeling feeling, int face) {
    return CharaData{.id = id,
                     .posType = place,
                     .offset = {10, 20},
                     .scale = 1,
                     .isReversal = true,
                     .effectType = int(effect),
                     .feelingType = int(feeling),
                     .expressionType = face};
  };
  story.storyLineData[0].charaData = {chara(1000, 3, Effect::SlideInRight, Feeling::Normal, 1),
                                      chara(2000, 1, Effect::Normal, Feeling::Dark, 0),
                                      chara(77, 1, Effect::Normal, Feeling::Normal, 0)};  // nobody knows them
  story.storyLineData[1].charaData = {chara(1000, 3, Effect::SlideOutLeft, Feeling::Keep, 1),
                                      chara(2000, 9, Effect::Normal, Feeling::Normal, 0)};  // there is no such place
  Open(story);
  Wait(5);
  Node &first = Part("Chara1"), &second = Part("Chara2");
  const float height = MasterDataManager::Instance()->GetMChara(1000)->story_illust_offset.y;
  // Place 3 is the middle, so x is just the line's offset of 10. In y the offset of 20 and a base
  // of -100 make -80, to which the character's own height is added.
  EXPECT_EQ(first.LocalPosition(), Vec3(10, -80 + height));
  // A scale of 1 is drawn at 0.85, and the reversal only turns the sign of x.
  EXPECT_EQ(first.Scale(), Vec3(-0.85f, 0.85f, 0.85f));
  EXPECT_EQ(first.Get<CanvasGroup>()->alpha, 1);
  EXPECT_EQ(first.Get<Image>()->sprite.Get(), ResourceManager::Instance()->GetCharaIllustHome(1000));
  EXPECT_EQ(first.Find<Image>("FaceRoot/Face")->Alpha(), 1);
  EXPECT_GT(first.SiblingIndex(), second.SiblingIndex()) << "who is bright stands in front";
  EXPECT_EQ(second.Get<Image>()->color.Get(), (Color{0.5f, 0.5f, 0.5f, 1}));
  // Expression 0 stands for no separate face, so the face's image is left unseen.
  EXPECT_EQ(second.Find<Image>("FaceRoot/Face")->Alpha(), 0);
  // The unknown character takes no part of the stage and doesn't disturb the other two.
  EXPECT_FALSE(Part("Chara3").IsActive());
  Next();
  // Having slid out, the character is transparent and 50 to the left, 10 - 50 = -40, but its node
  // stays active until the next line leaves it out.
  EXPECT_TRUE(first.IsActive());
  EXPECT_EQ(first.Get<CanvasGroup>()->alpha, 0);
  EXPECT_NEAR(first.LocalPosition().x, -40, 0.01);
  EXPECT_FALSE(second.IsActive());
  Next();
  EXPECT_FALSE(first.IsActive());
}

TEST_F(StageTest, AStillMovesByItsScriptUntilATap) {
  StoryData story = Lines(4);
  // The unknown Dance is passed over together with its 9 s, so the scaling joins the move before
  // it. Both run during the first second and the interval adds a half, which makes 1.5 s.
  const std::string script =
      R"([{"eventType":"MovePosition","paramX":100,"time":1,"addType":"Append"},)"
      R"({"eventType":"Dance","paramX":9,"time":9,"addType":"Append"},)"
      R"({"eventType":"ChangeScale","paramX":1.2,"paramY":1.2,"paramZ":1,"time":1,"addType":"Join"},)"
      R"({"eventType":"Interval","time":0.5}])";
  for (size_t i : {1, 2}) story.storyLineData[i].stillData = {1, {800, 450}, {5, 6, 0}, {1, 1, 1}, script};
  story.storyLineData[2].stillData.animationEvent = "[{";
  story.storyLineData[3].stillData.stillId = 99;  // nobody has drawn it
  Open(story);
  Wait(5);
  const StillManager& still = *StillManager::Instance();
  const Image& image = *Part("StillImage").Get<Image>();
  EXPECT_FALSE(image.IsEnabled());

  Next(1.1);
  EXPECT_TRUE(image.IsEnabled());
  EXPECT_EQ(image.Alpha(), 1);
  // 100 is the target itself and isn't added to the 5 at which the still begins.
  EXPECT_NEAR(image.GetNode().LocalPosition().x, 100, 0.01);
  EXPECT_NEAR(image.GetNode().Scale().x, 1.2, 0.001);
  // At 1.1 s both movements have arrived, but the interval still counts as animation; at 1.6 s it
  // is over.
  EXPECT_TRUE(still.IsAnimation());
  Wait(0.5);
  EXPECT_FALSE(still.IsAnimation());

  Next();
  EXPECT_EQ(image.GetNode().LocalPosition(), Vec3(5, 6)) << "a damaged script moves nothing";
  EXPECT_FALSE(still.IsAnimation());
  Next();
  EXPECT_FALSE(image.IsEnabled());
  // Neither the damaged script nor the missing still has kept the story from reaching its fourth
  // line.
  EXPECT_EQ(Talk().GetTalkCounter(), 4);
}

TEST_F(StageTest, AStillCoversAWindowOfAnyShapeAndComesNearer) {
  StoryData story = Lines(1);
  const std::string nearer =
      R"([{"eventType":"ChangeScale","paramX":1.08,"paramY":1.08,"paramZ":1,"time":6,"addType":"Append"}])";
  story.storyLineData[0].stillData = {1, {960, 540}, {}, {1, 1, 1}, nearer};
  // The window's size is shared by all tests, so it is put back even if an assertion ends this one
  // early.
  const Guard after([] { Screen::Set(960, 540); });
  for (const Vec2 window : {Vec2{960, 720}, Vec2{1200, 540}, Vec2{1300, 600}}) {
    Screen::Set(int(window.x), int(window.y));
    Open(story);
    float before = 0;
    // Looks at 0 to 6 s, the whole length of the script. The picture must reach past each edge at
    // every look and may not get narrower. To cover 960 x 720, for example, a picture of 960 x 540
    // has to grow by 720 / 540 = 1.33.
    for (int i = 0; i < 7; ++i) {
      const Rect seen = PixelsOf(Part("StillImage"));
      EXPECT_TRUE(seen.x <= 0 && seen.y <= 0) << window.x;
      EXPECT_TRUE(seen.x + seen.width >= window.x && seen.y + seen.height >= window.y) << window.x;
      EXPECT_GE(seen.width, before) << window.x;
      before = seen.width;
      Wait(1);
    }
    ASSERT_TRUE(Run(PlayStoryUtility::KillStory(nullptr)));
  }
}

TEST_F(StageTest, ThePlaceFollowsTheWindow) {
  // The story is opened once and the window changes under it, so the place has to fit itself anew
  // while it is shown.
  Open(Lines(1));
  const Guard after([] { Screen::Set(960, 540); });
  for (const Vec2 window : {Vec2{960, 720}, Vec2{1200, 540}, Vec2{1300, 600}}) {
    Screen::Set(int(window.x), int(window.y));
    Wait(0.1);
    const Rect seen = PixelsOf(Part("Background"));
    EXPECT_TRUE(seen.x <= 0 && seen.y <= 0) << window.x;
    EXPECT_TRUE(seen.x + seen.width >= window.x && seen.y + seen.height >= window.y) << window.x;
  }
}

TEST_F(StageTest, TheMarkForTheNextLineKeepsItsCorner) {
  Open(Lines(1));
  // The mark appears only when the text is fully typed.
  Wait(5);
  const Guard after([] { Screen::Set(960, 540); });
  for (const Vec2 window : {Vec2{960, 540}, Vec2{960, 850}, Vec2{1400, 540}}) {
    Screen::Set(int(window.x), int(window.y));
    Wait(1.1);
    // In pixels from the lower edge, whatever the window's height: 22 to 30 passes.
    EXPECT_NEAR(Part("NextIcon").Position().y, 26, 4) << window.x << " x " << window.y;
  }
}

TEST_F(StageTest, APlaceThatCantBeHadLeavesTheFormerOneOrDarkness) {
  StoryData story = Lines(3);
  story.storyLineData[0].bgData.id = story.storyLineData[2].bgData.id = 77;
  Open(story);
  Wait(5);
  const Image& place = *Part("Background").Get<Image>();
  EXPECT_TRUE(place.IsEnabled() && !place.HasSprite());
  // The first line has no former place to keep, so the image stays on without a sprite and is
  // nearly black.
  EXPECT_LT(place.color->g, 0.1f);
  Next();
  // A copy, so that the comparison below is with the second line's picture and not with whatever
  // the image holds by then.
  const Sprite known = place.sprite;
  EXPECT_TRUE(known);
  Next();
  EXPECT_EQ(place.sprite.Get(), known);
}

TEST_F(StageTest, ATapEndsAStillsAnimationBeforeTheNextLine) {
  StoryData story = Lines(2);
  story.storyLineData[0].stillData = {
      1, {800, 450}, {}, {1, 1, 1}, R"([{"eventType":"MovePosition","paramX":100,"time":60,"addType":"Append"}])"};
  Open(story);
  Wait(5);
  ASSERT_FALSE(IsTyping());
  TapScreen();
  // The text was done, but the animation of 60 s was not, so the first tap is spent on it. The
  // still jumps to its end at 100 instead of stopping on the way.
  EXPECT_EQ(Talk().GetTalkCounter(), 1);
  EXPECT_FALSE(StillManager::Instance()->IsAnimation());
  EXPECT_EQ(Part("StillImage").LocalPosition().x, 100);
  TapScreen();
  EXPECT_EQ(Talk().GetTalkCounter(), 2);
}

TEST_F(StageTest, ColoursStayUntilALineChangesThem) {
  using Effect = StoryLineData::ScreenEffectType;
  // Each row gives the effect of a line and whether grey and sepia are on afterwards. None and
  // Shake leave the colour alone, a new colour replaces the former, and Normal takes it away.
  const std::tuple<Effect, bool, bool> cases[] = {{Effect::Grayscale, true, false},
                                                  {Effect::None, true, false},
                                                  {Effect::SepiaTone, false, true},
                                                  {Effect::Shake, false, true},
                                                  {Effect::Normal, false, false}};
  StoryData story = Lines(int(std::size(cases)));
  for (size_t i = 0; i < std::size(cases); ++i) story.storyLineData[i].screenEffectType = int(std::get<0>(cases[i]));
  Open(story);
  for (const auto& [effect, grey, sepia] : cases) {
    SCOPED_TRACE(int(effect));
    Wait(0.1);
    TapScreen();
    EXPECT_EQ(Part("MainCamera").Get<Greyscale>()->IsEnabled(), grey);
    EXPECT_EQ(Part("MainCamera").Get<SepiaTone>()->IsEnabled(), sepia);
    // The tap cut the shaking short, and the characters must be back in their exact place.
    EXPECT_EQ(Part("Characters").LocalPosition(), Vec3());
    Wait(1);
    TapScreen();
  }
}

TEST_F(StageTest, AFullScreenEffectPlaysOnceAfterItsDelay) {
  StoryData story = Lines(3);
  for (size_t i : {1, 2}) {
    story.storyLineData[i].screenAnimationEffectType = int(StoryLineData::ScreenAnimationEffectType::IntensiveLine);
    story.storyLineData[i].screenAnimationEffectDelay = 500;
  }
  Open(story);
  Wait(5);
  const Node& canvas = Part("FullScreenEffect");
  // The delay is in milliseconds: nothing at 0.45 s, one effect at 0.55 s, and by 2.55 s it has
  // removed itself.
  Next(0.45);
  EXPECT_EQ(canvas.ChildCount(), 0);
  Wait(0.1);
  EXPECT_EQ(canvas.ChildCount(), 1);
  Wait(2);
  EXPECT_EQ(canvas.ChildCount(), 0);
  Next(0.2);
  // Comes at 0.2 s, before the 0.5 s of the delay are over.
  TapScreen();  // also ends one that waits
  Wait(2);
  EXPECT_EQ(canvas.ChildCount(), 0);
}

TEST_F(StageTest, SoundsAreLoadedOnceAndComeWithTheirDelay) {
  std::vector<std::string> asked;
  SoundManager& sound = *SoundManager::Instance();
  sound.openBundle = [&](std::string path) -> Task<std::shared_ptr<Bundle>> {
    // This outer function isn't a coroutine, so the name is noted at the call and not when the
    // task is first awaited.
    asked.push_back(path.substr(path.rfind('/') + 1));
    // The inner function captures nothing and takes its value as a parameter, which is copied into
    // the coroutine; captures would be gone with the temporary function object.
    return [](std::shared_ptr<Bundle> none) -> Task<std::shared_ptr<Bundle>> { co_return none; }(nullptr);
  };
  StoryData story = Lines(3);
  for (StoryLineData& line : story.storyLineData) line.soundData = {.bgm = "Tune", .se = "Bang", .seDelay = 1500};
  story.storyLineData[1].soundData.voiceMCharaId = 1000;
  story.storyLineData[1].soundData.voiceType = "Mumble";  // no character has such a voice
  ASSERT_TRUE(Run(PlayStoryUtility::PreloadResources(story)));
  const auto times = [&](std::string_view name) {
    return std::ranges::count_if(asked, [&](const std::string& path) { return path.find(name) != std::string::npos; });
  };
  // Three lines share the tune and the bang, and each is asked for once. Both spellings are
  // counted, so the case of the file name doesn't matter.
  EXPECT_EQ(times("Tune") + times("tune"), 1);
  EXPECT_EQ(times("Bang") + times("bang"), 1);

  Open(story);
  Wait(5);
  // The first line's bang, due after 1.5 s, is already past. With the sound released, playing it
  // again has to ask for its file, and that request shows the moment it plays.
  sound.ReleaseSe({"Bang"});
  asked.clear();
  Next(1.4);
  EXPECT_EQ(times("Bang") + times("bang"), 0);
  Wait(0.2);
  EXPECT_EQ(times("Bang") + times("bang"), 1) << "now it plays";
  // Neither the missing bundles nor the unknown voice may leave a message in the log.
  EXPECT_EQ(Log::Taken(), "");
}

}  // namespace
}  // namespace Tessmoor::Rix::PlayStory
