#pragma once
#include "home/HomeRecords.h"
#include "present/PresentRecords.h"

namespace Tessmoor::Rix::Home {

/// Today's share of the daily pack.
struct DailyPackResponse {
  std::vector<Present::Present> t_present_arr;
  std::vector<Data::T_Item> t_item_arr;
  std::vector<VipData> vip_data_arr;
  bool vip_flg = false;
};

}  // namespace Tessmoor::Rix::Home
