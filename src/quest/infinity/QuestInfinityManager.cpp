/*
 * Runs the infinite dungeon's top screen. Setup fetches the open floors, builds a row for each and
 * scrolls to the end, then takes one of three ways: it plays a story that is due, reveals a newly
 * opened floor, or simply shows the screen. OnReturn uncovers the finished screen without fetching
 * again, so rows change only with a new Setup.
 */
#include "quest/infinity/QuestInfinityManager.h"

#include "app/SceneMoves.h"
#include "app/TransitionSceneManager.h"
#include "app/Waiting.h"
#include "assets/BackgroundManager.h"
#include "core/player/DataManager.h"
#include "header/CommonHeaderManager.h"
#include "net/Liberation.h"
#include "net/Url.h"
#include "quest/EpisodeNode.h"
#include "quest/KindScreens.h"
#include "quest/QuestStageUtility.h"
#include "quest/infinity/InfinityRecords.h"
#include "storage/SaveDataManager.h"
#include "story/PlayStoryUtility.h"
#include "ui/CommonSelectable.h"
#include "ui/DisplayExchangeObject.h"
#include "ui/PageCharaObject.h"

namespace Tessmoor::Rix::Quest::Infinity {

using Stories = PlayStory::PlayStoryUtility;

static Task<std::optional<QuestInfinityData>> GetQuestList() {
  return FetchByGet<QuestInfinityData>(Data::Url::Quest::Infinity::GetTopUrl);
}

QuestInfinityManager::QuestInfinityManager() = default;

void QuestInfinityManager::Init() {
  SceneBaseManager::Init();
  CommonHeaderManager::Instance()->SetImageHeaderTitle(kTitle);
  m_RewardBtn->button()->SetButtonOnClick([this] {
    m_PageCharaObject->StopVoice();
    PushScene("QuestInfinityReward");
  });
}

Task<> QuestInfinityManager::Setup() {
  Start(BackgroundManager::Instance()->ShowImage(BgDefine::QuestInfinity));
  Need(co_await DataManager::Instance()->GetCommonData());
  const QuestInfinityData dungeon = Need(co_await GetQuestList());
  m_ScheduleObject->Setup(dungeon.endDate, "まで");
  for (const Data::M_quest_episode& floor : dungeon.questEpisodeList) {
    m_EpisodeNodeList.emplace_back(&AddCopy(*m_EpisodeNode, *m_ScrollRect->content));
    // The id is copied into the action, because the fetched floors are gone once Setup has ended.
    co_await m_EpisodeNodeList.back()->ReflectionData(EpisodeNode::Type::Infinite, floor.no, floor.id,
                                                      [this, id = floor.id] { OnEpisodeNode(id); });
  }
  co_await PlayMusic(ToString(RixDef::Bgm::BgmList::Mugen01));
  // New rows need a frame to be laid out before the position can hold. 0 is the end of the list,
  // where the deepest floor is.
  co_await EndOfFrame();
  m_ScrollRect->SetVertical(0);
  co_await m_PageCharaObject->Setup(PageCharaObject::PageCharaType::QuestInfinite);

  // A due story goes first; a new floor is not even looked for then.
  if (dungeon.storyId >= 1) {
    co_await PlayOpening(dungeon.storyId);
  } else if (EpisodeNode* floor = TakeNewFloor()) {
    co_await OpenFloor(floor);
  } else {
    co_await OnReturn();
  }
}

// The check for id > 0 keeps a missing id from matching a row. With 12 stored and rows 10, 11 and
// 12, the third is returned; if 12 is not among the rows, the result is null and the screen opens
// as usual.
EpisodeNode* QuestInfinityManager::TakeNewFloor() {
  const auto id = SaveDataManager::Instance()->TmpLoad<int32_t>(SaveKeys::KEY_TMP_QUEST_INFINITY_NEW_EPISODE_ID);
  for (const Ref<EpisodeNode>& floor : m_EpisodeNodeList) {
    if (id > 0 && floor->GetEpisodeID() == id) return floor.Get();
  }
  return nullptr;
}

Task<> QuestInfinityManager::OpenFloor(Ref<EpisodeNode> floor) {
  // Lives until the function ends, so touches stay blocked through the animation too.
  const TouchBlock block;
  floor->SetAlpha(0);  // it keeps its room, so that the list stays at its end
  // Uncovers the screen while the new floor is still invisible, so that its animation is seen from
  // the start.
  co_await OnReturn();
  floor->SetAlpha(1);
  // Shared by both lambdas, so the flag outlives this function if the animation ends later.
  const auto isOpen = std::make_shared<bool>();
  floor->PlayOpenAnimation([isOpen] { *isOpen = true; });
  co_await Until([isOpen] { return *isOpen; });
}

Task<> QuestInfinityManager::PlayOpening(int32_t storyId) {
  co_await Stories::CallStory(
      storyId, [] { CommonHeaderManager::Instance()->Hide(); }, [this] { Start(EndOpening()); }, Stories::UseUI::All);
  // The current scene tells whether the story has really begun. Only then is it reported as done,
  // so a failed load does not use it up.
  if (TransitionSceneManager::Instance()->NowScene() == SCENE::PlayStory) {
    co_await Data::Liberation::Done(Data::LiberationType::QuestInfiniteStory);
  } else {
    co_await OnReturn();  // the story could not be had, and is due at the next visit
  }
}

Task<> QuestInfinityManager::EndOpening() {
  // Acts only while the story's scene is up; otherwise there is nothing to remove.
  if (TransitionSceneManager::Instance()->NowScene() != SCENE::PlayStory) co_return;
  // The cover comes first, to hide the change of scenes.
  co_await Overlay::Cover();
  co_await Stories::KillStory(nullptr);
  co_await PlayMusic(ToString(RixDef::Bgm::BgmList::Mugen01));  // the story had its own
}

Task<> QuestInfinityManager::OnReturn() {
  Show();
  CommonHeaderManager& header = *CommonHeaderManager::Instance();
  header.ShowCommonHeader();
  header.SetImageHeaderTitle(kTitle);
  header.SetBackBtnEvent([] { ReplaceScene("Home"); });
  // Started without waiting, so that the background does not delay the screen.
  Start(BackgroundManager::Instance()->ShowImage(BgDefine::QuestInfinity));
  // The character appears only after the loading display has gone.
  m_PageCharaObject->Hide();
  co_await LoadingManager::Instance()->HideAsync();
  m_PageCharaObject->Show();
}

void QuestInfinityManager::OnEpisodeNode(int32_t episodeId) {
  m_PageCharaObject->StopVoice();
  QuestStageUtility::AddSceneQuestInfinityStage(episodeId);
}

}  // namespace Tessmoor::Rix::Quest::Infinity
