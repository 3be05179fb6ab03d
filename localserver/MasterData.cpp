// The master tables, the legal texts and the notice of maintenance.
#include "core/ExchangeRecords.h"
#include "core/MasterRows.h"
#include "engine/Files.h"
#include "localserver/Server.h"
#include "net/Hash.h"

namespace LocalServer {

static Answer GetVersions(Call& call) {
  std::vector<Data::ResponseMasterVersionData> versions;
  for (const auto& [name, rows] : call.state.tables) {
    versions.push_back({name, Hash::calcSHA256(rows), static_cast<int64_t>(rows.size())});
  }
  return Answer::Of(versions);
}

static Answer Download(Call& call) {
  const auto names = call.Read<std::vector<std::string>>();
  if (!names) return Answer::Http(400);
  std::vector<Data::ResponseMasterData> tables;
  for (const std::string& name : *names) {
    auto found = call.state.tables.find(name);
    if (found != call.state.tables.end()) tables.push_back({name, found->second});
  }
  return Answer::Of(tables);
}

static Answer GetAgreement(Call& call) {
  static constexpr const char* kTitles[] = {"利用規約", "プライバシーポリシー", "資金決済法", "特定商取引法"};
  const auto asked = call.Read<Data::Policy::Request>();
  if (!asked || asked->id < 1 || asked->id > std::ssize(kTitles)) return Answer::Http(400);
  const std::string title = kTitles[asked->id - 1];
  return Answer::Of(Data::Policy::Response{title, "これは手元のサーバーが返す" + title +
                                                      "の見本です。\n\n"
                                                      "データはこの端末の中だけに保存されます。"});
}

/// While there is maintenance, the answer is status 503 instead.
static Answer NoMaintenance(Call&) { return Answer::Of(Data::Maintenance::Response{}); }

std::string MasterVersion(const State& state) {
  std::string all;
  for (const auto& [name, rows] : state.tables) all += name + Hash::calcSHA256(rows);
  return Hash::calcSHA256(all).substr(0, 12);
}

void AddMasterData(Server& server) {
  server.Change([](State& state) {
    for (const std::string& path : Files::List(SampleFolder() + "master")) {
      const size_t name = path.rfind('/') + 1;
      state.tables[path.substr(name, path.rfind('.') - name)] = Files::Read(path);
    }
  });
  server.Add("master/getMastersDataVersion", Access::Player, GetVersions);
  server.Add("master/downloadMasterData", Access::Player, Download);
  server.Add("master/getAgreementText", Access::Anyone, GetAgreement);
  server.Add("maintenance", Access::Anyone, NoMaintenance);
  server.AddFile("maintenance.txt", "ただいまメンテナンス中です。");
}

}  // namespace LocalServer
