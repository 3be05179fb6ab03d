#pragma once
#include "base/SingletonComponent.h"
#include "home/HomeRecords.h"

namespace Tessmoor::Rix::Home {

/// What the home screen and the home menu show of the player's state.
class HomeDataManager : public SingletonComponent<HomeDataManager> {
 public:
  void OnCreate() override { BecomeInstance(); }

  using SpecialMissionData = Home::SpecialMissionData;
  using VipData = Home::VipData;

  struct GetData {
    using Request = HomeRequest;
    using AccompanyData = Home::AccompanyData;
    using LoginBonusItem = Home::LoginBonusItem;
    using LoginBonus = Home::LoginBonus;
    using LoginData = Home::LoginData;
    using AdData = Home::AdData;
    using Response = HomeResponse;

    /// Empty when the request failed; the player has been told then.
    static Task<std::shared_ptr<const Response>> WWW(Request req);
  };
};

/// Shared by all who show it; a newer answer replaces it.
using HomeData = std::shared_ptr<const HomeDataManager::GetData::Response>;

}  // namespace Tessmoor::Rix::Home
