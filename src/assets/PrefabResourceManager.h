#pragma once
#include "app/SingletonComponent.h"

namespace Tessmoor::Rix {

/// Stored templates and their copies, grouped for release.
class PrefabResourceManager : public SingletonComponent<PrefabResourceManager> {};

}  // namespace Tessmoor::Rix
