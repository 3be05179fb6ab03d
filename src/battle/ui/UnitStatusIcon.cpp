/*
 * Shows one status as a picture with its remaining turns and passes taps on to a handler. A fixed
 * table links status ids to picture numbers; ReflectIcon looks the picture up there, and
 * kEventIdTable hands the same ids to callers, such as UnitStatusIconList, that ask a unit for the
 * statuses to show. Font sizes are read while ReflectIcon runs, so they have to be set before it,
 * whereas the tap handler may be set later.
 */
#include "battle/ui/UnitStatusIcon.h"

#include "assets/CommonResourceManager.h"
#include "assets/PrefabResourceManager.h"
#include "base/FixedMap.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix::Battle {
namespace {

// A row does two things: it gives the status a picture and puts its id among the keys that
// kEventIdTable returns, so a status without a row isn't asked for by the list. Several ids share
// a picture: BF_PatkUp and BF_MountUpPatk both use 11002, BF_PatkBarrier and BF_MatkBarrier both
// use 12206. The count in the type is written by hand, so it has to change with the rows.
constexpr FixedMap<EventId, int, 46> kIconIdTable{{{EventId::None, 0},
                                                   {EventId::BF_HpUp, 11001},
                                                   {EventId::BF_PatkUp, 11002},
                                                   {EventId::BF_PdefUp, 11003},
                                                   {EventId::BF_MatkUp, 11004},
                                                   {EventId::BF_MdefUp, 11005},
                                                   {EventId::BF_AgiUp, 11006},
                                                   {EventId::BF_MoveUp, 11007},
                                                   {EventId::BF_HealUp, 11008},
                                                   {EventId::BF_MapEffectUp, 11011},
                                                   {EventId::BF_ReceiveDamageDown, 11012},
                                                   {EventId::BF_MountUpPatk, 11002},
                                                   {EventId::BF_MountUpMatk, 11004},
                                                   {EventId::BF_Avoid, 12201},
                                                   {EventId::BF_Regene, 12202},
                                                   {EventId::BF_Hidden, 12203},
                                                   {EventId::BF_Surehit, 12204},
                                                   {EventId::BF_PatkBarrier, 12206},
                                                   {EventId::BF_MatkBarrier, 12206},
                                                   {EventId::BF_DebuffBarrier, 12207},
                                                   {EventId::BF_Necromancy, 12208},
                                                   {EventId::BF_Scapegoat, 12209},
                                                   {EventId::DBF_HpDown, 21001},
                                                   {EventId::DBF_PatkDown, 21002},
                                                   {EventId::DBF_PdefDown, 21003},
                                                   {EventId::DBF_MatkDown, 21004},
                                                   {EventId::DBF_MdefDown, 21005},
                                                   {EventId::DBF_AgiDown, 21006},
                                                   {EventId::DBF_MoveDown, 21007},
                                                   {EventId::DBF_HealDown, 21008},
                                                   {EventId::DBF_DebuffRateUp, 21010},
                                                   {EventId::DBF_Silent, 22201},
                                                   {EventId::DBF_Stone, 22202},
                                                   {EventId::DBF_Sleep, 22203},
                                                   {EventId::DBF_Numb, 22204},
                                                   {EventId::DBF_Poison, 22205},
                                                   {EventId::DBF_DeadlyPoison, 22206},
                                                   {EventId::DBF_Stun, 22207},
                                                   {EventId::DBF_Cursed, 22208},
                                                   {EventId::DBF_Bleed, 22209},
                                                   {EventId::DBF_CharmMdamage, 22210},
                                                   {EventId::DBF_CharmPdamage, 22211},
                                                   {EventId::DBF_Doom, 22212},
                                                   {EventId::DBF_InvalidateAutoSkill, 22301},
                                                   {EventId::OTH_BomberPdamage, 22211},
                                                   {EventId::OTH_BomberMdamage, 22210}}};

}  // namespace

UnitStatusIcon::UnitStatusIcon() = default;

UnitStatusIcon& UnitStatusIcon::Create(Node& parent) {
  return *PrefabResourceManager::Instance()->InstantiatePrefabComponent<UnitStatusIcon>(
      PrefabTag::Battle, "Prefabs/Common/UI/Parts", "UnitStatusIcon", &parent);
}

// The lambda runs on the first call only, and the ids keep the order in which the map yields them.
// The list is static, so the reference stays good between calls and callers needn't copy it.
const UnitEventParam::Ids& UnitStatusIcon::kEventIdTable() {
  static const UnitEventParam::Ids ids = [] {
    UnitEventParam::Ids keys;
    for (const auto& [id, number] : kIconIdTable) keys.push_back(id);
    return keys;
  }();
  return ids;
}

void UnitStatusIcon::OnCreate() {
  // The handler is looked up at the tap, not here, so it can be replaced later, and an empty one
  // is passed over, since calling an empty std::function throws.
  m_Button->SetButtonOnClick([this] {
    if (m_OnClickedBtn) m_OnClickedBtn();
  });
}

void UnitStatusIcon::ReflectIcon(EventId id, int32_t turn) {
  SetActive(id != EventId::None);
  if (id == EventId::None) return;
  const int* number = kIconIdTable.Find(id);
  // An id without a row gets an empty sprite, yet its turns are still written.
  m_IconImg->SetSprite(number ? CommonResourceManager::Instance()->GetUnitStatusIcon(*number) : Sprite{});
  const bool isEndless = turn == UnitEventParam::kStackNumInfinity;
  m_Turn->size = float(isEndless ? m_TurnInfinitySize : m_TurnDefalutSize);
  // The endless value is tested first; then -1 leaves the text blank, and 3 gives "3".
  m_Turn->SetText(isEndless ? "∞" : turn == kTurnNumNoDisp ? "" : std::to_string(turn));
}

// UnitStatusIconList uses this to switch off the icons of pages that aren't showing.
void UnitStatusIcon::SetEnabledButton(bool enabled) { m_Button->SetEnabled(enabled); }

}  // namespace Tessmoor::Rix::Battle
