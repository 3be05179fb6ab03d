// Device accounts: sign-up, login, registration, versions, the player's own records and the account-ID link.
#include "localserver/Server.h"
#include "net/HttpManager.h"
#include "net/SecureRandom.h"

namespace LocalServer {

static Answer SignUp(Call& call) {
  const std::string uuid = call.Header(HttpManager::HTTP_HEADER_UUID);
  const std::string pw = call.Header(HttpManager::HTTP_HEADER_PASSWORD);
  if (uuid.empty() || pw.empty() || call.state.accounts.contains(uuid)) return Answer::Http(400);
  call.state.accounts[uuid].login = {uuid, pw};
  return {};
}

static Answer Login(Call& call) {
  auto found = call.state.accounts.find(call.Header(HttpManager::HTTP_HEADER_UUID));
  if (found == call.state.accounts.end()) return Answer::Http(401);
  PlayerAccount& account = found->second;
  if (account.login.pw != call.Header(HttpManager::HTTP_HEADER_PASSWORD)) return Answer::Http(401);
  account.token = SecureRandom::Guid();
  call.account = &account;
  return {};
}

static Answer Register(Call& call) {
  const auto login = call.Read<Data::AuthData>();
  auto found = login ? call.state.accounts.find(login->uuid) : call.state.accounts.end();
  if (found == call.state.accounts.end() || found->second.login.pw != login->pw) return Answer::Http(401);
  PlayerAccount& account = found->second;
  if (!account.registered) {
    account.registered = true;
    account.member.id = static_cast<int32_t>(call.state.accounts.size());
    account.member.scramble_id = 100000000 + account.member.id;
    account.member.uuid = login->uuid;
    account.member.app_version = call.state.appVersion;
  }
  call.account = &account;
  return Answer::Of(account.member);
}

static Answer GetData(Call& call) {
  return Answer::Of(Data::GetData::Response{call.account->member, call.account->player});
}

/// All that the client wants to know is in the headers.
static Answer Headers(Call&) { return {}; }

static Answer ConfirmTessmoorId(Call& call) {
  const auto asked = call.Read<Account::RequestRegisteredConfirm>();
  if (!asked) return Answer::Http(400);
  Account::ResponseRegisteredConfirm answer;
  for (const auto& [uuid, account] : call.state.accounts) {
    if (account.tessmoorId != asked->tessmoorId) continue;
    answer = {true, "リクス", "2021/03/04 05:06:07"};
  }
  return Answer::Of(answer);
}

static Answer AddTessmoorId(Call& call) {
  const auto asked = call.Read<Account::RequestAddTessmoorId>();
  if (!asked) return Answer::Http(400);
  call.account->tessmoorId = asked->tessmoorId;
  return {};
}

void AddAccount(Server& server) {
  server.Add("signup", Access::Anyone, SignUp);
  server.Add("login", Access::Anyone, Login);
  server.Add("account/register", Access::Anyone, Register);
  server.Add("account/syncServerTime", Access::AnyVersion, Headers);
  server.Add("account/versionCheck", Access::AnyVersion, Headers);
  server.Add("account/registeredConfirmTessmoorId", Access::AnyVersion, ConfirmTessmoorId);
  server.Add("account/addTessmoorId", Access::AnyVersion, AddTessmoorId);
  server.Add("player/get_data", Access::Player, GetData);
}

}  // namespace LocalServer
