/*
 * Keeps the counted life record, made on first demand, through which references notice an object's
 * end.
 */
#include "engine/Object.h"

#include <string>

namespace Engine {

namespace Detail {
void ThrowDead(std::string_view type) {
  throw std::logic_error("reference to a destroyed or missing " + std::string(type));
}
}  // namespace Detail

Object::~Object() {
  MarkDestroyed();
  if (m_Life && --m_Life->refs == 0) delete m_Life;
}

void Object::MarkDestroyed() {
  m_Destroyed = true;
  if (m_Life) m_Life->object = nullptr;
}

Detail::Life* Object::GetLife() const {
  // The count starts at 1 for the object itself; after destruction the record starts out null.
  if (!m_Life) m_Life = new Detail::Life{m_Destroyed ? nullptr : const_cast<Object*>(this), 1};
  return m_Life;
}

}  // namespace Engine
