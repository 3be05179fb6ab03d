#include "engine/Object.h"

#include <string>

namespace Engine {

namespace Detail {
void ThrowDead(const char* type) {
  // `type` is the compiler's name of Ref<T>::operator*; the part after "T = " says what is missing.
  std::string text = type;
  size_t start = text.find("T = ");
  text = start == std::string::npos ? text : text.substr(start + 4, text.find_last_of(']') - start - 4);
  throw std::logic_error("reference to a destroyed or missing " + text);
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
  if (!m_Life) m_Life = new Detail::Life{m_Destroyed ? nullptr : const_cast<Object*>(this), 1};
  return m_Life;
}

}  // namespace Engine
