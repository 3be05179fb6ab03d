/*
 * Two pages that plug different sources into the same paging base. Each one supplies the request,
 * the number of records held, whether more pages follow and the node its rows are modelled on. The
 * records themselves stay in the data manager.
 */
#pragma once
#include "present/PagerTab.h"
#include "ui/CommonSelectable.h"

namespace Tessmoor::Rix::Present {

/// What waits in the box.
class PresentTab : public PagerTab {
 public:
  PresentTab();
  Task<> Setup() override;
  void UpdateItem() override;
  // Also switches the receive-all button off; UpdateItem brings it back when the list has entries.
  void ResetItem() override;
  void Hide() override;
  void UpdateSelectItem(const Data::ITabData& data) override;

 private:
  Task<> Load(int to) override;
  int HeldCount() const override;
  bool HasMore() const override;
  Node& RowTemplate() const override { return *m_BasePresentNode; }

  Child<Node> m_BasePresentNode{this, "PresentNode"};
  Child<Common::UI::CommonButton> m_AllReceiveButton{this, "AllReceiveButton"};
};

/// What has been received.
class HistoryTab : public PagerTab {
 public:
  HistoryTab();
  void UpdateItem() override;
  // Also clears the history held by the data manager, so HeldCount is 0 afterwards.
  void Hide() override;
  void ResetScroll();

 private:
  Task<> Load(int to) override;
  int HeldCount() const override;
  bool HasMore() const override;
  Node& RowTemplate() const override { return *m_BaseHistoryNode; }

  Child<Node> m_BaseHistoryNode{this, "HistoryNode"};
};

}  // namespace Tessmoor::Rix::Present
