#pragma once
#include "engine/ui/Canvas.h"
#include "follow/FollowManager.h"
#include "ui/TabPages.h"

namespace Tessmoor::Rix {
namespace Common::UI {
class NoticeBadge;
}

namespace Follow {

/// The tabs of the screen, with a page for each.
class FollowObject : public Component {
 public:
  using Phase = FollowPhase;

  FollowObject();
  void Init();
  Task<> Setup();
  /// Sets the page of the present phase up anew.
  Task<> Show();
  void Hide();
  void UpdateItem();
  void UpdateSelectItem(Phase phase, const Data::ITabData& data);
  Task<> OnTabGroup(bool activeState, Ref<BaseTabContent> tab, bool playSe);

 private:
  Child<Canvas> canvas{this, ""};
  Child<Common::UI::NoticeBadge> m_FollowerNoticeBadge{this, "Tabs/FollowerTab/NoticeBadge"};
  TabPages<Phase> tabContentDic;
};

}  // namespace Follow
}  // namespace Tessmoor::Rix
