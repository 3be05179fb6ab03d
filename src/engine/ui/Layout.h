#pragma once
#include <vector>

#include "engine/Component.h"
#include "engine/draw/TextBlock.h"

namespace Engine {

class FitContent;
class LayoutElement;
class LayoutGroup;

/// Base of the components that have a say in layout. They are looked up often, so without casts.
class LayoutPart : public Component {
 public:
  virtual LayoutElement* AsElement() { return nullptr; }
  virtual FitContent* AsFit() { return nullptr; }
  virtual LayoutGroup* AsGroup() { return nullptr; }
};

/// What a node asks of the layout group that it stands in.
class LayoutElement : public LayoutPart {
 public:
  LayoutElement* AsElement() override { return this; }
  Prop<Vec2> least{this, "least", Vec2{0, 0}};
  Prop<Vec2> wanted{this, "wanted", Vec2{-1, -1}};  // below 0: what the content wants
  Prop<Vec2> flex{this, "flex", Vec2{0, 0}};        // share of the room that is left over
  Prop<bool> ignore{this, "ignore", false};         // stands where it is
};

/// Gives its node the size that its content wants: a text, a picture or a layout group.
class FitContent : public LayoutPart {
 public:
  FitContent* AsFit() override { return this; }
  Prop<bool> horizontal{this, "horizontal", true};
  Prop<bool> vertical{this, "vertical", true};
};

/// Places the active children of its node, in their order. Children that code moves stay there until something that the
/// layout depends on changes.
class LayoutGroup : public LayoutPart {
 public:
  LayoutGroup* AsGroup() override { return this; }
  Prop<Vec2> padding{this, "padding"};  // left and right, below and above
  Prop<TextAlign> align{this, "align", TextAlign::UpperLeft};

  virtual float Wanted(int axis) const = 0;
  virtual void Arrange(int axis) = 0;
  void OnEnable() override { GetNode().LayoutChanged(); }

 protected:
  std::vector<Node*> Items() const;
  /// The share of free room before the content: 0, 0.5 or 1 along the axis (from the left, from the top).
  float AlignFactor(int axis) const;
  /// Along an axis, from the group's left or upper edge.
  void Put(Node& child, int axis, float offset, float size) const;
};

/// One child beside or below the other.
class LineGroup : public LayoutGroup {
 public:
  Prop<float> spacing{this, "spacing", 0.0f};
  /// Children get this group's whole size across the line, and their content's size along it.
  Prop<bool> stretch{this, "stretch", false};
  explicit LineGroup(int axis) : m_Axis(axis) {}
  void SetSpacing(float value);
  float Wanted(int axis) const override;
  void Arrange(int axis) override;

 private:
  int m_Axis;
};
class Row : public LineGroup {
 public:
  Row() : LineGroup(0) {}
};
class Column : public LineGroup {
 public:
  Column() : LineGroup(1) {}
};

/// Cells of one size, filled row by row.
class Grid : public LayoutGroup {
 public:
  Prop<Vec2> cell{this, "cell", Vec2{100, 100}};
  Prop<Vec2> spacing{this, "spacing"};
  Prop<int> columns{this, "columns", 0};  // 0: as many as fit
  /// The first cell stands in this corner.
  Prop<TextAlign> corner{this, "corner", TextAlign::UpperLeft};
  float Wanted(int axis) const override;
  void Arrange(int axis) override;

 private:
  int ColumnCount() const;
};

class Layout {
 public:
  /// The size that a node's content wants along an axis (0: across, 1: up), within its present width.
  static float Wanted(const Node& node, int axis);
  /// Lays the tree out at once: horizontal sizes and places, then vertical ones.
  static void Now(Node& node);
  /// The layout step of a frame: what has changed, from the outermost group that may be concerned.
  static void Step();
};

}  // namespace Engine
