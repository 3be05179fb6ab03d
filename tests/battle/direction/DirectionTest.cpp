// The player of directions and its actions, on the battle's real tree.
#include "battle/direction/DirectionParameters.h"
#include "battle/direction/DirectionPreview.h"
#include "battle/model/BattleException.h"
#include "battle/model/BattleFieldManager.h"
#include "battle/model/BattleManager.h"
#include "battle/model/BattleUnit.h"
#include "battle/presentation/BattleCameraManager.h"
#include "battle/presentation/BattleResourceManager.h"
#include "core/master/MasterDataManager.h"
#include "engine/figure/Figure.h"
#include "engine/view/Layers.h"
#include "media/LoadingManager.h"
#include "tests/battle/direction/DirectionStage.h"

namespace Tessmoor::Rix::Battle::Direction {
namespace {

using Pair = DirectionStage::Pair;
using RixDef::Skill::Kind;

// Matches a place by its distance from (x, y, z), under 0.1 in all, so small float differences
// along a move don't matter. The listener prints the place that was met, since a bare matcher
// failure would not tell how far off it was.
MATCHER_P3(IsAtPlace, x, y, z, "") {
  *result_listener << arg.x << " " << arg.y << " " << arg.z;
  return (arg - Vec3(x, y, z)).Length() < 0.1f;
}

// A hero with a buddy, an ally who is not in the cast, and two foes as the hero's targets. Tests
// load a timeline into the stage, begin it, step through time and look at the tree; most close
// with ExpectOrderAtEnd. Messages of BattleException pile up in reports, which has to be empty
// again when the fixture is destroyed.
class DirectionTest : public GameTest {
 protected:
  DirectionTest() {
    // Gathers messages instead of failing at once, as some tests provoke them on purpose. Each
    // ends in "|", so several can be told apart in one string.
    BattleException::listener = [this](const std::string& message) { reports += message + "|"; };
    stage.AddBuddy(hero, 2000);
    stage.Cast(hero, {&foe, &otherFoe});
  }
  ~DirectionTest() override {
    // The listener holds this, so it must be gone before the fixture's members are.
    BattleException::listener = nullptr;
    // A test that expects a message has to take it out with std::exchange; whatever is left here
    // counts as a failure of that test.
    EXPECT_EQ(reports, "");
  }

  static Vec3 PlaceOf(const BattleUnit& unit) { return DirectionStage::ObjectOf(unit).WorldPosition(); }
  // The children are a view and not a copy, so tests ask again after time has passed. The parent
  // must exist, because the result of FindDeep is used unchecked.
  std::span<Node* const> Effects(const char* parent = "CharaFrontEffect0") const {
    return player.GetNode().Root().FindDeep(parent)->Children();
  }
  // The stage is finished first and asked for its disorder afterwards; an empty text means that it
  // found none.
  void ExpectOrderAtEnd() {
    stage.Finish();
    EXPECT_EQ(stage.Disorder(), "");
  }

  // Members are initialised from top to bottom: the stage has to stand before units are added to
  // it, and both before the constructor's body gives the hero a buddy and a cast.
  DirectionStage stage{*this};
  BattleUnit& hero = stage.Add(1000, UnitType::Player, {6, 3});
  BattleUnit& ally = stage.Add(3000, UnitType::Player, {7, 2});
  BattleUnit& foe = stage.Add(1000001000, UnitType::Enemy, {3, 3});
  BattleUnit& otherFoe = stage.Add(1000002000, UnitType::Enemy, {2, 4});
  BattleDirectManager& player = *BattleDirectManager::Instance();
  BattleCameraManager& cameras = *BattleCameraManager::Instance();
  std::string reports;
};

// A callback that writes down its word, with "!" if a direction is playing at that moment. The
// expected texts below hold no "!", so they also demand that the callbacks run outside of the
// playing. The word is taken by value, since a coroutine can outlive the caller's temporary; the
// string behind notes must outlive the task.
Task<> Note(std::string* notes, std::string word) {
  *notes += word + (BattleDirectManager::Instance()->IsPlayDirection() ? "! " : " ");
  // Makes the callback last into another frame, so that the flow has something to wait for.
  co_await NextFrame();
}

TEST_F(DirectionTest, TheFlowIsCalledBackInOrderAlsoWithoutATimeline) {
  const std::string all = "start reset before results finish ";
  // Three runs: played through, skipped, and without units. The skipped one drops "before" and
  // "results" but still resets and finishes; the one without units expects the same five words as
  // a full run.
  for (const auto& [isSkip, hasUnits, expected] :
       {std::tuple(false, true, all), {true, true, "start reset finish "}, {false, false, all}}) {
    std::string notes;
    stage.Load(hasUnits ? 0.2f : 100, {{0, "None"}});
    // Comes after Load, so the timeline of length 100 that was just loaded is there to be dropped;
    // the callbacks are set afterwards.
    if (!hasUnits) player.DirectInit();
    player.DirectSkip = isSkip;
    player.SetPreDirectStartFunc(Note(&notes, "start"));
    player.SetPreResetFunc(Note(&notes, "reset"));
    player.SetDamageHealBeforeFunc(Note(&notes, "before"));
    player.SetDamageHealFunc(Note(&notes, "results"));
    player.SetDirectFinishFunc(Note(&notes, "finish"));
    stage.Begin();
    stage.Finish();
    EXPECT_EQ(notes, expected);
  }
}

TEST_F(DirectionTest, TheStagePutsOffWhatFollowsAndNothingRunsBeyondTheEnd) {
  // The length is 0.6, so the element at 0.7 lies beyond the end. Its motion doesn't exist, which
  // makes it a trap should it be run after all.
  stage.Load(0.6f, {MakeElement(0, DirectGoToDedicatedStage()), MakeElement(0.5f, DirectCharaLayer{.LayerOrder = 3}),
                    MakeElement(0.7f, DirectPlayMotion{.MotionName = "no such motion"})});
  stage.Begin();
  const double start = World::Get().GetClock().time;
  const auto elapsed = [&] { return World::Get().GetClock().time - start; };
  WaitFor("the element", [&] { return stage.FigureOf(hero).order == 3; });
  // Going to the stage costs 0.14 on top of the element's own time: 0.5 + 0.14 = 0.64. The
  // tolerance of 0.02 is a little more than one frame of 1/60 second.
  EXPECT_NEAR(elapsed(), 0.64, 0.02);
  EXPECT_EQ(stage.FigureOf(foe).Alpha(), 0) << "it has no place on the stage";
  WaitFor("the end", [&] { return !player.IsPlayDirection(); });
  // The end is put off by the same 0.14, giving 0.6 + 0.14 = 0.74, so what follows the entry keeps
  // its distances.
  EXPECT_NEAR(elapsed(), 0.74, 0.02);
  ExpectOrderAtEnd();
}

TEST_F(DirectionTest, SpeedsMultiplyAndNeverStopTheClock) {
  BattleManager::Instance()->ChangeAllBattleSpeed(1.75f);
  // The last argument is the direction's own speed. With the battle's 1.75 it makes 1.75 * 2 =
  // 3.5.
  stage.Load(1, {MakeElement(0.5f, DirectDirectionSpeedChange{0})}, 2);
  stage.Begin();
  EXPECT_EQ(World::Get().TimeScale(), 3.5f);
  // A change to 0 would give a time scale of 0, and the timeline could not go on. It is taken as a
  // factor of 1 instead, which leaves the battle's 1.75, and it is reported.
  WaitFor("the change", [] { return World::Get().TimeScale() == 1.75f; });
  EXPECT_TRUE(player.IsPlayDirection());
  ExpectOrderAtEnd();
  // Takes the expected report out, or the destructor would count it as a failure.
  EXPECT_THAT(std::exchange(reports, ""), testing::StartsWith("DirectionSpeed"));
}

TEST_F(DirectionTest, AnEnemysDirectionIsMirroredWithOppositeSignsForMovesAndPlaces) {
  // The same timeline runs once with the hero acting and once with the foe, and all x values are
  // expected with the opposite sign the second time.
  for (const auto& [actor, target, sign] : {std::tuple(&hero, &foe, 1.0f), {&foe, &hero, -1.0f}}) {
    stage.Cast(*actor, {target});
    // For a player, x of places on the stage and of effect offsets is negated, while x of moves
    // and of the camera's offset is kept. For an enemy it is the other way round. The elements mix
    // both sorts, so a sign that is wrong in one of them shows up in the sums below.
    stage.Load(2, {MakeElement(0, DirectGoToDedicatedStage{{{100, 0, 5}, {1, 1, 1}}, {{-100, 0, 0}}}),
                   MakeElement(0.2f, DirectMoveCharaPosition{.Pos = {30, 1, 0}}),
                   MakeElement(0.2f, DirectPathCharaPosition{.Target = 1, .Time = 0.1, .Pos = {{1, 0, 0}, {2, 0, 0}}}),
                   MakeElement(0.4f, DirectMoveCamera{.Target = 1, .Offset = {2, 3}, .Zoom = 0.5}),
                   MakeElement(0.4f, DirectNormalEffect{.Target = 1,
                                                        .Offset = {10, 0, 0},
                                                        .LifeTime = 9,
                                                        .EffectType = 20,
                                                        .EffectName = "Heal",
                                                        .ParentLayer = 2,
                                                        .ParentNo = 1,
                                                        .TwoD = true,
                                                        .ScaleParam = {{.ScaleY = 2}}})});
    stage.Begin();
    Wait(0.7);
    // The place 100 becomes -100 and the move adds 30, which makes -70. The height 1 comes from
    // the move and the depth 5 from the place.
    EXPECT_THAT(PlaceOf(*actor), IsAtPlace(-70 * sign, 1, 5));
    // The place -100 becomes 100, and the path ends 2 further on. It is 102 and not 103, because
    // the points of a path count from its start and not from one another.
    EXPECT_THAT(PlaceOf(*target), IsAtPlace(102 * sign, 0, 0));
    // The camera stands 2 beside the actor, at -70 + 2 = -68. Its height is 150 + 3, without the
    // actor's own 1, and a zoom of 0.5 halves the distance of 300.
    EXPECT_THAT(cameras.GetPosition(), IsAtPlace(-68 * sign, 153, -150));
    ASSERT_EQ(Effects("ForegroundEffect2D1").size(), 1u);
    const Node& effect = *Effects("ForegroundEffect2D1")[0];
    // The offset of 10 is mirrored like a place: -70 - 10 = -80. Height and depth are the actor's.
    EXPECT_THAT(effect.WorldPosition(), IsAtPlace(-80 * sign, 1, 5));
    // An enemy's effect is flipped by a negative x scale; ScaleY from the parameters stays as
    // given.
    EXPECT_THAT(effect.Scale(), IsAtPlace(sign, 2, 1));
    EXPECT_EQ(effect.Layer(), Layers::Number("ForegroundEffect2D"));
    ExpectOrderAtEnd();
  }
}

TEST_F(DirectionTest, LongFramesDoNotLetActionsOvertakeTheStage) {
  stage.Load(2, {MakeElement(0, DirectGoToDedicatedStage{{{-100, 0, 0}}}),
                 MakeElement(0.1f, DirectMoveCharaPosition{.Time = 0.2, .Pos = {-30, 0, 0}}),
                 MakeElement(0.1f, DirectMoveCamera{.Time = 0.2})});
  // At speed 9 a frame of 1/60 second covers 0.15 of the timeline, more than the 0.1 at which the
  // moves begin. Entry and moves then fall due together, and a move that ran first would start
  // from the field and not from the stage.
  for (const float speed : {1.0f, 1.75f, 2.0f, 2.5f, 3.5f, 5.0f, 9.0f}) {
    SCOPED_TRACE(speed);
    BattleManager::Instance()->ChangeAllBattleSpeed(speed);
    stage.Begin();
    // Divided by the speed, so that about the same 1.6 of the timeline passes at each speed.
    Wait(1.6 / speed);
    // The place -100 is mirrored to 100, and the move of -30 leaves 70.
    EXPECT_THAT(PlaceOf(hero), IsAtPlace(70, 0, 0));
    EXPECT_THAT(cameras.GetPosition(), IsAtPlace(0, 150, -300));
    ExpectOrderAtEnd();
  }
}

TEST_F(DirectionTest, TheBackdropIsGoneWhenTheFieldsFiguresComeBack) {
  stage.Load(2,
             {MakeElement(0, DirectGoToDedicatedStage{{{-100, 0, 0}}, {{100, 0, 0}}}),
              MakeElement(0.3f, DirectSpecialBG{9, "Fire", 1, 1}), MakeElement(0.6f, DirectLeaveFromDedicatedStage())});
  stage.Begin();
  const Node& backdrop = *player.GetNode().Root().FindDeep("SpecialBGImage");
  WaitFor("the backdrop", [&] { return backdrop.IsActive(); });
  // The ally has no part in the cast, so it is hidden while the stage is up. That makes it the
  // sign by which the return to the field is seen below.
  EXPECT_EQ(stage.FigureOf(ally).Alpha(), 0);
  WaitFor("the others", [&] { return stage.FigureOf(ally).Alpha() > 0; });
  // Looked at as soon as the ally has any alpha at all: a backdrop that was still up then would
  // cover the field's figures.
  EXPECT_FALSE(backdrop.IsActive());
  ExpectOrderAtEnd();
}

TEST_F(DirectionTest, EffectsFlyBetweenAllPairsAndFollowBones) {
  // The first effect flies from the targets to the actor. It waits 0.2, flies 0.3, lives 0.6 and
  // passes a height of 80 half way. The second starts with the motion at 0.7 and lives 0.5, until
  // 1.2.
  stage.Load(2,
             {MakeElement(0, DirectTargetMoveEffect{.LifeTime = 0.6,
                                                    .EffectType = 20,
                                                    .EffectName = "Mote",
                                                    .From = 2,
                                                    .To = 0,
                                                    .MoveTime = 0.3,
                                                    .MoveDelay = 0.2,
                                                    .HomingParam = {{0.5, 80}}}),
              MakeElement(0.7f, DirectPlayMotion{.MotionName = "attack"}),
              MakeElement(0.7f, DirectBoneFollowEffect{
                                    .TargetBone = "weapon", .LifeTime = 0.5, .EffectType = 20, .EffectName = "Mote"})});
  stage.Begin();
  // One effect for each of the two foes. They exist from the start but stay inactive until their
  // delay of 0.2 is over.
  ASSERT_EQ(Effects().size(), 2u);
  EXPECT_FALSE(Effects()[0]->IsActive());
  Wait(0.35);
  EXPECT_TRUE(Effects()[0]->IsActive());
  // At 0.35 the flight is half done, (0.35 - 0.2) / 0.3 = 0.5, which is where the arc reaches 80.
  EXPECT_NEAR(Effects()[0]->WorldPosition().y, 80, 8);
  Wait(0.2);
  // At 0.55 the flight has ended at 0.5 and the life of 0.6 has not, so the effect rests at the
  // hero.
  EXPECT_LT((Effects()[1]->WorldPosition() - PlaceOf(hero)).Length(), 0.1f);
  Wait(0.4);
  // At 0.95 the two flying effects are gone and the one on the bone is left. It is compared with
  // the bone's present place, which the attack motion moves. At 1.25 that one is over too.
  ASSERT_EQ(Effects().size(), 1u);
  EXPECT_LT((Effects()[0]->WorldPosition() - stage.FigureOf(hero).BoneWorldPlace("weapon")).Length(), 0.1f);
  Wait(0.3);
  EXPECT_TRUE(Effects().empty());
  ExpectOrderAtEnd();
}

TEST_F(DirectionTest, ABadActionEndsAloneAndLeavesNothing) {
  // Faulty elements stand first and a good one last, all at time 0. The faults are an unknown
  // ease, a parent number that doesn't exist, a missing image, an integer written as 1.0, missing
  // parameters and a partner who isn't there.
  stage.Load(0.5f,
             {MakeElement(0, DirectNormalEffect{.Target = 3,
                                                .LifeTime = 9,
                                                .EffectType = 20,
                                                .EffectName = "Heal",
                                                .IsMove = true,
                                                .MoveEase = "linear"}),
              MakeElement(0, DirectShakeEffect{.Target = 1, .EffectType = 20, .EffectName = "Heal", .ParentNo = 3}),
              MakeElement(0, DirectShakeEffect{.Target = 1, .EffectType = 20, .EffectName = "Flip_On_Gone"}),
              {0, "CharaLayer", DirectionJson::Read(R"({"Target": 0, "LayerOrder": 1.0})")},
              {0, "DisplayTotalDamage"},
              // There is no partner.
              MakeElement(0, DirectCoopSkillCutin()),
              MakeElement(0, DirectPlayVoice{.Executor = 1}),
              MakeElement(0, DirectCharaRGBA{.Target = 3}),
              MakeElement(0, DirectCharaLayer{.Target = 2, .LayerOrder = 2})});
  // These reports come from loading, before anything has begun. The expression must match the
  // whole text, hence the ".*" at both ends, and its dots also stand for brackets. One effect name
  // with "On" leads to its "Off" counterpart being looked for as well.
  EXPECT_THAT(
      std::exchange(reports, ""),
      testing::MatchesRegex(".*resource == null.*flip resource == null .effectName=Flip_On_Gone.*Flip_Off_Gone.*"));
  for (const char* error : {"MoveEase", "no such parent", "LayerOrder"}) ExpectLoggedError(error);
  stage.Begin();
  // The first effect would live for 9, so an empty list right after the start shows that a failed
  // action takes its node with it.
  EXPECT_TRUE(Effects().empty());
  // Set by the last element, which proves that the faulty ones before it did not stop the
  // timeline.
  EXPECT_EQ(stage.FigureOf(otherFoe).order, 2);
  ExpectOrderAtEnd();
}

TEST_F(DirectionTest, EachBandOfACutinHasTheColourOfItsElement) {
  // The cut-in needs a partner, so the hero is cast as a pair here.
  stage.Cast(hero, {&foe}, Pair::UnitLeads);
  stage.Load(1, {MakeElement(0, DirectCoopSkillCutin())});
  stage.Begin();
  Wait(0.3);
  const Node* cutin = player.GetNode().Root().FindDeep("CutinCanvas")->Children().front();
  const Color fire = cutin->Find<Image>("1")->color, water = cutin->Find<Image>("2")->color;
  // Compares channels by ratio and not by exact colour, so a band may be tinted or shaded as long
  // as its element's hue clearly leads.
  EXPECT_GT(fire.r, 2 * fire.b);
  EXPECT_GT(water.b, 2 * water.r);
  ExpectOrderAtEnd();
}

TEST_F(DirectionTest, ATapAtAnyFrameEndsAllThatWasBegun) {
  constexpr double kLong = 9;
  // Most of these run for kLong, far beyond the half second that the loop covers, so they are
  // still under way when the tap comes. Start times are spread from 0 to 0.2, so that later frames
  // meet more of them at once, up to the departure from the stage.
  std::vector elements = {
      MakeElement(0, DirectCoopSkillCutin()),
      MakeElement(0, DirectCutin()),
      MakeElement(0, DirectDisplayCommandName{kLong}),
      MakeElement(0, DirectFrameAnimation{5, kLong}),
      MakeElement(0.03f, DirectGoToDedicatedStage{{{-100, 0, 0}, {-150, 0, 0}}, {{100, 0, 0}}}),
      MakeElement(0.03f, DirectSpecialBG{kLong, "Fire", 1, 1}),
      MakeElement(0.03f, DirectFadeFullscreenMask{.Time = kLong}),
      MakeElement(0.05f, DirectCameraShake{.Time = kLong, .Strength = 30}),
      MakeElement(0.05f, DirectCharaRGBA{.Target = 4, .Alpha = 0, .Time = kLong}),
      MakeElement(0.1f, DirectCameraShake{.Time = kLong, .Strength = 30, .AllCameraSync = true}),
      MakeElement(0.1f, DirectRotateAroundCamera{1, kLong, {0, 1, 0}, 90}),
      MakeElement(0.1f,
                  DirectPathCharaPosition{.Target = 4, .Time = kLong, .Pos = {{900, 90, 0}}, .FollowUpCamera = true}),
      MakeElement(0.1f, DirectPlayDamageMotion{true, 3}),
      MakeElement(0.1f, DirectNormalEffect{.Target = 5, .LifeTime = kLong, .EffectType = 20, .EffectName = "Heal"}),
      MakeElement(0.1f, DirectDirectionSpeedChange{0.8}),
      MakeElement(0.2f, DirectLeaveFromDedicatedStage())};
  for (int32_t type : {0, 4, 5})
    elements.insert(elements.begin(), MakeElement(0, DirectCameraMotionBlur{kLong, 0.5, type}));
  // With a length of 100 the timeline can't end on its own within 31 frames; if it is over, the
  // tap has ended it.
  stage.Load(100, elements);
  for (int frame = 0; frame < 32; ++frame) {
    SCOPED_TRACE(frame);
    // Cast anew each round, and the leader alternates: the unit on even frames, the buddy on odd
    // ones.
    stage.Cast(hero, {&foe, &otherFoe}, frame % 2 ? Pair::BuddyLeads : Pair::UnitLeads);
    stage.Begin();
    Step(frame);
    TapAt({480, 270});
    // Stops the whole test at the first frame where the tap fails, as later rounds would begin on
    // top of a direction that still plays.
    ASSERT_FALSE(player.IsPlayDirection());
    ExpectOrderAtEnd();
  }
}

TEST_F(DirectionTest, TheRichestDirectionsAreSkippedByATapEveryFewFrames) {
  // Plays the loaded direction again and again and taps 0, 4, 8... frames after its start, until
  // one run ends before its tap. HasFailure breaks the loop off, which might not end otherwise.
  const auto skipAlong = [&](Pair pair) {
    int frames = 0;
    for (bool isSkipped = true; isSkipped && !HasFailure(); frames += 4) {
      SCOPED_TRACE(frames);
      stage.Cast(hero, stage.TargetsOf(hero), pair);
      stage.Begin();
      Step(frames);
      // Has to be read before the tap, which ends the playing and would hide whether there was
      // anything to skip.
      isSkipped = player.IsPlayDirection();
      if (isSkipped) TapAt({480, 270});
      EXPECT_FALSE(player.IsPlayDirection());
      ExpectOrderAtEnd();
    }
    // Guards against a direction that is over at once and so tests nothing: more than 150 at 4 a
    // round means at least 38 rounds.
    EXPECT_GT(frames, 150);
    Wait(1);
    EXPECT_EQ(Texts("DisplayDamage"), "") << "a number that a skip has met fades all the same";
  };
  for (const int64_t id : {1000, 6000}) {  // a blow on the stage; a spell that goes on on the field
    SCOPED_TRACE(id);
    stage.Load(id, Kind::ActiveSecret);
    skipAlong(Pair::No);
  }
  stage.LoadCoop(101);
  skipAlong(Pair::BuddyLeads);
}

TEST_F(DirectionTest, TheBannerShowsTheSkillsName) {
  stage.Load(1, {MakeElement(0, DirectDisplayCommandName())});
  player.CommandName = "斬撃";
  // Without ruby there is one text and not an empty second one. The name is set once, before the
  // loop, so the second round also shows that it outlasts a direction.
  for (const auto& [ruby, kind, texts] :
       {std::tuple("", Kind::ActiveSpecial1, "斬撃|"), {"ざんげき", Kind::Coop, "斬撃|ざんげき|"}}) {
    player.CommandNameRuby = ruby;
    player.CommandKind = kind;
    stage.Begin();
    Wait(0.4);
    EXPECT_EQ(Texts("UseCommandName"), texts);
    // The second child of the background is the mark of a cooperative skill, and it must go off
    // again for the other kinds.
    EXPECT_EQ(At("UseCommandName/Bg").ChildAt(1)->Get<Image>()->IsOn(), kind == Kind::Coop);
    ExpectOrderAtEnd();
  }
}

TEST_F(DirectionTest, EverySkillPlaysToItsEndOrToASkipAtAnyFrameAndLeavesOrder) {
  const MasterDataManager& tables = *MasterDataManager::Instance();
  // At speed 7 a frame covers about 0.12 of a timeline, which keeps the number of skips for each
  // direction small enough to try all frames.
  BattleManager::Instance()->ChangeAllBattleSpeed(7);
  std::set<std::string> played;
  const auto play = [&](const std::string& text, BattleUnit& actor, Pair pair) {
    ASSERT_NE(text, "");
    // Many skills can share one timeline, so its text is the key and a repeated one is passed
    // over.
    if (!played.insert(text).second) return;
    // Skipped one frame later each time, until it gets to its end.
    bool isSkipped = true;
    for (int frames = 0; isSkipped && !HasFailure(); ++frames) {
      SCOPED_TRACE(frames);
      stage.Cast(actor, stage.TargetsOf(actor), pair);
      stage.Begin();
      Step(frames);
      isSkipped = player.IsPlayDirection();
      // A direction that ends by itself must have lasted more than 5 frames. Without this, one
      // that broke off at its start would pass as played.
      EXPECT_TRUE(isSkipped || frames > 5);
      if (isSkipped) player.ForceSkipDirection();
      ExpectOrderAtEnd();
    }
  };
  for (const auto& chara : MasterRows<Data::M_chara>(tables.GetMCharaAll())) {
    for (int slot = 0; slot < 4; ++slot) {
      SCOPED_TRACE(Fill("skill {0} of {1}", slot, chara->id));
      if (!chara->command_skill_ids.at(slot)) continue;
      // Slots 0 to 3 are the kinds 10 to 13. Load is evaluated as an argument, so the timeline is
      // in place before play casts the actor.
      play(stage.Load(chara->id, Kind(10 + slot)), BattleUnit::IsCommonEnemy(chara->id) ? foe : hero, Pair::No);
    }
  }
  std::vector<int32_t> pairs;
  // Pairs have two sources: ordinary ones find their direction through the active skill, special
  // ones name it in their own row.
  for (const auto& row : tables.GetMCoopskillAll())
    pairs.push_back(tables.GetMSkillActive(row->m_skill_active_id)->directId);
  for (const auto& row : tables.GetMSpecialCoopskillAll()) pairs.push_back(row->direct_id);
  for (const int32_t id : pairs) {
    SCOPED_TRACE(id);
    play(stage.LoadCoop(id), hero, id % 2 ? Pair::UnitLeads : Pair::BuddyLeads);
  }
  // Guards against empty tables, with which the loops above would pass without playing anything.
  EXPECT_GT(played.size(), 50u);
}

TEST_F(DirectionTest, ResourcesAreEmptyWhereThereAreNone) {
  BattleResourceManager& resources = *BattleResourceManager::Instance();
  Run(resources.PreloadTutorialDirection());
  // Loaded while the tutorial's directions are there, unit 48000 gets its normal attack but not
  // its first special one. That comes with the second load, after the tutorial has been cleared.
  Run(resources.PreloadDirection(48000));
  Run(resources.PreloadDirection(7));
  EXPECT_NE(resources.GetDirection(48000, Kind::ActiveNormal), "");
  // The two texts are joined, so the sum is empty just when both are.
  EXPECT_EQ(resources.GetDirection(48000, Kind::ActiveSpecial1) + resources.GetDirection(7, Kind::ActiveNormal), "");
  resources.ClearTutorialDirection();
  Run(resources.PreloadDirection(48000));
  EXPECT_NE(resources.GetDirection(48000, Kind::ActiveSpecial1), "");

  // An earlier call's loads don't count for a later one.
  Run(resources.PreloadBattleSe());
  resources.Clear();
  stage.Load(
      1, {MakeElement(0, DirectNormalEffect{.EffectType = 20, .EffectName = "Curse"}),
          MakeElement(0, DirectSpecialBG{.ImageName = "Fire"}), MakeElement(0, DirectSpecialBG{.ImageName = "Gone"})});
  EXPECT_TRUE(resources.GetUnitEffect("20", "Curse") && resources.GetSpecialBG("Fire"));
  // "Heal" was not named by the timeline and so was not loaded. "Gone" was named but doesn't
  // exist; a missing backdrop stays null without a report, or the destructor would fail.
  EXPECT_FALSE(resources.GetUnitEffect("20", "Heal") || resources.GetSpecialBG("Gone"));
}

TEST_F(DirectionTest, APreviewOpensTheOverlayForItsTimelineAndNeverRunsOutOfCells) {
  DirectionPreview& preview = *DirectionPreview::Instance();
  LoadingManager& loading = *LoadingManager::Instance();
  stage.Load(1000, Kind::ActiveNormal);
  Run(preview.CloseCurtain());
  player.PreviewMode = true;
  const TaskHandle playing = preview.Start(preview.Preview(0.1f));
  // While one preview plays, a second start is turned away and its task is done at once.
  EXPECT_TRUE(preview.Start(preview.Preview(0.1f)).IsDone());
  WaitFor("the view", [&] { return !loading.IsShow(); });
  EXPECT_TRUE(player.IsPlayDirection());
  WaitFor("the end", [&] { return playing.IsDone(); });
  // The overlay is back at the end, so it was open just for the timeline.
  EXPECT_TRUE(loading.IsShow());

  preview.ResetInitPosList();
  ASSERT_EQ(preview.InitPosList().size(), 40u);
  EXPECT_LE((preview.GetRandomInitTargetPos({4, 2}, 2) - Vec2{4, 2}).Length(), 2);
  preview.ResetInitPosList();
  // No free cell lies within 1 of x = 20, so the nearest one is given. The list is empty
  // afterwards, and the next call must still find a cell on the field.
  EXPECT_EQ(preview.GetRandomInitTargetPos({20, 4}, 1), (Vec2{7, 4})) << "the nearest";
  EXPECT_TRUE(preview.InitPosList().empty());
  EXPECT_FALSE(BattleFieldManager::Instance()->IsPosFieldOut(preview.GetSpecialRandomInitTargetPos({4, 2}, 1)));
}

}  // namespace
}  // namespace Tessmoor::Rix::Battle::Direction
