/*
 * Lists items in a dialog, one row for each entry of the parallel arrays that SetData stores.
 * PreloadItemImage waits for the pictures, Setup copies the hidden base row for each item, and
 * Show fits the window to the rows. The order matters: Show counts the rows that exist by then,
 * and Setup adds to those already there unless ResetItem has removed them. Init comes before all
 * of this, since it makes the base row and the window.
 */
#include "ui/ItemListModalObject.h"

#include "app/ModalManager.h"
#include "assets/PrefabResourceManager.h"
#include "assets/ResourceManager.h"
#include "base/CoroutineSequence.h"
#include "base/Text.h"
#include "core/definitions/RixDef.h"
#include "core/master/MasterDataManager.h"
#include "ui/ItemListNode.h"
#include "ui/NodeExtensions.h"

namespace Tessmoor::Rix {

using Common::UI::ItemListNode;

ItemListModalObject::ItemListModalObject() = default;

void ItemListModalObject::Init() {
  namespace Names = RixDef::PrefabDefine::Common;
  m_ItemNodeBase = PrefabResourceManager::Instance()->InstantiatePrefab(
      PrefabResourceManager::Tag::Common, Names::kUINodePath, Names::kItemListNodeName, m_ScrollRect->content);
  m_ItemNodeBase->SetActive(false);
  m_ModalObject = ModalManager::Instance()->CreateSceneModal(NodeName());
  m_ModalObject->Init();
  // The node is handed over as the measure for the window, so this has to happen before its
  // anchors are stretched below.
  m_ModalObject->SetWindowSize(GetNode()).SetDisplayTitle(true, "確認").SetCloseEvent([this] {
    m_ModalObject->Hide();
  });
  // From here on it fills the window.
  Place fill;
  fill.anchorMin = {0, 0};
  fill.anchorMax = {1, 1};
  GetNode().SetPlace(fill);
  m_ModalObject->SetContents(GetNode());
  m_ResultText->SetActive(false);
}

void ItemListModalObject::SetResultMessage(bool flg, const std::string& message) {
  m_ResultText->SetText(message);
  m_ResultText->SetActive(flg);
}

void ItemListModalObject::SetData(std::vector<int64_t> itemIdArray, std::vector<int> itemTypeArray,
                                  std::vector<std::string> itemNameArray, std::vector<int> itemNumArray) {
  // Names and counts are compared here because Setup indexes both without a check. Ids and types
  // are read with at(), which throws when they are too short.
  if (itemNameArray.size() != itemNumArray.size()) {
    throw std::runtime_error(
        Fill("itemNameArray.Length(={0}) != itemNumArray.Length(={1})", itemNameArray.size(), itemNumArray.size()));
  }
  m_ItemIdArray = std::move(itemIdArray);
  m_ItemTypeArray = std::move(itemTypeArray);
  m_ItemNameArray = std::move(itemNameArray);
  m_ItemNumArray = std::move(itemNumArray);
}

void ItemListModalObject::SetData(int64_t itemId, int itemType, const std::string& itemName, int itemNum) {
  SetData(std::vector{itemId}, std::vector{itemType}, std::vector{itemName}, std::vector{itemNum});
}

Task<> ItemListModalObject::PreloadItemImage() {
  ResourceManager& resources = *ResourceManager::Instance();
  // Shared with the callbacks, so the counter outlives this task if a load ends later than it
  // does.
  const auto loading = std::make_shared<int>(0);
  const auto loaded = [loading] { --*loading; };
  for (size_t i = 0; i < m_ItemIdArray.size(); ++i) {
    const int id = static_cast<int>(m_ItemIdArray[i]), type = m_ItemTypeArray.at(i);
    ++*loading;
    if (type == RixDef::Item::kTypeChara) {
      const auto& unit = MasterDataManager::Instance()->GetMUnit(m_ItemIdArray[i]);
      // The item id names a unit, but the picture belongs to its character, so the master row
      // supplies mCharaId.
      Start(resources.PreloadCharaIllustIcon(FieldOf(unit, &Data::M_unit::mCharaId), loaded));
    } else {
      Start(resources.PreloadIcon(type, id, loaded));
    }
  }
  // Waits one frame even for an empty list, then until the callbacks have brought the count down
  // to 0.
  do {
    co_await NextFrame();
  } while (*loading > 0);
}

Task<> ItemListModalObject::Setup() {
  const auto sequence = Common::CoroutineSequence::Create(this);
  for (size_t i = 0; i < m_ItemNameArray.size(); ++i) {
    auto& row = AddCopy<ItemListNode>(*m_ItemNodeBase, *m_ScrollRect->content);
    sequence->Insert(0, row.Setup(m_ItemTypeArray.at(i), m_ItemIdArray.at(i), m_ItemNameArray[i], m_ItemNumArray[i]));
    m_ItemListNodeList.emplace_back(&row);
  }
  co_await sequence->Play();
}

void ItemListModalObject::ResetItem() {
  for (const auto& row : m_ItemListNodeList) {
    // A row may already have been destroyed along with its parent, which leaves the reference
    // empty.
    if (row) Node::Destroy(&row->GetNode());
  }
  m_ItemListNodeList.clear();
}

void ItemListModalObject::Show() {
  constexpr float kAroundRows = 76, kRow = 64, kLeastHeight = 150, kMostHeight = 400;
  // A visible result text counts as one more row. Three items and the text give 76 + 4 * 64 = 332;
  // one item alone gives 140, raised to 150, and six give 460, cut to 400.
  const float rows = float(m_ItemListNodeList.size() + m_ResultText->GetNode().IsActiveSelf());
  m_ModalObject->SetWindowSize(m_ModalObject->GetNode().Size().x,
                               std::clamp(kAroundRows + rows * kRow, kLeastHeight, kMostHeight));
  // Setup adds its rows behind the text, so the text is moved to the end again to stay below them.
  m_ResultText->GetNode().SetLast();
  m_ModalObject->Show();
  m_ScrollRect->SetVertical(1);
}

// Removes the rows too, so Setup must run again before the next Show. The window's own close event
// only hides it and keeps the rows.
void ItemListModalObject::Hide() {
  ResetItem();
  m_ModalObject->Hide();
}

}  // namespace Tessmoor::Rix
