/*
 * Shows arms as icons, either a unit's three slots together or one bare picture. ArmsBox sorts the
 * given arms into slots and leaves drawing to ArmsListNode, while ArmsNode loads its own sprite.
 */
#include "ui/ArmsBox.h"

#include "assets/ResourceManager.h"
#include "core/definitions/RixDef.h"

namespace Tessmoor::Rix::Common::UI {

ArmsBox::ArmsBox() = default;

void ArmsBox::Init() {
  // Both OnCreate and Reflect call this, and the nodes must be reset only once.
  if (std::exchange(m_IsInit, true)) return;
  for (ArmsListNode* node : {m_Weapon.Get(), m_Armor.Get(), m_Accessory.Get()}) node->Init();
}

void ArmsBox::Reflect(std::span<const std::shared_ptr<Data::ArmsData>> armsDataArray) {
  // An empty array leaves the slots as they were; it does not clear them.
  if (armsDataArray.empty()) return;
  Init();
  ArmsListNode* const nodes[] = {m_Weapon, m_Armor, m_Accessory};
  for (size_t i = 0; i < std::size(nodes); ++i) {
    const auto found = std::ranges::find_if(armsDataArray, [&](const auto& arms) {
      // The order of the nodes has to match the type table.
      return arms && arms->equipmentType() == RixDef::Arms::kEquipmentTypeTable[i];
    });
    const bool has = found != armsDataArray.end();
    nodes[i]->SetMArmsEquipmentId(has ? (*found)->m_arms_equipment_id : 0).SetTArmsId(has ? (*found)->t_arms_id : "");
    nodes[i]->Display(ArmsListNode::ArmsIcon);
  }
}

void ArmsNode::ReflectIcon(int mArmsEquipmentId, std::function<void()> onReflected) {
  // Stops the earlier load, so a slow old icon can't replace a newer one.
  Stop(m_Loading);
  m_Loading = Start(Load(mArmsEquipmentId, std::move(onReflected)));
}

Task<> ArmsNode::Load(int mArmsEquipmentId, std::function<void()> onReflected) {
  co_await ResourceManager::Instance()->PreloadArmsIcon(mArmsEquipmentId);
  if (onReflected) onReflected();
  m_Image->SetSprite(ResourceManager::Instance()->GetArmsIcon(mArmsEquipmentId));
}

}  // namespace Tessmoor::Rix::Common::UI
