// The master tables, the legal texts and the notice of maintenance.
#include "base/Hash.h"
#include "base/Record.h"
#include "base/Text.h"
#include "core/records/ExchangeRecords.h"
#include "engine/Files.h"
#include "localserver/Master.h"
#include "localserver/Server.h"

namespace LocalServer {

// The article's number isn't stored; GetAgreement counts it from the order in the file.
struct Article {
  std::string name, text;
};
/// A legal text.
struct Terms {
  int32_t id = 0;
  std::string title;
  std::string text;
  std::vector<Article> articles;
};

}  // namespace LocalServer

// An explicit instantiation has to stand in a namespace that encloses the template, so LocalServer
// is closed before it and opened again after it.
template struct Tessmoor::Rix::Describes<LocalServer::Article, LocalServer::Terms>;

namespace LocalServer {

std::string TextOfRows(const State& state, const std::string& name) {
  // A name that isn't in the state's tables makes at() throw.
  if (!name.ends_with(".json")) return state.tables.at(name);
  const std::string text = Files::Read(SampleFolder() + name);
  // Sample parses a vector, so a single object {…} becomes [{…}]. Only the first character is
  // tested: the brace must open the file.
  return text.starts_with('{') ? "[" + text + "]" : text;
}

// Hash and size are taken from the same text that Download hands out. The size is in bytes, not in
// rows.
static Answer GetVersions(Call& call) {
  std::vector<Data::ResponseMasterVersionData> versions;
  for (const auto& [name, rows] : call.state.tables) {
    versions.push_back({name, Hash::calcSHA256(rows), static_cast<int64_t>(rows.size())});
  }
  return Answer::Of(versions);
}

static Answer Download(Call& call) {
  const auto names = call.Need<std::vector<std::string>>();
  std::vector<Data::ResponseMasterData> tables;
  for (const std::string& name : names) {
    auto found = call.state.tables.find(name);
    // Unknown names are left out without an error, so the answer can be shorter than the request.
    if (found != call.state.tables.end()) tables.push_back({name, found->second});
  }
  return Answer::Of(tables);
}

static Answer GetAgreement(Call& call) {
  const auto* terms = Sample<Terms>(call.state, "terms.json").Find(call.Need<Data::Policy::Request>().id);
  if (!terms) return Answer::Http(400);
  std::string text = terms->text;
  int32_t number = 0;
  for (const Article& article : terms->articles) {
    // The number is raised before it is used, so the first article reads 第1条.
    text += Fill("\n\n<color=#F6E7C1>第{0}条　{1}</color>\n{2}", ++number, article.name, article.text);
  }
  return Answer::Of(Data::Policy::Response{terms->title, text});
}

/// While there is maintenance, the answer is status 503 instead.
static Answer NoMaintenance(Call&) { return Answer::Of(Data::Maintenance::Response{}); }

// A digest over each table's name and digest, so that a change in one table gives another version.
// It keeps the first 12 characters.
std::string MasterVersion(const State& state) {
  std::string all;
  for (const auto& [name, rows] : state.tables) all += name + Hash::calcSHA256(rows);
  return Hash::calcSHA256(all).substr(0, 12);
}

void AddMasterData(Server& server) {
  server.Change([](State& state) {
    for (const std::string& path : Files::List(SampleFolder() + "master")) {
      // "…/master/m_item.json" becomes "m_item", which must match what TableOf returns. Without a
      // slash, npos + 1 wraps to 0 and the name starts at the front.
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
