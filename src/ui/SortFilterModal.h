#pragma once
#include <functional>
#include <span>

#include "app/ModalManager.h"
#include "core/player/SortFilterUtility.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix::UI {

/// Where the player chooses the order of a list and what it shows. Whatever is chosen when it closes counts.
///
/// Flags come in groups, of which one flag always stays. From a full group a tap takes the tapped flag alone; then taps
/// add and remove single ones.
template <class Flag>
class SortFilterModal : public Component {
 public:
  using SortType = SortFilterUtility::SortType;
  using FilterFlag = Flag;
  static constexpr const char* kWindowTitle = "ソートフィルター";

  void Init();
  void Setup(SortType sortType, Flag filterFlag);
  /// For the next close only.
  void SetCloseEvent(std::function<void(SortType, Flag)> closeEvent) { m_CloseEvent = std::move(closeEvent); }
  void Show() { m_ModalObject->Show(); }
  void Hide() { m_ModalObject->Hide(); }
  void CloseEvent();
  void SelectSortType(SortType sortType);
  void SelectFilterFlag(Flag filterFlag);
  bool IsShow() const { return m_ModalObject && m_ModalObject->IsShow(); }
  bool IsAnimation() const { return m_ModalObject && m_ModalObject->IsAnimation(); }

 protected:
  SortFilterModal(Vec2 windowSize, std::vector<Flag> groups) : WindowSize(windowSize), m_Groups(std::move(groups)) {}

 private:
  void Reflect();

  const Vec2 WindowSize;
  const std::vector<Flag> m_Groups;  // all flags of each
  Child<Node> m_SortBtns{this, "Sort/SortBtns"};
  Child<Node> m_FilterBtns{this, "Filter/FilterBtns"};
  Ref<ModalObject> m_ModalObject;
  std::function<void(SortType, Flag)> m_CloseEvent;
  SortType m_SortType = SortType::Rare;
  Flag m_FilterFlag = Flag::All;
  std::map<SortType, Ref<ButtonExtension>> m_SortBtnDic;
  std::map<Flag, Ref<ButtonExtension>> m_FilterBtnDic;
};

extern template class SortFilterModal<SortFilterUtility::UnitFilterFlag>;
extern template class SortFilterModal<SortFilterUtility::ArmsFilterFlag>;

}  // namespace Tessmoor::Rix::UI
