#pragma once
#include "core/player/SortFilterUtility.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix::Common::UI {

/// Shows whether a list goes up or down. The list turns it round on a click.
class SortOrderButton : public Component {
 public:
  ButtonExtension* button() const { return m_Button; }
  void ChangeOrderSymbol(SortFilterUtility::SortOrder sortOrder) {
    m_SortOrderSymbolText->SetText(std::string(SortFilterUtility::GetSortOrederSymbol(sortOrder)));
  }
  bool interactable() const { return m_Button->interactable; }
  void SetInteractable(bool value) { m_Button->SetInteractable(value); }

 private:
  Child<ButtonExtension> m_Button{this, ""};
  Child<Text> m_SortOrderSymbolText{this, "OrderBtnImage/Text"};
};

}  // namespace Tessmoor::Rix::Common::UI
