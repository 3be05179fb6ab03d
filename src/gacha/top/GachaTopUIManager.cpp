/*
 * Swaps the panels when another gacha is chosen and asks the player before a draw. Free draws use
 * a modal created in Init, paid ones the purchase dialog that ModalManager provides, and
 * GetConfirmResult turns both into one kind of answer. The states poll that answer and the public
 * press flags instead of being called back.
 */
#include "gacha/top/GachaTopUIManager.h"

#include "app/ModalManager.h"
#include "base/Text.h"
#include "core/definitions/RixDef.h"
#include "core/units/ItemUtil.h"
#include "gacha/top/GachaButtonListObject.h"
#include "gacha/top/GachaTopObject.h"
#include "gacha/top/TicketGachaObject.h"
#include "ui/ItemPurchaseConfirmModal.h"

namespace Tessmoor::Rix::GachaTop {

static ItemPurchaseConfirmModal& PaidDialog() { return *ModalManager::Instance()->ItemPurchaseConfirmModal(); }

GachaTopUIManager::GachaTopUIManager() = default;

void GachaTopUIManager::Init() {
  // Shared by the close button and No, so closing the dialog also yields an answer and DrawConfirm
  // doesn't wait forever.
  const auto cancel = [this] { AnswerFree(ConfirmResult::Cancel); };
  m_FreeConfirmModal = ModalManager::Instance()->CreateSceneModal(NodeName());
  m_FreeConfirmModal->Init();
  // The button events follow the order of NoYes: the first cancels, the second draws.
  m_FreeConfirmModal->SetWindowSize(UI::ModalObject::SizeType::Small)
      .SetDefaultButtons(UI::ModalObject::DefaultButtonsType::NoYes)
      .SetDisplayTitle(true, "無料召喚")
      .SetDisplayCloseBtn(true)
      .SetCloseEvent(cancel)
      .SetButtonEvent({cancel, [this] { AnswerFree(ConfirmResult::Draw); }});
}

void GachaTopUIManager::AnswerFree(ConfirmResult result) {
  m_ConfirmResult = result;
  m_FreeConfirmModal->Hide();
}

StateMachine::SideTask GachaTopUIManager::ReflectDisplay(const Gacha::GachaData& gacha) {
  // Two changes at once would fade the same panels against each other, and the older could finish
  // last with the wrong gacha.
  Stop(m_Change);
  m_Change = Start(ChangeDisplay(gacha));
  return StateMachine::SideTask(m_Change);
}

// Takes its own copy, because the caller's gacha may change while the panels fade.
Task<> GachaTopUIManager::ChangeDisplay(Gacha::GachaData gacha) {
  // Both panels are checked, since the previous gacha may have been of either kind. The old one is
  // gone before the new one is shown.
  if (m_GachaTopObject->IsShow()) co_await m_GachaTopObject->InvisibleAnimation();
  if (m_TicketGachaObject->IsShow()) co_await m_TicketGachaObject->InvisibleAnimation();
  m_GachaButtonListObject->SelectUpdateItem(gacha);
  if (gacha.IsTicket()) {
    m_TicketGachaObject->Show();
    co_await m_TicketGachaObject->Reflect();
  } else {
    m_GachaTopObject->Show();
    co_await m_GachaTopObject->Reflect(gacha);
  }
}

void GachaTopUIManager::ShowDrawConfirm(const Gacha::GachaData& gacha, bool isMultiple) {
  const Gacha::GachaData::Offer offer = gacha.OfferOf(isMultiple);
  // Otherwise the answer to an earlier free dialog would be read at once as the answer to this
  // one.
  m_ConfirmResult = ConfirmResult::None;
  // Tells GetConfirmResult which of the two dialogs to ask.
  m_IsFree = offer.IsFree();
  if (m_IsFree) {
    m_FreeConfirmModal->SetMessageText(true, Fill(RixDef::Gacha::kFreeModalBody, offer.num)).Show();
    return;
  }
  PaidDialog()
      .ResetButtonAction()
      .SetTitle(std::string(RixDef::Gacha::kGachaModalTitle))
      .SetBody(Fill(RixDef::Gacha::kGachaModalBody, offer.num))
      .SetConsumptionItem({{Data::ItemUtil::GetItemType(gacha.m_item_id), gacha.m_item_id, offer.cost}})
      .Show();
}

ConfirmResult GachaTopUIManager::GetConfirmResult() const {
  using PushedBtn = ItemPurchaseConfirmModal::PushedBtn;
  if (m_IsFree) return m_ConfirmResult;
  if (PaidDialog().pushedBtn == PushedBtn::None) return ConfirmResult::None;
  // A press other than Ok counts as a refusal.
  return PaidDialog().pushedBtn == PushedBtn::Ok ? ConfirmResult::Draw : ConfirmResult::Cancel;
}

void GachaTopUIManager::HideItemPurchaseConfirm() {
  if (PaidDialog().IsShow()) PaidDialog().Hide();
}

}  // namespace Tessmoor::Rix::GachaTop
