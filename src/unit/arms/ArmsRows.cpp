/*
 * Makes, fills, marks and empties the icon rows; id and mark live in the row itself, so these
 * functions keep no state.
 */
#include "unit/arms/ArmsRows.h"

#include "assets/PrefabResourceManager.h"
#include "core/player/DataManager.h"

namespace Tessmoor::Rix::Arms {

ArmsListNode& CreateRow(Node& parent) {
  using namespace RixDef::PrefabDefine::Common;
  auto& row = *PrefabResourceManager::Instance()->InstantiatePrefabComponent<ArmsListNode>(
      PrefabTag::Common, kUINodePath, kArmsListNodeName, &parent);
  row.Init();
  return row;
}

void ShowInRow(ArmsListNode& row, const std::string& tArmsId, SortFilterUtility::SortType sortType) {
  using enum ArmsListNode::DisplayPattern;
  // The record is used without a test, so the id must belong to arms the player has.
  row.SetMArmsEquipmentId(DataManager::Instance()->GetArmsData(tArmsId)->m_arms_equipment_id)
      .SetTArmsId(tArmsId)
      .SetSortType(sortType)
      .Display(ArmsIcon | RareOrParameter | LockIcon | Lv | EquippedUnitIcon | TypeIcon);
}

void MarkRow(ArmsListNode& row, bool selected) {
  if (selected == row.isSelected()) return;
  selected ? row.SelectNode() : row.UnselectNode();
}

// The mark goes together with the id, so a row used again doesn't carry over a selection.
void EmptyRow(ArmsListNode& row) { row.SetTArmsId("").UnselectNodeImmediately(); }

}  // namespace Tessmoor::Rix::Arms
