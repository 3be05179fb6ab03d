#pragma once
// What the quests beside the story tell the rest of the server.
#include "core/records/ExchangeRecords.h"
#include "localserver/Progress.h"

namespace LocalServer {

KindRules GuildRules();
KindRules DungeonRules();
KindRules TowerRules();
KindRules CharaQuestRules();
/// Of the player's unit of the character, in either class; 0 without one. The id is that of the first class.
int32_t StarsOf(Owner owner, int64_t mCharaId);
inline bool OwnsChara(Owner owner, int64_t mCharaId) { return StarsOf(owner, mCharaId) > 0; }

/// The one event that is running.
Data::M_event TowerEvent();

/// The picture of the mark "more attempts".
inline constexpr int32_t kMoreAttemptsIcon = 6;
/// A quest of the guild, or those of the characters, allow more clears today.
bool HasGuildCampaign(const State& state);
bool HasCharaCampaign(const State& state);
/// What today's campaign of this type (`kCampaignTypeExpUp`, gil or mana) adds to a stage's gain; mostly 0.
int32_t CampaignBonus(const State& state, const StageRow& stage, int32_t type, int32_t gain);

/// Ends the request with HTTP 400 for an episode of another kind.
const Data::M_quest_episode& NeedEpisode(const State& state, int32_t id, Quest::QuestMapKind kind);
/// In the table's order.
std::vector<Data::M_quest_episode> EpisodesOf(const State& state, int32_t chapterId);
const StageRow& FirstStageOf(const State& state, int32_t episodeId);

/// The last minute of one of the game's days, of today, and of this month, as the screens show them.
std::string LastMinuteText(int32_t day);
std::string EndOfDayText(const State& state);
std::string EndOfMonthText(const State& state);

}  // namespace LocalServer
