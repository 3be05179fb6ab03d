#pragma once
#include "app/SingletonComponent.h"

namespace Tessmoor::Rix {

/// The screens' fixed texts, by key.
class LocalizeTextManager : public SingletonComponent<LocalizeTextManager> {};

}  // namespace Tessmoor::Rix
