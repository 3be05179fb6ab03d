#pragma once

/// Compares dotted version texts: "1.10.0" comes after "1.2.3". A part that is missing counts as 0.
namespace Tessmoor::Rix::Version {

inline constexpr char kSeparator[] = ".";

/// At least three parts, all of them numbers.
bool Validate(const std::string& v);
// A part that is no number raises an error.
int GetMajor(const std::string& v);
int GetMinor(const std::string& v);
int GetPatch(const std::string& v);

bool IsMajorUpdate(const std::string& a, const std::string& b);
// Part by part, not in order of age: 2.0.0 is no minor update of 1.5.0.
bool IsMinorUpdate(const std::string& a, const std::string& b);
bool IsPatchUpdate(const std::string& a, const std::string& b);

/// Letter by letter.
bool Equal(const std::string& a, const std::string& b);
bool LessThan(const std::string& a, const std::string& b);
bool MoreThan(const std::string& a, const std::string& b);
bool Under(const std::string& a, const std::string& b);  // or equal
bool Over(const std::string& a, const std::string& b);   // or equal

}  // namespace Tessmoor::Rix::Version
