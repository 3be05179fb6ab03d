#pragma once
#include "app/ModalObject.h"
#include "core/player/PlayerItem.h"

namespace Tessmoor::Rix::Modal {

/// Shows one item: its picture, name, description and how many there are. Its node is the dialog's content.
class ItemModalObject : public Component {
 public:
  enum class Disp { None, Have, Get };  // what the number says
  ItemModalObject();
  void Init();
  void Show(const Data::PlayerItem& data, Disp disp);
  void Hide() { m_ModalObject->Hide(); }
  bool IsShow() const { return m_ModalObject->IsShow(); }

 private:
  Task<> LoadAndShow(Data::PlayerItem data, Disp disp);

  Child<Image> m_ItemImage{this, "Contents/ItemImage"};
  Child<Text> m_NameText{this, "Contents/NameImage/Text"};
  Child<Text> m_DescriptionText{this, "Contents/DescriptionImage/Text"};
  Child<Text> m_HaveText{this, "Contents/Have/Text"};
  Child<Text> m_HaveLabel{this, "Contents/Have/Label"};
  Ref<UI::ModalObject> m_ModalObject;
  TaskHandle m_Loading;
};

}  // namespace Tessmoor::Rix::Modal
