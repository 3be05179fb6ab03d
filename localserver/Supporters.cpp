// Who can be taken along: the stage's own, the followed players and the clan's, and a few strangers to get to know.
#include "core/player/PlayerUnit.h"
#include "localserver/BattleUnits.h"
#include "localserver/Home.h"
#include "localserver/Master.h"
#include "localserver/Players.h"
#include "localserver/Server.h"
#include "localserver/Sortie.h"
#include "quest/sortie/SupportRecords.h"

namespace LocalServer {
namespace {

using Quest::Supporter;

// What a loan brings in `gainKizuna`: the stage's own give least, followed players and clan
// members most.
constexpr int32_t kNpcKizuna = 5, kStrangerKizuna = 10, kFriendKizuna = 20;
constexpr int kStrangers = 3;
constexpr int32_t kLastHero = 20;  // characters count in thousands

/// With its rows, but without the units that are made of them.
std::vector<Supporter> NpcsOf(const State& state, const StageRow& stage) {
  const BattleUnits builder(state);
  std::vector<Supporter> npcs;
  for (int32_t no : {1, 2}) {
    // Worked out from the stage alone, so `Borrow` gets the same offers that `GetNpcs` has shown.
    // For episode 3 and stage number 1, the first is (3 + 1 + 7) % 20 + 1 = 12, character 12000,
    // and the second is 19, character 19000.
    const int64_t chara = ((stage.m_quest_episode_id + stage.no + no * 7) % kLastHero + 1) * 1000;
    // The rarity is added as the last digit and rises by one with every two steps of difficulty,
    // up to the highest. Difficulty 3 gives 2 + 1, so character 12000 becomes unit 120003, at
    // level 4.
    const int64_t unit = chara * 10 + std::min(2 + stage.difficulty / 2, int(RixDef::Unit::kMaxRare));
    const int32_t level = 1 + stage.difficulty;
    npcs.push_back({.lv = level, .mCharaId = chara, .gainKizuna = kNpcKizuna, .isNpc = true, .no = no});
    npcs.back().tUnitMain = {.id = Fill("npc{0}", no), .m_unit_id = unit, .exp = builder.ExpOf(unit, level)};
  }
  return npcs;
}

/// None for a slot that lends nobody, and between players of whom one has blocked the other.
std::optional<Supporter> OfferOf(Owner owner, PlayerAccount& lender, const Data::TSupporter& slot) {
  // Either pointer may be null. A missing main unit ends the offer below, while a missing sub unit
  // only leaves `tUnitSub` empty.
  const Data::T_Unit *main = FindUnit(lender, slot.main_unit_id), *sub = FindUnit(lender, slot.sub_unit_id);
  const Bond bond = BondWith(owner, lender);
  if (!main || &lender == &owner.account || bond.block) return std::nullopt;
  // A block counts from either side, so the bond is also looked up with the lender as the owner.
  if (BondWith({owner.state, lender}, owner.account).block) return std::nullopt;
  // The lender's clan is looked up only when the player has one, so two players without a clan
  // don't pass for members of the same.
  const auto own = ClanOf(owner.state, owner.account), other = own ? ClanOf(owner.state, lender) : std::nullopt;
  const bool isClan = other && other->clan.id == own->clan.id;
  return Supporter{.tMemberId = lender.member.id,
                   .lv = lender.player.lv,
                   .name = lender.player.user_name,
                   .mCharaId = lender.player.m_chara_id,
                   .gainKizuna = bond.follow || isClan ? kFriendKizuna : kStrangerKizuna,
                   .isClan = isClan,
                   .isFollow = bond.follow,
                   .no = slot.no,
                   .tUnitMain = *main,
                   .tUnitSub = sub ? *sub : Data::T_Unit()};
}

// Adds the finished units last, so that they are made only for supporters that are really sent. An
// empty id marks a missing sub unit.
std::vector<Supporter> WithUnits(const State& state, std::vector<Supporter> supporters) {
  for (Supporter& supporter : supporters) {
    supporter.mainUnit = LentUnit(state, supporter.tUnitMain);
    if (!supporter.tUnitSub.id.empty()) supporter.subUnit = LentUnit(state, supporter.tUnitSub);
  }
  return supporters;
}

Answer GetNpcs(Call& call) {
  const StageRow& stage = NeedBattleStage(call.state, call.Need<Quest::NpcListRequest>().stage_id);
  return Answer::Of(Quest::NpcListResponse{WithUnits(call.state, NpcsOf(call.state, stage))});
}

/// The first slot of each that lends somebody. The strangers are those nearest to the player's level.
Answer GetPlayers(Call& call) {
  std::vector<Supporter> friends, strangers;
  for (PlayerAccount* lender : AllPlayers(call.state)) {
    for (const Data::TSupporter& slot : lender->supporters) {
      // Slots that give no offer are passed over. The first that does ends the search, so each
      // lender appears at most once.
      auto offer = OfferOf(call, *lender, slot);
      if (!offer) continue;
      (offer->isFollow || offer->isClan ? friends : strangers).push_back(std::move(*offer));
      break;
    }
  }
  // Sorts by distance in level, and equal distances keep the order of `AllPlayers`. For a player
  // of level 30, strangers of 25, 33, 60 and 31 become 31, 33, 25 and 60, and the last is cut off.
  // Friends and clan members come before them and aren't limited in number.
  std::ranges::stable_sort(strangers, {},
                           [&](const Supporter& it) { return std::abs(it.lv - call.account->player.lv); });
  std::ranges::copy(strangers | std::views::take(kStrangers), std::back_inserter(friends));
  return Answer::Of(Quest::SupporterListResponse{WithUnits(call.state, std::move(friends))});
}

}  // namespace

// Builds the offers again and compares them with the request, so a loan is made from the server's
// own units and never from values the client sent. Going without a supporter is fine and gives
// none.
std::optional<Loan> Borrow(Owner owner, const StageRow& stage, const Battle::RequestGetBattleInitData& asked) {
  const auto& chosen = asked.select_supporter;
  if (!chosen || chosen->main_unit_id.empty()) return std::nullopt;
  const bool isSlot = chosen->party_no >= 1 && chosen->party_no <= RixDef::Party::kSetUnitMaxCount;
  // A place outside the party is a bad request, and so is any supporter in a quest of the infinite
  // kind.
  if (!isSlot || stage.quest_kind == RixDef::Quest::kKindInfinite) throw Answer::Http(400);
  // Null for the stage's own supporters. When a member isn't found, no offers come together and
  // the refusal at the end follows.
  PlayerAccount* lender = chosen->is_npc ? nullptr : FindMember(owner.state, chosen->t_member_id);
  std::vector<Supporter> offers;
  if (chosen->is_npc) offers = NpcsOf(owner.state, stage);
  // All slots are tried here, not just the first that lends, because the two unit ids below decide
  // which one is meant.
  for (size_t i = 0; lender && i < lender->supporters.size(); ++i) {
    if (auto offer = OfferOf(owner, *lender, lender->supporters[i])) offers.push_back(std::move(*offer));
  }
  for (const Supporter& offer : offers) {
    // Both ids have to match, so a pair that the lender has changed since the list was sent is
    // refused.
    if (offer.tUnitMain.id != chosen->main_unit_id || offer.tUnitSub.id != chosen->sub_unit_id) continue;
    Loan loan{chosen->party_no, offer.tMemberId, offer.gainKizuna, offer.tUnitMain, offer.tUnitSub};
    // Only a player has arms to bring along and gets the company counted; the stage's own
    // supporters skip both.
    if (lender) {
      loan.arms = lender->arms;
      CountCompany(*lender, offer.gainKizuna);
    }
    return loan;
  }
  throw Answer::Refuse("このサポートユニットは使用できません");
}

void AddSupporters(Server& server) {
  server.Add("quest/get_npc_list", Access::Player, GetNpcs);
  server.Add("quest/get_follow_list", Access::Player, GetPlayers);
}

}  // namespace LocalServer
