/*
 * Runs the guild's screen. Setup does what is needed once, then hands over to OnReturn, which
 * rebuilds the list from a new answer and plays a story if one is due. A tap on an event enters
 * its screen. A tap on a quest leads to its stage, either directly or, with no attempts left,
 * through the ticket dialog, the call that spends the ticket and a notice to confirm.
 */
#include "quest/guild/QuestGuildManager.h"

#include "app/ModalManager.h"
#include "app/SceneMoves.h"
#include "app/TransitionSceneManager.h"
#include "app/Waiting.h"
#include "assets/BackgroundManager.h"
#include "core/player/DataManager.h"
#include "header/CommonHeaderManager.h"
#include "quest/KindScreens.h"
#include "quest/QuestStageUtility.h"
#include "quest/event/EventUtility.h"
#include "quest/guild/GuildNodes.h"
#include "quest/guild/QuestGuildDataManager.h"
#include "story/PlayStoryUtility.h"
#include "ui/CommonSelectable.h"
#include "ui/ItemPurchaseConfirmModal.h"
#include "ui/PageCharaObject.h"

namespace Tessmoor::Rix::Quest::Guild {

using Stories = PlayStory::PlayStoryUtility;
namespace Reset = RixDef::GuerrillaQuest;

QuestGuildManager::QuestGuildManager() = default;

void QuestGuildManager::Init() {
  SceneBaseManager::Init();
  m_ScheduleBtn->button()->SetButtonOnClick([this] { ShowSchedule(); });
  m_ScheduleBtn->SetActive(false);  // the week is not on offer at present
  m_TextModal = ModalManager::Instance()->CreateSceneModal(NodeName() + "TextModal");
  m_TextModal->Init();
}

Task<> QuestGuildManager::Setup() {
  co_await BackgroundManager::Instance()->ShowImage(BgDefine::QuestGuild);
  Need(co_await DataManager::Instance()->GetCommonData());
  co_await PlayMusic(ToString(RixDef::Bgm::BgmList::Guerrilla01));
  co_await m_PageCharaObject->Setup(PageCharaObject::PageCharaType::Event);
  co_await OnReturn();
}

Task<> QuestGuildManager::OnReturn() {
  // Stays invisible while rows are added and banners load; ListReload fades it in at its end.
  m_ListCanvasGroup->alpha = 0;
  m_PageCharaObject->Hide();
  // Rows of the last visit have to go first, or the new ones would be added below them.
  DestroyChildren(*m_List->content);
  co_await BackgroundManager::Instance()->ShowImage(BgDefine::QuestGuild);
  CommonHeaderManager& header = *CommonHeaderManager::Instance();
  header.ShowCommonHeader();
  header.SetBackBtnEvent([] { ReplaceScene("Home"); });
  header.SetImageHeaderTitle(RixDef::Common::HeaderTitle::QuestGuildTop);

  co_await Overlay::Cover(LoadingParam::Transparent(0));
  const auto top = co_await QuestGuildDataManager::GetQuestGuildList();
  if (!top) co_return BaseController::LeaveWithoutAnswer();
  co_await ListReload(*top);
  if (top->m_story_id >= 1) {
    co_await PlayStory(top->m_story_id);
    // Unless the story could not be had: its end brings the screen here again.
    if (TransitionSceneManager::Instance()->NowScene() != SCENE::QuestGuild) co_return;
  }
  co_await LoadingManager::Instance()->HideAsync();
  m_PageCharaObject->Show();
}

// Works on its own copy, which it can sort in place and which stays alive while the loops wait for
// banners.
Task<> QuestGuildManager::ListReload(QuestGuildTopData top) {
  // Stable, so events with the same number keep the order of the answer: 5, 9, 5 becomes 9, then
  // the first 5, then the second.
  std::ranges::stable_sort(top.quest_event_list, std::greater(), &QuestEventData::sort_no);
  for (const QuestEventData& event : top.quest_event_list) {
    EventQuestNode& node = AddCopy(*m_EventQuestNode, *m_List->content);
    node.SetClickEvent(
        [event] { Tower::EventUtility::TransitionEventScene(EventType(event.event_type), event.m_event_id); });
    // Banners load one after another, and the rows keep their order; the fade below waits for the
    // last.
    co_await node.SetBanner(event.unique_event_id, event.end_date);
  }
  for (const QuestGuildData& quest : top.quest_guild_list) {
    const Ref<GuildQuestNode> node = &AddCopy(*m_GuildQuestNode, *m_List->content);
    // Node and quest are captured by value because the tap comes long after the loop has moved on.
    // Whether the quest is open is asked at the tap, not here, where ReflectData has not yet set
    // it.
    node->SetClickEvent([this, node, quest] {
      node->IsOpened() ? OnTransitionQuestStage(quest.mQuestEpisodeId) : ConfirmOpenQuest(quest);
    });
    co_await node->ReflectData(quest);
  }
  co_await FadeTo(*m_ListCanvasGroup, 1, 0.2);
}

Task<> QuestGuildManager::PlayStory(int32_t storyId) {
  // A plain callback cannot await, so it starts both tasks: one brings this screen back, the other
  // removes the story.
  const auto end = [this] {
    Start(PlayStoryEnd());
    Start(Stories::KillStory(nullptr));
  };
  return Stories::CallStory(storyId, nullptr, end, Stories::UseUI::All);
}

Task<> QuestGuildManager::PlayStoryEnd() {
  Show();
  Start(PlayMusic(ToString(RixDef::Bgm::BgmList::Guerrilla01)));  // the story had its own
  co_await Seconds(0.3);
  CommonHeaderManager::Instance()->ShowCommonHeader();
}

// The dialog is shared, so its button actions are reset before new ones are set. The quest is
// copied into the OK action, since the reference may no longer be valid when the player answers.
void QuestGuildManager::ConfirmOpenQuest(const QuestGuildData& questGuildData) {
  ItemPurchaseConfirmModal& dialog = *ModalManager::Instance()->ItemPurchaseConfirmModal();
  dialog.ResetButtonAction()
      .SetTitle(std::string(Reset::kOpenItemTitle))
      .SetBody(Fill(Reset::kOpenItemBody, questGuildData.name))
      .SetConsumptionItem(
          {{RixDef::Item::kTypeQuestOpen, RixDef::Item::kGuerrillaQuestOpenID, Reset::kOpenItemNeedNum}})
      .SetOkButtonAction([this, &dialog, questGuildData] {
        dialog.Hide();
        Start(OpenStage(questGuildData));
      })
      .Show();
}

Task<> QuestGuildManager::OpenStage(QuestGuildData questGuildData) {
  // Without a spent ticket the player stays on the list.
  if (!co_await UnderOverlay(QuestGuildDataManager::UseGuerrillaOpenTicket(questGuildData.mQuestChapterId))) co_return;
  // There is no close button, and the back key is tied to button 0, so it leads to the stage just
  // as OK does.
  m_TextModal->SetWindowSize(UI::ModalObject::SizeType::Small)
      .SetDisplayCloseBtn(false)
      .SetDisplayTitle(true, "確認")
      .SetMessageText(true, questGuildData.name + "\nの本日の残り挑戦回数が更新されました")
      .SetDefaultButtons(UI::ModalObject::DefaultButtonsType::OK)
      .SetBackKeyEventIdx(0)
      .SetButtonEvent(0, [this, episodeId = questGuildData.mQuestEpisodeId] { Start(LeaveDialogFor(episodeId)); })
      .Show();
}

Task<> QuestGuildManager::LeaveDialogFor(int32_t episodeId) {
  co_await Overlay::Cover();
  // Set before Hide, so that the end of the hiding cannot be missed. The stage is opened only when
  // the dialog has gone, under the cover raised above.
  m_TextModal->SetHideEndEvent([this, episodeId] { OnTransitionQuestStage(episodeId); });
  m_TextModal->Hide();
}

void QuestGuildManager::OnTransitionQuestStage(int32_t episodeId) {
  // Otherwise the character would talk on over the stage's screen.
  m_PageCharaObject->StopVoice();
  QuestStageUtility::AddSceneQuestGuerrillaStage(episodeId);
}

void QuestGuildManager::ShowSchedule() {
  m_PageCharaObject->StopVoice();
  PushScene("QuestGuildSchedule");
}

}  // namespace Tessmoor::Rix::Quest::Guild
