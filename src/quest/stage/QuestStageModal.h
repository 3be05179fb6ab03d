#pragma once
#include "app/BaseController.h"
#include "quest/stage/ItemNode.h"

namespace Tessmoor::Rix::UI {
class ModalObject;
}

namespace Tessmoor::Rix::Quest {

/// A reward with its condition, and a crown once that is met.
class StageRewardNode : public Component {
 public:
  StageRewardNode();
  void Init() { m_ItemNode->Init(); }
  Task<> Setup(StageReward data);

 private:
  Child<Image> m_CrownImage{this, "CrownImage"};
  Child<Text> m_RewardTitle{this, "RewardTitle"}, m_ItemName{this, "ItemName"};
  Child<ItemNode> m_ItemNode{this, "ItemNode"};
};

class EnemyInfoNode : public Component {
 public:
  void Init() { m_EnemyNode->Init(); }
  Task<> Setup(const StageEnemy& enemyData) { return m_EnemyNode->Setup(enemyData); }

 private:
  Child<EnemyNode> m_EnemyNode{this, "EnemyNode"};
};

class DropInfoNode : public Component {
 public:
  void Init() { m_ItemNode->Init(); }
  Task<> Setup(const StageDropItem& data) { return m_ItemNode->SetupItem(ItemNode::ItemData::Of(data)); }

 private:
  Child<ItemNode> m_ItemNode{this, "ItemNode"};
};

/// A stage's rewards, enemies and drops, as many as it has cells for.
class QuestStageModal : public ScreenPart {
 public:
  QuestStageModal();
  void Init();
  /// Opens when all icons are there.
  Task<> Show(StageInfo stageInfoData);
  Task<> ReflectData(StageInfo stageInfoData);
  /// Those that are shown: kind by kind, and within a kind the rarest first.
  static std::vector<StageDropItem> ShownDrops(std::vector<StageDropItem> drops);

 private:
  Child<Node> m_Rewards{this, "Contents/List"}, m_Enemies{this, "Contents/EnemyInfo/List"},
      m_Drops{this, "Contents/DropInfo/List"};
  Ref<UI::ModalObject> m_ModalObject;
  std::vector<Ref<StageRewardNode>> m_RewardNodeList;
  std::vector<Ref<EnemyInfoNode>> m_EnemyInfoNodeList;
  std::vector<Ref<DropInfoNode>> m_DropInfoNodeList;
};

/// What a stage without a battle has given. It is shown over the story, while the stage list's dialogs are hidden.
class GiveRewardModal : public Component {
 public:
  GiveRewardModal();
  void Init();
  Task<> Setup(StageReward data);
  void Show();
  void Hide();
  void SetHideEndEvent(std::function<void()> action);
  /// It doesn't go with the stage list by itself.
  void Dispose();

 private:
  Child<ItemNode> m_ItemNode{this, "ItemNode"};
  Child<Text> m_ItemName{this, "ItemNameText"};
  Ref<UI::ModalObject> m_ModalObject;
};

}  // namespace Tessmoor::Rix::Quest
