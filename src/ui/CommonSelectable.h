#pragma once
#include <string>
#include <vector>

#include "base/NamedEnum.h"
#include "engine/ui/Graphic.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix::Common::UI {

/// The skins of buttons; each member is the name of a sprite in the button atlas. Those that begin with "btns_"
/// stretch.
NAMED_ENUM(ButtonType, btn_cosmo_ll, btn_crystal_purple, btn_decoration_ll, btn_marble_ll, btn_marble_long_l,
           btn_marble_long_m, btn_marble_long_s, btn_marble_long, btn_marble_pr_long_l, btn_marble_purple,
           btn_marble_short, btn_marble, btns_common_blue_l, btns_common_blue_m, btns_common_blue_s, btns_common_dp_l,
           btns_common_dp_ll, btns_common_dp_m, btns_common_dp_ms, btns_common_dp_s, btns_decoration_l,
           btns_decoration_m, btns_marble_deco_l, btns_marble_deco_ll, btns_marble_deco_m, btns_marble_deco_ms,
           btns_marble_deco_p_l, btns_marble_deco_p_ll, btns_marble_deco_s, btns_marble_deco_ss, btns_marble_m_long,
           btns_marble_m_p_long, btns_marble_m, btns_marble_s_long, btns_marble_s, btns_normal_blue_m,
           btns_normal_blue_s, btns_normal_deco_l, btns_normal_deco_m, btns_normal_deco_s, btns_normal_dkpurple_m,
           btns_normal_dkpurple_s, btns_normal_l, btns_normal_ll, btns_normal_m, btns_normal_ms, btns_normal_s,
           btns_normal_purple_l, btns_normal_purple_m, btns_normal_purple_s, btns_normal_red_l, btns_normal_red_m,
           btns_normal_red_s, btns_selector_blue_l, btns_selector_blue_m, btns_selector_blue_s, btns_selector_eg_m,
           btns_selector_eg_s, btns_selector_red_l, btns_selector_red_m, btns_selector_red_s)

enum class ButtonSize { Fixed, Variable };
bool Parse(std::string_view text, ButtonSize& value);

/// Gives a button or toggle the common look: a skin, a caption with a white-to-silver gradient, fading. What it offers
/// is given; not all of it is used.
template <class T>
class CommonSelectable : public Component {
 public:
  static constexpr const char* kAtlasPath = "Sprites/Common/ButtonAtlas";
  static constexpr int kUnuseForceFontSize = 0;
  static constexpr Vec2 kDefaultButtonSize{140, 36};

  // Plain values: they show after the next `Rebuild`.
  Prop<ButtonType> type{this, "type", ButtonType::btns_common_blue_l};
  Prop<ButtonSize> size{this, "sizeMode", ButtonSize::Fixed};
  Prop<Vec2> rectSize{this, "rectSize", kDefaultButtonSize};
  Prop<int> forceTextFontSize{this, "fontSize", kUnuseForceFontSize};
  /// The caption that a scene file gives; it is dressed like one from `Setup`.
  Prop<std::string> caption{this, "caption"};

  void OnCreate() override;
  virtual void Init();
  void Setup(const std::string& buttonText, float textSpacing = 0, int fontSize = 0);
  void Setup(ButtonType buttonColor, const std::string& buttonText, float textSpacing = 0, int fontSize = 0);
  void Setup(ButtonSize buttonSize, ButtonType buttonColor, const std::string& buttonText, float textSpacing = 0,
             int fontSize = 0);
  /// Applies type, size and font size.
  void Rebuild();
  void Show();
  void Hide();

  bool enable() const { return m_ButtonImage && m_ButtonImage->IsEnabled(); }
  void SetEnable(bool value);
  bool interactable() const { return m_CanvasGroup && m_CanvasGroup->interactable; }
  void SetInteractable(bool value);
  float alpha() const { return m_CanvasGroup ? m_CanvasGroup->alpha.Get() : 1.0f; }
  void SetAlpha(float value);
  std::string text() const { return m_ButtonText ? m_ButtonText->GetText() : std::string(); }
  void SetText(const std::string& value);
  float textSpacing() const { return m_ButtonText ? m_ButtonText->letterSpacing.Get() : 0.0f; }
  void SetTextSpacing(float value);
  T* button() const { return m_Button.Get(); }
  Image* buttonImage() const { return m_ButtonImage.Get(); }
  Text* buttonText() const { return m_ButtonText.Get(); }

 protected:
  void InitButtonText();

  // Parts of its own node, there before any creation hook.
  Child<CanvasGroup> m_CanvasGroup{this, "", Optional};
  Child<T> m_Button{this, "", Optional};
  Child<Image> m_ButtonImage{this, "", Optional};
  Ref<Text> m_ButtonText;
  bool m_IsInit = false;
};

extern template class CommonSelectable<ButtonExtension>;
extern template class CommonSelectable<ToggleExtension>;

class CommonButton : public CommonSelectable<ButtonExtension> {
 public:
  void OnCreate() override;
  void InitBtnScale() { button()->InitScale(); }
  /// A complete button made in code, for dialogs that lay out their own.
  static CommonButton& Create(Node* parent = nullptr);
  /// The button's own one, or a new one with a caption from the stored template.
  static CommonButton& AddCommonButton(ButtonExtension& button);
};

/// Greys itself out when it is switched off.
class CommonToggle : public CommonSelectable<ToggleExtension> {
 public:
  void OnCreate() override;
  ToggleExtension* toggle() const { return button(); }

 private:
  void SetToggleColor(bool isOn);
  bool m_IsListening = false;
};

}  // namespace Tessmoor::Rix::Common::UI
