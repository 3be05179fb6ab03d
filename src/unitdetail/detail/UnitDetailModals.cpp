/*
 * Holds two dialogs of the unit's screen, one about arms that another unit wears and one about
 * evolution. Init hands each node to MakeDialog, which puts a modal window round it, so it has to
 * run before a dialog is filled or shown. The caller gives the action for OK, and the OK handlers
 * only run it: they don't hide the dialog. The evolution dialog also moves the screen's state when
 * it is closed or left for a quest.
 */
#include "unitdetail/detail/UnitDetailModals.h"

#include "app/ModalManager.h"
#include "app/ModalObject.h"
#include "app/TransitionSceneManager.h"
#include "core/player/DataManager.h"
#include "core/player/PlayerUnit.h"
#include "quest/QuestStageUtility.h"
#include "ui/CommonSelectable.h"
#include "ui/ItemPurchaseConfirmModal.h"
#include "unitdetail/detail/UnitDetailManager.h"

namespace Tessmoor::Rix::UnitDetail {

using Size = UI::ModalObject::SizeType;
using State = UnitDetailManager::State;

static UI::ModalObject* MakeDialog(Node& contents, Size size, const std::vector<Common::UI::CommonButton*>& buttons) {
  UI::ModalObject* dialog = ModalManager::Instance()->CreateSceneModal(contents.Name());
  dialog->Init();
  dialog->SetWindowSize(size).SetButtons(buttons).SetContents(contents);
  return dialog;
}

// --- arms that another unit wears -----------------------------------------------------------------------------------

OtherUnitEquipedConfModal::OtherUnitEquipedConfModal() = default;

void OtherUnitEquipedConfModal::Init() {
  m_ModalObject = MakeDialog(GetNode(), Size::MediumSmall, {m_CancelButton, m_OkButton});
  m_ModalObject->SetDisplayTitle(true, kWindowTitle);
  m_OkButton->button()->SetButtonOnClick([this] { OnOkButton(); });
  // Only a default: a later call replaces it for the cancel button and the close event together.
  SetCancelAndCloseButtonEvent([this] { OnCloseButton(); });
}

OtherUnitEquipedConfModal& OtherUnitEquipedConfModal::Setup(const std::string& equipedCharaName,
                                                            const std::string& armsName) {
  m_EquipedConfText->SetText(Fill(kEquipedConfMessage, equipedCharaName, armsName));
  return *this;
}

OtherUnitEquipedConfModal& OtherUnitEquipedConfModal::SetOkButtonAction(Action action) {
  m_OkButtonAction = std::move(action);
  return *this;
}

OtherUnitEquipedConfModal& OtherUnitEquipedConfModal::SetCancelAndCloseButtonEvent(Action action) {
  // Copied here and moved into the button below; in the other order the close event would get an
  // action already moved away.
  m_ModalObject->SetCloseEvent(action);
  m_CancelButton->button()->SetButtonOnClick(std::move(action));
  return *this;
}

OtherUnitEquipedConfModal& OtherUnitEquipedConfModal::Show() {
  m_ModalObject->Show();
  return *this;
}

OtherUnitEquipedConfModal& OtherUnitEquipedConfModal::Hide(Action hideEndEvent) {
  // Handed over at every hide, so that a call without an event doesn't keep the one from an
  // earlier hide.
  m_ModalObject->SetHideEndEvent(std::move(hideEndEvent));
  m_ModalObject->Hide();
  return *this;
}

bool OtherUnitEquipedConfModal::IsShow() const { return m_ModalObject->IsShow(); }

void OtherUnitEquipedConfModal::OnOkButton() {
  // Runs a copy, since the action may set a new OK action and so destroy the one that is running.
  // With none set, the tap does nothing.
  if (const Action action = m_OkButtonAction) action();
}

// --- evolution ------------------------------------------------------------------------------------------------------

using EvolveModal = UnitEvolutionItemPurchaseConfirmModal;

EvolveModal::UnitEvolutionItemPurchaseConfirmModal() = default;

void EvolveModal::Init() {
  m_ModalObject = MakeDialog(GetNode(), Size::Small, {m_CancelButton, m_OkButton, m_QuestButton});
  m_ModalObject->SetCloseEvent([this] { OnCloseButton(); });
  m_CancelButton->button()->SetButtonOnClick([this] { OnCloseButton(); });
  m_OkButton->button()->SetButtonOnClick([this] { OnOkButton(); });
  m_QuestButton->button()->SetButtonOnClick([this] { OnQuestButton(); });
}

void EvolveModal::Setup(const std::string& tUnitId) {
  using namespace RixDef::Item;
  m_TUnitId = tUnitId;
  const auto unit = DataManager::Instance()->GetPlayerUnit(tUnitId);
  const Data::EvolutionData cost = unit->GetEvolutionData();
  SetTitle("進化確認");
  SetConsumptionItem({kTypeGil, kGilID, cost.useGil}, {kTypeSoul, unit->master.mChara->m_item_id, cost.usePiece});

  // Missing pieces are named first, even when gil is short too. With 30 pieces of 50 the first
  // text shows; the gil text is for a unit that has the pieces and still can't evolve.
  const bool lacksPieces = cost.havePiece < cost.usePiece;
  SetBody(lacksPieces           ? "進化に必要な欠片が不足しています"
          : unit->IsEvolution() ? "キャラクターを進化しますか？"
                                : "進化に必要なギルが不足しています");
  // A player who is about to set out isn't led away.
  const bool offersQuest = lacksPieces && !TransitionSceneManager::Instance()->IsStackSceneName("QuestReady");
  // Either the quest button shows alone or the other two do. With QuestReady in the stack, a
  // player short of pieces gets those two.
  m_CancelButton->SetActive(!offersQuest);
  m_OkButton->SetActive(!offersQuest);
  m_QuestButton->SetActive(offersQuest);
}

EvolveModal& EvolveModal::SetTitle(const std::string& text) {
  if (!text.empty()) m_ModalObject->SetDisplayTitle(true, text);
  return *this;
}

EvolveModal& EvolveModal::SetBody(const std::string& text) {
  if (!text.empty()) m_BodyText->SetText(text);
  return *this;
}

EvolveModal& EvolveModal::SetConsumptionItem(const ConsumptionItemData& gil, const ConsumptionItemData& pieces) {
  m_ConsumptionItem1->SetData(gil);
  m_ConsumptionItem2->SetData(pieces);
  // Both costs have to be met; one that can't be paid is enough to lock OK.
  m_OkButton->SetInteractable(m_ConsumptionItem1->IsConsumption() && m_ConsumptionItem2->IsConsumption());
  return *this;
}

EvolveModal& EvolveModal::SetOkButtonAction(Action action) {
  m_OkButtonAction = std::move(action);
  return *this;
}

void EvolveModal::Show() {
  // The last answer outlives the hide, so a new question has to clear it.
  pushedBtn = PushedBtn::None;
  m_ModalObject->Show();
}

void EvolveModal::Hide(Action hideEndEvent) {
  m_ModalObject->SetHideEndEvent(std::move(hideEndEvent));
  m_ModalObject->Hide();
}

bool EvolveModal::IsShow() const { return m_ModalObject->IsShow(); }

void EvolveModal::OnOkButton() {
  // OK leaves the screen's state alone, so a tap that comes late is stopped by this check instead.
  if (!IsShow()) return;
  pushedBtn = PushedBtn::Ok;
  if (const Action action = m_OkButtonAction) action();
}

void EvolveModal::OnCloseButton() {
  // The change of state is also the lock: a second tap, or one after another step has begun, finds
  // a different state and does nothing.
  if (!UnitDetailManager::Instance()->Advance(State::DisplayEvolveModal, State::DisplayDetail)) return;
  pushedBtn = PushedBtn::Close;
  Hide();
}

void EvolveModal::OnQuestButton() {
  // On this way out pushedBtn stays as it was, since it has no value for the quest button.
  if (!UnitDetailManager::Instance()->Advance(State::DisplayEvolveModal, State::AddSceneCharaQuest)) return;
  Hide();
  Quest::QuestStageUtility::GotoSceneQuestCharaStage(DataManager::Instance()->GetPlayerUnit(m_TUnitId)->mCharaId);
}

}  // namespace Tessmoor::Rix::UnitDetail
