/*
 * Builds a stage list, fades it in and out, and sends a chosen stage on to the sortie screen or
 * straight into its story. Init must run first, as it finds the parts that the rest uses; Setup
 * then makes the buttons from the stages in QuestStageDataManager, and OnReturn shows them.
 * PushSortie hands the chosen stage back to that manager before the next screen opens.
 * m_FadeInTime carries the fade time from ShowItems to later returns, and m_OpenStageNode marks a
 * newly opened stage until its animation ends.
 */
#include "quest/stage/QuestStageBase.h"

#include "app/TransitionSceneManager.h"
#include "app/Waiting.h"
#include "assets/BackgroundManager.h"
#include "battleresult/BattleResultUtility.h"
#include "core/master/MasterDataManager.h"
#include "header/CommonHeaderManager.h"
#include "quest/KindScreens.h"
#include "quest/QuestTalkCharaUI.h"
#include "quest/stage/QuestStageDataManager.h"
#include "quest/stage/QuestStageManager.h"
#include "quest/stage/QuestStageModal.h"
#include "quest/stage/StageNode.h"
#include "storage/SaveDataManager.h"
#include "story/PlayStoryUtility.h"
#include "ui/DisplayExchangeObject.h"
#include "ui/NodeExtensions.h"

namespace Tessmoor::Rix::Quest::Stage {

QuestStageBase::QuestStageBase() = default;

// Throws when the named node or the wanted component is missing, so callers can use the reference
// unchecked.
template <class T>
T& QuestStageBase::Part(const char* name) const {
  const Node* node = GetNode().FindDeep(name);
  T* part = node ? node->Get<T>() : nullptr;
  if (!part) throw std::runtime_error(std::string("the stage list lacks its ") + name);
  return *part;
}

void QuestStageBase::Init() {
  m_TalkChara = &Part<QuestTalkCharaUI>("TalkChara");
  m_TalkChara->Init();
  m_NodeTemplate = &Part<StageNode>("StageNode");
  m_NodeTemplate->SetActive(false);
  m_QuestStageModal = &Part<QuestStageModal>("QuestStageModal");
  m_QuestStageModal->Init();
  m_RemainCount = &Part<Image>("RemainCount").GetNode();
  m_RemainCount->SetActive(false);
  m_CampaignScheduleObject = &Part<Common::CampaignScheduleObject>("CampaignScheduleObject");
  m_CampaignScheduleObject->SetActive(false);
  m_MainCanvas = &Part<Canvas>("MainCanvas");
  m_MainCanvas->SetEnabled(false);
  m_MainCanvasGroup = &Part<CanvasGroup>("MainCanvas");
  m_MainCanvasGroup->alpha = 0;
  m_GiveRewardModal = &Part<GiveRewardModal>("GiveRewardModal");
  m_GiveRewardModal->Init();
}

void QuestStageBase::OnDestroy() {
  // Init finds this modal last, so it is still null if Init never ran or threw at an earlier part.
  if (m_GiveRewardModal) m_GiveRewardModal->Dispose();
}

// --- building ---

Task<> QuestStageBase::Setup() {
  co_await setupScenery(RowOf());
  co_await setupMusic();
  co_await setupStageButtons();
  ShowItems(0);
}

std::shared_ptr<const Data::M_quest_stage> QuestStageBase::RowOf(int32_t entry) {
  const auto stages = QuestStageDataManager::Instance()->Stages();
  if (stages.empty()) return nullptr;
  // The empty list is handled above because clamp needs an upper bound of at least 1 here. With 5
  // stages, the default INT32_MAX becomes 5 and picks index 4, the last; an entry of 0 becomes 1
  // and picks index 0.
  const Stage& stage = stages[size_t(std::clamp(entry, 1, int32_t(stages.size())) - 1)];
  return MasterDataManager::Instance()->GetMQuestStage(stage.MQuestStageId);
}

Task<> QuestStageBase::setupScenery(std::shared_ptr<const Data::M_quest_stage> questStage) {
  m_TalkChara->SetActive(questStage != nullptr);
  if (questStage) m_TalkChara->Setup(questStage->m_chara_id, questStage->chara_name, questStage->chara_talk);
  co_await BackgroundManager::Instance()->ShowImage(questStage ? questStage->stage_background_id : BgDefine::Default);
}

Task<> QuestStageBase::setupMusic() { return PlayMusic(QuestStageDataManager::Instance()->GetBgm()); }

Task<> QuestStageBase::setupStageButtons() {
  const Ref<ScrollView> list = &Part<ScrollView>("ScrollView");
  Ref<StageNode> node;
  for (const Stage& stage : QuestStageDataManager::Instance()->Stages()) {
    if (!MasterDataManager::Instance()->GetMQuestStage(stage.MQuestStageId)) continue;
    node = &AddCopy(*m_NodeTemplate, *list->content);
    // The lambdas copy node, since the loop goes on to point it at the next button while they live
    // on.
    node->ReflectionData(
        stage, [this, node] { OnStageNode(*node); }, [this, node] { Start(ShowQuestStageModal(node->stageInfo())); });
  }
  // The flag is read first, so it is spent even when no button was made. By now node is the last
  // button made, which stays hidden until OnShow opens it.
  if (SaveDataManager::Instance()->TmpLoad<bool>(SaveKeys::KEY_TMP_QUEST_NEW_STAGE_OPEN) && node) {
    m_OpenStageNode = node;
    node->Hide();
  }
  co_await NextFrame();
  list->SetVertical(0);
}

// --- showing ---

void QuestStageBase::FadeList(float alpha, double seconds) {
  // Ends a fade that is still running, so that two do not write the same alpha.
  m_Fade.Kill();
  m_Fade = FadeTo(*m_MainCanvasGroup, alpha, seconds);
}

void QuestStageBase::ShowItems(float fadeInTime) {
  m_MainCanvas->SetEnabled(true);
  QuestStageManager::Instance()->Show();
  m_FadeInTime = fadeInTime;
  FadeList(1, fadeInTime);
  m_TalkChara->Show();
}

Task<> QuestStageBase::OnReturn() {
  CommonHeaderManager& header = *CommonHeaderManager::Instance();
  header.UpdateItem();
  header.SetBackBtnEvent([this] { OnBackBtn(); });
  header.ShowCommonHeader();
  // Setup has shown the list once already, so it is put back to 0 for the fade to start from.
  m_MainCanvasGroup->alpha = 0;
  ShowItems(m_FadeInTime);
  co_await LoadingManager::Instance()->HideAsync();
  co_await OnShow();
}

Task<> QuestStageBase::OnShow() {
  if (!m_OpenStageNode) co_return;
  const TouchBlock block;
  // Added before Open, so that the end cannot be missed. Clearing the pointer ends the wait below,
  // which lifts the touch block, and keeps the next return from playing the animation again.
  m_OpenStageNode->AddOpenAnimationEndEvent([this] { m_OpenStageNode = nullptr; });
  m_OpenStageNode->Open();
  co_await While([this] { return bool(m_OpenStageNode); });
}

Task<> QuestStageBase::ShowQuestStageModal(StageInfo stageInfo) {
  return UnderOverlay(m_QuestStageModal->Show(std::move(stageInfo)));
}

// --- choosing and leaving ---

void QuestStageBase::OnStageNode(StageNode& node) {
  if (!node.IsStoryOnly()) return OnNextScene(node);
  Start(onStageNodeStoryOnly(&node));
}

void QuestStageBase::OnNextScene(StageNode& node) {
  FadeList(0, 0.1);
  // Set after FadeList, which replaces m_Fade. The canvas stays on for the 0.1 seconds of the
  // fade, and ShowItems turns it on again at the return.
  m_Fade.OnComplete([this] { m_MainCanvas->SetEnabled(false); });
  m_TalkChara->Hide();
  PushSortie(node, LoadingParam::Transparent(0));
}

void QuestStageBase::PushSortie(StageNode& node, LoadingParam loading) {
  QuestStageDataManager::Instance()->SetStageData(node.GetStageData());
  Start(TransitionSceneManager::Instance()->PushTransition(
      TransitionScene::Create("QuestReady", LoadMode::Additive, true, loading)));
}

/// Only the story's list has such rewards.
static std::optional<StageReward> FirstPlayReward(const Stage& stage) {
  // The list was fetched before this play was reported, so a clear_count of 0 or a missing
  // TQuestStage still means the first play.
  const bool isFirst = !stage.TQuestStage || stage.TQuestStage->clear_count < 1;
  const auto& rewards = stage.stageInfo.stageRewards;
  if (!isFirst || rewards.empty() || !QuestStageDataManager::Instance()->questStoryStageData()) return std::nullopt;
  return rewards.front();
}

Task<> QuestStageBase::onStageNodeStoryOnly(Ref<StageNode> node) {
  using PlayStory::PlayStoryUtility;
  Overlay overlay = co_await Overlay::Show(LoadingParam::Default());
  const auto answer = co_await QuestStageDataManager::StoryOnly::WWW({node->GetStageID()});
  if (!answer) co_return;
  overlay.HandOn();

  const auto isOver = std::make_shared<bool>();
  const auto end = [isOver] { *isOver = true; };
  co_await PlayStoryUtility::CallStory(node->Row().before_story_id, nullptr, end, PlayStoryUtility::UseUI::All);
  // Resets the flag as it is read, since the reward modal signals its own end with the same one;
  // left true, the second wait would pass at once.
  co_await Until([isOver] { return std::exchange(*isOver, false); });
  // A story that could not be had has left the overlay, and the player may have chosen a way in its error dialog.
  const CommonErrorModal& error = *LoadingManager::Instance()->GetErrorModal();
  co_await While([&error] { return error.IsShow(); });
  if (error.IsLeaving()) co_return;
  if (const auto reward = FirstPlayReward(node->GetStageData())) {
    co_await m_GiveRewardModal->Setup(*reward);
    co_await LoadingManager::Instance()->HideAsync();
    m_GiveRewardModal->SetHideEndEvent(end);
    m_GiveRewardModal->Show();
    co_await Until([isOver] { return *isOver; });
  }
  BattleResult::BattleResultUtility::BackScene(answer->result_data.back_scene_name,
                                               answer->result_data.is_new_stage_open);
}

void QuestStageBase::Leave(int leastScenes, const char* scene) {
  TransitionSceneManager& scenes = *TransitionSceneManager::Instance();
  // With leastScenes 2, a stack of two or more is popped, while a lone screen goes to the named
  // scene. The task is started on the scene manager and not on this component, which belongs to
  // the screen being left.
  scenes.Start(scenes.SceneCount() >= leastScenes ? scenes.PopTransition()
                                                  : scenes.Transition(TransitionScene::Create(scene)));
}

}  // namespace Tessmoor::Rix::Quest::Stage
