/*
 * Declares a page of the item box and one type for each of its four tabs. The pages differ only in
 * their ItemTabKind, which picks their share of ItemDataManager's items.
 */
#pragma once
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "ui/BaseTabContent.h"
#include "unit/ItemDataManager.h"

namespace Engine {
class ScrollView;
}

namespace Tessmoor::Rix::Item {

class ItemNode;

/// The items of one tab.
class ItemTab : public BaseTabContent {
 public:
  /// Ends when all pictures are there.
  Task<> Setup() override;
  void UpdateItem() override;
  void ResetItem() override;
  // Showing and hiding switch just the canvas, so the rows stay as they are.
  void Show() override { m_Canvas->SetEnabled(true); }
  void Hide() override { m_Canvas->SetEnabled(false); }
  ItemTabKind kind() const { return m_Kind; }

 protected:
  explicit ItemTab(ItemTabKind kind);

 private:
  Task<> AddNode(Data::PlayerItem item);
  // Takes the item by value, since the task can run on after the loop that started it.
  static Task<> UpdateNode(Data::PlayerItem item, Ref<ItemNode> node);

  Child<Canvas> m_Canvas{this, ""};
  Child<ScrollView> m_ScrollView{this, "ScrollView"};
  // Tested before use, as a page may have no such text.
  Child<Text> m_NoticeText{this, "NoticeText", Optional};  // there is nothing
  ItemTabKind m_Kind;
  std::map<int, Ref<ItemNode>> m_NodeDic;  // by item
};

// Binds the kind into the type, so that a tab can be made without arguments and registered under a
// name of its own.
template <ItemTabKind tab>
class ItemTabOf : public ItemTab {
 public:
  ItemTabOf() : ItemTab(tab) {}
};
using SphereTab = ItemTabOf<ItemTabKind::SphereTab>;
using OrbTab = ItemTabOf<ItemTabKind::OrbTab>;
using PieceTab = ItemTabOf<ItemTabKind::PieceTab>;
using OtherTab = ItemTabOf<ItemTabKind::OtherTab>;

}  // namespace Tessmoor::Rix::Item
