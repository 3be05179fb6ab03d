#pragma once
#include "base/OrderedMap.h"
#include "engine/ui/Graphic.h"
#include "present/mission/MissionManager.h"
#include "ui/TabPages.h"

namespace Tessmoor::Rix::Mission {

class MissionTab;

/// The two tabs with their badges, the player's currencies and the time that is left for the daily missions.
class MissionObject : public Component {
 public:
  using Tab = MissionTabKind;
  static constexpr int ICON_LIMIT_COUNT = 999;

  MissionObject();
  void Init();
  Task<> Setup();
  Task<> UpdateItem();
  /// Builds a page from the present list, with all that belongs to it.
  Task<> Redraw(Tab tab);
  Task<> OnTabGroup(bool activeState, Ref<MissionTab> tab, bool playSe);
  void UpdateNoticeIcon();
  void UpdateParam();
  void SetTabDOFade(float alpha, float duration);
  void OnFrame() override;

 private:
  int SetBadge(Tab tab, int64_t count);

  TabPages<Tab, MissionTab> tabContentDic;
  OrderedMap<Tab, Ref<Node>> tabNoticeDic;
  std::string dateTime;  // as shown
  std::string m_NowTabName;
  Child<Text> dateTimeText{this, "Tabs/DailyTab/DateTimeImage/Text"};
  Child<Text> diaText{this, "TabContents/HaveItemList/DiaNode/ItemNum"};
  Child<Text> manaText{this, "TabContents/HaveItemList/ManaNode/ItemNum"};
  Child<Text> gilText{this, "TabContents/HaveItemList/GilNode/ItemNum"};
  Child<Text> freeExpText{this, "TabContents/HaveItemList/FreeExpNode/ItemNum"};
};

}  // namespace Tessmoor::Rix::Mission
