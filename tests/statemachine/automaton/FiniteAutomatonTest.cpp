/*
 * Drives an automaton whose states are chains of named processes and compares the log they write.
 * A Chain makes its processes one by one: each process tells the manager what follows it, and the
 * last one names the next state instead. Processes that end at once run on within the same step,
 * while those marked "~" wait for a frame first. The tests step a world of their own and look at
 * the order of the names, the present and the former state, and what happens when a key has no
 * entry.
 */
#include "statemachine/automaton/AutomatonStateTemplate.h"
#include "statemachine/automaton/FiniteAutomatonManager.h"

namespace Tessmoor::Rix::FiniteAutomaton {
namespace {

// C never gets an entry in a table here, so a chain that names it leads nowhere.
enum class Key : int32_t { None = -1, A, B, C };
std::string s_Log;

/// Runs a given list of processes; each is its name, "~" in front when it takes a frame.
class Chain : public AutomatonStateBase<Key> {
 public:
  Chain(std::vector<std::string> names, Key successor) : m_Names(std::move(names)), m_Successor(successor) {}
  void Finish() override { s_Log += "finish "; }

 protected:
  // Makes only the first process, so the list may not be empty; the rest are made as the chain
  // goes on.
  void Init() override { ChangeProcess(Make(0)); }

 private:
  // The part both kinds share; Kind decides whether the process ends at once or runs as a task.
  template <class Kind>
  struct Link : Kind {
    // A plain pointer that keeps nothing alive: the Chain has to outlive its processes, also one
    // that is still waiting for a frame.
    Chain* chain;
    size_t place;
    Link(Chain* c, size_t p) : chain(c), place(p) {}
    bool IsLast() const { return place + 1 == chain->m_Names.size(); }
    // Only the last process names a state. In a chain of four, the places 0 to 2 answer None and
    // hand on the next process, and place 3 answers the successor and no process.
    Key NextState() override { return IsLast() ? chain->m_Successor : Key::None; }
    std::shared_ptr<ProcessBase> NextProcess() override { return IsLast() ? nullptr : chain->Make(place + 1); }
  };
  struct AtOnce : Link<SubroutineProcess> {
    using Link::Link;
    void Process() override { s_Log += chain->m_Names[place] + " "; }
  };
  struct OverFrames : Link<CoroutineProcess> {
    using Link::Link;
    Task<> Process() override {
      // The wait comes before the name is logged, so the name appears a frame after the process
      // began.
      co_await NextFrame();
      s_Log += chain->m_Names[place] + " ";
    }
  };
  std::shared_ptr<ProcessBase> Make(size_t place) {
    if (m_Names[place][0] == '~') return std::make_shared<OverFrames>(this, place);
    return std::make_shared<AtOnce>(this, place);
  }
  std::vector<std::string> m_Names;
  Key m_Successor;
};

class FiniteAutomatonTest : public testing::Test {
 protected:
  using Manager = FiniteAutomatonManager<Key>;
  FiniteAutomatonTest() { s_Log.clear(); }
  std::string Step(int frames = 1) {
    s_Log.clear();
    while (frames--) world.Step(0.1);
    return s_Log;
  }
  // New chains at every call, so two tables never share a state.
  std::shared_ptr<Manager::Table> Table(Key afterB) {
    return std::make_shared<Manager::Table>(Manager::Table{
        {Key::A, std::make_shared<Chain>(std::vector<std::string>{"a1", "a2", "~a3", "a4"}, Key::B)},
        {Key::B, std::make_shared<Chain>(std::vector<std::string>{"b"}, afterB)},
    });
  }
  World world;
  Manager& manager = Node::Make("Automaton").Add<Manager>();
};

TEST_F(FiniteAutomatonTest, RunsChainsAndChangesTheStateOnceAFrame) {
  manager.Init(Key::A, Table(Key::B));
  // Init itself runs the chain up to the first process that takes a frame.
  EXPECT_EQ(s_Log, "a1 a2 ");
  EXPECT_EQ(Step(), "~a3 a4 ");
  // The change to B waits for the frame after "a4", although that chain has already ended.
  EXPECT_EQ(Step(), "finish b ");
  EXPECT_EQ(manager.PreState(), Key::A);
  EXPECT_EQ(Step(2), "finish b finish b ") << "a state may follow itself";
  EXPECT_EQ(manager.PreState(), Key::B);
}

TEST_F(FiniteAutomatonTest, IsIdleAfterAKeyThatTheTableLacks) {
  manager.Init(Key::B, std::make_shared<Manager::Table>());
  EXPECT_EQ(manager.NowState(), Key::A) << "an empty table changes nothing";
  manager.Init(Key::B, Table(Key::C));
  // The state finishes in the first frame; C isn't in the table, so the other two frames log
  // nothing.
  EXPECT_EQ(Step(3), "finish ");
  EXPECT_EQ(manager.NowState(), Key::None);
  EXPECT_EQ(manager.PreState(), Key::B);
}

TEST_F(FiniteAutomatonTest, AStateOutlivesItsTableWhileItsTaskRuns) {
  manager.Init(Key::A, Table(Key::C));
  // Replaces the table while "~a3" still waits. The finish in the log is B's on its way to C; the
  // old chain then ends as if nothing had happened.
  manager.Init(Key::B, Table(Key::C));
  EXPECT_EQ(Step(), "finish ~a3 a4 ");
}

TEST_F(FiniteAutomatonTest, AChainThatNeverWaitsLetsFramesPass) {
  auto table = std::make_shared<Manager::Table>();
  (*table)[Key::A] = std::make_shared<Chain>(std::vector<std::string>{"x"}, Key::None);
  manager.Init(Key::A, table);
  // With neither a process nor a state to follow, the same one runs again, several times in a
  // step. That Step returns at all is the point.
  EXPECT_THAT(Step(), testing::StartsWith("x x x "));
  EXPECT_EQ(manager.NowState(), Key::A);
}

TEST(AutomatonStateTemplateTest, TakesTurnsForEver) {
  World world;
  using State = AutomatonStateParam::State;
  auto& manager = Node::Make("Automaton").Add<FiniteAutomatonManager<State>>();
  auto state = std::make_shared<AutomatonStateTemplate>();
  manager.Init(State::End, std::make_shared<FiniteAutomatonManager<State>::Table>(
                               FiniteAutomatonManager<State>::Table{{State::End, state}}));
  for (int i = 0; i < 5; ++i) world.Step(0.1);
  EXPECT_FALSE(state->IsFinish());
  EXPECT_EQ(manager.NowState(), State::End);
  // One task after five frames: the turns replace each other and don't pile up.
  EXPECT_EQ(world.Tasks().Count(), 1u);
}

}  // namespace
}  // namespace Tessmoor::Rix::FiniteAutomaton
