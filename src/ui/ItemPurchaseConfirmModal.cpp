/*
 * Asks whether to spend one or two kinds of items, showing what is needed beside what the player
 * has. Init makes the window that the title, the items and Show rely on, so it comes first.
 * Actions and texts last from one use to the next, which is why a caller begins with
 * ResetButtonAction. Yes runs its action and leaves the dialog open, whereas No and the close
 * event hide it before they run theirs.
 */
#include "ui/ItemPurchaseConfirmModal.h"

#include "app/ModalManager.h"
#include "assets/CommonResourceManager.h"
#include "base/Text.h"
#include "core/definitions/RixDef.h"
#include "core/player/DataManager.h"

namespace Tessmoor::Rix {

using Common::UI::ButtonType;
using UI::ModalObject;

bool ConsumptionItemData::IsDia() const { return RixDef::ItemFunc::IsDiaID(ItemId); }

ConsumptionItem::ConsumptionItem() = default;

void ConsumptionItem::SetData(const ConsumptionItemData& data) {
  m_Need = data.Price;
  m_NeedNum->SetText(std::to_string(m_Need));
  for (Image* icon : {m_NeedIcon.Get(), m_HaveIcon.Get()}) {
    CommonResourceManager::Instance()->SetAmountIcon(icon, data.ItemType, data.ItemId);
  }
  const auto count = [](int id) { return DataManager::Instance()->GetItem(id)->Num(); };
  m_DiaDetailNum->SetActive(data.IsDia());
  if (data.IsDia()) {
    const int paid = count(RixDef::Item::kDiaPayID), free = count(RixDef::Item::kDiaFreeID);
    // Paid and free stones are stored as separate items but are spent as one sum: 100 paid and 50
    // free cover a price of 120.
    m_Have = paid + free;
    m_DiaDetailNum->SetText(Fill("(有償 {0}/無償 {1})", paid, free));
  } else {
    m_Have = count(data.ItemId);
  }
  m_HaveNum->SetText(std::to_string(m_Have));
}

ItemPurchaseConfirmModal::ItemPurchaseConfirmModal() = default;

void ItemPurchaseConfirmModal::Init() {
  m_CautionText->SetActive(false);
  m_CancelButton->Setup(ButtonType::btns_selector_red_m, "いいえ");
  m_CancelButton->button()->SetButtonOnClick([this] { OnCancelButton(); });
  m_OkButton->Setup(ButtonType::btns_selector_blue_m, "はい");
  m_OkButton->button()->SetButtonOnClick([this] { OnOkButton(); });
  for (auto* button : {m_CancelButton.Get(), m_OkButton.Get()}) button->button()->ScaleAnimation = true;
  m_ModalObject = ModalManager::Instance()->CreateCommonModal(NodeName());
  m_ModalObject->Init();
  m_ModalObject->SetWindowSize(ModalObject::SizeType::Small)
      .SetButtons({m_CancelButton, m_OkButton})
      .SetCloseEvent([this] { OnCancelButton(); })
      .SetContents(GetNode());
}

ItemPurchaseConfirmModal& ItemPurchaseConfirmModal::ResetButtonAction() {
  m_OkButtonAction = m_CancelCloseButtonAction = nullptr;
  return *this;
}

ItemPurchaseConfirmModal& ItemPurchaseConfirmModal::SetTitle(const std::string& titleText) {
  if (!titleText.empty()) m_ModalObject->SetDisplayTitle(true, titleText);
  return *this;
}

ItemPurchaseConfirmModal& ItemPurchaseConfirmModal::SetBody(const std::string& bodyText) {
  if (!bodyText.empty()) m_BodyText->SetText(bodyText);
  return *this;
}

ItemPurchaseConfirmModal& ItemPurchaseConfirmModal::SetConsumptionItem(const std::vector<ConsumptionItemData>& rows) {
  // An empty list makes at() throw before anything in the dialog has changed.
  m_ConsumptionItem1->SetData(rows.at(0));
  bool isCovered = m_ConsumptionItem1->IsConsumption(), isDia = rows[0].IsDia();
  if (rows.size() == 2) {
    m_ConsumptionItem2->SetData(rows[1]);
    m_ConsumptionItem2->Show();
    // Each row is checked against its own stock, and one that falls short is enough to block Yes.
    isCovered = isCovered && m_ConsumptionItem2->IsConsumption();
    isDia = isDia || rows[1].IsDia();
  } else {
    m_ConsumptionItem2->Hide();
  }
  m_OkButton->SetInteractable(isCovered);
  // Without enough stones Yes disappears; when only ordinary items fall short it stays visible but
  // cannot be pressed.
  m_OkButton->SetActive(isCovered || !isDia);
  m_CautionText->SetActive(isDia);
  // Set even while hidden; with stones among the costs it tells of the spending or, if any row
  // falls short, of the shortage.
  m_CautionText->SetText(isCovered ? "※神煌石を消費します" : "※所持数が足りません");
  m_ModalObject->SetWindowSize(isDia ? ModalObject::SizeType::Small : ModalObject::SizeType::LightSmall);
  return *this;
}

ItemPurchaseConfirmModal& ItemPurchaseConfirmModal::SetOkButtonAction(Action action) {
  m_OkButtonAction = std::move(action);
  return *this;
}
ItemPurchaseConfirmModal& ItemPurchaseConfirmModal::SetCancelCloseButtonEvent(Action action) {
  m_CancelCloseButtonAction = std::move(action);
  return *this;
}

void ItemPurchaseConfirmModal::Show() {
  // Clears the last answer, so pushedBtn stays None until the player chooses.
  pushedBtn = PushedBtn::None;
  m_ModalObject->Show();
}

void ItemPurchaseConfirmModal::Hide(Action action) {
  // Set on every call, so a Hide without an action also removes the one that an earlier call left.
  m_ModalObject->SetHideEndEvent(std::move(action));
  m_ModalObject->Hide();
}

bool ItemPurchaseConfirmModal::IsShow() const { return m_ModalObject && m_ModalObject->IsShow(); }

void ItemPurchaseConfirmModal::OnOkButton() {
  // A tap while the dialog is not shown neither changes pushedBtn nor runs the action.
  if (!IsShow()) return;
  pushedBtn = PushedBtn::Ok;
  // Drops what an earlier Hide left; the action below may call Hide with an end event of its own.
  m_ModalObject->SetHideEndEvent(nullptr);
  // Runs a copy, because the action may call ResetButtonAction or set a new one, which would
  // replace the function while it runs.
  if (const Action action = m_OkButtonAction) action();
}

void ItemPurchaseConfirmModal::OnCancelButton() {
  if (!IsShow()) return;
  pushedBtn = PushedBtn::Close;
  // Hides before the action runs, so that a Show made by the action is not undone here.
  Hide();
  if (const Action action = m_CancelCloseButtonAction) action();
}

}  // namespace Tessmoor::Rix
