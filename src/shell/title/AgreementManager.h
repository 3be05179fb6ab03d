/*
 * Holds the three buttons of the legal texts and the steps around them. Init must come before
 * Setup, which ends by showing the screen.
 */
#pragma once
#include "app/SceneBaseManager.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix {

/// The list of the legal texts.
class AgreementManager : public SceneBaseManager<AgreementManager> {
 public:
  AgreementManager();
  void Init() override;
  Task<> Setup();
  // Also the last step of Setup, so it must work on a first opening too.
  Task<> OnReturn() override;

 private:
  // Found by path: the layout's names must match.
  Child<ButtonExtension> m_AgreementServiceButton{this, "MainCamera/MainCanvas/MenuButtons/AgreementServiceButton"};
  Child<ButtonExtension> m_PrivacyPolicyButton{this, "MainCamera/MainCanvas/MenuButtons/PrivacyPolicyButton"};
  Child<ButtonExtension> m_PaymentServiceActButton{this, "MainCamera/MainCanvas/MenuButtons/PaymentServiceActButton"};
};

}  // namespace Tessmoor::Rix
