/*
 * Shows the player's units as a sorted, filtered list. Init binds the view and buttons for the
 * state DisplayUnitList, the overrides supply ids and rows, and a tap on a row hands its unit to
 * UnitManager. The filter is kept here, the sort type and order in the base.
 */
#include "unit/UnitListObject.h"

#include "app/ModalManager.h"
#include "assets/PrefabResourceManager.h"
#include "core/definitions/RixDef.h"
#include "core/player/DataManager.h"
#include "engine/ui/ScrollView.h"
#include "ui/SortOrderButton.h"
#include "ui/UnitListNode.h"
#include "unit/UnitManager.h"

namespace Tessmoor::Rix::Unit {

using Common::UI::UnitListNode;
using SortFilterUtility::UnitFilterFlag;
namespace Keys = RixDef::CacheKeys::UnitScene;

UnitListObject::UnitListObject() = default;

void UnitListObject::Init() {
  Bind({&*m_UnitList, &*m_UnitSortFilterBtn, &*m_UnitSortOrderBtn, Keys::kUnitSortTypeCacheKey,
        Keys::kUnitSortOrderCacheKey},
       {UnitManager::State::DisplayUnitList});
  // Starts from All and overwrites the cached flag, so no earlier filter carries over.
  m_FilterFlag = UnitFilterFlag::All;
  SortFilterUtility::SaveUnitFilterFlag(Keys::kUnitFilterFlagCacheKey, m_FilterFlag);
}

std::vector<std::string> UnitListObject::GetIds() const {
  return DataManager::Instance()->GetSortAndFilterTUnitIdList(m_SortType, m_SortOrder, m_FilterFlag);
}

Component& UnitListObject::CreateNode(Node& content) {
  auto& node = *PrefabResourceManager::Instance()->InstantiatePrefabComponent<UnitListNode>(
      PrefabTag::Common, "Prefabs/Common/UI/Node", "UnitListNode", &content);
  node.Init();
  return node;
}

void UnitListObject::SetNode(Component& node, const std::string& tUnitId) {
  static_cast<UnitListNode&>(node)
      .SetMCharaId(DataManager::Instance()->GetPlayerUnit(tUnitId)->mCharaId)
      .SetTUnitId(tUnitId)
      .SetSortType(m_SortType)
      .SetOnClickEvent([tUnitId] {
        // The id was captured by value, because the tap comes long after SetNode has returned. The
        // task is started on the screen, not on the row.
        UnitManager& screen = *UnitManager::Instance();
        screen.Start(screen.ShowUnitDetail(tUnitId));
      })
      .Display(UnitListNode::All);
}

void UnitListObject::ShowSortFilterModal() {
  ModalManager::Instance()->ShowUnitSortFilterModal(
      m_SortType, m_FilterFlag, [self = Ref<UnitListObject>(this)](SortType sortType, UnitFilterFlag filterFlag) {
        // The sheet may be gone when the dialog answers.
        if (!self) return;
        // Set before ChangeSortType, so that GetIds sees the new filter from then on.
        self->m_FilterFlag = filterFlag;
        SortFilterUtility::SaveUnitFilterFlag(Keys::kUnitFilterFlagCacheKey, filterFlag);
        self->ChangeSortType(sortType);
      });
}

}  // namespace Tessmoor::Rix::Unit
