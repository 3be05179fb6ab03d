/*
 * Ties a sorted list to the state of the unit screen. The filter button notes that state and opens
 * the dialog, and ChangeSortType brings it back.
 */
#include "unit/SortedSheet.h"

#include "engine/ui/ScrollView.h"
#include "unit/UnitManager.h"

namespace Tessmoor::Rix::Unit {

SortedSheet::SortedSheet() { m_ShowSeconds = 0.3; }

void SortedSheet::Bind(const Parts& parts, std::vector<UnitManagerState> idleStates) {
  m_IdleStates = std::move(idleStates);
  SortedList::Bind(parts);
}

// With no idle states given, this is false and both buttons do nothing.
bool SortedSheet::IsIdle() const { return std::ranges::count(m_IdleStates, UnitManager::Instance()->state()) > 0; }

void SortedSheet::Hide() {
  m_List->StopInertia();
  FadingSheet::Hide();
}

void SortedSheet::OnSortFilterButton() {
  if (!IsIdle()) return;
  UnitManager& screen = *UnitManager::Instance();
  // Must be noted before the change below. From DisplayUnitList the screen goes to
  // DisplaySortFilterModal, and a second tap is then ignored.
  m_StateBeforeDialog = screen.state();
  screen.ChangeState(UnitManager::State::DisplaySortFilterModal);
  ShowSortFilterModal();
}

void SortedSheet::ChangeSortType(SortType sortType) {
  UnitManager::Instance()->ChangeState(m_StateBeforeDialog);
  SortedList::ChangeSortType(sortType);
}

void SortedSheet::OnSortOrderButton() {
  if (IsIdle()) SortedList::OnSortOrderButton();
}

}  // namespace Tessmoor::Rix::Unit
