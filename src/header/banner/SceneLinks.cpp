/*
 * Turns the scene of a link into one that the player can open now, and moves there. Target gives
 * back the scene itself, ClanTop in place of WarTop, or None when it cannot be reached. Follow
 * does nothing on None, before the player has been home, or while another move runs.
 */
#include "header/banner/SceneLinks.h"

#include "app/SceneMoves.h"
#include "app/TransitionSceneManager.h"
#include "header/CommonHeaderManager.h"
#include "header/CommonHomeMenuObject.h"
#include "net/Liberation.h"

namespace Tessmoor::Rix::SceneLinks {

SCENE Target(SCENE scene) {
  using Data::Liberation, Data::LiberationType;
  static constexpr SCENE kAlways[] = {
      SCENE::Home,    SCENE::Information, SCENE::QuestStory, SCENE::QuestChara,      SCENE::QuestGuild,
      SCENE::Gacha,   SCENE::Exchange,    SCENE::Mission,    SCENE::BeginnerMission, SCENE::Present,
      SCENE::Party,   SCENE::Unit,        SCENE::Item,       SCENE::Follow,          SCENE::Profile,
      SCENE::Archive, SCENE::Other,       SCENE::Help,       SCENE::Contact,         SCENE::EventTower};
  // Who has no clan to fight for finds one first, as from the quest page.
  const Home::HomeData& home = CommonHeaderManager::Instance()->GetCommonHomeMenuObject()->homeData();
  // Comes before the check below, so that the exchanged scene is the one tested. Without home data
  // the clan is not known, and WarTop stays.
  if (scene == SCENE::WarTop && home && home->OwnClan().m_region_id < 1) scene = SCENE::ClanTop;
  // A scene that is neither in the list nor one of the three tested by name counts 0 and ends as
  // None.
  const bool isReached = scene == SCENE::ClanTop || scene == SCENE::WarTop ? Liberation::IsDone(LiberationType::Clan)
                         : scene == SCENE::QuestInfinity ? Liberation::IsDone(LiberationType::QuestInfinite)
                                                         : std::ranges::count(kAlways, scene) > 0;
  return isReached ? scene : SCENE::None;
}

void Follow(SCENE scene) {
  TransitionSceneManager& scenes = *TransitionSceneManager::Instance();
  if (!scenes.HasBeenHome() || scenes.IsMoving()) return;
  if (const SCENE target = Target(scene); target != SCENE::None) ReplaceScene(Name(target));
}

}  // namespace Tessmoor::Rix::SceneLinks
