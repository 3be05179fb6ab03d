#pragma once
#include "base/SingletonComponent.h"
#include "header/HomeHeaderObject.h"

namespace Tessmoor::Rix::Home {

/// The home screen's interface.
class HomeUIManager : public SingletonComponent<HomeUIManager> {
 public:
  Rix::HomeHeaderObject* HomeHeaderObject() const { return GetNode().GetBelow<Rix::HomeHeaderObject>(true); }
  /// Shows a badge with a text, popping up; without a text it hides the badge.
  static void SetData(Node& badge, const std::string& text);
};

}  // namespace Tessmoor::Rix::Home
