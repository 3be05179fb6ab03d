/*
 * Enters the components, managers and controllers of the unit screens in the Types registry, each
 * under a fixed string. RegisterUnitDetailTypes does nothing else: it opens the namespaces of the
 * classes, then makes one Types::Add call per class, with no condition and no result to check. The
 * class goes in as the template argument and its name as text, so nothing ties the two together
 * but the line they share.
 */
#include "unitdetail/Types.h"

#include "unitdetail/UnitNecessaryItemNode.h"
#include "unitdetail/classchange/UnitClassChangeManager.h"
#include "unitdetail/classchange/UnitClassChangeObject.h"
#include "unitdetail/detail/UnitDetailCharaViewer.h"
#include "unitdetail/detail/UnitDetailManager.h"
#include "unitdetail/detail/UnitDetailModals.h"
#include "unitdetail/detail/UnitDetailObject.h"
#include "unitdetail/info/UnitDetailInfoObject.h"
#include "unitdetail/info/UnitDetailInfoViewers.h"
#include "unitdetail/info/UnitInfoWindows.h"
#include "unitdetail/info/UnitProfileObject.h"
#include "unitdetail/result/ClassChangeResult.h"
#include "unitdetail/result/EvolutionResult.h"
#include "unitdetail/result/UnitStatusObject.h"
#include "unitdetail/sphere/SphereBoardObject.h"
#include "unitdetail/sphere/SphereNode.h"
#include "unitdetail/sphere/UnitSphereBoardManager.h"

namespace Tessmoor::Rix {

// The using directives hold for this function only. They let classes of several namespaces stand
// unqualified below; if two of those namespaces declared the same name, its line would no longer
// compile.
void RegisterUnitDetailTypes() {
  using namespace UnitDetail;
  using namespace UnitInfoUI;
  using namespace Unit::ClassChangeResult;
  using namespace Unit::EvolutionResult;
  // The text isn't derived from the class, so renaming a class in C++ leaves its registered name
  // as it was. A wrong string compiles just as well as a right one.
  Types::Add<OtherUnitEquipedConfModal>("UnitDetail.OtherUnitEquipedConfModal");
  Types::Add<SphereBoardObject>("UnitDetail.SphereBoardObject");
  Types::Add<SphereNode>("UnitDetail.SphereNode");
  Types::Add<UnitClassChangeController>("UnitDetail.UnitClassChangeController");
  Types::Add<UnitClassChangeManager>("UnitDetail.UnitClassChangeManager");
  Types::Add<UnitClassChangeObject>("UnitDetail.UnitClassChangeObject");
  Types::Add<UnitDetailCharaViewer>("UnitDetail.UnitDetailCharaViewer");
  Types::Add<UnitDetailController>("UnitDetail.UnitDetailController");
  Types::Add<UnitDetailInfoCommandViewer>("UnitDetail.UnitDetailInfoCommandViewer");
  Types::Add<UnitDetailInfoObject>("UnitDetail.UnitDetailInfoObject");
  Types::Add<UnitDetailInfoProfileViewer>("UnitDetail.UnitDetailInfoProfileViewer");
  Types::Add<UnitDetailInfoStatusViewer>("UnitDetail.UnitDetailInfoStatusViewer");
  Types::Add<UnitDetailManager>("UnitDetail.UnitDetailManager");
  Types::Add<UnitDetailObject>("UnitDetail.UnitDetailObject");
  Types::Add<UnitEvolutionItemPurchaseConfirmModal>("UnitDetail.UnitEvolutionItemPurchaseConfirmModal");
  Types::Add<UnitNecessaryItemNode>("UnitDetail.UnitNecessaryItemNode");
  Types::Add<UnitProfileObject>("UnitDetail.UnitProfileObject");
  Types::Add<UnitSphereBoardController>("UnitDetail.UnitSphereBoardController");
  Types::Add<UnitSphereBoardManager>("UnitDetail.UnitSphereBoardManager");
  // Written with Unit:: because Unit itself isn't opened above, only two namespaces inside it.
  Types::Add<Unit::UnitStatusObject>("Unit.UnitStatusObject");
  Types::Add<HeaderWindow>("UnitInfoUI.HeaderWindow");
  Types::Add<SkillWindow>("UnitInfoUI.SkillWindow");
  // From here on the registered prefix is plain "Unit.": the inner namespaces opened above,
  // ClassChangeResult and EvolutionResult, don't appear in the text.
  Types::Add<UnitClassChangeResultController>("Unit.UnitClassChangeResultController");
  Types::Add<UnitClassChangeResultDataManager>("Unit.UnitClassChangeResultDataManager");
  Types::Add<UnitClassChangeResultManager>("Unit.UnitClassChangeResultManager");
  Types::Add<UnitClassChangeResultObject>("Unit.UnitClassChangeResultObject");
  Types::Add<UnitClassChangeResultResourceManager>("Unit.UnitClassChangeResultResourceManager");
  Types::Add<UnitEvolutionResultController>("Unit.UnitEvolutionResultController");
  Types::Add<UnitEvolutionResultDataManager>("Unit.UnitEvolutionResultDataManager");
  Types::Add<UnitEvolutionResultManager>("Unit.UnitEvolutionResultManager");
  Types::Add<UnitEvolutionResultObject>("Unit.UnitEvolutionResultObject");
  Types::Add<UnitEvolutionResultResourceManager>("Unit.UnitEvolutionResultResourceManager");
}

}  // namespace Tessmoor::Rix
