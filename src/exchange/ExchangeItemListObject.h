#pragma once
#include "exchange/ExchangePage.h"

namespace Engine {
class ToggleGroup;
}

namespace Tessmoor::Rix {

class ToggleExtension;

namespace Exchange {

class ExchangeHistoryListTabObject;
class ExchangeItemListTabObject;
class ExchangeItemNode;
class ExchangeUpdateViewObject;

/// How many the player has of what the shop takes. It looks again about once a second.
class ExchangeHaveItemNode : public Component {
 public:
  ExchangeHaveItemNode();
  void Init() { m_CanvasGroup->alpha = 0; }
  void Setup(int mItemId);
  /// Paid and free premium currency together for the free one.
  static int GetHaveAmount(int mItemId);
  Task<> Show() { return FadeTo(1); }
  Task<> Hide() { return FadeTo(0); }
  void Reload();
  void OnFrame() override;

 private:
  Task<> FadeTo(float alpha);

  int m_MItemId = 0;
  float m_Time = 0;  // seconds since the last look
  Child<CanvasGroup> m_CanvasGroup{this, ""};
  Child<Image> m_ItemIcon{this, "IconImage"};
  Child<Text> m_ItemNumText{this, "Num"};
};

/// The page of one shop: its line-up, and what the player has traded there.
class ExchangeItemListObject : public ExchangePage {
 public:
  ExchangeItemListObject();
  void Init();
  /// The shop is selected and its line-up is there.
  Task<> Show();
  Task<> Hide();
  /// Back to the list of shops.
  Task<> GoToTop();
  /// The shop has closed: back to a list without it.
  Task<> LeaveClosedShop();
  Task<> ShowUpdateView();
  Task<> HideUpdateView();
  Task<> ReloadItemList();
  void Trade(ExchangeItemNode& node);
  void HaveItemNodeReload() { m_ExchangeHaveItemNode->Reload(); }

 private:
  Task<> ShowCurrency();

  Child<ToggleGroup> m_TabGroup{this, "TabGroup"};
  Child<ToggleExtension> m_ItemTab{this, "TabGroup/ItemTab"};
  Child<ExchangeItemListTabObject> m_ItemListObject{this, "ItemListObject"};
  Child<ToggleExtension> m_HistoryTab{this, "TabGroup/HistoryTab"};
  Child<ExchangeHistoryListTabObject> m_HistoryListObject{this, "HistoryListObject"};
  Child<ExchangeUpdateViewObject> m_UpdateViewObject{this, "UpdateViewObject"};
  Child<ExchangeHaveItemNode> m_ExchangeHaveItemNode{this, "ExchangeCurrency"};
};

}  // namespace Exchange
}  // namespace Tessmoor::Rix
