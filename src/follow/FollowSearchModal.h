#pragma once
#include "follow/FollowNode.h"

namespace Tessmoor::Rix {
namespace UI {
class ModalObject;
}

namespace Follow {

/// Shows the player that a search has found, who can be followed from here.
class FollowSearchModal : public Component {
 public:
  FollowSearchModal();
  void Init();
  void Show(PlayerPtr player);

 private:
  void OnFollowButton();
  void SetMessage(const std::string& title, const std::string& message);

  Child<Node> m_Contents{this, "Contents"};
  Child<PlayerCard> m_Player{this, "Contents/FollowNode"};
  Ref<UI::ModalObject> m_ModalObject, m_TextModalObject;
};

}  // namespace Follow
}  // namespace Tessmoor::Rix
