/*
 * Turns battle enums into display text and answers three small rule questions: whether a critical
 * draw hits, which icon group a status event falls in, and how a unit state ranks. The functions
 * keep no state and work from switches or the header's constant tables.
 */
#include "core/definitions/RixDefBattle.h"

#include "base/Random.h"

namespace Tessmoor::Rix::RixDef {
namespace Battle {

// At rate 25 the limit is 2500, met by the draws 0 to 2500, so 2501 of 10000 hit.
bool CriticalRnd(float rndRate) { return float(Random::Range(0, 9999)) <= rndRate * kCriticalRndFactor; }

std::vector<EffectKind> CreateEffectKindArray(EffectKind kind, int length) {
  // A negative length converts to a huge size and makes the vector throw std::length_error.
  return std::vector<EffectKind>(length, kind);
}

std::string_view GetStatusAilmentName(DebuffStatusCategory debuffStatusCategory) {
  switch (debuffStatusCategory) {
    case DebuffStatusCategory::None:
      return "なし";
    case DebuffStatusCategory::Poison:
      return "毒";
    case DebuffStatusCategory::Sleep:
      return "眠り";
    case DebuffStatusCategory::Silent:
      return "沈黙";
    case DebuffStatusCategory::Stun:
      return "気絶";
    case DebuffStatusCategory::Cursed:
      return "呪い";
    case DebuffStatusCategory::Bleed:
      return "出血";
    case DebuffStatusCategory::Stone:
      return "石化";
    case DebuffStatusCategory::Numb:
      return "麻痺";
  }
  return {};
}

}  // namespace Battle

namespace BattleUI {
namespace {

// An event's kind stands in its top four bits; the lowest seven number the events of the first group.
constexpr uint32_t KindOf(Battle::EventId id) { return uint32_t(id) >> 28; }
bool IsBuff(Battle::EventId id) { return KindOf(id) == 1; }
// The low bits keep ailments out: Poison is 0x20000080, whose lowest seven bits are zero.
bool IsStatDown(Battle::EventId id) { return KindOf(id) == 2 && (uint32_t(id) & 0x7f); }

}  // namespace

// constinit fills the array before dynamic initialisation, so start-up code elsewhere can already
// read it.
constinit const std::array<bool (*)(Battle::EventId), 2> kGroupConditionFuncDeafult = {IsBuff, IsStatDown};

}  // namespace BattleUI

namespace Unit {

std::string_view GetRoleName(Role role) {
  switch (role) {
    case Role::PatkClose:
      return "近接物攻タイプ";
    case Role::MatkClose:
      return "近接魔攻タイプ";
    case Role::PatkFar:
      return "遠隔物攻タイプ";
    case Role::MatkFar:
      return "遠隔魔攻タイプ";
    case Role::PatkDefence:
      return "防御物攻タイプ";
    case Role::MatkDefence:
      return "防御魔攻タイプ";
    case Role::Heal:
      return "回復タイプ";
    case Role::Support:
      return "サポートタイプ";
    default:
      return "なし";
  }
}

std::string_view GetAttributeName(Attribute attr) {
  switch (attr) {
    case Attribute::None:
      return "なし";
    case Attribute::Fire:
      return "火";
    case Attribute::Water:
      return "水";
    case Attribute::Ground:
      return "地";
    case Attribute::Wind:
      return "風";
    case Attribute::Shine:
      return "光";
    case Attribute::Dark:
      return "闇";
    // Unattributed ends here with an empty view, whereas None has a text.
    default:
      return {};
  }
}

}  // namespace Unit

int UnitState::GetStatePriority(Unit::State state) {
  const int* priority = Unit::kStatePriorityTable.Find(state);
  // 0 ranks below each listed state, the lowest of which has 273.
  return priority ? *priority : 0;
}

}  // namespace Tessmoor::Rix::RixDef
