#include "engine/Component.h"

#include "engine/World.h"

namespace Engine {

Component::~Component() = default;

void Component::SetEnabled(bool enabled) {
  if (m_Enabled == enabled) return;
  m_Enabled = enabled;
  if (!m_Node || !m_Node->m_Active) return;
  if (enabled) {
    World::Get().Enable(*this);
  } else {
    World::Get().Disable(*this);
  }
}

}  // namespace Engine
