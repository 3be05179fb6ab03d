/*
 * Reads resistance lists from text, folds several lists into one and cuts negative rates to zero.
 * Both resist types go through the same two templates, ParseAll and MergeAll, and hand them member
 * pointers to say which fields hold the kind and the rate. A rate of 100 is neutral, so merging
 * adds up distances from 100. Merging itself doesn't limit the result; callers that need rates of
 * zero or more call ClampDamageRate afterwards.
 */
#include "core/units/Resist.h"

#include "base/SplitText.h"
#include "engine/Parse.h"

namespace Tessmoor::Rix::Data {
namespace {

template <class E>
E ParseMember(std::string_view text) {
  // The name is tried first, then the number, which counts only if the enum defines it.
  if (auto member = ParseEnum<E>(text)) return *member;
  const auto number = ParseNumber<int32_t>(text);
  if (number && IsDefined(E(*number))) return E(*number);
  throw std::invalid_argument("not found resist kind:" + std::string(text));
}

// The unnamed member pointer is never read: it only lets the compiler deduce Resist and E.
template <class Resist, class E>
std::vector<Resist> ParseAll(std::string_view text, E Resist::*) {
  std::vector<Resist> resists;
  if (text.find('$') == text.npos) return resists;
  for (const std::string& entry : SplitText(text, "$")) {
    const auto token = SplitText(entry, ",");
    if (token.size() != 2) throw std::invalid_argument("token.Length(=" + std::to_string(token.size()) + ") != 2");
    const auto rate = ParseNumber<int32_t>(token[1]);
    if (!rate) throw std::invalid_argument("not a resist rate:" + token[1]);
    resists.push_back({ParseMember<E>(token[0]), *rate});
  }
  return resists;
}

template <class Resist, class E>
std::vector<Resist> MergeAll(const std::vector<std::vector<Resist>>& arrays, E Resist::* kind, int32_t Resist::* rate) {
  std::vector<Resist> merged;
  for (const auto& array : arrays) {
    for (const Resist& resist : array) {
      // A kind seen before, even in the same list, gets only the distance from 100 added: 120 and
      // then 90 give 110.
      auto present = std::ranges::find(merged, resist.*kind, kind);
      if (present == merged.end()) {
        merged.push_back(resist);
      } else {
        (*present).*rate += resist.*rate - 100;
      }
    }
  }
  return merged;
}

}  // namespace

RixDef::Unit::ResistKind AttributeResist::CalcResistKind(int32_t rate) {
  using RixDef::Unit::ResistKind;
  return rate < 100 ? ResistKind::Resist : rate > 100 ? ResistKind::Weak : ResistKind::None;
}

std::vector<AttributeResist> AttributeResist::Parse(std::string_view text) {
  return ParseAll(text, &AttributeResist::attribute);
}

std::vector<AttributeResist> AttributeResist::Merge(const std::vector<std::vector<AttributeResist>>& arrays) {
  return MergeAll(arrays, &AttributeResist::attribute, &AttributeResist::damageRate);
}

void AttributeResist::ClampDamageRate(std::vector<AttributeResist>& array) {
  // Strong resistances can merge below zero: 40 and 40 give -20, which becomes 0 here.
  for (AttributeResist& resist : array) resist.damageRate = std::max(resist.damageRate, 0);
}

std::vector<DebuffResist> DebuffResist::Parse(std::string_view text) { return ParseAll(text, &DebuffResist::category); }

std::vector<DebuffResist> DebuffResist::Merge(const std::vector<std::vector<DebuffResist>>& arrays) {
  return MergeAll(arrays, &DebuffResist::category, &DebuffResist::rndRate);
}

void DebuffResist::ClampDamageRate(std::vector<DebuffResist>& array) {
  for (DebuffResist& resist : array) resist.rndRate = std::max(resist.rndRate, 0);
}

}  // namespace Tessmoor::Rix::Data
