/*
 * Controls the header that screens share: the player's items, the title image, the back and menu
 * buttons and the home menu. The layout methods set canvas, buttons and title through SetLayout,
 * then show or hide the item part. The back action is stored with the screen on top and not here,
 * so it changes as screens come and go. The menu button can have a hook, which runs to its end
 * before the menu opens.
 */
#include "header/CommonHeaderManager.h"

#include "app/TransitionSceneManager.h"
#include "base/Extensions.h"
#include "core/player/DataManager.h"
#include "header/CommonHeaderObject.h"
#include "header/ImageHeaderObject.h"
#include "header/quest/QuestLandingPageObject.h"
#include "net/AppManager.h"

namespace Tessmoor::Rix {

using ViewType = CommonHeaderObject::ViewType;

CommonHeaderManager::CommonHeaderManager() = default;

void CommonHeaderManager::Init() {
  // Later calls do nothing, so screens can call this repeatedly without setting up the parts
  // again.
  if (m_IsInit) return;
  m_IsInit = true;
  m_CommonHeaderObject->Init();
  m_CommonHomeMenuObject->Init();
  m_QuestLandingPageObject->Init();
  m_Canvas->SetEnabled(false);
  m_MenuButton->SetButtonOnClick([this] { OnMenuPress(); });
  m_CommonHomeMenuObject->Setup();
}

Task<> CommonHeaderManager::Setup() {
  if (m_IsSetuped) co_return;
  // Set before the wait, so a second call in the meantime returns at once, even though the landing
  // page may not be ready yet.
  m_IsSetuped = true;
  co_await m_QuestLandingPageObject->Setup();
}

Task<> CommonHeaderManager::HomeDataSetup(Home::HomeData homeData) {
  co_await m_CommonHomeMenuObject->HomeDataSetup(homeData);
  // The other parts get what the menu holds after its own setup, not the argument. If it holds
  // nothing, they are left as they are.
  const Home::HomeData present = m_CommonHomeMenuObject->homeData();
  if (!present) co_return;
  co_await m_CommonHeaderObject->HomeDataSetup(present);
  co_await m_QuestLandingPageObject->HomeDataSetup(present);
}

void CommonHeaderManager::SetLayout(bool buttons, bool title) {
  m_Canvas->SetEnabled(true);
  m_BackButton->SetActive(buttons);
  m_MenuButton->SetActive(buttons);
  EnableImageHeader(title);
}

void CommonHeaderManager::ShowCommonHeader() {
  SetLayout(true, true);
  m_CommonHeaderObject->Show(ViewType::Default);
}

void CommonHeaderManager::ShowButtonHeader() {
  SetLayout(true, true);
  m_CommonHeaderObject->Hide();
}

void CommonHeaderManager::ShowHomeHeader() {
  SetLayout(false, false);
  m_CommonHeaderObject->Show(ViewType::Home);
}

void CommonHeaderManager::ShowImageHeaderOnly() {
  SetLayout(false, true);
  m_CommonHeaderObject->Hide();
  HideHomeMenu(true);
}

void CommonHeaderManager::Hide() {
  m_Canvas->SetEnabled(false);
  m_CommonHeaderObject->Hide();
  HideHomeMenu(true);
}

void CommonHeaderManager::EnableImageHeader(bool enable) {
  if (enable) {
    m_ImageHeaderObject->Show();
  } else {
    m_ImageHeaderObject->Hide();
  }
}

void CommonHeaderManager::SetImageHeaderTitle(const std::string& text) { m_ImageHeaderObject->SetTitleText(text); }
void CommonHeaderManager::SetImageHeaderTitle(RixDef::Common::HeaderTitle title) {
  SetImageHeaderTitle(std::string(RixDef::Common::GetHeaderTitle(title)));
}

// Lasts until the next layout, as SetLayout decides on this button again.
void CommonHeaderManager::HideMenuButton() { m_MenuButton->SetActive(false); }

void CommonHeaderManager::SetInteractableBtn(bool interactable) {
  m_MenuButton->SetInteractable(interactable);
  m_BackButton->SetInteractable(interactable);
}

void CommonHeaderManager::SetCameraDepth(float depth) { m_Camera->depth = depth; }

void CommonHeaderManager::SetBackBtnEvent(std::function<void()> action) {
  const TransitionScene::Ptr screen = TransitionSceneManager::Instance()->Top();
  // With no screen on top the action is dropped, though the button is wired all the same.
  if (screen) screen->m_BackButtonEvent = std::move(action);
  // Wired to the lookup and not to the action itself, so a press runs what the screen on top at
  // that moment has stored.
  m_BackButton->SetButtonOnClick([this] { OnBackPress(); });
}

std::function<void()> CommonHeaderManager::GetBackBtnEvent() const {
  const TransitionScene::Ptr screen = TransitionSceneManager::Instance()->Top();
  return screen ? screen->m_BackButtonEvent : nullptr;
}

void CommonHeaderManager::OnBackPress() {
  // A copy: the action may store the next one.
  if (const auto present = GetBackBtnEvent()) present();
}

void CommonHeaderManager::BackBtnRemoveAllListeners() { m_BackButton->Clear(); }

bool CommonHeaderManager::IsBackButtonActive() const { return m_BackButton->IsActive() && m_Canvas->IsEnabled(); }

void CommonHeaderManager::ExecBackButton() {
  if (!IsBackButtonActive() || !m_BackButton->IsInteractable()) return;
  // Tests what a touch at the button's centre would hit. If something else lies in front, such as
  // a dialog, the press is ignored, just as a finger couldn't reach the button.
  const Node* front = TouchAt(PixelsOf(m_BackButton->GetNode()).Center());
  if (front && front->IsBelow(m_BackButton->GetNode())) OnBackPress();
}

void CommonHeaderManager::SetMenuBtnEvent(Task<> task) {
  // An empty task removes the hook and stops a run still under way. Setting another hook leaves
  // the running one alone.
  if (!task) Stop(std::exchange(m_MenuTask, {}));
  m_MenuButtonEvent = std::move(task);
}

void CommonHeaderManager::OnMenuPress() {
  // While a hook still asks the player something, another press doesn't run it a second time.
  if (m_MenuTask.IsRunning() && m_RunningHook == m_MenuButtonEvent.Promise()) return;
  // The promise identifies the hook: the same one isn't started twice while it runs, but a
  // different one set meanwhile may start.
  m_RunningHook = m_MenuButtonEvent.Promise();
  m_MenuTask = Start(OnMenuButton(m_MenuButtonEvent));
}

Task<> CommonHeaderManager::OnMenuButton(Task<> hook) {
  // The menu waits for the hook to end, so a hook that asks the player something holds it back
  // until then.
  co_await hook;
  ShowHomeMenu(false);
}

bool CommonHeaderManager::IsShowQuestLanding() const { return m_QuestLandingPageObject->IsShow(); }

void CommonHeaderManager::HideQuestLanding() { m_QuestLandingPageObject->Hide(false); }

Task<> CommonHeaderManager::ExecBackSceneEvent() {
  if (backSceneList.empty()) {
    OnHomeButton();
  } else {
    // Takes the last entry off the list and waits for it to end, so repeated calls go back step by
    // step until the list is empty and home is next.
    co_await Ended(Start(ListExtensions::LastPop(backSceneList)));
  }
}

void CommonHeaderManager::OnHomeButton() {
  // The stored steps back are dropped first, so that they can't lead from home to an older screen.
  ClearBackSceneEvent();
  Start(TransitionSceneManager::Instance()->Transition(TransitionScene::Create("Home")));
}

void CommonHeaderManager::UpdateItem() {
  m_CommonHeaderObject->UpdateItem();
  m_CommonHomeMenuObject->UpdateItem();
}

void CommonHeaderManager::ChangeHavePointAnimation(float animationTime) {
  m_CommonHeaderObject->ChangeHavePointAnimation(animationTime);
  // The menu has no animation for this and takes the new numbers at once.
  m_CommonHomeMenuObject->UpdateItem();
}

Task<> CommonHeaderManager::Reload() {
  co_await AppManager::GetData::WWW();
  // Without member data after the request, the numbers on display are left as they are.
  if (AppManager::Instance()->IsNullTMember()) co_return;
  co_await DataManager::Instance()->GetCommonData();
  UpdateItem();
}

}  // namespace Tessmoor::Rix
