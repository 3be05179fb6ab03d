// What a watched battle costs in our own code; the GPU's part is left out.
#include <benchmark/benchmark.h>
#include <malloc.h>

#include "bench/Client.h"
#include "bench/Time.h"
//
#include "app/TransitionSceneManager.h"
#include "battle/flow/BattleStateManager.h"
#include "battle/flow/Managers.h"
#include "storage/SaveDataManager.h"

using namespace Tessmoor::Rix;
using namespace Battle;

namespace {

constexpr int32_t kShortStage = 10010102, kCrowdedStage = 50010301;  // five against ten

EState State() { return BattleStateManager::Instance() ? BattleStateManager::Instance()->NowState() : EState::None; }

/// Lets the computer play it to its end. `frame` runs each frame between the set-up and the result.
void Play(BenchClient& client, int32_t stage, const std::function<void()>& frame) {
  auto request = RequestGetBattleInitData::Make();
  request.stage_id = stage;
  request.main_party_no = 1;
  SaveDataManager& store = *SaveDataManager::Instance();
  store.BinaryCacheSave(SaveKeys::KEY_BATTLE_PREPARE_DATA, request, 36000);
  store.BinarySave(SaveKeys::KEY_BINARY_BATTLE_AUTO, int32_t(RixDef::Battle::AutoPlayKind::On));
  auto& scenes = *TransitionSceneManager::Instance();
  scenes.Start(scenes.Transition(TransitionScene::Create("Battle")));
  while (State() != EState::BattleStart) client.Run(0.01);
  while (TheBattle().battleResult == BattleManager::Result::None) frame();
  while (store.ExistBinaryCache(SaveKeys::KEY_BINARY_CACHE_BATTLE_ENTITY_DATA)) client.Run(0.1);
  client.Run(1);
}

/// Everybody has all skills ready, and lives to use them.
void Arm() {
  for (BattleUnit* unit : TheUnits().GetAllUnits()) {
    unit->SetValueHp(9 * unit->Hp());
    unit->SetCurrentHp(unit->Hp());
    unit->DecreaseRecastAll(99);
    unit->SetSecretGaugeValueDirect(unit->GetSecretGaugeMax());
  }
}

/// Limits in microseconds: a frame 1670 on average and 8300 at worst; a frame that computes a turn about 300 more than
/// the others.
void BattleFrame(benchmark::State& state) {
  BenchClient client("Home");
  for (auto _ : state) {
    std::vector<double> frames, turns;
    std::string worstIn;
    double worst = 0, areaSkills = 0, secretSkills = 0, units = 0;
    Play(client, kCrowdedStage, [&] {
      if (frames.empty()) Arm();
      const EState before = State();
      const double begin = ThreadMicroseconds();
      client.app->Step(1.0 / 60);
      frames.push_back(ThreadMicroseconds() - begin);
      if (before != State() && State() == EState::Fighting) {
        turns.push_back(frames.back());
        units = std::max(units, double(TheUnits().GetAliveAllUnits().size()));
        areaSkills += TheBattle().GetTargetUnitAll().size() > 1;
        secretSkills += TheBattle().selectedCommandSkillKind() == RixDef::Skill::Kind::ActiveSecret;
      }
      if (frames.back() > worst) worstIn = Name(before), worst = frames.back();
    });
    const auto average = [](const auto& all) { return std::reduce(all.begin(), all.end()) / double(all.size()); };
    state.counters["frame_us"] = average(frames);
    state.counters["worst_us"] = worst;
    state.counters["turn_us"] = average(turns) - average(frames);
    state.counters["units"] = units;
    state.counters["area_skills"] = areaSkills;
    state.counters["secret_skills"] = secretSkills;
    if (units < 15 || areaSkills == 0 || secretSkills == 0) state.SkipWithError("the battle was too small");
    state.SetLabel("worst in " + worstIn);
  }
}
BENCHMARK(BattleFrame)->Iterations(1);

/// After ten, all that battles keep for each other has been met. Limit: 1.02.
void TwentyBattles(benchmark::State& state) {
  BenchClient client("Home");
  for (auto _ : state) {
    std::vector<double> bytes;
    while (bytes.size() < 20) {
      Play(client, kShortStage, [&] { client.app->Step(0.1); });
      bytes.push_back(double(::mallinfo2().uordblks + ::mallinfo2().hblkhd));
    }
    state.counters["memory_last_to_tenth"] = bytes.back() / bytes[9];
  }
}
BENCHMARK(TwentyBattles)->Iterations(1);

}  // namespace
