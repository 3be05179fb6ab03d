#pragma once
#include "core/records/ExchangeRecords.h"
#include "exchange/ExchangePage.h"

namespace Tessmoor::Rix {

class ButtonExtension;

namespace Exchange {

/// Tells when the line-up changes, and lets the player change it at once for a price.
class ExchangeUpdateViewObject : public ExchangePage {
 public:
  ExchangeUpdateViewObject();
  void Init();
  Task<> Show();
  Task<> Hide();
  void OnUpdateButton();
  Task<> UpdateSheetItem();

  static std::string Describe(const std::vector<std::string>& times);
  /// None when the server has named no price for this refresh.
  static std::optional<int> PriceOf(const Data::ExchangeSheetData& sheet);

 private:
  static const Data::ExchangeSheetData& Sheet();
  Task<> ShowUpdated();

  Child<ButtonExtension> m_UpdateButton{this, "UpdateButton"};
  Child<Text> m_CostText{this, "UpdateCost/CostText"};
  Child<Text> m_UpdateCountText{this, "UpdateCountText"};
  Child<Text> m_NextAutoUpdateText{this, "NextAutoUpdateText"};
  Child<Text> m_AutoUpdateDescText{this, "AutoUpdateDescText"};
};

}  // namespace Exchange
}  // namespace Tessmoor::Rix
