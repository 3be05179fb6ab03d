/*
 * Builds a glossary: fetches the terms, makes a node for each and lets a tap unfold or fold its
 * text. The controller waits for the data before the manager fills the menu, and hides the loading
 * screen at the end. Each node keeps its own open state, so several can be open at once.
 */
#include "archive/term/ArchiveTermManager.h"

#include "archive/ArchiveCalls.h"
#include "shell/menus/MenuScreen.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix::Archive::Term {

Task<> ArchiveTermDataManager::GetTermData() {
  auto answer = co_await FetchByGet<std::vector<TermData>>(Url::GetTermUrl);
  if (answer) TermList = std::move(*answer);
}

Task<> ArchiveTermDataManager::UpdateTermNewFlg(int32_t term_id, bool is_new_flg) {
  // The flag travels as a number: OnOpenButton passes false, which is sent as 0.
  return SendRead(Url::ReadTermUrl, TermUpdateNewFlgParam{term_id, is_new_flg ? 1 : 0});
}

// --- list ---

TermNode::TermNode() = default;

void TermNode::Setup() {
  // The state is read at the time of the tap, so this one button both opens and closes, while the
  // one below only closes.
  m_OpenAndCloseButton->SetButtonOnClick([this] { m_OpenFlg ? OnCloseButton() : OnOpenButton(); });
  m_CloseButton->SetButtonOnClick([this] { OnCloseButton(); });
}

void TermNode::UpdateItem() {
  m_TitleText->SetText(m_Data.title);
  m_BodyText->SetText(m_Data.body);
}

void TermNode::OnOpenButton() {
  // Has to come before SetNewIcon(false), because the icon tells whether the term is unread. Later
  // openings find it off and send nothing.
  if (m_NewIcon->IsActiveSelf()) Start(ArchiveTermDataManager::UpdateTermNewFlg(m_Data.mArchiveTermId, false));
  SetOpen(true);
  SetNewIcon(false);
}

// Keeps m_OpenFlg and the three nodes in step. Switching a node elsewhere would make the next tap
// toggle the wrong way.
void TermNode::SetOpen(bool isOpen) {
  m_OpenFlg = isOpen;
  m_TitleSpaceText->SetActive(isOpen);
  m_BodyText->SetActive(isOpen);
  m_FooterSpaceObject->SetActive(isOpen);
}

void TermMenuObject::Setup() {
  for (const TermData& data : ArchiveTermDataManager::Instance()->TermList) AddNode(data);
}

// --- screen ---

void ArchiveTermController::Prepare() { ArchiveTermManager::Instance()->Init(); }

Task<> ArchiveTermController::Setup() {
  // The terms come first, as the manager's Setup below makes its nodes from TermList.
  co_await ArchiveTermDataManager::Instance()->Setup();
  co_await MenuScreen::PreloadBgm();
  ArchiveScreen::ShowHeader(ArchiveTermManager::OnBackButton);
  MenuScreen::PlayBgm();
  co_await ArchiveTermManager::Instance()->Setup();
  co_await LoadingManager::Instance()->HideAsync();
}

ArchiveTermManager::ArchiveTermManager() = default;

void ArchiveTermManager::Init() {
  SceneBaseManager::Init();
  termMenuObject->Init();
}

Task<> ArchiveTermManager::Setup() {
  termMenuObject->Setup();
  ArchiveScreen::SetTitle(RixDef::Common::HeaderTitle::ArchiveTerm);
  co_await NextFrame();
}

}  // namespace Tessmoor::Rix::Archive::Term
