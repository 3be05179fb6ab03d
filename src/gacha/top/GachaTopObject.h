#pragma once
#include "gacha/GachaRecords.h"
#include "gacha/top/FadingPanel.h"

namespace Tessmoor::Rix {
class ButtonExtension;
}

namespace Tessmoor::Rix::GachaTop {

/// The single or the multiple draw's button, with what it costs.
class GachaDrawButton : public Component {
 public:
  GachaDrawButton();
  void SetOnClick(std::function<void()> action);
  void Reflect(const Gacha::GachaData& gacha, bool isMultiple);

 private:
  Child<ButtonExtension> m_Button{this, ""};
  Child<Image> m_Image{this, ""};
  Child<Image> m_ItemImage{this, "ItemImage"};
  Child<Text> m_NumText{this, "NumText"};
  Child<Text> m_CostText{this, "CostText"};
};

/// The panel of the selected gacha, for all but those that take tickets.
class GachaTopObject : public FadingPanel {
 public:
  GachaTopObject();
  void Init();
  void Setup();
  /// Fills the panel and fades it in.
  Task<> Reflect(Gacha::GachaData gacha);
  static void OnInfoButton();

 private:
  Child<Image> m_GachaImage{this, "GachaImage"};
  Child<Image> m_GachaTitleImage{this, "TitleImage"};
  Child<Canvas> m_HaveKizunaPointCanvas{this, "HaveKizunaPoint"};
  Child<Text> m_HaveKizunaText{this, "HaveKizunaPoint/Text"};
  Child<ButtonExtension> m_DetailButton{this, "DetailButton"};
  Child<GachaDrawButton> m_SingleButton{this, "ButtonList/SingleButton"};
  Child<GachaDrawButton> m_MultipleButton{this, "ButtonList/MultipleButton"};
  Child<Node> m_MessageNode{this, "ButtonList/MultipleButton/MessageNode"};
  Child<Text> m_MessageText{this, "ButtonList/MultipleButton/MessageNode/Text"};
};

}  // namespace Tessmoor::Rix::GachaTop
