#pragma once
#include "gacha/GachaRecords.h"

namespace Tessmoor::Rix::UI {
class ModalObject;
}

namespace Tessmoor::Rix::Common::UI {
class ItemListNode;
}

namespace Tessmoor::Rix::GachaResult {

/// Tells what came with a draw beside the drawn things. Its node is the dialog's content.
class GachaBonusModal : public Component {
 public:
  GachaBonusModal();
  void Init();
  Task<> Setup(std::optional<GachaBonusData> gacha_bonus_data);
  /// Nothing without a bonus.
  void Show();
  bool IsShow() const;

 private:
  Ref<UI::ModalObject> m_ModalObject;
  Child<Text> m_TextUpper{this, "TextUpper"};
  Child<Common::UI::ItemListNode> m_ItemListNode{this, "ScrollView/Viewport/Content/ItemListNode"};
  bool m_isSetuped = false;
};

}  // namespace Tessmoor::Rix::GachaResult
