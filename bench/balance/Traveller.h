#pragma once
#include "localserver/Progress.h"
#include "net/Url.h"
#include "tests/net/Client.h"

namespace Tessmoor::Rix {

/// How battles at a stage went: sums over all of them.
struct Trials {
  int32_t battles = 0, wins = 0, turns = 0;
  int32_t seconds = 0;  // as long as somebody takes who plays by hand
  float lostHp = 0;     // shares of the party's
  int32_t crowns = 0;   // wins in which nobody fell
  float blows = 0;      // shares of an enemy's HP that plain attacks took
  int32_t blowsDealt = 0;
  int32_t skills = 0;  // that enemies used, besides plain attacks
  int32_t risen = 0;   // units that the victory has brought to another level

  void Add(const Trials& other);
};

/// Who has come to a stage, and what they would find there.
struct Visit {
  int32_t stage = 0;
  std::string title;
  int32_t difficulty = 0;
  Trials trials;
  std::string party;
  int32_t playerLevel = 0, gil = 0, mana = 0, gems = 0;
};

/// How far the player has come after so many days, and what lies unspent.
struct Standing {
  int32_t day = 0;
  int32_t power = 0;                                        // as the formation shows it
  int32_t stars = 0, spheres = 0, levels = 0, classes = 0;  // of the five who fight
  int32_t story = 0;                                        // stages
  int32_t gil = 0, mana = 0, exp = 0, gems = 0;
};

/// A new player on the road through the sample world, over the real calls. The computer fights for both sides.
class Traveller : public ClientTest {
 public:
  struct Habits {
    bool raises = true;  // else they go straight to the quests, all the way, with the party that stands there
    bool summons = true;
    bool repeats = false;  // the story's last battle, for the levels that it brings
    uint32_t luck = 1;
  };
  explicit Traveller(Habits habits);

  /// Fights there so often, each time with other luck, and comes back as if nothing had been.
  Visit Try(const LocalServer::StageRow& stage, int battles);
  /// Wins there, at the last try if it has to be, and makes use of what that gives. Tells how many units have risen.
  int32_t Pass(const LocalServer::StageRow& stage);
  /// From now on every stage can be tried.
  void OpenAll();

  std::vector<LocalServer::StageRow> Stages();

  /// Comes back the next evening, and plays for so many minutes whatever is worth it.
  Standing Live(int32_t minutes);

 private:
  void TestBody() override {}

  template <class Response, class Request>
  Response Ask(const std::string& path, const Request& request);
  template <class Request>
  void Send(const std::string& path, const Request& request);
  template <class F>
  auto Look(F look);
  int32_t Count(int32_t item);
  std::string Party();

  /// The first party's units, without those behind them.
  static std::vector<Data::T_Unit*> Fighters(LocalServer::Owner owner);
  Trials Play(const LocalServer::StageRow& stage, uint32_t luck, bool mustWin = false);
  bool CanSkip(const LocalServer::StageRow& stage);
  void Skip(const LocalServer::StageRow& stage);
  void Prepare();
  void Receive();
  void Summon();
  void FormParty();
  void Equip();
  void RaiseUnits();
  void Evolve();
  void RaiseArms();
  void OpenSpheres();

  std::optional<LocalServer::StageRow> Choose();
  void Shop();
  static std::set<int32_t> Wishes(LocalServer::Owner owner);
  void EvolveArms();
  void ChangeClasses();
  Standing Stand();

  const Habits m_Habits;
  int32_t m_Day = 0, m_NightsToday = 0;
  uint32_t m_Battles = 0;
  std::map<int32_t, int32_t> m_LostOn;  // the day of the last defeat, by stage
};

// The calls.

template <class Response, class Request>
Response Traveller::Ask(const std::string& path, const Request& request) {
  auto con = Connection::Make(ClientSettings::Get().hostUrl + Data::Url::AppRoute + path);
  con->SetSendData(request);
  std::optional<Response> answer;
  const auto fetch = [](std::shared_ptr<Connection> con, std::optional<Response>& answer) -> Task<> {
    answer = co_await HttpManager::Instance()->Fetch<Response>(con);
  };
  const TaskHandle call = screen->Start(fetch(con, answer));
  StepUntil([&] { return call.IsEnded() || Modal().IsShow(); });
  if (!answer) throw std::runtime_error(path + ": " + (Modal().IsShow() ? ErrorText() : "no answer"));
  return std::move(*answer);
}

template <class Request>
void Traveller::Send(const std::string& path, const Request& request) {
  auto con = Connection::Make(ClientSettings::Get().hostUrl + Data::Url::AppRoute + path);
  con->SetSendData(request);
  const TaskHandle call = screen->Start(HttpManager::Instance()->WWW(con));
  StepUntil([&] { return call.IsEnded() || Modal().IsShow(); });
  if (Modal().IsShow()) throw std::runtime_error(path + ": " + ErrorText());
}

template <class F>
auto Traveller::Look(F look) {
  std::invoke_result_t<F, LocalServer::Owner> seen{};
  server.Change(
      [&](LocalServer::State& state) { seen = look(LocalServer::Owner{state, state.accounts.begin()->second}); });
  return seen;
}

}  // namespace Tessmoor::Rix
