/*
 * Counts the guards that hold the loading overlay or the touch block, and lifts each with its last
 * guard. The counts lie in the managers; an overlay guard also notes the number of the showing it
 * joined, and changes the count just while that number is current.
 */
#include "app/Waiting.h"

#include "app/TouchManager.h"
#include "media/LoadingManager.h"

namespace Tessmoor::Rix {

Overlay::Overlay() = default;

Task<Overlay> Overlay::Show(LoadingParam param) {
  LoadingManager& manager = *LoadingManager::Instance();
  // A hide under way ends first, so that no guard joins an overlay that is fading out.
  co_await While([&manager] { return manager.m_Hides > 0; });
  Overlay guard;
  // Shown without guards, it belongs to a scene move or set-up: the empty guard returned leaves it
  // alone.
  if (manager.IsShow() && manager.m_Guards == 0) co_return guard;
  const TaskHandle fade = manager.IsShow() ? TaskHandle() : manager.Start(manager.ShowOverlay(param));
  guard.m_Manager = &manager;
  guard.m_Showing = manager.m_Showing;
  ++manager.m_Guards;
  co_await While([&fade] { return fade.IsRunning(); });
  co_return guard;
}

Task<> Overlay::Cover(LoadingParam param) {
  Overlay overlay = co_await Show(param);
  overlay.HandOn();
}

Overlay::Overlay(const Overlay& other) : m_Manager(other.m_Manager), m_Showing(other.m_Showing) {
  if (m_Manager && m_Manager->m_Showing == m_Showing) ++m_Manager->m_Guards;
}

Overlay& Overlay::operator=(Overlay other) {
  std::swap(m_Manager, other.m_Manager);
  std::swap(m_Showing, other.m_Showing);
  return *this;
}

Overlay::~Overlay() {
  if (LoadingManager* manager = LetGo()) manager->Start(manager->HideAsync());
}

LoadingManager* Overlay::LetGo() {
  LoadingManager* manager = std::exchange(m_Manager, nullptr).Get();
  return manager && manager->m_Showing == m_Showing && --manager->m_Guards == 0 ? manager : nullptr;
}

Task<> Overlay::Hide() {
  if (LoadingManager* manager = LetGo()) co_await manager->HideAsync();
}

void Overlay::HandOn() {
  LoadingManager* manager = std::exchange(m_Manager, nullptr).Get();
  if (!manager || manager->m_Showing != m_Showing) return;
  // The other guards go stale: of two from showing 4, one hands on and makes it 5; the second
  // finds 4 no longer current and hides nothing.
  ++manager->m_Showing;
  manager->m_Guards = 0;
}

TouchBlock::TouchBlock() : m_Manager(TouchManager::Instance()) {
  if (!m_Manager) return;
  ++m_Manager->m_Blocks;
  m_Manager->SetTouchEnable(false);
}

TouchBlock::~TouchBlock() {
  if (m_Manager && --m_Manager->m_Blocks == 0) m_Manager->SetTouchEnable(true);
}

}  // namespace Tessmoor::Rix
