// The list, and the choice of what is to be sold.
#include "unit/arms/ArmsListObject.h"

#include "app/ModalManager.h"
#include "core/master/MasterDataManager.h"
#include "core/player/DataManager.h"
#include "core/units/ArmsUtil.h"
#include "ui/SortOrderButton.h"
#include "ui/TweenEx.h"
#include "unit/UnitManager.h"
#include "unit/arms/ArmsRecords.h"
#include "unit/arms/ArmsRows.h"

namespace Tessmoor::Rix::Unit {

using Common::UI::ArmsListNode;
using SortFilterUtility::ArmsFilterFlag;
using State = UnitManager::State;
namespace Keys = RixDef::CacheKeys::UnitScene;

ArmsListObject::ArmsListObject() = default;

void ArmsListObject::Init() {
  Bind({&*m_ArmsList, &*m_ArmsSortFilterBtn, &*m_ArmsSortOrderBtn, Keys::kArmsSortTypeCacheKey,
        Keys::kArmsSortOrderCacheKey},
       {State::DisplayArmsList, State::DisplaySellArms});
  // Each Init goes back to All and overwrites the cached flag, so an earlier filter doesn't carry
  // over.
  m_FilterFlag = ArmsFilterFlag::All;
  SortFilterUtility::SaveArmsFilterFlag(Keys::kArmsFilterFlagCacheKey, m_FilterFlag);
  SetListCreated(false);
  m_ArmsSellCanvas->SetEnabled(false);
  m_ArmsCapacityPlusBtn->SetButtonOnClick([this] { OnArmsCapacityPlusBtn(); });
  m_ArmsSellResetSelectBtn->SetButtonOnClick([this] {
    // False clears the choice but stays in the selling mode.
    if (IsIdle()) ResetSellList(false);
  });
  m_ArmsSellCancelBtn->SetButtonOnClick([this] { OnArmsSellCancelBtn(); });
}

// While this is false, OnArmsNode ignores taps on rows and both sorting buttons are disabled.
// CreateList sets it only once the rows are there.
void ArmsListObject::SetListCreated(bool isCreated) {
  m_IsListCreated = isCreated;
  m_ArmsSortFilterBtn->SetInteractable(isCreated);
  m_ArmsSortOrderBtn->SetInteractable(isCreated);
}

Task<> ArmsListObject::CreateList() {
  co_await SortedSheet::CreateList();
  SetListCreated(true);
}

void ArmsListObject::ReflashList() {
  SortedSheet::ReflashList();
  // The canvas doubles as the flag for the selling mode; SetNode reads it in the same way.
  if (!m_ArmsSellCanvas->IsEnabled()) return;
  // Nothing is sold that the player can't see.
  std::erase_if(m_ArmsSellTarmsIdList, [this](const std::string& id) { return !std::ranges::count(ShownIds(), id); });
  ShowSellSelection();
}

void ArmsListObject::Show() {
  ReflashmArmsCapacityText();
  SortedSheet::Show();
}

void ArmsListObject::ReflashmArmsCapacityText() {
  m_ArmsCapacityText->SetText(Data::ArmsUtil::GetArmsCapacityText());
  m_ArmsCapacityPlusBtn->SetInteractable(DataManager::Instance()->CanExtensionCapacity());
}

std::vector<std::string> ArmsListObject::GetIds() const {
  return DataManager::GetSortAndFilterTArmsIdList(DataManager::Instance()->GetAllArmsData(), m_SortType, m_SortOrder,
                                                  m_FilterFlag);
}

Component& ArmsListObject::CreateNode(Node& content) {
  ArmsListNode& row = Arms::CreateRow(content);
  return row.SetOnClickEvent([this, &row] { OnArmsNode(row); });
}

void ArmsListObject::SetNode(Component& node, const std::string& tArmsId) {
  auto& row = static_cast<ArmsListNode&>(node);
  Arms::ShowInRow(row, tArmsId, m_SortType);
  m_ArmsSellCanvas->IsEnabled() ? row.SetSelectModeInteractable() : row.SetSelectable();
}

void ArmsListObject::EmptyNode(Component& node) { Arms::EmptyRow(static_cast<ArmsListNode&>(node)); }

void ArmsListObject::RemoveArms(const Ids& tArmsIds) {
  // The data has to go first, because the capacity text and GetIds both read what DataManager
  // still holds.
  DataManager::Instance()->DeleteArmsData(tArmsIds);
  DestroyNodes([&](const Component& node) {
    return std::ranges::count(tArmsIds, static_cast<const ArmsListNode&>(node).tArmsId()) > 0;
  });
  ReflashmArmsCapacityText();
  ReflashList();
}

void ArmsListObject::ShowSortFilterModal() {
  ModalManager::Instance()->ShowArmsSortFilterModal(
      m_SortType, m_FilterFlag, [self = Ref<ArmsListObject>(this)](SortType sortType, ArmsFilterFlag filterFlag) {
        // The modal may call back after this list is gone, so the callback holds a Ref and checks
        // it.
        if (!self) return;
        // The filter is stored before the sort type changes, so that a list rebuilt through GetIds
        // uses both new values.
        self->m_FilterFlag = filterFlag;
        SortFilterUtility::SaveArmsFilterFlag(Keys::kArmsFilterFlagCacheKey, filterFlag);
        self->ChangeSortType(sortType);
      });
}

void ArmsListObject::OnArmsNode(const ArmsListNode& node) {
  if (!m_IsListCreated) return;
  UnitManager& screen = *UnitManager::Instance();
  if (screen.state() == State::DisplayArmsList) {
    m_DetailSelectedTArmsId = node.tArmsId();
    // Materials chosen for the arms opened before must not carry over to these.
    m_ArmsEvolveMaterialTArmsIdList.clear();
    screen.ShowArmsDetail(m_DetailSelectedTArmsId);
  } else if (screen.state() == State::DisplaySellArms && !node.playSelectAnimation()) {
    SelectSellArms(node.tArmsId());
  }
}

// --- the choice for a sale ---

void ArmsListObject::SwichSellMode(bool enable) {
  m_ArmsSellCanvas->SetEnabled(enable);
  // The argument is turned round: entering the mode only clears the choice, while leaving it also
  // restores the rows and the button.
  ResetSellList(!enable);
}

void ArmsListObject::ResetSellList(bool exitSellMode) {
  m_ArmsSellTarmsIdList.clear();
  ShowSellSelection();
  // ShowSellSelection has just left the rows in their selection state and the sell button off, as
  // nothing is chosen. Leaving the mode must undo both afterwards, and the button then depends on
  // whether the player has arms at all.
  if (!exitSellMode) return;
  for (ArmsListNode* row : ShownNodes<ArmsListNode>()) row->SetSelectable();
  UnitManager::Instance()->InteractableArmsSellBtn(DataManager::Instance()->HaveArmsCount() > 0);
}

void ArmsListObject::OnArmsSellCancelBtn() {
  if (IsIdle()) UnitManager::Instance()->DisplayArmsList();
}

void ArmsListObject::SelectSellArms(const std::string& tArmsId) {
  // The number of erased entries tells whether the arms were chosen, so one call both tests and
  // deselects. At the limit a new piece isn't added, but a chosen one can still be dropped.
  const bool wasSelected = std::erase(m_ArmsSellTarmsIdList, tArmsId) > 0;
  if (!wasSelected && SellArmsCount() < Arms::Sale::kMaxCount) m_ArmsSellTarmsIdList.push_back(tArmsId);
  ShowSellSelection();
}

// The price is looked up by rarity and level for each piece and added up; an empty list gives 0.
int32_t ArmsListObject::GainOf(const Ids& tArmsIds) {
  int32_t gain = 0;
  for (const std::string& id : tArmsIds) {
    const auto arms = DataManager::Instance()->GetArmsData(id);
    gain += FieldOf(MasterDataManager::Instance()->GetMArmsSell(arms->rare, arms->lv), &Data::M_arms_sell::gain_mana);
  }
  return gain;
}

void ArmsListObject::ShowSellSelection() {
  const bool isFull = SellArmsCount() == Arms::Sale::kMaxCount;
  for (ArmsListNode* row : ShownNodes<ArmsListNode>()) {
    // The mark has to be set before the next line asks whether the row is selected.
    Arms::MarkRow(*row, std::ranges::count(m_ArmsSellTarmsIdList, row->tArmsId()) > 0);
    // At the limit only the chosen rows stay open to taps, so that a choice can be taken back.
    // Once one is dropped, the next pass opens the others again.
    isFull && !row->isSelected() ? row->SetUnselectable() : row->SetSelectModeInteractable();
  }
  m_ArmsSellSelectCountText->SetText(Fill("{0}/{1}", SellArmsCount(), Arms::Sale::kMaxCount));
  // The exchange stores the new total and returns the old one, from which the number counts on:
  // with 300 chosen, adding a piece worth 150 runs from 300 to 450.
  const int32_t before = std::exchange(m_ArmsSellGainMana, GainOf(m_ArmsSellTarmsIdList));
  // A count that still runs would write to the same text as the new one.
  m_GainCount.Kill();
  m_GainCount = TweenEx::DOTextInt(*m_ArmsSellGainManaText, before, m_ArmsSellGainMana, 0.2f);
  // During a sale the button follows the choice; on leaving, ResetSellList sets it anew after
  // this.
  UnitManager::Instance()->InteractableArmsSellBtn(SellArmsCount() > 0);
}

}  // namespace Tessmoor::Rix::Unit
