/*
 * Sorts skill kinds and target kinds by membership in short lists, and converts between a skill
 * kind and its slot index. The questions are pure functions that share one linear search; a kind
 * missing from a list simply gets false. Several target groups overlap, so a kind can be single
 * and self, or area and free, at once.
 */
#include "core/definitions/RixDefSkill.h"

namespace Tessmoor::Rix::RixDef {
namespace {

template <class Table, class T>
bool Has(const Table& table, T value) {
  // std::end serves both the constant arrays and the initializer lists passed in here.
  return std::ranges::find(table, value) != std::end(table);
}

using TargetKind = Rix::Battle::TargetKind;

bool IsOneOf(TargetKind kind, std::initializer_list<TargetKind> kinds) { return Has(kinds, kind); }

}  // namespace

bool ActiveSkillFunc::IsEnableKind(Skill::Kind kind) { return Has(Skill::kSelectableSkillTable, kind); }

bool ActiveSkillFunc::IsCoopSkill(Skill::Kind kind) { return kind == Skill::Kind::Coop; }

bool ActiveSkillFunc::IsSecretGaugeSkill(Skill::Kind kind) {
  return kind == Skill::Kind::ActiveSecret || kind == Skill::Kind::Coop;
}

int ActiveSkillFunc::TranslateKindIdx(Skill::Kind kind) {
  // ActiveSecret gives 13 - 10 = 3 and Coop 20 - 10 = 10. The check comes first because Passive
  // would otherwise yield -9.
  return IsEnableKind(kind) ? int(kind) - Skill::KindRange::ActiveMin : -1;
}

Skill::Kind ActiveSkillFunc::TranslateKind(int idx) {
  // Only the four consecutive kinds come back: index 10, which TranslateKindIdx gives for Coop,
  // results in None.
  bool isActive = idx >= 0 && idx < Skill::KindRange::ActiveNr;
  return isActive ? Skill::Kind(Skill::KindRange::ActiveMin + idx) : Skill::Kind::None;
}

namespace SkillFunc {

// Unlike TranslateKind, this takes 10 back to Coop, and it throws on the -1 that TranslateKindIdx
// returns for a kind without a slot.
Skill::Kind TranslateSkillKind(int idx) {
  constexpr int kEnd = Skill::KindRange::ActiveMax;
  if (idx < 0 || kEnd <= idx) {
    throw std::out_of_range("idx < 0 || Skill.Kind.ActiveMax(=" + std::to_string(kEnd) +
                            ") <= idx(=" + std::to_string(idx) + ")");
  }
  return Skill::Kind(Skill::KindRange::ActiveMin + idx);
}

bool IsAttackSkill(Skill::Category::Kind category) { return category == Skill::Category::Kind::Attack; }
bool IsPassiveSkill(Skill::Kind kind) { return kind == Skill::Kind::Passive; }
bool IsActvieSkill(Skill::Kind kind) { return ActiveSkillFunc::IsEnableKind(kind); }
bool IsSelectableSkill(Skill::Kind kind) { return Has(Skill::kSelectableSkillTable, kind); }
bool IsRecastSkill(Skill::Kind kind) { return Has(Skill::kRecastSkillTable, kind); }

bool IsTargetKindSingle(TargetKind targetKind) {
  using enum TargetKind;
  // Map counts as single, although it aims at no unit.
  return IsOneOf(targetKind, {Self, EnemySingle, AllyMemberSingle, Map, AllySingle});
}

bool IsTargetKindArea(TargetKind targetKind) {
  using enum TargetKind;
  return IsOneOf(targetKind, {EnemyArea, AllyArea, AllyMemberArea, EnemyAreaFree, AllyAreaFree, AllyMemberAreaFree});
}

bool IsTargetKindAll(TargetKind targetKind) {
  using enum TargetKind;
  return IsOneOf(targetKind, {EnemyAll, AllyAll, AllyMemberAll});
}

bool IsTargetKindSelf(TargetKind targetKind) {
  using enum TargetKind;
  // The AllyMember kinds are left out, in contrast to AllyArea and AllyAll.
  return IsOneOf(targetKind, {Self, AllyArea, AllyAll, AllyAreaFree});
}

bool IsTargetKindHorizon(TargetKind targetKind) {
  using enum TargetKind;
  return IsOneOf(targetKind, {EnemyHorizon, EnemyHorizonOdd, EnemyHorizonEven});
}

bool IsTargetKindEnemy(TargetKind targetKind) {
  using enum TargetKind;
  return IsTargetKindHorizon(targetKind) || IsOneOf(targetKind, {EnemySingle, EnemyArea, EnemyAll, EnemyAreaFree});
}

// Defined by exclusion, so a new enemy kind has to be added to IsTargetKindEnemy or it will count
// as an ally kind here.
bool IsTargetKindAlly(TargetKind targetKind) { return targetKind != TargetKind::Map && !IsTargetKindEnemy(targetKind); }

bool IsAllViewInTargetSelect(TargetKind targetKind) {
  using enum TargetKind;
  return IsTargetKindHorizon(targetKind) || IsOneOf(targetKind, {EnemyAll, AllyAll, Map, AllyMemberAll});
}

bool IsTargetKindFree(TargetKind targetKind) {
  using enum TargetKind;
  // These three are area kinds as well, so test for free first where the two need different
  // handling.
  return IsOneOf(targetKind, {EnemyAreaFree, AllyAreaFree, AllyMemberAreaFree});
}

// None passes too.
bool IsTargetForUnit(TargetKind targetKind) { return targetKind != TargetKind::Map; }

}  // namespace SkillFunc
}  // namespace Tessmoor::Rix::RixDef
