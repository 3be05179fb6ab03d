#pragma once
#include "core/records/MasterRows.h"
#include "storage/SaveDataManager.h"

namespace Tessmoor::Rix {

/// A loaded row. Whoever holds it keeps it, also after the tables are dropped.
template <class T>
using MasterRow = std::shared_ptr<const T>;
template <class T>
using MasterRows = std::vector<MasterRow<T>>;

/// The field of a row, or its zero value when there is no row.
template <class T, class F>
F FieldOf(const MasterRow<T>& row, F T::* field) {
  return row ? row.get()->*field : F();
}

/// The row, for those that can't go on without it. Tables that don't fit together raise an error that names the gap.
template <class T>
const MasterRow<T>& Require(const MasterRow<T>& row, std::string_view what, int64_t id) {
  if (!row) throw std::out_of_range("not found " + std::string(what) + ":" + std::to_string(id));
  return row;
}

class MasterTableBase {
 public:
  /// The store's folder for all that belongs to the tables.
  static constexpr char kMasterDataCacheDir[] = "AppMasterData";

  MasterTableBase(std::vector<MasterTableBase*>& tables, std::string_view name) : name(name) { tables.push_back(this); }
  MasterTableBase(const MasterTableBase&) = delete;
  virtual ~MasterTableBase() = default;

  /// Replaces the rows by those of a JSON array. False, and the table stays as it was, when the text is damaged.
  virtual bool ReadJson(std::string_view json) = 0;
  /// The table's copy on the device. False, and the table stays as it was, when it is missing or damaged.
  virtual bool Load() = 0;
  virtual Task<> SaveAsync() const = 0;
  virtual void Clear() = 0;
  /// Also with no rows in it.
  bool IsFilled() const { return m_IsFilled; }

  const std::string_view name;

 protected:
  std::string CacheKey() const { return "MasterData_" + std::string(name); }

  bool m_IsFilled = false;
};

/// The rows of one master table as they came. `Key` finds the first row with a value at once, `Group` all rows that
/// share one: ordered by `Order`, or as they came.
template <class T, auto Key, auto Group = nullptr, auto Order = nullptr>
class MasterTable : public MasterTableBase {
  template <class F>
  static F TypeOfField(F T::*);
  using KeyValue = decltype(TypeOfField(Key));

 public:
  using MasterTableBase::MasterTableBase;

  void Fill(std::vector<T> rows) {
    Clear();
    m_Block = std::make_shared<const std::vector<T>>(std::move(rows));
    m_All.reserve(m_Block->size());
    m_ByKey.reserve(m_Block->size());
    for (const T& row : *m_Block) {
      const auto& shared = m_All.emplace_back(m_Block, &row);
      m_ByKey.try_emplace(row.*Key, shared);
      if constexpr (Group != nullptr) Insert(m_Groups[row.*Group], shared);
    }
    m_IsFilled = true;
  }
  bool ReadJson(std::string_view json) override {
    auto rows = FromJson<std::vector<T>>(json);
    if (rows) Fill(std::move(*rows));
    return rows.has_value();
  }
  bool Load() override {
    auto rows = SaveDataManager::Instance()->BinaryLoad<std::optional<std::vector<T>>>(CacheKey(), kMasterDataCacheDir);
    if (rows) Fill(std::move(*rows));
    return rows.has_value();
  }
  Task<> SaveAsync() const override {
    return SaveDataManager::Instance()->BinarySaveLargeAsync(CacheKey(), m_Block, kMasterDataCacheDir);
  }
  void Clear() override {
    m_Block.reset();
    m_All.clear();
    m_ByKey.clear();
    m_Groups = {};
    m_IsFilled = false;
  }

  const MasterRows<T>& All() const { return m_All; }
  /// Null when no row has the key.
  const MasterRow<T>& Find(KeyValue key) const {
    auto found = m_ByKey.find(key);
    return found == m_ByKey.end() ? kNone : found->second;
  }
  const MasterRows<T>& InGroup(int64_t group) const {
    auto found = m_Groups.find(group);
    return found == m_Groups.end() ? kEmpty : found->second;
  }

 private:
  /// Behind those that are equal.
  static void Insert(MasterRows<T>& group, const MasterRow<T>& row) {
    auto at = group.end();
    if constexpr (Order != nullptr) {
      at =
          std::ranges::upper_bound(group, row.get()->*Order, {}, [](const auto& other) { return other.get()->*Order; });
    }
    group.insert(at, row);
  }

  inline static const MasterRow<T> kNone;
  inline static const MasterRows<T> kEmpty;

  std::shared_ptr<const std::vector<T>> m_Block;
  MasterRows<T> m_All;  // each shares the block
  std::unordered_map<KeyValue, MasterRow<T>> m_ByKey;
  std::conditional_t<Group != nullptr, std::unordered_map<int64_t, MasterRows<T>>, std::nullptr_t> m_Groups{};
};

}  // namespace Tessmoor::Rix
