/*
 * Declares the sheet of the player's units, a sorted list with its own filter. Init must come
 * before its use, as it binds the view and both buttons.
 */
#pragma once
#include "unit/SortedSheet.h"

namespace Tessmoor::Rix::Unit {

/// The player's units. A tap opens one.
class UnitListObject : public SortedSheet {
 public:
  UnitListObject();
  void Init();

 private:
  std::vector<std::string> GetIds() const override;
  Component& CreateNode(Node& content) override;
  void SetNode(Component& node, const std::string& tUnitId) override;
  void ShowSortFilterModal() override;

  Child<ScrollView> m_UnitList{this, "UnitList"};
  Child<ButtonExtension> m_UnitSortFilterBtn{this, "UnitSortFilterBtn"};
  Child<Common::UI::SortOrderButton> m_UnitSortOrderBtn{this, "UnitSortOrderBtn"};
  // GetIds passes this on with the sort type and order.
  SortFilterUtility::UnitFilterFlag m_FilterFlag{};
};

}  // namespace Tessmoor::Rix::Unit
