/*
 * Pairs the gacha's classes with text names through `Types::Add`: those of the frame, the detail
 * page, the result, the show, the top screen and the introduction of new characters. The entries
 * are grouped by C++ namespace, which doesn't always match the folder of the header.
 */
#include "gacha/Types.h"

#include "gacha/GachaDataManager.h"
#include "gacha/GachaManager.h"
#include "gacha/GachaStateManager.h"
#include "gacha/detail/GachaDetailManager.h"
#include "gacha/detail/GachaDetailStateManager.h"
#include "gacha/newchara/GetNewCharaManager.h"
#include "gacha/play/PlayGachaController.h"
#include "gacha/play/PlayGachaManager.h"
#include "gacha/play/PlayGachaResourceManager.h"
#include "gacha/result/GachaBonusModal.h"
#include "gacha/result/GachaResultManager.h"
#include "gacha/result/GachaResultObject.h"
#include "gacha/result/GachaResultStateManager.h"
#include "gacha/top/GachaButtonListObject.h"
#include "gacha/top/GachaTopManager.h"
#include "gacha/top/GachaTopObject.h"
#include "gacha/top/GachaTopResourceManager.h"
#include "gacha/top/GachaTopStateManager.h"
#include "gacha/top/GachaTopUIManager.h"
#include "gacha/top/TicketGachaObject.h"

namespace Tessmoor::Rix {

// A name is the class's namespace and its own name joined by a dot, without `Tessmoor::Rix`. When
// a class moves to another namespace, its text has to be changed by hand.
void RegisterGachaTypes() {
  // The frame's controller, which initialises `GachaStateManager` in its `Prepare`.
  Types::Add<Gacha::GachaController>("Gacha.GachaController");
  Types::Add<Gacha::GachaDataManager>("Gacha.GachaDataManager");
  Types::Add<Gacha::GachaManager>("Gacha.GachaManager");
  Types::Add<Gacha::GachaStateManager>("Gacha.GachaStateManager");
  // Derives from `PushedController`: it initialises its state manager when a `GachaManager` exists
  // and disables it otherwise.
  Types::Add<GachaDetail::GachaDetailController>("GachaDetail.GachaDetailController");
  Types::Add<GachaDetail::GachaDetailManager>("GachaDetail.GachaDetailManager");
  Types::Add<GachaDetail::GachaDetailObject>("GachaDetail.GachaDetailObject");
  Types::Add<GachaDetail::GachaDetailStateManager>("GachaDetail.GachaDetailStateManager");
  // The prefix tells whose header this is, as the class name alone is a general one.
  Types::Add<GachaDetail::HeaderObject>("GachaDetail.HeaderObject");
  Types::Add<GachaResult::GachaBonusModal>("GachaResult.GachaBonusModal");
  // No header above bears this name; the class is declared in one of those included for its
  // neighbours.
  Types::Add<GachaResult::GachaItemNode>("GachaResult.GachaItemNode");
  Types::Add<GachaResult::GachaResultController>("GachaResult.GachaResultController");
  Types::Add<GachaResult::GachaResultManager>("GachaResult.GachaResultManager");
  Types::Add<GachaResult::GachaResultObject>("GachaResult.GachaResultObject");
  Types::Add<GachaResult::GachaResultStateManager>("GachaResult.GachaResultStateManager");
  Types::Add<GachaResult::GachaResultUIManager>("GachaResult.GachaResultUIManager");
  // The show's classes share the namespace `GachaResult` with the result screen, so their names
  // begin with it although headers such as `PlayGachaController.h` lie in `gacha/play`.
  Types::Add<GachaResult::PlayGachaCanvasManager>("GachaResult.PlayGachaCanvasManager");
  Types::Add<GachaResult::PlayGachaController>("GachaResult.PlayGachaController");
  Types::Add<GachaResult::PlayGachaDataManager>("GachaResult.PlayGachaDataManager");
  Types::Add<GachaResult::PlayGachaDecision>("GachaResult.PlayGachaDecision");
  Types::Add<GachaResult::PlayGachaManager>("GachaResult.PlayGachaManager");
  Types::Add<GachaResult::PlayGachaResourceManager>("GachaResult.PlayGachaResourceManager");
  Types::Add<GachaResult::PlayGachaStateManager>("GachaResult.PlayGachaStateManager");
  Types::Add<GachaTop::GachaButtonListObject>("GachaTop.GachaButtonListObject");
  Types::Add<GachaTop::GachaButtonNode>("GachaTop.GachaButtonNode");
  Types::Add<GachaTop::GachaDrawButton>("GachaTop.GachaDrawButton");
  Types::Add<GachaTop::GachaTopController>("GachaTop.GachaTopController");
  Types::Add<GachaTop::GachaTopManager>("GachaTop.GachaTopManager");
  Types::Add<GachaTop::GachaTopObject>("GachaTop.GachaTopObject");
  Types::Add<GachaTop::GachaTopResourceManager>("GachaTop.GachaTopResourceManager");
  // The frame reads this manager's `finishKind` to choose between the detail page and a draw.
  Types::Add<GachaTop::GachaTopStateManager>("GachaTop.GachaTopStateManager");
  Types::Add<GachaTop::GachaTopUIManager>("GachaTop.GachaTopUIManager");
  Types::Add<GachaTop::TicketGachaNode>("GachaTop.TicketGachaNode");
  Types::Add<GachaTop::TicketGachaObject>("GachaTop.TicketGachaObject");
  // Not a state machine like the screens above: its caller awaits `Introduce`, which returns when
  // the characters have been shown.
  Types::Add<GetNewChara::GetNewCharaManager>("GetNewChara.GetNewCharaManager");
}

}  // namespace Tessmoor::Rix
