#pragma once
#include "localserver/State.h"

namespace LocalServer {

/// The world and the accounts at one moment between requests.
class Snapshot {
 public:
  /// Closes all kept records.
  explicit Snapshot(State& state);
  /// Accounts that still exist stay where they are, and logged in.
  void Restore(State& state) const;
  bool operator==(const Snapshot&) const = default;

 private:
  std::string m_World;
  std::map<std::string, std::string> m_Accounts;
};

/// One file, replaced in one step; the one before stays beside it. Throws when nobody could read the new one.
void Save(State& state, const std::string& folder);
/// Replaces the world and the accounts; a folder without them gives empty ones. From a damaged or missing file it
/// goes back to the one before, and throws when that is damaged too.
void Load(State& state, const std::string& folder);

}  // namespace LocalServer
