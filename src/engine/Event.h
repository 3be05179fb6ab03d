#pragma once
#include <cstdint>
#include <functional>
#include <memory>
#include <utility>
#include <vector>

namespace Engine {

/// Listeners run over a snapshot, so one of them may change the list or destroy the event's owner.
template <class... Args>
class Event {
 public:
  using Listener = std::function<void(Args...)>;

  /// Returns an id for `Remove`.
  uint32_t Add(Listener listener) {
    if (!listener) return 0;
    auto list = m_List ? std::make_shared<List>(*m_List) : std::make_shared<List>();
    list->emplace_back(++m_LastId, std::move(listener));
    m_List = std::move(list);
    return m_LastId;
  }
  void Remove(uint32_t id) {
    if (!m_List) return;
    auto list = std::make_shared<List>(*m_List);
    std::erase_if(*list, [id](const auto& entry) { return entry.first == id; });
    m_List = std::move(list);
  }
  /// Replaces all listeners by this one.
  uint32_t Set(Listener listener) {
    Clear();
    return Add(std::move(listener));
  }
  void Clear() { m_List.reset(); }
  bool IsEmpty() const { return !m_List || m_List->empty(); }

  void operator()(Args... args) const {
    if (auto snapshot = m_List) {
      for (const auto& [id, listener] : *snapshot) listener(args...);
    }
  }

 private:
  using List = std::vector<std::pair<uint32_t, Listener>>;
  std::shared_ptr<const List> m_List;
  uint32_t m_LastId = 0;
};

}  // namespace Engine
