/*
 * Makes the objects that outlive the scenes. Init goes down a table of managers: some are copied
 * from a template through LoadPrefab, the others are new nodes that MakeBare gives their
 * component. MakeBare also stands in where a template is missing. Both look for an object of that
 * name first, so a second run makes no doubles of those that are still there. The order of the
 * table is the order of creation.
 */
#include "CommonObject.h"

#include "app/BalloonManager.h"
#include "app/ModalManager.h"
#include "app/SubtutorialManager.h"
#include "app/TouchManager.h"
#include "app/TransitionSceneManager.h"
#include "assets/AssetBundleManager.h"
#include "assets/BackgroundManager.h"
#include "assets/BannerResourceManager.h"
#include "assets/CharaResourceManager.h"
#include "assets/CommonResourceManager.h"
#include "assets/LocalizeTextManager.h"
#include "assets/ParticleManager.h"
#include "assets/PrefabResourceManager.h"
#include "assets/ResourceManager.h"
#include "assets/SubTutorialResourceManager.h"
#include "clan/ClanDataManager.h"
#include "clan/ClanErrorModalManager.h"
#include "clan/ClanResourceManager.h"
#include "core/master/MasterDataManager.h"
#include "core/player/DataManager.h"
#include "core/player/UserItemManager.h"
#include "engine/Resources.h"
#include "header/CommonHeaderManager.h"
#include "media/LoadingManager.h"
#include "media/SoundManager.h"
#include "net/AppManager.h"
#include "net/AuthManager.h"
#include "net/HttpManager.h"
#include "shell/tracking/FoxManager.h"
#include "storage/GameSettingManager.h"
#include "storage/NotificationManager.h"
#include "storage/SaveDataManager.h"
#include "story/PlayStoryUtility.h"

namespace Tessmoor::Rix::Common {

namespace {

enum From { Bare, Template };

struct Manager {
  const char* name;  // of its object and its template
  // A function and not the TypeInfo itself, so that the table can be constexpr and the type is
  // asked for when the component is made.
  TypeInfo& (*type)();
  From from;
};

/// In this order, so that each finds the earlier ones when it is created.
constexpr Manager INSTANCES[] = {
    {"SaveDataManager", TypeOf<SaveDataManager>, Bare},
    {"AppManager", TypeOf<AppManager>, Bare},
    {"HttpManager", TypeOf<HttpManager>, Bare},
    {"AuthManager", TypeOf<AuthManager>, Bare},
    {"PrefabResourceManager", TypeOf<PrefabResourceManager>, Bare},
    {"SoundManager", TypeOf<SoundManager>, Template},
    {"ModalManager", TypeOf<ModalManager>, Template},
    {"BalloonManager", TypeOf<BalloonManager>, Template},
    {"SubtutorialManager", TypeOf<SubtutorialManager>, Template},
    {"TransitionSceneManager", TypeOf<TransitionSceneManager>, Template},
    {"LoadingManager", TypeOf<LoadingManager>, Template},
    {"AssetBundleManager", TypeOf<AssetBundleManager>, Bare},
    {"GameSettingManager", TypeOf<GameSettingManager>, Bare},
    {"TouchManager", TypeOf<TouchManager>, Template},
    {"DataManager", TypeOf<DataManager>, Template},
    {"CommonHeaderManager", TypeOf<CommonHeaderManager>, Template},
    {"CharaResourceManager", TypeOf<CharaResourceManager>, Bare},
    {"LocalizeTextManager", TypeOf<LocalizeTextManager>, Bare},
    {"BackgroundManager", TypeOf<BackgroundManager>, Template},
    {"BannerResourceManager", TypeOf<BannerResourceManager>, Bare},
    {"CommonResourceManager", TypeOf<CommonResourceManager>, Bare},
    {"ResourceManager", TypeOf<ResourceManager>, Bare},
    {"UserItemManager", TypeOf<UserItemManager>, Bare},
    {"ParticleManager", TypeOf<ParticleManager>, Bare},
    {"ClanResourceManager", TypeOf<ClanResourceManager>, Bare},
    {"SubTutorialResourceManager", TypeOf<SubTutorialResourceManager>, Bare},
    {"FoxManager", TypeOf<Common::FoxManager>, Bare},
    {"NotificationManager", TypeOf<NotificationManager>, Bare},
    {"PlayStoryUtility", TypeOf<PlayStory::PlayStoryUtility>, Bare},
    {"MasterDataManager", TypeOf<MasterDataManager>, Bare},
    {"ClanDataManager", TypeOf<Clan::ClanDataManager>, Bare},
    {"ClanErrorModalManager", TypeOf<Clan::ClanErrorModalManager>, Bare},
};

void MakeBare(const Manager& manager) {
  // An object that is there already is left alone, without a look at its components.
  if (Node::FindInWorld(manager.name)) return;
  Node& node = Node::Make(manager.name);
  node.Add(manager.type());
  // Adding the component may have destroyed the node, and then it must not be kept.
  if (!node.IsDestroyed()) node.KeepAcrossScenes();
}

}  // namespace

void CommonObject::Init() {
  World::Get().SetTimeScale(1);
  for (const Manager& manager : INSTANCES) {
    const std::string path = std::string("Prefabs/Common/Manager/") + manager.name;
    // Bare entries don't look for a template. For the others the type matters just when the
    // template is missing, so a template has to bring its manager with it.
    if (manager.from == Bare || !LoadPrefab(manager.name, path)) MakeBare(manager);
  }
  // No bare object replaces this one, and the result isn't looked at: without object and template
  // there is none.
  LoadPrefab("EventSystem", "Prefabs/Common/UI/EventSystem");
}

bool CommonObject::LoadPrefab(const std::string& findName, const std::string& path) {
  Node* node = Node::FindInWorld(findName);
  if (!node) {
    const Node* source = Resources::Template(path);
    if (!source) return false;
    node = &Node::Instantiate(*source);
    // Later searches go by this name, whatever the template is called.
    node->SetName(findName);
  }
  // Also done for an object that was found, unlike in MakeBare. The answer is true even when the
  // node is destroyed by now.
  if (!node->IsDestroyed()) node->KeepAcrossScenes();
  return true;
}

}  // namespace Tessmoor::Rix::Common
