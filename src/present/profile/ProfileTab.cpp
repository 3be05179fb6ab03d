/*
 * Fills the profile and record pages and lets the player edit their own name and comment.
 * UpdateItem copies ProfileData into m_Data and the fields; the end of an edit is compared with
 * that copy, sent through SetPlayer if it differs, and followed by another UpdateItem. That last
 * step shows the new text after a success and brings back the old one after a failure. Init must
 * precede any message, since it creates the modal.
 */
#include "present/profile/ProfileTab.h"

#include "app/ModalManager.h"
#include "engine/Resources.h"
#include "engine/platform/Device.h"
#include "net/WebRequestExtensions.h"

namespace Tessmoor::Rix::Profile {

using UI::ModalObject;

ProfileTab::ProfileTab() = default;

void ProfileTab::Init() {
  ShowCommentInput(false);
  m_TextModalObject = ModalManager::Instance()->CreateSceneModal(NodeName());
  m_TextModalObject->Init();
}

Task<> ProfileTab::Setup() {
  // An edit also ends when the screen goes away under it, or by the back key: that one is dropped.
  m_PlayerNameInputField->onEditEnd.Add([this](const std::string& text) {
    if (!IsActive()) return;
    // The back key discards the edit: the fields are filled again from the stored profile.
    if (Input::IsBackPressed()) return UpdateItem();
    Start(ValidateNameInput(text));
  });
  m_PlayerCommentInputField->onEditEnd.Add([this](const std::string& text) {
    if (!IsActive()) return;
    // Closed before the back key is checked, so the input disappears whether the edit is kept or
    // dropped.
    ShowCommentInput(false);
    if (Input::IsBackPressed()) return UpdateItem();
    Start(ValidateCommentInput(text));
  });
  m_PlayerNameEditButton->Setup("名前変更");
  m_PlayerNameEditButton->button()->SetButtonOnClick([this] { m_PlayerNameInputField->StartEdit(); });
  m_PlayerCommentEditButton->Setup("編集");
  m_PlayerCommentEditButton->button()->SetButtonOnClick([this] {
    // Made visible before the edit starts, as the comment's input is hidden outside of editing.
    ShowCommentInput(true);
    m_PlayerCommentInputField->StartEdit();
  });
  m_CopyButton->Setup("コピー");
  m_CopyButton->button()->SetButtonOnClick([this] { Copy(); });
  co_return;
}

void ProfileTab::ShowCommentInput(bool isShown) {
  // Hidden by transparency rather than by switching the node off; blocksTaps follows, so that the
  // unseen input doesn't catch taps.
  m_PlayerCommentInput->alpha = isShown ? 1 : 0;
  m_PlayerCommentInput->blocksTaps = isShown;
}

void ProfileTab::Copy() {
  // Copies the number as displayed, with its leading zeros.
  Device::SetClipboard(m_PlayerIdText->GetText());
  ShowMessage("コピーしました", false);
}

void ProfileTab::ShowMessage(const std::string& message, bool closeButton) {
  const auto close = [this] { m_TextModalObject->Hide(); };
  m_TextModalObject->SetWindowSize(ModalObject::SizeType::DoubleSmall)
      .SetDefaultButtons(ModalObject::DefaultButtonsType::OK)
      .SetBackKeyEventIdx(0)
      .SetMessageText(true, message, 0.7f)
      .SetDisplayTitle(true, "確認")
      .SetCloseEvent(close)
      .SetButtonEvent(0, close)
      .SetDisplayCloseBtn(closeButton);
  m_TextModalObject->Show();
}

void ProfileTab::UpdateItem() {
  // A copy, not a reference: later changes to ProfileData reach this page only with the next
  // UpdateItem.
  m_Data = ProfileDataManager::Instance()->ProfileData;
  const Data::Player& player = m_Data.player;
  m_PlayerLvText->SetText("Lv" + std::to_string(player.lv));
  const std::string number = std::to_string(player.scramble_id);
  // Pads to ten digits: 12345 becomes 0000012345. The min keeps the unsigned subtraction from
  // wrapping when the number has more than ten digits; it is then shown whole.
  m_PlayerIdText->SetText(std::string(10 - std::min<size_t>(10, number.size()), '0') + number);
  m_PlayerNameInputField->SetText(player.user_name);
  m_PlayerCommentText->SetText(player.user_comment);
  m_PlayerCommentInputField->SetText(player.user_comment);
  m_ScrollRect->SetVertical(1);
  ValidateButton();
  // Started after the comment is set, because the scrolling depends on its height.
  Start(ValidateScroll());
}

void ProfileTab::ValidateButton() {
  const bool isSelf = m_Data.IsSelf();
  m_PlayerNameEditButton->SetActive(isSelf);
  m_PlayerCommentEditButton->SetActive(isSelf);
  m_PlayerNameInputField->SetInteractable(isSelf);
  m_PlayerCommentInputField->SetInteractable(isSelf);
}

Task<> ProfileTab::ValidateScroll() {
  // The size is read a frame later, to give the layout time to take in the new text.
  co_await NextFrame();
  m_ScrollRect->draggable = m_PlayerCommentText->GetNode().Size().y > m_ScrollRect->viewport->Size().y;
}

Task<> ProfileTab::ValidateNameInput(std::string input) {
  // An empty name is never sent; the old one is put back. An unchanged name needs no call.
  if (input.empty()) {
    UpdateItem();
  } else if (input != m_Data.player.user_name) {
    // The 0 and the empty comment mark what isn't to change.
    co_await ProfileDataManager::SetPlayer::WWW({0, input, {}}, TellError());
    UpdateItem();
  }
}

Task<> ProfileTab::ValidateCommentInput(std::string input) {
  // Unlike the name, an empty comment is sent, which lets the player clear it.
  if (input == m_Data.player.user_comment) co_return;
  co_await ProfileDataManager::SetPlayer::WWW({0, {}, input}, TellError());
  UpdateItem();
}

ProfileDataManager::ErrorCallback ProfileTab::TellError() {
  return [this](ResponseStatus status, const HttpRequest* request) {
    // With a request at hand, the status taken from it replaces the one passed in, so the message
    // follows the application's own code.
    if (request) status = WebRequestExtensions::GetAppStatusCode(*request);
    ShowMessage(WebRequestExtensions::GetErrorMsg(request, status), true);
  };
}

RecordTab::RecordTab() = default;

Task<> RecordTab::Setup() {
  // Rows are added without removing earlier ones, so this is meant to run once per screen, after
  // the profile is loaded.
  for (const Record& record : ProfileDataManager::Instance()->ProfileData.record_arr) AddNode(record);
  co_return;
}

void RecordTab::AddNode(const Record& record) {
  RecordNode& node =
      *Node::Instantiate(*Resources::Template("Prefabs/Profile/RecordNode"), &*content).Get<RecordNode>();
  node.Setup(record);
  node.UpdateItem();
}

void RecordNode::UpdateItem() {
  labelText->SetText(record.title);
  // Joined without a space: "12" and "wins" would read "12wins".
  scoreText->SetText(record.value + record.per_name);
}

}  // namespace Tessmoor::Rix::Profile
