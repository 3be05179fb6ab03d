#pragma once
// A script names some effects by their family; which member is meant depends on what was drawn.
#include "gacha/GachaRecords.h"

namespace Tessmoor::Rix::GachaResult {

/// Each numbered family has one member for each rarity.
inline constexpr int kFamilySize = 5;

std::string NumberedName(std::string_view family, int number);
std::string GetChangeItemName(int itemType);
/// Characters, their pieces and arms have a name and stars.
bool HasName(const DirectItem& item);

enum class EffectUse { Show, Change, Hide };  // a change is a move or a scale
/// The effects that an action on this name means while `item` is presented; there may be none.
std::vector<std::string> ResolveEffectName(const std::string& name, EffectUse use, const PlayGachaData& draw,
                                           const DirectItem& item);

}  // namespace Tessmoor::Rix::GachaResult
