#pragma once
#include <string>
#include <string_view>

namespace Engine {

/// Takes the next character off UTF-8 text; a damaged byte gives U+FFFD.
char32_t TakeCharacter(std::string_view& text);

/// UTF-8 as characters, and back.
std::u32string Characters(std::string_view text);
std::string Utf8(std::u32string_view characters);

}  // namespace Engine
