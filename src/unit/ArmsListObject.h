/*
 * Declares the arms sheet: a sorted list that adds a capacity text and a filter of its own. Init
 * must run before the buttons and list are used, since it is what binds them.
 */
#pragma once
#include "unit/SortedSheet.h"

namespace Tessmoor::Rix::Unit {

/// The player's arms, and how full their box is.
class ArmsListObject : public SortedSheet {
 public:
  ArmsListObject();
  void Init();
  void Show();

 private:
  std::vector<std::string> GetIds() const override;
  Component& CreateNode(Node& content) override;
  void SetNode(Component& node, const std::string& tArmsId) override;
  void ShowSortFilterModal() override;

  Child<Text> m_ArmsCapacityText{this, "ArmsCapacity/ArmsCapacityText"};
  Child<ScrollView> m_ArmsList{this, "ArmsList"};
  Child<ButtonExtension> m_ArmsSortFilterBtn{this, "ArmsSortFilterBtn"};
  Child<Common::UI::SortOrderButton> m_ArmsSortOrderBtn{this, "ArmsSortOrderBtn"};
  // Read by GetIds, and changed by Init and the filter dialog's answer.
  SortFilterUtility::ArmsFilterFlag m_FilterFlag{};
};

}  // namespace Tessmoor::Rix::Unit
