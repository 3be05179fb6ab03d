#pragma once
#include <functional>
#include <map>
#include <memory>
#include <string>

#include "engine/draw/TextBlock.h"
#include "engine/draw/Texture.h"
#include "engine/ui/Visual.h"

namespace Engine {

/// A page's text, pictures and links, set into a given width. It asks for what it needs and runs no scripts.
class PageDocument {
 public:
  /// `need` is told the addresses of pictures and style sheets; they come back by `Give`.
  PageDocument(std::string address, std::string html, std::function<void(const std::string& address)> need);
  ~PageDocument();
  void Give(const std::string& address, std::shared_ptr<Texture> picture);
  void Give(const std::string& address, std::string sheet);

  void SetSize(Vec2 visible);  // layout units
  float Height() const;
  /// `origin` is the page's upper left corner in the space of the state.
  void Paint(const PaintState& state, Vec2 origin);
  /// The link at this place (from the upper left corner, y downwards) as an absolute address, or "".
  std::string LinkAt(Vec2 point);

 private:
  struct Container;
  std::unique_ptr<Container> m_Container;
};

}  // namespace Engine
