#pragma once
#include <map>
#include <string>
#include <vector>

#include "engine/ui/Canvas.h"

namespace Tessmoor::Rix {

/// Where the windows of one kind live: a root for each scene, one for those that all scenes share, and the one stack of
/// those that have been shown, newest last. Destroyed windows are in none of the lists.
template <class W>
class SceneWindows {
 public:
  static constexpr const char* kCommonRootName = "Common";

  void SetParent(Node& parent) { m_Parent = &parent; }

  /// Makes the scene's root, or shows the one it has. What is common stays on top.
  Node& CreateRoot(const std::string& scene) {
    Ref<Node>& root = m_Scenes[scene].root;
    if (root) {
      ShowRoot(scene, true);
    } else {
      root = &Node::Make(scene, &*m_Parent);
      root->SetLayer(m_Parent->Layer());
      Place fill;
      fill.anchorMin = {0, 0};
      fill.anchorMax = {1, 1};
      root->SetPlace(fill);
      root->template Add<Canvas>();
    }
    const auto common = m_Scenes.find(kCommonRootName);
    if (common != m_Scenes.end() && common->second.root) common->second.root->SetLast();
    return *root;
  }
  /// A hidden root hides its windows and takes their taps; they keep their state.
  void ShowRoot(const std::string& scene, bool show) {
    const auto found = m_Scenes.find(scene);
    if (found != m_Scenes.end() && found->second.root) found->second.root->template Get<Canvas>()->SetEnabled(show);
  }
  void ShowAllRoots(bool show) {
    for (const auto& [name, scene] : m_Scenes) ShowRoot(name, show);
  }

  /// Null when the scene has none of that name.
  W* Find(const std::string& scene, const std::string& name) const {
    const auto found = m_Scenes.find(scene);
    if (found == m_Scenes.end()) return nullptr;
    for (const Ref<W>& window : found->second.windows) {
      if (window && window->NodeName() == name) return window.Get();
    }
    return nullptr;
  }
  W& Create(const std::string& scene, const std::string& name) {
    if (!m_Scenes[scene].root) CreateRoot(scene);
    W& window = W::Create(&*m_Scenes[scene].root, name);
    Add(scene, window);
    return window;
  }
  void Add(const std::string& scene, W& window) {
    auto& windows = m_Scenes[scene].windows;
    std::erase_if(windows, [&](const Ref<W>& w) { return !w || w == &window; });
    windows.push_back(&window);
  }
  /// Its root stays and is used again.
  void Destroy(const std::string& scene) {
    const auto found = m_Scenes.find(scene);
    if (found == m_Scenes.end()) return;
    for (const Ref<W>& window : std::exchange(found->second.windows, {})) {
      if (window) Node::Destroy(&window->GetNode());
    }
  }
  void Move(W& window, const std::string& from, const std::string& to) {
    if (!m_Scenes[to].root) CreateRoot(to);
    window.GetNode().SetParent(&*m_Scenes[to].root, Keep::WorldPlace);
    std::erase(m_Scenes[from].windows, Ref<W>(&window));
    Add(to, window);
  }
  void MoveAll(const std::string& from, const std::string& to) {
    for (const Ref<W>& window : std::vector(m_Scenes[from].windows)) {
      if (window) Move(*window, from, to);
    }
  }

  /// One entry for each window: a second push moves it to the top.
  void Push(W& window) {
    Pop(window);
    m_Stack.push_back(&window);
  }
  void Pop(W& window) { std::erase(m_Stack, Ref<W>(&window)); }
  void ClearStack() { m_Stack.clear(); }
  const std::vector<Ref<W>>& Stack() {
    std::erase_if(m_Stack, [](const Ref<W>& window) { return !window; });
    return m_Stack;
  }

 private:
  struct OfScene {
    Ref<Node> root;
    std::vector<Ref<W>> windows;
  };
  Ref<Node> m_Parent;
  std::map<std::string, OfScene> m_Scenes;
  std::vector<Ref<W>> m_Stack;
};

/// The windows of a guided sequence by their step numbers, and the one it has reached.
template <class W>
struct FlowSteps {
  /// The first window of a step stays.
  void Add(int no, W* window) {
    if (!Has(no)) steps.emplace_back(no, window);
  }
  bool Has(int no) const {
    return std::any_of(steps.begin(), steps.end(), [no](const auto& step) { return step.first == no; });
  }
  W* Get(int no) const {
    for (const auto& [number, window] : steps) {
      if (number == no) return window.Get();
    }
    throw std::logic_error("a flow has no step " + std::to_string(no));
  }
  /// -1 is the first step that was added.
  int Resolve(int no) const { return no == -1 && !steps.empty() ? steps.front().first : no; }

  std::vector<std::pair<int, Ref<W>>> steps;
  Ref<W> current;
};

}  // namespace Tessmoor::Rix
