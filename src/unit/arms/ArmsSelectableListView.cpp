/*
 * Runs the list in the arms' dialog in one of two modes, which the dialog's display mode decides:
 * arms to wear or materials to use up. Init comes first, since it stores the dialog and binds the
 * order controls. CreateSelectableArmsList keeps the arms and the callback, GetIds sorts and
 * filters them, and SetNode shows each id. Taps go to the callback through Report; the marks are
 * set from outside with ViewSelectedNodes.
 */
#include "unit/arms/ArmsSelectableListView.h"

#include "app/ModalManager.h"
#include "core/player/DataManager.h"
#include "ui/SortOrderButton.h"
#include "unit/UnitManager.h"
#include "unit/arms/ArmsRows.h"

namespace Tessmoor::Rix::UI::Arms {

using namespace Rix::Arms;
using SortFilterUtility::ArmsFilterFlag;

constexpr Color kGreen{0, 1, 0, 1}, kRed{1, 0, 0, 1};

ArmsSelectableListView::ArmsSelectableListView() = default;

void ArmsSelectableListView::Init(ArmsDetailModal& dialog) {
  using namespace RixDef::CacheKeys::ArmsDetail;
  // Has to be stored before IsEquip is asked, which reads the mode from the dialog.
  m_ArmsDetailModal = &dialog;
  const bool isEquip = IsEquip();
  m_SelectableListEquipCanvas->SetEnabled(isEquip);
  m_SelectableListEvolveCanvas->SetEnabled(!isEquip);
  SetArmsEvolveBtnInteractable(false);
  // Each mode has its own cache keys, so an order chosen for wearing leaves the one for materials
  // alone.
  Bind({&*m_SelectableArmsList, &*m_SortFilterBtn, &*m_SortOrderBtn,
        isEquip ? kEquipSortTypeCacheKey : kLvUpAndEvolveSortTypeCacheKey,
        isEquip ? kEquipSortOrderCacheKey : kLvUpAndEvolveSortOrderCacheKey});
  m_FilterKey = isEquip ? kEquipFilterFlagCacheKey : kLvUpAndEvolveFilterFlagCacheKey;
  // The filter starts at All, and saving it overwrites what was kept under this mode's key.
  m_FilterFlag = ArmsFilterFlag::All;
  SortFilterUtility::SaveArmsFilterFlag(m_FilterKey, m_FilterFlag);
}

bool ArmsSelectableListView::IsEquip() const {
  return m_ArmsDetailModal->displayMode() == ArmsDetailModal::DisplayMode::Equip;
}

// --- rows ---

Task<> ArmsSelectableListView::CreateSelectableArmsList(ArmsArray arms, ArmsDetailModal::NodeAction action) {
  m_SelectableArmsData = std::move(arms);
  m_ArmsSelectableArmsNodeEvent = std::move(action);
  m_FilterFlag = ArmsFilterFlag::All;
  CreateListAtOnce();
  // A frame passes before the list scrolls to its top, so that the new rows can be laid out first.
  co_await NextFrame();
  m_List->SetVertical(1);
}

void ArmsSelectableListView::ClearSelectableArmsList() {
  // Stopped first, so that a list still gliding doesn't move on after its rows are gone.
  m_List->StopInertia();
  m_SelectableArmsData.clear();
  DestroyNodes([](const Component&) { return true; });
}

/// The empty id is the row that takes arms off.
std::vector<std::string> ArmsSelectableListView::GetIds() const {
  auto ids = DataManager::GetSortAndFilterTArmsIdList(m_SelectableArmsData, m_SortType, m_SortOrder, m_FilterFlag);
  // Put in front after sorting and filtering, so neither can move or drop it: b, a becomes empty,
  // b, a. In this mode there is a row even when the filter leaves no arms.
  if (IsEquip()) ids.emplace(ids.begin());
  return ids;
}

Component& ArmsSelectableListView::CreateNode(Node& content) {
  ArmsListNode& row = CreateRow(content);
  // The handler passes the row and not an id, so a tap reports whatever arms the row stands for at
  // that moment.
  return row.SetOnClickEvent([this, &row] { Report(&row); });
}

void ArmsSelectableListView::SetNode(Component& node, const std::string& tArmsId) {
  auto& row = static_cast<ArmsListNode&>(node);
  // The row without arms ends here, because ShowInRow would look its empty id up in the player's
  // data.
  if (tArmsId.empty()) return row.SetNoticeText("外す").Display(ArmsListNode::ArmsIcon | ArmsListNode::NoticeText);
  // The node may have shown other arms before, whose mark must not pass to these.
  row.UnselectNodeImmediately();
  ShowInRow(row, tArmsId, m_SortType);
  if (!IsEquip()) row.SetSelectModeInteractable();
}

void ArmsSelectableListView::EmptyNode(Component& node) { EmptyRow(static_cast<ArmsListNode&>(node)); }

void ArmsSelectableListView::Report(ArmsListNode* row) const {
  if (m_ArmsSelectableArmsNodeEvent) m_ArmsSelectableArmsNodeEvent(row);
}

void ArmsSelectableListView::ViewSelectedNodes(const std::vector<std::string>& tArmsIds) {
  // Rows that are not named lose their mark in the same pass, so callers give the whole selection:
  // after a, passing b and c leaves just b and c marked.
  for (ArmsListNode* row : ShownNodes<ArmsListNode>()) MarkRow(*row, std::ranges::count(tArmsIds, row->tArmsId()) > 0);
}

// --- order and filter ---

void ArmsSelectableListView::OnSortFilterButton() {
  // This mask stays until ReflashSelectableArmsList, started by the callback below, lifts it at
  // its end.
  SetInteractable(false, "");
  ModalManager::Instance()->ShowArmsSortFilterModal(
      m_SortType, m_FilterFlag,
      [self = Ref<ArmsSelectableListView>(this)](SortType sortType, ArmsFilterFlag filterFlag) {
        if (!self) return;
        self->SetSortType(sortType);
        self->m_FilterFlag = filterFlag;
        SortFilterUtility::SaveArmsFilterFlag(self->m_FilterKey, filterFlag);
        // A second tap beside the small dialog is not to close this one as well.
        self->m_ArmsDetailModal->ModalObject()->ResetShowStartTime();
        self->Start(self->ReflashSelectableArmsList(true));
      });
}

void ArmsSelectableListView::OnOrderChanged() { Start(ReflashSelectableArmsList(false)); }

Task<> ArmsSelectableListView::ReflashSelectableArmsList(bool isModal) {
  if (isModal) {
    // The choice arrives while the small dialog may still be open or moving, so the rebuild waits
    // until none of these is.
    co_await While([] {
      const ModalManager& dialogs = *ModalManager::Instance();
      return dialogs.IsShowUnitSortFilterModal() || dialogs.IsAnimationUnitSortFilterModal() ||
             dialogs.IsShowArmsSortFilterModal() || dialogs.IsAnimationArmsSortFilterModal();
    });
    co_await Seconds(0.08);
  }
  ReflashList();
  const auto rows = ShownNodes<ArmsListNode>();
  if (!IsEquip()) {
    const auto& materials = Unit::UnitManager::Instance()->GetSelectedMaterialTArmsIdList();
    for (ArmsListNode* row : rows) {
      // SetNode has cleared the marks, so chosen materials are marked again. One that the filter
      // hides has no row here, but nothing in this method takes it out of the choice.
      if (std::ranges::count(materials, row->tArmsId())) row->SelectNodeImmediately();
    }
    // Null tells the callback that the list was rebuilt without a tap on a row.
    Report(nullptr);
  } else if (!rows.empty()) {
    // The front row is reported as if it had been tapped, so the callback has a current row after
    // the rebuild.
    Report(rows.front());
  }
  co_await Seconds(0.02);
  SetInteractable(true, "");
}

// --- mask and panels ---

void ArmsSelectableListView::SetInteractable(bool interactable, const std::string& maskMessage) {
  m_CanvasGroup->interactable = interactable;
  m_SortFilterBtn->SetInteractable(interactable);
  m_SortOrderBtn->SetInteractable(interactable);
  m_SelectableMaskImage->SetActive(!interactable);
  m_SelectableMaskText->SetText(maskMessage);
  m_SelectableArmsList->Find<Text>("NothingText")->SetEnabled(interactable);  // the mask has a word of its own
}

void ArmsSelectableListView::SetArmsEquipBtnEvent(std::function<void()> action) {
  m_SelectableListEquipBtn->button()->SetButtonOnClick(std::move(action));
}
void ArmsSelectableListView::SetArmsEvolveBtnEvent(std::function<void()> action) {
  m_SelectableListEvolveBtn->button()->SetButtonOnClick(std::move(action));
}
void ArmsSelectableListView::SetArmsEvolveBtnInteractable(bool interactable) {
  m_SelectableListEvolveBtn->SetInteractable(interactable);
}

void ArmsSelectableListView::SetArmsEvolveNeedMana(int32_t need, bool isDiscounted) {
  m_SelectableListEvolveNeedMana->SetText(std::to_string(need));
  if (isDiscounted) m_SelectableListEvolveNeedMana->SetColor(kGreen);
}

void ArmsSelectableListView::SetArmsEvolveHavingMana(int32_t need, int32_t having) {
  m_SelectableListEvolveHavingMana->SetText(std::to_string(having));
  // Exactly enough counts as enough: with a need of 500, having 500 is green and 499 is red.
  m_SelectableListEvolveHavingMana->SetColor(having < need ? kRed : kGreen);
}

}  // namespace Tessmoor::Rix::UI::Arms
