#pragma once

namespace Tessmoor::Rix {
class ButtonExtension;
}

namespace Tessmoor::Rix::Quest {

/// A row of the dungeon's or the tower's rewards: what there is, what it takes, and whether it has been earned.
class RewardRow : public Component {
 public:
  static constexpr char kNameText[] = "{0}×{1}";
  struct Reward {
    int32_t type, id, num;
    std::string message;
    bool isEarned;
  };

  RewardRow();

 protected:
  /// The button opens the item's dialog.
  void Show(const Reward& reward, ButtonExtension& button);

 private:
  Child<Image> m_ItemImage{this, "Item/ItemImage"}, m_ClearIcon{this, "ClearIcon"};
  Child<Text> m_ItemNameText{this, "NameText"}, m_ItemMessageText{this, "MessageText"};
};

}  // namespace Tessmoor::Rix::Quest
