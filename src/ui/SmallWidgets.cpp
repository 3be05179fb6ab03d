/*
 * Implements small independent widgets: a node that faces a camera, a tap effect, a filter for
 * typed characters and an alert. The alert has the longest path: Show places it below a screen's
 * overlay and fills it through UpdateContent, and either button leads to Close, which runs its
 * callback, destroys the alert and switches the overlay off.
 */
#include "ui/SmallWidgets.h"

#include "engine/Resources.h"
#include "engine/view/Space.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix {

void Billboard::OnFrame() {
  if (m_Camera.Get()) FaceCamera(GetNode(), *m_Camera.Get(), m_Rotate);
}

Task<> TouchEffect::OnStart() {
  GetNode().SetScale(1.0f);
  return {};
}

ValidateInputText::ValidateInputText() = default;

Task<> ValidateInputText::OnStart() {
  input->check = [](char32_t letter) { return ValidateInput(letter) != 0; };
  return {};
}

// Refuses surrogates and whatever lies above 0xFFFF: 0x41 comes back unchanged, 0x1F600 gives 0.
char32_t ValidateInputText::ValidateInput(char32_t addedChar) {
  const bool isSurrogate = addedChar >= 0xD800 && addedChar <= 0xDFFF;
  return isSurrogate || addedChar > 0xFFFF ? 0 : addedChar;
}

AlertView::AlertView() = default;

AlertView& AlertView::Show(const std::string& path, const std::string& title, const std::string& message,
                           const AlertViewOptions* options) {
  Node* screen = Node::FindInWorld(path);
  Node* overlay = screen ? screen->Find("Overlay") : nullptr;
  if (!overlay) throw std::logic_error("no overlay for an alert below " + path);
  AlertView& alert = *Node::Instantiate(*Resources::Template("Prefabs/Common/UI/AlertView"), overlay).Get<AlertView>();
  alert.GetNode().SetLocalPosition({});
  if (Image* image = overlay->Get<Image>()) image->SetEnabled(true);
  overlay->SetActive(true);
  alert.UpdateContent(title, message, options);
  return alert;
}

void AlertView::OnCreate() {
  m_CancelButton->onClick.Add([this] { OnPressCancelButton(); });
  m_OKButton->onClick.Add([this] { OnPressOKButton(); });
}

void AlertView::UpdateContent(const std::string& title, const std::string& message, const AlertViewOptions* options) {
  m_Title->SetText(title);
  m_Message->SetText(message);
  // Without options the single button is the cancel button, titled "OK" and without a callback;
  // the empty second title hides the other.
  m_Options = options ? *options : AlertViewOptions{"OK", nullptr, "", nullptr};
  m_CancelText->SetText(m_Options.cancelButtonTitle);
  m_OKText->SetText(m_Options.okButtonTitle);
  m_CancelButton->SetActive(!m_Options.cancelButtonTitle.empty());
  m_OKButton->SetActive(!m_Options.okButtonTitle.empty());
}

void AlertView::Close(const std::function<void()>& then) {
  // The parameter refers into m_Options, which the callback could overwrite through UpdateContent,
  // so a copy is run.
  const std::function<void()> action = then;
  // Fetched while the alert still exists, since its parent is reached through its node.
  Ref<Node> overlay = GetNode().Parent();
  if (action) action();
  Node::Destroy(&GetNode());
  if (overlay) overlay->SetActive(false);
}

}  // namespace Tessmoor::Rix
