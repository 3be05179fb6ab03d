#include "localserver/Store.h"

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

void Snapshot::Restore(State& state) const {
  static_cast<KeptWorld&>(state) = Unpack<KeptWorld>(m_World).value();
  std::erase_if(state.accounts, [this](const auto& entry) { return !m_Accounts.contains(entry.first); });
  for (const auto& [uuid, packed] : m_Accounts) {
    static_cast<KeptAccount&>(state.accounts[uuid]) = Unpack<PlayerAccount>(packed).value();
  }
}

void Save(State& state, const std::string& folder) {
  CloseAll(state);
  std::string accounts;
  for (const auto& [uuid, account] : state.accounts) accounts += (accounts.empty() ? "\n" : ",\n") + ToJson(account);
  Files::MakeFolder(folder);
  Files::Write(folder + kFile, R"([{"world":)" + ToJson<KeptWorld>(state) + R"(,"accounts":[)" + accounts + "]}]\n");
}

void Load(State& state, const std::string& folder) {
  const bool isThere = !folder.empty() && Files::Exists(folder + kFile);
  auto stored = ReadRows<Stored>(isThere ? Files::Read(folder + kFile) : "[{}]");
  if (!stored || stored->size() != 1) throw std::runtime_error(folder + kFile + " is damaged");
  static_cast<KeptWorld&>(state) = stored->front().world;
  state.accounts.clear();
  for (const PlayerAccount& account : stored->front().accounts) state.accounts[account.login.uuid] = account;
}

}  // namespace LocalServer
