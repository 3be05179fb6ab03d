/*
 * Pages through the parties and switches between turning pages and exchanging slots. `Init` wires
 * the controls and `Setup` loads the parties, each only once; `SetupParty` then fills the single
 * page node for the current number. A change of mode runs through `SetMode`, and `m_AnimationFlg`
 * blocks another until the scaling has ended. Button and header events are swapped along with the
 * mode, so they fit what is shown.
 */
#include "party/PartySlider.h"

#include "app/BaseController.h"
#include "app/ModalManager.h"
#include "engine/Preferences.h"
#include "engine/ui/UiTweens.h"
#include "header/CommonHeaderManager.h"
#include "party/PartyEditDataManager.h"
#include "party/PartyNode.h"

namespace Tessmoor::Rix::Party {

using Rix::UI::ModalObject;

PartySlider::PartySlider() = default;

void PartySlider::Init(bool isUseSuppoterBtn) {
  // Sets the flag and returns its old value in one step, so a second call ends here and doesn't
  // create another dialog.
  if (std::exchange(m_InitFlg, true)) return;
  BaseSliderObject::Init();
  // Overlay and buttons lie next to the slider, so they are looked up from its parent.
  const Node& panel = *GetNode().Parent();
  m_OverlayImage = panel.Find<Image>("OverlayImage");
  m_CanvasGroup = panel.Find<CanvasGroup>("OverlayImage");
  m_AutoButton = panel.Find<Common::UI::CommonButton>("AutoButton");
  m_ExchangeButton = panel.Find<Common::UI::CommonButton>("ExchangeButton");
  m_AutoButton->Setup("おまかせ", 0, 20);
  m_AutoButton->button()->SetButtonOnClick([this] { OnAutoButton(); });
  m_PartyNode->Init(isUseSuppoterBtn);
  m_ModalObject = ModalManager::Instance()->CreateSceneModal(NodeName() + "Warning");
  m_ModalObject->Init();
}

Task<> PartySlider::Setup(Kind kind, JoinSuppoter joinSuppoter) {
  // A later call returns at once, even with another kind or supporter setting.
  if (std::exchange(m_SetupFlg, true)) co_return;
  m_PartyKind = kind;
  m_JoinSuppoter = joinSuppoter;
  Need(co_await DataManager::Instance()->GetCommonData());
  PartyEditDataManager::Instance()->Init();  // only now the parties are there for sure
  currentMax = PartyEditDataManager::Instance()->GetPartyDataCount(kind);
  SetupSlider({m_PartyNode->GetSlideNode(), m_PartyNode->GetCanvasGroup(), &*m_LeftArrow, &*m_RightArrow});
  co_await SetupParty();
  SetBurette();
  ModeDefault();
}

Task<> PartySlider::SetupParty() {
  PartyEditDataManager& edit = *PartyEditDataManager::Instance();
  const bool isWar = m_PartyKind == Kind::War;
  // The remembered page may no longer exist: with 5 parties, 7 becomes 5 and 0 becomes 1. The
  // inner maximum keeps the upper bound from falling below 1, which `std::clamp` doesn't allow.
  currentNo = isWar ? 1 : std::clamp(Preferences::GetInt(kPageKey), 1, std::max(currentMax, 1));
  edit.SetSelectPartyKind(m_PartyKind);
  edit.SetSelectPartyNo(currentNo);
  // Must follow `SetSelectPartyNo`, as the lookup uses that number. An existing entry is kept, so
  // a supporter is still there when the player pages back.
  if (m_JoinSuppoter == JoinSuppoter::On && !edit.GetSelectPartySupporterData()) edit.SetSelectSupporter();
  m_PartyNode->DataSetup(edit.GetPartyData(m_PartyKind, currentNo));
  co_await m_PartyNode->UpdateItem();
}

Task<> PartySlider::ReflectSelectUnit() { return m_PartyNode->ReflectSelectUnit(); }

void PartySlider::SetExchangeButton(const std::string& caption, void (PartySlider::*action)()) {
  m_ExchangeButton->Setup(caption, 0, 20);
  m_ExchangeButton->button()->SetButtonOnClick([this, action] { (this->*action)(); });
}

// The resting state: reached at the end of `Setup` and when the scaling back in `SlideMode` is
// done. Only here can pages be turned again.
void PartySlider::ModeDefault() {
  m_Mode = Mode::PartyList;
  m_OverlayImage->SetEnabled(false);
  SetExchangeButton("並び替え", &PartySlider::ExchangeMode);
  m_AnimationFlg = false;
  SetSlideFlg(true);
}

void PartySlider::SetMode(Mode mode) {
  m_Mode = mode;
  const bool isExchange = mode == Mode::Exchange;
  // Either event may be unset, and calling an empty `std::function` would throw.
  if (const auto& tell = isExchange ? m_OnExchangeModeEvent : m_OnSlideModeEvent) tell();
  m_PartyNode->SetSupportButtonInteractable(!isExchange);
  m_AutoButton->SetInteractable(!isExchange);
  m_PartsCanvasGroup->blocksTaps = !isExchange;  // what fades out takes none
  // Cleared by the callers when their scaling ends, not by the fades below.
  m_AnimationFlg = true;
  FadeTo(*m_CanvasGroup, isExchange ? 1 : 0, kFadeTime).SetEase(Ease::Linear);
  FadeTo(*m_PartsCanvasGroup, isExchange ? 0 : 1, kFadeTime).SetEase(Ease::Linear);
}

void PartySlider::ExchangeMode() {
  SetSlideFlg(false);
  if (m_AnimationFlg) return;
  m_OverlayImage->SetEnabled(true);
  m_CanvasGroup->alpha = 0;
  m_RectTransform->SetScale(1);
  SetMode(Mode::Exchange);
  // The button gets its new caption and action only when the page has grown. Presses before that
  // still reach `ExchangeMode` and end at the flag.
  ScaleTo(m_RectTransform, kExchangeScale, kFadeTime).SetEase(Ease::Linear).OnComplete([this] {
    SetExchangeButton("完了", &PartySlider::SlideMode);
    m_AnimationFlg = false;
  });
  CommonHeaderManager& header = *CommonHeaderManager::Instance();
  // Read before it is replaced. During an exchange, back ends the exchange instead of leaving the
  // screen, and `SlideMode` restores the old event.
  m_PreBackBtnEvent = header.GetBackBtnEvent();
  header.SetBackBtnEvent([this] { SlideMode(); });
}

void PartySlider::SlideMode() {
  if (m_AnimationFlg) return;
  SetMode(Mode::PartyList);
  // A slot that is still lifted is put down, so no half-made exchange is carried into paging.
  m_PartyNode->CancelPickUp(true);
  ScaleTo(m_RectTransform, 1, kFadeTime).SetRealTime().OnComplete([this] { ModeDefault(); });
  // Taking the event out leaves null behind, so it is put back only once.
  if (auto before = std::exchange(m_PreBackBtnEvent, nullptr)) {
    CommonHeaderManager::Instance()->SetBackBtnEvent(std::move(before));
  }
}

void PartySlider::OnAutoButton() {
  const auto close = [this] { m_ModalObject->Hide(); };
  // One dialog serves both cases, so each branch sets title, text and buttons anew.
  m_ModalObject->SetWindowSize(ModalObject::SizeType::Small).SetCloseEvent(close).SetDisplayCloseBtn(true);
  if (m_Mode == Mode::Exchange) {
    m_ModalObject->SetDisplayTitle(true, "エラー")
        .SetMessageText(true, "入れ替え中はおまかせ編成ができません", 0.7f)
        .SetDefaultButtons(ModalObject::DefaultButtonsType::OK)
        .SetButtonEvent({close});
  } else {
    m_ModalObject->SetDisplayTitle(true, "おまかせ編成")
        .SetMessageText(true, "パーティをおまかせ編成しますか？", 0.7f)
        .SetDefaultButtons(ModalObject::DefaultButtonsType::CancelOK)
        .SetButtonEvent({close, [this, close] {
                           // The supporter goes first, so that the redraw in `AutoParty` shows the
                           // player's own units in every slot.
                           PartyEditDataManager::Instance()->ResetSelectSupporter();
                           // Started on the page and not awaited, so the dialog closes at once.
                           m_PartyNode->Start(m_PartyNode->AutoParty());
                           close();
                         }});
  }
  m_ModalObject->Show();
}

int PartySlider::GetMainUnitCount() const { return m_PartyNode->GetMainUnitCount(); }
int PartySlider::GetPartyNo() const { return m_PartyNode->GetPartyNo(); }
void PartySlider::DisplayExchange(const std::string& key) { m_PartyNode->UpdateExchageItem(key); }

}  // namespace Tessmoor::Rix::Party
