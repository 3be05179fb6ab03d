#pragma once
#include "engine/ui/Canvas.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix {

/// Pages behind a row of tabs: the first child of "Tabs" shows the first one of "TabContents", and so on.
class TabObject : public Component {
 public:
  /// Runs before its tab is shown; the switch waits for it.
  using PreSwitchEvent = std::function<Task<>()>;

  void OnCreate() override;
  /// Nothing for the tab that is shown, unless it is forced.
  Task<> Switch(int index, bool isForce);
  /// One for each tab; a second one is an error.
  void AddPreSwitchEvent(int idx, PreSwitchEvent switchEvent);
  ToggleExtension* GetTabToggle(int idx) const { return m_TabList.at(static_cast<size_t>(idx)).Get(); }
  Canvas* GetCanvas(int idx) const { return m_TabCanvasList.at(static_cast<size_t>(idx)).Get(); }
  int ActiveTabIndex() const { return m_ActiveTabIndex; }

 private:
  Child<Node> m_Tabs{this, "Tabs"};
  Child<Node> m_TabContents{this, "TabContents"};
  std::vector<Ref<ToggleExtension>> m_TabList;
  std::vector<Ref<Canvas>> m_TabCanvasList;
  int m_ActiveTabIndex = -1;
  std::map<int, PreSwitchEvent> m_PreSwitchEventDic;
};

/// Tabs and their pages as a scene file pairs them. `tabs` and `pages` go side by side.
class TabController : public Component {
 public:
  Prop<std::vector<Ref<Toggle>>> tabs{this, "tabs"};
  Prop<std::vector<Ref<Canvas>>> pages{this, "pages"};

  Task<> OnStart() override;
  /// Before the first frame.
  void SetOnValueChanged(std::function<void(bool)> action) { m_OnValueChanged = std::move(action); }
  /// The index of the page that is shown; an error when there is none.
  int Current() const;

 private:
  std::function<void(bool)> m_OnValueChanged;
};

/// The same with buttons and plain nodes. The selected tab can't be pressed, or makes room for its node in `selected`.
class GUITabLayout : public Component {
 public:
  Prop<std::vector<Ref<Button>>> tabs{this, "tabs"};
  Prop<std::vector<Ref<Node>>> pages{this, "pages"};
  Prop<std::vector<Ref<Node>>> selected{this, "selected"};

  Task<> OnStart() override;

 private:
  void Select(size_t index);
  void SetTabInteractable(size_t index, bool interactable);
};

}  // namespace Tessmoor::Rix

namespace Tessmoor::Rix::Common {

/// Gives a tab's label its look.
class TabText : public Component {
 public:
  void OnCreate() override;

 private:
  Child<Text> m_Text{this, ""};
  bool m_InitFlg = false;
};

}  // namespace Tessmoor::Rix::Common
