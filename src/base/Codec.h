#pragma once
// Records as MessagePack and as JSON. A record is a plain struct whose field names are the wire names; nothing else
// describes it. To add one:
//
//   struct TClanBoard {             // in any header; the defaults are the zero values
//     int64_t id = 0;
//     std::string comment;
//   };
//   #include "base/Record.h"        // in one source file
//   template struct Describes<TClanBoard, ...>;
//
// Fields: numbers, bool, enums, text, records, and `std::vector` of these. `std::optional` or `std::shared_ptr` where
// none and empty differ. A struct with a base that has fields, or a class with more in it than its record, keeps them
// in plain structs that it derives from, and names these:
//
//   struct CoopFields { int32_t directId = 0; };
//   struct CoopSkill : SkillCommon, CoopFields { using Parts = RecordParts<SkillCommon, CoopFields>; };
#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

namespace Tessmoor::Rix {

/// A value as MessagePack. A record is a map of all its fields, in declared order.
template <class T>
std::string Pack(const T& value);

/// Strict: a key that the record doesn't have, a wrong type or damaged bytes give none, and so does nil. Keys that are
/// missing keep their zero values. Bytes after the value don't matter.
template <class T>
std::optional<T> Unpack(std::string_view bytes);

/// A value as JSON text, enums as numbers.
template <class T>
std::string ToJson(const T& value);

/// None when the text is damaged or null, or a value has the wrong type. Unknown keys are skipped; a null in the text
/// keeps the zero value.
template <class T>
std::optional<T> FromJson(std::string_view json);

/// Whether all fields are equal, through all nested records.
template <class T>
bool Same(const T& a, const T& b) {
  return Pack(a) == Pack(b);
}

template <class... T>
struct RecordParts {};

struct RecordInfo;
/// The fields of a record. An undefined reference to this one means that `Describes` lacks the record.
template <class T>
const RecordInfo& Describe();

enum class WireKind : uint8_t {
  Bool,
  Int8,
  Int16,
  Int32,
  Int64,
  UInt8,
  UInt16,
  UInt32,
  UInt64,
  Float,
  Double,
  Text,
  Enum,
  List,
  Maybe,
  Record
};

/// How to reach the inside of a value of one C++ type.
struct WireType {
  WireKind kind;
  uint32_t size = 0;
  const RecordInfo& (*record)() = nullptr;
  // Lists, values that may be none (a list of at most one) and the number of an enum:
  const WireType* element = nullptr;
  const void* (*data)(const void* list) = nullptr;
  size_t (*count)(const void* list) = nullptr;
  void* (*resize)(void* list, size_t count) = nullptr;
};

namespace Detail {
template <class T>
struct Holder;

template <class T>
struct Holder<std::vector<T>> {
  static_assert(!std::is_same_v<T, bool>, "std::vector<bool> can't be read in place");
  using Element = T;
  static constexpr WireKind kKind = WireKind::List;
  static const void* Data(const void* list) { return static_cast<const std::vector<T>*>(list)->data(); }
  static size_t Count(const void* list) { return static_cast<const std::vector<T>*>(list)->size(); }
  static void* Resize(void* list, size_t count) {
    auto& items = *static_cast<std::vector<T>*>(list);
    items.resize(count);
    return items.data();
  }
};

template <class T>
struct Holder<std::optional<T>> {
  using Element = T;
  static constexpr WireKind kKind = WireKind::Maybe;
  static const void* Data(const void* value) { return &**static_cast<const std::optional<T>*>(value); }
  static size_t Count(const void* value) { return static_cast<const std::optional<T>*>(value)->has_value(); }
  static void* Resize(void* value, size_t count) {
    auto& maybe = *static_cast<std::optional<T>*>(value);
    maybe.reset();
    return count ? &maybe.emplace() : nullptr;
  }
};

template <class T>
struct Holder<std::shared_ptr<T>> {
  using Element = std::remove_const_t<T>;
  static constexpr WireKind kKind = WireKind::Maybe;
  static const void* Data(const void* value) { return static_cast<const std::shared_ptr<T>*>(value)->get(); }
  static size_t Count(const void* value) { return *static_cast<const std::shared_ptr<T>*>(value) != nullptr; }
  static void* Resize(void* value, size_t count) {
    auto made = count ? std::make_shared<Element>() : nullptr;
    *static_cast<std::shared_ptr<T>*>(value) = made;
    return made.get();
  }
};

template <class T>
constexpr WireType MakeWireType();
}  // namespace Detail

template <class T>
inline constexpr WireType kWireType = Detail::MakeWireType<T>();

namespace Detail {
template <class T>
constexpr WireType MakeWireType() {
  if constexpr (std::is_same_v<T, bool>) {
    return {WireKind::Bool, sizeof(T)};
  } else if constexpr (std::is_integral_v<T>) {
    constexpr int log = sizeof(T) == 1 ? 0 : sizeof(T) == 2 ? 1 : sizeof(T) == 4 ? 2 : 3;
    return {WireKind(int(std::is_signed_v<T> ? WireKind::Int8 : WireKind::UInt8) + log), sizeof(T)};
  } else if constexpr (std::is_floating_point_v<T>) {
    return {sizeof(T) == 4 ? WireKind::Float : WireKind::Double, sizeof(T)};
  } else if constexpr (std::is_same_v<T, std::string>) {
    return {WireKind::Text, sizeof(T)};
  } else if constexpr (std::is_enum_v<T>) {
    return {WireKind::Enum, sizeof(T), nullptr, &kWireType<std::underlying_type_t<T>>};
  } else if constexpr (requires { Holder<T>::kKind; }) {
    using H = Holder<T>;
    return {H::kKind, sizeof(T), nullptr, &kWireType<typename H::Element>, &H::Data, &H::Count, &H::Resize};
  } else {
    static_assert(std::is_class_v<T>);
    return {WireKind::Record, sizeof(T), &Describe<T>};
  }
}

std::string Pack(const WireType& type, const void* value);
bool Unpack(const WireType& type, void* value, std::string_view bytes);
bool ReadJson(const WireType& type, void* value, std::string_view json);
std::string ToJson(const WireType& type, const void* value);
}  // namespace Detail

template <class T>
std::string Pack(const T& value) {
  return Detail::Pack(kWireType<T>, &value);
}
template <class T>
std::optional<T> Unpack(std::string_view bytes) {
  std::optional<T> value(std::in_place);
  if (!Detail::Unpack(kWireType<T>, &*value, bytes)) value.reset();
  return value;
}
template <class T>
std::string ToJson(const T& value) {
  return Detail::ToJson(kWireType<T>, &value);
}
template <class T>
std::optional<T> FromJson(std::string_view json) {
  T value{};
  return Detail::ReadJson(kWireType<T>, &value, json) ? std::optional<T>(std::move(value)) : std::nullopt;
}

}  // namespace Tessmoor::Rix
