/*
 * Shows the player's arms as a sorted, filtered list, with a text for how full the box is. Init
 * hands the scroll view, the buttons and the cache keys to the shared sheet, and the overrides
 * supply the ids to show and the rows to show them in. The filter is kept here, while the sort
 * type and order come from the base.
 */
#include "unit/ArmsListObject.h"

#include "app/ModalManager.h"
#include "assets/PrefabResourceManager.h"
#include "core/definitions/RixDef.h"
#include "core/player/DataManager.h"
#include "core/units/ArmsUtil.h"
#include "engine/ui/ScrollView.h"
#include "ui/ArmsListNode.h"
#include "ui/SortOrderButton.h"
#include "unit/UnitManager.h"

namespace Tessmoor::Rix::Unit {

using Common::UI::ArmsListNode;
using SortFilterUtility::ArmsFilterFlag;
namespace Keys = RixDef::CacheKeys::UnitScene;

ArmsListObject::ArmsListObject() = default;

void ArmsListObject::Init() {
  Bind({&*m_ArmsList, &*m_ArmsSortFilterBtn, &*m_ArmsSortOrderBtn, Keys::kArmsSortTypeCacheKey,
        Keys::kArmsSortOrderCacheKey},
       UnitManager::State::DisplayArmsList);
  // The filter goes back to All here and is saved at once, so a flag cached earlier doesn't
  // outlive Init.
  m_FilterFlag = ArmsFilterFlag::All;
  SortFilterUtility::SaveArmsFilterFlag(Keys::kArmsFilterFlagCacheKey, m_FilterFlag);
}

void ArmsListObject::Show() {
  m_ArmsCapacityText->SetText(Data::ArmsUtil::GetArmsCapacityText());
  SortedSheet::Show();
}

std::vector<std::string> ArmsListObject::GetIds() const {
  return DataManager::GetSortAndFilterTArmsIdList(DataManager::Instance()->GetAllArmsData(), m_SortType, m_SortOrder,
                                                  m_FilterFlag);
}

Component& ArmsListObject::CreateNode(Node& content) {
  auto& node = *PrefabResourceManager::Instance()->InstantiatePrefabComponent<ArmsListNode>(
      PrefabTag::Common, "Prefabs/Common/UI/Node", "ArmsListNode", &content);
  node.Init();
  return node;
}

void ArmsListObject::SetNode(Component& node, const std::string& tArmsId) {
  using Show = ArmsListNode::DisplayPattern;
  // The cast holds because CreateNode makes nothing but ArmsListNode rows.
  static_cast<ArmsListNode&>(node)
      .SetMArmsEquipmentId(DataManager::Instance()->GetArmsData(tArmsId)->m_arms_equipment_id)
      .SetTArmsId(tArmsId)
      .SetSortType(m_SortType)
      .Display(Show::ArmsIcon | Show::RareOrParameter | Show::LockIcon | Show::Lv | Show::EquippedUnitIcon |
               Show::TypeIcon);
}

void ArmsListObject::ShowSortFilterModal() {
  ModalManager::Instance()->ShowArmsSortFilterModal(
      m_SortType, m_FilterFlag, [self = Ref<ArmsListObject>(this)](SortType sortType, ArmsFilterFlag filterFlag) {
        // The dialog can answer after this sheet has gone, so the callback holds a Ref and tests
        // it.
        if (!self) return;
        // GetIds reads this flag, so it must be set before ChangeSortType, which also gives the
        // screen its former state back.
        self->m_FilterFlag = filterFlag;
        SortFilterUtility::SaveArmsFilterFlag(Keys::kArmsFilterFlagCacheKey, filterFlag);
        self->ChangeSortType(sortType);
      });
}

}  // namespace Tessmoor::Rix::Unit
