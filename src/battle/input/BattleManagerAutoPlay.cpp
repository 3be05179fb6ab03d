// How the player has a say: automatic play, the battle's speed, taps.
#include "app/TouchManager.h"
#include "battle/model/BattleFieldManager.h"
#include "battle/model/BattleManager.h"
#include "battle/model/BattleUnitManager.h"
#include "battle/ui/BattleButtonManager.h"
#include "battle/ui/BattleUIManager.h"
#include "battle/ui/BattleUIStateManager.h"
#include "storage/SaveDataManager.h"
#include "ui/UIExclusion.h"

namespace Tessmoor::Rix::Battle {

using AutoPlayKind = RixDef::Battle::AutoPlayKind;

// The enum's number is the index into the row, so its order has to stay that of the columns. A
// press at OnMargin (column 2) gives Off while the player chooses, but stays OnMargin while a unit
// moves.
AutoPlayKind BattleManager::checkClickedBtnAutoPlayKind() const {
  using State = BattleUIStateManager::State;
  using K = AutoPlayKind;
  // What follows None, On, OnMargin, OnReserve, Off and OffReserve.
  using Next = std::array<K, 6>;
  // Turning it on here leads to OnMargin, not On, so reflectAutoPlayLocal still leaves the units
  // to the player.
  static constexpr Next kPlayerChooses = {K::None, K::Off, K::Off, K::Off, K::OnMargin, K::On};
  static constexpr Next kUnitMoves = {K::None, K::Off, K::OnMargin, K::OnReserve, K::Off, K::OffReserve};
  // A press during an action is put off: On becomes OffReserve and Off becomes OnReserve, until
  // ReflectReserveAutoPlay settles it. A second press takes it back, from OffReserve to On or from
  // OnReserve to Off.
  static constexpr Next kActionPlays = {K::None, K::OffReserve, K::Off, K::Off, K::OnReserve, K::On};
  static constexpr Next kElse = {K::None, K::Off, K::Off, K::Off, K::On, K::On};
  const auto next = [](State state) -> const Next& {
    switch (state) {
      case State::CommandSelect:
      case State::TargetSelect:
        return kPlayerChooses;
      case State::UnitMoving:
      case State::UnitMovingNpc:
        return kUnitMoves;
      case State::Battle:
      case State::Wait:
      case State::DefeatPlayer:
      case State::DefeatTreasure:
      case State::BattleEnd:
        return kActionPlays;
      default:
        return kElse;
    }
  };
  return next(BattleUIStateManager::Instance()->nowState())[size_t(m_AutoPlayKind)];
}

void BattleManager::ReflectClickedBtnAutoPlay() { ForceReflectAutoPlay(checkClickedBtnAutoPlayKind()); }

void BattleManager::ReflectReserveAutoPlay() {
  // The other kinds pass unchanged, OnMargin among them, but are still applied again to the
  // display, the units and the buttons.
  if (m_AutoPlayKind == AutoPlayKind::OnReserve) m_AutoPlayKind = AutoPlayKind::On;
  if (m_AutoPlayKind == AutoPlayKind::OffReserve) m_AutoPlayKind = AutoPlayKind::Off;
  reflectAutoPlayLocal();
}

void BattleManager::ForceReflectAutoPlay(AutoPlayKind kind) {
  m_AutoPlayKind = kind;
  reflectAutoPlayLocal();
}

void BattleManager::reflectAutoPlayLocal() {
  const AutoPlayKind kind = m_AutoPlayKind;
  BattleUIManager::Instance()->CommonUI().SetDispAutoBtn(kind);
  // None leaves the stored choice as it was.
  if (kind != AutoPlayKind::None) {
    // The next battle begins as the player has last wanted it.
    const bool isOn = kind == AutoPlayKind::On || kind == AutoPlayKind::OffReserve;
    const auto wanted = int32_t(isOn ? AutoPlayKind::On : AutoPlayKind::Off);
    SaveDataManager& store = *SaveDataManager::Instance();
    // This comes in every turn, and writing costs far more than reading.
    if (store.BinaryLoad<std::optional<int32_t>>(SaveKeys::KEY_BINARY_BATTLE_AUTO) != wanted) {
      store.BinarySave(SaveKeys::KEY_BINARY_BATTLE_AUTO, wanted);
    }
  }
  // On alone hands the units to the computer. With OffReserve they return to the player at once,
  // though the kind itself changes later.
  SetPlayerControlType(kind == AutoPlayKind::On ? ControlType::Npc : ControlType::Human);
  BattleButtonManager& buttons = *BattleButtonManager::Instance();
  switch (kind) {
    case AutoPlayKind::On:
      buttons.AutoPlayOnEnable();
      break;
    case AutoPlayKind::OnMargin:
      buttons.AutoPlayOnMarginEnable();
      break;
    default:
      buttons.EnableBtnAll();
      break;
  }
}

void BattleManager::SetPlayerControlType(ControlType controlType) {
  for (BattleUnit* unit : BattleUnitManager::Instance()->GetPlayerUnits()) unit->SetControlType(controlType);
}

// The factor is kept in m_AllBattleSpeed, so that DefaultBattleSpeed can drop to normal time for a
// while and RestoreBattleSpeed finds it again.
void BattleManager::ChangeAllBattleSpeed(float factor) {
  m_AllBattleSpeed = factor;
  RestoreBattleSpeed();
}
void BattleManager::DefaultBattleSpeed() { World::Get().SetTimeScale(1); }
void BattleManager::RestoreBattleSpeed() { World::Get().SetTimeScale(m_AllBattleSpeed); }

void BattleManager::ResetTapPos() { tapPos = longTapPos = BattleFieldManager::kFiledOutPos; }

// Without an exclusion its name isn't asked for. With one, a slide counts just when the name
// contains "chip".
bool BattleManager::IsSlide() const {
  const bool isOnField =
      !UIExclusion::IsExclusion() || UIExclusion::GetExclusionName().find("chip") != std::string::npos;
  return isOnField && TouchManager::Instance()->IsSlide();
}

// A tutorial wins over the argument: during one, false is passed on even for true.
void BattleManager::SetIsEnableDrag(bool enable) { TouchManager::Instance()->SetIsEnableDrag(enable && !IsTutorial()); }

}  // namespace Tessmoor::Rix::Battle
