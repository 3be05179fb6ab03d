/*
 * Drives the life of scenes, nodes and components, one frame per Step. A component is created,
 * enabled, started and then listed for its frame hooks, with flags on it recording how far it has
 * come. Loading and unloading through Scenes only leaves a request, which Step carries out in a
 * later frame. Destroyed nodes wait in m_Dead until Bury frees them at the end of a frame, so
 * pointers held during the frame stay valid.
 */
#include "engine/World.h"

#include <stdexcept>

#include "engine/Component.h"
#include "engine/Guarded.h"

namespace Engine {

namespace {
World* s_World = nullptr;

template <class F>
void RunHook(const Component& component, const char* hook, const F& call) {
  Guarded([&] { return component.NodeName() + ", " + hook; }, call);
}

/// What modules do in each frame.
void RunAll(const std::deque<std::function<void()>>& steps) {
  // The size is read anew each time, so a step may register further ones. Appending to a deque
  // doesn't move the step that is running.
  for (size_t i = 0; i < steps.size(); ++i) Guarded("frame", steps[i]);
}
}  // namespace

World::World() : m_Persistent(std::make_unique<Scene>("")) {
  if (s_World) throw std::logic_error("there is a world already");
  s_World = this;
  // These values are global and outlive a world, so a new one sets them back.
  Detail::g_Frame = 0;
  Detail::g_Now = Detail::g_RealNow = 0;
}

World::~World() {
  // The list is emptied before the first scene closes, so hooks no longer find these scenes in it.
  for (auto& scene : std::exchange(m_Scenes, {})) CloseScene(std::move(scene));
  for (Node* root : std::vector(m_Persistent->Roots())) Node::Destroy(root);
  // What is freed lets go of templates and tasks, whose objects are then to be freed in turn.
  for (std::vector<Node*> before; before != m_Dead;) {
    // Ends when a round changes nothing rather than when the list is empty, because pinned nodes
    // stay in it.
    before = m_Dead;
    Bury();
  }
  s_World = nullptr;
}

World& World::Get() {
  if (!s_World) throw std::logic_error("there is no world");
  return *s_World;
}
bool World::Exists() { return s_World != nullptr; }

void World::Begin(const std::string& scene) {
  m_Scenes.push_back(std::make_unique<Scene>(scene));
  m_ActiveScene = m_Scenes.back().get();
}

void World::Step(double seconds) {
  ++m_Clock.frame;
  // The scale is taken once per frame, so a change made during the frame waits for the next. At
  // scale 0.5 a step of 0.02 s gives a delta of 0.01 and a realDelta of 0.02.
  m_Clock.scale = m_NextScale;
  m_Clock.realDelta = static_cast<float>(seconds);
  m_Clock.delta = static_cast<float>(seconds * m_Clock.scale);
  m_Clock.realTime += seconds;
  m_Clock.time += seconds * m_Clock.scale;
  Detail::g_Frame = m_Clock.frame;
  Detail::g_Now = m_Clock.time;
  Detail::g_RealNow = m_Clock.realTime;

  RunAll(m_Steps.input);
  // Comes before the start hooks, so components of a new scene start and get their first frame
  // hook in this same frame.
  ActivateScenes();
  RunStartHooks();
  RunHooks(m_FrameHooks, [](Component& c) { RunHook(c, "frame hook", [&] { c.OnFrame(); }); });
  RunAll(m_Steps.animation);
  m_Tasks.Step(m_Clock);
  RunHooks(m_LateFrameHooks, [](Component& c) { RunHook(c, "late-frame hook", [&] { c.OnLateFrame(); }); });
  RunAll(m_Steps.layout);
  RunAll(m_Steps.draw);
  m_Tasks.StepEndOfFrame(m_Clock);
  // The requests lie in the order of their frames, so looking at the front is enough. A scene
  // unloaded in frame 7 closes at the end of frame 8.
  while (!m_Closing.empty() && m_Closing.front().second < m_Clock.frame) {
    Scene* closing = m_Closing.front().first;
    m_Closing.erase(m_Closing.begin());
    auto place = std::find_if(m_Scenes.begin(), m_Scenes.end(), [&](auto& s) { return s.get() == closing; });
    if (place == m_Scenes.end()) continue;
    auto scene = std::move(*place);
    // Taken off the list before its nodes go, since the hooks that CloseScene sets off may
    // themselves add scenes.
    m_Scenes.erase(place);
    CloseScene(std::move(scene));
  }
  Bury();
}

template <class F>
void World::RunHooks(std::vector<Component*>& list, const F& hook) {
  // The lists change only between frames, in RunStartHooks and Bury.
  for (size_t i = 0; i < list.size(); ++i) {
    // Checked when its turn comes, so a component switched off earlier in the same pass is left
    // out.
    if (list[i]->m_On) hook(*list[i]);
  }
}

void World::RunStartHooks() {
  // What a start hook switches on goes into the fresh list and starts in the next frame.
  auto due = std::exchange(m_WaitForStart, {});
  for (Component* component : due) {
    // A component that is off now isn't lost: Enable queues it again. One that is queued twice is
    // started once.
    if (component->IsDestroyed() || !component->m_On || component->m_Started) continue;
    component->m_Started = true;
    if (component->m_Type->hasStart) {
      RunHook(*component, "start hook", [&] { component->Start(component->OnStart()); });
    }
  }
  auto add = [](std::vector<Component*>& list, Component* component) {
    auto byAge = [](Component* a, Component* b) { return a->m_Age < b->m_Age; };
    // Keeps the list sorted by age: 5 goes between 3 and 8.
    list.insert(std::upper_bound(list.begin(), list.end(), component, byAge), component);
  };
  // A second pass, so no component is listed before all due start hooks have run. One that was off
  // for a while also comes through here: Bury cleared m_Listed, but m_Started still holds, so it
  // is listed without another start hook.
  for (Component* component : due) {
    if (component->IsDestroyed() || component->m_Listed || !component->m_Started) continue;
    component->m_Listed = true;
    if (component->m_Type->hasFrame) add(m_FrameHooks, component);
    if (component->m_Type->hasLateFrame) add(m_LateFrameHooks, component);
  }
}

void World::Create(Component& component) {
  component.m_Created = true;
  RunHook(component, "creation hook", [&] { component.OnCreate(); });
}

void World::End(Component& component) {
  // Clearing the flag in the test makes the destroy hook run at most once, and not at all without
  // a creation hook before it.
  if (component.IsDestroyed() || !std::exchange(component.m_Created, false)) return;
  RunHook(component, "destroy hook", [&] { component.OnDestroy(); });
}

void World::Enable(Component& component) {
  if (component.m_On || !component.m_Enabled || !component.m_Created) return;
  component.m_On = true;
  if (!component.m_Listed &&
      (component.m_Type->hasStart || component.m_Type->hasFrame || component.m_Type->hasLateFrame)) {
    m_WaitForStart.push_back(&component);
  }
  RunHook(component, "enable hook", [&] { component.OnEnable(); });
}

void World::Disable(Component& component) {
  if (!component.m_On) return;
  // Cleared before the hook, so a nested call returns at once.
  component.m_On = false;
  RunHook(component, "disable hook", [&] { component.OnDisable(); });
}

void World::ActivateTree(Node& root) {
  Node* only = &root;
  ActivateTrees({&only, 1});
}

void World::ActivateTrees(std::span<Node* const> roots) {
  // All of it counts as active before its first hook. The components wait on a common stack, since a hook may
  // switch further trees on.
  const size_t begin = m_Work.size();
  auto gather = [this](auto& self, Node& node) -> void {
    node.m_Active = true;
    for (Component* component : node.m_Components) m_Work.push_back(component);
    for (Node* child : node.m_Children) {
      // A child that is itself switched off stays inactive with everything below it.
      if (child->m_ActiveSelf) self(self, *child);
    }
  };
  for (Node* root : roots) gather(gather, *root);
  // A nested call pushes above this point and cuts the stack back to it. The loops use indexes
  // because the vector may move when it grows.
  const size_t end = m_Work.size();
  // Asked again before every hook, since an earlier one may have destroyed the component or
  // switched its node off.
  auto live = [this](size_t i) {
    Component* component = m_Work[i];
    return !component->IsDestroyed() && component->m_Node->m_Active && !component->m_Node->m_Dying;
  };
  // All creation hooks come before the first enable hook, so the latter can count on finished
  // neighbours.
  for (size_t i = begin; i < end; ++i) {
    if (live(i) && !m_Work[i]->m_Created) Create(*m_Work[i]);
  }
  for (size_t i = begin; i < end; ++i) {
    if (live(i)) Enable(*m_Work[i]);
  }
  m_Work.resize(begin);
}

void World::DeactivateTree(Node& root) {
  const size_t begin = m_Work.size();
  auto gather = [this](auto& self, Node& node) -> void {
    node.m_Active = false;
    for (Component* component : node.m_Components) m_Work.push_back(component);
    for (Node* child : node.m_Children) {
      if (child->m_Active) self(self, *child);
    }
  };
  gather(gather, root);
  const size_t end = m_Work.size();
  for (size_t i = begin; i < end; ++i) {
    Component& component = *m_Work[i];
    if (component.m_Node->m_Active) continue;  // a hook has switched it on again
    Disable(component);
    // Reached also by components that were already off, whose Disable did nothing.
    component.StopAll();
  }
  m_Work.resize(begin);
}

void World::ActivateScenes() {
  // A copy, because hooks run below may request further loads and so change m_Loads.
  auto loads = m_Loads;
  for (const auto& load : loads) {
    // A load requested in frame 7 opens in frame 8 at the earliest, and waits longer until it is
    // allowed.
    if (!load->m_Allowed || load->m_Frame >= m_Clock.frame) continue;
    std::erase(m_Loads, load);
    std::vector<Node*> roots;
    if (!openScene || !openScene(load->m_Name, roots)) {
      Log::Error("scene " + load->m_Name + " can't be opened");
      // Done is set on failure too, so it doesn't prove that the scene is there.
      load->m_Done = true;
      continue;
    }
    // The old scenes close only once the new one has been built, so a failed load leaves them
    // standing.
    if (load->m_Mode == LoadMode::Single) {
      m_Closing.clear();
      for (auto& scene : std::exchange(m_Scenes, {})) CloseScene(std::move(scene));
    }
    m_Scenes.push_back(std::make_unique<Scene>(load->m_Name));
    Scene* scene = m_Scenes.back().get();
    if (load->m_Mode == LoadMode::Single || !m_ActiveScene) m_ActiveScene = scene;
    for (Node* root : roots) {
      // The roots get their scene before any hook runs, so a hook can already find it.
      root->m_Scene = scene;
      scene->m_Roots.push_back(root);
    }
    // In one go: a creation hook may start tasks and find parts below any root.
    std::erase_if(roots, [](const Node* root) { return !root->m_ActiveSelf; });
    ActivateTrees(roots);
    load->m_Done = true;
    Log::Info("scene " + load->m_Name);
  }
}

void World::CloseScene(std::unique_ptr<Scene> scene) {
  scene->m_Closing = true;
  // Hooks may still make nodes here: they go as well.
  while (!scene->m_Roots.empty()) Node::Destroy(scene->m_Roots.front());
  // Cleared last: hooks that ask for the active scene during the loop still get this one, and what
  // they add there is destroyed too.
  if (m_ActiveScene == scene.get()) m_ActiveScene = nullptr;
}

void World::Bury() {
  auto gone = [](Component* c) {
    if (c->m_On && !c->IsDestroyed()) return false;
    // Lets Enable queue the component again later.
    c->m_Listed = false;
    return true;
  };
  std::erase_if(m_FrameHooks, gone);
  std::erase_if(m_LateFrameHooks, gone);
  if (m_Dead.empty()) return;
  // The hook lists have already dropped destroyed components; this list must do so too before the
  // nodes are deleted below.
  std::erase_if(m_WaitForStart, [](Component* c) { return c->IsDestroyed(); });
  // Taken out first, since destructors may add more dead nodes, which then wait for the next call.
  auto dead = std::exchange(m_Dead, {});
  for (Node* node : dead) {
    // One pin on the node or on any of its components keeps the whole node for a later try.
    bool pinned = node->m_Pins > 0;
    for (Component* component : node->m_Components) pinned = pinned || component->m_Pins > 0;
    if (pinned) {
      m_Dead.push_back(node);
    } else {
      delete node;
    }
  }
}

std::shared_ptr<SceneLoad> Scenes::Load(const std::string& name, LoadMode mode) {
  World& world = World::Get();
  if (!world.hasScene || !world.hasScene(name)) {
    Log::Error("there is no scene " + name);
    return nullptr;
  }
  auto load = std::make_shared<SceneLoad>();
  load->m_Name = name;
  load->m_Mode = mode;
  load->m_Frame = world.m_Clock.frame;
  world.m_Loads.push_back(load);
  return load;
}

bool Scenes::Unload(const std::string& name) {
  World& world = World::Get();
  // Searches from the back, so of several scenes with this name the one loaded last closes. Find
  // passes over it at once, while its nodes live on until Step closes it.
  for (auto scene = world.m_Scenes.rbegin(); scene != world.m_Scenes.rend(); ++scene) {
    if ((*scene)->m_Closing || (*scene)->m_Name != name) continue;
    (*scene)->m_Closing = true;
    Log::Info("scene " + name + " closes");
    world.m_Closing.emplace_back(scene->get(), world.m_Clock.frame);
    return true;
  }
  return false;
}

Scene& Scenes::Active() {
  World& world = World::Get();
  // With no active scene an empty one without a name is made, so the reference is always valid.
  if (!world.m_ActiveScene) {
    world.m_Scenes.push_back(std::make_unique<Scene>(""));
    world.m_ActiveScene = world.m_Scenes.back().get();
  }
  return *world.m_ActiveScene;
}

Scene* Scenes::Find(std::string_view name) {
  for (const auto& scene : World::Get().m_Scenes) {
    if (!scene->m_Closing && scene->m_Name == name) return scene.get();
  }
  return nullptr;
}

const std::vector<std::unique_ptr<Scene>>& Scenes::All() { return World::Get().m_Scenes; }
Scene& Scenes::Persistent() { return *World::Get().m_Persistent; }

}  // namespace Engine
