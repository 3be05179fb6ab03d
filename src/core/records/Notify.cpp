/*
 * Maps scenes to kinds of help slides in a single switch, which also decides whether a scene has
 * slides at all.
 */
#include "core/records/Notify.h"

namespace Tessmoor::Rix::Data::SubtutorialExt {

std::string_view GetName(SubtutorialKind kind) { return Name(kind); }

bool ExistSubtutorialScene(SCENE scene) { return GetSubtutorialKindBySceneName(scene) != SubtutorialKind::None; }

SubtutorialKind GetSubtutorialKindBySceneName(SCENE scene) {
  switch (scene) {
    case SCENE::Home:
      return SubtutorialKind::Home;
    case SCENE::QuestReady:
      return SubtutorialKind::Quest;
    case SCENE::Exchange:
      return SubtutorialKind::Exchange;
    case SCENE::Unit:
      return SubtutorialKind::Unit;
    case SCENE::ClanTop:
      return SubtutorialKind::Clan;
    case SCENE::GachaTop:
      return SubtutorialKind::Gacha;
    case SCENE::Follow:
      return SubtutorialKind::Follow;
    case SCENE::Other:
      return SubtutorialKind::Other;
    case SCENE::WarTop:
      return SubtutorialKind::War;
    // A scene without a case ends here, so ExistSubtutorialScene is false for it; a new kind needs
    // its own case above to be reached.
    default:
      return SubtutorialKind::None;
  }
}

}  // namespace Tessmoor::Rix::Data::SubtutorialExt
