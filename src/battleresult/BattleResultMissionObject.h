#pragma once
#include "battleresult/ItemNode.h"
#include "battleresult/ResultPanel.h"

namespace Tessmoor::Rix::BattleResult {

/// One mission of the stage. One that was achieved before has its crown; one of this battle gets it with its reward.
class MissionRewardNode : public Component {
 public:
  static inline const Vec3 kCrownPos{-210, 0, 0}, kGetPos{210, -25, 0};

  MissionRewardNode();

  void Init();
  void UpdateItem(const MissionReward& mission);
  void Show();
  /// As it stands when `Show` has ended.
  void FinishEffect();
  void Hide();
  bool IsPlayAnimation() const { return m_IsPlayAnimation; }
  bool IsAlreadyClear() const { return m_Data.already_clear_flg; }
  ButtonExtension* button() const { return m_ItemNode->button(); }

 private:
  /// Switches on what the mission has earned. True when that is the two effects.
  bool ShowMarks();
  Task<> PlayAnimation();

  Child<Text> m_RewardTitleText{this, "RewardTitle"};
  Child<Text> m_ItemNameText{this, "ItemName"};
  Child<Image> m_CrownImage{this, "CrownImage"};
  MissionReward m_Data;
  Ref<ItemNode> m_ItemNode;
  Ref<Node> m_CrownEffect, m_GetEffect;
  TaskHandle m_AnimationTask;
  bool m_IsPlayAnimation = false;
};

/// The first panel: the stage is cleared, and its missions follow one by one.
class BattleResultMissionObject : public ResultPanel {
 public:
  static constexpr float kMissionNodeInterval = 0.16f;

  BattleResultMissionObject();

  void Init();
  /// Missions beyond the rows are left out.
  void UpdateItem(const ResultData& result);
  void Show();
  /// Jumps to the end of the reveal.
  void FinishEffect();
  Task<> HideTransitionAnimation();
  bool IsPlayAnimation() const { return m_IsPlayAnimation; }

 private:
  Task<> PlayAnimation();

  Child<Text> m_ChapterText{this, "ChapterText"};
  Child<Text> m_StageText{this, "StageText"};
  Child<Node> m_List{this, "List"};
  std::vector<Ref<MissionRewardNode>> m_NodeList;  // those with a mission
  Ref<Node> m_StageClearEffect;
  TaskHandle m_Reveal;
  bool m_IsPlayAnimation = false;
};

}  // namespace Tessmoor::Rix::BattleResult
