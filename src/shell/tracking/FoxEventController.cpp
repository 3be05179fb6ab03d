/*
 * Passes activation, events, installs and sessions on to the advertising service, and keeps the
 * identifier and the redirect address in static members. Events are dropped while IsActive is
 * false, and MeasureInstallSession throws until both setters have been called.
 */
#include "shell/tracking/FoxEventController.h"

#include "engine/platform/Advertising.h"

namespace Tessmoor::Rix::Common {

void FoxEventController::InitializeFoxActivate(int appId, const std::string& appSalt, const std::string& appKey,
                                               bool doConnectSSL, bool isDebug) {
  if (m_IsActivationCompleted) return;
  Advertising::Activate({.appId = appId, .key = appKey, .salt = appSalt, .secure = doConnectSSL, .debug = isDebug});
  m_IsActivationCompleted = true;
}

// Activation alone isn't enough: until the conversion is complete as well, EventMeasure sends
// nothing.
bool FoxEventController::IsActive() { return m_IsActivationCompleted && Advertising::IsConversionComplete(); }

bool FoxEventController::EventMeasure(const std::string& eventName, int ltvId) {
  if (!IsActive()) return false;
  Advertising::SendEvent(eventName, ltvId, m_Buid);
  return true;
}

void FoxEventController::MeasureInstallSession() {
  if (!m_IsSetEndRedirectUrl) {
    throw std::logic_error(
        "リダイレクトURLが設定されていません、インストール前に一度リダイレクトURLを設定してください");
  }
  if (!m_IsSetEndBuid) {
    throw std::logic_error("BUIDが設定されていません、インストール前に一度BUIDを設定してください");
  }
  Advertising::TrackInstall(m_Buid, m_RedirectUrl);
}

bool FoxEventController::MeasureTrackSession() {
  Advertising::TrackSession();
  return true;
}

void FoxEventController::SetBuid(const std::string& buid) {
  // The exchange sets the flag and returns its old value, so only the first call stores: after "a"
  // and then "b" the identifier is still "a".
  if (!std::exchange(m_IsSetEndBuid, true)) m_Buid = buid;
}
void FoxEventController::SetRedirectUrl(const std::string& redirectUrl) {
  if (!std::exchange(m_IsSetEndRedirectUrl, true)) m_RedirectUrl = redirectUrl;
}

void FoxEventController::Reset() {
  m_Buid = m_RedirectUrl = "";
  m_IsSetEndBuid = m_IsSetEndRedirectUrl = m_IsActivationCompleted = false;
}

}  // namespace Tessmoor::Rix::Common
