#pragma once
#include <string>

#include "engine/Resources.h"
#include "engine/ui/Screen.h"

namespace Tessmoor::Rix {

/// Base of the small pop-ups that appear above a tapped element. `T` is the pop-up itself; its template is named after
/// it.
template <class T>
class DetailObject : public Component {
 public:
  static constexpr float POSITION_FIX_HEIGHT = 20;  // a pop-up may have another

  /// Without a parent it is not placed.
  static T& Create(Node* parent, Vec2 pos) {
    const std::string& type = TypeOf<T>().name;
    const std::string path = "Prefabs/Common/UI/" + type.substr(type.rfind('.') + 1);
    const Node* source = Resources::Template(path);
    if (!source) throw std::runtime_error("there is no template " + path);
    Node& node = Node::Instantiate(*source, parent);
    if (parent) PositionFix(&node, pos);
    return *node.Get<T>();
  }

  /// Above the point, and pushed in from the sides of the screen.
  static void PositionFix(Node* node, Vec2 pos) {
    if (!node) throw std::logic_error("a pop-up without a node has no place");
    const Vec2 size = node->Size();
    const float limit = std::floor(Screen::Units().x / 2) - size.x / 2;
    const float x = std::fabs(pos.x) <= limit ? pos.x : std::copysign(limit, pos.x);
    node->SetLocalPosition({x, pos.y + size.y + T::POSITION_FIX_HEIGHT, 0});
  }

  Task<> Close() {
    Node::Destroy(&this->GetNode());
    co_return;
  }
};

}  // namespace Tessmoor::Rix
