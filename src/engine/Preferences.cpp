#include "engine/Preferences.h"

#include <nlohmann/json.hpp>

#include "engine/Files.h"
#include "engine/Log.h"

namespace Engine::Preferences {

namespace {

using Json = nlohmann::json;

class Store {
 public:
  ~Store() {
    try {
      Write();
    } catch (const std::exception&) {
      // The program ends; nobody is left to tell.
    }
  }
  Json& Values() {
    if (!m_IsRead) Load();
    return m_Values;
  }
  void Changed() { m_Changed = true; }
  void Write() {
    if (!m_Changed) return;
    if (!m_IsRead) throw std::runtime_error("nothing is written over preferences that can't be read");
    // Texts come from outside too: one broken letter must not cost all settings.
    Files::Write(m_Path, m_Values.dump(1, ' ', false, Json::error_handler_t::replace), true);
    m_Changed = false;
  }
  void Forget() {
    m_Values = Json::object();
    m_IsRead = m_Changed = false;
  }

 private:
  /// Until it succeeds every access tries it again, and the values live in memory.
  void Load() {
    m_Path = Files::GetFolders().own + "/preferences.json";
    std::optional<std::string> text;
    try {
      text = Files::ReadIfThere(m_Path);
    } catch (const std::runtime_error& error) {
      return Log::Warning(error.what());
    }
    m_IsRead = true;
    if (!text) return;
    const Json read = Json::parse(*text, nullptr, false);
    if (read.is_object()) {
      m_Values.update(read);  // what was set without knowing the player's choice gives way to it
    } else {
      Log::Error("the preferences are damaged; the file is kept aside");
      std::rename(m_Path.c_str(), (m_Path + ".damaged").c_str());
    }
  }
  Json m_Values = Json::object();
  std::string m_Path;
  bool m_IsRead = false;
  bool m_Changed = false;
};
Store s_Store;

template <class T>
void Set(const std::string& key, T value) {
  Json& place = s_Store.Values()[key];
  Json next(std::move(value));
  if (place == next && place.type() == next.type()) return;
  place = std::move(next);
  s_Store.Changed();
}

/// The value when it is of the wanted kind.
const Json* Find(const std::string& key, bool (Json::*isWanted)() const noexcept) {
  const Json& values = s_Store.Values();
  auto found = values.find(key);
  return found != values.end() && ((*found).*isWanted)() ? &*found : nullptr;
}

}  // namespace

bool Has(const std::string& key) { return s_Store.Values().contains(key); }

std::string GetText(const std::string& key, const std::string& standard) {
  const Json* value = Find(key, &Json::is_string);
  return value ? value->get<std::string>() : standard;
}
int GetInt(const std::string& key, int standard) {
  const Json* value = Find(key, &Json::is_number_integer);
  return value ? value->get<int>() : standard;
}
float GetReal(const std::string& key, float standard) {
  const Json* value = Find(key, &Json::is_number_float);
  return value ? value->get<float>() : standard;
}

void SetText(const std::string& key, std::string value) { Set(key, std::move(value)); }
void SetInt(const std::string& key, int value) { Set(key, value); }
void SetReal(const std::string& key, float value) { Set(key, value); }

void Delete(const std::string& key) {
  if (s_Store.Values().erase(key)) s_Store.Changed();
}
void Flush() { s_Store.Write(); }
void Reload() { s_Store.Forget(); }

}  // namespace Engine::Preferences
