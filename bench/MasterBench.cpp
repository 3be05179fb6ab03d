// Looking rows of the master tables up, as a ratio to a plain map within one run.
#include <benchmark/benchmark.h>

#include "bench/Time.h"
#include "core/master/MasterDataManager.h"

using namespace Tessmoor::Rix;

namespace {

/// 5,000 rows by id against `unordered_map::find`. Limit: 2.
void FindMasterRow(benchmark::State& state) {
  World world;
  auto& tables = Node::Make("MasterDataManager").Add<MasterDataManager>();
  std::vector<Data::M_skill_active> rows(5000);
  std::unordered_map<int64_t, const Data::M_skill_active*> plain;
  std::vector<int64_t> ids;
  for (int64_t i = 0; i < int64_t(rows.size()); ++i) {
    rows[i].id = 100010 + i * 7;
    rows[i].directId = int32_t(i);
    // Points into `rows`, which must not grow or move after this.
    plain[rows[i].id] = &rows[i];
    // 2741 and 5000 share no factor, so each row is asked for exactly once, but out of order: i =
    // 1 gives row 2741, i = 2 gives row 482.
    ids.push_back(100010 + i * 2741 % 5000 * 7);
  }
  tables.FindTable(MasterDataManager::kM_Skill_Active)->ReadJson(ToJson(rows));

  // One loop for both lookups, so that they differ in `find` alone. The sum makes each found row
  // be read.
  const auto time = [&](const auto& find) {
    return Time(200, [&] {
      int64_t sum = 0;
      for (int64_t id : ids) sum += find(id);
      benchmark::DoNotOptimize(sum);
    });
  };
  double own = 0, other = 0;
  for (auto _ : state) {
    // The call of Instance() is part of each lookup's cost.
    own = time([](int64_t id) { return MasterDataManager::Instance()->GetMSkillActive(id)->directId; });
    other = time([&](int64_t id) { return plain.find(id)->second->directId; });
  }
  state.counters["ratio"] = own / other;
  // The time is for a pass over 5,000 ids, hence the division.
  state.counters["own_ns"] = own * 1e9 / double(ids.size());
}
BENCHMARK(FindMasterRow)->Iterations(5);

}  // namespace
