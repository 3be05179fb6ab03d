#pragma once
// Small operations on lists, maps, flag words, enums and numbers that every part of the game uses. The names are given;
// new code may use the standard library as it is.
#include <bit>
#include <ranges>

#include "base/Codec.h"
#include "base/NamedEnum.h"

namespace Tessmoor::Rix {

namespace IListExtensions {
template <class T>
bool IsDefinedAt(const std::vector<T>& list, int index) {
  return index >= 0 && size_t(index) < list.size();
}
}  // namespace IListExtensions

// An empty list makes the first three throw.
namespace ListExtensions {
template <class T>
T Peek(const std::vector<T>& list) {
  return list.at(0);
}
template <class T>
T FirstPop(std::vector<T>& list) {
  T first = std::move(list.at(0));
  list.erase(list.begin());
  return first;
}
template <class T>
T LastPop(std::vector<T>& list) {
  T last = std::move(list.at(list.size() - 1));
  list.pop_back();
  return last;
}
template <class T>
void ReplaceAll(std::vector<T>& list, const std::type_identity_t<T>& oldValue,
                const std::type_identity_t<T>& newValue) {
  // Copies: the values may stand in the list.
  std::ranges::replace(list, T(oldValue), T(newValue));
}
/// Replaces the first one only. Its index, or -1.
template <class T>
int Replace(std::vector<T>& list, const std::type_identity_t<T>& oldValue, const std::type_identity_t<T>& newValue) {
  auto found = std::ranges::find(list, oldValue);
  if (found == list.end()) return -1;
  *found = T(newValue);
  return int(found - list.begin());
}
/// Reads `oldValue` as `newValue` and changes nothing: `Replace(std::views::all(list), 5, 7)`.
template <std::ranges::view Sequence, class T = std::ranges::range_value_t<Sequence>>
auto Replace(Sequence sequence, std::type_identity_t<T> oldValue, std::type_identity_t<T> newValue) {
  return std::views::transform(std::move(sequence),
                               [oldValue = std::move(oldValue), newValue = std::move(newValue)](const T& value) {
                                 return value == oldValue ? newValue : value;
                               });
}
}  // namespace ListExtensions

// Each gives a new list.
namespace ArrayExtensions {
template <class T>
std::vector<T> Add(std::vector<T> array, std::type_identity_t<T> value) {
  array.push_back(std::move(value));
  return array;
}
template <class T, class F>
std::vector<T> FindAll(const std::vector<T>& array, F&& callback) {
  std::vector<T> found;
  std::ranges::copy_if(array, std::back_inserter(found), callback);
  return found;
}
/// Without the first one that is equal.
template <class T>
std::vector<T> Remove(std::vector<T> array, const std::type_identity_t<T>& value) {
  auto found = std::ranges::find(array, value);
  if (found != array.end()) array.erase(found);
  return array;
}
}  // namespace ArrayExtensions

namespace DictionaryExtension {
template <class Map>
void AddOrReplace(Map& dict, const typename Map::key_type& key, typename Map::mapped_type value) {
  dict[key] = std::move(value);
}
template <class Map>
typename Map::mapped_type GetValueOrDefault(const Map& dict, const typename Map::key_type& key) {
  auto found = dict.find(key);
  return found == dict.end() ? typename Map::mapped_type() : found->second;
}
}  // namespace DictionaryExtension

namespace uintExtensions {
/// False for no flag at all.
constexpr bool HasFlag(uint32_t value, uint32_t flag) { return flag && (value & flag) == flag; }
constexpr uint32_t Other(uint32_t value) { return ~value; }
constexpr uint32_t Exclude(uint32_t value, uint32_t exclude) { return value & ~exclude; }
constexpr int CountBits(uint32_t value) { return std::popcount(value); }
constexpr int NLZ(uint32_t value) { return std::countl_zero(value); }
constexpr int NTZ(uint32_t value) { return std::countr_zero(value); }
}  // namespace uintExtensions

namespace EnumExtensions {
template <class E>
concept Enum = std::is_enum_v<E>;

constexpr int32_t ToInt(Enum auto value) { return int32_t(value); }
constexpr uint32_t ToUint(Enum auto value) { return uint32_t(value); }
template <Enum E>
constexpr bool HasFlag(E value, E flag) {
  return uintExtensions::HasFlag(ToUint(value), ToUint(flag));
}
template <Enum E>
constexpr E Exclude(E value, E exclude) {
  return E(uintExtensions::Exclude(ToUint(value), ToUint(exclude)));
}
template <Enum E>
constexpr E Other(E value) {
  return E(~ToUint(value));
}
template <Enum E>
constexpr E ShiftL(E value, int n) {
  return E(ToUint(value) << (n & 31));
}
template <Enum E>
constexpr E ShiftR(E value, int n) {
  return E(ToUint(value) >> (n & 31));
}
constexpr int CountBits(Enum auto value) { return uintExtensions::CountBits(ToUint(value)); }
constexpr int NLZ(Enum auto value) { return uintExtensions::NLZ(ToUint(value)); }
constexpr int NTZ(Enum auto value) { return uintExtensions::NTZ(ToUint(value)); }
/// For the enums of NamedEnum.h. Empty when no member has the number.
std::string_view Name(Enum auto value) { return Detail::NameOf(value); }
}  // namespace EnumExtensions

namespace intExtensions {
/// 1234567 as "1,234,567".
std::string ToComma(int64_t n);
/// Digit by digit: 105 as "一〇五".
std::string NumToJpString(int no);
}  // namespace intExtensions

namespace floatExtensions {
inline constexpr float EPS = 1.192093e-7f;
inline bool MyEquals(float a, float b) { return std::abs(a - b) < EPS; }
}  // namespace floatExtensions

namespace stringExtensions {
/// White when the text is no colour.
Color ToColor(std::string_view text);
}  // namespace stringExtensions

namespace Frameworks::Generic::CopyHelper {
/// A record that shares nothing with its source, whatever the two hold by pointer.
template <class T>
T DeepCopy(const T& target) {
  return Unpack<T>(Pack(target)).value();
}
template <class T>
std::shared_ptr<T> DeepCopy(const std::shared_ptr<T>& target) {
  return target ? std::make_shared<T>(DeepCopy(*target)) : nullptr;
}
}  // namespace Frameworks::Generic::CopyHelper

}  // namespace Tessmoor::Rix
