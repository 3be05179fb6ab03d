/*
 * Fills the aiming window piece by piece: the chosen skill, the target's panel, the expected
 * change of HP and the target's resistance. The skill and the resistance are read from the command
 * selected in BattleManager, so one has to be selected before those two calls. The target's faces
 * pass through a queue that a single loader task works off. A null unit clears or hides its part
 * of the panel, so nothing of the previous target remains.
 */
#include "battle/ui/TargetSelectWindow.h"

#include "battle/model/BattleException.h"
#include "battle/model/BattleManager.h"
#include "battle/model/BattleUnit.h"
#include "battle/ui/HpBarDisp.h"
#include "battle/ui/OrderIconUI.h"
#include "battle/ui/UnitStatusIcon.h"
#include "battle/ui/UnitStatusIconList.h"
#include "ui/ChildSwitch.h"
#include "ui/SkillDisp.h"
#include "ui/UnitIcons.h"
#include "ui/UnitStatusTable.h"

namespace Tessmoor::Rix::Battle {

using UnitStatus = TargetSelectWindow::UnitStatus;

static constexpr const char* kNoValue = "ー";

TargetSelectWindow::UnitStatus::UnitStatus() = default;

void UnitStatus::Init() {
  m_HpBarDisp->Init(HpBarDisp::ImgType::Default, true, false);
  // The bar takes the size of the node that holds it.
  m_HpBarDisp->SetSize(m_HpBarDisp->GetNode().Parent()->Size());
  m_OrderIconUI->SetBtnTriggerName(NodeName());
  m_StatusIconList->Init(true, UnitStatusIconList::Layout::Right, UnitStatusIconList::Disp::All, int(kStatusIconNum.x),
                         int(kStatusIconNum.y), RixDef::BattleUI::Unit::kStatusIconSpace,
                         UnitStatusIcon::kDefaultIconSize, UnitStatusIcon::kTurnDefaultSize,
                         UnitStatusIcon::kTurnInfinitySize, RixDef::BattleUI::kGroupConditionFuncDeafult);
  m_StatusIconList->SetVisible(true);
}

OrderIconUI& UnitStatus::orderIcon() const { return *m_OrderIconUI; }

// An id below 0 stops the loader, empties the queue and makes the icon's colour transparent.
// Otherwise the face is queued, and a loader starts only if none is running, since a running one
// comes to the new entry by itself.
void UnitStatus::SetCharaImg(UnitType unitType, int64_t mCharaId) {
  if (mCharaId < 0) {
    // The handle is emptied along with the stop, so the next face starts a new loader.
    Stop(std::exchange(m_Loader, {}));
    m_LoadCharaData.clear();
    m_OrderIconUI->SetColor(Color::White().WithAlpha(0));
    return;
  }
  m_LoadCharaData.push_back({unitType, mCharaId});
  if (!m_Loader.IsRunning()) m_Loader = Start(LoadIcons());
}

Task<> UnitStatus::LoadIcons() {
  // An entry leaves the queue only after its face is shown. With A and B queued, A stays in front
  // until then, and B follows.
  for (; !m_LoadCharaData.empty(); m_LoadCharaData.pop_front()) {
    m_OrderIconUI->ReflectIcon(m_LoadCharaData.front().unitType, m_LoadCharaData.front().mCharaId);
    // ReflectIcon clears the flag and the arrival of the face sets it. Without this wait the next
    // request would outdate the current one, and its face would be skipped.
    co_await Until([this] { return m_OrderIconUI->IsReflected(); });
    m_OrderIconUI->SetColor(Color::White());
  }
}

void UnitStatus::SetUnitText(int32_t lv, const std::string& name) {
  // A level below 0 appears as a dash in place of the number.
  m_UnitText->SetText(Fill("Lv.{0} {1}", lv < 0 ? kNoValue : std::to_string(lv), name));
}

void UnitStatus::SetHpInfo(UnitType unitType, bool isBoss, int32_t currentHp, int32_t hp, int32_t estimateHp) {
  m_HpBarDisp->SetBossFrameActive(isBoss);
  // If both values are unset, the bar shows 0 of 0 instead of -1 of -1.
  if (currentHp == kNoSet && hp == kNoSet) currentHp = hp = 0;
  m_HpBarDisp->ReflectEstimateHp(unitType, currentHp, hp, estimateHp);
}

void UnitStatus::ReflectUnitStatus(const BattleUnit* unit) {
  constexpr auto kDisp = Common::UI::UnitStatusTable::Disp::AtkDef;
  if (unit) return m_UnitStatus->ReflectStatus(kDisp, *unit);
  // Without a unit the table keeps its attack and defence layout, with zeros over the old values.
  m_UnitStatus->ReflectDisp(kDisp);
  m_UnitStatus->SetPatk(0);
  m_UnitStatus->SetPdef(0);
  m_UnitStatus->SetMatk(0);
  m_UnitStatus->SetMdef(0);
}

void UnitStatus::ReflectSecretGauge(const BattleUnit* unit) {
  // ReflectIcon makes a hidden icon visible again, so for a null unit this has to come after it.
  m_OrderIconUI->SetVisible(unit);
  if (unit) m_OrderIconUI->ReflectSecretGauge(*unit);
}

void UnitStatus::ReflectStatusIconList(const BattleUnit* unit) {
  m_StatusIconList->SetVisible(unit);
  if (unit) m_StatusIconList->ReflectIconList(*unit);
}

TargetSelectWindow::TargetSelectWindow() = default;

void TargetSelectWindow::Init() {
  m_TargetStatus->Init();
  // By the anchored place, which stays right when the window changes its size.
  const Vec2 rest = m_Arrow->Position();
  // An endless loop of one second: 0.25 s to the left by 3, then 0.75 s back to rest.
  Sequence()
      .Append(MoveTo(m_Arrow, rest + kArrowMove.XY(), kArrowOutwardTime).SetEase(Ease::Linear))
      .Append(MoveTo(m_Arrow, rest, kArrowTotalTime - kArrowOutwardTime).SetEase(Ease::Linear))
      .SetLoops(-1);
}

// Needs a selected command skill that the active unit has as its main skill; the unit's level in
// it picks the description.
void TargetSelectWindow::ReflectSelectedActiveSkill(const BattleUnit& activeUnit) {
  const BattleManager& battle = *BattleManager::Instance();
  const auto kind = battle.selectedCommandSkillKind();
  const Data::ActiveSkill* skill = battle.selectedCommandSkill();
  const int32_t lv = activeUnit.GetSkillClass(SkillParam::Owner::Main, kind)->skillLv;
  m_SelectedActiveSkill->ReflectActiveSkill(kind, skill, lv, skill->GetLevelEffect(lv).description);
}

void TargetSelectWindow::ReflectEstimateDeltaHp(RixDef::Skill::Category::Kind category, UnitType, int32_t currentHp,
                                                int32_t estimateHp) {
  using enum RixDef::Skill::Category::Kind;
  // In 64 bits, because the difference of two 32-bit values may not fit into 32.
  const int64_t delta = int64_t(estimateHp) - currentHp;
  // The sign has to suit the category. A heal from 300 to 450 reads 回復 150, an attack from 300 to
  // 120 reads ダメージ 180, and a change of 0 suits both. Anything else gets the damage label with a
  // dash.
  const bool heals = category == Heal && delta >= 0, hurts = category == Attack && delta <= 0;
  m_EstimateLabel->SetText(heals ? "回復" : "ダメージ");
  m_DeltaHp->SetText(heals || hurts ? std::to_string(std::abs(delta)) : kNoValue);
}

void TargetSelectWindow::ReflectTargetElementAttributeResist(BattleUnit* target) {
  using RixDef::Unit::Attribute;
  using RixDef::Unit::ResistKind;
  const std::vector<Attribute> types = BattleManager::Instance()->selectedCommandSkill()->AttackTypes();
  // The window has room for one attribute, so a skill with several is an error.
  if (types.size() > 1) BattleException::Throw("1 < selectedActiveSkill.AttackTypes.Length(={0})", types.size());
  // Kept as a bare pointer without ownership, so the unit has to outlive its use through
  // GetSelectedTargetUnit.
  m_SelectedTargetUnit = target;

  // Stays None without a target, without an attack type, or when the target has no entry for that
  // type; the whole resistance part is then hidden.
  ResistKind resist = ResistKind::None;
  if (target && !types.empty()) {
    const auto entry = std::ranges::find(target->allAttributeResist, types[0], &Data::AttributeResist::attribute);
    if (entry != target->allAttributeResist.end()) resist = entry->resistKind();
  }
  m_Resist->SetActive(resist != ResistKind::None);
  // `types[0]` is read only when a resistance was found, which implies that the list isn't empty.
  m_ResistIcon->Reflect(resist == ResistKind::None ? Attribute::None : types[0]);
  ChildSwitch::ShowOnlyImage(*m_ResistLabels, int(resist));
}

bool TargetSelectWindow::IsLongTappedTargertOrderIcon() const { return m_TargetStatus->orderIcon().isLongTapped; }
// The flag belongs to the order icon, which only ever sets it; passing false here clears it once
// the long tap is handled.
void TargetSelectWindow::SetIsLongTappedTargertOrderIcon(bool value) {
  m_TargetStatus->orderIcon().isLongTapped = value;
}

}  // namespace Tessmoor::Rix::Battle
