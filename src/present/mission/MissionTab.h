#pragma once
#include "present/mission/MissionManager.h"
#include "present/mission/MissionRecords.h"
#include "ui/BaseTabContent.h"

namespace Engine {
class ScrollView;
}

namespace Tessmoor::Rix::Mission {

class MissionNode;

/// A page of missions: those whose reward waits, then those to be done, then those that are over.
class MissionTab : public BaseTabContent {
 public:
  MissionTab();
  void Init() override;
  void UpdateItem() override;
  void Show() override;
  void Hide() override;

 protected:
  /// Draws these missions, in the rows that are there and in new ones. Ends when all is drawn.
  template <class T>
  Task<> Draw(const std::vector<T>& missions);
  MissionNode& AddNode(const TMission& data);
  void Sort();

  Child<Canvas> m_Canvas{this, ""};
  Child<ScrollView> m_ScrollRect{this, "ScrollView"};
  Ref<MissionNode> m_Template;
  std::vector<Ref<MissionNode>> m_NodeList;
};

/// Keeps its rows as long as the screen is open.
class DailyTab : public MissionTab {
 public:
  void Init() override;
  Task<> Setup() override;
  void ResetItem() override;
};

/// Builds its rows anew each time.
class AchievementTab : public MissionTab {
 public:
  void Init() override;
  Task<> Setup() override;
  void UpdateSelectItem(const Data::ITabData& data) override;
};

}  // namespace Tessmoor::Rix::Mission
