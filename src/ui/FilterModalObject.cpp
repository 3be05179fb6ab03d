/*
 * Runs a filter dialog whose toggles come from the node tree, grouped by the name of their parent.
 * Init collects them and builds the window, Setup labels them and begins the list of actions, and
 * Show records their states so that Cancel can bring them back. Submitting rebuilds the conditions
 * from the toggles and then runs the listeners. The calls must come in the order Init, Setup,
 * AddFilterEvent, Show.
 */
#include "ui/FilterModalObject.h"

#include "app/ModalManager.h"
#include "engine/Parse.h"
#include "engine/Utf8.h"
#include "engine/ui/Layout.h"

namespace Tessmoor::Rix {

using Common::UI::ButtonType;
using Common::UI::CommonButton;

static int NumberOf(const std::string& name) {
  const auto number = ParseNumber<int>(name);
  if (!number) throw std::invalid_argument("a filter's toggle is named " + name);
  return *number;
}

void FilterModalObject::Init() {
  m_SubmitButton = &CommonButton::Create(&GetNode());
  m_ResetButton = &CommonButton::Create(&GetNode());
  for (const Node* group : m_FilterObject->Children()) {
    // The conditions begin with every number in the group, so a list that reads them before the
    // first submit filters nothing out.
    std::vector<int>& numbers = filterConditions.filterKeyDic[group->Name()];
    for (const Node* toggle : group->Children()) numbers.push_back(NumberOf(toggle->Name()));
    auto& toggles = m_FilterToggleDic[group->Name()];
    for (CommonToggle* toggle : group->GetAllBelow<CommonToggle>(true)) toggles.emplace_back(toggle);
  }
  m_ModalObject = ModalManager::Instance()->CreateSceneModal(NodeName());
  if (!m_ModalObject) throw std::logic_error("the screen has a dialog " + NodeName() + " already");
  m_ModalObject->Init();
  m_ModalObject->SetWindowSize(UI::ModalObject::SizeType::Medium)
      .SetDisplayTitle(true, "フィルタ")
      .SetCloseEvent([this] { Cancel(); })
      .SetButtons({m_SubmitButton.Get(), m_ResetButton.Get()})
      .SetContents(GetNode());
  m_SubmitButton->Setup(ButtonType::btns_selector_blue_m, "決定");
  m_SubmitButton->button()->SetButtonOnClick([this] { OnSubmit(); });
  m_ResetButton->Setup(ButtonType::btns_selector_eg_m, "全解除");
  m_ResetButton->button()->SetButtonOnClick([this] { OnReset(); });
}

void FilterModalObject::Setup(FilterType type) {
  // The assignment drops listeners added earlier, so AddFilterEvent belongs after Setup.
  // SubmitEvent stays first, which is why listeners find the new conditions.
  buttonActionList = {[this] { SubmitEvent(); }};
  const bool isUnit = type == FilterType::Unit;
  size_t position = 0;
  for (const auto& [group, toggles] : m_FilterToggleDic) {
    for (const auto& toggle : toggles) {
      // The position runs on across the groups, so the table follows the order of all toggles
      // together. More toggles than labels make at() throw.
      const std::string label(isUnit ? UnitToggleTextTable.at(position) : ArchiveUnitToggleTextTable.at(position));
      ++position;
      // Counts characters, not bytes, to shrink long labels: for units 物防盾 has 3 and gets size 20,
      // 遠距離物攻 has 5 and gets 18.
      const int fontSize = std::ssize(Characters(label)) < (isUnit ? 5 : 6) ? 20 : 18;
      toggle->Setup(ButtonType::btns_marble_m, label, 0, fontSize);
      toggle->toggle()->Set(true);
      toggle->toggle()->onChange.Add([this, toggle = toggle.Get(), group = group](bool isOn) {
        if (toggle->interactable()) OnButton(*toggle, isOn, group);
      });
    }
  }
}

// The onChange handler from Setup ignores a toggle that is not interactable, so this change does
// not set off the group's rule in OnButton.
void FilterModalObject::SetQuietly(CommonToggle& toggle, bool isOn) {
  toggle.SetInteractable(false);
  toggle.toggle()->Set(isOn);
  toggle.SetInteractable(true);
}

void FilterModalObject::OnButton(CommonToggle& toggle, bool active, const std::string& group) {
  if (active) return;
  const auto& toggles = m_FilterToggleDic.at(group);
  // The tapped toggle is already off here. In a group of four that was all on, 3 remain, which is
  // 4 - 1, so only the tapped one ends up on. If it was the last one on, 0 remain and all four
  // come back on.
  const auto on = std::ranges::count_if(toggles, [](const auto& other) { return other->toggle()->isOn.Get(); });
  if (on == 0) {
    for (const auto& other : toggles) SetQuietly(*other, true);
  } else if (on == std::ssize(toggles) - 1) {
    for (const auto& other : toggles) SetQuietly(*other, false);
    // This one may notify, because OnButton returns at once for a toggle that goes on.
    toggle.toggle()->Set(true);
  }
}

void FilterModalObject::Show() {
  m_TmpFilterToggleDic.clear();
  for (const auto& [group, toggles] : m_FilterToggleDic) {
    for (const auto& toggle : toggles) m_TmpFilterToggleDic[group].push_back(toggle->toggle()->isOn);
  }
  m_ModalObject->Show();
}

void FilterModalObject::OnSubmit() {
  // Runs over a copy, so an action may change the list without upsetting the loop.
  for (const auto& action : std::vector(buttonActionList)) action();
}

void FilterModalObject::SubmitEvent() {
  filterConditions.filterKeyDic.clear();
  for (const auto& [group, toggles] : m_FilterToggleDic) {
    std::vector<int>& numbers = filterConditions.filterKeyDic[group];
    for (const auto& toggle : toggles) {
      if (toggle->toggle()->isOn) numbers.push_back(NumberOf(toggle->NodeName()));
    }
  }
  m_ModalObject->Hide();
}

void FilterModalObject::Cancel() {
  for (const auto& [group, states] : m_TmpFilterToggleDic) {
    // The index fits because the groups of toggles are filled in Init and keep their order after
    // that.
    for (size_t i = 0; i < states.size(); ++i) SetQuietly(*m_FilterToggleDic.at(group)[i], states[i]);
  }
  m_ModalObject->Hide();
}

void FilterModalObject::OnReset() {
  for (const auto& [group, toggles] : m_FilterToggleDic) {
    // Changes only the toggles; the conditions stay as they are until the player submits, and
    // Cancel still undoes it.
    for (const auto& toggle : toggles) toggle->toggle()->Set(true);
  }
}

void FilterHelper::Redraw(Grid& grid) { Layout::Now(grid.GetNode()); }

}  // namespace Tessmoor::Rix
