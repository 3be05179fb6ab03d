/*
 * Handles the parts of a list that don't depend on the type of its rows: the row pattern, the sort
 * controls and the count. `InitView` has to run before `CopyTemplate`, which copies the pattern
 * found there.
 */
#include "clan/list/ListController.h"

#include "base/Text.h"
#include "ui/DisplayExchangeObject.h"
#include "ui/NodeExtensions.h"
#include "ui/SortOrderButton.h"

namespace Tessmoor::Rix::Clan {

ListView::ListView() = default;

void ListView::InitView() {
  m_NodeTemplate = m_ScrollViewContent->ChildAt(0);
  m_NodeTemplate->SetActive(false);
  HideNothingText();
}

void ListView::InitSortButtons(std::function<void()> turnOrder, std::function<void()> nextKey) {
  m_SortOrderButton->button()->SetButtonOnClick(std::move(turnOrder));
  m_DisplayExchangeObject->Setup("", "");  // the choice isn't kept
  m_DisplayExchangeObject->AddEvent(std::move(nextKey));
}

void ListView::ShowSorting(SortOrder order, const std::string& key) {
  m_SortOrderButton->ChangeOrderSymbol(order);
  m_DisplayExchangeObject->UpdateExchangeItem(key);
}

Node& ListView::CopyTemplate() { return AddCopy(*m_NodeTemplate, *m_ScrollViewContent); }

void ListView::SetListCountText(int count, int maxCount) {
  // With a maximum of 50 and one of 12 rows deleted, the call passes 11 and -1, and the label
  // reads "11 / 50".
  if (maxCount != -1) m_ListMaxCount = maxCount;
  // Done before the return below, so a list without a count label still shows its empty text.
  m_NothingText->SetActive(count < 1);
  if (!m_ListCountText) return;
  m_ListCountText->SetText(Fill("{0} / {1}", std::max(count, 0), m_ListMaxCount));
  m_ListCountText->SetEnabled(true);
}

}  // namespace Tessmoor::Rix::Clan
