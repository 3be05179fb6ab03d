/*
 * Answers which unit stands at which place of a party, and prepares the values shown for a main
 * unit and its buddy. The party look-ups search the places by number or by unit id through two
 * shared helpers. For display, `DisplayView` takes its text from `GetValue`, which joins skill
 * names itself and gets numbers from `GetSum`. The tables in `GetName` and `GetSum` are indexed by
 * `Type`, so they must keep the order of that enum.
 */
#include "core/player/PartyExchage.h"

#include "base/Text.h"
#include "core/units/Unit.h"

namespace Tessmoor::Rix::Data {
namespace {

const std::string& IdAt(const std::vector<PartyUnit>& places, int32_t no) {
  // Goes by the place's own number, not by its index. A place that exists but is free gives an
  // empty id, without an exception.
  auto found = std::ranges::find(places, no, &PartyUnit::no);
  if (found == places.end()) throw std::out_of_range("not found PartyUnit.no:" + std::to_string(no));
  return found->id;
}

int32_t PlaceOf(const std::vector<PartyUnit>& places, std::string_view id) {
  auto found = std::ranges::find(places, id, &PartyUnit::id);
  // 0 stands for not found. An empty `id` finds the first free place, if there is one.
  return found == places.end() ? 0 : found->no;
}

}  // namespace

const std::string& TParty::GetMainUnitTUnitId(int32_t placeNo) const { return IdAt(main_units, placeNo); }
const std::string& TParty::GetSubUnitTUnitId(int32_t placeNo) const { return IdAt(sub_units, placeNo); }
int32_t TParty::GetMainUnitIdx(std::string_view tUnitId) const { return PlaceOf(main_units, tUnitId); }
int32_t TParty::GetSubUnitIdx(std::string_view tUnitId) const { return PlaceOf(sub_units, tUnitId); }

int32_t TParty::GetMainUnitCount() const {
  // Free places stay in the list with an empty id, so its size would count too many.
  return int32_t(std::ranges::count_if(main_units, [](const PartyUnit& place) { return !place.id.empty(); }));
}

std::string_view PartyExchage::GetName(Type type) {
  constexpr std::array<std::string_view, 8> kNames = {"戦闘力", "HP", "物攻", "物防", "魔攻", "魔防", "速さ", "スキル"};
  return kNames.at(size_t(type));
}

int32_t PartyExchage::GetSum(const Unit& mainUnit, const Unit* subUnit, Type type) {
  struct Stat {
    int32_t (Unit::*total)() const;
    int32_t (Unit::*share)() const;
  };
  // The main unit counts with its total, the buddy just with the share it adds: 1000 from
  // `TotalHp` and 150 from `addHp` make 1150, or 1000 without a buddy. There is no entry for
  // `Skill`, so `at` throws for it.
  static constexpr std::array<Stat, 7> kStats = {{{&Unit::GetMainPower, &Unit::GetSubPower},
                                                  {&Unit::TotalHp, &Unit::addHp},
                                                  {&Unit::TotalPatk, &Unit::addPatk},
                                                  {&Unit::TotalPdef, &Unit::addPdef},
                                                  {&Unit::TotalMatk, &Unit::addMatk},
                                                  {&Unit::TotalMdef, &Unit::addMdef},
                                                  {&Unit::TotalAgi, &Unit::addAgi}}};
  const auto& [total, share] = kStats.at(size_t(type));
  return (mainUnit.*total)() + (subUnit ? (subUnit->*share)() : 0);
}

std::string PartyExchage::GetValue(const Unit& mainUnit, const Unit* subUnit, Type type) {
  if (type == Type::Skill) return mainUnit.passiveSkill.name + (subUnit ? "\n" + subUnit->passiveSkill.name : "");
  // Keeps types above `Skill` away from `GetSum`, which would throw for them.
  return type < Type::Skill ? std::to_string(GetSum(mainUnit, subUnit, type)) : "";
}

std::string PartyExchage::DisplayView(const Unit& mainUnit, const Unit* subUnit, Type type) {
  const std::string value = GetValue(mainUnit, subUnit, type);
  // Skill names are shown without label or size tags.
  return type == Type::Skill ? value : Fill("<size=12>{0}</size>\n<size=16>{1}</size>", GetName(type), value);
}

}  // namespace Tessmoor::Rix::Data
