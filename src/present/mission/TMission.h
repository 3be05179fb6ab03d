#pragma once
#include "base/Codec.h"
#include "ui/BaseTabContent.h"

namespace Tessmoor::Rix::Mission {

struct TMissionFields {
  int32_t m_mission_id = 0;
  std::string title;
  int32_t clear_category = 0;  // by which a reward is asked for
  int32_t param = 0;           // the progress so far
  bool get_flg = false;        // the reward has been received
  bool clear_flg = false;
  int32_t clear_num = 0;
  int32_t m_item_id = 0;
  int32_t num = 0;
  std::string link;  // where the player can go on with it; empty for nowhere
};

struct TMission : TMissionFields, Data::ITabData {
  using Parts = RecordParts<TMissionFields>;

  std::string getId() const override { return std::to_string(m_mission_id); }
  bool IsWaiting() const { return clear_flg && !get_flg; }
  bool IsReceived() const { return clear_flg && get_flg; }
};

struct TMissionDaily : TMission {};

struct TMissionLevel {
  int32_t lv = 0;
};
struct TMissionTotal : TMission, TMissionLevel {
  using Parts = RecordParts<TMissionFields, TMissionLevel>;
};

}  // namespace Tessmoor::Rix::Mission
