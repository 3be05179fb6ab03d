#pragma once
#include <list>
#include <stdexcept>
#include <unordered_map>

namespace Tessmoor::Rix {

/// A map that is walked in the order in which its keys came. A new value under a present key keeps the key's place.
/// Entries stay where they are in memory until they are erased.
template <class K, class V>
class OrderedMap {
 public:
  using key_type = K;
  using mapped_type = V;
  using value_type = std::pair<const K, V>;
  using iterator = typename std::list<value_type>::iterator;
  using const_iterator = typename std::list<value_type>::const_iterator;

  OrderedMap() = default;
  OrderedMap(std::initializer_list<value_type> entries) {
    for (const auto& [key, value] : entries) (*this)[key] = value;
  }
  OrderedMap(const OrderedMap& other) : m_Entries(other.m_Entries) {
    for (iterator at = begin(); at != end(); ++at) m_Places.emplace(at->first, at);
  }
  OrderedMap(OrderedMap&& other) noexcept { Swap(other); }
  OrderedMap& operator=(OrderedMap other) noexcept {
    Swap(other);
    return *this;
  }

  iterator begin() { return m_Entries.begin(); }
  iterator end() { return m_Entries.end(); }
  const_iterator begin() const { return m_Entries.begin(); }
  const_iterator end() const { return m_Entries.end(); }
  size_t size() const { return m_Entries.size(); }
  bool empty() const { return m_Entries.empty(); }

  iterator find(const K& key) {
    auto found = m_Places.find(key);
    return found == m_Places.end() ? end() : found->second;
  }
  const_iterator find(const K& key) const { return const_cast<OrderedMap*>(this)->find(key); }
  bool contains(const K& key) const { return m_Places.contains(key); }
  /// Throws for a key that isn't there.
  V& at(const K& key) { return m_Places.at(key)->second; }
  const V& at(const K& key) const { return m_Places.at(key)->second; }
  V& operator[](const K& key) {
    auto found = find(key);
    return found == end() ? Append(key, V()) : found->second;
  }
  /// Throws for a key that is there already.
  V& Add(const K& key, V value) {
    if (contains(key)) throw std::invalid_argument("the map has the key already");
    return Append(key, std::move(value));
  }
  size_t erase(const K& key) {
    auto found = m_Places.find(key);
    if (found == m_Places.end()) return 0;
    m_Entries.erase(found->second);
    m_Places.erase(found);
    return 1;
  }
  void clear() {
    m_Entries.clear();
    m_Places.clear();
  }

 private:
  V& Append(const K& key, V value) {
    iterator at = m_Entries.emplace(end(), key, std::move(value));
    m_Places.emplace(key, at);
    return at->second;
  }
  void Swap(OrderedMap& other) {
    m_Entries.swap(other.m_Entries);
    m_Places.swap(other.m_Places);
  }

  std::list<value_type> m_Entries;
  std::unordered_map<K, iterator> m_Places;
};

}  // namespace Tessmoor::Rix
