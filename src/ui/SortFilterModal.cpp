/*
 * Runs a dialog in which one sort type and a set of filter flags are picked, and hands both to a
 * callback at closing. Init builds the window and fills two maps from enum value to button; taps
 * then change the chosen values and repaint the buttons through those maps. Init has to come
 * before Setup, because painting walks the maps and marks nothing while they are empty.
 */
#include "ui/SortFilterModal.h"

#include "base/Extensions.h"

namespace Tessmoor::Rix::UI {

using EnumExtensions::Exclude;
using EnumExtensions::HasFlag;

static ButtonExtension* FindButton(const Node& buttons, const std::string& name) {
  const Node* node = buttons.FindDeep(name);
  ButtonExtension* button = node ? node->Get<ButtonExtension>() : nullptr;
  if (!button) throw std::runtime_error("there is no button " + name);
  return button;
}

template <class Flag>
void SortFilterModal<Flag>::Init() {
  m_ModalObject = ModalManager::Instance()->CreateCommonModal(NodeName());
  m_ModalObject->Init();
  m_ModalObject->SetWindowSize(WindowSize.x, WindowSize.y)
      .SetDisplayTitle(true, kWindowTitle)
      .SetCloseEvent([this] { CloseEvent(); })
      .SetContents(GetNode());
  for (const auto& [name, sortType] : AllOf<SortType>()) {
    ButtonExtension* button = FindButton(*m_SortBtns, "Sort" + std::string(name) + "Btn");
    button->SetButtonOnClick([this, type = sortType] { SelectSortType(type); });
    m_SortBtnDic[sortType] = button;
  }
  for (const auto& [name, flag] : AllOf<Flag>()) {
    // A group's mask is also a named value of the enum but has no button, so without this skip
    // FindButton would throw.
    if (std::ranges::count(m_Groups, flag)) continue;
    ButtonExtension* button = FindButton(*m_FilterBtns, "Filter" + std::string(name) + "Btn");
    button->SetButtonOnClick([this, tapped = flag] { SelectFilterFlag(tapped); });
    m_FilterBtnDic[flag] = button;
  }
}

/// The colour is the only mark.
static void Mark(ButtonExtension& button, bool isSelected) {
  button.normal = isSelected ? Color::White() : Color{0.5f, 0.5f, 0.5f, 1};
  button.RefreshTint();
}

template <class Flag>
void SortFilterModal<Flag>::Setup(SortType sortType, Flag filterFlag) {
  SelectSortType(sortType);
  // Set directly and not through SelectFilterFlag, whose tap rules would change a filter that is
  // being restored.
  m_FilterFlag = filterFlag;
  Reflect();
}

template <class Flag>
void SortFilterModal<Flag>::CloseEvent() {
  // The member is emptied before the call, so the callback runs once and may itself set the one
  // for the next close.
  if (const auto closeEvent = std::exchange(m_CloseEvent, nullptr)) closeEvent(m_SortType, m_FilterFlag);
  Hide();
}

template <class Flag>
void SortFilterModal<Flag>::SelectSortType(SortType sortType) {
  for (const auto& [type, button] : m_SortBtnDic) Mark(*button, type == sortType);
  m_SortType = sortType;
}

template <class Flag>
void SortFilterModal<Flag>::SelectFilterFlag(Flag tapped) {
  if (tapped == Flag::All) {
    m_FilterFlag = Flag::All;
  } else if (const auto group = std::ranges::find_if(m_Groups, [&](Flag all) { return HasFlag(all, tapped); });
             group != m_Groups.end()) {
    // With a group of 1|2|4 and a filter of 7, tapping 2 gives 2, then 4 gives 6, then 2 gives 4;
    // a further tap on 4 would leave 0 in the group and changes nothing. Bits of other groups are
    // kept throughout.
    if (HasFlag(m_FilterFlag, *group)) {
      m_FilterFlag = Exclude(m_FilterFlag, *group) | tapped;
    } else if (!HasFlag(m_FilterFlag, tapped)) {
      m_FilterFlag |= tapped;
    } else if ((Exclude(m_FilterFlag, tapped) & *group) != Flag(0)) {  // the last one stays
      m_FilterFlag = Exclude(m_FilterFlag, tapped);
    }
  }
  Reflect();
}

template <class Flag>
void SortFilterModal<Flag>::Reflect() {
  for (const auto& [flag, button] : m_FilterBtnDic) {
    Mark(*button, flag == Flag::All ? m_FilterFlag == Flag::All : HasFlag(m_FilterFlag, flag));
  }
}

// The method bodies are in this source file and the header declares these two instances extern, so
// another flag type needs a line in both places or it won't link.
template class SortFilterModal<SortFilterUtility::UnitFilterFlag>;
template class SortFilterModal<SortFilterUtility::ArmsFilterFlag>;

}  // namespace Tessmoor::Rix::UI
