/*
 * Shows when the line-up changes by itself and sells a refresh at once. Show fills the texts from
 * the selected shop's sheet, and the button opens a confirm modal whose OK runs UpdateSheetItem.
 * That sends the request and goes by m_ResultState: a message and then the new list, a plain
 * reload, or leaving the closed shop. The shop must have been selected and its sheet fetched
 * before, because Sheet looks it up by m_SelectedMExchangeId.
 */
#include "exchange/ExchangeUpdateViewObject.h"

#include "app/ModalManager.h"
#include "app/Waiting.h"
#include "base/Text.h"
#include "core/definitions/RixDef.h"
#include "exchange/ExchangeDataManager.h"
#include "exchange/ExchangeItemListObject.h"
#include "exchange/ExchangeManager.h"
#include "header/CommonHeaderManager.h"
#include "ui/ButtonExtension.h"
#include "ui/ItemPurchaseConfirmModal.h"

namespace Tessmoor::Rix::Exchange {

ExchangeUpdateViewObject::ExchangeUpdateViewObject() = default;

void ExchangeUpdateViewObject::Init() {
  m_UpdateButton->SetButtonOnClick([this] { OnUpdateButton(); });
  Close();
}

const Data::ExchangeSheetData& ExchangeUpdateViewObject::Sheet() {
  return ExchangeDataManager::Instance()->m_ExchangeSheetData[ExchangeManager::Instance()->m_SelectedMExchangeId];
}

std::optional<int> ExchangeUpdateViewObject::PriceOf(const Data::ExchangeSheetData& sheet) {
  // A rate counts from its update_cnt upwards. With rates from 3 and 6 and a manual_update_count
  // of 2, none applies and there is no price; at 4 the rate from 3 does, and the sheet works out
  // the amount.
  const bool isCovered = std::ranges::any_of(sheet.manual_update_rate_array, [&](const Data::ManualUpdateRate& rate) {
    return rate.update_cnt <= sheet.manual_update_count;
  });
  if (!isCovered) return std::nullopt;
  return sheet.GetManualUpdateAmount();
}

std::string ExchangeUpdateViewObject::Describe(const std::vector<std::string>& times) {
  std::string list;
  for (size_t i = 0; i < times.size(); ++i) {
    // Puts two times on a line. Four times "0:00", "6:00", "12:00" and "18:00" give "0:00、6:00、",
    // a line break before index 2, then "12:00、18:00", with no separator after the last. An empty
    // array gives 0 and empty brackets.
    if (i >= 2 && i % 2 == 0) list += "\n";
    list += times[i];
    if (i + 1 < times.size()) list += "、";
  }
  return Fill("※ラインアップは\n1日に{0}回下記の時間に\n自動で更新されます。\n({1})", times.size(), list);
}

Task<> ExchangeUpdateViewObject::Show() {
  const Data::ExchangeSheetData& sheet = Sheet();
  const auto price = PriceOf(sheet);
  m_CostText->SetText(price ? std::to_string(*price) : "-");
  // Text and button go by the same price, so a "-" comes with a disabled button.
  m_UpdateButton->SetInteractable(price.has_value());
  m_UpdateCountText->SetText(Fill("(本日{0}回目)", sheet.manual_update_count));
  m_NextAutoUpdateText->SetText(Fill("次回自動更新　{0}", sheet.next_auto_update_time));
  m_AutoUpdateDescText->SetText(Describe(sheet.auto_update_time_array));
  co_await Fade(true);
}

Task<> ExchangeUpdateViewObject::Hide() { co_await Fade(false); }

void ExchangeUpdateViewObject::OnUpdateButton() {
  // Worked out anew from the current sheet, so the modal asks for the price that holds at the tap.
  const auto price = PriceOf(Sheet());
  if (!price) return;
  ModalManager::Instance()
      ->ItemPurchaseConfirmModal()
      ->ResetButtonAction()
      .SetTitle(std::string(RixDef::Exchange::kManualUpdateTitle))
      .SetBody(std::string(RixDef::Exchange::kManualUpdateBody))
      .SetConsumptionItem({{RixDef::Item::kTypeDiaFree, RixDef::Item::kDiaFreeID, *price}})
      .SetOkButtonAction([this] { Start(UpdateSheetItem()); })
      .Show();
}

Task<> ExchangeUpdateViewObject::UpdateSheetItem() {
  using State = ExchangeDataManager::ResultState;
  ExchangeDataManager& data = *ExchangeDataManager::Instance();
  ExchangeManager& manager = *ExchangeManager::Instance();
  // The overlay goes up before the modal is hidden, so that no second tap on OK can slip in
  // between.
  Overlay overlay = co_await Overlay::Show(LoadingParam::Transparent(0.5f));
  ModalManager::Instance()->ItemPurchaseConfirmModal()->Hide();
  co_await data.ExecuteUpdateSheet({manager.m_SelectedMExchangeId});
  if (data.m_ResultState == State::Success) {
    // The common data is fetched before the header's UpdateItem, so that the header can show what
    // the payment has left.
    co_await data.CommonDataSet();
    // The list reloads only when the message calls back. This method may have hidden its overlay
    // by then, which is why ShowUpdated brings its own.
    manager.ShowMessage(std::string(RixDef::Exchange::kManualUpdateEndBody), [this] { Start(ShowUpdated()); });
    CommonHeaderManager::Instance()->UpdateItem();
  } else if (data.m_ResultState == State::ListReload) {
    co_await manager.ItemList().ReloadItemList();
  } else if (data.m_ResultState == State::GoToTop) {
    co_await manager.ItemList().LeaveClosedShop();
  }
  co_await overlay.Hide();
}

Task<> ExchangeUpdateViewObject::ShowUpdated() {
  // Without the overlay the player could open the history meanwhile, and both lists would lie on each other.
  co_await UnderOverlay(ExchangeManager::Instance()->ItemList().ReloadItemList());
}

}  // namespace Tessmoor::Rix::Exchange
