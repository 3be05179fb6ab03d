/*
 * Passes one call on to the registrations of the game's parts, so that whoever starts the game
 * needn't know them.
 */
#include "Types.h"

#include "app/Types.h"
#include "archive/Types.h"
#include "assets/Types.h"
#include "battle/Types.h"
#include "battleresult/Types.h"
#include "clan/Types.h"
#include "clanbase/Types.h"
#include "core/Types.h"
#include "exchange/Types.h"
#include "follow/Types.h"
#include "gacha/Types.h"
#include "header/Types.h"
#include "home/Types.h"
#include "media/Types.h"
#include "news/Types.h"
#include "party/Types.h"
#include "present/Types.h"
#include "quest/Types.h"
#include "quest/sortie/Types.h"
#include "shell/Types.h"
#include "story/Types.h"
#include "ui/Types.h"
#include "unit/Types.h"
#include "unitdetail/Types.h"
#include "war/Types.h"

namespace Tessmoor::Rix {

// Launch runs this before it makes the managers and loads the scene. A new part with components
// needs its header above and its call here; without the call its classes stay unknown to the scene
// files.
void RegisterTypes() {
  RegisterAppTypes();
  RegisterArchiveTypes();
  RegisterAssetTypes();
  RegisterBattleTypes();
  RegisterBattleResultTypes();
  RegisterClanBaseTypes();
  RegisterClanTypes();
  RegisterCoreTypes();
  RegisterExchangeTypes();
  RegisterFollowTypes();
  RegisterGachaTypes();
  RegisterHeaderTypes();
  RegisterHomeTypes();
  RegisterMediaTypes();
  RegisterNewsTypes();
  RegisterPartyTypes();
  RegisterPresentTypes();
  RegisterQuestKindTypes();
  RegisterQuestTypes();
  RegisterShellTypes();
  RegisterSortieTypes();
  RegisterStoryTypes();
  RegisterUiTypes();
  RegisterUnitDetailTypes();
  RegisterUnitTypes();
  RegisterWarTypes();
}

}  // namespace Tessmoor::Rix
