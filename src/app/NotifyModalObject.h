#pragma once
#include "app/ModalObject.h"
#include "core/records/Notify.h"

namespace Tessmoor::Rix {

/// Announces a notice of the server, some of which lead to the screen that they are about. Each screen that uses it
/// initialises its own.
class NotifyModalObject : public Component {
 public:
  void Init();
  void Setup(const Data::Notify& d);
  void Show() { m_ModalObject->Show(); }
  bool IsShow() const { return m_ModalObject->IsShow(); }
  void SetHideEndEvent(std::function<void()> action) { m_ModalObject->SetHideEndEvent(std::move(action)); }
  void SetTransitionButton(const std::string& text);
  void SetOKButtonText(const std::string& text);

 private:
  void Lead(const std::string& buttonText, SCENE scene);

  Ref<UI::ModalObject> m_ModalObject;
  Ref<Common::UI::CommonButton> m_Button;
};

}  // namespace Tessmoor::Rix
