#pragma once
#include "core/records/ExchangeRecords.h"
#include "exchange/ExchangePage.h"

namespace Engine {
class ScrollView;
}

namespace Tessmoor::Rix {

class ButtonExtension;
class PageCharaObject;

namespace Exchange {

/// A shop's banner.
class ExchangeShopNode : public Component {
 public:
  ExchangeShopNode();
  void Init(const Data::ExchangeShopData& shop);
  int GetShopId() const { return m_Exchange.id; }
  Image* BannerImage() const { return m_Image; }
  void SetButtonEvent(std::function<void()> action);

 private:
  Data::MExchange m_Exchange;
  Child<Image> m_Image{this, ""};
  Child<ButtonExtension> m_Button{this, ""};
  Child<Image> m_CampaignMask{this, "CampaignScheduleNode/BannerMask"};
  Child<Text> m_CampaignText{this, "CampaignScheduleNode/CampaignText"};
};

/// The list of the open shops.
class ExchangeTopObject : public ExchangePage {
 public:
  ExchangeTopObject();
  void Init();
  /// Builds the list anew, where the player left it.
  Task<> Show();
  Task<> SelectShop(int mExchangeId);
  Task<> Hide();
  /// Fetches the shops anew.
  Task<> Reload();

 private:
  Child<Node> m_ExchangeShopNode{this, "ExchangeShopNode"};
  Child<PageCharaObject> m_PageCharaObject{this, "PageCharaObject"};
  Child<ScrollView> m_ScrollRect{this, "ScrollView"};
  Child<CanvasGroup> m_ListCanvasGroup{this, "ScrollView"};
  std::vector<Ref<ExchangeShopNode>> m_ExchageShopList;  // sic
  float m_ListVerticalPos = 1;
};

}  // namespace Exchange
}  // namespace Tessmoor::Rix
