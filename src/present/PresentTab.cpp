/*
 * Draws the present and history lists from the data manager, which owns the records; the tabs hold
 * only the rows. Load fetches, HeldCount and HasMore report how far the list has come, and
 * UpdateItem rebuilds the rows from what is held. Hiding a tab empties its list, so it has to be
 * loaded again before it can show rows.
 */
#include "present/PresentTab.h"

#include "engine/ui/ScrollView.h"
#include "present/PresentDataManager.h"
#include "present/PresentManager.h"
#include "present/PresentNode.h"

namespace Tessmoor::Rix::Present {

static PresentDataManager& Box() { return *PresentDataManager::Instance(); }

PresentTab::PresentTab() = default;

Task<> PresentTab::Setup() {
  m_AllReceiveButton->Setup("一括受け取り");
  m_AllReceiveButton->button()->SetButtonOnClick([] { Box().Start(Box().AllReceive()); });
  co_await SetupNode(0);
}

Task<> PresentTab::Load(int to) { return Box().GetPresentData(to); }
int PresentTab::HeldCount() const { return static_cast<int>(Box().PresentList.size()); }
// Page 1 of 3 has more, page 3 of 3 has not. Before the first answer there is no page data, and
// that counts as no more.
bool PresentTab::HasMore() const {
  return Box().PresentData && Box().PresentData->now_page < Box().PresentData->max_page;
}

void PresentTab::UpdateItem() {
  PresentManager::Instance()->UpdateNotice(Box().PresentData ? Box().PresentData->count : 0);
  ResetItem();
  // ResetItem has just switched the button off, so this must come after it.
  m_AllReceiveButton->SetActive(!Box().PresentList.empty());
  AddNodes<PresentNode>(Box().PresentList);
}

void PresentTab::ResetItem() {
  PagerTab::ResetItem();
  m_AllReceiveButton->SetActive(false);
}

void PresentTab::Hide() {
  PagerTab::Hide();
  Box().PresentList.clear();
}

void PresentTab::UpdateSelectItem(const Data::ITabData& data) {
  // Takes the count from the answer, since the list holds only the pages loaded so far.
  PresentManager::Instance()->UpdateNotice(Box().PresentData ? Box().PresentData->count : 0);
  const auto shows = [&](const Ref<Node>& row) { return row->Get<PresentNode>()->present().id == data.getId(); };
  const auto row = std::ranges::find_if(m_NodeList, shows);
  // The row is only hidden, so the others needn't be rebuilt. An id without a row changes nothing.
  if (row != m_NodeList.end()) (*row)->SetActive(false);
}

HistoryTab::HistoryTab() = default;

Task<> HistoryTab::Load(int to) { return Box().GetHistoryData(to); }
int HistoryTab::HeldCount() const { return static_cast<int>(Box().HistoryList.size()); }
bool HistoryTab::HasMore() const {
  return Box().HistoryData && Box().HistoryData->now_page < Box().HistoryData->max_page;
}

void HistoryTab::UpdateItem() {
  ResetItem();
  AddNodes<HistoryNode>(Box().HistoryList);
}

void HistoryTab::Hide() {
  PagerTab::Hide();
  Box().HistoryList.clear();
}

void HistoryTab::ResetScroll() { m_ScrollRect->SetVertical(1); }

}  // namespace Tessmoor::Rix::Present
