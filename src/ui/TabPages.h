#pragma once
#include "base/NamedEnum.h"
#include "engine/ui/Button.h"
#include "ui/BaseTabContent.h"

namespace Tessmoor::Rix {

/// The toggles below a node's "Tabs", each with the page of its name below "TabContents". The names are those of the
/// named enum `Kind`. Walking it gives pairs of kind and page, in the order of the toggles.
template <class Kind, class Page = BaseTabContent>
class TabPages {
 public:
  /// Also runs each page's `Init`.
  void Bind(Node& root) {
    for (Toggle* toggle : root.Find("Tabs")->GetAllBelow<Toggle>(true)) {
      const auto kind = ParseEnum<Kind>(toggle->NodeName(), true);
      Page* page = root.Find<Page>("TabContents/" + toggle->NodeName());
      if (!kind || !page) throw std::runtime_error(root.Name() + " has no page " + toggle->NodeName());
      m_Toggles.emplace_back(toggle);
      m_Pages.emplace_back(*kind, page);
      page->Init();
    }
  }

  /// Tells of each tab that is chosen from now on.
  void OnChosen(std::function<void(Kind)> action) const {
    for (size_t i = 0; i < m_Toggles.size(); ++i) {
      m_Toggles[i]->onChange.Add([action, kind = m_Pages[i].first](bool isOn) {
        if (isOn) action(kind);
      });
    }
  }
  /// The tab that is open takes no taps.
  void Lock(Kind open) const {
    for (size_t i = 0; i < m_Toggles.size(); ++i) m_Toggles[i]->SetInteractable(m_Pages[i].first != open);
  }
  void ShowOnly(Kind open) const {
    for (const auto& [kind, page] : m_Pages) kind == open ? page->Show() : page->Hide();
  }

  /// Null when there is none.
  Page* Find(Kind kind) const {
    const auto found = std::ranges::find(m_Pages, kind, &Entry::first);
    return found == m_Pages.end() ? nullptr : found->second.Get();
  }
  /// The page whose toggle is on; null when none is.
  Page* Chosen() const {
    for (size_t i = 0; i < m_Toggles.size(); ++i) {
      if (m_Toggles[i]->isOn) return m_Pages[i].second.Get();
    }
    return nullptr;
  }
  Ref<Page> at(Kind kind) const { return Find(kind); }
  auto begin() const { return m_Pages.begin(); }
  auto end() const { return m_Pages.end(); }

 private:
  using Entry = std::pair<Kind, Ref<Page>>;

  std::vector<Ref<Toggle>> m_Toggles;
  std::vector<Entry> m_Pages;
};

}  // namespace Tessmoor::Rix
