#pragma once
#include "app/ModalObject.h"
#include "core/player/PlayerUnit.h"
#include "ui/PartyUnitNode.h"

namespace Tessmoor::Rix::Profile {

/// A unit that the player lends to others, and the buddy behind it.
class SupportUnitNode : public Component {
 public:
  using UnitPtr = std::shared_ptr<Data::PlayerUnit>;

  SupportUnitNode();
  void Init();
  /// Either may be null.
  void DataSetup(int no, UnitPtr mainUnit, UnitPtr subUnit);
  void ResetItem() { m_PartyUnitNodeBase->ResetItem(); }
  Task<> UpdateItem();
  Task<> ShowMainUnitDetail();
  Task<> ShowSubUnitDetail();

 private:
  Child<Common::UI::PartyUnitNode> m_PartyUnitNodeBase{this, "PartyUnitNode"};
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
