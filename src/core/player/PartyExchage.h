#pragma once
#include <cstdint>
#include <string>
#include <string_view>

namespace Tessmoor::Rix::Data {

class Unit;

/// What a party's place shows of its unit and the buddy behind it, one value at a time.
namespace PartyExchage {  // sic

enum class Type : int32_t { Power, Hp, Patk, Pdef, Matk, Mdef, Agi, Skill };

std::string_view GetName(Type type);
/// A stat or the power of the two. Without a buddy `subUnit` is null.
int32_t GetSum(const Unit& mainUnit, const Unit* subUnit, Type type);
/// What is shown of it, or of the passive skills. Empty for an unknown type.
std::string GetValue(const Unit& mainUnit, const Unit* subUnit, Type type);
/// With its label, as rich text.
std::string DisplayView(const Unit& mainUnit, const Unit* subUnit, Type type);

}  // namespace PartyExchage
}  // namespace Tessmoor::Rix::Data
