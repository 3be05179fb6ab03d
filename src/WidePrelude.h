#pragma once
// The prelude with the managers that most files of the game read, for the builds that have to be quick. Files include
// these all the same: a release build goes without.
#include "Prelude.h"
// After Prelude.h:
#include "app/ModalManager.h"
#include "app/TransitionSceneManager.h"
#include "assets/ResourceManager.h"
#include "core/master/MasterDataManager.h"
#include "core/player/DataManager.h"
#include "media/SoundManager.h"
#include "net/HttpManager.h"
#include "storage/SaveDataManager.h"
