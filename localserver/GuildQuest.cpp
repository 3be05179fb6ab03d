// The guild's quests: each is a chapter of one episode, open on some days of the week for a few clears a day.
#include "base/Record.h"
#include "localserver/Clock.h"
#include "localserver/Master.h"
#include "localserver/QuestKinds.h"
#include "localserver/Server.h"
#include "quest/guild/GuildRecords.h"

namespace LocalServer {
// Opens the guild's chapters by weekday and hour, and answers the requests for their list, stages,
// refill and schedule. All of it rests on the table kWeek: the list, the schedule, the campaign
// and the bonus are read from the same rows, so a changed row changes them together. NeedOpen
// guards the stages, the refill and, through GuildRules, the quest itself, since a chapter may
// close between two requests. The record kept with the account only makes the welcome story play
// once.
struct GuildVisits {
  static constexpr char kKeptAs[] = "guild";
  bool wasWelcomed = false;
};
}  // namespace LocalServer

// C++ wants an explicit instantiation in a namespace that encloses the template, so LocalServer is
// closed before this line and opened again after it.
template struct Tessmoor::Rix::Describes<LocalServer::GuildVisits>;

namespace LocalServer {
namespace {

using namespace Quest::Guild;
using namespace RixDef::Quest;
using Episode = Data::M_quest_episode;

constexpr int32_t kWelcomeStory = 3001001;
// Both numbers are used twice, for the ribbon in EntryOf and for the effect itself in GuildRules
// and CampaignBonus, so what is announced is also what is given.
constexpr int32_t kGuildCampaignClears = 2, kBonusPercent = 200;

/// Days are those of the game, as digits from Sunday's 0. Hours count from that day's midnight.
struct Opening {
  int32_t chapterId;
  std::string_view days, campaignDays;  // the campaign is one of more clears
  int32_t bonusType = 0;                // what the quest is there for, and gives more of
  int fromHour = 5, toHour = 29;

  // Looks for the weekday's digit: Wednesday is '3', which "01356" has and "0246" lacks. An empty
  // text has no day at all.
  static bool IsOn(std::string_view some, int32_t day) {
    return some.find(char('0' + StartOf(day).DayOfWeek())) != some.npos;
  }
  // Hours may pass 24: 29 on a Monday is 5:00 on Tuesday.
  static DateTime At(int32_t day, int hour) { return StartOf(day).Date() + std::chrono::hours(hour); }
  bool IsOpen(const State& state) const {
    const int32_t day = Today(state);
    return IsOn(days, day) && ClockOf(state) >= At(day, fromHour) && ClockOf(state) < At(day, toHour);
  }
  bool HasCampaign(const State& state) const { return IsOpen(state) && IsOn(campaignDays, Today(state)); }
};

// A campaign day counts only if it is among the row's days too, because HasCampaign asks IsOpen
// first. Chapter 3002 opens on Wednesdays (3) and has its campaign then; 3004 has neither campaign
// nor bonus and opens from 12:00 until just before 23:00.
constexpr Opening kWeek[] = {
    {3001, "0123456", "0", kCampaignTypeManaUp},
    {3002, "01356", "3", kCampaignTypeGilUp},
    {3003, "0246", "6", kCampaignTypeExpUp},
    {3004, "036", "", 0, 12, 23},
};

// A chapter outside the table is a bad request, while a closed one gets a message for the player.
// Some callers want only these throws and drop the result.
const Opening& NeedOpen(const State& state, int32_t chapterId) {
  const auto opening = std::ranges::find(kWeek, chapterId, &Opening::chapterId);
  if (opening == std::end(kWeek)) throw Answer::Http(400);
  if (!opening->IsOpen(state)) throw Answer::Refuse("このクエストは開催時間外です");
  return *opening;
}

int32_t ChapterOf(const State& state, const StageRow& stage) {
  return Master<Episode>(state).At(stage.m_quest_episode_id).m_quest_chapter_id;
}

// The clears left are those of the episode's first stage. Release relies on this number too.
QuestGuildData EntryOf(Owner owner, const Opening& opening) {
  const Episode episode = EpisodesOf(owner.state, opening.chapterId).at(0);
  QuestGuildData entry{.name = episode.title,
                       .mQuestChapterId = opening.chapterId,
                       .mQuestEpisodeId = episode.id,
                       .questKind = episode.quest_kind,
                       .week = StartOf(Today(owner.state)).DayOfWeek(),
                       .remainCount = ClearsLeft(owner, FirstStageOf(owner.state, episode.id))};
  const auto announce = [&](int32_t type, int32_t param) {  // its ribbon has the type's number
    entry.questGuildCampaignDataArr.push_back({{opening.chapterId, type}, {type, param}, EndOfDayText(owner.state)});
  };
  if (opening.HasCampaign(owner.state)) announce(kCampaignTypeCountUp, kGuildCampaignClears);
  if (opening.bonusType) announce(opening.bonusType, kBonusPercent);
  return entry;
}

Answer GetGuildList(Call& call) {
  QuestGuildTopData top;
  if (!std::exchange(call.account->kept.Get<GuildVisits>().wasWelcomed, true)) top.m_story_id = kWelcomeStory;
  const Data::M_event tower = TowerEvent();
  top.quest_event_list = {{tower.event_type, tower.sort_no, tower.id, tower.unique_event_id, tower.m_quest_chapter_id,
                           EndOfMonthText(call.state)}};
  for (const Opening& opening : kWeek) {
    if (opening.IsOpen(call.state)) top.quest_guild_list.push_back(EntryOf(call, opening));
  }
  return Answer::Of(top);
}

Answer GetGuildStages(Call& call) {
  const Episode& episode = NeedEpisode(call.state, call.Need<Quest::Stage::RequestQuestGuerrillaData>().mQuestEpisodeId,
                                       Quest::QuestMapKind::Guerrilla);
  NeedOpen(call.state, episode.m_quest_chapter_id);
  return Answer::Of(Quest::Stage::StageList{ListStages(call, episode.id, Listed::All)});
}

Answer Release(Call& call) {
  const QuestGuildData quest = EntryOf(call, NeedOpen(call.state, call.Need<RequestUseTicketData>().mQuestChapterId));
  // Refused before anything is paid, so no ticket is spent while clears are left. The reset
  // likewise waits until Take has succeeded.
  if (quest.remainCount > 0) return Answer::Refuse("本日の挑戦回数が残っています");
  Changes changes;
  const Goods ticket = Items(call.state, RixDef::Item::kGuerrillaQuestOpenID, RixDef::GuerrillaQuest::kOpenItemNeedNum);
  if (!Take(call, {ticket}, changes)) return Answer::Refuse("ギルド依頼書が足りません");
  ResetClearsToday(call, quest.mQuestEpisodeId);
  return Answer::Of(ResponseUseTicketData{changes.items});
}

Answer GetSchedule(Call& call) {
  static constexpr const char* kDayNames[] = {"日", "月", "火", "水", "木", "金", "土"};
  QuestGuildScheduleWeeklyData week;
  for (int32_t day = Today(call.state); week.dailyDataList.size() < 7; ++day) {
    const DateTime date = StartOf(day);
    auto& daily = week.dailyDataList.emplace_back(QuestGuildScheduleDailyData{
        Fill("{0}({1})", date.Format("M/d"), kDayNames[date.DayOfWeek()]), date.DayOfWeek()});
    for (const Opening& opening : kWeek) {
      // Asks for the weekday alone: IsOpen would compare with the present time and drop the coming
      // days.
      if (!Opening::IsOn(opening.days, day)) continue;
      // The end hour itself is already closed, so the last open second is shown: 29 becomes
      // 04:59:59 and 23 becomes 22:59:59.
      const DateTime last = Opening::At(day, opening.toHour) - std::chrono::seconds(1);
      daily.scheduleDataList.push_back(
          {opening.chapterId, {Opening::At(day, opening.fromHour).Format("HH:mm:ss"), last.Format("HH:mm:ss")}});
    }
  }
  return Answer::Of(week);
}

}  // namespace

bool HasGuildCampaign(const State& state) {
  return std::ranges::any_of(kWeek, [&](const Opening& opening) { return opening.HasCampaign(state); });
}

// The bonus alone, and 0 where none applies: a gain of 150 of the chapter's own type returns 300.
// The day is not looked at here. The product is an int32_t, so the gain has to stay below about
// 10.7 million.
int32_t CampaignBonus(const State& state, const StageRow& stage, int32_t type, int32_t gain) {
  const auto opening = std::ranges::find(kWeek, ChapterOf(state, stage), &Opening::chapterId);
  return opening != std::end(kWeek) && opening->bonusType == type ? gain * kBonusPercent / 100 : 0;
}

KindRules GuildRules() {
  return {.check = [](Owner owner, const StageRow& stage) { NeedOpen(owner.state, ChapterOf(owner.state, stage)); },
          .moreClears =
              [](const State& state, const StageRow& stage) {
                // Searches by itself instead of through NeedOpen, since a closed or foreign
                // chapter has to give 0 here and not throw.
                const auto opening = std::ranges::find(kWeek, ChapterOf(state, stage), &Opening::chapterId);
                return opening != std::end(kWeek) && opening->HasCampaign(state) ? kGuildCampaignClears : 0;
              }};
}

void AddGuildQuest(Server& server) {
  server.Add("questGuild/get_list", Access::Player, GetGuildList);
  server.Add("questGuild/get_stage_detail_list", Access::Player, GetGuildStages);
  server.Add("questGuild/release", Access::Player, Release);
  server.Add("questGuild/get_schedule", Access::Player, GetSchedule);
  server.AddToStart("veteran", [](Owner owner) { owner.account.kept.Get<GuildVisits>().wasWelcomed = true; });
}

}  // namespace LocalServer
