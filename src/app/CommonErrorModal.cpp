/*
 * Shows errors in a single dialog and carries out the player's choice: retry, close, go to the
 * store or move to another scene. Setup resets texts and buttons, the chained setters fill them,
 * and Show fades in the backdrop. Failed requests are held in m_Connections until ReleaseAll lets
 * their callers go on or Retry sends them again. A move to another scene goes through
 * ErrorTransition and Move, with sending blocked meanwhile; m_IsMoving and m_Left tell whether the
 * old scene still stands, and m_Shows tells whether a new error has come up since.
 */
#include "app/CommonErrorModal.h"

#include "app/BaseController.h"
#include "app/HasScreen.h"
#include "app/TouchManager.h"
#include "app/TransitionSceneManager.h"
#include "core/definitions/RixDef.h"
#include "engine/platform/Device.h"
#include "engine/ui/UiTweens.h"
#include "media/LoadingManager.h"
#include "net/HttpManager.h"
#include "net/Url.h"

namespace Tessmoor::Rix {

using Common::UI::ButtonType;
using Common::UI::CommonButton;
namespace Pattern = RixDef::ErrorModal;

static constexpr double kFadeDuration = 0.18;

CommonErrorModal::CommonErrorModal() = default;

void CommonErrorModal::Init() {
  if (m_ModalObject) return;
  m_Overlay->SetEnabled(false);
  m_ModalObject = &UI::ModalObject::Create(&GetNode(), "NewErrorModal");
  m_ModalObject->Init();
  std::vector<CommonButton*> buttons;
  const auto add = [&](Ref<CommonButton>& button, ButtonType type, const char* label, std::function<void()> action) {
    button = &CommonButton::Create(&GetNode());
    button->Setup(type, label);
    button->button()->SetButtonOnClick(std::move(action));
    buttons.push_back(button.Get());
  };
  add(m_ToTitleButton, ButtonType::btns_selector_eg_m, "タイトルへ", [this] { ErrorTransition("Title"); });
  add(m_RetryButton, ButtonType::btns_selector_blue_m, "リトライ", [this] { Retry(); });
  // The dialog stays: the game below it can't go on until it is updated.
  add(m_StoreButton, ButtonType::btns_selector_eg_m, "ストアへ", [this] { OpenStore(); });
  add(m_CloseButton, ButtonType::btns_selector_eg_m, "閉じる", [this] {
    ReleaseAll();
    Hide();
  });
  // No action yet: ViewButton sets it, as the target scene differs from error to error.
  add(m_ReturnButton, ButtonType::btns_selector_eg_m, "戻る", nullptr);
  m_ModalObject->SetWindowSize(UI::ModalObject::SizeType::DoubleSmall).SetDisplayCloseBtn(false).SetButtons(buttons);
}

void CommonErrorModal::Tell(const std::string& text, const std::string& title) {
  CommonErrorModal& modal = *LoadingManager::Instance()->GetErrorModal();
  modal.Setup().SetTitle(title).SetText(text).ViewButton(Pattern::kButtonPatternTitle, "").Show(nullptr, 1);
}

void CommonErrorModal::TellConnectionLost(const std::string& code) {
  Tell("サーバーとの通信が切れました。\n通信環境が良い状態でプレイしてください。\n\n<size=14>[" + code + "]</size>",
       "エラー");
}

void CommonErrorModal::ShowUnexpectedError() {
  LoadingManager* overlay = LoadingManager::Instance();
  if (!overlay) throw std::runtime_error("there is no loading overlay for the error dialog");
  // While the old scene is being left, its late errors must not bring the dialog back.
  if (overlay->GetErrorModal()->IsLeaving()) return;
  Tell("予期せぬエラーが発生しました\n一度タイトルに戻ってやり直してください");
  overlay->Start(overlay->HideAsync());
}

CommonErrorModal& CommonErrorModal::Setup() {
  Init();
  // An error before this one may still wait for the player.
  if (!IsShow() && !m_IsRetrying) ReleaseAll();
  // Texts and buttons start empty for each error, so nothing of the last one shows through. Init
  // must have run, as both live in the objects it creates.
  SetTitle("").SetText("");
  for (const auto& button : {m_ToTitleButton, m_RetryButton, m_StoreButton, m_CloseButton, m_ReturnButton}) {
    SetActive(button, false);
  }
  return *this;
}

CommonErrorModal& CommonErrorModal::SetConnection(std::shared_ptr<Connection> con) {
  // Null and a connection that is held already are ignored, so a retry sends each request once.
  if (con && std::ranges::find(m_Connections, con) == m_Connections.end()) m_Connections.push_back(std::move(con));
  return *this;
}

CommonErrorModal& CommonErrorModal::ViewButton(int buttonPattern, const std::string& transitionTarget) {
  buttonPattern &= 2 * Pattern::kButtonPatternTransition - 1;  // higher bits are no buttons
  // A pattern without a known bit would leave the player with no button to press, so the title
  // button stands in.
  if (buttonPattern == 0) buttonPattern = Pattern::kButtonPatternTitle;
  if (buttonPattern & Pattern::kButtonPatternTitle) TitleButtonSetActive(true);
  if (buttonPattern & Pattern::kButtonPatternRetry) RetryButtonSetActive(true);
  if (buttonPattern & Pattern::kButtonPatternStore) StoreButtonSetActive(true);
  if (buttonPattern & Pattern::kButtonPatternClose) CloseButtonSetActive(true);
  if (buttonPattern & Pattern::kButtonPatternTransition) {
    ReturnButtonSetActive(true);
    // Replaces the action of the error before, so the button leads to the target of the latest
    // call.
    m_ReturnButton->button()->SetButtonOnClick([this, transitionTarget] { ErrorTransition(transitionTarget); });
  }
  return *this;
}

CommonErrorModal& CommonErrorModal::SetActive(const Ref<CommonButton>& button, bool active) {
  button->SetActive(active);
  // The small window holds two buttons.
  constexpr float kButtonWidth = 172, kEdges = 16;
  int count = 0;
  for (const auto& b : {m_ToTitleButton, m_RetryButton, m_StoreButton, m_CloseButton, m_ReturnButton}) {
    count += b->GetNode().IsActiveSelf();
  }
  const Vec2 least = UI::ModalObject::DoubleSmallSize;
  // Two buttons need 2 * 172 + 16 = 360, three need 532. The width never falls below that of the
  // small window.
  m_ModalObject->SetWindowSize(std::max(least.x, static_cast<float>(count) * kButtonWidth + kEdges), least.y);
  return *this;
}

CommonErrorModal& CommonErrorModal::SetReturnButtonText(const std::string& label) {
  m_ReturnButton->SetText(label);
  return *this;
}
CommonErrorModal& CommonErrorModal::SetTitle(const std::string& titleText) {
  m_ModalObject->SetDisplayTitle(!titleText.empty(), titleText);
  return *this;
}
CommonErrorModal& CommonErrorModal::SetText(const std::string& message) {
  m_ModalObject->SetMessageText(true, message, 0.6f);
  return *this;
}
CommonErrorModal& CommonErrorModal::RetryButtonSetListener(std::function<void()> action) {
  // Actions add up rather than replace each other. Retry runs each of them once; ReleaseAll drops
  // them.
  m_RetryActions.push_back(std::move(action));
  return *this;
}

void CommonErrorModal::FadeBackdrop(float alpha, double seconds, std::function<void()> atEnd) {
  // The running fades go first, so that an old and a new one don't pull at the same backdrop.
  m_Fade.Kill(), m_NightFade.Kill();
  // The night layer is either on or off: an alpha of 1 brings it in fully, anything below takes it
  // to 0.
  m_NightFade = FadeTo(*m_Night, alpha < 1 ? 0 : 1, seconds).SetRealTime();
  m_Fade = FadeTo(*m_Overlay, alpha, seconds).SetRealTime().OnComplete([atEnd = std::move(atEnd)] {
    if (atEnd) atEnd();
  });
}

void CommonErrorModal::Show(std::function<void()> callback, float alpha) {
  // Requests that fail while the scene is being left get no dialog, so their callers are released
  // here instead of waiting for a choice that can't come.
  if (IsLeaving()) ReleaseAll();
  if (IsShow() || IsLeaving()) {
    if (callback) callback();
    return;
  }
  // Counts only real showings, not the early return above; AfterTransition compares it to notice a
  // new error.
  ++m_Shows;
  m_IsRetrying = false;  // what was to be sent again stays with the new error
  if (TouchManager* touch = TouchManager::Instance()) touch->SetTouchEnable(true);
  m_ModalObject->Show();
  m_Overlay->SetColor(Color::Black().WithAlpha(0));
  m_Overlay->SetEnabled(true);
  FadeBackdrop(alpha, kFadeDuration, std::move(callback));
}

void CommonErrorModal::Hide(std::function<void()> callback) {
  m_ModalObject->Hide();
  // The window is told to hide at once, but the callback waits for the backdrop's fade of 0.18
  // seconds.
  FadeBackdrop(0, kFadeDuration, [this, callback = std::move(callback)] {
    m_Overlay->SetEnabled(false);
    if (callback) callback();
  });
}

void CommonErrorModal::ReleaseAll() {
  m_RetryActions.clear();
  // The member is emptied before the loop, so a connection that is added again while the callers
  // go on lands in a fresh list and doesn't disturb the iteration.
  for (const auto& con : std::exchange(m_Connections, {})) con->SetWaitConnection(false);
}

void CommonErrorModal::Retry() {
  // Further taps during the fade are ignored, otherwise the requests could be sent twice.
  if (std::exchange(m_IsRetrying, true)) return;
  // Only when the dialog is gone: a request that fails at once finds it ready to be shown again.
  Hide([this] {
    m_IsRetrying = false;
    // Both lists are taken out of the members before their entries run. An entry that fails at
    // once may call Setup, which clears the members, and the rest still gets its turn.
    const auto actions = std::exchange(m_RetryActions, {});
    for (const auto& con : std::exchange(m_Connections, {})) Start(SendAgain(con));
    for (const auto& action : actions) action();
  });
}

Task<> CommonErrorModal::SendAgain(std::shared_ptr<Connection> con) {
  // However the sending ends, its first caller goes on, unless the dialog holds the request again.
  bool isHeld = false;
  // Runs on every way out, also when Send throws, so the first caller can't be left waiting.
  const Guard release([&] {
    if (!isHeld) con->SetWaitConnection(false);
  });
  con->ResetRetryCnt();
  co_await Send(con);
  // It never left, as when the login before it has failed: the retry button is for this request still.
  isHeld = con->WaitConnection() && IsShow() && !IsLeaving();
  // The failed sending may have attached the request already; SetConnection then leaves the list
  // as it is.
  if (isHeld) SetConnection(con);
}

Task<> CommonErrorModal::Send(std::shared_ptr<Connection> con) { return HttpManager::Instance()->WWW(std::move(con)); }

void CommonErrorModal::OpenStore() { Device::OpenAddress(std::string(Data::Url::Store::RedirectUrl)); }

// To another scene.

void CommonErrorModal::ErrorTransition(const std::string& scene) {
  // A second tap while the move is under way must not start another one.
  if (m_IsMoving) return;
  ReleaseAll();
  // The target comes from the server.
  Start(Move(HasScreen(scene) ? scene : "Title"));
}

Task<> CommonErrorModal::Move(std::string scene) {
  LoadingManager::Instance()->SetFadeAlpha(1);
  // Blocks new requests until AfterTransition, or the guard below if the move ends before that.
  HttpManager::Instance()->DisableSend(true);
  m_IsMoving = true;
  const auto& roots = Scenes::Active().Roots();
  // The first root stands for the old scene. Once it is destroyed the Ref is empty and IsLeaving
  // turns false, even though m_IsMoving is still set.
  m_Left = roots.empty() ? nullptr : roots.front();
  const Guard allow([this] {
    m_IsMoving = false;
    if (HttpManager* http = HttpManager::Instance()) http->DisableSend(false);
  });
  auto request = TransitionScene::Create(scene);
  request->BeforeTransitionEvent = BeforeTransition();
  // Takes the count as it is now, before the new scene can show an error.
  request->AfterTransitionEvent = AfterTransition(m_Shows);
  co_await TransitionSceneManager::Instance()->Transition(request);
  // An old root that still exists after the transition means that the scene was not replaced.
  if (!IsLeaving()) co_return;
  m_IsMoving = false;  // the move has failed: the choice is open again
  // Works only after m_IsMoving is cleared, because ShowUnexpectedError returns early while
  // IsLeaving holds.
  BaseController::ShowFailure();
}

Task<> CommonErrorModal::BeforeTransition() {
  // Touch stays off until the fade in AfterTransition ends, or until Show turns it on for a new
  // error.
  TouchManager::Instance()->SetTouchEnable(false);
  m_ModalObject->Hide();
  co_await NextFrame();
}

Task<> CommonErrorModal::AfterTransition(int shows) {
  HttpManager::Instance()->DisableSend(false);
  if (m_Shows != shows) co_return;  // the new scene has an error of its own
  FadeBackdrop(0, 0.1, [this] {
    m_Overlay->SetEnabled(false);
    TouchManager::Instance()->SetTouchEnable(true);
  });
  co_await NextFrame();
  // Checked once more, since an error may have been shown during the frame just waited for.
  if (IsShow() && m_Shows == shows) m_ModalObject->Hide();
}

}  // namespace Tessmoor::Rix
