/*
 * Declares the pager, which shows one party at a time on a single page node. Turning a page slides
 * that node out, refills it and uses it again. In exchange mode the paging stops, the page grows a
 * little, and an overlay fades in. The buttons and the overlay belong to the surrounding panel, so
 * the references to them are empty until `Init`.
 */
#pragma once
#include "core/definitions/RixDef.h"
#include "engine/Tween.h"
#include "ui/BaseSliderObject.h"

namespace Tessmoor::Rix {
namespace UI {
class ModalObject;
}
namespace Common::UI {
class CommonButton;
}
}  // namespace Tessmoor::Rix

namespace Tessmoor::Rix::Party {

class PartyNode;

/// The pager of the formation. The player turns its pages, or exchanges the slots of the one that is shown.
class PartySlider : public BaseSliderObject {
 public:
  enum class Mode { PartyList, Exchange };
  using Kind = RixDef::Party::Kind;
  using JoinSuppoter = RixDef::Party::JoinSuppoter;

  PartySlider();
  void Init(bool isUseSuppoterBtn);
  Task<> Setup(Kind kind, JoinSuppoter joinSuppoter);
  /// Shows the party that the device remembers; the clan war has only one.
  Task<> SetupParty();
  Task<> ReflectSelectUnit();

  void ExchangeMode();
  void SlideMode();
  void ModeDefault();
  Mode GetMode() const { return m_Mode; }
  void SetOnExchangeModeEvent(std::function<void()> action) { m_OnExchangeModeEvent = std::move(action); }
  void SetOnSlideModeEvent(std::function<void()> action) { m_OnSlideModeEvent = std::move(action); }
  void OnAutoButton();

  int GetMainUnitCount() const;
  int GetPartyNo() const;
  void DisplayExchange(const std::string& key);

 private:
  static constexpr float kFadeTime = 0.18f;
  // The page grows by 5 percent during an exchange.
  static constexpr float kExchangeScale = 1.05f;

  using BaseSliderObject::Init;
  // Refills the page while it is out of sight. Except for the clan war, `SetupParty` reads the
  // page number from the preferences, so the new one has to be stored by then.
  Task<> OnSlideOutEndAction() override { return SetupParty(); }
  void SetMode(Mode mode);
  void SetExchangeButton(const std::string& caption, void (PartySlider::*action)());

  Child<PartyNode> m_PartyNode{this, "PartyNode"};
  // The same node as `m_PartyNode`, held again for scaling.
  Child<Node> m_RectTransform{this, "PartyNode"};
  Child<CanvasGroup> m_PartsCanvasGroup{this, "Parts"};
  Child<ButtonExtension> m_LeftArrow{this, "Parts/LeftArrow"}, m_RightArrow{this, "Parts/RightArrow"};
  // Beside the slider.
  Ref<Image> m_OverlayImage;
  // On the overlay's own node: this one fades it, while `m_OverlayImage` switches it on and off.
  Ref<CanvasGroup> m_CanvasGroup;
  Ref<Common::UI::CommonButton> m_AutoButton, m_ExchangeButton;

  Ref<UI::ModalObject> m_ModalObject;
  Mode m_Mode = Mode::PartyList;
  // The first is true while a change of mode is running; the other two stay true after their first
  // call.
  bool m_AnimationFlg = false, m_InitFlg = false, m_SetupFlg = false;
  Kind m_PartyKind = Kind::Default;
  JoinSuppoter m_JoinSuppoter = JoinSuppoter::On;
  // The first holds the header's back event during an exchange and is otherwise empty.
  std::function<void()> m_PreBackBtnEvent, m_OnExchangeModeEvent, m_OnSlideModeEvent;
};

}  // namespace Tessmoor::Rix::Party
