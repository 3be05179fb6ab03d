/*
 * Shares the home music, the way back to the other menu and the title check between several
 * screens. PreloadBgm and PlayBgm both take their track from Bgm, so a screen that awaits the
 * first plays what it loaded.
 */
#include "shell/menus/MenuScreen.h"

#include "app/SceneMoves.h"
#include "header/CommonHeaderManager.h"
#include "media/SoundManager.h"
#include "storage/SaveDataManager.h"

namespace Tessmoor::Rix::MenuScreen {

static std::string Bgm() { return RixDef::Bgm::ToString(RixDef::Bgm::BgmList::Home01); }

Task<> PreloadBgm() { return SoundManager::Instance()->PreloadBgm({Bgm()}); }

void PlayBgm() { SoundManager::Instance()->Start(SoundManager::Instance()->PlayBgm(Bgm())); }

void BackToOther() { ReplaceScene("Other"); }

bool IsFromTitle() { return SaveDataManager::Instance()->BinaryLoad<bool>(SaveKeys::KEY_BINARY_FROM_TITLE_FLG); }

void HideMenuButtonIfFromTitle() {
  if (IsFromTitle()) CommonHeaderManager::Instance()->HideMenuButton();
}

}  // namespace Tessmoor::Rix::MenuScreen
