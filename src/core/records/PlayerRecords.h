#pragma once
// What the server keeps of a player: the rows of the player's tables as answers carry them.
#include "base/Codec.h"
#include "base/NamedEnum.h"
#include "core/definitions/RixDef.h"

namespace Tessmoor::Rix {
class DateTime;
}

namespace Tessmoor::Rix::Data {

/// A unit that the player owns.
struct T_Unit {
  std::string id;
  int64_t m_unit_id = 0;
  int32_t exp = 0;
  std::vector<int32_t> completed_board_nos;           // opened cells of the sphere board
  std::string t_arms_id_1, t_arms_id_2, t_arms_id_3;  // weapon, armor, accessory; empty for none
  bool class_change_flg = false;
  int32_t created = 0;
};

struct T_Arms {
  std::string id;
  int64_t t_member_id = 0;
  int32_t m_arms_equipment_id = 0;
  int32_t equipment_type = 0;  // EquipmentType
  int32_t rare = 0;
  int32_t lv = 0;
  bool is_equipped = false;
  int64_t equip_m_chara_id = 0;
  std::string equip_t_unit_id;
  bool is_lock = false;
  std::string t_rune_id_1, t_rune_id_2, t_rune_id_3;
  int64_t created = 0;
};

struct T_Item {
  int32_t m_item_id = 0;
  int32_t num = 0;
};

struct TCharaPiece {
  int64_t mCharaId = 0;
  int32_t num = 0;
};

struct TMember {
  int32_t id = 0;
  int64_t scramble_id = 0;  // the player's public number
  std::string uuid;
  std::string app_version;
  int32_t first_flow_progress = 0;  // RixDef::FirstFlow::Step
  std::string notification_device_token;
};

/// Which help slides the player has seen, by the names of `SubtutorialKind`.
struct TSubtutorial {
  int64_t id = 0;
  int64_t t_member_id = 0;
  std::vector<std::string> subtutorial;
};

/// A player's public profile.
struct Player {
  int64_t id = 0;
  int64_t scramble_id = 0;
  std::string uuid;
  std::string user_name;
  std::string user_comment;
  std::string user_birthdate;
  int64_t m_chara_id = 0;
  int32_t lv = 0;
  int64_t total_exp = 0;
  int64_t lv_exp = 0;
  int64_t lv_need_exp = 0;
  int32_t total_login_count = 0;
  int32_t straight_login_count = 0;
  int32_t month_login_count = 0;
  int32_t login_count = 0;
  std::string last_login_date;
  std::string last_login;
  std::string created;
  std::string modified;

  /// None when it can't be read.
  std::optional<DateTime> GetModified() const;
};

/// Kept on the device only.
struct PlayerNative {
  static constexpr int64_t kDefaultTime = 1483196400;
  static constexpr std::string_view kRequestParamKey = "player_native_param_key";
  static constexpr std::string_view kBinaryDir = "";
  static constexpr bool kIsBinaryBackup = false;
  static constexpr bool kIsHashName = false;

  int64_t unit_look_time = 0;  // when the player last opened the unit list

  static PlayerNative Make() { return {kDefaultTime}; }
};

/// How far the first run has come: a `RixDef::FirstFlow::Step`.
struct FirstFlowData {
  int32_t firstFlowProgress = 0;
};

struct PartyCombatPower {
  int64_t t_member_id = 0;
  int32_t combat_power = 0;
};

// --- parties --------------------------------------------------------------------------------------------------------

/// A place in a party; `id` is empty when nobody stands there.
struct PartyUnit {
  std::string id;
  int32_t no = 0;
};

/// A place while the party is edited.
struct PartyUnitTmp {
  int32_t no = 0;
  std::string main_unit_id;
  std::string sub_unit_id;
};

struct TParty {
  int32_t t_member_id = 0;
  int32_t kind = 0;  // RixDef::Party::Kind
  int32_t no = 0;
  std::vector<PartyUnit> main_units;
  std::vector<PartyUnit> sub_units;

  RixDef::Party::Kind GetKind() const { return RixDef::Party::Kind(kind); }
  /// Both throw for a place that the party doesn't have.
  const std::string& GetMainUnitTUnitId(int32_t placeNo) const;
  const std::string& GetSubUnitTUnitId(int32_t placeNo) const;
  /// The number of the unit's place; 0 when it isn't there.
  int32_t GetMainUnitIdx(std::string_view tUnitId) const;
  int32_t GetSubUnitIdx(std::string_view tUnitId) const;
  int32_t GetMainUnitCount() const;
};

/// A unit and its buddy that the player lends to others.
struct TSupporter {
  int32_t no = 0;
  std::string main_unit_id;
  std::string sub_unit_id;
};

// --- answers --------------------------------------------------------------------------------------------------------

// The player's tables, as requests name them.
NAMED_ENUM(DataType, ItemData, UnitData, ArmsData, ArmsCapacity, PartyData)

struct ArmsCapacity {
  int32_t Capacity = 0;
  int32_t MaxCapacity = 0;
  int32_t ExtensionCost = 0;
  int32_t ExtensionCapacityNum = 0;
};

/// The request for the player's tables, by the names of `DataType`.
struct CommonDataRequest {
  std::vector<std::string> tables;
};

/// A list that wasn't asked for is none, an empty one is empty.
struct CommonData {
  std::optional<std::vector<T_Unit>> tUnit;
  std::optional<std::vector<TParty>> tParty;
  std::optional<std::vector<T_Item>> tItem;
  std::optional<std::vector<T_Arms>> tArms;
  std::optional<Data::ArmsCapacity> ArmsCapacity;
};

/// The call that fetches the member and the player; either may be missing in the answer.
struct GetData {
  struct Request {};
  struct Response {
    std::optional<TMember> tMember;
    std::optional<Player> player;
  };
};

/// Players by their public numbers.
struct Search {
  struct Request {
    std::vector<int64_t> scramble_id;
  };
  struct Response {
    std::vector<Data::Player> Player;
  };
};

/// The call that records a step of the first run.
struct FirstFlowStep {
  struct Request {
    int32_t step = 0;
  };
  struct Response {
    int32_t step = 0;
  };
};

/// The asset bundles that the first run needs, by name.
struct FirstDownloadAssetBundleList {
  std::vector<std::string> firstDownloadList;
};

/// The name that a new player has chosen.
struct UpdateNameParam {
  std::string userName;
};

/// The call that tells the server where to send this device's messages.
struct SetNotificationDeviceToken {
  struct Request {
    std::string notification_device_token;
  };
};

/// The call for a legal text, by its number.
struct Policy {
  struct Request {
    int32_t id = 0;
  };
  struct Response {
    std::string title;
    std::string text;
  };
};

/// The device account.
struct AuthData {
  std::string uuid;
  std::string pw;
};

/// What an answer that failed asks the error dialog to show.
struct ErrorModalParam {
  std::string error_title;
  std::string error_message;
  int32_t error_button_pattern = 0;  // RixDef::ErrorModal::kButtonPattern...
  std::string error_button_transition_target;

  static ErrorModalParam Make() { return {.error_button_pattern = 3}; }
};

}  // namespace Tessmoor::Rix::Data

namespace Tessmoor::Rix::Account {

struct RequestRegisteredConfirm {
  std::string tessmoorId;
  bool isMine = false;
};

struct RequestAddTessmoorId {
  std::string tessmoorId;
};

struct ResponseRegisteredConfirm {
  bool isRegistered = false;
  std::string registeredUserName;
  std::string registeredDate;
};

}  // namespace Tessmoor::Rix::Account
