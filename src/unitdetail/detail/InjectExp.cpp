// Levels from free experience. The unit grows while the button is down; the server hears of it when it comes up.

#include "core/player/DataManager.h"
#include "core/player/PlayerUnit.h"
#include "core/player/UserItemManager.h"
#include "header/CommonHeaderManager.h"
#include "media/SoundManager.h"
#include "net/Url.h"
#include "unitdetail/UnitGrowthRecords.h"
#include "unitdetail/detail/UnitDetailCharaViewer.h"
#include "unitdetail/detail/UnitDetailManager.h"
#include "unitdetail/detail/UnitDetailObject.h"
#include "unitdetail/info/UnitDetailInfoObject.h"

namespace Tessmoor::Rix::UnitDetail {

using State = UnitDetailManager::State;

/// A 32nd of the level for the first of a press, then a 24th, a 16th and an 8th: a long press speeds up.
static int32_t TickOf(const Data::PlayerUnit& unit, int32_t lvUpCount) {
  // A need of 1000 gives ticks of 31, 41, 62 and then 125; from the third level-up of a press the
  // divisor stays at 8.
  const int32_t divisionNum = std::max(32 - 8 * lvUpCount, 8);
  // At least 1, or a need below the divisor would leave the loop pouring nothing.
  return std::max(unit.GetNeedNextExp(unit.growthType, unit.lv) / divisionNum, 1);
}

Task<> UnitDetailManager::StartInjectExp() {
  if (!Advance(State::DisplayDetail, State::StartInjectExp)) co_return m_UnitDetailObject->ResetLvUpBtnScale();
  CommonHeaderManager::Instance()->SetInteractableBtn(false);
  m_IsInjection = true;
  const Guard end([this] { m_IsInjection = false; });
  co_await m_UnitDetailObject->StartInjectExp();
}

Task<> UnitDetailManager::EndInjectExp() {
  // A press that stopped by itself, at the top level or with no experience left, still holds one
  // of these two states, so its release is settled here too.
  if (m_State != State::StartInjectExp && m_State != State::InjectionExp) co_return;
  // Leaving InjectionExp is what stops the loop, at its next check. The wait then lets the last
  // tick finish, so that m_InjectionExp is final before it is sent.
  m_State = State::StopInjectionExp;
  co_await While([this] { return m_IsInjection; });
  co_await m_UnitDetailObject->EndInjectExp();
  CommonHeaderManager::Instance()->SetInteractableBtn(true);
  m_State = State::DisplayDetail;
}

Task<> UnitDetailObject::StartInjectExp() {
  UnitDetailManager& screen = *UnitDetailManager::Instance();
  UserItemManager& items = *UserItemManager::Instance();
  const auto unit = ShownUnit();
  int32_t restFreeExp = items.GetItemNum(RixDef::Item::kFreeExpID), lvUpCount = 0;
  const auto canGrow = [&] { return unit->lv < unit->GetMaxLv() && restFreeExp > 0; };
  // Cleared before the early return, or the release of a press that can't grow would send the last
  // press's sum again.
  m_InjectionExp = 0;
  m_IsLvUp = false;
  if (!canGrow()) co_return;

  m_UnitDetailCharaViewer->StartInjectExp();
  co_await Seconds(0.4);
  // If the button came up during the 0.4 seconds, Advance fails here, the loop isn't entered and
  // nothing is spent.
  screen.Advance(State::StartInjectExp, State::InjectionExp);
  while (screen.state() == State::InjectionExp && canGrow()) {
    const int32_t nowExp = unit->GetNextExp(unit->growthType, unit->exp);
    // No tick goes past the next level. With a tick of 31, 500 left and 12 missing, 12 are poured,
    // the level is reached and the next tick uses a smaller divisor.
    const int32_t injectionExp = std::min({TickOf(*unit, lvUpCount), restFreeExp, nowExp});
    const bool isLvUp = injectionExp == nowExp;
    restFreeExp -= injectionExp;
    unit->exp += injectionExp;
    m_InjectionExp += injectionExp;
    if (isLvUp) {
      unit->CalculateLv();
      ++lvUpCount;
      m_IsLvUp = true;
    }
    m_UnitDetailInfoObject->InjectionExp(m_SelectedTUnitId, isLvUp);
    items.ConsumptionItem(RixDef::Item::kFreeExpID, injectionExp);
    const float pause = isLvUp ? 0.11f : 0.05f;
    CommonHeaderManager::Instance()->ChangeHavePointAnimation(pause);
    co_await Seconds(pause);
  }
}

Task<> UnitDetailObject::EndInjectExp() {
  m_UnitDetailCharaViewer->EndInjectExp();
  if (m_InjectionExp <= 0) co_return;
  UnitDetailManager::Instance()->ChangeState(State::InjectedExp);
  m_UnitDetailCharaViewer->PlayInjectedExpEffect();
  if (m_IsLvUp) {
    Start(SoundManager::Instance()->PlayVoice(ShownUnit()->mCharaId, RixDef::Voice::VoiceList::LevelUp1, false));
  }
  co_await InjectionExpExec();
}

Task<> UnitDetailObject::InjectionExpExec() {
  if (!UnitDetailManager::Instance()->Advance(State::InjectedExp, State::InjectedExpIdling)) co_return;
  const auto unit = ShownUnit();
  if (!co_await Send(Data::Url::Unit::GrowUrl, InjectionExpRequest{m_SelectedTUnitId, m_InjectionExp})) {
    // The ticks have already changed the unit and the item count, so a failure undoes both. The
    // shared pointer keeps the unit alive for this.
    unit->exp -= m_InjectionExp;
    // Some errors end the session, and the player's data with it.
    if (!DataManager::Instance()->ContainsKeyPlayerUnit(m_SelectedTUnitId)) co_return;
    unit->CalculateLv();
    UserItemManager::Instance()->IncreaseFreeExp(m_InjectionExp);
    CommonHeaderManager::Instance()->ChangeHavePointAnimation(0.08f);
  }
  // The record catches up only here, with the new sum after a success and the old one after a
  // failure.
  unit->tUnit->exp = unit->exp;
  m_UnitDetailInfoObject->SetCharaData(m_SelectedTUnitId);
}

}  // namespace Tessmoor::Rix::UnitDetail
