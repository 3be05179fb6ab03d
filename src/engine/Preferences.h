#pragma once
#include <string>

/// Small settings by key, in one file of the program's own folder. A key that holds another kind of value, or none,
/// gives the default.
namespace Engine::Preferences {

bool Has(const std::string& key);
std::string GetText(const std::string& key, const std::string& standard = {});
int GetInt(const std::string& key, int standard = 0);
float GetReal(const std::string& key, float standard = 0);
void SetText(const std::string& key, std::string value);
void SetInt(const std::string& key, int value);
void SetReal(const std::string& key, float value);
void Delete(const std::string& key);
/// On the disk when this returns. What isn't flushed is written when the program ends.
void Flush();
/// Forgets what is in memory and reads the file anew when next asked.
void Reload();

}  // namespace Engine::Preferences
