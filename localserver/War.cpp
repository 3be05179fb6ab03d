/*
 * Runs the clan war for a player: standings and rankings, lists of opponents, battles, and the
 * presents for a finished season. What lasts between calls is in the account's Warrior, which is
 * read through WarriorOf so that a new day clears the used challenges. GetOpponents or
 * RenewOpponents draws a list, BeginWarBattle accepts only someone on it and moves opponent and
 * streak into the battle's fields, and EndWarBattle turns those into points. PaySeason compares
 * the season last seen with the present one and has to run before new points are won.
 */
#include "localserver/War.h"

#include "base/Record.h"
#include "battle/model/BattleRequest.h"
#include "core/definitions/RixDef.h"
#include "localserver/Clock.h"
#include "localserver/Goods.h"
#include "localserver/Master.h"
#include "localserver/Missions.h"
#include "localserver/Players.h"
#include "localserver/Progress.h"
#include "localserver/Server.h"

namespace LocalServer {
// The points are set when the list is drawn, so a win is worth what the list showed even if the
// opponent has gained levels since.
struct Opponent {
  int32_t member = 0;  // a computer's party is that of a sample player without a clan
  bool isComputer = false;
  int32_t points = 0;  // for a win
};
// The grades already paid for a season, so that settling it again sends only what has been added.
struct Rewarded {
  int32_t season = 0;
  WarGrades grades;
};
struct Warrior {
  static constexpr char kKeptAs[] = "warrior";
  int32_t season = 0;  // the last one that the player has seen
  /// The season that was rewarded last, and later ones that a clock set far ahead has ended.
  std::vector<Rewarded> rewarded;
  int32_t resultSeenIn = 0;  // the season in which they last looked at the one before
  // The count belongs to this day alone; WarriorOf sets it back to 0 when a later one has begun.
  int32_t day = 0, fought = 0;
  int32_t streak = 0, streakAtStake = 0;  // a battle that is never ended loses it
  int32_t region = 0;                     // of the list
  std::vector<Opponent> list;
  Opponent opponent;  // of the last battle
  // Where and when the last battle was begun. EndWarBattle compares day and clan with the present
  // ones, and reports the region as the enemy's.
  int32_t battleDay = 0, battleRegion = 0;
  int64_t battleClan = 0;
};
}  // namespace LocalServer

// An explicit instantiation has to stand in a namespace that encloses its template, so LocalServer
// is closed before it and opened again after it.
template struct Tessmoor::Rix::Describes<LocalServer::Opponent, LocalServer::WarGrades, LocalServer::Rewarded,
                                         LocalServer::Warrior>;

namespace LocalServer {
namespace {

namespace Item = RixDef::Item;
using PartyKind = RixDef::Party::Kind;
using WarStatus = ResponseStatusExtension::War;

constexpr int32_t kChallenges = 5, kRestoreGems = 50, kLossPoints = 30, kStreakPoints = 20, kLongestStreak = 5;
constexpr size_t kListLength = 5, kListedPlayers = 3;
// Counted from the date line, not from midnight. As the rest begins at midnight, a day here runs
// from 5:00 to 5:00 and its last five hours are the rest.
constexpr std::chrono::hours kBattleHours(19);

Answer Stop(int status, const std::string& message) {
  return Answer::Error(status, message, RixDef::ErrorModal::kButtonPatternTransition, "Home");
}

// Throws rather than returning null. Some calls use it only for this check and drop the result.
const KeptClan& NeedClan(Owner owner) {
  const KeptClan* clan = FindClanOf(owner.state, owner.account);
  if (!clan) throw Stop(WarStatus::ERROR_WAR_NOT_CLAN_ENTRY, "クランに所属していません");
  return *clan;
}

void NeedOpenWindow(const State& state) {
  // The moment at which the 19 hours are over already belongs to the rest.
  if (ClockOf(state) < StartOf(Today(state)) + kBattleHours) return;
  throw Answer::Refuse(WarStatus::ERROR_WAR_IS_REST, "ただいま休戦中です");
}

int32_t AskedSeason(Call& call) {
  const auto season = RixDef::War::Season(call.Need<War::SeasonRequest>().type);
  if (season != RixDef::War::Season::Current && season != RixDef::War::Season::Pre) throw Answer::Http(400);
  // The comparison counts as 1 or 0: in season 12, Current gives 12 and Pre gives 11. Other kinds
  // of season have been turned away above.
  return SeasonOf(call.state) - (season == RixDef::War::Season::Pre);
}

// Only the count of battles is renewed with the day. The streak, the drawn list and the last
// battle live on, so a streak can be carried into the next day.
Warrior& WarriorOf(Owner owner) {
  Warrior& warrior = owner.account.kept.Get<Warrior>();
  if (HasBegun(Today(owner.state), warrior.day)) {
    warrior.day = Today(owner.state);
    warrior.fought = 0;
  }
  return warrior;
}

// Adds the day's challenges, which Standing leaves out. The count and both dates are those of
// today, even when the season asked for is the one before.
War::WarBattleData StandingToday(Owner owner, int32_t season, const KeptClan& clan) {
  War::WarBattleData data = Standing(owner, season, clan);
  const int32_t today = Today(owner.state);
  data.battle_num = WarriorOf(owner).fought;
  data.battle_max_num = kChallenges;
  data.rest_date = (StartOf(today) + kBattleHours).Format("yyyy-MM-dd HH:mm:ss");
  data.reset_date = StartOf(today + 1).Format("yyyy-MM-dd HH:mm:ss");
  return data;
}

// --- rewards ---

std::vector<Goods> ClanReward(const State& state, int32_t grade) {
  // Both amounts grow in step with the grade, and PaySeason relies on it: it passes a difference
  // of grades, and grade 1 plus a later step of 2 must give the same as grade 3, which is 300 clan
  // points and 30000 gil.
  return {Items(state, Item::kClanPointID, 100 * grade), Items(state, Item::kGilID, 10000 * grade)};
}
std::vector<Goods> MemberReward(const State& state, int32_t grade) {
  return {Items(state, Item::kClanPointID, 50 * grade), Items(state, Item::kDiaFreeID, 20 * grade)};
}

std::vector<War::Reward> ListRewards(const State& state, std::span<const int32_t> grades, decltype(ClanReward) reward) {
  std::vector<War::Reward> rows;
  // Counts down so that the highest grade comes first. Grades start at 1 and the array at 0: for
  // members the first row is grade 5 from 5000 points, the last is grade 1 from 1 point.
  for (auto grade = int32_t(grades.size()); grade > 0; --grade) {
    War::Reward& row =
        rows.emplace_back(War::Reward{grade, grades[size_t(grade - 1)], Fill("{0}以上", grades[size_t(grade - 1)])});
    for (const Goods& goods : reward(state, grade)) row.item_arr.push_back({goods.id, goods.type, goods.num});
  }
  return rows;
}

std::vector<War::Result::GradeScore> ListGrades(std::span<const int32_t> grades) {
  std::vector<War::Result::GradeScore> rows;
  // The size is read before the row is added, so the lowest threshold becomes grade 1.
  for (int32_t points : grades) rows.push_back({int32_t(rows.size()) + 1, points});
  return rows;
}

// --- opponents ---

/// The first party of the quests serves until the player has set one.
const Data::TParty& WarParty(PlayerAccount& account) {
  if (const Data::TParty* party = FindParty(account, PartyKind::War, 1)) return *party;
  const Data::TParty* first = FindParty(account, PartyKind::Default, 1);
  if (!first) throw Answer::Http(400);
  // A copy, as the quest party itself must keep its kind, and as emplace_back may move the
  // vector's elements and leave first dangling.
  Data::TParty party = *first;
  party.kind = int32_t(PartyKind::War);
  return account.parties.emplace_back(std::move(party));
}

War::QuestWarPartyListItem Describe(State& state, PlayerAccount& account, int32_t points) {
  // This comes before PowerOf, since it creates the war party if there is none yet.
  const Data::TParty party = WarParty(account);
  War::QuestWarPartyListItem item{int32_t(account.member.id),
                                  account.player.m_chara_id,
                                  account.player.user_name,
                                  account.player.lv,
                                  PowerOf(state, account, PartyKind::War),
                                  points,
                                  party};
  for (const auto* places : {&party.main_units, &party.sub_units}) {
    for (const Data::PartyUnit& place : *places) {
      // A place without a unit adds nothing here, so this array can be shorter than the party; the
      // party sent beside it keeps the places.
      if (const Data::T_Unit* unit = FindUnit(account, place.id)) item.t_unit_arr.push_back(*unit);
    }
  }
  const auto isWorn = [&](const Data::T_Arms& arms) { return arms.equip_m_chara_id != 0; };
  std::ranges::copy_if(account.arms, std::back_inserter(item.t_arms_arr), isWorn);
  return item;
}

War::QuestWarCpuPartyListItem DescribeComputer(State& state, PlayerAccount& account, int32_t points) {
  const War::QuestWarPartyListItem model = Describe(state, account, points);
  const auto charas = [&](const std::vector<Data::PartyUnit>& places) {
    std::vector<int64_t> ids;
    for (const Data::PartyUnit& place : places) {
      const Data::T_Unit* unit = FindUnit(account, place.id);
      // Here an empty place has to stay as 0, because the ids are sent without the party and their
      // position is all that tells the place.
      ids.push_back(unit ? Master<Data::M_unit>(state).At(unit->m_unit_id).mCharaId : 0);
    }
    return ids;
  };
  return {model.t_member_id,
          int32_t(model.m_chara_id),
          "傭兵団",
          model.lv,
          model.power,
          points,
          charas(model.t_party.main_units),
          charas(model.t_party.sub_units)};
}

const Data::MClanRegion& NeedOtherRegion(Owner owner, int32_t id) {
  const auto region = std::ranges::find(Regions(), id, [](const Region& r) { return r.row.id; });
  // The player's own region is turned away just like an unknown one. NeedClan runs only for a
  // known region, and stops a player without a clan.
  if (region == Regions().end() || id == NeedClan(owner).clan.m_region_id) throw Answer::Http(400);
  return region->row;
}

// Takes null, so the result of FindMember can be passed straight in. It only looks: unlike
// WarParty, it does not create a party for a player who has set none.
bool CanBeFought(const PlayerAccount* account) {
  const Data::TParty* party = account ? FindParty(*account, PartyKind::War, 1) : nullptr;
  return party && party->GetMainUnitCount() > 0;
}

void DrawOpponents(Owner owner, int32_t region) {
  State& state = owner.state;
  std::vector<Opponent> players, computers, list;
  for (const PlayerAccount* other : AllPlayers(state)) {
    const KeptClan* clan = FindClanOf(state, *other);
    // A win over a player of level 50 is worth 100 + 150 = 250 points.
    const Opponent opponent{int32_t(other->member.id), !clan, 100 + other->player.lv * 3};
    if (!CanBeFought(other)) continue;
    if (clan && clan->clan.m_region_id == region) players.push_back(opponent);
    // Someone without a clan is listed only if they are a sample player, and then as a computer.
    if (!clan && IsSample(*other)) computers.push_back(opponent);
  }
  // Draws without repeats until the whole list has the given length, not that many more. With 4
  // players and 6 computers, the calls below bring it to 3, 4 and 5; with a single player,
  // computers make up the difference and it goes 1, 4, 5.
  const auto fill = [&](std::vector<Opponent>& from, size_t length) {
    while (list.size() < length && !from.empty()) {
      const auto drawn = from.begin() + state.Draw(0, int32_t(from.size()) - 1);
      list.push_back(*drawn);
      from.erase(drawn);
    }
  };
  // The last is one whom the player can beat: the computer's party that is nearest to three quarters of their power.
  const int32_t easy = PowerOf(state, owner.account, PartyKind::War) * 3 / 4;
  // Each gap is worked out once, before the sort, so that comparisons need not compute power
  // again. With a power of 12000 the aim is 9000, and a party of 9500 has a gap of 500.
  std::map<int32_t, int32_t> gaps;
  for (const Opponent& it : computers) {
    gaps[it.member] = std::abs(PowerOf(state, *FindMember(state, it.member), PartyKind::War) - easy);
  }
  // The widest gap comes first, so the nearest party is at the back, where it can be taken off
  // cheaply and kept for the last place.
  std::ranges::stable_sort(computers, std::greater(), [&](const Opponent& it) { return gaps.at(it.member); });
  std::vector<Opponent> match;
  if (!computers.empty()) match = {computers.back()}, computers.pop_back();
  fill(players, kListedPlayers);
  fill(computers, kListLength - match.size());
  fill(match, kListLength);
  // Region and list are set together, as BeginWarBattle accepts an opponent only along with the
  // region for which the list was drawn.
  WarriorOf(owner).region = region;
  WarriorOf(owner).list = std::move(list);
}

War::QuestWarEnemyList ListOpponents(Owner owner) {
  const Warrior& warrior = WarriorOf(owner);
  War::QuestWarEnemyList list{int32_t(owner.account.member.id), warrior.region};
  for (const Opponent& opponent : warrior.list) {
    // The list holds ids, not accounts, so a member who can no longer be found is left out of the
    // answer.
    PlayerAccount* other = FindMember(owner.state, opponent.member);
    if (!other) continue;
    if (opponent.isComputer) {
      list.quest_war_cpu_enemy_party_list_item_arr.push_back(DescribeComputer(owner.state, *other, opponent.points));
    } else {
      list.quest_war_enemy_party_list_item_arr.push_back(Describe(owner.state, *other, opponent.points));
    }
  }
  return list;
}

// --- calls ---

Answer GetWar(Call& call) {
  const int32_t season = AskedSeason(call);
  const KeptClan& clan = NeedClan(call);
  PaySeason(call);
  // Looking at the season before is what marks its result as read; GetUnreadResult then stays
  // quiet until another season has begun.
  if (season < SeasonOf(call.state)) WarriorOf(call).resultSeenIn = SeasonOf(call.state);
  War::CommonData data{.t_clan = clan.clan,
                       .war_battle_data = StandingToday(call, season, clan),
                       .war_region_data = RegionStanding(call.state, season),
                       .pre_result_flg = true,
                       .consumption_dia_num = kRestoreGems,
                       .t_party_war = WarParty(*call.account)};
  for (const Region& region : Regions()) {
    data.m_clan_region_arr.push_back(region.row);
    if (region.row.id != clan.clan.m_region_id) continue;
    // Only the player's own region gets a comment, and which of its two depends on whether it
    // holds first place in the season asked for.
    const bool leads = data.war_region_data.GetRank(region.row.id) == 1;
    data.war_region_data.m_clan_region_comment = {region.row.m_chara_id, 0, leads ? region.ahead : region.behind};
  }
  return Answer::Of(data);
}

Answer GetOpponents(Call& call) {
  const Data::MClanRegion& region = NeedOtherRegion(call, call.Need<War::EnemyListRequest>().target_region_id);
  NeedOpenWindow(call.state);
  // Asking again for the same region shows the same list. A new one is drawn for another region,
  // or after a battle, which sets the region to 0.
  if (WarriorOf(call).region != region.id) DrawOpponents(call, region.id);
  const auto& stages = Master<StageRow>(call.state);
  // Relies on the master having a stage of the war kind, as the result is used without a check.
  const StageRow& field = *std::ranges::find(stages, RixDef::Quest::kKindWar, &StageRow::quest_kind);
  const auto points = int32_t(RegionStanding(call.state, SeasonOf(call.state)).GetPoint(region.id));
  return Answer::Of(War::EnemyListResponse{.stageId = field.id,
                                           .targetRegion = {region.id, region.name, points},
                                           .selfPartyData = Describe(call.state, *call.account, 0),
                                           .questWarEnemyList = ListOpponents(call),
                                           .stage = ListStages(call, field.m_quest_episode_id).at(0)});
}

Answer RenewOpponents(Call& call) {
  const int32_t region = NeedOtherRegion(call, call.Need<War::UpdateEnemyListRequest>().target_region_id).id;
  NeedOpenWindow(call.state);
  // Draws afresh even if the region is the same, which is where this differs from GetOpponents.
  DrawOpponents(call, region);
  return Answer::Of(War::UpdateEnemyListResponse{ListOpponents(call)});
}

Answer Restore(Call& call) {
  NeedClan(call);
  NeedOpenWindow(call.state);
  if (std::exchange(WarriorOf(call).fought, 0) < kChallenges) return Answer::Refuse("挑戦回数が残っています");
  Changes changes;
  // The recovery item goes first. Gems are tried only if taking the item has failed, so a player
  // with both pays the item.
  if (!Take(call, {Items(call.state, Item::kWarChallengeCountUpID, 1)}, changes) &&
      !Take(call, {Items(call.state, Item::kDiaFreeID, kRestoreGems)}, changes)) {
    return Answer::Refuse("回復に必要なアイテムが足りません");
  }
  return Answer::Of(War::ReleaseResponse{changes.items});
}

Answer GetWarRewards(Call& call) {
  const War::WarBattleData now = Standing(call, SeasonOf(call.state), NeedClan(call));
  return Answer::Of(War::RewardResponse{{now.clan_point, now.member_point, now.clan_grade, now.member_grade,
                                         ListRewards(call.state, kClanGradePoints, ClanReward),
                                         ListRewards(call.state, kMemberGradePoints, MemberReward)}});
}

Answer GetSeasonStory(Call& call) {
  NeedClan(call);
  return Answer::Of(War::StoryResponse{WaitingSeasonStory(call)});
}

/// Unread is the result of a season in which the player has fought, until they have looked at it.
Answer GetUnreadResult(Call& call) {
  NeedClan(call);
  // GradesEarned gives nothing to someone without points of their own, so a season they sat out is
  // not announced.
  const int32_t now = SeasonOf(call.state);
  return Answer::Of(
      War::UnreadResultResponse{HasBegun(now, WarriorOf(call).resultSeenIn) && GradesEarned(call, now - 1)});
}

}  // namespace

void PaySeason(Owner owner) {
  Warrior& warrior = WarriorOf(owner);
  const int32_t now = SeasonOf(owner.state), last = warrior.season;
  // Pays only for a season that is over. If the clock was set back, last lies ahead of now:
  // nothing is paid, the season drops to now, and last is settled once more when it has been
  // reached and passed again.
  const auto grades = last < now ? GradesEarned(owner, last) : std::nullopt;
  warrior.season = now;  // from here on the scores of the last one may go
  if (!grades) return;
  // A clock that was set ahead for a while has ended seasons before their time: what they have paid counts.
  auto& rewarded = warrior.rewarded;
  // Entries before the season now being settled are dropped; later ones stay, as they may still be
  // settled again.
  std::erase_if(rewarded, [&](const Rewarded& it) { return it.season < last; });
  const auto found = std::ranges::find(rewarded, last, &Rewarded::season);
  Rewarded& latest = found == rewarded.end() ? rewarded.emplace_back(Rewarded{last}) : *found;
  // Stores the new grades and hands back the ones paid before, which are 0 for a new entry. If
  // clan grade 2 was paid and 3 is now earned, the difference of 1 sends 100 clan points and 10000
  // gil.
  const WarGrades paid = std::exchange(latest.grades, *grades);
  const auto send = [&](const std::vector<Goods>& reward, const char* message) {
    for (const Goods& goods : reward) {
      if (goods.num > 0) SendPresent(owner, goods, message);
    }
  };
  send(ClanReward(owner.state, grades->clan - paid.clan), "無限戦争のクラン報酬");
  send(MemberReward(owner.state, grades->member - paid.member), "無限戦争の個人報酬");
}

// Reads the record directly, as WarriorOf would change the account. A player last seen in season
// 12 has settled 11, but not 12 itself.
bool IsSettled(const PlayerAccount& account, int32_t season) { return account.kept.Get<Warrior>().season > season; }

void BeginWarBattle(Owner owner, const Battle::RequestGetBattleInitData& asked) {
  const KeptClan& clan = NeedClan(owner);
  NeedOpenWindow(owner.state);
  PaySeason(owner);
  Warrior& warrior = WarriorOf(owner);
  const auto opponent = std::ranges::find_if(warrior.list, [&](const Opponent& listed) {
    // Computers and players come in separate fields of the request, so a party listed as a
    // computer's is found only by the computer's id.
    return listed.member == (listed.isComputer ? asked.pvp_target_m_clan_cpu_user_id : asked.pvp_target_t_member_id);
  });
  if (opponent == warrior.list.end() || asked.pvp_target_m_clan_region_id != warrior.region ||
      warrior.region == clan.clan.m_region_id || !CanBeFought(FindMember(owner.state, opponent->member))) {
    throw Answer::Refuse("対戦相手が見つかりません");
  }
  // Stands after the checks on the opponent, so a wrong one costs no challenge. The fifth battle
  // raises the count from 4 to 5 and passes; the sixth would make it 6.
  if (++warrior.fought > kChallenges) throw Answer::Refuse("残り挑戦回数がありません");
  // Copied before the list is cleared below, because opponent points into that list.
  warrior.opponent = *opponent;
  // The streak is 0 while the battle runs, and only a win in EndWarBattle brings it back, one
  // longer.
  warrior.streakAtStake = std::exchange(warrior.streak, 0);
  warrior.battleDay = warrior.day;
  warrior.battleClan = clan.clan.id;
  warrior.battleRegion = std::exchange(warrior.region, 0);  // the next list is a new one
  warrior.list.clear();
}

const PlayerAccount* WarOpponent(Owner owner) { return FindMember(owner.state, WarriorOf(owner).opponent.member); }

War::Result::WarResultData EndWarBattle(Owner owner, bool isWon) {
  Warrior& warrior = WarriorOf(owner);
  const KeptClan* clan = FindClanOf(owner.state, owner.account);
  // Leaving the clan voids the battle even if the player has joined another since, as the id must
  // be that of the clan for which it was begun.
  if (!clan || clan->clan.id != warrior.battleClan) {
    throw Stop(WarStatus::ERROR_WAR_BATTLE_DATA_IS_NOT_CLAN_ENTRY, "クランを離れたため、この戦闘は無効になりました");
  }
  // WarriorOf above has already moved the day on, so a battle that crosses the date line is void.
  // The rest hours are not checked here: one begun before midnight may still end after it.
  if (warrior.battleDay != warrior.day) {
    throw Stop(WarStatus::ERROR_WAR_BATTLE_DATA_IS_OVERTIME, "時間を過ぎたため、この戦闘は無効になりました");
  }
  const int32_t season = SeasonOf(owner.state);
  // A streak of 3 adds 60, so a win over an opponent worth 250 brings 310. From 5 on the bonus
  // stays at 100, while the streak itself goes on counting.
  const int32_t bonus = isWon ? std::min(warrior.streakAtStake, kLongestStreak) * kStreakPoints : 0;
  const int32_t points = isWon ? warrior.opponent.points + bonus : kLossPoints;
  warrior.streak = isWon ? warrior.streakAtStake + 1 : 0;
  War::Result::WarResultData result{.victory_flg = isWon,
                                    .t_clan = clan->clan,
                                    .pre_war_battle_data = StandingToday(owner, season, *clan),
                                    .war_reward_data = {ListGrades(kMemberGradePoints), ListGrades(kClanGradePoints)},
                                    .self_region_id = clan->clan.m_region_id,
                                    .enemy_region_id = warrior.battleRegion,
                                    .self_region_add_score = points,
                                    .winning_streak_bonus = bonus};
  // Has to come between the two standings: the one in result was taken before these points, and
  // the next line takes the one after them.
  AddWarPoints(owner.state, *clan, owner.account.member.id, points);
  result.after_war_battle_data = StandingToday(owner, season, *clan);
  Tell(owner, Deed::FightWarBattle, 1);
  if (isWon) Tell(owner, Deed::WinWarBattle, 1);
  return result;
}

void AddWar(Server& server) {
  server.AddToStart("veteran", [](Owner owner) { WarParty(owner.account); });
  // Builds on the start called member, since the war calls stop a player who has no clan.
  server.AddStart("weary", "a clan's member who has used up the day's war battles", "member",
                  [](Owner owner) { WarriorOf(owner).fought = kChallenges; });
  server.Add("war/get", Access::Player, GetWar);
  server.Add("war/get_enemy_list", Access::Player, GetOpponents);
  server.Add("war/update_enemy_list", Access::Player, RenewOpponents);
  server.Add("war/release", Access::Player, Restore);
  server.Add("war/get_reward_list", Access::Player, GetWarRewards);
  server.Add("war/get_story", Access::Player, GetSeasonStory);
  server.Add("war/get_result", Access::Player, GetUnreadResult);
  server.Add("war/get_self_party", Access::Player,
             [](Call& call) { return Answer::Of(War::SelfPartyResponse{Describe(call.state, *call.account, 0)}); });
  server.Add("war/get_clan_ranking_list", Access::Player, [](Call& call) {
    return Answer::Of(War::ClanRankingResponse{ClanRanking(call.state, AskedSeason(call))});
  });
  server.Add("war/get_member_ranking_list", Access::Player, [](Call& call) {
    return Answer::Of(War::MemberRankingResponse{MemberRanking(call.state, AskedSeason(call))});
  });
  // The clan passed as the last argument limits the ranking to its members, with or without
  // points; the call above leaves it out and ranks all who have some.
  server.Add("war/get_clan_member_ranking_list", Access::Player, [](Call& call) {
    return Answer::Of(War::MemberRankingResponse{MemberRanking(call.state, AskedSeason(call), &NeedClan(call))});
  });
}

}  // namespace LocalServer
