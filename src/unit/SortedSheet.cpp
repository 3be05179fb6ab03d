#include "unit/SortedSheet.h"

#include "engine/ui/ScrollView.h"
#include "unit/UnitManager.h"

namespace Tessmoor::Rix::Unit {

SortedSheet::SortedSheet() { m_ShowSeconds = 0.3; }

void SortedSheet::Bind(const Parts& parts, UnitManagerState idleState) {
  m_IdleState = idleState;
  SortedList::Bind(parts);
}

void SortedSheet::Hide() {
  m_List->StopInertia();
  FadingSheet::Hide();
}

void SortedSheet::OnSortFilterButton() {
  UnitManager& screen = *UnitManager::Instance();
  if (screen.state() != m_IdleState) return;
  screen.ChangeState(UnitManager::State::DisplaySortFilterModal);
  ShowSortFilterModal();
}

void SortedSheet::ChangeSortType(SortType sortType) {
  UnitManager::Instance()->ChangeState(m_IdleState);
  SortedList::ChangeSortType(sortType);
}

void SortedSheet::OnSortOrderButton() {
  if (UnitManager::Instance()->state() == m_IdleState) SortedList::OnSortOrderButton();
}

}  // namespace Tessmoor::Rix::Unit
