#pragma once
// How far the player has come in each character's quest.

namespace Tessmoor::Rix::Quest::Chara {

struct StageData {
  bool open_flg = false;
  bool clear_flg = false;
};

struct QuestCharaData {
  int64_t m_chara_id = 0;
  bool open_flg = false;
  std::vector<StageData> stage_state_data;

  int GetClearNum() const { return int(std::ranges::count(stage_state_data, true, &StageData::clear_flg)); }
};

}  // namespace Tessmoor::Rix::Quest::Chara
