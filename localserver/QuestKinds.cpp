#include "localserver/QuestKinds.h"

#include "localserver/Clock.h"
#include "localserver/Master.h"
#include "localserver/Server.h"

namespace LocalServer {

using Episode = Data::M_quest_episode;

const Episode& NeedEpisode(const State& state, int32_t id, Quest::QuestMapKind kind) {
  const Episode* episode = Master<Episode>(state).Find(id);
  if (!episode || episode->quest_kind != int32_t(kind)) throw Answer::Http(400);
  return *episode;
}

std::vector<Episode> EpisodesOf(const State& state, int32_t chapterId) {
  std::vector<Episode> episodes = Master<Episode>(state);
  std::erase_if(episodes, [=](const Episode& episode) { return episode.m_quest_chapter_id != chapterId; });
  return episodes;
}

const StageRow& FirstStageOf(const State& state, int32_t episodeId) {
  return Master<StageRow>(state).At(episodeId * 100 + 1);
}

std::string LastMinuteText(int32_t day) { return (StartOf(day + 1) - std::chrono::minutes(1)).Format("M/d HH:mm"); }

std::string EndOfDayText(const State& state) { return LastMinuteText(Today(state)); }

std::string EndOfMonthText(const State& state) {
  int32_t day = Today(state);
  while (StartOf(day + 1).Day() != 1) ++day;
  return LastMinuteText(day);
}

static void SpendTheDay(Owner owner) {
  const std::pair<int32_t, int> clears[] = {{20010101, 1}, {20010102, 2}, {30010101, 3}, {40010101, 1},
                                            {40010102, 1}, {40010103, 1}, {50010101, 4}, {50010102, 1}};
  Changes changes;
  for (const auto& [id, times] : clears) {
    for (int i = 0; i < times; ++i) RecordClear(owner, Master<StageRow>(owner.state).At(id), {true}, changes);
  }
}

void AddQuestKinds(Server& server) {
  server.AddStart("spent", "has played quests of all kinds today; the tower, a character and a guild quest are used up",
                  "veteran", SpendTheDay);
}

}  // namespace LocalServer
