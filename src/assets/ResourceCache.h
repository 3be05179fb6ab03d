#pragma once
#include <set>

namespace Tessmoor::Rix {

/// One kind of resource in memory: no more than `limit` entries, of which the one stored first goes first. Looking up
/// changes nothing. `Id` maps what callers ask for to the key under which it is kept.
template <class Value>
class ResourceCache {
 public:
  using Id = int64_t (*)(int64_t);

  explicit ResourceCache(size_t limit, Id id = nullptr) : m_Limit(limit), m_Id(id) {}

  int64_t Key(int64_t id) const { return m_Id ? m_Id(id) : id; }
  bool Has(int64_t id) const { return m_Entries.contains(Key(id)); }
  /// Null when it isn't there.
  const Value* Find(int64_t id) const {
    const auto found = m_Entries.find(Key(id));
    return found == m_Entries.end() ? nullptr : &found->second;
  }
  /// An empty value when it isn't there.
  Value Get(int64_t id) const {
    const Value* value = Find(id);
    return value ? *value : Value();
  }
  void Unload(int64_t id) { Drop(Key(id)); }

  // For the loaders, with keys.

  bool IsLoading(int64_t key) const { return m_Loading.contains(key); }
  /// Keeps others from loading the same until the guard goes.
  auto Mark(int64_t key) {
    m_Loading.insert(key);
    return Guard([this, key] { m_Loading.erase(key); });
  }
  void Store(int64_t key, Value value) {
    m_Entries.insert_or_assign(key, std::move(value));
    Hold(key);
  }
  /// An entry that is filled bit by bit; it counts for the limit once it is held.
  Value& Open(int64_t key) { return m_Entries[key]; }
  void Hold(int64_t key) {
    std::erase(m_Hold, key);
    m_Hold.push_back(key);
    if (m_Hold.size() > m_Limit) Drop(m_Hold.front());
  }
  void Drop(int64_t key) {
    m_Entries.erase(key);
    std::erase(m_Hold, key);
  }

 private:
  size_t m_Limit;
  Id m_Id;
  std::unordered_map<int64_t, Value> m_Entries;
  std::vector<int64_t> m_Hold;  // in the order of their storing
  std::set<int64_t> m_Loading;
};

}  // namespace Tessmoor::Rix
