#pragma once
#include "core/records/PlayerRecords.h"
#include "engine/ui/Graphic.h"
#include "party/PartyUnitNode.h"

namespace Tessmoor::Rix::Party {

/// The page of the formation: one party with its five slots. Every change goes to `PartyEditDataManager`.
class PartyNode : public Component {
 public:
  using UnitPtr = PartyUnitNode::UnitPtr;

  PartyNode();
  void Init(bool isUseSuppoterBtn);
  void DataSetup(Data::TParty tParty) { m_TParty = std::move(tParty); }
  /// Ends when all pictures are there.
  Task<> UpdateItem();
  /// Draws one slot anew, with these units.
  Task<> UpdateTargetItem(int nodeIdx, PartyUnitNode::NodeType type, UnitPtr mainUnit, UnitPtr subUnit);
  /// Takes over what the player has chosen on the screen above.
  Task<> ReflectSelectUnit();
  /// Fills the party with the strongest units.
  Task<> AutoParty();

  Task<> ExchangeNode(Ref<PartyUnitNode> targetNode, Ref<PartyUnitNode> selectedNode);
  Task<> ExchangeNodeImpl(Ref<PartyUnitNode> targetNode, Ref<PartyUnitNode> selectedNode);
  void SetSelectedNode(PartyUnitNode* node) { m_SelectedNode = node; }
  PartyUnitNode* GetSelectedNode() const { return m_SelectedNode.Get(); }
  /// Puts every slot down.
  void CancelPickUp(bool isSoon);

  /// The name of a `PartyExchage::Type`, in small or capital letters.
  void UpdateExchageItem(const std::string& key);  // sic
  void SetSupportButtonInteractable(bool flag);
  /// Of the player's own.
  int GetMainUnitCount() const;
  int GetPartyNo() const { return m_TParty.no; }
  Node* GetSlideNode() const { return m_SlideNode; }
  CanvasGroup* GetCanvasGroup() const { return m_CanvasGroup; }

 private:
  /// The slots of these numbers.
  Task<> Draw(std::vector<int> slots);
  void Change(Data::TParty party);
  void UpdatePower();

  Child<CanvasGroup> m_CanvasGroup{this, ""};
  Child<Node> m_SlideNode{this, "SlideNode"};
  Child<Text> m_PartyNumberText{this, "PartyNumberImage/Text"};
  Child<Text> m_TotalPowerText{this, "TotalPowerImage/Text"};
  Data::TParty m_TParty;
  std::vector<Ref<PartyUnitNode>> NodeList;  // slot 1 first
  Ref<PartyUnitNode> m_SelectedNode;         // lifted
};

}  // namespace Tessmoor::Rix::Party
