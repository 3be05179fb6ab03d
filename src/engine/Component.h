#pragma once
#include <exception>
#include <string>

#include "engine/Math.h"
#include "engine/Node.h"
#include "engine/Object.h"
#include "engine/Prop.h"
#include "engine/Task.h"
#include "engine/Types.h"

namespace Engine {

/// What gives a node its behaviour. Everything that a game class does hangs on these hooks and on tasks.
class Component : public Object {
 public:
  ~Component() override;

  Node& GetNode() const { return *m_Node; }
  const std::string& NodeName() const { return m_Node->Name(); }
  const TypeInfo& Type() const { return *m_Type; }

  /// The node's own switch. Everything below it stops, its tasks included.
  void SetActive(bool active) { m_Node->SetActive(active); }
  bool IsActive() const { return m_Node->IsActive(); }

  /// This component's own switch: no frame hooks, drawing or taps for it; its tasks go on.
  void SetEnabled(bool enabled);
  bool IsEnabled() const { return m_Enabled; }
  /// Enabled, on an active node.
  bool IsOn() const { return m_On; }

  // Searches from here; see Node.
  template <class T>
  T* Get() const {
    return m_Node->Get<T>();
  }
  Node* Find(std::string_view path) const { return m_Node->Find(path); }
  template <class T>
  T* Find(std::string_view path) const {
    return m_Node->Find<T>(path);
  }

  /// Runs the task at once up to its first wait, then one step a frame. It ends with this component's node, also when
  /// that is deactivated. On an inactive node nothing runs, and the handle counts as stopped.
  TaskHandle Start(Task<> task);
  /// Goes on where a parked task stopped. A running or ended one stays as it is.
  TaskHandle Start(const TaskHandle& handle);
  /// Parks the task with all that it awaits. Nothing happens for an ended or empty handle.
  static void Stop(const TaskHandle& handle);
  /// Ends all tasks that were started on this component.
  void StopAll();

  // Hooks. Creation and enabling come when the tree is built whole; the start hook before the first frame hook.
  virtual void OnCreate() {}
  virtual void OnEnable() {}
  virtual Task<> OnStart() { return {}; }
  virtual void OnFrame() {}
  virtual void OnLateFrame() {}
  virtual void OnDisable() {}
  virtual void OnDestroy() {}
  /// An error has ended one of this component's tasks. It is logged already.
  virtual void OnTaskError(std::exception_ptr) {}

 private:
  friend class Node;
  friend class World;
  friend class Scheduler;
  friend struct Detail::Run;
  friend class TaskStepper;

  Node* m_Node = nullptr;
  const TypeInfo* m_Type = nullptr;
  Detail::Run* m_Runs = nullptr;
  uint64_t m_Age = 0;
  bool m_Enabled = true;
  bool m_Created = false;  // the creation hook has run
  bool m_On = false;       // between the enable and the disable hook
  bool m_Started = false;
  bool m_Listed = false;
};

namespace Detail {
template <class T>
TypeInfo MakeTypeInfo() {
  TypeInfo info;
  info.make = [] {
    TypeInfo& type = TypeOf<T>();
    if (type.described) return static_cast<Component*>(new T);
    g_Describing = &type;
    struct End {
      ~End() { g_Describing = nullptr; }
    } end;
    Component* made = new T;
    type.described = true;
    return made;
  };
  info.hasFrame = !std::is_same_v<decltype(&T::OnFrame), void (Component::*)()>;
  info.hasLateFrame = !std::is_same_v<decltype(&T::OnLateFrame), void (Component::*)()>;
  info.hasStart = !std::is_same_v<decltype(&T::OnStart), Task<> (Component::*)()>;
  info.isVisual = std::is_base_of_v<Visual, T>;
  info.isLayout = std::is_base_of_v<LayoutPart, T>;
  return info;
}
}  // namespace Detail

template <class T>
T& Node::Add() {
  return static_cast<T&>(Add(TypeOf<T>()));
}

template <class T>
T* Node::As(Component* component) {
  if constexpr (std::is_same_v<T, Component>) {
    return component;
  } else {
    return dynamic_cast<T*>(component);
  }
}

}  // namespace Engine
