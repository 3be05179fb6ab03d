#include "follow/SearchTab.h"

#include <charconv>

#include "app/ModalManager.h"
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
  myIdText->SetText(member ? std::to_string(member->scramble_id) : "");
  searchButton->Setup("検索");
  copyButton->Setup("コピー");
  return {};
}

void SearchTab::OnSearchButton() {
  const std::string& text = inputText->GetText();
  const char* end = text.data() + text.size();
  int64_t id = 0;
  const auto read = std::from_chars(text.data(), end, id);
  if (read.ec != std::errc() || read.ptr != end) return;  // nobody has such a number
  Start(FollowDataManager::Search::WWW({id}));
}

void SearchTab::OnCopyButton() {
  Device::SetClipboard(myIdText->GetText());
  m_TextModalObject->Show();
}

}  // namespace Tessmoor::Rix::Follow
