#pragma once
#include "app/BaseController.h"
#include "app/TransitionScene.h"
#include "quest/stage/StageRecords.h"

namespace Tessmoor::Rix {
namespace Common {
class CampaignScheduleObject;
}
namespace Data {
struct M_quest_stage;
}
namespace Quest {
class GiveRewardModal;
class QuestStageModal;
class QuestTalkCharaUI;
class StageNode;
}  // namespace Quest
}  // namespace Tessmoor::Rix

namespace Tessmoor::Rix::Quest::Stage {

/// What the stage lists of all kinds do alike. The screen's manager adds the class of the kind to its own node.
class QuestStageBase : public ScreenPart {
 public:
  QuestStageBase();
  void Init();
  /// Builds the screen from the list that has been fetched.
  virtual Task<> Setup();
  /// Shows it, at first and when the screen on top has closed.
  Task<> OnReturn();
  virtual void OnBackBtn() = 0;
  virtual void OnStageNode(StageNode& node);
  void OnDestroy() override;

 protected:
  /// Opens the sortie screen.
  virtual void OnNextScene(StageNode& node);
  /// The master row of this entry, counted from 1 and kept within the list; null when there is none.
  static std::shared_ptr<const Data::M_quest_stage> RowOf(int32_t entry = INT32_MAX);
  /// Its talking character and its background.
  Task<> setupScenery(std::shared_ptr<const Data::M_quest_stage> questStage);
  Task<> setupMusic();
  Task<> setupStageButtons();
  void ShowItems(float fadeInTime);
  void PushSortie(StageNode& node, LoadingParam loading);
  /// Pops when the stack holds so many screens, else opens the kind's own.
  void Leave(int leastScenes, const char* scene);

  Ref<Node> m_RemainCount;
  Ref<Common::CampaignScheduleObject> m_CampaignScheduleObject;

 private:
  template <class T>
  T& Part(const char* name) const;
  void FadeList(float alpha, double seconds);
  Task<> OnShow();
  Task<> ShowQuestStageModal(StageInfo stageInfo);
  Task<> onStageNodeStoryOnly(Ref<StageNode> node);

  Ref<QuestTalkCharaUI> m_TalkChara;
  Ref<StageNode> m_NodeTemplate, m_OpenStageNode;
  Ref<QuestStageModal> m_QuestStageModal;
  Ref<GiveRewardModal> m_GiveRewardModal;
  Ref<Canvas> m_MainCanvas;
  Ref<CanvasGroup> m_MainCanvasGroup;
  float m_FadeInTime = 0.2f;
  Tween m_Fade;
};

}  // namespace Tessmoor::Rix::Quest::Stage
