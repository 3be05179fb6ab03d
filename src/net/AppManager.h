#pragma once
#include "base/SingletonComponent.h"
#include "core/records/PlayerRecords.h"
#include "engine/Http.h"

namespace Tessmoor::Rix {

/// The versions that go along with every request, and the player's own member and player records.
class AppManager : public SingletonComponent<AppManager> {
 public:
  static constexpr char KEY_MY_APP_VERSION[] = "MY_APP_VERSION";
  static constexpr char KEY_MY_RESOURCE_VERSION[] = "MY_RESOURCE_VERSION";
  static constexpr char KEY_MY_DB_VERSION[] = "MY_DB_VERSION";

  /// The call that brings both records up to date.
  struct GetData : Data::GetData {
    static Task<> WWW();
  };

  void OnCreate() override;

  /// Of the installed program.
  const std::string& Version();
  /// Of the asset bundles; "0.0.0" before the server has named one.
  std::string ResourceVersion();
  /// Of the master tables; "0" before the server has named one.
  std::string DbVersion();
  /// Another one makes the stored list of asset bundles void.
  void SetResourceVersion(const std::string& newResourceVersion);
  /// Another one has all master tables checked again.
  void SetDbVersion(const std::string& newDbVersion);
  /// Sets those of the two versions that the answer names.
  void TakeVersions(const HttpRequest& answer);

  bool IsNullTMember() const { return !TMember; }

  std::optional<Data::TMember> TMember;  // none until the player is registered
  std::optional<Data::Player> Player;

 private:
  void Init();
  void SetVersion();

  std::string m_Version, m_ResourceVersion, m_DbVersion;
  bool IsInit = false;
};

}  // namespace Tessmoor::Rix
