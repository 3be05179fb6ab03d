#pragma once
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "app/ModalObject.h"

namespace Tessmoor::Rix {

class Connection;

/// The one error dialog of the whole client, on a backdrop of its own above the loading overlay:
///   GetErrorModal()->Setup().SetConnection(failed).ViewButton(pattern, target).SetText(message).Show(nullptr, 1);
/// Failed requests that wait for the player's choice stay with it until a button lets all of them go on or sends them
/// again, also when a second error has changed its text meanwhile.
class CommonErrorModal : public Component {
 public:
  CommonErrorModal();
  /// Once; `Setup` does it when nobody has.
  void Init();

  /// Shows the text with one button, which leads to the title.
  static void Tell(const std::string& text, const std::string& title = "");
  static void TellConnectionLost(const std::string& code);
  /// Also takes the loading overlay away.
  static void ShowUnexpectedError();

  CommonErrorModal& Setup();
  CommonErrorModal& SetConnection(std::shared_ptr<Connection> con);
  /// Switches on the buttons of `RixDef::ErrorModal`; `transitionTarget` is where the back button leads.
  CommonErrorModal& ViewButton(int buttonPattern, const std::string& transitionTarget);
  CommonErrorModal& SetReturnButtonText(const std::string& label);
  CommonErrorModal& SetTitle(const std::string& titleText);
  CommonErrorModal& SetText(const std::string& message);
  CommonErrorModal& TitleButtonSetActive(bool flg) { return SetActive(m_ToTitleButton, flg); }
  CommonErrorModal& RetryButtonSetActive(bool flg) { return SetActive(m_RetryButton, flg); }
  CommonErrorModal& StoreButtonSetActive(bool flg) { return SetActive(m_StoreButton, flg); }
  CommonErrorModal& CloseButtonSetActive(bool flg) { return SetActive(m_CloseButton, flg); }
  CommonErrorModal& ReturnButtonSetActive(bool flg) { return SetActive(m_ReturnButton, flg); }
  /// What the retry button does for this error besides sending held requests again.
  CommonErrorModal& RetryButtonSetListener(std::function<void()> action);

  /// On a dialog that is shown already, and while a scene is being left, it only runs the callback.
  void Show(std::function<void()> callback, float alpha);
  void Hide(std::function<void()> callback = nullptr);
  bool IsShow() const { return m_ModalObject && m_ModalObject->IsShow(); }
  /// The player has chosen another scene, and the old one still stands. It may fail on, but has nothing more to say.
  bool IsLeaving() const { return m_IsMoving && m_Left; }
  UI::ModalObject* ModalObject() const { return m_ModalObject.Get(); }

 protected:
  virtual Task<> Send(std::shared_ptr<Connection> con);
  virtual void OpenStore();

 private:
  CommonErrorModal& SetActive(const Ref<Common::UI::CommonButton>& button, bool active);
  void ReleaseAll();
  void Retry();
  Task<> SendAgain(std::shared_ptr<Connection> con);
  void ErrorTransition(const std::string& scene);
  Task<> Move(std::string scene);
  Task<> BeforeTransition();
  Task<> AfterTransition(int shows);
  void FadeBackdrop(float alpha, double seconds, std::function<void()> atEnd);

  Child<Image> m_Overlay{this, "Overlay"};
  Child<CanvasGroup> m_Night{this, "Night"};
  Ref<UI::ModalObject> m_ModalObject;
  Ref<Common::UI::CommonButton> m_ToTitleButton, m_RetryButton, m_StoreButton, m_CloseButton, m_ReturnButton;
  std::vector<std::shared_ptr<Connection>> m_Connections;  // held until the player has chosen
  std::vector<std::function<void()>> m_RetryActions;
  Tween m_Fade, m_NightFade;
  int m_Shows = 0;            // times
  bool m_IsRetrying = false;  // from the tap on retry until the dialog is hidden
  bool m_IsMoving = false;
  Ref<Node> m_Left;  // stands for the scene that is being left
};

}  // namespace Tessmoor::Rix
