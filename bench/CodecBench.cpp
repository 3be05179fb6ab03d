// Costs of the record codec against the usual libraries, each as a ratio within one run: the counter "ratio" is what
// the limits speak of.
#include <benchmark/benchmark.h>

#include <msgpack.hpp>
#include <nlohmann/json.hpp>

#include "bench/Time.h"
#include "core/records/MasterRows.h"
#include "core/records/PlayerRecords.h"

using namespace Tessmoor::Rix;

namespace {

// The msgpack-cxx side of the comparison. MSGPACK_DEFINE_MAP uses the field names as keys, and
// UnpackUnits reads into this type the bytes that Pack made of Data::T_Unit, so the names must
// stay those of the record: a key that isn't found leaves its field at the default without an
// error.
struct OtherUnit {
  std::string id;
  int64_t m_unit_id = 0;
  int32_t exp = 0;
  std::vector<int32_t> completed_board_nos;
  std::string t_arms_id_1, t_arms_id_2, t_arms_id_3;
  bool class_change_flg = false;
  int32_t created = 0;
  MSGPACK_DEFINE_MAP(id, m_unit_id, exp, completed_board_nos, t_arms_id_1, t_arms_id_2, t_arms_id_3, class_change_flg,
                     created)
};

// Works for either type, since both have these fields, so each library gets equal data. Sizes vary
// on purpose of the test: unit 0 has no boards and exp 0, unit 39 has 39 boards, unit 999 has exp
// 976023, and one in three has an empty first arms id.
template <class T>
std::vector<T> MakeUnits() {
  std::vector<T> units(1000);
  for (int i = 0; i < 1000; ++i) {
    T& unit = units[i];
    unit.id = "5f3a9c0e7b" + std::to_string(100000 + i);
    unit.m_unit_id = 4700005 + i;
    unit.exp = i * 977;
    for (int no = 1; no <= i % 40; ++no) unit.completed_board_nos.push_back(no);
    if (i % 3) unit.t_arms_id_1 = "6a11b2c3d4" + std::to_string(100000 + i);
    unit.created = 1500000000 + i;
  }
  return units;
}

/// 1,000 player units against msgpack-cxx's typed conversion. Limit: 1.
void PackUnits(benchmark::State& state) {
  auto units = MakeUnits<Data::T_Unit>();
  auto others = MakeUnits<OtherUnit>();
  double own = 0, other = 0;
  for (auto _ : state) {
    // Time gives the shortest of 200 rounds, and the next iteration overwrites it, so the counters
    // show the last of the five.
    own = Time(200, [&] { benchmark::DoNotOptimize(Pack(units)); });
    other = Time(200, [&] {
      // A new buffer in each round, so that its growth is part of the cost.
      msgpack::sbuffer buffer;
      msgpack::pack(buffer, others);
      benchmark::DoNotOptimize(buffer.data());
    });
  }
  state.counters["ratio"] = own / other;
  state.counters["own_us"] = own * 1e6;
}
BENCHMARK(PackUnits)->Iterations(5);

void UnpackUnits(benchmark::State& state) {
  std::string bytes = Pack(MakeUnits<Data::T_Unit>());
  double own = 0, other = 0;
  for (auto _ : state) {
    // Both sides read the same bytes, which our own codec wrote.
    own = Time(200, [&] { benchmark::DoNotOptimize(Unpack<std::vector<Data::T_Unit>>(bytes)->size()); });
    other = Time(200, [&] {
      // Unpacking builds a tree of objects first, and as() then converts it; both steps count.
      auto handle = msgpack::unpack(bytes.data(), bytes.size());
      benchmark::DoNotOptimize(handle.get().as<std::vector<OtherUnit>>().size());
    });
  }
  state.counters["ratio"] = own / other;
  state.counters["own_us"] = own * 1e6;
}
BENCHMARK(UnpackUnits)->Iterations(5);

/// 50,000 master rows from their JSON text against nlohmann json. Limit: 0.2.
void ReadMasterRows(benchmark::State& state) {
  std::vector<Data::M_unit_lv> rows(50000);
  // The values go by position, in the order in which the loop below reads the keys. Row 12345 gets
  // id 12346, growthType 123, lv 45, exp 11250 and addHp 15.
  for (int i = 0; i < 50000; ++i) rows[i] = {i + 1, i / 100, i % 100, i % 100 * 250, i % 90, 12, 9, 11, 8, 5};
  std::string text = ToJson(rows);
  double own = 0, other = 0;
  for (auto _ : state) {
    own = Time(5, [&] { benchmark::DoNotOptimize(FromJson<std::vector<Data::M_unit_lv>>(text)->size()); });
    other = Time(5, [&] {
      std::vector<Data::M_unit_lv> read;
      // The whole text becomes a document before the first row is read, and each field is then
      // looked up by its key.
      for (const auto& row : nlohmann::json::parse(text)) {
        read.push_back({row.at("id"), row.at("growthType"), row.at("lv"), row.at("exp"), row.at("addHp"),
                        row.at("addPatk"), row.at("addPdef"), row.at("addMatk"), row.at("addMdef"), row.at("addAgi")});
      }
      benchmark::DoNotOptimize(read.size());
    });
  }
  state.counters["ratio"] = own / other;
  state.counters["own_ms"] = own * 1e3;
}
BENCHMARK(ReadMasterRows)->Iterations(3);

}  // namespace
