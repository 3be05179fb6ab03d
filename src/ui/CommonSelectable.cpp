/*
 * Dresses a button or toggle in the common look. Init picks up the parts of the node; Setup stores
 * type, size and font size, has Rebuild apply them, then sets the caption and its colours. Setup
 * and Rebuild run OnCreate themselves while m_IsInit is unset, so OnCreate may run twice and its
 * steps must bear repeating. CommonButton adds two ways of making a button in code, and
 * CommonToggle recolours itself as its toggle changes.
 */
#include "ui/CommonSelectable.h"

#include "assets/ResourceManager.h"
#include "engine/Resources.h"
#include "engine/ui/UiTweens.h"

namespace Tessmoor::Rix::Common::UI {

// Any other text returns false and leaves value as it was.
bool Parse(std::string_view text, ButtonSize& value) {
  if (text != "fixed" && text != "variable") return false;
  value = text == "variable" ? ButtonSize::Variable : ButtonSize::Fixed;
  return true;
}

/// A button that closes or refuses sounds so, unless it has been given a sound of its own.
static void FitSound(ButtonExtension* button, std::string_view oldLabel, std::string_view label) {
  const auto soundOf = [](std::string_view text) {
    const bool refuses =
        text == "閉じる" || text == "キャンセル" || text == "いいえ" || text == "戻る" || text == "やめる";
    return std::string(refuses ? ButtonExtension::kCloseBtnSePath : ButtonExtension::kDecisionBtnSePath);
  };
  if (!button) return;
  const std::string& sound = button->ButtonSePath.Get();
  // Going from 閉じる to OK turns Cancel back into Decision. Cancel on a button whose old caption was
  // OK doesn't match that caption, so it counts as the button's own sound and stays.
  if (sound == ButtonExtension::kDecisionBtnSePath || sound == soundOf(oldLabel)) button->ButtonSePath = soundOf(label);
}

template <class T>
void CommonSelectable<T>::InitButtonText() {
  if (!m_ButtonText) m_ButtonText = GetNode().template GetBelow<Text>(true);
}

template <class T>
void CommonSelectable<T>::OnCreate() {
  // Code may run this step, or `Setup`, before the engine does.
  Init();
  InitButtonText();
  // A text that is already there wins over caption. Init has set m_IsInit by now, so Setup doesn't
  // call back into OnCreate.
  if (!caption->empty() && text().empty()) Setup(size, type, caption, textSpacing(), forceTextFontSize);
}

template <class T>
void CommonSelectable<T>::Init() {
  if (!m_CanvasGroup) m_CanvasGroup = Component::Get<CanvasGroup>();
  if (!m_Button) m_Button = Component::Get<T>();
  if (!m_ButtonImage) m_ButtonImage = Component::Get<Image>();
  m_IsInit = true;
}

template <class T>
void CommonSelectable<T>::Setup(const std::string& buttonText, float textSpacing, int fontSize) {
  Setup(size, type, buttonText, textSpacing, fontSize);
}

template <class T>
void CommonSelectable<T>::Setup(ButtonType buttonColor, const std::string& buttonText, float textSpacing,
                                int fontSize) {
  Setup(size, buttonColor, buttonText, textSpacing, fontSize);
}

template <class T>
void CommonSelectable<T>::Setup(ButtonSize buttonSize, ButtonType buttonColor, const std::string& buttonText,
                                float textSpacing, int fontSize) {
  if (!m_IsInit) OnCreate();
  // Looks again, because the label may have been added after Init, as in Create.
  InitButtonText();
  type = buttonColor;
  size = buttonSize;
  if (fontSize >= 1) forceTextFontSize = fontSize;
  Rebuild();
  SetText(buttonText);
  m_ButtonText->above = Color::White();
  Color::Parse("#C0C0C0FF", m_ButtonText->below.Edit());
  m_ButtonText->letterSpacing = textSpacing;
}

template <class T>
void CommonSelectable<T>::Rebuild() {
  if (!m_IsInit) OnCreate();
  // Undoes SetEnable(false) for the image; the text keeps its state.
  m_ButtonImage->SetEnabled(true);
  const std::string name(Name(type.Get()));
  const Sprite sprite = Resources::FindSprite(std::string(kAtlasPath) + "/" + name);
  if (!sprite) throw std::runtime_error("there is no button skin " + name);
  m_ButtonImage->SetSprite(sprite);
  // Only btns_ skins obey the size mode: Fixed gives 140 by 36, Variable gives rectSize. The
  // others take the sprite's own size.
  if (name.starts_with("btns_")) {
    GetNode().SetSize(size == ButtonSize::Variable ? rectSize.Get() : kDefaultButtonSize);
    m_ButtonImage->form = Image::Form::Sliced;
  } else {
    m_ButtonImage->SetNativeSize();
    m_ButtonImage->form = Image::Form::Simple;
  }
  if (m_ButtonText) {
    m_ButtonText->size = forceTextFontSize >= 1 ? static_cast<float>(forceTextFontSize) : 20.0f;
  }
}

template <class T>
void CommonSelectable<T>::Show() {
  FadeTo(*m_CanvasGroup, 1, 0.1f);
}
template <class T>
void CommonSelectable<T>::Hide() {
  FadeTo(*m_CanvasGroup, 0, 0.1f);
}

template <class T>
void CommonSelectable<T>::SetEnable(bool value) {
  if (m_ButtonImage) m_ButtonImage->SetEnabled(value);
  if (m_ButtonText) m_ButtonText->SetEnabled(value);
}

// interactable() reads the group alone, so without a group it stays false whatever the button is
// told.
template <class T>
void CommonSelectable<T>::SetInteractable(bool value) {
  if (m_CanvasGroup) m_CanvasGroup->interactable = value;
  if (m_Button) m_Button->SetInteractable(value);
}

template <class T>
void CommonSelectable<T>::SetAlpha(float value) {
  if (m_CanvasGroup) m_CanvasGroup->alpha = value;
}
template <class T>
void CommonSelectable<T>::SetText(const std::string& value) {
  if (!m_ButtonText) return;
  // Must precede the change of text, since FitSound compares with the old caption.
  if constexpr (std::is_same_v<T, ButtonExtension>) FitSound(m_Button.Get(), text(), value);
  m_ButtonText->SetText(value);
}
template <class T>
void CommonSelectable<T>::SetTextSpacing(float value) {
  if (m_ButtonText) m_ButtonText->letterSpacing = value;
}

// The template's bodies live in this file, so a further T needs a line here to link.
template class CommonSelectable<ButtonExtension>;
template class CommonSelectable<ToggleExtension>;

void CommonButton::OnCreate() {
  CommonSelectable::OnCreate();
  if (m_Button) m_Button->ScaleAnimation = true;
}

CommonButton& CommonButton::Create(Node* parent) {
  Node& node = Node::Make("CommonButton", parent);
  if (parent) node.SetLayerBelow(parent->Layer());
  node.Add<Image>();
  node.Add<CanvasGroup>();
  node.Add<ButtonExtension>();
  // Comes after the image, group and button, which its Child fields look for on the node.
  CommonButton& button = node.Add<CommonButton>();
  button.Init();
  Node& label = Node::Make("ButtonText", &node);
  label.SetLayer(node.Layer());
  Place fill;
  fill.anchorMin = {0, 0};
  fill.anchorMax = {1, 1};
  label.SetPlace(fill);
  Text& text = label.Add<Text>();
  text.taps = false;
  text.wrap = false;
  text.font = ResourceManager::DefaultFont();
  Color::Parse("#0B1026", text.outline.Edit());
  // With font size 0 the caption gets 20, and the default Fixed makes this btns_ skin 140 by 36.
  button.Setup(ButtonType::btns_selector_blue_m, "ボタン", 0, 0);
  return button;
}

CommonButton& CommonButton::AddCommonButton(ButtonExtension& button) {
  Node& node = button.GetNode();
  if (CommonButton* present = node.Get<CommonButton>()) return *present;
  node.GetOrAdd<CanvasGroup>();
  if (const Node* label = Resources::Template("Prefabs/Common/UI/Button/ButtonText")) Node::Instantiate(*label, &node);
  // Added last, so that the group and the label are there when its OnCreate looks for them.
  return node.Add<CommonButton>();
}

void CommonToggle::OnCreate() {
  CommonSelectable::OnCreate();
  // Setup may have run this step already; a second listener would set the colours twice at each
  // change.
  if (std::exchange(m_IsListening, true)) return;
  toggle()->onChange.Add([this](bool isOn) { SetToggleColor(isOn); });
  // The listener hears only of later changes, so the present state is applied here.
  SetToggleColor(toggle()->isOn);
}

void CommonToggle::SetToggleColor(bool isOn) {
  Color image, text;
  Color::Parse(isOn ? "#FFFFFFFF" : "#808080FF", image);
  Color::Parse(isOn ? "#FFFFFFFF" : "#3C3C3CFF", text);
  m_ButtonImage->SetColor(image);
  m_ButtonText->SetColor(text);
  // Switched off, the caption drops the white-to-silver gradient of Setup and shows the flat dark
  // grey.
  m_ButtonText->gradient = isOn;
  m_ButtonText->outline.Edit().a = isOn ? 1 : 0;  // dark letters stand on a light plate, without an edge
}

}  // namespace Tessmoor::Rix::Common::UI
