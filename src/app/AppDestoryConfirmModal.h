#pragma once
#include "app/ModalObject.h"

namespace Tessmoor::Rix::UI {

/// Asks whether the app shall end.
class AppDestoryConfirmModal : public Component {  // sic
 public:
  void Init();
  void Show() { m_ModalObject->Show(); }
  bool IsShow() const { return m_ModalObject->IsShow(); }

 private:
  Ref<ModalObject> m_ModalObject;
};

}  // namespace Tessmoor::Rix::UI
