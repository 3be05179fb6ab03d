/*
 * Fills a panel about one unit from the unit itself: face, secret gauge, band and two skill
 * buttons. Init names the icon's button and connects the return button to BattleUIManager;
 * ReflectUnit can then be called again for each unit to be shown.
 */
#include "battle/ui/TacticsUnitInfo.h"

#include "battle/model/BattleUnit.h"
#include "battle/ui/BattleUIManager.h"
#include "battle/ui/CommandBtn.h"
#include "battle/ui/OrderIconUI.h"
#include "battle/ui/UnitInfoBand.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix::Battle {

TacticsUnitInfo::TacticsUnitInfo() = default;

void TacticsUnitInfo::Init() {
  m_OrderIcon->SetBtnTriggerName("TacticsUnitInfoOrderIcon");
  m_UnitInfoBand->Init();
  m_ReturnBtn->SetButtonOnClick([] { BattleUIManager::Instance()->OnTacticsSituationReturnBtn(); });
}

void TacticsUnitInfo::ReflectUnit(const BattleUnit& unit, int32_t diffRecast) {
  m_OrderIcon->ReflectIcon(unit.unitType, unit.mCharaId);
  m_OrderIcon->ReflectSecretGauge(unit);
  m_UnitInfoBand->ReflectUnitInfo(unit, 0);
  // Works on both buttons alike. Without a skill in the slot the button turns transparent and
  // ReflectSkill is skipped.
  const auto reflect = [&](CommandBtn& button, CommandBtn::Kind kind) {
    const Data::ActiveSkill* skill = unit.GetSkillData(SkillParam::Owner::Main, kind).Active();
    button.SetAlfa(skill ? 1 : 0);  // else it would tell of the unit before
    if (skill) button.ReflectSkill(kind, *skill, true);
    // The buttons only inform here, so they are off even when the skill is ready.
    button.SetButtonEnable(false);
    // With 3 turns left and a `diffRecast` of 1, the button is given 2.
    button.SetRecastRemain(kind, unit.GetSkillRecastRemain(kind) - diffRecast);
  };
  reflect(*m_Command1Btn, CommandBtn::Kind::ActiveSpecial1);
  reflect(*m_Command2Btn, CommandBtn::Kind::ActiveSpecial2);
}

}  // namespace Tessmoor::Rix::Battle
