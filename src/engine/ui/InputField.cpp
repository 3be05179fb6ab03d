/*
 * Edits one string by typed text and keys while the field is Input's edit target. The text is
 * stored as UTF-8 but taken apart into characters for each change, and the caret counts those
 * characters. Changes end in SetText, which applies the limit, refreshes the label through Show
 * and raises onChange. Text still being composed is held apart and only shown. Paint draws the
 * caret or the selection and scrolls to a caret that has moved.
 */
#include "engine/ui/InputField.h"

#include <SDL2/SDL_clipboard.h>

#include "engine/Parse.h"
#include "engine/Utf8.h"
#include "engine/World.h"
#include "engine/ui/Canvas.h"

namespace Engine {

bool Parse(std::string_view text, InputField::Kind& value) {
  static constexpr std::string_view kNames[] = {"any", "digits", "email", "name", "password"};
  return ParseName(text, value, kNames);
}

InputField::InputField() = default;

void InputField::OnCreate() {
  if (scrolledLabel) label = scrolledLabel.Get();
  Show();
}

void InputField::OnDisable() {
  if (IsEditing()) Input::Edit(nullptr);
}

void InputField::SetText(std::string value) {
  std::u32string letters = Characters(value);
  if (limit > 0 && static_cast<int>(letters.size()) > limit) value = Utf8(letters.substr(0, limit));
  // Done before the early return, because the caret may stand past the end. With limit 3, "abcd"
  // becomes "abc" and a caret at 4 goes to 3. If the text was "abc" already, onChange stays
  // silent.
  m_Caret = std::min<int>(m_Caret, static_cast<int>(Characters(value).size()));
  if (value == text.Get()) return;
  text = std::move(value);
  Show();
  onChange(text);
}

void InputField::SetInteractable(bool value) {
  interactable = value;
  if (!value && IsEditing()) Input::Edit(nullptr);
}

void InputField::StartEdit() {
  if (!interactable || !IsOn()) return;
  m_Caret = static_cast<int>(Characters(text.Get()).size());
  m_IsAllSelected = false;
  Input::Edit(this);
}

void InputField::EditAt(Vec2 pixels) {
  StartEdit();
  // While something is composed, the label holds letters that the text lacks, so an index found in
  // it would not fit. The caret then stays at the end.
  if (!label || !m_Composed.empty()) return;
  const Node& lines = label->GetNode();
  m_Caret = Block().IndexAt(PixelsToLocal(lines, pixels) - lines.GetRect().Min());
}

void InputField::OnTap(const PointerEvent& event) {
  if (IsFree()) EditAt(event.pixels);
}

bool InputField::IsReached() const {
  // Its own button may lie over it, but no dialog.
  const Node& node = GetNode();
  const std::vector<Node*> hits = AllTouchedAt(PixelsOf(node).Center());
  const bool isThere = std::ranges::any_of(hits, [&](const Node* hit) { return hit->IsBelow(node); });
  return isThere && hits.front()->IsBelow(*node.Parent()) && IsFree();
}

/// In the order of the tree, and after the last the first.
void InputField::EditNext() {
  std::vector<InputField*> fields = GetNode().Root().GetAllBelow<InputField>();
  // With fields A, B, C and this one B, the order becomes C, A, B. This field comes last and stops
  // the search, so the result can be dereferenced.
  std::ranges::rotate(fields, std::ranges::find(fields, this) + 1);
  const Ref<InputField> next = *std::ranges::find_if(fields, [this](auto* f) { return f == this || f->IsReached(); });
  if (next.Get() == this) return;
  Input::Edit(nullptr);
  if (next && next->IsReached()) next->StartEdit();  // what was typed may be on its way to a server now
}

bool InputField::Allows(char32_t letter) const {
  // A line break passes only where lines are on, other control characters never. Pasting "a", a
  // carriage return, a line break and "b" into a plain single line gives "ab".
  if (letter == '\n' ? !lines : letter < 0x20 || letter == 0x7F) return false;
  const bool digit = letter >= '0' && letter <= '9';
  const bool latin = (letter >= 'a' && letter <= 'z') || (letter >= 'A' && letter <= 'Z');
  switch (kind) {
    case Kind::Digits:
      if (!digit) return false;
      break;
    case Kind::Email:
      // Wide letters are refused before the cast, which would cut them to one byte: 0x140 would
      // become 0x40 and pass as @.
      if (!digit && !latin &&
          (letter > 0x7F ||
           std::string_view("@.-_+!#$%&'*/=?^`{|}~").find(static_cast<char>(letter)) == std::string_view::npos)) {
        return false;
      }
      break;
    case Kind::Name:
    case Kind::Any:
    case Kind::Password:
      break;
  }
  return !check || check(letter);
}

void InputField::OnText(const std::string& typed) {
  m_Composed.clear();
  std::u32string letters = std::exchange(m_IsAllSelected, false) ? U"" : Characters(text.Get());
  m_Caret = std::min<int>(m_Caret, static_cast<int>(letters.size()));
  for (char32_t letter : Characters(typed)) {
    // With limit 5, the text "abcd" and the caret at 2, typing "xyz" gives "abxcd" with the caret
    // at 3. The rest is dropped.
    if (limit > 0 && static_cast<int>(letters.size()) >= limit) break;
    if (!Allows(letter)) continue;
    letters.insert(letters.begin() + m_Caret, letter);
    ++m_Caret;
  }
  SetText(Utf8(letters));
  // SetText shows nothing when the text is the same, yet the composed letters have to go from the
  // label. A handler of onChange may have switched the field off by now.
  if (IsOn()) Show();
}

void InputField::OnComposition(const std::string& composed) {
  m_Composed = composed;
  Show();
}

void InputField::OnKey(const std::string& key) {
  std::u32string letters = Characters(text.Get());
  const int count = static_cast<int>(letters.size());
  if (key == "SelectAll") {
    m_IsAllSelected = count > 0;
    m_Caret = count;
    return;
  }
  if ((key == "Copy" || (key == "Cut" && m_IsAllSelected)) && kind != Kind::Password) {
    SDL_SetClipboardText(text->c_str());
  }
  if (m_IsAllSelected && (key == "Backspace" || key == "Delete" || key == "Cut")) {
    letters.clear();
  } else if (m_IsAllSelected && key == "Left") {
    m_Caret = 0;
  } else if (key == "Backspace" && m_Caret > 0) {
    letters.erase(--m_Caret, 1);
  } else if (key == "Delete" && m_Caret < count) {
    letters.erase(m_Caret, 1);
  } else if (key == "Left") {
    m_Caret = std::max(0, m_Caret - 1);
  } else if (key == "Right") {
    m_Caret = std::min(count, m_Caret + 1);
  } else if (key == "Up" || key == "Down") {
    float height = 0;
    const Vec2 at = Block().CaretAt(m_Caret, height);
    // Aims into the neighbouring line. With height 20 and the caret's foot at 100, Up looks at
    // 132, which is 12 above its top, and Down at 88, 12 below its foot.
    m_Caret = Block().IndexAt({at.x, at.y + height * (key == "Up" ? 1.6f : -0.6f)});
  } else if (key == "Home") {
    m_Caret = 0;
  } else if (key == "End") {
    m_Caret = count;
  } else if (key == "Return") {
    if (lines) {
      // Here and for a paste the method must not run on to its end: the letters read above are
      // older than what OnText stores.
      OnText("\n");
    } else {
      Input::Edit(nullptr);
    }
    return;
  } else if (key == "Tab") {
    return EditNext();
  } else if (key == "Paste") {
    if (char* clipboard = SDL_GetClipboardText()) {
      const std::string pasted = clipboard;
      SDL_free(clipboard);
      OnText(pasted);
    }
    return;
  } else {
    return;
  }
  m_IsAllSelected = false;
  SetText(Utf8(letters));
}

void InputField::OnEditEnd() {
  m_Composed.clear();
  // No caret has this index, so the first Paint of the next edit starts the blink anew and
  // scrolls.
  m_SeenCaret = -1;
  Show();
  onEditEnd(text);
}

void InputField::Show() {
  if (!label) return;
  std::u32string letters = Characters(text.Get());
  if (kind == Kind::Password) letters.assign(letters.size(), U'●');
  letters.insert(std::min<size_t>(m_Caret, letters.size()), Characters(m_Composed));
  label->tags = false;  // what a player types is never markup
  label->SetText(Utf8(letters));
  if (placeholder) placeholder->SetActive(letters.empty());
}

void InputField::ScrollToCaret(int caret) {
  const float seen = view->viewport->Size().y, room = view->content->Size().y - seen;
  if (room <= 0) return;
  float height = 0;
  const float below = label->GetNode().Size().y - label->Block().CaretAt(caret, height).y;  // from the text's top
  // Moves the view no further than the caret needs. With 100 of 300 seen from the top, the caret's
  // foot at 150 and its height 20, the bounds are 50 and 130. The offset goes from 0 to 50 and the
  // position to 0.75. The viewport must be at least as high as the caret, or the bounds cross.
  const float offset = std::clamp((1 - view->GetPosition().y) * room, below - seen, below - height);
  view->SetVertical(1 - Clamp01(offset / room));
}

TextBlock& InputField::Block() {
  TextBlock& block = label->Block();
  block.Set(label->GetText(), label->Style(), label->GetNode().Size());
  return block;
}

void InputField::Paint(const PaintState& state) {
  if (!IsEditing() || !label) return;
  const TextBlock& block = Block();
  const int caret = m_Caret + static_cast<int>(Characters(m_Composed).size());
  const double now = World::Get().GetClock().realTime;
  if (std::exchange(m_SeenCaret, caret) != caret) {
    m_CaretTime = now;
    if (view) ScrollToCaret(caret);
  }
  // Shown for the first half of each second since the caret moved: at 1.3 seconds yes, at 1.7 no.
  // A selection doesn't blink.
  if (!m_IsAllSelected && std::fmod(now - m_CaretTime, 1.0) > 0.5) return;
  // The marks stand in the label, whose place below this node has no turn.
  Vec2 origin = label->GetNode().GetRect().Min();
  for (const Node* node = &label->GetNode(); node != &GetNode(); node = node->Parent()) {
    origin = origin + node->LocalPosition().XY();
  }
  const auto mark = [&](int index, float width, float alpha) {
    float height = 0;
    const Vec2 at = origin + block.CaretAt(index, height);
    if (height <= 0) height = label->size * 1.2f;
    if (!state.Area().Contains(at)) return;  // scrolled away
    const uint32_t color = Pack32(label->color.Get().WithAlpha(state.alpha * alpha));
    PaintQuad(state, Texture::White(), {at.x, at.y, width, height}, {0.5f, 0.5f}, {0.5f, 0.5f}, color);
  };
  if (!m_IsAllSelected) return mark(caret, 1.5f, 1);
  float height = 0;
  for (int i = 0; i < m_Caret; ++i) {
    // After the last letter of a line the next caret stands on another line, so that mark takes
    // the font size as its width.
    const Vec2 from = block.CaretAt(i, height), to = block.CaretAt(i + 1, height);
    mark(i, to.y == from.y ? to.x - from.x : label->size.Get(), 0.3f);
  }
}

}  // namespace Engine
