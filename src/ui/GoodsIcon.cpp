#include "ui/GoodsIcon.h"

#include "assets/PrefabResourceManager.h"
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
  icon.GetNode().SetFirst();
  icon.GetNode().SetScale(place.Size().y / icon.GetNode().Size().y);
  SceneNodeExtensions::SetRaycastTargetAll(icon.GetNode(), false);
  return icon;
}

bool AddGoodsIcon(Node& place, int32_t itemType, int32_t itemId) {
  namespace Names = RixDef::PrefabDefine::Common;
  if (itemType == RixDef::Item::kTypeArms) {
    FillWithIcon<ArmsListNode>(place, Names::kArmsListNodeName)
        .SetMArmsEquipmentId(itemId)
        .Display(ArmsListNode::ArmsIcon | ArmsListNode::RareOrParameter | ArmsListNode::TypeIcon);
    return true;
  }
  if (itemType != RixDef::Item::kTypeChara) return false;
  if (const auto& unit = MasterDataManager::Instance()->GetMUnit(itemId)) {
    FillWithIcon<UnitListNode>(place, Names::kUnitListNodeName)
        .SetMCharaId(unit->mCharaId)
        .Display(UnitListNode::UnitIcon | UnitListNode::Role | UnitListNode::RareOrParameter);
  }
  return true;
}

}  // namespace Tessmoor::Rix::Common::UI
