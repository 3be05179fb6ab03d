// The event's tower: a few clears a day in all its floors together, and presents for the first clear of each floor.
#include "localserver/Master.h"
#include "localserver/QuestKinds.h"
#include "localserver/Server.h"
#include "quest/event/TowerRecords.h"

namespace LocalServer {
namespace {

using namespace Quest::Tower;
using Episode = Data::M_quest_episode;
namespace Item = RixDef::Item;

struct FloorReward {
  int32_t episodeId;
  Goods goods;
};
// An episode may stand in several rows: the two rows of 500103 give two lines in the tower's
// reward list and two presents for one clear. Both readers look the episode up with At, so each id
// has to be in the episode master.
constexpr FloorReward kRewards[] = {
    {500101, {Item::kTypeDiaFree, Item::kDiaFreeID, 50}},
    {500102, {Item::kTypeArms, 1012, 1}},
    {500103, {Item::kTypeChara, 140004, 1}},
    {500103, {Item::kTypeDiaFree, Item::kDiaFreeID, 200}},
};

// Throws its refusal, so a caller can use the returned row without checking it. The request is
// matched against the event's id, 1, and not against unique_event_id.
Data::M_event NeedEvent(Owner owner, int32_t id) {
  KeepPeriod(owner);
  if (id != TowerEvent().id) throw Answer::Refuse("このイベントは開催されていません");
  return TowerEvent();
}

// The clears are counted for the chapter, so five on a single floor use up the day for the other
// floors too: 4 clears leave one, 5 leave none.
bool IsUsedUp(Owner owner, const Data::M_event& event) {
  return ClearsToday(owner, event.m_quest_chapter_id) >= event.daily_max_challenge_count;
}

Answer GetTower(Call& call) {
  const Data::M_event event = NeedEvent(call, call.Need<EventDataRequest>().m_event_id);
  EventTowerData tower{ClearsToday(call, event.m_quest_chapter_id), event,
                       EpisodesOf(call.state, event.m_quest_chapter_id)};
  // Floors that are not reached yet stay in the answer; only open_episode_ids tells them apart.
  for (const Episode& floor : tower.m_quest_episodes) {
    if (IsReached(call, floor)) tower.open_episode_ids.push_back(floor.id);
  }
  for (const auto& [episodeId, goods] : kRewards) {
    const Episode& floor = Master<Episode>(call.state).At(episodeId);
    tower.reward_data.push_back({Fill("{0}階", floor.no), goods.type, goods.id, goods.num,
                                 Fill("「{0}」をクリア", floor.title), IsCleared(*call.account, floor)});
  }
  return Answer::Of(tower);
}

Answer GetTowerStages(Call& call) {
  const auto asked = call.Need<Quest::Stage::RequestQuestEventData>();
  NeedEvent(call, asked.m_event_id);
  const Episode& floor = NeedEpisode(call.state, asked.m_quest_episode_id, Quest::QuestMapKind::Event);
  if (!IsReached(call, floor)) return Answer::Refuse("この階はまだ解放されていません");
  return Answer::Of(Quest::Stage::StageList{ListStages(call, floor.id)});
}

Answer Recover(Call& call) {
  const auto asked = call.Need<RecoverChallengeCountRequest>();
  const Data::M_event event = NeedEvent(call, asked.m_event_id);
  // The client asks only when it has seen the count used up.
  if (!IsUsedUp(call, event)) {
    return Answer::Refuse(ResponseStatusExtension::Event::kErrorEventNotResetWasDayOver,
                          "日付が変わったため、\n挑戦回数はすでに回復しています");
  }
  const Goods price = asked.is_dia ? Items(call.state, Item::kDiaFreeID, event.recover_dia_num)
                                   : Items(call.state, event.recover_m_item_id, 1);
  Changes changes;
  // The count is reset only once Take has succeeded, so a player who cannot pay gets the refusal
  // and no new challenges.
  if (!Take(call, {price}, changes)) return Answer::Refuse("アイテムが足りません");
  ResetClearsToday(call, event.m_quest_chapter_id);
  return {};
}

void NeedChallenge(Owner owner, const StageRow&) {
  if (IsUsedUp(owner, TowerEvent())) throw Answer::Refuse("本日の残り挑戦回数がありません");
}

// A floor's rewards hang on its last stage, so the first clear of an earlier stage matches no row.
// The loop goes on after a match: the last stage of 500103 sends both the character and the 200
// gems.
void SendRewards(Owner owner, const StageRow& stage, bool isFirst, Changes&) {
  if (!isFirst) return;
  for (const auto& [episodeId, goods] : kRewards) {
    if (Master<Episode>(owner.state).At(episodeId).last_m_quest_stage_id != stage.id) continue;
    SendPresent(owner, goods, TowerEvent().name + "の報酬です");
  }
}

}  // namespace

// The one source of the event's numbers: the daily limit, the chapter under which clears are
// counted, the item or gems that a recovery takes and the name in the presents' message are read
// from here.
Data::M_event TowerEvent() {
  return {.id = 1,
          .unique_event_id = 5001,
          .name = "星待ちの塔",
          .event_type = int32_t(Quest::EventType::Tower),
          .background_id = 29910009,
          .bgm = "Guerrilla01",
          .m_quest_chapter_id = 5001,
          .first_m_quest_stage_ids = {50010101},
          .daily_max_challenge_count = 5,
          .recover_m_item_id = Item::kEventEventRecovery,
          .recover_dia_num = 50,
          .overview_slide_count = 2};
}

KindRules TowerRules() { return {NeedChallenge, SendRewards}; }

void AddTower(Server& server) {
  server.Add("event/get_tower_event_data", Access::Player, GetTower);
  server.Add("event/get_stage_detail_list", Access::Player, GetTowerStages);
  server.Add("event/recover_challnage_count", Access::Player, Recover);
  server.AddToStart("veteran", [](Owner owner) {
    owner.account.readHelps.push_back(Fill("Event_{0}", TowerEvent().unique_event_id));
  });
}

}  // namespace LocalServer
