#pragma once
#include "app/SingletonComponent.h"

namespace Tessmoor::Rix {

/// The stored asset bundles.
class AssetBundleManager : public SingletonComponent<AssetBundleManager> {
 public:
  void OnCreate() override { BecomeInstance(); }
  void DeleteAll();
};

}  // namespace Tessmoor::Rix
