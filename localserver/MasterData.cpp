// The master tables, the legal texts and the notice of maintenance.
#include "base/Hash.h"
#include "core/records/ExchangeRecords.h"
#include "engine/Files.h"
#include "localserver/Master.h"
#include "localserver/Server.h"

namespace LocalServer {

std::string TextOfRows(const State& state, const std::string& name) {
  if (!name.ends_with(".json")) return state.tables.at(name);
  const std::string text = Files::Read(SampleFolder() + name);
  return text.starts_with('{') ? "[" + text + "]" : text;
}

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
  static constexpr std::pair<const char*, const char*> kArticles[] = {
      {"はじめに", "ゲームをお楽しみいただくための約束ごとです。\nお読みになったうえで、ゲームをご利用ください。"},
      {"プレイデータ", "データはこの端末の中だけに保存されます。\nアプリを削除すると、端末のデータは失われます。"},
      {"禁止すること",
       "ほかのプレイヤーの迷惑となる行為、データの改ざん、\nサーバーに過度の負担をかける行為を禁止します。"},
      {"サービスの中断", "メンテナンスや障害のため、予告なくサービスを\n中断することがあります。"},
      {"内容の変更",
       "必要に応じて、内容を変更することがあります。\n変更は、ゲームの中で表示した時から効力を持ちます。"}};
  const std::string title = kTitles[asked->id - 1];
  std::string text = "これは手元のサーバーが返す" + title + "の見本です。";
  int number = 0;
  for (const auto& [name, body] : kArticles) {
    text += "\n\n<color=#F6E7C1>第" + std::to_string(++number) + "条　" + name + "</color>\n" + body;
  }
  return Answer::Of(Data::Policy::Response{title, text});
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
  server.AddFile("maintenance.txt", "ただいまメンテナンスを行っています。\n終了まで、今しばらくお待ちください。");
}

}  // namespace LocalServer
