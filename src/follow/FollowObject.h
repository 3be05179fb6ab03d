#pragma once
#include "engine/ui/Canvas.h"
#include "follow/FollowManager.h"

namespace Engine {
class Toggle;
}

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
  void OnToggle(Toggle& toggle, Phase phase);
  BaseTabContent* Page(Phase phase) const;

  Child<Canvas> canvas{this, ""};
  Child<Node> m_Tabs{this, "Tabs"};
  Child<Node> m_TabContents{this, "TabContents"};
  Child<Common::UI::NoticeBadge> m_FollowerNoticeBadge{this, "Tabs/FollowerTab/NoticeBadge"};
  std::vector<Ref<Toggle>> tabTgls;
  std::map<Phase, Ref<BaseTabContent>> tabContentDic;
};

}  // namespace Follow
}  // namespace Tessmoor::Rix
