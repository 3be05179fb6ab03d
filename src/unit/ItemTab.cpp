#include "unit/ItemTab.h"

#include "engine/Resources.h"
#include "engine/ui/ScrollView.h"
#include "unit/ItemNode.h"

namespace Tessmoor::Rix::Item {

ItemTab::ItemTab(ItemTabKind kind) : m_Kind(kind) {}

Task<> ItemTab::Setup() {
  std::vector<TaskHandle> rows;
  for (const auto& [id, item] : ItemDataManager::Instance()->itemDic.at(m_Kind)) {
    Node& row = Node::Instantiate(*Resources::Template("Prefabs/Item/ItemNode"), &*m_ScrollView->content);
    rows.push_back(Start(row.Get<ItemNode>()->SetItem(item)));
  }
  if (m_NoticeText) m_NoticeText->SetActive(rows.empty());
  for (const TaskHandle& row : rows) co_await Ended(row);
}

}  // namespace Tessmoor::Rix::Item
