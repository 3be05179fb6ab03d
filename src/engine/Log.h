#pragma once
#include <string>
#include <string_view>

namespace Engine::Log {

/// Where log lines go besides the console; "" for nowhere. Never the game's data folder.
void Open(const std::string& file);
void Info(std::string_view text);
void Warning(std::string_view text);
void Error(std::string_view text);
/// Warnings and errors since the last call: tests look at them.
std::string Taken();

}  // namespace Engine::Log
