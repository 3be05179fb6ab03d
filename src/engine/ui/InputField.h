#pragma once
#include <string>

#include "engine/ui/Graphic.h"
#include "engine/ui/Input.h"
#include "engine/ui/ScrollView.h"

namespace Engine {

/// One line (or several) of typed text. A tap puts the caret, Tab goes on to the next field. The child "Text" shows
/// what was typed, or that of a list named "Scroll View", which then follows the caret; "Placeholder" is seen while
/// there is none. Limits count characters.
class InputField : public Visual, public IPressable, public ITextTarget {
 public:
  enum class Kind { Any, Digits, Email, Name, Password };
  InputField();

  Child<Text> label{this, "Text", Optional};
  Child<Text> scrolledLabel{this, "Scroll View/Viewport/Content/Text", Optional};
  Child<ScrollView> view{this, "Scroll View", Optional};
  Child<Node> placeholder{this, "Placeholder", Optional};
  Prop<std::string> text{this, "text"};
  Prop<int> limit{this, "limit", 0};
  Prop<Kind> kind{this, "kind", Kind::Any};
  Prop<bool> lines{this, "lines", false};
  Prop<bool> interactable{this, "interactable", true};
  Event<std::string> onChange;   // also when code sets another text
  Event<std::string> onEditEnd;  // once for each edit
  /// Says whether a character may be typed here.
  std::function<bool(char32_t)> check;

  void SetText(std::string value);
  const std::string& GetText() const { return text; }
  void SetInteractable(bool value);
  void StartEdit();
  /// With the caret where a finger has tapped.
  void EditAt(Vec2 pixels);
  bool IsEditing() const { return Input::Editing() == static_cast<const ITextTarget*>(this); }

  void OnCreate() override;
  void OnDisable() override;
  void OnTap(const PointerEvent&) override;
  void Paint(const PaintState&) override;
  void OnText(const std::string& typed) override;
  void OnComposition(const std::string& composed) override;
  void OnKey(const std::string& key) override;
  void OnEditEnd() override;
  Node& TextNode() override { return GetNode(); }

 private:
  void Show();
  void ScrollToCaret(int caret);
  void EditNext();
  bool IsFree() const { return interactable && CanvasGroup::IsInteractable(GetNode()); }
  bool IsReached() const;
  TextBlock& Block();
  bool Allows(char32_t letter) const;

  int m_Caret = 0;               // in characters
  int m_SeenCaret = -1;          // of the last frame
  double m_CaretTime = 0;        // when it came there: it begins to blink anew
  bool m_IsAllSelected = false;  // the only selection there is
  std::string m_Composed;
};
bool Parse(std::string_view text, InputField::Kind& value);

}  // namespace Engine
