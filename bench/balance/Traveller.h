#pragma once
#include "localserver/Progress.h"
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

/// A new player on the road through the sample world, over the real calls. The computer fights for both sides.
class Traveller : public ClientTest {
 public:
  struct Habits {
    bool raises = true;  // else the first party goes all the way as it is
    bool summons = true;
    uint32_t luck = 1;
  };
  explicit Traveller(Habits habits);

  /// Fights there so often, each time with other luck, and comes back as if nothing had been.
  Visit Try(const LocalServer::StageRow& stage, int battles);
  /// Wins there, at the last try if it has to be, and makes use of what that gives.
  void Pass(const LocalServer::StageRow& stage);
  /// From now on every stage can be tried.
  void OpenAll();

  std::vector<LocalServer::StageRow> Stages();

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

  void Prepare();
  void Receive();
  void Summon();
  void FormParty();
  void Equip();
  void RaiseUnits();
  void Evolve();
  void RaiseArms();
  void OpenSpheres();

  const Habits m_Habits;
};

}  // namespace Tessmoor::Rix
