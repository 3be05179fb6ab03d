#pragma once
#include "engine/ui/Graphic.h"
#include "ui/DetailObject.h"

namespace Tessmoor::Rix::Common::UI {

/// A row with an item's picture, its name and how many there are.
class ItemListNode : public Component {
 public:
  /// Ends when an item's picture is there. A unit or arms come with the id of their master row.
  Task<> Setup(int itemType, int64_t itemId, std::string itemName, int itemNum);
  Task<> Setup(int64_t itemId, std::string itemName, int itemNum);

 private:
  Child<Text> m_ItemNameText{this, "ItemName"};
  Child<Text> m_ItemNumText{this, "ItemNum"};
  Child<Image> m_ItemImage{this, "ImageNode/ItemImage"};
};

}  // namespace Tessmoor::Rix::Common::UI

namespace Tessmoor::Rix {

/// A pop-up that tells what a tapped item is.
class ItemDetailObject : public DetailObject<ItemDetailObject> {
 public:
  void Setup(const std::string& title, const std::string& description) {
    nameText->SetText(title);
    descriptionText->SetText(description);
  }

 private:
  Child<Text> nameText{this, "NameText"};
  Child<Text> descriptionText{this, "DescriptionText"};
};

}  // namespace Tessmoor::Rix
