/*
 * Keeps a grid of icons in step with the ids that a derived class supplies, already sorted and
 * filtered. Icons are reused by position: icon i shows id i, and icons past the last id are
 * switched off but kept. Bind has to come first, since the other methods work on the list and keys
 * it stores.
 */
#include "ui/SortedList.h"

#include "engine/ui/ScrollView.h"
#include "ui/SortOrderButton.h"

namespace Tessmoor::Rix {

void SortedList::Bind(const Parts& parts) {
  m_List = parts.list;
  m_SortOrderButton = parts.sortOrderButton;
  m_SortTypeKey = parts.sortTypeKey;
  m_SortOrderKey = parts.sortOrderKey;
  m_SortType = SortFilterUtility::GetSortType(m_SortTypeKey, SortType::Rare);
  m_SortOrder = SortFilterUtility::GetSortOrder(m_SortOrderKey, SortOrder::Desc);
  m_SortOrderButton->ChangeOrderSymbol(m_SortOrder);
  m_SortOrderButton->button()->SetButtonOnClick([this] { OnSortOrderButton(); });
  parts.sortFilterButton->SetButtonOnClick([this] { OnSortFilterButton(); });
}

void SortedList::TakeIds() {
  m_Ids = GetIds();
  if (Node* none = m_List->GetNode().FindChild("NothingText")) none->SetActive(m_Ids.empty());
}

Task<> SortedList::CreateList() {
  TakeIds();
  const size_t count = m_Ids.size();
  // The target is the count at the start, while Refresh reads the present ids. If 10 ids shrink to
  // 4 during the wait, all 10 icons are still made, the last 6 switched off, ready for when the
  // filter is lifted.
  while (m_Nodes.size() < count) {
    AddNode();
    co_await NextFrame();
  }
}

void SortedList::CreateListAtOnce() {
  TakeIds();
  while (m_Nodes.size() < m_Ids.size()) AddNode();
}

void SortedList::AddNode() {
  m_Nodes.emplace_back(&CreateNode(*m_List->content));
  Refresh(m_Nodes.size() - 1);
}

void SortedList::DestroyNodes(const std::function<bool(const Component&)>& isGone) {
  for (const auto& node : m_Nodes) {
    if (isGone(*node)) Node::Destroy(&node->GetNode());
  }
  // A Ref to a destroyed component tests as empty. The icons left move up, so they match their ids
  // again only after the next ReflashList.
  std::erase_if(m_Nodes, [](const auto& node) { return !node; });
}

void SortedList::ReflashList() {
  TakeIds();
  for (size_t i = 0; i < m_Nodes.size(); ++i) Refresh(i);
}

void SortedList::Refresh(size_t index) {
  Component& node = *m_Nodes[index];
  node.SetActive(index < m_Ids.size());
  index < m_Ids.size() ? SetNode(node, m_Ids[index]) : EmptyNode(node);
}

void SortedList::SetSortType(SortType sortType) {
  m_SortType = sortType;
  SortFilterUtility::SaveSortType(m_SortTypeKey, sortType);
}

void SortedList::ChangeSortType(SortType sortType) {
  SetSortType(sortType);
  ReflashList();
}

void SortedList::OnSortOrderButton() {
  m_List->StopInertia();
  m_SortOrder = m_SortOrder == SortOrder::Asc ? SortOrder::Desc : SortOrder::Asc;
  m_SortOrderButton->ChangeOrderSymbol(m_SortOrder);
  SortFilterUtility::SaveSortOrder(m_SortOrderKey, m_SortOrder);
  // Comes last, so that ids taken in the hook can already follow the new order.
  OnOrderChanged();
}

}  // namespace Tessmoor::Rix
