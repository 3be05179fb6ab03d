/*
 * Turns the name that a script action gives into the names of the effects it stands for. The
 * controller calls ResolveEffectName when an action is due, so the answer depends on the item
 * presented at that moment, the whole draw and the use. A name from none of the families comes
 * back unchanged.
 */
#include "gacha/play/EffectNames.h"

#include "base/Text.h"
#include "core/definitions/RixDef.h"

namespace Tessmoor::Rix::GachaResult {

using namespace RixDef::Item;
using namespace RixDef::PlayGacha;
using Names = std::vector<std::string>;

std::string NumberedName(std::string_view family, int number) { return Fill("{0}_{1}", family, number); }

std::string GetChangeItemName(int itemType) {
  switch (itemType) {
    case kTypeSoul:
      return std::string(kChangeItemCharaPiece);
    case kTypeChara:
      return std::string(kChangeItemChara);
    case kTypeArms:
      return std::string(kChangeItemArms);
    default:
      return std::string(kChangeItemItem);
  }
}

bool HasName(const DirectItem& item) {
  return item.m_item_type == kTypeSoul || item.m_item_type == kTypeChara || item.m_item_type == kTypeArms;
}

// 0 for a draw without items.
static int HighestRare(const PlayGachaData& draw) {
  int highest = 0;
  for (const DirectItem& item : draw.direct_item_arr) highest = std::max(highest, item.m_item_rare);
  return highest;
}

// For a character of rarity 4, showing a rarity family gives the member that ends in _4; hiding
// gives _1 to _5, which also removes a member left by an earlier item.
Names ResolveEffectName(const std::string& name, EffectUse use, const PlayGachaData& draw, const DirectItem& item) {
  const auto members = [use](std::string_view family, int number) {
    if (use != EffectUse::Hide) return Names{NumberedName(family, number)};
    Names all;
    for (int i = 1; i <= kFamilySize; ++i) all.push_back(NumberedName(family, i));
    return all;
  };
  if (name.starts_with(kChangeRareStar)) {
    return use == EffectUse::Show && !HasName(item) ? Names() : members(kChangeRareStar, item.m_item_rare);
  }
  if (name.starts_with(kChangeRareEffectResult)) return members(kChangeRareEffectResult, item.m_item_rare);
  for (const std::string_view family : {kChangeMaxRareBallUp, kChangeMaxRareLightBallAppear}) {
    if (name.starts_with(family))
      return members(family, use == EffectUse::Show ? HighestRare(draw) : draw.max_rare_pattern);
  }
  if (name.starts_with(kChangeItem)) {
    if (use != EffectUse::Hide) return {GetChangeItemName(item.m_item_type)};
    return {std::string(kChangeItemChara), std::string(kChangeItemCharaPiece), std::string(kChangeItemArms),
            std::string(kChangeItemItem)};
  }
  // The empty list makes the caller's loop do nothing. Hiding goes through all the same, as the
  // item before may have left its name.
  if (name.starts_with(kChangeName) && use != EffectUse::Hide && !HasName(item)) return {};
  return {name};
}

}  // namespace Tessmoor::Rix::GachaResult
