#pragma once
// What the engine knows of a component class: how to make one, which hooks it has, and the values and children that
// scene files give it. A class describes itself by its `Prop` and `Child` members; nothing is written twice.
#include <map>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "engine/Object.h"

namespace Engine {

class Component;
class Node;
class LayoutPart;
class Visual;

/// Maps what a tree refers to onto its copy.
class CopyMap {
 public:
  /// The copy of a node or component inside the copied tree, or the original when it lies outside.
  Node* Find(Node* original) const;
  Component* Find(Component* original) const;
};

struct PropInfo {
  const char* name;
  ptrdiff_t offset;
  /// False when the text doesn't fit. `owner` is where relative paths begin.
  bool (*parse)(std::string_view text, void* value, Component& owner);
  void (*copy)(void* to, const void* from, const CopyMap& map);
};

struct ChildInfo {
  const char* path;
  std::string_view type;
  ptrdiff_t offset;
  bool optional;
  /// Binds to the node's fitting component. False when it has none.
  bool (*bind)(void* child, Node* node);
  void (*copy)(void* to, const void* from, const CopyMap& map);
};

struct TypeInfo {
  std::string name;  // as scene files write it; empty when they can't
  Component* (*make)() = nullptr;
  bool hasFrame = false;
  bool hasLateFrame = false;
  bool hasStart = false;
  bool isVisual = false;  // takes part in drawing and taps
  bool isLayout = false;
  bool described = false;
  std::vector<PropInfo> props;
  std::vector<ChildInfo> children;

  const PropInfo* FindProp(std::string_view name) const;
};

namespace Detail {
/// Set while the first object of a class is constructed: its members then describe themselves.
extern TypeInfo* g_Describing;
template <class T>
TypeInfo MakeTypeInfo();
}  // namespace Detail

template <class T>
TypeInfo& TypeOf() {
  static TypeInfo info = Detail::MakeTypeInfo<T>();
  return info;
}

/// The component classes that scene files can name, filled by one explicit call for each class.
class Types {
 public:
  template <class T>
  static void Add(std::string name) {
    Add(std::move(name), TypeOf<T>());
  }
  static void Add(std::string name, TypeInfo& info);
  /// By its full name ("Clan.ClanAdminManager"), or by the last part of it when that is unique. Null when there is
  /// none.
  static TypeInfo* Find(std::string_view name);
  static const std::map<std::string, TypeInfo*, std::less<>>& All();
};

}  // namespace Engine
