#pragma once
// Where a line of Japanese or other text may end.
#include <string_view>

namespace Engine {

inline bool IsIn(char32_t code, std::u32string_view all) { return all.find(code) != all.npos; }

/// Japanese signs, arrows and the like: a line may break at any of them.
inline bool IsWide(char32_t code) { return code >= 0x2E80 || (code >= 0x2190 && code < 0x2C00); }
inline bool IsSpace(char32_t code) { return code == ' ' || code == '\t' || code == 0x3000; }
/// Signs without a shape: joiners, marks of direction, choices of a variant, control characters.
inline bool IsSilent(char32_t code) {
  return code < ' ' || (code >= 0x7F && code < 0xA0) || (code >= 0x200B && code <= 0x200F) ||
         (code >= 0x2028 && code <= 0x202E) || (code >= 0x2060 && code <= 0x2064) ||
         (code >= 0xFE00 && code <= 0xFE0F) || code == 0xFEFF || (code >= 0xE0100 && code <= 0xE01EF);
}

/// Whether a line may end between these two.
inline bool MayBreak(char32_t before, char32_t after) {
  if (IsSpace(after) || IsSilent(after)) return false;  // they hang over the edge
  if (IsSpace(before)) return true;
  if (IsIn(after,
           U"、。，．・：；？！゛゜ーぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ々…‥」』）】〉》〕］｝’”!?,.:;)]}%"
           U"％℃～")) {
    return false;
  }
  if (IsIn(before, U"「『（【〈《〔［｛‘“([{#＃￥¥$＋+－−")) return false;
  return IsWide(before) || IsWide(after);
}

}  // namespace Engine
