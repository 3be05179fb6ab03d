#include "ui/ItemListNode.h"

#include "assets/PrefabResourceManager.h"
#include "assets/ResourceManager.h"
#include "base/Text.h"
#include "core/definitions/RixDef.h"
#include "core/master/MasterDataManager.h"
#include "ui/UnitListNode.h"

namespace Tessmoor::Rix::Common::UI {

Task<> ItemListNode::Setup(int itemType, int64_t itemId, std::string itemName, int itemNum) {
  // The icons of items and arms go by the short id.
  const int id = static_cast<int>(itemId);
  ResourceManager& resources = *ResourceManager::Instance();
  m_ItemNameText->SetText(itemName);
  m_ItemNumText->SetText(Fill("× {0}", itemNum));
  if (itemType == RixDef::Item::kTypeChara) {
    m_ItemImage->SetActive(false);
    auto* unit = PrefabResourceManager::Instance()->InstantiatePrefabComponent<UnitListNode>(
        PrefabResourceManager::Tag::Common, RixDef::PrefabDefine::Common::kUINodePath,
        RixDef::PrefabDefine::Common::kUnitListNodeName, m_ImageNode);
    const Vec2 room = m_ImageNode->Size(), own = unit->GetNode().Size();
    unit->GetNode().SetScale(std::min(room.x / own.x, room.y / own.y));
    unit->Init();
    unit->SetMCharaId(FieldOf(MasterDataManager::Instance()->GetMUnit(itemId), &Data::M_unit::mCharaId));
    unit->Display(UnitListNode::UnitIcon);
  } else if (itemType == RixDef::Item::kTypeArms) {
    co_await resources.SetPicture(m_ItemImage, PictureKind::ArmsIcon, id);
  } else {
    co_await resources.SetPicture(m_ItemImage, PictureKind::ItemIcon, id);
  }
}

Task<> ItemListNode::Setup(int64_t itemId, std::string itemName, int itemNum) {
  return Setup(RixDef::Item::kTypeEmpty, itemId, std::move(itemName), itemNum);
}

}  // namespace Tessmoor::Rix::Common::UI
