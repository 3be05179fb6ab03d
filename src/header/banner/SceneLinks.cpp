#include "header/banner/SceneLinks.h"

#include "app/SceneMoves.h"
#include "app/TransitionSceneManager.h"
#include "net/Liberation.h"

namespace Tessmoor::Rix::SceneLinks {

bool IsAllowed(SCENE scene) {
  using Data::Liberation, Data::LiberationType;
  static constexpr SCENE kAlways[] = {
      SCENE::Home,     SCENE::Information, SCENE::QuestStory,      SCENE::QuestChara, SCENE::QuestGuild, SCENE::Gacha,
      SCENE::Exchange, SCENE::Mission,     SCENE::BeginnerMission, SCENE::Present,    SCENE::Party,      SCENE::Unit,
      SCENE::Item,     SCENE::Follow,      SCENE::Profile,         SCENE::Archive,    SCENE::Other,      SCENE::Help};
  if (scene == SCENE::ClanTop) return Liberation::IsDone(LiberationType::Clan);
  if (scene == SCENE::QuestInfinity) return Liberation::IsDone(LiberationType::QuestInfinite);
  return std::ranges::count(kAlways, scene) > 0;
}

void Follow(SCENE scene) {
  TransitionSceneManager& scenes = *TransitionSceneManager::Instance();
  if (!scenes.HasBeenHome() || scenes.IsMoving() || !IsAllowed(scene)) return;
  ReplaceScene(Name(scene));
}

}  // namespace Tessmoor::Rix::SceneLinks
