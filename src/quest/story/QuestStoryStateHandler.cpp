/*
 * Drives the story map as a stack of states: Chapter at the bottom, Episode above it, and
 * OpenInfinite for the dungeon's notice. Run stores the entry's mode and pushes Chapter, whose
 * task shows the list and, unless the mode is Default, selects or opens a chapter; the chapter's
 * action then pushes Episode. Touches are off from Chapter's Run until SetRunModeDefault, so each
 * way through an entry has to reach that call, by EndEntry, GiveUpEntry or directly. Popping runs
 * OnReturn of the state underneath, which clears away what lay above it.
 */
#include "quest/story/QuestStoryStateHandler.h"

#include "app/NotifyModalObject.h"
#include "app/SceneMoves.h"
#include "header/CommonHeaderManager.h"
#include "net/Liberation.h"
#include "quest/QuestMovieManager.h"
#include "quest/story/QuestDataManager.h"
#include "quest/story/QuestMapManager.h"
#include "quest/story/QuestStoryChapterUI.h"
#include "quest/story/QuestStoryEpisodeUI.h"
#include "quest/story/QuestStoryManager.h"
#include "storage/SaveDataManager.h"

namespace Tessmoor::Rix::Quest {

using State = QuestStoryStateHandler::State;
using RunMode = QuestStoryStateHandler::RunMode;
using Data::Liberation;
using Data::LiberationType;

// The handler owns the states, while they hold plain references to it and to the screen, so both
// must outlive them.
class QuestStoryStateBase {
 public:
  QuestStoryStateBase(QuestStoryStateHandler& handler, Component& screen) : m_Handler(handler), m_Screen(screen) {}
  virtual ~QuestStoryStateBase() = default;
  virtual void Init() {}
  virtual Task<> Run() = 0;
  virtual Task<> OnReturn() { co_return; }

 protected:
  // Looks the part up anew at each call and throws when it is missing, so callers get a reference
  // without a null check.
  template <class T>
  T& Part() const {
    T* part = m_Screen.GetNode().GetBelow<T>(true);
    if (!part) throw std::runtime_error("the story's map lacks a " + TypeOf<T>().name);
    return *part;
  }
  // Starts the change as a task on the screen without waiting, so plain callbacks can use it.
  void Push(State state) { m_Screen.Start(m_Handler.PushState(state)); }
  void Pop() { m_Screen.Start(m_Handler.PopState()); }
  /// Ends the entry's play: with the dungeon's notice when the dungeon is open and this step of it is still to come.
  void EndEntry(LiberationType step) {
    // No mode reset on this path, because OpenInfinite does it in its own Run.
    if (Liberation::IsDone(LiberationType::QuestInfinite) && !Liberation::IsDone(step))
      return Push(State::OpenInfinite);
    m_Handler.SetRunModeDefault();
  }
  /// What was to be opened isn't there: the player stays on the map.
  Task<> GiveUpEntry() {
    SaveDataManager::Instance()->TmpFlush(SaveKeys::KEY_TMP_QUEST_STAGE_AUTO_TRANSITION);
    SaveDataManager::Instance()->TmpFlush(SaveKeys::KEY_TMP_QUEST_NEW_STAGE_OPEN);
    // In SelectEpisode mode the chapter state may have left the overlay up, and it would cover the
    // map.
    co_await LoadingManager::Instance()->HideAsync();
    m_Handler.SetRunModeDefault();
  }

  QuestStoryStateHandler& m_Handler;
  Component& m_Screen;
};

namespace {

class QuestStoryStateChapter : public QuestStoryStateBase {
 public:
  using QuestStoryStateBase::QuestStoryStateBase;

  void Init() override {
    Part<QuestForegroundEffectObject>().Init();
    Part<QuestStoryChapterUI>().Init();
    // The episode state has no Init of its own, so its screen is initialised here.
    Part<QuestStoryEpisodeUI>().Init();
  }

  Task<> Run() override {
    QuestDataManager& data = *QuestDataManager::Instance();
    auto& chapters = Part<QuestStoryChapterUI>();
    SetBack();
    co_await chapters.Setup([this](int32_t id) { onSelectChapter(id); });
    Part<QuestStoryEpisodeUI>().Setup();
    // Stays off in Default mode too, until EndEntry has decided about the notice.
    QuestStoryManager::Instance()->SetTouchEnable(false);

    const RunMode mode = m_Handler.GetRunMode();
    if (mode == RunMode::Default) {
      m_Screen.Start(Part<QuestForegroundEffectObject>().ShowQuestInEffect());
      co_await LoadingManager::Instance()->HideAsync();
      chapters.Show();
      co_return EndEntry(LiberationType::QuestInfiniteStory);
    }
    // Has to come before Show, or the plate would be seen before its opening plays.
    if (mode == RunMode::OpenChapter) chapters.Conceal(data.GetSelectChapterId());
    chapters.Show();
    if (data.GetSelectChapterId() < 1 || data.GetSelectChapterIndex() < 0) {
      data.ResetSelectChapter();
      data.ResetSelectEpisode();
      co_return co_await GiveUpEntry();
    }
    // On the way to a stage list the overlay stays, unless the chapter's film comes first.
    if (mode != RunMode::SelectEpisode || !QuestMovieManager::IsWatched(data.GetSelectChapterId()))
      co_await LoadingManager::Instance()->HideAsync();
    if (mode == RunMode::OpenChapter) co_return chapters.OpenChapter(data.GetSelectChapterId(), ToEpisodes());
    co_await chapters.SelectChapter(data.GetSelectChapterId(), ToEpisodes());
  }

  Task<> OnReturn() override {
    const TouchBlock block;
    SetBack();
    // The popped episode state isn't told that it has gone, so its screen is hidden from here
    // before the chapter is deselected.
    co_await Part<QuestStoryEpisodeUI>().Hide();
    co_await Part<QuestStoryChapterUI>().Deselect();
  }

 private:
  std::function<void()> ToEpisodes() {
    return [this] { Push(State::Episode); };
  }
  void SetBack() { CommonHeaderManager::Instance()->SetBackBtnEvent(PopScene); }
  void onSelectChapter(int32_t id) {
    // The chosen chapter stays visible over its episodes, so tapping it there leads back to the
    // list.
    if (m_Handler.GetCurrentState() == State::Episode) return Pop();
    m_Screen.Start(Part<QuestStoryChapterUI>().SelectChapter(id, ToEpisodes()));
  }
};

class QuestStoryStateEpisode : public QuestStoryStateBase {
 public:
  using QuestStoryStateBase::QuestStoryStateBase;

  Task<> Run() override {
    const TouchBlock block;
    co_await OnReturn();
    const RunMode mode = m_Handler.GetRunMode();
    const int32_t episode = QuestDataManager::Instance()->GetSelectEpisodeId();
    // Without episodes Show returns at once and its end action never runs, which would leave
    // touches off in an entry. In Default mode they are already on, so the empty chapter needs
    // nothing more.
    if (mode != RunMode::Default && QuestDataManager::Instance()->GetEpisodes().empty())
      co_return co_await GiveUpEntry();

    auto& episodes = Part<QuestStoryEpisodeUI>();
    co_await episodes.Show(episode, mode == RunMode::OpenChapter || mode == RunMode::OpenEpisode,
                           [this] { EndEntry(LiberationType::QuestInfiniteAnimation); });
    if (mode != RunMode::SelectEpisode) co_return;
    // For an id that isn't listed Show falls back to the last episode, but SelectEpisodeAuto
    // refuses it, so the player stays on the map instead of entering the wrong stages.
    if (!co_await episodes.SelectEpisodeAuto(episode)) co_return co_await GiveUpEntry();
    m_Handler.SetRunModeDefault();
  }

  Task<> OnReturn() override {
    CommonHeaderManager::Instance()->SetBackBtnEvent([this] {
      if (m_Handler.GetCurrentState() == State::Episode) Pop();
    });
    co_return;
  }
};

class QuestStoryStateOpenInfinite : public QuestStoryStateBase {
 public:
  using QuestStoryStateBase::QuestStoryStateBase;

  void Init() override { Part<NotifyModalObject>().Init(); }

  Task<> Run() override {
    m_Screen.Start(Liberation::Done(LiberationType::QuestInfiniteAnimation));
    // Gives touches back before the notice appears, so that the player can close it.
    m_Handler.SetRunModeDefault();
    auto& notice = Part<NotifyModalObject>();
    notice.Setup({.category = int32_t(Data::NotifyCategory::CATEGORY_QUEST_INFINITY_RELEASE),
                  .message = "無限ダンジョンが解放されました。"});
    notice.Show();
    co_return;
  }
};

}  // namespace

QuestStoryStateHandler::QuestStoryStateHandler() = default;
// Defined here because the header only declares QuestStoryStateBase, and unique_ptr needs the full
// type to delete it.
QuestStoryStateHandler::~QuestStoryStateHandler() = default;

void QuestStoryStateHandler::Init(Component& screen) {
  m_StateDic[State::Chapter] = std::make_unique<QuestStoryStateChapter>(*this, screen);
  m_StateDic[State::Episode] = std::make_unique<QuestStoryStateEpisode>(*this, screen);
  m_StateDic[State::OpenInfinite] = std::make_unique<QuestStoryStateOpenInfinite>(*this, screen);
  // Runs only after all three exist, in the enum's order, as std::map sorts by key.
  for (const auto& [name, state] : m_StateDic) state->Init();
}

Task<> QuestStoryStateHandler::Run(RunMode runMode) {
  // Set before the push, since the chapter state reads the mode while it runs.
  m_RunMode = runMode;
  co_await PushState(State::Chapter);
}

Task<> QuestStoryStateHandler::PushState(State state) {
  m_StateStack.push_back(state);
  // Waits for the state's Run to end, not for the state to be popped.
  co_await TempState(state);
}

Task<> QuestStoryStateHandler::TempState(State state) {
  m_CurrentState = state;
  co_await m_StateDic.at(state)->Run();
}

Task<> QuestStoryStateHandler::PopState() {
  // The bottom state is never popped. From [Chapter, Episode] a pop leaves [Chapter] and runs its
  // OnReturn; a second pop does nothing.
  if (m_StateStack.size() < 2) co_return;
  m_StateStack.pop_back();
  m_CurrentState = m_StateStack.back();
  co_await OnReturn();
}

Task<> QuestStoryStateHandler::OnReturn() {
  // None is current until Run has pushed the first state, and it has no entry in the map, so at()
  // would throw.
  if (m_CurrentState != State::None) co_await m_StateDic.at(m_CurrentState)->OnReturn();
}

void QuestStoryStateHandler::SetRunModeDefault() {
  // Goes first, because SetTouchEnable allows touches only once the mode is Default.
  m_RunMode = RunMode::Default;
  QuestStoryManager::Instance()->SetTouchEnable(true);
}

}  // namespace Tessmoor::Rix::Quest
