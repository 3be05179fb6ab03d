#pragma once
#include <nlohmann/json_fwd.hpp>

namespace Tessmoor::Rix::Battle::Direction {

/// A value of a direction text; most are the parameters of an action. It never changes, and copies share it.
///
/// Values are read only as the kind that they were written in: 1 is no real and 1.0 no integer. Another kind, a missing
/// key or an unknown name raises a `DirectionJson::Error`.
///
///   const float time = parameter["Time"].Real();
class DirectionJson {
 public:
  struct Error : std::runtime_error {
    using runtime_error::runtime_error;
  };

  /// An empty object.
  DirectionJson();
  static DirectionJson Read(std::string_view text);
  /// A record of DirectionParameters.h as parameters.
  template <class Record>
  static DirectionJson Of(const Record& record) {
    return FromPacked(Pack(record));
  }
  std::string Write(bool prettyPrint = false) const;
  /// As a string in a text.
  static std::string Quote(const std::string& text);

  bool Has(std::string_view key) const;
  DirectionJson operator[](std::string_view key) const;
  /// Of an object, in the order of the text.
  std::vector<std::pair<std::string, DirectionJson>> Members() const;
  /// Of an array.
  std::vector<DirectionJson> Items() const;

  int32_t Int() const;
  float Real() const;
  bool Bool() const;
  const std::string& String() const;
  Vec2 Vector2() const { return {(*this)["x"].Real(), (*this)["y"].Real()}; }
  Vec3 Vector3() const { return Vec3(Vector2(), (*this)["z"].Real()); }
  /// Opaque, from three numbers of 0 to 255.
  Color ColorRGB() const;
  /// An ease, a path type or a named enum.
  template <class E>
  E Named() const {
    E value;
    if (!Parse(String(), value)) Fail("a known name");
    return value;
  }

 private:
  using Json = nlohmann::ordered_json;
  DirectionJson(std::shared_ptr<const Json> value, std::string_view key) : m_Value(std::move(value)), m_Key(key) {}
  static DirectionJson FromPacked(std::string_view bytes);
  [[noreturn]] void Fail(std::string_view wanted) const;

  std::shared_ptr<const Json> m_Value;
  std::string_view m_Key;  // under which it stands in the text, for errors
};

}  // namespace Tessmoor::Rix::Battle::Direction
