/*
 * Lists the ticket gachas for which the player has tickets, a row for each, with buttons that ask
 * for a draw. Rows are copies of a template node and are reused when the list is refilled, which
 * Reflect does each time before fading in. A press selects the row's gacha and sets the flag that
 * the input state polls.
 */
#include "gacha/top/TicketGachaObject.h"

#include "assets/ResourceManager.h"
#include "base/Text.h"
#include "core/player/UserItemManager.h"
#include "core/units/ItemUtil.h"
#include "gacha/GachaDataManager.h"
#include "gacha/GachaManager.h"
#include "gacha/top/GachaTopUIManager.h"
#include "ui/ButtonExtension.h"
#include "ui/NodeExtensions.h"

namespace Tessmoor::Rix::GachaTop {

TicketGachaNode::TicketGachaNode() = default;

void TicketGachaNode::Setup() {
  using DrawBtn = GachaTopUIManager::DrawBtn;
  // Captures the row and not its data, so a reused row draws with the gacha that SetData gave it
  // last. The selection is needed because the list shows several gachas at once.
  const auto draw = [this](DrawBtn pushed) {
    GachaTopUIManager::Instance()->pushedDrawBtn = pushed;
    Gacha::GachaManager::Instance()->SetSelectedGacha(m_Data);
  };
  m_SingleButton->SetButtonOnClick([draw] { draw(DrawBtn::Single); });
  m_MultipleButton->SetButtonOnClick([draw] { draw(DrawBtn::Multiple); });
}

void TicketGachaNode::UpdateItem() {
  // Clears the icon first, so a reused row doesn't show its former ticket while the new picture
  // loads.
  m_TicketGachaImage->SetSprite({});
  Start(ResourceManager::Instance()->SetPicture(m_TicketGachaImage, PictureKind::ItemIcon, m_Data.m_item_id));
  UpdateButton(*m_SingleButton, *m_SingleNumText, false);
  UpdateButton(*m_MultipleButton, *m_MultipleNumText, true);
  m_NameText->SetText(Data::ItemUtil::GetItemName(m_Data.m_item_id));
  m_HaveText->SetText(std::to_string(UserItemManager::Instance()->GetItemNum(m_Data.m_item_id)));
}

void TicketGachaNode::UpdateButton(ButtonExtension& button, Text& caption, bool isMultiple) {
  const Gacha::GachaData::Offer offer = m_Data.OfferOf(isMultiple);
  button.SetActive(m_Data.HasOffer(isMultiple));
  caption.SetText(Fill(offer.IsFree() ? kFreeBtnText : kGachaBtnText, offer.num));
}

TicketGachaObject::TicketGachaObject() = default;

void TicketGachaObject::Init() {
  MakeInvisible();
  // This node only serves as the template; the visible rows are its copies.
  m_TicketGachaNode->SetActive(false);
}

void TicketGachaObject::Setup() {
  // Hides the old rows, so that surplus ones stay hidden: with three rows from before and two
  // tickets now, the third is not turned on again.
  ResetItem();
  size_t shown = 0;
  for (const Gacha::GachaData& gacha : Gacha::GachaDataManager::Instance()->GachaList) {
    if (!gacha.IsTicket() || UserItemManager::Instance()->GetItemNum(gacha.m_item_id) == 0) continue;
    // A row is added only when the existing ones are used up, and its buttons are wired just that
    // once.
    if (shown == m_NodeList.size()) {
      m_NodeList.emplace_back(&AddCopy(*m_TicketGachaNode, *m_Content))->Setup();
    }
    TicketGachaNode& row = *m_NodeList[shown++];
    row.SetActive(true);
    row.SetData(gacha);
    row.UpdateItem();
  }
  m_AlertText->SetActive(shown == 0);
}

Task<> TicketGachaObject::Reflect() {
  Setup();
  co_await FadeIn();
}

void TicketGachaObject::ResetItem() {
  for (const Ref<TicketGachaNode>& row : m_NodeList) row->SetActive(false);
}

}  // namespace Tessmoor::Rix::GachaTop
