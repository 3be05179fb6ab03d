/*
 * Lays out a row of order icons and animates the acting unit's return into it. The icons are made
 * once and reused; ReflectIcon fills them and sets m_UnitNum, and InsertIcon then places them,
 * scales the row and opens the gap. SetLayout only stores its values, which take effect at the
 * next InsertIcon, so it and ReflectIcon go first.
 */
#include "battle/ui/UnitLaneUI.h"

#include "assets/PrefabResourceManager.h"
#include "battle/model/BattleUnit.h"
#include "battle/ui/OrderIconUI.h"

namespace Tessmoor::Rix::Battle {
namespace {

constexpr float kMoveTime = 0.5f;

void ShowUnit(OrderIconUI& icon, const BattleUnit& unit) {
  icon.ReflectIcon(unit.unitType, unit.mCharaId);
  icon.ReflectSecretGauge(unit);
}

}  // namespace

UnitLaneUI::UnitLaneUI() = default;

void UnitLaneUI::MakeIcons() {
  // OnCreate and ReflectIcon both come here; the second call must not make the icons twice.
  if (!m_UnitIcon.empty()) return;
  for (int i = 0; i < kUnitIconNumMax; ++i) m_UnitIcon.emplace_back(&MakeIcon(Fill("UnitIcon{0}", i)));
  m_ActiveUnitAfterIcon = &MakeIcon("ActiveUnitAfterIcon");
  m_IconSize = m_UnitIcon[0]->GetNode().Size();
}

OrderIconUI& UnitLaneUI::MakeIcon(const std::string& name) {
  auto& icon = *PrefabResourceManager::Instance()->InstantiatePrefabComponent<OrderIconUI>(
      PrefabTag::Battle, "Prefabs/Battle/Preload", "OrderIcon", &GetNode());
  icon.GetNode().SetName(name);
  icon.SetBtnTriggerName(name);
  return icon;
}

void UnitLaneUI::SetLayout(Layout layout, Vec2 laneSize) {
  m_Layout = layout;
  m_LaneSize = laneSize;
}

void UnitLaneUI::ReflectIcon(const Units& unitArray) {
  MakeIcons();  // it may never have been active
  m_UnitNum = std::min(int(unitArray.size()), kUnitIconNumMax);
  if (m_UnitNum == 0) return SetVisible(false);
  for (int i = 0; i < kUnitIconNumMax; ++i) {
    m_UnitIcon[i]->SetVisible(i < m_UnitNum);
    if (i < m_UnitNum) ShowUnit(*m_UnitIcon[i], *unitArray[i]);
  }
  ShowUnit(*m_ActiveUnitAfterIcon, *unitArray[0]);
}

bool UnitLaneUI::IsLoaded() const {
  return m_UnitIcon.empty() || (m_ActiveUnitAfterIcon->IsReflected() &&
                                std::ranges::all_of(m_UnitIcon, [](const auto& icon) { return icon->IsReflected(); }));
}

// There is one space fewer than icons: 3 of width 50 take 3 * 55 - 5 = 160. The count must be at
// least 1.
float UnitLaneUI::WidthOf(int count) const { return float(count) * (m_IconSize.x + kIconSpace) - kIconSpace; }

Vec3 UnitLaneUI::PlaceOf(int index, int count) const {
  const float centre = m_Layout == Layout::Center ? WidthOf(count) / 2 : 0;
  // With 3 centred icons of width 50, index 0 gives 25 - 80 = -55, which the sign below turns to x
  // = 55; index 2 lands at -55.
  const float distance = float(index) * (m_IconSize.x + kIconSpace) + m_IconSize.x / 2 - centre;
  return {m_Layout == Layout::Right ? distance : -distance, -m_IconSize.y / 2};
}

void UnitLaneUI::reflectLayout() {
  for (int i = 0; i < m_UnitNum; ++i) m_UnitIcon[i]->GetNode().SetLocalPosition(PlaceOf(i, m_UnitNum));
  GetNode().SetScale(std::min(m_LaneSize.x / WidthOf(m_UnitNum), m_LaneSize.y / m_IconSize.y));
}

void UnitLaneUI::InsertIcon(int fromIdx, int toIdx) {
  const auto isIcon = [](int index) { return index >= 0 && index < kUnitIconNumMax; };
  if (isIcon(fromIdx) && isIcon(toIdx) && m_UnitNum > 0) Start(insertIconAnimation(fromIdx, toIdx));
}

Task<> UnitLaneUI::insertIconAnimation(int fromIdx, int toIdx) {
  for (int i = 0; i < kUnitIconNumMax; ++i)
    m_UnitIcon[i]->SetColor(i == 0 ? Color::White() : Color{0.5f, 0.5f, 0.5f, 1});
  m_ActiveUnitAfterIcon->SetVisible(false);
  m_ActiveUnitAfterIcon->GetNode().SetLocalPosition(PlaceOf(toIdx + 1, m_UnitNum + 1));
  m_ActiveUnitAfterIcon->GetNode().SetScale(0);
  reflectLayout();

  // Each goes to its place in a strip that is one icon longer.
  for (int i = m_Layout == Layout::Center ? fromIdx : toIdx + 1; i < m_UnitNum; ++i) {
    // A longer centred strip moves its middle by half a step, so icons before the gap shift too;
    // otherwise only those after it do.
    LocalMoveXTo(m_UnitIcon[i], PlaceOf(i > toIdx ? i + 1 : i, m_UnitNum + 1).x, kMoveTime);
  }
  // Centred, the gap opens first and the icon grows after it; otherwise both run together.
  if (m_Layout == Layout::Center) co_await Seconds(kMoveTime);
  m_ActiveUnitAfterIcon->SetVisible(true);
  co_await ScaleTo(m_ActiveUnitAfterIcon, 1, kMoveTime);
}

}  // namespace Tessmoor::Rix::Battle
