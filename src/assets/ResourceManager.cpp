// Single pictures, and what all kinds share.
#include "assets/ResourceManager.h"

#include "assets/AssetBundleManager.h"
#include "assets/AssetName.h"
#include "assets/BannerResourceManager.h"
#include "assets/CharaResourceManager.h"
#include "assets/ImageRequest.h"
#include "assets/PrefabResourceManager.h"
#include "assets/SubTutorialResourceManager.h"
#include "clan/ClanResourceManager.h"
#include "core/definitions/RixDef.h"
#include "core/units/UnitUtility.h"
#include "engine/Resources.h"
#include "engine/ui/Graphic.h"
#include "media/SoundManager.h"

namespace Tessmoor::Rix {

static constexpr size_t kMaxHoldCharaIllustHomeCount = 50;
static constexpr size_t kMaxHoldBackgroundCount = 10;
// With a limit of 1, storing event 8 while event 7 is held makes two entries, one too many, and 7
// is dropped.
static constexpr size_t kMaxHoldEventOverviewCount = 1;
static constexpr size_t kMaxHoldEventTowerPageCount = 1;
static constexpr size_t kMaxHoldCharaModelCount = 50;

// Before a class change and after it a character has the same pictures; some enemies borrow those of a character.
static int64_t BeforeClassChange(int64_t mCharaId) { return Data::UnitUtility::ConvertClassChangeCharaId(mCharaId); }
// Used as the cache key: ids that map to the same character share one entry, one file and one
// loading mark.
static int64_t Shown(int64_t mCharaId) { return Data::UnitUtility::ConvertResourceCharaId(mCharaId, true); }

/// In the order of `PictureKind`.
static constexpr struct {
  // The placeholder is filled with the cache key, not with the id that was asked for.
  const char* path;
  size_t maxHoldCount;
  ResourceCache<Sprite>::Id id = nullptr;
} kSingles[] = {
    {"Assets/Resources/Assetbundles/Icon/Arms/{0}", 4095},
    {"Assets/Resources/Assetbundles/Icon/ArmsImage/{0}", 20},
    {"Assets/Resources/Assetbundles/Icon/Item/{0}", 4095},
    {"Assets/Resources/Assetbundles/Sprite/Background/QuestMap/{0}", 1},
    {"Assets/Resources/Assetbundles/Banner/Event/{0}", 10},
    {"Assets/Resources/Assetbundles/Icon/CharaBase/{0}_IconCharaBase", 999, Shown},
    {"Assets/Resources/Assetbundles/Icon/CharaMini/{0}_IconCharaMini", 999, BeforeClassChange},
    {"Assets/Resources/Assetbundles/CharaIllust/FullBody/{0}_FullBody", 25, BeforeClassChange},
    {"Assets/Resources/Assetbundles/CharaIllust/Cutin/{0}_Cutin", 25, Shown},
};
// Catches a missing or surplus row, since CharaIllustHome is the first kind without one. Two rows
// in the wrong order would still pass, and each kind would then load the other's files.
static_assert(std::size(kSingles) == static_cast<size_t>(PictureKind::CharaIllustHome));

// The three campaign stores stand in the order of CampaignResourceKind, because CampaignOf uses
// the value of the enum as the index.
ResourceManager::ResourceManager()
    : m_Background(kMaxHoldBackgroundCount),
      m_CharaIllustHome(kMaxHoldCharaIllustHomeCount, Shown),
      m_EventOverview(kMaxHoldEventOverviewCount),
      m_EventTowerPage(kMaxHoldEventTowerPageCount),
      m_CharaModel(kMaxHoldCharaModelCount),
      m_Campaign{KeptPictures("Assets/Resources/Assetbundles/Campaign/CampaignIcon/{0}"),
                 KeptPictures("Assets/Resources/Assetbundles/Campaign/QuestGuild/BonusBanner/{0}"),
                 KeptPictures("Assets/Resources/Assetbundles/Campaign/Gacha/CampaignMessage/{0}")} {
  // Appending in table order makes the kind's number the index that CacheOf needs. CharaIllustHome
  // and Background lie past the end, so CacheOf throws for them; they have caches of their own.
  for (const auto& kind : kSingles) m_Singles.emplace_back(kind.maxHoldCount, kind.id);
}

const std::string& ResourceManager::DefaultFont() {
  // Worked out at the first call and then kept for the run. The .otf file is preferred to the
  // .ttf; when neither exists, the result is a plain font name instead of a path.
  static const std::string font = [] {
    for (const char* type : {".otf", ".ttf"}) {
      if (Resources::Exists(std::string(kDefaultFontPath) + type)) return std::string(kDefaultFontPath) + type;
    }
    return std::string("SansBold");
  }();
  return font;
}

// The callback runs even when the bundle can't be had, then with a null bundle and an empty
// sprite, so callers must test what they get. The same name serves to find the bundle and the
// picture inside it.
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

// Waits while another task loads the same key, then looks again: if that task stored the picture,
// nothing is left to do, and if it failed, this one tries for itself. The callback runs on each of
// these paths.
Task<> ResourceManager::Preload(PictureKind kind, int64_t id, Done onComplete) {
  Sprites& cache = CacheOf(kind);
  const char* path = kSingles[static_cast<size_t>(kind)].path;
  const int64_t key = cache.Key(id);
  co_await While([&] { return cache.IsLoading(key); });
  if (!cache.Find(id)) {
    // Set with no suspension since the check above, so no second task on this thread can slip in
    // between. It goes at the end of this block, before onComplete runs, so a callback that asks
    // for the same picture doesn't wait for its own caller.
    const auto mark = cache.Mark(key);
    BundlePtr bundle;
    // Capturing locals by reference holds because this coroutine awaits the load, and its frame
    // outlives the callback.
    co_await LoadSpriteFromAssetBundle(Fill(path, key), [&](BundlePtr from, Sprite sprite) {
      bundle = std::move(from);
      // A failure isn't stored. Has stays false for the key, and the next request tries the
      // download again.
      if (sprite) cache.Store(key, std::move(sprite));
    });
    co_await AssetBundleManager::Instance()->UnloadLater(bundle);
  }
  if (onComplete) onComplete();
}

Task<> ResourceManager::SetPicture(Ref<Image> image, PictureKind kind, int64_t id) {
  // Made before the first wait, so that requests for one image rank by when they were called and
  // not by when their downloads end.
  const ImageRequest request(image);
  Sprite picture;
  if (kind == PictureKind::Background) {
    const int background = static_cast<int>(id);
    // Background 0 is built in and has nothing to download.
    if (background != 0 && !IsAlreadyLoadBackground(background)) co_await PreloadBackground(background);
    picture = GetBackgroundStandard(background);
  } else if (kind == PictureKind::CharaIllustHome) {
    if (!IsAlreadyLoadCharaIllustHome(id)) co_await PreloadCharaIllustHome(id);
    picture = GetCharaIllustHome(id);
  } else {
    if (!CacheOf(kind).Has(id)) co_await Preload(kind, id, nullptr);
    // A copy of the sprite is taken here, because the cache may drop its entry during the wait
    // below.
    picture = CacheOf(kind).Get(id);
  }
  co_await Until([&] { return picture.IsReady(); });  // one that was kept may have to be decoded anew
  request.Show(picture);
}

PictureKind ResourceManager::IconKind(int mItemType) {
  return mItemType == RixDef::Item::kTypeArms ? PictureKind::ArmsIcon : PictureKind::ItemIcon;
}

Task<> ResourceManager::PreloadIcon(int mItemType, int mItemId, Done onComplete) {
  return Preload(IconKind(mItemType), mItemId, std::move(onComplete));
}

Sprite ResourceManager::GetIcon(int mItemType, int mItemId) const { return CacheOf(IconKind(mItemType)).Get(mItemId); }

bool ResourceManager::IsAlreadyLoadIcon(int mItemType, int mItemId) const {
  return CacheOf(IconKind(mItemType)).Has(mItemId);
}

Task<> ResourceManager::SetIconResourceToImage(Ref<Image> image, int id, int) {
  return SetPicture(image, PictureKind::ItemIcon, id);
}

template <class Manager>
static void ReleaseAllOf() {
  // The manager is asked for at each call, and one that doesn't exist is passed over.
  if (Manager* manager = Manager::Instance()) manager->ReleaseAll();
}

// The single pictures, backgrounds and models of this manager aren't touched here; their caches
// are bounded by their limits alone. Of the campaign kinds only the gacha message is released, and
// the other two stay. Of the prefab copies, those filed under the scene's own name go, while those
// under Common remain.
void ResourceManager::ReleaseLocalResourceAll(SCENE scene) {
  ReleaseAllOf<BannerResourceManager>();
  ReleaseAllOf<CharaResourceManager>();
  ReleaseAllOf<ClanResourceManager>();
  ReleaseAllOf<SubTutorialResourceManager>();
  if (PrefabResourceManager* templates = PrefabResourceManager::Instance()) templates->Release(scene);
  ReleaseCampaignResource(CampaignResourceKind::GachaBannerCampaignMessage);
  // Each screen has bundles of its own, and what was taken from them stays.
  if (SoundManager* sound = SoundManager::Instance()) sound->UnloadSoundAssetBundle();
  if (AssetBundleManager* bundles = AssetBundleManager::Instance()) bundles->UnloadAssetBundle();
}

}  // namespace Tessmoor::Rix
