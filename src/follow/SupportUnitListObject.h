#pragma once
#include "core/player/SortFilterUtility.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/ScrollView.h"
#include "ui/SortOrderButton.h"
#include "ui/SortedList.h"

namespace Tessmoor::Rix {
namespace Common::UI {
class UnitListNode;
}

namespace Follow {

/// All of the user's units, to choose one to lend. It is sorted like the list of the party formation.
class SupportUnitListObject : public Component, public SortedList {
 public:
  using FilterFlag = SortFilterUtility::UnitFilterFlag;

  static constexpr const char* kUnsetMainText = "メインを\n設定しない";
  static constexpr const char* kUnsetBuddyText = "バディを\n設定しない";

  SupportUnitListObject();
  void Init();
  /// Makes the rows, one in each frame.
  Task<> CreateList();
  void Show();
  void Hide() { m_Canvas->SetEnabled(false); }

 private:
  std::vector<std::string> GetIds() const override;
  Component& CreateNode(Node& content) override;
  void SetNode(Component& node, const std::string& tUnitId) override;
  void OnSortFilterButton() override;
  Common::UI::UnitListNode& MakeRow();
  void AddSettingNode(Common::UI::UnitListNode& row, Text& label);
  /// Lends this unit at the place that is being edited; with an empty id, none.
  void OnSet(const std::string& tUnitId);

  Child<Canvas> m_Canvas{this, ""};
  Child<ScrollView> m_ScrollRect{this, "ListContainer/SupportUnitSelect/ScrollView"};
  Child<Common::UI::UnitListNode> m_UnitListNode{this, "UnitListNode"};
  Child<Text> m_UnitListNodeInfoText{this, "UnitListNodeInfoText"};
  Child<Text> m_UnsetNodeText{this, "UnsetNodeText"};
  Child<ButtonExtension> m_UnitSortFilterBtn{this, "UnitSortFilterBtn"};
  Child<Common::UI::SortOrderButton> m_UnitSortOrderBtn{this, "UnitSortOrderBtn"};
  std::map<const Component*, Ref<Text>> m_Labels;  // of each row
  Ref<Common::UI::UnitListNode> m_UnsetNode;
  FilterFlag m_FilterFlag = FilterFlag::All;
};

}  // namespace Follow
}  // namespace Tessmoor::Rix
