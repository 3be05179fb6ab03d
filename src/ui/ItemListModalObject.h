#pragma once
#include "app/BaseController.h"
#include "app/ModalObject.h"
#include "engine/ui/ScrollView.h"

namespace Tessmoor::Rix {

namespace Common::UI {
class ItemListNode;
}

/// Lists what was received or is offered. Its node is the dialog's content:
///   dialog.ResetItem();
///   dialog.SetData(ids, types, names, counts);
///   co_await dialog.PreloadItemImage();
///   co_await dialog.Setup();
///   dialog.Show();
class ItemListModalObject : public ScreenPart {
 public:
  ItemListModalObject();
  /// Once in each scene.
  void Init();
  /// A line below the list.
  void SetResultMessage(bool flg, const std::string& message);
  void SetData(std::vector<int64_t> itemIdArray, std::vector<int> itemTypeArray, std::vector<std::string> itemNameArray,
               std::vector<int> itemNumArray);
  void SetData(int64_t itemId, int itemType, const std::string& itemName, int itemNum);
  Task<> PreloadItemImage();
  Task<> Setup();
  void ResetItem();
  void Show();
  void Hide();
  bool IsShow() const { return m_ModalObject && m_ModalObject->IsShow(); }

 private:
  Child<ScrollView> m_ScrollRect{this, "ScrollView"};
  Child<Text> m_ResultText{this, "ScrollView/Viewport/Content/ResultText"};
  Ref<UI::ModalObject> m_ModalObject;
  std::vector<int64_t> m_ItemIdArray;
  std::vector<int> m_ItemTypeArray;
  std::vector<std::string> m_ItemNameArray;
  std::vector<int> m_ItemNumArray;
  Ref<Node> m_ItemNodeBase;
  std::vector<Ref<Common::UI::ItemListNode>> m_ItemListNodeList;
};

}  // namespace Tessmoor::Rix
