#pragma once
#include "app/SceneBaseManager.h"
#include "quest/RewardRow.h"

namespace Tessmoor::Rix::Quest {
class PageTab;
}

namespace Tessmoor::Rix::Quest::Infinity {

struct RewardData;

/// One reward of a floor. The whole row is its button.
class RewardNode : public RewardRow {
 public:
  RewardNode();
  void Setup(const RewardData& data);

 private:
  Child<ButtonExtension> m_Button{this, ""};
};

/// What the dungeon's floors award: a tab for each.
class QuestInfinityRewardManager : public SceneBaseManager<QuestInfinityRewardManager> {
 public:
  QuestInfinityRewardManager();
  void Init() override;
  Task<> Setup();

 private:
  Child<Node> m_Tabs{this, "MainCamera/MainCanvas/Tabs/Viewport/Content"};
  Child<Node> m_TabContents{this, "MainCamera/MainCanvas/TabContents"};
  Child<PageTab> m_FloorTab{this, "MainCamera/MainCanvas/Tabs/Viewport/Content/FloorTab"};
  Child<ScrollView> m_RewardListNode{this, "MainCamera/MainCanvas/TabContents/RewardListNode"};
  Child<RewardNode> m_RewardNode{this, "MainCamera/MainCanvas/TabContents/RewardListNode/Viewport/Content/RewardNode"};
};

/// The dungeon's sounds play on.
class QuestInfinityRewardController : public BaseController {
 public:
  void OnCreate() override { QuestInfinityRewardManager::Instance()->Init(); }

 private:
  Task<> Setup() override { return QuestInfinityRewardManager::Instance()->Setup(); }
};

}  // namespace Tessmoor::Rix::Quest::Infinity
