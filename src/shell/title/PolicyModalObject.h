#pragma once
#include "app/ModalObject.h"
#include "core/records/PlayerRecords.h"

namespace Engine {
class ScrollView;
}

namespace Tessmoor::Rix {

/// The legal texts, fetched anew at each show: for acceptance, or to be read. All screens share the one window.
class PolicyModalObject : public Component {
 public:
  enum class PolicyType : int32_t {
    AgreementService = 1,
    PrivacyPolicy = 2,
    PaymentServiceAct = 3,
    SpecifiedCommercialTransactionAct = 4,
  };
  using Policy = Data::Policy;

  PolicyModalObject();
  void Init();
  /// `agreeAction` runs when the player has accepted and the window is gone. Without a text nothing is shown.
  void ShowAgreement(PolicyType type, std::function<void()> agreeAction);
  /// `isOverlaid`: above the dialog that is open.
  void ShowConfirm(PolicyType type, bool isOverlaid, std::function<void()> closeAction = nullptr);
  bool IsShow() const { return m_ModalObject && m_ModalObject->IsShow(); }
  bool IsAnimation() const { return m_ModalObject && m_ModalObject->IsAnimation(); }

 private:
  void SetButton(Common::UI::ButtonType skin, const char* label, std::function<void()> action);
  void SetTitle(PolicyType type);
  Task<> FetchAndShow(PolicyType type, bool isOverlaid);

  Ref<UI::ModalObject> m_ModalObject;
  Child<ScrollView> m_ScrollRect{this, "ScrollView"};
  Child<Text> m_PolicyText{this, "ScrollView/Viewport/Content/PolicyText"};
  Ref<Common::UI::CommonButton> m_Button;
};

}  // namespace Tessmoor::Rix
