#include "Types.h"

#include "app/DialogTypes.h"
#include "app/HeaderTypes.h"
#include "app/Types.h"
#include "assets/Types.h"
#include "battle/Types.h"
#include "clan/Types.h"
#include "exchange/Types.h"
#include "follow/Types.h"
#include "media/Types.h"
#include "party/Types.h"
#include "present/Types.h"
#include "shell/MenuTypes.h"
#include "shell/Types.h"
#include "story/Types.h"
#include "ui/Types.h"
#include "unit/Types.h"

namespace Tessmoor::Rix {

void RegisterTypes() {
  RegisterUiTypes();
  RegisterAppTypes();
  RegisterDialogTypes();
  RegisterHeaderTypes();
  RegisterAssetTypes();
  RegisterBattleTypes();
  RegisterClanTypes();
  RegisterExchangeTypes();
  RegisterFollowTypes();
  RegisterMediaTypes();
  RegisterMenuTypes();
  RegisterPartyTypes();
  RegisterPresentTypes();
  RegisterShellTypes();
  RegisterStoryTypes();
  RegisterUnitTypes();
}

}  // namespace Tessmoor::Rix
