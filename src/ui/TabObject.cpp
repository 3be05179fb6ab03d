/*
 * Shows one page at a time for a row of tabs, in three variants, and styles tab labels. TabObject
 * collects toggles and canvases from child nodes and switches in a coroutine that can first wait
 * for a routine of the tab. TabController and GUITabLayout take paired lists and switch at once,
 * the former by enabling canvases, the latter by activating nodes.
 */
#include "ui/TabObject.h"

#include "ui/SequenceExtensions.h"

namespace Tessmoor::Rix {

void TabObject::OnCreate() {
  for (Node* page : m_TabContents->Children()) m_TabCanvasList.emplace_back(page->Get<Canvas>());
  for (Node* tab : m_Tabs->Children()) {
    ToggleExtension* toggle = tab->Get<ToggleExtension>();
    m_TabList.emplace_back(toggle);
    toggle->onChange.Add([this, index = tab->SiblingIndex()](bool isOn) {
      // The toggle that goes off reports too; only the one that goes on may start a switch.
      if (isOn) Start(Switch(index, false));
    });
  }
  // The active index starts at -1, so this first switch isn't taken for a repeat.
  Start(Switch(0, false));
}

Task<> TabObject::Switch(int index, bool isForce) {
  if (index == m_ActiveTabIndex && !isForce) co_return;
  const auto preSwitch = m_PreSwitchEventDic.find(index);
  // No canvas has changed yet, so the old page stays in view during the wait.
  if (preSwitch != m_PreSwitchEventDic.end()) co_await preSwitch->second();
  ToggleExtension* toggle = GetTabToggle(index);
  // After a tap the toggle is on already; a switch asked for by code has to bring it along.
  if (!toggle->isOn) toggle->Set(true);
  for (const auto& canvas : m_TabCanvasList) canvas->SetEnabled(false);
  GetCanvas(index)->SetEnabled(true);
  m_ActiveTabIndex = index;
}

void TabObject::AddPreSwitchEvent(int idx, PreSwitchEvent switchEvent) {
  if (!m_PreSwitchEventDic.emplace(idx, std::move(switchEvent)).second) {
    throw std::logic_error("tab " + std::to_string(idx) + " has its routine already");
  }
}

Task<> TabController::OnStart() {
  const size_t count = std::min(tabs->size(), pages->size());
  if (count == 0) return {};
  pages.Get()[0]->SetEnabled(true);
  // Done before the listeners are added, so this opening choice isn't reported to them.
  tabs.Get()[0]->Set(true);
  for (size_t i = 0; i < count; ++i) {
    Toggle& tab = *tabs.Get()[i];
    tab.SetInteractable(true);
    tab.onChange.Add([this, i](bool) {
      for (const auto& page : pages.Get()) page->SetEnabled(false);
      pages.Get()[i]->SetEnabled(true);
    });
    tab.onChange.Add(m_OnValueChanged);
  }
  return {};
}

int TabController::Current() const {
  // No index is stored: the first enabled canvas decides.
  const int index = SequenceExtensions::IndexOf(pages.Get(), [](const auto& page) { return page->IsEnabled(); });
  if (index < 0) throw std::logic_error("no tab is open");
  return index;
}

Task<> GUITabLayout::OnStart() {
  for (size_t i = 0; i < std::min(tabs->size(), pages->size()); ++i) {
    // The pages' active state in the scene decides which tab starts as selected.
    SetTabInteractable(i, !pages.Get()[i]->IsActiveSelf());
    tabs.Get()[i]->onClick.Add([this, i] { Select(i); });
  }
  return {};
}

void GUITabLayout::Select(size_t index) {
  for (size_t i = 0; i < pages->size(); ++i) {
    pages.Get()[i]->SetActive(i == index);
    SetTabInteractable(i, i != index);
  }
}

void GUITabLayout::SetTabInteractable(size_t index, bool interactable) {
  tabs.Get()[index]->SetInteractable(interactable);
  // `selected` may be shorter or have gaps. A tab without a node there stays visible and merely
  // can't be pressed; one with a node is swapped for it.
  if (index >= selected->size() || !selected.Get()[index]) return;
  selected.Get()[index]->SetActive(!interactable);
  tabs.Get()[index]->SetActive(interactable);
}

void Common::TabText::OnCreate() {
  if (std::exchange(m_InitFlg, true)) return;
  m_Text->gradient = true;
  m_Text->above = Color::White();
  Color::Parse("#B0B0B0FF", m_Text->below.Edit());
  Color::Parse("#000000A0", m_Text->outline.Edit());
  m_Text->outlineWidth = 1;
}

}  // namespace Tessmoor::Rix
