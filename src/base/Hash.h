#pragma once

/// Digests, written out as text.
namespace Tessmoor::Rix::Hash {

/// 64 lower-case hexadecimal digits.
std::string calcSHA256(std::string_view data);
/// 32 upper-case hexadecimal digits.
std::string calcMD5(std::string_view data);

std::string ToHex(std::string_view bytes);
/// None when a character is no digit. A last odd one is ignored.
std::optional<std::string> FromHex(std::string_view text);

}  // namespace Tessmoor::Rix::Hash
