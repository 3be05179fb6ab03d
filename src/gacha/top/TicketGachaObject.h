#pragma once
#include "gacha/GachaRecords.h"
#include "gacha/top/FadingPanel.h"

namespace Tessmoor::Rix {
class ButtonExtension;
}

namespace Tessmoor::Rix::GachaTop {

/// A ticket, how many the player has, and the buttons that draw with it.
class TicketGachaNode : public Component {
 public:
  static constexpr char kGachaBtnText[] = "{0}回召喚";
  static constexpr char kFreeBtnText[] = "{0}回無料";

  TicketGachaNode();
  void SetData(const Gacha::GachaData& gacha) { m_Data = gacha; }
  void Setup();
  void UpdateItem();

 private:
  void UpdateButton(ButtonExtension& button, Text& caption, bool isMultiple);

  Gacha::GachaData m_Data;
  Child<Image> m_TicketGachaImage{this, "Item/ItemImage"};
  Child<Text> m_SingleNumText{this, "ButtonList/SingleButton/NumText"};
  Child<Text> m_MultipleNumText{this, "ButtonList/MultipleButton/NumText"};
  Child<Text> m_NameText{this, "NameText"};
  Child<Text> m_HaveText{this, "HaveText"};
  Child<ButtonExtension> m_SingleButton{this, "ButtonList/SingleButton"};
  Child<ButtonExtension> m_MultipleButton{this, "ButtonList/MultipleButton"};
};

/// The gachas whose tickets the player has.
class TicketGachaObject : public FadingPanel {
 public:
  TicketGachaObject();
  void Init();
  /// Fills the rows from what the player has now.
  void Setup();
  /// The same, and fades the list in.
  Task<> Reflect();
  void ResetItem();

 private:
  Child<Node> m_Content{this, "ScrollView/Viewport/Content"};
  Child<TicketGachaNode> m_TicketGachaNode{this, "ScrollView/Viewport/Content/TicketGachaNode"};
  Child<Text> m_AlertText{this, "AlertText"};
  std::vector<Ref<TicketGachaNode>> m_NodeList;
};

}  // namespace Tessmoor::Rix::GachaTop
