#pragma once
#include "base/SingletonComponent.h"
#include "core/player/PlayerUnit.h"
#include "core/records/MasterRows.h"
#include "net/Connection.h"
#include "present/profile/ProfileRecords.h"

namespace Tessmoor::Rix::UI {
class ModalObject;
}

namespace Tessmoor::Rix::Profile {

/// Whose profile the screen shows, and the changes to the player's own.
class ProfileDataManager : public SingletonComponent<ProfileDataManager> {
 public:
  /// In the temporary store: the public number of the player whose profile is to be opened, once.
  static constexpr const char* kTMemberIdKey = "tMemberId";
  using ErrorCallback = std::function<void(Rix::ResponseStatus, const HttpRequest*)>;

  struct GetData {
    using Response = ProfileResponse;
    static Task<bool> WWW();
  };
  struct GetOtherData {
    using Request = OtherProfileRequest;
    using Response = GetData::Response;
    static Task<bool> WWW(Request request);
  };
  /// Changes one thing; the others are 0 or none.
  struct SetPlayer {
    using Request = SetPlayerRequest;
    using Response = SetPlayerResponse;
    /// Tells the player of the success, and the callback of a failure.
    static Task<> WWW(Request request, ErrorCallback errorCallback = nullptr);
  };

  /// Over the present screen.
  static void OpenProfile(int64_t scramble_id);

  void Init();
  /// False when another player's profile couldn't be had: the dialog then leads back.
  Task<bool> Setup();

  Profile::ProfileData ProfileData;

 private:
  void ShowOtherError(ResponseStatus status, const HttpRequest* request);
  void ShowChanged(const SetPlayer::Request& request);

  Ref<UI::ModalObject> m_TextModalObject;
};

}  // namespace Tessmoor::Rix::Profile
