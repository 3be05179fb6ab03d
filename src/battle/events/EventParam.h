#pragma once
#include "battle/model/ArrayCodec.h"

namespace Tessmoor::Rix::Battle {

/// The numbers that a status event is registered with; they are saved with it. Each event class says what its slots
/// mean, in a view of its own:
///
///   struct Param : EventParam::View {
///     using View::View;
///     bool isEnableReleased() const { return GetBool(0); }
///     int32_t moveBox() const { return GetInt(0); }
///     static EventParam Create(int32_t stackNum, bool isEnableReleased, int32_t moveBox) {
///       return {.stackNum = stackNum, .m_Bool = {isEnableReleased}, .m_Int = {moveBox}};
///     }
///   };
struct EventParam {
  static constexpr int kBoolSize = 1, kIntSize = 4, kFloatSize = 1;

  int32_t stackNum = 0;  // how long or how often; the running count is the event's own
  std::array<bool, kBoolSize> m_Bool = {};
  std::array<int32_t, kIntSize> m_Int = {};
  std::array<float, kFloatSize> m_Float = {};
  std::vector<int32_t> m_IntArray;

  class View;
  struct Stacks;
};

/// What it writes is saved: it looks at the event's own numbers. A slot that isn't there throws.
class EventParam::View {
 public:
  explicit View(EventParam& paramRef) : m_ParamRef(paramRef) {}

  int32_t stackNum() const { return m_ParamRef.stackNum; }

 protected:
  bool GetBool(size_t slot) const { return m_ParamRef.m_Bool.at(slot); }
  int32_t GetInt(size_t slot) const { return m_ParamRef.m_Int.at(slot); }
  void SetInt(size_t slot, int32_t value) { m_ParamRef.m_Int.at(slot) = value; }
  float GetFloat(size_t slot) const { return m_ParamRef.m_Float.at(slot); }
  const std::vector<int32_t>& GetIntArray() const { return m_ParamRef.m_IntArray; }

  EventParam& m_ParamRef;
};

/// The view of events that have no more than their stacks.
struct EventParam::Stacks : EventParam::View {
  using View::View;
  static EventParam Create(int32_t stackNum) { return {.stackNum = stackNum}; }
};

}  // namespace Tessmoor::Rix::Battle
