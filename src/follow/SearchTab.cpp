/*
 * Lets the user copy their own number and look up another player by theirs. Init() prepares the
 * copy notice and the handlers; Setup() fills in the number and the button labels each time the
 * page is set up.
 */
#include "follow/SearchTab.h"

#include "app/ModalManager.h"
#include "engine/Parse.h"
#include "engine/platform/Device.h"
#include "follow/FollowDataManager.h"
#include "net/AppManager.h"

namespace Tessmoor::Rix::Follow {

SearchTab::SearchTab() = default;

void SearchTab::Init() {
  using UI::ModalObject;
  m_TextModalObject = ModalManager::Instance()->CreateSceneModal(NodeName() + "TextModal");
  m_TextModalObject->Init();
  m_TextModalObject->SetWindowSize(ModalObject::SizeType::Small)
      .SetDisplayTitle(true, "確認")
      .SetMessageText(true, "コピーしました")
      .SetDefaultButtons(ModalObject::DefaultButtonsType::OK)
      .SetButtonEvent(0, [this] { m_TextModalObject->Hide(); })
      .SetCloseEvent([this] { m_TextModalObject->Hide(); });
  searchButton->button()->SetButtonOnClick([this] { OnSearchButton(); });
  copyButton->button()->SetButtonOnClick([this] { OnCopyButton(); });
}

Task<> SearchTab::Setup() {
  const auto& member = AppManager::Instance()->TMember;
  // Without member data the field is left empty, not filled with a zero.
  myIdText->SetText(member ? std::to_string(member->scramble_id) : "");
  searchButton->Setup("検索");
  copyButton->Setup("コピー");
  // Nothing is waited for here, so an empty task is returned.
  return {};
}

void SearchTab::OnSearchButton() {
  const auto id = ParseNumber<int64_t>(inputText->GetText());
  if (id) Start(FollowDataManager::Search::WWW({*id}));  // else nobody has such a number
}

void SearchTab::OnCopyButton() {
  // Copies the text on display, so Setup() must have filled it.
  Device::SetClipboard(myIdText->GetText());
  m_TextModalObject->Show();
}

}  // namespace Tessmoor::Rix::Follow
