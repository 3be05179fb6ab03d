/*
 * Lists the legal texts and opens each in the policy modal, over this screen. Init wires the
 * buttons; Setup loads the background and ends in OnReturn, which restores the header and hides
 * the loading display, for the first opening as for a return.
 */
#include "shell/title/AgreementManager.h"

#include "app/ModalManager.h"
#include "app/SceneMoves.h"
#include "assets/BackgroundManager.h"
#include "header/CommonHeaderManager.h"
#include "shell/title/PolicyModalObject.h"

namespace Tessmoor::Rix {

AgreementManager::AgreementManager() = default;

void AgreementManager::Init() {
  SceneBaseManager::Init();
  using PolicyType = PolicyModalObject::PolicyType;
  const auto setup = [](ButtonExtension& button, PolicyType type) {
    // The type is captured by value, since the lambda outlives this call.
    button.SetButtonOnClick([type] { ModalManager::Instance()->PolicyModal()->ShowConfirm(type, false); });
    button.ScaleAnimation = true;
  };
  setup(*m_AgreementServiceButton, PolicyType::AgreementService);
  setup(*m_PrivacyPolicyButton, PolicyType::PrivacyPolicy);
  setup(*m_PaymentServiceActButton, PolicyType::PaymentServiceAct);
  CommonHeaderManager::Instance()->SetImageHeaderTitle("利用規約");
}

Task<> AgreementManager::Setup() {
  BackgroundManager& background = *BackgroundManager::Instance();
  // Awaited before Show, so the background doesn't appear with its picture still loading.
  co_await background.SetBgImage(BgDefine::Setting);
  background.Show();
  co_await OnReturn();
}

Task<> AgreementManager::OnReturn() {
  CommonHeaderManager& header = *CommonHeaderManager::Instance();
  // Goes back by popping this scene, so it names no scene to return to.
  header.SetBackBtnEvent(PopScene);
  header.ShowButtonHeader();
  co_await LoadingManager::Instance()->HideAsync();
}

}  // namespace Tessmoor::Rix
