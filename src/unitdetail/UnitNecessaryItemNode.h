#pragma once
#include "core/player/PlayerItem.h"

namespace Tessmoor::Rix {
class ButtonExtension;
namespace Data {
struct UseItem;
}
}  // namespace Tessmoor::Rix

namespace Tessmoor::Rix::UnitDetail {

/// One cell of a row of costs: an item, how many it takes and how many the player has. A tap tells more of the item.
class UnitNecessaryItemNode : public Component {
 public:
  UnitNecessaryItemNode();
  void OnCreate() override;
  /// Null or an id of 0 empties it. `isAlpha` changes nothing.
  void SetDisplay(const Data::UseItem* useItem, bool isAlpha = true);
  Task<> SetImage(int32_t mItemId);

  /// Fills the cells below `row` in their order, and empties those that are left over.
  static void SetRow(Node& row, const std::vector<Data::UseItem>& items);

 private:
  Data::PlayerItem m_PlayerItem;
  Child<CanvasGroup> m_CanvasGroup{this, ""};
  Child<Image> m_ItemImage{this, "ItemImage"};
  Child<Text> m_UseText{this, "Use/Text"}, m_HaveText{this, "Have/Text"};
  Child<ButtonExtension> m_Btn{this, ""};
};

}  // namespace Tessmoor::Rix::UnitDetail
