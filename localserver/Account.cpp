// Device accounts: sign-up, login, registration and versions.
#include "base/Hash.h"
#include "base/SecureRandom.h"
#include "localserver/Clock.h"
#include "localserver/Server.h"
#include "net/HttpManager.h"

namespace LocalServer {

// Creates the account under the device's uuid and keeps a digest in place of the password.
// try_emplace leaves an existing account untouched, so the same password succeeds again and
// another one gets 400.
static Answer SignUp(Call& call) {
  const std::string uuid = call.Header(HttpManager::HTTP_HEADER_UUID);
  const std::string pw = call.Header(HttpManager::HTTP_HEADER_PASSWORD);
  if (uuid.empty() || pw.empty()) return Answer::Http(400);
  const std::string digest = Hash::calcSHA256(pw);
  const auto [at, isNew] = call.state.accounts.try_emplace(uuid);
  if (isNew) at->second.login = {uuid, digest};
  // A client whose connection broke off asks again.
  return at->second.login.pw == digest ? Answer{} : Answer::Http(400);
}

/// None when there is no such account or the password is wrong.
static PlayerAccount* Find(Call& call, const std::string& uuid, const std::string& pw) {
  auto found = call.state.accounts.find(uuid);
  return found != call.state.accounts.end() && found->second.login.pw == Hash::calcSHA256(pw) ? &found->second
                                                                                              : nullptr;
}

static void MakeMember(Call& call, PlayerAccount& account) {
  // Takes the highest id so far plus one: after 1 and 2 comes 3, with scramble_id 100000003. Begin
  // comes last, when the member is filled in.
  int32_t last = 0;
  for (const auto& [uuid, other] : call.state.accounts) last = std::max(last, other.member.id);
  account.registered = true;
  account.member.id = last + 1;
  account.member.scramble_id = 100000000 + account.member.id;
  account.member.uuid = account.login.uuid;
  account.member.app_version = call.state.appVersion;
  call.server.Begin(account);
}

static Answer Login(Call& call) {
  const std::string uuid = call.Header(HttpManager::HTTP_HEADER_UUID);
  // Erasing also removes the mark, so the handover error comes once and the next login goes on
  // below.
  if (std::erase(call.state.forsaken, uuid)) return Answer::Error(int(ResponseStatus::FORCE_HANDOVER), "");
  // The device has signed up with a folder that is gone, and won't register again.
  if (!call.state.accounts.contains(uuid) && SignUp(call).httpStatus == 200) {
    MakeMember(call, call.state.accounts.at(uuid));
  }
  // Also catches a failed sign-up: with an empty uuid or password no account was made, none is
  // found, and the answer is 401.
  call.account = Find(call, uuid, call.Header(HttpManager::HTTP_HEADER_PASSWORD));
  if (!call.account) return Answer::Http(401);
  // Each login replaces the token of the one before.
  call.account->token = SecureRandom::Guid();
  Data::Player& player = call.account->player;
  player.last_login = TimeText(call.state);
  player.last_login_date = player.last_login.substr(0, 10);
  return {};
}

static Answer Register(Call& call) {
  // Takes uuid and password from the body, where Login takes them from the headers. A body that
  // can't be read gets 401 like a wrong password.
  const auto login = call.Read<Data::AuthData>();
  call.account = login ? Find(call, login->uuid, login->pw) : nullptr;
  if (!call.account) return Answer::Http(401);
  // Registering again keeps the member's id and returns the same member.
  if (!call.account->registered) MakeMember(call, *call.account);
  return Answer::Of(call.account->member);
}

/// All that the client wants to know is in the headers.
static Answer Headers(Call&) { return {}; }

void AddAccount(Server& server) {
  server.Add("signup", Access::Anyone, SignUp);
  server.Add("login", Access::Anyone, Login);
  server.Add("account/register", Access::Anyone, Register);
  server.Add("account/syncServerTime", Access::AnyVersion, Headers);
  server.Add("account/versionCheck", Access::AnyVersion, Headers);
}

}  // namespace LocalServer
