#pragma once
// What a feature announces once, and the kinds of help slides.
#include "base/Codec.h"
#include "core/definitions/SceneNames.h"

namespace Tessmoor::Rix::Data {

enum class NotifyCategory : int32_t {
  CATEGORY_CLAN_RELEASE = 1,
  CATEGORY_QUEST_INFINITY_RELEASE = 2,
  CATEGORY_HOME = 1000,
  CATEGORY_CLAN = 2000,
};

struct Notify {
  int32_t category = 0;  // NotifyCategory
  std::string message;

  bool IsValid() const { return category > 0; }
};

// The server keeps these names for the slides that the player has seen.
NAMED_ENUM(SubtutorialKind, None, Home, Quest, Exchange, Unit, Clan, Gacha = 7, Follow, Other, War)

namespace SubtutorialExt {
std::string_view GetName(SubtutorialKind kind);
bool ExistSubtutorialScene(SCENE scene);
SubtutorialKind GetSubtutorialKindBySceneName(SCENE scene);
}  // namespace SubtutorialExt

}  // namespace Tessmoor::Rix::Data
