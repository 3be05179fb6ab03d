/*
 * Shows what the two units of a party slot gained and runs their gauges. DataSetup hands the pairs
 * down and hides both areas, UpdateItem fills in the state before the battle, and UpdateBar then
 * animates it. The slot's level text lives in m_PartyUnitNode, so each area reports its levels
 * through a callback.
 */
#include "battleresult/BattleResultUnitNode.h"

namespace Tessmoor::Rix::BattleResult {

UnitExpArea::UnitExpArea() = default;

void UnitExpArea::SetData(UnitPair unit, int campaignExpBonus) {
  m_Unit = std::move(unit);
  m_CampaignExpBonus = campaignExpBonus;
  m_LevelUpImage->SetActive(false);
  // Stays inactive until UpdateItem finds a unit. IsBarComplete counts an inactive area as
  // complete, so an empty slot holds nobody up.
  SetActive(false);
}

static int RateOf(const Data::PlayerUnit& unit) { return unit.GetExpRate(unit.growthType, unit.exp); }

void UnitExpArea::UpdateItem() {
  if (!m_Unit.before || m_Unit.before->mUnitId <= 0) return;
  SetActive(true);
  m_GainExpText->SetText(Fill("+{0}", m_Unit.after->exp - m_Unit.before->exp));
  m_ExpBar->SetBeforeExpRate(RateOf(*m_Unit.before));
  m_ExpBar->SetAfterExpRate(RateOf(*m_Unit.after));
  m_ExpBar->UpdateItem();
  m_BonusExpText->SetEnabled(m_CampaignExpBonus > 0);
  if (m_BonusMask) m_BonusMask->SetEnabled(m_CampaignExpBonus > 0);
  m_BonusExpText->SetText(Fill("+{0}", m_CampaignExpBonus));
}

Task<> UnitExpArea::UpdateBar(std::function<void(int)> showLevel) {
  if (!m_Unit.before) co_return;
  int level = m_Unit.before->lv;
  m_ExpBar->SetLvUpNum(LevelUpNum());
  // From level 10 to 12 the first callback shows 11 and 12 as bars fill, and the second shows 12
  // again, so the text ends on the true level whatever was counted. Both capture by reference,
  // which holds because this coroutine keeps its locals until AddExp has returned.
  co_await m_ExpBar->AddExp([&] { showLevel(++level); }, [&] { showLevel(m_Unit.after->lv); });
  m_LevelUpImage->SetActive(LevelUpNum() > 0);
}

BattleResultUnitNode::BattleResultUnitNode() = default;

void BattleResultUnitNode::Init() { m_PartyUnitNode->Init(nullptr, nullptr, nullptr, nullptr); }

void BattleResultUnitNode::DataSetup(int no, const UnitPair& main, const UnitPair& sub, int campaignExpBonus) {
  m_MainExp->SetData(main, campaignExpBonus);
  m_SubExp->SetData(sub, campaignExpBonus);
  m_PartyUnitNode->SetNo(no);
  m_PartyUnitNode->SetNodeType(Common::UI::PartyUnitNode::NodeType::Default);
  m_PartyUnitNode->SetUseSubUnitButton(false);
  m_PartyUnitNode->DataSetup(main.before, sub.before);
}

Task<> BattleResultUnitNode::UpdateItem() {
  co_await m_PartyUnitNode->UpdateItem();
  if (const auto& main = m_MainExp->unit().before) m_PartyUnitNode->SetMainLvText(main->lv);
  m_MainExp->UpdateItem();
  m_SubExp->UpdateItem();
}

Task<> BattleResultUnitNode::UpdateBar() {
  // The sub unit's gauge starts only when the main one has ended.
  co_await m_MainExp->UpdateBar([this](int lv) { m_PartyUnitNode->SetMainLvText(lv); });
  co_await m_SubExp->UpdateBar([this](int lv) { m_PartyUnitNode->SetSubLvText(lv); });
}

void BattleResultUnitNode::SetForceComplete() {
  m_MainExp->SetForceComplete();
  m_SubExp->SetForceComplete();
}

}  // namespace Tessmoor::Rix::BattleResult
