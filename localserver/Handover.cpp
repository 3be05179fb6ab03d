// The account-ID service, the link of a game account with one of its members, and the move of a linked player's data.
#include "base/Hash.h"
#include "base/SecureRandom.h"
#include "localserver/Clock.h"
#include "localserver/Players.h"
#include "localserver/Server.h"
#include "shell/account/HandoverRecords.h"

namespace LocalServer {

/// Members are all addresses at example.com, each with this password. The official site tells so.
static constexpr char kPassword[] = "password";

static Answer Refuse(int status, const std::string& error) {
  return {ToJson(TessmoorId::ResponseError{.error = error}), ResponseStatus::SUCCESS, status};
}

static std::string MemberOf(const std::string& token) { return "member-" + token.substr(0, 16); }

Answer AnswerMember(Call& call) {
  if (call.path == "tessmoorId/login") {
    const auto asked = FromJson<TessmoorId::Login>(call.data);
    if (!asked || !asked->email.ends_with("@example.com") || asked->password != kPassword) {
      return Refuse(401, "メールアドレスまたはパスワードが違います");
    }
    const std::string token = Hash::calcSHA256(asked->email);
    call.state.memberLogins[MemberOf(token)] = {call.state.Now()};
    return {ToJson(TessmoorId::ResponseLogin{token})};
  }
  const auto asked = FromJson<TessmoorId::GetMember>(call.data);
  if (call.path != "tessmoorId/getMember" || !asked || asked->authToken.size() != 64) {
    return Refuse(400, "Client Bad Request");
  }
  return {ToJson(TessmoorId::ResponseGetMember{{MemberOf(asked->authToken)}})};
}

/// Everybody can work out a member's ID from the address. Only who has just logged in there may act as the member,
/// and only with the device that asks first.
static void NeedLogin(Call& call, const std::string& tessmoorId) {
  constexpr int64_t kLogin = 10 * 60;  // seconds
  const auto login = call.state.memberLogins.find(tessmoorId);
  if (login != call.state.memberLogins.end() && call.state.Now() < login->second.time + kLogin) {
    std::string& device = login->second.device;
    if (device.empty()) device = call.account->login.uuid;
    if (device == call.account->login.uuid) return;
  }
  throw Answer::Error(80001, "テスムーアIDにログインし直してください");
}

static PlayerAccount* FindLinked(State& state, const std::string& tessmoorId) {
  for (auto& [uuid, account] : state.accounts) {
    if (!tessmoorId.empty() && account.tessmoorId == tessmoorId) return &account;
  }
  return nullptr;
}

static Answer ConfirmLink(Call& call) {
  const auto asked = call.Need<Account::RequestRegisteredConfirm>();
  if (!asked.isMine) NeedLogin(call, asked.tessmoorId);
  const PlayerAccount* linked = FindLinked(call.state, asked.isMine ? call.account->tessmoorId : asked.tessmoorId);
  if (!linked) return Answer::Of(Account::ResponseRegisteredConfirm());
  return Answer::Of(Account::ResponseRegisteredConfirm{true, linked->player.user_name, linked->linkedAt});
}

/// A member has one game account: an earlier one loses the link.
static Answer Link(Call& call) {
  const auto asked = call.Need<Account::RequestAddTessmoorId>();
  if (asked.tessmoorId.empty()) return Answer::Http(400);
  NeedLogin(call, asked.tessmoorId);
  if (PlayerAccount* before = FindLinked(call.state, asked.tessmoorId)) before->tessmoorId.clear();
  call.account->tessmoorId = asked.tessmoorId;
  call.account->linkedAt = ClockOf(call.state).Format();
  return {};
}

static Answer ConfirmHandover(Call& call) {
  const auto asked = call.Need<Account::RequestHandoverConfirm>();
  NeedLogin(call, asked.tessmoorId);
  const PlayerAccount* linked = FindLinked(call.state, asked.tessmoorId);
  if (!linked) return Answer::Error(80001, "連携されているデータがありません");
  return Answer::Of(Handover::ResponseHandoverConfirm{linked->player.m_chara_id, linked->player.user_name,
                                                      linked->player.lv, Shown(*linked).last_login});
}

/// Others know who has played here, and so may an account ID: they stay, without a device.
static void KeepWithoutDevice(State& state, PlayerAccount account) {
  if (account.player.user_name.empty()) return;
  account.login = {SecureRandom::Guid()};
  account.member.uuid = account.login.uuid;
  account.token.clear();
  state.accounts[account.login.uuid] = std::move(account);
}

/// The device's account becomes the linked one; the old device's is gone, and its next login is told so.
static Answer MoveData(Call& call) {
  const auto asked = call.Need<Account::RequestHandover>();
  const Data::AuthData& login = call.account->login;
  if (login.uuid != asked.uuid || login.pw != Hash::calcSHA256(asked.pw)) return Answer::Http(401);
  NeedLogin(call, asked.tessmoorId);
  PlayerAccount* linked = FindLinked(call.state, asked.tessmoorId);
  if (!linked) return Answer::Error(80001, "連携されているデータがありません");
  if (linked == call.account) return {};
  KeepWithoutDevice(call.state, *call.account);
  PlayerAccount moved = *linked;
  call.state.forsaken.push_back(linked->login.uuid);
  call.state.accounts.erase(linked->login.uuid);
  moved.login = login;
  moved.member.uuid = login.uuid;
  moved.token = call.account->token;
  *call.account = std::move(moved);
  return {};
}

void AddHandover(Server& server) {
  server.Add("account/registeredConfirmTessmoorId", Access::AnyVersion, ConfirmLink);
  server.Add("account/addTessmoorId", Access::AnyVersion, Link);
  server.Add("account/handoverConfirm", Access::AnyVersion, ConfirmHandover);
  server.Add("account/handover", Access::AnyVersion, MoveData);
}

}  // namespace LocalServer
