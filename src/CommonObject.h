#pragma once
#include <string>
#include <string_view>

namespace Tessmoor::Rix::Common {

/// Start-up: makes the managers that live as long as the program.
class CommonObject {
 public:
  /// Once, before the first scene is loaded.
  static void Init();
  /// Makes sure that there is a persistent object of this name: a copy of the template, unless there is one already.
  /// False when there is neither.
  static bool LoadPrefab(const std::string& findName, const std::string& path);
};

}  // namespace Tessmoor::Rix::Common
