#pragma once
#include "engine/ui/Graphic.h"

namespace Tessmoor::Rix {

/// A unit or arms as a small picture with its marks.
class RewardIcon : public Component {
 public:
  RewardIcon();
  /// With the role and the rarity, or the picture alone.
  Task<> ShowChara(int64_t mCharaId, bool withMarks = true);
  Task<> ShowArms(int32_t mArmsEquipmentId);
  /// A tap runs the action.
  void SetOnClickEvent(std::function<void()> action);

  /// A new one, last below `parent`.
  static RewardIcon& Create(Node* parent);
  /// Shows what a row gives: units and arms as an icon of their own below `parent`, all else in `itemImage`. Ends when
  /// the picture is there; one that can't be had leaves its place empty.
  static Task<> Show(Ref<Node> parent, Ref<Image> itemImage, int32_t itemType, int32_t itemId);

 private:
  void ShowPicture(const Sprite& sprite);

  Child<Image> m_Image{this, "Mask/Image"};
  Child<Image> m_Sign{this, "Sign"};  // the unit's role, or the kind of arms
  Child<Image> m_Rare{this, "Rare"};
};

}  // namespace Tessmoor::Rix
