/*
 * Lists the user's units so that one can be lent as main or buddy at the place held in
 * FollowManager's SelectData. Init() binds the sort controls, CreateList() builds the rows, and
 * Show() adapts them to the place being edited, so they must run in that order. SortedList calls
 * back into GetIds(), CreateNode() and SetNode() for its contents. A tap ends in OnSet(), which
 * sends the new pair and returns to the edit page.
 */
#include "follow/SupportUnitListObject.h"

#include "app/ModalManager.h"
#include "core/definitions/RixDef.h"
#include "core/player/DataManager.h"
#include "follow/EditTab.h"
#include "follow/FollowDataManager.h"
#include "follow/FollowManager.h"
#include "ui/NodeExtensions.h"
#include "ui/UnitListNode.h"

namespace Tessmoor::Rix::Follow {

using Common::UI::UnitListNode;
using namespace RixDef::CacheKeys::PartyUnitList;

SupportUnitListObject::SupportUnitListObject() = default;

void SupportUnitListObject::Init() {
  m_UnitListNode->SetActive(false);
  m_UnitListNodeInfoText->SetActive(false);
  m_UnsetNodeText->SetActive(false);
  SortFilterUtility::SaveUnitFilterFlag(kUnitFilterFlagCacheKey, m_FilterFlag);  // each visit begins with all units
  Bind({m_ScrollRect, m_UnitSortFilterBtn, m_UnitSortOrderBtn, kUnitSortTypeCacheKey, kUnitSortOrderCacheKey});
}

void SupportUnitListObject::OnSortFilterButton() {
  const auto change = [this, self = Ref<Component>(this)](SortType type, FilterFlag flag) {
    if (!self) return;  // the dialog is shared, and outlives the screen
    // Set before ChangeSortType(), so that any list of ids requested from then on uses the new
    // filter.
    m_FilterFlag = flag;
    SortFilterUtility::SaveUnitFilterFlag(kUnitFilterFlagCacheKey, flag);
    ChangeSortType(type);
  };
  ModalManager::Instance()->ShowUnitSortFilterModal(m_SortType, m_FilterFlag, change);
}

std::vector<std::string> SupportUnitListObject::GetIds() const {
  return DataManager::Instance()->GetSortAndFilterTUnitIdList(m_SortType, m_SortOrder, m_FilterFlag);
}

UnitListNode& SupportUnitListObject::MakeRow() {
  UnitListNode& row = AddCopy(*m_UnitListNode, *m_ScrollRect->content);
  row.Init();
  return row;
}

Task<> SupportUnitListObject::CreateList() {
  // Made outside CreateNode(), so this row has no entry in m_Labels and must not be passed to
  // SetNode(). Its empty id is what OnSet() takes as lending nobody.
  m_UnsetNode = &MakeRow();
  m_UnsetNode->SetOnClickEvent([this] { OnSet(""); });
  m_UnsetNodeText->GetNode().SetParent(&m_UnsetNode->GetNode());
  m_UnsetNodeText->SetActive(true);
  co_await SortedList::CreateList();
}

Component& SupportUnitListObject::CreateNode(Node&) {
  UnitListNode& row = MakeRow();
  m_Labels[&row] = &AddCopy(*m_UnitListNodeInfoText, row.GetNode());
  return row;
}

void SupportUnitListObject::SetNode(Component& node, const std::string& tUnitId) {
  // The cast holds because CreateNode() returns nothing but UnitListNode rows.
  UnitListNode& row = static_cast<UnitListNode&>(node);
  const auto unit = DataManager::Instance()->GetPlayerUnit(tUnitId);
  row.SetMCharaId(unit->mCharaId)
      .SetTUnitId(tUnitId)
      .SetSortType(m_SortType)
      .SetOnClickEvent([this, tUnitId] { OnSet(tUnitId); })
      .SetOnLongTapEvent([this, unit] { Start(FollowManager::Instance()->ShowUnitDetailModal(unit, nullptr)); })
      .Display(UnitListNode::All);
  // Requires the label that CreateNode() stored for this row; at() throws if there is none.
  AddSettingNode(row, *m_Labels.at(&row));
}

void SupportUnitListObject::Show() {
  m_Canvas->SetEnabled(true);
  const auto& place = FollowManager::Instance()->SelectData;
  // Somebody is always lent at the first place.
  m_UnsetNode->SetActive(place.isBuddy || place.no > 1);
  m_UnsetNodeText->SetText(place.isBuddy ? kUnsetBuddyText : kUnsetMainText);
  ReflashList();
}

void SupportUnitListObject::AddSettingNode(UnitListNode& row, Text& label) {
  std::string text;
  // Looks through all places, not just the edited one, so a unit already lent anywhere is labelled
  // and cannot be chosen a second time.
  for (const auto& [no, node] : FollowManager::Instance()->SelectData.nodeDic) {
    if (node->MainId() == row.TUnitId()) text = "メイン設定中";
    if (node->SubId() == row.TUnitId()) text = "バディ設定中";
  }
  label.SetText(text);
  row.SetChoosable(text.empty());
}

void SupportUnitListObject::OnSet(const std::string& tUnitId) {
  FollowManager& manager = *FollowManager::Instance();
  const auto& place = manager.SelectData;
  const SupportUnitNode& node = place.GetSelectPartyNode();
  // Starts as a change of the main unit that keeps the buddy. With main A and buddy B, choosing C
  // as main sends C and B, while choosing C as buddy sends A and C. Unsetting the main sends two
  // empty ids; unsetting the buddy sends A and an empty one.
  FollowDataManager::SetSupportUnit::Request req{place.no, tUnitId, node.SubId()};
  if (place.isBuddy) {
    req.main_unit_id = node.MainId();
    req.sub_unit_id = tUnitId;
  } else if (tUnitId.empty()) {
    req.sub_unit_id.clear();  // no buddy without a main unit
  }
  // Both tasks belong to the manager, not to this page, and the page change does not wait for the
  // call. The callback redraws once the call has gone through.
  manager.Start(manager.ReplaceContents(FollowPhase::EditTab));
  manager.Start(FollowDataManager::SetSupportUnit::WWW(req, [] { FollowManager::Instance()->UpdateItem(); }));
}

}  // namespace Tessmoor::Rix::Follow
