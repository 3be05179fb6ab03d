/*
 * Keeps what each player has tried and cleared, and derives from it which stages are open, what
 * they pay and how many clears are left today. The records live in the account's Progress; the
 * roads between stages come from the order of the master table. NeedPlayable checks whether a
 * battle may start, RecordTry counts the attempt, and RecordClear books the result, pays missions
 * and opens what follows. Dungeon and tower stages count for one month, so KeepPeriod has to drop
 * old records before these are judged. Rules peculiar to one kind of quest come in through
 * RulesOf.
 */
#include "localserver/Progress.h"

#include "base/Record.h"
#include "localserver/Clock.h"
#include "localserver/Master.h"
#include "localserver/Missions.h"
#include "localserver/Players.h"
#include "localserver/QuestKinds.h"
#include "localserver/Server.h"

namespace LocalServer {

struct PlayedStage {
  int32_t id = 0, tries = 0, clears = 0;
  // Bit 0 is the first mission: 5 means that missions 1 and 3 are done, 7 all three.
  uint32_t missions = 0;  // as bits
};
// Clears of one episode or chapter on one day. Both sorts of id share a list, so an episode and a
// chapter must not have the same id. The count means nothing without its day.
struct DailyClears {
  int32_t id = 0, day = 0, clears = 0;
};
struct Progress {
  static constexpr char kKeptAs[] = "progress";
  std::vector<PlayedStage> stages;
  std::vector<DailyClears> daily;
  int32_t month = 0;  // of the dungeon's and the tower's records; 0 before the first visit, and in older records
};

}  // namespace LocalServer

template struct Tessmoor::Rix::Describes<LocalServer::Progress>;

namespace LocalServer {
namespace {

using Kind = Quest::QuestMapKind;
using Episode = Data::M_quest_episode;

constexpr int32_t kClanLevel = 10;
constexpr int32_t kOpensDungeon = 100102;  // an episode

// Kinds without rules of their own get empty ones, so callers test a rule before they call it.
KindRules RulesOf(const StageRow& stage) {
  switch (Kind(stage.quest_kind)) {
    case Kind::Chara:
      return CharaQuestRules();
    case Kind::Guerrilla:
      return GuildRules();
    case Kind::Infinite:
      return DungeonRules();
    case Kind::Event:
      return TowerRules();
    default:
      return {};
  }
}

// Reads without leaving a trace: for an unknown id it returns a copy with zero counts and adds
// nothing to the records. Use RowOf to change a row.
template <class Row>
Row Found(const std::vector<Row>& rows, int32_t id) {
  const auto row = std::ranges::find(rows, id, &Row::id);
  return row == rows.end() ? Row{id} : *row;
}
// Adds the row when it is missing. The reference holds until the same list next grows or loses
// rows.
template <class Row>
Row& RowOf(std::vector<Row>& rows, int32_t id) {
  const auto row = std::ranges::find(rows, id, &Row::id);
  return row == rows.end() ? rows.emplace_back(Row{id}) : *row;
}

const Episode& EpisodeOf(const State& state, const StageRow& stage) {
  return Master<Episode>(state).At(stage.m_quest_episode_id);
}

/// `second` waits for `first`, which stands right before it in the table.
bool Follows(const State& state, const StageRow& first, const StageRow& second) {
  // War stages don't wait for each other. Story and dungeon stages form one road through all their
  // episodes, tower stages one per chapter, and the remaining kinds one per episode.
  const Kind kind = Kind(first.quest_kind);
  if (kind != Kind(second.quest_kind) || kind == Kind::War) return false;
  if (kind == Kind::Story || kind == Kind::Infinite) return true;
  if (kind != Kind::Event) return first.m_quest_episode_id == second.m_quest_episode_id;
  return EpisodeOf(state, first).m_quest_chapter_id == EpisodeOf(state, second).m_quest_chapter_id;
}

/// The stage before (-1) or after (1) it on its road, or null.
const StageRow* Beside(const State& state, const StageRow& stage, int step) {
  const auto& stages = Master<StageRow>(state);
  // Turns the stage's address into its index in the table and moves one step, so the table's order
  // is the road itself. Stages at either end have no neighbour on that side.
  const ptrdiff_t at = &stages.At(stage.id) - stages.data() + step;
  if (at < 0 || at >= std::ssize(stages)) return nullptr;
  const StageRow& other = stages[size_t(at)];
  return (step < 0 ? Follows(state, other, stage) : Follows(state, stage, other)) ? &other : nullptr;
}

/// What has to be cleared first, before it on its road or elsewhere; null for a stage that is reached.
const StageRow* WaitsFor(Owner owner, const StageRow& stage) {
  const auto isCleared = [&](const StageRow& other) { return IsCleared(owner.account, other.id); };
  // The stage before it on the road is named first, even if others are missing too.
  if (const StageRow* before = Beside(owner.state, stage, -1); before && !isCleared(*before)) return before;
  const auto& stages = Master<StageRow>(owner.state);
  const std::string id = std::to_string(stage.id);  // all have eight digits
  // Several stages may name this one as their next. It stays shut until all of them are cleared;
  // the first uncleared one in the table is returned.
  const auto found = std::ranges::find_if(stages, [&](const StageRow& other) {
    return other.specific_next_stage.find(id) != std::string::npos && !isCleared(other);
  });
  return found == stages.end() ? nullptr : &*found;
}

int32_t NeededLevel(const StageRow& stage) {
  // Stage 1 needs level 0 and stage 4 needs level 9. Story stages need a level from difficulty 6
  // on, which asks for level 4.
  if (Kind(stage.quest_kind) == Kind::Guerrilla) return (stage.no - 1) * 3;
  return Kind(stage.quest_kind) == Kind::Story && stage.difficulty >= 6 ? stage.difficulty - 2 : 0;
}

/// What the player has to do first; "" for an open stage.
std::string LockOf(Owner owner, const StageRow& stage) {
  // A missing clear is told before a missing level, so the player sees the level only when the
  // road is free.
  if (const StageRow* first = WaitsFor(owner, stage)) return Fill("「{0}」クリアで解放", first->title);
  if (owner.account.player.lv < NeededLevel(stage)) return Fill("プレイヤーLv{0}で解放", NeededLevel(stage));
  return "";
}

Quest::StageReward AsReward(const State& state, const Goods& goods, const char* condition, bool isDone) {
  // For this type the goods' id is that of a unit: the rarity comes from the unit's row, name and
  // text from its character. Types other than the two handled here are looked up as items.
  if (goods.type == RixDef::Item::kTypeChara) {
    const auto& unit = Master<Data::M_unit>(state).At(goods.id);
    const auto& chara = Master<Data::M_chara>(state).At(unit.mCharaId);
    return {goods.id, goods.type, chara.name, chara.flavor_text, goods.num, unit.rare, condition, isDone};
  }
  if (goods.type == RixDef::Item::kTypeArms) {
    const auto& arms = Master<Data::M_arms_equipment>(state).At(goods.id);
    return {goods.id, goods.type, arms.name, arms.flavor_text, goods.num, arms.base_rare, condition, isDone};
  }
  const auto& item = Master<Data::M_item>(state).At(goods.id);
  return {goods.id, goods.type, item.name, item.description, goods.num, item.rare, condition, isDone};
}

Quest::Stage::Stage EntryOf(Owner owner, const StageRow& stage) {
  Quest::Stage::Stage entry{.MQuestStageId = stage.id, .TQuestStage = RecordOf(owner, stage)};
  // Without a lock text the entry keeps its default lock.
  if (std::string lock = LockOf(owner, stage); !lock.empty()) entry.stageLock = {false, std::move(lock)};
  const PlayedStage played = Found(owner.account.kept.Get<Progress>().stages, stage.id);
  // A stage that is only read has one fixed reward, done after the first clear. It returns before
  // enemies, drops and starting cells are added.
  if (stage.is_story_only) {
    entry.stageInfo.stageRewards = {AsReward(owner.state, kStoryReward, "ストーリーを読む", played.clears > 0)};
    return entry;
  }
  for (size_t i = 0; i < kMissionTitles.size(); ++i) {
    // A mission without a readable reward is left out, while the others keep their own title and
    // bit, since both go by i. With missions at 5, the flags for i = 0, 1, 2 are 1, 0, 1.
    if (const auto reward = MissionReward(stage, i)) {
      entry.stageInfo.stageRewards.push_back(
          AsReward(owner.state, *reward, kMissionTitles[i], played.missions >> i & 1));
    }
  }
  AddEnemiesAndDrops(owner.state, stage, entry.stageInfo);
  entry.MBattleFieldSizeId = stage.m_battle_fieldsize_id;
  for (const auto& cell : Master<Data::M_battle_player_appearance_pos>(owner.state)) {
    if (cell.m_battle_player_appearance_id == stage.m_battle_player_appearance_id) {
      entry.MBattlePlayerAppearancePosIds.push_back(cell.id);
    }
  }
  return entry;
}

/// Its clears count for a month.
bool IsMonthly(const StageRow& stage) {
  return Kind(stage.quest_kind) == Kind::Infinite || Kind(stage.quest_kind) == Kind::Event;
}

/// The month has turned during the battle, and the new one hasn't led to this stage.
bool HasClosed(Owner owner, const StageRow& stage) {
  if (!IsMonthly(stage)) return false;
  // Has to run first: it removes the old month's clears, and only then can IsReached tell whether
  // the road still leads here. The first stage of a road stays reached.
  KeepPeriod(owner);
  return !IsReached(owner, stage);
}

/// The way to the episode that a first clear has opened.
std::string SceneOfNew(const State& state, const StageRow& cleared, const StageRow& next) {
  const Episode& episode = EpisodeOf(state, next);
  // Called when the next stage lies in another episode. The dungeon leads to that episode; kinds
  // other than story go back to their usual scene. In the story the scene says "Chapter" when the
  // chapter changes too, else "Episode".
  if (Kind(next.quest_kind) == Kind::Infinite) return Fill("QuestInfinity_Episode_{0}", episode.id);
  if (Kind(next.quest_kind) != Kind::Story) return BackSceneOf(state, cleared);
  const bool isNewChapter = episode.m_quest_chapter_id != EpisodeOf(state, cleared).m_quest_chapter_id;
  return Fill("QuestStory_{0}_{1}_{2}", isNewChapter ? "Chapter" : "Episode", episode.m_quest_chapter_id, episode.id);
}

// Quest clears are told each time, but the end of a chapter or of a tower floor just for the first
// clear of its last stage. A story-only stage doesn't count as a quest, yet it can end a chapter.
void TellMissions(Owner owner, const StageRow& stage, bool isFirst) {
  const Episode& episode = EpisodeOf(owner.state, stage);
  const bool endsEpisode = isFirst && episode.last_m_quest_stage_id == stage.id;
  const Kind kind = Kind(stage.quest_kind);
  if (kind == Kind::Story && !stage.is_story_only) Tell(owner, Deed::ClearStoryQuest);
  if (kind == Kind::Story && endsEpisode && episode.last) Tell(owner, Deed::ClearChapter);
  if (kind == Kind::Chara) Tell(owner, Deed::ClearCharaQuest);
  if (kind == Kind::Event && endsEpisode) Tell(owner, Deed::ClearTowerFloor);
}

}  // namespace

std::optional<Goods> MissionReward(const StageRow& stage, size_t mission) {
  const std::array texts = {&stage.mission_1_reward, &stage.mission_2_reward, &stage.mission_3_reward};
  Goods goods;
  // All three numbers have to be there; an empty or shorter text means no reward. The mission is
  // counted from 0, and an index above 2 throws.
  if (std::sscanf(texts.at(mission)->c_str(), "%d,%d,%d", &goods.type, &goods.id, &goods.num) != 3) return {};
  return goods;
}

Quest::TQuestStage RecordOf(Owner owner, const StageRow& stage) {
  const PlayedStage played = Found(owner.account.kept.Get<Progress>().stages, stage.id);
  const Episode& episode = EpisodeOf(owner.state, stage);
  // Made up of both ids, so member 12 on stage 10010101 gives "12-10010101". A stage that was
  // never played gets a record as well, with zero counts.
  return {.id = Fill("{0}-{1}", owner.account.member.id, stage.id),
          .t_member_id = owner.account.member.id,
          .m_quest_map_id = Master<Data::M_quest_chapter>(owner.state).At(episode.m_quest_chapter_id).m_quest_map_id,
          .m_quest_chapter_id = episode.m_quest_chapter_id,
          .m_quest_episode_id = episode.id,
          .m_quest_stage_id = stage.id,
          .challenge_count = played.tries,
          .clear_count = played.clears,
          .remaining_count = ClearsLeft(owner, stage),
          .is_clear_mission1 = bool(played.missions & 1),
          .is_clear_mission2 = bool(played.missions & 2),
          .is_clear_mission3 = bool(played.missions & 4)};
}

bool IsCleared(const PlayerAccount& account, int32_t stageId) {
  return Found(account.kept.Get<Progress>().stages, stageId).clears > 0;
}

bool IsReached(Owner owner, const StageRow& stage) { return !WaitsFor(owner, stage); }

bool IsReached(Owner owner, const Episode& episode) {
  const auto& stages = Master<StageRow>(owner.state);
  // An episode is reached with its first stage in the table. One without stages isn't reached.
  const auto first = std::ranges::find(stages, episode.id, &StageRow::m_quest_episode_id);
  return first != stages.end() && IsReached(owner, *first);
}

void KeepPeriod(Owner owner) {
  Progress& progress = owner.account.kept.Get<Progress>();
  const int32_t month = ThisMonth(owner.state);
  // Such records have no month yet, so it is taken from the latest day with a clear. Without this
  // they would pass for a first visit below and keep their old monthly clears.
  if (progress.month == 0 && !progress.daily.empty()) {  // an older record
    progress.month = MonthOf(std::ranges::max(progress.daily, {}, &DailyClears::day).day);
  }
  if (!HasBegun(month, progress.month)) return;
  // Stores the new month in any case. A month of 0 means that there is nothing to drop.
  if (std::exchange(progress.month, month) == 0) return;  // the first visit
  std::erase_if(progress.stages, [&](const PlayedStage& played) {
    const StageRow* stage = Master<StageRow>(owner.state).Find(played.id);
    // Story and other lasting clears stay, and so do rows whose stage is no longer in the tables.
    return stage && IsMonthly(*stage);
  });
}

void NeedPlayable(Owner owner, const StageRow& stage) {
  // Stands before the lock check, because dropping last month's clears can lock a stage again.
  KeepPeriod(owner);
  if (!LockOf(owner, stage).empty()) throw Answer::Refuse("このステージはまだ解放されていません");
  // A clear_limit_count of 0 means no daily limit. ClearsLeft can be 0 for such a stage, so
  // without the first test it could be refused.
  if (stage.clear_limit_count > 0 && ClearsLeft(owner, stage) == 0) {
    throw Answer::Refuse("本日の残り挑戦回数がありません");
  }
  if (const auto check = RulesOf(stage).check) check(owner, stage);
}

int32_t ClearsToday(Owner owner, int32_t episodeOrChapterId) {
  const DailyClears count = Found(owner.account.kept.Get<Progress>().daily, episodeOrChapterId);
  // A count from an earlier day reads as 0 without being changed; RecordClear starts it anew at
  // the next clear.
  return HasBegun(Today(owner.state), count.day) ? 0 : count.clears;
}

int32_t DailyLimit(const State& state, const StageRow& stage) {
  const auto more = RulesOf(stage).moreClears;
  return stage.clear_limit_count + (more ? more(state, stage) : 0);
}

int32_t ClearsLeft(Owner owner, const StageRow& stage) {
  // The count belongs to the episode, so its stages use up the limit together. With a limit of 3
  // and 5 clears the result is 0, not -2.
  return std::max(DailyLimit(owner.state, stage) - ClearsToday(owner, stage.m_quest_episode_id), 0);
}

void ResetClearsToday(Owner owner, int32_t episodeOrChapterId) {
  // Leaves the day as it is, so later clears on the same day count up from 0.
  RowOf(owner.account.kept.Get<Progress>().daily, episodeOrChapterId).clears = 0;
}

std::vector<Quest::Stage::Stage> ListStages(Owner owner, int32_t episodeId, Listed which) {
  std::vector<Quest::Stage::Stage> list;
  for (const StageRow& stage : Master<StageRow>(owner.state)) {
    if (stage.m_quest_episode_id != episodeId) continue;
    // IsReached looks at the road but not at the level, so a stage for which the player's level is
    // too low is still listed, with its lock text.
    if (which == Listed::All || IsReached(owner, stage)) list.push_back(EntryOf(owner, stage));
  }
  return list;
}

void RecordTry(Owner owner, const StageRow& stage) {
  ++RowOf(owner.account.kept.Get<Progress>().stages, stage.id).tries;
}

StageClear RecordClear(Owner owner, const StageRow& stage, StageMissions achieved, Changes& changes) {
  // Must come before RowOf: it can remove rows from the list that `played` refers into. After the
  // turn of the month nothing is recorded or paid, and the player is just led back.
  if (HasClosed(owner, stage)) return {.backSceneName = WayBackFrom(owner, stage)};  // it counts for no month
  Progress& progress = owner.account.kept.Get<Progress>();
  PlayedStage& played = RowOf(progress.stages, stage.id);
  // Tests and counts in one step: the old value 0 makes this the first clear.
  StageClear clear{.isFirst = played.clears++ == 0, .backSceneName = BackSceneOf(owner.state, stage)};
  // KeepPeriod may have removed the row with the attempt in it during the battle. Then tries is 0
  // while clears is already 1, and this raises it to 1.
  played.tries = std::max(played.tries, played.clears);
  for (size_t i = 0; i < achieved.size(); ++i) {
    const auto reward = MissionReward(stage, i);
    clear.doneBefore[i] = played.missions >> i & 1;
    // A mission pays once. With missions at 1 and the first two achieved, doneBefore holds for the
    // first, doneNow for the second, and missions becomes 3, provided the second has a reward. One
    // without a reward doesn't get its bit.
    clear.doneNow[i] = reward && achieved[i] && !clear.doneBefore[i];
    if (!clear.doneNow[i]) continue;
    played.missions |= 1u << i;
    // Keeps what the reward turned into, so that the caller shows what the player really got.
    clear.paid[i] = AsReceived(owner, *reward);
    GiveOrSend(owner, {clear.paid[i]}, stage.title, changes);
  }
  // One clear counts for the episode and for its chapter, each in its own row. A row from an
  // earlier day starts again and ends up at 1.
  for (int32_t id : {stage.m_quest_episode_id, EpisodeOf(owner.state, stage).m_quest_chapter_id}) {
    DailyClears& count = RowOf(progress.daily, id);
    if (HasBegun(Today(owner.state), count.day)) count = {id, Today(owner.state)};
    ++count.clears;
  }
  // Works only after the clear has been counted above, since the next stage waits for this one. It
  // may also wait for another stage, so being next isn't enough.
  if (const StageRow* next = Beside(owner.state, stage, 1); next && clear.isFirst && IsReached(owner, *next)) {
    // Within the episode a flag is enough. A stage in another episode replaces the way back with
    // the scene that leads there.
    clear.isNewStageOpen = next->m_quest_episode_id == stage.m_quest_episode_id;
    if (!clear.isNewStageOpen) clear.backSceneName = SceneOfNew(owner.state, stage, *next);
  }
  TellMissions(owner, stage, clear.isFirst);
  // Reads the clears just recorded. The rules of the kind come last and so find the clear, its
  // payments and the newly opened features in place.
  OpenWhatIsDue(owner);
  if (const auto onClear = RulesOf(stage).onClear) onClear(owner, stage, clear.isFirst, changes);
  return clear;
}

std::string BackSceneOf(const State& state, const StageRow& stage) {
  switch (Kind(stage.quest_kind)) {
    case Kind::Chara:
      return Fill("QuestChara_{0}", stage.m_chara_id);
    case Kind::Guerrilla:
      return "QuestGuild";
    case Kind::Infinite:
      return Fill("QuestInfinity_Stage_{0}", stage.m_quest_episode_id);
    case Kind::Event:
      return "EventTower";
    default:
      return Fill("QuestStory_Stage_{0}_{1}", EpisodeOf(state, stage).m_quest_chapter_id, stage.m_quest_episode_id);
  }
}

std::string WayBackFrom(Owner owner, const StageRow& stage) {
  // The month is checked for the dungeon alone, whose way back names an episode that may be shut
  // by now. Other kinds return before KeepPeriod can run.
  const bool isShutOut = Kind(stage.quest_kind) == Kind::Infinite && HasClosed(owner, stage);
  return isShutOut ? "QuestInfinity_Episode_0" : BackSceneOf(owner.state, stage);
}

void SetCleared(PlayerAccount& account, int32_t stageId, bool withMissions) {
  // Replaces whatever was recorded with one try and one clear; 7 sets the bits of all three
  // missions. Nothing is paid, and the clear doesn't count towards the daily limit.
  RowOf(account.kept.Get<Progress>().stages, stageId) = {stageId, 1, 1, withMissions ? 7u : 0u};
}

void OpenWhatIsDue(Owner owner) {
  // Sets bits and clears none, so calling it again does no harm. Clans open at level 10.
  if (owner.account.player.lv >= kClanLevel) Open(owner.account, Data::LiberationType::Clan);
  if (IsCleared(owner.account, Master<Episode>(owner.state).At(kOpensDungeon))) {
    Open(owner.account, Data::LiberationType::QuestInfinite);
  }
}

}  // namespace LocalServer
