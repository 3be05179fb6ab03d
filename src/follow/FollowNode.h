#pragma once
#include "engine/ui/Graphic.h"
#include "follow/FollowPlayer.h"

namespace Tessmoor::Rix {
class ButtonExtension;
namespace Common::UI {
class CommonButton;
class UnitListNode;
}  // namespace Common::UI

namespace Follow {

/// What the user sees of another player, with the way to the profile.
class PlayerCard : public Component {
 public:
  PlayerCard();
  void Init();
  void SetData(PlayerPtr player) { m_Data = std::move(player); }
  const PlayerPtr& Data() const { return m_Data; }
  void UpdateItem();
  void OpenProfile();

 private:
  PlayerPtr m_Data;
  Child<Common::UI::UnitListNode> m_UnitListNode{this, "CharaIcon/UnitListNode"};
  Child<Image> m_MutualImage{this, "MutualImage"};
  Child<Text> m_PlayerLvText{this, "PlayerLvText"};
  Child<Text> m_PlayerNameText{this, "PlayerNameText"};
  Child<Text> m_LoginText{this, "LoginText"};
  Child<Text> m_PowerText{this, "PowerText"};
  Child<ButtonExtension> m_ProfileButton{this, "ProfileButton"};
};

/// A row of the lists. Its page says which buttons it has.
class FollowNode : public PlayerCard {
 public:
  FollowNode();
  void Init();
  void ShowFollowButton();
  /// With the buttons to follow.
  void ShowBlockButton();
  void ShowBlockOnlyButton();
  Task<> Follow();
  Task<> Block();

 private:
  void SetBlockButtons();

  Child<Common::UI::CommonButton> m_FollowButton{this, "Buttons/FollowButton"};
  Child<Common::UI::CommonButton> m_UnfollowButton{this, "Buttons/UnFollowButton"};
  Child<Common::UI::CommonButton> m_BlockButton{this, "Buttons/BlockButton"};
  Child<Common::UI::CommonButton> m_UnblockButton{this, "Buttons/UnBlockButton"};
};

}  // namespace Follow
}  // namespace Tessmoor::Rix
