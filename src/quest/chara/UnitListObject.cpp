/*
 * Builds the list of the player's units and ties each node to its character's quest: an open quest
 * gives a tap and a row of pips, any other unit is sealed. SortedList supplies the building and
 * sorting, and this class answers it with the ids, the empty nodes and their contents. The scroll
 * position passes through the temporary save, so the list can come back where it was left.
 */
#include "quest/chara/UnitListObject.h"

#include "app/ModalManager.h"
#include "assets/PrefabResourceManager.h"
#include "core/player/DataManager.h"
#include "quest/QuestStageUtility.h"
#include "quest/chara/QuestCharaDataManager.h"
#include "quest/chara/QuestCharaManager.h"
#include "storage/SaveDataManager.h"
#include "ui/NodeExtensions.h"
#include "ui/SortOrderButton.h"
#include "ui/UnitListNode.h"

namespace Tessmoor::Rix::Quest::Chara {

using Common::UI::UnitListNode;
using SortFilterUtility::UnitFilterFlag;
namespace Keys = RixDef::CacheKeys::CharaQuest;

void QuestCharaProgress::ShowProgress(int progress) {
  SetActive(true);
  for (Node* pip : GetNode().Children()) {
    // The index counts from 0: with a progress of 2 the first two pips are on and the rest off. A
    // progress of 0 turns all of them off, and one above the number of pips turns all of them on.
    pip->Find("On")->SetActive(pip->SiblingIndex() < progress);
    pip->Find("Off")->SetActive(pip->SiblingIndex() >= progress);
  }
}

UnitListObject::UnitListObject() = default;

void UnitListObject::Init() {
  Bind({&*m_ScrollRect, &*m_UnitSortFilterBtn, &*m_UnitSortOrderBtn, Keys::kUnitSortTypeCacheKey,
        Keys::kUnitSortOrderCacheKey});
  // The filter starts at All each time, and SetFilter writes that over the flag kept in the cache.
  SetFilter(UnitFilterFlag::All);
}

std::optional<float> UnitListObject::TakeScrollPosition() {
  SaveDataManager& store = *SaveDataManager::Instance();
  if (!store.IsTmpSave(SaveKeys::KEY_TMP_QUEST_CHARA_SCROLLBAR)) return std::nullopt;
  return store.TmpLoad<float>(SaveKeys::KEY_TMP_QUEST_CHARA_SCROLLBAR);
}

Task<> UnitListObject::Build() {
  // Without a saved position the value is 1, and at 1 the list is left as it was built. A lower
  // value can be applied only after CreateList has ended, since the nodes give the list its
  // height.
  const float position = TakeScrollPosition().value_or(1);
  co_await CreateList();
  if (position < 1) m_ScrollRect->SetVertical(position);
}

void UnitListObject::Show() {
  m_Canvas->SetEnabled(true);
  // This serves the return from the stages, when the list still exists and Build isn't run again.
  if (const auto position = TakeScrollPosition()) m_ScrollRect->SetVertical(*position);
}

std::vector<std::string> UnitListObject::GetIds() const {
  return DataManager::Instance()->GetSortAndFilterTUnitIdList(m_SortType, m_SortOrder, m_FilterFlag);
}

Component& UnitListObject::CreateNode(Node& content) {
  auto& node = *PrefabResourceManager::Instance()->InstantiatePrefabComponent<UnitListNode>(
      PrefabTag::Common, "Prefabs/Common/UI/Node", "UnitListNode", &content);
  // Both parts are copied in before the node is initialised, and SetNode later finds the seal by
  // its name and the pips by their type.
  AddCopy(*m_SealedImg, node.GetNode());
  AddCopy(*m_QuestCharaProgress, node.GetNode());
  node.Init();
  return node;
}

void UnitListObject::SetNode(Component& component, const std::string& tUnitId) {
  auto& node = static_cast<UnitListNode&>(component);
  // The result is used without a check, so the id has to be that of a unit the player owns, as
  // those from GetIds are.
  const int64_t mCharaId = DataManager::Instance()->GetPlayerUnit(tUnitId)->mCharaId;
  const QuestCharaData* quest = QuestCharaDataManager::Instance()->Find(mCharaId);
  node.SetMCharaId(mCharaId).SetTUnitId(tUnitId).SetSortType(m_SortType);
  // The rarity or parameter is left out until the player has used the sorting or the filter.
  node.Display(m_ShowsSortedValue ? UnitListNode::All : UnitListNode::All & ~UnitListNode::RareOrParameter);
  // The handler, the interaction, the seal and the pips all depend on the same pointer, so a
  // sealed unit has no tap and no progress.
  node.SetOnClickEvent(quest ? [this, mCharaId] { OnUnit(mCharaId); } : std::function<void()>());
  node.SetInteractable(quest);
  node.Find(m_SealedImg->NodeName())->SetActive(!quest);
  QuestCharaProgress& progress = *node.GetNode().GetBelow<QuestCharaProgress>(true);
  quest ? progress.ShowProgress(quest->GetClearNum()) : progress.Hide();
}

void UnitListObject::OnUnit(int64_t mCharaId) {
  // The position is rounded to a tenth: 0.47 becomes 4.7, then 5, and is saved as 0.5. From 0.95
  // upwards it becomes 1, which Build treats as no move at all.
  SaveDataManager::Instance()->TmpSave(SaveKeys::KEY_TMP_QUEST_CHARA_SCROLLBAR,
                                       std::round(m_ScrollRect->GetPosition().y * 10) / 10);
  QuestStageUtility::AddSceneQuestCharaStage(mCharaId);
  QuestCharaManager::Instance()->Hide();
}

void UnitListObject::SetFilter(UnitFilterFlag filterFlag) {
  m_FilterFlag = filterFlag;
  SortFilterUtility::SaveUnitFilterFlag(Keys::kUnitFilterFlagCacheKey, filterFlag);
}

void UnitListObject::OnSortFilterButton() {
  if (ModalManager::Instance()->IsShowUnitSortFilterModal()) return;
  ModalManager::Instance()->ShowUnitSortFilterModal(
      m_SortType, m_FilterFlag, [self = Ref<UnitListObject>(this)](SortType sortType, UnitFilterFlag filterFlag) {
        if (!self) return;
        // The flag and the filter are set before the sort type changes, because GetIds and SetNode
        // read them when the list is made anew.
        self->m_ShowsSortedValue = true;
        self->SetFilter(filterFlag);
        self->ChangeSortType(sortType);
      });
}

void UnitListObject::OnSortOrderButton() {
  // The flag goes first so that nodes refreshed by the base class already show the value they are
  // sorted by.
  m_ShowsSortedValue = true;
  SortedList::OnSortOrderButton();
}

}  // namespace Tessmoor::Rix::Quest::Chara
