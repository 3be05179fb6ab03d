/*
 * Fills an image's place with a view of an item, chosen by its type. Arms and characters get an
 * icon node as a child, with the image itself left disabled; other types load a sprite into the
 * image. Each call first removes the children that an earlier one left.
 */
#include "ui/GoodsIcon.h"

#include "assets/ImageRequest.h"
#include "assets/PrefabResourceManager.h"
#include "assets/ResourceManager.h"
#include "core/definitions/RixDef.h"
#include "core/master/MasterDataManager.h"
#include "ui/ArmsListNode.h"
#include "ui/NodeExtensions.h"
#include "ui/UnitListNode.h"

namespace Tessmoor::Rix::Common::UI {

template <class Icon>
static Icon& FillWithIcon(Node& place, std::string_view name) {
  Icon& icon = *PrefabResourceManager::Instance()->InstantiatePrefabComponent<Icon>(
      PrefabTag::Common, RixDef::PrefabDefine::Common::kUINodePath, name, &place);
  icon.SetActive(true);
  icon.Init();
  // Fits the height alone: an icon 200 high in a place 50 high is scaled by 0.25, and its width
  // follows.
  icon.GetNode().SetScale(place.Size().y / icon.GetNode().Size().y);
  SceneNodeExtensions::SetRaycastTargetAll(icon.GetNode(), false);
  return icon;
}

Task<> ShowGoods(Ref<Image> image, int32_t itemType, int32_t itemId) {
  namespace Names = RixDef::PrefabDefine::Common;
  const ImageRequest request(image);
  Node& place = image->GetNode();
  image->SetEnabled(false);
  SceneNodeExtensions::DestroyChildren(place);
  if (itemType == RixDef::Item::kTypeArms) {
    FillWithIcon<ArmsListNode>(place, Names::kArmsListNodeName)
        .SetMArmsEquipmentId(itemId)
        .Display(ArmsListNode::ArmsIcon | ArmsListNode::RareOrParameter | ArmsListNode::TypeIcon);
  } else if (itemType == RixDef::Item::kTypeChara) {
    const auto& unit = MasterDataManager::Instance()->GetMUnit(itemId);
    // An unknown unit leaves the place empty, as the old content is already gone.
    if (!unit) co_return;
    FillWithIcon<UnitListNode>(place, Names::kUnitListNodeName)
        .SetMCharaId(unit->mCharaId)
        .Display(UnitListNode::UnitIcon | UnitListNode::Role | UnitListNode::RareOrParameter);
  } else {
    ResourceManager& pictures = *ResourceManager::Instance();
    co_await pictures.PreloadItemIcon(itemId);
    // Another call may have claimed the image during the load; stopping here keeps the older item
    // from covering the newer one.
    if (!request.IsLatest()) co_return;
    image->SetSprite(pictures.GetItemIcon(itemId));
    image->SetEnabled(image->HasSprite());
  }
}

}  // namespace Tessmoor::Rix::Common::UI
