/*
 * Builds the rows of one tab from ItemDataManager and keeps them by item id, so that a later Setup
 * fills the same rows again.
 */
#include "unit/ItemTab.h"

#include "engine/Resources.h"
#include "engine/ui/ScrollView.h"
#include "unit/ItemNode.h"

namespace Tessmoor::Rix::Item {

ItemTab::ItemTab(ItemTabKind kind) : m_Kind(kind) {}

Task<> ItemTab::Setup() {
  std::vector<TaskHandle> rows;
  for (const auto& [id, item] : ItemDataManager::Instance()->itemDic.at(m_Kind)) {
    const auto row = m_NodeDic.find(id);
    // Rows are started together and awaited below, so their pictures load side by side.
    rows.push_back(Start(row == m_NodeDic.end() ? AddNode(item) : UpdateNode(item, row->second)));
  }
  // AddNode enters its row in m_NodeDic before it returns the task, so the test already counts the
  // new rows.
  if (m_NoticeText) m_NoticeText->SetActive(m_NodeDic.empty());
  for (const TaskHandle& row : rows) co_await Ended(row);
}

Task<> ItemTab::AddNode(Data::PlayerItem item) {
  Node& row = Node::Instantiate(*Resources::Template("Prefabs/Item/ItemNode"), &*m_ScrollView->content);
  return UpdateNode(item, m_NodeDic[item.MItemId()] = row.Get<ItemNode>());
}

Task<> ItemTab::UpdateNode(Data::PlayerItem item, Ref<ItemNode> node) {
  node->SetActive(true);
  node->SetItem(item);
  node->Setup();
  co_await node->UpdateItem();
}

void ItemTab::UpdateItem() {
  // Each row redraws the item it holds; itemDic isn't read again here.
  for (const auto& [id, row] : m_NodeDic) Start(row->UpdateItem());
}

void ItemTab::ResetItem() {
  for (Node* row : m_ScrollView->content->Children()) row->SetActive(false);
}

}  // namespace Tessmoor::Rix::Item
