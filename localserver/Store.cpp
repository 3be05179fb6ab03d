/*
 * Keeps the world and the accounts as JSON in a folder, and as packed strings in memory for going
 * back within a run. `Save` and `Snapshot` first close all kept records, so that their texts are
 * up to date; references from `Kept::Get` end there. `Load` reads the file again and turns to
 * `GoBack` when that fails.
 */
#include "localserver/Store.h"

#include <simdjson.h>

#include <filesystem>
#include <iostream>

#include "base/Record.h"
#include "engine/Files.h"

namespace LocalServer {
struct Stored {
  KeptWorld world;
  std::vector<PlayerAccount> accounts;
};
}  // namespace LocalServer
template struct Tessmoor::Rix::Describes<LocalServer::KeptText, LocalServer::Kept, LocalServer::GivenAnswer,
                                         LocalServer::PlayerAccount, LocalServer::KeptWorld, LocalServer::Stored>;

namespace LocalServer {

static constexpr char kFile[] = "/state.json";
static constexpr char kBefore[] = "/state.before.json";  // the one that it has replaced
static constexpr char kDamaged[] = "/state.damaged.json";

// Samples are closed as well, because they are kept as part of the world.
static void CloseAll(State& state) {
  state.kept.Close();
  for (PlayerAccount& sample : state.samples) sample.kept.Close();
  for (auto& [uuid, account] : state.accounts) account.kept.Close();
}

Snapshot::Snapshot(State& state) {
  CloseAll(state);
  m_World = Pack<KeptWorld>(state);
  for (const auto& [uuid, account] : state.accounts) m_Accounts[uuid] = Pack(account);
}

// Assigning through the kept base types leaves tokens, tables and the clock untouched. Assigning a
// `Kept` also drops its open records, so changes made since the snapshot can't be written later.
void Snapshot::Restore(State& state) const {
  static_cast<KeptWorld&>(state) = Unpack<KeptWorld>(m_World).value();
  // Accounts made since the snapshot go. One that has vanished since is made anew by the loop
  // below, without a token and so logged out.
  std::erase_if(state.accounts, [this](const auto& entry) { return !m_Accounts.contains(entry.first); });
  for (const auto& [uuid, packed] : m_Accounts) {
    static_cast<KeptAccount&>(state.accounts[uuid]) = Unpack<PlayerAccount>(packed).value();
  }
}

void Save(State& state, const std::string& folder) {
  CloseAll(state);
  std::string accounts;
  for (const auto& [uuid, account] : state.accounts) accounts += (accounts.empty() ? "\n" : ",\n") + ToJson(account);
  const std::string text = R"([{"world":)" + ToJson<KeptWorld>(state) + R"(,"accounts":[)" + accounts + "]}]\n";
  simdjson::dom::parser parser;
  // This check comes before either file is touched, so a text that can't be parsed leaves both as
  // they were.
  if (parser.parse(text).error()) throw std::logic_error("nobody could read what is to be kept");
  if (Files::Exists(folder + kFile)) {
    std::error_code none;  // some disks have no links
    std::filesystem::remove(folder + kBefore, none);
    // The old file gets a second name before the new one is written. Both names share one content,
    // so `Files::Write` must put a new file in place and not write into the old one. Where links
    // fail, saving goes on without a file to go back to.
    std::filesystem::create_hard_link(folder + kFile, folder + kBefore, none);
  }
  Files::Write(folder + kFile, text);
}

static std::optional<Stored> Read(const std::optional<std::string>& text) {
  auto stored = text ? FromJson<std::vector<Stored>>(*text) : std::nullopt;
  // `Save` writes a list with exactly one entry; any other count is treated like an unreadable
  // file.
  if (!stored || stored->size() != 1) return std::nullopt;
  return std::move(stored->front());
}

/// The world as it was one change before; a damaged file is put aside.
static std::optional<Stored> GoBack(const std::string& folder) {
  const auto text = Files::ReadIfThere(folder + kBefore);
  auto stored = Read(text);
  if (!stored) return std::nullopt;
  if (Files::Exists(folder + kFile)) {
    std::filesystem::copy_file(folder + kFile, folder + kDamaged, std::filesystem::copy_options::overwrite_existing);
  }
  // The good text becomes the main file again, so the next `Load` reads it directly. The bad file
  // has been copied aside by then.
  Files::Write(folder + kFile, *text);
  std::cerr << folder + kFile + " was damaged or missing: the last change is lost\n";
  return stored;
}

void Load(State& state, const std::string& folder) {
  // Only when both files are absent does an empty world begin. If just the main one is absent,
  // `Read` gives nothing and `GoBack` takes over.
  const bool isNew = folder.empty() || (!Files::Exists(folder + kFile) && !Files::Exists(folder + kBefore));
  auto stored = isNew ? Stored() : Read(Files::ReadIfThere(folder + kFile));
  if (!stored) stored = GoBack(folder);
  if (!stored) throw std::runtime_error(folder + kFile + " is damaged");
  static_cast<KeptWorld&>(state) = stored->world;
  state.accounts.clear();
  // The file lists accounts without their keys, so each is filed under the uuid in its own login.
  for (const PlayerAccount& account : stored->accounts) state.accounts[account.login.uuid] = account;
  state.memberLogins.clear();
}

}  // namespace LocalServer
