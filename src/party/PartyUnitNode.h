#pragma once
#include "core/player/PlayerUnit.h"
#include "engine/Tween.h"
#include "quest/sortie/SupportRecords.h"
#include "ui/PartyUnitNode.h"

namespace Tessmoor::Rix::Common::UI {
class CommonButton;
}

namespace Tessmoor::Rix::Party {

class PartyNode;

/// One slot of the page. It draws its units with the slot that all screens share.
class PartyUnitNode : public Component {
 public:
  static constexpr float kSelectUp = 10;  // how far a lifted slot moves up
  static constexpr float kInAnimationTime = 0.2f;
  static constexpr float kOutAnimationTime = 0.1f;
  using Base = Common::UI::PartyUnitNode;
  using NodeType = Base::NodeType;
  using UnitPtr = Base::UnitPtr;

  PartyUnitNode();
  void Init(PartyNode& partyNode, bool isUseSuppoterBtn);
  void DataSetup(int no, NodeType type, UnitPtr mainUnit, UnitPtr subUnit);
  Task<> UpdateItem();
  void UpdateExchageItem(const std::string& key) { m_PartyUnitNodeBase->UpdateDisplayParam(key); }  // sic
  void UpdatePlayer(const Quest::Supporter& supporter) { m_PartyUnitNodeBase->UpdatePlayer(supporter); }
  void ResetItem() { m_PartyUnitNodeBase->ResetItem(); }
  void OnPartyUnitButton(bool isBuddy);

  // While slots are exchanged.
  /// Lifts this slot, puts it down, or swaps it with the one that is lifted.
  Task<> Exchange();
  void PickUp();
  void CancelPickup(bool isSoon);
  Task<> Hide();
  /// Comes from above and settles.
  Task<> Show();
  void SetSupportButtonInteractable(bool flag);

  const UnitPtr& GetMainUnit() const { return m_PartyUnitNodeBase->GetMainUnit(); }
  const UnitPtr& GetSubUnit() const { return m_PartyUnitNodeBase->GetSubUnit(); }
  int GetNo() const { return m_PartyUnitNodeBase->No(); }
  NodeType GetNodeType() const { return m_PartyUnitNodeBase->GetNodeType(); }
  int GetPower() const { return m_PartyUnitNodeBase->GetPower(); }
  Base* GetPartyUnitNodeBase() const { return m_PartyUnitNodeBase.Get(); }

 private:
  Tween Move(float height, float seconds);

  Child<CanvasGroup> m_CanvasGroup{this, ""};
  Child<Common::UI::CommonButton> m_SupporterButton{this, "SupporterButton"};
  Ref<PartyNode> m_PartyNode;
  Ref<Base> m_PartyUnitNodeBase;
  bool m_isUseSupporterButton = true;
  Tween m_Move;
};

}  // namespace Tessmoor::Rix::Party
