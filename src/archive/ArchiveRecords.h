/*
 * Plain data structs grouped in one namespace for each page or call, so that short names such as
 * `Request` can recur elsewhere. They hold no logic: numbers start at zero, flags at false, texts
 * and lists empty, and the lists hold either ids or small structs from the same namespace.
 */
#pragma once
// What the archive's calls carry.
#include "base/Codec.h"

namespace Tessmoor::Rix::Archive {

namespace Top {
struct TopData {
  bool m_StoryCharaNewFlg = false;
  bool m_TermNewFlg = false;
};
}  // namespace Top

namespace MainStoryBook {
struct MArchiveMainStoryHistory {
  int32_t id = 0;
  int32_t m_quest_stage_id = 0;
  std::string year;
  std::string description;
};
struct MainStoryData {
  std::vector<int32_t> MQuestChapterId;
  std::vector<int32_t> MQuestEpisodeId;
  std::vector<int32_t> MQuestStageId;
  // The type is written with its namespace because the member has the same name and would hide it
  // inside the struct.
  std::vector<MainStoryBook::MArchiveMainStoryHistory> MArchiveMainStoryHistory;
};
}  // namespace MainStoryBook

namespace ClanStoryBook {
struct MClanStory {
  int32_t id = 0;
  int32_t m_story_id = 0;  // 0: none
  std::string title;
};
struct MClanStoryHistory {
  int32_t id = 0;
  int32_t m_clan_story_id = 0;
  std::string year;
  std::string description;
};
struct ClanStoryData {
  std::vector<ClanStoryBook::MClanStory> MClanStory;
  std::vector<ClanStoryBook::MClanStoryHistory> MClanStoryHistory;
};
}  // namespace ClanStoryBook

namespace OtherStoryBook {
struct MArchiveOtherStory {
  int32_t storyId = 0;
  std::string title;
};
struct OtherStoryData {
  std::vector<MArchiveOtherStory> m_archive_other_story_arr;
};
}  // namespace OtherStoryBook

namespace CharaStoryBook {
struct StoryListItem {
  int32_t storyId = 0;
  std::string title;
  bool clear_flg = false;
};
struct CharaStoryBookData {
  // Character ids are 64 bits wide in these records, the other ids 32; a copy into a narrower
  // field could change the value.
  int64_t mCharaId = 0;
  std::vector<StoryListItem> storyList;  // the cleared ones come first
  int32_t clearedStoryNum = 0;
};
}  // namespace CharaStoryBook

namespace StoryChara {
struct StoryCharaData {
  int32_t mArchiveStoryCharaId = 0;
  int64_t mCharaId = 0;
  bool newFlg = false;
  std::string name;
  std::string country;
  std::string birthday;
  std::string description;
};
struct StoryCharaUpdateNewFlgParam {
  int32_t mArchiveStoryCharaId = 0;
  // An integer here, though `StoryCharaData::newFlg` is a bool, so the two records differ in type
  // under the same name.
  int32_t newFlg = 0;
};
}  // namespace StoryChara

namespace Term {
struct TermData {
  int32_t mArchiveTermId = 0;
  bool newFlg = false;
  std::string title;
  std::string body;
};
struct TermUpdateNewFlgParam {
  int32_t mArchiveTermId = 0;
  int32_t newFlg = 0;
};
}  // namespace Term

namespace ConfirmDirect {
struct ConfirmDirectData {
  // The two meanings share one field, so the number alone doesn't tell which applies.
  int32_t direct_id = 0;  // a `RixDef::Skill::Kind`, or the id of a cooperation skill's direction
  std::string direct_name;
  std::string command_name;
  std::string command_ruby;
  bool is_coop = false;
  int64_t coop_chara_id = 0;
  bool is_main = false;  // the character leads the cooperation skill
};
struct Request {
  int64_t m_chara_id = 0;
};
struct Response {
  std::vector<ConfirmDirectData> confirm_direct_data;
};
}  // namespace ConfirmDirect

}  // namespace Tessmoor::Rix::Archive
