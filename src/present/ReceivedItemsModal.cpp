/*
 * Fills and opens a dialog with one row for each received item. Init has to run first, as it
 * creates the dialog that Show and Hide use. Show replaces the former rows, waits for the pictures
 * and only then opens the dialog.
 */
#include "present/ReceivedItemsModal.h"

#include "app/ModalManager.h"
#include "base/CoroutineSequence.h"
#include "base/Text.h"
#include "engine/ui/ScrollView.h"
#include "present/RewardIcon.h"

namespace Tessmoor::Rix {

ReceivedItemsModal::ReceivedItemsModal() = default;

void ReceivedItemsModal::Init() {
  m_ItemNodeBase->SetActive(false);
  m_ResultText->SetActive(false);
  m_ModalObject = ModalManager::Instance()->CreateSceneModal(NodeName());
  m_ModalObject->Init();
  m_ModalObject->SetWindowSize(UI::ModalObject::SizeType::Medium)
      .SetDisplayTitle(true, "確認")
      .SetContents(GetNode())
      .SetCloseEvent([this] { Hide(); });
}

Task<> ReceivedItemsModal::Show(std::vector<Item> items, std::string message) {
  Node& content = *m_ScrollRect->content;
  // Walks a copy of the child list, since destroying rows can change the original. The result text
  // lies among the rows and has to survive for the next call.
  for (Node* row : std::vector(content.Children().begin(), content.Children().end())) {
    if (row != &m_ResultText->GetNode()) Node::Destroy(row);
  }
  const auto pictures = Common::CoroutineSequence::Create(this);
  for (const Item& item : items) {
    Node& row = Node::Instantiate(*m_ItemNodeBase, &content);
    row.SetActive(true);
    row.Find<Text>("ItemName")->SetText(item.name);
    row.Find<Text>("ItemNum")->SetText(Fill("× {0}", item.num));
    // Each one is inserted at 0, so the pictures load side by side instead of one after another.
    pictures->Insert(
        0, RewardIcon::Show(row.Find("ImageNode"), row.Find<Image>("ImageNode/ItemImage"), item.type, item.id));
  }
  co_await pictures->Play();
  m_ResultText->SetText(message);
  m_ResultText->SetActive(!message.empty());
  // The new rows were added behind the text, so it is moved below them again.
  m_ResultText->GetNode().SetLast();
  m_ModalObject->Show();
  m_ScrollRect->SetVertical(1);
}

void ReceivedItemsModal::Hide() { m_ModalObject->Hide(); }

}  // namespace Tessmoor::Rix
