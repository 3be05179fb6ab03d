/*
 * Picks the stage list class for the quest kind and drives it. Init looks at the kind and adds the
 * matching subclass of QuestStageBase to its own node, Setup has QuestStageDataManager fetch the
 * list before that class builds from it, and OnReturn shows it, also when a screen on top closes.
 * The subclasses differ in what they set up, in how they open the sortie screen and in where the
 * back button leads.
 */
#include "quest/stage/QuestStageManager.h"

#include "core/definitions/RixDef.h"
#include "core/master/MasterDataManager.h"
#include "header/CommonHeaderManager.h"
#include "quest/QuestNotice.h"
#include "quest/stage/QuestStageBase.h"
#include "quest/stage/QuestStageDataManager.h"
#include "quest/story/QuestStoryManager.h"
#include "storage/SaveDataManager.h"
#include "ui/DisplayExchangeObject.h"

namespace Tessmoor::Rix::Quest::Stage {

namespace {

void SetTitle(std::string_view title) { CommonHeaderManager::Instance()->SetImageHeaderTitle(std::string(title)); }

class QuestStoryStage : public QuestStageBase {
  Task<> Setup() override {
    co_await setupScenery(RowOf());
    co_await setupStageButtons();
    // With the flag set the list appears at once; otherwise it fades in over 0.3 seconds, a time
    // that OnReturn uses again.
    ShowItems(SaveDataManager::Instance()->TmpLoad<bool>(SaveKeys::KEY_TMP_QUEST_STAGE_AUTO_TRANSITION) ? 0 : 0.3f);
    if (QuestStoryManager* map = QuestStoryManager::Instance()) map->Hide();
  }
  void OnBackBtn() override { Leave(1, "QuestStory"); }
};

class QuestCharaStage : public QuestStageBase {
  // Valid only once the character list has been fetched, as the pointer is null until then.
  static const QuestCharaStageData& List() { return *QuestStageDataManager::Instance()->questCharaStageData(); }

  Task<> Setup() override {
    SetTitle("エピソード選択");
    // progress is taken as a position counted from 1: 3 gives the third stage's row, and a value
    // past the end gives the last.
    const auto row = RowOf(List().progress);
    co_await setupScenery(row);
    co_await setupMusic();
    m_RemainCount->SetActive(true);
    // With 2 left of 3 this reads 2/3.
    m_RemainCount->Find<Text>("Text")->SetText(Fill("{0}/{1}", List().remaining_count, List().remaining_count_max));
    ShowCampaigns(List().quest_chara_campaign_data_arr);
    m_ErrorModal = &CreateNotice(NodeName() + "ErrorModal", "回数制限エラー",
                                 Fill("「{0}」のクエストの本日の残り回数がありません", row ? row->chara_name : ""));
    co_await setupStageButtons();
    ShowItems(0);
  }

  void ShowCampaigns(const std::vector<Campaign::QuestCharaCampaignData>& campaigns) {
    if (campaigns.empty()) return;
    std::string text = "まで";
    for (const auto& campaign : campaigns) {
      // Comparing addresses finds the first campaign, which gets no separator. A count-up and then
      // a drop-up campaign give まで回数UP&ドロップUP中, passed on with the end date of the first.
      if (&campaign != &campaigns.front()) text += "&";
      if (campaign.m_campaign_quest.type == RixDef::Quest::kCampaignTypeCountUp) text += "回数UP";
      if (campaign.m_campaign_quest.type == RixDef::Quest::kCampaignTypeDropUp) text += "ドロップUP";
    }
    m_CampaignScheduleObject->SetActive(true);
    m_CampaignScheduleObject->Setup(campaigns.front().end_date, text + "中");
  }

  void OnStageNode(StageNode& node) override {
    // With 0 left, neither a sortie nor a story-only stage goes ahead, since both start from the
    // base method.
    if (List().remaining_count < 1) return m_ErrorModal->Show();
    QuestStageBase::OnStageNode(node);
  }
  void OnBackBtn() override { Leave(2, "QuestChara"); }

  Ref<UI::ModalObject> m_ErrorModal;
};

class QuestGuerrillaStage : public QuestStageBase {
  void OnBackBtn() override { Leave(2, "QuestGuild"); }
};

class QuestEventStage : public QuestGuerrillaStage {};

class QuestInfinityStage : public QuestStageBase {
  Task<> Setup() override {
    SetTitle("階層選択");
    return QuestStageBase::Setup();
  }
  // Leaves out the base's fade and its switching off of the canvas, so the list stays as it is
  // while the next screen loads.
  void OnNextScene(StageNode& node) override { PushSortie(node, LoadingParam::Default()); }
  void OnBackBtn() override { Leave(2, "QuestInfinity"); }
};

class QuestWarStage : public QuestStageBase {
  Task<> Setup() override {
    SetTitle(RixDef::Common::GetHeaderTitle(RixDef::Common::HeaderTitle::QuestStageSelect));
    return QuestStageBase::Setup();
  }
  void OnNextScene(StageNode& node) override { PushSortie(node, LoadingParam::Default()); }
  void OnBackBtn() override { Leave(1, "WarTop"); }
};

QuestStageBase* AddKind(Node& node, QuestMapKind kind) {
  switch (kind) {
    case QuestMapKind::Story:
      return &node.Add<QuestStoryStage>();
    case QuestMapKind::Chara:
      return &node.Add<QuestCharaStage>();
    case QuestMapKind::Guerrilla:
      return &node.Add<QuestGuerrillaStage>();
    case QuestMapKind::Infinite:
      return &node.Add<QuestInfinityStage>();
    case QuestMapKind::Event:
      return &node.Add<QuestEventStage>();
    case QuestMapKind::War:
      return &node.Add<QuestWarStage>();
    default:
      return nullptr;
  }
}

}  // namespace

void QuestStageManager::Init() {
  SceneBaseManager::Init();
  Hide();  // until the list is built
  // The kind is read without spending its key, because QuestStageDataManager::Setup reads it
  // again. A kind without a class leaves the pointer null.
  m_QuestStageBase =
      AddKind(GetNode(), SaveDataManager::Instance()->TmpLoad<QuestMapKind>(SaveKeys::KEY_TMP_QUEST_KIND, false));
  if (m_QuestStageBase) m_QuestStageBase->Init();
}

Task<> QuestStageManager::Setup() {
  // Also when a screen that had replaced this one closes: the keys are spent then, and there is nothing to list.
  const bool hasList = co_await QuestStageDataManager::Instance()->Setup() && m_QuestStageBase;
  if (!hasList) {  // else the next list, of whatever quest, would take these for its own
    SaveDataManager::Instance()->TmpFlush(SaveKeys::KEY_TMP_QUEST_NEW_STAGE_OPEN);
    SaveDataManager::Instance()->TmpFlush(SaveKeys::KEY_TMP_QUEST_STAGE_AUTO_TRANSITION);
  }
  // Stands after the flushes, which are meant for the case without a list, and before the first
  // use of m_QuestStageBase, which may be null.
  Need(hasList);
  co_await m_QuestStageBase->Setup();
  co_await OnReturn();
}

Task<> QuestStageManager::OnReturn() {
  SetTitle(GetHeaderTitle(RixDef::Common::HeaderTitle::QuestStageSelect));
  Show();
  co_await m_QuestStageBase->OnReturn();
}

}  // namespace Tessmoor::Rix::Quest::Stage
