/*
 * Builds the list of drawn things, one node for each. Reflect clears the old nodes, starts one
 * addNode task per item and waits until the count of unfinished ones is back at zero. Arms and
 * units get nodes from the common prefabs, while other things get a copy of GachaItemNode, which
 * has to wait for its picture. A tap on a node opens the details, and the OK button only sets the
 * flag that the state manager waits for.
 */
#include "gacha/result/GachaResultObject.h"

#include "app/ItemModalObject.h"
#include "app/ModalManager.h"
#include "assets/CommonResourceManager.h"
#include "assets/PrefabResourceManager.h"
#include "assets/ResourceManager.h"
#include "base/Text.h"
#include "core/master/MasterDataManager.h"
#include "core/player/DataManager.h"
#include "core/units/UnitUtility.h"
#include "gacha/GachaDataManager.h"
#include "gacha/result/GachaResultManager.h"
#include "ui/ArmsListNode.h"
#include "ui/ButtonExtension.h"
#include "ui/NodeExtensions.h"
#include "ui/UnitListNode.h"

namespace Tessmoor::Rix::GachaResult {

using Common::UI::ArmsListNode;
using Common::UI::UnitListNode;
using namespace RixDef::Item;

static void ShowItem(const Data::PlayerItem& item) {
  ModalManager::Instance()->ItemModal()->Show(item, Modal::ItemModalObject::Disp::Get);
}

/// Of several forms of the character that the player owns, the last one counts.
static bool CanEvolve(int32_t pieceItemId) {
  std::shared_ptr<Data::PlayerUnit> unit;
  for (const int64_t id : MasterDataManager::Instance()->GetMCharaIdsBySoulItemId(pieceItemId)) {
    if (auto owned = DataManager::Instance()->GetPlayerUnitByMCharaId(id)) unit = std::move(owned);
  }
  // A character that isn't owned or is at its highest rarity can't evolve. Otherwise the pieces
  // must cover the price: with usePiece 50, havePiece 50 is enough and 49 is not.
  if (!unit || unit->IsRareMax()) return false;
  const Data::EvolutionData evolution = unit->GetEvolutionData();
  return evolution.havePiece >= evolution.usePiece;
}

// The node comes back active and after its Init, so callers set its data on top of that.
template <class T>
static T& AddCommonNode(std::string_view name, Node* parent) {
  T& node = *PrefabResourceManager::Instance()->InstantiatePrefabComponent<T>(
      PrefabResourceManager::Tag::Common, RixDef::PrefabDefine::Common::kUINodePath, name, parent);
  node.GetNode().SetName(std::string(name));
  node.SetActive(true);
  node.Init();
  return node;
}

GachaItemNode::GachaItemNode() = default;

void GachaItemNode::OnCreate() {
  m_CanEvolveImage->SetEnabled(false);
  // Reads m_PlayerItem at the tap, so it opens what the last SetData stored.
  m_Button->SetButtonOnClick([this] { ShowItem(m_PlayerItem); });
}

void GachaItemNode::SetData(const Data::PlayerItem& item, int rare) {
  m_PlayerItem = item;
  CommonResourceManager::Instance()->SetResourceToRareImage(m_RareImage, rare, false);
}

// Needs SetData first. The rarity image is off while the picture loads and returns only for arms
// and souls. A number is written from two up: 3 gives ×3, 1 gives an empty text.
Task<> GachaItemNode::Reflect() {
  const int32_t type = m_PlayerItem.GetItemType(), id = m_PlayerItem.MItemId();
  m_RareImage->SetEnabled(false);
  co_await ResourceManager::Instance()->SetPicture(m_ItemImage, ResourceManager::IconKind(type), id);
  m_CanEvolveImage->SetEnabled(type == kTypeSoul && CanEvolve(id));
  m_NewImage->SetEnabled(false);
  m_NumText->SetText(m_PlayerItem.Num() > 1 ? Fill("×{0}", m_PlayerItem.Num()) : "");
  m_RareImage->SetEnabled(type == kTypeArms || type == kTypeSoul);
}

GachaResultObject::GachaResultObject() = default;

void GachaResultObject::Init() {
  m_ItemNode->SetActive(false);
  m_OkButton->SetButtonOnClick(onOkButton);
}

void GachaResultObject::onOkButton() { GachaResultUIManager::Instance()->isPushedOkBtn = true; }

Task<> GachaResultObject::Reflect() {
  resetItem();
  const GachaResultData& result = Gacha::GachaDataManager::Instance()->resultData.value();
  for (const DirectItem& item : result.play_gacha_data.GetDirectItemList()) Start(addNode(item));
  co_await While([this] { return m_AddNodeCnt > 0; });
}

void GachaResultObject::resetItem() {
  // Counts down, so that removing a child can't shift those still to be checked. Inactive children
  // stay.
  for (int i = m_Content->ChildCount() - 1; i >= 0; --i) {
    if (m_Content->ChildAt(i)->IsActiveSelf()) Node::Destroy(m_Content->ChildAt(i));
  }
}

// Takes the item by value, because the task can still be waiting for a picture when Reflect's loop
// has moved on.
Task<> GachaResultObject::addNode(DirectItem resultItem) {
  ++m_AddNodeCnt;
  // Lowers the count however the task ends; a node left in it would keep Reflect waiting.
  const Guard built([this] { --m_AddNodeCnt; });
  const int32_t type = resultItem.m_item_type;
  if (type == kTypeArms) {
    addArms(resultItem);
  } else if (type == kTypeChara) {
    addUnit(resultItem);
  } else {
    GachaItemNode& node = AddCopy(*m_ItemNode, *m_Content);
    // With m_item_id 10 and changed_m_item_id 25, a soul is shown as item 25 and any other type
    // here as item 10.
    node.SetData({type, type == kTypeSoul ? resultItem.changed_m_item_id : resultItem.m_item_id, resultItem.num},
                 resultItem.m_item_rare);
    co_await node.Reflect();
  }
}

void GachaResultObject::addArms(const DirectItem& item) {
  AddCommonNode<ArmsListNode>("ArmsListNode", m_Content)
      .SetMArmsEquipmentId(item.m_item_id)
      .SetOnClickEvent([item] { ShowItem({kTypeArms, item.m_item_id, item.num}); })
      .Display(ArmsListNode::ArmsIcon | ArmsListNode::RareOrParameter | ArmsListNode::TypeIcon);
}

void GachaResultObject::addUnit(const DirectItem& item) {
  // The tap finds the player's unit by unit id, while the node below wants the character id. A
  // null unit opens nothing.
  const auto open = [this, id = item.m_item_id] {
    Start(GachaResultManager::Instance()->ShowUnitDetailModal(DataManager::Instance()->GetPlayerUnitByMUnitId(id)));
  };
  UnitListNode& node = AddCommonNode<UnitListNode>("UnitListNode", m_Content);
  node.SetMCharaId(Data::UnitUtility::GetCharaId(item.m_item_id))
      .SetOnClickEvent(open)
      .Display(UnitListNode::UnitIcon | UnitListNode::Role | UnitListNode::RareOrParameter);
  node.OverwriteRare(item.m_item_rare, false);  // it may have come with more stars than the character begins with
}

}  // namespace Tessmoor::Rix::GachaResult
