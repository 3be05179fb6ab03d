// BattleDirectManager: damage and heals as numbers, in shares while a direction plays and as totals after it.
#include "battle/direction/BattleDirectManager.h"
#include "battle/direction/DisplayDamage.h"
#include "battle/model/BattleException.h"
#include "battle/model/BattleManager.h"
#include "battle/presentation/BattleCameraManager.h"
#include "engine/figure/Figure.h"

namespace Tessmoor::Rix::Battle::Direction {
namespace {

using RixDef::Battle::NumEffect;

/// Damage hides a heal. Of no kind when there is neither.
NumEffectInfo TotalOf(const BattleDirectManager::DirectionUnitData& unit, std::string_view clash) {
  // Both totals at once are reported with the id of the selected skill, or 0 when none is
  // selected. Damage is tested first below, so it also wins should the report return.
  if (unit.m_TotalDamage > 0 && unit.m_TotalHeal > 0) {
    const auto* skill = BattleManager::Instance()->selectedCommandSkill();
    BattleException::Throw(clash, skill ? skill->id : 0);
  }
  if (unit.m_TotalDamage > 0)
    return {unit.m_IsCriticalDamage ? NumEffect::DamageCritical : NumEffect::Damage, unit.m_TotalDamage};
  if (unit.m_TotalHeal > 0)
    return {unit.m_IsCriticalHeal ? NumEffect::HealCritical : NumEffect::Heal, unit.m_TotalHeal};
  return {};
}

}  // namespace

// Fills the pool that ShowNum draws from. Without the node nothing is added, and ShowNum returns
// an empty handle while the pool is empty.
void BattleDirectManager::FindDisplayDamages() {
  if (const Node* top = Node::FindInWorld("DisplayDamage", &GetNode())) {
    for (DisplayDamage* display : top->GetAllBelow<DisplayDamage>()) DisplayDamageList.emplace_back(display);
  }
}

TaskHandle BattleDirectManager::ShowNum(const Figure* sa, NumEffectInfo number, bool isTotal, float time) {
  if (!sa || number.effectKind == NumEffect::None || DisplayDamageList.empty()) return {};
  DisplayDamage& display = *DisplayDamageList[DisplayDamageIdx];
  // The displays take turns: with three of them the index runs 0, 1, 2, 0. When more numbers are
  // wanted than there are displays, the one started longest ago is taken over, even while it still
  // shows.
  DisplayDamageIdx = (DisplayDamageIdx + 1) % DisplayDamageList.size();
  display.SetCamera(BattleCameraManager::Instance()->GetCamera(CameraParam::Type::Main));
  // The figure's position is read once, here, so the number stays over that place if the figure
  // moves on.
  return Start(display.ShowNumEffect(sa->GetNode().WorldPosition(), number.effectKind, number.value, time, isTotal));
}

void BattleDirectManager::displayTotalDamageOrHeal() {
  const auto show = [this](const std::vector<DirectionUnitData>& units, std::string_view clash) {
    for (const DirectionUnitData& unit : units) ShowNum(unit.m_Sa.Get(), TotalOf(unit, clash), true);
  };
  show(ActiveList, "ActiveList[0].m_TotalDamage > 0 && ActiveList[0].m_TotalHeal > 0 (selected skill id = {0})");
  show(TargetList, "TargetList[i].m_TotalDamage > 0 && TargetList [i].m_TotalHeal > 0 (selected skill id = {0})");
}

// Deals a unit's amount out over several actions by weight. With 100 damage and the weights 1, 1
// and 2, the first shows 1/4 of 100 = 25, the second 1/3 of the remaining 75 = 25, and the last
// the remaining 50.
Task<> BattleDirectManager::DisplayInstantDamage(DirectionJson parameter) {
  if (!IsDirection) co_return;
  const int32_t target = parameter["Target"].Int();
  const std::string typeName = parameter["Type"].String();
  if ((target != 0 && target != 1) || (typeName != "Damage" && typeName != "Heal")) co_return;
  const NumEffect type = typeName == "Damage" ? NumEffect::Damage : NumEffect::Heal;
  const int32_t weight = parameter["Weight"].Int();
  const float time = parameter["Time"].Real();

  // These are references, so the subtractions at the end carry over to the next action of the same
  // target and type.
  int32_t& countLeft = DisplayInstantDamageCountLeftDic[target][type];
  int32_t& weightLeft = DisplayInstantDamageTotalWeightDic[target][type];
  for (DirectionUnitData* unit : Select(target == 1 ? Who::OwnAndBuddy : Who::Targets)) {
    int32_t& amountLeft = type == NumEffect::Damage ? unit->m_Damage : unit->m_Heal;
    // A unit with nothing left gets no number, but the action still counts as done for its group
    // below.
    if (amountLeft < 1) continue;
    const int32_t share = DisplayDamage::ShareOf(amountLeft, weight, countLeft, weightLeft);
    amountLeft -= share;
    m_DirectActionList.push_back(ShowNum(unit->m_Sa.Get(), {type, share}, false, time));
  }
  // Lowered only after the loop, because every unit has to be divided by the same count and
  // weight, which still include this action.
  weightLeft -= weight;
  --countLeft;
}

}  // namespace Tessmoor::Rix::Battle::Direction
