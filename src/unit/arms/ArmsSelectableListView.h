/*
 * Offers arms in a sorted, filtered list and reports taps to a callback, with one set of rows
 * serving both wearing and evolving. Init comes before all else, then CreateSelectableArmsList
 * fills the list, and the setters keep marks, mask and panels in step with the dialog. SortedList
 * is a private base, so users rebuild the rows through ReflashSelectableArmsList.
 */
#pragma once
#include "ui/SortedList.h"
#include "unit/arms/ArmsDetailModal.h"

namespace Tessmoor::Rix::UI::Arms {

/// The list in the arms' dialog: what a unit could wear, or the materials for an evolution. It decides nothing.
class ArmsSelectableListView : public Component, private SortedList {
 public:
  using ArmsDetailModal = Rix::Arms::ArmsDetailModal;
  using ArmsArray = std::vector<std::shared_ptr<Data::ArmsData>>;

  ArmsSelectableListView();
  void Init(ArmsDetailModal& dialog);

  /// All rows at once, without a filter.
  Task<> CreateSelectableArmsList(ArmsArray arms, ArmsDetailModal::NodeAction action);
  // Lets go of the arms and destroys the rows; the callback stays until the next list replaces it.
  void ClearSelectableArmsList();
  /// After the order or the filter has changed; `isModal` lets their dialog go first.
  Task<> ReflashSelectableArmsList(bool isModal);  // sic
  void ViewSingleSelectedNode(const std::string& tArmsId) { ViewSelectedNodes({tArmsId}); }
  void ViewSelectedNodes(const std::vector<std::string>& tArmsIds);

  // False masks the list with the message and locks the sort and filter buttons as well; true
  // lifts all of that.
  void SetInteractable(bool interactable, const std::string& maskMessage);
  void SetArmsCapacityText(const std::string& text) { m_SelectableArmsCapacityText->SetText(text); }
  void SetArmsEquipBtnEvent(std::function<void()> action);
  void SetArmsEvolveBtnEvent(std::function<void()> action);
  void SetArmsEvolveBtnInteractable(bool interactable);
  void SetArmsEvolveNeedMana(int32_t need, bool isDiscounted);
  void SetArmsEvolveHavingMana(int32_t need, int32_t having);

 private:
  bool IsEquip() const;
  // Does nothing without a callback. `row` is null after a rebuild in the evolution's mode, so
  // callbacks have to expect that.
  void Report(Common::UI::ArmsListNode* row) const;

  std::vector<std::string> GetIds() const override;
  Component& CreateNode(Node& content) override;
  void SetNode(Component& node, const std::string& tArmsId) override;
  void EmptyNode(Component& node) override;
  void OnSortFilterButton() override;
  void OnOrderChanged() override;

  Child<CanvasGroup> m_CanvasGroup{this, ""};
  Child<Text> m_SelectableArmsCapacityText{this, "ArmsSelectableListCapacity/ArmsSelectableListCapacityText"};
  Child<ScrollView> m_SelectableArmsList{this, "SelectableArmsList"};
  Child<Canvas> m_SelectableListEquipCanvas{this, "SelectableListEquip"};
  Child<Common::UI::CommonButton> m_SelectableListEquipBtn{this, "SelectableListEquip/ArmsSelectableListOkBtn"};
  Child<Canvas> m_SelectableListEvolveCanvas{this, "SelectableListEvolve"};
  Child<Text> m_SelectableListEvolveNeedMana{this, "SelectableListEvolve/ArmsEvolveNeedMana/ArmsEvolveNeedManaText"};
  Child<Text> m_SelectableListEvolveHavingMana{this,
                                               "SelectableListEvolve/ArmsEvolveHavingMana/ArmsEvolveHavingManaText"};
  Child<Common::UI::CommonButton> m_SelectableListEvolveBtn{this, "SelectableListEvolve/ArmsSelectableListEvolveBtn"};
  Child<Image> m_SelectableMaskImage{this, "SelectableListMask"};
  Child<Text> m_SelectableMaskText{this, "SelectableListMask/Text"};
  Child<ButtonExtension> m_SortFilterBtn{this, "ArmsSelectableListSortFilterBtn"};
  Child<Common::UI::SortOrderButton> m_SortOrderBtn{this, "ArmsSelectableListSortOrderBtn"};

  Ref<ArmsDetailModal> m_ArmsDetailModal;
  // All arms as handed over; GetIds picks from them anew each time, so a wider filter brings rows
  // back. Shared ownership keeps the records alive here even when the player's data drops them.
  ArmsArray m_SelectableArmsData;
  ArmsDetailModal::NodeAction m_ArmsSelectableArmsNodeEvent;
  SortFilterUtility::ArmsFilterFlag m_FilterFlag{};
  // Only a view: the key's text has to outlive this object.
  std::string_view m_FilterKey;
};

}  // namespace Tessmoor::Rix::UI::Arms
