#pragma once
#include "app/ModalObject.h"
#include "engine/ui/InputField.h"

namespace Tessmoor::Rix {

/// A dialog of the opening, whose content is this node.
class NameDialog : public Component {
 public:
  void Show() { m_ModalObject->Show(); }
  void SetButtonEvent(int idx, std::function<void()> action) { m_ModalObject->SetButtonEvent(idx, std::move(action)); }
  UI::ModalObject* ModalObject() const { return m_ModalObject.Get(); }

 protected:
  UI::ModalObject& Create();

  Ref<UI::ModalObject> m_ModalObject;
};

/// Asks for the player's name.
class InputNameModal : public NameDialog {
 public:
  InputNameModal();
  void Init();
  void EndEdit(const std::string& name);
  const std::string& GetInputName() const { return m_InpuftField->GetText(); }

 private:
  Child<InputField> m_InpuftField{this, "Contents/InputField"};  // sic
};

/// Shows the name once more before it is sent.
class ConfirmNameModal : public NameDialog {
 public:
  ConfirmNameModal();
  void Init();
  void SetInputName(const std::string& name) { m_NameText->SetText(name); }
  /// The action runs when the dialog is gone.
  void Hide(std::function<void()> action);

 private:
  Child<Text> m_NameText{this, "Contents/NameText"};
};

}  // namespace Tessmoor::Rix
