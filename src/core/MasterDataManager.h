/*
 * Makes itself the shared instance on creation; its two clearing calls do nothing.
 */
#pragma once
#include "app/SingletonComponent.h"

namespace Tessmoor::Rix {

/// The master tables.
class MasterDataManager : public SingletonComponent<MasterDataManager> {
 public:
  void OnCreate() override { BecomeInstance(); }
  void ReleaseAll() {}
  void CacheDeleteAll() {}
};

}  // namespace Tessmoor::Rix
