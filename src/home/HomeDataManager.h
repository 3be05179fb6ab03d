#pragma once
#include "base/SingletonComponent.h"
#include "home/HomeRecords.h"

namespace Tessmoor::Rix::Battle {
struct ResultTmpResponse;
}

namespace Tessmoor::Rix::Home {

struct DailyPackResponse;

/// Shared by all who show it; a newer answer replaces it.
using HomeData = std::shared_ptr<const HomeResponse>;

/// What the home screen and the home menu show of the player's state.
class HomeDataManager : public SingletonComponent<HomeDataManager> {
 public:
  void OnCreate() override { BecomeInstance(); }

  using SpecialMissionData = Home::SpecialMissionData;
  using VipData = Home::VipData;
  using ReadData = Home::ReadData;

  struct GetData {
    using Request = HomeRequest;
    using AccompanyData = Home::AccompanyData;
    using LoginBonusItem = Home::LoginBonusItem;
    using LoginBonus = Home::LoginBonus;
    using LoginData = Home::LoginData;
    using AdData = Home::AdData;
    using Response = HomeResponse;

    /// For the party that was chosen last.
    static Request MakeRequest(bool isHomeMenu);
    /// Empty when the request failed; the player has been told then.
    static Task<HomeData> WWW(Request req);
  };
  /// Takes today's share of the daily pack, and shows it.
  struct Receive {
    using Response = DailyPackResponse;
    static Task<> WWW();
  };
  struct GetBattleResultTmp {
    using Response = Battle::ResultTmpResponse;
    static Task<> WWW();
  };
  struct SetNotificationDeviceToken {
    static Task<> WWW(std::string token);
  };

  /// Fetches `homeData` and adds what it hands out to the day's record. False when that has failed.
  Task<bool> Download();
  void SaveReadData() const;

  HomeData homeData = std::make_shared<const HomeResponse>();
  ReadData readData;
  std::shared_ptr<const GetBattleResultTmp::Response> battleResultTmp;  // null unless the last request was answered
};

}  // namespace Tessmoor::Rix::Home
