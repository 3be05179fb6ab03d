#pragma once

namespace Tessmoor::Rix::Quest {

class QuestStoryStateBase;

/// The levels of the story's map as a stack of states, and what plays when the map is entered.
class QuestStoryStateHandler {
 public:
  enum class State { None, Chapter, Episode, OpenInfinite };
  enum class RunMode { Default, OpenChapter, OpenEpisode, SelectEpisode };

  QuestStoryStateHandler();
  ~QuestStoryStateHandler();
  /// The states find their parts below the screen, and run their tasks on it.
  void Init(Component& screen);
  Task<> Run(RunMode runMode);
  Task<> PushState(State state);
  Task<> PopState();
  /// Runs it without a place on the stack.
  Task<> TempState(State state);
  Task<> OnReturn();
  RunMode GetRunMode() const { return m_RunMode; }
  /// The entry's play is over: the player has the screen.
  void SetRunModeDefault();
  State GetCurrentState() const { return m_CurrentState; }

 private:
  std::map<State, std::unique_ptr<QuestStoryStateBase>> m_StateDic;
  std::vector<State> m_StateStack;
  State m_CurrentState = State::None;
  RunMode m_RunMode = RunMode::Default;
};

}  // namespace Tessmoor::Rix::Quest
