#pragma once
// What the pagers share: a flick that turns one page, and the dots that show where one is.
#include "engine/ui/Input.h"
#include "ui/NodeExtensions.h"

namespace Tessmoor::Rix {

/// The page before or after this one. Pages count from 1 and go round in a ring.
inline int TurnedPage(int page, int count, bool toPrevious) {
  if (toPrevious) return page < 2 ? count : page - 1;
  return page >= count ? 1 : page + 1;
}

/// Tells when a drag has gone far enough to the side to turn a page. Each drag turns one at most.
class PageFlick {
 public:
  static constexpr float kDistance = 50;  // pixels
  void Begin(const PointerEvent& event) {
    m_From = event.pixels.x;
    m_IsDrag = true;
  }
  void End() { m_IsDrag = false; }
  /// -1: to the previous page, 1: to the next one, 0: none.
  int Drag(const PointerEvent& event) {
    const float dx = event.pixels.x - m_From;
    if (!m_IsDrag || std::fabs(dx) <= kDistance) return 0;
    m_IsDrag = false;
    return dx > 0 ? -1 : 1;
  }

 private:
  float m_From = 0;
  bool m_IsDrag = false;
};

/// A row of dots: copies of the holder's first child "Base", whose child "on" is the lit part.
class PageDots {
 public:
  void Bind(Node* holder) { m_Holder = holder; }
  Node* Holder() const { return m_Holder.Get(); }
  void SetVisible(bool visible) const {
    if (m_Holder) m_Holder->SetActive(visible);
  }
  /// In place of those from before.
  void Make(int count, int page) {
    m_On.clear();
    if (!m_Holder) return;
    while (Node* old = m_Holder->ChildAt(1)) Node::Destroy(old);
    for (int i = 0; i < count; ++i) {
      m_On.emplace_back(AddCopy(*m_Holder->ChildAt(0), *m_Holder).Find("on"));
    }
    Light(page);
  }
  /// Pages count from 1.
  void Light(int page) const {
    for (size_t i = 0; i < m_On.size(); ++i) m_On[i]->SetActive(page == static_cast<int>(i) + 1);
  }

 private:
  Ref<Node> m_Holder;
  std::vector<Ref<Node>> m_On;
};

}  // namespace Tessmoor::Rix
