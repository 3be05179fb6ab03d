#pragma once
#include "base/SingletonComponent.h"
#include "core/player/PlayerUnit.h"
#include "core/records/ClanRecords.h"
#include "core/records/MasterRows.h"
#include "net/Connection.h"

namespace Tessmoor::Rix::UI {
class ModalObject;
}

namespace Tessmoor::Rix::Profile {

/// A line of the record page.
struct Record {
  int32_t id = 0;
  std::string title;
  std::string value;
  std::string per_name;  // the value's unit
};

struct ProfileData {
  Data::Player player;
  std::vector<Record> record_arr;
  std::vector<int64_t> m_chara_id_arr;                             // who may be shown
  std::vector<std::shared_ptr<Data::PlayerUnit>> player_unit_arr;  // lent to others
  std::vector<Data::T_Unit> t_unit_arr;                            // the rows of those units
  std::vector<Data::TClan> t_clan_arr;                             // the first is the player's; empty without one
  std::vector<Data::TSupporter> t_supporter_arr;
  std::string clan_leader_name;
  int32_t clan_member_num = 0;

  bool IsSelf() const;
  /// In the order of the archive. Characters that the tables lack are left out.
  std::vector<std::shared_ptr<const Data::M_chara>> GetSortMCharaList() const;
};

/// Whose profile the screen shows, and the changes to the player's own.
class ProfileDataManager : public SingletonComponent<ProfileDataManager> {
 public:
  /// In the temporary store: the public number of the player whose profile is to be opened, once.
  static constexpr const char* kTMemberIdKey = "tMemberId";
  using ErrorCallback = std::function<void(Rix::ResponseStatus, const HttpRequest*)>;

  struct GetData {
    struct Response {
      Profile::ProfileData profile;
    };
    static Task<bool> WWW();
  };
  struct GetOtherData {
    struct Request {
      int64_t scramble_id = 0;
    };
    using Response = GetData::Response;
    static Task<bool> WWW(Request request);
  };
  /// Changes one thing; the others are 0 or none.
  struct SetPlayer {
    struct Request {
      int64_t m_chara_id = 0;
      std::optional<std::string> name;
      std::optional<std::string> comment;
    };
    struct Response {
      Data::Player player;
    };
    /// Tells the player of the success, and the callback of a failure.
    static Task<> WWW(Request request, ErrorCallback errorCallback = nullptr);
  };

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
