/*
 * Declares the icon node, whose button and picture both draw on the item last given to SetData.
 */
#pragma once
#include "battleresult/ResultData.h"
#include "core/player/PlayerItem.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix::BattleResult {

/// The icon of something that was won. A tap tells more.
class ItemNode : public Component {
 public:
  ItemNode();

  void OnCreate() override;
  void SetData(const Item& item);
  // Copies the image's size as it is now; a later change needs another call.
  void ReflectSize() { GetNode().SetSize(m_ItemImage->GetNode().Size()); }
  void SetEnableNumText(bool flg) { m_NumText->SetEnabled(flg); }
  ButtonExtension* button() const { return m_Button; }

 private:
  Child<Image> m_ItemImage{this, "ItemImage"};
  Child<Text> m_NumText{this, "NumText"};
  Child<ButtonExtension> m_Button{this, ""};
  // Read at the moment of the tap, not when the handler is set.
  Data::PlayerItem m_PlayerItem;
};

}  // namespace Tessmoor::Rix::BattleResult
