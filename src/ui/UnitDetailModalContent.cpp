/*
 * Fills the inside of the unit dialog, either for a combatant or for a player's unit. `Init` wires
 * the buttons and remembers the layout; after that each `Show` resets the view, picks the branch
 * by the unit's real type and ends both branches in `ReflectCommon`. The character picture loads
 * as a task of its own, counted in `m_CharaLoadCnt`, and `Show` waits until that count is back at
 * 0. The skill list stays transparent until `ShowSkillDisp` is called from outside.
 */
#include "ui/UnitDetailModalContent.h"

#include "app/TransitionSceneManager.h"
#include "assets/ResourceManager.h"
#include "battle/events/EventBase.h"
#include "battle/model/BattleUnit.h"
#include "core/player/DataManager.h"
#include "engine/ui/UiTweens.h"
#include "ui/ArmsBox.h"
#include "ui/ChildSwitch.h"
#include "ui/ResistWindow.h"
#include "ui/SkillDisp.h"
#include "ui/UnitDetailHeader.h"
#include "ui/UnitListNode.h"
#include "ui/UnitStatusTable.h"

namespace Tessmoor::Rix::Common::UI {

using Battle::BattleUnit;
using Data::PlayerUnit;

UnitDetailModalContent::UnitDetailModalContent() = default;

void UnitDetailModalContent::Init() {
  using Icons = UnitStatusIconDisp;
  m_UnitStatusIconBalloon->Init();
  m_UnitStatusIconList->Init(true, Battle::UnitStatusIconList::Layout::Left, Battle::UnitStatusIconList::Disp::All,
                             Icons::kCol, Icons::kRow, Icons::kSpace, Icons::kSize, Icons::kTurnDefaultSize,
                             Icons::kTurnInfinitySize);
  m_UnitStatusIconList->SetVisible(false);
  m_UnitStatusIconList->SetOnClickedIcon([this](int page, int col, int row, Vec3 at, const Battle::EventBase& event) {
    OnClickedStatusIcon(page, col, row, at, event);
  });
  m_ResistWindow->Hide(false);
  m_ResistBtn->button()->SetButtonOnClick([this] { Start(DispResistWindow()); });
  m_ResistBtn->SetText(kResitBtnOffText);
  m_HpBar->Init(Battle::HpBarDisp::ImgType::UnitDetail, true, false);
  m_HpBar->SetSize(kHpBarSize);
  m_UnitPowerUpBtn->button()->SetButtonOnClick([this] {
    // The action is looked up at each click, so it can be set after `Init`, and without one the
    // click does nothing.
    if (onUnitPowerUpBtn) onUnitPowerUpBtn();
  });
  m_SkillListCanvasGroup->alpha = 0;
  m_BuddyUnit->Init();
  // Kept from the layout because each picture may move the image; `reflectCharaImage` goes back to
  // this place first.
  m_CharaImgPosition = m_CharaImg->GetNode().Position();
}

Task<> UnitDetailModalContent::Show(UnitPtr unit, UnitPtr subUnit) {
  // Back to the starting state, as the dialog is reused and the last unit may have left the resist
  // window open.
  m_SkillListCanvasGroup->alpha = 0;
  m_IsDispResistWindow = false;
  m_ResistBtn->SetText(kResitBtnOffText);
  m_ResistWindow->Hide(false);
  const auto* scenes = TransitionSceneManager::Instance();
  const SCENE scene = scenes ? scenes->NowScene() : SCENE::None;
  // Offered only in these two scenes and only for a unit the player owns; a combatant or another
  // player's unit fails the second test unless its id is among the player's own.
  m_UnitPowerUpBtn->SetActive((scene == SCENE::Party || scene == SCENE::QuestReady) &&
                              DataManager::Instance()->ContainsKeyPlayerUnit(unit->tUnitId));
  if (auto* combatant = dynamic_cast<BattleUnit*>(unit.get())) {
    showBattleUnit(*combatant, dynamic_cast<BattleUnit*>(subUnit.get()));
  } else if (const auto* player = dynamic_cast<const PlayerUnit*>(unit.get())) {
    const auto* buddy = dynamic_cast<const PlayerUnit*>(subUnit.get());
    // The buddy's bonus goes into a copy, so the player's own data stays as it is. With 1000 hp
    // and a bonus of 50 the copy has 1050, and showing the unit again starts from 1000 once more.
    const std::shared_ptr<PlayerUnit> copy = player->GetCopy();
    if (buddy) {
      copy->hp += buddy->addHp();
      copy->patk += buddy->addPatk();
      copy->pdef += buddy->addPdef();
      copy->matk += buddy->addMatk();
      copy->mdef += buddy->addMdef();
      copy->agi += buddy->addAgi();
    }
    copy->CalculateArmsParameter();
    showDataUnit(*copy, buddy);
  } else {
    throw std::invalid_argument("the unit is neither a combatant nor a player's");
  }
  // The count covers all picture loads of this dialog, so one left over from an earlier call is
  // waited for as well.
  co_await While([this] { return IsLoading(); });
}

void UnitDetailModalContent::showBattleUnit(BattleUnit& unit, BattleUnit* subUnit) {
  reflectBg(unit.unitType);
  m_ResistWindow->RelfectResist(unit);
  m_SkillDispList->ReflectSkill(unit, subUnit);
  m_UnitStatusIconList->SetVisible(true);
  m_UnitStatusIconBalloon->SetVisible(true);
  // A balloon left open for the previous unit would otherwise describe an effect that isn't this
  // one's.
  m_UnitStatusIconBalloon->HideImmediately();
  m_UnitStatusIconList->ReflectIconList(unit);
  m_HpBar->SetBossFrameActive(unit.isBoss);
  m_HpBar->ReflectHpBar(unit.unitType, unit.CurrentHp(), unit.Hp(), 0, 0.5f);
  ReflectCommon(unit, subUnit);
}

void UnitDetailModalContent::showDataUnit(const PlayerUnit& unit, const PlayerUnit* subUnit) {
  reflectBg(Battle::UnitType::Player);
  m_ResistWindow->RelfectResist(unit);
  m_SkillDispList->ReflectSkill(unit, subUnit);
  m_UnitStatusIconList->SetVisible(false);
  m_UnitStatusIconBalloon->SetVisible(false);
  m_HpBar->SetBossFrameActive(false);
  // Outside battle there is no damage to show: the total is passed for both values, so the bar is
  // full.
  m_HpBar->ReflectHpBar(Battle::UnitType::Player, unit.TotalHp(), unit.TotalHp(), 0, 0.5f);
  ReflectCommon(unit, subUnit);
}

void UnitDetailModalContent::ReflectCommon(const Data::Unit& unit, const Data::Unit* subUnit) {
  m_Header->ReflectUnitInfo(unit);
  m_ArmsBox->Reflect(unit.armsData());
  ReflectUnitStatusTable(unit);
  // Takes the id by value, because the copy made in `Show` is gone before a picture that still has
  // to load arrives.
  Start(reflectCharaImage(unit.mCharaId));
  m_BuddyUnit->SetMCharaId(subUnit ? subUnit->mCharaId : 0);
  m_BuddyUnit->Display(subUnit ? UnitListNode::UnitIcon : UnitListNode::None);
  m_SkillDispList->Show();
}

void UnitDetailModalContent::ReflectUnitStatusTable(const Data::Unit& unit) {
  constexpr auto kAll = UnitStatusTable::Disp::All;
  // Overloads are chosen by the static type, which is `Data::Unit` here for both kinds. Without
  // this cast a combatant would show its totals in place of its present values.
  if (const auto* combatant = dynamic_cast<const BattleUnit*>(&unit)) {
    m_UnitStatusTable->ReflectStatus(kAll, *combatant);
  } else {
    m_UnitStatusTable->ReflectStatus(kAll, unit);
  }
}

void UnitDetailModalContent::reflectBg(Battle::UnitType unitType) {
  // Unit types count from 1 and the images from 0, so type 1 picks image 0.
  ChildSwitch::ShowOnlyImage(*m_Bg, static_cast<int>(unitType) - 1);
}

Task<> UnitDetailModalContent::reflectCharaImage(int64_t mCharaId) {
  ++m_CharaLoadCnt;
  // Lowers the count on every way out, the early `co_return` and exceptions included; else `Show`
  // would wait forever.
  const Guard loaded([this] { --m_CharaLoadCnt; });
  m_MCharaId = mCharaId;
  m_CharaImg->SetSprite({});  // not the one before
  ResourceManager& resources = *ResourceManager::Instance();
  if (!resources.IsAlreadyLoadCharaIllustHome(mCharaId)) co_await resources.PreloadCharaIllustHome(mCharaId);
  // Only the last request may set the picture. If 101 is still loading when 102 is asked for, 101
  // comes back, finds 102 in `m_MCharaId` and stops.
  if (mCharaId != m_MCharaId) co_return;
  m_CharaImg->GetNode().SetPosition(m_CharaImgPosition);
  resources.SetCharaIllustHomeByOffset(mCharaId, *m_CharaImg);
}

void UnitDetailModalContent::ShowSkillDisp() {
  FadeTo(*m_SkillListCanvasGroup, 1, 0.1f);
  m_SkillDispList->ResetVerticalNormalizedPosition();
}

// It is the parent that moves, since each of the two parts sits in a holder node of its own.
void UnitDetailModalContent::moveForefrontCanvas(const Node& part) { part.Parent()->SetLast(); }

Task<> UnitDetailModalContent::DispResistWindow() {
  // Taps during the animation are dropped, so the flag, the label and the window stay in step.
  if (m_ResistWindow->IsAnimation()) co_return;
  m_IsDispResistWindow = !m_IsDispResistWindow;
  // The label names what the next tap brings: the resistances while the window is closed, the
  // status while it is open.
  m_ResistBtn->SetText(m_IsDispResistWindow ? kResitBtnOnText : kResitBtnOffText);
  if (m_IsDispResistWindow) {
    moveForefrontCanvas(m_ResistWindow->GetNode());
    m_ResistWindow->Show(true);
  } else {
    m_ResistWindow->Hide(true);
  }
}

void UnitDetailModalContent::OnClickedStatusIcon(int page, int col, int row, Vec3 iconWorldPos,
                                                 const Battle::EventBase& evtClass) {
  if (m_UnitStatusIconList->IsFade()) return;
  // `clicked` holds the icon from the time before, while the member already has the new one.
  // Clicking (0, 2, 0) twice finds them equal and closes the balloon; a third click opens it
  // again, because it is no longer shown.
  const auto clicked = std::exchange(m_ClickedUnitStatusIcon, {page, col, row});
  const bool isClose = m_UnitStatusIconBalloon->IsShow() && clicked == m_ClickedUnitStatusIcon;
  if (isClose) {
    m_UnitStatusIconBalloon->Hide();
  } else {
    moveForefrontCanvas(m_UnitStatusIconBalloon->GetNode());
    m_UnitStatusIconBalloon->Reflect(evtClass.name(), evtClass.description());
    m_UnitStatusIconBalloon->Show();
    m_UnitStatusIconBalloon->SetWorldPosition(iconWorldPos + UnitStatusIconDisp::kInfoWindowOffset);
  }
  // The icons stand still as long as the balloon is open and go on when it closes.
  m_UnitStatusIconList->SetIsPauseAnime(!isClose);
}

}  // namespace Tessmoor::Rix::Common::UI
