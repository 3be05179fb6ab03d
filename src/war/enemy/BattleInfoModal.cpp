/*
 * Fills the dialog that sets two parties against each other, and turns a press of its button into
 * a battle request. Setup keeps a pointer to the shared answer and an index into its enemy list,
 * and startBattle reads both again to name the target. Players and the computer's parties end in
 * the same filling routine, since a player's units are first turned into plain character ids. Init
 * must run before Setup, because it gathers the icons and makes the dialog.
 */
#include "war/enemy/BattleInfoModal.h"

#include "app/SceneMoves.h"
#include "base/CoroutineSequence.h"
#include "battle/model/BattleRequest.h"
#include "clan/ClanScreens.h"
#include "core/master/MasterDataManager.h"
#include "quest/sortie/QuestReadyObject.h"

namespace Tessmoor::Rix::War {

using Common::UI::ButtonType;
using Common::UI::UnitListNode;

WarPartyCharaIcon::WarPartyCharaIcon() = default;

void WarPartyCharaIcon::Init() {
  m_UnitListNode->Init();
  m_UnitMiniIcon->Init();
}

Task<> WarPartyCharaIcon::Setup(int64_t mainCharaId, int64_t subCharaId) {
  m_UnitListNode->SetMCharaId(mainCharaId).Display(mainCharaId > 0 ? UnitListNode::UnitIcon : UnitListNode::None);
  // Hidden first, so that a row filled before doesn't keep its old buddy when the new id is 0.
  m_UnitMiniIcon->NonDisplayUnitMiniIcon();
  if (subCharaId > 0) co_await m_UnitMiniIcon->DisplayUnitMiniIcon(subCharaId);
}

WarPartyList::WarPartyList() = default;

void WarPartyList::Init() {
  for (WarPartyCharaIcon* icon : GetNode().GetAllBelow<WarPartyCharaIcon>(true)) {
    m_WarPartyCharaIconList.emplace_back(icon)->Init();
  }
}

// Gives one character id per slot, in the order of the slots. A slot with an empty id, a unit
// missing from `units` or a unit without a master record gives 0, so three slots of which the
// second is empty become {id, 0, id}.
static std::vector<int64_t> CharasOf(const std::vector<Data::PartyUnit>& slots,
                                     const std::vector<Data::T_Unit>& units) {
  std::vector<int64_t> charas;
  for (const Data::PartyUnit& slot : slots) {
    const auto unit = std::ranges::find(units, slot.id, &Data::T_Unit::id);
    const auto master =
        slot.id.empty() || unit == units.end() ? nullptr : MasterDataManager::Instance()->GetMUnit(unit->m_unit_id);
    charas.push_back(master ? master->mCharaId : 0);
  }
  return charas;
}

// No coroutine itself: it reads `party` in full before it returns, so the reference needn't last
// until the task ends.
Task<> WarPartyList::Setup(const QuestWarPartyListItem& party) {
  return Setup(QuestWarCpuPartyListItem{.user_name = party.user_name,
                                        .lv = party.lv,
                                        .power = party.power,
                                        .main_m_chara_id_arr = CharasOf(party.t_party.main_units, party.t_unit_arr),
                                        .sub_m_chara_id_arr = CharasOf(party.t_party.sub_units, party.t_unit_arr)});
}

Task<> WarPartyList::Setup(QuestWarCpuPartyListItem party) {
  // Both lists get exactly one entry per icon, so the loop can index them freely. With 5 icons, 3
  // ids gain two zeros, and 7 ids lose the last two.
  party.main_m_chara_id_arr.resize(m_WarPartyCharaIconList.size());
  party.sub_m_chara_id_arr.resize(m_WarPartyCharaIconList.size());
  const auto slots = Common::CoroutineSequence::Create(this);
  for (size_t i = 0; i < m_WarPartyCharaIconList.size(); ++i) {
    slots->Insert(0, m_WarPartyCharaIconList[i]->Setup(party.main_m_chara_id_arr[i], party.sub_m_chara_id_arr[i]));
  }
  co_await slots->Play();
  m_Lv->SetText(std::to_string(party.lv));
  m_Power->SetText(std::to_string(party.power));
  m_Name->SetText(party.user_name);
}

BattleInfoModal::BattleInfoModal() = default;

void BattleInfoModal::Init() {
  m_ModalObject = &Clan::MakeDialog(NodeName(), "バトル情報", UI::ModalObject::SizeType::Large).SetContents(GetNode());
  m_SelfPartyList->Init();
  m_EnemyPartyList->Init();
  m_BattleButton->Setup(ButtonType::btns_selector_blue_m, "戦う");
  m_BattleButton->button()->SetButtonOnClick([this] { startBattle(); });
  m_PartyEditButton->Setup(ButtonType::btns_common_dp_ms, "編成");
  // Pushed, not replaced: this screen stays beneath, and its OnReturn refills the own party
  // afterwards.
  m_PartyEditButton->button()->SetButtonOnClick([] { PushScene("WarParty"); });
}

Task<> BattleInfoModal::Setup(const EnemyListResponse& data, size_t target_enemy_idx) {
  m_Data = &data;
  m_TargetEnemyIdx = target_enemy_idx;
  const auto panels = Common::CoroutineSequence::Create(this)->Insert(0, UpdateSelfParty(data.selfPartyData));
  // The index is tried as a player and as a computer's party, and the lookup that finds a record
  // fills the enemy's side.
  if (const auto* player = data.questWarEnemyList.PlayerAt(target_enemy_idx))
    panels->Insert(0, m_EnemyPartyList->Setup(*player));
  if (const auto* cpu = data.questWarEnemyList.CpuAt(target_enemy_idx))
    panels->Insert(0, m_EnemyPartyList->Setup(*cpu));
  co_await panels->Play();
}

// Taken by value, so the check after the wait still has its own copy, even if the shared record
// changes meanwhile.
Task<> BattleInfoModal::UpdateSelfParty(QuestWarPartyListItem selfPartyData) {
  co_await m_SelfPartyList->Setup(selfPartyData);
  // Buddies alone don't make a party: at least one main unit is needed.
  m_BattleButton->SetInteractable(selfPartyData.t_party.GetMainUnitCount() > 0);
}

void BattleInfoModal::startBattle() {
  auto request = Battle::RequestGetBattleInitData::Make();
  request.stage_id = m_Data->stageId;
  request.main_party_no = 1;
  request.pvp_target_m_clan_region_id = m_Data->targetRegion.region_id;
  const QuestWarEnemyList& enemies = m_Data->questWarEnemyList;
  if (const auto* player = enemies.PlayerAt(m_TargetEnemyIdx)) request.pvp_target_t_member_id = player->t_member_id;
  if (const auto* cpu = enemies.CpuAt(m_TargetEnemyIdx))
    request.pvp_target_m_clan_cpu_user_id = cpu->m_clan_cpu_user_id;
  Quest::QuestReadyObject::PrepareBattle(request);
  ReplaceScene("Battle");
}

}  // namespace Tessmoor::Rix::War
