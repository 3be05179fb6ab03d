#pragma once
#include "base/NamedEnum.h"
#include "engine/ui/Graphic.h"
#include "present/PresentRecords.h"
#include "ui/NoticeBadge.h"
#include "ui/TabPages.h"

namespace Tessmoor::Rix::Present {

/// The tabs, by the names of their toggles and pages.
NAMED_ENUM(PresentTabKind, PresentTab, HistoryTab)

/// The tabs of the present box, with the player's currencies beside them.
class PresentObject : public Component {
 public:
  using PresentTab = PresentTabKind;

  PresentObject();
  void Init();
  Task<> Setup();
  Task<> OnTabGroup(bool activeState, Ref<BaseTabContent> tab, bool playSe);
  void UpdateItem();
  void UpdateSelectItem(const Present& data);
  void UpdateNotice(int count);

 private:
  PresentTab nowTab = PresentTab::PresentTab;
  TabPages<PresentTab> tabContentDic;
  Child<Common::UI::NoticeBadge> noticeBadge{this, "Tabs/PresentTab/NoticeBadge"};
  Child<Text> diaText{this, "TabContents/HaveItemList/DiaNode/ItemNum"};
  Child<Text> manaText{this, "TabContents/HaveItemList/ManaNode/ItemNum"};
  Child<Text> gilText{this, "TabContents/HaveItemList/GilNode/ItemNum"};
  Child<Text> freeExpText{this, "TabContents/HaveItemList/FreeExpNode/ItemNum"};
};

}  // namespace Tessmoor::Rix::Present
