#pragma once
#include "app/ModalObject.h"
#include "core/player/PlayerUnit.h"

namespace Tessmoor::Rix::Profile {

/// A unit that the player lends to others, and the buddy behind it.
class SupportUnitNode : public Component {
 public:
  using UnitPtr = std::shared_ptr<Data::PlayerUnit>;

  SupportUnitNode();
  /// Either may be null.
  void DataSetup(UnitPtr mainUnit, UnitPtr subUnit);
  void ResetItem();
  Task<> UpdateItem();

 private:
  UnitPtr m_MainUnit, m_SubUnit;
  Child<Node> m_Main{this, "MainUnit"};
  Child<Image> m_CharaImage{this, "MainUnit/Mask/CharaImage"};
  Child<Image> m_RoleImage{this, "MainUnit/RoleImage"};
  Child<Image> m_RareImage{this, "MainUnit/RareImage"};
  Child<Text> m_NameText{this, "MainUnit/NameText"};
  Child<Text> m_LvText{this, "MainUnit/LvText"};
  Child<Text> m_ParamText{this, "MainUnit/ParamText"};
  Child<Node> m_Sub{this, "MainUnit/SubUnit"};
};

/// The units that another player lends. Its node is the dialog's content.
class SupporterModal : public Component {
 public:
  SupporterModal();
  void Init();
  /// Fills the places from the profile; ends when all pictures are there.
  Task<> UpdateItem();
  void Show() { m_ModalObject->Show(); }
  void OnCloseButton() { m_ModalObject->Hide(); }

 private:
  Child<Node> m_Units{this, "Units"};
  Ref<UI::ModalObject> m_ModalObject;
  std::vector<Ref<SupportUnitNode>> nodeList;
};

}  // namespace Tessmoor::Rix::Profile
