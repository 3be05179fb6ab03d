/*
 * Drives the title picture and the tap that leads into the game. Init hides what can't be used
 * yet, Setup binds the footer buttons and writes the labels, and StartTitleAnimation waits for the
 * intro, reveals the footer and arms the touch button. From then on a tap runs OnTouch, which asks
 * the server about a maintenance and, if nothing stands in the way, goes on to the download or the
 * terms.
 */
#include "shell/title/TitleObject.h"

#include "app/Waiting.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/UiTweens.h"
#include "media/LoadingManager.h"
#include "net/AppManager.h"
#include "shell/account/HandoverManager.h"
#include "shell/title/MaintenanceModal.h"
#include "shell/title/TitleManager.h"
#include "storage/SaveDataManager.h"

namespace Tessmoor::Rix {

TitleObject::TitleObject() = default;

void TitleObject::Init() {
  m_TouchImage->SetEnabled(false);
  SetFooterEnable(false);
  m_FooterMenuCanvasGroup->interactable = false;
  m_FooterMenuCanvasGroup->alpha = 0;
  m_TitleEffectAnimator->SetActive(false);
}

void TitleObject::Setup() {
  m_HandoverBtn->SetButtonOnClick([] { Handover::HandoverManager::Instance()->StartHandover(); });
  m_MenuBtn->SetButtonOnClick([] { TitleManager::Instance()->ShowSupportModal(); });
  AppManager& app = *AppManager::Instance();
  if (app.TMember) {
    char id[24];
    // Pads with zeros to ten digits: 12345 becomes 0000012345. The longest 64-bit value takes 20
    // characters with its sign, so 24 bytes hold it and the terminator.
    std::snprintf(id, sizeof id, "%010lld", static_cast<long long>(app.TMember->scramble_id));
    m_PlayerIdText->SetText(std::string("ID : ") + id);
  }
  if (!app.Version().empty()) m_VersionText->SetText("Ver : " + app.Version());
}

void TitleObject::SetFooterEnable(bool enable) { m_FooterMenuCanvas->SetEnabled(enable); }

void TitleObject::Reload() {
  SetFooterEnable(true);
  // Goes straight to the loop, so the intro isn't played again.
  m_TitleEffectAnimator->Play(kLoopState);
}

Task<> TitleObject::StartTitleAnimation() {
  co_await While([] { return LoadingManager::Instance()->IsShow(); });
  m_TitleEffectAnimator->SetActive(true);
  // During the intro a tap only skips it: the jump to the loop state ends the wait below.
  m_TouchBtn->SetButtonOnClick([this] {
    m_TouchBtn->Clear();
    m_TitleEffectAnimator->Play(kLoopState);
  });
  co_await While([this] { return m_TitleEffectAnimator->State() == kIntroState; });
  // Takes the skip handler away if nobody tapped, before the same button gets its real task.
  m_TouchBtn->Clear();
  SetFooterEnable(true);
  m_FooterMenuCanvasGroup->interactable = true;
  FadeTo(*m_FooterMenuCanvasGroup, 1, 0.2);
  co_await Seconds(0.7);
  m_TouchImage->SetEnabled(true);
  m_TouchImage->SetColor(Color::White().WithAlpha(0));
  FadeTo(*m_TouchImage, 1, 1.2).SetLoops(-1, Loop::Yoyo);
  m_TouchBtn->SetButtonOnClick(
      [this] {
        // Taps are ignored while a check is still running; otherwise requests and scene changes
        // could overlap.
        if (!m_Touching.IsRunning()) m_Touching = Start(OnTouch());
      },
      "Departure");
}

Task<> TitleObject::OnTouch() {
  auto maintenance = std::make_shared<bool>(false);
  // The returned value only says whether the server could be asked. Whether a maintenance is on
  // comes through the callback, which isn't called when there is none.
  const bool answered = co_await isMaintenance([maintenance](bool on) { *maintenance = on; });
  if (!answered || *maintenance || LoadingManager::Instance()->GetErrorModal()->IsShow()) co_return;
  co_await Seconds(0.2);
  if (SaveDataManager::Instance()->BinaryLoad<bool>(SaveKeys::KEY_POLICY_DATA)) {
    TitleManager::OpenDownload();
  } else {
    TitleManager::Instance()->ShowPolicy();
  }
}

Task<bool> TitleObject::isMaintenance(std::function<void(bool)> callback) {
  const Overlay overlay = co_await Overlay::Show();
  const auto result = co_await MaintenanceDataManager::Index::WWW();
  Data::MMaintenance notice;
  if (result.status == ResponseStatus::MAINTENANCE) {
    // Reported before the notice is fetched, so OnTouch stops even if the text doesn't arrive and
    // no dialog opens.
    callback(true);
    auto text = co_await MaintenanceDataManager::Txt::WWW();
    if (!text) co_return true;
    notice.message = std::move(*text);
  } else if (!result.answer) {
    co_return false;
  } else if (result.answer->maintenance.empty()) {
    co_return true;
  } else {
    callback(true);
    // The first entry is the one shown, however many the list holds.
    notice = result.answer->maintenance.front();
  }
  MaintenanceModal& dialog = *TitleManager::Instance()->GetMaintenanceModal();
  dialog.SetData(std::move(notice));
  dialog.Show();
  co_return true;
}

}  // namespace Tessmoor::Rix
