// How far a new player has come, and the name chosen on the way.
#include "localserver/FirstFlow.h"
#include "localserver/ClanWorld.h"
#include "localserver/Server.h"

namespace LocalServer {

static Answer GetProgress(Call& call) {
  return Answer::Of(Data::FirstFlowData{call.account->member.first_flow_progress});
}

static Answer SetStep(Call& call) {
  const auto reached = call.Need<Data::FirstFlowStep::Request>();
  // A reference, so that the assignment below reaches the account itself.
  int32_t& progress = call.account->member.first_flow_progress;
  // Progress can't go back: with 5 kept, a request for step 3 leaves 5, and the answer tells the
  // client 5 as well.
  progress = std::max(progress, reached.step);
  return Answer::Of(Data::FirstFlowStep::Response{progress});
}

static Answer SetName(Call& call) {
  const auto chosen = call.Need<Data::UpdateNameParam>();
  NeedWritten(chosen.userName, kUserNameLimit, "名前");
  call.account->player.user_name = chosen.userName;
  return {};
}

/// The whole of the small asset host.
static Answer GetFirstBundles(Call&) {
  Data::FirstDownloadAssetBundleList answer;
  for (const AssetBundleData& bundle : AssetList()) answer.firstDownloadList.push_back(bundle.Name);
  return Answer::Of(answer);
}

// Goes through all accounts of the state. The progress is set outright, whatever it was, while the
// name is filled in just where it is empty, so a name that was chosen through SetName stays. An
// account that is already through is left with the same values, so a second call changes nothing.
void SkipFirstRun(State& state) {
  for (auto& [uuid, account] : state.accounts) {
    account.member.first_flow_progress = int32_t(RixDef::FirstFlow::Step::Finish);
    if (account.player.user_name.empty()) account.player.user_name = "旅人";
  }
}

void AddFirstFlow(Server& server) {
  server.Add("firstFlow/getData", Access::Player, GetProgress);
  server.Add("firstFlow/getFirstDownloadList", Access::Player, GetFirstBundles);
  server.Add("firstFlow/step", Access::Player, SetStep);
  server.Add("firstFlow/updateUserName", Access::Player, SetName);
}

}  // namespace LocalServer
