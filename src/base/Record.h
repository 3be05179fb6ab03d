#pragma once
// Finds the fields of records. Only for the source files that say `template struct Describes<...>`: it is heavy.
#include <boost/pfr.hpp>
#include <vector>

#include "base/Codec.h"

namespace Tessmoor::Rix {

struct RecordField {
  std::string_view name;
  std::string key;  // the name as it stands in MessagePack
  uint32_t offset;
  const WireType* type;
};

struct RecordInfo {
  std::vector<RecordField> fields;
  std::string head;  // the MessagePack form of the map's size
};

namespace Detail {

void AddField(RecordInfo& info, std::string_view prettyFunction, ptrdiff_t offset, const WireType& type);
void Finish(RecordInfo& info);

template <class T>
struct Sample {
  T value;
};
template <class T>
extern const Sample<T> sample;  // never defined: only the names of its parts are read

template <auto Field>
constexpr std::string_view PrettyField() {
  return __PRETTY_FUNCTION__;
}

#pragma clang diagnostic push
#pragma clang diagnostic ignored "-Wundefined-var-template"
template <class T, size_t... I>
void AddFields(RecordInfo& info, const T& record, const void* start, std::index_sequence<I...>) {
  auto add = [&]<class F>(std::string_view name, const F& field) {
    AddField(info, name, reinterpret_cast<const char*>(&field) - static_cast<const char*>(start), kWireType<F>);
  };
  (add(PrettyField<&boost::pfr::get<I>(sample<T>.value)>(), boost::pfr::get<I>(record)), ...);
}
#pragma clang diagnostic pop

template <class T>
void AddRecord(RecordInfo& info, const T& record, const void* start);

template <class T, class... Part>
void AddParts(RecordInfo& info, const T& record, const void* start, RecordParts<Part...>) {
  (AddRecord<Part>(info, record, start), ...);
}

template <class T>
void AddRecord(RecordInfo& info, const T& record, const void* start) {
  if constexpr (requires { typename T::Parts; }) {
    AddParts(info, record, start, typename T::Parts());
  } else {
    static_assert(std::is_aggregate_v<T>, "a record is a plain struct, or names its Parts");
    AddFields(info, record, start, std::make_index_sequence<boost::pfr::tuple_size_v<T>>());
  }
}

}  // namespace Detail

template <class T>
[[gnu::used]] const RecordInfo& Describe() {
  static const RecordInfo info = [] {
    RecordInfo made;
    const T record{};
    Detail::AddRecord(made, record, &record);
    Detail::Finish(made);
    return made;
  }();
  return info;
}

/// Instantiated for its records, it gives the program their descriptions.
template <class... T>
struct Describes {
  static void All() { (Describe<T>(), ...); }
};

}  // namespace Tessmoor::Rix
