#pragma once
#include <string>

namespace Tessmoor::Rix::Common {

/// The advertising service as the game sees it. Its state lasts for one run of the program: the service is activated
/// once, and the first identifier and the first address stay.
class FoxEventController {
 public:
  static void InitializeFoxActivate(int appId, const std::string& appSalt, const std::string& appKey, bool doConnectSSL,
                                    bool isDebug);
  static bool IsActive();
  /// False when the service isn't ready: nothing was sent.
  static bool EventMeasure(const std::string& eventName, int ltvId);
  /// Both the identifier and the address have to be set before.
  static void MeasureInstallSession();
  static bool MeasureTrackSession();

  static const std::string& Buid() { return m_Buid; }
  static void SetBuid(const std::string& buid);
  static const std::string& RedirectUrl() { return m_RedirectUrl; }
  static void SetRedirectUrl(const std::string& redirectUrl);

  /// For tests: as at the program's start.
  static void Reset();

 private:
  inline static std::string m_Buid, m_RedirectUrl;
  inline static bool m_IsSetEndBuid = false, m_IsSetEndRedirectUrl = false, m_IsActivationCompleted = false;
};

}  // namespace Tessmoor::Rix::Common
