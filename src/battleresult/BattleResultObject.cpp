/*
 * Builds the main result panel and runs its experience bars. `Setup` creates the unit nodes and
 * picks the MVP, then `UpdateItem` writes the player's figures, fills the nodes and hides the
 * units until `ShowUnits`. After that the state machine calls `UpdateBar` and later
 * `UnitUpdateBar` in loops until the bars report that they are complete. The MVP's character id is
 * kept in `BattleResultDataManager`, where the state machine reads it too.
 */
#include "battleresult/BattleResultObject.h"

#include "assets/ResourceManager.h"
#include "ui/NodeExtensions.h"

namespace Tessmoor::Rix::BattleResult {

BattleResultObject::BattleResultObject() = default;

void BattleResultObject::Init() {
  ResultPanel::Init();
  m_MvpEffect = &AddEffect("rslt_mvp", "MvpEffect", *mvpUnit);
}

void BattleResultObject::Setup() {
  ResultPanel::Setup();
  BattleResultDataManager& data = *BattleResultDataManager::Instance();
  const ResultData& result = *data.resultData();
  const Data::TParty& party = result.t_party;
  for (size_t i = 0; i < party.main_units.size(); ++i) {
    const int no = int(i) + 1;
    // Party numbers start at 1. The supporter gets no node and can't become the MVP, so an index
    // into `m_NodeList` isn't a party position: with supporter number 2, node 1 belongs to party
    // number 3.
    if (result.supporter_flg && result.supporter_no == no) continue;
    const Data::PartyUnit& main = party.main_units[i];
    AddNode(no, main.id, i < party.sub_units.size() ? party.sub_units[i].id : "", result.campaign_bonus.unit_exp);
    if (const auto unit = data.GetUnit(main.id).after; unit && main.no == result.mvp_no) {
      data.MvpMCharaId = unit->mCharaId;
      // The picture loads on its own, and `Setup` doesn't wait for it.
      Start(ResourceManager::Instance()->SetPicture(&*charaImage, PictureKind::CharaIllustHome, unit->mCharaId));
    }
  }
}

void BattleResultObject::AddNode(int no, const std::string& mainUnitId, const std::string& subUnitId,
                                 int campaignExpBonus) {
  const BattleResultDataManager& data = *BattleResultDataManager::Instance();
  BattleResultUnitNode& node = AddCopy(*m_TemplateNode, *m_PartyNode);
  node.Init();
  node.DataSetup(no, data.GetUnit(mainUnitId), data.GetUnit(subUnitId), campaignExpBonus);
  m_NodeList.emplace_back(&node);
}

// Rounds down: 250 of 600 gives 25000 / 600 = 41. Multiplying first keeps the fraction from being
// lost, and a full value of 0 gives 0 instead of a division by zero.
static int Percent(int64_t exp, int64_t full) { return full == 0 ? 0 : int(exp * 100 / full); }

Task<> BattleResultObject::UpdateItem() {
  const ResultData& result = *BattleResultDataManager::Instance()->resultData();
  const Player& player = result.player;
  playerGainExp->SetText(Fill("EXP+{0}", result.loot.exp));
  // The old level stays on show until the level up dialog has closed.
  SetPlayerLv(player.before_lv);
  // What is still missing after the battle: 600 needed and 250 reached shows 350.
  playerNextExp->SetText(std::to_string(player.after_bar_next_exp - player.after_bar_exp));
  levelUpNum = player.after_lv - player.before_lv;
  expGaugeObject->SetBeforeExpRate(Percent(player.before_bar_exp, player.before_bar_next_exp));
  expGaugeObject->SetAfterExpRate(Percent(player.after_bar_exp, player.after_bar_next_exp));
  expGaugeObject->UpdateItem();
  co_await RunOnAllNodes(&BattleResultUnitNode::UpdateItem);
  // Comes after the nodes are filled, since they lie below the node that is switched off here.
  SetUnitsActive(false);
}

void BattleResultObject::Show() {
  m_Canvas->SetEnabled(true);
  m_MvpEffect->SetActive(true);
}

void BattleResultObject::SetUnitsActive(bool isActive) {
  // Without an MVP the id is 0 and that part stays hidden.
  mvpUnit->SetActive(isActive && BattleResultDataManager::Instance()->MvpMCharaId != 0);
  unitStatus->SetActive(isActive);
}

// Starts the task on all nodes before waiting for the first, so the whole takes as long as the
// slowest. With no nodes it ends at once.
Task<> BattleResultObject::RunOnAllNodes(Task<> (BattleResultUnitNode::*task)()) {
  std::vector<TaskHandle> running;
  for (const auto& node : m_NodeList) running.push_back(Start(((*node).*task)()));
  for (const TaskHandle& handle : running) co_await Ended(handle);
}

Task<> BattleResultObject::UpdateBar() {
  expGaugeObject->SetLvUpNum(levelUpNum);
  return expGaugeObject->AddExp(nullptr, nullptr);
}

Task<> BattleResultObject::UnitUpdateBar() {
  co_await RunOnAllNodes(&BattleResultUnitNode::UpdateBar);
  // Gives up at least one frame per call, so the caller's loop can't spin within a single frame.
  co_await NextFrame();
}

bool BattleResultObject::IsFinishedUnitExpBar() const {
  // True for an empty list, so a party without nodes doesn't hold up the flow.
  return std::ranges::all_of(m_NodeList, [](const auto& node) { return node->IsBarComplete(); });
}

void BattleResultObject::FinishUnitExpBar() {
  for (const auto& node : m_NodeList) node->SetForceComplete();
}

BattleResultUnitNode* BattleResultObject::GetUnitNode(int idx) const {
  return idx >= 0 && idx < GetUnitNodeNum() ? m_NodeList[size_t(idx)].Get() : nullptr;
}

}  // namespace Tessmoor::Rix::BattleResult
