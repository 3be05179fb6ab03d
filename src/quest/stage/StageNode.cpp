/*
 * Turns a stage and its master row into what one list entry shows. ReflectionData stores both,
 * since everything after it reads them, then sets marks, texts and button actions, and goes on to
 * the lock only for a closed stage. The marks sit on separate animator layers, so each is chosen
 * without regard to the others, while Open and Hide play on the base layer.
 */
#include "quest/stage/StageNode.h"

#include "core/master/MasterDataManager.h"
#include "engine/anim/Animator.h"
#include "media/SoundManager.h"
#include "ui/CommonSelectable.h"

namespace Tessmoor::Rix::Quest {

// The order of the tests matters: a stage with all missions done has usually been cleared too, and
// must show the higher mark. A stage tried twice but never cleared ends at "ClearStateNone".
static const char* ClearStateOf(const TQuestStage& record) {
  if (record.IsCompleteMission()) return "ClearStateComplete";
  if (record.clear_count > 0) return "ClearStateCleared";
  return record.challenge_count < 1 ? "ClearStateNew" : "ClearStateNone";
}

StageNode::StageNode() = default;

const std::string& StageNode::GetStageTitle() const { return m_Row->title; }
bool StageNode::IsStoryOnly() const { return m_Row->is_story_only; }

void StageNode::ReflectionData(const Stage::Stage& stage, std::function<void()> onClickEvent,
                               std::function<void()> onInfoEvent) {
  m_Stage = stage;
  m_Row = MasterDataManager::Instance()->GetMQuestStage(stage.MQuestStageId);
  ShowMarks(IsStoryOnly() ? StageType::STORY : StageType::QUEST);
  m_Title->SetText(m_Row->title);
  m_InfoBtn->Setup("詳細");
  m_Button->SetButtonOnClick(std::move(onClickEvent));
  m_InfoBtn->button()->SetButtonOnClick(std::move(onInfoEvent));
  // Past this line stageLock has a value, because a stage without a lock counts as open.
  if (stage.IsOpen()) return;
  m_Lock->SetActive(true);
  m_ConditionText->SetText(stage.stageLock->releaseCondition);
  m_Button->SetEnabled(false);
  m_InfoBtn->SetInteractable(false);
}

void StageNode::ShowMarks(StageType type) {
  const bool isFought = type == StageType::QUEST;
  const TQuestStage record = m_Stage.TQuestStage.value_or(TQuestStage());
  // Adds three truth values, so the result is 0 to 3 and always names one of the RewardNum states.
  // Rewards for missions 1 and 3 alone give "RewardNum2". A story stage plays "RewardNum0"
  // whatever its row says.
  const int rewards =
      !m_Row->mission_1_reward.empty() + !m_Row->mission_2_reward.empty() + !m_Row->mission_3_reward.empty();
  m_StageBaseImage->SetActive(isFought);
  m_StoryBaseImage->SetActive(!isFought);
  m_Difficulty->SetActive(isFought);
  m_DifficultyText->SetText(m_Row->difficulty < 1 ? "????" : std::to_string(m_Row->difficulty));
  m_Animator->Play(Fill("RewardNum{0}", isFought ? rewards : 0), "RewardNum Layer");
  if (isFought) m_Animator->Play(Fill("Reward{0}", record.MissionsDone()), "Reward Layer");
  m_Animator->Play(ClearStateOf(record), "ClearState Layer");
}

void StageNode::Open() {
  Start(SoundManager::Instance()->PlaySe("UI/queststory/QuestStoryopen"));
  m_Animator->Play("Open", "Base Layer");
}

void StageNode::Hide() { m_Animator->Play("Hide", "Base Layer"); }

}  // namespace Tessmoor::Rix::Quest
