/*
 * Ties a page to a toggle: it takes the toggle's present state at once, then follows each change.
 */
#include "quest/PageTab.h"

namespace Tessmoor::Rix::Quest {

PageTab::PageTab() = default;

void PageTab::Setup(const std::string& label, Node& page) {
  m_Text->SetText(label);
  page.SetActive(m_Toggle->isOn);
  m_Toggle->onChange.Add([page = Ref<Node>(&page)](bool isOn) { page->SetActive(isOn); });
}

}  // namespace Tessmoor::Rix::Quest
