#pragma once
#include "core/player/PlayerItem.h"
#include "engine/ui/Graphic.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix::Item {

/// An item's picture and how many there are. A tap tells what it is.
class ItemNode : public Component {
 public:
  ItemNode();
  void SetItem(const Data::PlayerItem& item) { m_PlayerItem = item; }
  void Setup();
  /// Ends when the picture is there.
  Task<> UpdateItem();
  const Data::PlayerItem& playerItem() const { return m_PlayerItem; }

 private:
  Data::PlayerItem m_PlayerItem;
  Child<Image> itemImage{this, "Image"};
  Child<Text> haveText{this, "HaveText"};
  Child<ButtonExtension> button{this, ""};
};

}  // namespace Tessmoor::Rix::Item
