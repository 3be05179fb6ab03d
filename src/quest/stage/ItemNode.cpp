/*
 * Fills the cells of rewards and enemies with icons. Init must run before a cell is filled, since
 * it makes the unit icon that characters and enemies are displayed with. ItemNode::Show splits by
 * type: an item loads a picture, a character uses the unit icon, and both pass through Setup,
 * which prepares the hold button and the rarity mark.
 */
#include "quest/stage/ItemNode.h"

#include "assets/CommonResourceManager.h"
#include "assets/ImageRequest.h"
#include "assets/PrefabResourceManager.h"
#include "assets/ResourceManager.h"
#include "core/definitions/RixDef.h"
#include "core/master/MasterDataManager.h"
#include "core/units/ItemUtil.h"
#include "ui/ItemListNode.h"
#include "ui/UnitListNode.h"

namespace Tessmoor::Rix::Quest {

using Common::UI::UnitListNode;
using RixDef::Item::kTypeArms;
using RixDef::Item::kTypeChara;

static UnitListNode& MakeUnitIcon(Node& parent) {
  auto& icon = *PrefabResourceManager::Instance()->InstantiatePrefabComponent<UnitListNode>(
      PrefabResourceManager::Tag::Common, "Prefabs/Common/UI/Node", "UnitListNode", &parent);
  icon.Init();
  // Lets a hold go through the icon to what lies beneath it, such as the button of an ItemNode.
  icon.Get<CanvasGroup>()->blocksTaps = false;
  return icon;
}

ItemNode::ItemNode() = default;

void ItemNode::Init() {
  m_UnitListNode = &MakeUnitIcon(*m_UnitListNodeParent);
  m_UnitListNode->SetActive(false);
}

Task<> ItemNode::Show(ItemData itemData) {
  if (itemData.type == kTypeChara) co_return SetupChara(itemData);
  co_await SetupItem(std::move(itemData));
}

void ItemNode::Setup(const ItemData& itemData) {
  m_Button->HoldTap = true;
  m_Button->HoldTapTime = 0.4f;
  m_Button->onHoldTapDown.Set([this, itemData] { OpenDetail(itemData); });
  m_Button->onHoldTapUp.Set([this] { CloseDetail(); });
  // Another type of item shows no mark even with rare 3, and neither do arms or a character with
  // rare 0.
  const bool showsRare = itemData.rare >= 1 && (itemData.type == kTypeArms || itemData.type == kTypeChara);
  m_RareImage->SetEnabled(showsRare);
  if (!showsRare) return;
  CommonResourceManager::Instance()->SetResourceToRareImage(m_RareImage, itemData.rare, false);
  m_RareImage->GetNode().SetScale({0.5f, 0.5f, 1});
}

Task<> ItemNode::SetupItem(ItemData itemData) {
  // Done before Setup, which decides on the rarity mark: arms show the rarity that ItemUtil gives
  // for their id, not the record's own.
  if (itemData.type == kTypeArms) itemData.rare = Data::ItemUtil::GetRare(itemData.id, kTypeArms);
  Setup(itemData);
  // Hidden before the load, so that a character from an earlier filling is not left on view
  // meanwhile.
  m_UnitListNode->SetActive(false);
  co_await ResourceManager::Instance()->SetPicture(m_IconImage.Get(), ResourceManager::IconKind(itemData.type),
                                                   itemData.id);
}

void ItemNode::SetupChara(const ItemData& itemData) {
  Setup(itemData);
  // Keeps a picture still loading for an earlier item from landing on the cleared image.
  ImageRequest::Cancel(*m_IconImage);
  m_IconImage->SetSprite({});
  const auto& unit = MasterDataManager::Instance()->GetMUnit(itemData.id);
  m_UnitListNode->SetActive(unit != nullptr);
  if (unit) m_UnitListNode->SetMCharaId(unit->mCharaId).Display(UnitListNode::UnitIcon);
}

void ItemNode::OpenDetail(const ItemData& itemData) {
  CloseDetail();
  // Last on the sheet, so that no later cell covers it.
  Node& sheet = Canvas::Of(GetNode())->GetNode();
  // The place relative to the sheet: a cell at (300, 200) on a sheet at (100, 100) gives (200,
  // 100), and the detail goes to (200, 50).
  const Vec3 place = GetNode().WorldPosition() - sheet.WorldPosition();
  m_ItemDetailObject = &ItemDetailObject::Create(&sheet, {place.x, place.y - 50});
  m_ItemDetailObject->Setup(itemData.name, itemData.description);
}

void ItemNode::CloseDetail() {
  if (m_ItemDetailObject) Node::Destroy(&m_ItemDetailObject->GetNode());
}

void EnemyNode::Init() {
  m_UnitListNode = &MakeUnitIcon(GetNode());
  m_UnitListNode->GetNode().SetScale({0.5f, 0.5f, 1});
}

Task<> EnemyNode::Setup(StageEnemy enemyData) {
  // Loaded first, so that Display finds the icon ready.
  co_await ResourceManager::Instance()->PreloadCharaIllustIcon(enemyData.mCharaId);
  m_UnitListNode->SetMCharaId(enemyData.mCharaId).Display(UnitListNode::UnitIcon);
}

}  // namespace Tessmoor::Rix::Quest
