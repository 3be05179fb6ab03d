#pragma once
#include "core/records/PlayerRecords.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/ScrollView.h"
#include "ui/SortedList.h"

namespace Tessmoor::Rix {
class ButtonExtension;
namespace Common::UI {
class SortOrderButton;
class UnitListNode;
}  // namespace Common::UI
}  // namespace Tessmoor::Rix

namespace Tessmoor::Rix::Party {

/// All units, to choose one of them for a place in the party. What is chosen goes into
/// `PartyEditDataManager::SelectUnitData`.
class PartyUnitListObject : public Component, public SortedList {
 public:
  static constexpr const char* kUnsetMainText = "メインを\n設定しない";
  static constexpr const char* kUnsetBuddyText = "バディを\n設定しない";

  PartyUnitListObject();
  void Init();
  /// Ends when all nodes are there: one comes each frame.
  Task<> CreateList();
  /// A party keeps its last main unit.
  bool CanUnsetUnit(const std::string& tUnitId) const;

 private:
  using UnitListNode = Common::UI::UnitListNode;

  UnitListNode& MakeNode();
  void AddUnsetNode(const Data::TParty& party, const std::string& mainId);
  std::vector<std::string> GetIds() const override;
  Component& CreateNode(Node& content) override;
  void SetNode(Component& icon, const std::string& id) override;
  /// What the unit does in the party already, and whether it may be chosen.
  void AddSettingNode(UnitListNode& unitListNode, Text& unitListNodeText) const;
  void Choose(const std::string& tUnitId);
  void OnSortFilterButton() override;

  Child<Text> m_UnitListNodeInfoText{this, "UnitListNodeInfoText"};
  Child<ScrollView> m_ScrollRect{this, "MainUnitSelect/Scroll View"};
  Child<Text> m_UnsetNodeText{this, "UnsetNodeText"};
  Child<ButtonExtension> m_UnitSortFilterBtn{this, "UnitSortFilterBtn"};
  Child<Common::UI::SortOrderButton> m_UnitSortOrderBtn{this, "UnitSortOrderBtn"};
  std::map<const Component*, Ref<Text>> m_InfoTexts;  // of each node
  SortFilterUtility::UnitFilterFlag m_FilterFlag = SortFilterUtility::UnitFilterFlag::All;
};

}  // namespace Tessmoor::Rix::Party
