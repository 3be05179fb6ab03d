/*
 * Lists the player's units and hands the tapped one to the party data being edited, then leaves
 * the screen. CreateList puts an optional unset node first and leaves the rest to the base list,
 * which works through the overrides GetIds, CreateNode and SetNode. The party and the selected
 * place are read from the edit manager at each use, so no copy of them is kept here.
 */
#include "party/PartyUnitListObject.h"

#include "app/ModalManager.h"
#include "assets/PrefabResourceManager.h"
#include "base/Text.h"
#include "party/PartyEditDataManager.h"
#include "party/PartyUnitListManager.h"
#include "party/PartyUnitNode.h"
#include "party/PartyUnitUtility.h"
#include "ui/SortOrderButton.h"
#include "ui/UnitDetailModal.h"
#include "ui/UnitListNode.h"

namespace Tessmoor::Rix::Party {

using namespace SortFilterUtility;
namespace Keys = RixDef::CacheKeys::PartyUnitList;

// Turns a missing edit manager into an exception, so callers can use the reference without a check
// of their own.
static PartyEditDataManager& Edit() {
  if (auto* edit = PartyEditDataManager::Instance()) return *edit;
  throw std::logic_error("no party is being edited");
}
static const Data::TParty& Edited() {
  return Edit().GetPartyData(Edit().GetSelectPartyKind(), Edit().GetSelectPartyNo());
}

PartyUnitListObject::PartyUnitListObject() = default;

void PartyUnitListObject::Init() {
  m_UnitListNodeInfoText->SetActive(false);
  m_UnsetNodeText->SetActive(false);
  m_FilterFlag = UnitFilterFlag::All;
  // The filter starts over at All and the cache is overwritten to match, whereas sort type and
  // order are handed to Bind by their cache keys.
  SaveUnitFilterFlag(Keys::kUnitFilterFlagCacheKey, m_FilterFlag);
  Bind({m_ScrollRect, m_UnitSortFilterBtn, m_UnitSortOrderBtn, Keys::kUnitSortTypeCacheKey,
        Keys::kUnitSortOrderCacheKey});
}

Task<> PartyUnitListObject::CreateList() {
  const Data::TParty& party = Edited();
  const std::string mainId = party.GetMainUnitTUnitId(Edit().GetSelectUnitData().no);
  // With a single main unit, standing in place 1, the main choice for place 1 gets no unset node,
  // but the one for the empty place 2 does.
  if (Edit().GetSelectUnitData().isBuddy || mainId.empty() || party.GetMainUnitCount() > 1) {
    AddUnsetNode(party, mainId);
  }
  co_await SortedList::CreateList();
}

PartyUnitListObject::UnitListNode& PartyUnitListObject::MakeNode() {
  UnitListNode& node = *PrefabResourceManager::Instance()->InstantiatePrefabComponent<UnitListNode>(
      PrefabResourceManager::Tag::Common, RixDef::PrefabDefine::Common::kUINodePath,
      RixDef::PrefabDefine::Common::kUnitListNodeName, &*m_ScrollRect->content);
  node.Init();
  return node;
}

void PartyUnitListObject::AddUnsetNode(const Data::TParty& party, const std::string& mainId) {
  const PartyEditDataManager::SelectUnitData& selected = Edit().GetSelectUnitData();
  UnitListNode& node = MakeNode();
  // Moved, not copied, which suits the single unset node; the info text is cloned for each unit
  // instead.
  m_UnsetNodeText->GetNode().SetParent(&node.GetNode());
  m_UnsetNodeText->SetActive(true);
  m_UnsetNodeText->SetText(selected.isBuddy ? kUnsetBuddyText : kUnsetMainText);
  const std::string present = selected.isBuddy ? party.GetSubUnitTUnitId(selected.no) : mainId;
  node.SetOnClickEvent([this, present] {
    // Set before Choose, which already starts to leave the screen.
    Edit().GetSelectUnitData().isUnset = true;
    Choose(present);
  });
}

Component& PartyUnitListObject::CreateNode(Node&) {
  UnitListNode& node = MakeNode();
  // SetNode finds the text through this entry with at(), which throws for a node that was not made
  // here.
  m_InfoTexts[&node] = Node::Instantiate(m_UnitListNodeInfoText->GetNode(), &node.GetNode()).Get<Text>();
  return node;
}

void PartyUnitListObject::SetNode(Component& icon, const std::string& id) {
  UnitListNode& node = static_cast<UnitListNode&>(icon);
  const auto unit = DataManager::Instance()->GetPlayerUnit(id);
  node.SetMCharaId(unit->mCharaId).SetTUnitId(unit->tUnitId).SetSortType(m_SortType);
  node.SetOnClickEvent([this, id = unit->tUnitId] {
    // Checked at the tap, not while the node is built, so the answer fits the party as it is then.
    if (CanUnsetUnit(id)) Choose(id);
  });
  node.SetOnLongTapEvent([this, unit] { Start(ModalManager::Instance()->UnitDetailModal()->Show(unit)); });
  node.Display(UnitListNode::All);
  m_InfoTexts.at(&node)->SetActive(true);
  // Has to follow SetTUnitId, because the id is read back from the node.
  AddSettingNode(node, *m_InfoTexts.at(&node));
}

void PartyUnitListObject::AddSettingNode(UnitListNode& unitListNode, Text& unitListNodeText) const {
  const Data::TParty& party = Edited();
  const std::string& id = unitListNode.TUnitId();
  // An index of 0 means the unit has no such place. A main index of 2 gives the text that starts
  // with "2nd", and it wins over a buddy index.
  const int main = party.GetMainUnitIdx(id), buddy = party.GetSubUnitIdx(id);
  unitListNodeText.SetText(main    ? Fill("{0}　メイン設定中", PartyUnitUtility::GetParyNoText(main))
                           : buddy ? Fill("{0}　バディ設定中", PartyUnitUtility::GetParyNoText(buddy))
                                   : "");
  const PartyEditDataManager::SelectUnitData& selected = Edit().GetSelectUnitData();
  // It would leave its own place empty.
  const bool isOwnMain = selected.isBuddy && main == selected.no && party.GetSubUnitTUnitId(selected.no).empty();
  unitListNode.SetChoosable(!isOwnMain && !PartyEditDataManager::IsSetDuplicationChara(party, id));
}

bool PartyUnitListObject::CanUnsetUnit(const std::string& tUnitId) const {
  const PartyEditDataManager::SelectUnitData& selected = Edit().GetSelectUnitData();
  // False only for the last main unit in its own place, when that place is not lent: with one unit
  // in place 1, tapping that unit does nothing, while tapping another one goes through.
  return selected.isBuddy || Edited().GetMainUnitCount() > 1 || Edit().IsLent(selected.no) ||
         tUnitId != Edited().GetMainUnitTUnitId(selected.no);
}

void PartyUnitListObject::Choose(const std::string& tUnitId) {
  // An id that the player data don't know leaves selectExchangeUnit as it was; the screen closes
  // all the same.
  if (DataManager::Instance()->ContainsKeyPlayerUnit(tUnitId)) {
    Edit().GetSelectUnitData().selectExchangeUnit = DataManager::Instance()->GetPlayerUnit(tUnitId);
  }
  PartyUnitListManager::Instance()->PopTransition();
}

std::vector<std::string> PartyUnitListObject::GetIds() const {
  return DataManager::Instance()->GetSortAndFilterTUnitIdList(m_SortType, m_SortOrder, m_FilterFlag);
}

void PartyUnitListObject::OnSortFilterButton() {
  const auto change = [this, self = Ref<Component>(this)](SortType sortType, UnitFilterFlag filterFlag) {
    if (!self) return;  // the dialog is shared, and outlives the screen
    // Stored before ChangeSortType, since GetIds reads the member when the list is built again.
    m_FilterFlag = filterFlag;
    SaveUnitFilterFlag(Keys::kUnitFilterFlagCacheKey, filterFlag);
    ChangeSortType(sortType);
  };
  ModalManager::Instance()->ShowUnitSortFilterModal(m_SortType, m_FilterFlag, change);
}

}  // namespace Tessmoor::Rix::Party
