// Figures and particles without a window.
#include <fstream>
#include <random>

#include "TempFolder.h"
#include "engine/App.h"
#include "engine/Resources.h"
#include "engine/anim/Animator.h"
#include "engine/figure/Figure.h"
#include "engine/particle/ParticleSystem.h"

namespace Engine {
namespace {

// Plays figures and particle effects without a window and checks them by bone places, end events
// and counts. The fixture makes a unit that is switched off, with a figure on its child "Model",
// so a test can set things before the first activation and then switch the unit on. Time passes
// through Step in tenths of a second, which makes the moments at which motions end exact. The
// particle test stands apart from the fixture and builds its own app and effect.
class FigureTest : public testing::Test {
 protected:
  // Members are made in the order they stand in, and the node of unit needs the world that app
  // brings, so app stays first.
  App app;
  Node& unit = Node::Make("Unit");
  Figure* figure = nullptr;
  FigureTest() {
    Resources::AddFolder(SOURCE_FOLDER "/tests/content");
    unit.SetActive(false);
    figure = &Node::Make("Model", &unit).Add<Figure>();
    figure->file = "Figures/Stick";
    Log::Taken();
  }
  void Step(int tenths) {
    while (tenths--) app.Step(0.1);
  }
};

TEST_F(FigureTest, WhatIsSetBeforeTheFirstActivationHoldsAndGoesToCopies) {
  figure->SetMotion("wave", true);
  figure->SetMirrored(true);
  figure->SetAlpha(0.5f);
  figure->SetSorting("Front", 3);
  Node& copy = Node::Instantiate(unit);
  copy.SetActive(true);
  Figure& copied = *copy.Find<Figure>("Model");
  EXPECT_EQ(copied.MotionName(), "wave");
  EXPECT_TRUE(copied.IsMirrored());
  EXPECT_EQ(copied.Alpha(), 0.5f);
  EXPECT_EQ(copied.order, 3);
  copied.GetNode().SetScale({10, 10, 0});
  copied.GetNode().SetPosition({100, 0});
  // The hand is two units from the middle and the scale is 10: mirrored it lies at 100 - 20 = 80,
  // otherwise it would be at 120.
  EXPECT_NEAR(copied.BoneWorldPlace("hand").x, 80, 0.01f) << "the hand is on the other side";
}

TEST_F(FigureTest, MotionsEndOnTheirLastPictureAndLeadToQueuedOnes) {
  unit.SetActive(true);
  int ends = 0;
  auto once = figure->SetMotion("wave", false);
  once->onEnd.Add([&] { ++ends; });
  Step(5);
  EXPECT_NEAR(figure->Bone("hand").place.y, 1, 0.01f);
  // The motion lasts a second. Now 1.1 seconds have passed, and the next ten steps must not raise
  // the end event again.
  Step(6);
  EXPECT_EQ(ends, 1);
  EXPECT_NEAR(figure->Bone("hand").turn, 90, 0.01f);
  Step(10);
  EXPECT_EQ(ends, 1);
  EXPECT_NEAR(figure->Bone("hand").turn, 90, 0.01f) << "it stays";

  once = figure->SetMotion("wave", false);
  once->onEnd.Add([&] { ++ends; });
  // The delay is the length of the motion before, so "rest" takes over as "wave" ends: not yet
  // after 0.9 seconds, but after 1.1. The end event of "wave" is still raised.
  figure->QueueMotion("rest", true, once->Length())->speed = 2;
  Step(9);
  EXPECT_EQ(figure->MotionName(), "wave");
  Step(2);
  EXPECT_EQ(figure->MotionName(), "rest");
  EXPECT_EQ(figure->Motion()->speed, 2);
  EXPECT_EQ(ends, 2);

  once = figure->SetMotion("wave", false);
  once->onEnd.Add([&] { figure->SetMotion("rest", true); });
  figure->QueueMotion("wave", true);
  Step(11);
  EXPECT_EQ(figure->MotionName(), "rest") << "set by the end of the one before, which drops what was queued";
  once = figure->SetMotion("wave", false);
  once->onEnd.Add([&] { ++ends; });
  // A motion replaced before its end never raises its event, so the count stays at 2 however long
  // the test waits.
  figure->SetMotion("rest", true);
  Step(20);
  EXPECT_EQ(ends, 2) << "replaced";
}

TEST_F(FigureTest, UnknownNamesAreErrorsAndDamagedFilesAreMissing) {
  EXPECT_THROW(figure->SetMotion("fly", true), std::runtime_error);
  EXPECT_THROW(figure->Bone("wing"), std::runtime_error);
  for (const char* file : {"Figures/Nobody", "Figures/Damaged"}) {
    Log::Taken();
    Node& node = Node::Make("Broken");
    Figure& broken = node.Add<Figure>();
    broken.file = file;
    bool over = false;
    // With no usable file SetMotion doesn't throw, as it does for an unknown name in a good file.
    // It returns a motion that ends by the next frame, so a caller waiting for the end isn't
    // stuck.
    broken.SetMotion("wave", false)->onEnd.Add([&] { over = true; });
    Step(1);
    EXPECT_TRUE(over) << "who waits for it goes on";
    const std::string log = Log::Taken();
    EXPECT_EQ(std::count(log.begin(), log.end(), '\n'), 1) << log;
  }
}

TEST_F(FigureTest, FilesWithAnyDamageAreReadWithoutHarm) {
  const TempFolder folder;
  Resources::AddFolder(folder.path);
  const char* rounds = std::getenv("ROUNDS");
  // The fixed seed gives the same damage in each run, so a failure can be repeated. ROUNDS sets
  // the number of files made from each source, 200 if it is absent.
  std::mt19937 chance(1);
  for (const std::string& source : {std::string("Figures/Stick.figure"), std::string("Animations/Thing.anim")}) {
    std::string whole;
    ASSERT_TRUE(Resources::Read(source, whole));
    for (int i = 0; i < (rounds ? std::atoi(rounds) : 200); ++i) {
      std::string bytes = whole;
      for (int n = 0; n < 3; ++n) {
        const size_t at = chance() % bytes.size(), from = chance() % whole.size();
        switch (chance() % 4) {
          case 0:
            bytes[at] = static_cast<char>(chance());
            break;
          case 1:
            // Characters that mean something in numbers and text get further into a reader than
            // random bytes, which tend to be refused early.
            bytes[at] = "0-9.,e \""[chance() % 8];
            break;
          case 2:
            bytes.insert(at, whole.substr(from, chance() % 60));
            break;
          default:
            bytes.erase(at, chance() % 20);
            break;
        }
        // The next change takes a remainder by the size, which must not be zero.
        if (bytes.empty()) bytes = " ";
      }
      // The stream is a temporary and closes at the end of this statement, so the file is complete
      // before it is read. It keeps the ending of its source: x.figure or x.anim.
      std::ofstream(folder.path + "/x" + source.substr(source.rfind('.'))) << bytes;
      Node& node = Node::Make("Damaged");
      Node::Make("Icon", &node).Add<Image>();
      Figure& damaged = node.Add<Figure>();
      damaged.file = "x";
      // Damage may have removed or renamed the motion, and SetMotion throws for a name that a
      // readable file doesn't have.
      if (damaged.HasMotion("wave")) damaged.SetMotion("wave", true);
      Animator& animator = node.Add<Animator>();
      animator.SetEnabled(false);
      animator.file = "x";
      animator.SetEnabled(true);
      animator.Play("Open");
      Step(3);
      Painter painter;
      damaged.Draw(PaintState{painter, Mat4(), {}, {}});
      Node::Destroy(&node);
      Step(1);
    }
  }
}

TEST_F(FigureTest, EveryoneHasTheMotionsThatTheGameNames) {
  unit.SetActive(true);
  figure->file = "Figures/Person";
  figure->sprites = "Figures/1000";
  for (const char* name :
       {"idling", "run", "dead", "escape", "damage", "win", "wait-debuff", "wait-sleep", "wait-palsy", "wait-faint"}) {
    EXPECT_GT(figure->SetMotion(name, true)->Length(), 0) << name;
    Step(1);
  }
  EXPECT_EQ(Log::Taken(), "");
}

TEST_F(FigureTest, OneMotionPassesIntoTheNextUnlessTheFigureIsHidden) {
  figure->file = "Figures/SoftStick";
  unit.SetActive(true);
  figure->SetMotion("wave", false);
  Step(11);
  figure->SetMotion("rest", true);
  // The first check comes before any frame: the hand is still where "wave" left it. It is halfway
  // after 0.2 seconds and down after 0.4.
  for (float height : {2.0f, 1.0f, 0.0f}) {
    EXPECT_NEAR(figure->Bone("hand").place.y, height, 0.01f);
    Step(2);
  }
  figure->SetMotion("wave", false);
  Step(11);
  unit.SetActive(false);
  // Nobody sees a hidden figure, so there is no passage and the new motion holds at once.
  figure->SetMotion("rest", true);
  EXPECT_NEAR(figure->Bone("hand").place.y, 0, 0.01f);
}

TEST(ParticleTest, AnEffectPlaysFromItsStartEachTimeAndEnds) {
  App app;
  Node& effect = Node::Make("Effect");
  Node& below = Node::Make("Below", &effect);
  ParticleSystem& first = effect.Add<ParticleSystem>();
  ParticleSystem& second = below.Add<ParticleSystem>();
  // Five particles at the start and three at 0.25 seconds, each living for 0.5: the count is 5
  // after 0.2 seconds and 8 after 0.4. The second round gives the same numbers because activation
  // starts the effect afresh.
  first.bursts = {{0, 5}, {0.25f, 3}};
  first.life = Vec2{0.5f, 0.5f};
  second.rate = 20;
  second.duration = 0.5f;
  second.life = Vec2{1, 1};
  auto step = [&](int tenths) {
    while (tenths--) app.Step(0.1);
  };
  for (int round = 0; round < 2; ++round) {
    effect.SetActive(true);
    EXPECT_TRUE(first.IsAlive());
    step(2);
    EXPECT_EQ(first.Count(), 5);
    step(2);
    EXPECT_EQ(first.Count(), 8);
    effect.SetActive(false);
    EXPECT_FALSE(first.IsAlive());
  }
  effect.SetActive(true);
  // The last particles of first are gone at 0.25 + 0.5 = 0.75 seconds. The one below has made 20 *
  // 0.5 = 10, which live for a second, so the whole effect is over by 1.5 seconds.
  step(9);
  EXPECT_FALSE(first.IsAlive(false));
  EXPECT_TRUE(first.IsAlive()) << "the one below still flies";
  EXPECT_EQ(second.Count(), 10);
  step(8);
  EXPECT_FALSE(first.IsAlive());

  // By hand, while game time stands still.
  app.GetWorld().SetTimeScale(0);
  first.emission = false;
  first.Emit(1);
  step(10);
  EXPECT_EQ(first.Count(), 1);
  // Advance moves the effect itself, whatever the world's time scale: after 0.4 seconds the
  // particle still lives, after 0.6 it is past its 0.5.
  first.Advance(0.4);
  EXPECT_EQ(first.Count(), 1);
  first.Advance(0.2);
  EXPECT_EQ(first.Count(), 0);
}

}  // namespace
}  // namespace Engine
