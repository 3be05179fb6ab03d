#pragma once
#include "base/SingletonComponent.h"
#include "core/records/PlayerRecords.h"

namespace Tessmoor::Rix {

/// The device's account: made on first use, without the player typing anything, and logged in whenever a request
/// needs it.
class AuthManager : public SingletonComponent<AuthManager> {
 public:
  using AuthData = Data::AuthData;

  void OnCreate() override;

  /// The registered account, or none.
  const std::optional<AuthData>& MyAuthData() const { return m_AuthData; }
  std::string UUID() const { return m_AuthData ? m_AuthData->uuid : ""; }
  bool IsSignup() const { return m_AuthData.has_value(); }
  bool IsLogin() const { return isLogin; }
  void SetIsLogin(bool login) { isLogin = login; }
  /// A sign-up is on its way.
  bool RuntimeSignup() const { return m_RuntimeSignup; }

  /// Makes the account first when there is none. `IsLogin` tells how it went; the player has been told of errors. Calls
  /// that need a login at the same time share one: the server may take each new one for the end of the last.
  Task<> Login(bool pre);
  Task<> ExecuteLogin(AuthData data);
  /// `pre`: only as far as the server knows the account, before it is registered.
  Task<> Signup(bool pre);

  /// Random digits and Latin letters.
  static std::string GetNumberAlphabet(int length);

 private:
  void Init();

  std::optional<AuthData> m_AuthData;
  std::optional<AuthData> m_TmpAuthData;  // being signed up
  bool m_IsProvisionalSignup = false;     // the server knows `m_TmpAuthData`
  bool IsInit = false;
  bool isLogin = false;
  bool m_RuntimeSignup = false;
  bool m_RuntimeLogin = false;
  int m_LoginCount = 0;  // those that came to their end, good or bad
};

}  // namespace Tessmoor::Rix
