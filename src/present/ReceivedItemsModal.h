#pragma once
#include "app/ModalObject.h"

namespace Engine {
class ScrollView;
}

namespace Tessmoor::Rix {

/// The dialog that lists what was received, with a message below the list. Its node is the dialog's content.
class ReceivedItemsModal : public Component {
 public:
  struct Item {
    int32_t id = 0;
    int32_t type = 0;  // RixDef::Item
    std::string name;
    int32_t num = 0;
  };
  ReceivedItemsModal();
  void Init();
  /// Ends when the dialog is open, with all its pictures. An empty message is hidden.
  Task<> Show(std::vector<Item> items, std::string message);
  void Hide();
  bool IsShow() const { return m_ModalObject && m_ModalObject->IsShow(); }

 private:
  Child<ScrollView> m_ScrollRect{this, "ScrollView"};
  Child<Node> m_ItemNodeBase{this, "ItemListNode"};
  Child<Text> m_ResultText{this, "ScrollView/Viewport/Content/ResultText"};
  Ref<UI::ModalObject> m_ModalObject;
};

}  // namespace Tessmoor::Rix
