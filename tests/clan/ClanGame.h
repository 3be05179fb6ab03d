#pragma once
#include "Game.h"
#include "clan/ClanDataManager.h"
#include "engine/drive/Driver.h"
#include "localserver/ClanWorld.h"
#include "localserver/Players.h"

namespace Tessmoor::Rix::Clan {

/// The game, with short ways to the clan's calls and to the server's world of clans.
class ClanGame : public GameTest {
 protected:
  using Api = ClanDataManager;

  // Sample clans, and sample players.
  static constexpr int64_t kManual = 1, kAuto = 2, kClosed = 3, kInviting = 5, kForsaken = 6, kFull = 7;
  static constexpr int64_t kInAClan = 900001, kBeginner = 900004, kFree = 900009;

  void TearDown() override { EXPECT_THAT(server.Failures(), testing::IsEmpty()); }
  static ClanDataManager& Cache() { return *ClanDataManager::Instance(); }

  template <class Response>
  Result<Response> Ask(Task<Result<Response>> call) {
    Result<Response> result;
    EXPECT_TRUE(Run(Keep(std::move(call), result)));
    return result;
  }
  /// The client is that of another player from here on; the first one is "first".
  void Become(const std::string& device, const std::string& scene = "Empty") {
    Words().Do("device " + device + " veteran " + scene);
  }
  /// OK to the dialog with each of these texts, in turn.
  template <class... Texts>
  void Agree(const Texts&... texts) {
    ((WaitText(texts), Settle(), TapText("OK")), ...);
    Settle();
  }
  /// A page of the clan's menu.
  void OpenMenu(const std::string& page) {
    if (!IsSeen("MenuButtons")) Tap("ClanCircle/ClanMenu");
    Tap("MenuButtons/" + page);
    Settle();
  }
  void WithClan(int64_t id, const std::function<void(LocalServer::State&, LocalServer::KeptClan&)>& change) {
    server.Change([&](LocalServer::State& state) { change(state, *LocalServer::FindClan(state, id)); });
  }
  /// With sample players who have no clan, from the last one on.
  void FillUp(int64_t id, int size) {
    WithClan(id, [&](auto& state, auto& clan) {
      for (auto& sample : std::views::reverse(LocalServer::SamplePlayers(state))) {
        if (std::ssize(clan.members) < size && !LocalServer::FindClanOf(state, sample)) Join(state, clan, sample);
      }
    });
  }

 private:
  template <class Response>
  static Task<> Keep(Task<Result<Response>> call, Result<Response>& result) {
    result = co_await call;
  }
};

}  // namespace Tessmoor::Rix::Clan
