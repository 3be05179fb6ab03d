// Single pictures, and what all kinds share.
#include "assets/ResourceManager.h"

#include "assets/AssetBundleManager.h"
#include "assets/AssetName.h"
#include "assets/BannerResourceManager.h"
#include "assets/CharaResourceManager.h"
#include "assets/PrefabResourceManager.h"
#include "assets/SubTutorialResourceManager.h"
#include "clan/ClanResourceManager.h"
#include "core/definitions/RixDef.h"
#include "core/units/UnitUtility.h"
#include "engine/Resources.h"
#include "engine/ui/Graphic.h"

namespace Tessmoor::Rix {

static constexpr char kArmsIconResourcePath[] = "Assets/Resources/Assetbundles/Icon/Arms/{0}";
static constexpr char kArmsImageResourcePath[] = "Assets/Resources/Assetbundles/Icon/ArmsImage/{0}";
static constexpr char kItemIconResourcePath[] = "Assets/Resources/Assetbundles/Icon/Item/{0}";
static constexpr char kQuestMapResourcePath[] = "Assets/Resources/Assetbundles/Sprite/Background/QuestMap/{0}";
static constexpr char kEventGuildListBannerResourcePath[] = "Assets/Resources/Assetbundles/Banner/Event/{0}";
static constexpr char kCharaIllustIconResourcePath[] = "Assets/Resources/Assetbundles/Icon/CharaBase/{0}_IconCharaBase";
static constexpr char kCharaIllustMiniIconResourcePath[] =
    "Assets/Resources/Assetbundles/Icon/CharaMini/{0}_IconCharaMini";
static constexpr char kCharaIllustFullBodyResourcePath[] =
    "Assets/Resources/Assetbundles/CharaIllust/FullBody/{0}_FullBody";
static constexpr char kCharaIllustCutinResourcePath[] = "Assets/Resources/Assetbundles/CharaIllust/Cutin/{0}_Cutin";

static constexpr size_t kMaxHoldArmsIconCount = 4095;
static constexpr size_t kMaxHoldArmsImageCount = 20;
static constexpr size_t kMaxHoldItemIconCount = 4095;
static constexpr size_t kMaxHoldQuestMapCount = 1;
static constexpr size_t kMaxHoldEventGuildListBannerCount = 10;
static constexpr size_t kMaxHoldCharaIllustIconCount = 999;
static constexpr size_t kMaxHoldCharaIllustMiniIconCount = 999;
static constexpr size_t kMaxHoldCharaIllustFullBodyCount = 25;
static constexpr size_t kMaxHoldCharaIllustCutinCount = 25;
static constexpr size_t kMaxHoldCharaIllustHomeCount = 50;
static constexpr size_t kMaxHoldBackgroundCount = 10;
static constexpr size_t kMaxHoldEventOverviewCount = 1;
static constexpr size_t kMaxHoldEventTowerPageCount = 1;
static constexpr size_t kMaxHoldCharaModelCount = 50;

// Before a class change and after it a character has the same pictures; some enemies borrow those of a character.
static int64_t BeforeClassChange(int64_t mCharaId) { return Data::UnitUtility::ConvertClassChangeCharaId(mCharaId); }
static int64_t Shown(int64_t mCharaId) { return Data::UnitUtility::ConvertResourceCharaId(mCharaId, true); }

ResourceManager::ResourceManager()
    : m_ArmsIcon(kMaxHoldArmsIconCount),
      m_ArmsImage(kMaxHoldArmsImageCount),
      m_ItemIcon(kMaxHoldItemIconCount),
      m_QuestMap(kMaxHoldQuestMapCount),
      m_EventGuildListBanner(kMaxHoldEventGuildListBannerCount),
      m_CharaIllustIcon(kMaxHoldCharaIllustIconCount, Shown),
      m_CharaIllustMiniIcon(kMaxHoldCharaIllustMiniIconCount, BeforeClassChange),
      m_CharaIllustFullBody(kMaxHoldCharaIllustFullBodyCount, BeforeClassChange),
      m_CharaIllustCutin(kMaxHoldCharaIllustCutinCount, Shown),
      m_Background(kMaxHoldBackgroundCount),
      m_CharaIllustHome(kMaxHoldCharaIllustHomeCount, Shown),
      m_EventOverview(kMaxHoldEventOverviewCount),
      m_EventTowerPage(kMaxHoldEventTowerPageCount),
      m_CharaModel(kMaxHoldCharaModelCount) {}

const std::string& ResourceManager::DefaultFont() {
  static const std::string font = [] {
    for (const char* type : {".otf", ".ttf"}) {
      if (Resources::Exists(std::string(kDefaultFontPath) + type)) return std::string(kDefaultFontPath) + type;
    }
    return std::string("Sans");
  }();
  return font;
}

Task<> ResourceManager::LoadSpriteFromAssetBundle(std::string path, std::function<void(BundlePtr, Sprite)> callback) {
  const std::string name = AssetName(path, ".png");
  const BundlePtr bundle = co_await AssetBundleManager::Instance()->LoadFromCacheOrDownload(name);
  Sprite sprite;
  if (bundle) sprite = co_await TakeAsync<Sprite>(bundle, name);
  callback(bundle, std::move(sprite));
}

Task<> ResourceManager::LoadAtlasSpriteFromAssetBundle(std::string path,
                                                       std::function<void(BundlePtr, std::vector<Sprite>)> callback) {
  const std::string name = AssetName(path, ".png");
  const BundlePtr bundle = co_await AssetBundleManager::Instance()->LoadFromCacheOrDownload(name);
  std::vector<Sprite> sprites;
  if (bundle) sprites = co_await TakeAsync<std::vector<Sprite>>(bundle, name);
  callback(bundle, std::move(sprites));
}

Task<> ResourceManager::Preload(Sprites& cache, const char* path, int64_t id, Done onComplete) {
  const int64_t key = cache.Key(id);
  co_await While([&] { return cache.IsLoading(key); });
  if (!cache.Find(id)) {
    const auto mark = cache.Mark(key);
    BundlePtr bundle;
    co_await LoadSpriteFromAssetBundle(Fill(path, key), [&](BundlePtr from, Sprite sprite) {
      bundle = std::move(from);
      if (sprite) cache.Store(key, std::move(sprite));
    });
    co_await AssetBundleManager::Instance()->UnloadLater(bundle);
  }
  if (onComplete) onComplete();
}

Task<> ResourceManager::PreloadArmsIcon(int mArmsEquipmentId, Done onComplete) {
  return Preload(m_ArmsIcon, kArmsIconResourcePath, mArmsEquipmentId, std::move(onComplete));
}
Task<> ResourceManager::PreloadArmsImage(int mArmsEquipmentId, Done onComplete) {
  return Preload(m_ArmsImage, kArmsImageResourcePath, mArmsEquipmentId, std::move(onComplete));
}
Task<> ResourceManager::PreloadItemIcon(int mItemId, Done onComplete) {
  return Preload(m_ItemIcon, kItemIconResourcePath, mItemId, std::move(onComplete));
}
Task<> ResourceManager::PreloadQuestMap(int questMapId, Done onComplete) {
  return Preload(m_QuestMap, kQuestMapResourcePath, questMapId, std::move(onComplete));
}
Task<> ResourceManager::PreloadEventGuildListBanner(int uniqueEventId, Done onComplete) {
  return Preload(m_EventGuildListBanner, kEventGuildListBannerResourcePath, uniqueEventId, std::move(onComplete));
}
Task<> ResourceManager::PreloadCharaIllustIcon(int64_t mCharaId, Done onComplete) {
  return Preload(m_CharaIllustIcon, kCharaIllustIconResourcePath, mCharaId, std::move(onComplete));
}
Task<> ResourceManager::PreloadCharaIllustMiniIcon(int64_t mCharaId, Done onComplete) {
  return Preload(m_CharaIllustMiniIcon, kCharaIllustMiniIconResourcePath, mCharaId, std::move(onComplete));
}
Task<> ResourceManager::PreloadCharaIllustFullBody(int64_t mCharaId, Done onComplete) {
  return Preload(m_CharaIllustFullBody, kCharaIllustFullBodyResourcePath, mCharaId, std::move(onComplete));
}
Task<> ResourceManager::PreloadCharaIllustCutin(int64_t mCharaId, Done onComplete) {
  return Preload(m_CharaIllustCutin, kCharaIllustCutinResourcePath, mCharaId, std::move(onComplete));
}

Task<> ResourceManager::PreloadIcon(int mItemType, int mItemId, Done onComplete) {
  return mItemType == RixDef::Item::kTypeArms ? PreloadArmsIcon(mItemId, std::move(onComplete))
                                              : PreloadItemIcon(mItemId, std::move(onComplete));
}
Sprite ResourceManager::GetIcon(int mItemType, int mItemId) const {
  return mItemType == RixDef::Item::kTypeArms ? GetArmsIcon(mItemId) : GetItemIcon(mItemId);
}
bool ResourceManager::IsAlreadyLoadIcon(int mItemType, int mItemId) const {
  return mItemType == RixDef::Item::kTypeArms ? IsAlreadyLoadArmsIcon(mItemId) : IsAlreadyLoadItemIcon(mItemId);
}

Task<> ResourceManager::SetIconResourceToImage(Ref<Image> image, int id, int) {
  co_await PreloadItemIcon(id);
  if (image) image->SetSprite(GetItemIcon(id));
}

template <class Manager>
static void ReleaseAllOf() {
  if (Manager* manager = Manager::Instance()) manager->ReleaseAll();
}

void ResourceManager::ReleaseLocalResourceAll(SCENE scene) {
  ReleaseAllOf<BannerResourceManager>();
  ReleaseAllOf<CharaResourceManager>();
  ReleaseAllOf<ClanResourceManager>();
  ReleaseAllOf<SubTutorialResourceManager>();
  if (PrefabResourceManager* templates = PrefabResourceManager::Instance()) templates->Release(scene);
  ReleaseCampaignResource(CampaignResourceKind::GachaBannerCampaignMessage);
}

}  // namespace Tessmoor::Rix
