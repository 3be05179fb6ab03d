#pragma once
#include "app/SingletonComponent.h"

namespace Tessmoor::Rix {

/// The player's own units, items, arms and parties.
class DataManager : public SingletonComponent<DataManager> {
 public:
  void OnCreate() override { BecomeInstance(); }
  void ReleaseAll() {}
  Task<> GetCommonData() { return {}; }
};

}  // namespace Tessmoor::Rix
