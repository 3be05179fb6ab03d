/*
 * Shows the open shops as a list of banners and opens the line-up of the one that is tapped. Show
 * copies the template node once for each shop held by ExchangeDataManager, and each copy's button
 * starts SelectShop. That fetches the shop's sheet and goes by m_ResultState: on to the item list,
 * or to Reload, which fetches the shops and ends in Show again. Init has to run first, as it hides
 * the template and the list.
 */
#include "exchange/ExchangeTopObject.h"

#include "app/SceneMoves.h"
#include "app/Waiting.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/UiTweens.h"
#include "exchange/ExchangeDataManager.h"
#include "exchange/ExchangeItemListObject.h"
#include "exchange/ExchangeManager.h"
#include "exchange/ExchangeResourceManager.h"
#include "header/CommonHeaderManager.h"
#include "ui/ButtonExtension.h"
#include "ui/PageCharaObject.h"

namespace Tessmoor::Rix::Exchange {

ExchangeShopNode::ExchangeShopNode() = default;

void ExchangeShopNode::Init(const Data::ExchangeShopData& shop) {
  m_Exchange = shop.m_exchange;
  const std::string campaignEnd = shop.exchange_campaign_data ? shop.exchange_campaign_data->end_date : "";
  // The shop's own end date goes before the campaign's. With no shop date and a campaign end of
  // "5/31" the mask is on and the text is "5/31までイベント開催"; with a shop date of "6/30" it is
  // "6/30まで" without the mask. With neither, both are hidden.
  const bool isCampaign = shop.end_date.empty() && !campaignEnd.empty();
  m_CampaignMask->SetActive(isCampaign);
  m_CampaignText->SetActive(isCampaign || !shop.end_date.empty());
  m_CampaignText->SetText(isCampaign ? campaignEnd + "までイベント開催" : shop.end_date + "まで");
}

void ExchangeShopNode::SetButtonEvent(std::function<void()> action) { m_Button->SetButtonOnClick(std::move(action)); }

ExchangeTopObject::ExchangeTopObject() = default;

void ExchangeTopObject::Init() {
  m_ExchangeShopNode->SetActive(false);
  m_ListCanvasGroup->alpha = 0;
  Close();
}

Task<> ExchangeTopObject::Show() {
  // Destroying the old nodes also stops an earlier Show that is waiting for a banner, since it
  // finds its node gone after the wait.
  for (const auto& node : std::exchange(m_ExchageShopList, {})) {
    if (node) Node::Destroy(&node->GetNode());
  }
  // A copy, because the loop waits for banners and the array may be replaced meanwhile.
  const auto shops = ExchangeDataManager::Instance()->m_ExchangeShopDataArray;
  for (const Data::ExchangeShopData& shop : shops) {
    const Ref<ExchangeShopNode> node =
        Node::Instantiate(*m_ExchangeShopNode, m_ScrollRect->content).Get<ExchangeShopNode>();
    m_ExchageShopList.push_back(node);
    node->Init(shop);
    node->SetButtonEvent([this, id = node->GetShopId()] { Start(SelectShop(id)); });
    co_await ExchangeResourceManager::Instance()->LoadResource(shop.m_exchange.GetAssetPathForBanner(),
                                                               node->BannerImage());
    if (!node) co_return;  // the list is being made anew
    node->SetActive(true);
  }
  co_await NextFrame();
  // The position is 1 until SelectShop has saved another.
  m_ScrollRect->SetVertical(m_ListVerticalPos);
  CommonHeaderManager::Instance()->SetBackBtnEvent(PopScene);
  FadeTo(*m_ListCanvasGroup, 1, 0.08);
  if (!co_await Fade(true)) co_return;
  co_await m_PageCharaObject->Setup(PageCharaObject::PageCharaType::Exchange);
  // Setup takes time, so the page may have been closed since the fade; the character must not
  // appear then.
  if (IsOpen()) m_PageCharaObject->Show();
}

Task<> ExchangeTopObject::SelectShop(int mExchangeId) {
  using State = ExchangeDataManager::ResultState;
  ExchangeDataManager& data = *ExchangeDataManager::Instance();
  Overlay overlay = co_await Overlay::Show();
  co_await data.GetSheetData(mExchangeId);
  if (data.m_ResultState == State::Success) {
    m_ListVerticalPos = m_ScrollRect->GetPosition().y;
    // The item list and the update view work on the shop with this id, so it is set before the
    // item list is shown.
    ExchangeManager::Instance()->m_SelectedMExchangeId = mExchangeId;
    // Started without waiting, so this page fades out while the item list comes in.
    Start(Hide());
    co_await ExchangeManager::Instance()->ItemList().Show();
  } else if (data.m_ResultState == State::TopReload) {
    co_await Reload();
  }
  co_await overlay.Hide();
}

Task<> ExchangeTopObject::Hide() {
  if (co_await Fade(false)) m_PageCharaObject->Hide();
}

Task<> ExchangeTopObject::Reload() {
  ExchangeDataManager& data = *ExchangeDataManager::Instance();
  Overlay overlay = co_await Overlay::Show();
  // The list fades out before Show destroys its nodes, and Show fades it in again.
  co_await FadeTo(*m_ListCanvasGroup, 0, 0.07);
  co_await data.CommonDataSet();
  co_await data.GetExchangeData();
  co_await Show();
  co_await overlay.Hide();
}

}  // namespace Tessmoor::Rix::Exchange
