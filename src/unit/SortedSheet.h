#pragma once
#include "ui/SortedList.h"
#include "unit/FadingSheet.h"

namespace Tessmoor::Rix::Unit {

enum class UnitManagerState : int32_t;

/// A list of the unit box. Its buttons work only while the screen rests on it.
class SortedSheet : public FadingSheet, public SortedList {
 public:
  SortedSheet();
  void Hide();

 protected:
  void Bind(const Parts& parts, std::vector<UnitManagerState> idleStates);
  bool IsIdle() const;
  /// The dialog has closed.
  void ChangeSortType(SortType sortType);
  virtual void ShowSortFilterModal() = 0;

 private:
  void OnSortFilterButton() override;
  void OnSortOrderButton() override;

  std::vector<UnitManagerState> m_IdleStates;
  UnitManagerState m_StateBeforeDialog{};
};

}  // namespace Tessmoor::Rix::Unit
